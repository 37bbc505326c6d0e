using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>The school's own land, before somebody builds there.</summary>
static class OwnSites
{
    public static readonly Dictionary<string, Own> All = new()
    {
        ["site-晒被坡"] = new(c =>
        {
            Washing(c, -210, -20, -92, Hex("#6B86A0"), Hex("#C2694E"), Hex("#7A8F62"));
            Washing(c, 20, 190, -92, Hex("#8A6A8E"), Hex("#C2A05A"));
            Animal(c, "cat-lying", 0, 20, .9f);
        }),
        ["site-半截墙"] = new(c =>
        {
            BrokenWalls.Paint(c, "-190,6! -191,-84! -166,-86! -163,-99! -126,-97! -124,-85! -99,-86! -97,-71! -61,-73! -59,-59! -34,-58! -33,-46!"
                + " -20,-45! -19,-20! -7,-19! -6,-6! 22,-7! 23,-33! 36,-32! 37,-46! 150,-45! 151,-20! 163,-19! 164,6!",
                "-196,-70! -168,-74 -150,-58 -130,-60 -112,-40 -118,-22 -96,-10 -90,10! -196,10!");
            foreach (var (x, y) in ((float, float)[])[(-16, 14), (30, 18), (10, 8)])
                Shape(c, P($"{x - 12},{y}! {x - 11},{y - 10}! {x + 12},{y - 11}! {x + 13},{y - 1}!"), Hex("#A89F8C"), 2);
            Wares(c, 108, -46, "tea", "tea");
            Lying(c, "hammer", 194, 12, 40); // sat down first, like everybody who came to pull it down
        }),
        ["site-旧书房"] = new(c => // the shelves have stayed, and half of the roof
        {
            BrokenWalls.Paint(c, "-168,6! -168,-98! 60,-98! 74,-70! 104,-78! 122,-40! 150,-48! 164,6!",
                "-174,-104! 52,-104! 58,-74 72,-58 66,-34 84,-20 80,10! -174,10!");
            Box(c, -116, -88, 40, 0, Mix(Wood, InkC, .5f), 2.6f);
            for (int row = 0; row < 3; row++)
            {
                float y = -60 + row * 28;
                for (int i = 0; i < 14; i++)
                    if (Hash(i * 7 + row * 3) < .5f)
                        Beam(c, -108 + i * 10.6f, y - 3, -108 + i * 10.6f, y - 14 - 6 * Hash(i), 7, Mix(Hex("#48617A"), Hex("#C99A5A"), Hash(i * 5 + row)));
                Beam(c, -116, y, 40, y, 4, Wood);
            }
            foreach (float x in (float[])[-160, 52])
                Beam(c, x, 4, x, -104, 10, Wood);
            foreach (var (x, end) in ((float, float)[])[(40, 92), (76, 118)])
                Beam(c, x, -104, end, -84, 7, Wood);
            At(c, -84, 0, 1, () => Facades.Eaves(c, 112, -98, 44, RoofTile, 4));
            Row(c, 196, 12, 42, 0, "bricks");
        }),
        ["site-老菜畦"] = new(c =>
        {
            foreach (float y in (float[])[-8, 22])
                Shape(c, P($"-200,{y}! -186,{y - 18}! 186,{y - 18}! 200,{y}!"), Hex("#A98A55"), 2);
            for (int i = 0; i < 24; i++)
                Line(c, [-176 + i % 12 * 32, -12 + i / 12 * 30, -178 + i % 12 * 32, -40 + i / 12 * 30, -170 + i % 12 * 32 + 12 * Hash(i), -56 + i / 12 * 30],
                    5, c.Grown("#5E8A4E"), 0, .6f, i);
        }),
        ["site-磨刀石"] = new(c =>
        {
            Shape(c, "-110,8! -104,-40! -60,-44! 0,-26 60,-44! 104,-40! 110,8!", Hex("#9AA0A0"), 3);
            Leaning(c, "blade_kitchen", 20, -44, 60, 30);
            Wares(c, 160, 12, "ricebowl");
        }),
        ["site-接雨缸"] = new(c =>
        {
            Jar(c, 0, 8, 62);
            Line(c, "10,-100 2,-70 14,-44 6,-20", 4, InkC, .1f, .4f);
            Oval(c, 30, 14, 84, 11, Lake(c));
            Animal(c, "frog", 60, 12, 1.3f);
        }),
        ["site-旧鸡窝"] = new(HenHouse),
        ["site-鸡窝"] = new(HenHouse), // wherever it is by now
        ["site-石板地"] = new(c =>
        {
            Shape(c, "-190,26! -130,-30! 130,-30! 190,26!", Hex("#C4BCA8"), 2.8f);
            for (int i = 1; i < 6; i++)
            {
                Line(c, [-130 + i * 43, -29, -190 + i * 63, 25], 1.8f, InkC.A(.5f), 0, 0);
                Line(c, [-130 - i * 10, -30 + i * 9.3f, 130 + i * 10, -30 + i * 9.3f], 1.8f, InkC.A(.5f), 0, 0);
            }
            foreach (var (x, y, white) in ((float, float, bool)[])[(-40, -8, false), (6, -8, true), (-46, 8, true), (64, 8, false)])
            {
                Oval(c, x, y, 13, 6, InkC);
                if (white)
                    Oval(c, x, y - 1, 11, 4.6f, Cream);
            }
        }),
        ["site-柿子树下"] = new(c =>
        {
            LeafTree(c, 0, 0, 1.9f, Hex("#8C8A4E"), 5);
            for (int i = 0; i < 24 && HasTree(c, 0, 0, 1.9f); i++)
                Persimmon(c, -62 + 124 * Hash(i * 3), -90 - 84 * Hash(i * 5 + 1), 6.4f);
            Animal(c, "cat", 90, 14, .8f, right: true); // waits till they are a little redder
        }),
        ["site-劈柴墩"] = new(c =>
        {
            At(c, 0, 4, .62f, () =>
            {
                Box(c, -60, -52, 60, 10, Hex("#8A6244"), 4);
                Oval(c, 0, -52, 61, 14, InkC);
                Oval(c, 0, -52, 56, 11, Hex("#E0C28E"));
                for (int i = 0; i < 17; i++)
                    Line(c, [-40 + 70 * Hash(i), -58 + 10 * Hash(i + 4), -30 + 70 * Hash(i), -56 + 10 * Hash(i + 4)], 3, InkC.A(.6f), 0, .2f, i);
                Line(c, "-70,-30 -52,-20", 6, InkC, 0, .3f); // the first one
                Beam(c, "14,-66 52,-118", 9, 6, Wood, 0, 0); // its blade is in the wood
                Shape(c, "0,-80! 22,-66! 14,-48 -6,-50!", Iron, 3);
            });
            Row(c, 130, 12, 50, 44, "wood", "wood");
        }),
        ["site-蚂蚁坡"] = new(c =>
        {
            Shape(c, "120,8! 150,-30 190,-36 216,8!", Hex("#A9865A"), 2.4f);
            for (int i = 0; i < 52; i++)
            {
                float x = -260 + i * 8, y = 16 + 9 * MathF.Sin(i * .3f);
                Oval(c, x, y, 3, 2, InkC);
                if (i % 6 == 2)
                    Spot(c, x, y - 4, 3, Cream);
            }
            Notice(c, -120, "先商量");
        }),
        ["site-晾衣绳"] = new(c =>
        {
            Rope(c, (-80, Indigo), (-20, Cream), (40, Red));
            Bench(c, 0, 26, 34); // not high enough any more
        }),
        ["site-晾着账本"] = new(c =>
        {
            Yard(c, Grass);
            Rope(c, (-92, Indigo), (52, Red));
            At(c, 0, -100, .74f, () => People.BesidePeople.HungBook(c));
            Stele(c, -250, "晾衣绳");
        }, Alone: true),
        ["site-歪脖松"] = new(c =>
        {
            At(c, 60, 4, 1.5f, () => PineTree(c, 0, 0, 1, 5), 1, -24);
            Row(c, -170, 12, 44, 0, "claypot"); // that way the kitchen lies
        }),
        ["site-空马桩"] = new(c => { HitchingPosts(c, -120, 0, 120); Notice(c, 176, "马未到"); }),
        ["site-马到了"] = new(c => HitchingPosts(c, -196, 196), Alone: true),
        ["site-听铃处"] = new(c => // under the corner of a house
        {
            Box(c, -276, -134, -214, 6, Scenery.Pigments.Wall, 2.8f);
            Beam(c, -210, 8, -210, -134, 11, Wood);
            Line(c, "-284,-150 -210,-134 -130,-112", 17, InkC, 0, .3f);
            Line(c, "-284,-152 -210,-137 -136,-114", 11, RoofTile, 0, .3f);
            Line(c, "-140,-112 -140,-92", 2.4f, InkC, 0, 0);
            Item(c, "bell", -140, -30, 62);
            foreach (float r in (float[])[50, 74])
                Line(c, [-140 + r * .8f, -80, -140 + r, -58, -140 + r * .8f, -36], 3, InkC.A(.4f), .3f, .3f);
            Bench(c, 80, 40, 20);
        }),
        ["site-旧擂台"] = new(c =>
        {
            Shape(c, "-180,8! -160,-46! 160,-46! 180,8!", Hex("#B0845A"), 2.8f);
            for (int i = 1; i < 9; i++)
                Line(c, [-160 + i * 36, -45, -180 + i * 40, 6], 2.2f, InkC.A(.6f), 0, 0);
            foreach (var (x, lean) in ((float, float)[])[(-86, -6), (20, 5), (98, -5)]) // three who know it all
                At(c, x, -44, 1, () => Shape(c, "-17,0! -17,-7! 17,-7! 17,0!", Hex("#C79A68"), 2.2f), 1, lean);
            foreach (float x in (float[])[-156, 156])
                Beam(c, x, -44, x, -130, 8, Red);
            Line(c, "-156,-100 0,-92 156,-100", 4, Red, 0, 0);
        }),
        ["site-竹篱笆"] = new(c =>
        {
            Animal(c, "rabbit", -20, 2, 1.3f); // looks out from inside
            for (int i = 0; i < 19; i++)
            {
                Line(c, [-200 + i * 22, 12, -172 + i * 22, -64], 5, Hex("#8FA06A"), 0, 0, i);
                Line(c, [-172 + i * 22, 12, -200 + i * 22, -64], 5, Hex("#A9B078"), 0, 0, i);
            }
            Beam(c, -210, -52, 226, -52, 6, Hex("#8FA06A"));
        }),
        ["site-药渣堆"] = new(c =>
        {
            Shape(c, "-90,10! -50,-26 30,-30 90,10!", Hex("#6E5A40"), 2.4f);
            for (int i = 0; i < 30; i++)
                Line(c, [-80 + i * 5.6f, 4 - 26 * MathF.Sin(i * .1f), -82 + i * 5.6f + 12 * Hash(i), -44 - 60 * Hash(i + 3)], 5, c.Grown("#5E9A4E"), 0, .6f, i);
            Wares(c, 150, 12, "decoction");
        }),
        ["site-石碾边"] = new(c =>
        {
            Oval(c, 0, 4, 130, 24, InkC);
            Oval(c, 0, 0, 126, 21, Hex("#C9C0AE"));
            Shape(c, "-50,-8! -54,-62! 40,-70! 46,-14!", Hex("#A8A08E"), 3);
            Beam(c, 0, -4, 0, -96, 9, Wood);
            Notice(c, 168, "已售三回", "搬不走");
        }),
        ["site-下风口"] = new(c =>
        {
            for (int i = 0; i < 6; i++)
                Line(c, [-260, -120 + i * 22, -100, -132 + i * 24, 60, -112 + i * 20, 200, -130 + i * 22], 4, Cream, .2f, .5f, i);
            foreach (float x in (float[])[-130, -90, -50, -10])
                Item(c, "radish", x, -14, 40);
            Line(c, "-160,-54 30,-52", 2.4f, InkC, 0, 0);
            foreach (float x in (float[])[-160, 30])
                Beam(c, x, 4, x, -62, 7, Wood);
            Notice(c, 110, "别说秘密");
        }),
        ["site-山脚地"] = new(c => { Notice(c, -60, "不卖"); Notice(c, 60, "也不卖"); Prints(c, -230, 28, 220, 34, 16); }),
        ["site-蛙塘"] = new(c =>
        {
            Oval(c, 0, 10, 190, 24, Lake(c));
            foreach (var (x, y) in ((float, float)[])[(-110, 8), (-20, 14), (74, 4)])
            {
                Oval(c, x, y, 24, 7, c.Grown("#6B8A5A"));
                Animal(c, "frog", x, y, 1);
            }
            if (c.HasSnowed)
            {
                Ice(c);
                return;
            }
            Oval(c, 142, 17, 26, 7, c.Grown("#6B8A5A"));
            c.Save();
            c.Translate(142, 20);
            c.Scale(1, .5f);
            Item(c, "deed", 0, 6, 40);
            c.Restore();
        }),
    };

