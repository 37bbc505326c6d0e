namespace Songfeng.Art.Controls;

using static Songfeng.Art.Brush.Palette;

/// <summary>What is nailed to a wall in town, and the cloth on a gambler's table.</summary>
static class Boards
{
    const float Plank = 96, Post = 26;

    static readonly SKColor wood = Hex("#8E6444"), dark = Hex("#5A3A2A"), felt = Hex("#4C6E58");

    /// <summary>A board of planks between two posts.</summary>
    public static void Planks(SKCanvas c, SKRect r, int seed)
    {
        Sheets.Shadow(c, r, 16, 10, .5f);
        int rows = Math.Max(1, (int)MathF.Round(r.Height / Plank));
        for (int i = 0; i < rows; i++)
        {
            float top = r.Top + r.Height * i / rows, foot = r.Top + r.Height * (i + 1) / rows;
            using var plank = RectPath(new(r.Left + 6, top, r.Right - 6, foot));
            Wash(c, plank, Mix(wood, i % 2 == 0 ? Hex("#B08660") : dark, .1f + .3f * Hash(seed + i)), .4f, 9, .13f, seed + i);
            for (int j = 0; j < 5; j++)
            {
                float y = top + 12 + (foot - top - 20) * Hash(i * 7 + j);
                float x = r.Left + r.Width * .7f * Hash(i * 5 + j);
                float length = r.Width * (.12f + .2f * Hash(i + j * 3));
                Line(c, [x, y, x + length * .5f, y + 4 * (Hash(i + j) - .5f), x + length, y + 2], 2.4f, dark.A(.42f), .3f, .5f, i + j, 2);
            }
            Line(c, [r.Left, foot, r.MidX, foot + 1, r.Right, foot], 3.4f, Black.A(.75f), 0, 0, i);
        }
        foreach (float x in (float[])[r.Left + Post / 2, r.Right - Post / 2])
        {
            Line(c, [x, r.Top - 10, x, r.Bottom + 10], Post, Black, 0, 0, seed);
            Line(c, [x, r.Top - 8, x, r.Bottom + 8], Post - 7, dark, 0, 0, seed);
            for (int i = 0; i < rows; i++)
                Nail(c, x, r.Top + r.Height * (i + .5f) / rows, 5);
        }
        foreach (float y in (float[])[r.Top, r.Bottom])
            Line(c, [r.Left, y, r.MidX, y, r.Right, y], 6, Black, 0, 0, seed);
    }

    /// <summary>An old sheet on one nail.</summary>
    public static void Bill(SKCanvas c, SKRect r, int seed)
    {
        using var plain = RectPath(r);
        using var sheet = Rough(plain, 13, 2.3f, seed);
        Sheets.Shadow(c, sheet, 6, 2, 6, .5f);
        c.Save();
        c.ClipPath(sheet, SKClipOperation.Intersect, antialias: true);
        Sheets.Paper(c, r, Hex("#F6E9C6"), Hex("#E6D2A2"));
        for (int i = 0; i < 4; i++) // rain has been there
            Oval(c, r.Left + r.Width * Hash(seed * 3 + i), r.Top + r.Height * Hash(seed + i * 5), 30 + 30 * Hash(i), 22 + 20 * Hash(i + 2),
                Hex("#B98F50").A(.12f), 8);
        Line(c, [r.Left, r.MidY + 8, r.MidX, r.MidY + 5, r.Right, r.MidY + 9], 2, Hex("#9A7A46").A(.4f), 0, 0, seed);
        c.Restore();
        Outline(c, sheet, 2, Black.A(.62f), seed, .6f);
        Nail(c, r.MidX, r.Top + 13, 7);
    }

    /// <summary>Green cloth with a golden line; the wood of the table looks out around it.</summary>
    public static void Felt(SKCanvas c, SKRect r, int seed)
    {
        Sheets.Shadow(c, r, 10, 6, .45f);
        using (var table = RectPath(r, 7))
        {
            Wash(c, table, dark, .4f, 10);
            Outline(c, table, 3.4f, Black, seed);
        }
        var inner = Sheets.Grown(r, -13);
        using (var cloth = RectPath(inner, 4))
        {
            Wash(c, cloth, felt, .5f, 22, .1f, seed);
            Outline(c, cloth, 2.4f, Black.A(.8f), seed);
        }
        Sheets.Frame(c, Sheets.Grown(inner, -10), 2, Gold.A(.8f), 3);
    }

    static void Nail(SKCanvas c, float x, float y, float size)
    {
        Spot(c, x + 1.5f, y + 2.5f, size, Black.A(.35f), 2);
        Spot(c, x, y, size, Black);
        Spot(c, x, y, size - 1.8f, Hex("#8A8C8C"));
        Spot(c, x - size * .3f, y - size * .3f, size * .28f, Hex("#E4E6E2"));
    }
}
