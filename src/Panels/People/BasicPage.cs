/*
 * Fills the sheet's page of basics from the current Person. Init prepares the lists and wires the
 * toggle and buttons; Refresh then rewrites portrait, facts and states, and after them either the
 * brief view or the table of figures, whichever the toggle has made active. The events named in
 * Hear lead to Changed. Renaming, noting and dismissing each open another panel and finish in a
 * callback, so they work on the person who was shown when the button was pressed.
 */
using static Songfeng.Game.Characters.CharacterPropertyType;

namespace Songfeng.Panels;

/// <summary>Who somebody is, how he feels and what is behind it; for members also names, notes and goodbye.</summary>
public sealed class BasicPage : SheetPage
{
    const int NameLength = 4, NoteLength = 6;

    // So many of a kind stand beside the portrait, the first of the table.
    const int MostInBrief = 9, MostOfLife = 6;

    /// <summary>States stand three in a row while none has more characters, else two. For where somebody is there is room for so many.</summary>
    const int ShortState = 5, LongestPlace = 6;

    /// <summary>
    /// The enum names are also the names of the bars in the container, as ShowBrief looks them up
    /// with ToString. A pool added here needs a bar of the same name.
    /// </summary>
    static readonly CharacterPropertyType[] pools = [HP, MP, Stamina, CharacterPropertyType.Hunger];

    /// <param name="Setting">What explains it, if it is a part of his past.</param>
    /// <param name="About">What explains it otherwise.</param>
    readonly record struct Fact(string Name, string? Value, ChrSettingInfoArgs? Setting = null, string? About = null);

    /// <summary>
    /// Explain is kept as an action because its tool tip exists only once the grid has a cell;
    /// ShowStates calls it for each cell it fills.
    /// </summary>
    readonly record struct State(string? Picture, string? Name, Action<ToolTip> Explain, int Stack = 1)
    {
        /// <summary>
        /// A stack of 3 reads as the name with ×3 behind it, a single one as the bare name.
        /// ShowStates measures this text, so the mark and the number count towards the width.
        /// </summary>
        public string Words => Stack > 1 ? $"{Name}×{Stack}" : Name ?? "";
    }

    ItemList FactList = null!, StateList = null!, AttackList = null!, DefenceList = null!, LifeList = null!, TraitList = null!, AttainmentList = null!;
    /// <summary>
    /// One list for each category, filled in Init; Refresh goes through them only while the whole
    /// table is shown.
    /// </summary>
    readonly Dictionary<ChrPropertyCategory, ItemList> all = [];
    Node Brief = null!, Whole = null!;
    Image Portrait = null!;
    Label NameText = null!, DescText = null!;
    TalentChart Talents = null!;

    protected internal override void Init()
    {
        foreach (var list in (ReadOnlySpan<ItemList>)[FactList, StateList, AttackList, DefenceList, LifeList, TraitList, AttainmentList])
            list.Init();
        // The path is made from the enum name, for example Work/Figures, so a new category needs a
        // node of that name below Whole.
        foreach (var category in Enum.GetValues<ChrPropertyCategory>())
        {
            all[category] = Part.Of(Whole)[$"{category}/Figures"].ItemList;
            all[category].Init();
        }
        // Only one of the two views is active at a time. Since Refresh fills just the active one,
        // the view that appears may hold old figures and must be refreshed at once.
        Container["WholeToggle"].SetToggleOnValueChanged(whole =>
        {
            Brief.Active = !whole;
            Whole.Active = whole;
            RefreshNow();
        });
        Container["ChangeNameBtn"].SetButtonOnClick(Rename);
        Container["ChangeGroupBtn"].SetButtonOnClick(ChangeNote);
        Container["DismissalBtn"].SetButtonOnClick(AskToDismiss);
    }

    protected override void Hear(Listening events) => events
        .To(Events.Character.OnNameChanged, Changed)
        .To(Events.Character.OnEquipChanged, Changed)
        .To(Events.Character.UpdateDispatch, Changed)
        .To(Events.Character.AddModifier, Changed)
        .To(Events.Character.RemoveModifier, Changed)
        .To(Events.Character.AddInjury, Changed)
        .To(Events.Character.RemoveInjury, Changed)
        .To(Events.Character.AddPoison, Changed)
        .To(Events.Character.RemovePoison, Changed);

