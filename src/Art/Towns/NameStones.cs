using Songfeng.Art.Fronts;
using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Towns;

/// <summary>What bears the name of a road, a wood or a rock, where no house tells whose it is. Its name covers 40 of it, down from the upper end.</summary>
static partial class NameStones
{
    static readonly SKColor white = Hex("#F6F3E8");

    public static void Upright(SKCanvas c, float high, SKColor ground)
    {
        Shape(c, P($"-20,6! -19,{-high * .5f} -17,{-high}! 0,{-high - 9} 17,{-high + 1}! 19,{-high * .5f} 21,6!"), ground, 2.6f);
        SnowAlong(c, P($"-18,{-high + 1} 0,{-high - 9} 18,{-high + 2}"), 9);
    }

    /// <summary>The rock has looked like this for as long as anybody can remember.</summary>
    public static void Beak(SKCanvas c, float high, SKColor ground) => On(c, high, ground, static (c, ground) =>
    {
        Shape(c, "-21,4! -24,-16 -10,-34 14,-34! 26,-24 22,4!", Mix(ground, white, .75f), 2.6f);
        Shape(c, "12,-34! 30,-33 39,-20 37,6! 31,-5 24,-5 19,-6!", c.Told.Manner.Trim, 2.6f);
        Spot(c, 7, -18, 4.2f, InkC);
        Line(c, "-6,-26 8,-28 18,-21", 4.4f, InkC, .1f, .3f);
        SnowAlong(c, "-20,-24 -8,-35 16,-35", 8);
    });

    /// <summary>A length of white silk, as the falls are called.</summary>
    public static void Silk(SKCanvas c, float high, SKColor ground) => On(c, high, ground, static (c, _) =>
    {
        float blown = 6 * Wind.Lean(c, 3);
        Shape(c, P($"-26,2! -24,-12 0,-18 24,-12! 28,8! {34 + blown},44 {27 + blown},76! {21 + blown},72! ") + "24,36 20,4 0,-2 -18,4 -22,40! -29,46! -31,20",
            white, 2.4f);
        Line(c, P($"25,0 {29 + blown},38 {24 + blown},70"), 2, Hex("#8FB4BC"), .1f, .3f);
    });

    /// <summary>Folded, as one wears it in the pool.</summary>
    public static void Towelled(SKCanvas c, float high, SKColor ground) => On(c, high, ground, static (c, _) =>
    {
        Smoke(c, -8, -18, white);
        Shape(c, "-23,4! -25,-12 -18,-17 18,-17 25,-12 23,4!", white, 2.4f);
        foreach (float x in (float[])[-12, 12])
            Line(c, [x, -16, x + 1, 3], 4.4f, Indigo, 0, 0);
    });

    /// <summary>Somebody has been here lately.</summary>
    public static void Papered(SKCanvas c, float high, SKColor ground) => On(c, high, ground, static (c, _) =>
    {
        foreach (int side in (int[])[-1, 1]) // beside the name, never over it
            At(c, side * 23, -6, 1, () => Shape(c, "-12,-2! 6,-5! 9,12! 8,42! 1,36! -5,44! -4,12!", white, 2), side, 4 * Wind.Lean(c, side));
        Shape(c, "-20,2! -17,-10 17,-10 20,2!", white, 2);
        Oval(c, 0, -10, 12, 7, InkC);
        Oval(c, 0, -11, 10, 5, Hex("#A8A496"));
    });

    /// <summary>Tied on, with the knot behind.</summary>
    public static void Hatted(SKCanvas c, float high, SKColor ground) => On(c, high, ground, static (c, _) =>
    {
        foreach (int side in (int[])[-1, 1])
            Line(c, [side * 22, 0, side * 20, 14, 0, 22], 3, Lacquer, 0, 0);
        Shape(c, "-38,6! -20,-12 -5,-34 5,-34 20,-12 38,6! 18,1 -18,1", c.HasSnowed ? white : Hex("#CDAE6C"), 2.6f);
        Line(c, "-20,-10 0,-7 20,-10", 5, Lacquer, .1f, .1f);
    });

