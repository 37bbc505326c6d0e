namespace Songfeng.Engine;

/// <summary>Children below each other, as wide as the column.</summary>
public sealed class Column : BoxLayout
{
    /// <summary>All children get the width of the column. On at first.</summary>
    public bool Stretch { get; set; } = true;

    public override float PreferredWidth
    {
        get
        {
            float width = 0;
            foreach (var child in Placed())
                width = Math.Max(width, WantedWidth(child));
            return width + Padding.Across;
        }
    }

    public override float PreferredHeight
    {
        get
        {
            float height = Padding.Down - Spacing.Y;
            foreach (var child in Placed())
                height += HeightBefore(child) + Spacing.Y;
            return Math.Max(height, Padding.Down);
        }
    }

    public override void Arrange()
    {
        var children = Placed();
        float width = Rect.Width - Padding.Across, weights = 0;
        foreach (var child in children)
        {
            float wide = Stretch ? width : WantedWidth(child);
            if (child.Width != wide)
                child.Width = wide;
            weights += child.Get<LayoutElement>()?.Weight ?? 0;
        }
        float free = Rect.Height - PreferredHeight, y = Padding.Top + (weights > 0 ? 0 : Math.Max(0, free) * Lean.Y);
        foreach (var child in children)
        {
            float height = HeightBefore(child);
            if (weights > 0)
                height = Math.Max(0, height + free * (child.Get<LayoutElement>()?.Weight ?? 0) / weights);
            Put(child, Padding.Left + (width - child.Width) * Lean.X, y, child.Width, height);
            y += height + Spacing.Y;
        }
    }

    /// <summary>Before free room is shared out.</summary>
    static float HeightBefore(RectNode child) => HasOnlyShare(child) ? child.Get<LayoutElement>()!.MinHeight : WantedHeight(child);
}
