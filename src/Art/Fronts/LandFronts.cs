using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Fields, roads and woods: where people work or walk outside.</summary>
static class LandFronts
{
    const float FieldStone = -262;

    public static readonly Dictionary<string, Front> All = new()
    {
        ["road"] = new("不远", (c, sign, bare) =>
        {
            Yard(c, Grass, 280);
            foreach (var (left, right) in ((float, float)[])[(-268, -62), (36, 268)])
                c.Told.Manner.Edge?.Invoke(c, left, right, -20);
            Fill(c, "-130,44! -40,16 24,-6 -20,-26 -50,-38 -20,-50! 4,-50! -8,-38 44,-24 72,-2 60,18 96,44!", c.Worn("#D6BD8C"), 3);
            foreach (string rut in (string[])["-70,42 -4,14 44,-8 8,-26 -30,-38", "40,42 40,18 64,-4 30,-26 -16,-40"])
                Line(c, rut, 3, InkC.A(.22f), .1f, .5f);
            Growths.Beside(c, -196, 0, 1.2f, sign.Length, (c, x, _, _, _) => Tree(c, x, sign.Sum(letter => letter)));
            if (bare)
                return;
            At(c, 186, -4, .72f, () =>
            {
                Shelter(c, 92, 96, Thatch);
                Bench(c, 0, 62, 22);
                Wares(c, -24, -26, "tea", "bamboohat");
            });
            Rock(c, -104, 12, .7f, 5); // worn by those who sat here
        }, Stone: 92),
        ["farm"] = new("", static (c, _, bare) => Farm(c, bare, isSown: true), Stone: FieldStone),
        ["barefarm"] = new("", static (c, _, bare) => Farm(c, bare, isSown: false), Stone: FieldStone),
        ["forest"] = new("", (c, sign, bare) =>
        {
            Yard(c, Grass, 280);
            PineTree(c, -185, -8, 1.3f, 3);
            LeafTree(c, -96, -14, 1.3f, Hex("#7F9A62"), 5);
            PineTree(c, 198, -6, 1.1f, 8);
            At(c, 62, 0, .9f, () => Shelter(c, 90, 84, Thatch, sign));
            for (int i = 0; i < 10; i++)
                Log(c, 20 + i % 4 * 24 + i / 4 * 12, -4 - i / 4 * 19);
            Box(c, -60, -22, -22, 6, Mix(Wood, Straw, .3f), 2.4f); // three hundred cuts, the first one beside it
            Leaning(c, "axe", -38, -36, 52, 60);
            Line(c, "-56,-21 -48,-14", 2.4f, InkC, 0, .3f);
        }),
        ["mine"] = new("", (c, sign, bare) =>
        {
            Hill(c, "-130,190,150 90,176,150", Hex("#7C8488"), 13);
            Yard(c, Hex("#B9A88C"), 250);
            Fill(c, "-66,6! -66,-62 -30,-92 20,-92 54,-62 54,6!", Hex("#2B2520"));
            Beam(c, -66, 8, -66, -82, 13, Wood);
            Beam(c, 54, 8, 54, -82, 13, Wood);
            Beam(c, -82, -86, 70, -88, 14, Wood);
            if (c.Told.Manner.Roof is not null)
                Roof(c, 150, -92, 50, Thatch);
            if (sign != "")
                Board(c, -6, -88, sign, 20);
            Lantern(c, -92, -76, .8f);
            for (int i = 0; i < 7; i++)
                Line(c, [-26 + i * 34, 14, -30 + i * 36, 24], 5, Wood, 0, 0, i);
            Line(c, "-30,14 230,15", 3, InkC, 0, 0);
            Line(c, "-34,24 244,25", 3, InkC, 0, 0);
            OreCart(c, 152, 4);
            Leaning(c, "pickaxe", -92, -20, 56, -32);
            Animal(c, "duck", 226, 12, .66f); // nobody knows where it goes
        }),
        ["stable"] = new("", (c, sign, bare) =>
        {
            Yard(c, Earth, 285);
            At(c, -70, 0, 1, () =>
            {
                Shelter(c, 176, 106, Thatch, sign);
                for (int i = 0; i < 3; i++)
                    TownFronts.Bale(c, -142 + i * 28, 2 - i % 2 * 17);
            });
            if (bare)
                return;
            Animal(c, "horse", -54, 0, .64f);
            Animal(c, "horse-white", 46, 0, .64f, right: true);
            foreach (float y in (float[])[-20, -38])
                Beam(c, -130, y, 100, y, 6, Wood);
            Trough(c, 190);
            Animal(c, "goat", 250, 22, .62f);
        }),
        ["well"] = new("", (c, sign, bare) =>
        {
            Yard(c, Grass);
            Growths.Beside(c, -176, 0, 1.35f, 7, Growths.Locust);
            Beam(c, -56, 2, -52, -104, 9, Wood);
            Beam(c, 56, 2, 52, -104, 9, Wood);
            Beam(c, -60, -70, 60, -70, 9, Mix(Wood, Straw, .3f));
            ShedRoof(c, 92, -98, 50, Thatch);
            Beam(c, "4,-68 5,-34", 4.4f, 3, Straw, 0, 0);
            Item(c, "rope_knotted", 5, -37, 30); // it broke there once
            Shape(c, "-8,-34! -5,-16! 15,-16! 18,-34!", Hex("#8A5A3C"), 2);
            Shape(c, "-54,8! -58,-30! 58,-30! 54,8!", Stone, 2.8f);
            for (int row = 0; row < 2; row++)
                for (int i = 0; i < 6; i++)
                    Line(c, [-52 + i * 19 + row * 8, -20 + row * 14, -38 + i * 19 + row * 8, -20 + row * 14], 1.7f, InkC.A(.4f), .1f, .1f, i);
            Oval(c, 0, -30, 58, 9, InkC);
            Oval(c, 0, -29, 50, 6.4f, Hex("#4B5F66"));
            if (bare)
                return;
            Animal(c, "frog", 40, -30, .9f); // knows the sky quite well
            Jars(c, 110, 17, 2);
            Bench(c, 190, 32, 18);
        }, Stone: -96),
        ["graveyard"] = new("", (c, sign, bare) =>
        {
            Yard(c, Hex("#A8A88C"));
            Growths.Beside(c, 222, 2, 1, 3, Growths.Dead);
            // what they liked best
            foreach (var (x, high, dish) in ((float, float, string)[])[(-170, 66, "roastfish"), (-62, 80, "dumplings"), (50, 60, "wine"), (140, 70, "noodles")])
            {
                Shape(c, P($"{x - 50},8! {x - 26},-26 {x + 20},-28 {x + 48},8!"), c.Meadow("#9AA07A"), 2.2f);
                At(c, x, 5, .9f, () => c.Told.Manner.Stone(c, high, c.Of(Stone)));
                for (int i = 0; i < 3; i++)
                    Line(c, [x + 1, -high + 20 + i * 12, x, -high + 27 + i * 12], 4, InkC.A(.6f), .1f, .3f, i);
                Item(c, dish, x + 2, 26, 30);
            }
        }, Stone: -254),
        ["camp"] = new("", (c, sign, bare) =>
        {
            Yard(c, Earth, 285);
            Item(c, "tent", -120, -8, 150);
            Item(c, "tent", 126, -10, 128);
            foreach (int side in (int[])[-1, 1])
                for (int i = 0; i < 9; i++)
                    Shape(c, P($"{side * (84 + i * 21) - 9},6! {side * (84 + i * 21) - 9},-46! ")
                        + P($"{side * (84 + i * 21)},-64! {side * (84 + i * 21) + 9},-46! {side * (84 + i * 21) + 9},6!"), Hex("#9C7A52"), 2.2f);
            Item(c, "chair_tiger", 0, 4, 70); // borrowed
            Line(c, "22,-54 36,-40 37,-32", 2, InkC, 0, 0); // so says a label on its arm
            Shape(c, "26,-33! 48,-34! 49,-8! 27,-7!", Cream, 1.8f);
            Letters.Write(c, "借", 37.5f, -13, 20, Red, SKTextAlign.Center, bold: true);
            Banner(c, 250, 180, sign == "" ? "寨" : sign, Night);
        }),
        ["tent"] = new("", (c, sign, bare) => // the party's own, for a night
        {
            Yard(c, Grass, 250);
            Tree(c, -196, 5);
            Item(c, "tent", -34, -6, 216);
            if (!bare)
                OwnThings.Pot(c, 152, .9f);
        }),
        ["ruin"] = new("", (c, sign, bare) =>
        {
            Yard(c, Hex("#B9B39A"));
            BrokenWalls.Paint(c, "-216,6! -216,-96! -190,-88! -176,-122! -148,-112! -136,-58! -104,-70! -92,-20! -60,-26! -54,6!",
                "-222,-72! -196,-78 -172,-52 -150,-50 -132,-22 -136,10! -222,10!");
            BrokenWalls.Paint(c, "60,6! 66,-56! 96,-70! 106,-128! 146,-112! 152,-60! 186,-50! 194,6!", "200,-34! 170,-40 152,-22 128,-18 116,10! 200,10!");
            Box(c, 104, -84, 132, -50, Hex("#6E6252"), 2.2f);
            Beam(c, -30, 6, 70, -96, 13, Wood);
            Beam(c, 26, 8, -14, -70, 11, Mix(Wood, InkC, .3f));
            foreach (var (x, y, size) in ((float, float, float)[])[(-30, 14, .6f), (30, 16, .5f), (214, 10, .7f), (-244, 12, .5f)])
                Rock(c, x, y, size, (int)x + 300);
            for (int i = 0; i < 22; i++)
                Line(c, [-214 + i * 20, 10, -210 + i * 20 + 5 * Hash(i), -14 - 16 * Hash(i + 3)], 4, c.Grown("#6B8A4E"), 0, .7f, i);
            Wares(c, -80, -18, "tea"); // just the height to put a cup on
        }, Stone: 240),
        ["rocks"] = new("", (c, sign, bare) =>
        {
            Yard(c, Grass);
            Boulder(c, -108, 4, 2.3f, Stone);
            Boulder(c, 92, 8, 2.6f, Hex("#A8A08E"));
            Boulder(c, 0, 20, 1.2f, Hex("#C4BBA6"));
            Growths.Beside(c, -226, 2, .84f, 4, Growths.Pine);
            if (bare)
                return;
            Spot(c, 66, -66, 3.4f, InkC); // from here it looks like somebody one knows
            Spot(c, 100, -68, 3.4f, InkC);
            Line(c, "62,-42 84,-34 106,-44", 4, InkC.A(.8f), .2f, .3f);
            Row(c, 0, -22, 26, 0, "go");
        }, Stone: 238),
        ["site"] = new("", (c, sign, bare) =>
        {
            Yard(c, Grass);
            if (bare)
                return;
            float[] posts = [-150, -50, 50, 150];
            foreach (float x in posts)
                Beam(c, x * .8f, -30, x * .8f, -68, 7, Wood);
            Line(c, "-120,-58 120,-58", 2.6f, Red, 0, 0);
            foreach (float x in posts)
                Beam(c, x, 10, x, -30, 8, Wood);
            Line(c, "-150,-18 -50,-15 50,-18 150,-16", 2.6f, Red, 0, 0);
            Row(c, -216, 8, 48, 44, "planks", "bricks");
            Lying(c, "hammer", 204, 8, 44);
            Item(c, "deed", 0, -18, 30);
            Animal(c, "rabbit", 84, -22, .74f); // lives here and was not asked
        }, Stone: 250),
        ["flowers"] = new("", (c, sign, bare) =>
        {
            Yard(c, Grass, 285);
            LeafTree(c, 214, -10, 1.15f, Spring, 5);
            for (int i = 0; i < 120; i++)
            {
                float near = i / 119f, x = (Hash(i) - .5f) * (400 + 150 * near), y = -44 + 66 * near, size = .7f + .7f * near;
                Line(c, [x, y, x + 2, y - 20 * size], 2.4f, c.Grown("#6B8A4E"), 0, .3f, i);
                if (c.HasSnowed)
                    continue;
                var petal = (i % 5) switch { 0 => Red, 1 => Hex("#E3A19C"), 2 => Hex("#D9A441"), 3 => Hex("#8F7FB0"), _ => Cream };
                for (int leaf = 0; leaf < 5; leaf++)
                    Spot(c, x + 2 + 3.6f * size * MathF.Cos(leaf * 1.257f), y - 23 * size + 3.6f * size * MathF.Sin(leaf * 1.257f), 3.2f * size, petal);
                Spot(c, x + 2, y - 23 * size, 2 * size, Hex("#8A5722"));
            }
            if (bare)
                return;
            Animal(c, "horse-white", -60, -16, .66f); // slows down here
        }, Stone: -246),
        ["desert"] = new("", (c, sign, bare) =>
        {
            Yard(c, Hex("#D9BE86"), 285);
            Sand(c, "-280,18! -170,-50 -90,-76! 0,-34 100,18!", -76, 20);
            Sand(c, "-80,24! 70,-44 150,-62! 210,-20 286,24!", -62, 26, "#D2B478");
            for (int i = 0; i < 9; i++)
                Line(c, [-150 + i * 40, -20 + 20 * Hash(i), -120 + i * 40, -24 + 20 * Hash(i), -96 + i * 40, -18 + 20 * Hash(i)], 2, InkC.A(.22f), .3f, .5f, i);
            if (bare)
                return;
            Animal(c, "camel", 20, 14, .8f);
            for (int i = 0; i < 8; i++) // it remembers the way
                Oval(c, 110 + i * 21, 16 + i % 2 * 6, 4, 2, InkC.A(.3f));
            Wares(c, -206, 12, "bone");
        }, Stone: -244),
    };

