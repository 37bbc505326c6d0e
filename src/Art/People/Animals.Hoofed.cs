namespace Songfeng.Art.People;

static partial class Animals
{
    static void Horse(SKCanvas c, SKColor coat, SKColor mane)
    {
        BareHorse(c, coat, mane);
        Line(c, "-73,-127 -74,-112 -77,-95", 2.6f, Red, 0, 0);
        Line(c, "-74,-112 -60,-122 -52,-128", 2.4f, Red, 0, 0);
        Shape(c, "-14,-97! 18,-96! 22,-74 16,-62! -8,-62! -16,-76", Hex("#48617A"), 2);
        Shape(c, "-12,-95 -10,-106! -2,-99 12,-99 18,-106! 20,-94", Wood, 2);
    }

    /// <summary>On its way to the right, and its head over its back: there is something that it would rather not leave.</summary>
    static void HorseTurned(SKCanvas c) => At(c, 0, 0, 1, () =>
    {
        SKColor coat = Hex("#9A6444"), far = Mix(coat, InkC, .24f);
        Shadow(c, 62);
        Legs(c, far, 9, "-28,-62 -44,-38 -48,-5", "38,-64 36,-36 24,-5");
        Hooves(c, 12, -49, 23);
        HorseTail(c, hoof);
        Shape(c, "54,-90 30,-98 4,-93 -16,-98 -25,-112 -25,-132! -38,-146 -55,-140 -63,-120 -60,-98 -52,-80 -42,-62 -20,-56 14,-56 40,-58 56,-68", coat, 2.6f);
        Legs(c, coat, 10, "-38,-66 -36,-34 -30,-4", "48,-68 58,-38 54,-4");
        Hooves(c, 13, -31, 53);
        foreach (string hair in (string[])["-50,-146 -66,-130 -66,-108", "-54,-136 -68,-114 -62,-92", "-56,-122 -64,-102 -56,-84"])
            Line(c, hair, 9, hoof, .2f, .5f);
        Shape(c, "-54,-136 -52,-154! -46,-168! -38,-156! -24,-152 -8,-138 6,-128 10,-118 4,-110 -8,-112 -22,-120 -38,-122 -50,-126", coat, 2.6f);
        Line(c, "-48,-158 -36,-152 -26,-140", 8, hoof, .2f, .5f);
        Eye(c, -25, -141, 2.4f);
        Spot(c, 4, -119, 1.6f, InkC);
        Line(c, "-8,-137 -10,-125 -14,-117", 2.6f, Red, 0, 0);
        Shape(c, "0,-97! 26,-97! 30,-74 24,-62! 4,-62! -4,-76", Hex("#48617A"), 2);
    }, -1);

    /// <summary>The end of its rein is in somebody's hand.</summary>
    static void LedHorse(SKCanvas c)
    {
        Horse(c, Hex("#9A6444"), hoof);
        Beam(c, "-78,-96 -90,-76 -106,-68 -127,-74", 5, 2.6f, Red, 0, 0);
    }

    /// <summary>Nobody has ridden it yet.</summary>
    static void Foal(SKCanvas c, SKColor coat) => At(c, 0, 0, .6f, () => BareHorse(c, coat, Mix(coat, InkC, .5f)));

    static void BareHorse(SKCanvas c, SKColor coat, SKColor mane)
    {
        var far = Mix(coat, InkC, .24f);
        Shadow(c, 62);
        Legs(c, far, 9, "-28,-62 -32,-34 -27,-4", "38,-64 45,-36 36,-4");
        Hooves(c, 12, -28, 35);
        HorseTail(c, mane);
        Shape(c, "54,-90 30,-98 4,-93 -20,-98 -36,-116 -50,-140! -55,-153! -60,-143 -68,-136 -78,-120 "
            + "-90,-104 -88,-95 -78,-93 -64,-106 -54,-106 -50,-84 -42,-62 -20,-56 14,-56 40,-58 56,-68", coat, 2.6f);
        Legs(c, coat, 10, "-38,-66 -40,-34 -42,-4", "48,-68 56,-38 47,-4");
        Hooves(c, 13, -43, 46);
        foreach (string hair in (string[])["-52,-142 -40,-126 -36,-104", "-48,-134 -32,-116 -26,-98", "-54,-144 -62,-140 -64,-128"])
            Line(c, hair, 10, mane, .2f, .5f);
        Eye(c, -68, -122, 2.4f);
        Spot(c, -85, -101, 1.6f, InkC);
    }

