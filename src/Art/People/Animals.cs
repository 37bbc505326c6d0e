namespace Songfeng.Art.People;

/// <summary>
/// Animals as they stand and lie about among people, in the size of <see cref="Townsfolk"/>: "animal_" and their kind, looking left, or right with "-r".
/// Each is drawn on (0, 0), the ground below its middle.
/// </summary>
static partial class Animals
{
    const float Below = 12;

    static readonly SKColor ginger = Portraits.Beasts.Ginger, hoof = Hex("#33291F"), cream = Hex("#F4E8D2"), bill = Hex("#D98A3C"), white = Hex("#FAF6EA"),
        buffalo = Portraits.Beasts.Buffalo;

    static readonly (string Name, float Width, float Height, Action<SKCanvas> Draw)[] all =
    [
        ("dog", 132, 84, c => Dog(c, ginger)), ("dog-black", 132, 84, c => Dog(c, Hex("#57504A"))),
        ("dog-white", 132, 84, c => Dog(c, Hex("#E6DCCB"))), ("dog-brown", 132, 84, c => Dog(c, Hex("#8A5B3E"))),
        ("dog-looking-back", 132, 84, c => Dog(c, ginger, looksBack: true)), ("dog-awake", 120, 56, DogAwake),
        ("dog-sniffing", 132, 84, c => Dog(c, ginger, nod: 38)),
        ("dog-lying", 120, 56, DogLying), ("dog-sitting", 96, 96, DogSitting), ("dog-fanning", 140, 96, DogFanning),
        ("cat", 76, 70, c => Cat(c, Hex("#EDE3D0"))), ("cat-lying", 92, 46, CatLying),
        ("chicken", 74, 70, c => Chicken(c, Hex("#A9603A"))), ("chicken-white", 74, 70, c => Chicken(c, white)),
        ("chicken-sitting", 92, 66, ChickenSitting),
        ("duck", 74, 56, c => Duck(c, bill)), ("duck-muddy", 74, 56, c => Duck(c, Hex("#4E3B2A"))),
        ("duck-afloat", 84, 48, DuckAfloat), ("goose", 84, 84, Goose), ("crane", 120, 144, Crane),
        ("horse", 214, 176, c => Horse(c, Hex("#9A6444"), hoof)), ("horse-white", 214, 176, c => Horse(c, Hex("#EFE8DA"), Hex("#A79F92"))),
        ("foal", 132, 110, c => Foal(c, Hex("#B07E58"))), ("foal-dark", 132, 110, c => Foal(c, Hex("#7A5A48"))),
        ("horse-turned", 214, 180, HorseTurned),
        ("horse-grazing", 230, 130, c => HorseGrazing(c)), ("horse-dozing", 230, 130, c => HorseGrazing(c, isAwake: false)),
        ("horse-led", 270, 176, LedHorse), ("donkey", 176, 146, Donkey), ("ox", 200, 126, Ox), ("ox-bathing", 220, 84, OxBathing),
        ("ox-lying", 200, 96, OxLying), ("camel", 220, 166, Camel),
        ("goat", 124, 100, Goat), ("sheep", 116, 84, Sheep), ("pig", 120, 74, Pig), ("deer", 124, 104, SmallDeer),
        ("monkey", 80, 88, Monkey),
        ("rabbit", 66, 54, Rabbit), ("tortoise", 84, 44, Tortoise), ("frog", 50, 38, Frog), ("eagle", 90, 92, Eagle),
        ("eagle-aloft", 190, 110, EagleAloft), ("mouse", 34, 22, Mouse),
        ("sparrows", 110, 66, c => Flock(c, Sparrow)), ("swallows", 120, 150, Swallows),
    ];

    public static PictureTable Pictures { get; } = All();

    static PictureTable All()
    {
        var t = new PictureTable();
        foreach (var (name, width, height, draw) in all)
            foreach (string side in (string[])["", "-r"])
                t.Add($"animal_{name}{side}", width, height, c =>
                {
                    c.Translate(width / 2, height - Below);
                    c.Scale(side == "" ? 1 : -1, 1);
                    draw(c);
                }, 12);
        return t;
    }

