using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Water, what crosses it and what swims on it.</summary>
static class WaterFronts
{
    static readonly SKColor willow = Hex("#8FA86A"), plank = Hex("#9A6A45");

    /// <summary>That of the land behind it.</summary>
    static SKColor Stream(SKCanvas c) => c.HasSnowed ? Hex("#BCCCCE") : Hex("#B0C3BF");

    /// <summary>The near bank of the river that most lands have behind a front.</summary>
    const float Bank = -72;

    /// <summary>The deck of a <see cref="Landing"/>.</summary>
    public const float Pier = 5;

    public static readonly Dictionary<string, Front> All = new()
    {
        ["ferry"] = new("渡", (c, sign, bare) =>
        {
            Landing(c);
            Banner(c, -26, 150, sign, Indigo); // between those who wait and the boat
            if (bare)
                return;
            At(c, -76, -14, 1, () => // he waits for the tide, or for a fish
            {
                Bench(c, 0, 24, 16);
                Item(c, "bamboohat", 0, -16, 28);
                Jars(c, 56, 12, 1);
            });
            Boat(c, 134, 22);
            Animal(c, "duck-afloat", 262, 34, .6f);
        }, Pier),
        ["bridge"] = new("", (c, sign, bare) =>
        {
            River(c, -10, 42);
            using (var arch = Sp("-284,12! -170,-34 0,-66 170,-34 284,12! 244,26! 196,28! 190,0 150,-12 116,4 108,28! "
                + "64,30! 54,-10 0,-30 -54,-10 -64,30! -108,28! -116,4 -150,-12 -190,0 -196,28! -244,26!", closed: true))
            {
                Wash(c, arch, c.Told.Manner.Wall is { } wall ? Mix(Stone, wall, .6f) : Stone, .45f, 9, .4f);
                Outline(c, arch, 3, InkC);
            }
            for (int i = 0; i < 22; i++)
            {
                float x = -220 + i * 21, y = -44 + x * x * .00085f;
                Line(c, [x, y + 10, x + 12, y + 10 + (x > 0 ? 1 : -1)], 1.8f, InkC.A(.4f), .1f, .1f, i);
            }
            for (int i = 0; i < 13; i++)
            {
                float x = -228 + i * 38, y = -66 + x * x * .0009f;
                Box(c, x - 5, y - 24, x + 5, y + 2, Hex("#C9C0AE"), 2);
                Spot(c, x, y - 27, 5, InkC);
                Spot(c, x, y - 27, 3.4f, Hex("#D8D0BE"));
            }
            Beam(c, "-232,-38 -120,-70 0,-84 120,-70 232,-38", 6, 3.4f, c.Told.Manner.Wood ?? Hex("#D8D0BE"), 0, 0);
            if (bare)
                return;
            Animal(c, "cat-lying", 92, -72, .6f); // heard both sides
            Growths.Beside(c, 236, 33, .8f, 3, Growths.Willow); // on this bank, beside its end
            Animal(c, "duck-afloat", -20, 34, .54f);
        }, Stone: -258),
        ["ship"] = new("明年", (c, sign, bare) =>
        {
            River(c, -6, 42, 284);
            foreach (var (x, high, deck, size) in ((float, float, float, float)[])[(-120, 150, -30, .8f), (0, 204, -28, 1), (122, 158, -40, .8f)])
            {
                Beam(c, x, -8, x, -high, 8, Wood);
                Line(c, [x, -high + 6, x + 72 * size, deck - 14], 1.6f, InkC.A(.7f), 0, 0);
                At(c, x + 4, deck, size, () => Furled(c));
            }
            Shape(c, "-226,-66! -186,-34 -60,-26 90,-28 176,-46 236,-82! 206,20 180,34! -170,34! -208,4", plank, 3);
            foreach (string seam in (string[])["-206,-30 -60,-8 100,-10 212,-44", "-198,-6 -60,12 100,10 202,-18"])
                Line(c, seam, 2, InkC.A(.5f), .05f, .05f);
            Shape(c, "-216,-62! -222,-98! -138,-92! -136,-46!", Mix(Wood, Straw, .3f), 2.6f);
            Row(c, -196, -62, 26, 34, "lantern");
            Line(c, "14,-126 112,-112", 2, InkC, 0, 0); // the sailors have families by now
            foreach (var (x, colour) in ((float, SKColor)[])[(26, Red), (48, Cream), (70, Indigo), (90, Mustard)])
                Shape(c,
                    P($"{x},{-124 + (x - 20) * .15f}! {x + 15},{-122 + (x - 20) * .15f}! {x + 14},{-101 + (x - 20) * .15f}! {x + 1},{-102 + (x - 20) * .15f}!"),
                    colour, 1.6f);
            Around(c, 250, 28);
            At(c, -180, -92, 1, () => Banner(c, 0, 130, sign, Indigo)); // above the heads of those who stand before it
        }),
        ["lake"] = new("", (c, sign, bare) =>
        {
            Yard(c, Grass, 285);
            OnStilts(c, 46, -30, .56f);
            c.Told.Manner.Edge?.Invoke(c, -128, 150, -28);
            Shape(c, "-166,4 -130,-24 20,-34 190,-24 248,2 170,30 20,33 -110,26", Lake(c), 2.4f);
            Water(c, -190, 150, -16, 28, Deep, 4);
            for (int i = 0; i < 9; i++)
            {
                float x = -150 + i * 36, y = -12 + 26 * Hash(i * 3);
                Oval(c, x, y, 19, 6.4f, InkC);
                Oval(c, x, y - .6f, 17, 5, c.Grown("#6B8A5A"));
                if (i % 3 != 1)
                    Lotus(c, x + 4, y - 4, 1);
            }
            Reeds(c, -238, 8);
            Reeds(c, 206, 8);
            if (bare)
                return;
            Animal(c, "duck-afloat", 60, 6, .66f);
            Animal(c, "duck-afloat", 108, 12, .56f); // they are talking it over
            Growths.Beside(c, 214, -14, 1.1f, 3, Growths.Willow);
        }, Stone: -190),
        ["riverbank"] = new("", (c, sign, bare) =>
        {
            Yard(c, Grass, 285);
            River(c, -1, 44, 284);
            Shape(c, "-284,12! -180,-12 -60,0 40,-14 170,2 282,4! 120,18 -40,12 -180,20!", c.Worn("#CDBB92"), 1.8f);
            Growths.Beside(c, -190, -8, 1.35f, 3, Growths.Willow);
            OnStilts(c, -20, -16, .5f);
            foreach (var (x, y, size) in ((float, float, float)[])[(-70, 26, .5f), (-14, 30, .44f), (40, 26, .5f), (96, 32, .46f)])
                Rock(c, x, y, size, (int)x + 100);
            if (bare)
                return;
            Item(c, "crab", 24, 4, 30); // shows the way, sideways
            Item(c, "boots", -122, 6, 28);
            Reeds(c, 190, 4);
            Animal(c, "crane", 140, 20, .74f);
        }, Stone: 246),
        ["marsh"] = new("", (c, sign, bare) =>
        {
            Yard(c, Hex("#8F9A7A"), 285);
            foreach (var (x, y, r) in ((float, float, float)[])[(-140, 8, 90), (60, 14, 110), (206, 0, 56)])
                Oval(c, x, y, r, r * .16f, c.HasSnowed ? Snow : Hex("#6E7F72"), 3);
            Growths.Beside(c, 184, -2, 1.2f, 6, Growths.Dead);
            OnStilts(c, 20, -2, .8f);
            for (int i = 0; i < 60; i++)
            {
                float x = -262 + i * 9, high = 44 + 60 * Hash(i + 2);
                Line(c, [x, 12 + 10 * Hash(i), x + 3, -high * .5f, x + 16 * (Hash(i) - .5f) + 6 * Wind.Lean(c, i / 7), -high], 3,
                    Mix(c.Grown("#5E6B48"), c.Grown("#9A9A5A"), Hash(i * 5)), 0, .5f, i);
                if (i % 7 == 3)
                    Line(c, [x + 1, -high + 14, x + 2, -high - 8], 8, Hex("#7A4A33"), .2f, .3f, i);
            }
            if (bare)
                return;
            for (int i = 0; i < 3; i++) // posts under water, rounded so that nobody gets hurt
            {
                Box(c, -60 + i * 34, -6 + i % 2 * 8, -48 + i * 34, 20 + i % 2 * 6, Mix(Wood, Straw, .3f), 2);
                Oval(c, -54 + i * 34, -6 + i % 2 * 8, 7, 3, Hex("#C79A68"));
            }
            Animal(c, "frog", -54, -6, .9f);
            Mist(c, 0, -34, 220, 7, Cream, .6f, 9);
        }, Stone: -222),
        ["hotspring"] = new("", (c, sign, bare) =>
        {
            Yard(c, Grass);
            At(c, -70, -22, .74f, () => Shelter(c, 88, 92, Thatch)); // for those who don't want to get wet
            Shape(c, "-172,4 -110,-28 40,-34 172,-8 140,22 -60,26", Hex("#9FC4C0"), 2.6f);
            Water(c, -120, 90, -16, 26, Deep, 7);
            foreach (var (x, y, size) in ((float, float, float)[])
            [
                (-186, 14, .8f), (-120, -16, .64f), (176, 8, .86f), (54, -24, .6f), (-20, -26, .5f), (112, 28, .56f),
            ])
                Rock(c, x, y, size, (int)x + 300);
            if (bare)
                return;
            At(c, 30, 12, 1, () => // it came for the winter and stayed
            {
                c.Save();
                c.ClipRect(new(-60, -80, 60, 0));
                Animal(c, "monkey", 0, 22, .8f);
                c.Restore();
                Line(c, "-26,0 0,3 26,0", 3, Cream, .2f, .3f);
            });
            for (int i = 0; i < 4; i++)
                Smoke(c, -100 + i * 56, -18 - i % 2 * 8, Cream);
            Item(c, "egg", -76, 8, 30);
            Growths.Beside(c, 232, 2, 1.1f, 4, Growths.Locust);
            Washing(c, -284, -214, -70, Indigo, Mustard);
        }, Stone: 176),
        ["waterfall"] = new("", (c, sign, bare) =>
        {
            LandFronts.Hill(c, "-130,200,160 2,196,130 130,206,170", Hex("#587A82"), 5, trees: true);
            Shape(c, "-112,10! -104,-60 -78,-118 -66,-158! -46,-170 -36,-156! 38,-156! 50,-172 74,-160! 84,-116 104,-62 116,10!", Hex("#93A3A2"), 3);
            foreach (float x in (float[])[-100, -87, -74, -60, -47, 50, 63, 76, 90, 102])
                Line(c, [x, -96 + 30 * Hash((int)x + 100), x + 4, -50, x - 2, -6], 5, InkC.A(.2f), .2f, .6f, (int)x, 2);
            Fill(c, "-36,-162 0,-166 38,-162! 42,-70 62,12! -56,12! -40,-70", Cream, 1.4f);
            Line(c, "-36,-160 0,-165 38,-160", 3.4f, Deep.A(.7f), .2f, .2f);
            for (int i = 0; i < 13; i++)
                Line(c, [-28 + i * 5, -158, -31 + i * 5.4f + 4 * Wind.Lean(c, i), -70, -46 + i * 8, 8], 2.4f, Deep.A(.42f), .1f, .3f, i, 1);
            Shape(c, "-190,6 -90,-14 100,-14 200,6 120,27 -110,28", Lake(c), 2.2f);
            Water(c, -150, 110, 0, 28, Deep, 8);
            Mist(c, 0, 2, 96, 13, Cream, .9f, 9);
            LandFronts.Boulder(c, -158, 18, .9f, Stone);
            LandFronts.Boulder(c, 164, 20, 1.1f, Stone);
            Line(c, "-62,-54 -26,-50 30,-50 70,-56", 2, InkC, 0, 0); // whose socks are these?
            foreach (float x in (float[])[-20, 10])
                Shape(c, P($"{x},-50! {x + 10},-50! {x + 11},-34! {x + 1},-30! {x - 6},-31 {x - 5},-37! {x + 1},-38!"), Red, 1.6f);
        }, Stone: 244),
        ["island"] = new("", (c, sign, bare) =>
        {
            River(c, -10, 44, 284);
            At(c, 0, 0, .8f, () => LandFronts.Hill(c, "-50,130,130 70,90,110", Hex("#6D8A6B"), 6));
            Shape(c, "-196,14! -120,-4 0,-8 130,-4 200,14! 0,24", Hex("#D9C49A"), 2);
            PineTree(c, -84, 0, 1.05f, 3);
            At(c, 84, 2, .6f, () => Hut(c, 74, 80));
            Boat(c, 206, 30, .6f);
        }, Stone: -10),
    };

