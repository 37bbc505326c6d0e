/*
 * Draws what makes a single room its own. GuestRooms stores these methods, bare or in a lambda
 * that adds places and things, and GuestRoom.Furnish calls them after bed and table and before the
 * lantern, so they may cover the furniture. Places are fixed numbers in the room and have to suit
 * what else is there: the window from 760 to 986, the words at 612, the bed on the left. Some go
 * with one bed or view, as Numbers with nine sleepers and SandInside with the dunes. Within a
 * method, what comes later lies in front.
 */
using static Songfeng.Art.Places.Furniture;
using static Songfeng.Art.Places.Rooms;

namespace Songfeng.Art.Places.Lodgings;

/// <summary>What only one place has, most of it above the heads of those who stand before it.</summary>
static class WallThings
{
    /// <summary>Whoever can't sleep may fish: the lake begins below the boards.</summary>
    public static void FishingHole(SKCanvas c)
    {
        // The wood is drawn whole and the water laid on it, about 12 smaller at the sides, so that
        // a rim remains.
        Shape(c, "576,314! 692,314! 708,342! 564,342!", Wood, 3);
        Shape(c, "588,319! 682,319! 694,337! 578,337!", Hex("#6F97A0"), 2.4f);
        Line(c, "598,329 614,327 630,330", 2, Hex("#F4F1E2"), .3f, .4f);
        Beam(c, "528,300 580,210 664,168", 6, 3.4f, Straw, 0, .3f);
        // Starts at the tip of the rod, 664,168, and ends in the water at the float. Rod, line and
        // float share these points and have to move together.
        Line(c, "664,168 662,240 660,326", 1.8f, InkC.A(.8f), 0, 0);
        Spot(c, 660, 326, 5, Red);
    }

    /// <summary>Tools and arms side by side on a board.</summary>
    public static void Pegs(SKCanvas c, float left, float right, params string[] things)
    {
        Box(c, left - 8, 92, right + 8, 104, Timber(c), 2.6f);
        // First and last thing hang exactly at left and right, so there must be two or more: a
        // single one would divide by zero and have no place. Six between 376 and 556 are 36 apart
        // and get 36 * 1.5 = 54 as their size; from 48 apart the limit of 72 holds.
        float apart = (right - left) / (things.Length - 1);
        for (int i = 0; i < things.Length; i++)
            Hung(c, things[i], left + i * apart, 96, SizeThere(things[i], Math.Min(72, apart * 1.5f)));
    }

    /// <summary>Nobody has seen it without its smile.</summary>
    public static void Face(SKCanvas c, float x, float y)
    {
        // Ends 4 inside the disc, which is drawn over it, so no gap shows between cord and face.
        Line(c, [x, 52, x, y - 44], 2.4f, InkC, 0, 0);
        Spot(c, x, y, 48, InkC);
        // Smaller by 3 than the disc below, which leaves a dark rim.
        Spot(c, x, y, 45, Hex("#3E6274"));
        At(c, x, y - 6, 2, () => Smile(c, 0, 0, 13));
    }

    public static void SandInside(SKCanvas c)
    {
        var sand = Hex("#DDC48E");
        // Starts at 206 below the middle of the window, 873, and widens to the floor, as if it had
        // come in over the sill.
        Shape(c, "720,322 780,300 812,256 846,206! 912,206! 946,262 1000,306 1064,324! 890,332", sand, 2.6f);
        Fronts.StreetThings.Prints(c, 872, 214, 806, 320, 8, 4, 8);
        // The door, as much of it as is left.
        Shape(c, "1130,300! 1130,206! 1240,206! 1240,300!", Wood, 3);
        // Comes after the door and buries it from below, so that its upper corners still show.
        Shape(c, "1090,302 1120,232 1186,216 1250,236 1290,304! 1190,310", sand, 2.4f);
    }

    /// <summary>Written on the wall, and gone over in red.</summary>
    public static void Corrections(SKCanvas c)
    {
        // Read from right to left: the first line is the column at 556, the fifth the one at 388,
        // and the signs go down by 31. They are taken out one char at a time, which suits signs
        // that need no surrogate pair.
        string[] lines = ["夜深人静", "读书到天明", "天亮再读", "灯下有客来", "饭在锅里头"];
        for (int i = 0; i < lines.Length; i++)
            for (int word = 0; word < lines[i].Length; word++)
                Letters.Write(c, lines[i][word].ToString(), 556 - i * 42, 92 + word * 31, 28, InkC.A(.76f), SKTextAlign.Center);
        var red = Hex("#B8392A");
        // The red marks are set by hand on the columns: this one on the second, at 514, the ring
        // on the first sign of the fourth, at 430, the short stroke on the fifth. Whoever changes
        // lines or spacing has to move them.
        Line(c, "500,126 528,148 500,164", 4, red, .1f, .2f);
        using var ring = OvalPath(430, 82, 19, 20);
        Outline(c, ring, 3.4f, red, 3);
        Line(c, "374,180 402,182", 4, red, .1f, .2f);
        Letters.Write(c, "又错", 338, 214, 24, red, SKTextAlign.Center, bold: true);
    }

