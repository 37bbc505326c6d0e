using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>What the houses of the own school become when it grows.</summary>
static class GrownYards
{
    public static readonly Dictionary<string, Own> All = new()
    {
        ["kitchen-大灶房"] = new(c => // the bowls have stood in line since before dawn
        {
            Yard(c, Earth, 285);
            House(c, new(340, Wood, Hex("#8A7A5A"), Bays: 7, Open: 5, Height: 94, Roof: 66), "大灶房", () =>
            {
                Fill(c, "-116,0! -116,-30! 92,-30! 92,0!", Hex("#B98A68"));
                foreach (var (x, size) in ((float, float)[])[(-84, 1), (-14, 1.35f), (58, 1)])
                    At(c, x, 0, size, () =>
                    {
                        Fill(c, "-10,0! -10,-12 0,-18 10,-12 10,0!", Hex("#2E221C"));
                        Glow(c, 0, -5, 13);
                        Fill(c, "-20,-35! -9,-25 9,-25 20,-35!", Hex("#3D3B39"));
                        Oval(c, 0, -35, 19, 3, Cream.A(.8f));
                    });
                Row(c, -108, -54, 24, 25, "pork", "ladle", "fish", "radish", "pheasant", "ladle", "cabbage");
                Wares(c, 104, 0, "pickle");
            });
            foreach (float x in (float[])[-92, 4, 100])
                SchoolFronts.Chimney(c, x);
            for (int i = 0; i < 12; i++)
                Bowl(c, -238 + i * 18, 22 - i * .4f, .8f);
            Animal(c, "dog", -264, 28, .55f, right: true);
            Row(c, 204, 8, 44, 38, "wood", "wood");
            Row(c, 223, -16, 44, 0, "wood");
        }, Alone: true),
        ["kitchen-六根烟囱"] = new(static c => // all of them straight, as far as a tax needs it
        {
            FrontFamily.Kind(c, "kitchen", "灶房");
            foreach (float x in (float[])[-92, -58, -24, 10, 44])
                SchoolFronts.Chimney(c, x);
        }, Alone: true),
        ["storage-两层库"] = new(c => // light things above, heavy ones below; the mouse has moved back in, upstairs
        {
            Yard(c, Earth, 280);
            House(c, new(284, Night, Bays: 5, Open: 3, Height: 78, Roof: 30), inside: () =>
            {
                Shelf(c, -78, 78, -38, "ingot_iron", "pickaxe", "hammer", "bricks", "ingot_copper");
                Sacks(c, -56, 5);
                Row(c, 54, 0, 40, 0, "chest");
            });
            Storey(c, -112, new(228, Night, Bays: 5, Height: 50, Roof: 54), "两层库");
            Beam(c, 96, -150, 186, -156, 8, Wood);
            Line(c, "178,-152 178,-74", 2.4f, InkC, 0, 0);
            Line(c, "172,-152 196,-60 190,6", 2, InkC.A(.8f), 0, 0);
            At(c, 178, -42, .9f, () => Sacks(c, 0, 1, "棉"));
            Sacks(c, 214, 3);
            Wares(c, -246, 8, "chest", "salt");
            Beam(c, -186, 8, -126, -108, 6, Straw);
            Beam(c, -168, 10, -108, -106, 6, Straw);
            for (int i = 1; i < 9; i++)
                Beam(c, -186 + i * 6.6f, 8 - i * 12.9f, -168 + i * 6.6f, 10 - i * 12.9f, 4, Straw);
        }, Alone: true),
        ["training-大武场"] = new(c => // the fish have written; the letter dries
        {
            Yard(c, Hex("#CDB98F"), 292);
            Banner(c, 218, 206, "大武场", Red);
            Banner(c, -256, 206, "大武场", Indigo);
            Beam(c, -150, -40, -150, -132, 8, Wood);
            Beam(c, -74, -40, -74, -132, 8, Wood);
            Beam(c, -160, -130, -64, -130, 8, Wood);
            Spot(c, -112, -86, 34, InkC);
            Spot(c, -112, -86, 31, Lacquer);
            Spot(c, -112, -86, 24, Hex("#D9B98A"));
            for (int i = 0; i < 14; i++)
                Spot(c, -112 + 27.5f * MathF.Cos(i * .449f), -86 + 27.5f * MathF.Sin(i * .449f), 1.8f, Gold);
            Weaponry(c, 112);
            Shape(c, "-220,14! -178,-48! 178,-48! 220,14!", Hex("#C4B79C"), 2.8f);
            Fill(c, "-66,-3! -56,-33! 56,-33! 66,-3!", Hex("#DDD3BC")); // here was the pit
            for (int i = 1; i < 8; i++)
                Line(c, [-178 + i * 44.5f, -47, -220 + i * 55, 13], 1.8f, InkC.A(.4f), 0, 0);
            foreach (float y in (float[])[-33, -3])
                Line(c, [-187 + (y + 33) * -.7f, y, 187 + (y + 33) * .7f, y], 1.8f, InkC.A(.4f), 0, 0);
            foreach (float x in (float[])[-162, 162])
                SchoolFronts.Dummy(c, x, -8);
            Line(c, "-34,-36 -34,-92", 5, Wood, 0, 0);
            Line(c, "34,-36 34,-92", 5, Wood, 0, 0);
            Line(c, "-34,-90 0,-84 34,-90", 1.8f, InkC, 0, 0);
            Shape(c, "-13,-86! 13,-86! 14,-54 10,-50! -12,-52!", Cream, 1.8f);
            Line(c, "-7,-78 7,-78", 2, Indigo.A(.6f));
            Line(c, "-7,-70 4,-70", 2, Indigo.A(.6f));
            for (int i = 0; i < 3; i++)
                Line(c, [-6 + i * 7, -46 + i % 2 * 5, -6 + i * 7, -39 + i % 2 * 5], 2.6f, Lake(c), .2f, .2f);
            Oval(c, 0, -26, 17, 4, Lake(c).A(.8f));
            Animal(c, "crane", 34, -92, .5f, right: true);
        }, Alone: true),
        ["mainhall-长桌堂"] = new(c => // the table is longer than the hall
        {
            Yard(c, Earth, 292);
            House(c, new(330, Wood, Bays: 7, Open: 5, Height: 96, Roof: 74), inside: () =>
            {
                Row(c, 0, -40, 46, 0, "painting");
                Chair(c, 0);
            });
            At(c, 3, -100, 1, () => Board(c, 0, 0, "长桌堂"), 1, 2.6f);
            string[] dishes =
                ["ricebowl", "fish", "ricebowl", "vegetables", "ricebowl", "soup", "ricebowl", "roastchicken", "ricebowl", "tofu", "ricebowl", "dumplings"];
            SKColor[] woods = [Hex("#9A6A45"), Hex("#C79A68"), Hex("#5A3426"), Hex("#B0845A"), Hex("#7D4A36")];
            for (int i = 0; i < 5; i++)
            {
                float x = -276 + i * 110;
                foreach (float leg in (float[])[8, 100])
                    Beam(c, x + leg, 10, x + leg, -30, 6, woods[i]);
                Box(c, x, -38 + i % 2 * 2, x + 112, -29, woods[i], 2.2f);
            }
            Row(c, -254, -37, 26, 46, dishes);
        }, Alone: true),
    };

