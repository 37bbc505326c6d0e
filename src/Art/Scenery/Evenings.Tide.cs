namespace Songfeng.Art.Scenery;

partial class Evenings
{
    static readonly SKColor foam = Hex("#EEF1FA"), abyss = Hex("#16314E");

    static void HighTide(SKCanvas c, Evening e) => Tide(c, e, Surge, lifted: 36);

    /// <summary>Before the great wave, and after it.</summary>
    static void BetweenWaves(SKCanvas c, Evening e) => Tide(c, e, Swell);

    /// <summary>The moon pulls, the sea stands up, the ship of next year stays.</summary>
    static void Tide(SKCanvas c, Evening e, Action<SKCanvas> sea, float lifted = 0, bool isHauled = false)
    {
        Paper(c, new(0, 0, W, Low), Hex("#E8EAF4"), Hex("#E6DCE2"), .8f);
        for (int i = 0; i < 12; i++)
            Mist(c, 120 + i * 170, 250 + 110 * Hash(i), 280, 14, Hex("#F6EFF2"), .6f, 12);
        e.Darken("#5A6BA6", "#6E74A4");
        e.Stars(120, 300);
        e.Moon(1130, 190, 96);
        using (var water = Gradient(0, 400, 0, 700, Hex("#5F84A6"), Hex("#2C5273"), abyss))
        using (var paint = new SKPaint { Shader = water })
            c.DrawRect(0, 400, W, 340, paint);
        Texture(c, new(0, 400, W, 740), GroundTex, .3f);
        Line(c, [0, 401, 900, 399, W, 402], 3, abyss.A(.8f), 0, 0, 3, 1);
        for (int i = 0; i < 130 && !e.IsDay; i++) // the moon's way to the wave
        {
            float t = Hash(i * 3 + 1), y = 404 + 70 * t, half = 14 + 70 * t, x = 1130 + (Hash(i * 7) - .5f) * (60 + 260 * t);
            Line(c, [x - half, y, x, y - 1, x + half, y + 1], 2.6f, Hex("#FFF0C4").A(.7f), .3f, .4f, i);
        }
        sea(c);
        Dike(c, e, lifted, isHauled);
    }

    static void Surge(SKCanvas c)
    {
        Wave(c, 446, .45f, 7);
        Wave(c, 506, .8f, 4);
        At(c, 600, 566, 2.05f, () => Claw(c, 5)); // the one of which they'll talk next year
        At(c, 1330, 570, 1.5f, () => Claw(c, 8));
        Wave(c, 620, .72f, 3);
    }

    /// <summary>It breathes, and nobody knows yet what it will say.</summary>
    static void Swell(SKCanvas c)
    {
        foreach (var (row, crest) in ((float[])[470, 520, 584, 654]).Index())
        {
            float near = .5f + row * .3f;
            string edge = string.Concat(Enumerable.Range(0, 18).Select(i => P($"{i * 120 - 40},{crest + 11 * near * MathF.Sin(i * 1.1f + row * 2)} ")));
            using var roll = Sp(edge + "2010,770! -50,770!", closed: true);
            using var water = Gradient(0, crest - 12, 0, crest + 130 * near, Hex("#6C97B5"), Hex("#33648A"), Hex("#234C6E"));
            using var paint = new SKPaint { Shader = water, IsAntialias = true };
            c.DrawPath(roll, paint);
            Line(c, edge, 3 + 2 * near, foam.A(.75f), .02f, .02f, row, .9f);
            for (int i = 0; i < 34; i++) // what the last one has left
            {
                float x = W * Hash(i * 3 + row * 11), y = crest + (14 + 44 * Hash(i * 7 + row)) * near, wide = (50 + 130 * Hash(i + row)) * near;
                Line(c, [x, y, x + wide * .3f, y - 4 * near, x + wide * .7f, y + 3 * near, x + wide, y - 2], 3.4f * near,
                    foam.A(.16f + .34f * Hash(i + 5)), .3f, .6f, i, 1);
            }
        }
    }

    /// <summary>Mud, and what the water has forgotten there.</summary>
    static void Flats(SKCanvas c)
    {
        using (var mud = Sp("-30,536! 300,520 760,542 1240,522 1950,540! 1950,760! -30,760!", closed: true))
        {
            Wash(c, mud, Hex("#5E6284"), .5f, 7, .3f);
            Outline(c, mud, 3, foam.A(.7f), 5);
        }
        for (int i = 0; i < 46; i++)
        {
            float x = W * Hash(i * 3 + 2), y = 560 + 140 * Hash(i * 7 + 1), half = 30 + 60 * Hash(i);
            Line(c, [x - half, y, x, y - 3, x + half, y + 1], 4, (i % 3 == 0 ? foam : abyss).A(.4f), .3f, .5f, i, 1);
        }
    }