    /// <summary>But for a puddle it is a bay of the river behind it.</summary>
    public static void River(SKCanvas c, float top, float foot, float half = 280)
    {
        foot = Math.Min(foot, 36);
        float middle = (top + foot) / 2;
        Oval(c, 0, middle, half, middle - top + 3, Stream(c), 5);
        if (half > 80 && top < 0) // else it lies before a house
        {
            // Where there is none it runs out in the grass. Its banks do, too: they are shallow.
            using var depth = Gradient(0, Bank - 26, 0, Bank + 8, Stream(c).A(0), Stream(c).A(.55f));
            foreach (var (wide, soft) in ((float, float)[])[(half, 11), (half * .92f, 5)])
            {
                using var bay = Sp(P($"{-wide * .98f},{middle}! {-wide * .88f},{middle - 34} {-wide * .86f},{Bank + 16} {-wide * .95f},{Bank - 26}! ")
                    + P($"{wide * .93f},{Bank - 26}! {wide * .82f},{Bank + 12} {wide * .9f},{middle - 30} {wide * .98f},{middle}!"), closed: true);
                using var paint = new SKPaint { Shader = depth, IsAntialias = true, MaskFilter = Blur(soft) };
                c.DrawPath(bay, paint);
            }
            Water(c, -half * .5f, half * .4f, Bank + 4, top, Deep, 3);
        }
        Water(c, -half * .8f, half * .5f, top + 4, foot - 4, Deep, 6);
        for (int i = 0; i < 16; i++)
        {
            float x = -half * .8f + i * half * .1f + 9 * Wind.Lean(c, i), y = top + 10 + (foot - top - 18) * Hash(i);
            Line(c, [x, y, x + half * .04f, y - 2, x + half * .1f, y], 2.2f, Cream.A(.7f), .3f, .5f, i);
        }
    }

