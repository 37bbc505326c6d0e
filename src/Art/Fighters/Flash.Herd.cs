namespace Songfeng.Art.Fighters;

using static Songfeng.Art.Fighters.Quick;

/// <summary>Horses at a gallop, each with the dust that it leaves behind. Whoever lets them out sits on the saddled one.</summary>
sealed partial class Flash
{
    static Effect Running(string coat, Action<SKCanvas>? saddle = null)
    {
        var horse = new Quadruped(Breed.Horse with { Coat = Hex(coat) });
        return new(6, new(-118, -150, 290, 22), (c, t) => Gallop(c, t, horse, saddle), Loops: true);
    }

    static void Gallop(SKCanvas c, float t, Quadruped horse, Action<SKCanvas>? saddle)
    {
        Trail(c, t);
        c.Save();
        c.Scale(Breed.Horse.Size);
        horse.Draw(c, "run", t * 6);
        // It goes up and down with the back.
        c.Translate(6, -79 - 2.7f * (1 + MathF.Cos((t + .12f) * MathF.Tau)));
        saddle?.Invoke(c);
        c.Restore();
        Finish(c, 4, 58, .3f);
    }

    /// <summary>It stays where the hooves have thrown it up, so that it falls back from picture to picture.</summary>
    static void Trail(SKCanvas c, float t)
    {
        const int Clouds = 18;
        Span<SKPoint> at = stackalloc SKPoint[Clouds];
        Span<float> size = stackalloc float[Clouds];
        for (int i = 0; i < Clouds; i++)
        {
            float s = (i / (float)Clouds + t) % 1;
            size[i] = (7 + 13 * Hash(i * 5)) * MathF.Sin(MathF.PI * MathF.Pow(s, .6f));
            at[i] = new(-34 + 50 * Hash(i * 3) + 250 * s, -size[i] * .5f - 20 * s * Hash(i * 7));
        }
        c.SaveLayer();
        Clouded(c, at, size);
        Fade(c, new(60, -90, 290, 22), 280, 90);
        c.Restore();
    }

    /// <summary>Dust that hangs together: first all rims, then all insides, and light from above.</summary>
    static void Clouded(SKCanvas c, ReadOnlySpan<SKPoint> at, ReadOnlySpan<float> size)
    {
        for (int pass = 0; pass < 3; pass++)
            for (int i = 0; i < at.Length; i++)
            {
                float r = pass switch { 0 => size[i] + 1.6f, 1 => size[i], _ => size[i] * .62f };
                if (size[i] > 3)
                    Oval(c, at[i].X - (pass == 2 ? r * .3f : 0), at[i].Y - (pass == 2 ? r * .34f : 0), r * 1.18f, r * .86f,
                        Hex(pass switch { 0 => "#8F774F", 1 => "#DCC79A", _ => "#EBDDBB" }));
            }
    }

    static void Saddle(SKCanvas c)
    {
        using (var cloth = Shape("xooxoo", new(-16, -10), new(0, -7), new(17, -11), new(19, 13), new(2, 17), new(-17, 13)))
            Lay(c, Red, cloth);
        Stroke(c, Gold, 2, new(-14, 10), new(2, 13), new(16, 10));
    }

    /// <summary>With the leg on this side of whoever sits there.</summary>
    static void Ridden(SKCanvas c)
    {
        Saddle(c);
        using (var leg = Tube([new(3, -10), new(-13, 6), new(-6, 27)], [17, 13, 9]))
            Lay(c, Hex("#6E6557"), leg);
        using var boot = Tube([new(-7, 22), new(-5, 33), new(-13, 35)], [10, 8, 6]);
        Lay(c, Hex("#3B332D"), boot);
    }
}
