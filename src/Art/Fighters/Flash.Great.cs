using System.Numerics;

namespace Songfeng.Art.Fighters;

using static Songfeng.Art.Fighters.Quick;

/// <summary>
/// The one great move of each school. All land in the middle of their time, on whoever stands at (0, 0). What is large gathers behind
/// people, painted apart: whoever watches wants to see who is struck, and by whom. As it lands it comes down on him, and he is below it.
/// </summary>
sealed partial class Flash
{
    const float Landing = .5f, GreatLasts = .875f;

    /// <summary>The end of the name of what lies behind people, and of what stays on whoever it has met.</summary>
    const string Behind = ".behind", On = ".on";

    /// <summary>青岚: the eaves of a house by the sea, and the bell that hangs there.</summary>
    static void Eaves(SKCanvas c, float t)
    {
        float alpha = Left(t, .72f), come = Part(t, -.1f, .3f);
        if (alpha <= .05f)
            return;
        using (var fade = new SKPaint { Color = SKColors.White.A(alpha * come) })
            c.SaveLayer(fade);
        c.Translate(70 * (1 - come), -20 * (1 - come));
        using (var roof = Shape("xoxxox", new(170, -224), new(70, -196), new(8, -204), new(16, -188), new(84, -176), new(170, -186)))
            Lay(c, Hex("#4C5459"), roof);
        for (int i = 0; i < 9; i++)
            Dot(c, new(26 + i * 16, -187 + 9 * MathF.Sin(i * .38f)), 3.4f, Hex("#6E777B"));
        c.Translate(20, -184);
        c.RotateDegrees(26 * MathF.Sin(t * 14));
        Stroke(c, Quick.Ink, 1.6f, new(0, 0), new(0, 12));
        using (var bell = Shape("xoxxo", new(-4, 11), new(-6, 22), new(-9, 29), new(9, 29), new(6, 22)))
            Lay(c, Gold, bell);
        Rod(c, Red, 1.8f, new(0, 31), new(0, 38));
        c.Restore();
        // The roof goes on beyond the picture.
        Fade(c, new(126, -246, 170, -130), 170, 126);
    }

    /// <summary>The wind under them. The leaf that set off last arrives first.</summary>
    static void Wind(SKCanvas c, float t)
    {
        float alpha = Left(t, .72f);
        for (int i = 0; i < 6; i++)
        {
            float s = Part(t, i * .05f, .42f + i * .06f), y = -158 + i * 26, tip = 160 - 300 * s;
            Line(c, [tip + 190, y + 16, tip + 96, y - 9, tip + 30, y + 5, tip, y - 6, tip + 6, y - 17, tip + 17, y - 12], 6.4f - i % 3,
                (i % 2 == 0 ? Hex("#FBF8F0") : Hex("#6FA3A0")).A(.9f * alpha * Part(s, 0, .15f)), .6f, .2f, i + 1);
        }
        for (int i = 0; i < 12; i++)
        {
            float s = Math.Clamp(t * 1.3f - i * .02f, 0, 1.2f);
            Leaf(c, new(150 - 270 * s + 12 * MathF.Sin(i * 3), -165 + 140 * Hash(i * 5) + 18 * MathF.Sin(s * 8 + i)), i * 50 + s * 500,
                .9f, i % 4 == 0 ? Hex("#B98A3E") : leaf, alpha);
        }
        if (t >= Landing - .04f)
        {
            float cut = Part(t, Landing - .1f, Landing + .06f);
            Sweep(c, new(66, -170), new(-34, -112), Vector2.Lerp(new(66, -170), new(-70, -12), cut), 22 * (1 - Part(t, Landing, 1)), Left(t, .62f));
        }
        Fade(c, new(-170, -200, -126, 6), -170, -126);
        Fade(c, new(126, -200, 170, 6), 170, 126);
    }

