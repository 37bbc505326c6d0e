using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Scenery;

/// <summary>
/// What each room of the stone tower has at its wall, by the number of its kind: its name and what is told of it say the same. (0, 0) is the
/// foot of the wall; there is room for 90 to each side, and 215 above.
/// </summary>
static class TowerRooms
{
    static readonly SKColor hollow = Hex("#5E564A"), worn = Hex("#8A7F6E");

    public static readonly Dictionary<string, (Action<SKCanvas> Left, Action<SKCanvas> Right)> All = new()
    {
        ["0"] = (Echo, Echo),
        ["1"] = (static c => // whoever went through it has left a mark above
        {
            Door(c, 58, 112, hollow);
            for (int i = 0; i < 7; i++)
                Oval(c, -42 + i * 14, -124 + 5 * Hash(i), 9, 5, worn.A(.9f));
        }, static c => Row(c, -40, 4, 74, 74, "bamboohat")),
        ["2"] = (static c => Banner(c, 0, 190, "风", Hex("#8E3426")), static c =>
        {
            Oval(c, 0, -120, 66, 66, InkC);
            Oval(c, 0, -120, 60, 60, Hex("#C9D8DC"));
            for (int i = 0; i < 7; i++)
                Line(c, [-30 + i * 5, -158 + i * 13, -110, -168 + i * 18, -230 - 40 * Hash(i), -150 + i * 22], 5, SKColors.White.A(.8f), .2f, .7f, i, 2);
        }),
        ["3"] = (static c => Ladder(c, -108, 4), static c => Ladder(c, -222, -124)), // one half waits for the other
        ["4"] = (Glowing, Glowing),
        ["5"] = (static c => Carve(c, "到此一游", 45, Hex("#4A4238")), static c => Carve(c, "还在游", 45, Hex("#8E3426"))),
        ["6"] = (static c => Rock(c, 0, 6, 1.6f, 4), static c =>
        {
            using var stone = Sp("-92,6! -88,-66 -62,-86! -34,-82 -18,-54 20,-52 38,-82! 66,-88 88,-60 94,6!", closed: true);
            Wash(c, stone, worn, .5f, 16, .5f, 5);
            Outline(c, stone, 4.4f, InkC, 3, .7f);
            Line(c, "-20,-48 2,-44 24,-47", 5, SKColors.White.A(.5f), .3f, .3f);
        }),
        ["7"] = (static c => At(c, -30, 0, 2, () => Fronts.OwnThings.Broom(c, 0)), static c =>
        {
            for (int i = 0; i < 6; i++) // the last dust, in a heap
                Oval(c, -36 + i * 14, -3 - 6 * Hash(i), 16, 8, Mix(worn, Straw, Hash(i * 3)), 2);
        }),
        ["8"] = (static c => Carve(c, "坐", 96, Hex("#4A4238").A(.8f)), static c => Carve(c, "下", 96, Hex("#4A4238").A(.8f))),
        ["9"] = (Polished, Polished),
        ["10"] = (static c =>
        {
            Box(c, -92, -206, 92, -104, Hex("#4A4038"), 4);
            Letters.Write(c, "打输的", 0, -166, 36, Cream, SKTextAlign.Center, bold: true);
            Letters.Write(c, "擦地", 0, -120, 36, Cream, SKTextAlign.Center, bold: true);
            Table(c, 0, 74, "book", "brushes");
        }, static c =>
        {
            Shape(c, "-40,-54! -32,6! 32,6! 40,-54!", Hex("#8A5A3C"), 3.4f);
            Oval(c, 0, -54, 40, 10, Hex("#8FB0B4"), 1);
            Shape(c, "10,-60! 44,-58 62,-40! 60,-8 46,-10! 44,-34 16,-50", Hex("#C9BFA6"), 2.6f);
        }),
        ["11"] = (static c => Item(c, "cushion", 0, 14, 130), static c =>
        {
            Item(c, "cushion", 0, 14, 130);
            for (int i = 0; i < 3; i++) // still warm
                Line(c, [-24 + i * 24, -52, -32 + i * 24, -82, -16 + i * 24, -110, -26 + i * 24, -142], 7, SKColors.White.A(.6f), .3f, .6f, i);
        }),
        ["12"] = (Rain, static c => { Rain(c); Item(c, "umbrella", 0, 10, 124); }),
        ["13"] = (static c => // all of it would be fetched soon
        {
            Beam(c, -88, -96, 88, -96, 10, Wood);
            foreach (float x in (float[])[-84, 84])
                Beam(c, x, 4, x, -104, 11, Wood);
            foreach (var (weapon, x) in ((string, float)[])[("sword_iron", -56), ("blade_iron", -18), ("staff_wood", 20), ("spear", 58)])
                Leaning(c, weapon, x, -92, 150, -40);
        }, static c => { Row(c, -50, 6, 96, 88, "chest", "basket"); Row(c, -46, -64, 76, 0, "bundle"); }),
        ["14"] = (static c => Monk(c, "totem_0"), static c => Monk(c, "totem_3")),
        ["15"] = (Incense, static c =>
        {
            Table(c, 0, 82);
            Item(c, "mooncake_bitten", 0, -38, 62);
        }),
        ["16"] = (static c => Jars(c, -50, 46, 2), static c =>
        {
            Shape(c, "-58,-122! -88,-70 -74,-10 -46,6! 46,6! 74,-10 88,-70 58,-122!", Hex("#7A5A44"), 4.4f);
            Oval(c, 0, -122, 60, 16, InkC);
            Letters.Write(c, "米", 0, -36, 62, Cream, SKTextAlign.Center, bold: true);
        }),
        ["17"] = (static c => Row(c, 0, 6, 112, 0, "chest"), static c =>
        {
            Row(c, -44, 6, 92, 84, "chest", "chest");
            Row(c, 0, -58, 86, 0, "chest");
            for (int i = 0; i < 4; i++) // here and back
                Line(c, [-100 - i * 4, 14 + i * 13, -400, 22 + i * 16, -800, 14 + i * 13], 4, InkC.A(.3f), .1f, .2f, i);
        }),
        ["18"] = (static c => Item(c, "lamp", 0, -104, 84), static _ => { }),
        ["19"] = (static c =>
        {
            using var beam = Sp("-40,-300! 70,-300! 250,180! -110,180!", closed: true);
            Fill(c, beam, Hex("#FFF4CE").A(.6f), 18);
        }, static _ => { }),
    };

