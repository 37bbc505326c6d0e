namespace Songfeng.Art.Scenery;

/// <summary>Inside of a mountain: light falls in from somewhere, and what hangs from the roof is ice in winter.</summary>
static class Cave
{
    const float W = 1920, H = 1080;

    public static void Paint(SKCanvas c, Season s)
    {
        Paper(c, new(0, 0, W, H), Hex("#8A8172"), Hex("#B5A88C"), .8f);
        Mist(c, 960, 520, 620, 300, Mix(Hex("#EADBB6"), s.Sky, .4f), .7f, 130);
        // The floor, with what has fallen on it.
        const string wall = "250,640 400,560 560,536 760,522 960,526 1160,518 1360,534 1500,552 1660,640";
        Fill(c, wall + " 1700,1120! 230,1120!", Hex("#B39F7C").A(.42f), 8);
        Line(c, wall, 5, InkC.A(.3f), .1f, .1f, 4, 1.2f);
        for (int i = 0; i < 80; i++)
        {
            float near = Hash(i * 7 + 2), x = 330 + 1240 * Hash(i * 3 + 1), y = 580 + 430 * near;
            if (i % 9 == 4)
                Rock(c, x, 556 + 20 * Hash(i), .16f + .2f * Hash(i + 3), i);
            else
                Line(c, [x, y, x + 12 + 16 * near, y - 2, x + 24 + 34 * near, y + 1], 1.8f + near, InkC.A(.24f), .3f, .5f, i, 1);
        }
        Stone(c, "-40,-40! 1960,-40! 1960,1120! 1640,1120! 1690,980 1640,860! 1666,700 1600,560! 1560,440 1470,380! 1420,300 1300,290! "
            + "1210,214 1080,232! 960,180 860,196! 760,220 650,226! 560,300 470,330! 400,400 340,520! 250,640 296,780! 230,920 290,1120! -40,1120!",
            5, Hex("#8D8473"));
        foreach (var (x, top, width, length) in ((float, float, float, float)[])
                 [(330, 270, 40, 150), (404, 232, 26, 76), (560, 128, 34, 120), (610, 120, 22, 60), (860, 70, 26, 74), (1160, 84, 30, 100),
                     (1212, 100, 20, 52), (1396, 132, 38, 150), (1560, 270, 44, 170), (1624, 300, 24, 80)])
            Stone(c, $"{x - width},{top - 60}! {x - width * .5f},{top + length * .3f} {x - width * .12f},{top + length * .75f} {x + 2},"
                + $"{top + length} {x + width * .2f},{top + length * .7f} {x + width * .55f},{top + length * .26f} {x + width},{top - 60}!",
                (int)x, s.IsWinter ? Hex("#A9B9BE") : Hex("#655E53"));
        Stone(c, "-40,-40! 1960,-40! 1960,1120! 1790,1120! 1836,960 1768,852! 1806,700 1742,560! 1716,470 1640,400! "
            + "1630,316 1530,262! 1480,236 1430,160! 1330,142 1230,92! 1080,64 960,100! 880,66 760,62! 690,112 "
            + "560,126! 480,150 440,236! 330,270 262,352! 252,450 178,540! 110,640 152,770! 80,930 130,1120! -40,1120!", 9, Hex("#6B6458"));
        foreach (string crack in (string[])["60,120 180,190 210,300", "300,60 360,130 340,200", "40,480 100,540 70,660", "620,20 650,60 720,40",
            "1240,10 1300,70 1390,80", "1560,90 1640,200 1720,220", "1800,330 1820,460 1880,520", "1850,720 1830,800 1890,900"])
            Line(c, crack, 3.4f, InkC.A(.4f), .2f, .6f);
        Lands.River(c, s, "1260,1120! 1230,1020 1330,960 1500,940 1650,980 1720,1120!", 4);
        foreach (var (x, width, height) in ((float, float, float)[])[(176, 46, 190), (252, 34, 96), (1716, 40, 150), (1790, 52, 240)])
            Stone(c, $"{x - width * 1.2f},1110! {x - width * .5f},{1080 - height * .4f} {x - width * .2f},{1080 - height * .86f} {x},"
                + $"{1080 - height} {x + width * .24f},{1080 - height * .8f} {x + width * .6f},{1080 - height * .34f} {x + width * 1.3f},1110!",
                (int)x, Hex("#655E53"));
        foreach (var (x, y, size) in ((float, float, float)[])[(360, 1046, .9f), (440, 1062, .5f), (1216, 1040, .7f), (1580, 956, .45f)])
            Rock(c, x, y, size, (int)x);
        if (!s.IsWinter) // what the light reaches is green
            foreach (float x in (ReadOnlySpan<float>)[330, 410, 470, 1180, 1250])
                for (int i = 0; i < 7; i++)
                    Line(c, [x + i * 6, 1062, x + i * 6 + (i - 3) * 2, 1048, x + i * 6 + (i - 3) * 5, 1036 - 8 * Hash(i + (int)x)],
                        2.6f, Mix(s.Leaf, InkC, .2f).A(.7f), 0, .6f, i);
    }

    static void Stone(SKCanvas c, string points, int seed, SKColor colour)
    {
        using var stone = Sp(points, closed: true);
        Wash(c, stone, colour, .5f, 16, .16f, seed);
        Outline(c, stone, 3.4f, InkC.A(.6f), seed, .8f);
    }
}
