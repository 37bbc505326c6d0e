using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Bridges, ponds and ships with a story.</summary>
static class OwnWaters
{
    public static readonly Dictionary<string, Own> All = new()
    {
        ["bridge-断口"] = new(c => Broken(c, both: true), Alone: true, Stone: -262),
        ["bridge-断桥"] = new(c => Broken(c, both: true, hasPlank: true), Alone: true, Stone: -262),
        ["bridge-断口空着"] = new(c => { Broken(c, both: true); Stele(c, -262, "断桥"); }, Alone: true),
        ["bridge-桥西"] = new(c =>
        {
            Broken(c, both: false);
            Item(c, "chest", -196, 36, 50); // on the ground before it
            Item(c, "lock", -196, 22, 20);
            Row(c, -150, 34, 24, 0, "coins");
        }, Alone: true, Stone: -262),
        ["bridge-桥东"] = new(c => // there it ends on dry land
        {
            At(c, -172, 0, 1, () => River(c, -10, 42, 100));
            At(c, -300, 0, 1, () => HalfBridge(c), -1);
        }, Alone: true),
        ["bridge-别晃桥"] = new(c => // every link says so
        {
            foreach (int side in (int[])[-1, 1])
            {
                At(c, 0, 0, 1, () => Shape(c, "290,36 282,-4 262,-46 214,-60! 190,-30 172,4 168,36! 230,42", Hex("#A0967C"), 2.8f), side);
                Beam(c, side * 206, -30, side * 206, -118, 12, Wood);
            }
            Mist(c, 0, 26, 180, 14, Cream, .9f, 10);
            Line(c, "-206,-108 -100,-62 0,-46 100,-62 206,-108", 7, Iron, 0, 0);
            Beam(c, "-206,-46 -100,-12 0,0 100,-12 206,-46", 15, 10, Hex("#B0845A"), 0, 0);
            for (int i = 0; i < 19; i++)
            {
                float x = -180 + i * 20, sag = 1 - x * x / 42000;
                Line(c, [x, -108 + 62 * sag, x, -46 + 46 * sag], 2.4f, InkC, 0, 0, i);
            }
            Notice(c, -246, "别晃");
            Notice(c, 246, "真的");
        }, Alone: true),
        ["bridge-改字桥"] = new(c =>
        {
            Notice(c, 200, "过桥请", "安静", "读书");
            Line(c, [178, NoticeLine(1) - 1, 222, NoticeLine(1) + 2], 4, Red, 0, 0);
            Animal(c, "duck-afloat", -20, 34, .54f);
        }),
        ["bridge-桥当中"] = new(c =>
        {
            foreach (var (x, y) in ((float, float)[])[(-176, -24), (176, -24), (-156, 8), (156, 8), (-140, -66), (150, -66)])
                Mist(c, x, y, 92, 17, Cream, .96f, 10);
            Row(c, 10, -62, 34, 0, "bamboohat");
        }),

        ["ship-沉船湾"] = new(c => // the tide is out; three characters are scraped off
        {
            River(c, 0, 40);
            At(c, 10, 24, 1, () =>
            {
                Beam(c, 10, -40, 44, -168, 9, Wood);
                Shape(c, "38,-150! 78,-134! 70,-92! 52,-110! 30,-98!", Hex("#CDBD98"), 2.4f);
                Shape(c, "-170,-10! -150,-70 -40,-66 90,-64 190,-104! 170,-10!", Hex("#7A6450"), 3);
                Shape(c, "-90,-52! -50,-56! -44,-28! -84,-22!", Hex("#2E2620"), 2.2f);
                for (int i = 0; i < 9; i++)
                    Line(c, [-150 + i * 36, -14, -146 + i * 36, -30 - 20 * Hash(i)], 5, c.Grown("#6B8A4E"), 0, .6f, i);
                Letters.Write(c, "号", 98, -26, 30, Gold, SKTextAlign.Center, bold: true);
                foreach (float x in (float[])[10, 38, 66])
                    Line(c, [x - 8, -30, x + 8, -44], 4, InkC.A(.5f), .1f, .1f);
            }, 1, -9);
            Item(c, "crab", -180, 36, 34);
        }, Alone: true),
        ["ship-藏船处"] = new(c =>
        {
            Yard(c, Grass);
            River(c, -10, 40);
            Boat(c, 0, 14, .9f);
            for (int i = 0; i < 26; i++)
            {
                Oval(c, -220 + i * 17, 22 + 14 * Hash(i), 20, 6, c.Grown("#6B8A5A"));
                Lotus(c, -220 + i * 17, 14 + 18 * Hash(i), 1.2f + .5f * Hash(i * 3));
            }
        }, Alone: true),
        ["ship-船舱"] = new(static c => Row(c, -30, 46, 74, 0, "stool"), Alone: true), // the skipper prefers the door frame
        ["ship-江心船"] = new(c =>
        {
            River(c, -10, 42, 284);
            Boat(c, 0, 8, 1.7f);
            Row(c, -120, -22, 34, 240, "bundle", "bag");
            Notice(c, 250, "少一个");
        }, Alone: true),

        ["lake-采藕泥"] = new(c =>
        {
            Wares(c, -160, 44, "lotusroot", "lotusroot");
            Prints(c, -120, 10, 20, 18, 8);
            Row(c, -226, 36, 36, 0, "basket");
        }),
        ["lake-捞靴潭"] = new(c =>
        {
            Leaning(c, "fishingrod", 190, -30, 90, 0);
            Row(c, 110, 16, 36, 0, "boots");
            Row(c, -80, 30, 34, 40, "bamboohat", "letter", "boots");
        }),
        ["lake-洗笔池"] = new(c =>
        {
            Oval(c, 10, 8, 190, 22, Hex("#33383A").A(.72f), 4);
            Row(c, -60, 14, 34, 60, "blackfish", "blackfish", "blackfish");
            Wares(c, 196, 26, "brushes");
        }),
        ["lake-放龟池"] = new(c =>
        {
            Animal(c, "tortoise", -170, 30, .9f);
            for (int i = 0; i < 4; i++)
                Line(c, [-128 + i * 6, 8 + i * 6, -100 + i * 8, 8 + i * 6], 2.4f, InkC.A(.45f), .3f, .5f, i);
            Animal(c, "tortoise", 90, 12, .6f);
        }),
        ["lake-淬火泉"] = new(c =>
        {
            foreach (float x in (float[])[-60, 10, 80])
            {
                Beam(c, [x, 12, x + 16, -60], 7, 4, Steel, 0, 0);
                Line(c, [x + 4, -38, x + 22, -36], 5, Gold, 0, 0);
                Smoke(c, x - 4, -2, Cream);
            }
            Row(c, 170, 26, 32, 26, "boots", "boots");
        }),
        ["lake-鸭塘"] = new(c =>
        {
            for (int i = 0; i < 7; i++)
                Animal(c, "duck-afloat", -20 + i * 26, 6 + 18 * Hash(i), .6f, i % 3 == 0);
            Animal(c, "ox-bathing", -104, 20, .7f);
            Animal(c, "horse", 230, 26, .62f);
        }),
        ["lake-肥鱼坑"] = new(c =>
        {
            Oval(c, 10, 8, 190, 22, Hex("#3F4447").A(.6f), 4);
            Item(c, "blackfish", 40, 26, 74);
            Row(c, 196, 26, 36, 0, "fishingrod");
        }),

        ["riverbank-浅滩"] = new(c =>
        {
            Prints(c, -100, 6, 120, 14, 10);
            Row(c, 130, 4, 32, 34, "boots", "boots");
            Item(c, "crab", 40, 20, 30);
            Item(c, "fish", -30, 34, 30);
        }),
        ["riverbank-柳堤"] = new(c => { Willow(c, -40, -4, 1.1f); Willow(c, 120, -2, 1.2f); }),
        ["riverbank-新江堤"] = new(c =>
        {
            for (int i = 0; i < 18; i++)
                Rock(c, -140 + i % 9 * 40 + i / 9 * 18, 12 - i / 9 * 16, .5f, i + 1);
            Row(c, 0, 34, 26, 0, "wheat");
        }),
        ["riverbank-桥底下"] = new(c =>
        {
            Leaning(c, "fishingrod", 60, -40, 100, 0);
            Bench(c, 110, 20, 16);
            Mist(c, -40, -20, 150, 24, Cream, .95f, 12);
            Mist(c, 130, 26, 120, 10, Cream, .8f, 9);
            Notice(c, 190, "上月一条");
        }),
        ["riverbank-暗桩滩"] = new(c =>
        {
            for (int i = 0; i < 9; i++)
            {
                Box(c, -120 + i * 32, 6 + i % 2 * 8, -106 + i * 32, 32, Mix(Wood, Straw, .3f), 2);
                Oval(c, -113 + i * 32, 6 + i % 2 * 8, 8, 3.6f, Hex("#C79A68"));
            }
        }),
        ["riverbank-黑水滩"] = new(c =>
        {
            Oval(c, 0, 30, 250, 14, Hex("#33383A").A(.75f), 5);
            Jars(c, 60, 17, 3, "墨");
            Row(c, -60, 8, 34, 0, "letter");
        }),

        ["marsh-芦苇坡"] = new(c => { Animal(c, "duck", -60, 22, .7f); Animal(c, "duck", 40, 26, .6f, right: true); Notice(c, 200, "在呢"); }),
        ["marsh-洲心"] = new(c => { Swarm(c, 0, 20, 420, 40); Prints(c, -120, 26, 140, 30, 10); }),

        ["hotspring-甜泉"] = new(c => { Row(c, 40, 20, 32, 0, "honey"); Notice(c, 216, "嘘"); }),
    };
}
