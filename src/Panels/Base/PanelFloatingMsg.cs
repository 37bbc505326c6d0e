namespace Songfeng.Panels;

/// <summary>Short notices over the game. Each fades by itself.</summary>
public sealed class PanelFloatingMsg : PanelBase
{
    const float Life = 1.5f;

    /// <summary>The fade of each cell, played again when the cell is used again.</summary>
    readonly Dictionary<Node, Tween> tweenerMap = [];
    ItemList ItemList = null!;

    protected override void Init() => ItemList.Init();

    protected override void Show() => Listen(Events.Record.AddFloatText, AddFloatText);

    protected override void Hide()
    {
        // The next game doesn't begin with what was told in this one.
        foreach (var fade in tweenerMap.Values)
            fade.Kill();
        tweenerMap.Clear();
        ItemList.Clear();
    }

    void AddFloatText(string text)
    {
        var cell = ItemList.InstantiateItem();
        cell.GetBelow<Label>()!.Text = text;
        if (!tweenerMap.TryGetValue(cell, out var fade))
        {
            cell.GetOrAdd<Group>().Alpha = 1;
            tweenerMap[cell] = fade = cell.GetOrAdd<Group>().Fade(0, Life).With(Ease.InExpo).OnCompleted(() => ItemList.RemoveItem(cell));
        }
        fade.Restart();
    }
}
