namespace Songfeng.Art.People;

/// <summary>Pots to which something has happened: most of what is told at home is about one.</summary>
static partial class BesidePeople
{
    static readonly SKColor cloth = Hex("#E4D3A8"), sheet = Hex("#F4E8C8");

    /// <summary>So that nothing is spilt on the way up.</summary>
    static void TiedPot(SKCanvas c)
    {
        BigPot(c, hasLid: true);
        foreach (string band in (string[])["-48,-34 -40,-52 -14,-65 0,-67 14,-65 40,-52 48,-34", "-26,-6 -24,-40 -14,-60 0,-67", "26,-6 24,-40 14,-60 0,-67"])
        {
            Line(c, band, 9.4f, InkC, 0, 0);
            Line(c, band, 6, cloth, 0, 0);
        }
        foreach (int side in (int[])[-1, 1])
            Shape(c, P($"0,-68! {side * 10},-80 {side * 21},-77 {side * 17},-66!"), cloth, 2);
        Oval(c, 0, -68, 6.4f, 5.4f, InkC);
        Oval(c, 0, -68, 4.4f, 3.6f, cloth);
    }

    /// <summary>All around the edge of its lid, as if somebody had taken it for a bell.</summary>
    static void DentedPot(SKCanvas c)
    {
        BigPot(c, hasLid: true);
        for (int i = 0; i < 11; i++)
        {
            float x = -42 + i * 8.4f, y = -46.5f + 3 * MathF.Cos(x / 28);
            Oval(c, x, y - 1, 3.1f, 2.5f, InkC);
            Oval(c, x + .6f, y + .4f, 1.7f, 1, Cream.A(.75f));
        }
    }

    /// <summary>For a hundred years more. The cuts still shine.</summary>
    static void EngravedPot(SKCanvas c)
    {
        BigPot(c, hasLid: true);
        for (int i = 0; i < 5; i++)
            Letters.Write(c, "再保一百年"[i].ToString(), -32 + i * 16, -17 - 2.2f * MathF.Abs(i - 2), 15, Hex("#F0E6CC"), SKTextAlign.Center, bold: true);
    }

    static void Words(SKCanvas c, int count)
    {
        for (int i = 0; i < count; i++)
            Line(c, [-10 + i * 7, -10, -11 + i * 7, 9 - i % 3 * 5], 2.4f, InkC, 0, .2f, i);
    }

    /// <summary>One foot stands on it: it can't be overlooked, and doesn't get lost.</summary>
    static void PotOnNote(SKCanvas c)
    {
        BigPot(c, hasLid: true);
        Shape(c, "22,-6! 54,-12! 62,6! 28,10!", sheet, 2);
        At(c, 45, -1, .8f, () => Words(c, 4), 1, -10);
        Line(c, "24,-10 29,0", 8, InkC, 0, 0);
    }

    /// <summary>Whoever turns the lid over can read.</summary>
    static void LidNote(SKCanvas c)
    {
        At(c, -38, 0, 1, () => HalfFullPot(c));
        Oval(c, 56, 1, 36, 5, InkC.A(.28f), 4);
        Oval(c, 56, -37, 38, 39, InkC);
        Oval(c, 56, -37, 35, 36, Hex("#C79A68"));
        foreach (string board in (string[])["36,-66 36,-8", "56,-72 56,-2", "76,-66 76,-8"])
            Line(c, board, 1.8f, InkC.A(.5f), .05f, .05f);
        At(c, 56, -38, 1, () =>
        {
            Shape(c, "-17,-20! 17,-18! 16,20! -18,19!", sheet, 2);
            Words(c, 4);
        }, 1, -6);
    }

    /// <summary>More than has been taken away.</summary>
    static void FishPot(SKCanvas c)
    {
        BigPot(c, hasLid: false);
        Oval(c, 0, -44, 43, 6.4f, Hex("#D9CDA8"));
        c.Save();
        c.ClipRect(new(-60, -100, 60, -42));
        foreach (var (x, turn) in ((float, float)[])[(-24, -64), (2, -90), (26, -118)])
            At(c, x, -46, 1, () => Item(c, "fish", 0, 24, 48), 1, turn);
        c.Restore();
        Line(c, "-42,-42 0,-38 42,-42", 2.4f, Cream.A(.7f), .2f, .2f);
    }
}
