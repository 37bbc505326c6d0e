namespace Songfeng.Art.Places;

/// <summary>Woods, water and mountains, and what lies under them.</summary>
static class WildPlaces
{
    static readonly SKColor slate = Hex("#7C8488"), foot = Hex("#B8AB92");

    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["woods"] = c =>
        {
            Ground(c, Grass, 110);
            PineTree(c, -58, -4, .62f, 3);
            LeafTree(c, -18, -8, .66f, Spring, 5);
            PineTree(c, 26, -2, .76f, 8);
            LeafTree(c, 70, 0, .62f, Olive, 7);
            LeafTree(c, -84, 4, .5f, Hex("#6B8A5A"), 9);
            Rock(c, 4, 6, .34f, 3);
        },
        ["pinewoods"] = c =>
        {
            Ground(c, Grass, 110);
            foreach (var (x, y, s) in ((float, float, float)[])[(-74, -4, .62f), (72, -6, .6f), (-30, -6, .8f), (32, 0, .84f), (-4, 6, .5f)])
                PineTree(c, x, y, s, (int)x + 100);
        },
        ["bamboowoods"] = c =>
        {
            Ground(c, Grass, 110);
            for (int i = 0; i < 5; i++)
                Bamboo(c, -76 + i * 38, i % 2 * 4, .74f, 5, i * 3 + 1);
            Rock(c, 16, 10, .34f, 3);
        },
        ["peachwoods"] = c =>
        {
            Ground(c, Grass, 110);
            foreach (var (x, y, s) in ((float, float, float)[])[(-66, -4, .8f), (-18, -8, .94f), (34, -2, .84f), (80, 2, .66f)])
                Peach(c, x, y, s, (int)x + 90);
            for (int i = 0; i < 14 && c.IsBlossomTime; i++)
                Spot(c, -80 + 160 * Hash(i), 2 + 10 * Hash(i + 5), 1.8f, Hex("#E3A19C"));
        },
        ["flowers"] = c =>
        {
            Ground(c, Grass, 112);
            for (int i = 0; i < 46; i++)
            {
                float x = -90 + 180 * Hash(i), y = 8 - 24 * Hash(i + 9);
                Line(c, [x, y, x + 1, y - 10], 1.8f, c.Grown("#6B8A4E"), 0, .3f, i);
                if (c.HasSnowed)
                    continue;
                Spot(c, x + 1, y - 12, 3.2f, (i % 4) switch { 0 => Red, 1 => Hex("#E3A19C"), 2 => Hex("#D9A441"), _ => Cream });
            }
            Planted.Leafy(c, 78, -10, .5f, Spring, 5);
        },
        ["road"] = c =>
        {
            Ground(c, Grass, 112);
            Fill(c, "-40,16! 4,4 -16,-8 10,-20! 26,-20! 12,-8 48,4 30,16!", Hex("#D6BD8C"), 1);
            Line(c, "-36,14 6,4 -12,-8 12,-19", 2, InkC.A(.3f));
            Line(c, "30,14 46,4 14,-8 26,-19", 2, InkC.A(.3f));
            Planted.Pine(c, -66, 0, .62f, 4);
            Planted.Leafy(c, 74, 0, .56f, Olive, 7);
            Shape(c, "40,4! 40,-26! 58,-26! 58,4!", Stone, 2);
            Line(c, "49,-20 49,-4", 2.4f, Red, .1f, .2f);
        },
        ["roadblock"] = c =>
        {
            Oval(c, 0, 2, 98, 9, InkC.A(.24f), 5);
            Line(c, "14,6 14,-104", 4.4f, InkC, 0, 0);
            At(c, 14, -104, 1, () =>
            {
                Shape(c, "1,2! 20,-4 40,6! 36,22 42,44! 22,38 1,46!", Hex("#33302E"), 2);
                Brush.Letters.Write(c, "钱", 20, 30, 24, Cream, SKTextAlign.Center, bold: true);
            });
            foreach (float x in (float[])[-70, -36, 2, 40])
            {
                Beam(c, x - 13, 6, x + 15, -36, 6.4f, Wood);
                Beam(c, x + 13, 6, x - 15, -36, 6.4f, Wood);
            }
            Line(c, "-94,-10 -30,-17 40,-15 92,-21", 22, InkC, .02f, .02f, 4, 1);
            Line(c, "-94,-10 -30,-17 40,-15 92,-21", 18, Mix(Bark, Wood, .35f), .02f, .02f, 4, 1);
            for (int i = 0; i < 12; i++)
                Line(c, [-84 + i * 14, -16 + 7 * Hash(i), -74 + i * 14, -17 + 8 * Hash(i)], 2, InkC.A(.5f), .2f, .4f, i);
            Oval(c, -92, -10, 6, 10, InkC);
            Oval(c, -92, -10, 4, 7.6f, Hex("#E0C79A"));
            Oval(c, -92, -10, 1.8f, 3.6f, Mix(Wood, Straw, .4f));
            Line(c, "-20,-24 -14,-42 -22,-52", 5, InkC, 0, .5f);
            Needles(c, -22, -50, 13, 5, Pine);
            Needles(c, 76, -30, 16, 8, Pine);
            Needles(c, 90, -24, 15, 2, Pine);
        },
        ["mountain"] = c =>
        {
            Mountain(c, -108, 108, 8, "-44,84,56 12,112,66 62,70,54", Hex("#587A82"), foot, .9f, 7, 0, .8f, trees: true);
            Ground(c, Grass, 96);
            Planted.Pine(c, -80, 4, .4f, 4);
            Planted.Pine(c, 84, 4, .36f, 6);
        },
        ["snowpeak"] = c =>
        {
            Mountain(c, -108, 108, 8, "-40,78,56 16,116,64 66,66,50", Hex("#8FA6B4"), Hex("#E4E6E2"), .9f, 9, 0, .8f);
            Fill(c, "16,-114! 4,-96 10,-90 16,-98 24,-88 30,-94!", Cream.A(.95f), 1);
            Ground(c, Snowy, 100);
            Planted.Bare(c, -82, 4, .42f, 5);
        },
        ["cave"] = c =>
        {
            Mountain(c, -104, 104, 6, "-20,92,84 54,66,52", slate, foot, .95f, 17, 0, .6f);
            Ground(c, Hex("#B9A88C"), 100);
            Shape(c, "-36,4! -34,-24 -18,-44 6,-46 24,-28 28,4!", Hex("#2B2520"), 4);
            Rock(c, 44, 6, .4f, 3);
            Rock(c, -54, 6, .34f, 5);
        },
        ["waterfall"] = c =>
        {
            Mountain(c, -104, 104, 4, "-46,96,62 46,104,64", Hex("#587A82"), foot, .92f, 5, 0, .7f, trees: true);
            Fill(c, "-10,-70! 12,-72! 14,-30 20,4! -18,4! -12,-30", Cream, 1);
            for (int i = 0; i < 6; i++)
                Line(c, [-8 + i * 4, -66, -9 + i * 4.6f, -30, -12 + i * 6, 2], 1.8f, Deep.A(.45f), .2f, .3f, i, 1);
            Oval(c, 0, 6, 66, 12, Lake(c), 3);
            Mist(c, 0, 2, 34, 5, Cream, .9f, 5);
            Rock(c, -50, 12, .34f, 2);
            Rock(c, 50, 12, .4f, 4);
        },
        ["lake"] = c =>
        {
            Ground(c, Grass, 116);
            Shape(c, "-84,0 -52,-16 10,-20 66,-14 88,0 52,12 -40,14", Lake(c), 2);
            Water(c, -70, 40, -10, 10, Deep, 4);
            foreach (float x in (float[])[-78, -72, -66, 70, 76])
                Line(c, [x, 6, x + 2, -14, x + 4, -28], 2.4f, c.Grown("#6B8A4E"), 0, .5f, (int)x + 100);
            Planted.Leafy(c, 88, -6, .56f, Hex("#8FA86A"), 4);
        },
        ["riverbank"] = c =>
        {
            Ground(c, Grass, 114);
            Fill(c, "-100,-2 -40,-10 20,-4 100,-14 96,12 0,16 -96,12", Lake(c), 4);
            Water(c, -96, 70, -2, 14, Deep, 9);
            Planted.Leafy(c, -64, -10, .66f, Hex("#8FA86A"), 3);
            for (int i = 0; i < 7; i++)
                Line(c, [46 + i * 6, 0, 48 + i * 6, -18, 52 + i * 7, -30 - 6 * Hash(i)], 2.6f, Hex("#9A9A5A"), 0, .4f, i);
            Rock(c, 10, 2, .34f, 6);
        },
        ["marsh"] = c =>
        {
            Ground(c, Hex("#8F9A7A"), 114);
            foreach (var (x, y, r) in ((float, float, float)[])[(-50, 2, 34), (30, -4, 40), (76, 8, 22)])
                Oval(c, x, y, r, r * .24f, Hex("#6E7F72"), 2);
            for (int i = 0; i < 24; i++)
            {
                float x = -88 + i * 7.6f;
                Line(c, [x, 8, x + 2, -10, x + 8 * (Hash(i) - .5f), -26 - 16 * Hash(i + 2)], 2.4f, Hex("#5E6B48"), 0, .5f, i);
            }
            Planted.Bare(c, 52, 0, .6f, 6);
            Mist(c, 0, -12, 80, 4, Cream, .7f, 6);
        },
        ["hotspring"] = c =>
        {
            Ground(c, Grass, 108);
            Shape(c, "-60,4 -36,-12 20,-14 60,-4 48,10 -30,12", Hex("#9FC4C0"), 2.4f);
            foreach (var (x, y, s) in ((float, float, float)[])[(-62, 6, .4f), (-34, -8, .34f), (58, 2, .44f), (14, -10, .3f)])
                Rock(c, x, y, s, (int)x + 80);
            Smoke(c, -14, -12, Hex("#B9C4C0"));
            Smoke(c, 14, -14, Hex("#B9C4C0"));
            Planted.Leafy(c, 84, 0, .5f, Spring, 4);
        },
        ["island"] = c =>
        {
            Ground(c, Lake(c), 116);
            Water(c, -110, 100, -6, 18, Deep, 5);
            Mountain(c, -76, 76, 4, "-14,58,56 36,38,38", Hex("#6D8A6B"), Hex("#C1AE80"), .95f, 6, 0, .6f);
            Planted.Pine(c, -30, -2, .46f, 3);
            Planted.Leafy(c, 34, 0, .4f, Olive, 5);
            Line(c, "-74,4 0,8 74,4", 5, Hex("#D9C49A"), .2f, .2f);
        },
        ["desert"] = c =>
        {
            Ground(c, Hex("#D9BE86"), 114);
            Shape(c, "-100,6! -60,-22 -26,-30! 4,-10 40,6!", Hex("#DDC48E"), 1.8f);
            Shape(c, "-20,8! 30,-20 62,-26! 84,-6 104,8!", Hex("#D2B478"), 1.8f);
            Planted.Bare(c, 74, 4, .44f, 7);
            Item(c, "bone", -64, 14, 24);
        },
        ["tunnel"] = c =>
        {
            Ground(c, Hex("#8C8676"), 100);
            Shape(c, "-70,6! -72,-50 -40,-76 0,-82 40,-76 72,-50 70,6!", Hex("#6E6A62"), 3);
            Shape(c, "-38,6! -36,-34 -14,-54 14,-54 36,-34 38,6!", Hex("#26221E"), 2.4f);
            Item(c, "torch", -54, -14, 26);
            Item(c, "torch", 54, -14, 26);
        },
        ["stoneroom"] = c =>
        {
            Ground(c, Hex("#8C8676"), 104);
            Shape(c, "-82,6! -82,-66! 82,-66! 82,6!", Hex("#8A857A"), 3);
            for (int row = 0; row < 5; row++)
                Line(c, [-80, -54 + row * 13, 80, -54 + row * 13], 1.8f, InkC.A(.35f), 0, 0, row);
            Shape(c, "-22,6! -22,-44! 22,-44! 22,6!", Hex("#5E5A54"), 2.6f);
            Line(c, "0,-42 0,4", 2, InkC, 0, 0);
            Spot(c, -5, -18, 2.6f, Hex("#C9A24E"));
            Spot(c, 5, -18, 2.6f, Hex("#C9A24E"));
            Item(c, "torch", -52, -10, 24);
            Item(c, "chest", 54, 8, 30);
        },
        ["treasury"] = c =>
        {
            Ground(c, Hex("#8C8676"), 104);
            Shape(c, "-82,6! -78,-56 -40,-78 40,-78 78,-56 82,6!", Hex("#5E5A54"), 3);
            Glow(c, 0, -18, 48);
            Item(c, "chest", 0, 10, 48);
            Item(c, "gold", -42, 10, 28);
            Item(c, "coins", 42, 10, 30);
        },
        ["chest"] = c =>
        {
            Ground(c, Hex("#C9B98F"), 70);
            Item(c, "chest", 0, 10, 84);
        },
        ["bell"] = c => // calls to meals
        {
            Ground(c, Grass);
            foreach (float x in (float[])[-36, 36])
                Beam(c, x, 4, x, -66, 7, Red);
            Item(c, "bell", 0, -8, 50);
            Roof(c, 104, -62, 26, RoofTile, 3);
        },
        ["bowl"] = c =>
        {
            Ground(c, Hex("#A8A08E"), 70);
            Item(c, "emptybowl", 0, 10, 84);
        },
        ["unknown"] = c =>
        {
            using (var faint = new SKPaint { Color = SKColors.White.A(.62f) })
                c.SaveLayer(faint);
            Mountain(c, -70, 70, 4, "-16,64,44 26,48,40", Hex("#9AA09A"), Hex("#CBC4AE"), .8f, 13, 1, .6f);
            At(c, 4, 0, .6f, () => Hall(c, 74, 32, 3, steps: false));
            c.Restore();
            Mist(c, -20, -14, 76, 12, Hex("#EFE4CB"), .95f, 9);
            Mist(c, 34, -34, 50, 7, Hex("#EFE4CB"), .85f, 8);
        },
    };
}
