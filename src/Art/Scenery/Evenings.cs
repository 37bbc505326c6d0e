using static Songfeng.Art.Fronts.StreetThings;
using static Songfeng.Art.Places.Props;
using static Songfeng.Art.Scenery.Evening;
using static Songfeng.Art.Scenery.Land;
using static Songfeng.Art.Scenery.Mountains;
using static Songfeng.Art.Scenery.Pigments;

namespace Songfeng.Art.Scenery;

/// <summary>
/// The grounds of festivals and feasts, "scene_" and the id of the story that is told there. The lowest quarter is quiet: the
/// sheet with the words lies over it.
/// </summary>
static class Evenings
{
    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["black-water"] = BlackWater, ["shadows"] = Shadows, ["lanterns"] = Lanterns, ["tide"] = Tide, ["stars"] = Stars,
        ["ask-first-bowl"] = Gatherings.NewRice, ["dinner"] = Gatherings.NewYear, ["wedding"] = Gatherings.Wedding, ["contest"] = Gatherings.Contest,
    };

    /// <summary>The water is black for one night: fires on the shallows, and nobody knows anybody.</summary>
    static void BlackWater(SKCanvas c)
    {
        var (e, s) = (new Evening(c), Season.In("spring"));
        Paper(c, new(0, 0, W, H), s.Sky, s.Ground, .8f);
        Mountain(c, -40, W + 40, 430, "120,330,260 430,250,200 1500,260,220 1800,350,260", s.Near, s.Foot, .62f, 5, .6f, 1, true);
        using (var cliff = Sp("600,440! 640,330 700,262! 770,240 820,196! 880,188 906,206! 1010,204 1040,184! 1110,196 1160,250! 1230,270 1290,340 1330,440!", true))
        {
            Wash(c, cliff, Hex("#8C968C"), .5f, 20, .3f, 4);
            c.Save();
            c.ClipPath(cliff);
            for (int i = 0; i < 34; i++)
                Line(c, [620 + 680 * Hash(i * 3), 210 + 90 * Hash(i), 614 + 680 * Hash(i * 3), 270 + 90 * Hash(i), 626 + 680 * Hash(i * 3), 340 + 90 * Hash(i)], 5, InkC.A(.24f), .2f, .6f, i, 2);
            c.Restore();
            Outline(c, cliff, 4.4f, InkC.A(.8f), 5, .8f);
        }
        for (int i = 0; i < 46; i++) // the fall behind the bridge
            Line(c, [908 + i * 2.2f, 202 + 8 * Hash(i), 902 + i * 2.5f, 300, 886 + i * 3.2f + 6 * Hash(i), 430], 4 + 4 * Hash(i + 3), Hex("#FBFAF4").A(.4f + .45f * Hash(i * 5)), .1f, .2f, i, 2);
        Mist(c, 960, 428, 210, 26, Hex("#F4F3EA"), .8f, 16);
        e.House("bridge-断口", 960, 484, 1000);
        using (var river = Sp("590,474! 1330,474! 1372,512 1520,520 1560,560 1730,572 1790,616 1900,626 1990,668! 1990,1130! -70,1130! -70,676! 60,622 160,610 240,566 380,556 430,516 560,506", true))
        {
            Wash(c, river, Hex("#5C6A6C"), .5f, 26, .08f);
            c.Save();
            c.ClipPath(river);
            Water(c, 0, W, 480, 1080, Hex("#E4E6DC"), 6);
            c.Restore();
        }
        foreach (var (x, y, rx) in ((float, float, float)[])[(420, 600, 190), (760, 556, 120), (1190, 560, 130), (1530, 606, 200), (960, 716, 420), (190, 740, 240), (1740, 744, 240)])
        {
            using (var shoal = Sp(P($"{x - rx},{y + 4} {x - rx * .7f},{y - rx * .1f} {x - rx * .2f},{y - rx * .15f} {x + rx * .3f},{y - rx * .12f} {x + rx * .8f},{y - rx * .13f} {x + rx * 1.04f},{y - 2} {x + rx * .6f},{y + rx * .13f} {x},{y + rx * .11f} {x - rx * .5f},{y + rx * .15f}"), true))
            {
                Fill(c, shoal, Hex("#E4E6DC").A(.3f), 7);
                Wash(c, shoal, Mix(s.Ground, Earth, .5f), .3f, 8);
            }
            for (int i = 0; i < 11; i++)
                Oval(c, x + rx * (1.5f * Hash(i + (int)x) - .75f), y + rx * .2f * (Hash(i * 3) - .5f), 7, 3.4f, Mix(Stone, InkC, .25f * Hash(i)));
        }
        foreach (var (pose, who, x, y, size, right) in ((string, int, float, float, float, bool)[])
                 [("back", 31, 700, 556, 84, false), ("stand", 12, 820, 560, 84, true), ("back", 7, 1136, 560, 88, false), ("talk", 22, 1248, 562, 88, true),
                  ("sit", 41, 340, 604, 116, true), ("eat", 16, 486, 606, 116, false), ("call", 9, 412, 590, 120, false), ("sit", 28, 1452, 610, 120, true), ("drink", 35, 1600, 612, 122, false),
                  ("back", 18, 1530, 598, 120, false), ("fish", 25, 120, 738, 172, true), ("back", 14, 270, 742, 176, false), ("sit", 33, 1690, 746, 178, true), ("stand", 20, 1812, 744, 178, false)])
            e.Person(pose, who, x, y, size, right);
        e.Darken("#5B6790", "#565F82");
        e.Stars(60, 190);
        foreach (var (x, y, size) in ((float, float, float)[])[(762, 560, .42f), (1192, 562, .42f), (414, 612, .6f), (1528, 616, .62f), (960, 726, 1.12f), (200, 752, .8f), (1752, 756, .8f)])
            e.Fire(x, y, size);
        foreach (int side in (int[])[-1, 1]) // fish on sticks
            for (int i = 0; i < 2; i++)
                At(c, 960 + side * (64 + i * 36), 730, 1, () =>
                {
                    Line(c, "0,6 -16,-78", 5, Wood, 0, .1f);
                    Shape(c, "-4,-14! -18,-24 -24,-44 -18,-62! -4,-50 0,-30 -2,-16! 8,-4! -10,-6!", Hex("#C98A4A"), 2.4f);
                    Line(c, "-18,-30 -4,-36", 2.4f, InkC.A(.6f));
                    Line(c, "-19,-42 -5,-46", 2.4f, InkC.A(.6f));
                }, side);
    }

    /// <summary>The sun behind one's back, a wall of fog ahead: everybody has a giant there, and there is one too many.</summary>
    static void Shadows(SKCanvas c)
    {
        var (e, s) = (new Evening(c), Season.In("summer"));
        Paper(c, new(0, 0, W, H), Hex("#F7E3C8"), Hex("#EBD3B4"), .8f);
        Mountain(c, -60, 560, 860, "40,560,240 250,430,190 420,250,150", Hex("#7E8E92"), s.Foot, .5f, 11, 1.6f, 1, true);
        Mountain(c, 1380, W + 60, 860, "1510,260,150 1690,450,190 1890,580,240", Hex("#7E8E92"), s.Foot, .5f, 17, 1.6f, 1, true);
        for (int i = 0; i < 16; i++) // the fog
            Mist(c, 960 + (Hash(i * 3) - .5f) * 1500, 160 + 470 * Hash(i * 7 + 1), 420, 90, Hex("#FBF4E6"), .5f, 60);
        for (int i = 0; i < 12; i++)
        {
            float x = 322 + i * 116 + 26 * (Hash(i) - .5f), tall = 1 + .16f * Hash(i * 3), y = 636;
            foreach (var (r, colour) in ((float, string)[])[(104, "#C97E72"), (92, "#DDB268"), (80, "#9DB98A"), (68, "#8CA6C0")]) // a glory round every head
            {
                using var ring = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 13, Color = Hex(colour).A(.2f), MaskFilter = Blur(7) };
                c.DrawCircle(x, y - 330 * tall, r, ring);
            }
            bool waves = i is 3 or 8;
            At(c, x, y, tall, () =>
            {
                c.Scale(.84f, 1);
                var shade = Hex("#6E6A7C").A(.4f);
                Fill(c, "-20,-292! -38,-262 -34,-190 -52,-70 -66,10! 66,10! 56,-70 36,-190 40,-262 22,-292!", shade, 6);
                Spot(c, 0, -322, 27, shade, 5);
                Spot(c, 2, -354, 11, shade, 4);
                Line(c, waves ? "-34,-262 -64,-300 -74,-366" : "-34,-262 -58,-206 -46,-150", 27, shade, .1f, .3f, 3, 1, 5);
                Line(c, "34,-262 60,-206 48,-150", 27, shade, .1f, .3f, 4, 1, 5);
                Line(c, "34,-170 78,-176 112,-150 150,-168", 13, shade, .1f, .7f, 5, 2, 4); // a sash in the wind
            }, i % 2 == 0 ? 1 : -1);
        }
        Mist(c, 960, 640, 900, 46, Hex("#FBF4E6"), .9f, 26);
        using (var rock = Sp("-40,700! 120,668 300,676! 420,650 640,662 900,648! 1140,660 1400,646 1560,668! 1760,664 1960,690! 1960,1130! -40,1130!", true))
        {
            Wash(c, rock, Hex("#A89A80"), .5f, 22, .24f, 7);
            Outline(c, rock, 5, InkC.A(.85f), 4, .8f);
        }
        for (int i = 0; i < 40; i++)
        {
            float x = 20 + 1840 * Hash(i * 3), y = 690 + 90 * Hash(i + 5);
            Line(c, [x, y, x + 34, y + 5, x + 60 + 50 * Hash(i), y - 2, x + 110 + 60 * Hash(i), y + 6], 4, InkC.A(.24f), .2f, .6f, i, 2);
        }
        SKColor[] robes = [Hex("#48617A"), Hex("#AD5A45"), Hex("#64806F"), Hex("#7C5058"), Hex("#A5845F"), Hex("#4B4845"), Hex("#716384")];
        for (int i = 1; i < 10; i++) // the other two have names and stand in front
            Figures.Swordsman(c, 372 + i * 118 + 22 * (Hash(i + 2) - .5f), 692 + 8 * Hash(i), 1.34f + .12f * Hash(i * 3), robes[i * 3 % 7], i % 3 == 1);
        using var sun = Gradient(0, 300, 0, H, Hex("#FFD9A0").A(0), Hex("#F2B36A").A(.34f));
        using var warm = new SKPaint { Shader = sun };
        c.DrawRect(0, 300, W, H, warm);
        Trees.PineBranch(c, "-60,60 90,110 230,104 360,150", 20, 10, 56, 5, Pine);
        Trees.PineTree(c, 1800, 700, 1.9f, 6);
    }

    /// <summary>Lanterns on the lake, each with three words that somebody could not say.</summary>
    static void Lanterns(SKCanvas c)
    {
        var (e, s) = (new Evening(c), Season.In("summer"));
        Paper(c, new(0, 0, W, H), s.Sky, s.Ground, .8f);
        Mountain(c, -40, W + 40, 380, "260,150,280 760,110,260 1240,160,280 1720,120,300", s.Far, s.Foot, .46f, 7, 1.4f, .6f);
        Mist(c, 960, 372, 1000, 20, s.Sky, .7f, 20);
        string[] shore = ["house", "inn", "musichouse-听荷楼", "theatre-水戏台", "restaurant", "teahouse", "clothshop"];
        for (int i = 0; i < shore.Length; i++)
            e.House(shore[i], 80 + i * 296, 404 + i % 2 * 6, i == 3 ? 400 : 330);
        using (var lake = Gradient(0, 410, 0, H, Mix(s.Water, Deep, .3f), Deep, Hex("#3F6470")))
        using (var paint = new SKPaint { Shader = lake })
            c.DrawRect(0, 412, W, H, paint);
        Texture(c, new(0, 412, W, H), GroundTex, .3f);
        Line(c, [0, 412, 500, 415, 1200, 410, W, 414], 5, InkC.A(.5f), 0, 0, 4, 1);
        Water(c, -40, W, 420, 1080, Hex("#E8EFEA"), 9);
        foreach (var (x, y, size) in ((float, float, float)[])[(60, 560, 1f), (180, 520, .8f), (1760, 540, .9f), (1870, 586, 1.1f), (330, 486, .6f), (1590, 492, .6f)])
        {
            Oval(c, x - 30 * size, y + 8 * size, 40 * size, 11 * size, Hex("#5E8A5C"));
            Oval(c, x + 34 * size, y + 16 * size, 34 * size, 9 * size, Hex("#4E7A50"));
            Fronts.WaterFronts.Lotus(c, x, y, 1.5f * size);
        }
        using (var pier = Sp("-30,742! 620,734 1300,738 1950,732! 1950,1120! -30,1120!", true))
        {
            Wash(c, pier, Hex("#B08A60"), .5f, 16, .3f);
            Outline(c, pier, 5, InkC.A(.9f), 3);
        }
        for (int i = -6; i < 30; i++)
            Line(c, [960 + (i * 84 - 960) * .92f, 740, 960 + (i * 84 - 960) * 1.5f, 1090], 3, InkC.A(.34f), 0, 0, i);
        foreach (var (x, colour, sign, goods) in ((float, SKColor, string, string[])[])
                 [(214, Hex("#C8452F"), "放灯", ["lantern", "lantern", "lantern"]), (1706, Hex("#4E7A58"), "假药", ["candiedfruit", "honey", "jujube"])])
            At(c, x, 752, 2.1f, () => Stall(c, 0, colour, sign, goods));
        foreach (var (pose, who, x, size, right) in ((string, int, float, float, bool)[])
                 [("kneel", 19, 700, 170, false), ("back", 8, 792, 182, false), ("back", 27, 868, 176, false), ("kneel", 34, 1060, 170, true), ("back", 45, 1142, 180, false), ("lantern", 12, 1236, 182, true)])
            e.Person(pose, who, x, 754, size, right);
        e.Darken("#56659A", "#56628C");
        e.Stars(90, 250);
        e.Moon(420, 116, 38, half: true);
        for (int i = 0; i < 24; i++) // windows in the water
        {
            float x = 30 + 1880 * Hash(i * 3 + 1);
            for (int j = 0; j < 4; j++)
                Line(c, [x - 10 + 6 * j, 424 + j * 13, x, 423 + j * 13, x + 14 - 4 * j, 425 + j * 13], 3, Hex("#FFCE8A").A(.5f - .1f * j), .3f, .4f, i + j);
        }
        for (int i = 0; i < 84; i++) // they drift where the water wants, and around those who watch
        {
            float near = MathF.Pow((i + .5f) / 84, 1.4f), y = 438 + 280 * near, x = 960 + 210 * MathF.Sin(near * 6 + .6f) + (Hash(i * 7 + 3) - .5f) * (900 + 800 * near);
            if (x is > 30 and < 1890 && (y < 470 || x is > 340 and < 1570 && y < 566 || x is > 340 and < 630 or > 1310 and < 1570 or > 930 and < 990))
                Floating(c, x, y, .2f + .62f * near, i);
        }
        foreach (float dx in (float[])[-27, 27]) // two that were tied together
            Floating(c, 962 + dx, 690, .86f, 3);
        Line(c, "946,694 962,700 978,694", 3, Red, 0, 0);
        e.Light(214, 640, 210);
        e.Light(1706, 640, 210);
    }

    static void Floating(SKCanvas c, float x, float y, float size, int seed) => At(c, x, y, size, () =>
    {
        Oval(c, 0, -16, 56, 46, Hex("#FFB858").A(.34f), 16);
        for (int j = 0; j < 4; j++)
            Line(c, [-22 + j * 5, 15 + j * 10, 0, 13 + j * 10, 20 - j * 4, 16 + j * 10], 4.4f, Hex("#FFD08A").A(.62f - .14f * j), .3f, .4f, seed + j);
        Fill(c, "-17,-2! -19,-24 -12,-40! 12,-40! 19,-24 17,-2!", Hex("#FFDD94"));
        Fill(c, "-9,-4! -10,-20 0,-34 10,-20 9,-4!", Hex("#FFF6D8"), 3);
        Fill(c, "-34,-14! -20,-10 -10,-14! 0,-6 10,-14! 20,-10 34,-14! 26,6 0,12 -26,6", seed % 3 == 0 ? Hex("#E28A8C") : seed % 3 == 1 ? Hex("#E8B0A0") : Hex("#D9747A"));
        Line(c, "-34,-14 -26,6 0,12 26,6 34,-14", 2.6f, InkC.A(.7f), 0, 0);
        Line(c, "-17,-4 -19,-24 -12,-40 12,-40 19,-24 17,-4", 2, InkC.A(.55f), 0, 0);
    });

    /// <summary>The moon pulls, the sea comes, the ship of next year stays.</summary>
    static void Tide(SKCanvas c)
    {
        var (e, s) = (new Evening(c), Season.In("autumn"));
        Paper(c, new(0, 0, W, H), Hex("#F4E3C6"), Hex("#E8C79A"), .8f);
        for (int i = 0; i < 9; i++)
            Mist(c, 200 + i * 210, 300 + 80 * Hash(i), 260, 16, Hex("#F6EBD6"), .6f, 12);
        using (var sea = Gradient(0, 420, 0, 800, Hex("#9DB9B8"), Deep, Hex("#3F6670")))
        using (var paint = new SKPaint { Shader = sea })
            c.DrawRect(0, 420, W, 700, paint);
        Texture(c, new(0, 420, W, H), GroundTex, .3f);
        Line(c, [0, 421, 900, 419, W, 422], 4, InkC.A(.45f), 0, 0, 3, 1);
        Water(c, -40, W, 430, 700, Hex("#F1F1E6"), 12);
        // The wall of water, from one end of the bay to the other.
        using (var wall = Sp("-40,560! -40,516! 120,500 300,512 520,486 760,500 980,478 1240,494 1460,474 1700,490 1960,470! 1960,566! 1640,590 1300,580 960,598 600,584 260,598", true))
        {
            Wash(c, wall, Hex("#7FA7AA"), .4f, 14, .4f, 5);
            c.Save();
            c.ClipPath(wall);
            for (int i = 0; i < 150; i++)
            {
                float x = -30 + i * 13.2f;
                Line(c, [x + 10, 478 + 14 * Hash(i), x + 2, 520, x + 14 + 12 * Hash(i + 5), 566, x + 4, 600], 5, Hex("#F6F4EA").A(.2f + .4f * Hash(i * 3)), .1f, .5f, i, 2);
            }
            c.Restore();
        }
        for (int i = 0; i < 64; i++) // its crest
        {
            float x = -20 + i * 31, y = 498 - 18 * MathF.Sin(i * .42f) * Hash(i) - i * .3f, r = 13 + 15 * Hash(i * 5);
            Spot(c, x, y, r + 2.2f, InkC.A(.5f));
            Spot(c, x, y, r, Hex("#FBF9F0"));
        }
        for (int i = 0; i < 64; i++)
            Spot(c, -20 + i * 31 + 9, 508 - 18 * MathF.Sin(i * .42f) * Hash(i) - i * .3f, 17 + 10 * Hash(i * 3), Hex("#FBF9F0"));
        for (int i = 0; i < 90; i++)
            Spot(c, W * Hash(i * 3), 462 - 66 * Hash(i * 7) * Hash(i), 1.6f + 3 * Hash(i + 4), Hex("#FBF9F0"));
        e.House("ship", 1560, 712, 620);
        using (var dike = Sp("-30,716! 500,706 1000,712 1950,700! 1950,1120! -30,1120!", true))
        {
            Wash(c, dike, Hex("#B7AB92"), .5f, 18, .3f);
            Outline(c, dike, 5, InkC.A(.9f), 3);
        }
        for (int row = 1; row < 8; row++)
        {
            float y = 720 + row * row * 3 + row * 32;
            Line(c, [0, y, 900, y + 3, W, y - 2], 3, InkC.A(.28f), 0, 0, row, 1);
            for (int i = -2; i < 16; i++)
                Line(c, [i * (120 + row * 8) + row % 2 * 66, y, i * (120 + row * 8) + row % 2 * 66 + 2, y + 32 + row * 5], 2.4f, InkC.A(.24f), 0, 0, i + row);
        }
        e.House("pavilion-亭子", 330, 728, 720);
        foreach (var (pose, who, x, size, right) in ((string, int, float, float, bool)[])
                 [("umbrella", 21, 700, 178, false), ("back", 8, 792, 170, false), ("back", 33, 862, 176, false), ("umbrella", 16, 972, 176, true), ("back", 27, 1072, 170, false), ("umbrella", 40, 1170, 178, false), ("point", 13, 1290, 172, true)])
            e.Person(pose, who, x, 738, size, right);
        e.Darken("#7A88BE", "#8686AA");
        e.Stars(40, 200);
        e.Moon(1130, 206, 72);
        e.Light(1130, 500, 760, "#6A6658", .1f);
        for (int i = 0; i < 60; i++) // its way over the water
        {
            float t = Hash(i * 3 + 1), y = 428 + 44 * t, half = 16 + 60 * t;
            float x = 1130 + (Hash(i * 7) - .5f) * (70 + 190 * t);
            Line(c, [x - half, y, x, y - 1, x + half, y + 1], 2.6f, Hex("#FFF0C4").A(.55f), .3f, .4f, i);
        }
        e.Light(330, 660, 300);
    }

    /// <summary>Stars fall on the snow; four lanterns look north.</summary>
    static void Stars(SKCanvas c)
    {
        var (e, s) = (new Evening(c), Season.In("winter"));
        Paper(c, new(0, 0, W, H), s.Sky, s.Ground, .8f);
        Mountain(c, -40, W + 40, 600, "180,330,260 560,250,220 900,360,260 1340,270,240 1760,380,280", s.Far, s.Foot, .6f, 5, 1, .9f);
        Mist(c, 960, 590, 1000, 40, s.Sky, .9f, 30);
        using (var snow = Sp("-40,600! 240,588 620,600 1020,584 1460,600 1960,588! 1960,1120! -40,1120!", true))
            Wash(c, snow, Hex("#F2F2EC"), .25f, 20, .3f);
        e.House("pagoda", 1500, 640, 1160);
        for (int i = 0; i < 4; i++) // they wait for four who went north
        {
            float x = 150 + i * 118;
            Beam(c, x, 668, x, 400 - i % 2 * 12, 8, Wood);
            Beam(c, x - 4, 404 - i % 2 * 12, x + 40, 402 - i % 2 * 12, 6, Wood);
        }
        string[] rugs = ["#AD5A45", "#48617A", "#818E5A", "#A5845F", "#716384", "#64806F"];
        for (int i = 0; i < 12; i++)
        {
            int row = i / 6;
            float x = 560 + i % 6 * 152 + row * 64 + 18 * Hash(i), y = 662 + row * 74;
            Oval(c, x, y + 2, 74 + row * 10, 15 + row * 3, Mix(Hex(rugs[i % 6]), SKColors.White, .1f));
            e.Person(i % 5 == 2 ? "drink" : i % 3 == 1 ? "think" : "sit", i * 3 + 4, x - 26, y, 112 + row * 26);
            if (i % 4 != 3)
                e.Person(i % 2 == 0 ? "sit" : "eat", i * 7 + 5, x + 32, y + 3, 112 + row * 26, true);
        }
        e.Darken("#4A5A92", "#6E7DAC");
        e.Stars(260, 420);
        for (int i = 0; i < 21; i++)
        {
            float x = 60 + 1240 * Hash(i * 5 + 3), y = 30 + 330 * Hash(i * 3 + 1), length = 70 + 210 * Hash(i * 7);
            Line(c, [x, y + length * .5f, x + length * .5f, y + length * .25f, x + length, y], 3 + 3.4f * Hash(i), Hex("#FFF6DA").A(.5f + .45f * Hash(i + 4)), 0, .96f, i, 0);
            Spot(c, x, y + length * .5f, 2 + 2 * Hash(i), Hex("#FFFDF2"));
            Spot(c, x, y + length * .5f, 8, Hex("#FFF6DA").A(.4f), 4);
        }
        foreach (float x in (float[])[1482, 1500, 1518]) // on top, somebody cooks
        {
            e.Light(x, 318, 34);
            Oval(c, x, 318, 5, 8, Hex("#FFD98A"));
        }
        for (int i = 0; i < 4; i++)
        {
            e.Light(186 + i * 118, 456, 150);
            Lantern(c, 186 + i * 118, 424 - i % 2 * 12, 2.1f);
        }
        e.Light(830, 690, 460, "#5A3A20", .34f);
    }
}
