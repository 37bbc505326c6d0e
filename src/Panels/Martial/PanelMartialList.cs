namespace Songfeng.Panels;

/// <summary>
/// Martial skills by their kind, all about the one that was clicked, and a box for each if some are to be chosen. Whoever asks for
/// nobody's sees what the whole school knows.
/// </summary>
public sealed class PanelMartialList : PanelBase<MartialListArgs?>
{
    const float Indent = 24, BehindBox = 66;

    readonly List<string> chosen = [];
    ItemList MartialSkillList = null!, TypeList = null!;
    Label TitleText = null!, CountText = null!;
    MartialDetailUI Detail = null!;
    SkillTable Table = null!;
    Node OfOne = null!, OfAll = null!;
    List<MartialSkillInfo> all = [], rows = [];
    MartialSkillInfo? shown;
    MartialSkillInfo? ownChoice;
    MartialListArgs arg = null!;

    bool CanChoose => arg.MaxCount > 0;

    bool HasBoxes => arg.MaxCount > 1;

    /// <summary>Books about martial skills wait in the storehouse to be put on the shelf.</summary>
    public static bool HasNewBooks =>
        Items.GetBooksToShelve().Exists(static book => book.Info?.ContainMartial is not null || book.SelfMadeData?.RelateMartialID is not null);

    /// <summary>Somebody wants to learn what the shelf has.</summary>
    bool IsLearning => CanChoose && arg is { Learned: false, Character: not null };

    protected override void Init()
    {
        Detail.Init();
        TypeList.Init();
        MartialSkillList.Init(() => rows, FillRow);
        Container["SelectToggle"].SetToggleOnValueChanged(ChooseAll);
        Container["OKBtn"].SetButtonOnClick(Take);
        // What somebody practises next can be chosen anew at any time.
        Container["OKBtn"].WaitForChoice(() => HasBoxes || arg.Learned || ownChoice == shown);
        Table.Init(this);
        Container["ShelveBtn"].SetButtonOnClick(Shelve);
    }

    protected override void Show(MartialListArgs? asked)
    {
        OfOne.Active = Container["ToggleRoot"].Active = asked is not null;
        OfAll.Active = !OfOne.Active;
        TitleText.Text = Texts.GetText(asked is null ? "Skill.School" : asked.MaxCount > 0 ? "Skill.Choose" : "Skill.Learned");
        if (asked is null)
        {
            Table.Show();
            return;
        }
        arg = asked;
        ownChoice = null;
        all = [.. arg.MartialIDList.Select(Skills.GetSkillInfoByID)
            .OfType<MartialSkillInfo>()
            .OrderBy(skill => skill.Grade)
            .ThenBy(skill => skill.ID, StringComparer.Ordinal)];
        chosen.Clear();
        Container["OKBtn"].Active = CanChoose;
        Container["Choice"].Active = HasBoxes && all.Count > 0;
        bool hasNewBooks = IsLearning && HasNewBooks;
        Container["NewBooks"].Active = hasNewBooks;
        Container["Nothing"].Active = all.Count == 0;
        Container["Nothing"].Text = Texts.GetText(hasNewBooks ? "Skill.StillStored" : IsLearning ? "Skill.NothingToLearn" : "Skill.Nothing");
        var first = Skills.GameData.SkillTypeInfoMap.Keys.FirstOrDefault(Has);
        TypeList.Show(Skills.GameData.SkillTypeInfoMap, (slip, type) =>
        {
            slip["Text"].Text = type.Value.GetName();
            slip.Allow(Has(type.Key) ? null : "Skill.Nothing");
            slip.Toggle.Group = TypeList.Node.GetAbove<ToggleGroup>();
            slip.Toggle.SetQuietly(type.Key == first);
            slip.SetOnChosen(() => Turn(type.Key));
        });
        Turn(first);

        bool Has(MartialSkillType type) => all.Exists(skill => skill.TypeList.Contains(type));
    }

    /// <summary>The table of all leads to somebody's sheet, and that one asks here which skill he shall take.</summary>
    protected override void Refresh(MartialListArgs? asked) => Show(asked);

    /// <summary>They practise while somebody looks at what they can.</summary>
    protected internal override void KeepUp()
    {
        if (OfAll.Active)
        {
            Table.KeepUp();
            return;
        }
        MartialSkillList.SetDynamicTotalCount(rows.Count);
        TellCount();
        if (shown is not null)
            Detail.ShowInfo(shown, arg.Character);
    }

