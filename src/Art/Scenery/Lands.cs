using SkiaSharp;
using Songfeng.Art.Brush;
using static Songfeng.Art.Brush.Ink;
using static Songfeng.Art.Scenery.Buildings;
using static Songfeng.Art.Scenery.Figures;
using static Songfeng.Art.Scenery.Land;
using static Songfeng.Art.Scenery.Mountains;
using static Songfeng.Art.Scenery.Pigments;
using static Songfeng.Art.Scenery.Trees;

namespace Songfeng.Art.Scenery;

/// <summary>
/// What lies behind the map: mountains and roofs above, quiet ground in the middle where places and names stand, something
/// to look at in the corners. "scene_" with the land and the season, as in "scene_home_spring".
/// </summary>
static class Lands
{
    const float W = 1920, H = 1080;

    public static readonly Dictionary<string, Action<SKCanvas, Season>> All = new()
    {
        ["home"] = (c, s) =>
        {
            Valley(c, s, "210,120,260 620,215,240 1000,90,220 1260,205,250 1700,130,300");
            Mountain(c, 1330, W + 60, 400, "1470,130,150 1640,200,190 1860,160,180", s.Near, s.Foot, .42f, 23, .7f, .8f, true);
            Mist(c, 1620, 396, 330, 22, s.Sky, .7f, 26);
            River(c, s, "2000,560! 1780,572 1560,606 1330,650 1150,706 1080,780 1130,860 1180,950 1120,1120! 1560,1120! 1560,990 1500,900 1510,826 1620,770 1800,740 2000,726!", 11);
            Grove(c, s, 380, 1010, 1, 4);
            Grove(c, s, 1700, 1030, 1.05f, 9);
            Rock(c, 1090, 900, .5f, 4);
            Rock(c, 1500, 830, .4f, 7);
            Boat(c, 1700, 640, .62f);
        },
        ["town"] = (c, s) =>
        {
            Valley(c, s, "300,110,280 760,170,260 1180,120,260 1620,180,300");
            Skyline(c, s, 322, [(150, .9f), (300, .72f), (440, 1), (610, .76f), (1290, .8f), (1440, 1), (1600, .74f), (1760, .92f)]);
            Wall(c, s, 336);
            for (int i = 0; i < 70; i++) // paving stones
            {
                float y = 420 + 600 * Hash(i), x = W * Hash(i + 90), w = 26 + 34 * (y - 400) / 600;
                Line(c, [x, y, x + w, y - 1], 1.8f, InkC.A(.13f), .2f, .2f, i);
                Line(c, [x + w, y - 1, x + w + 5, y + w * .3f], 1.6f, InkC.A(.1f), .1f, .4f, i);
            }
            Grove(c, s, 90, 1000, 1.1f, 4);
            Grove(c, s, 1830, 1010, 1.1f, 9);
        },
        ["village"] = (c, s) =>
        {
            Valley(c, s, "250,150,280 720,110,280 1150,180,260 1650,120,300");
            Skyline(c, s, 330, [(240, .62f), (380, .74f), (560, .6f), (1380, .7f), (1520, .6f), (1700, .76f)], thatched: true);
            for (int i = 0; i < 8; i++)
            {
                float y = 440 + i / 2 * 126, w = 150 + i / 2 * 18;
                Plot(c, s, 30 + i % 2 * (w + 26) - i / 2 * 30, y, w, i);
                Plot(c, s, W - 30 - w - i % 2 * (w + 26) + i / 2 * 30, y + 14, w, i + 3);
            }
            Grove(c, s, 480, 1030, .9f, 7);
            Grove(c, s, 1430, 1030, .9f, 4);
        },
        ["river"] = (c, s) =>
        {
            Valley(c, s, "160,190,260 560,130,240 1380,150,260 1780,230,280");
            River(c, s, "-60,470! 300,480 640,520 900,600 1080,720 1230,860 1300,1120! 1960,1120! 1900,960 1700,800 1420,650 1100,520 760,440 300,410 -60,400!", 6);
            Boat(c, 900, 520, .7f);
            Boat(c, 1560, 900, 1);
            Grove(c, s, 180, 980, 1.1f, 4);
            Grove(c, s, 1740, 600, .8f, 3);
            Reeds(c, s, 1180, 1010);
            Reeds(c, s, 620, 590);
            Rock(c, 1130, 830, .5f, 5);
        },
        ["forest"] = (c, s) =>
        {
            Valley(c, s, "300,140,300 900,190,300 1500,150,320");
            for (int i = 0; i < 15; i++) // a pale line of trees in the mist
                s.Pine(c, 50 + i * 130 + 40 * Hash(i), 372 + 22 * Hash(i + 4), .8f + .35f * Hash(i + 8), i + 1);
            Mist(c, 960, 330, 1000, 60, s.Sky, .74f, 40);
            for (int i = 0; i < 6; i++)
            {
                s.Pine(c, 40 + i % 3 * 110, 560 + i * 96, 1.3f, i + 20);
                s.Pine(c, 1880 - i % 3 * 110, 580 + i * 94, 1.3f, i + 30);
            }
            Grove(c, s, 470, 1050, .9f, 4);
            Grove(c, s, 1440, 1050, .9f, 9);
        },
        ["mountain"] = (c, s) =>
        {
            Paper(c, new(0, 0, W, H), s.Sky, s.Ground, .8f);
            Mountain(c, -40, W + 40, 480, "180,330,230 560,250,220 980,380,280 1420,280,240 1780,390,260", s.Far, s.Foot, .5f, 5, 2, .8f);
            Mist(c, 960, 470, 1000, 60, s.Sky, .8f, 40);
            Mountain(c, -60, 520, 900, "60,440,230 320,260,200", s.Near, s.Foot, .6f, 11, .5f, 1, true);
            Mountain(c, 1420, W + 60, 920, "1620,270,190 1860,480,240", s.Near, s.Foot, .6f, 17, .5f, 1, true);
            Mist(c, 960, 900, 1000, 70, s.Ground, .7f, 44);
            s.Pine(c, 90, 980, 1.3f, 3);
            s.Pine(c, 1830, 990, 1.35f, 6);
            Crane(c, 760, 190, .5f, -8);
            Crane(c, 850, 226, .38f, -6, .4f);
        },
        ["cave"] = (c, _) =>
        {
            Paper(c, new(0, 0, W, H), Hex("#8F8778"), Hex("#B5A98E"), .8f);
            for (int i = 0; i < 21; i++)
            {
                float x = i * 98 + 40 * Hash(i), w = 40 + 46 * Hash(i + 3), h = 60 + 190 * Hash(i + 6) * (MathF.Abs(x - 960) / 960 + .25f);
                Stone(c, $"{x - w * 1.3f},-30! {x + w * 1.3f},-30! {x + w * .55f},{h * .3f} {x + w * .2f},{h * .75f} {x},{h} {x - w * .2f},{h * .7f} {x - w * .6f},{h * .28f}", i);
            }
            for (int i = 0; i < 12; i++)
            {
                float x = i < 6 ? i * 62 : 1920 - (i - 6) * 62, w = 44 + 30 * Hash(i + 40), h = 90 + 260 * Hash(i + 50) * (1 - i % 6 / 7f);
                Stone(c, $"{x - w * 1.3f},1110! {x - w * .5f},{1080 - h * .35f} {x - w * .2f},{1080 - h * .8f} {x},{1080 - h} {x + w * .22f},{1080 - h * .75f} {x + w * .6f},{1080 - h * .3f} {x + w * 1.3f},1110!", i + 30);
            }
            Mist(c, 960, 560, 640, 250, Hex("#E9D9B4"), .5f, 120);
        },
    };

