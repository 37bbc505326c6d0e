using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>Short notices over the game. Each fades by itself.</summary>
public sealed class PanelFloatingMsg : PanelBase
{
    const float Life = 1.5f;

    /// <summary>The fade of each cell, played again when the cell is used again.</summary>
    readonly Dictionary<Node, Tween> TweenerMap = [];
    ItemList mItemList = null!;
    SKColor usual;

    protected override void Init(object?[] args)
    {
        mItemList.Init();
        usual = mItemList.Template!.GetBelow<Label>()!.Color;
    }

    protected override void Show(object?[] args)
    {
        Listen(Events.Record.AddFloatText, AddFloatText);
        Listen(Events.Record.AddColoredFloatText, AddColoredFloatText);
    }

    protected override void Hide()
    {
        // The next game doesn't begin with what was told in this one.
        foreach (var fade in TweenerMap.Values)
            fade.Kill();
        TweenerMap.Clear();
        mItemList.Clear();
    }

    void AddFloatText(string text) => Add(text, null);

    void AddColoredFloatText(SKColorF color, string text) =>
        Add(text, color.Alpha == 0 ? SKColors.White : (SKColor)color);

    void Add(string text, SKColor? color)
    {
        var cell = mItemList.InstantiateItem();
        var label = cell.GetBelow<Label>()!;
        label.Text = text;
        label.Color = color is { } wanted ? Inks.OnPaper(wanted) : usual;
        if (!TweenerMap.TryGetValue(cell, out var fade))
        {
            cell.Get<Group>()!.Alpha = 1;
            TweenerMap[cell] = fade = cell.Get<Group>()!.Fade(0, Life).With(Ease.InExpo).OnCompleted(() => mItemList.RemoveItem(cell));
        }
        fade.Restart();
    }
}
