using System.Numerics;

namespace Songfeng.Art.Fighters;

using static Songfeng.Art.Fighters.Quick;

/// <summary>
/// What flies, flashes and drifts: "fighter_sparks-2_flash". Played by the same view as a fighter, at the feet of whoever it
/// concerns; what has a direction comes from the right and turns with "-r".
/// </summary>
sealed partial class Flash : Actor
{
    public static readonly Flash All = new();

    /// <param name="Frames">How many pictures it has.</param>
    /// <param name="Paint">Draws it at a moment between 0 and 1.</param>
    /// <param name="Lands">In the middle of its time.</param>
    /// <param name="Loops">As long as it is on its way.</param>
    readonly record struct Effect(int Frames, SKRect Box, Action<SKCanvas, float> Paint, bool Lands = false, bool Loops = false);

    static readonly SKRect body = new(-78, -150, 78, 12), near = new(-56, -34, 56, 12), flight = new(-40, -84, 70, -48);

    static readonly SKColor air = Hex("#2F6F78"), blood = Hex("#B23A28"), leaf = Hex("#5F7F4A"), fire = Hex("#E8822E"),
        river = Hex("#3F6F8C"), plum = Hex("#77437F");

    static readonly Dictionary<string, Effect> effects = new()
    {
        ["burst"] = new(4, new(-100, -172, 100, 22), Burst),
        ["cut"] = new(6, body, Cut),
        ["stab"] = new(6, body, Stab),
        ["knock"] = new(6, body, Knock),
        ["sparks"] = new(6, body, Sparks),
        ["palm"] = new(6, body, Palm),
        ["dust"] = new(7, near, Dust),
        ["puddle"] = new(7, near, Puddle),
        ["leaves"] = new(10, body, Leaves),
        ["splash"] = new(7, body, Splash),
        ["needle"] = new(3, flight, Needle, Loops: true),
        ["dart"] = new(3, flight, Dart, Loops: true),
        ["dart" + On] = new(12, new(-4, -116, 56, -56), StuckDart),
        ["stone"] = new(3, flight, Stone, Loops: true),
        ["breath"] = new(10, body, Breath),
        ["steam"] = new(10, new(-78, -200, 78, 12), Hiss),
        ["cloud"] = new(10, new(-122, -150, 78, 12), Push),
        ["corrected"] = new(10, body, Corrected),
        ["bed"] = new(5, new(-74, -34, 74, 34), (c, t) => Bed(c, t, Linen)),
        ["bedred"] = new(5, new(-74, -34, 74, 34), (c, t) => Bed(c, t, Hex("#E9B49E"))),
        ["bedgreen"] = new(5, new(-74, -34, 74, 34), (c, t) => Bed(c, t, Hex("#C4D6B4"))),
        ["qinglan" + Behind] = Great(new(-20, -246, 170, -130), Eaves),
        ["qinglan"] = Great(new(-170, -200, 170, 6), Wind),
        ["zhifei"] = Great(new(-112, -276, 190, 24), Correction),
        ["zhifei" + On] = new(14, new(-136, -156, 100, 74), Crossed),
        ["zhoushan" + Behind] = Great(new(-192, -170, 186, 30), Steam),
        ["zhoushan"] = Great(new(-170, -346, 165, -66), Wok),
        ["manshan" + Behind] = Great(new(-190, -232, 300, 28), Slowness),
        ["manshan"] = Great(new(-150, -116, 230, 16), Cloud),
        ["niansidu" + Behind] = Great(new(-198, -212, 228, 16), Wave),
        ["niansidu"] = Great(new(-202, -198, 120, 20), Breaker),
        ["chizhen" + Behind] = Great(new(-156, -168, 156, 38), Embers),
        ["chizhen"] = Great(new(-116, -334, 170, -60), Hammer),
        ["kuye" + Behind] = Great(new(-164, -202, 154, 36), Herbs),
        ["kuye"] = Great(new(-88, -224, 98, 24), Medicine),
        ["kuye" + On] = new(14, new(-62, -118, 34, -22), Spilt),
        ["lu" + Behind] = Great(new(-250, -150, 250, 16), static (c, t) => Hooves(c, t, 1.5f)),
        ["lu"] = Great(new(-230, -96, 230, 16), static (c, t) => Hooves(c, t, 1)),
        ["saddled"] = Running("#8A5C3E", Saddle),
        ["ridden"] = Running("#8A5C3E", Ridden),
        ["bay"] = Running("#8A5C3E"),
        ["grey"] = Running("#B5AEA2"),
        ["dun"] = Running("#C39A62"),
        ["black"] = Running("#554840"),
        ["sanfen" + Behind] = Great(new(-146, -206, 146, 18), Ledger),
        ["sanfen"] = Great(new(-104, -280, 96, 30), Stamp),
        ["sanfen" + On] = new(14, new(-90, -140, 50, 0), Closed),
    };

