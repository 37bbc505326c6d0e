using System.Numerics;

namespace Songfeng.Art.Fighters;

using static Songfeng.Art.Fighters.Quick;

/// <summary>The one great move of each school. All land in the middle of their time, on whoever stands at (0, 0).</summary>
sealed partial class Flash
{
    const float Landing = .5f;

    /// <summary>青岚: wind under the eaves. The leaf that set off last arrives first.</summary>
    static void Eaves(SKCanvas c, float t)
    {
        float alpha = Left(t, .72f), come = Part(t, -.1f, .3f);
        c.Save();
        c.Translate(70 * (1 - come), -20 * (1 - come));
        using (var roof = Shape("xoxxox", new(170, -224), new(70, -196), new(8, -204), new(16, -188), new(84, -176), new(170, -186)))
            if (alpha > .05f)
            {
                using var fade = new SKPaint { Color = SKColors.White.A(alpha * come) };
                c.SaveLayer(new(-10, -230, 170, -120), fade);
                Lay(c, Hex("#4C5459"), roof);
                for (int i = 0; i < 9; i++)
                    Dot(c, new(26 + i * 16, -187 + 9 * MathF.Sin(i * .38f)), 3.4f, Hex("#6E777B"));
                float swing = 26 * MathF.Sin(t * 14);
                c.Translate(20, -184);
                c.RotateDegrees(swing);
                Stroke(c, Quick.Ink, 1.6f, new(0, 0), new(0, 12));
                using (var bell = Shape("xoxxo", new(-4, 11), new(-6, 22), new(-9, 29), new(9, 29), new(6, 22)))
                    Lay(c, Gold, bell);
                Rod(c, Red, 1.8f, new(0, 31), new(0, 38));
                c.Restore();
            }
        c.Restore();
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
    }

    /// <summary>知非: somebody is crossed out, and the mistake gets a red ring.</summary>
    static void Correction(SKCanvas c, float t)
    {
        using (var fade = new SKPaint { Color = SKColors.White.A(Left(t, .74f)) })
            c.SaveLayer(great, fade);
        // One stroke from the right, one from the left: as far as the brush has come.
        for (int stroke = 0; stroke < 2; stroke++)
        {
            float write = Part(t, stroke * .27f, .24f + stroke * .26f), side = stroke == 0 ? 1 : -1;
            if (write < .05f)
                continue;
            Vector2 a = new(98 * side, -168 + 6 * stroke), b = new(14 * side, -96);
            Vector2 d = new(-118 * side, -14 - 10 * stroke);
            Vector2 end = Vector2.Lerp(Vector2.Lerp(a, b, write), Vector2.Lerp(b, d, write), write);
            Vector2 middle = Vector2.Lerp(Vector2.Lerp(a, b, write / 2), Vector2.Lerp(b, d, write / 2), write / 2);
            using (var line = Curve(a.X, a.Y, middle.X, middle.Y, end.X, end.Y))
                DryLine(c, line, 33 + 5 * stroke, Quick.Ink, stroke == 0 ? .1f : .5f, stroke == 0 ? .85f * write + .1f : .22f, .42f, 5 + stroke * 3);
            if (write >= 1)
                continue;
            c.Save();
            c.Translate(end.X, end.Y);
            c.RotateDegrees(-58);
            using (var hair = Shape("xoxxo", new(-2, 0), new(14, -8), new(30, -7), new(30, 7), new(14, 8)))
                Lay(c, Hex("#4A423A"), hair);
            Rod(c, Hex("#C7A66A"), 9, new(34, 0), new(112, 0));
            Rod(c, Red, 9, new(34, 0), new(40, 0));
            c.Restore();
        }
        for (int i = 0; i < 16; i++)
        {
            float when = Hash(i * 3) * .5f, side = when < .25f ? 1 : -1;
            if (t < when + .05f)
                continue;
            var at = new Vector2(side * (90 - 720 * (when % .25f)), -160 + 560 * (when % .25f))
                + new Vector2(44 * (Hash(i) - .5f), 50 * (Hash(i * 7) - .5f) + 40 * (t - when) * (t - when));
            Oval(c, at.X, at.Y, 1.6f + 3.6f * Hash(i + 3), 1.8f + 4.6f * Hash(i + 3), Quick.Ink);
        }
        float ring = Part(t, Landing, Landing + .22f);
        if (ring > 0)
        {
            Span<float> round = stackalloc float[26];
            for (int i = 0; i < 13; i++)
            {
                var at = new Vector2(-2, -80) + Around(-70 - 372 * ring * i / 12, 1) * new Vector2(56, 50) * (1 + i * .008f);
                round[i * 2] = at.X;
                round[i * 2 + 1] = at.Y;
            }
            Line(c, round, 8, Red, .1f, .3f, 4);
        }
        c.Restore();
    }

