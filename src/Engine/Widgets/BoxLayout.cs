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

/// <summary>Places the children of its node. Sizes come from their <see cref="LayoutElement"/>, their contents, or themselves.</summary>
public abstract class BoxLayout : Component, ILayout, ISized
{
    readonly List<RectNode> placed = [];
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

    /// <summary>Whoever has a share of the free room and nothing in him to show starts from his least size, not from what he was given last.</summary>
    protected static bool HasOnlyShare(RectNode child) => child.Get<LayoutElement>() is { Weight: > 0 } && child.Get<ISized>() is null;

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
