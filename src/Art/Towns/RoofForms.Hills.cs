/*
 * Draws roofs around x = 0, with y as the line they rise from and h as the height above it, so a
 * smaller y is higher up. Most hand an outline to Cover together with a callback for what belongs
 * on the surface; Culms builds its roof from beams instead. Later strokes lie over earlier ones,
 * so whatever comes before Cover is tucked behind the roof and whatever comes after it sits on
 * top. Trim and snow are read from the canvas, and the irregularities come from Hash, not from a
 * random source.
 */
namespace Songfeng.Art.Towns;

/// <summary>Roofs of the hills, the gorges and the mines.</summary>
static partial class RoofForms
{
    /// <summary>So high is the roof of a house in a street; what stands on smaller ones shrinks with them.</summary>
    const float InStreet = 68;

    /// <summary>Shingles like feathers, and at each end of the ridge a head that looks down at whoever walks slowly.</summary>
    public static void Feathered(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Cover(c, w, y, h, "0,-5 40,-3 64,9! 49,55 35,96! 0,98", tile, seed, () => Shingles(c, w, y, h, tile));
        // The heads are drawn in units of a street roof: at h = 68 the scale is 1, at 34 it is a
        // half. Both are the same drawing, and only side, handed on to At, tells them apart.
        foreach (int side in (int[])[-1, 1])
            At(c, side * w * .35f, y - h * .9f, h / InStreet, () =>
            {
                Shape(c, "-20,10! -16,-16 -2,-30 16,-27! 26,-12 20,8! 2,14", Hex("#EFEBDD"), 2.4f);
                Shape(c, "14,-26! 30,-24 42,-12 40,8! 33,-1 24,-2 17,-4!", c.Told.Manner.Trim, 2.4f);
                Spot(c, 8, -15, 3.6f, InkC);
                Line(c, "-2,-21 8,-23 17,-18", 4, InkC, .1f, .3f); // not amused
            }, side);
    }

    /// <summary>In three steps, over which the spray of the falls runs down. In winter it stays where it is.</summary>
    public static void Cascade(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        // From the bottom up, so that each step covers the top of the one below. They are w, .77w
        // and .54w wide and start .36h apart, but each is .46h high, which leaves an overlap of
        // .1h and no gap.
        for (int i = 0; i < 3; i++)
            Cover(c, w * (1 - .23f * i), y - h * .36f * i, h * .46f, "0,-8 42,-5 63,20! 52,50 46,100! 0,100", Mix(tile, SKColors.White, .1f * i), seed + i,
                static () => { });
        foreach (int side in (int[])[-1, 1])
        {
            Fill(c, Whole(side * w, y, h, "20,114! 26,116! 28,76 34,40! 37,-16! 31,-10 24,-20! 25,40 20,76"), snow);
            for (int i = 0; i < 4; i++)
            {
                // Hash stays below 1, so ice hangs between .2h and .42h below y, and running water
                // ends at .14h. Neither seed nor side goes into it: both sides have the same four
                // lengths.
                float at = side * w * (.215f + .03f * i), drop = h * (c.HasSnowed ? .2f + .22f * Hash(i + 3) : .14f);
                Line(c, [at, y - h * 1.06f, at + side * w * .012f, y - h * .6f, at + side * w * .03f, y + drop], Thick(h, .045f), Hex("#9CC3CC"), .1f, .7f, i);
            }
            // These are the two long sides of the white band above, point for point, and must move
            // with it. Its ends get no line, so the water isn't closed off.
            foreach (string edge in (string[])["20,114 20,76 25,40 24,-20", "26,116 28,76 34,40 37,-16"])
                Line(c, Whole(side * w, y, h, edge), 2.2f, InkC.A(.7f), 0, .2f, seed);
        }
    }