    /// <summary>粥山: the big ladle goes once round the pot, and whoever stands in it goes along.</summary>
    static void Kitchen(SKCanvas c, float t)
    {
        float alpha = Left(t, .76f), up = Part(t, -.1f, .2f);
        using var fade = new SKPaint { Color = SKColors.White.A(alpha * up) };
        c.SaveLayer(great, fade);
        for (int i = 0; i < 6; i++)
        {
            float x = -100 + i * 40, rise = 40 + 95 * Part(t, 0, 1) + 22 * Hash(i);
            Line(c, [x, -34, x + 14, -34 - rise * .3f, x - 10, -34 - rise * .62f, x + 12 * MathF.Sin(i + t * 5), -34 - rise], 15,
                Hex("#FBF8F0").A(.72f), .4f, .6f, i);
        }
        // The rim behind, the ladle, the bowl of the pot before it.
        using (var rim = Shape("oooo", new(-126, -26), new(0, -46), new(126, -26), new(0, -8)))
            Lay(c, Hex("#35302C"), rim);
        using (var porridge = Shape("oooo", new(-112, -26), new(0, -41), new(112, -26), new(0, -12)))
            Lay(c, Hex("#EFE4C8"), porridge);
        float turn = 20 - 420 * Part(t, .1f, .62f);
        var head = new Vector2(MathF.Cos(turn * MathF.PI / 180) * 80, -27 + MathF.Sin(turn * MathF.PI / 180) * 13);
        Span<float> swirl = stackalloc float[14];
        for (int i = 0; i < 3; i++)
        {
            for (int k = 0; k < 7; k++)
            {
                float way = (turn + 18 + k * (22 + i * 8)) * MathF.PI / 180, far = 84 - i * 22;
                swirl[k * 2] = MathF.Cos(way) * far;
                swirl[k * 2 + 1] = -27 + MathF.Sin(way) * far * .16f;
            }
            Line(c, swirl, 5, Hex(i == 1 ? "#FFFDF4" : "#C9B486"), .2f, .6f, i);
        }
        using (var scoop = Shape("oooo", head + new Vector2(-17, -1), head + new Vector2(0, -9), head + new Vector2(17, -1), head + new Vector2(0, 8)))
            Lay(c, Wood, scoop);
        Rod(c, Wood, 6.4f, head + new Vector2(3, -4), head * .55f + new Vector2(34, -190));
        using (var pot = Shape("xoxoo", new(-126, -26), new(0, -8), new(126, -26), new(80, 8), new(-80, 8)))
            Lay(c, Hex("#3B3531"), pot);
        Stroke(c, Hex("#8A8178"), 2, new(-96, -8), new(-60, 3), new(-10, 6));
        for (int i = 0; i < 16; i++)
        {
            float s = Part(t, .25f + .2f * Hash(i), 1);
            var at = new Vector2(150 * (Hash(i * 3) - .5f) * (1 + s), -30 - 170 * MathF.Sin(s * 2.8f) * (.2f + .8f * Hash(i * 7 + 2)));
            if (s > 0)
                Dot(c, at, 2, Hex("#FFFBEA"));
        }
        c.Restore();
    }

    /// <summary>慢山: nothing hurries. The cloud has been under way for a year.</summary>
    static void Slowness(SKCanvas c, float t)
    {
        float alpha = Part(t, -.1f, .3f) * Left(t, .78f), push = Part(t, .3f, .7f);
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
        // Three banks of cloud, each rolled up at its head.
        Span<float> curl = stackalloc float[22];
        for (int i = 0; i < 3; i++)
        {
            float x = 62 + (i == 1 ? 44 : -8 * i) - (84 - i * 12) * push, y = -42 - i * 44, size = 1.1f - i * .13f;
            c.Save();
            c.Translate(x, y);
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
            for (int k = 0; k < 11; k++)
            {
                var at = new Vector2(-48, -7) + Around(k * 52 - 40 * t, 21 - k * 1.9f);
                curl[k * 2] = at.X;
                curl[k * 2 + 1] = at.Y;
            }
            Line(c, curl, 3.8f, Hex("#5F8478").A(alpha), .1f, .5f, i);
            c.Restore();
        }
        // One leaf, hardly lower than before.
        Leaf(c, new(-66 + 6 * MathF.Sin(t * 3), -196 + 26 * t), 20 + 40 * t, 1.5f, Hex("#B98A3E"), alpha);
    }

