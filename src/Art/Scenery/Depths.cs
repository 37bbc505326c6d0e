using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Scenery;

/// <summary>
/// What lies below the land, "scene_" and the id of the place. It is dark there at any hour: a lamp shines where the party
/// stands, and nobody sees what is further off.
/// </summary>
static partial class Depths
{
    /// <summary>The feet of the wall; whoever fights needs more room before it.</summary>
    const float Floor = 470, FloorOfFights = 272, Low = H + Floor - FloorOfFights;

    static readonly Dictionary<string, Action<SKCanvas, float>> all = new()
    {
        ["hongshi"] = Mine, ["fenxia"] = Tomb, ["shadi"] = Inn, ["chenchuan"] = Wreck, ["shuisheng"] = Grotto,
        ["jiujiao"] = Cellar, ["laoqu"] = Drain,
    };

    public static IEnumerable<string> Names => all.Keys;

    public static void Paint(SKCanvas c, string place) => all[place](c, 0);

    /// <summary>The same place from further away, with the light where people fight.</summary>
    public static void PaintFight(SKCanvas c, string place)
    {
        c.Translate(0, FloorOfFights - Floor);
        all[place](c, Floor - FloorOfFights);
    }

    /// <summary>Red rock behind timber, and rails that still shine.</summary>
    static void Mine(SKCanvas c, float down)
    {
        var e = new Evening(c);
        Paper(c, new(0, 0, W, H), Hex("#A8705A"), Hex("#A2644C"), .9f);
        for (int i = 0; i < 70; i++) // what the pickaxes left
        {
            float x = W * Hash(i * 3 + 1), y = 120 + 340 * Hash(i * 7 + 2);
            Line(c, [x, y, x + 20, y + 14 + 10 * Hash(i), x + 26 + 30 * Hash(i + 4), y + 10], 3.4f, InkC.A(.3f), .2f, .7f, i);
        }
        foreach (var (y, seed) in ((float, int)[])[(190, 2), (262, 5), (330, 7), (404, 11)]) // veins of ore
            Line(c, [-20, y, 380, y + 26 * Hash(seed), 800, y - 18, 1280, y + 30 * Hash(seed + 1), 1640, y - 10, W + 20, y + 18], 9,
                Hex("#D98A5A").A(.5f), .1f, .1f, seed, 3);
        Ground(c, Hex("#A98268"), Hex("#7E5C4A"));
        Rubble(c, Hex("#A2583F"));
        for (int i = 0; i < 18; i++) // sleepers, nearer and longer
        {
            float near = i / 14f, y = Floor + 40 + 560 * near * near, half = 90 + 330 * near;
            Beam(c, 960 - half, y, 960 + half, y, 10 + 22 * near, Hex("#7A553C"));
        }
        foreach (int side in (int[])[-1, 1])
            Line(c, [960 + side * 62, Floor + 30, 960 + side * 300, Low], 13, Hex("#8E9290"), .1f, 0);
        foreach (var (x, size) in ((float, float)[])[(470, 1f), (1450, 1f), (250, 1.5f), (1670, 1.5f)])
            Beam(c, x, Floor + 60 * size * size, x + (x < 960 ? 18 : -18) * size, 70, 34 * size, Hex("#7E5436"));
        Beam(c, 430, 112, 1490, 104, 40, Hex("#8A5C3C"));
        Beam(c, 160, 60, 1760, 48, 54, Hex("#7E5436"));
        foreach (var (x, y, size) in ((float, float, float)[])[(380, 560, 1.1f), (1560, 580, 1.3f), (1380, 506, .6f), (330, 900, 1.6f), (1600, 930, 1.8f)])
            Rock(c, x, y, size, (int)x, Hex("#9A4E3A"));
        Lamplight(c, down, "#F2C89A", "#3E3038");
        Lamps(c, e, (560, 128), (1360, 124), (960, 118));
    }

