namespace Songfeng.Panels;

/// <summary>
/// What every player asks once, by subject: left the questions, right the answer. Words in the field above leave only
/// the answers that hold them.
/// </summary>
public sealed class PanelHelp : PanelBase
{
    const float Folded = 90;

    readonly HashSet<string> open = [];
    ItemList Sections = null!;
    InputField SearchInput = null!;
    Label Title = null!, Desc = null!;
    Node None = null!, Hint = null!;
    GameHelpInfo? chosen;

    protected override string OpenSound => "paper.ogg";

    protected override void Init()
    {
        Sections.Init();
        SearchInput.ValueChanged.Set(_ => Search());
    }

    protected override void Show()
    {
        SearchInput.SetQuietly("");
        OpenFirst();
    }

    void Search()
    {
        if (SearchInput.Text.Length == 0)
            ShowSections();
        else
            OpenFirst();
    }

    /// <summary>The first answer found lies open, rather one that is about the word than one that holds it.</summary>
    void OpenFirst()
    {
        open.Clear();
        var first = Found().SelectMany(static section => section).OrderByDescending(entry => entry.Name.Contains(SearchInput.Text)).FirstOrDefault();
        if (first is not null)
            open.Add(first.Catalog);
        Choose(first);
    }

    IEnumerable<IGrouping<string, GameHelpInfo>> Found() => Guides.Help
        .Where(entry => (entry.Name + entry.Text).Contains(SearchInput.Text, StringComparison.Ordinal))
        .GroupBy(entry => entry.Catalog).OrderBy(section => section.Key, StringComparer.Ordinal);

    void ShowSections()
    {
        Sections.Show(Found(), (cell, section) =>
        {
            bool isOpen = open.Contains(section.Key);
            // The number before the name only keeps the order.
            cell["Catalog"].Text = section.Key[(section.Key.IndexOf(' ') + 1)..];
            cell["Arrow"].Rect.Rotation = isOpen ? 0 : Folded;
            cell["TypeToggle"].SetButtonOnClick(() => Fold(section.Key));
            var entries = cell["Entries"].ItemList;
            entries.Init();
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
        if (!open.Remove(section))
            open.Add(section);
        Choose(open.Contains(section) || chosen?.Catalog != section ? chosen : null);
    }

    void Choose(GameHelpInfo? entry)
    {
        chosen = entry;
        Title.Text = entry?.Name ?? "";
        Desc.Text = entry?.Text ?? "";
        Hint.Active = entry is null;
        ShowSections();
    }
}