    /// <param name="ashore">Nothing washes around it.</param>
    public static void Boat(SKCanvas c, float x, float y, float size = 1, SKColor? hull = null, bool ashore = false) => At(c, x, y, size, () =>
    {
        if (!ashore)
            c.Translate(0, 1.6f * Wind.Lean(c, x));
        Shape(c, "-48,-8! -44,-54 0,-70 46,-54 50,-8!", Hex("#4A4038"), 2.6f);
        foreach (float rib in (float[])[-26, 0, 26])
            Line(c, [rib, -9, rib * .9f, -44, rib * .7f, -64], 2.2f, Straw.A(.8f), 0, 0);
        Shape(c, "-108,-26! -60,-12 60,-12 112,-32! 84,10! -82,10!", hull ?? (c.Told.Manner.Tile is { } own ? Mix(plank, own, .6f) : plank), 2.8f);
        Line(c, "-92,-10 0,0 96,-14", 2, InkC.A(.5f), .1f, .1f);
        if (!ashore)
            Around(c, 116, 6);
        if (LooseThings.IsThere(c, new(72, -98, 100, -12)))
            Beam(c, "74,-14 98,-96", 4, 2, Straw, 0, 0);
        if (!LooseThings.IsThere(c, new(-92, -68, -62, -18)))
            return;
        Lantern(c, -74, -52, .62f);
        Line(c, "-88,-64 -66,-64", 3, InkC, 0, 0);
        Line(c, "-88,-64 -88,-20", 3.4f, Wood, 0, 0);
    });