    /// <summary>From nothing at one height to all of it at the other, like a wet wash.</summary>
    static void Fade(SKCanvas c, SKRect strip, float nothing, float all)
    {
        using var shader = SKShader.CreateLinearGradient(new(nothing, 0), new(all, 0), [SKColors.Black.A(0), SKColors.Black], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
        c.DrawRect(strip, paint);
    }

    /// <summary>知非: the brush waits above him, and crosses him out from shoulder to knee. His face is left to blush.</summary>
    static void Correction(SKCanvas c, float t)
    {
        using (var fade = new SKPaint { Color = SKColors.White.A(Part(t, -.1f, .1f) * Left(t, .76f)) })
            c.SaveLayer(fade);
        float first = Part(t, .42f, .47f), second = Part(t, .46f, Landing);
        // What it has written is on him then, and it is above them again.
        var end = new Vector2(50, -158);
        if (t < Landing)
            end = CrossOut(c, 0, first);
        if (t < Landing && second > 0)
            end = CrossOut(c, 1, second);
        c.Translate(end.X, end.Y);
        c.RotateDegrees(-58 + 5 * MathF.Sin(t * 24));
        using (var hair = Shape("xoxxo", new(-2, 0), new(14, -8), new(30, -7), new(30, 7), new(14, 8)))
            Lay(c, Hex("#4A423A"), hair);
        Rod(c, Hex("#C7A66A"), 9, new(34, 0), new(112, 0));
        Rod(c, Red, 9, new(34, 0), new(40, 0));
        c.Restore();
    }

    /// <summary>He takes it with him.</summary>
    static void Crossed(SKCanvas c, float t)
    {
        using (var fade = new SKPaint { Color = SKColors.White.A(Left(t, .74f)) })
            c.SaveLayer(fade);
        c.Translate(-18, 8);
        Mistake(c, t);
        CrossOut(c, 0, 1);
        CrossOut(c, 1, 1);
        for (int i = 0; i < 16; i++)
        {
            float along = Hash(i * 3), side = i % 2 == 0 ? 1 : -1;
            Oval(c, side * (80 - 160 * along) + 44 * (Hash(i) - .5f), -130 + 124 * along + 50 * (Hash(i * 7) - .5f) + 40 * t * t,
                1.6f + 3.6f * Hash(i + 3), 1.8f + 4.6f * Hash(i + 3), Quick.Ink);
        }
        c.Restore();
    }

    /// <summary>One stroke from the right, one from the left, as far as the brush has come: there it is now.</summary>
    static Vector2 CrossOut(SKCanvas c, int stroke, float write)
    {
        float side = stroke == 0 ? 1 : -1;
        Vector2 a = new(84 * side, -136), b = new(10 * side, -66), d = new(-82 * side, -4 - 8 * stroke);
        Vector2 end = Vector2.Lerp(Vector2.Lerp(a, b, write), Vector2.Lerp(b, d, write), write);
        if (write < .05f)
            return end;
        Vector2 middle = Vector2.Lerp(Vector2.Lerp(a, b, write / 2), Vector2.Lerp(b, d, write / 2), write / 2);
        using var line = Curve(a.X, a.Y, middle.X, middle.Y, end.X, end.Y);
        DryLine(c, line, 26 + 4 * stroke, Quick.Ink, stroke == 0 ? .1f : .5f, stroke == 0 ? .85f * write + .1f : .22f, .42f, 5 + stroke * 3);
        return end;
    }

    /// <summary>And the mistake gets a red ring.</summary>
    static void Mistake(SKCanvas c, float t)
    {
        float ring = Part(t, -.1f, .3f);
        Span<float> round = stackalloc float[26];
        for (int i = 0; i < 13; i++)
        {
            var at = new Vector2(0, -56) + Around(-70 - 372 * ring * i / 12, 1) * new Vector2(44, 36) * (1 + i * .008f);
            round[i * 2] = at.X;
            round[i * 2 + 1] = at.Y;
        }
        Line(c, round, 7, Red, .1f, .3f, 4);
    }

    /// <summary>粥山: a wok for three hundred comes down from the sky. Below it there is an echo.</summary>
    static void Wok(SKCanvas c, float t)
    {
        const float Shoulders = -94, Half = 66, High = 62;
        float fall = Part(t, .2f, Landing + .04f), after = Part(t, Landing + .12f, .95f);
        c.Save();
        // Faster and faster, and over his ears; then it jumps off and turns over.
        c.Translate(-34 * after, Shoulders - 170 * (1 - fall * fall * fall) - 96 * MathF.Sin(after * 2.6f));
        c.RotateDegrees(-38 * after + 6 * MathF.Sin(t * 26) * (1 - fall));
        using (var fade = new SKPaint { Color = SKColors.White.A(Left(t, .72f) * Part(t, 0, .12f)) })
            c.SaveLayer(fade);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            using (var ear = Bow(new(side * (Half - 6), -12), new(side * (Half + 17), -14), new(side * (Half - 2), 0), 6, 6, 6))
                Lay(c, Hex("#57504A"), ear);
        using (var dome = Shape("xooox", new(-Half, 0), new(-Half * .74f, -High * .66f), new(0, -High), new(Half * .74f, -High * .66f), new(Half, 0)))
            Lay(c, Hex("#4A433E"), dome);
        using (var rim = Shape("oooo", new(-Half - 2, -1), new(0, -9), new(Half + 2, -1), new(0, 10)))
            Lay(c, Hex("#332E2A"), rim);
        // Soot, and years of scouring.
        Stroke(c, Hex("#A79C8E").A(.8f), 3, new(-60, -26), new(-38, -44), new(-10, -53));
        Stroke(c, Hex("#7B7168").A(.8f), 2, new(-70, -12), new(-54, -27), new(-36, -37));
        for (int i = 0; i < 6; i++)
            Oval(c, 12 + 54 * Hash(i * 3), -12 - 30 * Hash(i * 7), 5 + 5 * Hash(i), 2.4f, Hex("#2E2925").A(.55f));
        c.Restore();
        c.Restore();
        float rings = t - Landing + .03f;
        for (int i = 0; i < 3 && rings > 0; i++)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                float x = side * (80 + i * 13 + 40 * rings), half = 16 + i * 7;
                Stroke(c, Quick.Ink.A((.85f - i * .2f) * Left(t, .6f)), 3.4f - i * .7f,
                    new(x, Shoulders - 34 - half), new(x + side * (8 + i * 2), Shoulders - 34), new(x, Shoulders - 34 + half));
            }
    }

