using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Shops and markets that sell something else than their neighbours.</summary>
static class OwnShops
{
    public static readonly Dictionary<string, Own> All = new()
    {
        ["market-鱼市"] = new(c =>
        {
            Stalls(c, (Indigo, "鲜", "fish", "carp", "blackfish"), (Red, "鱼市", "shrimp", "crab", "fish"), (Green, "更鲜", "carp", "crab", "shrimp"));
            Animal(c, "cat", 208, 8, .74f);
            Animal(c, "cat-lying", 256, 14, .7f);
        }, Alone: true),
        ["market-米市街"] = new(c =>
        {
            Yard(c, Earth, 280);
            At(c, -24, 0, 1, () => Shelter(c, 190, 112, Thatch, "米市街"));
            foreach (float x in (float[])[-112, 64])
                Lantern(c, x, -104, .8f);
            foreach (var (x, grain, word) in ((float, SKColor, string)[])
                [(-156, Cream, "米"), (-68, Hex("#E3B84E"), "粟"), (20, Hex("#A8483A"), "豆"), (108, Hex("#D2A468"), "麦")])
                Measure(c, x, 6, .76f, grain, word);
            Sacks(c, 206, 3);
        }, Alone: true),
        ["market-藕市"] = new(c =>
        {
            River(c, -18, 34);
            foreach (var (x, colour, sign) in ((float, SKColor, string)[])[(-178, Green, "敲"), (0, Red, "藕市"), (178, Indigo, "不退")])
                RootBoat(c, x, colour, sign);
            Lotus(c, -88, 22, 1.4f);
            Lotus(c, 90, 24, 1.2f);
        }, Alone: true),
        ["market-糖摊"] = new(c =>
        {
            Yard(c, Hex("#D9BE86"));
            Stall(c, 0, Red, "糖摊", "candiedfruit", "chillisweet", "mooncake");
            Notice(c, 130, "剩的才卖");
            Animal(c, "camel", -160, 14, .8f);
            Row(c, 70, 24, 30, 0, "candiedfruit");
        }, Alone: true),
        ["market-马市"] = new(c => // they look at people first
        {
            Yard(c, Earth, 285);
            At(c, 0, -18, 1, () => Rail(c, -266, 266));
            Animal(c, "horse", -190, 10, .82f);
            Animal(c, "horse-white", -40, 12, .82f);
            Animal(c, "horse", 116, 10, .82f, right: true);
            Animal(c, "donkey", 232, 16, .7f, right: true);
            Facades.Board(c, 0, -128, "马市", 26);
            Beam(c, -66, -18, -66, -140, 8, Wood);
            Beam(c, 66, -18, 66, -140, 8, Wood);
            TownFronts.Bale(c, 40, 22);
        }, Alone: true),

        ["restaurant-船长酒馆"] = new(c => // it grows every year
        {
            Washing(c, 152, 280, -84);
            foreach (var (fish, x, size) in ((string, float, float)[])[("fish", 178, 44), ("carp", 234, 74)]) // tomorrow's
            {
                Line(c, [x, -82, x, -50], 2.4f, Straw, 0, 0);
                Leaning(c, fish, x, -34, size, 80);
            }
            Notice(c, -178, "又长了");
        }),
        ["restaurant-汤铺"] = new(c => { Notice(c, 206, "欠七碗", "欠九碗", "上座"); Animal(c, "sheep", -174, 14, .74f); Wares(c, 152, 12, "soup"); }),
        ["restaurant-荷香楼"] = new(c =>
        {
            for (int i = 0; i < 4; i++)
                Lotus(c, 172 + i * 32, 12 + i % 2 * 8, 1.4f);
            Wares(c, -176, 10, "roastchicken");
            Notice(c, -120, "可多闻");
        }),
        ["restaurant-拉面棚"] = new(c =>
        {
            Yard(c, Earth);
            Shelter(c, 158, 104, Thatch, "拉面棚");
            Table(c, -90, 46, "noodles", "noodles", "noodles");
            Line(c, "10,-76 134,-76", 5, Wood, 0, 0);
            for (int i = 0; i < 15; i++) // today the cook has quarrelled with somebody
                Line(c, [16 + i * 8, -76, 15 + i * 8, -40, 17 + i * 8, 8 + 16 * Hash(i)], 3, Cream, 0, .1f, i);
            Item(c, "claypot", 200, 8, 54);
        }, Alone: true),

        ["teahouse-茶馆"] = new(c => { Notice(c, 236, "下回分解", "明天的价"); Bench(c, 92, 34, 14); }),
        ["teahouse-茶舫"] = new(c =>
        {
            River(c, -10, 42, 284);
            Willow(c, -212, 0, 1.2f);
            Boat(c, 20, 8, 1.7f);
            Row(c, -116, -27, 18, 270, "tea", "tea_red");
            Facades.Board(c, 20, -78, "茶舫", 24);
        }, Alone: true),
        ["teahouse-三文茶"] = new(c => { Notice(c, 178, "坐三文", "站三文"); Animal(c, "donkey", -176, 16, .66f); }),
        ["teahouse-酒肆"] = new(c => { Jars(c, 160, 18, 2, "酒"); Item(c, "soup", 230, 8, 44); Animal(c, "sheep", -176, 14, .7f); }),

        ["shop-换鞋棚"] = new(c =>
        {
            for (int i = 0; i < 8; i++)
                Item(c, "boots", 156 + i % 4 * 34, 10 - i / 4 * 34, 32);
            Line(c, "140,-24 280,-24", 5, Wood, 0, 0);
            Oval(c, -196, 14, 60, 9, Lake(c));
            Prints(c, -180, 16, -60, 28, 6);
        }),
        ["shop-假药摊"] = new(c =>
        {
            Yard(c, Earth);
            Stall(c, 0, Violet, "假药摊", "pill_red", "ginseng", "packet");
            Notice(c, 136, "是假的");
            Notice(c, -136, "真的");
            Animal(c, "cat", 212, 12, .7f);
        }, Alone: true),
        ["shop-艾草棚"] = new(c => { Wares(c, 170, 8, "herb", "herb_mint", "fan"); Swarm(c, -210, 0, 90, 9); Smoke(c, 190, -30, Cream); }),
        ["shop-剃头挑子"] = new(c =>
        {
            Yard(c, Grass);
            Willow(c, -150, 2, 1.7f);
            Bench(c, -20, 26, 26);
            Wares(c, 60, 6, "box", "mirror", "scissors");
            Line(c, "36,-52 204,-56", 5, InkC, 0, 0);
            foreach (float x in (float[])[60, 120, 180])
                Line(c, [x, -53, x, -36], 2, InkC, 0, 0);
            for (int i = 0; i < 16; i++) // willow or hair, he does both
                Line(c, [-70 + 90 * Hash(i), 14 + 16 * Hash(i + 4), -62 + 90 * Hash(i), 18 + 16 * Hash(i + 4)], 3,
                    i % 2 == 0 ? InkC : Hex("#7F9A52"), .1f, .5f, i);
        }, Alone: true, Stone: 250),

        ["medicineshop-奇药铺"] = new(c => { Wares(c, 162, 8, "lingzhi", "snowlotus", "scorpion", "horn"); Notice(c, -180, "不知治啥", "最贵"); }),
        ["medicineshop-药街"] = new(c => { ShopThings.Trays(c, 206); Wares(c, -196, 10, "decoction", "decoction"); Notice(c, 140, "咳"); }),
        ["medicineshop-兽医铺"] = new(c =>
        {
            Animal(c, "horse-white", 216, 10, .74f);
            Wares(c, 142, 14, "decoction");
            Wares(c, -190, 10, "bandage");
        }),

        ["clothshop-补帆铺"] = new(c =>
        {
            Shape(c, "-250,28! -230,-2! -160,-10! -140,24! -190,34", Hex("#D9C49A"), 2.4f);
            Shape(c, "-204,4! -180,2! -178,18! -202,20!", Indigo, 1.7f);
            Wares(c, 160, 16, "needles");
        }),
        ["clothshop-皮货行"] = new(c =>
        {
            Row(c, -178, 16, 50, 0, "fur_tiger");
            Row(c, 160, 16, 50, 46, "hide", "cloth_fur");
            for (int i = 0; i < 14; i++)
                Spot(c, 210 + 60 * Hash(i), -10 - 40 * Hash(i + 3), 2.2f, Hex("#C9A878"));
        }),

        ["pawnshop-高柜台"] = new(c => { Bench(c, 0, 22, 26); Bench(c, 0, 14, 46); Notice(c, -176, "借的踮脚", "还的不用"); }),
        ["pawnshop-典马行"] = new(c => { Animal(c, "horse", -196, 12, .78f); Row(c, -120, 14, 30, 0, "deed"); }), // bears a grudge

        ["foodshop-和尚粥棚"] = new(c => { Boat(c, 226, 20, .56f); Wares(c, -222, 10, "congee", "bamboohat"); }),
        ["foodshop-桃胶铺"] = new(c =>
        {
            Petals(c, -250, 260, 40);
            Jars(c, 200, 15, 2, "胶");
            Scenery.Trees.Peach(c, -216, 4, 1.4f, 4);
        }),

        ["armorshop-鞍铺"] = new(c =>
        {
            foreach (float x in (float[])[-216, 216])
            {
                foreach (int side in (int[])[-1, 1])
                    Beam(c, x + side * 56, 8, x + side * 50, -38, 7, Wood);
                Beam(c, x - 60, -36, x + 60, -36, 9, Wood);
                Saddle(c, x - 26, -38, Red);
                Saddle(c, x + 24, -38, x < 0 ? Indigo : Mustard);
            }
            Notice(c, -110, "他坐三天");
        }),
        ["theatre-水戏台"] = new(c => // those who cheer too loudly drift away
        {
            River(c, 4, 46, 284);
            Boat(c, -190, 30, .62f);
            Boat(c, 196, 30, .56f);
        }),
        ["library-藏书楼"] = new(c =>
        {
            Fill(c, "-74,-50! -74,-76! 74,-76! 74,-50!", Mix(Hex("#7A5638"), InkC, .35f)); // nothing stands here, not even dust
            for (int x = -50; x <= 50; x += 25)
                Line(c, [x, -76, x, -50], 3, Wood, 0, 0);
            Notice(c, 206, "青岚派", "三十七本");
        }),

        ["street-半水街"] = new(c => { Oval(c, 190, 24, 100, 16, Lake(c), 4); Boat(c, 196, 26, .6f); Notice(c, -196, "今年到这"); }),
        ["street-蛇笼巷"] = new(c =>
        {
            for (int i = 0; i < 4; i++)
            {
                float x = -96 + i * 62;
                Box(c, x - 22, -22, x + 22, 20, Hex("#5A4A3C").A(.5f), 2.2f);
                if (i != 2)
                    Item(c, "snake", x, 20, 34);
                for (int bar = 0; bar < 5; bar++)
                    Line(c, [x - 18 + bar * 9, -20, x - 18 + bar * 9, 18], 2.6f, InkC, 0, 0);
                Item(c, "lock", x, 12, 15);
            }
        }),
    };

