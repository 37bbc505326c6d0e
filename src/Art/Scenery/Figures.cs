namespace Songfeng.Art.Scenery;

/// <summary>Small people, birds and boats in a landscape, each a few strokes.</summary>
public static class Figures
{
    static readonly SKColor feather = Hex("#FBF8F0");

    /// <summary>A warrior in a long robe, seen from behind.</summary>
    public static void Swordsman(SKCanvas c, float x, float y, float s, SKColor robe, bool flip = false) =>
        At(c, x, y, s, () =>
        {
            Fill(c, "-8,-62! -16,-40 -22,-8 -26,2! 2,6 24,0! 16,-30 11,-62!", robe);
            Fill(c, "10,-50 30,-34 50,-30 66,-20! 44,-14 22,-16 12,-24", robe.A(.9f));
            Line(c, "-2,-58 -4,-30 -10,0", 2, InkC.A(.7f));
            Line(c, "6,-54 8,-28 12,0", 2, InkC.A(.6f));
            Line(c, "-8,-60 -20,-46 -22,-30", 8, Mix(robe, InkC, .3f), .1f, .3f);
            Line(c, "-10,-40 2,-37 12,-40", 4.5f, Red, .1f, .1f);
            Line(c, "10,-40 30,-28 40,-10", 3.6f, Red, .1f, .6f);
            Oval(c, 1, -71, 7, 8.5f, Hex("#E8C9A8"));
            Fill(c, "-7,-70 -8,-80 0,-85 9,-80 9,-66 5,-62 -2,-74", InkC);
            Spot(c, 2, -87, 4, InkC);
            Line(c, "6,-80 18,-72 26,-56", 3.4f, InkC, .1f, .7f);
            Line(c, "-26,-24 -10,-62 6,-98", 3.4f, Mix(InkC, Wood, .4f), 0, .1f);
            Line(c, "-25,-30 -17,-26", 3, Hex("#C9A24E"), 0, 0);
        }, flip ? -1 : 1);

    /// <summary>A crane in flight; <paramref name="wing"/> lifts its wings: 1 is up, -1 down.</summary>
    public static void Crane(SKCanvas c, float x, float y, float s, float deg = 0, float wing = 1) =>
        At(c, x, y, s, () =>
        {
            Fill(c, "-34,2! -10,-6 14,-4 26,0 8,6 -14,7", feather);
            // Tips and bends of the wings follow the beat; their roots stay at the body.
            Fill(c, $"0,-3! -18,{W(-26)} -44,{W(-40)}! -30,{W(-18)} -14,-2", feather);
            Fill(c, $"6,-3! 4,{W(-30)} 24,{W(-52)}! 24,{W(-24)} 18,-2", feather);
            Fill(c, $"-44,{W(-40)}! -30,{W(-30)} -18,{W(-24)} -26,{W(-20)}!", InkC.A(.85f));
            Fill(c, $"24,{W(-52)}! 23,{W(-36)} 24,{W(-26)} 16,{W(-34)}!", InkC.A(.85f));
            Line(c, "-34,2 -52,6 -66,10", 2.2f, InkC.A(.8f));
            Line(c, "24,0 40,-6 52,-4 58,-2", 3.4f, InkC, .1f, .3f);
            Line(c, "56,-3 68,0", 1.8f, InkC, 0, .4f);
            Spot(c, 55, -5.4f, 2.4f, Red);
            Line(c, $"0,-3 -18,{W(-26)} -44,{W(-40)}", 1.4f, InkC.A(.7f));
            Line(c, $"6,-3 4,{W(-30)} 24,{W(-52)}", 1.4f, InkC.A(.7f));
            Line(c, "-34,2 -10,-6 14,-4 26,0", 1.4f, InkC.A(.6f));
            Line(c, "-34,2 -14,7 8,6 26,0", 1.6f, InkC.A(.7f));

            float W(float up) => up * wing;
        }, 1, deg);

    public static void Boat(SKCanvas c, float x, float y, float s) =>
        At(c, x, y, s, () =>
        {
            Fill(c, "-44,-6! -20,3 20,3 48,-9! 34,8 0,10 -32,8", InkC.A(.85f));
            Fill(c, "-16,0! -14,-14 2,-18 16,-14 18,0!", Hex("#8A6B4C"));
            Line(c, "-16,0 -14,-14 2,-18 16,-14 18,0", 2, InkC);
            Line(c, "30,-2 31,-16 30,-22", 4, InkC, .1f, .2f);
            Fill(c, "22,-20! 31,-30 40,-20!", Hex("#A98A5A"));
            Line(c, "34,-14 48,-22 62,10", 1.6f, InkC);
            Line(c, "-40,14 0,17 46,13", 1.4f, InkC.A(.35f));
        });
}
