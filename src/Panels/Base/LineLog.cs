using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>Lines below each other in a scroll view. It follows new ones unless the player reads older ones.</summary>
public sealed class LineLog(ScrollView view, ItemList lines, int most)
{
    bool follows = true;
    float place;

    public void Clear()
    {
        lines.Clear();
        follows = true;
    }

    public void Add(SKColor color, string text)
    {
        if (lines.Count == most)
            RemoveOldest();
        var label = lines.InstantiateItem().Get<Label>()!;
        (label.Color, label.Text) = (color, text);
    }

    /// <summary>To be called after all updates.</summary>
    public void Follow()
    {
        if (view.Content.Position.Y != place)
            follows = view.IsAtEnd; // the player has scrolled
        if (follows && !view.IsAtEnd)
            view.VerticalPosition = 0;
        place = view.Content.Position.Y;
    }

    /// <summary>Whoever reads older lines keeps them before his eyes.</summary>
    void RemoveOldest()
    {
        var (oldest, next) = ((RectNode)lines.GetItemInList(0)!, (RectNode)lines.GetItemInList(1)!);
        if (!follows)
            view.Content.Position = view.Content.Position with { Y = Math.Max(0, view.Content.Position.Y - (next.CanvasBox.Top - oldest.CanvasBox.Top)) };
        place = view.Content.Position.Y;
        lines.RemoveItem(0);
    }
}