    public static PictureTable Pictures { get; } = InEverySeason();

    static PictureTable InEverySeason()
    {
        var t = new PictureTable();
        foreach (var (land, draw) in All)
            foreach (var season in Season.All)
                t.Add($"scene_{land}_{season.Name}", W, H, c => draw(c, season), 0, true);
        return t;
    }

    public static SKColor Deep(Season s) => Mix(s.Water, Hex("#3F6B78"), .7f);

    /// <summary>Paper, a far chain of mountains, and soft ground from their feet to the lower edge.</summary>
    static void Valley(SKCanvas c, Season s, string peaks)
    {
        Paper(c, new(0, 0, W, H), s.Sky, s.Ground, .8f);
        Mountain(c, -40, W + 40, 360, peaks, s.Far, s.Foot, .42f, 7, 1.6f, .6f);
        Mist(c, 960, 360, 1000, 26, s.Sky, .6f, 30);
        for (int i = 0; i < 7; i++)
            Mist(c, 160 + i * 270, 520 + 420 * Hash(i + 2), 260, 50, s.Grass, .34f, 50);
    }

    /// <summary>Pale water that runs out softly into its banks, with waves.</summary>
    public static void River(SKCanvas c, Season s, string banks, int seed)
    {
        using var river = Sp(banks, true);
        Fill(c, river, s.Water.A(.55f), 16);
        Fill(c, river, s.Water.A(.6f), 5);
        c.Save();
        c.ClipPath(river, SKClipOperation.Intersect, true);
        var box = river.Bounds;
        using (var clouds = Tile(CloudTile, SKColors.White, .28f, seed, 2))
        using (var light = new SKPaint { Shader = clouds })
            c.DrawRect(box, light);
        using (var shore = new SKPaint
               {
                   Style = SKPaintStyle.Stroke, StrokeWidth = 44, Color = Deep(s).A(.2f), MaskFilter = Blur(18), IsAntialias = true,
               })
            c.DrawPath(river, shore);
        Water(c, box.Left, box.Right, box.Top, box.Bottom, Deep(s), seed);
        c.Restore();
    }

