namespace Songfeng.Art.Scenery;

partial class Evenings
{
    /// <summary>The sun behind one's back, a wall of fog ahead: everybody has a giant there, and there is one too many.</summary>
    static void Fog(SKCanvas c, Evening e) => Shadows(c, e);

    /// <param name="isFeast">The giants have laid a table.</param>
    /// <param name="joined">So many of them hold each other's hands.</param>
    static void Shadows(SKCanvas c, Evening e, bool isFeast = false, int joined = 0)
    {
        Paper(c, new(0, 0, W, Low), Hex("#F3C9A8"), Hex("#F6E2C2"), .8f);
        Mountain(c, -60, 620, 760, "60,560,240 300,430,190 480,250,150", Hex("#6F7E93"), Hex("#E9C9B0"), .7f, 11, 1.2f, 1, trees: true);
        Mountain(c, 1320, W + 60, 760, "1440,260,150 1640,450,190 1880,600,240", Hex("#6F7E93"), Hex("#E9C9B0"), .7f, 17, 1.2f, 1, trees: true);
        for (int i = 0; i < 20; i++) // the fog
            Mist(c, 960 + (Hash(i * 3) - .5f) * 1300, 130 + 480 * Hash(i * 7 + 1), 400, 90, Hex("#FFF3E2"), .5f, 60);
        if (e.IsGone) // without the sun it is as thick as a wall
            for (int i = 0; i < 102; i++)
                Cloud(c, -50 + i % 17 * 120 + 50 * Hash(i), 310 + i / 17 * 62 - 26 * Hash(i * 3), 2, i);
        else
            Glory(c, 960, 410);
        for (int i = 0; i < 12 && !e.IsGone; i++)
            if (joined == 0 || i is < 4 or > 7)
                Giant(c, 328 + i * 115 + 22 * (Hash(i) - .5f), 760, 1.02f + .2f * MathF.Sin(i * MathF.PI / 11) + .1f * Hash(i * 3), i);
        for (int i = 0; i < joined; i++)
            Giant(c, 960 + (i - (joined - 1) / 2f) * 168, 760, 1.2f, i * 2, holdsLeft: i > 0, holdsRight: i < joined - 1);
        if (isFeast)
            GiantTable(c);
        for (int i = 0; i < 34; i++) // the sea of clouds at their feet
        {
            float x = -40 + i * 62 + 30 * Hash(i), y = 664 - 26 * Hash(i * 3);
            Cloud(c, x, y, .8f + .7f * Hash(i * 5), i);
        }
        Ledge(c);
        for (int i = 1; i < 10; i++) // the other two have names and stand in front
            e.Person(i % 6 == 3 ? "wave-away" : i % 6 == 1 ? "point-away" : "back-away", i * 3 + 51, // nobody in a hat: the wind takes it
                372 + i * 118 + 22 * (Hash(i + 2) - .5f), 700 + 8 * Hash(i), i % 2 == 1);
        MorningSun(c);
    }

    /// <summary>No fog this year: only the rock on which there is nothing to see, and nobody who would have stayed for that.</summary>
    static void BareRock(SKCanvas c, Evening e)
    {
        Paper(c, new(0, 0, W, Low), Hex("#F3C9A8"), Hex("#F6E2C2"), .8f);
        Mountain(c, -60, 560, 760, "60,560,240 300,430,190", Hex("#6F7E93"), Hex("#E9C9B0"), .7f, 11, 1.2f, 1, trees: true);
        Mountain(c, 1420, W + 60, 760, "1640,450,190 1880,600,240", Hex("#6F7E93"), Hex("#E9C9B0"), .7f, 17, 1.2f, 1, trees: true);
        using (var face = Sp("330,760! 372,420 420,210 520,120! 700,84 900,102 1130,76 1340,118! 1470,230 1520,430 1566,760!", closed: true))
        {
            Wash(c, face, Hex("#D9C2A6"), .5f, 26, .3f, 5);
            c.Save();
            c.ClipPath(face, SKClipOperation.Intersect, antialias: true);
            for (int i = 0; i < 26; i++)
            {
                float x = 380 + i * 46, top = 90 + 330 * Hash(i * 3), length = 120 + 240 * Hash(i * 5);
                Line(c, [x, top, x + 14 * (Hash(i) - .5f), top + length * .5f, x + 26 * (Hash(i * 7) - .5f), top + length], 5, InkC.A(.2f), .2f, .7f, i, 2);
            }
            Fill(c, "420,210 520,120! 700,84 900,102 880,330 700,420 470,380", SKColors.White.A(.3f), 40); // the sun is on it
            c.Restore();
            Outline(c, face, 5, InkC.A(.7f), 5, .8f);
        }
        Ledge(c);
        MorningSun(c);
    }

