using System.Numerics;

namespace Songfeng.Art.Fighters;

using static Songfeng.Art.Fighters.Quick;

/// <summary>A snake from the tail to the head, and how far it opens its mouth.</summary>
readonly record struct Coil(Vector2 Tail, Vector2 A, Vector2 B, Vector2 C, Vector2 D, Vector2 Neck, Vector2 Head, float Jaw = 0);

sealed class Snake() : Beast<Coil>(movements)
{
    static readonly Coil
        raised = new(new(46, -3), new(26, -5), new(-14, -4), new(20, -10), new(14, -30), new(2, -50), new(-10, -62)),
        drawn = new(new(50, -3), new(22, -4), new(-20, -8), new(16, -17), new(36, -34), new(24, -62), new(8, -70), .5f),
        bite = new(new(48, -3), new(20, -4), new(-14, -8), new(4, -18), new(-14, -40), new(-40, -56), new(-64, -52), 1),
        struck = new(new(50, -3), new(24, -4), new(-18, -8), new(18, -17), new(38, -30), new(42, -54), new(28, -66), .9f),
        dead = new(new(46, -3), new(26, -8), new(8, -3), new(-10, -9), new(-26, -3), new(-40, -7), new(-54, -4), .3f);

    static readonly Dictionary<string, Movement<Coil>> movements = new()
    {
        ["idle"] = Movement.Loop<Coil>(0, 5, (0, raised), (4, raised with { Neck = new(8, -60), Head = new(-5, -71), D = new(22, -37) }), (8, raised)),
        ["walk"] = Movement.Loop<Coil>(0, 12, (0, Wave(0)), (2, Wave(1)), (4, Wave(2)), (6, Wave(3)), (8, Wave(0))),
        ["strike"] = Movement.Once<Coil>((0, raised), (3, drawn), (4, drawn), new(5, bite, Lands: true), (7, bite with { Head = new(-66, -45) }),
            (11, raised)) with { Cuts = true },
        ["hurt"] = Movement.Once<Coil>((0, raised), new(1, struck, Lands: true), (3, struck with { Head = new(28, -54) }), (7, raised)),
        ["fall"] = Movement.Once<Coil>((0, raised), new(1, struck, Lands: true), (4, struck with { Neck = new(20, -60), Head = new(4, -70) }),
            new(7, dead, Lands: true), (9, dead)),
        ["lie"] = Movement.Loop<Coil>(0, 3, (0, dead), (4, dead)),
    };

    /// <summary>The bends run from head to tail, a quarter further each time.</summary>
    static Coil Wave(int quarter)
    {
        return new(At(0), At(1), At(2), At(3), At(4), new(-36, -15), new(-50, -22));

        Vector2 At(int i) => new(48 - i * 18, -7 - 5 * MathF.Sin((i + quarter) * MathF.PI / 2));
    }

    protected override float Size => 1.14f;

    protected override SKRect Box(in Coil p)
    {
        var box = new SKRect(-30, -16, 62, 10);
        foreach (var at in (ReadOnlySpan<Vector2>)[p.A, p.B, p.C, p.D, p.Neck, p.Head])
            box.Union(new(at.X - 34, at.Y - 20, at.X + 16, at.Y + 16));
        return new(MathF.Floor(box.Left), MathF.Floor(box.Top), MathF.Ceiling(box.Right), 10);
    }

    protected override Vector2 Front(in Coil p) => p.Head - new Vector2(17, 0);

    protected override (float X, float Width) Shadow(in Coil p) => (12, 44);

    protected override void Paint(SKCanvas c, in Coil p, bool lands)
    {
        SKColor coat = Hex("#5E7F4E"), belly = Hex("#E2D9A8");
        using var line = Spline([Point(p.Tail), Point(p.A), Point(p.B), Point(p.C), Point(p.D), Point(p.Neck), Point(p.Head)], null, closed: false);
        using var measure = new SKPathMeasure(line);
        const int Parts = 40;
        Span<Vector2> at = stackalloc Vector2[Parts + 1];
        Span<float> wide = stackalloc float[Parts + 1];
        for (int i = 0; i <= Parts; i++)
        {
            float t = i / (float)Parts;
            measure.GetPosition(t * measure.Length, out var spot);
            at[i] = new(spot.X, spot.Y);
            wide[i] = 2.6f + 12 * MathF.Sin(MathF.Min(1, t * 1.9f) * MathF.PI / 2) - 2.5f * t;
        }
        // In two pieces, so that the upper coil lies on the lower one.
        using (var lower = Tube(at[..18], wide[..18]))
            Lay(c, Mix(coat, Quick.Ink, .14f), lower);
        using (var upper = Tube(at[17..], wide[17..]))
            Lay(c, coat, upper);
        for (int i = 3; i < Parts - 1; i += 3)
        {
            var along = Vector2.Normalize(at[i + 1] - at[i - 1]);
            var side = new Vector2(-along.Y, along.X);
            Stroke(c, Hex("#38482E"), 2.4f, at[i] + side * wide[i] * .36f, at[i] + along * 2, at[i] - side * wide[i] * .1f);
            if (i > 24)
                Stroke(c, belly, 1.8f, at[i] - side * wide[i] * .42f, at[i] - side * wide[i] * .2f);
        }
        c.Save();
        c.Translate(p.Head.X, p.Head.Y);
        var way = p.Head - p.Neck;
        c.RotateDegrees(Math.Clamp(MathF.Atan2(-way.Y, -way.X) * 180 / MathF.PI * .5f, -40, 40));
        if (p.Jaw > .1f)
        {
            using var jaw = Shape("xoox", new(4, 3), new(-12, 5 + 8 * p.Jaw), new(-9, 8 + 8 * p.Jaw), new(5, 8));
            Lay(c, belly, jaw);
            using var throat = Shape("xxx", new(2, 2), new(-13, 1), new(-11, 5 + 7 * p.Jaw));
            Fill(c, throat.Path, Hex("#8E3028"));
            Stroke(c, Linen, 1.5f, new(-11, 1), new(-10, 7));
        }
        else
            Stroke(c, Red, 1.3f, new(-15, 3), new(-22, 5), new(-26, 2));
        using (var head = Shape("ooooo", new(7, -6), new(-6, -7), new(-17, 0), new(-8, 4), new(7, 6)))
            Lay(c, coat, head);
        Spot(c, -5, -2.4f, 2.4f, Quick.Ink);
        Spot(c, -5.4f, -2.6f, 1.5f, Hex("#E8C23A"));
        c.Restore();
        if (lands)
            for (int i = -1; i < 2; i++)
            {
                using var rush = Bow(p.Head + new Vector2(8, i * 9), p.Head + new Vector2(30, i * 10 + 2),
                    p.Head + new Vector2(54, i * 8 + 6), 2.6f, 1.8f, .2f, 0);
                Fill(c, rush.Path, SKColors.White.A(.85f));
            }
    }
}