    /// <summary>The water that hides how deep a hull goes.</summary>
    static void Around(SKCanvas c, float half, float y)
    {
        string waves = string.Concat(Enumerable.Range(0, 7).Select(i => P($"{half * (i / 3f - 1)},{y + i % 2 * 4 - 2} ")));
        Fill(c, waves + P($"{half * .8f},{y + 10} 0,{y + 12} {-half * .8f},{y + 10}"), Stream(c), 1);
        Line(c, waves, 2.6f, Cream.A(.8f), .3f, .3f);
    }

    /// <summary>In bloom in summer only; before and after it there is a leaf, and in the snow a dry stalk that has bent over.</summary>
    public static void Lotus(SKCanvas c, float x, float y, float size)
    {
        if (!IsLotusThere(c, x, y, size))
            return;
        if (c.HasSnowed)
            At(c, x, y, size, () => Line(c, "0,2 -1,-18 8,-26 14,-14", 2.4f, Hex("#7A6248"), 0, .4f));
        else if (c.IsBlossomTime)
            InBloom(c, x, y, size);
        else
            At(c, x, y, size, () =>
            {
                Line(c, "0,2 1,-16", 2.6f, c.Grown("#5E7F4E"), 0, 0);
                Shape(c, "-15,-18 -6,-25 8,-25 15,-18 3,-12!", c.Grown("#6B8A5A"), 1.6f);
            });
    }

