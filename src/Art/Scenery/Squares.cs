using Songfeng.Art.Fronts;
using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Scenery;

/// <summary>
/// The middle of a town: its land, and what belongs to this town alone. "scene_street-linjiang_spring" is a street, with the id of the town behind it.
/// </summary>
static class Squares
{
    /// <param name="Floor">What lies in the ground between those who stand there.</param>
    /// <param name="Corners">What stands before them, at both sides.</param>
    public readonly record struct Square(string Land, Pavement Floor, Corners.Arrangement Corners);

    static readonly SKColor iron = Hex("#5E6468");

    /// <summary>What burns in the corners all night: the lamp of a boat, those that wait for their night, and a fire under porridge.</summary>
    static readonly Dictionary<string, (float X, float Y, float Size)[]> lights = new()
    {
        ["street-linjiang"] = [(147, 652, 1)], ["river-oucheng"] = [(1565, 706, 1.6f), (1638, 734, 1.6f), (1710, 706, 1.6f)],
        ["village-zhoushan"] = [(136, 740, 2.4f)],
    };

    /// <summary>By the land and the id of the town.</summary>
    public static readonly Dictionary<string, Square> All = new()
    {
        ["street-linjiang"] = new("street", Pavings.Floods, new("eaves", static (c, _) =>
        {
            Gauge(c, -112);
            foreach (float x in (float[])[-36, 84]) // it has been ready since
                Bench(c, x, 24, 20);
            At(c, 26, -30, .86f, () => Boat(c, 0, 0, hull: Hex("#B4573E"), ashore: true));
        }, static (c, _) => { Measure(c, -70, 6, 1.25f, Cream, "斗"); Sacks(c, 22, 3); })),

        ["river-oucheng"] = new("river", Pavings.LotusRoot, new("willow", Basin, static (c, _) =>
        {
            Beam(c, -132, 6, -132, -150, 7, Wood);
            Beam(c, 36, 6, 36, -150, 7, Wood);
            Beam(c, -146, -142, 50, -142, 7, Wood);
            foreach (var (i, x) in ((float[])[-104, -48, 8]).Index()) // they wait for the night on which they may swim
            {
                Line(c, [x, -140, x, -108 + i % 2 * 22], 2, InkC, 0, 0);
                Item(c, "lotuslamp", x, -58 + i % 2 * 22, 54);
            }
        })),

        ["village-xiemaji"] = new("village", Pavings.Course, new("awning", static (c, _) =>
        {
            Rail(c, -130, 130);
            foreach (var (x, colour) in ((float, SKColor)[])[(-84, Red), (0, Hex("#C09A5A")), (84, Indigo)])
                Saddle(c, x, -44, colour);
        }, static (c, _) => { LandFronts.Trough(c, -96); Bales(c, -10); })),

        ["village-zhifei"] = new("village", Pavings.Copybook, new("bamboo", static (c, _) =>
        {
            Shape(c, "-140,-20! -128,8! 96,8! 108,-20!", Hex("#4A5058"), 3);
            Oval(c, -16, -20, 124, 17, InkC);
            Oval(c, -16, -20, 116, 13, Hex("#6A727A"));
            Oval(c, -46, -19, 66, 8, Hex("#1E1D1C"));
            Beam(c, [16, -26, 84, -150], 17, 14, Hex("#C79A68"), 0, 0); // for whoever made the greatest mistake
            Shape(c, "-18,-16! 2,-44 10,-54! 30,-43! 24,-30 6,-14!", Hex("#2B2825"), 2);
        }, static (c, _) =>
        {
            Shape(c, "-120,-58! -106,8! -24,8! -10,-58!", Straw, 2.6f);
            for (int i = 0; i < 5; i++)
                Line(c, [-117 + i * 3, -46 + i * 12, -13 - i * 3, -46 + i * 12], 2, InkC.A(.4f), 0, 0, i);
            for (int i = 0; i < 8; i++) // thrown away, and not yet for good
                At(c, -106 + i * 12, -62 - i % 3 * 13, 1, () => Shape(c, "-15,8! -17,-9! -2,-14! 14,-10! 17,7! 2,12!", Cream, 2), 1, i * 47);
            Papers(c, 24, 4, 7, Cream);
        })),

        ["village-zhoushan"] = new("village", Pavings.Bowls, new("leaves", static (c, _) =>
        {
            Pot(c, -46, 2);
            Leaning(c, "ladle", 82, -2, 96, 24);
        }, static (c, _) =>
        {
            foreach (var (x, count) in ((float, int)[])[(-116, 8), (-58, 12), (0, 5)])
                for (int i = 0; i < count; i++)
                    Shape(c, P($"{x - 26 + i % 3},{-13 - i * 11}! {x - 14},{4 - i * 11}! {x + 14},{4 - i * 11}! {x + 26 + i % 3},{-13 - i * 11}!"),
                        i % 4 == 2 ? Hex("#8FA9B4") : Cream, 2);
        })),

        ["mountain-manshan"] = new("mountain", Pavings.Go, new("pine", Sundial, static (c, _) =>
        {
            foreach (float x in (float[])[-128, 20])
                Shape(c, P($"{x - 20},-30! {x - 25},-12 {x - 20},6! {x + 20},6! {x + 25},-12 {x + 20},-30!"), Stone, 2.4f);
            Shape(c, "-76,6! -66,-46! -40,-46! -30,6!", Stone, 2.4f);
            Shape(c, "-102,-58! -98,-44! -8,-44! -4,-58!", Mix(Stone, SKColors.White, .2f), 2.6f);
            Item(c, "gourd", -34, -58, 38);
            Item(c, "tea", -74, -58, 28);
            for (int i = 0; i < 13; i++) // it was cleared away once
                Spot(c, -128 + i % 3 * 74 + 32 * (Hash(i + 4) - .5f), 2 - 26 * Hash(i), 5, Hex("#7F9450").A(.8f));
        })),

        ["river-dijiudu"] = new("river", Pavings.Coil, new("stern", static (c, _) =>
        {
            At(c, -62, 2, 2.3f, () => Anchor(c, 0, 0, 17));
            for (int i = 0; i < 5; i++)
            {
                using var turn = OvalPath(66, -2 - i * 10, 52 - i * 2, 13);
                Outline(c, turn, 11, InkC, i + 1, .1f);
                Outline(c, turn, 7, Hex("#D2B27C"), i + 1, .1f);
            }
        }, static (c, _) =>
        {
            foreach (var (i, colour) in ((SKColor[])[Red, Indigo, Mustard, Green, Cream]).Index()) // who has one has a boat
            {
                float x = -140 + i * 34, high = 128 - i % 2 * 26;
                Beam(c, x, 6, x, -high, 5, Wood);
                Shape(c, P($"{x + 2},{-high}! {x + 34},{-high + 9} {x + 30},{-high + 26}! {x + 2},{-high + 34}!"), colour, 2);
            }
        })),

        ["mountain-chizhen"] = new("mountain", Pavings.Sword, new("leaves", static (c, _) =>
        {
            foreach (var (x, y, lean) in ((float, float, float)[])[(-86, -40, -24), (-40, -62, -6), (8, -66, 14), (56, -44, 31), (96, -20, 44)])
                At(c, x, y, 1.1f, () => Blade(c, 0, 0, lean));
            Shape(c, "-150,8! -120,-18 -84,-46 -36,-68 6,-70 52,-50 92,-24 132,8!", Hex("#6E5450"), 3); // what became of those that failed
            for (int i = 0; i < 16; i++)
                Line(c, [-100 + i * 13, -6 - 34 * Hash(i), -86 + i * 13, -12 - 34 * Hash(i)], 4, Mix(iron, Hex("#C86A44"), Hash(i + 3)), .2f, .3f, i);
        }, static (c, _) =>
        {
            At(c, -86, 4, 1.7f, () => ShopThings.Anvil(c, 0, 0));
            Vat(c, 22);
        })),

        ["forest-kuye"] = new("forest", Pavings.TwoHalves, new("bamboo", static (c, _) =>
        {
            foreach (var (x, word, colour) in ((float, string, SKColor)[])[(-80, "药", Hex("#6E9A5C")), (50, "毒", Hex("#7E5A96"))])
            {
                Shape(c, P($"{x - 34},-104! {x - 58},-78 {x - 60},-34 {x - 40},8! {x + 40},8! {x + 60},-34 {x + 58},-78 {x + 34},-104!"), colour, 3);
                Shape(c, P($"{x - 40},-118! {x - 40},-100! {x + 40},-100! {x + 40},-118!"), Mix(colour, InkC, .4f), 2.4f);
                Oval(c, x, -46, 27, 28, Cream);
                Letters.Write(c, word, x, -32, 40, InkC, SKTextAlign.Center, bold: true);
            }
        }, static (c, _) => ShopThings.Trays(c, -58))),

        ["village-lujia"] = new("village", Pavings.Horseshoe, new("leaves", static (c, _) =>
        {
            foreach (float x in (float[])[-128, 118])
                Beam(c, x, 6, x, -130, 10, Wood);
            foreach (var (row, y) in ((float[])[-122, -66]).Index())
            {
                Beam(c, -140, y, 130, y, 8, Wood);
                for (int i = 0; i < 5; i++) // nine generations of them
                    if (row == 0 || i < 4)
                        At(c, -94 + i * 47 + row * 22, y + 46, 1.6f, () => Shoe(c, 0, 0));
            }
        }, static (c, _) => { Bales(c, -112); TownFronts.Wheel(c, 34, -36, 38); })),

        ["street-sanfen"] = new("street", Pavings.Abacus, new("wall", static (c, _) =>
        {
            Beam(c, -20, 8, -20, -126, 10, Wood);
            Shape(c, "-60,8! -46,-8! 6,-8! 20,8!", Stone, 2.4f);
            Steelyard(c, -4, -126, 1.6f); // the guest stands on the one side, his word on the other
        }, static (c, _) => { Lion(c, -86); Item(c, "chest", 18, 6, 76); })),
    };