    /// <summary>Dinner is ready: the steam is there before the wok, and what was left in it flies about.</summary>
    static void Steam(SKCanvas c, float t)
    {
        float alpha = Left(t, .76f) * Part(t, -.1f, .2f), shade = Part(t, .1f, Landing);
        using (var below = OvalPath(0, 4, 30 + 66 * shade, 6 + 12 * shade))
            Fill(c, below, Quick.Ink.A(.3f * shade * Left(t, .55f)));
        for (int i = 0; i < 7; i++)
        {
            float x = -120 + i * 40, rise = 50 + 90 * Part(t, 0, 1) + 22 * Hash(i);
            Line(c, [x, -4, x + 14, -4 - rise * .3f, x - 10, -4 - rise * .62f, x + 12 * MathF.Sin(i + t * 5), -4 - rise], 13,
                Hex("#B9AD98").A(.6f * alpha), .4f, .6f, i);
        }
        for (int i = 0; i < 20; i++)
        {
            float s = Part(t, Landing - .02f, 1);
            if (s > 0)
                Dot(c, new(260 * (Hash(i * 3) - .5f) * (.5f + s), -120 - 60 * MathF.Sin(s * 2.8f) * Hash(i * 7 + 2) + 100 * s * s), 2, Hex("#FFFBEA"));
        }
    }

