using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>Shows, fades and shuts off a node with all below it.</summary>
public sealed class Group : Component
{
    float alpha = 1;
    bool interactable = true, blocksPointer = true;

    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value)
                return;
            alpha = value;
            Stage.OrderChanged(Node);
        }
    }

    /// <summary>False: the widgets inside take no input, but still cover what lies behind.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value)
                return;
            interactable = value;
            Selectable.ShowAllBelow(Node);
        }
    }

    /// <summary>False: the pointer goes through to what lies behind.</summary>
    public bool BlocksPointer { get => blocksPointer; set => blocksPointer = value; }

    protected internal override void OnEnable() => Stage.OrderChanged(Node);

    protected internal override void OnDisable() => Stage.OrderChanged(Node);
}

/// <summary>Cuts off everything below the node that would show outside its rectangle.</summary>
public sealed class Clip : Component
{
    internal ClipArea Area { get; private set; } = new();

    protected internal override void OnCopied(CopyMap map) => Area = new();

    protected internal override void OnEnable() => Stage.OrderChanged(Node);

    protected internal override void OnDisable() => Stage.OrderChanged(Node);
}

/// <summary>
/// Lifts a node with all below it out of its place in the picture: it is drawn over everything of a lower order, and no
/// clip around it cuts it. Order 0 leaves it in its place.
/// </summary>
public sealed class Canvas : Component
{
    int order;

    public int Order
    {
        get => order;
        set
        {
            if (order == value)
                return;
            order = value;
            if (Node is not null)
                Stage.OrderChanged(Node);
        }
    }

    protected internal override void OnEnable() => Stage.OrderChanged(Node);

    protected internal override void OnDisable() => Stage.OrderChanged(Node);
}

/// <summary>The pixels that the clips around a graphic leave it.</summary>
sealed class ClipArea
{
    public RectNode? Rect;
    public ClipArea? Outer;
    public SKRectI Pixels;

    public void Place()
    {
        Pixels = Stage.ToPixels(Rect!.CanvasBox, 0);
        if (Outer is not null && !Pixels.IntersectsWith(Outer.Pixels))
            Pixels = SKRectI.Empty;
        else if (Outer is not null)
            Pixels.Intersect(Outer.Pixels);
    }
}