    /// <summary>One behind the other, and a step that comes from the last.</summary>
    static void Echo(SKCanvas c)
    {
        for (int i = 0; i < 4; i++)
            At(c, 0, -i * 5, 1 - i * .21f, () => Door(c, 88, 204, Mix(worn, hollow, i / 3f)));
    }

    static void Door(SKCanvas c, float half, float high, SKColor colour)
    {
        float side = -high * .6f, bend = -high * .92f;
        using var door = Sp(P($"{-half},2! {-half},{side} {-half * .6f},{bend} 0,{-high} {half * .6f},{bend} {half},{side} {half},2!"), closed: true);
        Fill(c, door, colour);
        Outline(c, door, 5, InkC.A(.8f), (int)half);
    }

    static void Ladder(SKCanvas c, float top, float foot)
    {
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 34, foot, side * 30, top - 12 * side, 9, Wood);
        for (float y = foot - 18; y > top + 12; y -= 26)
            Beam(c, -34, y, 34, y - 2, 7, Mix(Wood, Straw, .3f));
    }

    /// <summary>No lamp burns in it.</summary>
    static void Glowing(SKCanvas c)
    {
        Spot(c, 0, -110, 110, Hex("#FFEFC0").A(.75f), 40);
        Door(c, 46, 150, Hex("#FFF6DA"));
    }

    static void Carve(SKCanvas c, string words, float size, SKColor colour)
    {
        for (int i = 0; i < words.Length; i++)
            Letters.Write(c, words[i].ToString(), 0, -206 + size * .9f + i * size * 1.12f, size, colour, SKTextAlign.Center, bold: true);
    }

    /// <summary>It shows how somebody stands, and no face.</summary>
    static void Polished(SKCanvas c)
    {
        Box(c, -84, -212, 84, -4, Hex("#D9DCD4"), 4);
        Fill(c, "-70,-200! -20,-200! -62,-90!", SKColors.White.A(.6f), 3);
        Spot(c, 6, -152, 17, worn.A(.7f), 3);
        Fill(c, "-8,-132! 20,-132! 36,-96 30,-20! -16,-20! -24,-96", worn.A(.7f), 4);
        Line(c, "-10,-120 -44,-104 -24,-84", 10, worn.A(.7f), .1f, .3f);
    }

    static void Rain(SKCanvas c)
    {
        for (int i = 0; i < 26; i++)
        {
            float x = -100 + 200 * Hash(i * 3 + 1), y = -220 + 190 * Hash(i * 7 + 2);
            Line(c, [x, y, x - 7, y + 34], 3, Hex("#EAF2F6").A(.85f), .3f, .3f, i, 0);
        }
        Oval(c, 0, 8, 100, 11, Hex("#8FB0B4").A(.8f), 3);
    }

    static void Monk(SKCanvas c, string monk)
    {
        Door(c, 84, 206, hollow);
        Item(c, monk, 0, 4, 156);
    }

    static void Incense(SKCanvas c)
    {
        Item(c, "censer", 0, 6, 104);
        for (int i = 0; i < 3; i++)
            Line(c, [-14 + i * 14, -92, -22 + i * 16, -130, -4 + i * 14, -168, -16 + i * 18, -206], 6, SKColors.White.A(.5f), .3f, .7f, i);
    }
}
