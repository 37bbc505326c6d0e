using Songfeng.Art.Fronts;
using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Towns;

static partial class NameStones
{
    /// <summary>Whoever rowed with it has his name on it, or his village.</summary>
    public static void Oar(SKCanvas c, float high, SKColor ground)
    {
        Beam(c, 0, 8, 0, -20, 11, Wood);
        Shape(c, P($"-7,-2! -19,-16 -20,{-high * .6f} -19,{-high} 0,{-high - 12} 19,{-high} 20,{-high * .6f} 19,-16 7,-2!"), ground, 2.6f);
        SnowAlong(c, P($"-18,{-high} 0,{-high - 12} 18,{-high}"), 8);
    }

    /// <summary>It burns for one more who is still out there.</summary>
    public static void Lamp(SKCanvas c, float high, SKColor ground) => On(c, high, ground, static (c, ground) =>
    {
        Spot(c, 0, -14, 24, Hex("#FFD98A").A(.45f), 6);
        Box(c, -13, -28, 13, 2, Hex("#FFE2A0"), 2.4f);
        Lights.Add(c, -12, -27, 12, 1, "#D99A3E");
        Line(c, "0,-28 0,2", 2.4f, InkC, 0, 0);
        Shape(c, "-22,-26! 0,-44! 22,-26!", c.HasSnowed ? white : ground, 2.4f);
    });

    /// <summary>So high it came.</summary>
    public static void Wave(SKCanvas c, float high, SKColor ground) => On(c, high, ground, static (c, ground) =>
    {
        Shape(c, "-27,6! -22,-16 -4,-34 18,-34 35,-12! 24,-18 15,-12 16,-2 26,6!", Mix(ground, white, .35f), 2.6f);
        Line(c, "-23,-10 -5,-33 17,-35 35,-13", 6, white, .4f, .1f);
    });

    /// <summary>The cows come by every day to see whether it has grown again.</summary>
    public static void Salted(SKCanvas c, float high, SKColor ground) => On(c, high, ground, static (c, _) =>
    {
        Shape(c, "-27,8! -18,-6 0,-34! 18,-6 27,8! 14,3 0,10 -14,3", white, 2.6f);
        Fill(c, "2,-28! 12,-6 20,3! 6,2!", Hex("#A9BEC6").A(.6f), 1);
    });

    /// <summary>Against the rain, or against the sun.</summary>
    public static void Leaf(SKCanvas c, float high, SKColor ground) => On(c, high, ground, static (c, _) =>
    {
        var green = c.HasSnowed ? Hex("#A08A58") : c.Turned(Hex("#6E9A5C"));
        Shape(c, "-38,8! -30,-10 -10,-22 10,-22 30,-10 38,8! 26,3 19,11! 8,4 0,12! -10,4 -19,11! -28,3", green, 2.6f);
        foreach (float x in (float[])[-24, -9, 9, 24])
            Line(c, [0, -20, x, 5], 2, Mix(green, white, .5f), 0, 0);
    });

    /// <summary>A twig that somebody has left for somebody.</summary>
    public static void Blossom(SKCanvas c, float high, SKColor ground) => On(c, high, ground, static (c, _) =>
    {
        Line(c, "-30,2 -8,-8 12,-7 34,-24", 5, Mix(Bark, InkC, .5f), 0, .5f);
        foreach (var (x, y) in ((float, float)[])[(-20, -6), (-2, -15), (14, -8), (28, -23)])
        {
            for (int petal = 0; petal < 5; petal++)
                Spot(c, x + 6 * MathF.Cos(petal * 1.257f), y + 6 * MathF.Sin(petal * 1.257f), 5, c.HasSnowed ? white : Hex("#E3939F"));
            Spot(c, x, y, 2.8f, Hex("#E0A83C"));
        }
    });

    /// <summary>Even stones have been seen to scratch themselves here.</summary>
    public static void Veiled(SKCanvas c, float high, SKColor ground)
    {
        Upright(c, high, ground);
        using var veil = Sp(P($"-7,{-high - 18}! 7,{-high - 18}! 24,{-high * .6f} 38,4! 22,8 0,3 -22,8 -38,4! -24,{-high * .6f}"), closed: true);
        Fill(c, veil, white.A(.3f));
        Outline(c, veil, 2.2f, InkC.A(.8f));
        Line(c, [-8, -high - 17, 8, -high - 17], 5, Green, 0, 0);
    }

    /// <summary>As the black water leaves it: one could write with it.</summary>
    public static void InkStick(SKCanvas c, float high, SKColor ground)
    {
        Oval(c, 0, 7, 34, 7, InkC.A(.85f), 1);
        Shape(c, P($"-20,6! -20,{-high - 4}! 20,{-high - 15}! 20,6!"), ground, 2.6f);
        Line(c, P($"-15,2 -15,{-high + 1}! 15,{-high - 8}! 15,2"), 2, Gold, 0, 0);
        SnowAlong(c, P($"-18,{-high - 4} 18,{-high - 14}"), 7);
    }

    /// <summary>In the dark one sees only the smile.</summary>
    public static void Smiling(SKCanvas c, float high, SKColor ground) => On(c, high, ground, static (c, _) =>
    {
        Shape(c, "-29,8! -28,-18 -12,-32 12,-32 28,-18 29,8!", Hex("#2A2725"), 2.6f);
        Shape(c, "-15,-14! 0,-8 15,-14! 10,-2 0,2 -10,-2", white, 1.6f);
        Lights.Add(c, -12, -10, 12, 0, "#5A5648", round: true);
        SnowAlong(c, "-24,-22 -10,-32 10,-32 24,-22", 7);
    });
}
