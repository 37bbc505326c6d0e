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

    static readonly Dictionary<(uint Image, uint Tint), Copy> copies = [];
    static long used;

    sealed record Copy(SKImage Image)
    {
        public long Used { get; set; }
    }

    /// <param name="tint">Its alpha doesn't count: whoever leaves fades with each step.</param>
    public static SKImage Get(SKImage image, SKColor tint)
    {
        var key = (image.UniqueId, (uint)tint.WithAlpha(255));
        if (!copies.TryGetValue(key, out var copy))
        {
            if (copies.Count == Most)
                DropLongestUnused();
            copies.Add(key, copy = new(Paint(image, tint)));
        }
        copy.Used = ++used;
        return copy.Image;
    }

    static SKImage Paint(SKImage image, SKColor tint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(image.Width, image.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using var filter = SKColorFilter.CreateBlendMode(tint.WithAlpha(255), SKBlendMode.Modulate);
        using var paint = new SKPaint { ColorFilter = filter };
        surface.Canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, paint);
        return surface.Snapshot();
    }

    static void DropLongestUnused()
    {
        var oldest = copies.First();
        foreach (var one in copies)
            if (one.Value.Used < oldest.Value.Used)
                oldest = one;
        copies.Remove(oldest.Key);
        oldest.Value.Image.Dispose();
    }
}