    /// <summary>Any of them in another picture. When snow lies, frogs sleep below it.</summary>
    public static void Animal(SKCanvas c, string name, float x, float y, float size = 1, bool right = false)
    {
        var (_, width, height, draw) = all.First(animal => animal.Name == name);
        var box = SKRect.Create(x - width / 2 * size, y - (height - Below) * size, width * size, (height - Below) * size);
        if ((name != "frog" || !c.HasSnowed) && LooseThings.IsThere(c, box, isAlive: true))
        {
            (c as Survey)?.Animals.Add((c.TotalMatrix.MapRect(box), name));
            Fronts.Lights.Keep(c, box);
            Scenery.Rime.KeepOff(c, canvas => At(canvas, x, y, size, () => draw(canvas), right ? -1 : 1));
        }
    }

    public static void Shadow(SKCanvas c, float half) => Oval(c, 0, 1, half, MathF.Min(half * .12f + 3, 13), InkC.A(.28f), 4);

    static void Legs(SKCanvas c, SKColor coat, float width, params string[] legs)
    {
        foreach (string leg in legs)
        {
            Line(c, leg, width + 3, InkC, 0, .04f, 3, .2f);
            Line(c, leg, width, coat, 0, .04f, 3, .2f);
        }
    }

    /// <summary>Dark ends of legs at these places.</summary>
    static void Hooves(SKCanvas c, float width, params ReadOnlySpan<float> places)
    {
        foreach (float x in places)
            Line(c, [x - width * .46f, -2, x + width * .46f, -2], width * .62f, hoof, 0, 0);
    }

    static void Eye(SKCanvas c, float x, float y, float r = 2)
    {
        Spot(c, x, y, r, InkC);
        Spot(c, x - r * .3f, y - r * .35f, r * .34f, SKColors.White);
    }

    /// <param name="nod">So far down he holds his nose.</param>
    static void Dog(SKCanvas c, SKColor coat, float nod = 0, bool looksBack = false)
    {
        var far = Mix(coat, InkC, .25f);
        Shadow(c, 34);
        Legs(c, far, 6.4f, "-13,-18 -14,-8 -13,-2", "17,-20 20,-9 17,-2");
        Beam(c, "25,-31 38,-36 38,-50 27,-50", 12, 8.6f, Mix(coat, cream, .3f), .05f, .3f);
        Shape(c, "-22,-38 -4,-35 14,-37 28,-33 30,-22 18,-14 -6,-12 -22,-13 -30,-24", coat);
        Legs(c, coat, 7, "-20,-18 -21,-8 -22,-2", "24,-21 27,-9 24,-2");
        c.Save();
        c.RotateDegrees(-nod, -26, -32);
        if (looksBack)
            c.Scale(-1, 1, -26, 0);
        Shape(c, "-22,-36! -27,-50 -24,-66! -34,-58 -42,-58! -48,-66! -51,-54 -53,-47 -62,-42 -61,-35 -50,-32 -36,-28", coat);
        Fill(c, "-53,-45 -61,-41 -60,-36 -50,-33 -40,-30 -36,-36 -46,-40", cream);
        Eye(c, -46, -49);
        Spot(c, -61, -42, 2.8f, InkC);
        Line(c, "-60,-37 -53,-36 -47,-38", 1.6f, InkC, .2f, .4f);
        c.Restore();
        if (coat == ginger) // the one of the school
            Line(c, "-31,-33 -28,-26 -21,-22", 4, Red, .05f, .05f);
    }

    static void DogLying(SKCanvas c)
    {
        Shadow(c, 42);
        Beam(c, "34,-10 48,-8 46,-2 30,-1", 9, 6, ginger, .05f, .4f);
        Shape(c, "-26,0! -26,-18 -8,-27 18,-27 36,-18 38,0!", ginger);
        Shape(c, "8,0! 8,-10 20,-17 32,-10 32,0!", ginger, 1.8f);
        Legs(c, ginger, 6, "-14,-4 -34,-3 -44,-3");
        Shape(c, "-20,-8! -18,-24 -16,-30! -26,-27 -34,-27! -38,-32! -42,-22 -52,-12 -52,-5 -42,-3 -28,-4", ginger);
        Fill(c, "-43,-18 -51,-11 -50,-6 -40,-5 -36,-12", cream);
        Spot(c, -37, -18, 2.4f, InkC);
        Spot(c, -51, -11, 2.5f, InkC);
    }

    static void DogAwake(SKCanvas c)
    {
        DogLying(c);
        Eye(c, -37, -18, 3);
    }

