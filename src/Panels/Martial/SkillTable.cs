using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// How far everybody in the school is in the eight arts, and what he practises. A click on a level has him practise that. With a
/// skill of the school chosen at the left its column tells who knows it, and a click or a stroke over the others teaches them.
/// </summary>
public sealed class SkillTable : Component, IPanelPart
{
    /// <summary>From this level on a square can't be deeper, and above this depth its number is white.</summary>
    const float Master = 500, Deep = .58f;

    static readonly SKColor ink = new(0xFF8F6A50), stuck = new(0xFFC0483A);

    /// <summary>Whom the player strokes over; the rows are written anew meanwhile.</summary>
    readonly HashSet<Character> touched = [];
    readonly List<Character> members = [];
    List<Character> shown = [];
    readonly List<MartialSkillInfo> skills = [];
    ItemList SkillList = null!, TitleList = null!, MemberList = null!;
    Label Hint = null!, CountText = null!;
    PeopleSearch Search = null!;
    PanelBase panel = null!;
    MartialSkillType? sortedBy;
    MartialSkillInfo? taught;

    static IEnumerable<MartialSkillType> Arts => Skills.GameData.SkillTypeInfoMap.Keys;

    public void Init(PanelBase panel)
    {
        this.panel = panel;
        TitleList.Init();
        TitleList.Show(Skills.GameData.SkillTypeInfoMap, (title, art) =>
        {
            title["Icon"].Sprite = art.Value.Icon;
            title["Name"].Text = art.Value.GetName();
            title.SetButtonOnClick(() => SortBy(sortedBy == art.Key ? null : art.Key));
        });
        Part.Of(Node)["Teach"].ToolTip.Explain(Texts.GetText("Arts.Advice"));
        Part.Of(Node)["Practised"].ToolTip.Explain(Texts.GetText("Arts.Rings"));
        SkillList.Init(() => skills, FillSkill);
        MemberList.Init(() => shown, FillMember);
        Search.Init(() =>
        {
            MemberList.ResetContentPosition();
            ShowAll();
        });
    }

    public void Show()
    {
        taught = null;
        touched.Clear();
        Search.Forget();
        SortBy(null);
    }

    /// <summary>They go on practising.</summary>
    public void KeepUp()
    {
        foreach (var member in People.Members)
            if (!members.Contains(member))
                members.Add(member);
        members.RemoveAll(static member => !member.IsJoinedSchool);
        ShowAll();
    }

    /// <summary>Those who have come farthest stand on top, and at the left only what belongs to this art.</summary>
    void SortBy(MartialSkillType? art)
    {
        sortedBy = art;
        members.Clear();
        members.AddRange(art is { } type ? People.Members.OrderByDescending(member => FindBest(member, type)?.Lvl ?? 0) : People.Members);
        if (art is { } kept && taught?.TypeList.Contains(kept) == false)
            taught = null;
        MemberList.ResetContentPosition();
        SkillList.ResetContentPosition();
        ShowAll();
    }

    void ShowAll()
    {
        skills.Clear();
        skills.AddRange(Skills.CollectedSkills.Select(Skills.GetSkillInfoByID).OfType<MartialSkillInfo>()
            .Where(skill => sortedBy is not { } art || skill.TypeList.Contains(art))
            .OrderBy(static skill => skill.TypeList[0]).ThenBy(static skill => skill.Grade).ThenBy(static skill => skill.ID, StringComparer.Ordinal));
        foreach (var (i, art) in Arts.Index())
            TitleList.Row(i)["Chosen"].Active = taught?.TypeList.Contains(art) ?? sortedBy == art;
        Hint.Text = Texts.GetText(taught is null ? "Arts.HowToChoose" : "Arts.HowToTeach");
        CountText.Text = taught is not null
            ? Texts.FormatTextID("Arts.Know", members.Count(member => member.MartialSkills.ContainsKey(taught.ID)), members.Count(CanTeach))
            : members.Count(static member => member.FindStuckSkill() is not null) is > 0 and var stuck ? Texts.FormatTextID("Arts.Stuck", stuck)
            : "";
        SkillList.SetDynamicTotalCount(skills.Count);
        shown = Search.Find(members);
        Part.Of(Node)["Nobody"].Active = shown.Count == 0;
        MemberList.SetDynamicTotalCount(shown.Count);
    }

    void FillSkill(Part row, MartialSkillInfo skill)
    {
        row["Kind"].Text = Skills.GetSkillTypeInfo(skill.TypeList[0]).GetName();
        row["Name"].Text = skill.GetColorName();
        row["DetailBtn"].Active = skill == taught;
        row["DetailBtn"].SetButtonOnClick(() => panel.OpenAbove(Panel.MartialDetail, new(skill, null)));
        row.Toggle.SetQuietly(skill == taught);
        row.SetToggleOnValueChanged(on =>
        {
            taught = on ? skill : null;
            ShowAll();
        });
    }

