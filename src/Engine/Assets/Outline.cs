using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>Which parts of a picture hide what is behind them: a hand or a hat does, the air beside it doesn't.</summary>
public sealed class Outline
{
    /// <summary>Pixels to a unit, and how dense one has to be: a shadow hides nothing.</summary>
    const float Scale = .25f;
    const byte Dense = 110;

    public static readonly Outline None = new([], 0, 0);

    readonly bool[] hides;
    readonly int width;
    readonly float bleed;

    Outline(bool[] hides, int width, float bleed)
    {
        this.hides = hides;
        this.width = width;
        this.bleed = bleed;
    }

    internal static Outline Of(IPictureSource source, string name, PictureSize size)
    {
        using var image = source.Paint(name, size.Width, size.Height, Scale);
        using var bitmap = SKBitmap.FromImage(image);
        return new([.. bitmap.Pixels.Select(static pixel => pixel.Alpha > Dense)], image.Width, size.BleedAt(size.Width));
    }

    /// <summary>Something of the picture lies in this box, which is measured in its own units.</summary>
    public bool Meets(SKRect box)
    {
        if (width == 0)
            return false;
        int left = Math.Max(0, Cell(box.Left)), right = Math.Min(width - 1, Cell(box.Right)),
            top = Math.Max(0, Cell(box.Top)), bottom = Math.Min(hides.Length / width - 1, Cell(box.Bottom));
        for (int y = top; y <= bottom; y++)
            for (int x = left; x <= right; x++)
                if (hides[y * width + x])
                    return true;
        return false;
    }

    int Cell(float place) => (int)MathF.Floor((place + bleed) * Scale);
}