    static void DogSitting(SKCanvas c)
    {
        Shadow(c, 30);
        Beam(c, "20,-6 36,-6 40,-18 32,-26", 11, 7.8f, Mix(ginger, cream, .3f), .05f, .3f);
        Shape(c, "-14,-44 0,-48 12,-36 24,-20 26,0! 2,0! -6,-16 -16,-28", ginger);
        Shape(c, "4,0! 4,-14 14,-21 25,-14 26,0!", ginger, 1.8f);
        Legs(c, Mix(ginger, InkC, .2f), 6.4f, "-4,-28 -4,-10 -6,-2");
        Legs(c, ginger, 7, "-11,-30 -13,-12 -16,-2");
        Fill(c, "-16,-42 -9,-44 -5,-34 -9,-22 -14,-26", cream);
        DogHead(c);
    }

    /// <summary>Where it is while it sits, with its collar.</summary>
    public static void DogHead(SKCanvas c)
    {
        Shape(c, "-2,-46! -2,-60 2,-76! -8,-70 -17,-71! -24,-80! -28,-68 -31,-61 -41,-58 -41,-51 -31,-47 -16,-42", ginger);
        Fill(c, "-31,-60 -40,-57 -39,-51 -30,-48 -20,-45 -16,-51 -25,-56", cream);
        Eye(c, -23, -63);
        Spot(c, -40, -58, 2.8f, InkC);
        Line(c, "-39,-52 -32,-51 -26,-53", 1.6f, InkC, .2f, .4f);
        Line(c, "-16,-42 -8,-40 0,-45", 4, Red, .05f, .05f);
    }

    /// <summary>He looks away from us, and has swept a fan into the snow.</summary>
    static void DogFanning(SKCanvas c) => At(c, 0, -17, .92f, () =>
    {
        const int folds = 11;
        for (int i = 0; i < folds; i++)
        {
            SKPoint from = Rim(i), to = Rim(i + 1);
            Fill(c, P($"0,0! {from.X},{from.Y}! {to.X},{to.Y}!"), i % 2 == 0 ? Hex("#A6B4D0") : Hex("#EDF1F8"), .8f);
        }
        Line(c, [.. Enumerable.Range(0, folds + 1).Select(Rim).SelectMany(static p => (float[])[p.X, p.Y])], 2.2f, Hex("#8795B2"), .1f, .1f);
        Shadow(c, 25);
        Beam(c, "2,-6 12,6 28,15 44,16", 11, 7.8f, Mix(ginger, cream, .3f), .05f, .3f);
        Shape(c, "-13,-42 -17,-26 -25,-14 -25,0! -8,3 8,3 25,0! 25,-14 17,-26 13,-42", ginger);
        foreach (int side in (int[])[-1, 1])
        {
            Line(c, [side * 24, -12, side * 15, -17, side * 11, -4], 1.8f, InkC.A(.6f), .1f, .3f);
            Shape(c, P($"{side * 3},-64! {side * 16},-77! {side * 17},-58!"), Mix(ginger, InkC, .16f), 2);
        }
        Shape(c, "-17,-56 -14,-66 0,-69 14,-66 17,-56 13,-45 0,-41 -13,-45", ginger);
        Line(c, "-13,-42 0,-38 13,-42", 4, Red, .05f, .05f);
        Line(c, "0,-33 0,-12", 1.6f, InkC.A(.35f), .2f, .4f);

        static SKPoint Rim(int fold)
        {
            float angle = (.1f + .8f * fold / folds) * MathF.PI;
            return new(62 * MathF.Cos(angle), 26 * MathF.Sin(angle));
        }
    });

    static void Cat(SKCanvas c, SKColor coat)
    {
        Shadow(c, 22);
        Beam(c, "12,-4 26,-3 29,-14 24,-24", 8, 5, Mix(coat, Hex("#6B5A4C"), .5f), 0, .2f);
        Shape(c, "-12,0! -14,-20 -10,-34 4,-34 14,-20 17,0!", coat);
        Fill(c, "3,-33 13,-21 15,-8 6,-14", Hex("#8C6A4C"));
        Line(c, "-5,0 -4,-13", 1.5f, InkC, 0, .5f);
        Shape(c, "-19,-38 -20,-54! -12,-49 -3,-49! 5,-54! 5,-38 -1,-30 -13,-30", coat);
        Fill(c, "-3,-49 4,-52! 4,-40 -3,-41", Hex("#8C6A4C"));
        Eye(c, -12, -41, 1.8f);
        Eye(c, -3, -41, 1.8f);
        Line(c, "-9,-36 -7.5,-35 -6,-36", 1.5f, Red);
    }