    void FillMember(Part row, Character member)
    {
        row["Head"].Sprite = PersonPictures.GetPicture(member, head: true);
        row["Name"].Text = member.GetGroupOrName();
        row["DetailBtn"].SetButtonOnClick(() => panel.OpenAbove(Panel.CharacterDetailWithList,
            new(members.ConvertAll(static one => one.ID), member.ID, Page: PanelCharacterDetailWithList.Martial)));
        // Before the day's practice has begun it is what he would begin with.
        string chosen = member.GetTrainingMartialID();
        var practised = member.GetMartialSkillDataByID(member.CanImproveMartialSkill(chosen) ? chosen : member.GetNextTrainMartialID());
        row["Practises"].Text = practised is null ? member.GetStandstill() : practised.Info!.GetColorName();
        row["Practises"].Label.Color = practised is null ? Inks.Cinnabar : Label.Ink;
        var levels = row["Levels"];
        if (levels.ItemList.Count == 0)
        {
            levels.ItemList.Init();
            var stroke = Stroke.Over(levels.Node);
            stroke.Moved = Touch;
            stroke.Done = TeachTouched;
        }
        levels.ItemList.Show(Arts, (cell, art) => FillLevel(cell["Cell"], member, art, practised));
    }

    void FillLevel(Part cell, Character member, MartialSkillType art, MartialSkillData? practised)
    {
        bool isTaught = taught?.TypeList.Contains(art) == true;
        var skill = isTaught ? member.GetMartialSkillDataByID(taught!.ID) : FindBest(member, art);
        float depth = skill is null ? 0 : MathF.Sqrt(Math.Min(1, skill.Lvl / Master));
        bool canLearn = isTaught && CanTeach(member), isStuck = skill is not null && member.IsStuck(skill);
        cell["Value"].Text = isStuck ? Texts.FormatTextID("Arts.StuckAt", skill!.Lvl)
            : skill?.Lvl.ToString() ?? (canLearn ? Texts.GetText("Arts.TeachHim") : "—");
        cell["Value"].Label.Color = canLearn ? Inks.Malachite : skill is null ? Inks.Soft : depth > Deep ? Label.Paper : Label.Ink;
        cell["Depth"].Active = skill is not null;
        cell["Depth"].Image.Color = (isStuck ? stuck : ink).WithAlpha((byte)(byte.MaxValue * depth));
        cell["Ring"].Active = touched.Contains(member) && isTaught || practised is not null && practised.Info!.TypeList[0] == art;
        cell.CanvasGroup.Alpha = taught is null || isTaught ? 1 : .55f;
        if (skill is null)
        {
            cell.AllowSaying(isTaught ? WhyNotTeach(member) : Texts.FormatTextID("Arts.KnowsNone", member.Name, Skills.GetSkillTypeInfo(art).GetName()));
            cell.ToolTip.Explain((string?)null);
            cell.SetButtonOnClick(() => Teach([member]));
            return;
        }
        // What can't get better keeps him from nothing else of this art.
        string best = isTaught ? skill.ID : FindPracticable(member, art) ?? skill.ID;
        cell.AllowSaying(member.WhyNotImprove(best));
        cell.ToolTip.Explain(Texts.FormatTextID("Arts.Practise", member.Name, Skills.GetSkillInfoByID(best)!.GetName()));
        cell.SetButtonOnClick(() =>
        {
            member.SetTrainingMartialID(best, byPlayer: true);
            ShowAll();
        });
    }

    static MartialSkillData? FindBest(Character member, MartialSkillType art) =>
        member.MartialSkills.Values.Where(skill => skill.Info?.TypeList.Contains(art) == true).MaxBy(static skill => skill.Lvl);

    /// <summary>Of what he knows of an art: what he uses, else what he is best at, as long as practice helps.</summary>
    static string? FindPracticable(Character member, MartialSkillType art) =>
        member.MartialSkills.Values.Where(skill => skill.Info?.TypeList.Contains(art) == true && member.CanImproveMartialSkill(skill.ID))
            .OrderByDescending(skill => skill == member.GetEquippedMartialSkillByType(art)).ThenByDescending(static skill => skill.Lvl).FirstOrDefault()?.ID;

    string? WhyNotTeach(Character member) => member.IsInSchool ? member.WhyNotLearn(taught!) : Texts.FormatTextID("Member.Away", member.Name);

    bool CanTeach(Character member) => !member.MartialSkills.ContainsKey(taught!.ID) && WhyNotTeach(member) is null;

    void Touch(SKRect frame)
    {
        if (taught is null)
            return;
        touched.Clear();
        frame.Intersect(MemberList.Rect.CanvasBox);
        for (int i = 0; i < shown.Count; i++)
            if (MemberList.GetItem(i) is RectNode row && row.CanvasBox.IntersectsWith(frame))
                touched.Add(shown[i]);
        ShowAll();
    }

    void TeachTouched(SKRect frame)
    {
        Touch(frame);
        Character[] pupils = [.. touched];
        touched.Clear();
        if (taught is not null)
            Teach(pupils);
    }

    /// <summary>Those who can learn it. Whatever they practise, they go on with that.</summary>
    void Teach(Character[] pupils)
    {
        var able = pupils.Where(CanTeach).ToList();
        Character.LearnBeside(able, taught!);
        string skill = taught!.GetName();
        UI.ShowFloating(able.Count > 0 ? Texts.FormatTextID("Arts.Taught", able.Count, skill)
            : Texts.FormatTextID(pupils.All(pupil => pupil.MartialSkills.ContainsKey(taught.ID)) ? "Arts.AllKnow" : "Arts.NobodyTaught", skill));
        ShowAll();
    }
}
