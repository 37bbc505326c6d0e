using static Songfeng.Art.Places.Furniture;
using static Songfeng.Art.Places.Rooms;

namespace Songfeng.Art.Places;

/// <summary>Rooms full of tools.</summary>
static class WorkRooms
{
    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["workshop"] = c =>
        {
            Shell(c, Hex("#E0D0AC"), 420, 640);
            Hang(c, 90, 62, 56, "hammer", "axe", "sickle", "rope");
            // A mill for flour, a bench for planks, a kiln for bricks.
            Shape(c, "60,330! 54,286! 306,286! 300,330!", Stone, 3);
            Oval(c, 180, 286, 127, 20, InkC);
            Oval(c, 180, 285, 122, 17, Hex("#D9D0BE"));
            Shape(c, "110,282! 110,236! 250,236! 250,282! 180,292", Hex("#A8A08E"), 3);
            Oval(c, 180, 236, 70, 12, Hex("#C4BBAA"));
            Beam(c, "180,232 340,222", 11, 7, Pale, 0, 0);
            Table(c, 400, 690, 250);
            Box(c, 420, 232, 660, 246, Hex("#D9B27C"), 2.4f);
            Shape(c, "560,232! 556,214! 616,214! 622,232!", Wood, 2.4f); // the plane, and what it leaves
            for (int i = 0; i < 9; i++)
                Line(c, [440 + i * 26, 344 + i % 3 * 6, 448 + i * 26, 336 + i % 3 * 6, 456 + i * 26, 344 + i % 3 * 6], 4, Hex("#E3C48E"), .2f, .3f, i);
            Row(c, 756, 330, 84, 74, "planks", "planks");
            Shape(c, "960,334! 956,190 1000,130 1080,112 1160,130 1204,190 1200,334!", Hex("#B98A68"), 3.2f);
            for (int i = 0; i < 30; i++)
                Line(c, [978 + i % 6 * 36 + i / 6 % 2 * 16, 176 + i / 6 * 32, 1002 + i % 6 * 36 + i / 6 % 2 * 16, 176 + i / 6 * 32],
                    2, InkC.A(.3f), .1f, .1f, i);
            Fire(c, 1080, 334, 40);
            Row(c, 1284, 330, 80, 0, "bricks");
            Row(c, 1300, 262, 70, 0, "bricks");
            Row(c, 1350, 330, 70, 0, "clay");
            Cat(c, 350, 346);
        },
        ["tailor"] = c =>
        {
            Shell(c, Hex("#E8DAC6"), 110, 320);
            Shelf(c, 420, 690, 136, ["silk", "cloth", "brocade", "hemp"]);
            Shelf(c, 420, 690, 206, ["thread", "cotton", "thread", "silk"]);
            for (int i = 0; i < 6; i++) // lengths hung out so that one sees the colour
            {
                float x = 740 + i * 46;
                SKColor[] dyes = [Hex("#B5564A"), Hex("#6F8FA0"), Hex("#C9A65A"), Hex("#7A8F62"), Hex("#8A6A8E"), Hex("#D8CBB0")];
                Shape(c,
                    P($"{x},64! {x + 38},64! {x + 36},150 {x + 39},{218 + i % 3 * 14}! {x + 20},{212 + i % 3 * 14} {x + 1},{220 + i % 3 * 14}! {x + 3},150"),
                    dyes[i], 2.4f);
                Line(c, [x + 12, 74, x + 11, 200], 2, InkC.A(.28f), .1f, .4f, i);
                Line(c, [x + 27, 74, x + 28, 204], 2, InkC.A(.28f), .1f, .4f, i);
            }
            Beam(c, 726, 64, 1026, 64, 9, Wood);
            Table(c, 330, 700, 246);
            Shape(c, "390,246! 396,232 480,228 560,234! 566,246! 600,262 590,290! 560,282 546,250!", Hex("#B5564A"), 2.4f);
            Lay(c, 640, 248, 56, 0, "scissors");
            Lay(c, 366, 248, 44, 0, "thread");
            foreach (var (x, dress) in ((float, string)[])[(1094, "cloth_lady"), (1236, "cloth_brocade"), (1344, "cloth_dao")])
            {
                Beam(c, x, 330, x, 256, 9, Wood);
                Line(c, [x - 30, 332, x + 30, 332], 8, InkC, 0, 0);
                bool isLong = dress == "cloth_lady";
                Item(c, dress, x, isLong ? 326 : 288, isLong ? 184 : 128);
            }
            Shape(c, "40,334! 46,262! 170,262! 176,334!", Hex("#8A5A3C"), 2.8f);
            Lay(c, 80, 264, 50, 56, "cotton", "cloth");
            At(c, 690, 344, 1.15f, () => Animal(c, "cat", 0, 0));
            Line(c, "712,346 740,352 762,340 784,350", 3, Red, 0, .2f); // the thread was there this morning
            Spot(c, 788, 346, 10, InkC);
            Spot(c, 788, 346, 8, Red);
        },
        ["craftroom"] = c =>
        {
            Shell(c, Hex("#E6D7B4"), 770, 980);
            Shelf(c, 60, 350, 132, ["vase", "fan", "box", "lantern"]);
            Shelf(c, 60, 350, 208, ["bonsai", "go", "mirror", "screen"]);
            Hang(c, 420, 74, 62, "lantern", "bamboohat", "basket", "painting");
            Table(c, 400, 700, 246);
            Lay(c, 440, 248, 54, 60, "brushes", "jade", "scissors", "hammer");
            // A chair; the fourth leg is being thought about.
            Box(c, 1060, 158, 1150, 182, Pale, 2.6f);
            Box(c, 1050, 246, 1160, 262, Pale, 2.8f);
            foreach (float x in (float[])[1062, 1148])
                Beam(c, x, 160, x, 250, 10, Wood);
            foreach (float x in (float[])[1062, 1106])
                Beam(c, x, 262, x, 330, 10, Wood);
            Row(c, 1142, 334, 60, 0, "stone");
            Vat(c, 1290, 334, 56, 74, Hex("#6F8FA0"));
            Lay(c, 1276, 258, 60, 0, "brush");
            Lay(c, 100, 332, 92, 92, "bamboo", "clay");
            Shape(c, "300,334! 306,282 330,270 354,282 360,334! 330,342", Straw, 2.6f); // round, nearly
            for (int i = 1; i < 5; i++)
                Line(c, [304 + i, 282 + i * 11, 330, 288 + i * 11, 357, 282 + i * 11], 2, Wood, .1f, .1f, i);
            Cat(c, 700, 346);
        },
        ["smithy"] = c =>
        {
            Shell(c, Hex("#BFA98C"), 1110, 1300);
            Shape(c, "60,332! 60,200! 110,150! 150,52! 290,52! 320,150! 372,200! 372,332!", Hex("#8A5A48"), 3.2f);
            for (int i = 0; i < 28; i++)
                Line(c, [74 + i % 7 * 42 + i / 7 % 2 * 18, 216 + i / 7 * 30, 104 + i % 7 * 42 + i / 7 % 2 * 18, 216 + i / 7 * 30], 2, InkC.A(.3f), .1f, .1f, i);
            Fire(c, 216, 332, 62);
            if (!c.Told.IsCold)
                Glow(c, 216, 280, 110);
            Item(c, "bellows", 424, 334, 100);
            Hang(c, 440, 62, 58, "hammer", "ladle", "hoe", "axe");
            At(c, 620, 336, 2, () => Fronts.ShopThings.Anvil(c, 0, 0));
            if (c.Told.IsCold)
                Line(c, "572,256 662,254", 7, Hex("#C4CBCE"), 0, .3f); // the last one that was forged
            for (int i = 0; i < 16 && !c.Told.IsCold; i++)
                Spot(c, 620 + 150 * (Hash(i) - .5f), 236 - 60 * Hash(i + 3), 2.6f, Hex("#F08A3C"));
            Vat(c, 770, 334, 46, 60, Hex("#7F9CA4"));
            Steam(c, 772, 270, Hex("#FBF7EC"), .6f);
            WeaponRack(c, 966, 332);
            Lay(c, 1130, 334, 80, 64, "coal", "ore_iron", "ingot_iron");
            Row(c, 1350, 330, 90, 0, "armor_iron");
        },
        ["poisonroom"] = c =>
        {
            Shell(c, Hex("#C3B7C4"), 1090, 1290);
            Shelf(c, 60, 400, 134, ["bottle_poison", "scorpion", "bottle_blue", "centipede"]);
            Shelf(c, 60, 400, 214, ["toad", "datura", "snake", "packet_poison"]);
            Scroll(c, 480, 70, "别舔", 46);
            Shape(c, "590,210! 606,296 650,326! 750,326! 794,296 810,210!", Hex("#4A4452"), 3.2f);
            foreach (float x in (float[])[640, 760])
                Line(c, [x, 320, x + (x < 700 ? -8 : 8), 346], 12, InkC, 0, 0);
            Oval(c, 700, 210, 110, 18, InkC);
            Oval(c, 700, 210, 102, 14, Hex("#8FB05A"));
            for (int i = 0; i < 7; i++)
                Spot(c, 630 + i * 23, 208 + i % 3 * 4, 5 + i % 2 * 3, Hex("#C2D98A"));
            Steam(c, 700, 190, Hex("#A98AB4"), 1.1f);
            Table(c, 840, 1060, 250);
            Lay(c, 880, 252, 54, 48, "bottle_poison", "needles", "bottle_white", "ricebowl"); // which of them is lunch?
            Hang(c, 860, 60, 56, "herb_bitter", "datura", "herb", "root");
            Jar(c, 1330, 334, 44);
            Letters.Write(c, "毒", 1330, 304, 32, Hex("#E9D9B6"), SKTextAlign.Center, bold: true);
            Animal(c, "frog", 1136, 344, 1.5f);
            Row(c, 130, 334, 78, 86, "basket");
        },
        ["wineworkshop"] = c =>
        {
            Shell(c, Hex("#E2D0AA"), 728, 860);
            Vat(c, 120, 334, 82, 104, Hex("#E6D3A4"));
            Vat(c, 304, 334, 76, 92, Hex("#D9B98A"));
            Beam(c, "96,236 150,110", 9, 5.6f, Pale, 0, 0);
            // The still drips; somebody has put a cup there.
            Shape(c, "430,334! 424,270! 580,270! 574,334!", Hex("#B98A68"), 3);
            Fire(c, 502, 334, 24);
            Vat(c, 502, 272, 62, 70, Hex("#F3EBD6"));
            Shape(c, "436,204! 470,150! 534,150! 568,204!", Hex("#8A8F92"), 2.8f);
            Steam(c, 502, 146, Hex("#FBF7EC"), .9f);
            Beam(c, "552,182 640,204 660,248", 8, 4.6f, Hex("#A98A5A"), 0, 0);
            Jar(c, 664, 334, 34);
            Line(c, "662,252 663,262", 4, Hex("#7FA3AE"), .5f, .1f);
            for (int row = 0; row < 2; row++)
                for (int i = 0; i < 4 - row; i++)
                {
                    float x = 900 + i * 96 + row * 48, y = 334 - row * 82;
                    Jar(c, x, y, 45);
                    Letters.Write(c, "酒", x, y - 30, 32, Hex("#E9D9B6"), SKTextAlign.Center, bold: true);
                }
            Scroll(c, 1330, 74, "少喝", 44);
            Row(c, 1330, 330, 80, 0, "grain");
            Row(c, 780, 332, 66, 0, "wheat");
            At(c, 350, 350, 1, () => Animal(c, "duck", 0, 0, 1.1f), 1, -14);
        },
        ["dispensary"] = c =>
        {
            Shell(c, Hex("#DDDFC8"), 1110, 1310);
            Drawers(c, 44, 74, 560, 298);
            Table(c, 90, 516, 254);
            Lay(c, 140, 256, 54, 66, "ginseng", "packet", "bottle_white", "herb", "lingzhi", "gourd_green");
            // The furnace; the red pill needs another twenty years.
            Shape(c, "652,214 632,262 656,314! 756,314! 780,262 760,214! 706,184", Hex("#A07A3E"), 3.2f);
            foreach (float x in (float[])[668, 744])
                Line(c, [x, 310, x + (x < 700 ? -12 : 12), 344], 15, InkC, 0, 0);
            Fire(c, 706, 306, 26);
            Line(c, "646,224 706,232 766,224", 6, Gold, .05f, .05f);
            Spot(c, 706, 178, 13, InkC);
            Spot(c, 706, 178, 10, Gold);
            Steam(c, 710, 164, Hex("#FBF7EC"), .8f);
            Hang(c, 840, 62, 58, "herb", "root", "herb_mint", "goji");
            Table(c, 840, 1070, 248);
            Lay(c, 882, 250, 54, 70, "pill_red", "pill_green", "pill_gold");
            Shape(c, "1200,284! 1210,330 1226,342! 1290,342! 1306,330 1316,284!", Hex("#A8A08E"), 3);
            Oval(c, 1258, 284, 58, 10, InkC);
            Oval(c, 1258, 284, 52, 7, Hex("#7E9A62"));
            Beam(c, "1262,282 1304,204", 15, 10, Stone, 0, 0);
            Animal(c, "rabbit", 1056, 346, 1.3f); // looks on and knows better
        },
    };
}
