using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Workshops, stores and stables.</summary>
static class OwnTrades
{
    public static readonly Dictionary<string, Own> All = new()
    {
        ["smithy-铁匠铺"] = new(c => { ShopThings.Weapons(c, 200); Notice(c, -196, "无敌剑", "退三回"); }),
        ["smithy-锚匠铺"] = new(c =>
        {
            for (int i = 0; i < 2; i++)
                Anchor(c, 184 + i * 62, 10, i * 16 - 8);
            Row(c, -206, 12, 44, 0, "sword_iron");
        }),
        ["smithy-大锻场"] = new(c =>
        {
            foreach (float x in (float[])[-226, -160, 166, 232])
                ShopThings.Anvil(c, x, 12);
            foreach (float x in (float[])[-196, 200])
                Line(c, [x - 66, -74, x + 66, -74], 5, Wood, 0, 0);
            for (int i = 0; i < 12; i++)
                Leaning(c, "hammer", (i < 6 ? -250 : 146) + i % 6 * 22, -62, 26, 0);
        }),
        ["smithy-马掌铺"] = new(c => { Animal(c, "horse", 218, 10, .74f); for (int i = 0; i < 5; i++) Shoe(c, -262 + i * 34, 4); }),

        ["craftroom-捞纸池"] = new(c =>
        {
            Vat(c, -212);
            Vat(c, 200);
            Papers(c, 260, 10, 8, Cream);
            Shape(c, "164,-44! 232,-50! 234,-30! 166,-25!", Cream, 1.8f);
        }),
        ["craftroom-晒药架"] = new(c => { ShopThings.Trays(c, -210); ShopThings.Trays(c, 196); Notice(c, -112, "阿嚏"); }),
        ["craftroom-切药棚"] = new(c =>
        {
            Table(c, -206, 48, "root", "blade_kitchen");
            Wares(c, 174, 10, "basket", "herb");
            Notice(c, 232, "先数手指");
        }),

        ["workshop-不熄灶"] = new(c =>
        {
            Shape(c, "96,8! 100,-34! 262,-34! 266,8!", Hex("#B98A68"), 2.8f);
            foreach (float x in (float[])[140, 222])
            {
                Fill(c, P($"{x - 18},8! {x - 18},-10 {x},-22 {x + 18},-10 {x + 18},8!"), Hex("#2E221C"));
                Glow(c, x, -2, 17);
                Oval(c, x, -36, 36, 8, InkC);
                Oval(c, x, -37, 32, 6, Cream);
                Smoke(c, x, -46, Cream);
            }
        }),
        ["workshop-船坞"] = new(c =>
        {
            At(c, 164, -18, .8f, () => Boat(c, 0, 0, ashore: true));
            foreach (float x in (float[])[112, 216])
                Beam(c, x - 14, 10, x + 10, -20, 7, Wood);
            Lying(c, "hammer", 164, 16, 40);
            Notice(c, 250, "哪儿疼");
        }),
        ["workshop-算盘厅"] = new(c =>
        {
            foreach (float x in (float[])[52, 266])
                Beam(c, x, 12, x, -82, 7, Wood);
            foreach (float y in (float[])[2, -42])
                Beam(c, 48, y, 270, y, 6, Wood);
            for (int i = 0; i < 8; i++)
                Abacus(c, 84 + i % 4 * 50, -2 - i / 4 * 44);
        }),
        ["workshop-糟坊"] = new(c =>
        {
            Jars(c, 104, 22, 3, "糟");
            Animal(c, "duck", 232, 14, .74f);
            At(c, 262, 26, 1, () => Animal(c, "duck", 0, -3, .7f, right: true), 1, 30);
            Wares(c, 190, 26, "egg");
        }),

        ["storage-雪盐坝"] = new(c =>
        {
            Yard(c, Hex("#DAD6C8"), 285);
            foreach (var (x, high, half) in ((float, float, float)[])[(-170, 96, 110), (0, 140, 140), (176, 86, 104)])
                Shape(c, P($"{x - half},10! {x - half * .5f},{-high * .5f} {x - 12},{-high} {x + 12},{-high} {x + half * .5f},{-high * .5f} {x + half},10!"),
                    Hex("#F4F1E8"), 2.4f);
            At(c, 84, 20, .9f, () => WildFronts.Snowman(c)); // of salt, like every year
            Wares(c, -90, 24, "salt");
        }, Alone: true, Stone: -230),
        ["storage-死信柜"] = new(c =>
        {
            Papers(c, 180, 10, 15, Cream);
            Papers(c, 240, 10, 11, Cream);
            Row(c, 180, -64, 30, 58, "letter", "letter");
            Wares(c, -190, 10, "letter");
        }),
        ["storage-空仓"] = new(c => // nothing lies behind the open door
        {
            Yard(c, Earth);
            House(c, new(264, Night, Height: 94), "空仓");
            At(c, -150, 6, 1, () => Broom(c, 0), 1, 8); // against the wall
            Prints(c, -140, 22, 110, 26, 10);
        }, Alone: true),
        ["storage-南仓"] = new(c => { Sacks(c, 164, 5, "新"); Wares(c, -180, 10, "ricebowl"); Smoke(c, -180, -34, Cream); }),

        ["stable-马槽"] = new(c => // till there is a horse, a fish lives here
        {
            LandFronts.Trough(c, 0);
            Item(c, "carp", 2, -6, 34);
            Papers(c, 190, 8, 7, Cream);
            Notice(c, 246, "等马");
        }),
        ["stable-羊圈"] = new(c =>
        {
            foreach (var (x, y, right) in ((float, float, bool)[])[(-30, 2, false), (40, 4, true), (96, 0, false)])
                Animal(c, "sheep", x, y, .66f, right);
            At(c, 20, 0, 1, () => Rail(c, -110, 90));
            Notice(c, 200, "小声");
        }),
        ["stable-大马圈"] = new(c =>
        {
            Animal(c, "horse", 10, 0, .62f);
            Oval(c, 176, 16, 92, 16, Hex("#B79B6E").A(.8f), 3);
            Animal(c, "horse-white", 200, 8, .62f);
            Bench(c, 130, 18, 14);
        }),
        ["stable-换掌棚"] = new(c =>
        {
            Animal(c, "horse", -112, 0, .64f);
            for (int i = 0; i < 7; i++) // in a heap
                At(c, 146 + i % 4 * 15 + i / 4 * 8, 12 - i / 4 * 9, .5f, () => Shoe(c, 0, 0));
            ShopThings.Anvil(c, 214, -6);
        }),
        ["stable-拴驴桩"] = new(c =>
        {
            foreach (float x in (float[])[-20, 90, 190])
            {
                Beam(c, x + 40, 10, x + 40, -46, 8, Wood);
                Animal(c, "donkey", x, 12, .68f, right: true);
            }
        }),
        ["stable-骆驼圈"] = new(c => // that rein is not its own
        {
            Animal(c, "camel", 0, 2, .6f);
            Animal(c, "camel", 190, 14, .72f);
            Line(c, "126,-72 110,-50 122,-34", 3, Red, 0, .3f);
        }),

        ["treasury-认领棚"] = new(c =>
        {
            Yard(c, Earth);
            Shelter(c, 160, 104, Thatch, "认领棚");
            Table(c, -80, 60, "ring", "vase", "boots");
            Table(c, 70, 60, "zither", "bag", "fan");
            Notice(c, 226, "先坐下想");
            Bench(c, -220, 30, 18);
        }, Alone: true),
    };
}