    /// <summary>With two small roofs on the ridge, for the steam.</summary>
    public static void Steaming(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        // Before Cover, so that the roof hides the feet of these two.
        foreach (int side in (int[])[-1, 1])
            At(c, side * w * .25f, y - h * .9f, h / InStreet, () =>
            {
                foreach (float x in (float[])[-9, 5])
                    Smoke(c, x, -34, Hex("#A9BCBE"));
                Box(c, -19, -22, 19, 4, Hex("#4A342A"), 2.2f);
                Fronts.Lights.Add(c, -15, -18, 15, 0, "#A8742E");
                foreach (float bar in (float[])[-10, 0, 10])
                    Line(c, [bar, -22, bar, 4], 3, Mix(tile, SKColors.White, .2f), 0, 0);
                // Last of its group: it reaches down to -18 over a box that begins at -22, and
                // stands out 13 beyond it on each side.
                Shape(c, "-32,-18! -20,-24 -13,-37! 13,-37! 20,-24 32,-18!", c.HasSnowed ? snow : Mix(tile, InkC, .18f), 2.4f);
            });
        Cover(c, w, y, h, "0,-6 40,-4 63,8! 48,44 42,96! 0,98", tile, seed, () => Shingles(c, w, y, h, tile));
    }

    /// <summary>Round and green as what lies behind the house, with paper under stones, so that everybody knows somebody comes to see him.</summary>
    public static void Mound(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Cover(c, w, y, h, "0,-5 56,-5! 61,14 52,66 30,104 0,116", tile, seed, () =>
        {
            // One blade for about every 3 of width, so w = 240 gets 80.
            for (int i = 0; i < w / 3; i++)
            {
                // The seed only moves blades sideways; their heights are the same on every mound
                // of that h.
                float x = w * (Hash(i * 3 + seed) - .5f) * 1.2f, at = y - h * 1.12f * Hash(i * 7 + 1);
                // The lean grows with the distance from the middle: none at x = 0, and 5.4
                // outwards at .6w.
                Line(c, [x, at, x + x / w * 9, at + h * .13f], 2.4f, Mix(tile, i % 3 == 0 ? SKColors.White : InkC, .32f).A(.7f), .1f, .6f, i);
            }
        });
        float size = h / InStreet;
        // The second number follows the curve of the mound, so the papers lie on it and don't
        // float.
        foreach (var (x, up) in ((float, float)[])[(-.42f, .76f), (-.22f, 1.06f), (.02f, 1.14f), (.25f, 1.04f), (.44f, .7f)])
            At(c, w * x, y - h * up, size, () =>
            {
                // Added to the four lower points only; the two upper corners stay where the stone
                // holds them.
                float blown = 5 * Fronts.Wind.Lean(c, x * w);
                Shape(c, P($"-7,-3! 7,-4! {9 + blown},14! {3 + blown},27! {-2 + blown},15! {-9 + blown},25!"), snow, 2);
                Oval(c, 0, -3, 10, 6, InkC);
                // One higher than the dark oval, which leaves more shadow below the stone than
                // above it.
                Oval(c, 0, -4, 8, 4.4f, Hex("#A8A496"));
            }, 1, x * 30);
    }

