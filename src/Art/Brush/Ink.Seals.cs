namespace Songfeng.Art.Brush;

public static partial class Ink
{
    /// <summary>A red seal with one to four characters of size <paramref name="s"/>, read from the right.</summary>
    public static void Seal(SKCanvas c, string t, float x, float y, float s, SKColor? col = null)
    {
        const int seed = 3;
        int rows = Math.Min(t.Length, 2), columns = (t.Length + rows - 1) / rows;
        var box = SKRect.Create(x, y, columns * s + s * .36f, rows * s + s * .36f);
        using var even = RectPath(box, s * .14f);
        using var stone = Rough(even, Math.Max(4, s * .14f), Math.Min(1.4f, s * .032f), seed);
        Fill(c, stone, col ?? Palette.Cinnabar);
        using (var worn = Tile(GrainTile, Palette.PaperLight, .20f, seed, 1.3f))
        using (var paint = new SKPaint { IsAntialias = true, Shader = worn })
            c.DrawPath(stone, paint);
        for (int i = 0; i < t.Length; i++)
        {
            float column = columns - 1 - i / rows, row = i % rows;
            Letters.Write(c, t[i].ToString(), x + s * .18f + (column + .5f) * s, y + s * .18f + (row + .84f) * s, s * .94f,
                Palette.PaperLight, SKTextAlign.Center, bold: true);
        }
    }
}