    static void CatLying(SKCanvas c)
    {
        Shadow(c, 36);
        Shape(c, "-32,0! -34,-16 -18,-27 6,-27 28,-18 32,0!", ginger);
        Shape(c, "14,0! 10,-12 13,-26! 20,-20 29,-20 36,-26! 39,-10 34,0!", Hex("#E0A961"));
        Line(c, "18,-9 21,-7 24,-9", 2, InkC);
        Line(c, "29,-9 32,-7 35,-9", 2, InkC);
        Beam(c, "-30,-2 -14,4 8,2", 6.5f, 4.4f, ginger, .1f, .3f);
        for (int i = 0; i < 3; i++)
            Line(c, [-18 + i * 9, -25, -16 + i * 9, -15], 3, Hex("#8C5A2A").A(.7f), .1f, .6f, i);
    }

    static void Chicken(SKCanvas c, SKColor plume)
    {
        Shadow(c, 20);
        foreach (float x in (float[])[-3, 5])
        {
            Line(c, [x, -12, x, -1], 2.6f, bill, 0, 0);
            Line(c, [x - 6, 0, x + 3, 0], 2.2f, bill, 0, 0);
        }
        Plumage(c, plume);
    }

    /// <summary>On her nest, and on whatever is in it.</summary>
    static void ChickenSitting(SKCanvas c)
    {
        Shadow(c, 34);
        At(c, 0, 5, 1, () => Plumage(c, Hex("#A9603A")));
        Shape(c, "-36,-15 -20,-11 0,-13 20,-11 36,-15 29,0 0,3 -29,0", Hex("#D9B768"), 2.4f);
        for (int i = 0; i < 7; i++)
            Line(c, [-27 + i * 8, -10 + i % 2 * 2, -20 + i * 7, -2], 1.6f, InkC.A(.45f), 0, 0);
    }

    static void Plumage(SKCanvas c, SKColor plume)
    {
        foreach (string feather in (string[])["12,-26 26,-44 22,-52", "14,-24 32,-38 32,-46", "14,-20 30,-28 34,-34"])
            Line(c, feather, 8, Mix(plume, InkC, .75f), .1f, .5f);
        Shape(c, "-12,-28! -14,-40 -10,-47 -3,-45 0,-36 8,-28 18,-30 16,-18 6,-10 -8,-11 -16,-20", plume);
        Fill(c, "-2,-27 10,-26 16,-25 10,-16 0,-17", Mix(plume, InkC, .22f));
        Shape(c, "-14,-45! -15,-52 -10,-49 -8,-54 -4,-50 0,-51 -2,-44!", Red, 1.4f);
        Fill(c, "-14,-42! -21,-39 -13,-37!", bill);
        Fill(c, "-14,-37 -16,-31 -11,-33", Red);
        Eye(c, -9.5f, -42, 1.5f);
    }

    static void Duck(SKCanvas c, SKColor feet)
    {
        Shadow(c, 22);
        foreach (float x in (float[])[0, 7])
            Line(c, [x + 2, -9, x, -2, x - 7, 0], 3, feet, 0, 0);
        Duck(c);
    }

    /// <summary>To its belly in the water, which it parts.</summary>
    static void DuckAfloat(SKCanvas c)
    {
        c.Save();
        c.ClipRect(new(-60, -60, 60, 0), SKClipOperation.Intersect, antialias: true);
        At(c, 0, 13, 1, () => Duck(c));
        c.Restore();
        foreach (string ripple in (string[])["-24,1 -8,4 12,3 30,-1", "-33,4 -12,9 16,8 36,3"])
            Line(c, ripple, 2.6f, Hex("#F1F5F2").A(.85f), .3f, .4f);
    }

