namespace Songfeng.Panels;

/// <summary>
/// The martial skills of somebody on a rack, a column for each kind: the one he uses, a second one, the basic one. Behind
/// it what he trains by himself, and what the player has him practise.
/// </summary>
public sealed class MartialPage : SheetPage
{
    const int Some = 10, Most = 500, MostTold = 3;
    const float CountTime = .5f, BehindWeapon = 304, Middle = 230, StillSize = 1.8f;

    ItemList MartialSkillItemList = null!;
    Label NameText = null!, PotentialText = null!;
    RectNode Feet = null!;
    Image Still = null!;
    Node EquippedMartialRoot = null!, TrainRoot = null!;
    FighterView fighter = null!;
    Character? practising;
    string? practised;
    int known;
    Tween? counting;

    /// <summary>What the player has chosen for him to practise.</summary>
    KeptChoice<string> Chosen => KeptChoice.InGame($"Practice{Person.ID}");

    protected internal override void Init()
    {
        fighter = Feet.Add(new FighterView { Who = "" });
        MartialSkillItemList.Init();
        MartialSkillItemList.Show(Skills.GameData.SkillTypeInfoMap, (column, type) =>
        {
            column["icon"].Sprite = type.Value.Icon;
            column["KindName"].Text = type.Value.GetName();
            column["SecondMartial"].Active = type.Value.IsAttackType;
            foreach (bool isMain in (ReadOnlySpan<bool>)[true, false])
            {
                var slip = column[isMain ? "MainMartial" : "SecondMartial"]["Slip"];
                slip.SetButtonOnClick(() => Open(Panel.SelectEquipMartial, new(Person, type.Key, isMain, RefreshNow)));
                slip.SetOnPointerEnter((_, _) => Demonstrate(type.Key));
            }
        });
        foreach (string part in (ReadOnlySpan<string>)["Potential", "PotentialText"])
            Container[part].ToolTip.Explain(Texts.GetText("Battle.Potential.Desc"));
        foreach (string row in (ReadOnlySpan<string>)["MainSkill", "SecondSkill", "BasicSkill"])
            Container[row].ToolTip.Explain(Texts.GetText($"Sheet.{row}.Desc"));
        Container["MartialTips"].ToolTip.Explain(Texts.GetText("Sheet.SkillHint"));
        Container["EquippedMartialToggle"].SetToggleOnValueChanged(TurnRack);
        Container["LearnMartialBtn"].SetButtonOnClick(Learn);
        Container["AllMartialBtn"].SetButtonOnClick(() =>
            Open(Panel.MartialList, new() { MartialIDList = Person.MartialSkills.Keys, Character = Person, Learned = true }));
        Container["AutoTrainingRoot"]["MartialBtn"].SetButtonOnClick(() => Choose(id => Person.SetTrainingMartialID(id, byPlayer: true)));
        Container["PracticeRoot"]["MartialBtn"].SetButtonOnClick(() => Choose(id =>
        {
            practised = Chosen.Value = id;
            RefreshNow();
        }));
        Container["PracticeBtn"].SetButtonOnClick(() => Practise(Some));
        Container["PracticeAllBtn"].SetButtonOnClick(() => Practise(Most));
        Container["EverybodyBtn"].SetButtonOnClick(PractiseTogether);
    }

    /// <summary>Turns the rack to where potential is spent.</summary>
    public void ShowPractice() => Container["PracticeToggle"].Toggle.IsOn = true;

    protected override void Hear(Listening events) => events
        .To(Events.Character.OnMartialChanged, Changed)
        .To(Events.Character.OnMartialAdded, Changed)
        .To(Events.Character.OnMartialRemoved, Changed)
        .To(Events.Character.OnEquipChanged, Changed);

    protected override void Begin()
    {
        if (practising == Person)
            return;
        practising = Person;
        known = -1;
        counting?.Kill();
        // Nobody sees a stranger practise. The tab that goes is switched off before, as long as the other one knows of it.
        if (!Person.IsJoinedSchool)
            Container["EquippedMartialToggle"].Toggle.IsOn = true;
        Container["PracticeToggle"].Active = Person.IsJoinedSchool;
    }

    /// <summary>What the player has chosen for him, else what he trains by himself: that is what he has learned last.</summary>
    void Propose()
    {
        known = Person.MartialSkills.Count;
        practised = new[] { Chosen.Value, Person.GetTrainingMartialID() }.FirstOrDefault(CanImprove);
    }

