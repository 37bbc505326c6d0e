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

    /// <summary>Where it stands in the row from back to front, and where it stood when it was last drawn.</summary>
    internal int Place, PlaceBefore;
    internal float Alpha = 1;
    internal ClipArea? Clip;

    /// <summary>The outermost group around it that is half faded. It is not counted in <see cref="Alpha"/>.</summary>
    internal Group? Fade;

    /// <summary>Tints what is drawn; white leaves it as it is.</summary>
    public SKColor Color { get => color; set => Set(ref color, value); }

    /// <summary>Whether the pointer meets it; what lies behind is then out of reach.</summary>
    public bool TakesPointer { get; set; }

    /// <summary>Canvas units by which the drawing reaches over the rectangle on every side.</summary>
    protected internal virtual float Bleed => 0;

    /// <summary>
    /// What it covers instead of its rectangle and the bleed, from the upper left corner of that; for figures that stand on
    /// a point and change their shape.
    /// </summary>
    protected internal virtual SKRect Extent => SKRect.Empty;

    /// <summary>The part of the box it was just drawn into that it covers altogether: nothing behind has to be drawn there.</summary>
    protected internal virtual SKRect Solid(SKRect box) => SKRect.Empty;

    /// <summary>Draws into the box, whose corners are whole pixels unless the node is turned or scaled.</summary>
    protected internal abstract void Draw(in Pen pen);

    /// <summary>What it showed last stands in for what it will show at another scale, also when it is drawn only later.</summary>
    protected internal virtual void KeepPictures() { }

    /// <summary>Forgets what the stage knows of the graphic that this one is a copy of.</summary>
    internal void NotDrawnYet()
    {
        Drawn = SKRectI.Empty;
        Hides = SKRectI.Empty;
        Queued = false;
        Seen = 0;
        Clip = null;
    }

    /// <summary>It looks different now: it is drawn again at the end of the frame.</summary>
    public void Changed() => Stage.GraphicChanged(this);

    /// <summary>For what it looks like: drawn again only if that is new.</summary>
    protected void Set<T>(ref T kept, T value)
    {
        if (EqualityComparer<T>.Default.Equals(kept, value))
            return;
        kept = value;
        Changed();
    }
}

/// <summary>What a graphic draws with: device pixels throughout.</summary>
public readonly struct Pen
{
    // Larger pictures are not smoothed while the view zooms: it would take five times as long, and nobody sees it in motion.
    const int MostSmoothed = 300_000;

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    [ThreadStatic]
    static SKPaint? shared;

    public required SKCanvas Canvas { get; init; }

    /// <summary>The rectangle of the node in pixels.</summary>
    public required SKRect Box { get; init; }

    /// <summary>Pixels to a canvas unit.</summary>
    public required float Scale { get; init; }

    /// <summary>The box lies on whole pixels, perhaps mirrored; else it is turned or stretched on its way to the screen.</summary>
    public bool IsOnPixels { get; init; }

    /// <summary>It fades in or out, and nobody sees yet how smooth it is.</summary>
    public bool IsPassing { get; init; }

    /// <summary>Pixels to a unit for which pictures are painted.</summary>
    public required float Detail { get; init; }

    /// <summary>
    /// The step at or above a zoom, two for each doubling and four from 1 on. A view rests only on steps, where pictures are drawn
    /// as they were painted; what grows or shrinks by itself shows those of the next one, instead of asking for hundreds of sizes.
    /// </summary>
    public static float Step(float zoom)
    {
        int steps = zoom > 1 ? 4 : 2;
        return MathF.Abs(zoom - 1) < .001f ? 1 : MathF.Pow(2, MathF.Ceiling(MathF.Log2(zoom) * steps - .01f) / steps);
    }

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

    /// <summary>
    /// An image made for this size, unscaled at whole pixels; while the view zooms, shrunk from the next step. What rests larger than it was
    /// painted is soft.
    /// </summary>
    public void Image(SKImage image, float x, float y, SKColor tint, float painted = 0)
    {
        if (tint.Red != 255 || tint.Green != 255 || tint.Blue != 255)
            image = TintedImages.Get(image, tint);
        var paint = Paint(SKColors.White.WithAlpha(tint.Alpha));
        paint.IsAntialias = !IsOnPixels;
        float shrink = painted > 0 ? Scale / painted : 1;
        if (MathF.Abs(shrink - 1) < .001f)
            Canvas.DrawImage(image, x, y, IsOnPixels ? SKSamplingOptions.Default : smooth, paint);
        else
            Canvas.DrawImage(image, SKRect.Create(x, y, image.Width * shrink, image.Height * shrink),
                (shrink < 1 || IsPassing) && image.Width * image.Height > MostSmoothed ? SKSamplingOptions.Default : smooth, paint);
    }
}
