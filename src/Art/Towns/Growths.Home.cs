using Songfeng.Art.Fronts;
using Songfeng.Art.Scenery;

namespace Songfeng.Art.Towns;

/// <summary>Those of a school that has grown.</summary>
static partial class Growths
{
    /// <summary>So old that its longest bough has a stick to lean on, and a ribbon for every guest who asked how old.</summary>
    public static void OldPine(SKCanvas c, float x, float y, float size, int seed) => At(c, x, y, size, () =>
    {
        if (!LooseThings.IsThere(c, Heart))
            return;
        Wind.Bend(c, x);
        var bark = Mix(InkC, Wood, .42f);
        Line(c, [66, 2, 58, -58], 5, Mix(Wood, Straw, .3f), 0, 0);
        Line(c, "0,2 -12,-30 -4,-62 -14,-100 -4,-134", 20, bark, 0, .6f, seed, 1.6f);
        Line(c, "-2,-4 -11,-32 -3,-62 -12,-96", 4, Bark.A(.6f), .2f, .6f, seed, 1.5f);
        foreach (string bough in (string[])["-6,-52 24,-62 46,-58 70,-66", "-10,-78 -36,-78 -62,-88", "-10,-104 18,-108 48,-114", "-8,-122 -30,-128 -48,-134"])
            Line(c, bough, 7, bark, .05f, .6f, seed, 1.2f);
        int i = 0;
        foreach (var (nx, ny, r) in ((float, float, float)[])
        [
            (30, -64, 19), (50, -66, 21), (70, -70, 20), (-66, -90, 24), (-40, -86, 22), (22, -114, 22), (48, -118, 24), (-50, -136, 21), (-28, -136, 22),
            (2, -142, 26),
        ])
            Needles(c, nx, ny + 5, r, seed * 31 + i++, Pigments.Pine);
        foreach (var (rx, ry) in ((float, float)[])[(40, -54), (54, -56)])
            Line(c, [rx, ry, rx + 2 + 2 * Wind.Lean(c, rx), ry + 16], 4, Red, 0, .2f);
    }, x > 0 ? 1 : -1);
}