    protected override void Refresh()
    {
        Portrait.ChangeTo(PersonPictures.GetPicture(Person));
        NameText.Text = Person.Name;
        DescText.Text = Person.GetLooks();
        Container["Managing"].Active = Person.IsJoinedSchool;
        Container["ChangeGroupBtn"].Allow(NotManaged);
        // The first reason against it wins: that the person isn't managed goes before that he is
        // the leader, and null from both leaves nothing in the way.
        Container["ChangeNameBtn"].Allow(NotManaged ?? (Person.IsLeader ? "Sheet.LeaderKeepsName" : null));
        // The first two reasons are text IDs and go through Say, while the last is already
        // finished text with the name in it. That is why this button takes AllowSaying and not
        // Allow.
        Container["DismissalBtn"].AllowSaying(Say(NotManaged ?? (Person.IsLeader ? "Sheet.IsLeader" : null))
            ?? (Person.IsInSchool ? null : Texts.FormatTextID("Dismiss.Away", Person.Name)));
        ShowFacts();
        ShowStates();
        if (Whole.Active)
            foreach (var (category, list) in all)
                ShowFigures(list, category);
        else
            ShowBrief();
    }

    void ShowBrief()
    {
        foreach (var pool in pools)
            if (Person.GetStat(pool) is { } stat)
            {
                var bar = Container[pool.ToString()];
                bar.Bar.Set(stat.CurrentValueNormalized);
                bar["Numbers"].Text = stat.GetStatText();
                bar.ToolTip.Init(Panel.PropertyDetail, new(Person, pool));
            }
        ShowFigures(AttackList, ChrPropertyCategory.BattleAttack, MostInBrief);
        ShowFigures(DefenceList, ChrPropertyCategory.BattleDefence, MostInBrief);
        ShowFigures(LifeList, ChrPropertyCategory.Work, MostOfLife);
        Talents.Show(Person);
        ShowAttainments();
        // An ID for which no characteristic is found gives null, and OfType drops it, so it leaves
        // no empty chip.
        TraitList.Show(Person.Characteristics.Select(People.GetCharacteristic).OfType<Characteristic>(), (chip, trait) =>
        {
            chip["Text"].Text = trait.Name;
            chip.ToolTip.Init(Panel.CharacteristicDetail, new(Person.Name, trait));
        });
    }

    /// <summary>
    /// Take keeps the order of GetShownProperties, so the brief view is the beginning of the list
    /// that the table shows in full. Without a limit nothing is cut.
    /// </summary>
    void ShowFigures(ItemList list, ChrPropertyCategory category, int most = int.MaxValue) =>
        list.Show(People.GetShownProperties(category).Take(most), (cell, property) =>
        {
            cell["Name"].Text = People.GetPropertyName(property);
            cell["Value"].Text = Person.GetStatText(property);
            cell.ToolTip.Init(Panel.PropertyDetail, new(Person, property));
        });

