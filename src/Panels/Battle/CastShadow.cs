using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>How the light falls on a fight.</summary>
/// <param name="Aside">For each unit that something is high, its shadow reaches so far to the right.</param>
/// <param name="Back">And so far away from whoever looks.</param>
/// <param name="Strength">0 where no shadow is cast.</param>
public readonly record struct Sun(float Aside, float Back, float Strength);

/// <summary>What somebody throws on the ground: his own picture, dark and laid down. It lies below everybody.</summary>
public sealed class CastShadow : Graphic
{
    static readonly SKColorFilter dark = SKColorFilter.CreateBlendMode(new(0xFF2A2433), SKBlendMode.SrcIn);

    public required FighterView Of { get; init; }

    public Sun Sun
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Changed();
        }
    }

    protected override SKRect Extent
    {
        get
        {
            var box = Of.Covered;
            return Sun.Strength <= 0 || box.IsEmpty ? new(0, 0, 1, 1) : Laid(1).MapRect(box);
        }
    }

    protected override void Draw(in Pen pen)
    {
        if (Sun.Strength <= 0 || Of.Ask(this, pen.Detail, out var box) is not { Image: { } image } picture)
            return;
        var paint = pen.Paint(SKColors.White.WithAlpha((byte)(Sun.Strength * 255)));
        paint.ColorFilter = dark;
        pen.Canvas.Save();
        pen.Canvas.Translate(pen.Box.Left, pen.Box.Top);
        pen.Canvas.Concat(Laid(pen.Scale / picture.Scale));
        pen.Canvas.DrawImage(image, box.Left * picture.Scale, box.Top * picture.Scale, new SKSamplingOptions(SKFilterMode.Linear), paint);
        pen.Canvas.Restore();
    }

    SKMatrix Laid(float scale) => new(scale, -Sun.Aside * scale, 0, 0, Sun.Back * scale, 0, 0, 0, 1);
}