    static void Duck(SKCanvas c)
    {
        SKColor plume = Hex("#B9A58A"), head = Hex("#3F6B4E");
        Shape(c, "-13,-24 2,-25 16,-23 30,-30! 26,-14 12,-7 -8,-8 -18,-16", plume);
        Fill(c, "-2,-22 12,-21 22,-20 12,-13 0,-14", Mix(plume, InkC, .28f));
        Shape(c, "-10,-20! -11,-30 -7,-36 -10,-44 -18,-44 -23,-37 -21,-30 -19,-19!", head);
        Line(c, "-20,-24 -15,-22 -10,-24", 2.4f, white, 0, 0);
        Shape(c, "-22,-38! -33,-35 -32,-31 -22,-32!", bill, 1.5f);
        Eye(c, -17, -38, 1.5f);
    }

    static void Goose(SKCanvas c)
    {
        Shadow(c, 26);
        foreach (float x in (float[])[0, 9])
            Line(c, [x + 2, -12, x, -2, x - 8, 0], 3.4f, bill, 0, 0);
        Shape(c, "-10,-34 4,-34 18,-30 34,-38! 30,-18 14,-9 -8,-11 -18,-22", white);
        Line(c, "2,-26 14,-18 26,-22", 2, InkC.A(.6f));
        Shape(c, "-8,-30! -14,-44 -10,-58 -12,-66 -20,-68 -26,-62 -20,-54 -22,-40 -19,-24!", white);
        Shape(c, "-24,-64! -36,-59 -34,-55 -23,-57!", bill, 1.5f);
        Spot(c, -23, -66, 4, bill);
        Eye(c, -18, -62, 1.6f);
    }

    static void Crane(SKCanvas c)
    {
        Shadow(c, 20);
        Line(c, "4,-58 5,-30 3,-1", 3, InkC, 0, 0);
        Line(c, "3,-1 -6,0", 2.4f, InkC, 0, 0);
        Line(c, "8,-58 18,-42 2,-36", 3, InkC, 0, 0);
        Shape(c, "-16,-80 0,-84 18,-78 34,-62 24,-56 6,-54 -10,-60 -18,-70", white);
        foreach (string feather in (string[])["16,-74 34,-62 44,-44", "12,-70 30,-58 36,-40", "8,-66 24,-54 28,-38"])
            Line(c, feather, 8, InkC, .1f, .5f);
        Beam(c, "-12,-74 -24,-92 -16,-108 -22,-124", 9, 5.6f, white, .05f, .05f);
        Line(c, "-24,-92 -17,-106 -19,-116", 4.6f, Hex("#3A3632"), .3f, .2f);
        Shape(c, "-17,-122 -21,-130 -28,-128 -30,-122 -25,-118", white, 1.8f);
        Oval(c, -23, -128, 5, 2.8f, Red);
        Line(c, "-29,-122 -50,-116", 2.8f, InkC, 0, .5f);
        Eye(c, -25, -123, 1.2f);
    }

    static void Monkey(SKCanvas c)
    {
        SKColor coat = Hex("#8E7458"), far = Mix(coat, InkC, .25f), pale = Mix(coat, cream, .45f), skin = Hex("#B5705F");
        Shadow(c, 30);
        Beam(c, "22,-40 33,-48 35,-62 29,-70", 5.4f, 3.6f, far, 0, .3f);
        Legs(c, far, 6.4f, "-8,-30 -6,-14 -11,-2", "14,-26 11,-14 14,-2");
        Shape(c, "-22,-48 -8,-52 10,-50 24,-42 29,-28 20,-19 4,-21 -10,-20 -22,-28", coat);
        Legs(c, coat, 7, "-15,-30 -17,-15 -22,-2", "20,-28 26,-15 20,-2");
        for (int i = 0; i < 14; i++)
        {
            float x = -10 + i % 7 * 5, y = -44 + i / 7 * 10 + 4 * Hash(i);
            Line(c, [x, y, x + 6, y + 5], 1.8f, i % 2 == 0 ? pale : far, .1f, .6f, i);
        }
        foreach (float x in (float[])[-38, -8])
        {
            Spot(c, x, -60, 5.4f, InkC);
            Spot(c, x, -60, 3.4f, skin);
        }
        Shape(c, "-24,-76 -14,-73 -9,-64 -5,-54! -10,-53 -9,-46! -16,-45 -22,-39! -29,-45 -37,-46! -36,-53 -41,-54! -37,-64 -33,-73", coat);
        foreach (string tuft in (string[])
                 ["-11,-58 -7,-54", "-13,-52 -10,-48", "-35,-58 -39,-55", "-34,-52 -36,-48", "-24,-74 -23,-68", "-18,-72 -18,-67", "-30,-72 -29,-67"])
            Line(c, tuft, 2, pale, .1f, .6f);
        Fill(c, "-33,-62 -24,-64 -15,-62 -16,-54 -19,-48 -29,-48 -32,-54", skin);
        Line(c, "-33,-62 -28,-63 -24,-61 -20,-63 -15,-62", 2.8f, InkC, .2f, .2f); // it frowns at everybody
        Spot(c, -28.5f, -58.5f, 1.5f, InkC);
        Spot(c, -19.5f, -58.5f, 1.5f, InkC);
        Oval(c, -25, -49.5f, 8, 6.4f, InkC);
        Oval(c, -25, -49.5f, 6.6f, 5, Mix(skin, cream, .4f));
        Spot(c, -27, -52, 1.1f, InkC);
        Spot(c, -23.4f, -52, 1.1f, InkC);
        Line(c, "-30,-47.6 -25,-48.4 -20,-47.6", 1.5f, InkC, .1f, .1f);
    }

