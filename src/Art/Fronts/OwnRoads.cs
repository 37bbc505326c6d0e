using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Roads that one would know again.</summary>
static class OwnRoads
{
    public static readonly Dictionary<string, Own> All = new()
    {
        ["road-跑潮堤"] = new(c =>
        {
            At(c, 205, 0, .3f, () => River(c, -50, 36));
            Prints(c, 190, 26, -110, 34, 15, 3.4f, 11); // they ran back, and grew on the way
        }),
        ["road-退稿路"] = new(c =>
        {
            Papers(c, 160, 8, 9, Cream);
            Papers(c, 226, 8, 14, Hex("#4A4540"));
            Papers(c, -120, 30, 2, Hex("#4A4540"));
            Row(c, 160, -42, 26, 0, "letter");
        }),
        ["road-咸莲埂"] = new(c =>
        {
            foreach (var (x, y) in ((float, float)[])[(150, 10), (188, 18), (226, 6), (258, 18), (-120, 28)])
            {
                Oval(c, x, y + 6, 20, 6, c.Grown("#6B8A5A"));
                Lotus(c, x, y, 1.2f);
            }
            Row(c, 210, 34, 30, 0, "salt");
        }),
        ["road-卖伞堤"] = new(c =>
        {
            for (int i = 0; i < 4; i++)
                Umbrella(c, 140 + i * 15, i * 7 - 10, i % 2 == 0 ? Hex("#C2694E") : Indigo);
            Washing(c, 206, 284, -70, Mustard, Red, Cream);
        }),
        ["road-牛舔道"] = new(c =>
        {
            foreach (float y in (float[])[14, 26])
                Line(c, [-60, y + 10, 90, y, 250, y - 4], 5, Cream, .1f, .1f);
            Animal(c, "ox", 196, 18, .8f);
        }),
        ["road-还价坡"] = new(c =>
        {
            Notice(c, 190, "十文", "九文", "八文半");
            foreach (int line in (int[])[1, 2])
                Line(c, [168, NoticeLine(line) - 1, 212, NoticeLine(line) + 1], 4, Red, 0, 0);
            Sacks(c, 236, 1, "盐");
        }),
        ["road-换盐路"] = new(c =>
        {
            Sacks(c, 150, 3, "盐");
            Row(c, 234, 8, 44, 0, "basket");
            Row(c, 226, -22, 34, 20, "fish", "carp");
            Bench(c, -110, 22, 15);
        }),
        ["road-石阶"] = new(Steps, Alone: true),
        ["road-五行脚印"] = new(static c => // five are on their way up, side by side
        {
            Steps(c);
            for (int step = 0; step < 4; step++)
                for (int walker = -2; walker <= 2; walker++)
                    Footprints(c, walker * (46 - step * 3) + (step % 2 == 0 ? -2 : 2), 24 - step * 23, 1 - step * .03f);
        }, Alone: true),
        ["road-歇脚石"] = new(c =>
        {
            LandFronts.Boulder(c, 200, 12, 1.7f, Stone);
            Oval(c, 178, -50, 20, 8, InkC.A(.42f)); // one dent is deep, the other keeps it company
            Oval(c, 222, -48, 13, 4, InkC.A(.3f));
            Row(c, 150, 30, 32, 0, "bamboohat");
        }),
        ["road-山脚岔口"] = new(c => { Arrows(c, 190, "东·米", "南·船", "西·汤"); Wares(c, 240, 10, "ricebowl"); Animal(c, "dog", -120, 28, .62f); }),
        ["road-上山道"] = new(c => { Table(c, 196, 56, "soup", "soup", "soup"); Notice(c, -112, "顺路"); }),
        ["road-叹气棚"] = new(c => At(c, 206, -2, .74f, () => { Shelter(c, 92, 96, Thatch); Table(c, 0, 62, "coins", "notes", "coins"); })),
        ["road-桥东"] = new(c =>
        {
            Table(c, 168, 36, "tea", "tea_red");
            Washing(c, 216, 286, -74, Indigo, Hex("#B5564A"));
            Oval(c, 250, 14, 28, 5, Lake(c));
        }),
        ["road-岔路牌"] = new(c => { Arrows(c, 190, "不远", "不远", "不远"); Row(c, 238, 10, 38, 0, "boots"); }),
        ["road-费裤坡"] = new(c =>
        {
            Trousers(c, 176, Indigo);
            Trousers(c, 226, Mustard);
            Beam(c, 146, 4, 146, -84, 5, Wood);
            Beam(c, 262, 4, 262, -84, 5, Wood);
            Line(c, "146,-82 262,-82", 2, InkC, 0, 0);
        }),
        ["road-矿车道"] = new(c =>
        {
            Rails(c, -140, 270, 12);
            LandFronts.OreCart(c, 226, 10);
            Line(c, "156,-24 182,-24", 3, InkC.A(.4f), .4f, .4f);
            Line(c, "152,-10 184,-10", 3, InkC.A(.4f), .4f, .4f);
            Row(c, 128, 16, 34, 24, "boots", "boots");
        }),
        ["road-供鱼坡"] = new(c =>
        {
            Row(c, 250, 8, 44, 0, "basket");
            Row(c, 250, -20, 34, 0, "fish");
            for (int i = 0; i < 3; i++)
                Animal(c, i == 1 ? "cat-lying" : "cat", 140 + i * 40, 14, .7f, right: true);
        }),
        ["road-送纸坡"] = new(c => { Papers(c, 190, 6, 16, Cream); Flowers(c, 224, 280, 12); Flowers(c, -130, -90, 8); }),
        ["road-交帽坡"] = new(c =>
        {
            Beam(c, 200, 6, 200, -118, 7, Wood);
            foreach (var (x, y, hat) in ((float, float, string)[])
            [
                (176, -86, "bamboohat"), (226, -96, "bamboohat"), (174, -48, "bamboohat"), (228, -56, "bamboohat"),
            ])
            {
                Line(c, [200, y + 10, x, y], 4, Wood, 0, 0);
                Item(c, hat, x, y + 14, 38);
            }
            Notice(c, -114, "请交帽");
        }),
        ["road-挑水坡"] = new(c =>
        {
            foreach (float x in (float[])[150, 196, 242])
            {
                Oval(c, x + 10, 22, 18, 4, Lake(c));
                Shape(c, P($"{x - 14},-18! {x - 11},8! {x + 11},8! {x + 14},-18!"), Hex("#9A6A45"), 2.2f);
                Oval(c, x, -18, 13, 3.4f, Lake(c));
            }
            Notice(c, -114, "十剩七");
        }),
        ["road-回头栏"] = new(c => { Rail(c, 120, 284); Animal(c, "horse", 196, 16, .84f); }),
        ["road-南桥头"] = new(c => { Arrows(c, 190, "这边", "桥头"); Mist(c, 210, 16, 90, 10, Cream, .9f, 8); Mist(c, 120, -30, 70, 7, Cream, .7f, 8); }),
        ["road-粉担路"] = new(c => { Load(c, 200, Hex("#E8B4B0")); Petals(c, -130, 280, 34); }),
        ["road-花尽头"] = new(c => { Petals(c, -250, 40, 44); Swarm(c, 206, -10, 130, 14); Notice(c, 190, "花到此", "蚊子起"); }),
        ["road-挑夫路"] = new(c =>
        {
            Load(c, 200, Straw);
            for (int i = 0; i < 7; i++)
                Line(c, [270 - i * 18, 22 + i % 2 * 6, 272 - i * 18, 26 + i % 2 * 6], 5, Lake(c), .5f, .1f);
            Swarm(c, -100, 6, 60, 6);
        }),
        ["road-弯路"] = new(c =>
        {
            Line(c, "-20,40 70,22 -50,10 60,-6 -30,-20 30,-34", 7, c.Worn("#D6BD8C"), .05f, .5f, 3, 2);
            Wares(c, 170, 10, "wine", "wine_old");
            Leaning(c, "wine_plum", 250, -8, 40, 96);
        }),
        ["road-一杯路"] = new(c =>
        {
            Table(c, 196, 54);
            for (int i = 0; i < 9; i++)
                Item(c, "tea", 160 + i % 4 * 24 + i / 4 * 12, -34 - i / 4 * 17, 25);
            Notice(c, -112, "就一杯");
        }),
        ["road-先挠路"] = new(c => { Notice(c, 180, "一 挠", "二 坐", "三 点茶"); Swarm(c, 240, -10, 80, 12); Swarm(c, -110, 10, 70, 7); }),
        ["road-黑水坡"] = new(c =>
        {
            Oval(c, 200, 14, 82, 13, Hex("#3F4447"));
            Washing(c, 160, 280, -80, Night, Hex("#55504C"), Night);
            Row(c, -116, 30, 34, 0, "inkstone");
        }),
        ["road-暖石径"] = new(c =>
        {
            Row(c, 132, 10, 34, 27, "boots", "boots", "boots", "boots", "boots");
            Smoke(c, 170, -22, Cream);
            Smoke(c, 240, -20, Cream);
        }),
        ["road-槐树路"] = new(c => // they were two
        {
            DryTree(c, 220, 2, 1.3f, 4);
            Lantern(c, 190, -70, .9f);
            Prints(c, -100, 18, 130, 24, 11);
            Prints(c, -90, 32, 140, 38, 11);
            Prints(c, 20, 42, 150, 44, 6);
        }),
        ["road-雪阶"] = new(c =>
        {
            Steps(c);
            for (int i = 0; i < 8; i++)
                Line(c, [-128 + i * 3, 22 - i * 23, 0, 20 - i * 23, 128 - i * 3, 22 - i * 23], 7, Cream, .1f, .1f, i);
            Animal(c, "monkey", 196, 18, .84f);
        }, Alone: true),
        ["road-东口"] = new(c => { Gatepost(c); Item(c, "claypot", 236, 10, 62); Smoke(c, 236, -52, Cream); }),
        ["road-南口"] = new(c => { Gatepost(c); Animal(c, "horse", 196, 16, .74f); Animal(c, "horse-white", -206, 26, .6f, right: true); }),
        ["road-北栅"] = new(c =>
        {
            Rail(c, 120, 284);
            foreach (float x in (float[])[140, 176, 212, 248])
                Lantern(c, x, -66, 1);
            Line(c, "124,-77 268,-77", 4, Wood, 0, 0);
            Beam(c, 124, 6, 124, -80, 6, Wood);
            Beam(c, 268, 6, 268, -80, 6, Wood);
        }),
    };
}
