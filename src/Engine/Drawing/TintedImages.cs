using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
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

    /// <summary>Forty people change their light in one frame: through a colour filter each would take ten times as long.</summary>
    static SKImage Paint(SKImage image, SKColor tint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(image.Width, image.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default);
        using var pixels = surface.PeekPixels();
        Multiply(pixels.GetPixelSpan<uint>(), (uint)tint.WithAlpha(255));
        return surface.Snapshot();
    }

    static void Multiply(Span<uint> pixels, uint tint)
    {
        var (factors, _) = Vector128.Widen(Vector128.Create(tint).AsByte());
        var fours = MemoryMarshal.Cast<uint, Vector128<byte>>(pixels);
        foreach (ref var four in fours)
        {
            var (left, right) = Vector128.Widen(four);
            four = Vector128.Narrow(Times(left, factors), Times(right, factors));
        }
        foreach (ref uint one in pixels[(fours.Length * 4)..])
            one = Vector128.Narrow(Times(Vector128.WidenLower(Vector128.CreateScalar(one).AsByte()), factors), default).AsUInt32().ToScalar();
    }

    /// <summary>Of 255, rounded.</summary>
    static Vector128<ushort> Times(Vector128<ushort> parts, Vector128<ushort> factors)
    {
        var product = parts * factors + Vector128.Create((ushort)128);
        return (product + (product >> 8)) >> 8;
    }
}
