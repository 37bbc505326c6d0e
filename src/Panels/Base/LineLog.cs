using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>Lines below each other in a scroll view. It follows new ones unless the player reads older ones.</summary>
public sealed class LineLog(ScrollView view, ItemList lines, int most)
{
    /// <summary>Whoever has left older lines alone for so long wants to know what is new.</summary>
    const float ReadSeconds = 20;

    bool follows = true, wasMoved;
    double moved;

    public void Clear()
    {
        lines.Clear();
        // Nothing measures it again before there are new lines, and those would lie above what shows.
        view.Content.Height = 0;
        view.VerticalPosition = 1;
        follows = true;
    }

    public void Add(SKColor color, string text)
    {
        if (lines.Count == most)
            Remove(0);
        var label = lines.AddRow().Label;
        label.Color = color;
        label.Text = text;
        follows |= Clock.Now - moved > ReadSeconds;
    }

    /// <summary>The last line has become longer.</summary>
    public void Extend(string text) => lines.Row(lines.Count - 1).Label.Text = text;

    /// <summary>To be called after all updates.</summary>
    public void Follow()
    {
        if (view.IsMoved || wasMoved)
        {
            follows = view.IsAtEnd;
            moved = Clock.Now;
        }
        wasMoved = view.IsMoved;
        if (follows && !view.IsAtEnd)
            view.VerticalPosition = 0;
    }

    /// <summary>Whoever reads older lines keeps them before his eyes.</summary>
    public void Remove(int index)
    {
        if (!follows && lines.GetItemInList(index + 1) is RectNode next)
        {
            float top = lines.Row(index).Rect.CanvasBox.Top;
            if (top < view.Rect.CanvasBox.Top)
                view.Content.Position = view.Content.Position with { Y = Math.Max(0, view.Content.Position.Y - (next.CanvasBox.Top - top)) };
        }
        lines.RemoveItem(index);
    }
}
