using Songfeng.Art.Scenery;

namespace Songfeng.Art.Towns;

/// <summary>Those that somebody has laid.</summary>
static partial class Pavings
{
    /// <summary>Between one stone and the next.</summary>
    const float Joint = 2.5f;

    public static void Slabs(SKCanvas c, Season s) => Lay(c, s, Stone(c, s), 130, 42, Slab);

    /// <summary>Set on edge, as small as a hand carries them.</summary>
    public static void Bricks(SKCanvas c, Season s) => Lay(c, s, Stone(c, s), 62, 19, Slab);

    /// <summary>As they broke; somebody has found out which fits beside which.</summary>
    public static void Broken(SKCanvas c, Season s) => Lay(c, s, Stone(c, s), 104, 46, static (path, left, right, near, far, _) =>
        path.AddPoly([Corner(left, near), Corner(right, near), Corner(right, far), Corner(left, far)], close: true), bond: 0);

    /// <summary>Round, from the river.</summary>
    public static void Cobbles(SKCanvas c, Season s) => Lay(c, s, Stone(c, s), 58, 34, static (path, left, right, near, far, seed) =>
        Round(path, left + 5 * Hash(seed), right - 6 * Hash(seed + 3), near + 2, far - 5 * Hash(seed + 7)));

    /// <summary>What has no lid any more still has a bottom.</summary>
    public static void Jars(SKCanvas c, Season s) => Lay(c, s, Of(s, c.Told.Manner.Tile), 84, 48, static (path, left, right, near, far, _) =>
    {
        Round(path, left + 3, right - 3, near + 2, far - 2);
        Round(path, left + 16, right - 16, near + 9, far - 9, isHole: true);
    });

    /// <summary>Whoever has money walks on it.</summary>
    public static void Coins(SKCanvas c, Season s) => Lay(c, s, Of(s, c.Told.Manner.Trim), 92, 50, static (path, left, right, near, far, _) =>
    {
        float x = (left + right) / 2, away = (near + far) / 2;
        Round(path, left + 4, right - 4, near + 2, far - 2);
        path.AddPoly([On(x - 13, away - 7), On(x - 13, away + 7), On(x + 13, away + 7), On(x + 13, away - 7)], close: true);
    });

    public static void Planks(SKCanvas c, Season s) => Lay(c, s, Of(s, c.Told.Manner.Wood), 460, 30, Slab, bond: .37f);

    /// <summary>Split bamboo; one hears everybody come.</summary>
    public static void Culms(SKCanvas c, Season s) => Lay(c, s, Of(s, c.Told.Manner.Tile), 300, 13, Slab, bond: .43f);

    /// <summary>Three reeds over, three under.</summary>
    public static void Mats(SKCanvas c, Season s) => Lay(c, s, Of(s, c.Told.Manner.Straw), 65, 13, Slab, static row => row / 3 % 2 * .5f);

    /// <summary>One of them, as large as the beach, and nobody has found its end.</summary>
    public static void Net(SKCanvas c, Season s)
    {
        foreach (int slant in (int[])[-1, 1])
            Rule(c, s, Mix(c.Told.Manner.Wood ?? Wood, s.Ground, .3f), 66, slant * 1.7f);
    }

    /// <summary>Whoever buys one may take off his shoes and try it.</summary>
    public static void Rugs(SKCanvas c, Season s)
    {
        foreach (var (colour, border) in ((SKColor, float)[])[(Hex("#3F7F8C"), 0), (Hex("#B8553C"), 9), (Hex("#E3B45C"), 26)])
            Lay(c, s, Mix(s.Ground, colour, .6f), 250, 74, (path, left, right, near, far, seed) =>
            {
                if (Hash(seed * 7 + 2) < .27f)
                    Slab(path, left + 24 + border, right - 24 - border, near + 8 + border * .5f, far - 8 - border * .5f, seed);
            }, static row => Hash(row * 5 + 1));
    }

    /// <summary>One for those who heal, one for the others, and nobody steps on the wrong one.</summary>
    public static void Halved(SKCanvas c, Season s)
    {
        foreach (var (colour, side) in ((SKColor?, float)[])[(c.Told.Manner.Tile, 0), (c.Told.Manner.Trim, .5f)])
            Lay(c, s, Of(s, colour), 190, 44, (path, left, right, near, far, seed) =>
                Slab(path, left + (right - left) * side, left + (right - left) * (side + .5f), near, far, seed));
    }

    /// <summary>With lines in red, for whoever has filled the walls.</summary>
    public static void Ruled(SKCanvas c, Season s)
    {
        const float column = 74;
        Lay(c, s, Mix(s.Ground, SKColors.White, .4f), column, 56, Slab, bond: 0);
        Rule(c, s, c.Told.Manner.Trim, column, slant: 0);
    }

    /// <summary>Lines away from whoever looks.</summary>
    /// <param name="slant">So much each goes aside on its way.</param>
    static void Rule(SKCanvas c, Season s, SKColor colour, float apart, float slant)
    {
        const float half = 1.5f;
        float aside = slant * Deep;
        int most = (int)((HalfAt(Deep) + MathF.Abs(aside)) / apart);
        using var lines = new SKPathBuilder();
        for (int i = -most; i <= most; i++)
            lines.AddPoly([On(i * apart - half, 0), On(i * apart + half, 0), On(i * apart + half + aside, Deep), On(i * apart - half + aside, Deep)],
                close: true);
        using var path = lines.Detach();
        Spread(c, s, path, colour, .3f);
    }

    static void Slab(SKPathBuilder path, float left, float right, float near, float far, int seed)
    {
        float worn = 3 * Hash(seed + 5);
        path.AddPoly([On(left + Joint, near + worn), On(right - Joint, near + Joint), On(right - Joint - worn, far - Joint), On(left + Joint, far - Joint)],
            close: true);
    }

    static void Round(SKPathBuilder path, float left, float right, float near, float far, bool isHole = false)
    {
        float away = (near + far) / 2;
        path.AddOval(new(On(left, away).X, On(0, far).Y, On(right, away).X, On(0, near).Y),
            isHole ? SKPathDirection.CounterClockwise : SKPathDirection.Clockwise);
    }

    /// <summary>Of all the stones that meet there.</summary>
    static SKPoint Corner(float x, float away)
    {
        int seed = (int)(x * 7 + away * 131);
        return On(x + 58 * (Hash(seed) - .5f), away + 26 * (Hash(seed + 9) - .5f));
    }

    /// <summary>Out of the ground of the place.</summary>
    static SKColor Stone(SKCanvas c, Season s) => Mix(s.Ground, c.Told.Manner.Earth ?? s.Ground, .6f);

    static SKColor Of(Season s, SKColor? colour) => Mix(s.Ground, colour ?? s.Ground, .4f);
}
