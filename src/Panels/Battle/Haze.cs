using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>Whoever isn't to be looked at fades into the colour of the ground, as distant things do. Nothing behind him shines through.</summary>
sealed class Haze(SKColor ground)
{
    const float Thickest = .6f, Steps = 5;

    /// <summary>Of a crowd that stands there; twenty megabytes.</summary>
    const int Most = 120;

    /// <summary>Through a colour filter each would take thirty times as long, in every frame.</summary>
    static readonly RecentlyUsed<(uint Image, SKColor Ground), SKImage> covered = new(Most);

    /// <summary>Each step draws him anew.</summary>
    public static float Step(float depth) => MathF.Round(depth * Steps) / Steps;

    /// <summary>The same picture where the haze is thickest.</summary>
    public SKImage Cover(SKImage image)
    {
        var key = (image.UniqueId, ground);
        if (!covered.TryGet(key, out var copy))
            covered.Add(key, copy = Paint(image));
        return copy;
    }

    SKImage Paint(SKImage image)
    {
        using var surface = SKSurface.Create(new SKImageInfo(image.Width, image.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default);
        using var pixels = surface.PeekPixels();
        Mix(pixels.GetPixelSpan<uint>(), (uint)ground);
        return surface.Snapshot();
    }

    /// <summary>Two of the four parts of a pixel at a time. What is bare stays so.</summary>
    static void Mix(Span<uint> pixels, uint ground)
    {
        const uint Half = 0x00FF00FF, Whole = 256, Thick = (uint)(Thickest * Whole);
        uint even = Share(ground) | Share(ground >> 16) << 16, odd = Share(ground >> 8) | Thick << 16;
        foreach (ref uint pixel in pixels)
            if (pixel >> 24 is not 0 and var alpha)
                pixel = ((pixel & Half) * (Whole - Thick) + even * alpha) >> 8 & Half | (pixel >> 8 & Half) * (Whole - Thick) + odd * alpha & ~Half;

        static uint Share(uint part) => (part & 255) * Thick / 255;
    }
}
