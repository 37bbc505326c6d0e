using Songfeng.Art.Portraits;

namespace Songfeng.Art.People;

/// <summary>Tables, benches and beds, and the sheds under which they stand.</summary>
static partial class BesidePeople
{
    static readonly Thing[] tables =
    [
        new("bare-table", 130, 114, static c => { Shadow(c, 53); Table(c, 53); }), new("bare-tables", 220, 114, BareTables),
        new("parted-tables", 220, 114, PartedTables), new("tasted-tables", 220, 114, TastedTables),
        new("kiln-bowls", 150, 120, KilnBowls), new("garlic-cloves", 150, 84, GarlicCloves),
        new("pulse-table", 92, 76, PulseTable), new("crooked-table", 170, 95, CrookedTable), new("turned-table", 130, 90, TurnedTable),
        new("rice-table", 600, 170, Scenery.Gatherings.RiceTable), new("year-table", 600, 170, Scenery.Gatherings.YearTable),
        new("kept-table", 600, 170, Scenery.Gatherings.KeptTable),
        new("tea-shed", 416, 240, static c => At(c, 0, 0, 1.26f, () => TeaShed(c))),
        new("porridge-shed", 290, 250, static c => At(c, 0, 0, 1.32f, () => PorridgeShed(c))),
        new("kept-seat", 130, 95, KeptSeat), new("twelve-noodles", 250, 130, TwelveNoodles),
        new("teapots", 150, 114, Teapots),
        new("fresh-beds", 330, 110, FreshBeds),
        new("tipped-bench", 150, 62, TippedBench), new("door-bed", 236, 112, DoorBed), new("six-stools", 330, 62, SixStools),
    ];

    /// <summary>Where things stand on a table: whoever bends a little has his hand there.</summary>
    const float OnTable = -64;