    public static void Brooms(SKCanvas c, float x, int count)
    {
        for (int i = 0; i < count; i++)
        {
            // A broom is 36 wide below, so steps of 52 leave 16 between two. The twigs begin 6
            // above the end of the handle and cover it.
            float at = x + i * 52;
            Beam(c, at, 76, at - 6, 190, 7, Straw);
            for (int twig = -3; twig < 4; twig++)
                Line(c, [at - 6, 184, at - 6 + twig * 6, 236], 4, Mix(Straw, Wood, .4f), 0, .2f, twig + 9);
        }
    }

    /// <summary>They come in by one window and take their time.</summary>
    public static void Clouds(SKCanvas c)
    {
        // A cloud is four ovals, 34 apart and 44 to either side, so they run into one another;
        // every second one sits 9 higher. All of it grows with size.
        foreach (var (x, y, size) in ((float, float, float)[])[(470, 120, 1), (1120, 236, 1.3f), (700, 300, 1.5f)])
            for (int i = 0; i < 4; i++)
                Oval(c, x + (i * 34 - 50) * size, y - i % 2 * 9 * size, 44 * size, 15 * size, Hex("#FBFAF4").A(.75f), 5);
    }

    public static void Saddles(SKCanvas c)
    {
        Beam(c, 372, 128, 560, 128, 10, Wood);
        SKColor[] cloths = [Red, Hex("#48617A"), Hex("#C9993C")];
        // The callback reads cloths[i] and has to run within its own turn: after the loop i is 3,
        // and there is no such cloth.
        for (int i = 0; i < cloths.Length; i++)
            At(c, 404 + i * 62, 124, 1.35f, () => Saddle(c, 0, 0, cloths[i]));
    }

    /// <summary>One over each pillow, for whoever dreams of figures.</summary>
    public static void Numbers(SKCanvas c)
    {
        const string numbers = "一二三四五六七八九";
        for (int i = 0; i < numbers.Length; i++)
            if (i is not 3)
            {
                // The same reckoning as in Berths.Shared, so a tag hangs over each pillow only
                // where nine sleep. For a Width of 1400 the places are 157.8 wide, and the first
                // tag is at 68.9.
                float x = -10 + (i + .5f) * (Width + 20) / numbers.Length;
                Box(c, x - 17, 174, x + 17, 212, Lacquer, 2.4f);
                Letters.Write(c, numbers[i].ToString(), x, 202, 26, Gold, SKTextAlign.Center, bold: true);
            }
        Shelf(c, 376, 556, 140, ["abacus", "openledger", "abacus"]);
    }

    /// <summary>Sheets, and where somebody has slept among them.</summary>
    public static void DryingPaper(SKCanvas c)
    {
        // Two columns of three. A sheet is 68 wide, so 120 stay free between 386 and 506, and
        // there the pale figure goes. The last number runs through -1, 0 and 1.
        for (int i = 0; i < 6; i++)
            At(c, i % 2 == 0 ? 318 : 506, 74 + i / 2 * 58, 1, () => Shape(c, "0,0! 66,-2! 68,48! 2,50!", Hex("#FBF6E8"), 1.8f), 1, i % 3 - 1);
        var pale = Hex("#FFF9E6").A(.9f);
        Spot(c, 446, 104, 21, pale);
        Fill(c, "404,136! 446,128 488,136! 480,190 476,250! 416,250! 412,190", pale, 3);
    }

    /// <summary>Sixty years, a line for each high water.</summary>
    public static void Tides(SKCanvas c)
    {
        Line(c, "392,66 394,240", 4, InkC, 0, 0);
        // Thirteen marks, 13 apart; every third, beginning with the first, is 32 long instead of
        // 16.
        for (int i = 0; i < 13; i++)
            Line(c, [392, 72 + i * 13, 408 + (i % 3 == 0 ? 16 : 0), 72 + i * 13], 3, InkC, 0, .1f, i);
        // Both ends get the same shift from Hash, so the lines keep their slope. Where it gives 0
        // to 1, a shift is at most 9 in a step of 23, and two lines stay at least 14 apart.
        for (int i = 0; i < 6; i++)
            Line(c, [430, 92 + i * 23 + 9 * Hash(i), 548, 90 + i * 23 + 9 * Hash(i)], 3.4f, Hex("#48617A").A(.75f), .05f, .3f, i);
        // Written after the lines, across them.
        Letters.Write(c, "没看", 494, 130, 26, Hex("#B8392A"), SKTextAlign.Center, bold: true);
        Letters.Write(c, "睡过了", 494, 158, 26, Hex("#B8392A"), SKTextAlign.Center, bold: true);
    }

