namespace Songfeng.Art.Scenery;

/// <summary>Snow on the upper edge of whatever stands out against the air, where nobody has painted a blanket. None gets below a roof.</summary>
static class Rime
{
    /// <summary>So much of 255 covers the white, and what is only half there keeps it off as well.</summary>
    const int White = 240, Dense = 6;

    /// <summary>In depths of the snow: what is thicker is a roof to all below it, and so much stays bare of each thing, or a rope would vanish.</summary>
    const float Roof = 3, Bare = .5f;

    const uint Opaque = 128;

    /// <param name="depth">Of the snow, in the units of the canvas.</param>
    public static void Paint(SKCanvas c, float width, float height, float depth, Action<SKCanvas> draw)
    {
        if (c is Survey)
        {
            draw(c);
            return;
        }
        var place = SKRectI.Ceiling(c.TotalMatrix.MapRect(new(0, 0, width, height)));
        using var surface = SKSurface.Create(new SKImageInfo(place.Width, place.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        using var bodies = SKSurface.Create(new SKImageInfo(place.Width, place.Height, SKColorType.Alpha8, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        canvas.SetMatrix(c.TotalMatrix.PostConcat(SKMatrix.CreateTranslation(-place.Left, -place.Top)));
        canvas.Tell(c.Told.On(c.TotalMatrix, canvas.TotalMatrix) with { Living = bodies.Canvas }, () => draw(canvas));
        using (var pixels = surface.PeekPixels())
        using (var living = bodies.PeekPixels())
            Cover(pixels.GetPixelSpan<uint>(), living.GetPixelSpan<byte>(), place.Width, living.RowBytes, Math.Max(1, depth * c.TotalMatrix.ScaleY));
        using var picture = surface.Snapshot();
        c.Save();
        c.ResetMatrix();
        c.DrawImage(picture, place.Left, place.Top, SKSamplingOptions.Default);
        c.Restore();
    }

    /// <summary>Paints somebody alive, on whom no snow stays.</summary>
    public static void KeepOff(SKCanvas c, Action<SKCanvas> draw)
    {
        draw(c);
        if (c.Told.Living is not { } living)
            return;
        living.SetMatrix(c.TotalMatrix);
        draw(living);
    }

    static void Cover(Span<uint> pixels, Span<byte> living, int width, int livingWidth, float depth)
    {
        int deep = (int)MathF.Round(depth) * width, foot = (int)MathF.Ceiling(depth * Bare) * width, roof = (int)(depth * Roof);
        // How thick the last thing is in each column, and whether one of them was a roof.
        // Those on both sides count, too: between needles, white would look like a comb.
        int aside = (int)MathF.Ceiling(depth), near = (aside + 1) / 2;
        int[] thick = new int[width + 2 * aside];
        for (int i = 0; i < pixels.Length; i++)
        {
            uint here = pixels[i], alpha = here >> 24;
            int column = i % width + aside;
            ref int over = ref thick[column];
            if (over < roof)
                over = alpha < Opaque ? 0 : over + 1;
            if (alpha == 0 || over >= roof || IsBetween(thick, column) || i + foot >= pixels.Length || pixels[i + foot] >> 24 < Opaque
                || living[i / width * livingWidth + i % width] > 0)
                continue;
            uint above = i >= deep ? pixels[i - deep] >> 24 : 0;
            uint snow = above * Dense >= 255 ? 0 : (255 - above * Dense) * White / 255;
            if (snow == 0)
                continue;
            uint bare = 255 - snow, light = alpha * snow;
            pixels[i] = alpha << 24 | Blend(here >> 16) << 16 | Blend(here >> 8) << 8 | Blend(here);

            uint Blend(uint colour) => ((colour & 255) * bare + light) / 255;
        }

        bool IsBetween(int[] thick, int column) =>
            Math.Max(thick[column - aside], thick[column - near]) >= roof && Math.Max(thick[column + near], thick[column + aside]) >= roof;
    }
}