    /// <summary>The sun has gone round to the west, and all that stands there throws its shadow to the other side.</summary>
    static void LateRock(SKCanvas c, Evening e)
    {
        BareRock(c, e);
        using (var evening = Gradient(0, 0, 0, H, Hex("#E8743A").A(.5f), Hex("#7A4A5E").A(.34f)))
        using (var late = new SKPaint { Shader = evening })
            c.DrawRect(0, 0, W, Low, late);
        Spot(c, 206, 246, 130, Hex("#FFD08A").A(.5f), 50);
        Spot(c, 206, 246, 46, Hex("#FFE9B8"), 2);
    }

    /// <summary>Where people stand.</summary>
    static void Ledge(SKCanvas c)
    {
        using (var rock = Sp(
            "-40,678! 120,670 300,682! 420,656 640,668 900,654! 1140,666 1400,652 1560,674! 1760,670 1960,696! 1960,1290! -40,1290!", closed: true))
        {
            Wash(c, rock, Hex("#A98F78"), .5f, 22, .24f, 7);
            Outline(c, rock, 5, InkC.A(.85f), 4, .8f);
        }
        for (int i = 0; i < 40; i++)
        {
            float x = 20 + 1840 * Hash(i * 3), y = 700 + 90 * Hash(i + 5);
            Line(c, [x, y, x + 34, y + 5, x + 60 + 50 * Hash(i), y - 2, x + 110 + 60 * Hash(i), y + 6], 4, InkC.A(.24f), .2f, .6f, i, 2);
        }
    }

    /// <summary>It comes from behind, and the pines stand in it.</summary>
    static void MorningSun(SKCanvas c)
    {
        using var sun = Gradient(0, 300, 0, H, Hex("#FFD9A0").A(0), Hex("#F59A52").A(.42f));
        using var warm = new SKPaint { Shader = sun };
        c.DrawRect(0, 300, W, Low, warm);
        Trees.PineBranch(c, "-60,60 90,110 230,104 360,150", 20, 10, 56, 5, Pine);
        Trees.PineTree(c, 1800, 706, 1.9f, 6);
    }

    /// <summary>From one end of the fog to the other, with bowls that a cart would be too small for.</summary>
    static void GiantTable(SKCanvas c)
    {
        var shade = Hex("#4E4A6A");
        using var thin = new SKPaint { Color = SKColors.White.A(.62f) };
        c.SaveLayer(thin);
        Fill(c, "300,512! 330,478! 1590,478! 1620,512!", shade, 4);
        foreach (float x in (float[])[390, 960, 1530])
            Line(c, [x, 508, x + (x < 900 ? -12 : x > 1000 ? 12 : 0), 700], 26, shade, .02f, .4f, (int)x, 1, 4);
        for (int i = 0; i < 9; i++)
        {
            float x = 420 + i * 135;
            Fill(c, P($"{x - 40},440! {x - 28},474! {x + 28},474! {x + 40},440!"), shade, 3);
            Oval(c, x, 438, 34, i % 3 == 1 ? 22 : 14, shade, 3);
            Line(c, [x - 6, 414, x - 16, 384, x + 4, 360, x - 8, 330], 9, shade.A(.5f), .3f, .7f, i, 2, 4);
        }
        c.Restore();
    }

