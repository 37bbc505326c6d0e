using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>The further slopes of the school's land.</summary>
static class OwnSlopes
{
    public static readonly Dictionary<string, Own> All = new()
    {
        ["site-西坡口"] = new(c =>
        {
            for (int i = 0; i < 80; i++)
                Line(c, [-250 + i * 6, 20, -250 + i * 6 + 14 * Hash(i), -34 - 34 * Hash(i + 3)], 4,
                    Mix(c.Grown("#6B8A4E"), Hex("#B7A85E"), Hash(i * 3)), 0, .6f, i);
            Line(c, "-20,10 50,-30", 9, InkC, 0, 0);
            Line(c, "-18,9 48,-29", 6, Lacquer, 0, 0);
        }),
        ["site-野蔷薇"] = new(c =>
        {
            for (int i = 0; i < 16; i++)
                Line(c, [-150 + i * 19, 12, -170 + i * 20, -70 - 50 * Hash(i), -120 + i * 20, -40 - 30 * Hash(i), -96 + i * 20, 8],
                    5, c.Grown("#5E6B48"), .1f, .4f, i, 2);
            for (int i = 0; i < 26 && c.IsBlossomTime; i++)
                Flower(c, -150 + 300 * Hash(i * 3), -14 - 94 * Hash(i + 7), i % 3 == 0 ? Red : Hex("#E3A19C"));
        }),
        ["site-牛卧石"] = new(c => { LandFronts.Boulder(c, -80, 10, 1.9f, Hex("#9A9084")); Animal(c, "ox-lying", 110, 14, .95f); }),
        ["site-三层田"] = new(c =>
        {
            for (int i = 0; i < 3; i++)
            {
                float y = -74 + i * 37, half = 160 + i * 20;
                Shape(c, P($"{-half - 14},{y + 30} {-half},{y}! {half},{y}! {half + 14},{y + 30} {half * .5f},{y + 35} 0,{y + 32} {-half * .5f},{y + 36}"),
                    Hex("#A98A55"), 2.6f);
                Oval(c, 0, y + 2, 150 + i * 20, 9, c.HasSnowed ? Snow : Lake(c));
                for (int q = 0; q < 13; q++)
                    Line(c, [-132 + q * 22, y + 2, -130 + q * 22, y - (c.HasSnowed ? 8 : 16)], 4, c.Grown("#6B9A4E"), 0, .6f, q);
            }
        }),
        ["site-背阴地"] = new(c =>
        {
            // No sun gets over the cliff, and what is left of the snow knows it.
            Shape(c, "-262,8! -248,-70! -232,-82! -214,-150! -160,-166! -140,-132! -118,-140! -74,-192! 2,-186! 24,-126! 72,-116! 92,-60! 110,-54! 128,8!",
                Hex("#6B767C"), 3);
            foreach (string face in (string[])
                ["-214,-150! -160,-166! -172,-90! -200,-60! -232,-82!", "-74,-192! 2,-186! -14,-110! -50,-70! -88,-120!", "24,-126! 72,-116! 60,-50! 30,-40!"])
                Fill(c, face, Hex("#8A9498").A(.7f), 2);
            foreach (var (x, high) in ((float, float)[])[(-172, 90), (-140, 132), (-50, 70), (-14, 110), (30, 40), (92, 60)])
                Line(c, [x, -high, x + 9, -high * .5f, x + 3, -high * .2f], 4, InkC.A(.3f), .05f, .7f, (int)x + 300, 2);
            PineTree(c, -196, -146, .56f, 3);
            PineTree(c, -20, -182, .5f, 6);
            Fill(c, "-274,10! 150,8! 228,24 60,34 -196,33", Hex("#3E4A54").A(.5f), 4);
            Oval(c, -60, 20, 104, 9, Cream);
            Row(c, 60, 18, 34, 28, "boots", "boots");
            Notice(c, 160, "反省中");
        }),
        ["site-旧窑口"] = new(c =>
        {
            Shape(c, "-120,10! -116,-60 -60,-112 40,-112 104,-60 110,10!", Hex("#B07A5A"), 3);
            Fill(c, "-40,10! -40,-34 0,-60 40,-34 40,10!", Hex("#2E221C"));
            for (int i = 0; i < 5; i++)
                Item(c, "ricebowl", 134 + i % 3 * 20, 12 - i / 3 * 14, 21);
        }),
        ["site-羊道"] = new(c =>
        {
            Line(c, "-250,30 -100,10 -20,24 60,-10 140,4 230,-40", 12, c.Worn("#D6BD8C"), .05f, .3f);
            Animal(c, "goat", -60, 16, .86f);
            Animal(c, "goat", 90, 0, .7f);
        }),
        ["site-榆钱坡"] = new(c =>
        {
            LeafTree(c, 0, 0, 2, Hex("#9DB56A"), 7);
            for (int i = 0; i < 40 && c.IsBlossomTime; i++)
                Spot(c, -80 + 160 * Hash(i * 3), -170 * Hash(i * 5) + 16, 3.4f, Hex("#CFD98A"));
            Row(c, 110, 14, 42, 0, "basket");
        }),
        ["site-石灰坑"] = new(c =>
        {
            Oval(c, 0, 11, 176, 30, Mix(Straw, Stone, .5f), 2); // what has been dug out lies around it
            for (int i = 0; i < 26; i++)
                Oval(c, 162 * MathF.Cos(i * .2417f), 10 + 25 * MathF.Sin(i * .2417f), 13 + 6 * Hash(i), 6 + 3 * Hash(i + 3),
                    Mix(Stone, Cream, .2f + .5f * Hash(i * 3)));
            Oval(c, 0, 10, 150, 21, InkC);
            Oval(c, 0, 12, 146, 18, Hex("#FBFAF4"));
            Line(c, "-168,-78 -150,8", 6, Wood, 0, 0);
            Shape(c, "-160,-4! -142,-8! -136,16 -146,22 -156,18!", StreetThings.Iron, 2);
            for (int i = 0; i < 6; i++) // somebody has gone home white
                Oval(c, 62 + i * 21, 38 - i % 2 * 7, 8, 3.4f, Cream);
            OwnThings.Hand(c, -20, 4);
            OwnThings.Hand(c, 30, 8);
            Row(c, 176, 14, 40, 0, "lantern");
        }),
        ["site-打谷坪"] = new(c =>
        {
            Oval(c, 0, 14, 200, 22, Hex("#D9C08A"));
            for (int i = 0; i < 9; i++) // beans, on their way back up
            {
                Spot(c, -100 + i * 24, -20 - 60 * MathF.Abs(MathF.Sin(i * 1.1f)), 5, Hex("#B9862E"));
                Line(c, [-100 + i * 24, 8, -100 + i * 24, -10 - 60 * MathF.Abs(MathF.Sin(i * 1.1f))], 1.6f, InkC.A(.35f), .3f, .3f, i);
            }
            Row(c, 160, 14, 46, 0, "beans");
        }),
        ["site-松鼠仓"] = new(c =>
        {
            PineTree(c, -120, 2, 1.3f, 4);
            Shape(c, "-30,10! -10,-16 60,-18 90,10!", Hex("#A9865A"), 2.4f);
            Fill(c, "14,6! 14,-6 28,-12 42,-6 42,6!", Hex("#2E221C"));
            Wares(c, 74, 16, "chestnut", "chestnut", "melonseeds");
            Notice(c, 150, "有粮 勿挖");
        }),
        ["site-望城坡"] = new(c =>
        {
            At(c, 60, -6, .34f, () => FrontFamily.Kind(c, "citygate"));
            // It runs out into the ground before it.
            Fill(c, "-280,22! -150,-20 0,-6 130,-14 222,26! 0,34", c.Meadow("#A5AE7E"), 3);
            Line(c, "-280,20! -150,-20 0,-6 130,-14 222,24!", 2.4f, InkC.A(.8f), .2f, .2f);
            Bench(c, -90, 34, 20);
            Row(c, -90, -22, 28, 0, "bamboohat");
        }),
        ["site-断碑处"] = new(c =>
        {
            Shape(c, "-40,8! -38,-74! -14,-60! 4,-84! 24,-64! 40,-72! 40,8!", Hex("#B9B09C"), 3);
            Letters.Write(c, "青", 0, -28, 30, InkC.A(.8f), SKTextAlign.Center, bold: true);
            Letters.Write(c, "岚", 0, 2, 30, InkC.A(.8f), SKTextAlign.Center, bold: true);
            At(c, 110, 10, 1, () => Shape(c, "-36,0! -30,-22! 0,-16! 24,-26! 38,0!", Hex("#B9B09C"), 2.6f), 1, 8);
            Wares(c, -110, 12, "brush");
        }),
        ["site-桂花地"] = new(c =>
        {
            LeafTree(c, -90, 0, 1.7f, Hex("#6F8A4E"), 3, isEvergreen: true);
            LeafTree(c, 80, 0, 1.8f, Hex("#6F8A4E"), 8, isEvergreen: true);
            for (int i = 0; i < 90 && c.IsBlossomTime; i++)
                Spot(c, -150 + 300 * Hash(i * 3), -150 * Hash(i * 5) + 20, 2.6f, Hex("#E3A63C"));
            Row(c, 0, 18, 40, 0, "stool");
        }),
        ["site-老水渠"] = new(c =>
        {
            OldDitch.Paint(c, isFull: false);
            Row(c, -60, 12, 30, 0, "bamboohat"); // somebody has taken its measure
            Row(c, 20, 10, 26, 20, "boots", "boots");
        }),
        ["site-涨水的渠"] = new(c =>
        {
            Yard(c, Grass);
            OldDitch.Paint(c, isFull: true);
            Stele(c, 250, "老水渠");
        }, Alone: true),
        ["site-野梨坡"] = new(c =>
        {
            LeafTree(c, 0, 0, 1.9f, Hex("#8FA86A"), 4);
            for (int i = 0; i < 9 && HasTree(c, 0, 0, 1.9f); i++)
                Item(c, "pear", -64 + 128 * Hash(i * 3), -70 - 70 * Hash(i * 5 + 1), 24);
            Notice(c, 170, "我偷的", "还你");
        }),
        ["site-东崖口"] = new(c =>
        {
            Shape(c, "-276,22 -250,-22 -226,-84! -150,-100 -60,-90 24,-98! 40,-58 22,-30! 46,-2 60,24! -100,34", Hex("#A0967C"), 3);
            Fill(c, "-228,-86! -150,-102 -60,-92 26,-100! 10,-82 -90,-78 -180,-84", c.HasSnowed ? Snow : Hex("#E8A45C").A(.8f), 3); // the first light lies here
            foreach (string crack in (string[])["-180,-80 -168,-40 -186,6", "-92,-78 -104,-30 -90,14", "-14,-82 -4,-44 -20,2"])
                Line(c, crack, 3.4f, InkC.A(.26f), .2f, .5f, crack.Length);
            Animal(c, "chicken", -60, -90, 1); // too late again
        }),
        ["site-鹤落石"] = new(c => { LandFronts.Boulder(c, 0, 10, 2.4f, Stone); Notice(c, 170, "留给鹤"); Item(c, "feather", 0, -82, 34); }),
        ["site-云根地"] = new(c =>
        {
            foreach (var (x, y, wide) in ((float, float, float)[])[(-150, 14, 110), (0, 6, 130), (150, 16, 110), (-60, 26, 120), (90, 28, 110)])
                Mist(c, x, y, wide, 17, Cream, .98f, 6);
            Washing(c, -90, 90, -80, Indigo, Cream, Mustard);
        }),
        ["site-炭窑"] = new(c =>
        {
            Shape(c, "-110,10! -100,-50 -40,-92 30,-92 90,-50 100,10!", Hex("#5E564E"), 3);
            Fill(c, "-30,10! -30,-24 0,-44 30,-24 30,10!", Hex("#1E1A17"));
            Row(c, 140, 12, 46, 42, "coal", "coal");
            Animal(c, "cat", -160, 14, .9f); // was white
        }),
        ["site-滚石坡"] = new(c =>
        {
            Sand(c, "-290,34! -262,-70 -222,-112 -190,-104 -120,-58 -20,-14 130,30!", -112, 30, c.HasSnowed ? "#F4F3EC" : "#A5AE7E");
            LandFronts.Boulder(c, 30, 10, 1, Stone);
            LandFronts.Boulder(c, 150, 22, .8f, Hex("#A8A08E"));
            foreach (float y in (float[])[-44, -26])
                Line(c, [-90, y - 16, -20, y + 8], 3, InkC.A(.4f), .4f, .3f);
        }),
        ["site-青苔院"] = new(c =>
        {
            Wall(c, -200, -40, 72);
            Wall(c, 40, 200, 72);
            for (int i = 0; i < 40; i++)
                Oval(c, (i % 2 == 0 ? -196 : 44) + 150 * Hash(i), -66 * Hash(i + 5), 11, 6, Hex("#6B8A4E").A(.7f), 1.4f);
            Beam(c, -38, 6, -38, -84, 9, Wood);
            Beam(c, 38, 6, 38, -84, 9, Wood);
            Animal(c, "tortoise", 0, 20, .9f);
        }),
        ["site-蜂箱坡"] = new(c =>
        {
            for (int i = 0; i < 4; i++)
            {
                float x = -150 + i * 92;
                Box(c, x - 28, -50, x + 28, 6, Hex("#D9B27C"), 2.6f);
                Shape(c, P($"{x - 36},-50! {x - 28},-64! {x + 28},-64! {x + 36},-50!"), Straw, 2.4f);
                Fill(c, P($"{x - 10},-4! {x - 10},-12! {x + 10},-12! {x + 10},-4!"), InkC);
            }
            Swarm(c, 0, -50, 380, 26);
            Wares(c, 206, 14, "honey");
        }),
        ["site-试剑石"] = new(c =>
        {
            LandFronts.Boulder(c, 0, 10, 2.5f, Stone);
            Line(c, "4,-96 -6,-60 8,-30 -2,8", 13, InkC, .2f, .2f, 3, 1); // they say it was scolded
            Blade(c, 130, 10, 8);
        }),
        ["site-箭靶坪"] = new(c =>
        {
            foreach (float side in (float[])[-40, 40])
                Beam(c, side, 8, side * .4f, -90, 7, Wood);
            foreach (var (r, colour) in ((float, SKColor)[])[(54, InkC), (51, Straw), (36, Cream), (22, Red), (9, Cream)])
                Spot(c, 0, -84, r, colour);
            for (int i = 0; i < 17; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 1.9f);
                Spot(c, 42 * cos * (.9f + .2f * Hash(i)), -84 + 42 * sin * (.9f + .2f * Hash(i)), 2.8f, InkC);
            }
            Leaning(c, "bow", 140, -24, 66, 0);
        }),
        ["site-落雁坪"] = new(c =>
        {
            Animal(c, "goose", 20, 14, 1);
            for (int i = 0; i < 7; i++)
                Line(c, [-200 + i * 30, -150 + MathF.Abs(i - 3) * 12, -190 + i * 30, -156 + MathF.Abs(i - 3) * 12, -180 + i * 30, -150 + MathF.Abs(i - 3) * 12],
                    4, InkC, .3f, .3f, i);
        }),
        ["site-栗子沟"] = new(c =>
        {
            Sand(c, "-284,36! -230,-16 -170,-26 -90,-10 -30,20 40,20 110,-10 176,-24 236,-14 284,36!", -26, 36, "#A5926A");
            for (int i = 0; i < 14; i++)
                Item(c, "chestnut", -56 + 112 * Hash(i * 3), 28 - 18 * Hash(i * 7), 13);
            Notice(c, 150, "过路栗", "一颗");
        }),
        ["site-观星坪"] = new(c =>
        {
            foreach (float x in (float[])[-150, 150]) // a chart of the sky, for whoever comes by day
                Beam(c, x, 8, x, -168, 8, Wood);
            Beam(c, -160, -160, 160, -160, 8, Wood);
            Shape(c, "-138,-156! 138,-156! 136,-100 140,-44! 60,-40 -50,-44 -140,-42! -135,-100", Hex("#2E3A5A"), 2.8f);
            for (int i = 0; i < 46; i++)
                Spot(c, -124 + 248 * Hash(i * 3), -148 + 96 * Hash(i * 5), 1.4f + 1.8f * Hash(i), Hex("#FFF3C8"));
            Line(c, "-60,-120 -20,-106 16,-114 50,-94", 1.8f, Cream.A(.7f), 0, 0);
            Shape(c, "-70,20! -64,8! 66,8! 72,20!", Hex("#C7B07A"), 2.2f);
            Row(c, -40, 12, 26, 0, "bundle");
        }),
        ["site-雷劈木"] = new(c =>
        {
            Shape(c, "-34,8! -28,-70! -46,-134! -14,-96! -4,-50! 8,-100! 40,-150! 30,-70! 36,8!", Hex("#4A3A30"), 3);
            Line(c, "6,-104 0,-60 12,-30 4,4", 5, Hex("#1E1A17"), .1f, .4f);
            Line(c, "-34,-64 -58,-76 -66,-92", 4, c.Grown("#6B8A4E"), 0, .3f); // it doesn't mind
            foreach (var (x, y) in ((float, float)[])[(-66, -96), (-54, -82), (-74, -84)])
                Oval(c, x, y, 8, 5, c.Meadow("#9DB56A"));
            Row(c, 120, 12, 44, 40, "axe", "rope");
        }),
        ["site-北风垭"] = new(c =>
        {
            foreach (float x in (float[])[-120, 120])
                Beam(c, x, 8, x, -120, 9, Wood);
            Beam(c, -132, -116, 132, -116, 8, Wood);
            for (int i = 0; i < 7; i++)
            {
                Line(c, [-96 + i * 32, -114, -92 + i * 32, -90], 2, InkC, 0, 0, i);
                Item(c, i % 3 == 2 ? "fish" : "pork", -90 + i * 32, -48, 44);
            }
            Animal(c, "dog", 0, 14, .86f);
        }),
        ["site-泉眼边"] = new(c =>
        {
            LandFronts.Boulder(c, -40, 8, 1.7f, Stone);
            Line(c, "10,-34 26,-20 28,4", 4, Lake(c), 0, .1f);
            Item(c, "claypot", 32, 20, 46);
            Wares(c, 110, 14, "tea", "tea");
            Notice(c, 178, "还没满");
        }),
        ["site-最高处"] = new(c =>
        {
            Shape(c, "-260,36! -120,-30 -30,-84! 40,-80! 130,-26 270,36!", Hex("#A0967C"), 3);
            Banner(c, 0, 190, "松风", Red);
            foreach (float x in (float[])[-190, 180])
                Mist(c, x, -10, 90, 10, Cream, .95f, 8);
            Animal(c, "dog-lying", 40, -74, .7f);
        }),
    };

    static void Flower(SKCanvas c, float x, float y, SKColor colour)
    {
        for (int leaf = 0; leaf < 5; leaf++)
            Spot(c, x + 5 * MathF.Cos(leaf * 1.257f), y + 5 * MathF.Sin(leaf * 1.257f), 4.4f, colour);
        Spot(c, x, y, 2.6f, Hex("#F3E2B8"));
    }
}
