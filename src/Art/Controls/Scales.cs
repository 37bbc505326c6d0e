namespace Songfeng.Art.Controls;

using static Songfeng.Art.Brush.Palette;

/// <summary>The balance of a shop: its beam leans to the side that is worth more.</summary>
static class Scales
{
    static readonly SKColor brass = Hex("#C09A4E"), wood = Hex("#6B3B22");

    public static void Stand(SKCanvas c, SKRect r, int seed)
    {
        Oval(c, r.MidX, r.Bottom - 4, 58, 9, Black.A(.3f), 5);
        Shape(c, P($"{r.Left + 4},{r.Bottom - 4}! {r.Left + 12},{r.Bottom - 24} {r.Right - 12},{r.Bottom - 24} {r.Right - 4},{r.Bottom - 4}!"), wood);
        Shape(c, P($"{r.MidX - 8},{r.Bottom - 22}! {r.MidX - 6},{r.Top + 30}! {r.MidX + 6},{r.Top + 30}! {r.MidX + 8},{r.Bottom - 22}!"), wood);
        Shape(c, P($"{r.MidX},{r.Top} {r.MidX + 15},{r.Top + 20} {r.MidX},{r.Top + 38} {r.MidX - 15},{r.Top + 20}"), brass);
    }

    public static void Beam(SKCanvas c, SKRect r, int seed)
    {
        Line(c, [r.Left, r.MidY + 6, r.Left + r.Width * .25f, r.MidY - 5, r.MidX, r.MidY + 2, r.Right - r.Width * .25f, r.MidY - 5, r.Right, r.MidY + 6],
            15, Black, .05f, .05f);
        Line(c, [r.Left, r.MidY + 6, r.Left + r.Width * .25f, r.MidY - 5, r.MidX, r.MidY + 2, r.Right - r.Width * .25f, r.MidY - 5, r.Right, r.MidY + 6],
            9.6f, brass, .05f, .05f);
        foreach (float x in (float[])[r.Left + 4, r.MidX, r.Right - 4])
        {
            Spot(c, x, r.MidY + 5, 8, Black);
            Spot(c, x, r.MidY + 5, 5, GoldLight);
        }
    }

    public static void Pan(SKCanvas c, SKRect r, int seed)
    {
        foreach (float x in (float[])[r.Left + 6, r.MidX, r.Right - 6])
            Line(c, [r.MidX, r.Top, x, r.Bottom - 28], 2.2f, Black.A(.8f), 0, 0);
        Shape(c,
            P($"{r.Left},{r.Bottom - 30}! {r.Left + 30},{r.Bottom - 8} {r.MidX},{r.Bottom} {r.Right - 30},{r.Bottom - 8} {r.Right},{r.Bottom - 30}!"), brass);
        Line(c, [r.Left - 2, r.Bottom - 30, r.MidX, r.Bottom - 28, r.Right + 2, r.Bottom - 30], 6, Black, .05f, .05f);
        Line(c, [r.Left + 30, r.Bottom - 20, r.Left + 66, r.Bottom - 12, r.MidX, r.Bottom - 9], 3, GoldLight.A(.8f), .3f, .5f);
    }

    static void Shape(SKCanvas c, string points, SKColor colour)
    {
        using var shape = Sp(points, closed: true);
        Wash(c, shape, colour, .45f, 8);
        Outline(c, shape, 2.8f, Black);
    }
}
