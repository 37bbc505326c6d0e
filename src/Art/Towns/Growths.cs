using Songfeng.Art.Fronts;
using Songfeng.Art.Scenery;

namespace Songfeng.Art.Towns;

/// <summary>What stands beside houses. Each is as high as a house with its roof, and no wider than it was given room.</summary>
static partial class Growths
{
    public static readonly Growth Pine = static (c, x, y, size, seed) => PineTree(c, x, y, size, seed),
        Bamboo = static (c, x, y, size, seed) => Trees.Bamboo(c, x, y, size, 4, seed),
        Willow = static (c, x, y, size, _) => WaterFronts.Willow(c, x, y, size),
        Dead = static (c, x, y, size, seed) => StreetThings.DryTree(c, x, y, size, seed),
        Peach = static (c, x, y, size, seed) => Trees.Peach(c, x, y, size * 1.1f, seed),
        Locust = Leafy("#7E9A62"), Olive = Leafy("#8C9A58"), Ginkgo = Leafy("#B9B04A"), Maple = Leafy("#9DA85C");

    /// <summary>The widest of them reaches so far to each side.</summary>
    const float Reach = 92;

    /// <summary>Beside a house: what grows everywhere in its town, with all its twigs inside the picture.</summary>
    /// <param name="usual">Where the town leaves it open; nothing, if there is none.</param>
    public static void Beside(SKCanvas c, float x, float y, float size, int seed, Growth? usual = null)
    {
        float farthest = FrontFamily.Side - Reach * size;
        if (c.Told.Manner.Tree is { } own)
            own(c, Math.Clamp(x, -farthest, farthest), y, size, seed);
        else
            usual?.Invoke(c, x, y, size, seed);
    }

    static Growth Leafy(string leaf) => (c, x, y, size, seed) => LeafTree(c, x, y, size, Hex(leaf), seed);

    /// <summary>The wind from the sea has bent it, away from the edge of the picture.</summary>
    public static void BentPine(SKCanvas c, float x, float y, float size, int seed) =>
        At(c, x, y, size * .9f, () =>
        {
            if (!LooseThings.IsThere(c, Heart))
                return;
            Wind.Bend(c, x);
            var bark = Mix(InkC, Wood, .35f);
            Line(c, "0,0 -10,-24 -8,-48 14,-72 50,-88", 12, bark, 0, .6f, seed, 1.6f);
            Line(c, "-7,-44 -24,-62 -40,-66", 6, bark, .1f, .6f, seed, 1);
            Line(c, "12,-70 10,-92 24,-108", 6, bark, .1f, .6f, seed, 1);
            int i = 0;
            foreach (var (nx, ny, r) in ((float, float, float)[])
            [
                (-38, -64, 20), (-18, -70, 18), (24, -82, 24), (56, -86, 27), (80, -84, 20), (14, -110, 20), (38, -112, 24),
            ])
                Needles(c, nx, ny + 6, r, seed * 31 + i++, Pigments.Pine);
        }, x > 0 ? -1 : 1);

    /// <summary>Tall and narrow, as they stand in rows along the great roads.</summary>
    public static void Poplar(SKCanvas c, float x, float y, float size, int seed) => At(c, x, y, size, () =>
    {
        if (!LooseThings.IsThere(c, Heart))
            return;
        Wind.Bend(c, x);
        Line(c, "0,0 -2,-40 2,-90 0,-138", 7, Mix(Bark, InkC, .3f), 0, .6f, seed, 1);
        var leaf = c.Turned(Hex("#8A9C55"), .1f);
        if (!c.HasSnowed)
            foreach (var (y0, half) in ((float, float)[])[(-50, 17), (-78, 20), (-106, 15), (-130, 8)])
                Oval(c, 0, y0, half, 24, leaf.A(.6f), 3);
        for (int i = 0; i < 130; i++)
        {
            float up = Hash(i * 5 + seed), side = Hash(i * 7 + seed) * 2 - 1;
            float lx = side * (19 * MathF.Sin(MathF.PI * MathF.Pow(up, .62f)) + 3), ly = -28 - 118 * up;
            if (!c.HasSnowed)
                Line(c, [lx, ly, lx + side * 2, ly - 4, lx + side * 1.5f, ly - 9], 4,
                    Mix(leaf, side < -.1f ? SKColors.White : InkC, .06f + .34f * Hash(i)), .4f, .5f, i);
            else if (i < 34) // twigs, close to the stem
                Line(c, [lx * .1f, ly + 16, lx * .5f, ly + 5, lx * .66f, ly - 12], 2.4f, InkC.A(.8f), .1f, .6f, i);
        }
    });

