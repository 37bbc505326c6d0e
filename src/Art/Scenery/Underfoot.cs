using Songfeng.Art.Fronts;
using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Scenery;

/// <summary>
/// Places on which one stands instead of before them, by region and place: the land shows all that is there, and the floor of people
/// is stone or planks.
/// </summary>
static class Underfoot
{
    const float W = 1920, H = 1080;

    /// <summary>What else is there stands at the far edge, as large as a front, with its ground line here.</summary>
    const float Edge = 500, Near = 1.3f;

    public static readonly Dictionary<string, Action<SKCanvas, Season>> All = new()
    {
        ["citygate-wall-linjiang"] = WallTop,
        ["cliff-home"] = CliffTop,
        ["wuqiao"] = InFog,
        ["bridge-wuqiao"] = MidBridge,
        ["ship-dijiudu"] = (c, s) => Afloat(c, s, () =>
        {
            Row(c, -240, 0, 46, 400, "bundle", "bag");
            Notice(c, 232, "少一个");
        }),
        ["house-dijiudu"] = (c, s) => Afloat(c, s, () =>
        {
            Row(c, -270, 0, 52, 50, "bundle", "bundle");
            Row(c, 190, 0, 52, 50, "bundle", "cushion");
            Facades.Board(c, 0, -128, "铺盖舱", 22);
        }),
    };

    /// <summary>The town from above, and behind it a mountain on which somebody cooks.</summary>
    static void WallTop(SKCanvas c, Season s)
    {
        var stone = s.IsWinter ? Hex("#C4C7C3") : Hex("#B5AC98");
        Lands.Valley(c, s, "300,150,280 760,190,260 1320,250,250 1700,140,300");
        Line(c, "1500,350 1491,318 1508,284 1493,246 1512,208 1499,170", 7, Hex("#7C828C"), .5f, .7f); // as thin as a thread
        Lands.Skyline(c, s, 400, [(130, 1.2f), (330, 1), (520, 1.3f), (1300, .9f), (1440, 1.2f), (1620, 1), (1800, 1.3f)]);
        Paper(c, new(0, Edge, W, H), Mix(stone, s.Sky, .3f), Mix(stone, s.Ground, .3f), .8f);
        Lands.Pave(c, 120, Edge + 80, 500, 1500);
        for (int i = 0; i < 17; i++)
            Box(c, i * 118 - 20, Edge - 62, i * 118 + 50, Edge - 22, stone, 3.4f);
        Box(c, -10, Edge - 26, W + 10, Edge + 8, Mix(stone, InkC, .06f), 3.4f);
        At(c, 960, Edge + 14, Near, () =>
        {
            Facades.House(c, new(220, Red, s.IsWinter ? Hex("#D5DADB") : Hex("#3F4A50"), Bays: 5, Height: 104, Roof: 60), "城墙头");
            Beam(c, 172, 4, 172, -180, 6, Wood);
            Shape(c, "174,-180! 216,-173! 209,-157 216,-143! 174,-148!", Red, 2.4f);
            Animal(c, "cat-lying", -190, -16, .7f);
        });
    }

