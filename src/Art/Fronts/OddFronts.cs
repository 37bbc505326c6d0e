using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>What lies on the school's land before somebody builds there, and places that are on no map; those have the names of their maps.</summary>
static class OddFronts
{
    public static readonly Dictionary<string, Front> All = new()
    {
        ["construction"] = new("", (c, sign, bare) =>
        {
            Yard(c, Earth);
            var fresh = Hex("#C79A68");
            foreach (float x in (float[])[-120, -40, 40, 120])
                Beam(c, x, 4, x, -104, 10, fresh);
            foreach (float y in (float[])[-40, -104])
                Beam(c, -134, y, 134, y - 1, 9, fresh);
            foreach (int side in (int[])[-1, 1])
                Beam(c, side * 134, -104, 0, -164, 10, Wood);
            Beam(c, 0, -104, 0, -160, 8, Wood);
            for (int i = 0; i < 5; i++)
                Beam(c, -122 + i * 21, -112 - i * 10, -104 + i * 21, -112 - i * 10, 5, Straw);
            Beam(c, 150, 8, 186, -108, 7, Straw);
            Beam(c, 174, 8, 210, -108, 7, Straw);
            for (int i = 0; i < 6; i++)
                Beam(c, 156 + i * 5.4f, -10 - i * 18, 178 + i * 5.4f, -10 - i * 18, 5, Straw);
            Row(c, -212, 8, 54, 42, "planks", "bricks");
            Wares(c, -2, -42, "bun"); // the builder's lunch, and who knows of it
            Animal(c, "cat", 46, 8, .7f);
        }),
        ["ashes"] = new("", (c, sign, bare) =>
        {
            var charred = Hex("#3A312C");
            Yard(c, Hex("#A39B8C"));
            foreach (float x in (float[])[-92, 6, 84])
                Smoke(c, x, -24, Hex("#9A948C"));
            Box(c, -128, -34, -60, 0, Mix(Scenery.Pigments.Wall, charred, .45f), 2.4f);
            Box(c, 66, -50, 128, 0, Mix(Scenery.Pigments.Wall, charred, .4f), 2.4f);
            foreach (var (foot, top, high) in ((float, float, float)[])[(-128, -132, 92), (-44, -40, 118), (46, 58, 76), (128, 124, 104)])
                Beam(c, foot, 2, top, -high, 10, charred);
            Beam(c, -136, -88, -20, -116, 9, charred);
            Beam(c, -20, -8, 112, -84, 10, charred);
            Beam(c, -96, 4, -22, -50, 8, charred);
            Fill(c, "-120,6! -96,-12 -60,-18 -20,-14 24,-22 70,-12 104,-8 126,6!", Hex("#57504A"));
            for (int i = 0; i < 16; i++)
                Line(c, [-108 + i * 14, -2 - 9 * Hash(i), -98 + i * 14, -5 - 9 * Hash(i + 3)], 5, Mix(RoofTile, charred, Hash(i * 3)), 0, 0, i);
            foreach (float x in (float[])[-70, 12, 88])
                Spot(c, x, -8, 4, Hex("#E2803A").A(.8f), 2);
            Box(c, -30, 2, 34, 10, Wood, 2); // the threshold
            if (sign != "")
                At(c, 186, 4, 1, () => // it has fallen on its back
                {
                    c.Scale(1, .56f);
                    c.RotateDegrees(-9);
                    Fill(c, "-48,-8! 50,-8! 52,22! -46,22!", InkC.A(.3f), 4);
                    Facades.Board(c, 0, 0, sign, 21);
                });
            Row(c, -162, 12, 44, 0, "bricks");
            Row(c, -162, -14, 52, 0, "claypot"); // what was saved
            Smoke(c, -162, -44, Cream);
        }),
        ["fallentree"] = new("", (c, sign, bare) =>
        {
            Yard(c, Grass, 285);
            foreach (string branch in (string[])["20,-30 42,-88 30,-126", "84,-36 118,-90 158,-112", "-44,-26 -70,-76 -104,-98", "130,-44 190,-66 232,-60"])
                Line(c, branch, 13, Hex("#5B4636"), 0, .6f, 3, 1);
            Line(c, "-206,0 -70,-20 70,-24 236,-50", 62, InkC, 0, .5f, 3, 2);
            Line(c, "-204,0 -70,-20 70,-24 230,-49", 55, Hex("#7A5A40"), 0, .5f, 3, 2);
            for (int i = 0; i < 12; i++)
                Line(c, [-176 + i * 28, -22 + 18 * Hash(i), -150 + i * 28, -25 + 18 * Hash(i)], 2.6f, InkC.A(.45f), .2f, .4f, i);
            SnowAlong(c, "-190,-27 -70,-43 70,-47 190,-60", 13);
            Oval(c, -206, 0, 18, 30, InkC);
            foreach (var (r, tone) in ((float, string)[])[(1, "#D9B98A"), (.66f, "#B98A5A"), (.54f, "#D9B98A"), (.2f, "#B98A5A")])
                Oval(c, -206, 0, 15 * r, 27 * r, Hex(tone));
            foreach (var (x, y) in ((float, float)[])[(32, -126), (160, -114), (-106, -100), (234, -62), (40, -96)])
                for (int i = 0; i < 9; i++)
                    Line(c, [x - 16 + 30 * Hash(i + (int)x + 200), y - 10 + 22 * Hash(i * 3), x - 8 + 30 * Hash(i + (int)x + 200), y - 14 + 22 * Hash(i * 3)],
                        7, c.Meadow("#8F8A52"), .3f, .5f, i);
            Wares(c, -60, -38, "mushroom", "mushroom");
        }),
        ["brambles"] = new("", (c, sign, bare) =>
        {
            Yard(c, Grass, 285);
            for (int i = 0; i < 34; i++)
            {
                float x = -226 + i * 12, high = 50 + 76 * Hash(i);
                Line(c, [x, 14, x - 26 + 50 * Hash(i + 3), -high, x + 40, -high * .55f, x + 64, 8], 6,
                    Mix(c.Grown("#5E6B48"), InkC, .3f * Hash(i * 3)), .1f, .4f, i, 2);
                for (int thorn = 0; thorn < 2; thorn++)
                    Line(c, [x + 4 + thorn * 24, -high * .8f, x + 10 + thorn * 26, -high * .94f], 3.4f, InkC, 0, .7f, i);
            }
            for (int i = 0; i < 20 && c.IsBlossomTime; i++)
            {
                float x = -210 + i * 22, y = -14 - 74 * Hash(i + 7);
                for (int leaf = 0; leaf < 5; leaf++)
                    Spot(c, x + 5 * MathF.Cos(leaf * 1.257f), y + 5 * MathF.Sin(leaf * 1.257f), 4.4f, i % 3 == 0 ? Red : Hex("#E3A19C"));
                Spot(c, x, y, 2.6f, Hex("#F3E2B8"));
            }
            Animal(c, "rabbit", 20, 20, .8f);
        }),
        ["xuanya"] = new("", (c, sign, bare) =>
        {
            foreach (var (x, y, wide) in ((float, float, float)[])[(-150, -20, 110), (130, -76, 120), (-40, -150, 90), (190, 14, 90)])
                Mist(c, x, y, wide, 13, Cream, .95f, 9);
            for (int i = 0; i < 16; i++) // everything goes up, or oneself down
                Line(c, [-260 + i * 34, 20 - 90 * Hash(i), -261 + i * 34, -40 - 100 * Hash(i + 2)], 3, InkC.A(.3f), .4f, .5f, i);
            Row(c, -120, -60, 40, 0, "boots");
            Leaning(c, "bamboohat", 60, -150, 56, 24);
            Leaning(c, "ricebowl", 150, -50, 36, -30);
            Scenery.Figures.Crane(c, -30, -90, 1.1f, -8); // looks twice
        }),
        ["xukong"] = new("", (c, sign, bare) =>
        {
            foreach (string twig in (string[])["-278,-22 -196,2 -150,-24", "272,-24 198,6 150,-18"]) // of the boughs of the land
                Line(c, twig, 9, Mix(InkC, Wood, .25f), .1f, .6f);
            foreach (var (x, y, seed) in ((float, float, int)[])[(-196, 4, 4), (-150, -26, 9), (150, -20, 5), (198, 8, 2)])
                Needles(c, x, y, 46, seed, Pine);
            Item(c, "boots", -168, -24, 32); // not the first who fell here
            Item(c, "fan", 172, -20, 30);
            Scenery.Figures.Crane(c, 20, -150, .8f, -8);
        }),
    };
}