    /// <summary>In any season.</summary>
    public static void LotusFlower(SKCanvas c, float x, float y, float size)
    {
        if (IsLotusThere(c, x, y, size))
            InBloom(c, x, y, size);
    }

    static bool IsLotusThere(SKCanvas c, float x, float y, float size) =>
        LooseThings.IsThere(c, new(x - 15 * size, y - 36 * size, x + 15 * size, y + 2));

    static void InBloom(SKCanvas c, float x, float y, float size) => At(c, x, y, size, () =>
    {
        Line(c, "0,2 1,-14", 2.6f, Hex("#5E7F4E"), 0, 0);
        foreach (string petal in (string[])["0,-12! -14,-18 -15,-28! -4,-24", "0,-12! 14,-18 15,-28! 4,-24", "0,-12! -8,-24 0,-36! 8,-24"])
            Shape(c, petal, Hex("#E3A1AC"), 1.6f);
    });

    static void Reeds(SKCanvas c, float x, float y)
    {
        for (int i = 0; i < 9; i++)
        {
            float at = x + i * 6, high = 42 + 34 * Hash(i + (int)x + 300);
            Line(c, [at, y, at + 2, y - high * .5f, at + 14 * (Hash(i) - .3f) + 5 * Wind.Lean(c, x), y - high], 3, c.Grown("#6B8A4E"), 0, .5f, i);
            if (i % 4 == 1)
                Line(c, [at + 1, y - high + 10, at + 2, y - high - 10], 7, Hex("#7A4A33"), .2f, .3f, i);
        }
    }

