/*
 * Paints stone rooms on a Skia canvas, one painter to a key: a cell, a carved wall, a room full of
 * wind and the top of a tower, this last in two states. Each begins with Masonry, which covers the
 * whole background, and then works from the wall forward. Arch and Window cut views into that
 * wall, Blow carves a figure and Cushion sets a seat with something on it. In the tower, several
 * things are drawn only if LooseThings says they are still there.
 */
using Songfeng.Art.Scenery;
using static Songfeng.Art.Places.Furniture;
using static Songfeng.Art.Places.Rooms;

namespace Songfeng.Art.Places;

/// <summary>Rooms behind thick walls, in which one stays longer than one wanted.</summary>
static class StoneRooms
{
    /// <summary>
    /// The cell writes these downward, one sign at a time, and reads exactly three lines of five; a
    /// shorter line would throw there.
    /// </summary>
    static readonly string[] verses = ["粥稀照我脸", "菜咸想我娘", "饭硬硌我牙"];

    /// <summary>Head, elbows and fists, knees and feet, as somebody in a hurry cuts them into stone.</summary>
    static readonly string[][] blows =
    [
        ["0,-22 -2,6", "-1,-16 -20,-14 -36,-20", "-1,-16 14,-6 8,4", "-2,6 -18,18 -16,36", "-2,6 16,16 26,36"],
        ["2,-22 0,6", "1,-16 -16,-28 -26,-42", "1,-16 20,-16 34,-8", "0,6 -12,20 -26,36", "0,6 14,20 12,36"],
        ["-4,-20 2,8", "-3,-14 -24,-8 -38,-10", "-3,-14 10,-26 22,-34", "2,8 -14,10 -30,2", "2,8 8,22 4,38"],
        ["4,-18 -2,10", "3,-12 -14,0 -30,-4", "3,-12 22,-4 36,-12", "-2,10 -24,16 -34,34", "-2,10 18,22 30,34"],
        ["0,-22 0,6", "0,-16 -14,-4 -4,6", "0,-16 14,-4 4,6", "0,6 -10,20 -8,36", "0,6 10,20 8,36"],
    ];

    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["cell"] = c =>
        {
            Masonry(c, Hex("#9C9484"), Hex("#B9AC92"));
            Window(c, 560, 62, 690, 136);
            // The light leaves the wall just below the window's foot at 136 and widens from 114 to
            // 260 on its way down.
            using (var light = Sp("568,138! 682,138! 820,398! 560,398!", closed: true)) // as much of the day as there is
                Fill(c, light, Hex("#FFF3CF").A(.26f), 12);
            // What others have left on the wall.
            for (int i = 0; i < 3; i++)
                for (int sign = 0; sign < 5; sign++)
                    Letters.Write(c, verses[i][sign].ToString(), 316 - i * 42, 108 + sign * 35, 31, Hex("#4A4238").A(.86f), SKTextAlign.Center, bold: true);
            // This stroke runs down the third column, which stands at x = 316 - 84 = 232 with
            // signs from 108 to 248, and so crosses out that verse. The sign written after it
            // stands beside the column.
            Line(c, "232,84 230,170 234,256", 5, Hex("#4A4238"), .05f, .2f);
            Letters.Write(c, "香", 188, 182, 36, Hex("#8E3426"), SKTextAlign.Center, bold: true);
            // Days are tallied in fives: four upright strokes 7 apart, and every fifth day a
            // slanting one across them. Days 0 to 3 stand from 796 to 817 and day 4 crosses from
            // 790 to 824. Twenty-three days make four full groups and three strokes of a fifth,
            // the last at 986.
            for (int day = 0; day < 23; day++)
                if (day % 5 == 4)
                    Line(c, [790 + day / 5 * 44, 206 + 3 * Hash(day), 824 + day / 5 * 44, 188], 3, Hex("#5A5146"), .1f, .2f, day);
                else
                    Line(c, [796 + day / 5 * 44 + day % 5 * 7, 186, 795 + day / 5 * 44 + day % 5 * 7, 210], 3, Hex("#5A5146"), .1f, .2f, day);
            // The way out, for others.
            Box(c, 1086, 70, 1366, 304, Hex("#2E2924"), 3.4f);
            // The glow lies on the dark opening and under the bars, so the bars stand black
            // against it.
            Fill(c, "1110,304! 1130,190 1220,150 1310,190 1340,304!", Hex("#D98A3C").A(.2f), 24);
            for (int i = 0; i < 10; i++)
                Beam(c, 1098 + i * 28.6f, 70, 1098 + i * 28.6f, 306, 11, Mix(Wood, InkC, .15f));
            foreach (float y in (float[])[76, 182, 300])
                Beam(c, 1080, y, 1372, y, 14, Wood);
            Item(c, "lock", 1228, 206, SizeThere("lock", 60));
            for (int i = 0; i < 90; i++) // straw
            {
                // The heap is highest at x = 210, where the full 34 can count, and flattens to
                // both sides: at x = 60 only about a fifth of it, some 7, is left.
                float x = 60 + 300 * Hash(i * 3), y = 338 - 34 * Hash(i * 7) * (1 - MathF.Abs(x - 210) / 190);
                Line(c, [x, y, x + 20 - 50 * Hash(i), y - 6 + 12 * Hash(i + 5), x + 40 - 90 * Hash(i), y + 4],
                    4, Mix(Hex("#D9BF7C"), Wood, .45f * Hash(i + 3)), .1f, .3f, i);
            }
            Shape(c, "120,318! 124,300 160,292 230,296 286,304 292,320! 210,326", Hex("#8A97A0"), 2.6f);
            Row(c, 410, 336, 44, 0, "congee");
            Vat(c, 968, 334, 30, 44, Hex("#7F9CA4"));
            Animal(c, "mouse", 1040, 346, 1.3f, right: true);
        },
        ["towertop"] = static c => TowerTop(c, isLaid: false), ["bare-towertop"] = static c => TowerTop(c, isLaid: true),
        ["carvedwall"] = c => // eighteen blows, and to each the same word
        {
            var stone = Hex("#8C8373");
            Masonry(c, Hex("#A59C8A"), Hex("#C2B69C"));
            Box(c, 150, 62, 1250, 274, stone, 3.4f);
            // Two rows of nine, from whole-number division: i = 0 to 8 gives y = 122, i = 9 to 17
            // gives 224. Wear is therefore either 0 or .78, which brings the lower row's cuts and
            // signs close to the colour of the stone.
            for (int i = 0; i < 18; i++)
            {
                // Those within reach are worn: all who learn follow them with a finger.
                float x = 212 + i % 9 * 122, y = 122 + i / 9 * 102, worn = i / 9 * .78f;
                Blow(c, x, y, blows[i * 5 % blows.Length], i % 4 == 3, Mix(Hex("#332D26"), stone, worn));
                Letters.Write(c, "慢", x + 34, y - 26, 25, Mix(Hex("#B5392A"), stone, worn), SKTextAlign.Center, bold: true);
            }
            foreach (float x in (float[])[86, 1314])
            {
                Item(c, "torch", x, 212, 70);
                Spot(c, x, 150, 70, Hex("#FFB85A").A(.3f), 26);
            }
            Lay(c, 330, 338, 62, 44, "inkstick", "brush"); // he has only gone to eat
            Row(c, 980, 342, 72, 0, "stool");
            Row(c, 1090, 340, 70, 0, "lantern");
        },
        ["windroom"] = c =>
        {
            Masonry(c, Hex("#B3AC9C"), Hex("#D0C6B0"));
            // The arches stand 340 apart. Arch divides its x by that same 340 to vary the
            // mountains, so other distances could give two windows the same view.
            float[] windows = [190, 530, 870, 1210];
            foreach (float x in windows)
                Arch(c, x);
            for (int i = 0; i < 9; i++) // three times around, above all heads, then it has seen everything
            {
                // The streaks lie 12 apart, from 70 down to 166. Their inner points are shares of
                // from + to, so the bend moves with both ends.
                float y = 70 + i * 12, from = -40 + 130 * Hash(i), to = 900 + 540 * Hash(i + 4);
                Line(c, [from, y, (from + to) * .36f, y - 22 + 40 * Hash(i + 2), (from + to) * .68f, y + 16, to, y - 12],
                    5.4f, Hex("#FBF8EE").A(.8f), .4f, .6f, i, .8f);
            }
            for (int i = 0; i < 14; i++)
                At(c, 80 + i * 96, 72 + 90 * Hash(i * 3), 1, () => Shape(c, "-15,-9! 14,-12! 17,8! -12,11!", Hex("#F6EFDC"), 1.8f), 1, 80 * Hash(i) - 40);
            // The bells hang halfway between the windows: 360 is the middle of 190 and 530. All
            // three get the same tilt, as if one wind pushed them.
            foreach (float x in (float[])[360, 700, 1040])
                At(c, x, 52, 1, () =>
                {
                    Line(c, "0,0 -10,34", 2.4f, InkC, 0, 0);
                    Shape(c, "-24,34! -18,56 -6,60! 4,58 -2,34!", Hex("#9A7B45"), 2.4f);
                    Line(c, "-8,60 -22,88", 2, InkC, 0, .2f);
                }, 1, 8);
            At(c, 640, 300, 1, () => Item(c, "bamboohat", 0, 0, 68), 1, -18);
        },
    };

    static void Blow(SKCanvas c, float x, float y, string[] limbs, bool isMirrored, SKColor cut) => At(c, x, y, 1, () =>
    {
        // The head depends on the first limb, which must be the spine and not empty: one that
        // starts with a minus, as "-4,-20", puts it at -4, while "0,-22" puts it at 1. Mirroring
        // happens in At and turns head and limbs together.
        Spot(c, limbs[0][0] == '-' ? -4 : 1, -31, 8.4f, cut);
        foreach (string limb in limbs)
            Line(c, limb, 6.4f, cut, .04f, .2f);
    }, isMirrored ? -1 : 1);

    /// <summary>Beyond it there is nothing but sky. Its door is behind whoever looks.</summary>
    /// <param name="isLaid">The five bowls are on the table.</param>
    static void TowerTop(SKCanvas c, bool isLaid)
    {
        Masonry(c, Hex("#B9AE9A"), Hex("#D3C7AE"));
        // Somebody has come up that way.
        Arch(c, 1120);
        // The rails of a ladder, drawn over the arch so that they lean on its sill. They spread
        // from 26 to 30 either side of 1120, and the rungs after them reach 30 to each side to
        // cover both.
        foreach (int side in (int[])[-1, 1])
            Line(c, [1120 + side * 26, 250, 1120 + side * 30, 282, 1120 + side * 27, 338], 6, Straw, .02f, .1f);
        for (int rung = 0; rung < 4; rung++)
            Beam(c, 1090, 272 + rung * 19, 1150, 273 + rung * 19, 7, Wood);
        At(c, 0, -36, 1, () => // the stove, its pot, what belongs into it; people stand before it
        {
            Shape(c, "590,336! 598,262! 802,262! 810,336!", Hex("#B98A68"), 3.2f);
            // Three courses of five joints, 38 apart; the middle course is shifted by 14 so that
            // the joints do not stand above each other.
            for (int i = 0; i < 15; i++)
            {
                float x = 610 + i % 5 * 38 + i / 5 % 2 * 14, y = 280 + i / 5 * 18;
                Line(c, [x, y, x + 26, y], 1.8f, InkC.A(.3f), .1f, .1f, i);
            }
            Fire(c, 700, 336, 30);
            Box(c, 584, 252, 816, 267, Hex("#8E7A68"), 2.8f);
            Shape(c, "640,214! 644,240 664,254! 736,254! 756,240 760,214!", Hex("#3D3B39"), 2.8f);
            Shape(c, "636,214! 660,198 700,192 740,198 764,214! 700,220", Hex("#B58A5A"), 2.6f);
            Shape(c, "688,193! 689,184! 711,184! 712,193!", Wood, 2);
            Furniture.Steam(c, 706, 180, Hex("#FBF7EC"), .8f);
            Lay(c, 612, 254, 36, 0, "soup");
            Lay(c, 788, 254, 40, 0, "salt");
        });
        // The bowls are on the shelf only while they are not laid out; otherwise they would be
        // seen twice. The table itself is not painted here.
        Shelf(c, 196, 416, 170, isLaid ? [] : ["emptybowl", "emptybowl", "emptybowl", "emptybowl", "emptybowl"]); // the rice is in the pot
        Hang(c, 840, 54, 54, "ladle", "herb");
        // Five cushions, and two stones on which somebody has always stood.
        Cushion(c, 306, 372, .7f, () => Oval(c, 0, -20, 34, 11, Hex("#8A6430").A(.75f), 3)); // the lowest
        Cushion(c, 396, 336, .62f, () => At(c, 0, -17, .46f, () => Item(c, "note_redone", 0, 24, 96), 1, 12));
        Cushion(c, 486, 368, .7f, () => Shape(c, "-42,-26 -30,-38 -6,-43 20,-40 42,-28 32,-18 1,-21 -28,-16", Cream, 1.8f)); // still on his way
        // Nobody has left anything here, but Cushion calls its callback without checking, so an
        // empty one is passed instead of null.
        Cushion(c, 914, 336, .62f, static () => { });
        Cushion(c, 824, 368, .7f, () =>
        {
            foreach (string cord in (string[])["-44,-20 0,-31 44,-18", "0,-38 -1,-22 2,-4"])
                Line(c, cord, 4, Red, .02f, .02f);
            Shape(c, "-12,-28! 14,-29! 15,-6! -11,-5!", Hex("#F4E8C8"), 1.8f);
            Letters.Write(c, "钱", 2, -10, 18, InkC, SKTextAlign.Center, bold: true);
        });
        // The box encloses the crack with a few units to spare, so it has to grow if the line
        // does.
        if (LooseThings.IsThere(c, new(934, 166, 966, 302)))
            Line(c, "948,300 938,262 956,236 942,196 962,168", 4, InkC.A(.75f), .05f, .6f);
        // One box for both stones: centres at 561 and 607, each 20 to either side, make 541 to
        // 627. They are therefore drawn or left out as a pair.
        if (LooseThings.IsThere(c, new(541, 317, 627, 335)))
            foreach (int foot in (int[])[-1, 1])
                At(c, 584 + foot * 23, 326, 1, () =>
                {
                    Shape(c, "-20,9! -17,-9! 19,-9! 20,9!", Hex("#C9BDA2"), 2.4f);
                    Oval(c, 0, 0, 12, 5.6f, Hex("#8A7F6E"), 1.4f);
                });
        Row(c, 70, 332, 84, 0, "wood");
        Row(c, 170, 334, 84, 0, "grain");
    }

    static void Arch(SKCanvas c, float x) => At(c, x, 0, 1, () =>
    {
        using (var arch = Sp("-110,262! -110,130 -70,76 0,56 70,76 110,130 110,262!", closed: true))
        {
            // Sky, mountains and clouds reach past the arch, so they are clipped to it. The clip
            // has to be lifted before the outlines, or the outer half of the frame would be cut
            // away.
            c.Save();
            c.ClipPath(arch, SKClipOperation.Intersect, antialias: true);
            Land.Paper(c, new(-120, 40, 120, 270), Hex("#BFD3DA"), Hex("#F6EBD0"), .6f);
            Mountains.Mountain(c, -130, 130, 262, "-60,60,70 60,86,80", Hex("#8FA6AC"), Hex("#E8E0C8"), .5f, 5 + (int)x / 340, 1, .6f);
            for (int i = 0; i < 6; i++)
                Oval(c, -110 + i * 44, 236 + 14 * Hash(i), 44, 15, Hex("#FDFBF4").A(.9f), 4);
            RoomFamily.Sky(c, new(-120, 40, 120, 270), (int)x);
            c.Restore();
            Outline(c, arch, 15, Hex("#8F8573"), 2, .1f);
            Outline(c, arch, 4, InkC, 3);
        }
        // The sill follows the frame and covers the arch's foot at 262.
        Box(c, -130, 258, 130, 276, Hex("#D9CDB4"), 3);
    });

    /// <summary>
    /// Must be the first call of a room, since it paints over everything down to the floor.
    /// </summary>
    static void Masonry(SKCanvas c, SKColor above, SKColor below)
    {
        Land.Paper(c, new(0, 0, Width, Floor), above, below, .9f);
        // Eight courses, each 42 high. Odd ones start 58 further right, half a stone of 116, so
        // that the joints are staggered.
        for (int row = 0; row < 8; row++)
        {
            float y = 4 + row * 42;
            Line(c, [0, y, 700, y + 2, Width, y], 2.8f, InkC.A(.3f), 0, 0, row, 1);
            for (int i = 0; i < 13; i++)
                Line(c, [i * 116 + row % 2 * 58, y, i * 116 + row % 2 * 58 + 2, y + 42], 2.6f, InkC.A(.26f), 0, 0, i + row, 1);
        }
        Boards(c);
        // Shade under the ceiling, fading to nothing at y = 150. It comes after the courses to
        // darken them as well; the paint is released before the gradient it uses.
        using var dim = Gradient(0, 0, 0, 150, InkC.A(.4f), InkC.A(0));
        using var shade = new SKPaint { Shader = dim };
        c.DrawRect(0, 0, Width, 150, shade);
    }

    /// <summary>Too high and too small.</summary>
    static void Window(SKCanvas c, float left, float top, float right, float foot)
    {
        Land.Paper(c, new(left, top, right, foot), Hex("#C5D6D8"), Hex("#F6ECD0"), .6f);
        RoomFamily.Sky(c, new(left, top, right, foot), 3);
        // Bars stand every 22 and never on the right edge: from 560 to 690 that makes five, at 582
        // to 670. The frame comes later and covers their ends.
        for (float x = left + 22; x < right; x += 22)
            Beam(c, x, top, x, foot, 7, Iron);
        using var frame = RectPath(new(left, top, right, foot));
        Outline(c, frame, 12, Hex("#77705F"), 2, .1f);
        Outline(c, frame, 3, InkC, 3);
    }

    /// <summary>With what its owner has left on it, unless all of it is left out.</summary>
    static void Cushion(SKCanvas c, float x, float y, float near, Action onIt) => At(c, x, y, near, () =>
    {
        const float size = 104, below = 21;
        // The box is in the cushion's own coordinates, inside At: -52 to 52 and -83 to 21, just
        // the square the item is given. Leaving here skips the cushion and what lies on it, so
        // nothing is left hanging in the air.
        if (!LooseThings.IsThere(c, SKRect.Create(-size / 2, below - size, size, size)))
            return;
        Item(c, "cushion", 0, below, size);
        onIt();
    });
}
