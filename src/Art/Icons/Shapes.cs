namespace Songfeng.Art.Icons;

/// <summary>
/// What icons are made of, in a square of 96: a few washed shapes with a contour, two or three inner lines, one light.
/// </summary>
static class Shapes
{
    public static readonly SKColor K = Hex("#2B2520"), Steel = Hex("#B9C2C4"), Iron = Hex("#8A9296"), Wood = Hex("#8A5A38"),
        DarkWood = Hex("#5B3A2C"), Gold = Hex("#C9A04A"), Red = Hex("#A9402E"), Green = Hex("#5E8560"), Blue = Hex("#4B6E88"),
        Cream = Hex("#EFE4CB"), Jade = Hex("#8FB79A"), Clay = Hex("#A5704A"), Purple = Hex("#7A5A86"), Porcelain = Hex("#E6E8E0"),
        Leather = Hex("#8C5236"), Straw = Hex("#D4B98C"), Bronze = Hex("#9A7B45"), Leaf = Hex("#7E9A62"), Pink = Hex("#D98C84");

    /// <summary>A filled shape with its contour.</summary>
    public static void S(SKCanvas c, string points, SKColor colour, float line = 3.4f, float rim = .45f, int seed = 2)
    {
        using var shape = Sp(points, closed: true);
        Wash(c, shape, colour, rim, 7, .35f, seed);
        Outline(c, shape, line, K, seed, .5f);
    }

    public static void Disc(SKCanvas c, float x, float y, float rx, float ry, SKColor colour, float line = 3, int seed = 3)
    {
        using var shape = OvalPath(x, y, rx, ry);
        Wash(c, shape, colour, .4f, 6, .3f, seed);
        Outline(c, shape, line, K, seed, .4f);
    }

    /// <summary>A round thing with a light on it.</summary>
    public static void Ball(SKCanvas c, float x, float y, float r, SKColor colour, float line = 2.8f)
    {
        using var shape = OvalPath(x, y, r, r);
        Wash(c, shape, colour, .45f, r * .5f, .3f);
        Outline(c, shape, line, K, (int)(x + y), .5f);
        Spot(c, x - r * .35f, y - r * .35f, r * .22f, SKColors.White.A(.7f));
    }

    /// <summary>An inner line.</summary>
    public static void Ln(SKCanvas c, string points, float w = 2.4f, float a = .75f, SKColor? colour = null) =>
        Line(c, points, w, (colour ?? K).A(a), .15f, .35f, 3);

    /// <summary>A stick: a coloured line with an inked edge.</summary>
    public static void Stick(SKCanvas c, string points, float w, SKColor colour)
    {
        using var p = Sp(points);
        Line(c, p, w, K, 0, 0);
        Line(c, p, w * .62f, colour, 0, 0);
    }

    public static void Light(SKCanvas c, string points, float w = 3, float a = .55f) => Line(c, points, w, SKColors.White.A(a), .3f, .4f, 3);

    public static void Cord(SKCanvas c, string points, float w = 3, SKColor? colour = null) => Line(c, points, w, colour ?? Red, .1f, .4f, 3);

    public static void Sign(SKCanvas c, string text, float x, float y, float size, SKColor colour) =>
        Letters.Write(c, text, x, y, size, colour, SKTextAlign.Center, bold: true);

    public static void Turned(SKCanvas c, float degrees, Action draw)
    {
        c.Save();
        c.RotateDegrees(degrees, 48, 48);
        draw();
        c.Restore();
    }

    /// <summary>A fringe of threads that hangs from a point.</summary>
    public static void Tassel(SKCanvas c, float x, float y, float length, SKColor? colour = null)
    {
        var tone = colour ?? Red;
        for (int i = 0; i < 6; i++)
            Line(c, [x - 3 + i * 1.2f, y, x - 6 + i * 2.4f, y + length + Hash(i) * 3], 2.4f, i % 2 == 0 ? tone : Mix(tone, Cream, .25f), .1f, .3f, i);
    }
}
