/*
 * Paints roofs as a plain base with one striking thing on it. The painters take the same
 * arguments: x runs from 0 in the middle, y is the eaves, and y - h the height where most
 * ornaments stand. Each lays its base first, with Tiles, Straw or Cover, because later strokes
 * hide earlier ones. Snow is asked for again after the base: some ornaments are then left out,
 * others only change a colour.
 */
namespace Songfeng.Art.Towns;

/// <summary>Those along the great roads. Most are known by what stands on them.</summary>
static partial class RoofForms
{
    static readonly SKColor bone = Hex("#EADFC6");

    /// <summary>Since the great water everybody keeps a boat up there.</summary>
    public static void Moored(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Tiles(c, w, y, h, tile, seed);
        // An even seed puts the boat .06w right of the middle and passes -1 at the end, an odd one
        // .06w left and 1, so both tests must keep the same parity. The scale is 1 at w = 210 and
        // stops shrinking below about 76.
        At(c, w * (seed % 2 == 0 ? .06f : -.06f), y - h + 1, MathF.Max(.36f, w / 210), () =>
        {
            Beam(c, -30, -16, 66, -34, 4, Hex("#C79A68"));
            Shape(c, "-19,-15! -17,-31 0,-37 17,-31 19,-15!", c.HasSnowed ? snow : Hex("#8A6A48"), 2.6f);
            Shape(c, "-84,-34! -50,-17 0,-12 50,-17 84,-36! 60,-4 36,4! -36,4! -60,-4", Hex("#7A4632"), 2.8f);
            Line(c, "-58,-13 0,-5 58,-13", 4, c.Told.Manner.Trim, 0, 0);
        }, seed % 2 == 0 ? -1 : 1);
    }

    /// <summary>An arch in which the middle is missing, and a plank for the cat.</summary>
    public static void Broken(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        var stone = c.Told.Manner.Trim;
        // The half outline climbs to 112 at 13 from the middle, then drops to 58 at the middle
        // itself. Mirrored by Both, that leaves a notch .26w wide at the top.
        Cover(c, w, y, h, "0,-6 36,-3 62,8! 54,40 36,84 13,112! 15,88! 9,84! 11,62! 0,58", tile, seed, () =>
        {
            int rows = (int)(w / 9);
            for (int i = 0; i <= rows; i++)
            {
                // Runs from -w to w: at w = 90 there are 10 rows, so eleven joints 18 apart. The
                // shares .2, .4 and .62 spread them towards the eaves.
                float t = w * (i * 2f / rows - 1);
                Line(c, [t * .2f, y - h * 1.2f, t * .4f, y - h * .5f, t * .62f, y + 4], 1.7f, InkC.A(.5f), 0, 0, i);
            }
            foreach (int side in (int[])[-1, 1])
                Line(c, [side * w * .62f, y - h * .12f, side * w * .52f, y - h * .42f, side * w * .35f, y - h * .8f, side * w * .13f, y - h * 1.05f],
                    h * .2f, stone, 0, 0, seed);
        });
        // Reaches .18w to each side while the gap ends at .13w, so both ends rest on stone. Drawn
        // after Cover, it is neither clipped nor snowed under.
        Beam(c, -w * .18f, y - h * 1.08f, w * .18f, y - h * 1.12f, Thick(h, .08f), Hex("#B9824E"));
    }

    /// <summary>Flat baskets with whatever has to dry.</summary>
    public static void Drying(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Straw(c, w, y, h, tile, seed);
        if (c.HasSnowed)
            return;
        float r = Thick(h, .2f);
        foreach (var (x, up, harvest) in ((float, float, string)[])
        [
            (-.36f, .3f, "#C8452F"), (-.2f, .68f, "#F0B22E"), (0, .62f, "#8E4A2E"), (.2f, .68f, "#C8452F"), (.36f, .3f, "#F0B22E"),
        ])
        {
            // The three ovals must go from large to small, as each leaves only a rim of the one
            // before.
            Oval(c, w * x, y - h * up, r * 1.32f, r * .84f, InkC);
            Oval(c, w * x, y - h * up, r * 1.18f, r * .7f, Hex("#F4E3B0"));
            Oval(c, w * x, y - h * up, r * .92f, r * .5f, Hex(harvest));
        }
    }

    /// <summary>The ram has gone into the soup, its horns haven't.</summary>
    public static void Horned(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Straw(c, w, y, h, tile, seed);
        foreach (int side in (int[])[-1, 1])
            At(c, side * w * .33f, y - h + 2, MathF.Max(.3f, h / 62), () =>
            {
                using var horn = Sp("-4,2 -2,-24 16,-36 34,-26 36,-8 24,-2 17,-12");
                foreach (var (width, colour) in ((float, SKColor)[])[(17, InkC), (12, Hex("#C08A4E"))])
                    Line(c, horn, width, colour, 0, .6f);
                using var years = new SKPathMeasure(horn, forceClosed: false);
                // Rings stay 8 from the root and 12 from the tip. Their half width shrinks with
                // the way, from 5.6 to 3.92 halfway along, to follow the thinning horn.
                for (float way = 8; way < years.Length - 12; way += 9) // one ring for each
                {
                    years.GetPositionAndTangent(way, out var at, out var along);
                    float half = 5.6f * (1 - .6f * way / years.Length);
                    // Turning the tangent by a right angle, (-Y, X), lays the ring across the horn
                    // wherever it bends.
                    Line(c, [at.X - along.Y * half, at.Y + along.X * half, at.X + along.Y * half, at.Y - along.X * half], 2.4f, Hex("#6E4426"), 0, 0);
                }
            }, side);
    }

