using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Where people live, as only they do.</summary>
static class OwnHomes
{
    public static readonly Dictionary<string, Own> All = new()
    {
        ["house-东厢"] = new(c =>
        {
            Smoke(c, -196, -32, Cream); // now they get up
            Prints(c, -10, 18, -166, 14, 9);
            Wares(c, -196, 10, "ricebowl");
        }),
        ["house-南厢"] = new(c =>
        {
            Fill(c, "284,-190! 40,10! -30,14! 250,-200!", Hex("#FFE3A0").A(.4f), 5);
            Row(c, -12, 16, 26, 20, "boots", "boots");
            Animal(c, "cat-lying", 70, 20, .8f);
        }),
        ["house-西厢"] = new(c =>
        {
            Spot(c, -216, -70, 44, Hex("#F2B35A").A(.4f), 10);
            Spot(c, -216, -70, 25, Hex("#E0593A"));
            Notice(c, 204, "午后再敲");
        }),
        ["house-北厢"] = new(c =>
        {
            for (int i = 0; i < 5; i++)
                Line(c, [-284, -160 + i * 26, -200, -170 + i * 27, -140, -154 + i * 25], 4, Cream, .2f, .5f, i);
            Line(c, "150,-92 150,-78", 2, InkC, 0, 0);
            Item(c, "bell", 150, -46, 34);
            Washing(c, 184, 284, -80, Hex("#6B86A0"), Hex("#8A6A8E"));
        }),
        ["house-烘纸墙"] = new(c =>
        {
            Wall(c, -280, -146, 92);
            Wall(c, 146, 280, 92);
            for (int i = 0; i < 12; i++)
                Shape(c, P($"{(i < 6 ? -272 : 154) + i % 3 * 42},{-84 + i / 3 % 2 * 36}! {(i < 6 ? -238 : 188) + i % 3 * 42},{-83 + i / 3 % 2 * 36}! ")
                    + P($"{(i < 6 ? -239 : 187) + i % 3 * 42},{-54 + i / 3 % 2 * 36}! {(i < 6 ? -271 : 155) + i % 3 * 42},{-55 + i / 3 % 2 * 36}!"),
                    Cream, 1.5f);
            Smoke(c, 210, -104, Cream);
            Animal(c, "cat-lying", -206, 12, .8f); // the wall is warm
        }),
        ["house-记潮屋"] = new(c =>
        {
            Wall(c, 150, 280, 104);
            for (int i = 0; i < 17; i++)
                Line(c, [160 + i * 7, -30 - 50 * Hash(i), 164 + i * 7, -30 - 50 * Hash(i)], 3, i == 11 ? Red : Indigo, 0, 0);
            Letters.Write(c, "睡过了", 240, -84, 15, Red, SKTextAlign.Center, bold: true);
            Wares(c, -200, 10, "brushes");
        }),
        ["house-鲸骨屋"] = new(c => // when it rains, the house is homesick
        {
            Yard(c, Hex("#D9C49A"));
            Fill(c, "-150,4! -140,-80 -60,-128 60,-128 140,-80 150,4!", Hex("#8A7458").A(.75f));
            for (int i = 0; i < 8; i++)
            {
                float x = -140 + i * 40;
                string rib = P($"{x},6 {x * 1.06f - 6},-70 {x * .8f},-130 {x * .3f},-162");
                Beam(c, rib, 14, 10, Hex("#EFE6D2"), 0, .3f);
            }
            Beam(c, "-130,-128 0,-168 140,-126 190,-96", 17, 12, Hex("#EFE6D2"), .1f, .4f);
            Shape(c, "-250,6! -262,-30 -220,-66 -160,-60 -140,-20 -150,6!", Hex("#EFE6D2"), 2.8f);
            Oval(c, -206, -34, 13, 12, Hex("#3A2F26"));
            Fill(c, "-30,4! -30,-64 0,-78 30,-64 30,4!", Hex("#3B2D25"));
            Lantern(c, 44, -66, .8f);
            Facades.Board(c, 0, -96, "鲸骨屋", 20);
            Row(c, 214, 10, 40, 0, "basket");
        }, Alone: true),
        ["house-工棚"] = new(c =>
        {
            for (int i = 0; i < 26; i++)
                Item(c, "boots", -250 + i % 13 * 41, 14 + i / 13 * 20, 24);
            Row(c, 200, -8, 44, 0, "pickaxe");
        }),
        ["house-斋舍"] = new(c => { Notice(c, -204, "梦里背的", "不算"); Table(c, 226, 40, "book_classic", "brushes"); Lantern(c, -84, -66, .8f); }),
        ["house-急处"] = new(c =>
        {
            Yard(c, Grass);
            Hut(c, 62, 96);
            Spot(c, 38, -54, 7, Hex("#3B2D25"));
            Prints(c, -270, 30, -40, 14, 9, 5, 9); // the only place here where one may run
            Notice(c, 126, "可以跑");
            Bamboos(c);
        }, Alone: true),
        ["house-铺盖舱"] = new(c =>
        {
            River(c, -10, 40);
            Boat(c, 0, 6, 1.7f);
            Row(c, -150, -34, 44, 300, "bundle", "bundle");
            Facades.Board(c, 0, -20, "铺盖舱", 22);
        }, Alone: true),
        ["house-锤声铺"] = new(c =>
        {
            Lying(c, "hammer", 180, 8, 44);
            Wares(c, 226, 8, "cotton");
            for (int i = 0; i < 3; i++)
                Line(c, [210 + i * 14, -60 - i * 8, 222 + i * 14, -44, 210 + i * 14, -28 + i * 8], 3, InkC.A(.5f), .2f, .2f);
            Notice(c, -200, "停一下", "全醒");
        }),
        ["house-马鞍铺"] = new(c =>
        {
            Animal(c, "horse", 214, 10, .74f);
            Beam(c, -272, -34, -160, -34, 9, Wood);
            foreach (float x in (float[])[-262, -170])
                Beam(c, x, 8, x, -36, 7, Wood);
            foreach (float x in (float[])[-240, -194])
                Saddle(c, x, -36, Red);
        }),
        ["house-钱不多屋"] = new(c => { Table(c, 194, 40, "notes", "lantern"); Notice(c, -198, "头一笔", "是我"); }),
        ["house-编号铺"] = new(c =>
        {
            for (int i = 0; i < 4; i++)
                Notice(c, (i < 2 ? -252 : 176) + i % 2 * 64, ((string[])["三一", "三二", "三三", "三四"])[i]);
            Row(c, -70, 10, 30, 0, "notes");
        }),
        ["house-埋坛屋"] = new(c => // somewhere here
        {
            foreach (var (x, y) in ((float, float)[])[(-250, 10), (-196, 24), (-120, 30), (60, 32), (150, 26), (206, 12), (254, 22)])
            {
                Oval(c, x, y, 20, 6, Hex("#4A3A2A"));
                Shape(c, P($"{x + 12},{y + 2}! {x + 20},{y - 12} {x + 32},{y - 10} {x + 38},{y + 3}!"), Hex("#A98A5E"), 1.8f);
            }
            At(c, 176, -18, 1, () => Item(c, "hoe", 0, 30, 60), -1, 40); // struck into the ground
        }),
        ["house-挂衣棚"] = new(c =>
        {
            Washing(c, -284, -160, -84, Red, Hex("#6F8FA0"));
            Washing(c, 150, 268, -82);
            Row(c, 180, -20, 62, 56, "cloth_qinglan", "cloth_rags");
        }),

        ["villagehouse-守塘棚"] = new(c => // one is always late
        {
            At(c, 190, 0, 1, () =>
            {
                Oval(c, 0, 12, 90, 14, Lake(c));
                for (int i = 0; i < 4; i++)
                    Lotus(c, -60 + i * 38, 12 + i % 2 * 6, 1.2f);
                Spot(c, 78, 8, 6, Hex("#E3A1AC"));
            });
        }),
        ["villagehouse-网场"] = new(c => { Net(c, 120, 280); Wares(c, -220, 10, "fish"); Animal(c, "cat", -172, 12, .7f, right: true); }),
        ["villagehouse-响竹屋"] = new(c =>
        {
            foreach (float x in (float[])[170, 230])
                Scenery.Trees.Bamboo(c, x, 4, 1.3f, 5, (int)x);
            Wares(c, -200, 10, "melonseeds");
        }),
        ["villagehouse-守墓屋"] = new(c =>
        {
            Table(c, 190, 50, "tea", "wine", "tea");
            Lantern(c, 124, -50, .8f);
            Row(c, 150, 10, 18, 80, "melonseeds", "melonseeds");
        }),

        ["mansion-聚客厅"] = new(c => { for (int i = 0; i < 4; i++) Chair(c, (i < 2 ? -246 : 176) + i % 2 * 56); }),
        ["mansion-把头堂"] = new(c => { Animal(c, "dog", 214, 12, .76f); Wares(c, -214, 10, "fishhead"); }), // even the dog on the other bank obeys
        ["mansion-谷主楼"] = new(c => { Papers(c, 206, 10, 8, Cream); Wares(c, 206, -34, "recipe"); Wares(c, -210, 10, "packet"); }),
        ["mansion-九代堂"] = new(c =>
        {
            for (int i = 0; i < 9; i++)
                Item(c, "ricebowl", 150 + i * 15, 14 + i % 2 * 5, 32 - i * 1.8f);
            Notice(c, -214, "按辈排");
        }),

        ["courtyard-方丈院"] = new(c => { Table(c, 0, 40, "congee", "congee"); Row(c, -96, 16, 30, 0, "notes"); }),
        ["courtyard-分钱坪"] = new(c =>
        {
            Oval(c, 0, 20, 110, 13, Straw);
            Wares(c, -70, 26, "coins", "coins", "bag", "coins", "silver");
            Notice(c, 130, "先还饭钱");
        }),

        ["quietroom-禅房"] = new(c => { Notice(c, 196, "不是呼噜", "是入定"); Row(c, -20, 14, 20, 15, "boots", "boots"); }),
        ["quietroom-云床"] = new(c =>
        {
            foreach (var (x, y, wide) in ((float, float, float)[])[(-30, 20, 80), (40, 14, 70), (0, 6, 60)])
                Mist(c, x, y, wide, 13, Cream, .98f, 4);
            Animal(c, "crane", -120, 20, .7f);
        }),

        ["pagoda-灯屋"] = new(c =>
        {
            Glow(c, 13, -178, 58);
            Beam(c, "0,-150 0,-208 16,-207", 4, 3, Wood, 0, 0);
            Lantern(c, 13, -192, 1.1f);
            Notice(c, 104, "又晚了");
            Boat(c, 166, 36, .66f, ashore: true); // not before the tree
        }),

        ["inn-溟东客馆"] = new(c => Notice(c, -110, "您先请")),
        ["inn-八家客舍"] = new(c =>
        {
            for (int i = 0; i < 8; i++)
                At(c, -112 + i * 32, 20, 1, () =>
                {
                    Beam(c, "0,0 8,-40", 6, 3.4f, Steel, 0, .2f);
                    Line(c, "-4,-9 9,-6", 4, Gold, 0, 0);
                });
        }),
        ["inn-驿站"] = new(c => { Papers(c, 232, 8, 11, Cream); Row(c, 232, -48, 30, 0, "letter"); Notice(c, -112, "致本站"); }),
        ["inn-枕水客栈"] = new(c =>
        {
            foreach (float x in (float[])[-96, 92])
            {
                Line(c, [x, -134, x + (x < 0 ? -50 : 50), -164, x + (x < 0 ? -60 : 60), -150], 4, Hex("#8FA06A"), 0, .3f);
                Line(c, [x + (x < 0 ? -60 : 60), -150, x + (x < 0 ? -60 : 60), 18], .8f, InkC, 0, 0);
            }
            At(c, 0, 16, 1, () => Water(c, -220, 200, -2, 22, Deep, 4));
            Oval(c, 0, 26, 250, 10, Lake(c).A(.8f), 4);
            Item(c, "carp", 152, 26, 30);
        }),
        ["inn-笑脸客栈"] = new(c => { Table(c, 240, 34, "tea", "tea"); Smile(c, 0, -66, 13); Mist(c, -180, 20, 90, 9, Cream, .9f, 8); }),
        ["inn-沙屋"] = new(c => // the guests come through the window
        {
            Sand(c, "-290,40! -200,0 -120,-40 -20,-26 70,-48 180,-10 290,40!", -46, 42);
            foreach (var (left, right, crest) in ((float, float, float)[])[(-180, -60, -36), (-60, 14, -28), (14, 112, -43), (112, 180, -28)])
                Lights.Cover(c, left, crest, right, 40);
            Prints(c, -210, 20, -106, -44, 7);
            Row(c, 60, -34, 30, 0, "boots");
        }),
        ["inn-大通铺"] = new(c =>
        {
            Notice(c, -112, "子时翻身");
            for (int i = 0; i < 12; i++)
                Item(c, "boots", -60 + i * 16, 20 + i % 2 * 8, 19);
            Animal(c, "camel", 236, 12, .5f);
        }),
    };
}
