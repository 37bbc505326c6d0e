using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>What a school builds, and where people pray.</summary>
static class SchoolFronts
{
    public static readonly Dictionary<string, Front> All = new()
    {
        ["mainhall"] = new("正堂", (c, sign, bare) =>
        {
            Yard(c, Earth);
            Growths.Beside(c, -226, 0, .86f, 3, Growths.Pine);
            House(c, new(290, Wood, Bays: 5, Open: 3, Height: 92, Roof: 72), inside: () =>
            {
                Row(c, 0, -38, 46, 0, "painting");
                // From the door nobody sees how many eat there.
                Fill(c, "-120,-34! 120,-34! 120,-26! -120,-26!", Hex("#5A3426"));
                for (int i = -4; i <= 4; i++)
                    Row(c, i * 24, -33, 23, 0, "ricebowl");
            });
            At(c, 3, -96, 1, () => Board(c, 0, 0, sign), 1, 2.6f); // it hangs a little askew, and everybody is used to it
            Row(c, -178, 8, 34, 356, "censer", "bonsai");
            Growths.Beside(c, 232, 2, .95f, 4, Growths.Locust);
        }),
        ["gate"] = new("山门", (c, sign, bare) =>
        {
            Yard(c, Earth);
            Growths.Beside(c, -206, 2, 1.05f, 5, Growths.Pine);
            Growths.Beside(c, 214, 3, .94f, 7, Growths.Pine);
            for (int i = 0; i < 4; i++)
                Box(c, -58 - i * 9, -20 + i * 7, 58 + i * 9, -13 + i * 8, Mix(Stone, SKColors.White, i * .08f), 2);
            var manner = c.Told.Manner;
            foreach (float left in (float[])[-128, 54])
                manner.Bay?.Invoke(c, left + 5, left + 69, -84, 2, manner.Wood ?? Wood);
            foreach (float x in (float[])[-128, -54, 54, 128])
            {
                Beam(c, x, -8, x, x is > -60 and < 60 ? -138 : -96, 12, manner.Wood ?? Red);
                Shape(c, P($"{x - 13},4! {x - 11},-20! {x + 11},-20! {x + 13},4!"), Hex("#A8A08E"), 2.2f);
            }
            Beam(c, -140, -84, 140, -84, 9, Wood);
            foreach (int side in (int[])[-1, 1])
                At(c, side * 94, 0, 1, () => Eaves(c, 84, -92, 32, RoofTile, 4));
            Eaves(c, 140, -132, 46, RoofTile, 5);
            if (sign != "")
                Board(c, 0, -110, sign, 26);
            if (bare)
                return;
            Row(c, -170, 8, 30, 0, "basket"); // somebody counted three thousand steps and rests
        }),
        ["training"] = new("武", (c, sign, bare) => TrainingGround(c, sign, bare, isMended: false)),
        ["postyard"] = new("武", (c, sign, bare) => TrainingGround(c, sign, bare, isMended: true)),
        ["classroom"] = new("书斋", (c, sign, bare) =>
        {
            Yard(c, Grass);
            Growths.Beside(c, -230, 2, 1.2f, 6, Growths.Bamboo);
            House(c, new(286, Hex("#5E6B48"), Bays: 5, Open: 3, Height: 92, Roof: 72), sign, () =>
            {
                Box(c, -13, -70, 13, -28, Hex("#F3E9D0"), 1.8f); // what is to be learnt hangs on the wall
                for (int row = 0; row < 4; row++)
                    Line(c, [-8, -62 + row * 9, 8, -62 + row * 9], 2, InkC.A(.7f), .1f, .3f, row);
                for (int i = 0; i < 3; i++)
                {
                    Bench(c, -53 + i * 52, 22, 16);
                    Row(c, -62 + i * 52, -19, 18, 18, "notes", i == 1 ? "bun" : "brushes"); // somebody's breakfast
                }
            });
            Washing(c, 176, 278, -80, Cream, Cream, Cream);
            foreach (var (x, word) in ((float, string)[])[(196, "永"), (227, "之"), (258, "永")])
                Letters.Write(c, word, x, -53, 18, InkC, SKTextAlign.Center, bold: true);
        }),
        ["quietroom"] = new("静室", (c, sign, bare) =>
        {
            Yard(c, Grass);
            for (int i = 0; i < 5; i++)
                Bamboo(c, -236 + i * 46 + (i > 1 ? 250 : 0), i % 2 * 4, 1.15f + .1f * (i % 2), 4, i * 5 + 2);
            House(c, new(170, Hex("#5E6B48"), Thatch, Open: 0, Height: 88, Roof: 66), sign);
            Rock(c, 122, 10, .62f, 5);
            Rock(c, -126, 12, .5f, 8);
            Item(c, "incense", -70, 8, 30);
            if (bare)
                return;
            Row(c, 24, 8, 19, 15, "boots", "boots");
            Animal(c, "cat-lying", 122, -12, .7f); // says that it meditates
        }),
        ["kitchen"] = new("灶房", (c, sign, bare) =>
        {
            Yard(c, Earth);
            Growths.Beside(c, -162, 0, 1.1f, 7);
            House(c, new(256, Wood, Hex("#8A7A5A"), Bays: 5, Open: 3, Height: 90), sign, () =>
            {
                Fill(c, "-74,0! -74,-30! 10,-30! 10,0!", Hex("#B98A68"));
                foreach (float x in (float[])[-52, -14])
                {
                    Fill(c, P($"{x - 10},0! {x - 10},-12 {x},-18 {x + 10},-12 {x + 10},0!"), Hex("#2E221C"));
                    Glow(c, x, -5, 13);
                    Fill(c, P($"{x - 18},-36! {x - 8},-28 {x + 8},-28 {x + 18},-36!"), Hex("#3D3B39"));
                }
                Row(c, -48, -50, 24, 24, "mushroom", "pumpkin", "ladle", "radish");
                Row(c, 46, 0, 14, 0, "cabbage"); // no larger than a head
                Wares(c, 66, 0, "pickle");
            });
            Chimney(c, 78);
            for (int i = 0; i < 9; i++)
                Line(c, [132 + i % 2 * 6, -78 + i * 7, 129 + i % 2 * 12, -70 + i * 7], 6, Red, .2f, .6f, i);
            if (bare)
                return;
            Row(c, -170, 8, 46, 40, "wood");
            Row(c, -212, 8, 46, 40, "wood");
            Jars(c, 182, 18, 2, "水");
            Animal(c, "chicken-white", -116, 16, .8f); // too clever to go in
        }),
        ["clinic"] = new("医馆", (c, sign, bare) =>
        {
            Yard(c, Earth);
            Growths.Beside(c, -160, 0, 1.1f, 6);
            House(c, new(256, Indigo, Bays: 5, Open: 3, Height: 92), sign, () =>
            {
                At(c, 38, 0, 1, () => ShopThings.Drawers(c, 38, 74));
                Fill(c, "-70,-2! -70,-12! -14,-12! -14,-2!", Hex("#E7DDC6"));
                Fill(c, "-70,-12! -70,-18 -56,-18 -54,-12!", Cream);
                Row(c, -42, -38, 30, 0, "acupuncture");
            });
            Banner(c, -232, 160, "医", Indigo);
            if (bare)
                return;
            Item(c, "gourd_green", -172, 8, 44);
            Shape(c, "160,4! 166,-12! 262,-12! 268,4!", Hex("#C79A68"), 2.2f); // most fall off the boat: here they may practise
            Beam(c, "176,-14 206,-26 246,-26", 7, 4, Hex("#D9BE8C"), 0, 0);
            Row(c, 206, -26, 34, 0, "bandage");
        }),
        ["dispensary"] = new("药房", (c, sign, bare) =>
        {
            Yard(c, Grass);
            Growths.Beside(c, -152, 0, 1.1f, 10);
            House(c, new(240, Hex("#5E6B48"), Thatch, Bays: 5, Open: 3, Height: 90), sign, () =>
            {
                ShopThings.Drawers(c, 72, 72);
                Fill(c, "-74,0! -74,-18! 74,-18! 74,0!", Hex("#8A5A3C"));
                Row(c, -40, -17, 26, 40, "pill_red", "decoction", "pill_green");
            });
            At(c, -196, 4, 1, () => // twenty more years, then the pill is ready
            {
                if (!LooseThings.IsThere(c, new(-30, -76, 30, 2)))
                    return;
                Shape(c, "-26,-50 -30,-30 -22,-12! 22,-12! 30,-30 26,-50! 14,-62 -14,-62", Hex("#8A6A3A"), 2.6f);
                foreach (float x in (float[])[-16, 16])
                    Line(c, [x, -12, x * 1.3f, 2], 7, InkC, 0, 0);
                Fill(c, "-10,-18! -9,-34 0,-40 9,-34 10,-18!", Hex("#2E221C"));
                Glow(c, 0, -24, 10);
                Spot(c, 0, -66, 5, Hex("#8A6A3A"));
                Smoke(c, -2, -72, Cream);
            });
            ShopThings.Trays(c, 200);
        }),
        ["poisonroom"] = new("毒", (c, sign, bare) =>
        {
            Yard(c, Hex("#9A9A86"));
            DryTree(c, -216, 4, 1.25f, 5);
            House(c, new(216, Hex("#4E3A5C"), Hex("#4A4452"), Open: 0, Height: 90), sign);
            Shape(c, "-17,-50! 17,-50! 17,-30! -17,-30!", Cream, 1.7f); // a note on the door
            Letters.Write(c, "再等等", 0, -36, 10, InkC, SKTextAlign.Center, bold: true);
            Smoke(c, 64, -150, Hex("#7A5A86"));
            Wares(c, 150, 8, "bottle_poison", "datura");
            Shape(c, "196,-30! 202,6! 246,6! 252,-30!", Straw, 2.2f);
            Oval(c, 224, -30, 27, 6, Hex("#3A2F26"));
            Beam(c, "218,-28 214,-52 232,-56 234,-70", 9, 6, Hex("#6F8F4E"), .05f, .2f);
            Spot(c, 231, -68, 1.6f, InkC);
            Line(c, "234,-70 242,-76", 1.8f, Red, 0, .4f);
            Animal(c, "frog", -140, 12, 1);
        }),
        ["house"] = new("", (c, sign, bare) =>
        {
            Yard(c, Grass);
            House(c, new(270, Wood, Bays: 5, Height: 86, Roof: 66), sign);
            if (bare)
                return;
            Washing(c, 166, 282, -84, Hex("#6B86A0"), Hex("#C2694E"), Hex("#D9C08A"));
            Row(c, -100, 8, 18, 16, "boots", "boots", "boots", "boots", "boots"); // one of the five stands alone
            Growths.Beside(c, -216, 2, 1.1f, 5, Growths.Locust);
            At(c, 84, -146, .6f, () => Animal(c, "cat-lying", 0, 0)); // where the sun comes first
        }),
        ["westyard"] = new("", (c, sign, bare) => // two yards, a wall between them, and a hole on the first day
        {
            Yard(c, Grass, 285);
            LeafTree(c, -236, 2, .9f, Spring, 6);
            Wall(c, 96, 288, 96);
            Shape(c, "170,-14! 175,-30! 163,-36! 172,-54! 186,-52! 190,-68! 206,-62! 216,-67! 221,-52! 234,-46! 226,-32! 232,-14!", Hex("#B9BE96"), 2.6f);
            LeafTree(c, 214, -14, .42f, Spring, 3);
            Row(c, 184, 12, 17, 14, "stone", "bricks", "stone", "bricks");
            Animal(c, "cat", 190, -10, .62f);
            At(c, -52, 0, 1, () => House(c, new(252, Hex("#5E6B48"), Bays: 5, Height: 86, Roof: 66), sign, () => Row(c, 0, 0, 32, 0, "bundle")));
            Line(c, "92,-104 180,-96 292,-112", 2, InkC, 0, 0); // washing belongs to both
            foreach (var (x, colour) in ((float, SKColor)[])[(104, Hex("#C2694E")), (142, Hex("#6B86A0")), (236, Hex("#D9C08A"))])
                Shape(c, P($"{x},-100! {x + 30},-99! {x + 31},-70 {x + 28},-62! {x + 1},-64! {x - 1},-80"), colour, 1.9f);
            Row(c, -76, 8, 18, 16, "boots", "boots", "boots");
        }),
        ["villagehouse"] = new("", (c, sign, bare) =>
        {
            Yard(c, Grass);
            At(c, -20, 0, 1, () => Hut(c, 112, 92, () => Row(c, 0, 0, 34, 0, "basket")));
            for (int i = 0; i < 8; i++)
                Line(c, [78 + i % 2 * 6, -76 + i * 7, 76 + i % 2 * 11, -69 + i * 7], 6, i < 5 ? Mustard : Red, .2f, .6f, i);
            Item(c, "pumpkin", -78, -118, 30);
            if (sign != "")
                Board(c, -20, -88, sign, 20);
            if (bare)
                return;
            At(c, 128, 6, 1.8f, () => Fence(c, 0, 74, 0));
            Animal(c, "chicken", 168, 18, .76f);
            Animal(c, "chicken-white", 214, 20, .7f, right: true);
            Growths.Beside(c, -216, 2, 1.15f, 8, Growths.Locust);
        }),
        ["temple"] = new("古寺", (c, sign, bare) =>
        {
            Yard(c, Earth);
            Growths.Beside(c, -222, 0, .9f, 8, Growths.Pine);
            House(c, new(286, Mustard, Hex("#8A6A3A"), Bays: 5, Open: 3, Height: 94, Roof: 74), sign, () =>
            {
                Shape(c, "-30,-4! -34,-24 -18,-40 18,-40 34,-24 30,-4!", Hex("#C99A3E"), 1.8f);
                Spot(c, 0, -52, 13, Hex("#E0B45A"));
                Line(c, "-5,-53 -2,-52", 1.8f, InkC);
                Line(c, "2,-52 5,-53", 1.8f, InkC);
                Line(c, "-5,-47 0,-45 5,-47", 1.8f, InkC);
                Fill(c, "-60,0! -60,-10! 60,-10! 60,0!", Lacquer);
                Row(c, 0, -8, 20, 0, "decoction"); // the empty bowl
            });
            Item(c, "censer", 0, 24, 46);
            Smoke(c, 0, -20, Cream);
            if (bare)
                return;
            Animal(c, "cat", 164, 8, .76f); // most offerings are fish
            Growths.Beside(c, 232, 2, 1, 4, Growths.Olive);
        }),
        ["daoisttemple"] = new("道观", (c, sign, bare) =>
        {
            Yard(c, Grass);
            Growths.Beside(c, 214, 0, .9f, 5, Growths.Pine);
            House(c, new(270, Hex("#3F6B70"), Hex("#4A6668"), Bays: 5, Open: 3, Height: 92, Roof: 74), sign, () =>
            {
                Spot(c, 0, -44, 24, Cream);
                using (var half = Sp("0,-68! -24,-56 -24,-32 0,-20! -12,-26 -10,-40 0,-44 12,-50 10,-64", closed: true))
                    Fill(c, half, InkC);
                Spot(c, 2, -56, 3.6f, Cream);
                Spot(c, -2, -32, 3.6f, InkC);
                Fill(c, "-50,0! -50,-12! 50,-12! 50,0!", Lacquer);
            });
            Item(c, "incense", 0, 22, 40);
            Animal(c, "crane", -206, 8, .86f);
            Animal(c, "tortoise", -120, 18, .8f); // the fastest here
        }),
        ["pagoda"] = new("", (c, sign, bare) =>
        {
            Yard(c, Earth);
            Growths.Beside(c, -180, 2, 1, 4, Growths.Pine);
            Tower(c);
            if (sign != "")
                Notice(c, -112, sign);
            DryTree(c, 226, 4, .95f, 4);
            if (bare)
                return;
            Animal(c, "monkey", 172, 34, .9f); // sweeps when somebody looks
        }),
        ["pavilion"] = new("", (c, sign, bare) =>
        {
            Pavilion(c, sign, () =>
            {
                if (!bare)
                {
                    Item(c, "bell", 0, -22, 70); // calls to meals
                    return;
                }
                Shape(c, "-32,-12! -28,-34! 28,-34! 32,-12!", Mix(Stone, SKColors.White, .2f), 2.2f);
                Item(c, "go", -6, -30, 34);
                Item(c, "tea", 20, -32, 20);
                foreach (float x in (float[])[-64, 64])
                    Box(c, x - 13, -28, x + 13, -11, Mix(Stone, SKColors.White, .1f), 2);
            });
            if (!bare)
                Growths.Beside(c, -206, 2, 1.1f, 4, Growths.Pine);
        }),
    };

