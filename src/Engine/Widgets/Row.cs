namespace Songfeng.Engine;

/// <summary>Children side by side, as high as they like to be.</summary>
public sealed class Row : BoxLayout
{
    /// <summary>All children get the height of the row.</summary>
    public bool Stretch { get; set; }

    public override float PreferredWidth
    {
        get
        {
            float width = Padding.Across - Spacing.X;
            foreach (var child in Placed())
                width += WidthBefore(child) + Spacing.X;
            return Math.Max(width, Padding.Across);
        }
    }

    public override float PreferredHeight
    {
        get
        {
            float height = 0;
            foreach (var child in Placed())
                height = Math.Max(height, WantedHeight(child));
            return height + Padding.Down;
        }
    }

    public override void Arrange()
    {
        var children = Placed();
        float free = Rect.Width - PreferredWidth, weights = 0, height = Rect.Height - Padding.Down;
        foreach (var child in children)
            weights += child.Get<LayoutElement>()?.Weight ?? 0;
        float x = Padding.Left + (weights > 0 ? 0 : Math.Max(0, free) * Lean.X);
        foreach (var child in children)
        {
            float width = WidthBefore(child);
            if (weights > 0)
                width = Math.Max(0, width + free * (child.Get<LayoutElement>()?.Weight ?? 0) / weights);
            if (child.Width != width)
                child.Width = width; // before its height is asked for
            float high = Stretch ? height : WantedHeight(child);
            Put(child, x, Padding.Top + (height - high) * Lean.Y, width, high);
            x += width + Spacing.X;
        }
    }

    /// <summary>Before free room is shared out.</summary>
    static float WidthBefore(RectNode child) => HasOnlyShare(child) ? child.Get<LayoutElement>()!.MinWidth : WantedWidth(child);
}
