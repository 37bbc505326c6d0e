using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>
/// Copies of pictures in the light of the hour. Everybody who stands in the rain or in the dusk is tinted, and drawing through a
/// colour takes several times as long as copying rows of pixels.
/// </summary>
static class TintedImages
{
    /// <summary>Enough for a full yard; without a limit the game would grow by a hundred megabytes a day.</summary>
    const int Most = 100;

    static readonly RecentlyUsed<(uint Image, uint Tint), SKImage> copies = new(Most);

    /// <param name="tint">Its alpha doesn't count: whoever leaves fades with each step.</param>
    public static SKImage Get(SKImage image, SKColor tint)
    {
        var key = (image.UniqueId, (uint)tint.WithAlpha(255));
        if (!copies.TryGet(key, out var copy))
            copies.Add(key, copy = Paint(image, tint));
        return copy;
    }

    static SKImage Paint(SKImage image, SKColor tint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(image.Width, image.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using var filter = SKColorFilter.CreateBlendMode(tint.WithAlpha(255), SKBlendMode.Modulate);
        using var paint = new SKPaint { ColorFilter = filter };
        surface.Canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, paint);
        return surface.Snapshot();
    }
}
