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

    /// <summary>Of 255, by which it is darker than all around it in one of the <see cref="SortOut">kinds of light</see>.</summary>
    const int StandsOut = 50;

    /// <summary>Where there is little light, less stands out.</summary>
    const int Dusk = 45;

    /// <summary>Of 255: who is behind a shadow is still seen.</summary>
    const byte Dense = 110;

    /// <summary>Shows through where nothing is painted.</summary>
    static readonly SKColor ground = new(0xFFE0DCC4);

    /// <summary>One after another they reach over a thing that is no wall, 2 * <see cref="Broad"/> pixels.</summary>
    static readonly int[] reaches = [1, 2, 4, 7];

    public static readonly Slender None = new(Counted.Nothing, Counted.Nothing);

    readonly Counted things, solid;

    Slender(Counted things, Counted solid)
    {
        this.things = things;
        this.solid = solid;
    }

    internal static Slender Of(IPictureSource source, string name, PictureSize size)
    {
        using var painted = source.Paint(name, size.Width, size.Height, Scale);
        // Around it is ground, too.
        int width = painted.Width, row = width + 2 * Broad;
        using var surface = SKSurface.Create(new SKImageInfo(row, painted.Height + 2 * Broad, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.Clear(ground);
        surface.Canvas.DrawImage(painted, Broad, Broad, SKSamplingOptions.Default);
        using SKPixmap alone = painted.PeekPixels(), whole = surface.PeekPixels();
        var colours = whole.GetPixelSpan<SKColor>();
        bool[] found = new bool[colours.Length];
        foreach (var light in SortOut(colours))
        {
            byte[] around = Fill(light, row);
            for (int i = 0; i < found.Length; i++)
                found[i] |= (around[i] - light[i]) * byte.MaxValue > StandsOut * (around[i] + Dusk);
        }
        // A line is a blade of grass or a crack in the ground.
        return new(new(width, painted.Height, (x, y) => (y + Broad) * row + x + Broad is var i && found[i] && (found[i - row] || found[i + row])),
            new(width, painted.Height, (x, y) => alone.GetPixelColor(x, y).Alpha > Dense));
    }

    /// <summary>
    /// What is dark there has little green in it, little blue, or much red: so nearly all ink and paint does on pale ground, and so do red and
    /// yellow things on dark wood, but never the ground between two of them.
    /// </summary>
    static byte[][] SortOut(ReadOnlySpan<SKColor> colours)
    {
        byte[] green = new byte[colours.Length], blue = new byte[colours.Length], notRed = new byte[colours.Length];
        for (int i = 0; i < colours.Length; i++)
        {
            green[i] = colours[i].Green;
            blue[i] = colours[i].Blue;
            notRed[i] = (byte)Math.Min(255, 255 - colours[i].Red + colours[i].Green);
        }
        return [green, blue, notRed];
    }

    /// <summary>Whatever is no wall gets the light of what is around it.</summary>
    static byte[] Fill(byte[] light, int row)
    {
        byte[] filled = [.. light];
        foreach (int step in (ReadOnlySpan<int>)[1, row])
            foreach (int reach in reaches)
                for (int i = 0, far = reach * step; i + far < filled.Length; i++)
                    filled[i] = Math.Max(filled[i], filled[i + far]);
        foreach (int step in (ReadOnlySpan<int>)[1, row])
            foreach (int reach in reaches)
                for (int i = filled.Length - 1, far = reach * step; i >= far; i--)
                    filled[i] = Math.Min(filled[i], filled[i - far]);
        return filled;
    }

    /// <summary>How much of this box shows it, 0 to 1. The box is measured in the picture's own units.</summary>
    public float ShareOf(SKRect box) => things.ShareOf(box);

    /// <summary>How much of this box hides what is behind the picture.</summary>
    public float Hides(SKRect box) => solid.ShareOf(box);

    /// <summary>Pixels of one kind; those in a box are counted by its corners.</summary>
    sealed class Counted
    {
        public static readonly Counted Nothing = new(0, 0, static (_, _) => false);

        /// <summary>How many there are above and to the left of each.</summary>
        readonly int[] sums;
        readonly int width, height;

        public Counted(int width, int height, Func<int, int, bool> isOne)
        {
            (this.width, this.height) = (width, height);
            sums = new int[(width + 1) * (height + 1)];
            for (int y = 0; y < height; y++)
                for (int x = 0, row = 0; x < width; x++)
                {
                    row += isOne(x, y) ? 1 : 0;
                    sums[(y + 1) * (width + 1) + x + 1] = Sum(x + 1, y) + row;
                }
        }

        public float ShareOf(SKRect box)
        {
            int left = Cell(box.Left, width), right = Cell(box.Right, width), top = Cell(box.Top, height), bottom = Cell(box.Bottom, height);
            return (Sum(right, bottom) - Sum(left, bottom) - Sum(right, top) + Sum(left, top)) / (box.Width * box.Height * Scale * Scale);
        }

        static int Cell(float place, int most) => Math.Clamp((int)MathF.Round(place * Scale), 0, most);

        int Sum(int x, int y) => sums[y * (width + 1) + x];
    }
}
