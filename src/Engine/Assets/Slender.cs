using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>
/// Where a picture shows something dark that is slender or small, as a post, a trunk, a table or a horse: it would seem to grow out of a head
/// before it. Before a house heads look as always.
/// </summary>
public sealed class Slender
{
    /// <summary>Pixels to a unit.</summary>
    const float Scale = .25f;

    /// <summary>Of 255, on the ground that shows through where nothing is painted.</summary>
    const int Dark = 172, Ground = 222;

    /// <summary>
    /// In pixels, to all sides: what is so near belongs together, what reaches so far is broad, and so much around it are its steps and eaves.
    /// </summary>
    const int Near = 1, Broad = 7, Edge = 2;

    public static readonly Slender None = new([0], 0, 0);

    /// <summary>How many pixels above and to the left of each show it: a box is counted by its corners.</summary>
    readonly int[] sums;
    readonly int width, height;

    Slender(int[] sums, int width, int height)
    {
        this.sums = sums;
        this.width = width;
        this.height = height;
    }

    internal static Slender Of(IPictureSource source, string name, PictureSize size)
    {
        using var image = source.Paint(name, size.Width, size.Height, Scale);
        using var pixels = image.PeekPixels();
        int width = image.Width, height = image.Height;
        bool[] dark = new bool[width * height];
        for (int i = 0; i < dark.Length; i++)
            dark[i] = IsDark(pixels.GetPixelColor(i % width, i / width));
        // A line is a blade of grass or a crack in the ground.
        bool[] upright = [.. dark.Select((one, i) => one && (i >= width && dark[i - width] || i + width < dark.Length && dark[i + width]))];
        var whole = Shrink(Grow(upright, width, Near), width, Near);
        var broad = Grow(Shrink(whole, width, Broad), width, Broad + Edge);
        int[] sums = new int[(width + 1) * (height + 1)];
        for (int y = 0; y < height; y++)
            for (int x = 0, row = 0; x < width; x++)
            {
                row += whole[y * width + x] && !broad[y * width + x] ? 1 : 0;
                sums[(y + 1) * (width + 1) + x + 1] = sums[y * (width + 1) + x + 1] + row;
            }
        return new(sums, width, height);
    }

    static bool IsDark(SKColor colour) =>
        ((colour.Red * 3 + colour.Green * 6 + colour.Blue) / 10 * colour.Alpha + Ground * (255 - colour.Alpha)) / 255 < Dark;

    static bool[] Shrink(bool[] shape, int width, int far) => Invert(Grow(Invert(shape), width, far));

    static bool[] Invert(bool[] shape) => Array.ConvertAll(shape, static one => !one);

    /// <summary>By so many pixels to all sides.</summary>
    static bool[] Grow(bool[] shape, int width, int far)
    {
        int height = shape.Length / width;
        bool[] wider = new bool[shape.Length], grown = new bool[shape.Length];
        for (int y = 0; y < height; y++)
            Spread(shape, wider, y * width, 1, width, far);
        for (int x = 0; x < width; x++)
            Spread(wider, grown, x, width, height, far);
        return grown;
    }

    static void Spread(bool[] from, bool[] to, int start, int step, int count, int far)
    {
        for (int i = 0, left = 0; i < count + far; i++)
        {
            left = i < count && from[start + i * step] ? 2 * far + 1 : left - 1;
            if (left > 0 && i >= far)
                to[start + (i - far) * step] = true;
        }
    }

    /// <summary>How much of this box shows it, 0 to 1. The box is measured in the picture's own units.</summary>
    public float ShareOf(SKRect box)
    {
        int left = Cell(box.Left, width), right = Cell(box.Right, width), top = Cell(box.Top, height), bottom = Cell(box.Bottom, height);
        return (Sum(right, bottom) - Sum(left, bottom) - Sum(right, top) + Sum(left, top)) / (box.Width * box.Height * Scale * Scale);
    }

    static int Cell(float place, int most) => Math.Clamp((int)MathF.Round(place * Scale), 0, most);

    int Sum(int x, int y) => sums[y * (width + 1) + x];
}