    /// <summary>A dining hall for somebody who has been waiting for guests for a long time.</summary>
    static void Tomb(SKCanvas c, float down)
    {
        var e = new Evening(c);
        Paper(c, new(0, 0, W, H), Hex("#8F8674"), Hex("#A2957C"), .8f);
        for (int row = 0; row < 12; row++)
            for (int i = -1; i < 17; i++)
                Line(c, [i * 122 + row % 2 * 60, 60 + row * 36, i * 122 + row % 2 * 60 + 112, 61 + row * 36], 2.6f, InkC.A(.3f), 0, 0, i + row * 9);
        Box(c, -20, 196, W + 20, 300, Hex("#B98C5A"), 4); // the guests of the frieze bring dishes
        for (int i = 0; i < 13; i++)
        {
            float x = 130 + i * 139;
            Shape(c, P($"{x - 16},290! {x - 22},250 {x - 8},232! {x + 8},232! {x + 22},250 {x + 16},290!"),
                Hex(i % 3 == 0 ? "#8E3B2C" : i % 3 == 1 ? "#4E6A62" : "#7A5A34"), 2);
            Spot(c, x, 222, 11, Hex("#3B2F28"));
            Line(c, [x + 14, 252, x + 34, 246], 6, Hex("#3B2F28"), 0, 0, i);
            Oval(c, x + 42, 240, 15, 6, Hex("#E8D9B4"));
        }
        Ground(c, Hex("#A39680"), Hex("#80745F"));
        for (int i = -10; i < 30; i++)
            Line(c, [960 + (i * 96 - 960) * .7f, Floor, 960 + (i * 96 - 960) * 1.7f, Low], 3, InkC.A(.3f), 0, 0, i + 20);
        for (int row = 1; row < 8; row++)
            Line(c, [0, Floor + row * row * 10, 960, Floor + row * row * 10 + 2, W, Floor + row * row * 10], 3, InkC.A(.26f), 0, 0, row);
        Shape(c, P($"800,{Floor}! 1120,{Floor}! 1330,{Low}! 590,{Low}!"), Hex("#9C3B2E"), 3.4f);
        foreach (int side in (int[])[-1, 1])
            foreach (var (dx, size) in ((float, float)[])[(470, 1f), (690, 1.35f), (900, 1.8f)])
            {
                float x = 960 + side * dx, foot = Floor + 40 * size * size;
                Shape(c, P($"{x - 34 * size},{foot}! {x - 26 * size},{20}! {x + 26 * size},{20}! {x + 34 * size},{foot}!"), Hex("#7D3A2C"), 4);
                Box(c, x - 46 * size, foot - 24 * size, x + 46 * size, foot + 8, Hex("#8E8674"), 3.4f);
            }
        Lamplight(c, down, "#F0CFA0", "#3C3640");
        foreach (float x in (float[])[580, 1340]) // clay hands hold the lamps
        {
            e.Light(x, 366, 190);
            Shape(c, P($"{x - 26},400! {x - 14},412 {x + 14},412 {x + 26},400! {x},394"), Hex("#C9A24E"), 2.6f);
        }
    }

    /// <summary>An inn that the desert has moved into, one storey after the other.</summary>
    static void Inn(SKCanvas c, float down)
    {
        var e = new Evening(c);
        Paper(c, new(0, 0, W, H), Hex("#A98A5E"), Hex("#B89A6A"), .8f);
        c.Save();
        c.RotateDegrees(-1.6f, 960, 400); // the house leans, and has for years
        for (int i = -1; i < 40; i++)
            Line(c, [i * 52, -40, i * 52 + 3, 300, i * 52, 640], 3.4f, InkC.A(.3f), 0, 0, i + 3);
        foreach (float x in (float[])[350, 700, 1220, 1570])
            Beam(c, x, -60, x, 640, 34, Hex("#7E5436"));
        Beam(c, -60, 150, W + 60, 150, 38, Hex("#7E5436"));
        foreach (float x in (float[])[525, 1395]) // windows: behind them there is sand up to the top
        {
            Box(c, x - 96, 210, x + 96, 384, Hex("#6E4A30"), 4);
            Box(c, x - 80, 226, x + 80, 368, Hex("#E0B870"), 2.4f);
            for (int i = 0; i < 6; i++)
                Line(c, [x - 78, 250 + i * 22, x - 20, 242 + i * 22 + 8 * Hash(i), x + 78, 252 + i * 22], 3, Hex("#A97A3C").A(.7f), .1f, .3f, i);
            foreach (int bar in (int[])[-40, 0, 40])
                Line(c, [x + bar, 226, x + bar, 368], 6, Hex("#6E4A30"), 0, 0);
        }
        c.Restore();
        using (var sand = Sp($"-40,{Floor - 90}! 180,{Floor - 96} 420,{Floor - 10} 700,{Floor + 6} 1100,{Floor - 4} "
            + $"1420,{Floor - 20} 1700,{Floor - 130} 1960,{Floor - 150}! 1960,{Low}! -40,{Low}!", closed: true))
        {
            Wash(c, sand, Hex("#D9B270"), .3f, 26, .3f);
            Outline(c, sand, 4, InkC.A(.6f), 4);
        }
        for (int i = 0; i < 60; i++) // ripples
        {
            float near = Hash(i * 5), x = W * Hash(i * 3 + 1), y = Floor + 30 + 560 * near, wide = 60 + 160 * near;
            Line(c, [x - wide, y, x - wide * .3f, y - 7, x + wide * .4f, y + 5, x + wide, y], 3 + 3 * near, Hex("#A97A3C").A(.5f), .5f, .5f, i, 1);
        }
        foreach (var (x, foot) in ((float, float)[])[(430, Floor + 30), (1500, Floor + 10)]) // and it comes still
        {
            for (int i = 0; i < 14; i++)
                Line(c, [x + 9 * (Hash(i) - .5f), -10, x + 10 * (Hash(i + 3) - .5f), foot * .5f, x + 26 * (Hash(i + 5) - .5f), foot],
                    4, Hex("#EBC888").A(.7f), 0, .2f, i);
            Shape(c, P($"{x - 130},{foot + 16}! {x - 40},{foot - 26} {x},{foot - 46} {x + 44},{foot - 24} {x + 130},{foot + 18}!"), Hex("#E3BC78"), 2.6f);
        }
        Lamplight(c, down, "#F4D2A2", "#46383A");
        Lamps(c, e, (700, 186), (1220, 172));
    }

