using System.Numerics;

namespace Songfeng.Art.Fighters;

using static Songfeng.Art.Fighters.Quick;

/// <param name="Pitch">Degrees by which the beak points down.</param>
/// <param name="Wing">Where the near wing points: 270 up, 90 down; <paramref name="Fold"/> 1 is closed.</param>
/// <param name="Claws">1: thrust ahead.</param>
readonly record struct Flight(float X, float Height, float Pitch, float Wing, float Fold, float Claws, float Jaw = 0);

sealed class Hawk() : Beast<Flight>(movements)
{
    static readonly Flight high = new(0, 78, 14, 292, 0, 0), low = high with { Height = 84, Wing = 398 }, dead = new(0, 13, -8, 338, .5f, 0, .4f);

    static readonly Dictionary<string, Movement<Flight>> movements = new()
    {
        ["idle"] = Movement.Loop<Flight>(0, 12, (0, high), (3, low), (8, high)),
        ["walk"] = Movement.Loop<Flight>(0, 14, (0, high with { Pitch = 4 }), (3, low with { Pitch = 4 }), (6, high with { Pitch = 4 })),
        ["strike"] = Movement.Once<Flight>((0, high), (3, new(14, 104, -8, 286, 0, .2f)), (4, new(12, 106, 10, 290, .1f, .4f)),
            new(6, new(-34, 52, 26, 300, .3f, 1, 1), Lands: true), (8, new(-36, 54, 6, 296, 0, 1, 1)), (12, high)) with { Cuts = true },
        ["hurt"] = Movement.Once<Flight>((0, high), new(1, new(14, 84, -34, 330, .2f, .5f, 1), Lands: true),
            (3, new(16, 78, -30, 372, .2f, .5f, .8f)), (7, high)),
        ["fall"] = Movement.Once<Flight>((0, high), new(1, new(14, 84, -34, 330, .2f, .5f, 1), Lands: true),
            (4, new(10, 66, 30, 290, .3f, .2f, .6f)), new(7, dead with { Height = 17 }, Lands: true), (9, dead)),
        ["lie"] = Movement.Loop<Flight>(0, 3, (0, dead), (4, dead)),
    };

    protected override SKRect Box(in Flight p) => new(MathF.Floor(p.X - 88), MathF.Floor(-p.Height - 92), MathF.Ceiling(p.X + 92), 24);

    protected override Vector2 Front(in Flight p) => new(p.X - 56, -p.Height);

    protected override (float X, float Width) Shadow(in Flight p) => (p.X, 34 - Math.Min(16, p.Height * .15f));

    protected override void Paint(SKCanvas c, in Flight p, bool lands)
    {
        SKColor coat = Hex("#84624A"), pale = Hex("#EBDCC0"), dark = Hex("#4A362A");
        c.Save();
        c.Translate(p.X, -p.Height);
        c.RotateDegrees(-p.Pitch);
        c.Scale(1.12f);
        c.Save();
        c.Translate(-6, 0);
        c.Scale(-.84f, .96f);
        Wing(c, new(0, -7), p.Wing + 6, p.Fold, Mix(coat, Quick.Ink, .24f), dark, -1);
        c.Restore();
        using (var tail = Shape("xxoxx", new(14, 0), new(40, 4), new(43, 10), new(38, 16), new(13, 8)))
            Lay(c, coat, tail);
        for (int i = 0; i < 3; i++)
            Stroke(c, dark, 2, new(25 + i * 6, 3.4f + i), new(24 + i * 6, 12 + i * .8f));
        for (int i = 0; i < 2; i++)
        {
            var foot = Vector2.Lerp(new(8 + i * 6, 18), new(-16 + i * 7, 22), p.Claws);
            Rod(c, Gold, 2.6f, new(-1 + i * 5, 9), foot);
            for (int k = -1; k < 2; k++)
                Stroke(c, Quick.Ink, 1.7f, foot, foot + new Vector2(-5 - 2 * p.Claws, k * 4 + 2));
        }
        using (var body = Shape("oooooo", new(-17, -8), new(-4, -12), new(14, -4), new(17, 4), new(2, 12), new(-14, 6)))
            Lay(c, pale, body);
        for (int i = 0; i < 6; i++)
            Stroke(c, coat, 1.6f, new(-9 + i % 3 * 7, -1 + i / 3 * 5), new(-7 + i % 3 * 7, 2 + i / 3 * 5));
        if (p.Jaw > .1f)
            using (var lower = Shape("xxx", new(-26, -8), new(-33, -4 + 3 * p.Jaw), new(-25, -4)))
                Lay(c, Gold, lower);
        using (var head = Shape("ooooo", new(-16, -19), new(-26, -16), new(-28, -8), new(-18, -3), new(-9, -9)))
            Lay(c, coat, head);
        using (var beak = Shape("xoxx", new(-26, -14), new(-35, -11), new(-34, -4), new(-27, -8)))
            Lay(c, Gold, beak);
        Spot(c, -21.5f, -12.5f, 2.7f, Quick.Ink);
        Spot(c, -22, -12.7f, 1.7f, Hex("#F0B428"));
        Stroke(c, Quick.Ink, 1.7f, new(-26, -14.5f), new(-18, -16));
        Wing(c, new(-2, -5), p.Wing, p.Fold, coat, dark, 1);
        c.Restore();
        if (lands)
            for (int i = -1; i < 2; i++)
            {
                var at = new Vector2(p.X - 24 + i * 9, -p.Height + 8);
                using var cut = Bow(at, at + new Vector2(-6, 14), at + new Vector2(-3, 32), .3f, 4, .3f, 0);
                Fill(c, cut.Path, SKColors.White.A(.9f));
            }
    }

    /// <summary>An arm and the long feathers that spread from it.</summary>
    static void Wing(SKCanvas c, Vector2 root, float towards, float fold, SKColor coat, SKColor dark, int seed)
    {
        var arm = root + Joints.Towards(towards) * (22 - fold * 6);
        float hand = towards + 14 + fold * 60;
        Span<Vector2> tips = stackalloc Vector2[6];
        for (int i = 0; i < 6; i++)
            tips[i] = Vector2.Lerp(arm, root, i * .16f) + Joints.Towards(hand + i * (17 - fold * 9)) * ((44 - i * 4) * (1 - fold * .25f));
        for (int i = 0; i < 6; i++)
        {
            var from = Vector2.Lerp(arm, root, i * .16f);
            using var feather = Bow(from, (from + tips[i]) / 2, tips[i], 9, 10, 5);
            Lay(c, i < 3 ? Mix(coat, dark, .5f) : coat, feather);
        }
        using var bone = Tube([root, arm], [13, 10]);
        Lay(c, coat, bone);
        for (int i = 0; i < 4; i++)
            Stroke(c, dark.A(.6f), 1.2f, Vector2.Lerp(root, arm, .2f + i * .22f), Vector2.Lerp(root, arm, .1f + i * .22f) + new Vector2(2 * seed, 4));
    }
}
