using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>Cuts off everything below the node that would show outside its rectangle.</summary>
public sealed class Clip : Component
{
    internal ClipArea Area { get; private set; } = new();

    protected internal override void OnCopied(CopyMap map) => Area = new();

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