    public static void Shine(SKCanvas c, string ground)
    {
        foreach (var (x, y, size) in lights.FirstOrDefault(square => ground.StartsWith($"scene_{square.Key}_", StringComparison.Ordinal)).Value ?? [])
        {
            Spot(c, x, y, 30 * size, Hex("#F2B35A").A(.5f), 12 * size);
            Spot(c, x, y, 9 * size, Hex("#FFD98A").A(.9f), 4 * size);
        }
    }

    /// <summary>How high the water stood.</summary>
    static void Gauge(SKCanvas c, float x)
    {
        Box(c, x - 30, -8, x + 30, 8, Stone, 2.6f);
        Box(c, x - 19, -130, x + 19, -6, Mix(Stone, SKColors.White, .3f), 3);
        Fill(c, P($"{x - 17},-92! {x + 17},-94! {x + 17},-8! {x - 17},-8!"), Hex("#C08E5C").A(.55f));
        for (int i = 0; i < 5; i++)
            Line(c, [x - 17, -80 + i * 16, x - (i % 2 == 0 ? 0 : 8), -80 + i * 16], 2.4f, InkC.A(.8f), 0, 0, i);
        Line(c, [x - 24, -93, x + 24, -93], 6, Red, 0, 0);
        Letters.Write(c, "水", x, -102, 24, Red, SKTextAlign.Center, bold: true);
    }