    /// <summary>慢山: nothing hurries. The cloud has been under way for a year.</summary>
    static void Slowness(SKCanvas c, float t)
    {
        float alpha = Part(t, -.1f, .3f) * Left(t, .78f);
        for (int i = 0; i < 4; i++)
        {
            float far = 40 + i * 30 + 22 * t;
            using var ring = OvalPath(0, -2, far, far * .15f);
            using var paint = new SKPaint
            {
                IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 3.4f - i * .6f, Color = Hex("#64806F").A((.75f - i * .15f) * alpha),
            };
            c.DrawPath(ring, paint);
        }
        // They come at one pace, from far away to near by, and once they have met him they go on.
        for (int i = 0; i < 5; i++)
            Bank(c, t, new(Drift(t, 290 + 45 * (i % 3)) + i * 71 % 110 - 40, -168 + i * 31), .74f + .08f * i, alpha);
        Fade(c, new(210, -232, 300, 28), 296, 210);
        Fade(c, new(-190, -232, -110, 28), -188, -110);
        // One leaf, hardly lower than before.
        Leaf(c, new(-66 + 6 * MathF.Sin(t * 3), -206 + 26 * t), 20 + 40 * t, 1.5f, Hex("#B98A3E"), alpha);
    }

    /// <summary>Nothing stops a cloud, least of all somebody.</summary>
    static float Drift(float t, float pace) => (Landing - t) * pace - 110 * Part(t, Landing, .9f);

    /// <summary>These meet him, and roll over him up to his chin.</summary>
    static void Cloud(SKCanvas c, float t)
    {
        float alpha = Part(t, -.1f, .2f) * Left(t, .74f);
        for (int i = 2; i >= 0; i--)
            Bank(c, t, new(Drift(t, 330 + 60 * i) - 16 + 9 * i, -12 - 35 * i), .78f - .09f * i, alpha);
        Fade(c, new(150, -116, 230, 16), 226, 150);
        Fade(c, new(-150, -116, -90, 16), -148, -90);
    }