    /// <summary>廿四渡: the river comes to where you stand.</summary>
    static void Wave(SKCanvas c, float t)
    {
        float rise = Part(t, 0, .42f), fall = Part(t, .44f, .7f), alpha = Left(t, .78f);
        float x = 150 - 96 * rise - 92 * fall, top = -40 - 158 * rise + 140 * fall;
        using var fade = new SKPaint { Color = SKColors.White.A(alpha) };
        c.SaveLayer(great, fade);
        for (int layer = 0; layer < 2; layer++)
        {
            float back = layer == 0 ? 34 : 0, lower = layer == 0 ? .82f : 1;
            Vector2 crest = new(x - 34 + back, top * lower), tip = crest + new Vector2(-62 + 6 * fall, 34 + 16 * fall);
            using var water = Shape("xooxoox", new(152, 8), new(x + 54 + back * .5f, top * lower * .62f), crest, tip,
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
            // Foam hangs over the edge and runs along the foot: first the rims, then the insides.
            for (int pass = 0; pass < 2; pass++)
                for (int i = 0; i < 26; i++)
                {
                    float along = i % 13 / 12f, r = (i < 13 ? 5.5f + 4.5f * Hash(i + 3) : 3 + 4 * Hash(i)) + (pass == 0 ? 1.3f : 0);
                    var at = i < 13 ? Vector2.Lerp(crest + new Vector2(22, 0), tip, along) + new Vector2(0, -9 * MathF.Sin(along * 3.1f) + 5 * Hash(i * 7))
                        : new Vector2(x - 112 - 40 * fall + along * (70 + 60 * fall), 5 - 5 * Hash(i * 5));
                    Spot(c, at.X, at.Y, r, pass == 0 ? Quick.Ink : Hex("#FBFAF2"));
                }
        }
        for (int i = 0; i < 22; i++)
        {
            float s = Math.Clamp((t - .34f - .15f * Hash(i)) * 2, 0, 1);
            if (s <= 0)
                continue;
            var at = new Vector2(-40 + 90 * (Hash(i * 3) - .5f) - 90 * s * Hash(i * 5), -60 - 130 * s * Hash(i * 7) + 150 * s * s);
            Dot(c, at with { Y = Math.Min(at.Y, 2) }, 1.4f + 2.6f * Hash(i + 2), Hex("#E4F0F0"));
        }
        c.Restore();
    }

    /// <summary>赤砧: strike while it is red.</summary>
    static void Forge(SKCanvas c, float t)
    {
        float down = Part(t, .12f, Landing) * Part(t, .12f, Landing), hot = t < Landing ? 0 : Left(t, Landing + .08f), alpha = Left(t, .76f);
        Portraits.Strokes.Glow(c, 0, -56, 150, 120, fire.A((.25f * Part(t, 0, .4f) + .55f * hot) * alpha));
        if (hot > 0)
            for (int i = 0; i < 6; i++)
            {
                float way = i < 3 ? -1 : 1, far = 56 + 30 * (i % 3), low = i % 3 * 6 - 5;
                ReadOnlySpan<Vector2> crack = [new(way * 8, 0), new(way * far * .3f, low), new(way * far * .45f, low * .3f + 2),
                    new(way * far * .75f, low * 1.5f), new(way * far, low)];
                Stroke(c, Hex("#5E1D13").A(alpha), 4, crack);
                Stroke(c, Hex("#FFB84A").A(hot), 1.7f, crack);
            }
        for (int i = 0; i < 30; i++)
        {
            float s = Math.Clamp((t - Landing + .02f) * 2.1f, 0, 1), way = 180 + 180 * Hash(i * 3), speed = 60 + 120 * Hash(i * 7);
            if (s <= 0)
                break;
            Vector2 Way(float at) => new Vector2(0, -58) + Around(way, speed * at) + new Vector2(0, 110 * at * at);
            Stroke(c, Hex(i % 3 == 0 ? "#FFF0C0" : i % 3 == 1 ? "#F6B040" : "#D8502A").A(Left(s, .55f)), 3.4f * (1 - .5f * s), Way(s),
                Way(Math.Max(0, s - .12f)));
        }
        // The hammer swings about the far end of its shaft.
        c.Save();
        c.Translate(150, -96);
        c.RotateDegrees(66 * (1 - down) - 4 + (t > Landing ? 12 * Part(t, Landing + .1f, 1) : 0));
        using (var fade = new SKPaint { Color = SKColors.White.A(alpha * Part(t, -.1f, .1f)) })
            c.SaveLayer(new(-200, -70, 20, 70), fade);
        Rod(c, Wood, 9, new(-130, 0), new(6, 0));
        using (var iron = Shape("xoxxox", new(-174, -34), new(-150, -37), new(-122, -34), new(-122, 32), new(-148, 36), new(-174, 32)))
            Lay(c, Hex("#5A5552"), iron);
        using (var face = Shape("xxxx", new(-176, 18), new(-120, 18), new(-120, 35), new(-176, 35)))
            Lay(c, Mix(Hex("#C8452A"), Hex("#FFC25A"), hot), face);
        Stroke(c, Hex("#A39C96"), 2.4f, new(-168, -26), new(-168, 8));
        c.Restore();
        c.Restore();
        if (hot > .5f)
            for (int i = 0; i < 9; i++)
                Ray(c, new Vector2(0, -58) + Around(190 + i * 20, 16), new Vector2(0, -58) + Around(190 + i * 20, 70 + 24 * (i % 2)),
                    10, Hex("#FFF3D0").A(hot));
    }

    /// <summary>苦叶: everybody gets a bitter one first.</summary>
    static void Medicine(SKCanvas c, float t)
    {
        float alpha = Left(t, .76f), tip = Part(t, .08f, .36f), pour = Part(t, .3f, Landing);
        var juice = Hex("#4A4A24");
        for (int i = 0; i < 20; i++)
        {
            float way = i * 83 + 420 * t, far = (30 + 104 * Hash(i * 13 + 5)) * (1.15f - .35f * t);
            Leaf(c, new Vector2(0, -84) + Around(way, far) * new Vector2(1, .74f), way + 90, 1 + .5f * Hash(i + 4),
                i % 3 == 0 ? plum : i % 3 == 1 ? Hex("#7D8E4E") : leaf, alpha * Part(t, -.1f, .25f));
        }
        if (pour > 0 && t < .74f)
        {
            float dry = Part(t, .6f, .74f), from = -164 + 86 * dry;
            using var stream = Bow(new(-2, from), new(-7, (from - 62) / 2 - 30), new(-4, -164 + 106 * pour), 9, 12, 9);
            Lay(c, juice.A(alpha), stream);
            Stroke(c, Hex("#9C9A54").A(.8f * alpha), 2, new(-5, from + 4), new(-10, -120), new(-7, -168 + 104 * pour));
        }
        if (t > Landing - .06f)
        {
            float s = Part(t, Landing - .08f, .85f);
            Blot(c, new(-4, -62), 30 * Part(t, Landing - .1f, Landing + .12f), 7, juice.A(.94f * alpha));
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

    /// <summary>鹿家: nine generations at a gallop, in order.</summary>
    static void Horses(SKCanvas c, float t)
    {
        float alpha = Part(t, -.1f, .12f) * Left(t, .8f);
        for (int pass = 0; pass < 2; pass++)
        {
            int whole = c.Save();
            if (pass == 0 || alpha < 1)
                using (var fade = new SKPaint { Color = SKColors.White.A(pass == 0 ? alpha * .62f : alpha) }) // paler with distance
                    c.SaveLayer(new(great.Left, -170, great.Right, great.Bottom), fade);
            for (int i = pass == 0 ? 2 : 0; i >= 1 - pass; i--)
            {
                float x = 190 + i * 62 - 470 * Part(t, -.25f, 1.25f);
                if (x is < -230 or > 240)
                    continue;
                c.Save();
                c.Translate(x, -i * 12);
                c.Scale(1.12f - i * .1f);
                Beast.Horse.Draw(c, "run", t * 13 + i * 2);
                c.Restore();
            }
            c.RestoreToCount(whole);
        }
        for (int i = 0; i < 22; i++)
        {
            float s = (Hash(i) + t * 1.6f) % 1, x = 190 - 400 * Part(t, -.25f, 1.25f) + 150 * Hash(i * 3) + 40 * s, r = 6 + 13 * Hash(i + 4) * s;
            if (x is < -150 or > 150)
                continue;
            Spot(c, x + .6f, -r * .5f - 26 * s * Hash(i * 7) + 1, r + 1.4f, Hex("#7E6845").A(.5f * alpha * (1 - s)));
            Spot(c, x, -r * .5f - 26 * s * Hash(i * 7), r, Hex("#EADBB8").A(.9f * alpha * (1 - s)));
        }
        for (int i = 0; i < 5; i++)
        {
            float x = 176 - 360 * Part(t, 0, .9f) + 24 * Hash(i);
            Line(c, [x + 150, -36 - i * 28, x + 80, -40 - i * 28, x + 20, -37 - i * 28], 4, Hex("#FBF8F0").A(.7f * alpha), .6f, .2f, i);
        }
    }

    /// <summary>三分堂: the account is read out, then closed.</summary>
    static void Ledger(SKCanvas c, float t)
    {
        float open = Part(t, 0, .3f), stamp = Part(t, .36f, Landing) * Part(t, .36f, Landing), alpha = Left(t, .78f);
        using (var fade = new SKPaint { Color = SKColors.White.A(alpha) })
            c.SaveLayer(great, fade);
        // The sheet unrolls from the right.
        float left = 112 - 224 * open;
        using (var sheet = Shape("xoxxox", new(left, -196), new((left + 112) / 2, -200), new(112, -194), new(112, -52),
            new((left + 112) / 2, -47), new(left, -52)))
            Lay(c, Hex("#F1E6CC"), sheet);
        for (int i = 0; i < 9; i++)
        {
            float x = 100 - i * 25;
            if (x < left + 8)
                break;
            Stroke(c, Red.A(.7f), 1.2f, new(x + 12, -190), new(x + 12, -56));
            for (int k = 0; k < 5; k++)
                if (t > .04f * i + .02f * k)
                    Letters.Write(c, "欠文三贯息五本利七百还日"[(i * 5 + k * 3) % 12].ToString(), x, -168 + k * 25, 19, Quick.Ink.A(.85f), SKTextAlign.Center);
        }
        using (var roll = Tube([new(left, -200), new(left, -46)], [12, 12]))
            Lay(c, Hex("#4B4845"), roll);
        // Beads of the abacus jump with every line.
        for (int i = 0; i < 9; i++)
        {
            float x = -112 + i * 28;
            Stroke(c, Quick.Ink, 2, new(x, -40), new(x, 2));
            for (int k = 0; k < 2; k++)
            {
                float up = MathF.Sin(t * 30 + i * 1.7f) > 0 ? 12 : 0;
                using var bead = Shape("oooo", new(x - 11, -8 - k * 12 - up), new(x, -13 - k * 12 - up), new(x + 11, -8 - k * 12 - up),
                    new(x, -3 - k * 12 - up));
                Lay(c, Hex("#7A4632"), bead);
            }
        }
        Rod(c, Hex("#3A2C26"), 6, new(-134, -42), new(134, -42));
        Rod(c, Hex("#3A2C26"), 6, new(-134, 4), new(134, 4));
        if (stamp > 0)
        {
            float size = 1 + 1.5f * (1 - stamp);
            c.Translate(0, -104);
            c.RotateDegrees(-9);
            c.Scale(size);
            using (var faint = new SKPaint { Color = SKColors.White.A(Part(stamp, 0, .6f)) })
                c.SaveLayer(new(-70, -70, 70, 70), faint);
            Seal(c, "清", -49, -49, 72, Red);
            c.Restore();
        }
        c.Restore();
        if (t >= Landing - .02f && t < .78f)
            for (int i = 0; i < 12; i++)
                Ray(c, new Vector2(0, -104) + Around(i * 30, 62), new Vector2(0, -104) + Around(i * 30, 84 + 60 * Part(t, Landing - .05f, .7f)),
                    9 * (1 - t), Red.A(.85f * Left(t, .55f)));
    }
}
