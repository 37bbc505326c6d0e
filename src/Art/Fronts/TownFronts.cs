using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Where people of a town eat, drink, stay and are ruled.</summary>
static class TownFronts
{
    public static readonly Dictionary<string, Front> All = new()
    {
        ["restaurant"] = new("酒楼", (c, sign, bare) =>
        {
            Yard(c, Paving);
            Growths.Beside(c, -158, 0, 1.1f, 10);
            Banner(c, -226, 176, "酒", Red);
            House(c, new(252, Lacquer, Height: 76, Roof: 30), inside: () =>
            {
                Shelf(c, -36, 36, -40, "wine", "wine_old", "wine");
                Fill(c, "-40,0! -40,-20! 40,-20! 40,0!", Hex("#8A5A3C"));
                Row(c, -20, -19, 24, 21, "roastchicken", "braisedmeat", "wine_rice");
            });
            Storey(c, -110, new(196, Lacquer, Height: 48, Roof: 48), sign);
            foreach (float x in (float[])[-136, -66, 66, 136])
                Lantern(c, x, -82);
            if (bare)
                return;
            Jars(c, 168, 19, 3, "酒");
        }),
        ["inn"] = new("客栈", (c, sign, bare) =>
        {
            Yard(c, Earth);
            Growths.Beside(c, -216, 2, .9f, 6, Growths.Pine);
            House(c, new(256, Wood, Bays: 5, Height: 74, Roof: 30), inside: () =>
            {
                Fill(c, "-24,0! -24,-26! 24,-26! 24,0!", Hex("#8A5A3C"));
                Row(c, -12, -25, 18, 12, "key", "tea", "note");
            });
            Storey(c, -108, new(210, Wood, Bays: 5, Height: 46, Roof: 48), sign);
            Lantern(c, -52, -80);
            Lantern(c, 52, -80);
            Banner(c, 176, 150, "宿", Green);
            if (bare)
                return;
            Row(c, -112, 8, 17, 15, "boots", "boots", "boots", "boots", "boots", "boots"); // they sleep in less good order
            Animal(c, "donkey", 234, 8, .6f);
        }),
        ["teahouse"] = new("茶", (c, sign, bare) =>
        {
            Yard(c, Grass);
            Growths.Beside(c, -222, 2, 1.2f, 4, Growths.Bamboo);
            Growths.Beside(c, 232, 4, 1.1f, 9, Growths.Bamboo);
            Shelter(c, 150, 104, Thatch, sign);
            Shape(c, "-126,2! -124,-36! -74,-36! -70,2!", Hex("#B98A68"), 2.4f); // the stove never rests
            Fill(c, "-112,2! -112,-14 -98,-22 -84,-14 -84,2!", Hex("#2E221C"));
            Glow(c, -98, -6, 16);
            Item(c, "claypot", -98, -32, 42);
            Smoke(c, -100, -66, Cream);
            Table(c, -8, 42, "tea", "flatbread", "tea_flower");
            Table(c, 92, 34, "tea_red", "bun");
            Bench(c, -8, 40, 14);
            if (bare)
                return;
            Line(c, "130,-104 130,-84", 1.8f, InkC, 0, 0);
            Shape(c, "116,-62! 118,-78 130,-85 142,-78 144,-62!", Hex("#D9C08A"), 1.8f); // a guest's bird
            Spot(c, 130, -69, 5, Hex("#4E7A58"));
            for (int i = 0; i < 5; i++)
                Line(c, [120 + i * 5, -63, 121 + i * 4.6f, -78], 1.3f, InkC, 0, 0);
        }),
        ["street"] = new("长街", (c, sign, bare) =>
        {
            Yard(c, Paving, 280);
            foreach (int side in (int[])[-1, 1])
                At(c, side * 176, -6, .86f, () => House(c, new(206, side < 0 ? Wood : Indigo, side < 0 ? null : Hex("#6B665C"), Height: 84, Roof: 62, Step: 8),
                    inside: () => Row(c, -16, 0, 34, 30, side < 0 ? "grain" : "pumpkin", "basket")));
            for (int i = 0; i < 4; i++)
                Line(c, [-22 - i * 12, -4 + i * 8, 0, -5 + i * 8, 22 + i * 12, -4 + i * 8], 4.4f, Stone, .1f, .1f, i);
            Arch(c, sign);
            Lantern(c, -104, -74, .8f);
            Lantern(c, 104, -74, .8f);
            if (bare)
                return;
            Animal(c, "dog-lying", -8, 20, .62f); // carts go round him
        }),
        ["courtyard"] = new("", (c, sign, bare) =>
        {
            Yard(c, Earth);
            At(c, 0, -2, .9f, () => House(c, new(230, Wood, Bays: 5, Height: 98, Roof: 64), sign));
            foreach (int side in (int[])[-1, 1])
            {
                At(c, side * 196, 0, .78f, () => House(c, new(150, Wood, Height: 76, Roof: 56, Step: 6)));
                Row(c, side * 92, 8, 34, 0, "bonsai");
            }
            Growths.Beside(c, -112, 10, .8f, 3, Growths.Locust);
            if (bare)
                return;
            for (int i = 0; i < 5; i++) // everybody makes way for her
                Line(c, [112 + i * 22, 16, 122 + i * 22, 15], 2.4f, InkC.A(.35f), .3f, .3f, i);
            Animal(c, "chicken", 236, 16, .9f);
        }),
        ["mansion"] = new("世家", (c, sign, bare) =>
        {
            Yard(c, Paving);
            Growths.Beside(c, -176, -10, 1.15f, 3, Growths.Locust);
            Growths.Beside(c, 190, -8, 1.05f, 6, Growths.Pine);
            At(c, -120, -30, .62f, () => House(c, new(230, Lacquer, Bays: 5, Open: 0, Height: 70, Roof: 80)));
            Wall(c, -272, 272, 66);
            House(c, new(150, Lacquer, Hex("#3F4A50"), Bays: 3, Height: 92, Roof: 58), sign);
            foreach (float x in (float[])[-9, 9])
                Spot(c, x, -50, 3.4f, Gold);
            Lion(c, -108);
            Lion(c, 108, right: true);
            Lantern(c, -50, -84, .9f);
            Lantern(c, 50, -84, .9f);
        }),
        ["yamen"] = new("衙门", (c, sign, bare) =>
        {
            Yard(c, Paving);
            Growths.Beside(c, -206, 0, 1.1f, 5);
            House(c, new(300, Red, Hex("#3F4A50"), Bays: 5, Height: 90, Roof: 74), sign, () =>
            {
                Fill(c, "-26,0! -26,-22! 26,-22! 26,0!", Lacquer);
                Row(c, -12, -20, 20, 22, "brushes", "token");
            });
            Lion(c, -178);
            Lion(c, 178, right: true);
            foreach (var (x, words) in ((float, string)[])[(-112, "肃静"), (112, "回避")])
            {
                Beam(c, x, 8, x, -50, 5, Wood);
                Shape(c, P($"{x - 16},-88! {x + 16},-88! {x + 16},-36! {x - 16},-36!"), Hex("#A9402E"), 2.2f);
                for (int i = 0; i < 2; i++)
                    Letters.Write(c, words[i].ToString(), x, -66 + i * 23, 21, Cream, SKTextAlign.Center, bold: true);
            }
            // The drum for those who cry for justice; the stick is kept inside.
            if (!LooseThings.IsThere(c, new(212, -102, 264, 6)))
                return;
            Beam(c, 214, 6, 226, -54, 6, Wood);
            Beam(c, 262, 6, 250, -54, 6, Wood);
            Shape(c, "212,-76 222,-96 238,-102 254,-96 264,-76 254,-56 238,-50 222,-56", Red, 2.6f);
            Oval(c, 238, -76, 17, 18, Hex("#EBDCBA"));
        }),
        ["citygate"] = new("城门", (c, sign, bare) =>
        {
            Yard(c, Paving, 285);
            var stone = c.Told.Manner.Wall is { } wall ? Mix(Hex("#A39B88"), wall, .5f) : Hex("#A39B88");
            Box(c, -276, -92, 276, 4, stone, 2.8f);
            for (int row = 0; row < 6; row++)
                for (int i = 0; i < 12; i++)
                    Line(c, [-272 + i * 43 + row % 2 * 20, -80 + row * 15, -236 + i * 43 + row % 2 * 20, -80 + row * 15], 1.7f,
                        InkC.A(.32f), .1f, .1f, i + row);
            for (int i = 0; i < 14; i++)
                Box(c, -276 + i * 40.6f, -108, -252 + i * 40.6f, -91, stone, 2.2f);
            HighWater.Mark(c, -276, 276);
            Shape(c, "-50,5! -50,-42 -32,-70 0,-80 32,-70 50,-42 50,5!", Stone, 2.6f);
            Fill(c, "-40,5! -40,-40 -26,-62 0,-70 26,-62 40,-40 40,5!", Hex("#2F2822"));
            foreach (int side in (int[])[-1, 1])
                Shape(c, P($"{side * 40},5! {side * 40},-40! {side * 22},-48! {side * 20},3!"), Hex("#7D3A2A"), 2);
            At(c, 0, -92, 1, () => House(c, new(190, Red, Hex("#3F4A50"), Bays: 5, Open: 0, Height: 44, Roof: 50, Step: 0), sign));
            if (bare)
                return;
            Shape(c, "80,4! 80,-58! 150,-58! 150,4!", Hex("#C7A878"), 2.2f); // who is wanted
            foreach (float x in (float[])[90, 120])
            {
                Shape(c, P($"{x},-52! {x + 24},-51! {x + 23},-16! {x},-17!"), Cream, 1.5f);
                Spot(c, x + 12, -40, 5.6f, InkC.A(.75f));
                Line(c, [x + 5, -25, x + 19, -25], 2.4f, Red, 0, 0);
            }
            // three who sell umbrellas watch the clouds
            foreach (var (x, lean, colour) in ((float, float, SKColor)[])[(-190, -12, Hex("#C2694E")), (-172, 0, Indigo), (-154, 12, Mustard)])
                Umbrella(c, x, lean, colour);
        }),
        ["carriage"] = new("车马行", (c, sign, bare) =>
        {
            Yard(c, Earth, 280);
            Growths.Beside(c, -236, 0, 1.1f, 8);
            At(c, -92, -4, .96f, () => Shelter(c, 120, 100, Thatch, sign));
            for (int i = 0; i < 3; i++)
                Bale(c, -186 + i * 22, 2 - i % 2 * 15);
            Wheel(c, -20, -22, 24);
            if (bare)
                return;
            Coach(c, 70, 6);
            Animal(c, "horse", 214, 10, .82f, right: true);
            Line(c, "122,-24 170,-34 206,-40", 4, Wood, 0, 0);
        }),
        ["theatre"] = new("戏台", (c, sign, bare) =>
        {
            Yard(c, Earth);
            Shape(c, "-150,4! -142,-38! 142,-38! 150,4!", Stone, 2.6f);
            for (int i = 0; i < 9; i++)
                Line(c, [-132 + i * 33, -36, -138 + i * 34.5f, 2], 1.6f, InkC.A(.35f), 0, 0, i);
            using (var curtain = RectPath(new(-124, -124, 124, -38)))
                Wash(c, curtain, Hex("#8E3A2E"));
            for (int i = 0; i < 17; i++)
                Line(c, [-118 + i * 15, -122, -115 + i * 14.6f, -40], 2.4f, InkC.A(.32f), .1f, .1f, i);
            Row(c, -82, -46, 52, 164, "cloth_lady", "cloth_dao");
            Row(c, 0, -33, 52, 0, "zither");
            Row(c, -38, -37, 28, 76, "mask", "mask"); // beside the robes: above them they'd be somebody small
            foreach (float x in (float[])[-132, 132])
                Beam(c, x, -38, x, -130, 11, c.Told.Manner.Wood ?? Red);
            Eaves(c, 264, -122, 62, RoofTile, 5);
            Board(c, 0, -116, sign);
            foreach (float x in (float[])[-172, 172])
            {
                Beam(c, x, 4, x, -112, 5, Wood);
                Lantern(c, x + (x < 0 ? -15 : 15), -98, 1.05f);
                Line(c, [x, -111, x + (x < 0 ? -20 : 20), -111], 4, InkC, 0, 0);
            }
            if (bare)
                return;
            foreach (float x in (float[])[-206, -120, 120, 206])
                Bench(c, x, 32, 15);
            Item(c, "melonseeds", 206, -12, 22);
        }),
        ["musichouse"] = new("乐坊", (c, sign, bare) =>
        {
            Yard(c, Grass);
            SKColor rose = Hex("#A8475C");
            Growths.Beside(c, -206, 4, 1.35f, 4, Growths.Locust);
            House(c, new(252, rose, Bays: 5, Open: 3, Height: 74, Roof: 30), inside: () =>
            {
                Row(c, -48, 0, 42, 0, "painting");
                Row(c, 48, 0, 42, 0, "vase");
                Fill(c, "-34,0! -30,-14! 30,-14! 34,0!", Hex("#8A5A3C"));
                At(c, 0, -20, 1, () => Item(c, "zither", 0, 25, 50), 1, 24);
            });
            Storey(c, -108, new(196, rose, Height: 46, Roof: 48), sign);
            foreach (float x in (float[])[-128, -76, 76, 128])
                Lantern(c, x, -80, .9f, Hex("#E08A94"));
            for (int i = 0; i < 9; i++) // petals go by, in time
                Spot(c, -150 + i * 42, -24 - 34 * MathF.Sin(i * 1.1f), 2.6f, Hex("#E3A19C"));
            Animal(c, "cat", 196, 10, .8f);
        }),
        ["gambling"] = new("赌坊", (c, sign, bare) =>
        {
            Yard(c, Earth);
            Growths.Beside(c, -158, 0, 1.1f, 8);
            At(c, 0, -16, .94f, () => House(c, new(250, Lacquer, Hex("#4A3A38"), Height: 84, Roof: 66), sign, () => Row(c, 0, 0, 44, 0, "table")));
            foreach (float y in (float[])[2, 28])
                Line(c, [-230, y, 0, y + 2, 230, y], 2.6f, Cream, 0, 0);
            // the hare has not come today
            foreach (var (x, number, colour) in ((float, string, SKColor)[])[(-150, "一", Red), (-30, "二", Indigo), (128, "三", Green)])
            {
                Animal(c, "tortoise", x, 18, .84f);
                if (!LooseThings.IsThere(c, new(x - 1, -30, x + 20, -4)))
                    continue;
                Shape(c, P($"{x - 1},-4! {x - 1},-30! {x + 20},-26! {x + 20},-10! {x + 1},-12!"), colour, 1.6f);
                Letters.Write(c, number, x + 10, -13, 13, Cream, SKTextAlign.Center, bold: true);
            }
            Beam(c, -222, 30, -222, -44, 5, Wood);
            Shape(c, "-220,-44! -186,-38! -190,-26 -186,-16! -220,-18!", Red, 2);
            Letters.Write(c, "终", -204, -24, 17, Cream, SKTextAlign.Center, bold: true);
        }),
    };

