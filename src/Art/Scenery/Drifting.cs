namespace Songfeng.Art.Scenery;

/// <summary>What moves on the land and in secret places, "drift_" and what it is. All of it looks right.</summary>
static class Drifting
{
    public static PictureTable Pictures { get; } = WithSky(new()
    {
        { "drift_fish", 60, 30, c => Fish(c, "#BFE3DA") }, { "drift_carp", 60, 30, c => Fish(c, "#F0B070") },
        { "drift_petal", 18, 14, c => Leaf(c, "#EFA9A6") }, { "drift_leaf", 22, 18, c => Leaf(c, "#C8653D", 1.2f) },
        { "drift_gold", 22, 18, c => Leaf(c, "#D9A441", 1.1f) },
        { "drift_crane", 120, 80, c => Figures.Crane(c, 60, 44, .62f, -8) }, { "drift_boat", 150, 90, c => Figures.Boat(c, 75, 60, .62f) },
        { "drift_shadow", 200, 60, c => Shadow(c, 1, .62f) }, { "drift_shadow-dawn", 200, 60, c => Shadow(c, -1, 1) },
        { "drift_shadow-dusk", 200, 60, c => Shadow(c, 1, 1) },
        { "drift_waves", 90, 24, Waves },
        { "drift_bubbles", 60, 90, Bubbles },
        { "drift_drop", 16, 60, c => Fill(c, "8,0! 6,30 3,46 8,56 13,46 10,30", Hex("#D4ECF0").A(.85f), 1) },
        { "drift_sand", 20, 120, Sand },
        { "drift_lamp", 60, 60, c => Glow(c, "#FFC768", 5) }, { "drift_firefly", 40, 40, c => Glow(c, "#E8F29A", 2.8f) },
    });

    static PictureTable WithSky(PictureTable t)
    {
        for (int i = 0; i < 5; i++)
        {
            float r = 2 + i * .9f, length = 44 + i * 14;
            t.Add($"drift_flake_{i}", 2 * r + 2, 2 * r + 2, c => Spot(c, r + 1, r + 1, r, SKColors.White.A(.85f)));
            t.Add($"drift_rain_{i}", length * .22f + 4, length + 4,
                c => Line(c, [length * .22f + 2, 2, 2, length + 2], 2.4f, Hex("#504E64").A(.5f), .4f, .4f));
        }
        for (int i = 0; i < Moon.Phases; i++)
        {
            int phase = i;
            t.Add($"drift_moon_{phase}", 320, 320, c => Moon.Paint(c, 160, phase));
        }
        return t;
    }

    /// <summary>Of somebody whose feet are in the middle of the upper edge.</summary>
    static void Shadow(SKCanvas c, int side, float length) => At(c, 100, 4, 1, () =>
    {
        c.Scale(side * length, .5f + length * .5f);
        Fill(c, "-10,0 6,-4 40,4 66,16 84,26 96,36 90,44 76,40 60,36 24,24 -6,10", Scenery.Pigments.InkC.A(.3f - .1f * length), 3);
    });

    /// <summary>Light on them.</summary>
    static void Waves(SKCanvas c)
    {
        foreach (var (x, y, length) in ((float, float, float)[])[(6, 8, 34), (34, 14, 44), (18, 20, 26)])
            Line(c, [x, y, x + length * .3f, y - 3, x + length * .7f, y + 1, x + length, y - 2], 2.6f, SKColors.White.A(.8f), .4f, .5f, (int)x);
    }

    static void Fish(SKCanvas c, string colour)
    {
        Fill(c, "14,15! 24,6 42,7 54,15! 42,23 24,23", Hex(colour));
        Fill(c, "17,15! 4,6! 8,15! 4,24!", Hex(colour).A(.8f));
        Spot(c, 46, 13, 2, Scenery.Pigments.InkC);
    }

    static void Leaf(SKCanvas c, string colour, float size = 1)
    {
        c.Scale(size);
        Fill(c, "2,11! 4,4 11,1 16,2! 14,8 9,12", Hex(colour));
        Line(c, "3,11 9,6 15,3", 1.3f, Mix(Hex(colour), Scenery.Pigments.InkC, .45f), 0, .3f);
    }

    static void Bubbles(SKCanvas c)
    {
        foreach (var (x, y, r) in ((float, float, float)[])[(28, 70, 11), (40, 42, 7), (22, 20, 5)])
        {
            Spot(c, x, y, r, Hex("#E4FBF4").A(.26f));
            using var rim = OvalPath(x, y, r, r);
            Outline(c, rim, 1.8f, Hex("#E4FBF4").A(.8f), 2);
            Spot(c, x - r * .34f, y - r * .34f, r * .24f, SKColors.White);
        }
    }

    static void Sand(SKCanvas c)
    {
        for (int i = 0; i < 46; i++)
            Spot(c, 10 + 14 * (Hash(i) - .5f), 4 + 112 * Hash(i * 7), 1 + 1.6f * Hash(i * 3), Hex("#F2D49A").A(.9f));
    }

    static void Glow(SKCanvas c, string colour, float r)
    {
        float middle = r > 4 ? 30 : 20;
        Spot(c, middle, middle, r * 3.4f, Hex(colour).A(.4f), r * 1.6f);
        Spot(c, middle, middle, r, Mix(Hex(colour), SKColors.White, .5f));
    }
}
