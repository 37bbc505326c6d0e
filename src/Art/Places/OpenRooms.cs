using Songfeng.Art.Scenery;
using static Songfeng.Art.Places.Furniture;
using static Songfeng.Art.Places.Rooms;

namespace Songfeng.Art.Places;

/// <summary>Places of work without walls: one looks out from under their roof.</summary>
static class OpenRooms
{
    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["farm"] = static c => Farm(c, isSown: true), ["barefarm"] = static c => Farm(c, isSown: false),
        ["roadside"] = c => Outside(c, Hex("#B3A888"), () => // a pot over a fire, and a table for whoever mixes something on the way
        {
            PineTree(c, 250, 262, 1.5f, 4);
            PineTree(c, 1240, 258, 1.3f, 9);
            Item(c, "tent", 1080, 262, 118);
        }, () =>
        {
            foreach (int side in (int[])[-1, 1])
                Beam(c, 700 + side * 124, 342, 700 + side * 12, 60, 10, Wood);
            Line(c, "700,70 700,196", 4, InkC, 0, 0);
            Shape(c, "616,206! 626,270 660,294! 740,294! 774,270 784,206!", Hex("#4A4452"), 3.2f);
            Oval(c, 700, 206, 84, 15, InkC);
            Oval(c, 700, 206, 77, 11, Hex("#8FB05A"));
            Steam(c, 700, 186, Hex("#A98AB4"));
            Fire(c, 700, 340, 54);
            Table(c, 840, 1060, 250);
            Lay(c, 880, 252, 54, 48, "bottle_poison", "needles", "bottle_white", "ricebowl");
            Hang(c, 860, 60, 56, "herb_bitter", "datura", "herb", "root");
            Row(c, 130, 350, 84, 96, "basket", "bag");
        }),
        ["forest"] = c => Outside(c, Hex("#A9A97C"), () =>
        {
            for (int i = 0; i < 8; i++)
                PineTree(c, 40 + i * 190, 268 - i % 2 * 16, 1.4f + .2f * (i % 3), i * 3 + 1);
            foreach (float x in (float[])[440, 1010])
            {
                Box(c, x - 32, 244, x + 32, 280, Hex("#8A6244"), 2.6f);
                Oval(c, x, 244, 33, 9, InkC);
                Oval(c, x, 244, 30, 7, Hex("#E0C28E"));
            }
        }, () =>
        {
            for (int i = 0; i < 15; i++)
                Log(c, 56 + i % 6 * 54 + i / 6 * 27, 336 - i / 6 * 44, 26);
            Box(c, 640, 292, 740, 346, Hex("#8A6244"), 3);
            Oval(c, 690, 292, 51, 13, InkC);
            Oval(c, 690, 292, 47, 10, Hex("#E0C28E"));
            Item(c, "axe", 712, 298, 92);
            Row(c, 1040, 346, 104, 92, "planks", "hardwood");
            Row(c, 1320, 346, 96, 0, "planks");
            At(c, 480, 350, 1, () => Animal(c, "rabbit", 0, 0, 1.2f));
        }),
        ["mine"] = c =>
        {
            Paper(c, new(0, 0, Width, Height), Hex("#6A6259"), Hex("#A8977C"), .9f);
            for (int i = 0; i < 70; i++)
                Line(c, [Width * Hash(i), 40 + 230 * Hash(i + 3), Width * Hash(i) + 18, 32 + 230 * Hash(i + 3), Width * Hash(i) + 30, 50 + 230 * Hash(i + 3)],
                    4, InkC.A(.35f), .2f, .5f, i, 2);
            Shape(c, "520,304! 530,150 620,84 780,84 870,150 880,304!", Hex("#2B2520"), 4);
            foreach (var (x, y, ore) in ((float, float, string)[])
            [
                (150, 190, "#D98A3C"), (290, 120, "#C9CDD0"), (420, 220, "#D98A3C"), (980, 130, "#C9CDD0"), (1100, 210, "#E3C27C"), (1260, 140, "#D98A3C"),
            ])
                for (int i = 0; i < 5; i++)
                    At(c, x + i * 13 - 26 + 8 * Hash(i * 3), y - 26 + i * 11 + 10 * Hash(i + (int)x), .8f + .5f * Hash(i * 5),
                        () => Shape(c, "-8,0! -2,-9! 8,-4! 7,6! -3,8!", Hex(ore), 1.8f));
            using (var floor = Gradient(0, Floor, 0, Height, Hex("#8A7A64"), Hex("#A8977C")))
            using (var paint = new SKPaint { Shader = floor })
                c.DrawRect(0, Floor, Width, 100, paint);
            Line(c, [0, Floor, Width / 2, Floor + 2, Width, Floor], 4, InkC.A(.7f), 0, 0);
            for (float x = 20; x < Width; x += 66)
                Line(c, [x, 328, x - 10, 352], 9, Wood, 0, 0, (int)x);
            foreach (float y in (float[])[330, 350])
                Line(c, [0, y, Width, y + 1], 5, Iron, 0, 0);
            foreach (float x in (float[])[36, 480, 920, 1364])
                Beam(c, x, 34, x, 322, 26, Wood);
            Beam(c, 0, 36, Width, 36, 30, Wood);
            foreach (float x in (float[])[258, 700, 1142])
            {
                Spot(c, x, 118, 70, Hex("#FFC768").A(.34f), 20);
                Item(c, "lantern", x, 150, 66);
            }
            Shape(c, "960,264! 980,334! 1110,334! 1130,264!", Wood, 3.2f);
            Lay(c, 996, 274, 66, 48, "ore_iron", "ore_gold", "ore_copper");
            Fronts.TownFronts.Wheel(c, 1006, 338, 18);
            Fronts.TownFronts.Wheel(c, 1084, 338, 18);
            for (int i = 0; i < 9; i++) // who went in, who came out: one too many
                Line(c, [616 + i * 17, i == 8 ? 190 : 196, 614 + i * 17, 226], 4, (i == 8 ? Red : Cream).A(.8f), .1f, .3f, i);
            Row(c, 380, 330, 90, 0, "pickaxe");
        },
        ["stable"] = c => Stable(c, filled: true),
        ["stable-empty"] = c => Stable(c, filled: false),
        ["training"] = c => Training(c, isMended: false), ["training_grown"] = c => Training(c, isMended: true),
        ["gate"] = c => Outside(c, Hex("#BDB184"), () =>
        {
            for (int i = 0; i < 7; i++) // the way up from the valley
                Box(c, 620 - i * 22, 176 + i * 18, 780 + i * 22, 194 + i * 18, Mix(Stone, SKColors.White, .06f * i), 2);
            foreach (var (x, y, size) in ((float, float, float)[])[(430, 262, 1.5f), (980, 264, 1.5f), (210, 274, 1.7f), (1210, 276, 1.7f)])
                PineTree(c, x, y, size, (int)x);
            Animal(c, "deer", 560, 262, .76f);
        }, () =>
        {
            foreach (float x in (float[])[470, 930])
            {
                Beam(c, x, 330, x, 40, 26, Red);
                Shape(c, P($"{x - 28},340! {x - 24},296! {x + 24},296! {x + 28},340!"), Hex("#A8A08E"), 2.8f);
            }
            Box(c, 560, 56, 840, 120, Lacquer, 3.2f);
            Letters.Write(c, "先吃饭", 700, 106, 50, Gold, SKTextAlign.Center, bold: true);
            Table(c, 60, 280, 254);
            Lay(c, 104, 256, 56, 62, "notes", "brushes", "tea");
            Beam(c, 1130, 338, 1130, 196, 10, Wood);
            Beam(c, 1250, 338, 1250, 196, 10, Wood);
            Beam(c, 1118, 196, 1262, 196, 10, Wood);
            Spot(c, 1190, 252, 40, InkC);
            Spot(c, 1190, 252, 36, Hex("#C29A4B"));
            Spot(c, 1190, 252, 12, Hex("#E3C27C"));
            Animal(c, "dog-lying", 360, 350, 1.15f); // on guard
        }),
        ["escort"] = c =>
        {
            Shell(c, Hex("#E0CCA4"), 1110, 1310);
            // All roads on one wall, with pins where it was exciting.
            Box(c, 60, 68, 380, 240, Hex("#F3E7CB"), 3);
            Mountain(c, 64, 376, 236, "120,70,60 230,90,70 320,60,60", Hex("#7C9690"), Hex("#D8D2AE"), .6f, 4, 1, .6f);
            Line(c, "84,216 140,176 200,190 250,140 340,120", 4, Red, 0, 0);
            foreach (var (x, y) in ((float, float)[])[(84, 216), (200, 190), (250, 140), (340, 120)])
                Spot(c, x, y, 7, Red);
            foreach (var (x, colour) in ((float, SKColor)[])[(470, Hex("#C08A2E")), (920, Red)])
            {
                Beam(c, x, 330, x, 66, 10, Wood);
                Shape(c, P($"{x + 6},70! {x + 104},78! {x + 92},122 {x + 108},168! {x + 6},164!"), colour, 2.8f);
                Letters.Write(c, "镖", x + 52, 142, 58, Cream, SKTextAlign.Center, bold: true);
            }
            Table(c, 620, 870, 246);
            Lay(c, 664, 248, 58, 54, "coins", "notes", "deed", "tea");
            Scroll(c, 744, 70, "先顾人", 34);
            Row(c, 90, 334, 96, 90, "chest", "chest", "chest");
            Row(c, 136, 262, 84, 0, "chest");
            WeaponRack(c, 1070, 332, 60);
            Lay(c, 1240, 334, 96, 80, "box", "bundle");
            Cat(c, 420, 350);
        },
    };

    /// <summary>Four beds, a scarecrow, and a duck that doesn't leave.</summary>
    static void Farm(SKCanvas c, bool isSown) =>
        Outside(c, Hex("#B9AE7C"), () =>
        {
            for (int row = 0; row < 4; row++) // further rows are smaller
            {
                float near = .7f + row * .16f, y = 226 + row * row * 3.4f + row * 14;
                Shape(c, P($"-20,{y + 15 * near}! 0,{y}! {Width},{y}! {Width + 20},{y + 15 * near}!"), row % 2 == 0 ? Hex("#B99A62") : Hex("#A98A55"), 1.8f);
                if (isSown)
                    Leaves(c, y, near, 20 + row * 17, 46 * near, row % 2 == 0 ? Hex("#5F7F44") : Hex("#83964A"));
            }
            At(c, 700, 230, 1.85f, () => Fronts.LandFronts.Scarecrow(c, 0, 0));
            Animal(c, "ox", 1070, 264, 1.05f);
        }, () =>
        {
            Lay(c, 90, 350, 84, 78, "basket", "radish");
            Row(c, 380, 350, 78, 0, "hoe");
            Row(c, 1320, 350, 92, 0, "grain");
            Animal(c, "duck", 730, 372, 1.2f);
        });

    /// <summary>Hills, what stands before them, then the floor with what is near, and the roof's edge above. At night a lantern hangs there.</summary>
    static void Outside(SKCanvas c, SKColor ground, Action far, Action near)
    {
        bool isWinter = RoomFamily.IsWinter(c);
        var land = isWinter ? Hex("#EDEBE4") : ground;
        Paper(c, new(0, 0, Width, Height), Hex("#EFE6CE"), land, .9f);
        foreach (var (x, high, half) in ((float, float, float)[])[(80, 96, 210), (1100, 150, 230), (430, 160, 230), (760, 112, 200), (1390, 118, 200)])
            Hill(c, x, high, half);
        using (var meadow = Gradient(0, 218, 0, 264, land.A(0), isWinter ? land : Mix(land, Hex("#9AA36E"), .35f)))
        using (var paint = new SKPaint { Shader = meadow })
            c.DrawRect(0, 218, Width, Floor - 210, paint);
        if (isWinter)
            c.InSnow(far);
        else
            far();
        string light = RoomFamily.LightOver(c);
        bool isNight = light.EndsWith("night", StringComparison.Ordinal);
        c.Save();
        c.ClipRect(new(0, 0, Width, Floor + 6));
        LitPictures.Shade(c, 0, Floor, light);
        c.Restore();
        using (var floor = Gradient(0, Floor, 0, Height, Mix(ground, Hex("#A98A62"), .4f), Mix(ground, Hex("#CDB083"), .5f)))
        using (var paint = new SKPaint { Shader = floor })
            c.DrawRect(0, Floor + 6, Width, Height, paint);
        Line(c, [0, Floor + 6, Width * .3f, Floor + 3, Width * .7f, Floor + 8, Width, Floor + 5], 3.4f, InkC.A(.55f), 0, 0, 3, 1);
        for (int i = 0; i < 40; i++)
            Line(c, [Width * Hash(i), 316 + 78 * Hash(i + 5), Width * Hash(i) + 12, 315 + 78 * Hash(i + 5), Width * Hash(i) + 26, 317 + 78 * Hash(i + 5)],
                2.2f, InkC.A(.25f), .3f, .5f, i);
        near();
        foreach (float x in (float[])[12, Width - 12])
            Beam(c, x, 0, x, Floor + 30, 24, Wood);
        Box(c, -6, 20, Width + 6, 42, Wood, 3);
        for (int tone = 0; tone < 3; tone++) // straw of the roof
        {
            using var straw = new SKPathBuilder();
            for (int i = tone; i < 150; i += 3)
            {
                float x = i * 9.5f, tip = 26 + 14 * Hash(i + 9);
                straw.AddPoly([new(x - 5, -2), new(x + 5, -2), new(x + 5 + 4 * Hash(i), tip * .6f), new(x + 3 * Hash(i), tip), new(x - 4, tip * .6f)],
                    close: true);
            }
            using var path = straw.Detach();
            Fill(c, path, Mix(Straw, Wood, .04f + .22f * tone));
        }
        if (!isNight)
            return;
        LitPictures.Shade(c, 0, Height, "dusk");
        foreach (float x in (float[])[300, 1100])
        {
            Spot(c, x, 96, 150, Hex("#FFC36B").A(.3f), 60);
            Fronts.StreetThings.Lantern(c, x, 66, 2);
        }
    }

    /// <summary>Far away and pale; its foot is lost in the haze.</summary>
    static void Hill(SKCanvas c, float x, float high, float half)
    {
        const float Foot = 250;
        string ridge = P($"{x - half},{Foot} {x - half * .62f},{Foot - high * .3f} {x - half * .3f},{Foot - high * .7f} {x},")
            + P($"{Foot - high}! {x + half * .22f},{Foot - high * .72f} {x + half * .5f},{Foot - high * .42f} {x + half},{Foot}");
        using (var hill = Sp(ridge, closed: true))
        using (var haze = Gradient(0, Foot - high, 0, Foot, Hex("#7F9C9A").A(.62f), Hex("#B9C0A2").A(.34f), Hex("#D5CFAC").A(0)))
        using (var paint = new SKPaint { IsAntialias = true, Shader = haze })
            c.DrawPath(hill, paint);
        Line(c, ridge, 4, InkC.A(.28f), .5f, .5f, (int)x, 1.4f);
        for (int i = 0; i < 6; i++)
        {
            float t = .1f + .12f * i, from = Foot - high * (1 - t);
            Line(c, [x + half * t * .5f, from, x + half * (t * .5f + .06f), from + high * .16f, x + half * (t * .5f + .04f), from + high * .32f],
                5, InkC.A(.12f), .2f, .7f, i, 1);
        }
    }

    /// <summary>Without its animals the stable waits for those that the school keeps.</summary>
    static void Stable(SKCanvas c, bool filled) => Outside(c, Hex("#B9A878"), () =>
    {
        if (filled)
        {
            Animal(c, "horse", 420, 296, 1.14f);
            Animal(c, "horse-white", 800, 298, 1.14f, right: true);
            Animal(c, "donkey", 1190, 296, 1.1f);
        }
        foreach (float x in (float[])[20, 260, 610, 980, 1380])
            Beam(c, x, 306, x, 186, 14, Wood);
        foreach (float y in (float[])[212, 258])
            Beam(c, 10, y, 1390, y, 11, Wood);
    }, () =>
    {
        for (int i = 0; i < 6; i++)
            At(c, 64 + i % 3 * 76 + i / 3 * 38, 344 - i / 3 * 40, 2.1f, () => Fronts.TownFronts.Bale(c, 0, 0));
        Shape(c, "640,312! 652,350! 770,350! 782,312!", Hex("#8A5A3C"), 3);
        Oval(c, 711, 312, 70, 10, Hex("#8FB0B4"));
        Lay(c, 1040, 350, 74, 0, "radish");
        Lay(c, 1340, 346, 88, 0, "basket");
    });

    /// <summary>A row of young plants, each a fan of five leaves.</summary>
    static void Leaves(SKCanvas c, float y, float size, float from, float step, SKColor green)
    {
        using var row = new SKPathBuilder();
        for (float x = from; x < Width; x += step)
            for (int leaf = -2; leaf < 3; leaf++)
            {
                float tipX = x + leaf * 10 * size, tipY = y - (19 - leaf * leaf * 2.4f) * size, middleX = x + leaf * 4 * size, middleY = y - 5 * size;
                row.AddPoly([new(x - 1, y + 7), new(middleX - 2.6f * size, middleY), new(tipX, tipY), new(middleX + 2.6f * size, middleY), new(x + 1, y + 7)],
                    close: true);
            }
        using var path = row.Detach();
        Fill(c, path, green);
    }

    static void Log(SKCanvas c, float x, float y, float r)
    {
        Spot(c, x, y - r * .6f, r, InkC);
        Spot(c, x, y - r * .6f, r - 3, Hex("#D9BE8C"));
        Spot(c, x, y - r * .6f, r * .5f, Hex("#B98A5A"));
        Spot(c, x, y - r * .6f, r * .36f, Hex("#D9BE8C"));
    }

    /// <summary>The dummies take whatever is coming to them.</summary>
    static void Training(SKCanvas c, bool isMended) => Outside(c, Hex("#C7B78E"), () =>
    {
        Shape(c, "130,306! 190,250! 1210,250! 1270,306!", Hex("#C9BEA4"), 2.8f);
        for (int i = 1; i < 9; i++)
            Line(c, [190 + i * 113, 252, 130 + i * 126, 304], 2, InkC.A(.35f), 0, 0, i);
        PineTree(c, 90, 264, 1.5f, 5);
        PineTree(c, 1300, 264, 1.4f, 8);
    }, () =>
    {
        WeaponRack(c, 380, 322, 90);
        WeaponRack(c, 1060, 322, 90);
        foreach (var (x, tall) in ((float, float)[])[(640, 150), (800, 150)])
        {
            Beam(c, x, 330, x, 330 - tall, 30, Hex("#B0845A"));
            foreach (var (y, crooked) in ((float, float)[])[(214, 8), (246, -10), (284, 6)])
            {
                float lean = isMended ? 0 : crooked;
                Beam(c, x - 44, y + lean, x + 44, y - lean, 10, Pale);
            }
            Spot(c, x - 5, 198, 2.6f, InkC);
            Spot(c, x + 6, 198, 2.6f, InkC);
            Line(c, [x - 6, 205, x, 208, x + 7, 205], 2.4f, InkC);
        }
        Shape(c, "700,96 706,70 720,60 734,70 740,96 734,166 720,176 706,166", Hex("#A07A52"), 2.8f); // full of beans, and of grudges
        Line(c, "720,40 720,62", 5, InkC, 0, 0);
        Row(c, 1240, 350, 84, 0, "stone");
        Row(c, 190, 352, 74, 0, "stone");
        Row(c, 880, 352, 40, 0, "tea");
    });
}