    /// <summary>Like the mouth of a mine: whatever it holds up, it has held up more.</summary>
    public static void Propped(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Cover(c, w, y, h, "0,-5 62,-4! 12,116! 0,120", tile, seed, () =>
        {
            for (int i = 1; i < 5; i++) // sheets of iron, each a little redder than the one above
            {
                // Seams at .9, .64, .38 and .12 of h.
                Line(c, [-w * .7f, y - h * (1.16f - .26f * i), w * .7f, y - h * (1.16f - .26f * i)], h * .06f, Mix(tile, InkC, .5f), 0, 0, i);
                // Every second sheet begins 13 later, half of 26, so that the upright joints don't
                // run through. Each ends .02h above its seam.
                for (float x = -w * .6f + i % 2 * 13; x < w * .6f; x += 26)
                    Line(c, [x, y - h * (1.4f - .26f * i), x + 1, y - h * (1.18f - .26f * i)], 2.2f, InkC.A(.5f), 0, 0, i);
            }
        });
        // Each prop passes the middle by .05w, so the two cross above the roof.
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * w * .67f, y + h * .1f, -side * w * .05f, y - h * 1.42f, Thick(h, .15f), Hex("#8E6244"));
        // At this height the props stand .215w from the middle, so the beam reaches past both.
        Beam(c, -w * .3f, y - h * .86f, w * .3f, y - h * .86f, Thick(h, .13f), Hex("#8E6244"));
    }

    /// <summary>Tied on under the chin: the last one that wasn't is still on its way.</summary>
    public static void Hatted(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        // Cords and weights come before the hat, which hides where the cords begin.
        foreach (int side in (int[])[-1, 1])
        {
            float x = side * w * .66f, low = y + h * .62f;
            Line(c, [side * w * .3f, y - h * .62f, x, y - h * .02f, x + side * w * .01f, low], Thick(h, .045f), Hex("#7A4632"), 0, 0, seed);
            Oval(c, x, low, h * .2f, h * .16f, InkC);
            Oval(c, x, low - 1, h * .16f, h * .12f, Hex("#B7AF9E"));
        }
        Cover(c, w, y, h, "0,-9 44,-6 76,6! 46,36 22,92 0,132!", tile, seed, () =>
        {
            // Nineteen ribs from one point. Halfway down a straight one would be at .043w times i;
            // .035 pulls it inwards and makes the hat hollow.
            for (int i = -9; i < 10; i++)
                Line(c, [0, y - h * 1.3f, w * .035f * i, y - h * .6f, w * .086f * i, y + h * .1f], 2, Mix(tile, InkC, .5f).A(.75f), 0, 0, i + 12);
            // The jump from .28 to .82 leaves room for the band below.
            foreach (float ring in (float[])[.1f, .28f, .82f, 1.02f])
                Line(c, [-w * .8f, y - h * (ring - .05f), 0, y - h * (ring - .1f), w * .8f, y - h * (ring - .05f)], 2, Mix(tile, InkC, .5f).A(.6f), 0, 0, seed);
            Line(c, [-w * .5f, y - h * .54f, 0, y - h * .46f, w * .5f, y - h * .54f], h * .15f, c.Told.Manner.Trim, 0, 0, seed);
        });
    }

    /// <summary>A balance on the ridge. The thumb that lies on one pan isn't to be seen from below.</summary>
    public static void Weighed(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        Tiles(c, w, y, h, tile, seed);
        var brass = c.Told.Manner.Trim;
        float high = y - h * 1.52f, reach = w * .36f;
        Beam(c, 0, y - h, 0, high - h * .1f, Thick(h, .11f), brass);
        Beam(c, -reach, high + h * .09f, reach, high - h * .09f, Thick(h, .1f), brass);
        Spot(c, 0, high, Thick(h, .1f), InkC);
        Spot(c, 0, high, Thick(h, .06f), Red);
        foreach (int side in (int[])[-1, 1])
        {
            // The signs must agree with the tilted beam: the left end is .09h lower, the right one
            // as much higher, and the pans follow at 1.04h and 1.16h.
            float x = side * reach, top = high - side * h * .09f, pan = y - h * (side < 0 ? 1.04f : 1.16f), half = w * .12f;
            foreach (int cord in (int[])[-1, 1])
                Line(c, [x, top, x + cord * half * .9f, pan], Thick(h, .028f) * .7f, InkC, 0, 0);
            // Before the pan, whose rim then covers the lower part of the goods.
            for (int i = 0; i < 3; i++)
                Spot(c, x + (i - 1) * half * .45f, pan - h * .05f, h * (.1f + .03f * (i % 2)), side < 0 ? Hex("#6E8F4C") : Hex("#B8503A"));
            Shape(c, P($"{x - half},{pan - 1}! {x + half},{pan - 1}! {x + half * .5f},{pan + h * .14f} {x - half * .5f},{pan + h * .14f}"), brass, 2.2f);
        }
    }

    /// <summary>Three arches, and under each of them fog.</summary>
    public static void Bridged(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        for (int i = -4; i < 5; i++)
        {
            // The posts follow the arch of the roof: 1.04h in the middle, and .592h at i = 4,
            // since 16 times .028 is taken off.
            float x = w * .125f * i, up = y - h * (1.04f - .028f * i * i);
            Beam(c, x, up + h * .1f, x, up - h * .22f, Thick(h, .085f), Mix(tile, SKColors.White, .3f));
            Spot(c, x, up - h * .27f, Thick(h, .08f), InkC);
            Spot(c, x, up - h * .27f, Thick(h, .05f), c.HasSnowed ? snow : Mix(tile, SKColors.White, .5f));
        }
        // Covers the feet of the posts. Below an h of about 37 the 7 takes over, and the courses
        // don't become too fine.
        Cover(c, w, y, h, "0,-5 66,-5! 64,18 44,74 0,110", tile, seed, () => Courses(c, -w * .7f, w * .7f, y - h * 1.1f, y, Math.Max(7, h * .19f), tile));
        foreach (var (x, half, up) in ((float, float, float)[])[(-.34f, .1f, .42f), (0, .14f, .74f), (.34f, .1f, .42f)])
        {
            float left = w * (x - half), right = w * (x + half), top = y - h * up;
            Shape(c, P($"{left},{y + 3}! {left},{top + h * .2f} {w * x},{top} {right},{top + h * .2f} {right},{y + 3}!"), Hex("#7F9296"), 2.2f);
            Fronts.Lights.Add(c, left + 3, top + h * .1f, right - 3, y - 2, "#6E6A56", round: true);
        }
        // Last, or the arches would stand in front of their fog.
        Mist(c, 0, y - h * .12f, w * .62f, h * .1f, snow, .85f, MathF.Max(2, h * .07f));
    }

    /// <summary>Stems in two halves, one open above and the next one below, as they were cut.</summary>
    public static void Culms(SKCanvas c, float w, float y, float h, SKColor tile, int seed)
    {
        // The last bit makes the number odd, so one stem stands in the middle and both outer ones
        // have the same tone: w = 240 gives 14, and so 15. At least 7 also keeps the division by
        // stems - 1 away from zero.
        int stems = Math.Max(7, (int)(w / 17)) | 1;
        for (int i = 0; i < stems; i++)
        {
            float t = i * 2f / (stems - 1) - 1, top = y - h * (1.02f + .3f * Hash(i * 5 + seed)), wide = w / stems;
            var green = Mix(tile, i % 2 == 0 ? SKColors.White : InkC, .16f);
            Beam(c, t * w * .57f, y + h * .06f * Hash(i), t * w * .46f, top, wide * 1.2f, green);
            // The .57 and .11 repeat the lean of the beam, from .57w at the foot to about .46w at
            // h; change one and the joints slip off their stems.
            foreach (float joint in (float[])[.2f + .1f * Hash(i), .56f + .1f * Hash(i + 3), .86f])
                Line(c, [t * w * (.57f - .11f * joint) - wide * .42f, y - h * joint, t * w * (.57f - .11f * joint) + wide * .42f, y - h * joint],
                    Thick(h, .04f), Mix(green, InkC, .5f), 0, 0, i);
        }
        foreach (float rope in (float[])[.36f, .94f])
            Line(c, [-w * (.6f - .1f * rope), y - h * rope, w * (.6f - .1f * rope), y - h * rope], Thick(h, .08f), c.Told.Manner.Trim, 0, 0, seed);
        // Without Cover there is only this call to bring the snow, and it comes after the ropes so
        // as to lie on them.
        if (c.HasSnowed)
            SnowOn(c, w, y, h, w * .6f, w * .46f, 0, seed);
    }

    /// <summary>Round at their lower end, row over row.</summary>
    static void Shingles(SKCanvas c, float w, float y, float h, SKColor tile)
    {
        const int Rows = 5;
        // Five rows share 1.04h, so the last one ends a little below y. The 9 takes over where w
        // is less than about 164.
        float wide = MathF.Max(9, w * .055f), high = h * 1.04f / Rows;
        using var row = new SKPathBuilder();
        for (int i = 0; i < Rows; i++)
            for (float x = -w * .66f + i % 2 * wide / 2; x < w * .66f; x += wide)
            {
                float top = y - h + i * high;
                row.MoveTo(x, top);
                // The curve hangs to three quarters of its control points, .825 of a row, and so
                // stays clear of the next one.
                row.CubicTo(x, top + high * 1.1f, x + wide, top + high * 1.1f, x + wide, top);
            }
        using var edges = row.Detach();
        using var ink = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2, Color = Mix(tile, InkC, .62f) };
        c.DrawPath(edges, ink);
    }
}
