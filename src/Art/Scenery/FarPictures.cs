namespace Songfeng.Art.Scenery;

/// <summary>
/// Any other picture as one sees it from afar, "far_" before its name: broad washes in the haze. Posts, signs and whatever stands by itself are
/// left out, and no ridge is a line, for people stand before it, and whoever has such a thing behind his head seems to wear it.
/// </summary>
public sealed class FarPictures : IPictureFamily
{
    const string First = "far_";

    /// <summary>Pixels to a unit of the picture: more would only be blurred again.</summary>
    const float Scale = .25f;

    /// <summary>
    /// In pixels: a line up to twice as wide as the first closes, a thing up to twice as wide as the second goes, and so much around the others stays,
    /// or houses would lose their eaves.
    /// </summary>
    const int Line = 1, Slender = 5, Eaves = 2;

    /// <summary>In shares of the height: the mist lies on the ground.</summary>
    const float MistTop = .68f, MistFoot = .98f;

    /// <summary>The last byte of each pixel.</summary>
    const int Alpha = 3;

    public IEnumerable<string> Names => ["far_front_inn", "far_front_ferry_snowed_night"];

    public PictureInfo? Find(string name) =>
        name.StartsWith(First, StringComparison.Ordinal) && Painter.Find(Inner(name)) is { } info ? info with { Bleed = 0 } : null;

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        var size = Find(name)!.Value;
        using var near = Painter.Paint(Inner(name), size.Width, size.Height, Scale);
        using var pixels = near.PeekPixels();
        byte[] plain = pixels.GetPixelSpan<byte>().ToArray();
        int row = pixels.RowBytes;
        byte[] washes = Shrink(Grow(plain, row, Line), row, Line), broad = Grow(Shrink(plain, row, Slender), row, Slender + Eaves);
        for (int i = 0; i < washes.Length; i++)
        {
            float down = (float)i / washes.Length, seen = Math.Clamp((MistFoot - down) / (MistFoot - MistTop), 0, 1);
            washes[i] = (byte)(washes[i] * broad[i | Alpha] / 255 * seen);
        }
        using var far = SKImage.FromPixelCopy(pixels.Info, washes, row);
        canvas.DrawImage(far, new SKRect(0, 0, width, height), new SKSamplingOptions(SKCubicResampler.Mitchell));
    }

    static byte[] Grow(byte[] pixels, int row, int far) => Spread(Spread(pixels, row, Alpha + 1, far), row, row, far);

    static byte[] Shrink(byte[] pixels, int row, int far) => Invert(Grow(Invert(pixels), row, far));

    static byte[] Invert(byte[] pixels) => Array.ConvertAll(pixels, static one => (byte)(255 - one));

    /// <summary>The strongest of those that are so far away at most, in steps along a row or from row to row.</summary>
    static byte[] Spread(byte[] pixels, int row, int step, int far)
    {
        byte[] spread = new byte[pixels.Length];
        for (int i = 0; i < pixels.Length; i++)
        {
            int first = step == row ? i % row : i - i % row + i % step, end = step == row ? pixels.Length : i - i % row + row;
            for (int other = Math.Max(first, i - far * step); other < end && other <= i + far * step; other += step)
                spread[i] = Math.Max(spread[i], pixels[other]);
        }
        return spread;
    }

    static string Inner(string name) => LooseThings.WithoutAny(name[First.Length..]);
}