    /// <summary>A stroke for each bowl.</summary>
    public static void Debts(SKCanvas c)
    {
        for (int i = 0; i < 24; i++)
            if (Hash(i * 7) > .16f)
                Letters.Write(c, "正", 396 + i % 6 * 31, 98 + i / 6 * 35, 28, InkC.A(.55f + .3f * Hash(i)), SKTextAlign.Center);
    }

    /// <summary>For a god who has had enough salt.</summary>
    public static void Niche(SKCanvas c)
    {
        Shape(c, "400,206! 400,116 452,82 504,116 504,206!", Hex("#6E675C"), 3);
        Glow(c, 452, 160, 36);
        // Covers the foot of the niche, which is at 206. Bowl and incense stand a little below its
        // upper edge at 202, so that they don't float.
        Box(c, 390, 202, 514, 216, Hex("#C2BBAA"), 2.8f);
        Row(c, 452, 203, SizeThere("emptybowl", 46), 0, "emptybowl");
        // The second stick is 96 further, at 500, so both are 48 from the bowl.
        Row(c, 404, 204, SizeThere("incense", 40), 96, "incense", "incense");
    }

    /// <summary>Of a whale: when it rains it wants to go home.</summary>
    public static void Ribs(SKCanvas c)
    {
        var bone = Hex("#F1EBDA");
        // The bend grows with the distance from 700 and changes its sign there, so left and right
        // mirror each other and the middle rib is straight. The one at 8 has its foot at 42.6 and
        // its top at 104.9, the one at 1392 at 1357.4 and 1295.1.
        foreach (float x in (float[])[8, 354, 700, 1046, 1392]) // they stand where others have posts
            Beam(c, [x + (700 - x) * .05f, 308, x - (700 - x) * .03f, 170, x + (700 - x) * .02f, 76, x + (700 - x) * .14f, 26], 34, 28, bone, .1f, .2f, (int)x);
        // Comes after the ribs and covers their upper ends at 26.
        Beam(c, [-10, 36, 350, 24, 700, 20, 1050, 24, 1410, 36], 36, 30, bone, 0, 0, 5);
        for (int i = 1; i < 14; i++)
            Line(c, [i * 100, 10, i * 100 + 5, 42], 3, InkC.A(.45f), .1f, .1f, i);
    }

    /// <summary>Nobody leaves without laying something on it.</summary>
    public static void Hearth(SKCanvas c)
    {
        var rock = Hex("#8E887E");
        // A cave, whatever stands in it.
        Shape(c, "-10,52! 1410,52! 1410,96 1290,78 1180,104 1060,72 930,88! 900,70 760,84! 700,62 580,62! 500,104 350,80 230,112 110,82 -10,108!",
            rock, 3);
        // Three on the left from 40 to 260 and three on the right from 1090 to 1330, which leaves
        // window and hearth free.
        for (int i = 0; i < 6; i++)
            Scenery.Land.Rock(c, i < 3 ? 40 + i * 110 : 1090 + (i - 3) * 120, 314, 2.3f + i % 3 * .4f, i + 2, rock);
        Shape(c, "590,334! 604,318! 706,318! 720,334!", Stone, 2.8f);
        Fire(c, 655, 322, 42);
        // There is no table in the room that has this hearth, so the wood may lie where it would
        // stand.
        Lay(c, 780, 334, 70, 58, "wood", "wood", "wood");
    }

    /// <summary>Four, and then the stone was too cold.</summary>
    public static void FourLines(SKCanvas c)
    {
        string[] lines = ["水往下走", "人往上看", "石凳很凉", "我先起来"];
        // Columns from right to left again, 46 apart: the first line is at 546, the last at 408.
        for (int i = 0; i < lines.Length; i++)
            for (int word = 0; word < lines[i].Length; word++)
                Letters.Write(c, lines[i][word].ToString(), 546 - i * 46, 98 + word * 33, 31, InkC.A(.82f), SKTextAlign.Center, bold: true);
    }

    public static void Steamer(SKCanvas c)
    {
        // Stands about 873, the middle of the table's place, and so suits a room that lays nothing
        // on a table.
        Box(c, 800, 256, 946, 324, Hex("#B98A68"), 3);
        Fire(c, 873, 324, 27);
        // Three baskets of 24, each exactly on the one below; the uppermost ends at 184. The steam
        // starts at 180, so another basket means moving it.
        for (int i = 0; i < 3; i++)
        {
            Box(c, 821, 232 - i * 24, 925, 256 - i * 24, Mix(Straw, Cream, i * .2f), 2.6f);
            Line(c, [823, 244 - i * 24, 923, 244 - i * 24], 2, Wood, 0, 0, i);
        }
        Steam(c, 875, 180, Hex("#FBF7EC"));
        for (int i = 0; i < 7; i++) // ears of last year
            Line(c, [396 + i * 24, 52, 398 + i * 24, 84, 390 + i * 24, 108], 7, Hex("#D2A443"), .2f, .6f, i);
    }

