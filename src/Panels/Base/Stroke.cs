using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// The player strokes over many cells at once. What counts is the frame from where he has pressed to where he is: however fast
/// his hand is, it leaves out nothing. It is told on its way, and once more when he lets go.
/// </summary>
public sealed class Stroke : Component, IDrag
{
    public Action<SKRect>? Moved, Done;

    public static Stroke Over(Node node)
    {
        ((RectNode)node).TakePointer();
        return node.GetOrAdd<Stroke>();
    }

    public void OnDrag(in PointerEvent e) => Moved?.Invoke(Frame(e));

    public void OnEndDrag(in PointerEvent e) => Done?.Invoke(Frame(e));

    static SKRect Frame(in PointerEvent e) => new(
        Math.Min(e.PressPoint.X, e.Point.X), Math.Min(e.PressPoint.Y, e.Point.Y), Math.Max(e.PressPoint.X, e.Point.X), Math.Max(e.PressPoint.Y, e.Point.Y));
}