    /// <summary>A bank of cloud, rolled up at its head.</summary>
    static void Bank(SKCanvas c, float t, Vector2 at, float size, float alpha)
    {
        c.Save();
        c.Translate(at.X, at.Y);
        c.Scale(size);
        using (var bank = Shape("oooooooox", new(-78, 2), new(-68, -24), new(-40, -32), new(-20, -20), new(6, -34), new(34, -20),
            new(62, -22), new(112, 4), new(-52, 18)))
        {
            using var edge = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 4, Color = Hex("#5F8478").A(.8f * alpha) };
            c.DrawPath(bank.Path, edge);
            using var light = Gradient(0, -34, 0, 20, Hex("#FBFAF2").A(.95f * alpha), Hex("#BBD2C6").A(.85f * alpha));
            using var fill = new SKPaint { IsAntialias = true, Shader = light };
            c.DrawPath(bank.Path, fill);
        }
        Span<float> curl = stackalloc float[22];
        for (int k = 0; k < 11; k++)
        {
            var way = new Vector2(-48, -7) + Around(k * 52 - 40 * t, 21 - k * 1.9f);
            curl[k * 2] = way.X;
            curl[k * 2 + 1] = way.Y;
        }
        Line(c, curl, 3.8f, Hex("#5F8478").A(alpha), .1f, .5f, (int)size);
        c.Restore();
    }

    /// <summary>廿四渡: the river comes to where you stand.</summary>
    static void Wave(SKCanvas c, float t)
    {
        float rise = Part(t, 0, .42f), fall = Part(t, .44f, .7f), alpha = Left(t, .78f);
        float x = 150 - 96 * rise - 92 * fall, top = -40 - 158 * rise + 140 * fall;
        using var fade = new SKPaint { Color = SKColors.White.A(alpha) };
        c.SaveLayer(fade);
        for (int layer = 0; layer < 2; layer++)
        {
            float back = layer == 0 ? 34 : 0, lower = layer == 0 ? .82f : 1;
            Vector2 crest = new(x - 34 + back, top * lower), tip = crest + new Vector2(-62 + 6 * fall, 34 + 16 * fall);
            using var water = Shape("xooxoox", new(190, 8), new(x + 54 + back * .5f, top * lower * .62f), crest, tip,
                crest + new Vector2(-18, 34), new(x - 30 + back, top * lower * .42f), new(x - 112 - 40 * fall, 8));
            Lay(c, layer == 0 ? Mix(river, Quick.Ink, .25f) : river, water);
            if (layer == 0)
                continue;
            for (int i = 0; i < 5; i++)
            {
                float s = i / 5f;
                Line(c,
                    [124 - i * 14, 0, x + 40 - i * 14, top * (.5f - s * .22f), x + 4 - i * 12, top * (.86f - s * .3f), x - 34 - i * 5, top * (.92f - s * .26f)],
                    4.2f, Hex(i % 2 == 0 ? "#BFD8DE" : "#7FA9B8"), .4f, .4f, i);
            }
            // Foam hangs over the edge: first the rims, then the insides.
            for (int pass = 0; pass < 2; pass++)
                for (int i = 0; i < 13; i++)
                {
                    var at = Vector2.Lerp(crest + new Vector2(22, 0), tip, i / 12f) + new Vector2(0, -9 * MathF.Sin(i * .26f) + 5 * Hash(i * 7));
                    Spot(c, at.X, at.Y, 5.5f + 4.5f * Hash(i + 3) + (pass == 0 ? 1.3f : 0), pass == 0 ? Quick.Ink : Hex("#FBFAF2"));
                }
        }
        c.Restore();
    }

    /// <summary>It breaks over him, and he is seen through it; its foam runs around his feet and up where it meets him.</summary>
    static void Breaker(SKCanvas c, float t)
    {
        float rise = Part(t, 0, .42f), fall = Part(t, .44f, .7f), alpha = Left(t, .78f), x = 150 - 96 * rise - 92 * fall;
        if (t > Landing - .06f)
        {
            float top = -178 + 150 * Part(t, Landing, .8f), far = -74 - 40 * Part(t, Landing, .8f);
            using var through = new SKPaint { Color = SKColors.White.A(.62f * alpha) };
            c.SaveLayer(through);
            using (var water = Shape("xooxoox", new(58, 8), new(44, top * .6f), new(4, top), new(far, top * .62f), new(far + 18, top * .56f),
                new(far + 16, top * .3f), new(far - 14, 8)))
                Lay(c, river, water);
            for (int i = 0; i < 5; i++)
                Line(c, [34 - i * 17, 0, 30 - i * 17, top * .5f, 6 - i * 10, top * (.9f - i * .05f), far + 12, top * (.66f - i * .02f)], 4.2f,
                    Hex(i % 2 == 0 ? "#BFD8DE" : "#7FA9B8"), .4f, .4f, i);
            for (int pass = 0; pass < 2; pass++)
                for (int i = 0; i < 13; i++)
                    Spot(c, float.Lerp(22, far, i / 12f), top * (1 - .38f * i * i / 144) + 5 * Hash(i * 7), 5.5f + 4.5f * Hash(i + 3) + (pass == 0 ? 1.3f : 0),
                        pass == 0 ? Quick.Ink : Hex("#FBFAF2"));
            c.Restore();
        }
        using var fade = new SKPaint { Color = SKColors.White.A(alpha) };
        c.SaveLayer(fade);
        for (int pass = 0; pass < 2; pass++)
            for (int i = 0; i < 13; i++)
                Spot(c, x - 112 - 40 * fall + i / 12f * (70 + 60 * fall), 5 - 5 * Hash(i * 5), 3 + 4 * Hash(i) + (pass == 0 ? 1.3f : 0),
                    pass == 0 ? Quick.Ink : Hex("#FBFAF2"));
        for (int i = 0; i < 22; i++)
        {
            float s = Math.Clamp((t - .34f - .15f * Hash(i)) * 2, 0, 1);
            if (s <= 0)
                continue;
            var at = new Vector2(-40 + 90 * (Hash(i * 3) - .5f) - 90 * s * Hash(i * 5), -30 - 130 * s * Hash(i * 7) + 150 * s * s);
            Dot(c, at with { Y = Math.Min(at.Y, 2) }, 1.4f + 2.6f * Hash(i + 2), Hex("#E4F0F0"));
        }
        c.Restore();
    }

    /// <summary>赤砧: strike while it is red. The hammer swings about the far end of its shaft, and he is below it.</summary>
    static void Hammer(SKCanvas c, float t)
    {
        const float Brow = -120;
        float down = MathF.Pow(Part(t, .2f, Landing), 5), hot = t < Landing ? 0 : Left(t, Landing + .08f), alpha = Left(t, .76f);
        c.Save();
        c.Translate(150, Brow - 36);
        // It waits where one sees it, and trembles.
        c.RotateDegrees((36 + 2 * MathF.Sin(t * 70)) * (1 - down) - 3 + (t > Landing ? 14 * Part(t, Landing + .1f, 1) : 0));
        using (var fade = new SKPaint { Color = SKColors.White.A(alpha * Part(t, -.1f, .1f)) })
            c.SaveLayer(fade);
        Rod(c, Wood, 9, new(-130, 0), new(6, 0));
        using (var iron = Shape("xoxxox", new(-174, -34), new(-150, -37), new(-122, -34), new(-122, 32), new(-148, 36), new(-174, 32)))
            Lay(c, Hex("#5A5552"), iron);
        using (var face = Shape("xxxx", new(-176, 18), new(-120, 18), new(-120, 35), new(-176, 35)))
            Lay(c, Mix(Hex("#A8381F"), Hex("#FFC25A"), t < Landing ? 1.3f * t : hot), face);
        Stroke(c, Hex("#A39C96"), 2.4f, new(-168, -26), new(-168, 8));
        c.Restore();
        c.Restore();
        if (hot > .5f)
            foreach (int way in (ReadOnlySpan<int>)[150, 165, 180, 195, 215, 322, 336, 350])
                Ray(c, new Vector2(0, Brow) + Around(way, 34), new Vector2(0, Brow) + Around(way, 92 + 20 * (way % 2)), 9, Hex("#FFD98A").A(hot));
    }

    /// <summary>Glowing cracks below him, and sparks behind him.</summary>
    static void Embers(SKCanvas c, float t)
    {
        float hot = t < Landing ? 0 : Left(t, Landing + .08f), alpha = Left(t, .76f);
        Portraits.Strokes.Glow(c, 0, -70, 150, 112, fire.A((.25f * Part(t, 0, .4f) + .55f * hot) * alpha));
        if (hot > 0)
            for (int i = 0; i < 6; i++)
            {
                float way = i < 3 ? -1 : 1, far = 76 + 34 * (i % 3), low = i % 3 * 8 - 6;
                ReadOnlySpan<Vector2> crack = [new(way * 8, 0), new(way * far * .3f, low), new(way * far * .45f, low * .3f + 2),
                    new(way * far * .75f, low * 1.5f), new(way * far, low)];
                Stroke(c, Hex("#5E1D13").A(alpha), 5, crack);
                Stroke(c, Hex("#FFB84A").A(hot), 2.2f, crack);
            }
        for (int i = 0; i < 34; i++)
        {
            float s = Math.Clamp((t - Landing + .02f) * 2.1f, 0, 1), way = 150 + 240 * Hash(i * 3), speed = 60 + 110 * Hash(i * 7);
            if (s <= 0)
                break;
            Vector2 Way(float at) => new Vector2(0, -130) + Around(way, speed * at) + new Vector2(0, 130 * at * at);
            Stroke(c, Hex(i % 3 == 0 ? "#FFF0C0" : i % 3 == 1 ? "#F6B040" : "#D8502A").A(Left(s, .55f)), 3.4f * (1 - .5f * s), Way(s),
                Way(Math.Max(0, s - .12f)));
        }
    }

    /// <summary>苦叶: everybody gets a bitter one first.</summary>
    static void Medicine(SKCanvas c, float t)
    {
        float alpha = Left(t, .76f), tip = Part(t, .08f, .36f), pour = Part(t, .4f, Landing);
        var juice = Hex("#4A4A24");
        if (pour > 0 && t < .74f)
        {
            // Past his nose and into his mouth, if he likes it or not.
            float dry = Part(t, .6f, .74f), from = -166 + 40 * dry, to = -166 + 49 * pour;
            using var stream = Bow(new(10, from), new(9, (from + to) / 2 - 6), new(9 - 13 * pour, to), 5, 5, 3);
            Lay(c, juice.A(alpha), stream);
            Stroke(c, Hex("#9C9A54").A(.8f * alpha), 1.2f, new(9, from + 3), new(8, (from + to) / 2 - 4));
        }
        if (t > Landing - .06f)
        {
            float s = Part(t, Landing - .08f, .85f);
            for (int i = 0; i < 14; i++)
            {
                var at = new Vector2(-4, -62) + Around(185 + 170 * Hash(i), (30 + 74 * Hash(i * 3)) * s) + new Vector2(0, 80 * s * s);
                Spot(c, at.X, at.Y, 2 + 3.4f * Hash(i + 1), juice.A(alpha));
            }
        }
        c.Save();
        c.Translate(34, -178);
        c.RotateDegrees(-76 * tip);
        using (var fade = new SKPaint { Color = SKColors.White.A(alpha * Part(t, -.1f, .1f)) })
            c.SaveLayer(new(-50, -40, 50, 50), fade);
        using (var inside = Shape("oooo", new(-34, -12), new(0, -19), new(34, -12), new(0, -6)))
            Lay(c, juice, inside);
        using (var bowl = Shape("xoxoxo", new(-35, -12), new(0, -5), new(35, -12), new(22, 17), new(0, 22), new(-22, 17)))
            Lay(c, Hex("#A9744E"), bowl);
        Stroke(c, Hex("#D9B08A"), 2.2f, new(-26, -1), new(-18, 11), new(-8, 15));
        c.Restore();
        c.Restore();
    }

    /// <summary>What he hasn't swallowed is on his robe.</summary>
    static void Spilt(SKCanvas c, float t) => Blot(c, new(-14, -70), 19 * Part(t, -.2f, .2f), 7, Hex("#4A4A24").A(.94f * Left(t, .74f)));

    /// <summary>What is in it whirls around whoever has to drink it.</summary>
    static void Herbs(SKCanvas c, float t)
    {
        for (int i = 0; i < 24; i++)
        {
            float way = i * 83 + 420 * t, far = (30 + 104 * Hash(i * 13 + 5)) * (1.15f - .35f * t);
            Leaf(c, new Vector2(0, -84) + Around(way, far) * new Vector2(1, .74f), way + 90, 1 + .5f * Hash(i + 4),
                i % 3 == 0 ? plum : i % 3 == 1 ? Hex("#7D8E4E") : leaf, Left(t, .76f) * Part(t, -.1f, .25f));
        }
    }

    /// <summary>鹿家: where they have run, the dust stands as high as whoever was in their way.</summary>
    static void Hooves(SKCanvas c, float t, float high)
    {
        const int Clouds = 22;
        float after = Part(t, Landing - .06f, .86f), alpha = Left(t, .74f);
        if (after <= 0)
            return;
        Span<SKPoint> at = stackalloc SKPoint[Clouds];
        Span<float> size = stackalloc float[Clouds];
        for (int i = 0; i < Clouds; i++)
        {
            size[i] = high * (9 + 17 * Hash(i + 4)) * MathF.Sin(2.6f * after);
            at[i] = new(390 * (Hash(i * 3) - .5f), -size[i] * .5f - 40 * high * after * Hash(i * 7));
        }
        using var fade = new SKPaint { Color = SKColors.White.A(.9f * alpha) };
        c.SaveLayer(fade);
        Clouded(c, at, size);
        c.Restore();
    }

    /// <summary>三分堂: the account is read out.</summary>
    static void Ledger(SKCanvas c, float t)
    {
        const float Right = 118, Top = -192, Foot = -40;
        float open = Part(t, 0, .3f), alpha = Left(t, .78f);
        using (var fade = new SKPaint { Color = SKColors.White.A(alpha) })
            c.SaveLayer(fade);
        // The sheet unrolls from the right.
        float left = Right - 2 * Right * open;
        using (var sheet = Shape("xoxxox", new(left, Top), new((left + Right) / 2, Top - 4), new(Right, Top + 2), new(Right, Foot),
            new((left + Right) / 2, Foot + 5), new(left, Foot)))
            Lay(c, Hex("#F1E6CC"), sheet);
        for (int i = 0; i < 9; i++)
        {
            float x = Right - 12 - i * 26;
            if (x < left + 8)
                break;
            Stroke(c, Red.A(.7f), 1.2f, new(x + 13, Top + 6), new(x + 13, Foot - 4));
            for (int k = 0; k < 5; k++)
                if (t > .04f * i + .02f * k)
                    Letters.Write(c, "欠文三贯息五本利七百还日"[(i * 5 + k * 3) % 12].ToString(), x, Top + 28 + k * 26, 20, Quick.Ink.A(.7f), SKTextAlign.Center);
        }
        using (var roll = Tube([new(left, Top - 4), new(left, Foot + 6)], [12, 12]))
            Lay(c, Hex("#4B4845"), roll);
        c.Restore();
        Abacus(c, t);
    }

    /// <summary>The seal comes from above: the account is closed on his own chest.</summary>
    static void Stamp(SKCanvas c, float t)
    {
        float down = Part(t, .4f, Landing) * Part(t, .4f, Landing);
        for (int i = 0; i < 18 && t > Landing; i++)
        {
            var way = Around(i * 20, 38 + 60 * (t - Landing) * (1 + Hash(i)));
            Spot(c, way.X - 4, way.Y - 72, 1.5f + 2.5f * Hash(i + 3), Red.A(Left(t, .76f)));
        }
        if (down <= 0 || t > Landing)
            return;
        using (var fade = new SKPaint { Color = SKColors.White.A(Part(down, 0, .3f)) })
            c.SaveLayer(fade);
        c.Translate(-4, -66 - 150 * (1 - down));
        c.Scale(1 + .8f * (1 - down));
        Seal(c, "清", -27, -27, 40, Red);
        c.Restore();
    }

    /// <summary>And there it stays.</summary>
    static void Closed(SKCanvas c, float t)
    {
        var at = new Vector2(-20, -70);
        using (var fade = new SKPaint { Color = SKColors.White.A(Left(t, .74f)) })
            c.SaveLayer(fade);
        for (int i = 0; i < 12; i++)
            Ray(c, at + Around(i * 30, 29), at + Around(i * 30, 38 + 18 * Part(t, -.1f, .3f)), 7 * (1 - t), Red.A(.85f * Left(t, .3f)));
        c.Translate(at.X, at.Y);
        c.RotateDegrees(-9);
        Seal(c, "清", -27, -27, 40, Red);
        c.Restore();
    }

    /// <summary>Its beads jump with every line.</summary>
    static void Abacus(SKCanvas c, float t)
    {
        using (var fade = new SKPaint { Color = SKColors.White.A(Left(t, .78f) * Part(t, -.1f, .1f)) })
            c.SaveLayer(fade);
        for (int i = 0; i < 9; i++)
        {
            float x = -112 + i * 28;
            Stroke(c, Quick.Ink, 2, new(x, -28), new(x, 4));
            for (int k = 0; k < 2; k++)
            {
                float y = (MathF.Sin(t * 30 + i * 1.7f) > 0 ? -9 : -2) - k * 10;
                using var bead = Shape("oooo", new(x - 11, y), new(x, y - 5), new(x + 11, y), new(x, y + 5));
                Lay(c, Hex("#7A4632"), bead);
            }
        }
        Rod(c, Hex("#3A2C26"), 6, new(-134, -30), new(134, -30));
        Rod(c, Hex("#3A2C26"), 6, new(-134, 6), new(134, 6));
        c.Restore();
    }
}