    /// <summary>A rainbow that is round, around the point where everybody's own head is.</summary>
    static void Glory(SKCanvas c, float x, float y)
    {
        for (int i = 0; i < 40; i++)
        {
            float angle = i * MathF.Tau / 40 + .05f * Hash(i), far = 820 + 300 * Hash(i * 3);
            Fill(c, P($"{x},{y}! {x + far * MathF.Cos(angle - .03f)},{y + far * MathF.Sin(angle - .03f)}! ")
                + P($"{x + far * MathF.Cos(angle + .03f)},{y + far * MathF.Sin(angle + .03f)}!"),
                Hex("#FFF8E8").A(.16f), 8);
        }
        foreach (var (r, colour) in ((float, string)[])
        [
            (330, "#C8586A"), (308, "#E58A4E"), (286, "#EBC25A"), (264, "#8DB97E"), (242, "#6FA3C4"), (222, "#8E82BE"),
        ])
        {
            using var ring = new SKPaint
            {
                IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 26, Color = Hex(colour).A(.28f), MaskFilter = Blur(9),
            };
            c.DrawOval(x, y, r * 1.5f, r * .86f, ring);
        }
        Oval(c, x, y, 260, 130, Hex("#FFF8E6").A(.5f), 50);
    }

    static void Giant(SKCanvas c, float x, float y, float tall, int seed, bool holdsLeft = false, bool holdsRight = false) => At(c, x, y, tall, () =>
    {
        var shade = Hex("#4E4A6A");
        using var thin = new SKPaint { Color = SKColors.White.A(.46f) };
        c.SaveLayer(thin);
        c.Scale(.84f, 1);
        Fill(c, "-20,-292! -38,-262 -34,-190 -52,-70 -66,10! 66,10! 56,-70 36,-190 40,-262 22,-292!", shade, 4);
        Spot(c, 0, -322, 27, shade, 3.4f);
        Spot(c, 2, -354, 11, shade, 3);
        Line(c, holdsLeft ? "-16,-250 -62,-246 -86,-286"
            : (seed % 6) switch { 3 => "-14,-246 -56,-290 -70,-366", 1 => "-14,-246 -80,-240 -124,-262", _ => "-16,-250 -56,-206 -46,-150" },
            27, shade, 0, .3f, 3, 1, 3.4f);
        Line(c, holdsRight ? "16,-250 62,-246 86,-286" : "16,-250 58,-206 48,-150", 27, shade, 0, .3f, 4, 1, 3.4f);
        if (!holdsRight) // a sash in the wind
            Line(c, [34, -170, 78, -176 - 10 * Hash(seed), 112, -150, 168, -176 + 30 * Hash(seed * 3)], 14, shade, .1f, .7f, 5, 2, 3);
        using var fade = Gradient(0, -260, 0, 0, SKColors.White, SKColors.White.A(.1f));
        using var foot = new SKPaint { Shader = fade, BlendMode = SKBlendMode.DstIn };
        c.DrawRect(-400, -420, 800, 460, foot);
        c.Restore();
    }, seed % 2 == 0 ? 1 : -1);

    static void Cloud(SKCanvas c, float x, float y, float size, int seed) => At(c, x, y, size, () =>
    {
        using var puff = Sp("-86,18! -92,0 -70,-14 -52,-8! -46,-32 -14,-38 2,-20! 16,-36 50,-30 52,-8! 78,-12 92,4 84,18!", closed: true);
        Fill(c, puff, Hex("#FFFAF0").A(.96f));
        Line(c, "-86,16 -92,0 -70,-14 -52,-8", 2.4f, Hex("#C48E78").A(.6f), .2f, .4f, seed);
        Line(c, "-52,-8 -46,-32 -14,-38 2,-20 -8,-8 -20,-14", 2.4f, Hex("#C48E78").A(.6f), .2f, .4f, seed);
        Line(c, "2,-20 16,-36 50,-30 52,-8 40,2 30,-8", 2.4f, Hex("#C48E78").A(.6f), .2f, .4f, seed);
        Line(c, "52,-8 78,-12 92,4 84,16", 2.4f, Hex("#C48E78").A(.6f), .2f, .4f, seed);
    }, seed % 2 == 0 ? 1 : -1);
}