    /// <summary>
    /// Collects the rows in the order in which they are shown. A row that doesn't apply gets null
    /// or an empty value and is dropped at the end, so no entry needs a condition of its own around
    /// it.
    /// </summary>
    void ShowFacts()
    {
        People.GetToKnow(Person);
        var ties = Ties.GetSocialData(Person.ID);
        // Made a list because it is read twice: the row shows the first entry, its tool tip all of
        // them.
        var growth = Person.FindGrowth().ToList();
        // Whoever belongs to nobody has nothing there; of beasts nobody asks.
        string none = Person.IsHuman ? Texts.GetText("Nothing") : "";
        // Members and beasts get no row for the alliance, and a traitor reads as having none. The
        // marriage row has a tool tip only if there is a mate, Person isn't the leader and
        // IsSpokenFor denies it. Lovers who can't be found are left out of the joined names.
        List<Fact> facts =
        [
            new("Sheet.Gender", People.GetGenderTypeInfo(Person.Gender)?.GetName()),
            new("Sheet.Age", Texts.GetAgeDesc(Person.Age)),
            new("Sheet.Nature", People.GetCharacterNature(Person.Nature).GetName(), About: People.GetCharacterNature(Person.Nature).GetDesc()),
            new("Sheet.Class", Person.GetTitle()),
            // That of a member stands in his title already.
            new("Sheet.Alliance", Person.IsJoinedSchool || !Person.IsHuman ? ""
                : Person.Betrayed ? none : Alliances.GetAllianceInfo(Person.Alliance)?.GetName()),
            new("Sheet.Rank", Skills.GetSkillRankName(Person.Rank), About: Skills.TellRanks(Person.Rank)),
            new("Sheet.Growth", Character.TellGrowth(growth.Take(1)), About: Texts.FormatTextID("Sheet.Growth.Desc", Character.TellGrowth(growth))),
            new("Sheet.Joined", Person.PlayerData?.JoinDate ?? none),
            new("Sheet.Doing", Person.Work is null ? none : People.GetDispatchingNameByChrID(Person.ID)),
            new("Sheet.Place", TellPlace()),
            new("Sheet.Note", Person.Group),
            new("Sheet.Married", People.GetChrByID(ties.MateID)?.Name,
                About: Person.IsLeader || ties.MateID == 0 || Ties.IsSpokenFor(Person) ? null
                    : Texts.FormatTextID("Sheet.Married.Cold", Ties.GameData.MarryAgreeImpressionMin / ChrRelation.Percent)),
            new("Sheet.Beloved", string.Join('、', ties.LoverList.Select(static id => People.GetChrByID(id)?.Name).OfType<string>())),
        ];
        // The table is indexed by the number of the type and must hold text IDs, since the name
        // goes through GetText below like that of the fixed rows.
        foreach (var past in Person.CharacterSettings)
            if (past.Setting is { } setting)
                facts.Add(new(People.GameData.CharacterSettingNameTable[(int)past.Type], setting.Name, new(Person, setting)));
        // This filter is what permits the exclamation mark after Value below.
        FactList.Show(facts.Where(fact => !string.IsNullOrEmpty(fact.Value)), (cell, fact) =>
        {
            cell["Name"].Text = Texts.GetText(fact.Name);
            cell["Value"].Text = fact.Value!;
            // A part of his past opens its own panel. Otherwise the explanation is shown, and
            // failing that the full value if the label cuts it off, which can be asked only after
            // the text is set.
            if (fact.Setting is null)
                cell.ToolTip.Explain(fact.About ?? (cell["Value"].Label.EndsEarly ? fact.Value : null));
            else
                cell.ToolTip.Init(Panel.ChrSettingInfo, fact.Setting);
        });
    }

    /// <summary>Of a room at home with a long name one reads that alone: everybody knows on which hill it is.</summary>
    string TellPlace()
    {
        // Both conditions must hold before the home name is cut off. With a home name of 3
        // characters, a place of 8 keeps its last 5, while one of 6 stays whole. The ordinal
        // comparison makes sure that exactly as many characters matched as are cut.
        string place = Entities.GetPlaceName(Person.ID), home = Map.GetMapInfo(Map.GameData.HomeMapID)!.GetName();
        return place == "" ? Texts.GetText("Word.Unknown")
            : place.Length > LongestPlace && place.StartsWith(home, StringComparison.Ordinal) ? place[home.Length..]
            : place;
    }

    /// <summary>What hurts comes first.</summary>
    void ShowStates()
    {
        var states = new List<State>();
        foreach (var injury in Person.InjuryMap.Values)
            states.Add(new(injury.Info?.TextureName, injury.Info?.GetName(), tip => tip.Init(Panel.InjuryDetail, new(Person, injury))));
        foreach (int id in Person.PoisonList)
            if (Poisons.GetPoison(id) is { } poison)
                states.Add(new(poison.Effect?.TextureName, poison.Effect?.GetName(), tip => tip.Init(Panel.PoisonDetail, poison)));
        // A modifier without a picture is left out altogether, whereas an injury or a poison
        // without one still appears, with a question mark.
        foreach (int id in Person.ModifierIDMap.Values.SelectMany(ids => ids))
            if (Modifiers.GetModifier(id) is { Info.TextureName.Length: > 0 } modifier)
                states.Add(new(modifier.Info.TextureName, modifier.Info.GetName(), tip => tip.Init(Panel.ModifierInfo, modifier), modifier.Stack));
        // One long text is enough to put all states in two columns: a name of 4 characters with ×2
        // has 6, more than ShortState. Both layouts fill nearly the same width, 3 × 143 = 429 and
        // 2 × 214 = 428, and an empty list takes three columns.
        var grid = StateList.Node.Get<Grid>()!;
        (grid.Columns, float wide) = states.TrueForAll(static state => state.Words.Length <= ShortState) ? (3, 143) : (2, 214);
        grid.Cell = grid.Cell with { X = wide };
        StateList.Show(states, (cell, state) =>
        {
            // The sprite goes by the bare file name, so folder and extension are cut off. A null
            // or empty name ends in the question mark.
            cell["Mark"].Sprite = Path.GetFileNameWithoutExtension(state.Picture) is { Length: > 0 } picture ? picture : "icon_questmark";
            cell["Name"].Text = state.Words;
            state.Explain(cell.ToolTip);
        });
    }