    /// <summary>A row of claws from one end of the bay to the other: they reach for whoever stands in the first row.</summary>
    static void Wave(SKCanvas c, float crest, float size, int seed)
    {
        int claws = (int)(W / (210 * size)) + 2;
        using (var water = Gradient(0, crest - 60 * size, 0, crest + 190 * size, Hex("#7FA9C4"), Hex("#336488"), abyss))
        using (var paint = new SKPaint { Shader = water, IsAntialias = true })
            c.DrawRect(-10, crest, W + 20, 300, paint);
        for (int i = -1; i < claws; i++)
        {
            float x = (i + .3f * Hash(i + seed * 9)) * 210 * size, tall = size * (.8f + .5f * Hash(i * 5 + seed));
            At(c, x, crest + 16 * size, tall, () => Claw(c, i + seed));
        }
        for (int i = 0; i < 90 * size; i++) // what has run down already
        {
            float x = W * Hash(i * 3 + seed), y = crest + (40 + 130 * Hash(i * 7)) * size, wide = (40 + 120 * Hash(i)) * size;
            Line(c, [x, y, x + wide * .4f, y - 7 * size, x + wide * .7f, y + 3 * size, x + wide, y - 4 * size], 3.4f * size,
                foam.A(.2f + .4f * Hash(i + 5)), .3f, .6f, i, 1);
        }
    }

    static void Claw(SKCanvas c, int seed)
    {
        using (var body = Sp("-130,120! -96,40 -40,-28 34,-66 96,-60 124,-28 116,4! 96,-22 66,-26 50,-4 66,40 120,84 190,120!", closed: true))
        {
            using var water = Gradient(0, -66, 0, 120, Hex("#8FB8CF"), Hex("#3E7396"), Hex("#28567A"));
            using var paint = new SKPaint { Shader = water, IsAntialias = true };
            c.DrawPath(body, paint);
            c.Save();
            c.ClipPath(body, SKClipOperation.Intersect, antialias: true);
            for (int i = 0; i < 9; i++)
                Line(c, [-118 + i * 19, 120, -84 + i * 17, 40, -28 + i * 11, -22 + i * 3, 34 + i * 4, -54 + i * 7], 4,
                    foam.A(.28f + .3f * Hash(i + seed)), .1f, .4f, i + seed, 1);
            c.Restore();
            Outline(c, body, 3.4f, abyss, seed, .7f);
        }
        var fingers = Enumerable.Range(0, 24).Select(i => // its edge breaks into them
        {
            float angle = -2.7f + 3.7f * i / 23;
            return (X: 44 + (72 + 9 * Hash(i + seed)) * MathF.Cos(angle), Y: -16 + (46 + 8 * Hash(i * 7 + seed)) * MathF.Sin(angle),
                R: 7 + 6 * Hash(i * 3 + seed));
        }).ToArray();
        foreach (var (x, y, r) in fingers)
            Spot(c, x, y, r + 2, abyss);
        foreach (var (x, y, r) in fingers)
        {
            Spot(c, x, y, r, foam);
            Spot(c, x + 2, y + 4, r * .6f, Hex("#C3D2E6"), 2);
        }
        for (int i = 0; i < 12; i++)
            Spot(c, 60 + 150 * (Hash(i * 5 + seed) - .3f), -70 - 60 * Hash(i * 3 + seed), 1.6f + 3.6f * Hash(i + seed), foam.A(.85f));
    }

    /// <param name="lifted">So high the water bears the ship.</param>
    /// <param name="isHauled">Nobody sits or looks on: all of them pull at it.</param>
    static void Dike(SKCanvas c, Evening e, float lifted, bool isHauled)
    {
        string underSpray = lifted > 0 ? "umbrella-away" : "fold-away";
        e.In("#8F93C4", () =>
        {
            if (!e.IsGone)
                e.House("ship", 1560, 716, 640, lifted);
            using (var dike = Sp("-30,716! 500,706 1000,712 1950,700! 1950,1290! -30,1290!", closed: true))
            {
                Wash(c, dike, Hex("#B7AB92"), .5f, 18, .3f);
                Outline(c, dike, 5, InkC.A(.9f), 3);
            }
            for (int row = 1; row < 8; row++)
            {
                float y = 720 + row * row * 3 + row * 32;
                Line(c, [0, y, 900, y + 3, W, y - 2], 3, InkC.A(.28f), 0, 0, row, 1);
                for (int i = -2; i < 16; i++)
                    Line(c, [i * (120 + row * 8) + row % 2 * 66, y, i * (120 + row * 8) + row % 2 * 66 + 2, y + 32 + row * 5], 2.4f,
                        InkC.A(.24f), 0, 0, i + row);
            }
            foreach (var (who, x) in isHauled ? [] : ((int, float)[])[(31, 70), (12, 195), (25, 312)]) // no seat is free
                e.Person("sit", who, x, 704, level: 660);
            e.House("pavilion-望潮亭", 200, 728, 1300);
            if (isHauled)
            {
                for (int i = 0; i < 9; i++)
                    if (i is not (1 or 2)) // one reads the name of the pavilion
                        e.Person("pull", i * 5 + 8, 20 + i * 122, 732, right: true);
                Beam(c, "1130,597 1230,612 1342,634", 8, 5, Straw, 0, 0);
            }
            foreach (var (pose, who, x, right) in isHauled || e.IsWalkedOn ? [] : ((string, int, float, bool)[])
                     [(underSpray, 21, 756, false), ("back-away", 8, 860, false), (underSpray, 16, 1056, true), ("stand-away", 27, 1156, false),
                         ("point-away", 13, 1256, false)])
                e.Person(pose, who, x, 738, right);
        });
        e.Shine();
        e.Light(200, 620, 400);
        e.Light(1130, 740, 900, "#4A4A58", .14f);
    }
}
