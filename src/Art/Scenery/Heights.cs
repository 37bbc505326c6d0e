namespace Songfeng.Art.Scenery;

/// <summary>Beside the cliff of the school, in every season: there is nothing below but clouds, until a pine holds out its arm.</summary>
static class Heights
{
    const float W = 1920, H = 1080;

    public static readonly Dictionary<string, Action<SKCanvas, Season>> All = new()
    {
        ["xuanya"] = Air,
        ["xukong"] = (c, s) =>
        {
            Air(c, s);
            Pine(c, s);
            Cliff(c, s);
        },
    };

    /// <summary>One looks down on the mountains.</summary>
    static void Air(SKCanvas c, Season s)
    {
        Paper(c, new(0, 0, W, H), Mix(s.Sky, s.Water, .12f), Mix(s.Sky, s.Water, .5f), .8f);
        Mountains.Mountain(c, -40, W + 40, 800, "300,150,240 760,210,220 1180,150,230 1620,240,260", s.Far, s.Foot, .42f, 5, 1.8f, .8f);
        Mist(c, 960, 790, 1100, 46, s.Sky, .9f, 36);
        Mountains.Mountain(c, -40, W + 40, 960, "520,130,180 1010,90,150 1420,160,200 1850,110,190", s.Near, s.Foot, .5f, 11, .8f, 1, trees: true);
        for (int i = 0; i < 40; i++) // clouds from above, larger towards the eye
        {
            float near = i / 39f, x = W * Hash(i * 7 + 2), y = 880 + 220 * near, wide = 130 + 190 * near;
            Oval(c, x, y + 12, wide, 20 + 26 * near, Mix(s.Water, s.Sky, .5f).A(.5f), 16);
            Oval(c, x, y, wide * .9f, 18 + 24 * near, Mix(s.Sky, SKColors.White, .6f).A(.92f), 12);
        }
    }

    static void Cliff(SKCanvas c, Season s)
    {
        var stone = s.IsWinter ? Hex("#AEB2AE") : Hex("#A0967C");
        using (var wall = Sp("-40,-40! 470,-40! 440,60 462,150 404,230 428,330 380,420 402,520 366,610 396,700 352,800 372,900 330,1000 344,1120! -40,1120!",
            closed: true))
        {
            Wash(c, wall, stone, .6f, 30, .6f, 3);
            Outline(c, wall, 5, InkC.A(.85f), 4);
            c.Save();
            c.ClipPath(wall, SKClipOperation.Intersect, antialias: true);
            for (int i = 0; i < 46; i++)
            {
                float x = 440 * Hash(i * 3 + 1), y = H * Hash(i * 7), fall = 50 + 110 * Hash(i);
                Line(c, [x, y, x + 16 * Hash(i + 2), y + fall * .5f, x - 12 + 20 * Hash(i + 5), y + fall], 3.2f, InkC.A(.34f), .2f, .6f, i);
            }
            c.Restore();
        }
        foreach (var (x, y) in ((float, float)[])[(392, 236), (372, 428), (352, 806)]) // grass on the ledges
            for (int blade = -3; blade < 4; blade++)
                Line(c, [x + blade * 7, y, x + blade * 11, y - 20 - 8 * Hash(blade + 9)], 3.4f, Mix(s.Leaf, InkC, .2f).A(.8f), 0, .6f, blade + 3);
    }

    /// <summary>People stand on its trunk, which is level and as wide as they need it, and their names under them.</summary>
    static void Pine(SKCanvas c, Season s)
    {
        var green = s.IsWinter ? Mix(Pigments.Pine, Hex("#DDE4E4"), .35f) : Pigments.Pine;
        var bark = Mix(InkC, Hex("#7A5238"), .55f);
        Trees.PineBranch(c, "640,660 560,560 590,470 520,400", 20, 8, 62, 3, green);
        Trees.PineBranch(c, "1250,650 1330,560 1310,470 1400,400", 20, 8, 62, 8, green);
        using (var trunk = Sp("330,690! 420,656 620,646 960,650 1240,646 1490,640 1600,606 1680,560! "
            + "1680,574! 1600,656 1500,716 1250,742 960,748 620,752 430,780 330,822!", closed: true))
        {
            Wash(c, trunk, bark, .5f, 14, .5f, 7);
            Outline(c, trunk, 4.4f, InkC, 5);
        }
        for (int i = 0; i < 60; i++)
        {
            float x = 370 + 1080 * Hash(i * 3 + 1), y = 672 + 56 * Hash(i * 5);
            Line(c, [x, y, x + 22, y - 4, x + 46 + 30 * Hash(i), y - 2], 3, InkC.A(.5f), .3f, .5f, i);
        }
        Trees.PineBranch(c, "1480,650 1580,610 1670,566 1760,580", 15, 8, 60, 5, green);
        Trees.PineBranch(c, "760,744 830,806 940,832", 14, 6, 54, 11, green);
        Trees.PineBranch(c, "520,760 560,846 650,896", 14, 6, 54, 14, green);
    }
}
