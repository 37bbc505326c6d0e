namespace Songfeng.Art.Scenery;

/// <summary>Snow on the upper edge of whatever stands out against the air, also where nobody has painted a blanket.</summary>
static class Rime
{
    /// <summary>So much of 255 covers the white, and what is only half there keeps it off as well.</summary>
    const int White = 240, Dense = 6;

    /// <param name="depth">Of the snow, in the units of the canvas.</param>
    public static void Paint(SKCanvas c, float width, float height, float depth, Action<SKCanvas> draw)
    {
        if (c is SKNoDrawCanvas) // somebody looks for lights or letters there
        {
            draw(c);
            return;
        }
        var place = SKRectI.Ceiling(c.TotalMatrix.MapRect(new(0, 0, width, height)));
        using var surface = SKSurface.Create(new SKImageInfo(place.Width, place.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.SetMatrix(c.TotalMatrix.PostConcat(SKMatrix.CreateTranslation(-place.Left, -place.Top)));
        draw(surface.Canvas);
        using (var pixels = surface.PeekPixels())
            Cover(pixels.GetPixelSpan<uint>(), place.Width, Math.Max(1, (int)MathF.Round(depth * c.TotalMatrix.ScaleY)));
        using var picture = surface.Snapshot();
        c.Save();
        c.ResetMatrix();
        c.DrawImage(picture, place.Left, place.Top, SKSamplingOptions.Default);
        c.Restore();
    }

    /// <summary>From below, so that each pixel still finds what was painted above it.</summary>
    static void Cover(Span<uint> pixels, int width, int depth)
    {
        for (int i = pixels.Length - 1; i >= 0; i--)
        {
            uint here = pixels[i], alpha = here >> 24;
            if (alpha == 0)
                continue;
            uint above = i >= depth * width ? pixels[i - depth * width] >> 24 : 0;
            uint snow = above * Dense >= 255 ? 0 : (255 - above * Dense) * White / 255;
            if (snow == 0)
                continue;
            uint bare = 255 - snow, light = alpha * snow;
            pixels[i] = alpha << 24 | Blend(here >> 16) << 16 | Blend(here >> 8) << 8 | Blend(here);

            uint Blend(uint colour) => ((colour & 255) * bare + light) / 255;
        }
    }
}
