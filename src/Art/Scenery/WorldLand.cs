namespace Songfeng.Art.Scenery;

/// <summary>
/// The whole world as one hand scroll: "world_spring" is the land, "world_unseen_X-Y_X-Y..." the paper that is still bare
/// around places nobody has seen, "world_scroll" the silk and rods around it, "world_cloud", "world_rain" and "world_snow"
/// the weather that drifts over it.
/// </summary>
public sealed class WorldLand : IPictureFamily
{
    const float W = 1920, H = 1080;

    const string Unseen = "world_unseen_";

    static readonly SKColor bare = Hex("#F6EFDF"), azurite = Hex("#3E7A94"), malachite = Hex("#4C8C74");

    readonly PictureTable whole = new();

    public WorldLand()
    {
        foreach (var season in Season.All)
            whole.Add("world_" + season.Name, W, H, c => Land(c, season), 0, opaque: true);
        whole.Add("world_scroll", W, H, Scroll);
        whole.Add("world_ring", 220, 150,
            c => Line(c, "64,136 12,96 22,40 110,10 198,34 210,92 150,136 80,142", 8, Palette.Cinnabar.A(.86f), .08f, .5f, 4, 1.4f));
        whole.Add("world_cloud", 250, 120, c => Cloud(c, Hex("#FBF7EC")), 12);
        whole.Add("world_rain", 250, 190, c => { Rain(c); Cloud(c, Hex("#C9D0D0")); }, 12);
        whole.Add("world_snow", 250, 190, c => { Flakes(c); Cloud(c, Hex("#E4E8E8")); }, 12);
    }

    public IEnumerable<string> Names => [.. whole.Names, Unseen + "300-300"];

