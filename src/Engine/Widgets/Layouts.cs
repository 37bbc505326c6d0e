using System.Numerics;

namespace Songfeng.Engine;

/// <summary>Margins from the four sides.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all) : this(all, all, all, all) { }

    public float Across => Left + Right;

    public float Down => Top + Bottom;
}

/// <summary>Something that knows how large it would like to be; layouts ask it.</summary>
public interface ISized
{
    float PreferredWidth { get; }

    /// <summary>At the width that it has now.</summary>
    float PreferredHeight { get; }
}

/// <summary>What a layout should know of one rectangle. Negative numbers leave the matter to the rectangle.</summary>
public sealed class LayoutElement : Component
{
    float width = -1, height = -1, minWidth, minHeight, weight;
    bool ignored;

    public float Width { get => width; set => Set(ref width, value); }

    public float Height { get => height; set => Set(ref height, value); }

    public float MinWidth { get => minWidth; set => Set(ref minWidth, value); }

    public float MinHeight { get => minHeight; set => Set(ref minHeight, value); }

    /// <summary>Its share of the room that a row or column has left.</summary>
    public float Weight { get => weight; set => Set(ref weight, value); }

    /// <summary>The layout around it leaves it where it is.</summary>
    public bool Ignored
    {
        get => ignored;
        set
        {
            ignored = value;
            Ask();
        }
    }

    void Set(ref float field, float value)
    {
        if (field == value)
            return;
        field = value;
        Ask();
    }

    void Ask()
    {
        if (Node is RectNode { IsTemplate: false } rect)
            Layout.Ask(rect);
    }
}

/// <summary>Places the children of its node. Sizes come from their <see cref="LayoutElement"/>, their contents, or themselves.</summary>
public abstract class BoxLayout : Component, ILayout, ISized
{
    List<RectNode> placed = [];
    Edges padding;
    Vector2 spacing;
    Align align = Align.UpperLeft;

    public Edges Padding
    {
        get => padding;
        set
        {
            padding = value;
            Ask();
        }
    }

    /// <summary>Between neighbours, across and down.</summary>
    public Vector2 Spacing
    {
        get => spacing;
        set
        {
            spacing = value;
            Ask();
        }
    }

    public Align Align
    {
        get => align;
        set
        {
            align = value;
            Ask();
        }
    }

    public abstract float PreferredWidth { get; }

    public abstract float PreferredHeight { get; }

    public abstract void Arrange();

    protected internal override void OnCopied(CopyMap map) => placed = [];

    protected internal override void OnEnable() => Ask();

    protected void Ask()
    {
        if (Node is RectNode { IsTemplate: false } rect)
            Layout.Ask(rect);
    }

    /// <summary>The children to place; valid until the next call.</summary>
    protected List<RectNode> Placed()
    {
        placed.Clear();
        foreach (var child in Node.Children)
            if (child is RectNode { Active: true } rect && child.Get<LayoutElement>() is not { Ignored: true })
                placed.Add(rect);
        return placed;
    }

    /// <summary>How much of free room lies before the contents: 0, a half, or all of it.</summary>
    protected Vector2 Lean => new((int)align % 3 / 2f, (int)align / 3 / 2f);

    internal static float WantedWidth(RectNode rect)
    {
        var element = rect.Get<LayoutElement>();
        float width = element is { Width: >= 0 } ? element.Width : rect.Get<ISized>()?.PreferredWidth ?? rect.Width;
        return Math.Max(width, element?.MinWidth ?? 0);
    }

    internal static float WantedHeight(RectNode rect)
    {
        var element = rect.Get<LayoutElement>();
        float height = element is { Height: >= 0 } ? element.Height : rect.Get<ISized>()?.PreferredHeight ?? rect.Height;
        return Math.Max(height, element?.MinHeight ?? 0);
    }

    /// <summary>The rectangle keeps its pivot; x and y count from the upper left corner of this one, y downwards.</summary>
    protected static void Put(RectNode rect, float x, float y, float width, float height)
    {
        rect.AnchorMin = rect.AnchorMax = new(0, 1);
        rect.SizeDelta = new(width, height);
        rect.Position = new(x + width * rect.Pivot.X, -y - height * (1 - rect.Pivot.Y));
    }
}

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
                width += WantedWidth(child) + Spacing.X;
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
            float width = WantedWidth(child);
            if (weights > 0)
                width = Math.Max(0, width + free * (child.Get<LayoutElement>()?.Weight ?? 0) / weights);
            if (child.Width != width)
                child.Width = width; // before its height is asked for
            float high = Stretch ? height : WantedHeight(child);
            Put(child, x, Padding.Top + (height - high) * Lean.Y, width, high);
            x += width + Spacing.X;
        }
    }
}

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
                height += WantedHeight(child) + Spacing.Y;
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
            float height = WantedHeight(child);
            if (weights > 0)
                height = Math.Max(0, height + free * (child.Get<LayoutElement>()?.Weight ?? 0) / weights);
            Put(child, Padding.Left + (width - child.Width) * Lean.X, y, child.Width, height);
            y += height + Spacing.Y;
        }
    }
}

/// <summary>Children of one size in rows.</summary>
public sealed class Grid : BoxLayout
{
    Vector2 cell = new(100);
    int columns;

    public Vector2 Cell
    {
        get => cell;
        set
        {
            cell = value;
            Ask();
        }
    }

    /// <summary>0: as many as there is room for.</summary>
    public int Columns
    {
        get => columns;
        set
        {
            columns = value;
            Ask();
        }
    }

    public override float PreferredWidth => Padding.Across + Math.Max(1, columns) * (cell.X + Spacing.X) - Spacing.X;

    public override float PreferredHeight =>
        Padding.Down + Math.Max(0, (Placed().Count + InRow - 1) / InRow * (cell.Y + Spacing.Y) - Spacing.Y);

    int InRow => columns > 0 ? columns
        : Math.Max(1, (int)((Rect.Width - Padding.Across + Spacing.X + .01f) / Math.Max(1, cell.X + Spacing.X)));

    public override void Arrange()
    {
        var children = Placed();
        int inRow = InRow;
        float used = Math.Min(inRow, Math.Max(1, children.Count)) * (cell.X + Spacing.X) - Spacing.X;
        var free = Vector2.Max(Vector2.Zero, new(Rect.Width - Padding.Across - used, Rect.Height - PreferredHeight)) * Lean;
        for (int i = 0; i < children.Count; i++)
            Put(children[i], Padding.Left + free.X + i % inRow * (cell.X + Spacing.X),
                Padding.Top + free.Y + i / inRow * (cell.Y + Spacing.Y), cell.X, cell.Y);
    }
}

/// <summary>Gives its rectangle the size that its contents like best.</summary>
public sealed class Fitter : Component, ILayout
{
    public bool FitsWidth { get; set; }

    /// <summary>On at first.</summary>
    public bool FitsHeight { get; set; } = true;

    public void Arrange()
    {
        if (FitsWidth)
            Rect.Width = BoxLayout.WantedWidth(Rect);
        if (FitsHeight)
            Rect.Height = BoxLayout.WantedHeight(Rect);
    }

    protected internal override void OnEnable() => Layout.Ask(Rect);
}