    static void HorseTail(SKCanvas c, SKColor colour)
    {
        foreach (string hair in (string[])["54,-90 72,-78 70,-36", "54,-88 78,-70 78,-30", "52,-86 66,-70 64,-32"])
            Line(c, hair, 10, colour, .1f, .5f);
    }

    static void HorseGrazing(SKCanvas c, bool isAwake = true)
    {
        SKColor coat = Hex("#9A6444"), far = Mix(coat, InkC, .24f);
        Shadow(c, 72);
        Legs(c, far, 9, "-28,-62 -32,-34 -27,-4", "38,-64 45,-36 36,-4");
        Hooves(c, 12, -28, 35);
        HorseTail(c, hoof);
        Shape(c, "54,-90 30,-98 4,-93 -20,-98 -44,-94 -66,-74 -80,-50! -88,-58! -90,-46 -92,-36 -100,-20 -102,-7 -94,-3 -84,-8 -76,-24 "
            + "-66,-34 -56,-46 -42,-58 -20,-56 14,-56 40,-58 56,-68", coat, 2.6f);
        Legs(c, coat, 10, "-38,-66 -40,-34 -42,-4", "48,-68 56,-38 47,-4");
        Hooves(c, 13, -43, 46);
        foreach (string hair in (string[])["-40,-96 -58,-74 -62,-56", "-52,-90 -68,-66 -70,-48", "-66,-74 -78,-54 -78,-40"])
            Line(c, hair, 9, hoof, .2f, .5f);
        if (isAwake)
            Eye(c, -86, -37, 2.4f);
        else
            Line(c, "-90,-37 -86,-34.6 -82,-37", 2, InkC, .1f, .1f);
        Spot(c, -98, -11, 1.6f, InkC);
        Line(c, "-95,-30 -86,-26 -78,-24", 2.6f, Red, 0, 0);
        Line(c, "-86,-26 -78,-40", 2.4f, Red, 0, 0);
        for (int i = 0; i < 5; i++)
            Line(c, [-108 + i * 5, 2, -110 + i * 6, -9 - i % 2 * 4], 2.6f, Hex("#7E9A62"), 0, .5f, i);
        Shape(c, "-14,-97! 18,-96! 22,-74 16,-62! -8,-62! -16,-76", Hex("#48617A"), 2);
        Shape(c, "-12,-95 -10,-106! -2,-99 12,-99 18,-106! 20,-94", Wood, 2);
    }

    static void Donkey(SKCanvas c)
    {
        SKColor coat = Hex("#8E8880"), far = Mix(coat, InkC, .25f);
        Shadow(c, 50);
        Legs(c, far, 7.4f, "-24,-46 -26,-24 -23,-3", "30,-48 36,-26 30,-3");
        Line(c, "44,-66 58,-54 56,-34", 4, InkC, 0, 0);
        Line(c, "57,-40 55,-22", 8, hoof, .2f, .6f);
        foreach (string ear in (string[])["-36,-98 -28,-114 -22,-126", "-42,-98 -42,-114 -36,-130"])
            Beam(c, ear, 12, 8, coat, .1f, .5f);
        Shape(c, "44,-68 24,-74 0,-70 -18,-74 -30,-88 -38,-100 -48,-100 -58,-88 -68,-76 -67,-67 -58,-65 -48,-76 -40,-74 -38,-58 -30,-46 0,-42 32,-44 46,-54",
            coat, 2.4f);
        Fill(c, "-58,-84 -67,-75 -66,-68 -59,-67 -54,-74", cream);
        Fill(c, "-28,-48 0,-52 30,-49 20,-45 -8,-44", cream.A(.8f), 1);
        Legs(c, coat, 8, "-32,-50 -33,-26 -34,-3", "40,-52 46,-28 39,-3");
        Hooves(c, 10, -24, 29, -35, 38);
        Line(c, "-32,-92 -22,-80 -16,-74", 7, hoof, .2f, .4f);
        Eye(c, -48, -87);
        Spot(c, -64, -73, 1.4f, InkC);
        Line(c, "-4,-72 -2,-56 2,-44", 3, Mix(coat, InkC, .5f), 0, .3f);
    }

