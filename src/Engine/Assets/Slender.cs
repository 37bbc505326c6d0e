using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>
/// Where a picture shows something slender or small that stands out from what is around it, as a post, a trunk, a horse, or a string of peppers
/// before a door: it would seem to grow out of a head before it.
/// </summary>
public sealed class Slender
{
    /// <summary>Pixels to a unit.</summary>
    const float Scale = .25f;

    /// <summary>In pixels: what reaches farther to all sides is a wall.</summary>
    const int Broad = 7;

    /// <summary>Of 255, by which it is darker than all around it in one of the <see cref="kinds"/>.</summary>
    const int StandsOut = 50;

    /// <summary>Shows through where nothing is painted.</summary>
    static readonly SKColor ground = new(0xFFE0DCC4);

    /// <summary>
    /// What is dark there has little green in it, little blue, or much red: so nearly all ink and paint does on pale ground, and so do red and
    /// yellow things on dark wood, but never the ground between two of them.
    /// </summary>
    static readonly float[] kinds =
    [
        0, 1, 0, 0, 0,
        0, 0, 1, 0, 0,
        -1, 1, 0, 0, 1,
        0, 0, 0, 1, 0,
    ];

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
        using var painted = source.Paint(name, size.Width, size.Height, Scale);
        int width = painted.Width, height = painted.Height;
        // Around it is ground, too.
        using var surface = SKSurface.Create(new SKImageInfo(width + 2 * Broad, height + 2 * Broad, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.Clear(ground);
        surface.Canvas.DrawImage(painted, Broad, Broad, SKSamplingOptions.Default);
        using var image = surface.Snapshot();
        using var sorting = SKColorFilter.CreateColorMatrix(kinds);
        using var sorted = SKImageFilter.CreateColorFilter(sorting);
        using var wider = SKImageFilter.CreateDilate(Broad, Broad, sorted);
        using var filled = SKImageFilter.CreateErode(Broad, Broad, wider);
        using SKImage things = Filter(image, sorted), around = Filter(image, filled);
        using SKPixmap here = things.PeekPixels(), there = around.PeekPixels();
        bool[] found = new bool[width * height];
        for (int i = 0; i < found.Length; i++)
        {
            int x = i % width + Broad, y = i / width + Broad;
            SKColor one = here.GetPixelColor(x, y), all = there.GetPixelColor(x, y);
            found[i] = Math.Max(all.Red - one.Red, Math.Max(all.Green - one.Green, all.Blue - one.Blue)) > StandsOut;
        }
        int[] sums = new int[(width + 1) * (height + 1)];
        for (int y = 0; y < height; y++)
            for (int x = 0, row = 0; x < width; x++)
            {
                int i = y * width + x;
                // A line is a blade of grass or a crack in the ground.
                row += found[i] && (y > 0 && found[i - width] || y < height - 1 && found[i + width]) ? 1 : 0;
                sums[(y + 1) * (width + 1) + x + 1] = sums[y * (width + 1) + x + 1] + row;
            }
        return new(sums, width, height);
    }

    static SKImage Filter(SKImage image, SKImageFilter filter)
    {
        using var surface = SKSurface.Create(image.Info);
        using var paint = new SKPaint { ImageFilter = filter };
        surface.Canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, paint);
        return surface.Snapshot();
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
