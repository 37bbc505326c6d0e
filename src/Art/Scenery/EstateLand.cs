namespace Songfeng.Art.Scenery;

/// <summary>
/// The valley of the school seen from above, as the ground of its map. The yard lies at (960, 480), other sites 185 and 105 apart; the
/// river keeps to the east of all of them, and a creek leads from it to the landing.
/// </summary>
static class EstateLand
{
    const float W = 1920, H = 1080;

    public static void Paint(SKCanvas c, Season s)
    {
        PaintWide(c, s);
        Terraces(c, s);
        foreach (var (x, y, size, seed) in ((float, float, float, int)[])[(250, 372, .62f, 4), (232, 690, .66f, 9), (300, 930, .7f, 2), (1580, 330, .5f, 6),
                     (1560, 900, .56f, 3)])
            Lands.Grove(c, s, x, y, size, seed);
    }

    /// <summary>When the school has built up to the slopes, houses stand where trees and beds were.</summary>
    public static void PaintWide(SKCanvas c, Season s)
    {
        Meadows(c, s);
        Creek(c, s);
        Lands.River(c, s,
            "1776,196! 1748,250 1672,330 1700,450 1640,560 1600,640 1650,760 1600,880 1480,960 "
                + "1300,1120! 1980,1120! 1980,420! 1840,330 1800,250 1788,196!",
            11);
        foreach (var (x, y) in ((float, float)[])[(1634, 700), (1690, 470), (1560, 950)])
            At(c, x, y, .42f, () => Lands.Reeds(c, s, 0, 0));
        Figures.Boat(c, 1740, 560, .5f);
    }

    /// <summary>What lies under the houses of any other place.</summary>
    public static void PaintCountry(SKCanvas c, Season s)
    {
        Meadows(c, s);
        foreach (var (x, y, size, seed) in ((float, float, float, int)[])[(130, 420, .62f, 4), (110, 900, .8f, 9), (1800, 380, .6f, 2), (1820, 860, .8f, 6),
                     (620, 1030, .7f, 3), (1330, 1030, .66f, 7)])
            Lands.Grove(c, s, x, y, size, seed);
    }

    /// <summary>Mountains along the upper edge, then grass in all its shades.</summary>
    static void Meadows(SKCanvas c, Season s)
    {
        Paper(c, new(0, 0, W, H), s.Sky, s.Ground, .8f);
        Mountain(c, -40, W + 40, 236, "210,96,220 560,140,230 930,104,220 1290,150,230 1660,110,240", s.Far, s.Foot, .5f, 7, 1.2f, .6f, trees: true);
        Mist(c, 960, 238, 1000, 18, s.Sky, .7f, 20);
        for (int i = 0; i < 16; i++)
            Mist(c, 180 + i % 4 * 430, 330 + i / 4 * 190 + 70 * Hash(i), 250, 62, Mix(s.Grass, s.Leaf, .3f * Hash(i * 5)), .5f, 46);
        for (int i = 0; i < 44; i++)
        {
            float x = 330 + 1220 * Hash(i * 3), y = 300 + 620 * Hash(i * 7 + 1);
            for (int blade = -1; blade < 2; blade++)
                Line(c, [x + blade * 4, y, x + blade * 7, y - 9 - 5 * Hash(i + blade)], 2, Mix(s.Leaf, InkC, .2f).A(.5f), 0, .6f, i);
        }
    }

    /// <summary>From the river to the landing, south-east of the yard.</summary>
    static void Creek(SKCanvas c, Season s)
    {
        using var creek = Sp("1660,612! 1540,640 1400,628 1270,640 1180,618 1090,624 1076,642 1120,662 1230,668 1300,664 1410,656 1540,672 1660,660!",
            closed: true);
        Fill(c, creek, s.Water.A(.55f), 10);
        Fill(c, creek, s.Water.A(.7f), 3);
        for (int i = 0; i < 9; i++)
            Line(c, [1120 + i * 58, 645 + 7 * Hash(i), 1146 + i * 58, 643 + 7 * Hash(i)], 2, Lands.Deep(s).A(.5f), .3f, .3f, i);
    }

    /// <summary>Beds of others, at the foot of the western slope.</summary>
    static void Terraces(SKCanvas c, Season s)
    {
        for (int i = 0; i < 4; i++)
        {
            float y = 480 + i * 34, left = 196 - i * 8, right = 322 + i * 6;
            using var bed = Sp(P($"{left},{y}! 250,{y - 8} {right},{y + 2}! {right},{y + 26}! 250,{y + 18} {left},{y + 26}!"), closed: true);
            Fill(c, bed, (i % 2 == 0 ? Mix(s.Grass, s.Leaf, .4f) : s.Water).A(.6f), 1);
            Outline(c, bed, 2.6f, Mix(s.Foot, InkC, .42f).A(.6f), i, .7f);
        }
    }
}