    static void OxHead(SKCanvas c, float x, float y, SKColor coat) => At(c, x, y, 1, () =>
    {
        Beam(c, "10,-16 2,-32 -16,-38", 9, 5.6f, Hex("#CDBF9F"), .05f, .6f);
        Shape(c, "18,-14! 34,-24 36,-14 20,-8!", Mix(coat, InkC, .2f), 1.8f);
        Shape(c, "22,6 20,-12 8,-20 -8,-14 -18,4 -26,18 -20,28 -8,28 4,18", coat, 2.4f);
        Fill(c, "-14,10 -25,18 -20,27 -9,27 -4,18", Hex("#C9A893"));
        Spot(c, -19, 19, 1.8f, InkC);
        Eye(c, -4, 0, 2.4f);
        using var ring = OvalPath(-22, 26, 4, 4.6f);
        Outline(c, ring, 2.2f, Hex("#C29A4B"));
    });

    static void Ox(SKCanvas c)
    {
        var far = Mix(buffalo, InkC, .25f);
        Shadow(c, 66);
        Legs(c, far, 11, "-28,-40 -29,-4", "38,-42 39,-4");
        Line(c, "60,-76 72,-60 68,-38", 4.4f, InkC, 0, 0);
        Line(c, "69,-44 67,-24", 9, hoof, .2f, .5f);
        Shape(c, "-46,-86 -24,-92 6,-84 38,-86 60,-78 64,-52 50,-36 10,-31 -30,-33 -52,-44 -58,-66", buffalo, 2.6f);
        Legs(c, buffalo, 12, "-42,-44 -44,-4", "52,-46 54,-4");
        Hooves(c, 14, -29, 39, -44, 54);
        Line(c, "-24,-80 -20,-60 -28,-44", 2, InkC.A(.5f));
        OxHead(c, -66, -66, buffalo);
    }

    static void OxLying(SKCanvas c)
    {
        Shadow(c, 74);
        Line(c, "62,-30 76,-16 70,-4", 5, InkC, 0, .3f);
        Shape(c, "-46,0! -54,-24 -44,-50 -20,-56 14,-52 48,-50 66,-30 66,0!", buffalo, 2.6f);
        Shape(c, "24,0! 26,-18 42,-28 58,-20 62,0!", buffalo, 2);
        Legs(c, buffalo, 10, "-30,-8 -50,-6 -30,-4");
        Hooves(c, 12, -28);
        OxHead(c, -62, -34, buffalo);
    }

    /// <summary>What looks out of the water, and who takes it for an island.</summary>
    static void OxBathing(SKCanvas c)
    {
        foreach (var (x, size) in ((float, float)[])[(-2, .42f), (24, .46f), (48, .4f)])
            At(c, x, -20, size, () => Duck(c));
        Shape(c, "-24,2! -14,-14 10,-22 40,-21 66,-10 76,2!", buffalo, 2.4f);
        c.Save();
        c.ClipRect(new(-120, -90, 0, 2), SKClipOperation.Intersect, antialias: true);
        OxHead(c, -52, -8, buffalo);
        c.Restore();
        foreach (string ripple in (string[])["-96,3 -70,7 -40,3", "-34,4 20,9 88,2", "-20,10 30,13 66,8"])
            Line(c, ripple, 2.6f, Hex("#F1F5F2").A(.85f), .3f, .4f);
    }