    /// <summary>Blunt, but nobody has tried it.</summary>
    public static void Sword(SKCanvas c, float high, SKColor ground)
    {
        Shape(c, P($"-19,6! -20,{-high}! 20,{-high}! 19,6!"), ground, 2.6f);
        foreach (int side in (int[])[-1, 1])
            Line(c, [side * 15, -high + 5, side * 14, 3], 2, Steel, 0, 0);
        Beam(c, 0, -high - 6, 0, -high - 34, 10, c.Told.Manner.Wood ?? Lacquer);
        Shape(c, P($"-32,{-high + 2}! -30,{-high - 9}! 30,{-high - 9}! 32,{-high + 2}!"), Hex("#B98A3A"), 2.4f);
        Spot(c, 0, -high - 37, 8, InkC);
        Spot(c, 0, -high - 37, 5.4f, Hex("#B98A3A"));
        SnowAlong(c, P($"-30,{-high - 9} 0,{-high - 11} 30,{-high - 9}"), 7);
    }

    /// <summary>Two props and a beam, with a lamp for the way down.</summary>
    public static void Prop(SKCanvas c, float high, SKColor ground)
    {
        Box(c, -20, -high, 20, 2, ground, 2.4f);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 24, 7, side * 22, -high, 10, Wood);
        Beam(c, -36, -high - 3, 36, -high - 5, 12, Wood);
        SnowAlong(c, P($"-36,{-high - 9} 36,{-high - 11}"), 7);
        Lantern(c, 30, -high + 14, .6f);
    }

    /// <summary>Of a stem that two can't reach around.</summary>
    public static void Cane(SKCanvas c, float high, SKColor ground)
    {
        Shape(c, P($"-20,6! -19,{-high - 2}! 19,{-high - 20}! 20,6!"), ground, 2.6f);
        Shape(c, P($"-19,{-high - 2}! -10,{-high - 18} 19,{-high - 20}! 8,{-high - 4}"), Hex("#E3DDB0"), 2);
        foreach (float joint in (float[])[-high + 1, -3])
            Line(c, [-22, joint, 22, joint], 4, Mix(ground, white, .3f), 0, 0);
        Line(c, P($"19,{-high + 4} 34,{-high - 10} 40,{-high - 26}"), 4, Hex("#6E8F4C"), 0, .3f);
        foreach (var (x, y) in ((float, float)[])[(44, -12), (52, -26), (32, -34)])
            Line(c, [38, -high - 20, x, -high + y], 6, Hex("#6E8F4C"), .3f, .6f);
    }

    /// <summary>Between two plasters, as it hangs before all who sell them.</summary>
    public static void Plaster(SKCanvas c, float high, SKColor ground)
    {
        Beam(c, 0, 8, 0, -high - 12, 7, Wood);
        Box(c, -19, -high, 19, -4, ground, 2.6f);
        Shape(c, P($"0,{-high + 2}! -30,{-high - 17}! 0,{-high - 36}! 30,{-high - 17}!"), Hex("#F3E7C8"), 2.6f);
        Fill(c, P($"0,{-high - 5}! -18,{-high - 17}! 0,{-high - 29}! 18,{-high - 17}!"), InkC);
        SnowAlong(c, P($"-28,{-high - 19} 0,{-high - 37} 28,{-high - 19}"), 6);
    }

    /// <summary>The end of a parapet that has lost its bridge in the fog.</summary>
    public static void Parapet(SKCanvas c, float high, SKColor ground) => On(c, high, ground, static (c, _) =>
    {
        Box(c, -25, -9, 25, 4, Mix(Stone, white, .5f), 2.4f);
        Shape(c, "-17,-9! -20,-24 -10,-38 0,-42! 10,-38 20,-24 17,-9!", Mix(Stone, white, .6f), 2.4f);
        Line(c, "-13,-15 0,-11 13,-15", 2, InkC.A(.5f), 0, 0);
        Mist(c, 0, 22, 46, 7, white, .9f, 6);
    });

    /// <summary>The usual stone, and at (0, 0) in the middle of its upper edge whatever has come to be there.</summary>
    static void On(SKCanvas c, float high, SKColor ground, Action<SKCanvas, SKColor> top)
    {
        Upright(c, high, ground);
        At(c, 0, -high - 4, 1, () => top(c, ground));
    }
}