    void ShowAttainments()
    {
        // Each type is judged by the skill of the highest level that belongs to it, and a skill of
        // two types counts for both. Without one, best is null: the bar stands at 0, the text says
        // untrained and the tool tip tells of rank 0.
        AttainmentList.Show(Skills.GameData.SkillTypeInfoMap, (cell, type) =>
        {
            // Whoever begins with a better art has forgotten nothing.
            var best = Person.MartialSkills.Values.Where(skill => skill.Info?.TypeList.Contains(type.Key) == true).MaxBy(static skill => skill.Lvl);
            cell["Name"].Text = type.Value.GetName();
            cell["Bar"].Bar.Set(best?.Lvl ?? 0, MartialSkillData.MaxLevel);
            cell["Rank"].Text = best is null ? Texts.GetText("Sheet.Untrained") : Skills.GetSkillRankName(best.Rank);
            cell.ToolTip.Explain(Skills.TellRanks(best?.Rank ?? 0));
        });
    }

    void Rename()
    {
        // The answer comes later, so the local keeps the person who was asked about, whoever
        // Person is by then.
        var person = Person;
        Ask("Sheet.Rename.Title", person.Name, NameLength, name =>
        {
            // An empty name keeps the old one and leaves no record. ChangeNote has no such check,
            // as an empty note is how one is removed; its row then vanishes from the facts.
            if (name.Length == 0)
                return;
            person.Rename(name);
            Ties.AddRecord(person.ID, Memories.TookName, name);
        });
    }

    void ChangeNote()
    {
        var person = Person;
        Ask("Sheet.Note.Title", person.Group, NoteLength, note =>
        {
            person.Group = note;
            EventDispatcher.Broadcast(Events.Character.UpdatePlayerChrList);
            // Hear doesn't listen for the event broadcast above, so the page has to refresh
            // itself.
            RefreshNow();
        });
    }

    static void Ask(string title, string value, int limit, Action<string> done) => UI.Open(Panel.EditString, new()
    {
        Title = Texts.GetText(title),
        Value = value,
        CharacterLimit = limit,
        TrimSpace = true,
        ConfirmAction = done,
    });

    void AskToDismiss()
    {
        var person = Person;
        var own = Ties.GetSocialData(People.LeaderChrID);
        // The first tie that fits decides the question: a founder who is also the leader's spouse
        // gets the one for the spouse.
        string question = Texts.FormatTextID(own.MateID == person.ID ? "Dismiss.AskSpouse" : own.Loves(person.ID) ? "Dismiss.AskBeloved"
            : person.IsFounder ? "Dismiss.AskFounder" : "Dismiss.Ask", person.Name);
        // The price is mentioned only when dismissal costs prestige; a loss of 0 adds nothing.
        if (OwnSchool.GetLossOfPrestige(DiscipleQuitType.Dismissal) is > 0 and var price)
            question += Texts.FormatTextID("Dismiss.Price", price);
        UI.Confirm(Belongings.Foretell(person) is { Length: > 0 } things ? $"{question}\n{things}。" : question, () => Dismiss(person));
    }

    /// <summary>
    /// People.Dismiss runs while the prompt's content is being put together, so the person is
    /// dismissed before the prompt appears. Its button only acknowledges the text that came back.
    /// </summary>
    static void Dismiss(Character person)
    {
        // Much may have happened while the question stood.
        if (person.IsJoinedSchool)
            UI.Open(Panel.Prompt, new() { Content = People.Dismiss(person), Buttons = PromptButton.Yes, YesText = Texts.GetText("Word.Confirm") });
    }
}