    /// <summary>An arch over a street, with the street's name.</summary>
    static void Arch(SKCanvas c, string sign)
    {
        var wood = c.Told.Manner.Wood ?? Red;
        foreach (float x in (float[])[-62, 62])
        {
            Beam(c, x, 5, x, -118, 11, wood);
            Box(c, x - 11, -16, x + 11, 5, Stone, 2.2f);
        }
        Beam(c, -72, -92, 72, -92, 10, wood);
        Eaves(c, 132, -114, 36, RoofTile, 5);
        Board(c, 0, -103, sign);
    }

    public static void Wheel(SKCanvas c, float x, float y, float r)
    {
        LooseThings.Tell(c, new(x - r, y - r, x + r, y + r));
        using var rim = OvalPath(x, y, r, r);
        for (int i = 0; i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
            Line(c, [x - cos * r, y - sin * r, x + cos * r, y + sin * r], 4, Wood, 0, 0);
        }
        Outline(c, rim, r * .34f, InkC, 3, .1f);
        Outline(c, rim, r * .17f, Hex("#C79A68"), 3, .1f);
        Spot(c, x, y, r * .24f, InkC);
    }

    public static void Coach(SKCanvas c, float x, float y) => At(c, x, y, 1, () =>
    {
        Oval(c, 0, 0, 62, 7, InkC.A(.25f), 4);
        Shape(c, "-52,-28! -46,-40! 52,-40! 58,-28!", Wood, 2.4f);
        Shape(c, "-44,-40! -46,-84 -20,-98 20,-98 48,-84 46,-40!", Hex("#C2AE84"), 2.6f);
        Shape(c, "-18,-40! -18,-76! 14,-78! 14,-40!", Indigo, 2);
        Line(c, "-2,-76 -4,-42", 1.8f, InkC.A(.5f));
        Wheel(c, -30, -17, 18);
        Wheel(c, 34, -17, 18);
    });

    public static void Bale(SKCanvas c, float x, float y)
    {
        if (!LooseThings.IsThere(c, new(x - 17, y - 18, x + 17, y)))
            return;
        Shape(c, P($"{x - 16},{y}! {x - 17},{y - 17}! {x + 16},{y - 18}! {x + 17},{y}!"), Hex("#D2B25E"), 2);
        for (int i = 0; i < 5; i++)
            Line(c, [x - 12 + i * 5, y - 15 + 4 * Hash(i), x - 8 + i * 5, y - 4], 1.6f, Wood.A(.7f), .2f, .3f, i);
        Line(c, [x, y - 18, x, y], 2.4f, Wood, 0, 0);
    }
}