    public static void Pavilion(SKCanvas c, string sign, Action inside)
    {
        Yard(c, Grass);
        Shape(c, "-120,6! -108,-12! 108,-12! 120,6!", Stone, 2.6f);
        inside();
        var wood = c.Told.Manner.Wood ?? Red;
        foreach (float x in (float[])[-92, 92])
            Beam(c, x, -12, x, -112, 11, wood);
        Beam(c, -96, -98, 96, -98, 9, wood);
        Eaves(c, 206, -108, 62, RoofTile, 3);
        if (c.Told.Manner.Roof is null)
            Spot(c, 0, -174, 8, InkC);
        if (sign != "")
            Board(c, 0, -100, sign, 22);
    }

    /// <summary>On the near side of a kitchen's roof: so short that one may take it for a hole.</summary>
    public static void Chimney(SKCanvas c, float x)
    {
        Smoke(c, x, -166, Hex("#B9B4A8"));
        Shape(c, P($"{x - 13},-118! {x - 13},-156! {x + 13},-156! {x + 13},-118! {x},-114"), Hex("#9A8A78"), 2.4f);
        Oval(c, x, -157, 16, 6.4f, InkC);
        Oval(c, x, -157, 14, 5, Hex("#B3A48F"));
        Oval(c, x, -156.6f, 10.4f, 3.4f, Hex("#1E1A18"));
    }

