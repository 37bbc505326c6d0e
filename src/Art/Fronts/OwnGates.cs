using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Gates, pavilions and temples that have something to say.</summary>
static class OwnGates
{
    public static readonly Dictionary<string, Own> All = new()
    {
        ["pavilion-亭子"] = new(c =>
        {
            At(c, -206, 0, 1, () => River(c, -16, 40, 82)); // as far as it comes
            Wave(c, -246, .4f);
            Wave(c, -200, .66f);
            Washing(c, 170, 280, -74, Indigo, Cream);
        }),
        ["pavilion-四句亭"] = new(c => { Papers(c, 190, 8, 3, Cream); Notice(c, 220, "太凉", "先走"); Scenery.Trees.PineTree(c, -206, 2, 1.1f, 4); }),
        ["pavilion-改字亭"] = new(c =>
        {
            Notice(c, 206, "风 之", "雨 之", "山 之");
            for (int line = 0; line < 3; line++)
                Line(c, [180, NoticeLine(line), 200, NoticeLine(line)], 4, Red, 0, 0);
            Wares(c, -190, 10, "brushes");
        }),
        ["pavilion-锅钟楼"] = new(c =>
        {
            Line(c, "0,-98 0,-86", 3, InkC, 0, 0);
            Shape(c, "-34,-44! -30,-70 -12,-86 12,-86 30,-70 34,-44!", Hex("#3D3B39"), 2.8f);
            foreach (int side in (int[])[-1, 1])
                Line(c, [side * 34, -48, side * 44, -44], 6, InkC, 0, 0);
            Animal(c, "dog", 150, 14, .72f, right: true);
            Animal(c, "dog-black", 222, 18, .66f, right: true);
        }),
        ["pavilion-等人亭"] = new(c => { Table(c, 190, 40, "tea", "tea_red", "tea_snow"); Notice(c, -196, "快来了"); }),
        ["pavilion-秤药亭"] = new(c =>
        {
            Steelyard(c, 0, -92, .8f);
            Wares(c, 170, 8, "ginseng", "herb");
            for (int i = 0; i < 6; i++)
                Spot(c, 130 - i * 9, 22 + i % 2 * 2, 2, InkC);
        }),
        ["pavilion-听雨凳"] = new(c => // so wide that whoever sits there stays dry
        {
            SchoolFronts.Pavilion(c, "听雨凳", () =>
            {
                Shape(c, "-128,32! -112,-12! 112,-12! 128,32!", Stone, 2.6f);
                foreach (float y in (float[])[0, 15])
                    Line(c, [-116 - y * .36f, y, 116 + y * .36f, y], 1.8f, InkC.A(.3f), .02f, .1f, (int)y);
                Bench(c, 0, 60, 18);
                foreach (int side in (int[])[-1, 1])
                    Beam(c, side * 112, 28, side * 108, -116, 12, Red);
            });
            foreach (float x in (float[])[-210, 170, 240])
                Bench(c, x, 30, 18);
            Umbrella(c, -250, 12, Hex("#C2694E"));
        }, Alone: true),
        ["pavilion-望潮亭"] = new(static c => SchoolFronts.Pavilion(c, "望潮亭", () =>
        {
            Shape(c, "-32,-12! -28,-32! 28,-32! 32,-12!", Mix(Stone, SKColors.White, .2f), 2.2f);
            foreach (float x in (float[])[-19, 0, 19])
                Item(c, "tea", x, -30, 15);
        }), Alone: true),
        ["pavilion-大秤亭"] = new(c => // a horse has room on it, or two who want to know
        {
            SchoolFronts.Pavilion(c, "大秤亭", () =>
            {
                Line(c, "24,-100 24,-80", 3, InkC, 0, 0);
                Beam(c, "-10,-74 90,-84", 8, 5, Hex("#C79A68"), 0, 0);
                Line(c, "74,-82 74,-66", 2, InkC, 0, 0);
                Shape(c, "65,-66! 83,-66! 87,-48! 61,-48!", Iron, 2);
                foreach (string cord in (string[])["-42,-22 0,-74", "42,-22 0,-74", "-50,-12 0,-74", "50,-12 0,-74"])
                    Line(c, cord, 2, InkC, 0, 0);
                Shape(c, "-52,-13! -42,-24! 42,-24! 52,-13!", Hex("#D9B27C"), 2.4f);
                Box(c, -53, -13, 53, -6, Hex("#B98A54"), 2.2f);
            });
            Animal(c, "horse", 212, 12, .74f);
            Notice(c, -200, "当众报");
        }, Alone: true),

        ["gate-书院门"] = new(c => { Notice(c, -158, "今年改", "回去了"); Row(c, 158, 12, 34, 0, "brushes"); }),
        ["gate-角门"] = new(c => { Sacks(c, 142, 3, "盐"); Notice(c, -160, "盐商"); }),
        ["gate-矮门槛"] = new(c => { Box(c, -46, -12, 46, -5, Wood, 2); Row(c, -166, 12, 34, 0, "wine"); Leaning(c, "staff_wood", 164, -22, 62, 40); }),
        ["gate-不急门"] = new(c => { Wares(c, 156, 12, "brush"); Jars(c, 176, 13, 1, "漆"); Animal(c, "tortoise", -156, 18, .74f); }),
        ["gate-堡门"] = new(c =>
        {
            foreach (int side in (int[])[-1, 1])
                Shape(c, P($"{side * 50},-8! {side * 50},-92! {side * 8},-86! {side * 8},-4!"), Iron, 3);
            for (int i = 0; i < 12; i++)
                Spot(c, (i < 6 ? -1 : 1) * (20 + i % 2 * 18), -24 - i % 6 / 2 * 24, 3.4f, Hex("#9AA4A6"));
        }),
        ["gate-苦水亭"] = new(c => { Table(c, 0, 36, "decoction", "decoction"); Jars(c, 152, 16, 1, "苦"); }),
        ["gate-报辈门"] = new(c => { Notice(c, -160, "没辈分", "喊奶奶"); Animal(c, "chicken", 156, 14, .86f); }),
        ["gate-北桥头"] = new(c => { Notice(c, -158, "从前三文", "不收了"); Mist(c, 0, 24, 240, 13, Cream, .95f, 9); Mist(c, 190, -40, 90, 12, Cream, .8f, 9); }),
        ["gate-两扇门"] = new(c => { Notice(c, -160, "打劫"); Notice(c, 160, "借宿"); }),

        ["citygate-北门"] = new(c => { Sacks(c, 92, 5); Row(c, -120, 12, 34, 0, "bamboohat"); }),
        ["citygate-城门"] = new(c => // who can reach it eats for free
        {
            foreach (var (x, y) in ((float, float)[])[(-220, -52), (-190, -56), (-164, -44), (-132, -58)])
                Hand(c, x, y);
            Table(c, 150, 34, "noodles");
        }),
        ["citygate-城墙头"] = new(c =>
        {
            Smoke(c, 210, -128, Cream);
            if (LooseThings.IsThere(c, new(146, -172, 190, -108)))
            {
                Beam(c, 150, -108, 150, -170, 5, Wood);
                Shape(c, "152,-170! 190,-164! 184,-150 190,-138! 152,-142!", Red, 2.2f);
            }
            Animal(c, "cat-lying", -170, -106, .66f);
        }),
        ["citygate-西水门"] = new(c => { Oval(c, 0, 20, 190, 17, Lake(c), 4); Boat(c, 6, 24, .5f); Notice(c, 130, "讲完再过"); }),
        ["citygate-东栅"] = new(c =>
        {
            for (int i = 0; i < 7; i++)
                Beam(c, -42 + i * 14, 6, -42 + i * 14, -70, 5, Wood);
            Beam(c, -50, -30, 50, -30, 6, Wood);
            Lantern(c, 84, -62, 1);
            Prints(c, 110, 24, -20, 20, 7);
        }),

        ["temple-惜字炉"] = new(c =>
        {
            Shape(c, "150,8! 144,-58! 132,-66! 184,-92! 236,-66! 224,-58! 218,8!", Hex("#A8967C"), 2.6f);
            Fill(c, "166,4! 166,-30 184,-42 202,-30 202,4!", Hex("#2E221C"));
            Glow(c, 184, -10, 20);
            Papers(c, 254, 10, 6, Cream);
            Smoke(c, 184, -94, Cream);
        }),
        ["temple-淡水龛"] = new(c => { Wares(c, 168, 8, "ricebowl"); Sacks(c, 210, 3, "盐"); }),
        ["temple-城隍庙"] = new(c => { Notice(c, 190, "好 好 好"); Row(c, 150, 12, 21, 92, "incense", "incense"); }),
        ["temple-千佛壁"] = new(static c =>
        {
            Yard(c, Hex("#B9A88C"));
            StoneBuddhas.Wall(c);
            Wares(c, 46, 28, "incense", "incense", "incense"); // before the one who holds it in
        }, Alone: true),
        ["temple-大殿"] = new(c => { Table(c, 190, 34, "ricebowl"); Row(c, 150, 14, 34, 88, "ladle", "basket"); }),
    };
}