    /// <summary>Who has a deer in his name shows its antlers.</summary>
    public static void Antlered(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Straw(c, w, y, h, tile, seed);
        foreach (int side in (int[])[-1, 1])
            At(c, side * w * .05f, y - h - 2, MathF.Max(.3f, h / 62), () =>
            {
                // Colour is the outer loop, so the ink of all tines lies below the bone of all
                // tines. The other way round, ink would cut through every fork.
                foreach (var (width, colour) in ((float, SKColor)[])[(8, InkC), (4.4f, bone)])
                    foreach (string tine in (string[])["0,3 8,-14 24,-24 32,-46", "10,-15 8,-34", "22,-23 20,-44", "28,-32 42,-44"])
                        Line(c, tine, width, colour, 0, .3f);
            }, side);
    }

    /// <summary>Cut straight above the eyes, as the barber does it.</summary>
    public static void Fringed(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Straw(c, w, y, h, tile, seed);
        int locks = (int)(w / 5);
        for (int i = 0; i <= locks; i++)
        {
            // Goes from -1 to 1. At w = 100 there are 20 steps of .1, and the five locks from -.2
            // to .2 are left out.
            float t = i * 2f / locks - 1;
            if (MathF.Abs(t) > .24f) // whoever comes in wants to see
                Line(c, [w * .57f * t, y - h * .12f, w * .6f * t, y + h * .3f], Thick(h, .085f), Mix(tile, InkC, .1f + .4f * Hash(i)), .1f, .1f, i);
        }
    }

    /// <summary>Empty jars stand where the rain fills them, and somebody tries it all the same.</summary>
    public static void Jarred(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Tiles(c, w, y, h, tile, seed);
        // The size multiplies after the lower limit of .3, so the middle jar stays 1.3 times as
        // large even on the lowest roof.
        foreach (var (x, size) in ((float, float)[])[(-.22f, 1), (0, 1.3f), (.22f, 1)])
            At(c, w * x, y - h + 1, MathF.Max(.3f, h / 66) * size, () =>
            {
                Shape(c, "-7,-27! -15,-16 -10,0! 10,0! 15,-16 7,-27!", Hex("#B0693E"), 2.8f);
                Fill(c, "-10,-33! 10,-33! 8,-25! -8,-25!", c.HasSnowed ? snow : Red);
            });
    }

    /// <summary>Sheets that were too wet for the wall.</summary>
    public static void Papered(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Straw(c, w, y, h, tile, seed);
        if (c.HasSnowed)
            return;
        for (int row = 0; row < 2; row++)
            for (int i = 0; i < 5 + row; i++)
            {
                // Five sheets above, six below, centred by (4 + row) / 2f, which must stay a float
                // division: the lower row then starts at -2.5 steps and its sheets hang between
                // the upper ones. They span .86h to .54h and .44h to .12h, and lean outwards with
                // x.
                float x = w * (.155f + .02f * row) * (i - (4 + row) / 2f), top = y - h * (.86f - .42f * row), foot = top + h * .32f,
                    half = w * .058f, lean = x * .06f;
                Shape(c, P($"{x - half},{top}! {x + half},{top}! {x + half + lean},{foot}! {x - half + lean},{foot}!"), Hex("#FCF8EC"), 1.7f);
            }
    }

    /// <summary>The ridge is a rest for brushes, and one lies there.</summary>
    public static void BrushRest(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Tiles(c, w, y, h, tile, seed);
        // Scaled by the width, unlike the bowl or the jars: 128 units at w / 250 take about half
        // of w.
        At(c, 0, y - h + 3, MathF.Max(.3f, w / 250), () =>
        {
            Shape(c, "-64,2! -54,-12 -44,-3 -30,-21 -16,-5 0,-32 16,-5 30,-21 44,-3 54,-12 64,2!", c.HasSnowed ? snow : Mix(tile, InkC, .2f), 2.6f);
            Beam(c, -30, -7, 76, -21, 5, Hex("#C79A68"));
            Fill(c, "-28,-12! -52,-5 -62,2 -48,2 -28,-3!", InkC);
        });
    }

    /// <summary>Whoever is hungry finds the way from far off.</summary>
    public static void Bowled(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Tiles(c, w, y, h, tile, seed);
        At(c, 0, y - h + 2, MathF.Max(.3f, h / 70), () =>
        {
            Shape(c, "-31,-31! -25,-12 -11,-3! -12,3! 12,3! 11,-3! 25,-12 31,-31!", Hex("#F6EFDC"), 2.8f);
            Line(c, "-27,-21 0,-17 27,-21", 3.6f, Hex("#48617A"), 0, 0);
            Oval(c, 0, -31, 30, 6, InkC);
            Oval(c, 0, -31, 27, 4, Hex("#FBF8EE"));
        });
    }
}
