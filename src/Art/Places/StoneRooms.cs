using Songfeng.Art.Scenery;
using static Songfeng.Art.Places.Furniture;
using static Songfeng.Art.Places.Rooms;

namespace Songfeng.Art.Places;

/// <summary>Rooms behind thick walls, in which one stays longer than one wanted.</summary>
static class StoneRooms
{
    static readonly string[] verses = ["粥稀照我脸", "菜咸想我娘", "饭硬硌我牙"];

    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["cell"] = c =>
        {
            Masonry(c, Hex("#9C9484"), Hex("#B9AC92"));
            Window(c, 560, 62, 690, 136);
            using (var light = Sp("568,138! 682,138! 820,398! 560,398!", closed: true)) // as much of the day as there is
                Fill(c, light, Hex("#FFF3CF").A(.26f), 12);
            // What others have left on the wall.
            for (int i = 0; i < 3; i++)
                for (int sign = 0; sign < 5; sign++)
                    Letters.Write(c, verses[i][sign].ToString(), 316 - i * 42, 108 + sign * 35, 31, Hex("#4A4238").A(.86f), SKTextAlign.Center, bold: true);
            Line(c, "232,84 230,170 234,256", 5, Hex("#4A4238"), .05f, .2f);
            Letters.Write(c, "香", 188, 182, 36, Hex("#8E3426"), SKTextAlign.Center, bold: true);
            for (int day = 0; day < 23; day++)
                if (day % 5 == 4)
                    Line(c, [790 + day / 5 * 44, 206 + 3 * Hash(day), 824 + day / 5 * 44, 188], 3, Hex("#5A5146"), .1f, .2f, day);
                else
                    Line(c, [796 + day / 5 * 44 + day % 5 * 7, 186, 795 + day / 5 * 44 + day % 5 * 7, 210], 3, Hex("#5A5146"), .1f, .2f, day);
            // The way out, for others.
            Box(c, 1086, 70, 1366, 304, Hex("#2E2924"), 3.4f);
            Fill(c, "1110,304! 1130,190 1220,150 1310,190 1340,304!", Hex("#D98A3C").A(.2f), 24);
            for (int i = 0; i < 10; i++)
                Beam(c, 1098 + i * 28.6f, 70, 1098 + i * 28.6f, 306, 11, Mix(Wood, InkC, .15f));
            foreach (float y in (float[])[76, 182, 300])
                Beam(c, 1080, y, 1372, y, 14, Wood);
            Item(c, "lock", 1228, 226, 60);
            for (int i = 0; i < 90; i++) // straw
            {
                float x = 60 + 300 * Hash(i * 3), y = 338 - 34 * Hash(i * 7) * (1 - MathF.Abs(x - 210) / 190);
                Line(c, [x, y, x + 20 - 50 * Hash(i), y - 6 + 12 * Hash(i + 5), x + 40 - 90 * Hash(i), y + 4],
                    4, Mix(Hex("#D9BF7C"), Wood, .45f * Hash(i + 3)), .1f, .3f, i);
            }
            Shape(c, "120,318! 124,300 160,292 230,296 286,304 292,320! 210,326", Hex("#8A97A0"), 2.6f);
            Row(c, 410, 336, 44, 0, "congee");
            Vat(c, 968, 334, 30, 44, Hex("#7F9CA4"));
            Animal(c, "mouse", 690, 342, 1.3f);
        },
        ["towertop"] = c =>
        {
            Masonry(c, Hex("#B9AE9A"), Hex("#D3C7AE"));
            // Beyond the window there is nothing but sky. Somebody has come up that way.
            using (var arch = Sp("1010,262! 1010,130 1050,76 1120,56 1190,76 1230,130 1230,262!", closed: true))
            {
                c.Save();
                c.ClipPath(arch, SKClipOperation.Intersect, antialias: true);
                Land.Paper(c, new(1000, 40, 1240, 270), Hex("#BFD3DA"), Hex("#F6EBD0"), .6f);
                Mountains.Mountain(c, 990, 1250, 262, "1060,60,70 1180,86,80", Hex("#8FA6AC"), Hex("#E8E0C8"), .5f, 5, 1, .6f);
                for (int i = 0; i < 6; i++)
                    Oval(c, 1010 + i * 44, 236 + 14 * Hash(i), 44, 15, Hex("#FDFBF4").A(.9f), 4);
                c.Restore();
                Outline(c, arch, 15, Hex("#8F8573"), 2, .1f);
                Outline(c, arch, 4, InkC, 3);
            }
            Box(c, 990, 258, 1250, 276, Hex("#D9CDB4"), 3);
            foreach (int side in (int[])[-1, 1])
                Line(c, [1120 + side * 26, 250, 1120 + side * 30, 282, 1120 + side * 27, 338], 6, Straw, .02f, .1f);
            for (int rung = 0; rung < 4; rung++)
                Beam(c, 1090, 272 + rung * 19, 1150, 273 + rung * 19, 7, Wood);
            // The stove, its pot, what belongs into it.
            Shape(c, "590,336! 598,262! 802,262! 810,336!", Hex("#B98A68"), 3.2f);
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
            Row(c, 612, 254, 36, 0, "soup");
            Row(c, 788, 254, 40, 0, "salt");
            Shelf(c, 250, 470, 170, ["ricebowl", "ricebowl", "ricebowl", "ricebowl", "ricebowl"]);
            Hang(c, 840, 54, 54, "ladle", "herb");
            // Five cushions, and two stones on which somebody has always stood.
            foreach (var (x, y, size) in ((float, float, float)[])[(396, 336, 92), (486, 368, 104), (914, 336, 92), (824, 368, 104), (306, 372, 104)])
                Item(c, "cushion", x, y + size * .2f, size);
            foreach (int foot in (int[])[-1, 1])
                At(c, 1008 + foot * 23, 343, 1, () =>
                {
                    Shape(c, "-20,9! -17,-9! 19,-9! 20,9!", Hex("#C9BDA2"), 2.4f);
                    Oval(c, 0, 0, 12, 5.6f, Hex("#8A7F6E"), 1.4f);
                });
            Row(c, 70, 332, 92, 0, "wood");
            Row(c, 170, 334, 84, 0, "grain");
        },
    };

    static void Masonry(SKCanvas c, SKColor above, SKColor below)
    {
        Land.Paper(c, new(0, 0, Width, Floor), above, below, .9f);
        for (int row = 0; row < 8; row++)
        {
            float y = 4 + row * 42;
            Line(c, [0, y, 700, y + 2, Width, y], 2.8f, InkC.A(.3f), 0, 0, row, 1);
            for (int i = 0; i < 13; i++)
                Line(c, [i * 116 + row % 2 * 58, y, i * 116 + row % 2 * 58 + 2, y + 42], 2.6f, InkC.A(.26f), 0, 0, i + row, 1);
        }
        Boards(c);
        using var dim = Gradient(0, 0, 0, 150, InkC.A(.4f), InkC.A(0));
        using var shade = new SKPaint { Shader = dim };
        c.DrawRect(0, 0, Width, 150, shade);
    }

    /// <summary>Too high and too small.</summary>
    static void Window(SKCanvas c, float left, float top, float right, float foot)
    {
        Land.Paper(c, new(left, top, right, foot), Hex("#C5D6D8"), Hex("#F6ECD0"), .6f);
        for (float x = left + 22; x < right; x += 22)
            Beam(c, x, top, x, foot, 7, Iron);
        using var frame = RectPath(new(left, top, right, foot));
        Outline(c, frame, 12, Hex("#77705F"), 2, .1f);
        Outline(c, frame, 3, InkC, 3);
    }
}