    /// <summary>On three sides there are only clouds. Somebody has left his boots there.</summary>
    static void CliffTop(SKCanvas c, Season s)
    {
        var stone = s.IsWinter ? Hex("#AEB2AE") : Hex("#A0967C");
        Paper(c, new(0, 0, W, H), Mix(s.Sky, s.Water, .1f), Mix(s.Sky, s.Water, .5f), .8f);
        Mountains.Mountain(c, -40, W + 40, 480, "240,170,250 700,260,220 1120,140,240 1590,270,270", s.Far, s.Foot, .42f, 5, 1.8f, .8f);
        for (int i = 0; i < 54; i++) // from above, larger towards the eye
        {
            float near = i / 53f, x = W * Hash(i * 7 + 2), y = 430 + 680 * near, wide = 110 + 190 * near;
            Oval(c, x, y + 12, wide, 14 + 30 * near, Mix(s.Water, s.Sky, .5f).A(.6f), 16);
            Oval(c, x, y, wide * .9f, 12 + 28 * near, Mix(s.Sky, SKColors.White, .6f).A(.92f), 12);
        }
        // A hand, held out.
        Trees.PineBranch(c, "1560,560 1600,480 1690,456 1800,478", 20, 9, 62, 5, s.IsWinter ? Mix(Pigments.Pine, Hex("#DDE4E4"), .35f) : Pigments.Pine);
        foreach (int side in (int[])[-1, 1]) // where the ways go on
            At(c, 960 + side * 465, 388, 1, () =>
            {
                using var crag = Sp("-150,140! -118,92 -104,52! -78,34 -66,6! -30,-4 28,-2 60,4! 72,40 92,58! 98,96 128,140!", closed: true);
                Wash(c, crag, Mix(stone, s.Sky, .2f), .5f, 14, .4f, 7);
                foreach (string crack in (string[])["-62,18 -50,56 -66,110", "-12,6 -2,48 -18,96", "44,10 36,44 56,104", "-100,64 -84,92", "84,62 74,98"])
                    Line(c, crack, 3, InkC.A(.4f), .1f, .6f, crack.Length);
                Outline(c, crag, 4, InkC, 5, .8f);
                Fill(c, "-64,8! -30,-2 28,0 58,6! 30,14 -20,11", Mix(s.Ground, s.Leaf, .3f), 1);
            }, side);
        const string ledge = "-30,1140! 14,930 62,884! 74,770 126,714! 150,620 222,578! 290,506 420,492! 520,470 640,474! 760,450 900,460! 1010,446 1160,464! "
            + "1290,456 1400,476! 1520,484 1624,524! 1700,556 1750,632! 1806,690 1822,790! 1868,860 1874,950! 1920,1010 1940,1140!";
        const string grass = "50,1140! 100,900 146,780 206,656 300,558 440,510 620,500 960,486 1200,496 1470,508 1610,556 1714,656 1780,790 1870,1140!";
        using (var rock = Sp(ledge, closed: true))
        using (var turf = Sp(grass, closed: true))
        {
            Wash(c, rock, stone, .5f, 20, .4f, 7);
            c.Save();
            c.ClipPath(rock, SKClipOperation.Intersect, antialias: true);
            for (int i = 0; i < 76; i++) // cracks run down and away
            {
                float turn = MathF.PI * (i + .7f * Hash(i)) / 75, x = 960 - 820 * MathF.Cos(turn), y = 1010 - 518 * MathF.Pow(MathF.Sin(turn), .56f);
                Line(c, [x, y, x - 24 * MathF.Cos(turn), y - 14 - 16 * Hash(i * 3), x - 66 * MathF.Cos(turn), y - 44], 3, InkC.A(.4f), .1f, .6f, i);
            }
            c.Restore();
            Outline(c, rock, 4.6f, InkC, 5, .8f);
            c.Save();
            c.ClipPath(turf, SKClipOperation.Intersect, antialias: true);
            Paper(c, new(0, Edge, W, H), Mix(s.Ground, stone, .2f), s.Ground, .8f);
            c.Restore();
            Outline(c, turf, 2.6f, InkC.A(.5f), 4, 1);
        }
        for (int i = 0; i < 40 && !s.IsWinter; i++) // grass as far as it holds on, but none behind heads
        {
            float turn = MathF.PI * (i + .5f) / 40;
            if (MathF.Abs(MathF.Cos(turn)) > .68f)
                At(c, 960 - 806 * MathF.Cos(turn), 1010 - 496 * MathF.Pow(MathF.Sin(turn), .56f), 1.1f, () => Lands.Tuft(c, s, i));
        }
        foreach (var (x, y, size) in ((float, float, float)[])[(300, 640, .5f), (1606, 640, .8f), (1690, 708, .5f), (170, 850, .6f), (1760, 880, .7f)])
            Rock(c, x, y, size, (int)x);
        At(c, 366, Edge + 74, 1.5f, () => Stele(c, 0, "崖边"));
    }

    /// <summary>Whatever is more than a few steps away is fog, with a tree in it here and there.</summary>
    static void InFog(SKCanvas c, Season s)
    {
        var fog = Mix(s.Sky, SKColors.White, .6f);
        Paper(c, new(0, 0, W, H), fog, s.Ground, .8f);
        for (int i = 0; i < 12; i++)
        {
            float near = i / 11f, x = W * (.04f + .92f * Hash(i * 5 + 2)), y = 380 + 130 * near;
            s.Pine(c, MathF.Abs(x - 960) < 330 ? x + MathF.CopySign(330, x - 960) : x, y, .7f + .8f * near, i + 3);
            if (i % 2 == 1)
                Mist(c, 960, y - 90, 1100, 130, fog, .5f, 44);
        }
        for (int i = 0; i < 9; i++)
            Mist(c, 110 + i * 215, 430 + 90 * Hash(i * 3), 270, 46, fog, .8f, 40);
        c.Told.Manner.Paving?.Invoke(c, s);
        for (int i = 0; i < 22; i++) // shreds of it lie over the ground, more towards both sides
        {
            float down = i / 21f, aside = MathF.Sqrt(Hash(i * 5 + 1));
            Mist(c, 960 + (i % 2 * 2 - 1) * (240 + 800 * aside), 540 + 500 * down, 190 + 190 * Hash(i * 3), 18 + 26 * Hash(i + 7), fog, .35f + .4f * aside, 34);
        }
        Lands.Turf(c, s, 500, 1420);
    }