    /// <summary>The inside of a ship under water. One breathes all the same.</summary>
    static void Wreck(SKCanvas c, float down)
    {
        Paper(c, new(0, 0, W, H), Hex("#7FB0A8"), Hex("#5E8A86"), .8f);
        for (int row = 0; row < 15; row++)
            Line(c, [-20, 40 + row * 34, 480, 20 + row * 36, 960, 12 + row * 36, 1440, 20 + row * 36, W + 20, 40 + row * 34], 3.4f, InkC.A(.34f), 0, 0, row, 1);
        for (int i = 0; i < 11; i++) // ribs
        {
            float x = 960 + (i - 5) * 172, bend = (i - 5) * 22;
            Beam(c, [x + bend * 2.2f, -30, x + bend, 180, x, 360, x - bend * .5f, Floor + 30], 40, 31, Hex("#8A6A50"), 0, 0, i);
        }
        Ground(c, Hex("#8E7A60"), Hex("#6A6252"));
        for (int i = -8; i < 28; i++)
            Line(c, [960 + (i * 104 - 960) * .8f, Floor, 960 + (i * 104 - 960) * 1.6f + 60, Low], 4, InkC.A(.4f), 0, 0, i + 20);
        // weed
        foreach (var (x, high, seed) in ((float, float, int)[])[(440, 190, 1), (486, 130, 2), (1470, 210, 3), (1424, 120, 4), (1520, 150, 5), (390, 110, 6)])
            Line(c, [x, Floor + 60, x - 16, Floor + 60 - high * .4f, x + 14, Floor + 60 - high * .7f, x - 10, Floor + 60 - high], 15,
                Hex("#4E7A58"), .1f, .7f, seed, 2);
        foreach (var (x, y, size) in ((float, float, float)[])[(380, 590, .8f), (1560, 600, 1), (1300, 530, .4f)])
            Rock(c, x, y, size, (int)x, Hex("#8E9A88"));
        Lamplight(c, down, "#C4EEDC", "#24404E");
        foreach (var (x, wide) in ((float, float)[])[(560, 90), (880, 60), (1240, 110)]) // the day, through a crack
            Fill(c, P($"{x},-20! {x + wide * .5f},-20! {x + wide * 1.9f + 130},{Floor + 120}! {x + 90},{Floor + 120}!"), Hex("#CFF2E4").A(.16f), 16);
        for (int i = 0; i < 44; i++)
        {
            float x = 420 + 1090 * Hash(i * 3), y = 130 + 470 * Hash(i * 7), r = 3 + 7 * Hash(i);
            Spot(c, x, y, r, Hex("#E4FBF4").A(.22f));
            Spot(c, x - r * .3f, y - r * .3f, r * .3f, Hex("#FFFFFF").A(.7f));
        }
    }