    /// <summary>Drilled for somebody who snores: now it is a tune.</summary>
    public static void SevenHoles(SKCanvas c)
    {
        // The canes are 13 thick and 15 apart, which leaves a narrow gap between them.
        for (int i = 0; i < 13; i++)
            Beam(c, 374 + i * 15, 56, 374 + i * 15, 218, 13, Mix(Hex("#A9AE62"), Straw, Hash(i) * .6f));
        // Steps of 25 across canes 15 apart: the holes follow their own measure and rise by 12 in
        // groups of three.
        for (int i = 0; i < 7; i++)
            Spot(c, 389 + i * 25, 148 - i % 3 * 12, 6.4f, InkC);
    }

    /// <summary>Whoever is under it hears them, and that is all.</summary>
    public static void Gauze(SKCanvas c)
    {
        Line(c, "428,52 428,70", 3, InkC, 0, 0);
        // Half clear and drawn after the bed, so the bed shows through. From 282 to 574 it is
        // wider than the bed, which lies between 304 and 534.
        Fill(c, "428,66! 470,90 556,200 574,330! 282,330! 300,200 386,90", Hex("#F4F3E6").A(.55f));
        foreach (string fold in (string[])["428,68 360,170 286,328", "428,68 400,200 372,330", "428,68 456,200 482,330", "428,68 500,170 570,328"])
            Line(c, fold, 2.2f, InkC.A(.5f), 0, 0);
        // Where Hash gives 0 to 1, the dots lie from 560 to 690 across and 84 to 174 down, to the
        // right of the gauze at that height: they stay outside.
        for (int i = 0; i < 14; i++)
            Spot(c, 560 + 130 * Hash(i), 84 + 90 * Hash(i + 5), 2.4f, InkC);
    }

    /// <summary>It wasn't here either.</summary>
    public static void Diggings(SKCanvas c)
    {
        foreach (var (x, half) in ((float, float)[])[(618, 50), (1120, 60)])
        {
            Oval(c, x, 336, half, 11, Hex("#3A2A22"));
            // The heap is measured by the hole: for the first, from 643 to 713. It starts before
            // the rim at 668 and covers part of it.
            Shape(c, P($"{x + half * .5f},338! {x + half * .9f},316 {x + half * 1.4f},314 {x + half * 1.9f},340!"), Hex("#9A7350"), 2.4f);
        }
        Hung(c, "hoe", 470, 62, 110);
        Jar(c, 1296, 336, 36);
        Letters.Write(c, "？", 1296, 318, 30, Cream, SKTextAlign.Center, bold: true);
    }

    /// <summary>The house was built around it.</summary>
    public static void HalfWillow(SKCanvas c)
    {
        // Runs from the floor to 10 above the picture, so that no end shows at the top.
        Beam(c, [700, 320, 690, 240, 704, 150, 684, 60, 694, -10], 52, 45, Hex("#8A7350"), .1f, 0, 4);
        foreach (string bark in (string[])["688,300 684,240 694,180", "706,260 704,200 708,130", "684,130 680,90 684,40"])
            Line(c, bark, 3, InkC.A(.5f), .2f, .3f);
        // Begins inside the trunk, so the joint is hidden, and passes above the window.
        Line(c, "700,120 770,74 1000,66", 13, Hex("#8A7350"), 0, .4f);
        // The strands follow the branch: it rises by 8 over 230, which makes about .4 for each
        // step of 12. The last hangs at 996, just before its end.
        for (int i = 0; i < 22; i++)
            Line(c, [744 + i * 12, 76 - i * .4f, 740 + i * 12, 100, 744 + i * 12, 104 + 34 * Hash(i)], 5, Hex("#8FA65A"), 0, .6f, i);
    }

    /// <summary>On one of them hangs what somebody else has worn for three days.</summary>
    public static void Hooks(SKCanvas c)
    {
        Box(c, 366, 82, 590, 92, Wood, 2.6f);
        foreach (var (x, cloth, number) in ((float, string, string)[])[(400, "cloth_hemp", "一"), (472, "cloth_brocade", "二"), (544, "", "三")])
        {
            Letters.Write(c, number, x, 78, 20, InkC, SKTextAlign.Center, bold: true);
            Line(c, [x, 90, x, 102, x + 7, 104], 4, InkC, 0, .2f);
            // The third hook has an empty name: number and hook are drawn, and nothing hangs
            // there.
            if (cloth != "")
                Item(c, cloth, x, 220, 124);
        }
    }
}