    static Effect Great(SKRect box, Action<SKCanvas, float> paint) => new(20, box, paint, Lands: true);

    public static IEnumerable<string> Names => effects.Keys;

    public override Timing? Time(string movement) =>
        effects.TryGetValue(movement, out var effect)
            ? new(effect.Frames, effect.Lands ? GreatLasts : effect.Frames / 16f, effect.Lands ? (int)(effect.Frames * Landing) : -1, effect.Loops)
            : null;

    public override SKRect? Box(string movement, int frame) =>
        effects.TryGetValue(movement, out var effect) && frame >= 0 && frame < effect.Frames ? effect.Box : null;

    public override void Paint(SKCanvas canvas, string movement, int frame, bool right)
    {
        var effect = effects[movement];
        effect.Paint(canvas, (frame + .5f) / effect.Frames);
    }

    /// <summary>0 before a part of the time, 1 after it, and smooth between.</summary>
    static float Part(float t, float from, float to)
    {
        t = Math.Clamp((t - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>How much is left at the end.</summary>
    static float Left(float t, float from = .6f) => 1 - Part(t, from, 1.02f);

    static Vector2 Around(float degrees, float far) => Joints.Towards(degrees) * far;

    /// <summary>A white brush stroke with an ink edge and loose bristles: sharp steel in the air.</summary>
    static void Sweep(SKCanvas c, Vector2 a, Vector2 b, Vector2 d, float width, float alpha)
    {
        var inwards = Vector2.Normalize((a + d) / 2 - b + new Vector2(.01f, .01f));
        for (int i = 0; i < 5; i++)
        {
            float off = width * (.5f + i * .3f), cut = .12f + .2f * Hash(i * 7 + 3);
            using var bristle = Bow(Vector2.Lerp(a, b, cut) + inwards * off, b + inwards * off * 1.05f,
                Vector2.Lerp(d, b, cut * 1.4f) + inwards * off, .2f, 2.6f - i * .35f, .2f, 0);
            Fill(c, bristle.Path, (i % 2 == 0 ? Hex("#FBF8F0") : air).A((.7f - i * .1f) * alpha));
        }
        using (var edge = Bow(a, b - inwards * width * .1f, d, .2f, width + 2.6f, .2f, 0))
            Fill(c, edge.Path, air.A(.9f * alpha));
        using var stroke = Bow(a + inwards, b + inwards * width * .12f, d + inwards, .2f, width, .2f, 0);
        Fill(c, stroke.Path, Hex("#FBF8F0").A(alpha));
    }

    /// <summary>What every blow is felt by, whatever else flashes there: the air breaks apart, and one still sees whom it has met.</summary>
    static void Burst(SKCanvas c, float t)
    {
        var at = new Vector2(0, -76);
        float far = 46 + 44 * Part(t, -.4f, .5f), gone = Part(t, .1f, 1.1f);
        for (int pass = 0; pass < 2; pass++)
            for (int i = 0; i < 13; i++)
            {
                bool isLong = i % 3 == 0;
                // Upwards there is a face.
                float way = i * 27.7f + 9 * Hash(i * 5), up = Math.Max(0, -Around(way, 1).Y), width = (isLong ? 12 : 8) * (1 - .6f * gone);
                float length = far * (isLong ? 1 - .5f * up : .55f + .25f * Hash(i));
                Vector2 from = at + Around(way, 14 + (length - 20) * gone), to = at + Around(way, length);
                if (pass == 0)
                    Ray(c, from - Around(way, 2), to + Around(way, 4), width + 4, Quick.Ink.A(.85f));
                else
                    Ray(c, from, to, width, Hex("#FFF9E6"));
            }
    }

    static void Cut(SKCanvas c, float t)
    {
        float grown = Part(t, -.25f, .3f);
        Vector2 a = new(38, -122), b = new(-4, -84), d = Vector2.Lerp(a, new(-44, -34), grown);
        for (int i = 0; i < 9; i++)
        {
            var way = Around(150 + 60 * Hash(i), 20 + 24 * t * (1 + Hash(i + 9))) + new Vector2(0, 40 * t * t);
            if (t > .1f)
                Spot(c, -6 + way.X, -78 + way.Y, (3.6f - 2 * t) * (.5f + Hash(i + 5)), blood.A(Left(t, .5f)));
        }
        Sweep(c, a, (a + d) / 2 + new Vector2(-9, -5) * grown, d, 13 * (1 - .8f * t), Left(t, .45f));
    }

    static void Stab(SKCanvas c, float t)
    {
        var at = new Vector2(-4, -76);
        float far = Part(t, -.3f, .35f);
        for (int i = 0; i < 8; i++)
            Ray(c, at + Around(i * 45 + 12, 4), at + Around(i * 45 + 12, (i % 2 == 0 ? 34 : 20) * far), 7 * (1 - t),
                (i % 2 == 0 ? blood : Hex("#FBF8F0")).A(Left(t, .4f)));
        Sweep(c, at + new Vector2(58 - 30 * t, 1), at + new Vector2(10, 0), at - new Vector2(62 * far, 1), 7 * (1 - .8f * t), Left(t, .4f));
    }

    static void Knock(SKCanvas c, float t)
    {
        var at = new Vector2(-2, -78);
        float far = 20 + 20 * Part(t, -.2f, .45f), alpha = Left(t, .36f);
        for (int i = 0; i < 18; i++)
        {
            float way = i * 20 + 9 * Hash(i), length = i % 3 == 0 ? 1.7f : 1.05f + .4f * Hash(i + 3), width = (i % 3 == 0 ? 13 : 8) * (1 - t * .8f);
            Vector2 from = at + Around(way, far * (.35f + .5f * t)), to = at + Around(way, far * length);
            Ray(c, from - Around(way, 1.5f), to + Around(way, 3), width + 2.4f, Quick.Ink.A(.75f * alpha));
            Ray(c, from, to, width, (i % 3 == 0 ? blood : i % 3 == 1 ? Hex("#FBF8F0") : Hex("#D9963A")).A(alpha));
        }
    }

    static void Sparks(SKCanvas c, float t)
    {
        var at = new Vector2(-4, -76);
        for (int i = 0; i < 22; i++)
        {
            float way = i * 16.4f + 20 * Hash(i * 3), speed = 22 + 38 * Hash(i * 7 + 1);
            Vector2 Way(float s) => at + Around(way, 8 + speed * MathF.Sqrt(s)) + new Vector2(0, 34 * s * s);
            var from = Way(t);
            var to = Way(Math.Max(0, t - .2f));
            Stroke(c, Hex("#8A4A1E").A(.7f * Left(t, .5f)), 3.6f * (1 - t * .6f), from, to);
            Stroke(c, Hex(i % 3 == 0 ? "#FFF6DC" : "#F6B84A").A(Left(t, .5f)), 2 * (1 - t * .5f), from, to);
        }
        if (t < .55f)
            for (int i = 0; i < 8; i++)
                Ray(c, at, at + Around(i * 45 + 20, (i % 2 == 0 ? 42 : 26) * (1 - t * .8f)), 9 * (1 - t), Hex("#FFF9E6"));
        if (t < .3f)
            Spot(c, at.X, at.Y, 9, Hex("#FFF9E6"), 2);
    }

    static void Palm(SKCanvas c, float t)
    {
        for (int i = 0; i < 4; i++)
        {
            float x = 46 - i * 15 - 54 * t, half = (13 + i * 6) * (1 + .3f * t);
            using var wave = Bow(new(x + 6, -78 - half), new(x - 6, -78), new(x + 6, -78 + half), .4f, 7 - i, .4f, 2.6f);
            Fill(c, wave.Around!, air.A((.8f - i * .15f) * Left(t, .3f)));
            Fill(c, wave.Path, Hex("#DCEFEC").A(Left(t, .3f)));
        }
    }

    static void Dust(SKCanvas c, float t)
    {
        // First all rims, then all insides: one cloud instead of eight balls.
        for (int pass = 0; pass < 2; pass++)
            for (int i = 0; i < 12; i++)
            {
                float side = i % 2 == 0 ? -1 : 1, far = (8 + 36 * Hash(i)) * (.35f + .65f * Part(t, 0, 1));
                float r = (4 + 7 * Hash(i + 4)) * (.6f + t) * (1 - .3f * t);
                float x = side * far, y = -r * .6f - 14 * t * Hash(i + 8);
                if (pass == 0)
                    Spot(c, x + .5f, y + .6f, r + 1.3f, Hex("#8A7148").A(.8f * Left(t, .25f)));
                else
                    Spot(c, x, y, r, Hex("#EDE0C0").A(Left(t, .25f)));
            }
    }

    /// <summary>One leaf, turning as it goes.</summary>
    static void Leaf(SKCanvas c, Vector2 at, float degrees, float size, SKColor colour, float alpha = 1)
    {
        c.Save();
        c.Translate(at.X, at.Y);
        c.RotateDegrees(degrees);
        c.Scale(size, size * (.45f + .55f * MathF.Abs(MathF.Cos(degrees * .03f))));
        using var path = Spline([new(-8, 0), new(-1, -4), new(9, 0), new(-1, 4)], [true, false, true, false], closed: true);
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2, Color = Quick.Ink.A(alpha) };
        c.DrawPath(path, paint);
        Fill(c, path, colour.A(alpha));
        Stroke(c, Quick.Ink.A(.5f * alpha), .8f, new(-11, 0), new(6, 0));
        c.Restore();
    }

    static void Leaves(SKCanvas c, float t)
    {
        for (int i = 0; i < 9; i++)
        {
            float s = t + Hash(i) * .3f;
            Leaf(c, new(56 - 112 * s + 14 * MathF.Sin(i + s * 7), -130 + 100 * Hash(i * 5) + 26 * s + 9 * MathF.Sin(i * 2 + s * 9)),
                i * 70 + s * 420, .8f + .4f * Hash(i), i % 3 == 0 ? Hex("#B98A3E") : leaf, Left(t, .7f) * Part(t, -.2f, .1f));
        }
    }

    /// <summary>Something wet that has burst: a soft middle and arms that end in drops.</summary>
    static void Blot(SKCanvas c, Vector2 at, float r, int seed, SKColor colour)
    {
        Span<Vector2> points = stackalloc Vector2[11];
        for (int i = 0; i < points.Length; i++)
            points[i] = at + Around(i * 360f / points.Length, r * (.72f + .26f * Hash(i + seed)));
        using (var fade = new SKPaint { Color = SKColors.White.WithAlpha(colour.Alpha) })
            c.SaveLayer(new(at.X - r * 2, at.Y - r * 2, at.X + r * 2, at.Y + r * 2), fade);
        colour = colour.WithAlpha(255);
        using (var middle = Shape("ooooooooooo", points))
            Fill(c, middle.Path, colour);
        for (int i = 0; i < 11; i++)
        {
            float way = i * 33 + 16 * Hash(i * 3 + seed), far = r * (1 + .75f * Hash(i * 5 + seed)), drop = r * (.07f + .09f * Hash(i * 7 + seed));
            var end = at + Around(way, far);
            using var arm = Bow(at + Around(way, r * .5f), at + Around(way + 3, (far + r * .5f) / 2), end, r * .42f, r * .09f, drop * 1.5f, 0);
            Fill(c, arm.Path, colour);
            Spot(c, end.X, end.Y, drop, colour);
        }
        c.Restore();
    }

    /// <summary>Somebody has trodden into it.</summary>
    static void Puddle(SKCanvas c, float t)
    {
        float alpha = Left(t, .3f);
        foreach (float late in (ReadOnlySpan<float>)[0, .34f])
            if (t > late)
                using (var ring = OvalPath(0, 0, 10 + 40 * (t - late), 3 + 9 * (t - late)))
                    Outline(c, ring, 2, Hex("#E6EFF2").A(.85f * alpha));
        for (int i = 0; i < 9; i++)
        {
            float side = (i - 4) * (3 + 7 * t), high = 4 * t * (1 - t) * (12 + 16 * Hash(i));
            Oval(c, side, -high, 1.6f + Hash(i + 4), 2 + 1.6f * Hash(i + 2), Hex("#F2F7F8").A(alpha));
        }
    }

    static void Splash(SKCanvas c, float t)
    {
        float alpha = Left(t, .5f) * .92f;
        Blot(c, new(-4, -76), 26 * Part(t, -.4f, .4f), 3, Quick.Ink.A(alpha));
        for (int i = 0; i < 13; i++)
        {
            var at = new Vector2(-4, -76) + Around(i * 28 + 20 * Hash(i), (26 + 40 * Hash(i * 3)) * Part(t, -.3f, .6f)) + new Vector2(0, 36 * t * t);
            Oval(c, at.X, at.Y, 1.5f + 4 * Hash(i + 2), 1.6f + 5 * Hash(i + 2) * (.6f + t), Quick.Ink.A(alpha));
        }
    }

    static void Rush(SKCanvas c, float t, float width)
    {
        for (int i = -1; i < 2; i++)
        {
            using var line = Bow(new(10, -66 + i * width), new(30, -66 + i * width * 1.1f),
                new(58 + 8 * MathF.Sin(t * 6 + i), -66 + i * width * 1.2f), 2.4f, 1.6f, .2f, 0);
            Fill(c, line.Path, (i == 0 ? Hex("#FBF8F0") : air).A(.75f));
        }
    }

    static void Needle(SKCanvas c, float t)
    {
        for (int i = -1; i < 2; i++)
        {
            float x = MathF.Abs(i) * 9 + 3 * MathF.Sin(t * 6 + i * 2), y = -66 + i * 7;
            Ray(c, new(x + 46, y), new(x, y), 2.4f, Hex("#FBF8F0").A(.85f));
            Ray(c, new(x + 8, y), new(x - 26, y), 3.6f, Quick.Ink);
            Ray(c, new(x + 6, y - .4f), new(x - 22, y - .2f), 1.5f, Steel);
        }
    }

    static void Dart(SKCanvas c, float t)
    {
        Rush(c, t, 5);
        c.Save();
        c.Translate(-8, -66);
        c.RotateDegrees(t * 24 - 12);
        Tasselled(c, 5 * t);
        c.Restore();
    }

    /// <summary>In somebody, where it still trembles. Its point isn't seen any more.</summary>
    static void StuckDart(SKCanvas c, float t)
    {
        c.Save();
        c.ClipRect(new(0, -116, 56, -56));
        c.Translate(12, -88);
        c.RotateDegrees(11 * (1 - t) * MathF.Sin(t * 40) - 10);
        Tasselled(c, 8 * t);
        c.Restore();
    }

    static void Tasselled(SKCanvas c, float sway)
    {
        using (var tassel = Shape("xoxo", new(14, 0), new(20, -4 + sway), new(27, 2), new(20, 4)))
            Lay(c, Red, tassel);
        using var steel = Shape("xxxx", new(-20, 0), new(-4, -5), new(14, 0), new(-4, 5));
        Lay(c, Steel, steel);
    }

    static void Stone(SKCanvas c, float t)
    {
        Rush(c, t, 6);
        c.Save();
        c.Translate(-8, -66);
        c.RotateDegrees(-120 * t);
        using (var stone = Shape("ooooo", new(-9, -2), new(-2, -8), new(8, -5), new(8, 4), new(-3, 7)))
            Lay(c, Hex("#A39A8A"), stone);
        Stroke(c, Quick.Ink.A(.5f), 1, new(-3, -3), new(2, 0), new(1, 4));
        c.Restore();
    }

    /// <summary>Warm breath that winds upwards around a body.</summary>
    static void Breath(SKCanvas c, float t)
    {
        float alpha = Part(t, -.15f, .2f) * Left(t, .65f);
        Span<float> line = stackalloc float[18];
        for (int i = 0; i < 3; i++)
        {
            for (int k = 0; k < 9; k++)
            {
                float s = k / 8f, turn = i * 2.1f + s * 4.4f + t * 4;
                line[k * 2] = MathF.Sin(turn) * (36 - 14 * s);
                line[k * 2 + 1] = -8 - 118 * s * (.4f + .6f * t) - 20 * t;
            }
            Line(c, line, 7, Hex(i == 1 ? "#F7F4DC" : "#7FB08A").A(alpha * .85f), .4f, .5f, i + 2);
        }
        for (int i = 0; i < 12; i++)
        {
            float up = (Hash(i) + t) % 1;
            Spot(c, 50 * (Hash(i * 3) - .5f) + 5 * MathF.Sin(up * 9 + i), -10 - 125 * up, 1.4f + 1.6f * Hash(i + 6), Hex("#F6E7A8").A(alpha * (1 - up)));
        }
    }

    /// <summary>Something hot has met something cold: white wisps rise beside him, and he is seen between them.</summary>
    static void Hiss(SKCanvas c, float t)
    {
        float alpha = Part(t, -.15f, .15f) * Left(t, .5f);
        for (int i = 0; i < 6; i++)
        {
            float side = i % 2 == 0 ? -1 : 1, x = side * (24 + 7 * (i / 2)), foot = -44 - 22 * (i / 2) - 26 * t, high = 34 + 24 * Part(t, 0, .8f);
            using var wisp = Bow(new(x, foot), new(x + 9 * MathF.Sin(t * 5 + i * 2), foot - high * .5f), new(x + side * 5, foot - high), .4f, 5, .4f, 2.4f);
            Fill(c, wisp.Around!, air.A(.6f * alpha));
            Fill(c, wisp.Path, Hex("#FBF8F0").A(alpha));
        }
    }

    /// <summary>慢山: a palm like a small cloud. What it has pushed comes out behind him.</summary>
    static void Push(SKCanvas c, float t)
    {
        float alpha = Part(t, -.1f, .12f) * Left(t, .6f), way = Part(t, -.1f, .9f);
        for (int i = 0; i < 3; i++)
            Bank(c, t, new(-52 - (34 - i * 6) * way, -92 + i * 26), .2f + .08f * way, alpha);
        Span<float> curl = stackalloc float[18];
        for (int k = 0; k < 9; k++)
        {
            var at = new Vector2(16 - 18 * way, -78) + Around(k * 52 - 60 * t, 17 - k * 1.6f);
            curl[k * 2] = at.X;
            curl[k * 2 + 1] = at.Y;
        }
        Line(c, curl, 5.4f, Hex("#F4F6EC").A(alpha), .2f, .5f, 2);
        Line(c, curl, 3, Hex("#5F8478").A(alpha), .2f, .5f, 2);
    }

    /// <summary>知非: a red ring around what was wrong, and three small ones beside it for what he is to think about himself.</summary>
    static void Corrected(SKCanvas c, float t)
    {
        float ring = Part(t, -.15f, .3f), alpha = Left(t, .62f);
        Span<float> round = stackalloc float[24];
        for (int i = 0; i < 12; i++)
        {
            var at = new Vector2(-3, -82) + Around(-60 - 335 * ring * i / 11, 1) * new Vector2(31, 27) * (1 + i * .01f);
            round[i * 2] = at.X;
            round[i * 2 + 1] = at.Y;
        }
        Line(c, round, 5, Red.A(alpha), .1f, .3f, 4);
        for (int i = 0; i < 3; i++)
            if (t > .2f + i * .12f)
                using (var small = OvalPath(45, -104 + i * 21, 5.4f, 5))
                    Outline(c, small, 2.6f, Red.A(alpha));
    }

    /// <summary>A pale stroke of the brush for a number to stand on.</summary>
    static void Bed(SKCanvas c, float t, SKColor colour)
    {
        float grown = Part(t, -.4f, .8f);
        for (int i = 0; i < 17; i++)
        {
            // Fullest in the middle; the brush runs dry to the right.
            float s = i / 8f - 1, y = s * 21, half = 66 * MathF.Sqrt(1 - s * s * .82f);
            Vector2 from = new(-half - 4 * Hash(i), y + 3), to = new(-half + (2 * half - 16 * Hash(i * 7 + 1)) * grown, y - 3);
            Stroke(c, colour.A(.5f), 3.6f, from, to);
        }
    }
}