    /// <summary>Two links of it, and the cut end by which one judges them.</summary>
    static void Root(SKCanvas c, float x, float y)
    {
        foreach (var (grow, colour) in ((float, SKColor)[])[(1.6f, InkC), (0, Hex("#EBD6B8"))])
            foreach (float link in (float[])[0, 15])
                Oval(c, x + link, y, 8.4f + grow, 5 + grow, colour);
        Oval(c, x - 4, y, 3.4f, 4, Hex("#C79A78"));
        for (int hole = 0; hole < 5; hole++)
            Spot(c, x - 4 + 2 * MathF.Cos(hole * 1.257f), y + 2.4f * MathF.Sin(hole * 1.257f), .8f, Hex("#6A4A3C"));
    }

    /// <summary>It sells what it has come for, and lies lower in the morning than in the evening.</summary>
    static void RootBoat(SKCanvas c, float x, SKColor awning, string sign) => At(c, x, 1.6f * Wind.Lean(c, x), 1, () =>
    {
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 34, -10, side * 34, -96, 5, Wood);
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 5 - row; i++)
                Root(c, -52 + row * 13 + i * 26, -18 - row * 9);
        Shape(c, "-46,-90! -34,-112 0,-122 34,-112 46,-90!", c.Told.Manner.Tile is { } tile ? Mix(awning, tile, .3f) : awning, 2.6f);
        SnowAlong(c, "-38,-108 0,-121 38,-108", 10);
        Shape(c, "-84,-26! -56,-14 56,-14 86,-30! 64,14! -62,14!", Hex("#A9835C"), 2.8f);
        Line(c, "-72,-10 0,-2 74,-13", 2, InkC.A(.5f), .1f, .1f);
        Facades.Board(c, 0, -90, sign, 22);
        Lantern(c, 56, -76, .8f);
        Beam(c, 30, -86, 62, -86, 4, Wood);
        Line(c, "-88,14 -50,18 -16,13 20,18 54,13 90,17", 3, Cream.A(.9f), .3f, .3f);
    });
}
