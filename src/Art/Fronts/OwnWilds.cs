using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Woods, caves and mountains that one would know again.</summary>
static class OwnWilds
{
    public static readonly Dictionary<string, Own> All = new()
    {
        ["cave-雪窖"] = new(c => { Oval(c, -8, 6, 66, 16, Cream); Wares(c, -40, 8, "tea_snow", "pickle"); Notice(c, 176, "去年的雪"); }),
        ["tunnel-井底"] = new(c => // daylight from far above, a niche, and a dry bowl
        {
            Fill(c, "-74,-264! 26,-264! 78,14! -126,14!", Cream.A(.5f), 9);
            Oval(c, -24, 14, 112, 15, Cream.A(.55f), 5);
            for (int row = 0; row < 5; row++)
                for (int i = 0; i < 3; i++)
                {
                    float x = 96 + i * 56 + row % 2 * 22, y = -142 + row * 30;
                    Box(c, x, y, x + 52, y + 28, Mix(Stone, InkC, .12f + .2f * Hash(row * 3 + i)), 2.2f);
                }
            Shape(c, "150,-32! 150,-78 182,-98 214,-78 214,-32!", Hex("#2B2520"), 3);
            Wares(c, 182, -32, "emptybowl");
            Line(c, [0, -264, -1, -150, 0, -52], 4, Straw, 0, 0);
            Wares(c, -76, 12, "rope");
        }, Alone: true),
        ["cave-洞口"] = new(c =>
        {
            Wares(c, -10, 10, "fan");
            Row(c, 30, 10, 36, 0, "lantern");
            Bench(c, 214, 34, 18);
            At(c, -138, 18, 1.5f, () => Edgings.Monks(c, -26, 28, 0));
        }),
        ["cave-避风洞"] = new(c => // the fire inside, and outside a roof for those who still have to talk
        {
            WildFronts.Campfire(c);
            At(c, 186, 10, .84f, () =>
            {
                Shelter(c, 82, 88, Thatch);
                Row(c, -30, 0, 46, 42, "wood", "wood");
            });
        }),
        ["cave-水帘后"] = new(c =>
        {
            for (int i = 0; i < 17; i++)
                Line(c, [-82 + i * 9, -70 - 34 * MathF.Sin(i * .19f), -84 + i * 9.2f, 6], 4, (i % 3 == 0 ? Lake(c) : Cream).A(.75f), 0, .1f, i);
            Line(c, "96,-60 250,-64", 2, InkC, 0, 0);
            Beam(c, 250, 8, 250, -70, 6, Wood);
            foreach (float x in (float[])[130, 160, 200])
                Shape(c, P($"{x},-61! {x + 11},-61! {x + 12},-40! {x + 2},-35! {x - 8},-36 {x - 6},-43! {x + 1},-44!"), Mustard, 1.8f);
        }),
        ["cave-废稿窖"] = new(c =>
        {
            for (int i = 0; i < 22; i++)
            {
                float x = -70 + 130 * Hash(i), y = 8 - 44 * Hash(i + 5) * (1 - MathF.Abs(x + 5) / 80);
                if (!LooseThings.IsThere(c, new(x - 11, y - 14, x + 10, y + 2)))
                    continue;
                Shape(c, P($"{x - 9},{y}! {x - 11},{y - 9} {x - 2},{y - 14} {x + 8},{y - 11} {x + 10},{y - 2} {x + 2},{y + 2}"), Cream, 1.5f);
            }
            Wares(c, 190, 10, "brushes");
        }),
        ["cave-冰缝"] = new(c =>
        {
            Fill(c, "-80,8! -76,-58 -40,-98 12,-104 54,-68 64,8!", Hex("#A9C4CE").A(.9f));
            if (LooseThings.IsThere(c, new(-48, -80, 34, -4)))
            {
                Shape(c, "-48,-50! -34,-72 -8,-80 20,-72 34,-50! 14,-54 -6,-50 -28,-54", Hex("#C2694E"), 2.2f);
                Line(c, "-7,-78 -7,-4", 4, Wood, 0, 0);
            }
            foreach (string crack in (string[])["-60,-40 -36,-20 -44,4", "40,-60 24,-30 40,0", "-20,-96 -30,-84"])
                Line(c, crack, 2.4f, Cream, .1f, .5f);
        }),

        ["rocks-泼皮石"] = new(c => { Notice(c, 0, "过桥二十文"); Wares(c, 190, 14, "melonseeds"); }),
        ["rocks-残局石"] = new(LastingGame),
        ["rocks-试酒石"] = new(c =>
        {
            Row(c, -30, -14, 34, 32, "wine", "wine_old");
            Leaning(c, "wine", 176, -8, 38, 100);
            Row(c, 206, 16, 32, 0, "boots");
        }),
        ["rocks-洗墨石"] = new(c =>
        {
            LandFronts.Boulder(c, 92, 8, 2.6f, Hex("#4A4744"));
            if (LooseThings.IsThere(c, new(-34, -30, 34, -14)))
                Oval(c, 0, -22, 34, 8, InkC);
            Wares(c, 176, 16, "brushes");
        }),
        ["rocks-听蹄石"] = new(c => { Animal(c, "dog-lying", 4, -20, .8f); Prints(c, 110, 20, 280, 14, 9, 4, 7); Notice(c, -150, "明天到"); }),

        ["bamboowoods-竹浆坑"] = new(c =>
        {
            Oval(c, 0, 18, 130, 19, Hex("#8A9468"));
            for (int i = 0; i < 7; i++)
                Line(c, [-100 + i * 28, 12 + i % 2 * 8, -40 + i * 24, 18 - i % 2 * 6], 7, Hex("#A9B078"), 0, 0, i);
            Smoke(c, -30, 0, Hex("#9AA45A"));
            Smoke(c, 50, 0, Hex("#9AA45A"));
        }),
        ["bamboowoods-竹床"] = new(c =>
        {
            Box(c, -90, -20, 80, -10, Hex("#A9B078"), 2.4f);
            foreach (float x in (float[])[-80, 70])
                Beam(c, x, 22, x, -14, 7, Hex("#8FA06A"));
            Box(c, -86, -34, -44, -20, Cream, 2);
            Item(c, "herb", -64, -28, 26);
            Animal(c, "cat-lying", 20, -18, .8f);
        }),
        ["bamboowoods-侧身径"] = new(c =>
        {
            for (int i = 0; i < 5; i++)
                Bamboo(c, -130 + i * 80, 14, 1.3f, 5, i * 7 + 2);
            Prints(c, -60, 34, 60, 30, 8);
        }),
        ["bamboowoods-记号径"] = new(c =>
        {
            for (int i = 0; i < 15; i++)
            {
                float x = -240 + i * 35;
                Line(c, [x, -30 - 34 * Hash(i), x + 13, -32 - 34 * Hash(i)], 7, Red, 0, 0, i);
            }
        }),
        ["bamboowoods-雾口"] = new(c =>
        {
            Mist(c, 0, -20, 250, 34, Cream, .95f, 14);
            Mist(c, 60, -90, 170, 18, Cream, .7f, 12);
            Notice(c, 90, "你欠钱吗");
        }),

        ["cliff-站潮石"] = new(c =>
        {
            At(c, 186, 0, 1, () => River(c, -20, 40, 98));
            Wave(c, 222, .6f);
            Wave(c, 150, 1);
            Prints(c, -40, -124, -20, -124, 2);
        }),
        ["cliff-崖边"] = new(c => Box(c, -84, -129, -40, -120, Stone, 2.2f)), // on which somebody sits in the evenings
        ["cliff-风眼"] = new(c =>
        {
            for (int i = 0; i < 6; i++)
                Line(c, [20, -150 + i * 16, 110, -160 + i * 18, 200, -146 + i * 16, 270, -160 + i * 15], 4, Cream, .2f, .5f, i);
            Letters.Write(c, "喂", 130, -150, 28, InkC.A(.75f));
            Letters.Write(c, "喂", 190, -160, 21, InkC.A(.5f));
            Letters.Write(c, "喂", 236, -166, 15, InkC.A(.35f));
        }),
        ["cliff-后崖"] = new(c =>
        {
            for (int i = 0; i < 7; i++)
            {
                Box(c, -40 + i * 15, -118 + i * 20, 20 + i * 15, -106 + i * 20, Stone, 2);
                Line(c, [-38 + i * 15, -119 + i * 20, 18 + i * 15, -119 + i * 20], 6, Straw, .1f, .1f, i);
            }
            Lantern(c, -90, -150, .8f);
            Line(c, "-90,-118 -90,-164", 4, Wood, 0, 0);
        }),

        ["woods-崖下"] = new(c => Prints(c, 60, 26, -240, 20, 14)),
        ["woods-后坡"] = new(c =>
        {
            Prints(c, 270, 20, 40, 24, 9);
            Item(c, "claypot", 0, 20, 48);
            for (int i = 0; i < 9; i++)
                Oval(c, 42 * MathF.Cos(i * .7f), 14 + 13 * MathF.Sin(i * .7f), 5, 2.4f, InkC.A(.36f));
            Smoke(c, 0, -32, Cream);
        }),
        ["woods-鹰巢"] = new(c =>
        {
            for (int i = 0; i < 26; i++)
                Line(c, [-76 + 40 * Hash(i), -2 - 20 * Hash(i + 3), 0, 8 - 16 * Hash(i), 40 + 40 * Hash(i + 7), -4 - 18 * Hash(i)],
                    5, Mix(Wood, Straw, Hash(i * 3)), .1f, .3f, i, 1);
            Wares(c, -40, -14, "brush", "flatbread", "bamboohat");
            Animal(c, "eagle", 130, 14, .7f);
        }),
        ["woods-柳树下"] = new(c => // two and a half
        {
            Yard(c, Grass, 280);
            Willow(c, -150, 0, 1.6f);
            Willow(c, 30, 0, 1.7f);
            Shape(c, "176,8! 180,-34! 190,-26! 198,-44! 208,-30! 214,8!", Hex("#6E5240"), 2.6f);
            for (int i = 0; i < 8; i++)
                Line(c, [196, -34, 184 + i * 5, -54 - 10 * Hash(i), 172 + i * 9, -30 + 12 * Hash(i)], 3.4f, c.Grown("#8FA86A"), .1f, .5f, i);
            Animal(c, "dog-lying", 206, 24, .8f); // the coolest one
            Bench(c, -60, 32, 18);
        }, Alone: true, Stone: -250),

        ["snowpeak-崖顶"] = new(c => { Animal(c, "eagle", 70, 12, .7f); Animal(c, "rabbit", -20, 20, .6f); }),
        ["snowpeak-雪径"] = new(c => { Broom(c, 90); Notice(c, 180, "明天来"); }),
        ["snowpeak-北坡"] = new(c =>
        {
            for (int i = 0; i < 60; i++)
                Spot(c, -270 + 540 * Hash(i), -190 + 200 * Hash(i + 7), 2 + 1.6f * Hash(i * 3), Cream);
        }),
        ["snowpeak-塔前坪"] = new(c =>
        {
            for (int i = 0; i < 3; i++) // somebody is cooking up there
                Line(c, [150, -186, 168, -200 - i * 5, 196, -192 - i * 8, 226, -200 - i * 6, 254, -186 - i * 9, 290, -194 - i * 7],
                    7, Hex("#C2AE7A").A(.5f), .1f, .6f, i, 2);
            At(c, 150, 8, 1.18f, () => SchoolFronts.Tower(c));
            Prints(c, -230, 36, 84, 24, 14);
        }),

        ["stoneroom-半尊佛"] = new(static c => { At(c, 0, 5, 1.04f, () => StoneBuddhas.Half(c)); Lying(c, "hammer", 84, 12, 44); }),
        ["stoneroom-夜账房"] = new(c => { Item(c, "lock", 0, -22, 50); Notice(c, 130, "不必敲", "我们会去"); Row(c, -130, 10, 38, 0, "lantern"); }),

        ["pinewoods-后山"] = new(c => { Row(c, -210, 18, 34, 0, "bamboohat"); Animal(c, "cat-lying", 200, 18, .56f); }),
        ["pinewoods-扫雪坡"] = new(c =>
        {
            Oval(c, 0, 18, 250, 18, Cream, 6);
            Animal(c, "monkey", -20, 20, 1);
            Broom(c, 30);
            Wares(c, 90, 20, "tea");
        }),

        ["tunnel-老矿道"] = new(c =>
        {
            Rails(c, -90, 90, 4);
            Lying(c, "pickaxe", -70, 12, 62);
            for (int i = 0; i < 12; i++)
                Line(c, [-30 + i * 6, -34 - 16 * Hash(i), -24 + i * 6, -26 - 16 * Hash(i)], 2.6f, Cream.A(.7f), .1f, .4f, i);
        }),
        ["tunnel-水声道"] = new(c =>
        {
            Oval(c, 0, 8, 60, 6, Lake(c).A(.8f));
            Letters.Write(c, "哗", 20, -40, 24, Cream.A(.8f));
            Letters.Write(c, "哗", -30, -24, 17, Cream.A(.6f));
        }),

        ["mountain-一脚宽"] = new(c => { Prints(c, -40, -96, 40, -176, 8, 4, 3); Item(c, "crab", 110, 14, 36); }),
        ["mountain-红石坡"] = new(c =>
        {
            foreach (var (x, size) in ((float, float)[])[(60, .9f), (130, 1.3f), (-150, .8f)])
                LandFronts.Boulder(c, x, 18, size, Hex("#B5654A"));
            Prints(c, -60, 30, 60, 36, 8);
        }),

        ["peachwoods-刻名树"] = new(c =>
        {
            foreach (var (x, y) in ((float, float)[])[(-88, -48), (56, -44), (192, -42)])
            {
                Box(c, x - 17, y - 13, x + 17, y + 9, Hex("#E0C79A"), 1.8f);
                Letters.Write(c, x > 100 ? "各自" : "成双", x, y + 5, 14, InkC, SKTextAlign.Center, bold: true);
            }
        }),
    };

    /// <summary>One move a year.</summary>
    static void LastingGame(SKCanvas c)
    {
        Item(c, "go", 0, -16, 62);
        Oval(c, 18, -39, 4.6f, 3.7f, InkC); // the same stone more as on the board at home
        Oval(c, 18, -39, 3.6f, 2.7f, Cream);
        Row(c, 176, 12, 34, 0, "letter");
        Wares(c, 62, 14, "tea_snow");
    }
}