    /// <summary>Rock and grass up to a ridge, as far as a front reaches.</summary>
    public static void Hill(SKCanvas c, string peaks, SKColor top, int seed, bool trees = false) =>
        Scenery.Mountains.Mountain(c, -284, 284, 12, peaks, c.HasSnowed ? Mix(top, Snow, .5f) : c.Of(top), c.Meadow("#B8AB92"), .95f, seed, 0, .6f, trees);

    /// <summary>One of four kinds, always the same for the same road.</summary>
    static void Tree(SKCanvas c, float x, int kind)
    {
        switch (kind % 4)
        {
            case 0: PineTree(c, x, 0, 1.2f, 4); break;
            case 1: LeafTree(c, x, 0, 1.4f, Hex("#7F9A62"), kind % 9); break;
            case 2: WaterFronts.Willow(c, x, 0, 1.2f); break;
            default: Bamboo(c, x, 0, 1.3f, 5, kind % 9); break;
        }
    }

    public static void Trough(SKCanvas c, float x) => At(c, x, 0, 1, () =>
    {
        LooseThings.Tell(c, new(-50, -22, 50, 8));
        Shape(c, "-50,-16! -44,8! 44,8! 50,-16!", Hex("#8A5A3C"), 2.4f);
        Oval(c, 0, -16, 48, 6, Hex("#8FB0B4"));
    });