    /// <summary>Between two trees that grow apart.</summary>
    static void Rope(SKCanvas c, params ReadOnlySpan<(float X, SKColor Colour)> washing)
    {
        Line(c, "-172,-106 0,-100 173,-107", 2.4f, InkC, 0, 0); // up into the leaves
        LeafTree(c, -170, 2, 1.6f, Hex("#7F9A62"), 3);
        LeafTree(c, 170, 2, 1.6f, Hex("#7F9A62"), 6);
        foreach (var (x, colour) in c.Told.IsWet ? [] : washing)
            if (LooseThings.IsThere(c, new(x, -103, x + 38, -58)))
                Shape(c, P($"{x},-103! {x + 38},-102! {x + 36},-58! {x + 2},-60!"), colour, 2.2f);
    }

    /// <summary>On all of the pond. Who has the deed sleeps below it.</summary>
    static void Ice(SKCanvas c)
    {
        var deep = Hex("#8FB0BE");
        Oval(c, 0, 10, 190, 24, deep, 1);
        Oval(c, 0, 8, 186, 21, Hex("#D9E6EA"), 1);
        foreach (float x in (float[])[-110, -20, 74])
            Oval(c, x, 10, 22, 6, Hex("#7F9A92").A(.5f), 4);
        foreach (string crack in (string[])
            ["-164,4 -122,13 -84,8 -46,22", "-122,13 -108,26", "14,-11 40,0 36,12 66,24", "40,0 92,-5 134,4 160,0", "-64,-9 -34,-4"])
            Line(c, crack, 2, deep, .1f, .5f);
        foreach (var (x, y, half) in ((float, float, float)[])[(-140, -4, 26), (-6, -8, 34), (110, 18, 40), (-70, 20, 24)]) // the wind has left some
            Oval(c, x, y, half, 3.4f, Snow, 2);
    }

