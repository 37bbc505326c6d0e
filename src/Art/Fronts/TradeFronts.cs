using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Where things are made and sold.</summary>
static class TradeFronts
{
    public static readonly Dictionary<string, Front> All = new()
    {
        ["market"] = new("集市", (c, sign, bare) =>
        {
            Yard(c, Earth, 280);
            Growths.Beside(c, -118, 0, 1.1f, 6);
            Stall(c, -186, Green, "菜", "cabbage", "radish", "eggplant");
            Stall(c, -50, Red, sign, "peach", "pear", "jujube");
            Stall(c, 86, Indigo, "鱼", "fish", "crab", "carp");
            if (bare)
                return;
            Animal(c, "cat", 158, 6, .72f); // a regular customer
            Sacks(c, 204, 3);
        }),
        ["shop"] = new("铺面", (c, sign, bare) =>
        {
            Yard(c, Earth);
            Growths.Beside(c, -158, 0, 1.1f, 4);
            House(c, new(250, Wood, Open: 3, Height: 90), sign, () =>
            {
                Shelf(c, -116, -14, -44, "vase", "tea", "fan");
                Shelf(c, 14, 116, -44, "honey", "mirror", "cakebox");
                Fill(c, "-118,0! -118,-22! 118,-22! 118,0!", Hex("#8A5A3C"));
                Row(c, -92, -19, 32, 46, "cloth", "boots", "salt", "rope", "lantern");
            });
            if (bare)
                return;
            Banner(c, 176, 150, "百货", Indigo);
            Row(c, -176, 8, 36, 34, "basket");
            Row(c, -212, 8, 34, 0, "bamboohat");
        }),
        ["woodshop"] = new("木器", (c, sign, bare) =>
        {
            Yard(c, Earth);
            Growths.Beside(c, -166, 0, 1.1f, 6);
            House(c, new(250, Wood, Open: 3, Height: 90), sign, () =>
            {
                Shelf(c, -116, -14, -44, "bonsai", "vase", "censer");
                Shelf(c, 14, 116, -44, "box", "lantern", "brushes");
                Row(c, -86, 0, 40, 43, "screen", "table", "chest", "stool", "zither");
            });
            if (bare)
                return;
            Banner(c, 176, 150, "木器", Indigo);
            Row(c, 216, 10, 50, 38, "stool", "stool");
            Row(c, -214, 10, 50, 40, "planks", "chest");
        }),
        ["weaponshop"] = new("兵器", (c, sign, bare) =>
        {
            Yard(c, Paving);
            Growths.Beside(c, -166, 0, 1.1f, 10);
            House(c, new(270, Night, Bays: 5, Open: 3, Height: 92), sign, () =>
            {
                Row(c, -58, -34, 34, 29, "sword_steel", "blade_rings", "sword_jade", "halberd", "blade_steel");
                Fill(c, "-80,0! -80,-20! 80,-20! 80,0!", Hex("#8A5A3C"));
                Row(c, -44, -19, 26, 44, "knives", "darts", "claws");
            });
            ShopThings.Weapons(c, 196);
            At(c, -192, 4, 1, () => // by weight; the names cost extra
            {
                foreach (var (x, lean) in ((float, float)[])[(-8, -14), (0, 2), (9, 16)])
                    At(c, x, -24, 1, () =>
                    {
                        Beam(c, "0,0 0,-34", 6, 3, Red, 0, 0);
                        Line(c, "-8,-12 8,-12", 4.4f, Hex("#C9A24E"), 0, 0);
                    }, 1, lean);
                Shape(c, "-20,-26! -17,0! 17,0! 20,-26!", Wood, 2.4f);
                Line(c, "-19,-18 19,-18", 3, Iron, 0, 0);
            });
        }),
        ["armorshop"] = new("甲胄", (c, sign, bare) =>
        {
            Yard(c, Paving);
            Growths.Beside(c, -162, 0, 1.1f, 9);
            House(c, new(262, Indigo, Bays: 5, Open: 3, Height: 92), sign, () =>
            {
                Row(c, -52, -30, 44, 52, "armor_steel", "armor_gold", "armor_leather");
                Fill(c, "-78,0! -78,-20! 78,-20! 78,0!", Hex("#8A5A3C"));
                Row(c, -40, -19, 26, 40, "gloves_iron", "belt", "boots");
            });
            if (bare)
                return;
            foreach (var (x, suit) in ((float, string)[])[(-196, "armor_iron"), (196, "armor_leather")])
            {
                Beam(c, x, 5, x, -34, 6, Wood);
                Line(c, [x - 16, 5, x + 16, 5], 5, InkC, 0, 0);
                Item(c, suit, x, -18, 60);
                Row(c, x, -68, 34, 0, "bamboohat");
            }
        }),
        ["medicineshop"] = new("药铺", (c, sign, bare) =>
        {
            Yard(c, Earth);
            Growths.Beside(c, -160, 0, 1.1f, 12);
            House(c, new(258, Green, Bays: 5, Open: 3, Height: 92), sign, () =>
            {
                ShopThings.Drawers(c, 76, 72);
                Fill(c, "-78,0! -78,-20! 78,-20! 78,0!", Hex("#8A5A3C"));
                Row(c, -40, -19, 26, 40, "packet", "bottle_white", "ginseng");
            });
            Banner(c, -232, 150, "药", Green);
            if (bare)
                return;
            ShopThings.Trays(c, 204);
            Animal(c, "rabbit", -166, 8, .8f); // its cousin does this on the moon
            Shape(c, "-204,-22! -200,-4 -194,5! -180,5! -174,-4 -170,-22!", Hex("#A8A08E"));
            Beam(c, "-186,-20 -178,-44", 6, 3.4f, Stone, 0, 0);
        }),
        ["clothshop"] = new("布庄", (c, sign, bare) =>
        {
            Yard(c, Earth);
            Washing(c, -280, -152, -84, Hex("#B5564A"), Hex("#E0CFA4"), Hex("#6F8FA0"));
            House(c, new(250, Violet, Open: 3, Height: 90), sign, () =>
            {
                Shelf(c, -112, -16, -46, "silk", "cloth", "brocade");
                Shelf(c, 16, 112, -46, "hemp", "silk", "thread");
                Fill(c, "-118,0! -118,-22! 118,-22! 118,0!", Hex("#8A5A3C"));
                Row(c, -84, -20, 30, 50, "brocade", "thread", "cloth");
                Animal(c, "cat-lying", 68, -22, .78f); // keeps the silk from sliding away, and is not for sale
            });
            Washing(c, 152, 280, -84, Green, Mustard, Violet);
        }),
        ["foodshop"] = new("粥棚", (c, sign, bare) =>
        {
            Yard(c, Earth);
            Growths.Beside(c, -196, 0, 1.1f, 8);
            Shelter(c, 158, 104, Thatch, sign);
            Shape(c, "-62,4! -58,-24! 58,-24! 62,4!", Hex("#A98A68"), 2.4f);
            Places.Furniture.Fire(c, 0, 3, 15);
            Shape(c, "-70,-62! -60,-34 -36,-20! 36,-20! 60,-34 70,-62!", Hex("#4A4744"), 2.8f);
            Oval(c, 0, -62, 70, 10, InkC);
            Oval(c, 0, -62, 63, 7.4f, Hex("#F4EEDC"));
            Beam(c, "30,-62 58,-96", 5, 2.8f, Straw, 0, 0);
            Smoke(c, -56, -66, Cream);
            Smoke(c, 48, -72, Cream);
            Table(c, -112, 32, "congee", "pickle");
            Table(c, 118, 32, "bun", "congee");
            if (bare)
                return;
            Table(c, 232, 38, "ricebowl", "ricebowl", "ricebowl");
            Animal(c, "dog", -216, 8, .64f);
        }),
        ["pawnshop"] = new("当铺", (c, sign, bare) =>
        {
            Yard(c, Paving);
            Growths.Beside(c, -146, 0, 1.1f, 8);
            House(c, new(220, Night, Hex("#3F4448"), Height: 96), sign, () =>
            {
                Fill(c, "-40,0! -40,-52! 40,-52! 40,0!", Hex("#7A4E38")); // one who borrows stands on tiptoe
                foreach (float x in (float[])[-20, 0, 20])
                    Line(c, [x, -48, x, -2], 1.8f, InkC.A(.6f), 0, 0);
                Beam(c, -42, -51, 42, -51, 6, Straw);
                foreach (float x in (float[])[-30, -10, 10, 30])
                    Line(c, [x, -52, x, -84], 3, InkC, 0, 0);
                Row(c, 0, -52, 22, 0, "coins");
            });
            Wall(c, 126, 270, 104);
            Letters.Write(c, "当", 198, -18, 92, c.Told.Manner.Wall is { Green: < 128 } ? Gold : InkC, SKTextAlign.Center, bold: true);
            Bench(c, -4, 16, 12);
            if (bare)
                return;
            At(c, -150, 4, 1, () => // without it he can't leave, so he will come back
            {
                Beam(c, "0,0 26,-62", 7, 4, Straw, 0, 0);
                Shape(c, "20,-62! 26,-92 36,-100 42,-90 32,-58!", Straw, 2);
            });
            Row(c, -218, 8, 34, 0, "vase");
        }),
        ["library"] = new("书肆", (c, sign, bare) =>
        {
            Yard(c, Grass);
            Growths.Beside(c, -236, 2, 1.15f, 3, Growths.Bamboo);
            House(c, new(252, Green, Bays: 5, Open: 3, Height: 74, Roof: 30), inside: () =>
            {
                for (int row = 0; row < 2; row++)
                {
                    for (int i = 0; i < 18; i++)
                        Fill(c, P($"{-70 + i * 8},{-8 - row * 28}! {-70 + i * 8},{-26 - row * 28 - i % 3 * 2}! ")
                            + P($"{-64 + i * 8},{-26 - row * 28 - i % 3 * 2}! {-64 + i * 8},{-8 - row * 28}!"),
                            i == 7 && row == 1 ? SKColors.Transparent : Mix(Hex("#48617A"), Hex("#C99A5A"), Hash(i * 3 + row)));
                    Line(c, [-74, -7 - row * 28, 74, -7 - row * 28], 3, Wood, 0, 0);
                }
            });
            Storey(c, -108, new(196, Green, Height: 46, Roof: 48), sign);
            if (bare)
                return;
            Table(c, 196, 44, "book_classic", "notes", "book_trade"); // books in the sun, and who watches over them
            Animal(c, "cat-lying", 196, 14, .74f);
            Row(c, -166, 8, 34, 0, "bonsai");
        }),
        ["escort"] = new("镖局", (c, sign, bare) =>
        {
            Yard(c, Earth, 280);
            Growths.Beside(c, -216, 0, 1.1f, 6);
            At(c, -74, 0, .98f, () => House(c, new(270, Red, Bays: 5, Height: 90), sign, () => Row(c, 0, 0, 36, 0, "chest")));
            Banner(c, -268, 186, "镖", Hex("#C08A2E"));
            At(c, -16, 0, 1, () =>
            {
                Shape(c, "112,-16! 108,-28! 216,-28! 212,-16!", Wood, 2.4f);
                Row(c, 134, -24, 42, 34, "chest", "chest");
                Item(c, "box", 190, -24, 34);
                Row(c, 150, -58, 32, 0, "chest");
                TownFronts.Wheel(c, 140, -8, 17);
                TownFronts.Wheel(c, 190, -8, 17);
                Animal(c, "horse-white", 246, 10, .66f, right: true);
            });
        }),
        ["smithy"] = new("铁铺", (c, sign, bare) =>
        {
            Yard(c, Hex("#B7A58C"));
            Growths.Beside(c, -160, 0, 1.1f, 6);
            Beam(c, -96, -96, -96, -178, 26, Hex("#7A6F62"));
            Smoke(c, -98, -180, Hex("#6A6662"));
            House(c, new(256, Night, Hex("#5A5048"), Open: 3, Height: 92), sign, () =>
            {
                Fill(c, "-122,0! -122,-60 -84,-74 -46,-60 -46,0!", Hex("#8A5A44"));
                Glow(c, -84, -22, 34);
                Row(c, 56, -46, 26, 26, "sword_iron", "axe", "sickle"); // none over the anvil
                Line(c, "-6,-72 100,-72", 4, Wood, 0, 0);
                Fill(c, "30,0! 30,-18! 112,-18! 112,0!", Hex("#5A3A2C"));
                Row(c, 52, -17, 26, 36, "ingot_iron", "gloves_hot");
            });
            ShopThings.Anvil(c, 10, 8);
            for (int i = 0; i < 14; i++)
                Spot(c, 10 + 70 * (Hash(i) - .5f), -44 - 34 * Hash(i + 3), 1.8f, Hex("#F08A3C"));
            if (bare)
                return;
            ShopThings.Weapons(c, 200);
            Row(c, -206, 8, 40, 30, "coal", "ore_iron");
        }),
        ["craftroom"] = new("手艺", (c, sign, bare) =>
        {
            Yard(c, Grass);
            Shelter(c, 140, 104, Thatch, sign);
            Table(c, -66, 50, "basket", "scissors", "bamboohat");
            for (int row = 0; row < 3; row++) // trays to dry on
            {
                Oval(c, 60, -18 - row * 27, 44, 9, InkC);
                Oval(c, 60, -19 - row * 27, 41, 7, Straw);
                for (int i = 0; i < 9; i++)
                    Spot(c, 28 + i * 8, -19 - row * 27 + i % 2 * 3, 3.2f, row switch { 0 => Hex("#C8743C"), 1 => Hex("#6F8F4E"), _ => Hex("#EADCB8") });
            }
            Beam(c, 18, 4, 18, -84, 5, Wood);
            Beam(c, 102, 4, 102, -84, 5, Wood);
            Growths.Beside(c, 242, 2, 1.1f, 7, Growths.Bamboo);
            if (bare)
                return;
            foreach (var (x, wide, high) in ((float, float, float)[])[(-222, 20, 30), (-190, 26, 22), (190, 18, 34)]) // none of them round yet
            {
                Shape(c, P($"{x - wide},{-high}! {x - wide * .7f},4! {x + wide * .8f},4! {x + wide},{-high - 6}!"), Straw, 2.2f);
                for (int i = 1; i < 4; i++)
                    Line(c, [x - wide * .9f, -high + i * high * .28f, x, -high + i * high * .28f + 3, x + wide * .9f, -high + i * high * .28f],
                        1.6f, Wood, .1f, .1f, i);
            }
        }),
        ["workshop"] = new("作坊", (c, sign, bare) =>
        {
            Yard(c, Earth, 280);
            At(c, -104, 0, 1, () =>
            {
                Shelter(c, 130, 104, Hex("#8A7A5A"), sign);
                Table(c, -52, 48);
                if (bare)
                    return;
                Lying(c, "hammer", -82, -39, 40);
                Lying(c, "axe", -36, -39, 56);
                Row(c, 62, 6, 46, 0, "planks");
            });
            if (bare)
                return;
            Oval(c, 158, 6, 96, 18, Hex("#B79B6E").A(.8f), 3); // a path worn into the ground
            Shape(c, "104,-4! 104,-26! 210,-26! 210,-4! 158,6", Stone, 2.6f);
            Oval(c, 157, -26, 53, 10, Hex("#D5CCBA"));
            Beam(c, 158, -24, 158, -72, 7, Wood);
            Shape(c, "128,-28! 128,-56! 176,-56! 176,-28!", Hex("#A8A08E"), 2.4f);
            Line(c, "158,-64 232,-56", 5, Wood, 0, 0);
            Animal(c, "donkey", 238, 14, .66f);
        }),
        ["tailor"] = new("裁缝", (c, sign, bare) =>
        {
            Yard(c, Earth);
            House(c, new(250, Violet, Open: 1, Height: 90), sign, () =>
            {
                Fill(c, "-40,0! -40,-24! 40,-24! 40,0!", Hex("#8A5A3C"));
                Row(c, -18, -23, 30, 34, "scissors", "thread");
            });
            Washing(c, 152, 280, -86, Hex("#B5564A"), Hex("#6F8FA0"), Hex("#C9A65A"), Hex("#7A8F62"));
            foreach (var (x, dress) in ((float, string)[])[(-164, "cloth_lady"), (-222, "cloth_brocade")])
            {
                Beam(c, x, 5, x, -30, 5, Wood);
                Line(c, [x - 16, 5, x + 16, 5], 5, InkC, 0, 0);
                bool isLong = dress == "cloth_lady";
                Item(c, dress, x, isLong ? 3 : -12, isLong ? 88 : 64);
            }
        }),
        ["storage"] = new("库房", (c, sign, bare) =>
        {
            Yard(c, Earth);
            Growths.Beside(c, -166, 0, 1.1f, 7);
            House(c, new(264, Night, Height: 94), sign, () => Row(c, -20, 0, 38, 34, "grain", "chest"));
            if (bare)
                return;
            Sacks(c, 164, 5);
            Row(c, -178, 8, 44, 0, "chest");
            Row(c, -222, 8, 36, 0, "salt");
            At(c, -80, 18, 1, () => // the mouse moves out; there was nothing to take along
            {
                Line(c, "12,-4 26,-2 34,-8", 2.4f, InkC, 0, .5f);
                Shape(c, "-14,0! -16,-6 -8,-14 6,-14 13,-4 10,0!", Hex("#8C8780"), 1.8f);
                Spot(c, -5, -14, 4.4f, Hex("#B9A79A"));
                Spot(c, -12, -7, 1.3f, InkC);
                Line(c, "-10,-2 8,-30", 2.6f, Wood, 0, 0);
                Spot(c, 10, -29, 7.4f, InkC);
                Spot(c, 10, -29, 5.6f, Red);
            });
        }),
        ["wineworkshop"] = new("酒坊", (c, sign, bare) =>
        {
            Yard(c, Earth);
            Growths.Beside(c, -160, 0, 1.1f, 12);
            House(c, new(256, Wood, Open: 1, Height: 90), sign, () => Row(c, -22, 0, 40, 42, "wine", "wine_old"));
            Banner(c, -236, 196, "酒", Red);
            Jars(c, 166, 20, 3, "酒");
            At(c, 187, -36, 1, () => Jars(c, 0, 18, 2));
            Jars(c, -168, 17, 1);
            Animal(c, "duck", -116, 14, .74f); // they were fed the lees
            At(c, -66, 18, 1, () => Animal(c, "duck", 0, -3, .74f, right: true), 1, 24);
        }),
    };
}