    static void Rabbit(SKCanvas c)
    {
        var coat = Hex("#EFE7D8");
        Shadow(c, 22);
        foreach (string ear in (string[])["-10,-28 -4,-40 4,-45", "-14,-28 -12,-40 -7,-48"])
            Beam(c, ear, 8.6f, 5, Mix(coat, Red, .15f), .1f, .4f);
        Spot(c, 21, -9, 6.4f, InkC);
        Spot(c, 21, -9, 4.6f, white);
        Shape(c, "-14,0! -14,-14 0,-24 14,-22 22,-10 18,0!", coat);
        Shape(c, "2,0! 2,-9 12,-14 19,-7 18,0!", coat, 1.7f);
        Shape(c, "-8,-14 -6,-26 -14,-31 -23,-25 -25,-17 -18,-12", coat);
        Eye(c, -17, -22, 1.9f);
        Spot(c, -24.5f, -18, 1.6f, Red);
    }

    static void Mouse(SKCanvas c) => At(c, 0, 0, .56f, () =>
    {
        Shadow(c, 14);
        Line(c, "12,-4 22,-2 26,-12", 2, InkC, 0, .5f);
        Shape(c, "-17,-1! -18,-6 -9,-14 5,-14 14,-5 11,0!", Hex("#8C8780"), 1.8f);
        Spot(c, -5, -15, 5, InkC);
        Spot(c, -5, -15, 3.4f, Hex("#C9A79A"));
        Eye(c, -12, -8, 1.5f);
        Spot(c, -18, -4, 1.5f, Red);
    });

    static void Flock(SKCanvas c, Action<SKCanvas> bird)
    {
        foreach (var (x, y, flip) in ((float, float, int)[])[(-36, 0, 1), (-8, 2, -1), (22, -1, 1), (42, 3, -1), (4, -32, 1)])
            At(c, x, y, .78f, () => bird(c), flip);
    }

    public static void Sparrow(SKCanvas c)
    {
        foreach (float x in (float[])[-2, 3])
            Line(c, [x, -7, x - 1, 0], 1.6f, InkC, 0, 0);
        Line(c, "8,-14 22,-17", 6, Hex("#6E4A32"), .1f, .3f);
        Shape(c, "-12,-18 -8,-26 2,-26 10,-18 10,-10 0,-5 -9,-8", Hex("#B08A62"), 1.8f);
        Fill(c, "-1,-20 9,-18 10,-12 2,-11", Hex("#6E4A32"));
        Shape(c, "-15,-24 -11,-32 -2,-31 1,-24 -6,-19 -13,-20", Hex("#8C5636"), 1.7f);
        Fill(c, "-14,-23 -9,-25 -4,-22 -8,-19", cream);
        Fill(c, "-15,-26! -21,-24! -15,-22!", InkC);
        Eye(c, -9, -27, 1.3f);
    }

