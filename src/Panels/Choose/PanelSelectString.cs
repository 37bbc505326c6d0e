namespace Songfeng.Panels;

/// <param name="NameOf">What stands behind a line, and is looked for as well.</param>
public sealed record SelectStringArgs(IEnumerable<string> All, Action<string> Callback, Func<string, string>? NameOf = null);

/// <summary>One line out of many; a word in the field leaves only the lines that hold it.</summary>
public sealed class PanelSelectString : PanelBase<SelectStringArgs>
{
    ItemList StringItemList = null!;
    InputField SearchInput = null!;
    List<(string Line, string Name)> all = [], found = [];
    Action<string> callback = null!;
    string? chosen;

    protected override void Init()
    {
        StringItemList.Init(() => found, ShowRow);
        SearchInput.ValueChanged.Set(_ => Search());
        Container["OKBtn"].SetButtonOnClick(OnConfirm);
    }

    /// <summary>The lines, and who hears which one it is.</summary>
    protected override void Show(SelectStringArgs choice)
    {
        all = [.. choice.All.Select(line => (line, choice.NameOf?.Invoke(line) ?? ""))];
        callback = choice.Callback;
        SearchInput.SetQuietly("");
        Search();
    }

    public override void OnConfirm()
    {
        if (chosen is not { } choice)
            return;
        Close();
        callback(choice);
    }

    void Search()
    {
        found = all.FindAll(one => Has(one.Line) || Has(one.Name));
        Choose(null);

        bool Has(string text) => text.Contains(SearchInput.Text, StringComparison.OrdinalIgnoreCase);
    }

    void Choose(string? line)
    {
        chosen = line;
        Container["OKBtn"].Allow(line is null ? "Pick.Line" : null);
        StringItemList.SetDynamicTotalCount(found.Count);
    }

    void ShowRow(Part row, (string Line, string Name) one)
    {
        string line = one.Line;
        row["StringText"].Text = $"{line}　{one.Name}".TrimEnd('　');
        row.Toggle.SetQuietly(line == chosen);
        row.SetToggleOnValueChanged(on => Choose(on ? line : null));
    }
}