    /// <summary>Nobody sees either end; of the far one there is a breath of its gate.</summary>
    static void MidBridge(SKCanvas c, Season s)
    {
        var stone = s.IsWinter ? Hex("#D3D5D2") : Hex("#C9C0AE");
        Paper(c, new(0, 0, W, H), Mix(s.Sky, SKColors.White, .4f), Mix(s.Sky, s.Water, .2f), .6f);
        for (int i = 0; i < 12; i++)
            Mist(c, W * Hash(i * 3 + 1), 120 + 320 * Hash(i * 7), 260, 34, i % 2 == 0 ? s.Water : SKColors.White, .3f, 34);
        using (var breath = new SKPaint { Color = SKColors.White.A(.3f) })
        {
            c.SaveLayer(breath);
            At(c, 960, 424, 1.1f, () => Fronts.FrontFamily.Kind(c, "gate"));
            c.Restore();
        }
        Mist(c, 960, 420, 420, 34, SKColors.White, .7f, 26);
        Paper(c, new(0, Edge, W, H), Mix(stone, s.Sky, .2f), stone, .8f);
        Lands.Pave(c, 130, Edge + 70, 510, 1500);
        Box(c, -10, Edge - 6, W + 10, Edge + 16, stone, 3.4f);
        for (int i = 0; i < 15; i++)
        {
            float x = 50 + i * 130;
            Box(c, x + 14, Edge - 62, x + 116, Edge - 10, Mix(stone, InkC, .05f), 2.6f);
            Box(c, x - 12, Edge - 88, x + 12, Edge + 4, stone, 3.2f);
            Oval(c, x, Edge - 94, 15, 13, InkC);
            Oval(c, x, Edge - 94, 12, 10, stone);
        }
        Item(c, "bamboohat", 1060, Edge - 62, 64);
        foreach (int side in (int[])[-1, 1])
            for (int i = 0; i < 5; i++)
                Mist(c, 960 + side * (900 - i * 40), 440 + i * 130, 300, 60, Mix(s.Sky, SKColors.White, .5f), .9f, 50);
    }

    /// <summary>On a boat in the middle of the river, before its awning.</summary>
    static void Afloat(SKCanvas c, Season s, Action draw)
    {
        var wood = s.IsWinter ? Hex("#DCD8CE") : Hex("#A97C54");
        Lands.Valley(c, s, "160,190,260 560,130,240 1380,150,260 1780,230,280");
        Lands.River(c, s, P($"-60,372! 700,378 1150,370 1980,374! 1980,{H + 60}! -60,{H + 60}!"), 6);
        FormattableString side =
            $"190,{H + 40}! 230,760 330,{Edge + 40}! 560,{Edge + 4} 960,{Edge - 6} 1360,{Edge + 4} 1590,{Edge + 40}! 1690,760 1730,{H + 40}!";
        using (var hull = Sp(P(side), closed: true))
        {
            c.Save();
            c.ClipPath(hull, SKClipOperation.Intersect, antialias: true);
            Paper(c, new(0, Edge - 20, W, H), Mix(wood, s.Sky, .24f), wood, .9f);
            for (int i = 0; i < 15; i++)
                Line(c, [150, Edge + 40 + i * 38, 960, Edge + 30 + i * 39, 1770, Edge + 40 + i * 38], 2.8f, InkC.A(.26f), 0, 0, i, 1);
            c.Restore();
            Outline(c, hull, 34, InkC, 3, .1f);
            Outline(c, hull, 25, Mix(wood, InkC, .3f), 3, .1f);
        }
        Beam(c, 1420, Edge + 30, 1480, 210, 11, Straw);
        At(c, 960, Edge + 40, Near, () =>
        {
            Shape(c, "-130,0! -124,-104 0,-148 124,-104 130,0!", Hex("#4A4038"), 3);
            foreach (float rib in (float[])[-78, 0, 78])
                Line(c, [rib, -2, rib * .92f, -80, rib * .72f, -132], 2.6f, Straw.A(.8f), 0, 0);
            Lantern(c, -166, -96, 1.2f);
            Beam(c, -186, 0, -186, -116, 7, Wood);
            Beam(c, -188, -114, -160, -116, 5, Wood);
            draw();
        });
    }
}