    void Turn(MartialSkillType type)
    {
        rows = all.FindAll(skill => skill.TypeList.Contains(type));
        Container["SelectToggle"].Toggle.SetQuietly(false);
        ShowSkill(rows.FirstOrDefault());
        MartialSkillList.SetDynamicTotalCount(rows.Count, resetPos: true);
        TellCount();
    }

    /// <summary>Where only one is wanted, it is the one that shows.</summary>
    void ShowSkill(MartialSkillInfo? skill)
    {
        shown = skill;
        if (arg.MaxCount == 1)
        {
            chosen.Clear();
            if (skill is not null && WhyNot(skill).Length == 0)
                chosen.Add(skill.ID);
            TellCount();
        }
        Detail.Node.Active = skill is not null;
        if (skill is not null)
            Detail.ShowInfo(skill, arg.Character);
    }

    void FillRow(Part row, MartialSkillInfo skill)
    {
        if (!IsOpen)
            return;
        row["Name"].Text = skill.GetColorName();
        row["Level"].Text = arg.Learned && arg.Character?.GetMartialSkillDataByID(skill.ID) is { } learned
            ? Skills.GetLevelText(learned.Lvl)
            : skill.GetGradeName();
        foreach (string part in (ReadOnlySpan<string>)["Name", "Level"])
            row[part].Rect.Position = row[part].Rect.Position with { X = HasBoxes ? BehindBox : Indent };
        row["SummaryIcon"].Active = TrainingRooms.HasCollectSummary(skill.ID);
        string why = WhyNot(skill);
        row["UnableToLearnIcon"].Active = why.Length > 0;
        row["UnableToLearnIcon"].ToolTip.Explain(why);
        bool isChosen = chosen.Contains(skill.ID);
        row["Toggle"].Active = HasBoxes;
        row["Toggle"].Toggle.SetQuietly(isChosen);
        string? refusal = why.Length > 0 ? why : isChosen || chosen.Count < arg.MaxCount ? null : Texts.GetText("Skill.Enough");
        row["Toggle"].AllowSaying(refusal);
        row["Toggle"].SetToggleOnValueChanged(on => Choose(skill, on));
        // Where there are boxes, only what is ticked looks chosen.
        row.Toggle.SetQuietly(HasBoxes ? isChosen : skill == shown);
        row.SetToggleOnValueChanged(on =>
        {
            ShowSkill(ownChoice = skill);
            if (HasBoxes && refusal is null)
                Choose(skill, on);
            else
                MartialSkillList.SetDynamicTotalCount(rows.Count);
        });
    }

    void Choose(MartialSkillInfo skill, bool on)
    {
        if (on)
            chosen.Add(skill.ID);
        else
            chosen.Remove(skill.ID);
        ChoiceChanged();
    }

    void ChooseAll(bool on)
    {
        foreach (var skill in rows)
            if (!on)
                chosen.Remove(skill.ID);
            else if (chosen.Count < arg.MaxCount && !chosen.Contains(skill.ID) && WhyNot(skill).Length == 0)
                chosen.Add(skill.ID);
        ChoiceChanged();
    }

    void ChoiceChanged()
    {
        MartialSkillList.SetDynamicTotalCount(rows.Count);
        TellCount();
    }

    void TellCount()
    {
        CountText.Text = HasBoxes && chosen.Count > 0 ? Texts.FormatTextID("Skill.Chosen", Texts.GetChineseAmount(chosen.Count)) : "";
        Container["OKBtn"].AllowSaying(chosen.Count > 0 ? null
            : !HasBoxes && shown is not null && WhyNot(shown) is { Length: > 0 } why ? why
            : Texts.GetText(all.Count == 0 ? "Skill.Nothing" : "Skill.PickOne"));
    }

    /// <summary>What the new books teach stands in the list at once.</summary>
    void Shelve()
    {
        Items.ShelveAll();
        Show(arg);
    }

    void Take()
    {
        if (chosen.Count == 0)
            return;
        Close();
        arg.Callback?.Invoke([.. chosen]);
    }

    /// <summary>A line for each reason why it can't be learned.</summary>
    string WhyNot(MartialSkillInfo skill) => arg.Learned ? "" : arg.Character?.WhyNotLearn(skill) ?? "";
}
