using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>How the light falls on a fight.</summary>
/// <param name="Aside">For each unit that something is high, its shadow reaches so far to the right.</param>
/// <param name="Back">And so far away from whoever looks.</param>
/// <param name="Strength">0 where no shadow is cast.</param>
public readonly record struct Sun(float Aside, float Back, float Strength)
{
    /// <summary>From something upright, seen from its foot, to what it throws on the ground.</summary>
    public SKMatrix Lay => new(1, -Aside, 0, 0, Back, 0, 0, 0, 1);
}

/// <summary>What somebody throws on the ground: his own picture, dark and laid down. It lies below everybody.</summary>
public sealed class CastShadow : Graphic
{
    public required FighterView Of { get; init; }

    public Sun Sun { get; set => Set(ref field, value); }

    protected override SKRect Extent
    {
        get
        {
            var box = Of.Covered;
            return Sun.Strength <= 0 || box.IsEmpty ? new(0, 0, 1, 1) : Sun.Lay.MapRect(box);
        }
    }

    protected override void Draw(in Pen pen)
    {
        if (Sun.Strength <= 0 || Of.Ask(this, pen.Detail, out var box) is not { Image: { } image } picture)
            return;
        var (shadow, corner) = LaidShadows.Get(image, box, picture.Scale, Sun);
        float grown = pen.Scale / picture.Scale / LaidShadows.Small;
        var paint = pen.Paint(SKColors.White);
        paint.IsAntialias = false; // the edges of the picture are bare
        pen.Canvas.DrawImage(shadow, SKRect.Create(pen.Box.Left + MathF.Round(corner.X * grown), pen.Box.Top + MathF.Round(corner.Y * grown),
            shadow.Width * grown, shadow.Height * grown), new SKSamplingOptions(SKFilterMode.Linear), paint);
    }
}