    public static void OreCart(SKCanvas c, float x, float y) => At(c, x, y, 1, () =>
    {
        Shape(c, "-40,-44! -30,0! 30,0! 40,-44!", Wood, 2.8f);
        Row(c, -20, -38, 42, 38, "ore_iron", "ore_copper");
        Item(c, "ore_iron", 0, -48, 42);
        TownFronts.Wheel(c, -18, 4, 11);
        TownFronts.Wheel(c, 18, 4, 11);
    });

    /// <summary>A rock of any size with the same fine contour.</summary>
    public static void Boulder(SKCanvas c, float x, float y, float size, SKColor colour)
    {
        Oval(c, x + 4, y, size * 46, 8, InkC.A(.25f), 5);
        using var stone = Sp(P($"{x - 40 * size},{y}! {x - 44 * size},{y - 14 * size} {x - 28 * size},{y - 34 * size}! {x - 10 * size},{y - 40 * size} ")
            + P($"{x + 4 * size},{y - 30 * size}! {x + 24 * size},{y - 34 * size} {x + 38 * size},{y - 18 * size} {x + 44 * size},{y}!"), closed: true);
        Wash(c, stone, c.Of(colour), .5f, 9, .5f, (int)(x + 300));
        Outline(c, stone, 3, InkC.A(.9f), 4, .8f);
        foreach (var (dx, dy, length) in ((float, float, float)[])[(-9, -37, 18), (8, -28, 16), (-27, -29, 13), (24, -31, 12), (30, -18, 8)])
            Line(c, [x + dx * size, y + dy * size, x + (dx + 3) * size, y + (dy + length * .5f) * size, x + (dx - 2) * size, y + (dy + length) * size],
                2.4f, InkC.A(.45f), .1f, .6f, (int)dx + 40);
        SnowAlong(c, P($"{x - 36 * size},{y - 22 * size} {x - 24 * size},{y - 35 * size} {x - 8 * size},{y - 40 * size} {x + 6 * size},{y - 32 * size} ")
            + P($"{x + 22 * size},{y - 34 * size} {x + 34 * size},{y - 22 * size}"), 11 * size);
    }

