using Songfeng.Art.Scenery;

namespace Songfeng.Art.Towns;

/// <summary>Those that have come by themselves.</summary>
static partial class Pavings
{
    const string Petal = "-8,0! -3,-6 6,-5 8,1 0,6", Leaf = "-13,0! -3,-5 14,0! -2,5", Fan = "0,11! -12,-5! -6,-10 0,-7 6,-10 12,-5!",
        Blade = "-20,0! 0,-3 22,-1! 0,2", Pad = "0,0! 24,-8! 22,12 0,22 -22,12 -24,-8 -10,-21 12,-20!", Feather = "-20,2! -6,-5 18,-1! -4,4",
        Hoof = "-7,9! -10,-2 -5,-11 5,-11 10,-2 7,9! 4,8! 5,-1 0,-6 -5,-1 -4,8!", Scrap = "-9,-6! 8,-8! 10,6! -7,7!",
        Ring = "-12,0 0,-12 12,0 0,12! 0,5! -5,0 0,-5 5,0 0,5! 0,12!", Shell = "0,10! -11,-4 -7,-10 0,-11 7,-10 11,-4",
        Star = "0,-15! 4,-5! 15,-5! 6,2! 10,14! 0,6! -10,14! -6,2! -15,-5! -4,-5!";

    public static readonly Pavement Ginkgo = Fallen(Fan, "#DDB23A"), WillowLeaves = Fallen(Blade, "#8FA457"), TeaLeaves = Fallen(Leaf, "#5E7A48"),
        MapleLeaves = Fallen(Leaf, "#C4663C"), Straws = Fallen(Blade, "#C48A34"), Feathers = Fallen(Feather, "#8E9AA0"), Papers = Fallen(Scrap, "#F6F2E2"),
        LotusLeaves = Fallen(Pad, "#9DB784"), PaperCoins = Fallen(Ring, "#F3EAC6");

    /// <summary>Sand as the last tide has left it, with what it forgot.</summary>
    public static void Beach(SKCanvas c, Season s)
    {
        Ripples(c, s);
        Strew(c, s, Shell, Hex("#FBF5E6"), 70, 3);
        Strew(c, s, Star, Hex("#CF7A56"), 18, 8);
    }

    /// <summary>So high it came, and so high the day before.</summary>
    public static void Tides(SKCanvas c, Season s)
    {
        Rake(c, s, Hex("#FBF8EE"), 84, 9, 20, .6f);
        Strew(c, s, Shell, Hex("#FBF5E6"), 50, 3);
    }

    /// <summary>The wind combs it.</summary>
    public static void Ripples(SKCanvas c, Season s) => Rake(c, s, Mix(s.Ground, InkC, .34f), 30, 7, 9, .34f);

    /// <summary>Whoever wrote here didn't look where he shook his brush.</summary>
    public static void Blots(SKCanvas c, Season s)
    {
        Ripples(c, s);
        Strew(c, s, "-34,0 -20,-20 4,-15 13,-27 36,-8 25,14 2,13 -10,27 -22,15", Mix(s.Ground, InkC, .28f), 32, 4);
    }

    /// <summary>Spread out to dry, and turned with a rake.</summary>
    public static void Grain(SKCanvas c, Season s)
    {
        Rake(c, s, c.Told.Manner.Straw ?? Straw, 22, 13, 3, s.IsWinter ? .2f : .4f);
        Strew(c, s, Petal, Mix(c.Told.Manner.Straw ?? Straw, InkC, .2f), 160, 5);
    }

    /// <summary>They fall in spring. The rest of the year a few long leaves do.</summary>
    public static void Petals(SKCanvas c, Season s)
    {
        if (s.Name != "spring")
        {
            Strew(c, s, Leaf, s.Leaf, 160, 2);
            return;
        }
        Strew(c, s, Petal, c.Told.Manner.Tile ?? s.Accent, 420, 2);
        Strew(c, s, Petal, Hex("#FBEDE6"), 160, 6);
    }

    /// <summary>Grass that is eaten down, and whoever has eaten it.</summary>
    public static void Pasture(SKCanvas c, Season s)
    {
        Strew(c, s, Blade, Mix(s.Leaf, s.Ground, .3f), 700, 2);
        Strew(c, s, Hoof, Mix(s.Ground, InkC, .4f), 60, 5);
        if (!s.IsWinter)
            Strew(c, s, Petal, c.Told.Manner.Trim, 50, 9);
    }

    /// <summary>More horses than people come by.</summary>
    public static void Trampled(SKCanvas c, Season s) => Strew(c, s, Hoof, Mix(s.Ground, InkC, .45f), 260, 4);

    /// <summary>Slabs between which nobody weeds.</summary>
    public static void Overgrown(SKCanvas c, Season s)
    {
        Slabs(c, s);
        Strew(c, s, Blade, c.Told.Manner.Trim, 420, 3);
    }

    static Pavement Fallen(string leaf, string colour) => (c, s) =>
    {
        Strew(c, s, leaf, Hex(colour), 200, 2);
        Strew(c, s, leaf, Mix(Hex(colour), SKColors.White, .3f), 120, 7);
    };
}