    protected override void Refresh()
    {
        if (known != Person.MartialSkills.Count)
            Propose();
        NameText.Text = Person.Name;
        Container["Ground"].Sprite = RegionLook.GetBattleground(RegionLook.SchoolYard, light: "", Map.GameData.HomeMapID);
        PotentialText.Text = Person.IsJoinedSchool ? ((int)Person.Potential).ToString("N0") : "0";
        ShowFighter(PersonPictures.GetFighter(Person));
        int column = 0;
        var inHand = Skills.GameData.SkillTypeInfoMap[Person.GetAtkMartialSkillType()];
        foreach (var (type, info) in Skills.GameData.SkillTypeInfoMap)
        {
            var kind = MartialSkillItemList.Row(column++);
            bool rests = info.IsAttackType && info != inHand;
            kind["icon"].CanvasGroup.Alpha = rests ? .4f : 1;
            kind["icon"].ToolTip.Explain(rests ? Texts.FormatTextID("Sheet.Rests", inHand.GetName(), info.GetName()) : info.GetName());
            Fill(kind["MainMartial"], Person.GetEquippedMartialSkillByType(type));
            Fill(kind["SecondMartial"], Person.GetEquippedSecondMartialSkillByType(type));
            var basic = kind["BasicMartial"];
            var skill = Person.GetBasicMartialSkillByType(type);
            basic.Active = skill is not null;
            if (skill is not null)
                Write(basic, skill);
        }
        Container["LearnMartialBtn"].Active = Person.IsJoinedSchool;
        Container["LearnMartialBtn"].AllowWhile(() => Say(NotManaged) ?? (!Person.IsInSchool ? Texts.FormatTextID("Member.Away", Person.Name)
            : FindNew(Person).Any() || PanelMartialList.HasNewBooks ? null : Texts.GetText("Skill.NothingToLearn")));
        bool isDone = !Person.MartialSkills.Keys.Any(CanImprove);
        ShowTraining("AutoTrainingRoot", Person.GetMartialSkillDataByID(Person.GetTrainingMartialID()),
            NotPrepared ?? (isDone ? "Sheet.NothingToTrain" : null));
        ShowTraining("PracticeRoot", Person.GetMartialSkillDataByID(practised), NotManaged ?? (isDone ? "Sheet.NothingToPractise" : null));
        foreach (string button in (ReadOnlySpan<string>)["PracticeBtn", "PracticeAllBtn"])
            Container[button].AllowWhile(WhyNotPractise);
        Container["EverybodyBtn"].AllowWhile(() => Say(NotManaged ?? Together.WhyNobody(HasPractice, "Sheet.Everybody.Nobody")));
    }

    string? WhyNotPractise() => practised is null || NotManaged is not null ? Say(NotManaged ?? "Sheet.ChooseSkill")
        : Person.IsSleeping ? Say("Deed.Asleep")
        : Person.WhyNotPractise(practised);

    static IEnumerable<Character> FindPractising() => Together.FindAble(HasPractice);

    static bool HasPractice(Character member) => member.GetOwnPractice() is not null;

    bool CanImprove(string skill) => Person.CanImproveMartialSkill(skill);

    void ShowFighter(string who)
    {
        Feet.Active = who != "";
        Still.Node.Active = who == "";
        if (who == "")
            Still.ShowFigure(Person, "stand", StillSize);
        else if (who != fighter.Who)
        {
            fighter.Who = who;
            Feet.Position = Feet.Position with { X = Person.IsHuman ? BehindWeapon : Middle };
            Rest();
        }
    }

