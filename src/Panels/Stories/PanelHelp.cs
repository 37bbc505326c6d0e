/*
 * Shows written answers by subject and searches them together with rooms, work, things and the
 * properties of people. A change in the field runs Search, which collects matches from the game's
 * tables; Found joins them to the written answers and groups everything by catalog. OpenFirst,
 * Fold and a row's toggle all end in Choose, which fills the right side and has ShowSections draw
 * the left one again. Which catalogs are open and which entry is chosen is kept in fields, since
 * each redraw reads them.
 */
namespace Songfeng.Panels;

/// <summary>
/// What every player asks once, by subject: left the questions, right the answer. Words in the field above leave only
/// the answers that hold them, and tell where things of that name come from.
/// </summary>
public sealed class PanelHelp : PanelBase
{
    /// <summary>
    /// Rotation of the arrow beside a folded section; an open one has 0.
    /// </summary>
    const float Folded = 90;
    /// <summary>
    /// Counted before things without a source are dropped, so fewer may be shown.
    /// </summary>
    const int MostThings = 12;

    /// <summary>
    /// Catalogs by their full key, with the number in front.
    /// </summary>
    readonly HashSet<string> open = [];
    ItemList Sections = null!;
    InputField SearchInput = null!;
    Label Title = null!, Desc = null!;
    Node None = null!, Hint = null!;
    GameHelpInfo? chosen;

    /// <summary>What the tables themselves know about the word.</summary>
    GameHelpInfo[] things = [];

    protected override string OpenSound => "paper.ogg";

    protected override void Init()
    {
        Sections.Init();
        SearchInput.ValueChanged.Set(_ => Search());
    }

    protected override void Show()
    {
        SearchInput.SetQuietly("");
        things = [];
        OpenFirst();
    }

    void Search()
    {
        // Built once for each change of the word and kept, so that redraws show the same entries
        // and don't go through the tables again.
        things = SearchInput.Text == "" ? [] : [.. FindRooms(SearchInput.Text), .. FindWork(SearchInput.Text), .. FindThings(SearchInput.Text),
            .. FindInSheet(SearchInput.Text)];
        // An emptied field leaves the open sections and the chosen answer as they are; only the
        // list grows back to all written answers.
        if (SearchInput.Text.Length == 0)
            ShowSections();
        else
            OpenFirst();
    }

    /// <summary>The first answer found lies open, rather one that is about the word than one that holds it.</summary>
    void OpenFirst()
    {
        open.Clear();
        // True sorts before false: a word in the name wins over one in Words, and that over one
        // found only in the text. Equal entries keep the order of the sections, so with an empty
        // field the very first answer is taken.
        var first = Found().SelectMany(static section => section).OrderByDescending(entry => entry.Name.Contains(SearchInput.Text))
            .ThenByDescending(entry => entry.Words.Contains(SearchInput.Text)).FirstOrDefault();
        if (first is not null)
            open.Add(first.Catalog);
        Choose(first);
    }

    /// <summary>Also what the school has never had.</summary>
    static IEnumerable<GameHelpInfo> FindThings(string word) =>
        from thing in Items.ItemInfoMap.Values.Where(thing => thing.GetColorlessName().Contains(word, StringComparison.Ordinal))
            .OrderBy(static thing => thing.GetColorlessName().Length).Take(MostThings)
        let sources = ItemDetail.Sources(thing)
        where sources.Length > 0
        select new GameHelpInfo { Catalog = Texts.GetText("Help.Things"), Name = thing.GetColorlessName(), Text = $"{thing.GetDesc()}\n{sources}。" };

    static IEnumerable<GameHelpInfo> FindRooms(string word) =>
        from house in Buildings.GameData.BuildingInfoMap.Values
        where house.GetName().Contains(word, StringComparison.Ordinal)
        select new GameHelpInfo
        {
            Catalog = Texts.GetText("Help.Rooms"), Name = house.GetName(), Text = $"{Texts.GetText(house.SummaryID)}\n{Texts.GetText(house.DescID)}",
        };

    /// <summary>As the timetable explains it.</summary>
    static IEnumerable<GameHelpInfo> FindWork(string word) =>
        from work in Schedules.GameData.ScheduleTypeList
        let name = People.GetDispatchNameByType(work)
        where name.Contains(word, StringComparison.Ordinal)
        select new GameHelpInfo { Catalog = Texts.GetText("Help.Work"), Name = name, Text = Texts.GetText($"Schedule.About.{work}") };

    /// <summary>What people are measured by.</summary>
    static IEnumerable<GameHelpInfo> FindInSheet(string word) =>
        from property in People.GameData.ChrPropertyInfoMap.Values.DistinctBy(static property => property.GetName())
        where property.GetDesc() != "" && property.GetName().Contains(word, StringComparison.Ordinal)
        select new GameHelpInfo { Catalog = Texts.GetText("Help.Sheet"), Name = property.GetName(), Text = property.GetDesc() };

    /// <summary>
    /// An empty word is contained in everything, so all written answers pass. What the tables gave
    /// has been matched already and isn't filtered again. Keys are compared as text: "10 " would
    /// come before "2 ".
    /// </summary>
    IEnumerable<IGrouping<string, GameHelpInfo>> Found() => Guides.Help
        .Where(entry => (entry.Name + entry.Text + entry.Words).Contains(SearchInput.Text, StringComparison.Ordinal)).Concat(things)
        .GroupBy(entry => entry.Catalog).OrderBy(section => section.Key, StringComparer.Ordinal);

    void ShowSections()
    {
        // A key such as "2 Food" is shown as "Food"; one without a space is shown whole, as
        // IndexOf gives -1 and the cut starts at 0.
        Sections.Show(Found(), (cell, section) =>
        {
            bool isOpen = open.Contains(section.Key);
            // The number before the name only keeps the order.
            cell["Catalog"].Text = section.Key[(section.Key.IndexOf(' ') + 1)..];
            cell["Arrow"].Rect.Rotation = isOpen ? 0 : Folded;
            cell["TypeToggle"].SetButtonOnClick(() => Fold(section.Key));
            var entries = cell["Entries"].ItemList;
            entries.Init();
            // A folded section gets no rows, but keeps its heading to be opened by.
            entries.Show(section.Where(_ => isOpen), ShowRow);
        });
        None.Active = !Found().Any();
    }

    void ShowRow(Part row, GameHelpInfo entry)
    {
        row["ItemName"].Text = entry.Name;
        row.Toggle.SetQuietly(entry == chosen);
        row.SetToggleOnValueChanged(_ => Choose(entry));
    }

    void Fold(string section)
    {
        // Remove tells whether it was open: if so it is now folded, otherwise it is added.
        if (!open.Remove(section))
            open.Add(section);
        // Folding the section of the chosen answer drops that answer; opening a section, or
        // folding another one, keeps it.
        Choose(open.Contains(section) || chosen?.Catalog != section ? chosen : null);
    }

    void Choose(GameHelpInfo? entry)
    {
        chosen = entry;
        Title.Text = entry?.Name ?? "";
        Desc.Text = entry?.Text ?? "";
        // Asks for a choice only where there is something to choose; with no answers at all
        // ShowSections shows None.
        Hint.Active = entry is null && Found().Any();
        ShowSections();
    }
}