    static void Table(SKCanvas c, float half)
    {
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * (half - 12), 1, side * (half - 14), OnTable + 5, 8, Wood);
        Box(c, -half, OnTable - 3, half, OnTable + 7, plank, 2.6f);
    }

    /// <summary>So long somebody thinks.</summary>
    static void Teapots(SKCanvas c)
    {
        Shadow(c, 62);
        Table(c, 62);
        foreach (int side in (int[])[-1, 1])
            At(c, side * 36, OnTable - 3, 1, () =>
            {
                Line(c, "12,-19 23,-20 22,-8 12,-6", 4.4f, InkC, 0, 0);
                Shape(c, "-13,-13! -24,-22! -20,-8 -13,-4!", Hex("#8A4F38"), 1.8f);
                Shape(c, "-11,0! -17,-9 -13,-20 0,-23 13,-20 17,-9 11,0!", Hex("#8A4F38"), 2);
                Shape(c, "-7,-22! -3,-26! 3,-26! 7,-22!", Hex("#A3664A"), 1.6f);
            });
        Small(c, "tea", 0, OnTable);
    }

    /// <summary>A bet.</summary>
    static void TwelveNoodles(SKCanvas c)
    {
        Shadow(c, 112);
        Table(c, 112);
        Shape(c, P($"-112,{OnTable - 2}! -102,{OnTable - 24}! 102,{OnTable - 24}! 112,{OnTable - 2}!"), Mix(plank, Cream, .2f), 2.2f); // two rows deep
        for (int i = 0; i < 12; i++)
            Item(c, "noodles", i % 6 * 35 - 87 + i / 6 * 6, OnTable - 18 + i / 6 * 19, 38);
    }

    static void BareTables(SKCanvas c)
    {
        foreach (float x in (float[])[-66, 60])
            At(c, x, 0, 1, () =>
            {
                Shadow(c, 34);
                Table(c, 34);
            });
    }

    /// <summary>Two who don't speak eat at two tables. The salt stands between.</summary>
    static void PartedTables(SKCanvas c)
    {
        BareTables(c);
        Small(c, "ricebowl", 38, OnTable);
        Small(c, "bottle_poison", 78, OnTable);
        Small(c, "salt_jar", -3, 2);
    }

    /// <summary>The same dish on both.</summary>
    static void TastedTables(SKCanvas c)
    {
        BareTables(c);
        foreach (float x in (float[])[-66, 60])
            Small(c, "scallioneggs", x, OnTable);
        Small(c, "salt_jar", -3, 2);
    }

    /// <summary>From one kiln: the fire has left its mark on each of them, always on the same side.</summary>
    static void KilnBowls(SKCanvas c)
    {
        Shadow(c, 66);
        Table(c, 66);
        for (int i = 0; i < 5; i++)
        {
            Small(c, "emptybowl", (i - 2) * 25, OnTable);
            Spot(c, (i - 2) * 25 - 6, OnTable - 10, 2.4f, Hex("#B5683C"));
        }
    }

    /// <summary>Peeled, in two rows, so that one can check them.</summary>
    static void GarlicCloves(SKCanvas c)
    {
        Shadow(c, 62);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 56, -24, side * 60, 1, 8, Wood);
        Shape(c, "-70,-24! -58,-46! 58,-46! 70,-24!", plank, 2.6f);
        Box(c, -70, -25, 70, -16, Mix(plank, InkC, .2f), 2.2f);
        for (int row = 0; row < 2; row++)
            for (int i = 0; i < 7; i++)
                At(c, (i - 3.9f) * (12.6f + row * 1.6f), -37 + row * 10, 1 + row * .12f, () =>
                    Shape(c, "-4.6,0 -3.4,-5 1,-8.4! 4.2,-4 4.4,1 0,3", Hex("#FBF4E2"), 1.5f), 1, 14 * Hash(i + row * 9) - 7);
        for (int i = 0; i < 12; i++) // skins
        {
            float x = 34 + 40 * Hash(i * 3), y = -24 + 26 * Hash(i * 7);
            Line(c, [x, y, x + 4, y - 3, x + 9, y - 1], 3.2f, Mix(Hex("#F3E9DC"), Hex("#C9A2B4"), Hash(i)), .4f, .5f, i);
        }
    }

    /// <summary>For a wrist, and three fingers on it.</summary>
    static void PulseTable(SKCanvas c)
    {
        Shadow(c, 34);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 26, 1, side * 24, -44, 7, Wood);
        Box(c, -38, -50, 38, -42, plank, 2.4f);
        Shape(c, "-22,-50! -26,-56 -20,-62 0,-63 20,-62 26,-56 22,-50!", Hex("#B5564A"), 2.2f);
        Line(c, "-19,-55 0,-57 19,-55", 2, Hex("#F3D58A"), .1f, .1f);
    }

    /// <summary>What stood under its leg has been asked for.</summary>
    static void CrookedTable(SKCanvas c)
    {
        var soup = Hex("#C98F3E");
        Shadow(c, 70);
        Oval(c, 58, 2, 24, 5, InkC.A(.8f));
        Oval(c, 58, 2, 22, 4, soup);
        At(c, 0, 0, 1, () =>
        {
            Beam(c, -54, 8, -54, -38, 8, Wood);
            Beam(c, 54, -10, 54, -38, 8, Wood);
            Box(c, -68, -48, 68, -38, plank, 2.6f);
            Small(c, "ricebowl", -30, -46);
            At(c, 52, -54, 1, () => Small(c, "emptybowl", 0, 8), 1, 62);
        }, 1, 10);
        Shape(c, "60,-44 68,-38 68,-16 64,1! 56,1! 60,-16 58,-30", soup, 1.8f);
        foreach (var (x, y) in ((float, float)[])[(78, -26), (74, -8), (50, -6)])
            Oval(c, x, y, 2.6f, 3.8f, soup);
    }

    /// <summary>On its side; somebody has cut his advice into the bottom.</summary>
    static void TurnedTable(SKCanvas c)
    {
        Shadow(c, 52);
        foreach (float y in (float[])[-60, -16])
            Beam(c, 14, y, 56, y - 4, 8, Wood);
        Shape(c, "-40,0! -34,-74! 24,-76! 18,0!", plank, 2.8f);
        for (int i = 0; i < 3; i++)
            Letters.Write(c, "别坐下"[i].ToString(), -9 + i * .8f, -50 + i * 20, 17, Hex("#5A3826"), SKTextAlign.Center, bold: true);
        Shape(c, "-46,2! -40,-76! -33,-76! -39,2!", Wood, 2.2f);
    }

    /// <summary>Six stools, six heights.</summary>
    static void TeaShed(SKCanvas c)
    {
        Fronts.StreetThings.Shelter(c, 120, 104, Hex("#B79B62"), "茶");
        Fronts.StreetThings.Table(c, 0, 74, "tea", "tea_red", "tea");
        foreach (var (x, high) in ((float, float)[])[(-140, 30), (-104, 44), (-66, 24), (66, 38), (104, 20), (140, 50)])
            Item(c, "stool", x, 6, high);
    }

    /// <summary>Whoever has drunk goes on standing there for a while.</summary>
    static void PorridgeShed(SKCanvas c)
    {
        Fronts.StreetThings.Shelter(c, 78, 104, Hex("#B79B62"), "粥");
        Fronts.StreetThings.Table(c, 0, 54, "congee", "congee");
        foreach (float x in (float[])[-18, 18])
            Places.Furniture.Steam(c, x, -56, Hex("#FBF7EC"), .5f);
    }

    /// <summary>Head down, as they are set before a meal, and so that each is read by whoever stands behind it.</summary>
    /// <param name="nature">The leader's, who stands next to the middle: his bowl says it in one word, 巧 if he is 机灵.</param>
    static void OwnBowls(SKCanvas c, string nature)
    {
        const int leader = 2;
        char[] words = [.. "直阴巧狠厚"];
        if (Array.IndexOf(words, nature.FirstOrDefault()) is >= 0 and var own)
            (words[leader], words[own]) = (words[own], words[leader]);
        Shadow(c, 200);
        Table(c, 206);
        foreach (var (x, word) in ((float[])[-172, -116, -52, 108, 172]).Zip(words))
            Item(c, $"bowlfoot-{word}", x, OnTable + 4, 45);
    }

    /// <summary>Two, and nobody has slept in them yet.</summary>
    static void FreshBeds(SKCanvas c)
    {
        foreach (int side in (int[])[-1, 1])
            At(c, side * 80, 0, 1, () =>
            {
                Shadow(c, 70);
                Places.Furniture.Bed(c, -72, 72, 2, side < 0 ? Hex("#D9705A") : Hex("#6F9FC0"));
            });
    }

    /// <summary>Nobody has asked him to put a bowl there.</summary>
    static void KeptSeat(SKCanvas c)
    {
        Shadow(c, 46);
        Item(c, "stool", -14, 3, 84);
        Small(c, "ricebowl", -14, 10); // right before it
        foreach (float x in (float[])[-20, -14, -8])
            Line(c, [x, -14, x - 3, -20, x + 2, -25, x - 1, -31], 2.6f, Cream.A(.9f), .3f, .6f);
    }

    /// <summary>Somebody has got up from its other end, and over it went.</summary>
    static void TippedBench(SKCanvas c)
    {
        Shadow(c, 66);
        foreach (var (x, lean) in ((float, float)[])[(-52, -8), (50, 8)])
        {
            Beam(c, x + 7, -12, x + 9 + lean, -40, 6, Mix(Wood, InkC, .25f)); // those of the far side
            Beam(c, x - 4, -6, x - 6 + lean, -36, 7, Wood);
        }
        Shape(c, "-70,0! -62,-14! 62,-14! 70,0!", plank, 2.6f);
        Box(c, -70, -1, 70, 7, Mix(plank, InkC, .2f), 2.4f);
    }

    /// <summary>However many there are to sit on them.</summary>
    static void SixStools(SKCanvas c)
    {
        Oval(c, 0, 0, 150, 9, InkC.A(.26f), 4);
        for (int i = 0; i < 6; i++)
            Item(c, "stool", -130 + i * 52, 4, 54);
    }

    /// <summary>Whoever has carried his door up here has a bed for four.</summary>
    static void DoorBed(SKCanvas c)
    {
        Shadow(c, 106);
        Shape(c, "-112,0! -94,-92! 94,-92! 112,0!", plank, 2.8f);
        foreach (float x in (float[])[-44, 0, 44])
            Line(c, [x, -91, x * 1.2f, -2], 2, InkC.A(.45f), 0, 0);
        for (int i = 0; i < 4; i++)
        {
            float x = -66 + i * 44;
            Shape(c, P($"{x - 19},-50! {x - 18},-68 {x - 12},-73! {x + 12},-73! {x + 18},-68 {x + 19},-50!"), Hex("#E4DAC4"), 2);
            c.Save();
            c.ClipRect(new(x - 30, -110, x + 30, -38));
            var look = Body.Bareheaded(RandomLook.Create(i * 5 + 3, i % 2 == 1, 34 + i * 11));
            var who = new Body(c, look, StandingPoses.All["stand"] with { Feels = Feeling.Asleep }, looksRight: false);
            c.Translate(x, -56);
            c.Scale(.9f, .76f); // seen from their feet
            At(c, 0, 0, 1, () => At(c, 0, -who.Eyes.Y, 1, who.Paint), 1, i % 2 * 14 - 7);
            c.Restore();
        }
        Shape(c, "-98,-40! -92,-45 -44,-47 0,-43 44,-47 92,-45 98,-40! 106,-6 96,-2 -96,-2 -106,-6", Hex("#6B86A0"), 2.6f);
        Line(c, "-97,-40 -44,-43 0,-39 44,-43 97,-40", 5, Hex("#F8F1DF"), .02f, .02f);
        for (int i = 0; i < 16; i++)
            At(c, -84 + i % 8 * 24, -27 + i / 8 * 13, 1, () => Shape(c, "-3,0! 0,-3! 3,0! 0,3!", Hex("#F3E7CB"), 1));
    }
}
