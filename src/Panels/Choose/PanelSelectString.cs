namespace Songfeng.Panels;

public sealed record SelectStringArgs(IEnumerable<string> All, Action<string> Callback);

/// <summary>One line out of many; a word in the field leaves only the lines that hold it.</summary>
public sealed class PanelSelectString : PanelBase<SelectStringArgs>
{
    ItemList StringItemList = null!;
    InputField SearchInput = null!;
    List<string> all = [], found = [];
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
        all = [.. choice.All];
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
        found = all.FindAll(line => line.Contains(SearchInput.Text, StringComparison.OrdinalIgnoreCase));
        Choose(null);
    }

    void Choose(string? line)
    {
        chosen = line;
        Container["OKBtn"].Allow(line is null ? "Pick.Line" : null);
        StringItemList.SetDynamicTotalCount(found.Count);
    }

    void ShowRow(Part row, string line)
    {
        row["StringText"].Text = line;
        row.Toggle.SetQuietly(line == chosen);
        row.SetToggleOnValueChanged(on => Choose(on ? line : null));
    }
}