    /// <summary>A mast with its sail half up, for those who think they will go out again.</summary>
    public static void Mast(SKCanvas c, float x, float y, float size, int seed) => At(c, x, y, size, () =>
    {
        if (!LooseThings.IsThere(c, new(-16, -152, 62, 4)))
            return;
        Oval(c, 0, 3, 20, 5, InkC.A(.3f), 2);
        Beam(c, 0, 3, 0, -150, 7, Hex("#8A6444"));
        float blown = 4 * Wind.Lean(c, x);
        using (var sail = Sp(P($"-14,-126! 30,-140 {52 + blown},-132! {60 + blown},-86 {56 + blown},-38! 20,-32 -13,-36! -10,-80"), closed: true))
        {
            Wash(c, sail, Hex("#B9704C"), .45f, 6, .35f, seed);
            Outline(c, sail, 2.4f, InkC, seed);
        }
        for (int batten = 1; batten < 5; batten++)
            Line(c, [-13, -126 + batten * 18, 24, -134 + batten * 20, 57 + blown, -130 + batten * 18.5f], 3, Hex("#6E4230"), 0, 0, batten);
        Line(c, [56 + blown, -38, 46, 1], 1.8f, InkC.A(.8f), 0, 0);
        Shape(c, P($"2,-150! 24,{-146 + blown}! 2,-138!"), Red, 1.8f);
    }, x > 0 ? -1 : 1);

    /// <summary>Reeds, higher than people.</summary>
    public static void Reeds(SKCanvas c, float x, float y, float size, int seed) => At(c, x, y, size, () =>
    {
        if (!LooseThings.IsThere(c, Heart))
            return;
        Wind.Bend(c, x, .05f);
        var green = c.HasSnowed ? Hex("#B9A878") : c.Turned(Hex("#8A9A5C"), 0);
        for (int i = 0; i < 26; i++)
        {
            float foot = (i - 13) * 3.4f, lean = foot * .5f + 22 * (Hash(i * 3 + seed) - .4f), high = 66 + 62 * Hash(i * 5 + seed);
            Line(c, [foot, 2, foot + lean * .3f, -high * .5f, foot + lean, -high], 4, Mix(green, InkC, .1f + .3f * Hash(i)), .05f, .5f, i);
            if (i % 3 == 0)
                Line(c, [foot + lean, -high + 5, foot + lean + 4, -high - 7, foot + lean + 9, -high - 12], 7, Hex("#C9B08A"), .2f, .5f, i);
        }
    });

    /// <summary>Nothing grows: a heap of stones, with cloths that the wind reads.</summary>
    public static void Cairn(SKCanvas c, float x, float y, float size, int seed) => At(c, x, y, size, () =>
    {
        if (!LooseThings.IsThere(c, new(-40, -120, 40, 4)))
            return;
        Beam(c, 0, 0, 0, -118, 6, Wood);
        for (int i = 0; i < 7; i++)
        {
            float t = (i + 1) / 8f, sag = 12 * MathF.Sin(t * MathF.PI), px = -44 * t, py = -112 + 100 * t + sag, blown = 3 * Wind.Lean(c, i);
            Shape(c, P($"{px - 5},{py}! {px + 4},{py - 7}! {px + 4 + blown},{py + 7}! {px - 5 + blown},{py + 13}!"),
                (i % 4) switch { 0 => Red, 1 => Cream, 2 => Hex("#48617A"), _ => Hex("#B98A3A") }, 1.4f);
        }
        foreach (var (sx, sy, s) in ((float, float, float)[])[(-20, 2, .44f), (18, 3, .5f), (0, 5, .46f), (-8, -12, .34f), (9, -13, .3f), (0, -24, .22f)])
            Rock(c, sx, sy, s, seed + (int)sx + 30);
    });
}
