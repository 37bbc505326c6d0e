using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// Shadows as they lie on the ground, half as large as they are seen: so their edges are soft. To lay one down takes longer than to copy
/// it, and people show the same pictures again and again.
/// </summary>
static class LaidShadows
{
    /// <summary>Of the size in which they are seen.</summary>
    public const float Small = .5f;

    /// <summary>Of a crowd in motion; ten megabytes.</summary>
    const int Most = 400;

    static readonly SKColorFilter dark = SKColorFilter.CreateBlendMode(new(0xFF2A2433), SKBlendMode.SrcIn);
    static readonly RecentlyUsed<(uint Image, Sun Sun), Laid> kept = new(Most);

    sealed record Laid(SKImage Image, SKPoint Corner) : IDisposable
    {
        public void Dispose() => Image.Dispose();
    }

    /// <param name="box">What the picture covers, from the ground between the feet.</param>
    /// <param name="scale">Pixels of the picture to a unit.</param>
    /// <returns>The shadow, and where its corner lies from there, in its own pixels.</returns>
    public static (SKImage Image, SKPoint Corner) Get(SKImage picture, SKRect box, float scale, Sun sun)
    {
        var key = (picture.UniqueId, sun);
        if (!kept.TryGet(key, out var laid))
            kept.Add(key, laid = Lay(picture, box, scale, sun));
        return (laid.Image, laid.Corner);
    }

    static Laid Lay(SKImage picture, SKRect box, float scale, Sun sun)
    {
        var lay = SKMatrix.CreateScale(Small, Small).PreConcat(sun.Lay);
        var covered = SKRectI.Ceiling(lay.MapRect(SKRect.Create(box.Left * scale, box.Top * scale, picture.Width, picture.Height)), outwards: true);
        using var surface = SKSurface.Create(new SKImageInfo(covered.Width, covered.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using var paint = new SKPaint { ColorFilter = dark, Color = SKColors.White.WithAlpha((byte)(sun.Strength * 255)) };
        surface.Canvas.Translate(-covered.Left, -covered.Top);
        surface.Canvas.Concat(lay);
        surface.Canvas.DrawImage(picture, box.Left * scale, box.Top * scale, new SKSamplingOptions(SKFilterMode.Linear), paint);
        return new(surface.Snapshot(), new(covered.Left, covered.Top));
    }
}
