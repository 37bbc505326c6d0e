namespace Songfeng.Art.Scenery;

/// <summary>What lies below the streets of towns.</summary>
static partial class Depths
{
    static readonly SKColor brick = Hex("#B07E62");

    /// <summary>A vault that each owner has dug a little further, and his wine on both sides. No lamp hangs there: stories count each that burns.</summary>
    static void Cellar(SKCanvas c, float down)
    {
        Paper(c, new(0, 0, W, H), brick, Mix(brick, Cream, .2f), .8f);
        Courses(c, 34, 86);
        foreach (float x in (float[])[-60, 420, 1500, 1980]) // the vault rests on these
        {
            Shape(c, P($"{x - 74},{Floor + 14}! {x - 62},210! {x - 120},90 {x - 250},-30! {x + 250},-30! {x + 120},90 {x + 62},210! {x + 74},{Floor + 14}!"),
                Mix(brick, InkC, .14f), 4);
            Box(c, x - 82, 196, x + 82, 226, Mix(brick, Cream, .3f), 3.4f);
        }
        Ground(c, Hex("#A98E72"), Hex("#836850"));
        foreach (var (foot, size, from) in ((float, float, float)[])[(Floor + 26, 44, 410), (Floor + 60, 54, 360)])
            for (float x = from; x < 1960 - from; x += size * 2.2f)
                if (Math.Abs(x - 960) > 520) // before the rest of the wall stands what tells the rooms apart
                    WineJar(c, x, foot, size);
        foreach (var (x, foot, size) in ((float, float, float)[])[(250, 650, 96), (80, 760, 126), (1670, 650, 96), (1850, 760, 126)])
            WineJar(c, x, foot, size);
        for (int i = 0; i < 30; i++) // straw that fell off the jars
        {
            float x = 380 + 1160 * Hash(i * 3), y = Floor + 60 + 480 * Hash(i * 7);
            Line(c, [x, y, x + 34 * (Hash(i) - .5f), y + 9], 4, Straw.A(.6f), 0, .3f, i);
        }
        Lamplight(c, down, "#F6D2A0", "#40302E");
    }

    /// <summary>An old watercourse; the town has been built over it and has forgotten where it goes.</summary>
    static void Drain(SKCanvas c, float down)
    {
        Paper(c, new(0, 0, W, H), Hex("#8C9488"), Hex("#A3A898"), .8f);
        Courses(c, 58, 150);
        foreach (int side in (int[])[-1, 1]) // from where the water comes
            At(c, 960 + side * 470, Floor + 8, 1, () =>
            {
                Shape(c, "-92,0! -92,-70 -54,-120 0,-134 54,-120 92,-70 92,0!", Hex("#A9AE9E"), 3.4f);
                Fill(c, "-64,0! -64,-60 -36,-94 0,-102 36,-94 64,-60 64,0!", Hex("#2A3434"));
            });
        Ground(c, Hex("#98A092"), Hex("#788278"));
        foreach (var (banks, seed) in ((string, int)[])
        [
            ($"428,{Floor + 6}! 552,{Floor + 6}! 480,540 400,600 310,730 190,{Low}! -60,{Low}! -60,640 240,580 390,520", 4),
            ($"1492,{Floor + 6}! 1368,{Floor + 6}! 1440,540 1520,600 1610,730 1730,{Low}! 1980,{Low}! 1980,640 1680,580 1530,520", 7),
        ])
        {
            using var water = Sp(banks, closed: true);
            Wash(c, water, Hex("#4E7C80"), .4f, 16, .2f, seed);
            Outline(c, water, 3.4f, InkC.A(.6f), seed);
        }
        for (int i = 0; i < 26; i++)
        {
            float near = Hash(i * 5), side = i % 2 == 0 ? -1 : 1, x = 960 + side * (640 + 200 * near), y = 560 + 250 * near;
            Line(c, [x - 40, y, x - 8, y - 5, x + 20, y + 3, x + 52, y], 3, Hex("#BCD8D4").A(.5f), .4f, .4f, i);
        }
        foreach (var (x, y, size) in ((float, float, float)[])[(250, 560, .8f), (1690, 566, .9f)])
            Rock(c, x, y, size, (int)x, Hex("#8E9A88"));
        Lamplight(c, down, "#D2E0CC", "#2C3C40");
        foreach (var (x, wide) in ((float, float)[])[(470, 70), (1370, 84)]) // a grating in the street above
        {
            Fill(c, P($"{x},-20! {x + wide},-20! {x + wide * 1.6f + 60},{Floor + 130}! {x + 10},{Floor + 130}!"), Hex("#F2EED0").A(.2f), 14);
            for (int bar = 0; bar < 4; bar++)
                Line(c, [x + wide * bar / 3, -10, x + wide * bar / 3, 34], 9, InkC.A(.8f), 0, 0, bar);
        }
    }

    /// <summary>Stones or bricks, each row half a stone further.</summary>
    static void Courses(SKCanvas c, float high, float wide)
    {
        for (int row = 0; row * high < Floor; row++)
        {
            Line(c, [-20, row * high, W / 2, row * high + 2, W + 20, row * high], 2.4f, InkC.A(.26f), 0, 0, row);
            for (float x = row % 2 * wide / 2; x < W; x += wide)
                Line(c, [x, row * high, x + 1, (row + 1) * high], 2.4f, InkC.A(.2f), 0, 0, (int)x + row);
        }
    }

    static void WineJar(SKCanvas c, float x, float foot, float r) => At(c, x, foot, r / 50, () =>
    {
        LooseThings.Tell(c, new(-50, -105, 50, 0));
        Oval(c, 0, 0, 45, 8, InkC.A(.35f), 4);
        Shape(c, "-21,-93! -43,-75 -50,-50 -41,-20 -25,0! 25,0! 41,-20 50,-50 43,-75 21,-93!", Hex("#8A5238"), 3);
        Shape(c, "-24,-88! -22,-101 0,-105 22,-101 24,-88!", Hex("#B84A36"), 2.6f); // cloth over its mouth
        Box(c, -18, -66, 18, -30, Hex("#D8A24A"), 2.4f);
        Letters.Write(c, "酒", 0, -38, 28, InkC, SKTextAlign.Center, bold: true);
    });
}