    public PictureInfo? Find(string name) => Places(name) is null ? whole.Find(name) : new(W, H);

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        if (Places(name) is not { } places)
        {
            whole.Paint(canvas, name, width, height);
            return;
        }
        canvas.Scale(width / W, height / H);
        BarePaper(canvas, places);
    }

    /// <summary>The points of "world_unseen_X-Y_X-Y..."; null for any other name.</summary>
    static SKPoint[]? Places(string name)
    {
        if (!name.StartsWith(Unseen, StringComparison.Ordinal))
            return null;
        var places = new List<SKPoint>();
        foreach (string place in name[Unseen.Length..].Split('_'))
            if (place.Split('-') is [var left, var top] && int.TryParse(left, out int x) && int.TryParse(top, out int y))
                places.Add(new(x, y));
            else
                return null;
        return [.. places];
    }

    static void Land(SKCanvas c, Season s)
    {
        Paper(c, new(0, 0, W, H), Mix(s.Sky, s.Ground, .35f), s.Ground, .9f);
        foreach (var (x, y, rx, ry, tint, a) in (ReadOnlySpan<(float, float, float, float, SKColor, float)>)
                 [
                     (1000, 640, 520, 150, s.Grass, .55f), (520, 400, 300, 120, Mix(s.Ground, Hex("#C9A662"), .5f), .6f), (700, 900, 420, 150, s.Leaf, .38f),
                     (1180, 860, 260, 110, s.Grass, .5f), (1100, 180, 560, 100, s.Foot, .5f), (230, 300, 130, 90, Hex("#EEF0EA"), .5f),
                     (1480, 480, 170, 200, s.Grass, .45f),
                 ])
            Mist(c, x, y, rx, ry, tint, a, 60);

        AllWaters(c, s);
        Fields(c, s);

        // Far to near, so that every chain covers the feet of the one behind it.
        Chain(c, s, 560, 1540, 132, "640,60,70 760,84,80 900,74,90 1040,92,90 1180,76,90 1330,88,90 1460,66,80", 3, .72f);
        Chain(c, s, 80, 420, 290, "170,150,100 262,196,110 352,138,90", 5, .85f, snow: true);
        Chain(c, s, 600, 1500, 212, "690,70,80 850,96,90 1000,62,70 1110,104,90 1250,74,80 1400,90,90", 9, .9f);
        Chain(c, s, 70, 330, 372, "130,96,80 220,74,70", 13, .6f, snow: true);
        Chain(c, s, 760, 1010, 378, "830,84,70 900,104,80", 17, .95f);
        Chain(c, s, 1400, 1640, 300, "1480,70,70 1560,54,60", 21, .85f);
        Chain(c, s, 1020, 1250, 424, "1080,52,60 1150,66,70", 25, .85f);
        Chain(c, s, 360, 760, 800, "430,60,70 540,76,80 660,62,80", 29, .85f);
        Chain(c, s, 420, 900, 1030, "500,70,80 620,92,90 760,64,80", 33, .9f);
        Chain(c, s, 1330, 1640, 890, "1400,62,70 1490,80,80 1570,52,60", 37, .85f);
        foreach (var (x, y, rx) in (ReadOnlySpan<(float, float, float)>)
        [
            (1080, 216, 420), (880, 382, 110), (250, 378, 170), (560, 806, 190), (640, 1030, 230), (1480, 892, 140),
        ])
            Mist(c, x, y, rx, 9, s.Ground, .7f, 12);

        foreach (var (x, y, rx, ry, n, kind) in (ReadOnlySpan<(float, float, float, float, int, int)>)
                 [
                     (800, 402, 60, 16, 16, 0), (985, 392, 46, 14, 12, 0), (690, 250, 60, 12, 12, 0), (1340, 236, 70, 12, 14, 0), (1230, 470, 34, 12, 8, 1),
                     (600, 512, 50, 12, 9, 1), (1075, 742, 60, 14, 14, 2), (1452, 800, 50, 12, 10, 1), (1550, 372, 46, 12, 9, 1),
                     (960, 800, 56, 14, 11, 1), (1180, 960, 70, 14, 14, 1),
                     (380, 500, 50, 12, 10, 0), (1500, 610, 34, 10, 7, 1),
                 ])
            Wood(c, s, x, y, rx, ry, n, kind);
        foreach (var (x, y, n) in (ReadOnlySpan<(float, float, int)>)
        [
            (430, 842, 5), (520, 862, 6), (620, 836, 5), (585, 908, 6), (700, 946, 6), (800, 902, 5), (820, 985, 5), (480, 960, 4), (770, 800, 4),
        ])
            Trees.Bamboo(c, x, y, .42f, n, (int)x);
        Mist(c, 620, 870, 230, 10, Hex("#F3F1E6"), .8f, 14);
        Mist(c, 520, 930, 190, 9, Hex("#F3F1E6"), .7f, 14);
        for (int i = 0; i < 60; i++) // tall grass of the western plain
        {
            float x = 400 + 330 * Hash(i), y = 340 + 130 * Hash(i + 70);
            for (int q = -1; q < 2; q++)
                Line(c, [x, y, x + q * 2, y - 5, x + q * 5 + 3, y - 9], 1.7f, Mix(s.Leaf, Hex("#8A6A2E"), .5f).A(.65f), 0, .6f, i);
        }
        OldNames(c);
    }

    /// <summary>Old names of the land, written large and pale by whoever drew the map.</summary>
    static void OldNames(SKCanvas c)
    {
        foreach (var (text, x, y, size, down) in (ReadOnlySpan<(string, float, float, float, bool)>)
                 [
                     ("镇纸岭", 1556, 92, 46, true), ("搁笔峰", 108, 110, 44, true), ("西原", 470, 246, 50, false), ("雾竹海", 946, 908, 44, true),
                     ("洗墨湖", 1250, 756, 26, false),
                     ("溟东", 1782, 350, 54, true), ("砚江", 628, 652, 28, false),
                 ])
            for (int i = 0; i < text.Length; i++)
                Letters.Write(c, text[i..(i + 1)], x + (down ? 0 : i * size * 1.5f), y + (down ? i * size * 1.08f : 0), size, InkC.A(.36f),
                    SKTextAlign.Center, bold: true);
    }

    static void Chain(SKCanvas c, Season s, float x0, float x1, float foot, string peaks, int seed, float dark, bool snow = false)
    {
        bool white = snow || s.IsWinter;
        Mountain(c, x0, x1, foot, peaks, white ? Hex("#9FB4C0") : seed % 8 == 1 ? Mix(s.Near, azurite, .7f) : Mix(s.Near, malachite, .6f),
            white ? Hex("#F4F3EA") : Hex("#D9B67C"), dark, seed, .3f, .5f, !snow);
        if (!snow)
            return;
        foreach (var peak in peaks.Split(' ').Select(p => Array.ConvertAll(p.Split(','), float.Parse)))
            Fill(c, P($"{peak[0]},{foot - peak[1] * 1.0f}! {peak[0] + 22},{foot - peak[1] * .74f} {peak[0] + 8},{foot - peak[1] * .78f}! ")
                + P($"{peak[0] - 3},{foot - peak[1] * .64f}! {peak[0] - 12},{foot - peak[1] * .79f}! {peak[0] - 24},{foot - peak[1] * .72f}"),
                Hex("#FCFBF5").A(.9f), 1);
    }

    /// <summary>A wood of 0 pines, 1 leaf trees or 2 blossom: blots with a dark foot, as on old maps.</summary>
    static void Wood(SKCanvas c, Season s, float x, float y, float rx, float ry, int count, int kind)
    {
        Oval(c, x, y, rx * 1.1f, ry, s.Leaf.A(.3f), 9);
        var spots = Enumerable.Range(0, count)
            .Select(i => new SKPoint(x + rx * (Hash(i * 3 + (int)x) * 2 - 1), y + ry * (Hash(i * 5 + (int)y) * 2 - 1)))
            .OrderBy(p => p.Y);
        foreach (var p in spots)
        {
            int n = (int)(p.X * 7);
            var leaf = kind == 0 ? Hex("#47705A") : kind == 2 ? s.Accent : n % 4 == 0 ? Mix(s.Leaf, s.Accent, .5f) : s.Leaf;
            float h = 9 + 5 * Hash(n), size = .8f + .4f * Hash(n + 3);
            Line(c, [p.X, p.Y, p.X + 1, p.Y - h], 2.8f, InkC.A(.85f), 0, .4f, n);
            if (kind == 0)
                for (int q = 0; q < 3; q++)
                {
                    float up = h - 2 + q * 5.5f * size, half = (9 - q * 2.4f) * size;
                    Line(c, [p.X - half, p.Y - up + 2.5f, p.X, p.Y - up - 2, p.X + half, p.Y - up + 2.5f], 5.4f * size,
                        Mix(leaf, InkC, .34f - .13f * q).A(.95f), .4f, .5f, n + q);
                }
            else
                foreach (var (ox, oy, r) in (ReadOnlySpan<(float, float, float)>)[(-5, 0, 6), (5, 1, 6), (0, -5, 7)])
                {
                    Oval(c, p.X + ox * size, p.Y - h + oy * size, r * size * 1.16f, r * size, Mix(leaf, InkC, .36f).A(.9f));
                    Oval(c, p.X + (ox - .8f) * size, p.Y - h + (oy - 1.5f) * size, r * size * .92f, r * size * .74f, leaf);
                    Oval(c, p.X + (ox - 2) * size, p.Y - h + (oy - 3) * size, r * size * .3f, r * size * .2f, SKColors.White.A(.4f));
                }
        }
    }

    static readonly (float X, float Y, float R)[] islands = [(1790, 560, 44), (1846, 250, 30), (1262, 716, 17), (1376, 690, 15)];

    static SKPath Sea() => Sp(
        "1700,-40! 1650,60 1690,170 1640,280 1672,400 1716,500 1676,590 1650,650 1690,730 1740,800 1680,900 1640,980 1690,1120! 2000,1120! 2000,-40!",
        closed: true);

    static SKPath Island(float x, float y, float r) => Sp(P($"{x - r * 1.3f},{y + 4} {x - r * .6f},{y - r * .4f} {x + r * .5f},{y - r * .36f} ")
        + P($"{x + r * 1.4f},{y + 3} {x + r * .4f},{y + r * .36f} {x - r * .7f},{y + r * .4f}"), closed: true);

    /// <summary>Whether whoever stands there has no ground under his feet.</summary>
    public static bool IsAtSea(float x, float y)
    {
        using var sea = Sea();
        return sea.Contains(x, y) && !Array.Exists(islands, island =>
        {
            using var land = Island(island.X, island.Y, island.R);
            return land.Contains(x, y);
        });
    }

    /// <summary>Rivers, lake and sea are one water, so no bank runs across another.</summary>
    static void AllWaters(SKCanvas c, Season s)
    {
        var water = Sea();
        Join(Sp("1160,694 1204,648 1290,640 1370,654 1440,690 1424,752 1350,784 1262,770 1200,772 1166,736", closed: true));
        foreach (var (line, width) in (ReadOnlySpan<(string, float)>)
                 [
                     ("262,352 318,470 420,560 540,596 680,592 800,636 930,650 1040,630 1150,664 1230,700", 36),
                     ("1380,706 1460,716 1540,672 1600,650 1720,656", 46),
                     ("1012,176 975,250 1010,330 1030,440 985,540 965,640", 17), ("590,770 690,742 750,700 800,640", 15),
                     ("1500,318 1440,420 1424,560 1370,680", 15),
                 ])
        {
            using var path = Sp(line);
            Join(Band(path, width, .9f, 0, (int)width, 2, .16f, 0, .3f));
        }
        foreach (var (x, y, r) in islands)
        {
            using var island = Island(x, y, r);
            var without = water.Op(island, SKPathOp.Difference) ?? new(water);
            water.Dispose();
            water = without;
        }
        Waters(c, s, water, 8);
        var deep = Lands.Deep(s);
        for (int row = 0; row < 24; row++) // scales of waves out at sea
            for (int i = 0; i < 4; i++)
            {
                float x = 1772 + i * 46 + row % 2 * 23, y = 30 + row * 44;
                if (Hash(row * 7 + i) > .56f)
                    continue;
                for (int ring = 0; ring < 3; ring++)
                {
                    float r = 20 - ring * 6;
                    Line(c, [x - r, y, x - r * .7f, y - r * .62f, x, y - r * .86f, x + r * .7f, y - r * .62f, x + r, y], 1.8f,
                        deep.A(.2f + .12f * i), .2f, .2f, row + i);
                }
            }
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
        [
            (1748, 690, .5f), (1800, 900, .62f), (1398, 744, .4f), (640, 598, .34f), (1096, 646, .34f), (1770, 130, .42f),
        ])
            Figures.Boat(c, x, y, size);

        void Join(SKPath part)
        {
            var both = water.Op(part, SKPathOp.Union) ?? new(water);
            water.Dispose();
            part.Dispose();
            water = both;
        }
    }

    /// <summary>A pale wash whose pigment has settled along the banks.</summary>
    static void Waters(SKCanvas c, Season s, SKPath shape, int seed)
    {
        using var water = shape;
        Fill(c, water, s.Water.A(.5f), 7);
        Fill(c, water, Mix(s.Water, Hex("#8FB4BA"), .4f));
        c.Save();
        c.ClipPath(water, SKClipOperation.Intersect, antialias: true);
        using (var shore = new SKPaint
        {
            Style = SKPaintStyle.Stroke, StrokeWidth = 16, Color = Lands.Deep(s).A(.42f), MaskFilter = Blur(6), IsAntialias = true,
        })
            c.DrawPath(water, shore);
        var box = water.Bounds;
        using (var clouds = Tile(CloudTile, SKColors.White, .34f, seed, 2))
        using (var light = new SKPaint { Shader = clouds })
            c.DrawRect(box, light);
        Water(c, box.Left, box.Right, box.Top, box.Bottom, Lands.Deep(s), seed);
        c.Restore();
        Outline(c, water, 1.8f, InkC.A(.42f), seed, .9f);
    }

    /// <summary>Small fields around the towns.</summary>
    static void Fields(SKCanvas c, Season s)
    {
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(850, 716), (922, 738), (880, 770), (1110, 576), (1180, 560), (690, 486), (1500, 540)])
            for (int i = 0; i < 4; i++)
            {
                float left = x + i % 2 * 34 - 34, top = y + i / 2 * 18 - 18;
                using var field = Sp(P($"{left + 6},{top}! {left + 37},{top}! {left + 31},{top + 16}! {left},{top + 16}!"), closed: true);
                Fill(c, field, (i % 3 == 0 ? s.Water : Mix(s.Grass, s.Leaf, .3f * i)).A(.85f));
                for (int q = 0; q < 3; q++)
                    Line(c, [left + 5, top + 4 + q * 4.4f, left + 32, top + 4 + q * 4.4f], 1.1f, InkC.A(.22f), .1f, .1f, i + q);
                Outline(c, field, 1.7f, Mix(InkC, s.Foot, .2f).A(.7f), i, .6f);
            }
    }

    /// <summary>Where nobody has been the painter has not been either; his washes end in a soft rim.</summary>
    static void BarePaper(SKCanvas c, SKPoint[] places)
    {
        using var blots = new SKPathBuilder();
        foreach (var p in places)
        {
            var edge = new SKPoint[34];
            for (int i = 0; i < edge.Length; i++)
            {
                float turn = i * MathF.Tau / edge.Length, r = 168 + 46 * Noise1(i / 34f * 7, (int)p.X) + 13 * Noise1(i * .9f, (int)p.Y);
                edge[i] = new(p.X + MathF.Cos(turn) * r * 1.25f, p.Y + MathF.Sin(turn) * r * .86f);
            }
            edge[^1] = new((edge[0].X + edge[^2].X) / 2, (edge[0].Y + edge[^2].Y) / 2);
            using var blot = Spline(edge, null, closed: true);
            blots.AddPath(blot);
        }
        using var rough = blots.Detach();
        using var shape = rough.Simplify() ?? new SKPath(rough);
        Fill(c, shape, bare.A(.6f), 30);
        Fill(c, shape, bare.A(.62f), 14);
        c.Save();
        c.ClipPath(shape, SKClipOperation.Intersect, antialias: true);
        Texture(c, new(0, 0, W, H), PaperTex, .3f);
        foreach (var p in places) // he has tried a line or two from hearsay
            for (int i = 0; i < 3; i++)
            {
                float x = p.X - 110 + 90 * i, y = p.Y + 30 * Hash((int)p.X + i), h = 26 + 26 * Hash(i + (int)p.Y);
                Line(c, [x, y, x + 16, y - h * .7f, x + 30, y - h, x + 46, y - h * .5f, x + 66, y], 2, InkC.A(.2f), .3f, .6f, i, 1.2f);
            }
        c.Restore();
    }

    /// <summary>The mounting: silk above and below, a rod on each side, and the shadow of its rolled paper.</summary>
    static void Scroll(SKCanvas c)
    {
        foreach (var (top, bottom, line) in (ReadOnlySpan<(float, float, float)>)[(0, 30, 30), (H - 30, H, H - 30)])
        {
            Controls.Sheets.Silk(c, new(0, top, W, bottom));
            using var hem = new SKPaint { Color = Palette.Gold };
            c.DrawRect(0, line - 1.5f, W, 3, hem);
            Mist(c, W / 2, line, W / 2, 5, InkC, .3f, 5);
        }
        foreach (bool right in (bool[])[false, true])
            At(c, right ? W : 0, 0, 1, () =>
            {
                using (var fall = Gradient(30, 0, 86, 0, InkC.A(.42f), InkC.A(0)))
                using (var shadow = new SKPaint { Shader = fall })
                    c.DrawRect(30, 0, 60, H, shadow);
                using (var round = Gradient(0, 0, 42, 0, Hex("#C9BB98"), Hex("#F7EFDC"), Hex("#D8C9A4"), Hex("#8C7B58")))
                using (var roll = new SKPaint { Shader = round })
                    c.DrawRect(0, 0, 42, H, roll);
                Line(c, [42, 0, 42.5f, H / 2, 42, H], 2.6f, InkC.A(.8f), 0, 0);
                foreach (float y in (float[])[0, H])
                {
                    using var knob = RectPath(new(-6, y - 46, 30, y + 46), 9);
                    Wash(c, knob, Hex("#6B3B22"), .5f, 10);
                    Outline(c, knob, 2.6f, InkC);
                    Line(c, [2, y - 40, 3, y, 2, y + 40], 4, Hex("#B98A5A").A(.7f), .1f, .1f);
                }
            }, right ? -1 : 1);
    }

    static void Cloud(SKCanvas c, SKColor colour)
    {
        using var shape = Sp(
            "14,84 4,70 16,56 38,56 42,34 70,24 92,38 108,14 146,12 164,36 188,32 208,48 206,62 232,62 246,76 234,88! 150,84 90,90 40,86", closed: true);
        Fill(c, shape, InkC.A(.2f), 7);
        using (var light = Gradient(0, 10, 0, 92, colour, colour.A(.72f)))
        using (var paint = new SKPaint { IsAntialias = true, Shader = light })
            c.DrawPath(shape, paint);
        Outline(c, shape, 2.2f, InkC.A(.55f), 4, .9f);
        foreach (string curl in (string[])["62,66 48,60 52,46 68,46 72,56 64,60", "128,62 106,56 108,34 132,30 144,44 132,54 124,46",
            "196,72 180,68 182,54 198,54 200,64 194,66", "150,74 166,76 178,72", "84,76 98,80 112,74"])
            Line(c, curl, 2, InkC.A(.5f), .1f, .6f);
    }

    static void Rain(SKCanvas c)
    {
        for (int i = 0; i < 34; i++)
        {
            float x = 34 + 190 * Hash(i), y = 84 + 60 * Hash(i + 40), length = 20 + 18 * Hash(i + 9);
            Line(c, [x, y, x - length * .28f, y + length], 2.1f, Hex("#3E6478").A(.62f), .2f, .5f, i);
        }
    }

    static void Flakes(SKCanvas c)
    {
        for (int i = 0; i < 40; i++)
            Spot(c, 30 + 190 * Hash(i), 92 + 84 * Hash(i + 40), 1.8f + 1.8f * Hash(i + 9), SKColors.White.A(.95f), .6f);
    }
}
