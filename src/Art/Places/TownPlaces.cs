namespace Songfeng.Art.Places;

using static Songfeng.Art.Scenery.Figures;

/// <summary>Streets, shops and temples of towns and villages.</summary>
static class TownPlaces
{
    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["market"] = c =>
        {
            Ground(c, Earth, 112);
            Stall(c, -56, Red, "布");
            Stall(c, 2, Hex("#48617A"), "茶");
            Stall(c, 60, Hex("#B98A3A"), "米");
        },
        ["street"] = c =>
        {
            Ground(c, Hex("#C4B79C"), 114);
            At(c, -58, -4, .74f, () => Hall(c, 84, 34, 3, steps: false));
            At(c, 58, -4, .74f, () => Hall(c, 84, 34, 3, steps: false, tile: Hex("#6B665C")));
            for (int i = 0; i < 5; i++)
                Line(c, [-14 - i * 5, -8 + i * 5, 14 + i * 5, -8 + i * 5], 3.4f, Stone, .1f, .1f, i);
            Item(c, "lantern", -22, -18, 18);
            Item(c, "lantern", 22, -18, 18);
            Swordsman(c, 2, 8, .4f, Hex("#8C8676"));
        },
        ["inn"] = c =>
        {
            Ground(c, Earth);
            At(c, -4, 0, 1, () =>
            {
                Hall(c, 104, 32, 5, sign: "客栈");
                At(c, 0, -50, .86f, () => Hall(c, 88, 26, 5, steps: false, open: false));
            });
            Flag(c, 70, 0, 70, "宿", Hex("#4E7A58"));
            Planted.Leafy(c, -86, 2, .48f, Olive, 4);
        },
        ["restaurant"] = c =>
        {
            Ground(c, Earth);
            Hall(c, 100, 32, 3, pillar: Red);
            At(c, 0, -49, .84f, () => Hall(c, 88, 28, 3, pillar: Red, steps: false, sign: "酒楼"));
            Flag(c, -78, 0, 76, "酒", Red);
            Jar(c, 70, 4, 10);
            Jar(c, 88, 6, 8);
        },
        ["teahouse"] = c =>
        {
            Ground(c, Grass);
            (c.Told.Manner.Tree ?? Growths.Bamboo)(c, -78, 0, .58f, 4);
            At(c, -8, 0, 1, () => Shed(c, 42, 40, Thatch));
            Shape(c, "-28,2! -26,-10! 10,-10! 12,2!", Wood, 2);
            Item(c, "tea", -8, -8, 22);
            Flag(c, 58, 0, 66, "茶", Hex("#5E6B48"));
        },
        ["weaponshop"] = c =>
        {
            Ground(c, Earth);
            At(c, -10, 0, 1, () => Hall(c, 96, 34, 3, pillar: Hex("#54443A"), sign: "兵器"));
            Rack(c, 70, 4);
        },
        ["armorshop"] = c =>
        {
            Ground(c, Earth);
            At(c, -12, 0, 1, () => Hall(c, 96, 34, 3, pillar: Hex("#48617A"), sign: "甲胄"));
            Beam(c, 70, 6, 70, -20, 4, Wood);
            Item(c, "armor_iron", 70, -8, 40);
        },
        ["medicineshop"] = c =>
        {
            Ground(c, Earth);
            At(c, -10, 0, 1, () => Hall(c, 96, 34, 3, pillar: Hex("#4E7A58"), sign: "药铺"));
            Item(c, "gourd_green", 62, 8, 30);
            Item(c, "basket", 86, 10, 28);
        },
        ["clothshop"] = c =>
        {
            Ground(c, Earth);
            At(c, -10, 0, 1, () => Hall(c, 96, 34, 3, pillar: Hex("#6B4A78"), sign: "布庄"));
            Item(c, "silk", 62, 10, 34);
            Item(c, "cloth", 86, 12, 34);
        },
        ["pawnshop"] = c =>
        {
            Ground(c, Earth);
            Hall(c, 94, 36, 3, pillar: Hex("#3A342E"), tile: Hex("#3F4448"), open: false);
            Flag(c, 60, 0, 78, "当", Hex("#3A342E"));
            Item(c, "coins", -72, 10, 30);
        },
        ["gambling"] = c =>
        {
            Ground(c, Earth);
            Hall(c, 98, 34, 3, pillar: Hex("#7D2A1D"), tile: Hex("#4A3A38"), sign: "赌坊");
            foreach (var (x, y, turn) in ((float, float, float)[])[(70, 4, 8), (88, 6, -12)])
                At(c, x, y, 1, () =>
                {
                    Shape(c, "-9,0! -9,-18! 9,-18! 9,0!", Cream, 2);
                    Spot(c, -4, -13, 2, Red);
                    Spot(c, 4, -5, 2, InkC);
                    Spot(c, 0, -9, 2, InkC);
                }, 1, turn);
        },
        ["musichouse"] = c =>
        {
            Ground(c, Earth);
            Hall(c, 100, 32, 5, pillar: Hex("#A8475C"));
            At(c, 0, -49, .82f, () => Hall(c, 88, 28, 3, pillar: Hex("#A8475C"), steps: false, sign: "乐坊"));
            Planted.Leafy(c, 82, 2, .56f, Spring, 4);
            Item(c, "zither", -76, 10, 38);
            Item(c, "lantern", -58, -20, 20);
            Item(c, "lantern", 58, -20, 20);
        },
        ["yamen"] = c =>
        {
            Ground(c, Hex("#C4B79C"));
            Hall(c, 120, 36, 5, pillar: Red, tile: Hex("#3F4A50"), sign: "衙门");
            foreach (float x in (float[])[-80, 80])
            {
                Shape(c, $"{x - 12},6! {x - 12},-6! {x + 12},-6! {x + 12},6!", Stone, 2);
                Shape(c, $"{x - 10},-6! {x - 11},-20 {x - 4},-30 {x + 6},-28 {x + 11},-16 {x + 9},-6!", Hex("#A8A08E"), 2);
                Spot(c, x - 2, -22, 1.6f, InkC);
            }
        },
        ["noticeboard"] = c =>
        {
            Ground(c, Hex("#C4B79C"), 84);
            foreach (float x in (float[])[-58, 58])
                Beam(c, x, 8, x, -96, 7, Wood);
            Shape(c, "-66,-26! -66,-88! 66,-88! 66,-26!", Mix(Wood, Cream, .25f), 2.6f);
            Shape(c, "-80,-88! -62,-104! 62,-104! 80,-88!", RoofTile, 2.6f);
            foreach (var (x, y, turn) in ((float, float, float)[])[(-40, -38, -5), (-2, -34, 3), (38, -40, -2)])
                At(c, x, y, 1, () =>
                {
                    Shape(c, "-15,4! -15,-40! 15,-40! 15,4!", Cream, 2);
                    Oval(c, 0, -26, 7, 8, InkC.A(.75f));
                    Line(c, "-9,-11 9,-11", 2, InkC, 0, 0);
                    Line(c, "-9,-4 3,-4", 2, Red, 0, 0);
                }, 1, turn);
        },
        ["censer"] = c =>
        {
            Ground(c, Earth, 70);
            Item(c, "censer", 0, 12, 96);
        },
        ["temple"] = c =>
        {
            Ground(c, Earth);
            Planted.Pine(c, -86, 0, .52f, 8);
            Hall(c, 118, 36, 5, pillar: Hex("#B98A3A"), tile: Hex("#8A6A3A"), sign: "古寺");
            Item(c, "censer", 0, 14, 34);
            Planted.Pine(c, 88, 2, .46f, 4);
        },
        ["daoisttemple"] = c =>
        {
            Ground(c, Grass);
            Planted.Pine(c, 82, 0, .58f, 5);
            At(c, -6, 0, 1, () => Hall(c, 106, 34, 3, pillar: Hex("#3F6B70"), tile: Hex("#4A6668"), sign: "道观"));
            Crane(c, -72, -70, .42f, -8);
            Item(c, "incense", 54, 12, 28);
        },
        ["pagoda"] = c =>
        {
            Ground(c, Earth);
            for (int i = 0; i < 5; i++)
                At(c, 0, -i * 21, 1 - i * .14f, () => Hall(c, 58, 20, 3, steps: i == 0, open: i == 0));
            Line(c, "0,-112 0,-130", 4, Hex("#C9A24E"), 0, .5f);
            Planted.Pine(c, -62, 2, .5f, 3);
            Planted.Leafy(c, 60, 2, .5f, Olive, 5);
        },
        ["painted-stair"] = c => // in the tower; people have run into it
        {
            Shape(c, "-80,4! -80,-112! 80,-112! 80,4!", Hex("#9C958A"), 2.6f);
            for (int i = 0; i < 7; i++)
                Box(c, -58 + i * 15, -12 - i * 13, 62, i * -13, Mix(Hex("#CDBF9F"), InkC, .04f * i), 1.8f);
            Line(c, "-62,-46 30,-112", 4.6f, Red, 0, .3f);
            for (int i = 0; i < 4; i++)
                Line(c, [-50 + i * 22, -54 - i * 16, -50 + i * 22, -20 - i * 16], 2.6f, Red, 0, 0, i);
            Spot(c, -30, -60, 9, Hex("#8A4A3A").A(.3f), 4);
        },
        ["worn-door"] = c =>
        {
            Shape(c, "-80,4! -80,-112! 80,-112! 80,4!", Hex("#9C958A"), 2.6f);
            Fill(c, "-40,0! -40,-84 0,-104 40,-84 40,0!", Hex("#F0E2BC"));
            foreach (int side in (int[])[-1, 1])
                Shape(c, P($"{side * 40},0! {side * 40},-84! {side * 66},-92! {side * 66},8!"), Wood, 2.4f);
            Box(c, -44, -6, 44, 4, Mix(Wood, InkC, .2f), 2.2f);
            for (int i = 0; i < 5; i++)
                Oval(c, -30 + i * 15, 10 + i % 2 * 5, 4.4f, 2.6f, InkC.A(.45f));
        },
        ["citygate"] = c =>
        {
            Ground(c, Hex("#C4B79C"), 114);
            Shape(c, "-92,4! -88,-44! 88,-44! 92,4!", Hex("#A39C8C"), 2.6f);
            for (int row = 0; row < 4; row++)
                for (int i = 0; i < 8; i++)
                    Line(c, [-84 + i * 22 + row % 2 * 10, -36 + row * 10, -72 + i * 22 + row % 2 * 10, -36 + row * 10], 1.5f, InkC.A(.4f), .1f, .1f, i);
            for (int i = 0; i < 9; i++)
                Shape(c, $"{-88 + i * 20},-43! {-88 + i * 20},-53! {-76 + i * 20},-53! {-76 + i * 20},-43!", Hex("#A39C8C"), 1.8f);
            Fill(c, "-16,4! -16,-18 0,-32 16,-18 16,4!", Hex("#2F2822"));
            At(c, 0, -46, .8f, () => Hall(c, 92, 26, 5, pillar: Red, steps: false, open: false));
        },
        ["villagehouse"] = c =>
        {
            Ground(c, Grass);
            At(c, -18, 0, .96f, () => Hall(c, 78, 30, 3, steps: false, tile: Thatch));
            Item(c, "basket", 46, 8, 26);
            Fence(c, 60, 96, 6);
            Planted.Leafy(c, -84, 2, .52f, Spring, 8);
        },
        ["courtyard"] = c =>
        {
            Ground(c, Earth, 110);
            At(c, 0, -14, .8f, () => Hall(c, 104, 34, 5, steps: false));
            At(c, -66, 0, .66f, () => Hall(c, 62, 32, 3, steps: false));
            At(c, 66, 0, .66f, () => Hall(c, 62, 32, 3, steps: false));
            Planted.Leafy(c, 6, 8, .4f, Spring, 3);
        },
        ["mansion"] = c =>
        {
            Ground(c, Earth, 112);
            Planted.Leafy(c, -60, -16, .6f, Spring, 3);
            Planted.Leafy(c, 62, -16, .6f, Olive, 6);
            Shape(c, "-98,4! -98,-26! 98,-26! 98,4!", Wall, 2.4f);
            Line(c, "-102,-27 102,-27", 8, RoofTile, 0, 0);
            At(c, 0, 2, .9f, () => Hall(c, 62, 38, 3, pillar: Red, sign: "世家"));
        },
        ["well"] = c =>
        {
            Ground(c, Grass);
            Planted.Leafy(c, -60, 0, .6f, Spring, 7);
            Beam(c, -22, 0, -20, -48, 5, Wood);
            Beam(c, 26, 0, 24, -48, 5, Wood);
            At(c, 2, 0, 1, () => Roof(c, 54, -46, 18, Thatch, 3));
            Line(c, "2,-44 2,-20", 2, Straw, 0, 0);
            Shape(c, "-20,4! -22,-16! 26,-16! 24,4!", Stone, 2.4f);
            Oval(c, 2, -16, 22, 5, Hex("#3A3C3E"));
            Jar(c, 52, 6, 9);
        },
        ["ferry"] = c =>
        {
            Ground(c, Lake(c), 114);
            Water(c, -110, 110, -8, 20, Deep, 6);
            Line(c, "-110,-6 -60,-8 -10,-4", 8, Wood, 0, 0);
            foreach (float x in (float[])[-84, -52, -20])
                Line(c, [x, -8, x, 10], 5, Mix(Wood, InkC, .4f), 0, 0);
            Boat(c, 46, 2, .86f);
            Planted.Leafy(c, -92, -6, .6f, Hex("#8FA86A"), 4);
            Flag(c, -40, -6, 62, "渡", Hex("#48617A"));
        },
        ["bridge"] = c =>
        {
            Ground(c, Lake(c), 114);
            Water(c, -110, 110, -6, 20, Deep, 3);
            Shape(c, "-96,4! -50,-22 0,-32 50,-22 96,4! 70,6! 34,-4! 20,8! -20,8! -34,-4! -70,6!", Stone, 2.6f);
            for (int i = 0; i < 9; i++)
            {
                float x = -80 + i * 20, y = -33 + x * x * .0047f;
                Beam(c, x, y + 4, x, y - 9, 4, Hex("#C4BBAA"));
            }
            Line(c, "-84,-8 -50,-31 0,-42 50,-31 84,-8", 3.4f, Hex("#8C8676"), 0, 0);
            Planted.Leafy(c, 92, -2, .46f, Hex("#8FA86A"), 4);
        },
        ["pavilion"] = c =>
        {
            Ground(c, Lake(c), 110);
            Water(c, -100, 100, 0, 16, Deep, 3);
            Shape(c, "-46,4! -40,-6! 40,-6! 46,4!", Stone, 2.4f);
            foreach (float x in (float[])[-32, -12, 12, 32])
                Beam(c, x, -6, x, -46, 5.4f, Red);
            Line(c, "-34,-16 34,-16", 3, Wood, 0, 0);
            Roof(c, 78, -44, 32, RoofTile, 3, ridge: false);
            Spot(c, 0, -82, 5, InkC);
            Line(c, "-104,6 -80,-2 -46,0", 5, Wood, 0, 0);
            for (int i = 0; i < 5 && !c.HasSnowed; i++)
            {
                float x = 62 + i * 11, y = 8 - i % 3 * 4;
                Oval(c, x, y, 8, 3, Hex("#6B8A5A"));
                if (i % 2 == 0)
                    Spot(c, x, y - 7, 3.4f, Hex("#D98C94"));
            }
            Planted.Leafy(c, -88, -2, .5f, Hex("#8FA86A"), 4);
        },
        ["graveyard"] = c =>
        {
            Ground(c, Hex("#A8A88C"));
            Planted.Bare(c, 74, 2, .72f, 3);
            foreach (var (x, h) in ((float, float)[])[(-58, 30), (-18, 38), (24, 28)])
            {
                Shape(c, $"{x - 24},6! {x - 10},-12 {x + 10},-12 {x + 24},6!", Hex("#9AA07A"), 2);
                Shape(c, $"{x - 8},8! {x - 8},{-h + 8} {x},{-h} {x + 8},{-h + 8} {x + 8},8!", Stone, 2.2f);
            }
        },
        ["camp"] = c =>
        {
            Ground(c, Earth, 112);
            for (int i = 0; i < 13; i++)
                Shape(c, $"{-92 + i * 15},4! {-92 + i * 15},-26! {-86 + i * 15},-36! {-80 + i * 15},-26! {-80 + i * 15},4!", Hex("#9C7A52"), 1.8f);
            Item(c, "tent", -44, -14, 62);
            Item(c, "tent", 36, -16, 54);
            Flag(c, 78, -10, 74, "寨", Hex("#3A342E"));
        },
        ["tent"] = c =>
        {
            Ground(c, Hex("#A8AC80"), 112);
            Planted.Bare(c, 70, 2, .7f, 3);
            Item(c, "tent", -16, -10, 88);
        },
        ["carriage"] = c =>
        {
            Ground(c, Earth, 112);
            At(c, -36, 2, 1.25f, () => SchoolPlaces.Cart(c, 0, 0));
            SchoolPlaces.Horse(c, 52, 4, Hex("#6E4430"));
        },
        ["ship"] = c =>
        {
            Ground(c, Lake(c), 114);
            Water(c, -110, 110, -4, 20, Deep, 8);
            Shape(c, "-84,-24! -50,-12 50,-12 92,-32! 74,6 0,12 -66,6", Wood, 2.8f);
            At(c, -12, -12, .56f, () => Hall(c, 92, 30, 3, steps: false, open: false));
            Beam(c, 40, -14, 40, -112, 5, Wood);
            Shape(c, "42,-108! 78,-100 84,-60 74,-30! 42,-26! 48,-66", Hex("#D9C49A"), 2.4f);
            for (int i = 0; i < 3; i++)
                Line(c, [46, -88 + i * 20, 80, -84 + i * 19], 1.8f, InkC.A(.5f), .1f, .1f, i);
        },
    };
}