    /// <summary>Limestone, mist, and water that one hears on the wrong side.</summary>
    static void Grotto(SKCanvas c, float down)
    {
        var e = new Evening(c);
        Paper(c, new(0, 0, W, H), Hex("#8FA3AC"), Hex("#A9B8B8"), .8f);
        for (int i = 0; i < 9; i++)
            Mist(c, 200 + i * 190, 300 + 90 * Hash(i), 210, 60, Hex("#E4ECEA"), .5f, 46);
        for (int i = 0; i < 34; i++) // stone that grows down
        {
            float x = 30 + i * 57 + 30 * Hash(i), far = Math.Abs(x - 960) / 960;
            float high = 90 + 150 * Hash(i * 3) + 190 * far, half = 15 + 26 * Hash(i + 7) + 14 * far;
            using var stone = Sp(P($"{x - half * 1.5f},-30! {x - half},{high * .4f} {x - half * .34f},{high * .84f} {x - half * .1f},{high} ")
                + P($"{x + half * .16f},{high - 2} {x + half * .36f},{high * .8f} {x + half},{high * .36f} {x + half * 1.5f},-30!"), closed: true);
            Wash(c, stone, Mix(Hex("#7C8E98"), Hex("#AEBAB8"), Hash(i * 5)), .5f, 10, .3f, i);
            Outline(c, stone, 3, InkC.A(.7f), i);
        }
        Ground(c, Hex("#97A6A4"), Hex("#7C8E92"));
        Rubble(c, Hex("#90A0A6"));
        foreach (var (banks, seed) in ((string, int)[])[("-60,640! 160,604 350,612 424,654 370,720 260,790 -60,800!", 4),
            ("1980,610! 1740,596 1560,606 1496,644 1560,700 1700,760 1980,780!", 7)])
        {
            using var pool = Sp(banks, closed: true);
            Wash(c, pool, Hex("#4E7C8A"), .4f, 16, .2f, seed);
            Outline(c, pool, 3.4f, InkC.A(.6f), seed);
        }
        foreach (var (x, high, half) in ((float, float, float)[])
        [
            (410, 150, 26), (470, 90, 18), (1500, 170, 28), (1440, 80, 17), (330, 210, 36), (1600, 240, 40),
        ])
            Shape(c, P($"{x - half * 1.6f},{Floor + 70}! {x - half},{Floor + 66 - high * .2f} {x - half * .5f},")
                + P($"{Floor + 70 - high * .66f} {x - half * .2f},{Floor + 70 - high} {x + half * .25f},{Floor + 72 - high} ")
                + P($"{x + half * .55f},{Floor + 70 - high * .6f} {x + half},{Floor + 66 - high * .22f} {x + half * 1.7f},{Floor + 70}!"), Hex("#93A4A8"), 3);
        Lamplight(c, down, "#D8DEE4", "#363F5E");
        foreach (var (x, y) in ((float, float)[])[(230, 700), (330, 654), (1590, 656), (1700, 700)]) // where a drop fell
            foreach (float r in (float[])[16, 34, 56])
            {
                using var ring = OvalPath(x, y, r, r * .3f);
                Outline(c, ring, 2.4f, Hex("#D4ECF0").A(.5f), (int)r);
            }
        foreach (var (x, y) in ((float, float)[])[(600, 480), (628, 486), (1310, 482), (1338, 490), (1290, 494)]) // who came to listen left a candle
        {
            e.Light(x, y - 26, 80, "#5E4416");
            Line(c, [x, y, x, y - 18], 8, Hex("#F2E4C0"), 0, 0);
            Line(c, [x, y - 18, x - 2, y - 26, x + 1, y - 36], 7, Hex("#FFC860"), .3f, .8f);
        }
        Mist(c, 960, Floor + 16, 700, 16, Hex("#CBD8E4"), .34f, 22);
    }

    static void Ground(SKCanvas c, SKColor far, SKColor near)
    {
        Paper(c, new(0, Floor, W, Low), far, near, .9f);
        Line(c, [-20, Floor, 500, Floor + 3, 1300, Floor - 2, W + 20, Floor + 1], 5, InkC.A(.7f), 0, 0, 3, 1);
        Mist(c, 960, Floor + 8, 1000, 9, InkC, .3f, 9);
    }

    /// <summary>Rubble where the wall meets the ground.</summary>
    static void Rubble(SKCanvas c, SKColor colour)
    {
        for (int i = 0; i < 44; i++)
        {
            float x = W * (i + .6f * Hash(i)) / 44, half = 16 + 30 * Hash(i * 3), high = 10 + 24 * Hash(i * 7);
            Shape(c, P($"{x - half},{Floor + 12}! {x - half * .8f},{Floor + 10 - high * .7f} {x - half * .2f},")
                + P($"{Floor + 10 - high} {x + half * .5f},{Floor + 12 - high * .8f} {x + half},{Floor + 12}!"),
                Mix(colour, InkC, .16f * Hash(i + 5)), 2.4f);
        }
    }

    /// <summary>The party's own light: it ends before the corners do.</summary>
    static void Lamplight(SKCanvas c, float down, string near, string far)
    {
        c.Save();
        c.Translate(960, 500 + down);
        c.Scale(1, .62f);
        using (var shade = SKShader.CreateRadialGradient(default, 1060, [Hex(near), Mix(Hex(near), Hex(far), .34f), Hex(far)], [0, .46f, 1],
            SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = shade, BlendMode = SKBlendMode.Modulate })
            c.DrawPaint(paint);
        c.Restore();
    }

    static void Lamps(SKCanvas c, Evening e, params ReadOnlySpan<(float X, float Y)> lamps)
    {
        foreach (var (x, y) in lamps)
        {
            e.Light(x, y + 40, 210);
            Lantern(c, x, y + 14, 2);
        }
    }
}