    static void Camel(SKCanvas c)
    {
        SKColor coat = Hex("#C39A62"), far = Mix(coat, InkC, .24f);
        Shadow(c, 62);
        Legs(c, far, 8.4f, "-22,-64 -26,-34 -22,-4", "38,-66 44,-36 37,-4");
        Line(c, "58,-84 66,-66 64,-50", 5, InkC, 0, .3f);
        Shape(c, "58,-86 48,-98 38,-122 26,-100 8,-96 -4,-124 -18,-100 -30,-88 -46,-82 -58,-98 -64,-126 -72,-140 "
            + "-84,-142 -98,-130 -100,-121 -90,-118 -80,-122 -76,-100 -66,-72 -46,-58 -20,-56 20,-56 48,-60 60,-70", coat, 2.6f);
        Legs(c, coat, 9.4f, "-34,-66 -36,-36 -38,-4", "48,-68 54,-38 47,-4");
        Hooves(c, 13, -24, 35, -40, 45);
        foreach (string tuft in (string[])["-4,-122 -8,-110 -14,-104", "38,-120 34,-108 30,-102", "-70,-94 -64,-76 -52,-66", "-74,-141 -70,-146 -64,-144"])
            Line(c, tuft, 9, Mix(coat, Wood, .55f), .2f, .5f);
        Shape(c, "-12,-98! 2,-104 20,-98! 24,-72! -10,-72!", Red, 2);
        Line(c, "-9,-79 23,-79", 3, Hex("#E3C27C"), 0, 0);
        Eye(c, -82, -133, 2.2f);
        Line(c, "-86,-137 -78,-138", 2, InkC);
        Line(c, "-99,-123 -92,-122 -88,-126", 1.8f, InkC);
    }

    static void Goat(SKCanvas c)
    {
        SKColor coat = Hex("#EDE5D6"), far = Mix(coat, InkC, .2f);
        Shadow(c, 34);
        Legs(c, far, 5.4f, "-14,-26 -14,-3", "20,-28 20,-3");
        foreach (string horn in (string[])["-34,-62 -26,-78 -12,-80", "-38,-62 -34,-78 -22,-84"])
            Line(c, horn, 6.4f, Hex("#7A6A54"), .05f, .6f);
        Shape(c, "-24,-46 0,-50 24,-48 38,-54! 36,-32 26,-24 0,-21 -24,-23 -32,-34", coat);
        Legs(c, coat, 6, "-23,-28 -24,-3", "27,-30 28,-3");
        Hooves(c, 7, -14, 20, -24, 28);
        Shape(c, "-22,-40! -27,-58 -36,-65 -46,-60 -57,-47 -56,-41 -47,-40 -38,-40 -32,-28", coat);
        Shape(c, "-28,-58! -16,-56 -20,-50 -30,-52!", far, 1.5f);
        Line(c, "-50,-40 -51,-32 -47,-26", 6, white, .1f, .6f);
        Eye(c, -43, -54, 1.8f);
    }