    /// <summary>After a blow he returns to his guard.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (fighter.HasEnded)
            Rest();
    }

    void Rest()
    {
        if (Feet.Active)
            fighter.Play(TrainRoot.Active ? "rest" : "idle");
    }

    void Demonstrate(MartialSkillType type)
    {
        if (Feet.Active && type != MartialSkillType.Force)
            fighter.Play(type switch { MartialSkillType.Dodge => "dodge", MartialSkillType.Parry => "parry", _ => "strike" });
    }

    void TurnRack(bool on)
    {
        EquippedMartialRoot.Active = on;
        TrainRoot.Active = !on;
        Rest();
    }

    void Fill(Part slot, MartialSkillData? skill)
    {
        var slip = slot["Slip"];
        slip.Allow(NotPrepared);
        slot.CanvasGroup.Alpha = skill is null ? .5f : 1;
        slot["DetailBtn"].Active = skill is not null;
        if (skill is not null)
            Write(slot, skill);
        else
        {
            slot["Name"].Text = Texts.GetText("Sheet.Empty");
            slot["Level"].Text = "";
        }
    }

    void Write(Part place, MartialSkillData skill)
    {
        place["Name"].Text = skill.Info!.GetColorName();
        place["Level"].Text = Skills.GetLevelText(skill.Lvl);
        place["DetailBtn"].SetButtonOnClick(() => Open(Panel.MartialDetail, new(skill.Info, Person)));
    }

    void ShowTraining(string root, MartialSkillData? skill, string? reason)
    {
        var place = Container[root];
        place["MartialBtn"].Allow(reason);
        place["Name"].Text = skill?.Info!.GetColorName() ?? Texts.GetText("Sheet.Empty");
        place["Bar"].Active = skill is not null;
        bool isBefore = skill?.ReachedChokePoint() == true;
        place["Exp"].Text = skill is null ? ""
            : Person.IsStuck(skill) ? Texts.FormatTextID("Sheet.Stuck", Person.TellLacking(skill))
            : Texts.FormatTextID(isBefore ? "Sheet.Bottleneck" : "Sheet.Exp", skill.Exp, skill.GetRequireExp(), isBefore ? Person.GetPriceOfLevel(skill) : 0);
        foreach (string part in (ReadOnlySpan<string>)["Exp", "Bar"])
            place[part].ToolTip.Explain(isBefore ? Texts.GetText("Sheet.Bottleneck.Desc") : null);
        place["Bar"].Bar.Set(skill?.Exp ?? 0, skill?.GetRequireExp() ?? 1);
        // While levels are counted up, the counting writes them.
        if (counting?.IsPlaying != true || root != "PracticeRoot")
            place["Level"].Text = skill is null ? "" : Skills.GetLevelText(skill.Lvl);
    }

    void PractiseTogether() => Together.Ask("Sheet.Everybody.Ask",
        static member => Skills.GetSkillInfoByID(member.GetOwnPractice())?.GetName() is not { } name ? null
            : member.MartialSkills[member.GetOwnPractice()!].ReachedChokePoint() ? Texts.FormatTextID("Sheet.Everybody.Stuck", name) : name,
        static member => member.Potential < 1 ? Texts.GetText("Sheet.Everybody.Spent") : member.GetStandstill(),
        () =>
        {
            var able = FindPractising().Select(static member => (Member: member, Skill: member.MartialSkills[member.GetOwnPractice()!])).ToList();
            foreach (var (member, _) in able)
                member.PracticeByHimself();
            UI.ShowFloating(Texts.FormatTextID("Sheet.Everybody.Done", able.Count));
            if (able.Count > 0 && able.MaxBy(static one => one.Skill.Lvl) is var (first, best))
                RecordModel.Say("Practice.Together", able.Count, first.Name, best.Info!.GetName(), best.Lvl);
            RefreshNow();
        });

    void Choose(Action<string> take) => Open(Panel.MartialList, new()
    {
        MartialIDList = Person.MartialSkills.Keys.Where(CanImprove).ToList(),
        Character = Person,
        Learned = true,
        MaxCount = 1,
        Callback = ids => take(ids[0]),
    });

    static IEnumerable<string> FindNew(Character person) => Skills.CollectedSkills.Where(id => !person.MartialSkills.ContainsKey(id));

    void Learn()
    {
        var person = Person;
        Open(Panel.MartialList, new()
        {
            MartialIDList = FindNew(person),
            Character = person,
            MaxCount = int.MaxValue,
            Callback = ids =>
            {
                foreach (string id in ids)
                    person.LearnMartialSkill(id, showLog: true);
            },
        });
    }

    /// <summary>
    /// A few levels are paid for as soon as the player says so. Many at once, a skill that he hasn't chosen himself, and a bottleneck, which may
    /// take everything for no level, are paid for when he has read what they take.
    /// </summary>
    void Practise(int levels)
    {
        var skill = Person.MartialSkills[practised!];
        var (then, price) = Person.ForeseePractice(skill.ID, levels);
        if ((levels <= Some || practised == Chosen.Value) && !skill.ReachedChokePoint() && then <= skill.Lvl + Some)
            Spend(skill.ID, levels);
        else
            UI.Confirm(Texts.FormatTextID(then > skill.Lvl ? "Sheet.AskPractise"
                : skill.ReachedChokePoint() ? "Sheet.AskToComeCloser" : "Sheet.AskToComeNearer", Person.Name, price,
                skill.Info!.GetName(), Skills.GetLevelText(then), (int)Person.Potential, Skills.GetLevelText(skill.Lvl)),
                () => Spend(skill.ID, levels));
    }

    void Spend(string id, int levels)
    {
        if (Person.GetMartialSkillDataByID(id) is not { } skill)
            return;
        int before = skill.Lvl;
        var shape = Person.GetShape();
        if (Person.Practice(skill.ID, levels) && skill.Lvl > before)
        {
            CountUp(skill, before);
            if (Character.TellGrowth(Person.FindGrowth(shape).Take(MostTold)) is { Length: > 0 } gain)
                UI.ShowFloating(gain);
        }
        RefreshNow();
    }

    void CountUp(MartialSkillData skill, int from)
    {
        counting?.Kill();
        float shown = from;
        var level = Container["PracticeRoot"]["Level"].Label;
        counting = Tweens.To(() => shown, value => level.Text = Skills.GetLevelText((int)(shown = value)), skill.Lvl, CountTime, Node)
            .OnCompleted(() => Sounds.PlayAudio("gong.ogg"));
        counting.Play();
    }
}