    static void Log(SKCanvas c, float x, float y)
    {
        Spot(c, x, y, 11, InkC);
        Spot(c, x, y, 9, Hex("#D9BE8C"));
        Spot(c, x, y, 4.4f, Hex("#B98A5A"));
        Spot(c, x, y, 2.4f, Hex("#D9BE8C"));
    }

    public static void Scarecrow(SKCanvas c, float x, float y) => At(c, x, y, 1, () =>
    {
        if (!LooseThings.IsThere(c, new(-42, -98, 42, 12)))
            return;
        Beam(c, 0, 12, 0, -60, 5, Wood);
        Beam(c, -40, -46, 40, -50, 5, Wood);
        Shape(c, "-32,-54! 32,-57! 34,-40 18,-38! 20,-8! 8,-12 -4,-6 -18,-10! -16,-36! -34,-36", Hex("#B56A45"), 2.2f);
        Spot(c, 0, -68, 13, InkC);
        Spot(c, 0, -68, 10.6f, Hex("#E0CB9A"));
        Spot(c, -4, -69, 1.7f, InkC);
        Spot(c, 4, -69, 1.7f, InkC);
        Line(c, "-4,-63 0,-61 5,-63", 1.7f, InkC);
        Shape(c, "-26,-74! 0,-98! 26,-74! 0,-70", Straw, 2.2f);
    });