    static void Sheep(SKCanvas c)
    {
        Shadow(c, 34);
        Legs(c, Hex("#6B5F54"), 5.4f, "-16,-22 -16,-3", "18,-22 18,-3", "-22,-22 -23,-3", "25,-22 26,-3");
        for (int pass = 0; pass < 2; pass++)
            for (int i = 0; i < 11; i++)
            {
                float turn = i * MathF.Tau / 11, x = 2 + 25 * MathF.Cos(turn), y = -36 + 12 * MathF.Sin(turn);
                Spot(c, x, y, pass == 0 ? 12 : 10, pass == 0 ? InkC : Hex("#F1EADB"));
            }
        Oval(c, 2, -36, 26, 14, Hex("#F1EADB"));
        for (int i = 0; i < 7; i++)
            Line(c, [-16 + i * 6.4f, -42 + i % 2 * 10, -12 + i * 6.4f, -46 + i % 2 * 10, -9 + i * 6.4f, -42 + i % 2 * 10], 1.7f, InkC.A(.45f), .3f, .5f, i);
        Shape(c, "-22,-48 -34,-52 -44,-44 -48,-34 -42,-29 -32,-32 -24,-38", Hex("#6B5F54"));
        Shape(c, "-26,-50! -16,-48 -18,-42 -28,-44!", Hex("#6B5F54"), 1.5f);
        Spot(c, -27, -52, 7, Hex("#F1EADB"));
        Eye(c, -37, -43, 1.8f);
    }

    static void Pig(SKCanvas c)
    {
        SKColor coat = Hex("#E3B6A4"), far = Mix(coat, InkC, .2f);
        Shadow(c, 40);
        Legs(c, far, 6.4f, "-16,-16 -16,-3", "22,-18 22,-3");
        Line(c, "40,-36 50,-40 46,-48 40,-42 50,-36", 2.8f, InkC, 0, .3f);
        Shape(c, "-30,-44 0,-53 30,-48 43,-34 38,-18 6,-10 -26,-13 -38,-26", coat, 2.4f);
        Fill(c, "6,-51 28,-48 38,-36 24,-30 10,-38", Hex("#57504A"));
        Legs(c, coat, 7, "-26,-18 -27,-3", "30,-20 31,-3");
        Hooves(c, 8, -16, 22, -27, 31);
        Shape(c, "-22,-30 -24,-44 -36,-46 -46,-38 -50,-30 -46,-21 -32,-18", coat);
        Shape(c, "-48,-35! -56,-33! -55,-23! -47,-24!", Mix(coat, Red, .2f), 1.8f);
        Spot(c, -53, -30, 1.3f, InkC);
        Spot(c, -52, -26.5f, 1.3f, InkC);
        Shape(c, "-28,-46! -40,-50 -44,-38 -34,-38!", Mix(coat, Red, .15f), 1.7f);
        Line(c, "-45,-32 -42,-34 -39,-32", 1.8f, InkC);
    }

    /// <summary>One of the woods, no higher than people's hips.</summary>
    static void SmallDeer(SKCanvas c) => At(c, 0, 0, .82f, () =>
    {
        SKColor coat = Hex("#B98550"), far = Mix(coat, InkC, .24f);
        Shadow(c, 40);
        Legs(c, far, 5, "-20,-48 -22,-24 -19,-3", "26,-50 31,-28 26,-3");
        foreach (string horn in (string[])["-40,-102 -37,-112 -41,-119", "-46,-102 -47,-112 -52,-117"])
            Line(c, horn, 4.6f, Hex("#6B4A30"), .05f, .4f);
        Shape(c, "36,-72! 20,-76 0,-72 -18,-74 -30,-90 -36,-102 -46,-104 -54,-96 -66,-88 -64,-82 -54,-82 -46,-86 -42,-70 -34,-54 -14,-46 16,-48 32,-52 38,-62",
            coat, 2.3f);
        Shape(c, "-36,-102! -22,-110 -24,-100 -34,-96!", coat, 1.7f);
        Shape(c, "34,-72! 44,-76 40,-62!", white, 1.6f);
        Legs(c, coat, 5.4f, "-29,-52 -30,-26 -31,-3", "34,-54 39,-30 34,-3");
        Hooves(c, 6.4f, -19, 26, -31, 34);
        Fill(c, "-44,-84 -38,-70 -32,-58 -34,-72", cream);
        Eye(c, -49, -95, 1.9f);
        Spot(c, -65, -86, 1.9f, InkC);
    });
}