    public static void Tower(SKCanvas c)
    {
        Box(c, -84, -12, 84, 3, Stone, 2.4f);
        float y = -12, half = 60;
        for (int floor = 0; floor < 5; floor++, half -= 9)
        {
            float high = 28 - floor * 2.4f;
            Box(c, -half, y - high, half, y, Hex("#E4D4B4"), 2.2f);
            if (floor == 0)
                Fill(c, P($"-12,{y}! -12,{y - 15} 0,{y - 22} 12,{y - 15} 12,{y}!"), Hex("#3B2D25"));
            else
                foreach (float x in (float[])[-half * .6f, 0, half * .6f])
                    Fill(c, P($"{x - 5},{y - 6}! {x - 5},{y - high * .6f} {x},{y - high * .74f} {x + 5},{y - high * .6f} {x + 5},{y - 6}!"),
                        Hex("#5E4636"));
            y -= high;
            At(c, 0, 0, 1, () => Roof(c, half * 2.1f, y + 4, 14, RoofTile, floor + 2, ridge: false));
            foreach (int side in (int[])[-1, 1]) // a bell at every corner
            {
                float x = side * half * 1.28f, tip = y - half * .1f;
                Line(c, [x, tip, x, tip + 7], 1.6f, InkC, 0, 0);
                Shape(c, P($"{x - 2},{tip + 6}! {x + 2},{tip + 6}! {x + 3.6f},{tip + 12}! {x - 3.6f},{tip + 12}!"), Hex("#C9A24E"), 1.2f);
            }
            y -= 9;
        }
        Line(c, [0, y + 6, 0, y - 14], 5, InkC, 0, .3f);
        Spot(c, 0, y - 4, 5, Hex("#C9A24E"));
    }