    /// <summary>A few trees with a stone and grass at their feet.</summary>
    public static void Grove(SKCanvas c, Season s, float x, float y, float size, int seed) =>
        At(c, x, y, size, () =>
        {
            Oval(c, 0, 4, 170, 22, s.Grass.A(.7f), 12);
            s.Pine(c, 62, -14, 1.02f, seed);
            s.Tree(c, -96, -10, .82f, seed + 1);
            s.Tree(c, -30, -2, 1.05f, seed + 2);
            s.Tree(c, 124, 2, .7f, seed + 3);
            Rock(c, 20, 8, .46f, seed, s.IsWinter ? Hex("#D9DAD5") : null);
            for (int i = 0; i < 15; i++)
            {
                float gx = -140 + i / 5 * 120 + 30 * Hash(seed + i / 5) + i % 5 * 5, tip = (i % 5 - 2) * 5;
                Line(c, [gx, 12, gx + tip * .3f, 0, gx + tip, -10 - 8 * Hash(i + 3)], 2.4f, Mix(s.Leaf, InkC, .2f).A(.7f), 0, .6f, i);
            }
        });

    /// <summary>Roofs that look out of the mist.</summary>
    static void Skyline(SKCanvas c, Season s, float y, (float X, float Size)[] houses, bool thatched = false)
    {
        using (var faint = new SKPaint { Color = SKColors.White.A(.62f) })
            c.SaveLayer(new(0, y - 170, W, y + 30), faint);
        for (int i = 0; i < houses.Length; i++)
        {
            var roof = s.IsWinter ? Hex("#D5DADB") : thatched ? Hex("#A8915E") : RoofTile;
            At(c, houses[i].X, y, houses[i].Size, () =>
            {
                Hall(c, 110, 34, 3, tile: roof, steps: false);
                if (!thatched && i % 3 == 2)
                    At(c, 0, -46, .8f, () => Hall(c, 86, 28, 3, tile: roof, steps: false, open: false));
            });
            s.Tree(c, houses[i].X + 74 * houses[i].Size, y + 4, .5f, i + 2);
        }
        c.Restore();
        Mist(c, 960, y + 8, 1000, 12, s.Sky, .7f, 12);
    }

    /// <summary>The town wall with its gate.</summary>
    static void Wall(SKCanvas c, Season s, float y)
    {
        var stone = s.IsWinter ? Hex("#C9CBC6") : Hex("#B5AC98");
        using (var wall = RectPath(new(-10, y - 34, W + 10, y + 16)))
            Wash(c, wall, stone, .3f, 8);
        for (float x = 4; x < W; x += 46)
            Box(c, x, y - 46, x + 26, y - 34, stone, 1.8f);
        Line(c, [-10, y - 34, W / 2, y - 35, W + 10, y - 34], 3.4f, InkC.A(.8f), 0, 0);
        Line(c, [-10, y + 16, W / 2, y + 17, W + 10, y + 16], 3.4f, InkC.A(.6f), 0, 0);
        At(c, 960, y + 18, 1.5f, () =>
        {
            Box(c, -62, -48, 62, 0, Mix(stone, InkC, .08f), 2.4f);
            Fill(c, "-18,0! -18,-20 0,-34 18,-20 18,0!", Hex("#3B2D25"));
            At(c, 0, -50, .9f, () => Hall(c, 110, 26, 5, pillar: Red, tile: s.IsWinter ? Hex("#D5DADB") : RoofTile, steps: false, open: false));
        });
    }

    /// <summary>A field between its dykes: water and seedlings, or rows of grain.</summary>
    static void Plot(SKCanvas c, Season s, float x, float y, float w, int seed)
    {
        bool wet = seed % 3 == 0;
        using var plot = Sp($"{x},{y + 6}! {x + w * .5f},{y - 2} {x + w},{y + 4}! {x + w + 8},{y + 88}! {x + w * .5f},{y + 94} {x - 8},{y + 90}!", true);
        Fill(c, plot, (wet ? s.Water : Mix(s.Grass, s.Leaf, seed % 3 * .25f)).A(.55f), 3);
        Outline(c, plot, 3.4f, Mix(s.Foot, InkC, .5f).A(.45f), seed, .6f);
        for (int row = 0; row < 4; row++)
            for (float px = x + 12; px < x + w - 6; px += 17)
            {
                float py = y + 26 + row * 19, lean = 5 * (Hash((int)px + row) - .5f);
                Line(c, [px, py, px - 2 + lean, py - 11], 2.2f, Mix(s.Leaf, InkC, .2f).A(.55f), 0, .5f, row);
                Line(c, [px, py, px + 4 + lean, py - 9], 2.2f, Mix(s.Leaf, InkC, .2f).A(.55f), 0, .5f, row);
            }
    }

    public static void Reeds(SKCanvas c, Season s, float x, float y)
    {
        for (int i = 0; i < 16; i++)
            Line(c, [x - 50 + i * 7, y, x - 48 + i * 7, y - 40, x - 50 + i * 7 + 26 * (Hash(i) - .3f), y - 70 - 40 * Hash(i + 3)], 3.4f,
                Mix(s.Leaf, InkC, .15f).A(.8f), .05f, .5f, i, 1.5f);
    }

    static void Stone(SKCanvas c, string points, int seed)
    {
        using var stone = Sp(points, true);
        Wash(c, stone, Hex("#6E675C"), .5f, 16, .5f, seed);
        Outline(c, stone, 3.4f, InkC.A(.6f), seed, .8f);
    }
}
