using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>A component that draws its node's rectangle. A node has one.</summary>
public abstract class Graphic : Component
{
    SKColor color = SKColors.White;

    /// <summary>The pixels that it covers on the screen as last drawn.</summary>
    internal SKRectI Drawn;

    /// <summary>The pixels where nothing behind it shows; empty until it is drawn again after a change.</summary>
    internal SKRectI Hides;
    internal bool Queued;
    internal long Seen;
    internal float Alpha = 1;
    internal ClipArea? Clip;

    /// <summary>The outermost group around it that is half faded. It is not counted in <see cref="Alpha"/>.</summary>
    internal Group? Fade;

    /// <summary>Tints what is drawn; white leaves it as it is.</summary>
    public SKColor Color
    {
        get => color;
        set
        {
            if (color == value)
                return;
            color = value;
            Changed();
        }
    }

    /// <summary>Whether the pointer meets it; what lies behind is then out of reach.</summary>
    public bool TakesPointer { get; set; }

    /// <summary>Canvas units by which the drawing reaches over the rectangle on every side.</summary>
    protected internal virtual float Bleed => 0;

    /// <summary>The part of the box it was just drawn into that it covers altogether: nothing behind has to be drawn there.</summary>
    protected internal virtual SKRect Solid(SKRect box) => SKRect.Empty;

    /// <summary>Refuses a point inside the rectangle: for holes and odd shapes. Canvas units, y downwards.</summary>
    protected internal virtual bool IsHit(System.Numerics.Vector2 canvasPoint) => true;

    /// <summary>Draws into the box, whose corners are whole pixels unless the node is turned or scaled.</summary>
    protected internal abstract void Draw(in Pen pen);

    /// <summary>Forgets what the stage knows of the graphic that this one is a copy of.</summary>
    internal void NotDrawnYet() => (Drawn, Hides, Queued, Seen, Clip) = (SKRectI.Empty, SKRectI.Empty, false, 0, null);

    /// <summary>It looks different now: it is drawn again at the end of the frame.</summary>
    public void Changed() => Stage.GraphicChanged(this);
}

/// <summary>What a graphic draws with: device pixels throughout.</summary>
public readonly struct Pen
{
    [ThreadStatic]
    static SKPaint? shared;

    public required SKCanvas Canvas { get; init; }

    /// <summary>The rectangle of the node in pixels.</summary>
    public required SKRect Box { get; init; }

    /// <summary>Pixels to a canvas unit.</summary>
    public required float Scale { get; init; }

    /// <summary>How much of it shows.</summary>
    public required float Alpha { get; init; }

    /// <summary>A paint to use at once and not to keep: this colour with the alpha of the groups.</summary>
    public SKPaint Paint(SKColor color)
    {
        var paint = shared ??= new SKPaint();
        paint.Reset();
        paint.IsAntialias = true;
        paint.Color = Alpha >= 1 ? color : color.WithAlpha((byte)(color.Alpha * Alpha + .5f));
        return paint;
    }

    /// <summary>An image made for this size, unscaled at whole pixels.</summary>
    public void Image(SKImage image, float x, float y, SKColor tint)
    {
        var paint = Paint(tint.Red == 255 && tint.Green == 255 && tint.Blue == 255 ? tint : SKColors.White.WithAlpha(tint.Alpha));
        if (tint.Red != 255 || tint.Green != 255 || tint.Blue != 255)
        {
            using var filter = SKColorFilter.CreateBlendMode(tint.WithAlpha(255), SKBlendMode.Modulate);
            paint.ColorFilter = filter;
        }
        Canvas.DrawImage(image, x, y, SKSamplingOptions.Default, paint);
    }
}