    /// <summary>Where the school practises.</summary>
    static void TrainingGround(SKCanvas c, string sign, bool bare, bool isMended)
    {
        Yard(c, Hex("#CDB98F"), 285);
        c.Told.Manner.Edge?.Invoke(c, -150, 150, -30);
        Shape(c, "-176,10! -140,-30! 140,-30! 176,10!", c.Of(Hex("#C4B79C")), 2.6f);
        for (int i = 1; i < 6; i++)
            Line(c, [-140 + i * 47, -29, -176 + i * 59, 9], 1.8f, InkC.A(.4f), 0, 0);
        Line(c, "-160,-12 160,-12", 1.8f, InkC.A(.4f), 0, 0);
        Banner(c, 176, 170, sign, Red);
        Banner(c, -214, 170, sign, Indigo);
        if (bare)
            return;
        Dummy(c, -92, -14, isMended);
        Dummy(c, 92, -14, isMended);
        // Posts to stand on, on one leg: what the years have left of them, or seven new ones.
        if (isMended)
            foreach (int i in (int[])[0, 2, 4, 6, 1, 3, 5])
                Post(c, -54 + i * 18, i % 2 == 0 ? -24 : -12, 40);
        else
            foreach (var (x, y) in ((float, float)[])[(-30, -26), (-6, -20), (20, -26), (42, -16)])
                Post(c, x, y, 24);
        Animal(c, "crane", isMended ? -16 : -4, isMended ? -62 : -42, .5f); // it has never fallen off
        Row(c, -186, -14, 44, 0, "stone");
        Wares(c, 202, 10, "gourd"); // both clear of the lanterns
    }