    /// <summary>They need no ground.</summary>
    static void Swallows(SKCanvas c)
    {
        foreach (var (x, y, size, turn) in ((float, float, float, float)[])
                 [(-26, -40, 1, -14), (24, -62, .86f, 10), (-14, -96, .78f, 24), (36, -110, .66f, -20), (6, -128, .56f, 4)])
            At(c, x, y, size, () =>
            {
                foreach (string tail in (string[])["8,0 22,-3 30,-8", "8,1 22,4 30,6"])
                    Line(c, tail, 3, Hex("#2C3A4C"), .05f, .5f);
                Line(c, "0,0 8,-14 26,-24", 8, Hex("#2C3A4C"), .1f, .7f);
                Line(c, "0,0 -2,14 12,26", 8, Hex("#3A4A60"), .1f, .7f);
                Oval(c, 0, 0, 11, 4.6f, Hex("#2C3A4C"));
                Oval(c, -2, 1.6f, 7, 2.4f, white);
                Spot(c, -10, .4f, 2.6f, Red);
            }, 1, turn);
    }

    static void Tortoise(SKCanvas c)
    {
        var skin = Hex("#8A935C");
        Shadow(c, 32);
        Legs(c, skin, 7, "-15,-8 -20,-2", "16,-8 21,-2");
        Shape(c, "-20,-10! -28,-20 -38,-20 -40,-12 -32,-8 -22,-5!", skin);
        Eye(c, -35, -16, 1.5f);
        Shape(c, "-26,-7! -20,-22 0,-29 20,-22 28,-7! 0,-4", Hex("#6E6A3E"));
        foreach (string plate in (string[])["-8,-26 -11,-14 -8,-6", "9,-26 12,-14 9,-6", "-22,-14 -10,-15 11,-15 24,-14"])
            Line(c, plate, 1.9f, InkC.A(.75f), .05f, .05f);
        Line(c, "27,-7 34,-4", 3.4f, skin, 0, .5f);
    }

    static void Frog(SKCanvas c)
    {
        var skin = Hex("#7FA050");
        Shadow(c, 16);
        Shape(c, "-14,0! -16,-10 -8,-16 4,-13 14,-6 17,0!", skin);
        Shape(c, "4,0! 5,-8 14,-9 18,0!", skin, 1.6f);
        Fill(c, "-14,-2 -13,-8 -6,-6 0,0", cream);
        Spot(c, -8, -16, 4.6f, InkC);
        Spot(c, -8, -16, 3.2f, Hex("#E8D27A"));
        Spot(c, -8.5f, -16, 1.4f, InkC);
        Line(c, "-15,-8 -9,-7 -4,-9", 1.4f, InkC);
    }

    /// <summary>Seen from below, on its way.</summary>
    static void EagleAloft(SKCanvas c)
    {
        var plume = Hex("#7A5638");
        foreach (int side in (int[])[-1, 1])
            At(c, 0, 0, 1, () => Shape(c, "4,-48 26,-66 54,-84 84,-82! 76,-74! 82,-68! 70,-62! 74,-54! 56,-52 28,-38 6,-30", plume, 2.4f), side);
        Shape(c, "8,-34! 26,-14 32,-20! 22,-44!", Mix(plume, InkC, .3f), 2);
        Shape(c, "-16,-54 0,-58 16,-46 18,-32 2,-28 -12,-38", plume, 2);
        Shape(c, "-14,-40 -26,-46 -28,-56 -18,-60 -6,-54", cream, 2);
        Shape(c, "-26,-56! -36,-50 -33,-44! -25,-48!", bill, 1.6f);
        Eye(c, -20, -54, 1.9f);
    }

    static void Eagle(SKCanvas c)
    {
        var plume = Hex("#7A5638");
        Shape(c, "6,-8 18,4 22,9! 10,8 0,-6", Mix(plume, InkC, .3f));
        Shape(c, "-14,-48 -4,-54 10,-46 18,-26 14,-8 0,-2 -12,-12 -17,-30", plume);
        Fill(c, "0,-46 11,-40 16,-24 12,-9 2,-18", Mix(plume, InkC, .35f));
        foreach (float x in (float[])[-7, 2])
            Line(c, [x, -4, x, 1, x - 5, 2], 3.4f, bill, 0, 0);
        Shape(c, "-16,-46 -18,-58 -10,-66 0,-62 2,-50 -6,-44", cream);
        Shape(c, "-17,-58! -27,-54 -25,-46! -17,-50!", bill, 1.6f);
        Eye(c, -11, -57, 1.9f);
        Line(c, "-17,-61 -8,-60", 2.2f, InkC);
    }
}