    /// <summary>A sail that has never been up: fold upon fold at the foot of its mast, well tied.</summary>
    static void Furled(SKCanvas c)
    {
        for (int fold = 0; fold < 4; fold++)
        {
            float y = -fold * 9, end = 84 - fold * 5;
            Shape(c, P($"-2,{y}! {end * .5f},{y + 2} {end},{y - 2} {end + 4},{y - 8} {end * .5f},{y - 11} -2,{y - 10}!"), Hex("#D9C49A"), 2.4f);
            Line(c, [0, y - 1, end + 8, y - 4], 2.6f, Wood, .05f, .05f, fold);
        }
        foreach (float x in (float[])[18, 44, 68])
            Line(c, [x, 2, x + 3, -18, x, -38], 3, Mix(Wood, InkC, .5f), 0, 0);
    }

    /// <summary>A hut that the water passes under, where people build in a manner of their own.</summary>
    static void OnStilts(SKCanvas c, float x, float y, float size)
    {
        if (c.Told.Manner.Roof is null)
            return;
        At(c, x, y, size, () =>
        {
            foreach (float post in (float[])[-74, -26, 26, 74])
                Beam(c, post, 4, post, -40, 8, Mix(Wood, InkC, .3f));
            At(c, 0, -40, 1, () => Hut(c, 66, 74));
            Beam(c, -92, -38, 92, -38, 9, c.Told.Manner.Wood ?? Wood);
            foreach (int side in (int[])[-1, 1]) // a ladder, for those who come by boat
                Beam(c, 40 + side * 8, 6, 36 + side * 8, -40, 4, Wood);
            for (int rung = 0; rung < 4; rung++)
                Line(c, [32, -4 - rung * 9, 48, -4 - rung * 9], 3, InkC, 0, 0);
        });
    }

    /// <summary>A jetty at a river, and a willow.</summary>
    public static void Landing(SKCanvas c)
    {
        At(c, 52, 0, 1, () => River(c, -8, 40, 230)); // its bank is where the pier begins
        OnStilts(c, -112, -24, .5f);
        Growths.Beside(c, -206, 2, 1.2f, 3, Growths.Willow);
        for (int i = 0; i < 4; i++)
            Beam(c, -170 + i * 54, -8, -170 + i * 54, 32, 9, Mix(Wood, InkC, .4f));
        Shape(c, "-196,-16! 6,-16! 14,-4! -204,-4!", c.Told.Manner.Wood is { } own ? Mix(plank, own, .5f) : plank, 2.6f);
        for (int i = 0; i < 13; i++)
            Line(c, [-186 + i * 15.4f, -15, -190 + i * 16, -5], 1.6f, InkC.A(.5f), 0, 0, i);
    }

    /// <summary>Its twigs hang down to the water.</summary>
    public static void Willow(SKCanvas c, float x, float y, float size) => At(c, x, y, size, () =>
    {
        Wind.Bend(c, x, .06f);
        var leaf = c.HasSnowed ? Hex("#B9B7A6") : c.Turned(willow);
        Line(c, "0,0 -6,-30 6,-60 -4,-96", 13, Mix(InkC, Wood, .4f), 0, .6f, 3, 1.4f);
        Line(c, "2,-54 22,-80 40,-88", 6, InkC, .1f, .6f);
        Line(c, "0,-70 -22,-92 -38,-96", 6, InkC, .1f, .6f);
        Oval(c, 0, -96, 56, 26, leaf.A(.35f), 8);
        for (int i = 0; i < 30; i++)
        {
            float t = i / 29f * 2 - 1, top = -118 + 26 * t * t, foot = top + 52 + 40 * Hash(i * 3);
            Line(c, [t * 50, top, t * 62, (top + foot) / 2, t * 66 + 4 * Hash(i), foot], 3.4f,
                Mix(leaf, i % 3 == 0 ? InkC : c.HasSnowed ? Cream : Hex("#C9CF92"), .2f + .2f * Hash(i)), .2f, .6f, i);
        }
    });
}