    static void Persimmon(SKCanvas c, float x, float y, float r)
    {
        Spot(c, x, y, r + 1.4f, InkC);
        Spot(c, x, y, r, c.IsBlossomTime || c.HasSnowed ? Hex("#E0702C") : Hex("#A9AE5C"));
        Spot(c, x, y - r * .7f, r * .4f, Hex("#5E7F4E"));
    }

    static void HenHouse(SKCanvas c)
    {
        Shape(c, "-84,8! -84,-50! 84,-50! 84,8!", Hex("#A98A60"), 2.6f);
        Fill(c, "-24,8! -24,-22 0,-36 24,-22 24,8!", Hex("#2E221C"));
        StrawRoof(c, 104, -46, 44, Thatch);
        Line(c, "-14,4 0,-2 16,4", 7, Straw, .2f, .3f);
        Lying(c, "feather", 104, 14, 20);
    }

    static void HitchingPosts(SKCanvas c, params ReadOnlySpan<float> places)
    {
        foreach (float x in places)
        {
            if (!LooseThings.IsThere(c, new(x - 13, -103, x + 13, 8)))
                continue;
            Beam(c, x, 8, x, -86, 15, Hex("#B0845A"));
            Spot(c, x, -90, 13, InkC);
            Spot(c, x, -90, 10, Hex("#D2A873"));
            Line(c, [x - 4, -70, x - 4, -20], 3, Cream.A(.7f), .2f, .3f);
        }
    }
}