    /// <summary>Half a tone apart. Its leaves are <see cref="GateLeaves"/>.</summary>
    public static void BellGate(SKCanvas c, string sign)
    {
        Yard(c, Earth, 285);
        Growths.Beside(c, -224, 2, .88f, 5, Growths.Pine);
        Growths.Beside(c, 226, 3, .8f, 7, Growths.Pine);
        for (int i = 0; i < 4; i++)
            Box(c, -62 - i * 9, -20 + i * 7, 62 + i * 9, -13 + i * 8, Mix(Stone, SKColors.White, i * .08f), 2);
        foreach (float x in (float[])[-164, -60, 60, 164])
        {
            Beam(c, x, -8, x, x is > -70 and < 70 ? -160 : -122, 13, c.Told.Manner.Wood ?? Red);
            Shape(c, P($"{x - 14},4! {x - 12},-20! {x + 12},-20! {x + 14},4!"), Hex("#A8A08E"), 2.2f);
        }
        Beam(c, -178, -108, 178, -108, 10, Wood);
        GreatBell(c, -112, -102, 1);
        GreatBell(c, 112, -102, .8f);
        foreach (int side in (int[])[-1, 1])
            At(c, side * 116, 0, 1, () => Eaves(c, 112, -118, 36, RoofTile, 4));
        Eaves(c, 158, -156, 50, RoofTile, 5);
        if (sign != "")
            Board(c, 0, -132, sign, 27);
    }

    /// <summary>An empty one.</summary>
    static void Bowl(SKCanvas c, float x, float y, float size) => At(c, x, y, size, () =>
    {
        Shape(c, "-11,-11! -8,-3 -4,0! 4,0! 8,-3 11,-11!", Hex("#5D7FA0"), 1.8f);
        Oval(c, 0, -11, 11, 3.4f, InkC);
        Oval(c, 0, -11, 9, 2.2f, Cream);
    });

    static void GreatBell(SKCanvas c, float x, float y, float size) => At(c, x, y, size, () =>
    {
        Line(c, "0,-4 0,10", 5, InkC, 0, 0);
        Shape(c, "-14,12 0,4 14,12 24,36 27,62! 34,70! -34,70! -27,62! -24,36", Hex("#A8823E"), 2.8f);
        foreach (string band in (string[])["-21,30 0,33 21,30", "-26,56 0,60 26,56"])
            Line(c, band, 2.4f, InkC.A(.6f), 0, 0);
        Line(c, "-12,20 -17,48", 4, Cream.A(.45f), .3f, .4f);
        Spot(c, 0, 73, 5, Hex("#6E5530"));
    });
}
