using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Scenery;

/// <summary>Places that can be found on some nights only, "scene_" and their id. Each has one rule, and one light.</summary>
static class SecretPlaces
{
    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["dashui"] = static c => Flood(c, static c => Boat(c, Hex("#8A6A50"))), ["dashui-roof"] = static c => Flood(c, Tiles),
        ["dashui-stones"] = static c => Flood(c, Stones), ["dashui-bank"] = static c => Flood(c, Bank),
        ["ouhua"] = Lotuses, ["wushi"] = Fog, ["maohui"] = Hats,
    };

    /// <summary>The night of the great water: roofs for islands, and a string of lamps that comes down from the mountain.</summary>
    /// <param name="stand">Whatever people stand on still looks out.</param>
    static void Flood(SKCanvas c, Action<SKCanvas> stand)
    {
        var e = new Evening(c);
        var s = Season.In("summer");
        Paper(c, new(0, 0, W, 420), Hex("#8D9AA4"), Hex("#A9B3B2"), .9f);
        Mountain(c, -60, 900, 400, "140,260,260 420,330,240 700,190,220", Hex("#5E6E72"), s.Foot, .4f, 11, .8f, 1, trees: true);
        Mountain(c, 1180, W + 60, 400, "1460,180,220 1780,250,260", Hex("#6E7E82"), s.Foot, .4f, 17, 1, 1);
        Water(c, Hex("#7F8C80"), Hex("#56625C"), 396);
        foreach (var (house, x, foot, width) in ((string, float, float, float)[])
        [
            ("inn", 520, 452, 330), ("restaurant", 1380, 446, 340), ("citygate", 960, 430, 380), ("villagehouse", 300, 520, 380), ("house", 1640, 520, 400),
        ])
        {
            c.Save();
            c.ClipRect(new(0, 0, W, foot - width * .12f)); // only what the water has left
            e.House(house, x, foot, width);
            c.Restore();
            Mist(c, x, foot - width * .12f, width * .5f, 7, Hex("#DCE2DA"), .5f, 5);
        }
        foreach (var (thing, x, y) in ((string, float, float)[])[("chest", 284, 590), ("basket", 44, 500), ("bamboohat", 1648, 580), ("table", 1876, 500)])
            Adrift(c, thing, x, y, 54 * (y - 396) / 190);
        stand(c);
        e.Darken("#4A5878", "#566078");
        e.Light(960, 640, 560, "#8A6A34", .5f);
        for (int i = 0; i < 260; i++)
        {
            float x = W * Hash(i * 3 + 1), y = H * Hash(i * 7 + 2), length = 20 + 44 * Hash(i);
            Line(c, [x, y, x - length * .2f, y + length], 1.8f, Hex("#DCE6F2").A(.16f + .3f * Hash(i + 5)), .3f, .3f, i, 0);
        }
    }

    /// <summary>Half of it looks out, aslant.</summary>
    static void Adrift(SKCanvas c, string thing, float x, float y, float size)
    {
        c.Save();
        c.ClipRect(new(x - size, y - size * 2, x + size, y), SKClipOperation.Intersect, antialias: true);
        At(c, x, y, 1, () => Item(c, thing, 0, size * .42f, size), 1, -17);
        c.Restore();
        for (int i = 0; i < 2; i++)
        {
            float wide = size * (.6f + i * .2f);
            Line(c, [x - wide, y + i * 4, x, y + 3 + i * 5, x + wide, y + i * 4], 2.4f, Hex("#E6ECE4").A(.8f), .3f, .4f, i);
        }
    }

    /// <summary>So many flowers that no sound gets through.</summary>
    static void Lotuses(SKCanvas c)
    {
        var e = new Evening(c);
        var s = Season.In("summer");
        Paper(c, new(0, 0, W, 330), Hex("#B9C8C6"), Hex("#C9D4CC"), .8f);
        Mountain(c, -40, W + 40, 320, "260,110,280 760,70,260 1240,120,280 1720,90,300", s.Far, s.Foot, .46f, 7, 1.4f, .6f);
        Water(c, Hex("#6E9A96"), Hex("#3F6A70"), 316);
        for (int row = 0; row < 9; row++) // nearer, larger, closer together
            for (int i = 0; i < 15; i++)
            {
                float near = row / 8f, y = 344 + 30 * row + 44 * row * near, x = (i + .7f * Hash(i + row * 7)) * 140 - 60, size = .5f + 1.15f * near;
                if (row > 3 && MathF.Abs(x - 960) < 690) // the boat has room
                    continue;
                Oval(c, x, y + 3, 58 * size, 17 * size, Hex("#24443E").A(.5f), 4);
                Oval(c, x, y, 56 * size, 16 * size, Mix(Hex("#4E7F5E"), Hex("#86A56E"), Hash(i * 3 + row)));
                Line(c, [x - 40 * size, y, x, y - 2, x + 42 * size, y + 2], 2, InkC.A(.3f), .2f, .3f, i);
                if ((i * 5 + row * 3) % 4 == 0)
                    Fronts.WaterFronts.Lotus(c, x + 20 * size, y - 8 * size, 1.5f * size);
            }
        Boat(c, Hex("#9A7A58"));
        e.Darken("#5C6C98", "#5E7292");
        e.Stars(70, 190);
        e.Light(960, 620, 560, "#5E6A4A", .5f);
        foreach (var (x, y, wide) in ((float, float, float)[])[(420, 360, 420), (1320, 380, 460), (860, 330, 400), (340, 610, 300), (1600, 600, 320)])
            Mist(c, x, y, wide, 20, Hex("#D4E2EC"), .4f, 24);
    }

    /// <summary>A street before dawn, lit by lanterns that nobody holds.</summary>
    static void Fog(SKCanvas c)
    {
        var e = new Evening(c);
        Paper(c, new(0, 0, W, H), Hex("#C4CCCE"), Hex("#AEB6B4"), .8f);
        for (int i = 0; i < 26; i++)
            Trees.Bamboo(c, i * 78 - 20 + 30 * Hash(i), 430 + 30 * Hash(i + 3), 1.5f + .7f * Hash(i + 7), 6, i);
        for (int i = 0; i < 10; i++)
            Mist(c, 100 + i * 200, 330 + 110 * Hash(i), 250, 60, Hex("#DDE3E3"), .72f, 44);
        for (int i = 0; i < 120; i++) // wet stones
        {
            float t = Hash(i + 3), y = 480 + 600 * t, x = 960 + (Hash(i + 90) - .5f) * (760 + 1300 * t), w = 24 + 50 * t;
            Line(c, [x, y, x + w, y - 1], 2.4f, InkC.A(.3f), .2f, .2f, i);
            Line(c, [x + w, y - 1, x + w + 6, y + w * .26f], 2, InkC.A(.22f), .1f, .4f, i);
        }
        foreach (var (x, foot, size, colour) in ((float, float, float, string)[])
        [
            (500, 476, 1.1f, "#7E8C94"), (1420, 476, 1.1f, "#8E8794"), (330, 560, 1.7f, "#7A8A86"), (1600, 560, 1.7f, "#94877E"),
        ])
            At(c, x, foot, size, () => Stall(c, 0, Hex(colour), ""));
        e.Darken("#76809E", "#747C92");
        for (int i = 0; i < 9; i++)
            Mist(c, 120 + i * 210, 470 + 60 * Hash(i * 3), 260, 30, Hex("#C8D2DE"), .4f, 34);
        foreach (int side in (int[])[-1, 1]) // one rope bears all of them, from bamboo to bamboo
            Line(c, [960, 258, 960 + side * 240, 226, 960 + side * 480, 196, 960 + side * 710, 148, 960 + side * 1000, 90], 4, InkC, 0, 0);
        foreach (int side in (int[])[-1, 1])
            for (int i = 0; i < 6; i++)
            {
                float near = i / 5f, x = 960 + side * (150 + 560 * near * (.5f + .5f * near)), y = 262 + 30 * MathF.Sin(i * 2.1f) - 66 * near;
                e.Light(x, y + 26, 70 + 110 * near, "#7A4E1A");
                Lantern(c, x, y, 1 + 1.4f * near);
            }
        e.Light(960, 620, 560, "#3A3A3E", .5f);
    }

    /// <summary>Above the wind, where hats are as large as people.</summary>
    static void Hats(SKCanvas c)
    {
        var e = new Evening(c);
        var s = Season.In("autumn");
        Paper(c, new(0, 0, W, H), Hex("#F2D2A6"), Hex("#E6A97E"), .8f);
        for (int i = 0; i < 7; i++) // the wind
            Line(c, [-20, 110 + i * 46, 460, 80 + i * 50, 900, 130 + i * 42, 1400, 84 + i * 48, W + 20, 120 + i * 44], 7, Cream.A(.5f), .3f, .4f, i, 3);
        Mountain(c, -40, W + 40, 480, "320,100,120 980,130,140 1560,90,110", s.Far, s.Foot, .5f, 5, 1, .9f); // peaks of high mountains, from above
        for (int i = 0; i < 34; i++)
        {
            float x = W * (i + Hash(i)) / 34, y = 470 + 30 * Hash(i * 5), r = 60 + 60 * Hash(i * 3);
            Oval(c, x, y + 10, r * 1.5f, r * .36f, Hex("#D9A08A").A(.5f), 12);
            Oval(c, x, y, r * 1.3f, r * .4f, Hex("#FBF1E0"), 7);
        }
        using (var cloud = Sp($"-40,520! 240,496 560,510 960,494 1360,508 1700,494 1960,516! 1960,{H + 40}! -40,{H + 40}!", closed: true))
        {
            Wash(c, cloud, Hex("#F6E6D2"), .3f, 30, .4f);
            Outline(c, cloud, 4, InkC.A(.4f), 5);
        }
        foreach (var (x, y, size) in ((float, float, float)[])[(390, 640, 150), (1530, 650, 160), (470, 560, 96), (1440, 560, 100)])
        {
            Oval(c, x, y, size * .5f, size * .09f, InkC.A(.24f), 6);
            Item(c, "bamboohat", x, y + 8, size);
        }
        e.Darken("#E8C8BE", "#C8A8BC");
        e.Light(960, 600, 640, "#4A2E16", .5f);
    }

    static void Water(SKCanvas c, SKColor far, SKColor near, float edge)
    {
        Paper(c, new(0, edge, W, H), far, near, .9f);
        Land.Water(c, -40, W, edge + 6, H, Hex("#E6ECE4"), 9);
        Line(c, [0, edge, 960, edge + 3, W, edge], 4, InkC.A(.4f), 0, 0, 3, 1);
    }

    /// <summary>The lower half of a roof, down to where the water stands.</summary>
    static void Tiles(SKCanvas c)
    {
        var tile = Mix(RoofTile, Cream, .16f);
        using (var roof = Sp("210,900! 330,690 450,520! 960,508 1470,520! 1590,690 1710,900! 960,924", closed: true))
        {
            Wash(c, roof, tile, .5f, 22, .3f);
            c.Save();
            c.ClipPath(roof, SKClipOperation.Intersect, antialias: true);
            for (int i = -18; i <= 18; i++)
                Line(c, [960 + i * 29, 500, 960 + i * 35, 690, 960 + i * 44, 930], 5, Mix(tile, InkC, .5f).A(.7f), 0, 0, i, .6f);
            for (int row = 0; row < 9; row++)
                Line(c, [200, 545 + row * 42, 960, 532 + row * 44, 1720, 545 + row * 42], 2.4f, InkC.A(.24f), 0, 0, row, 1);
            c.Restore();
            Outline(c, roof, 7, InkC, 3);
        }
        Line(c, "446,520 960,506 1474,520", 20, InkC, .02f, .02f, 5, 1);
        Line(c, "450,518 960,504 1470,518", 12, Mix(tile, Cream, .2f), .02f, .02f, 5, 1);
    }

    /// <summary>Where carts were unloaded, one step above the water.</summary>
    static void Stones(SKCanvas c)
    {
        var stone = Hex("#A79F8E");
        Shape(c, "196,880! 196,940! 1724,940! 1724,880!", Mix(stone, InkC, .4f), 4);
        for (int i = 1; i < 13; i++)
            Line(c, [196 + i * 118, 884, 196 + i * 118, 936], 3, InkC.A(.5f), 0, 0, i, 1);
        using var top = Sp("196,880! 430,516! 1490,516! 1724,880!", closed: true);
        Wash(c, top, stone, .4f, 22, .3f);
        c.Save();
        c.ClipPath(top, SKClipOperation.Intersect, antialias: true);
        for (int row = 0; row < 7; row++)
            for (int i = -7; i < 8; i++)
            {
                float y = 540 + row * row * 7 + row * 6, wide = 150 + row * 16, x = 960 + (i + row % 2 * .5f) * wide;
                Line(c, [x, y, x + wide * .9f, y + 1], 3, InkC.A(.4f), .1f, .1f, i + row * 5);
                Line(c, [x, y, x + (x - 960) * .05f, y + 12 + row * 9], 2.6f, InkC.A(.3f), .1f, .3f, i + row * 3);
            }
        c.Restore();
        Outline(c, top, 6, InkC, 3);
    }

    /// <summary>Earth that was a slope yesterday.</summary>
    static void Bank(SKCanvas c)
    {
        var earth = Hex("#8E7C5A");
        using var land = Sp($"150,{H + 40}! 210,900 300,700 420,560 560,508! 960,498 1370,508! 1500,560 1620,700 1710,900 1770,{H + 40}!", closed: true);
        Wash(c, land, earth, .6f, 26, .35f);
        Outline(c, land, 5, InkC.A(.7f), 4);
        for (int i = 0; i < 60; i++)
        {
            float near = Hash(i * 7 + 2), x = 960 + (Hash(i * 3 + 1) - .5f) * (820 + 460 * near), y = 530 + 400 * near;
            if (i % 3 == 0)
                At(c, x, y, .8f + .6f * near, () => Lands.Tuft(c, Season.In("summer"), i));
            else
                Line(c, [x, y, x + 12 + 12 * near, y + 1, x + 26 + 24 * near, y], 2 + near, InkC.A(.24f), .3f, .5f, i);
        }
    }

    /// <summary>Here the boards of the boat begin, behind which its far side stands up.</summary>
    public const float Deck = 628;

    /// <summary>The boat that nobody has counted, from on board: all who came stand in it.</summary>
    static void Boat(SKCanvas c, SKColor wood)
    {
        Oval(c, 960, 900, 800, 330, InkC.A(.3f), 26);
        using (var hull = Sp("300,640! 360,560 600,512 960,498 1320,512 1560,560 1620,640! 1672,830 1684,1140! 236,1140! 248,830", closed: true))
        {
            Wash(c, hull, Mix(wood, InkC, .34f), .5f, 22, .3f);
            c.Save();
            c.ClipPath(hull, SKClipOperation.Intersect, antialias: true);
            for (int i = -13; i <= 13; i++) // the ribs of its far side
                Line(c, [960 + i * 56, 490, 960 + i * 54, 660], 8, InkC.A(.4f), 0, 0, i + 13, 1);
            using (var floor = Sp("338,690! 410,628 650,602 960,592 1270,602 1510,628 1582,690! 1612,850 1618,1140! 302,1140! 308,850", closed: true))
            {
                Wash(c, floor, Mix(wood, Straw, .12f), .5f, 22, .3f);
                Outline(c, floor, 6, InkC.A(.8f), 3);
                c.ClipPath(floor, SKClipOperation.Intersect, antialias: true);
                for (int i = -10; i <= 10; i++)
                    Line(c, [960 + i * 66, 586, 960 + i * 96, 1140], 3.4f, InkC.A(.5f), 0, 0, i + 10);
            }
            c.Restore();
            Outline(c, hull, 9, InkC, 3);
        }
        Line(c, "254,836 304,640 366,562 600,514 960,500 1320,514 1554,562 1616,640 1666,836", 17, Mix(wood, InkC, .3f), 0, 0);
    }
}