    static void Post(SKCanvas c, float x, float y, float height)
    {
        if (LooseThings.IsThere(c, new(x - 6, y - height, x + 6, y)))
            Box(c, x - 6, y - height, x + 6, y, Hex("#B0845A"), 2);
    }

    /// <summary>The wooden man; somebody has painted a face on him.</summary>
    /// <param name="isNew">Nobody has knocked its arms crooked yet.</param>
    public static void Dummy(SKCanvas c, float x, float y, bool isNew = false)
    {
        if (LooseThings.IsThere(c, new(x - 28, y - 74, x + 28, y)))
            At(c, x, y, 1, () => Dummy(c, isNew));
    }

    static void Dummy(SKCanvas c, bool isNew)
    {
        Oval(c, 0, 2, 20, 5, InkC.A(.28f), 3);
        Beam(c, 0, 0, 0, -74, 17, Hex("#B0845A"));
        foreach (string arm in isNew
            ? (string[])["-28,-52 28,-52", "-28,-36 28,-36", "-2,-18 24,-18"]
            : ["-28,-50 26,-46", "-24,-34 28,-38", "-4,-16 -24,-8"])
        {
            Beam(c, arm, 8, 5, Hex("#D2A873"), 0, 0);
        }
        Spot(c, -3, -64, 1.6f, InkC);
        Spot(c, 4, -64, 1.6f, InkC);
        Line(c, "-3,-58 1,-56 5,-58", 1.8f, InkC);
        Line(c, "-8,-72 0,-70 8,-72", 4, Red, 0, 0);
    }
}