    /// <summary>The lake, for those who have no time to go there.</summary>
    static void Basin(SKCanvas c, Season s)
    {
        Shape(c, "-150,-30! -132,10! 122,10! 140,-30!", Mix(Stone, SKColors.White, .3f), 3);
        Oval(c, -5, -30, 146, 23, InkC);
        Oval(c, -5, -30, 139, 19, Hex("#E4E0D2"));
        Oval(c, -5, -29, 126, 15, Lake(c));
        c.Tell(c.Told with { IsBlossomTime = s.Name == "summer" }, () =>
        {
            foreach (var (x, y, size) in ((float, float, float)[])[(-84, -28, 2), (-22, -34, 2.6f), (44, -26, 1.9f), (92, -32, 1.5f)])
                Lotus(c, x, y, size);
        });
    }

    /// <summary>It lies in the shade of the pine. Nobody has asked it for years.</summary>
    static void Sundial(SKCanvas c, Season s)
    {
        Shape(c, "-64,8! -50,-14! 50,-14! 64,8!", Stone, 2.6f);
        Shape(c, "-26,-12! -20,-50! 20,-50! 26,-12!", Stone, 2.6f);
        At(c, 0, -74, .96f, () =>
        {
            Oval(c, 0, 5, 67, 46, InkC);
            Oval(c, 0, 5, 63, 42, Mix(Stone, InkC, .2f));
            Oval(c, 0, 0, 63, 42, Mix(Stone, SKColors.White, .35f));
            for (int i = 0; i < 12; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
                Line(c, [46 * cos, 30 * sin, 57 * cos, 38 * sin], 3, InkC.A(.7f), 0, 0, i);
            }
            Beam(c, 0, 0, 24, -44, 6, Hex("#C29A4B"));
        }, 1, -14);
        for (int i = 0; i < 22; i++)
            Spot(c, -58 + i * 5.4f, 4 - 58 * Hash(i * 3) * Hash(i), 6, Hex("#7F9450").A(.75f));
    }

    /// <summary>Over the rail, with its blanket and a stirrup.</summary>
    static void Saddle(SKCanvas c, float x, float y, SKColor blanket) => At(c, x, y, 1, () =>
    {
        Shape(c, "-27,-4! -30,30! 30,30! 27,-4!", blanket, 2.4f);
        Line(c, "-27,23 27,23", 3, Cream, 0, 0);
        Shape(c, "-13,-4! -15,18 0,25 15,18 13,-4!", Hex("#9A6238"), 2.2f);
        Shape(c, "-34,0! -38,-20 -31,-27 -24,-16 -6,-9 14,-12 26,-30 35,-26 34,0!", Hex("#7A4630"), 2.6f);
        Line(c, "0,20 0,34", 3, InkC, 0, 0);
        using var stirrup = OvalPath(0, 41, 7, 8);
        Outline(c, stirrup, 4, iron);
    });

    static void Bales(SKCanvas c, float x)
    {
        foreach (var (aside, high) in ((float, float)[])[(0, 0), (34, 0), (68, 0), (17, 18), (51, 18), (34, 36)])
            TownFronts.Bale(c, x + aside, 6 - high);
    }
}
