using System.Numerics;
using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>A plain area with rectangular holes that show what lies behind and let the pointer through.</summary>
public sealed class Cover : Graphic
{
    SKRect[] holes = [];

    public Cover() => TakesPointer = true;

    /// <summary>Counted from the upper left corner of the rectangle, y downwards.</summary>
    public void SetHoles(params ReadOnlySpan<SKRect> value)
    {
        holes = value.ToArray();
        Changed();
    }

    protected internal override bool IsHit(Vector2 canvasPoint)
    {
        var point = Rect.FromCorner(canvasPoint);
        return !Array.Exists(holes, h => h.Contains(point.X, point.Y));
    }

    protected internal override void Draw(in Pen pen)
    {
        pen.Canvas.Save();
        foreach (var hole in holes)
        {
            var pixels = new SKRect(MathF.Round(hole.Left * pen.Scale), MathF.Round(hole.Top * pen.Scale),
                MathF.Round(hole.Right * pen.Scale), MathF.Round(hole.Bottom * pen.Scale));
            pixels.Offset(pen.Box.Left, pen.Box.Top);
            pen.Canvas.ClipRect(pixels, SKClipOperation.Difference);
        }
        pen.Canvas.DrawRect(pen.Box, pen.Paint(Color));
        pen.Canvas.Restore();
    }
}
