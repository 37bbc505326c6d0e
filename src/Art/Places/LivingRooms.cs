using Songfeng.Art.People;
using Songfeng.Art.Places.Lodgings;
using static Songfeng.Art.Places.Furniture;
using static Songfeng.Art.Places.Rooms;

namespace Songfeng.Art.Places;

/// <summary>Rooms where people sleep, learn, get well or are simply quiet.</summary>
static class LivingRooms
{
    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["house"] = c =>
        {
            Shell(c, Hex("#E6D8BA"), 750, 960);
            SKColor[] quilts = [Hex("#6B86A0"), Hex("#C2694E"), Hex("#7A8F62"), Hex("#8A6A8E"), Hex("#C2A05A")];
            for (int i = 0; i < 5; i++)
                Bed(c, 44 + i * 266, 284 + i * 266, 326, quilts[i]);
            foreach (var (x, cloth) in ((float, string)[])
            [
                (96, "cloth_hemp"), (226, "cloth_blue"), (630, "cloth_green"), (1090, "cloth_hemp"), (1310, "cloth_rags"),
            ])
                Coat(c, cloth, x, 226, 134, peg: 92);
            Scroll(c, 460, 74, "早睡", 40);
            Row(c, 1196, 214, 44, 0, "bamboohat");
            Cat(c, 710, 250);
            Row(c, 330, 352, 34, 30, "boots", "boots", "boots", "boots");
            Row(c, 1048, 358, 34, 0, "boots"); // the fifth pair: somebody can't sleep
        },
        ["bedroom"] = c =>
        {
            Bedroom(c, Hex("#8FA06A"), "轻点敲");
            Coat(c, "cloth_blue", 96, 211, 138, peg: 84);
            Lay(c, 668, 254, 54, 45, "lantern", "book_classic", "bun"); // not where somebody sits before them
            Row(c, 390, 378, 44, 58, "boots", "boots"); // two pairs, and both look the same way
            Cat(c, 800, 360);
        },
        ["guestroom"] = static c => (c.Told.Manner.Guests ?? GuestRooms.Usual).Paint(c), // of an inn, and still free
        ["ownersroom"] = c => // of somebody who reckons until he falls asleep
        {
            Bedroom(c, Hex("#A99A72"), "梦免息");
            Lay(c, 704, 254, 54, 90, "abacus", "book_classic");
            Row(c, 916, 374, 44, 0, "boots"); // he has got up once more
        },
        ["clinic"] = static c => Clinic(c),
        ["clinic-full"] = c =>
        {
            Clinic(c, isEmpty: true);
            foreach (var (x, y, size, who) in ((float, float, float, int)[])
                     [(146, 280, 1, 9), (1286, 280, 1, 14), (735, 334, 1.14f, 21), (908, 338, 1.14f, 30)]) // on the beds, then on the floor
                At(c, x, y, size, () =>
                    new Body(c, Portraits.RandomLook.Create(who, who % 2 == 0, 50), RestingPoses.All["sleep"], looksRight: false).Paint());
        },
        ["classroom"] = c =>
        {
            Shell(c, Hex("#E8DCC0"), 740, 890);
            At(c, 48, 304, .76f, () => Books(c, 0, -230, 355, 4, 12, 0, 13, 12)); // thirty-seven are missing; somebody has counted
            At(c, 1062, 304, .76f, () => Books(c, 0, -230, 376, 4));
            Scroll(c, 420, 66, "慢慢写", 38);
            Item(c, "painting", 580, 178, 84);
            Scroll(c, 966, 66, "又错了", 38);
            // Paper and ink for all; everybody has a desk of his own before it.
            Box(c, 346, 264, 1034, 312, Mix(Wood, Straw, .2f), 3);
            for (int door = 0; door < 6; door++)
            {
                float left = 358 + door * 112;
                Box(c, left, 272, left + 104, 306, Mix(Wood, Straw, .36f), 2);
                Spot(c, left + (door % 2 == 0 ? 94 : 10), 289, 3.6f, InkC);
            }
            Box(c, 336, 256, 1044, 268, Mix(Wood, Straw, .45f), 3);
            Lay(c, 384, 258, 32, 46, "brushes", "notes", "inkstone");
            Lay(c, 610, 258, 32, 52, "book_classic", "scroll", "bonsai");
            Lay(c, 900, 258, 32, 50, "notes", "inkstick", "bun");
            Cat(c, 700, 352);
            for (int i = 0; i < 5; i++) // sentences that were not good enough
                Shape(c, P($"{970 + i * 27 - i % 2 * 8},{344 + i % 3 * 7}! {964 + i * 27},{330 + i % 3 * 7} {978 + i * 27},")
                    + P($"{324 + i % 3 * 7} {988 + i * 27},{334 + i % 3 * 7} {982 + i * 27},{346 + i % 3 * 7}"), Hex("#F8F1DF"), 1.8f);
        },
        ["library"] = c => // of the academy: of the books that it has lent only the places are left
        {
            Shell(c, Hex("#E3D6B8"), 652, 756);
            Books(c, 40, 78, 304, 4);
            Books(c, 344, 78, 608, 4, 9, 0, 10);
            Books(c, 800, 78, 1064, 4, 9, 9);
            Books(c, 1104, 78, 1368, 4);
            Fronts.StreetThings.Lying(c, "notes", 704, 346, 46);
        },
        ["oldstudy"] = c => // the classroom before it is rebuilt: half of the roof is missing, and thirty-seven books
        {
            Shell(c, Hex("#D3C6A6"), 560, 700);
            RoomFamily.Sky(c, "842,-8! 862,40! 900,32! 930,84! 1004,62! 1050,108! 1118,78! 1170,118! 1240,84! 1300,102! 1408,66! 1408,-8!");
            foreach (var (x, end, y) in ((float, float, float)[])[(930, 946, 62), (1090, 1062, 98), (1240, 1256, 58)]) // rafters without a roof
                Beam(c, x, -8, end, y, 11, Wood);
            if (RoomFamily.LightOver(c) == "")
                Fill(c, "940,84! 1300,100! 1190,344! 1010,372 760,346!", Hex("#FFF6DC").A(.34f));
            Books(c, 48, 78, 318, 4, 12, 0, 13, 12);
            for (int row = 0; row < 2; row++)
                Shelf(c, 1062, 1348, 182 + row * 74, []);
            At(c, 420, 66, 1, () => Scroll(c, 0, 0, "慢慢写", 38), 1, 7);
            At(c, 800, 262, 1, () => Table(c, -106, 106, 0), 1, 5);
            Item(c, "basket", 880, 346, 74); // for the rain
            Row(c, 960, 344, 66, 62, "bricks", "bricks");
            Beam(c, 1090, 346, 1250, 318, 11, Wood);
            foreach (float x in (float[])[706, 1040, 1300])
                for (int i = 0; i < 5; i++) // grass between the boards
                    Line(c, [x + i * 5, 352, x - 8 + i * 9, 326 + 8 * Hash(i)], 3.4f, Hex("#7A8F52"), .3f, .7f, i);
            foreach (var (x, thing) in ((float, string)[])[(392, "book_classic"), (436, "notes")])
                At(c, x, 350, 1, () =>
                {
                    c.Scale(1, .46f); // flat on the floor
                    Item(c, thing, 0, 0, 46);
                }, 1, 0);
            Animal(c, "mouse", 560, 350, 1.4f);
        },
        ["quietroom"] = c =>
        {
            Shell(c, Hex("#DCDCC6"), 1090, 1290);
            // A round window, with a moon for those who look up.
            using (var round = OvalPath(873, 160, 104, 104))
            {
                c.Save();
                c.ClipPath(round, SKClipOperation.Intersect, antialias: true);
                Scenery.Land.Paper(c, new(769, 56, 977, 264), Hex("#9FB3B8"), Hex("#DDE0C8"), .6f);
                Spot(c, 911, 112, 20, Hex("#FBF6E4"));
                Scenery.Mountains.Mountain(c, 763, 983, 262, "813,70,80 933,56,80", Hex("#6D8F86"), Hex("#C9CBA4"), .7f, 5, 1, .6f);
                Scenery.Trees.Bamboo(c, 803, 268, 1.2f, 3, 3);
                c.Restore();
                Outline(c, round, 15, InkC, 3, .15f);
                Outline(c, round, 9, Wood, 3, .15f);
            }
            Scroll(c, 250, 72, "静", 92);
            Scroll(c, 530, 74, "嘘", 44);
            foreach (float x in (float[])[360, 650, 1070]) // free cushions; the others are taken
            {
                Shape(c, P($"{x - 52},{330}! {x - 56},{342} {x - 44},{350}! {x + 44},{350}! {x + 56},{342} {x + 52},{330}! {x},{324}"), Hex("#A8763C"), 2.6f);
                Oval(c, x, 331, 46, 8, Hex("#C79A58"));
            }
            Table(c, 783, 963, 268);
            Lay(c, 833, 270, 54, 0, "incense");
            Steam(c, 835, 228, Hex("#FBF7EC"), .5f);
            Item(c, "bonsai", 919, 274, 58);
            Rock(c, 96, 332, 1.3f, 4);
            Lay(c, 1310, 330, 90, 0, "vase");
            Cat(c, 1070, 330);
        },
        ["storage"] = c =>
        {
            Shell(c, Hex("#D8C6A2"), 470, 640);
            for (int row = 0; row < 2; row++)
            {
                Shelf(c, 60, 430, 130 + row * 82,
                    row == 0 ? ["cloth", "silk", "hemp", "lantern", "vase", "rope"] : ["tea", "honey", "oil", "salt", "pickle", "wine"]);
                Shelf(c, 980, 1350, 130 + row * 82, row == 0
                    ? ["ginseng", "herb", "mushroom", "gourd", "packet", "bandage"]
                    : ["ingot_iron", "ore_copper", "leather", "bricks", "planks", "coal"]);
            }
            Row(c, 222, 330, 88, 76, "grain", "flour", "beans", "grain", "grain");
            Row(c, 650, 330, 96, 100, "chest", "chest");
            Row(c, 700, 258, 80, 0, "chest");
            Beam(c, 890, 334, 936, 70, 8, Straw);
            Beam(c, 936, 334, 982, 70, 8, Straw);
            for (int i = 0; i < 8; i++)
                Beam(c, 896 + i * 5.2f, 306 - i * 30, 940 + i * 5.2f, 306 - i * 30, 6, Straw);
            Row(c, 1050, 330, 80, 80, "wood", "stone");
            foreach (int side in (int[])[-1, 1]) // the mice have come back: a good sign
                Animal(c, "mouse", 560 + side * 34, 352, 1.5f, right: side < 0);
        },
        ["emptystore"] = c => // a granary after a hard year: one hears oneself breathe
        {
            Shell(c, Hex("#DCCDAE"), 470, 640);
            foreach (var (left, right) in ((float, float)[])[(60, 430), (980, 1350)])
                for (int row = 0; row < 2; row++)
                    Shelf(c, left, right, 130 + row * 82, []);
            for (int i = 0; i < 7; i++) // where the sacks used to stand it is paler
                At(c, i < 4 ? 72 + i * 68 : 130 + i * 68, 292, 1, () => Fill(c, "-26,0! -24,-42 -10,-60 10,-60 24,-42 26,0!", Hex("#EFE4CB").A(.75f), 2));
            Beam(c, 1312, 332, 1292, 96, 7, Straw);
            for (int i = 0; i < 7; i++)
                Line(c, [1310, 290, 1302 + i * 4, 314, 1290 + i * 8, 340], 5, Mix(Straw, InkC, i % 2 * .3f), 0, .2f, i);
            Row(c, 548, 334, 62, 0, "bricks");
            for (int i = 0; i < 14; i++) // three grains and some dust
            {
                float x = 640 + 200 * Hash(i * 3), y = 342 + 34 * Hash(i * 7);
                Line(c, [x, y, x + 9, y - 3], i < 3 ? 3.4f : 2.4f, i < 3 ? Hex("#8A6430") : InkC.A(.3f), .3f, .4f, i);
            }
            Animal(c, "mouse", 1230, 348, 1.4f);
        },
        ["theatre"] = c =>
        {
            Shell(c, Hex("#D9BFA0"), 1110, 1300);
            // Behind the stage: the curtain, and who one may become.
            using (var curtain = RectPath(new(470, 52, 930, 304)))
                Wash(c, curtain, Hex("#9A3A2E"));
            for (int i = 0; i < 22; i++)
                Line(c, [478 + i * 21, 54, 482 + i * 20.6f, 302], 4, InkC.A(.3f), .05f, .05f, i);
            Line(c, "466,56 700,62 934,56", 15, Gold, 0, 0);
            foreach (var (x, y) in ((float, float)[])[(110, 150), (196, 142), (282, 152), (368, 142)])
                Item(c, "mask", x, y, SizeThere("mask", 74));
            Beam(c, 70, 186, 412, 186, 9, Wood);
            Row(c, 118, 292, 104, 82, "cloth_lady", "cloth_dao", "cloth_brocade", "cloth_fur");
            Beam(c, 78, 186, 78, 330, 9, Wood);
            Beam(c, 404, 186, 404, 330, 9, Wood);
            foreach (int side in (int[])[-1, 1])
                Beam(c, 700 + side * 44, 280, 700 + side * 56, 332, 9, Wood);
            Shape(c, "630,236 640,204 700,192 760,204 770,236 760,290! 640,290!", Red, 3);
            Oval(c, 700, 214, 60, 17, Hex("#EBDCBA"));
            Line(c, "664,196 724,176", 7, Wood, 0, 0);
            Table(c, 960, 1090, 246);
            Lay(c, 996, 248, 60, 56, "mirror", "fan");
            Table(c, 1262, 1398, 262);
            At(c, 1330, 236, 1, () => Item(c, "zither", 0, 42, 84), 1, 24);
            Cat(c, 540, 340);
            Item(c, "lantern", 446, 160, 70);
            Item(c, "lantern", 956, 160, 70);
        },
    };

    static void Bedroom(SKCanvas c, SKColor blanket, string words)
    {
        Shell(c, Hex("#E7D9BC"), 640, 860);
        Scroll(c, 556, 66, words, 34);
        At(c, 420, 350, 1.12f, () => Bed(c, -122, 122, 0, blanket));
        Table(c, 640, 862, 252);
    }

    /// <param name="isEmpty">The cabinet: so many needed something.</param>
    static void Clinic(SKCanvas c, bool isEmpty = false)
    {
        Shell(c, Hex("#DFE0CC"), 90, 290);
        Drawers(c, 728, 76, 1016, 296, isEmpty);
        Scroll(c, 420, 66, "心宽", 44);
        // All the points where a needle goes, and one that tickles.
        Box(c, 1060, 68, 1180, 256, Hex("#F8F1DF"), 2.8f);
        Line(c, "1120,98 1120,180", 30, Hex("#D9B38C"), .1f, .1f);
        Spot(c, 1120, 92, 15, Hex("#D9B38C"));
        foreach (string limb in (string[])
        [
            "1112,122 1092,150 1084,178", "1128,122 1148,150 1156,178", "1114,176 1108,212 1106,242", "1126,176 1132,212 1134,242",
        ])
            Line(c, limb, 12, Hex("#D9B38C"), 0, .2f);
        foreach (var (x, y) in ((float, float)[])
        [
            (1120, 116), (1111, 134), (1129, 134),
            (1120, 150), (1112, 168), (1128, 168), (1094, 148), (1146, 148), (1085, 174), (1155, 174), (1109, 204), (1131, 204), (1107, 234),
        ])
            Spot(c, x, y, 3, InkC.A(.8f));
        Spot(c, 1133, 236, 4, Red);
        Bed(c, 40, 250, 328, Hex("#8FA8A0"));
        Table(c, 350, 640, 238);
        Lay(c, 396, 240, 50, 52, "acupuncture", "bandage", "ointment", "decoction", "gourd_green");
        Bed(c, 1196, 1372, 328, Hex("#C7A47C"));
        Shape(c, "1006,336! 996,296! 1072,296! 1062,336!", Hex("#8A6A5A"), 2.6f);
        Fire(c, 1034, 336, 17);
        Item(c, "claypot", 1034, 304, 62);
        Steam(c, 1036, 244, Hex("#FBF7EC"), .7f);
    }

    static void Rock(SKCanvas c, float x, float y, float size, int seed) => Scenery.Land.Rock(c, x, y, size, seed);
}