    public static void Sparrow(SKCanvas c, float x, float y, bool right) => At(c, x, y, 1, () =>
    {
        Shape(c, "-7,0 -9,-7 -4,-11 3,-8 12,-9! 5,0 0,2", Hex("#8A6A4C"), 1.6f);
        Line(c, "-9,-6 -13,-5", 2, InkC, 0, .4f);
        Spot(c, -5, -7, 1.2f, InkC);
    }, right ? -1 : 1);

    static void Farm(SKCanvas c, bool bare, bool isSown)
    {
        Yard(c, Grass, 285);
        c.Told.Manner.Edge?.Invoke(c, -162, 162, -58);
        for (int row = 0; row < 6; row++)
        {
            float y = 22 - row * 14, half = 258 - row * 20;
            Shape(c, P($"{-half},{y}! {-half + 12},{y - 12}! {half - 12},{y - 12}! {half},{y}!"),
                c.HasSnowed ? Snow : c.Of(row % 2 == 0 ? Hex("#B99A62") : Hex("#A98A55")), 1.8f);
            var crop = c.Grown(row % 2 == 0 ? "#6B8A4E" : "#C39A3C");
            float high = c.HasSnowed ? 8 : 15 - row; // stubble looks out of the snow
            for (float x = -half + 18; isSown && x < half - 10; x += 19 - row)
                for (int leaf = -1; leaf < 2; leaf++)
                    Line(c, [x, y - 6, x + leaf * 4, y - 6 - high * .54f, x + leaf * 7 + 3 * Wind.Lean(c, row), y - 6 - high], 3, crop, 0, .6f, (int)x + leaf);
        }
        if (bare)
            return;
        Scarecrow(c, 40, -40);
        foreach (var (x, y, right) in ((float, float, bool)[])[(4, -89, false), (74, -93, true), (112, -46, false)]) // they know him
            Sparrow(c, x, y, right);
        At(c, -176, -58, .62f, () => Hut(c, 80, 82));
        Animal(c, "ox", 196, 20, .66f);
    }
}
