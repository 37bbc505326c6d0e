using Songfeng.Art.Scenery;

namespace Songfeng.Art.Towns;

/// <summary>
/// What people walk on, whether somebody has laid it or it has come by itself. It is flat, and hardly darker than the ground, or they would wear it.
/// </summary>
static partial class Pavings
{
    /// <summary>The line to which the ground seems to rise, as people grow on it, and the one where a length is as long in the picture.</summary>
    const float Horizon = 27, Measure = 672 - Horizon;

    const float Middle = 960, Top = 490, Foot = 1090;

    /// <summary>Farther back people have it behind their heads, and a leaf would be a feather in a hat.</summary>
    const float Heads = 780;

    /// <summary>From whoever looks to where the ground ends.</summary>
    const float Deep = Measure * Measure * (1 / (Top - Horizon) - 1 / (Foot - Horizon));

    /// <summary>The joints between such pieces say enough.</summary>
    const float Small = 4000;

    /// <summary>One stone or board, between these lengths.</summary>
    delegate void Piece(SKPathBuilder path, float left, float right, float near, float far, int seed);

    static SKPoint On(float aside, float away)
    {
        float high = 1 / (1 / (Foot - Horizon) + away / (Measure * Measure));
        return new(Middle + aside * high / Measure, Horizon + high);
    }

    /// <summary>So far one sees to each side.</summary>
    static float HalfAt(float away) => (Middle + 20) * Measure / (On(0, away).Y - Horizon);

    /// <param name="wide">Of a piece, as <paramref name="deep"/>.</param>
    /// <param name="bond">So much of it each second row begins later.</param>
    static void Lay(SKCanvas c, Season s, SKColor colour, float wide, float deep, Piece piece, float bond = .5f) =>
        Lay(c, s, colour, wide, deep, piece, row => row % 2 * bond);

    /// <param name="begins">How much of a piece later each row does.</param>
    static void Lay(SKCanvas c, Season s, SKColor colour, float wide, float deep, Piece piece, Func<int, float> begins)
    {
        SKPathBuilder[] tones = [new(), new(), new()];
        float painted = Foot;
        int seed = 0;
        for (int row = 0; row * deep < Deep; row++)
        {
            float far = (row + 1) * deep;
            int half = (int)(HalfAt(far) / wide) + 1;
            for (int column = -half; column < half; column++)
            {
                float left = (column + begins(row)) * wide;
                piece(tones[(int)(tones.Length * Hash(++seed))], left, left + wide, row * deep, far, seed);
            }
            if (IsWorthPainting(far, ref painted))
                foreach (var (i, tone) in tones.Index())
                    using (var path = tone.Detach())
                    {
                        Spread(c, s, path, Mix(colour, i == 0 ? InkC : SKColors.White, .1f + .16f * i), .5f);
                        if (wide * deep > Small)
                            Spread(c, s, path, Mix(colour, InkC, .6f), .3f, line: 1.8f);
                    }
        }
        foreach (var tone in tones)
            tone.Dispose();
    }

    /// <summary>Each core paints a strip of the land, and shouldn't have to do with what lies in the others.</summary>
    static bool IsWorthPainting(float far, ref float painted)
    {
        const float strip = 60;
        float y = On(0, far).Y;
        if (painted - y < strip && far < Deep)
            return false;
        painted = y;
        return true;
    }

    /// <summary>As the wind has left it: more of it here than there.</summary>
    /// <param name="thing">Around (0, 0), as seen from above.</param>
    static void Strew(SKCanvas c, Season s, string thing, SKColor colour, int count, int seed = 1)
    {
        const int heap = 7;
        using var shape = Sp(thing, closed: true);
        using var all = new SKPathBuilder();
        float painted = Foot;
        for (int i = 0; i < count; i++)
        {
            int near = seed * 97 + i / heap * 3, own = seed * 31 + i * 5;
            float away = Deep * i / count, aside = HalfAt(away) * (2 * Hash(near + 1) - 1) + 260 * (Hash(own + 1) - .5f);
            var at = On(aside, MathF.Max(0, away + 90 * (Hash(own) - .5f)));
            float size = (at.Y - Horizon) / Measure;
            all.AddPath(shape, SKMatrix.CreateRotation(6.28f * Hash(own + 2)).PostConcat(SKMatrix.CreateScale(size, size * .55f))
                .PostConcat(SKMatrix.CreateTranslation(at.X, at.Y)));
            if (IsWorthPainting(Deep * (i + 1) / count, ref painted))
                using (var path = all.Detach())
                    Spread(c, s, path, colour, .7f, clear: Heads);
        }
    }

    /// <summary>Lines from one side to the other, that rise and fall so far.</summary>
    static void Rake(SKCanvas c, Season s, SKColor colour, float apart, float thick, float wave, float strength)
    {
        const float step = 46;
        var band = new List<SKPoint>();
        for (int row = 0; row * apart < Deep; row++)
        {
            using var all = new SKPathBuilder();
            // Here and there one ends, and the next begins.
            float half = HalfAt((row + 1) * apart), from = -half;
            while (from < half)
            {
                float to = from + 300 + 900 * Hash(row * 13 + (int)from);
                band.Clear();
                for (float x = from; x <= to; x += step)
                    band.Add(On(x, AwayAt(x)));
                for (float x = to; x >= from; x -= step)
                    band.Add(On(x, AwayAt(x) + thick * MathF.Sin(MathF.PI * (x - from) / (to - from))));
                all.AddPoly(band.ToArray(), close: true);
                from = to + 60;
            }
            using var path = all.Detach();
            Spread(c, s, path, colour, strength);

            float AwayAt(float x) => row * apart + wave * (MathF.Sin(x * .011f + row * 1.7f) + .6f * MathF.Sin(x * .027f + row * .6f));
        }
    }

    /// <summary>It loses itself in the distance. In winter snow has fallen on it, and feet have found it again.</summary>
    /// <param name="line">So thick is its edge; 0 for all of it.</param>
    /// <param name="clear">From this line on one sees it well.</param>
    static void Spread(SKCanvas c, Season s, SKPath path, SKColor colour, float strength, float line = 0, float clear = Top + 130)
    {
        if (s.IsWinter)
            colour = line > 0 ? Mix(colour, InkC, .4f) : Mix(colour, s.Ground, .3f);
        using var shade = Gradient(0, Top, 0, clear, colour.A(0), colour.A(strength));
        using var paint = new SKPaint { Shader = shade, IsAntialias = true, IsStroke = line > 0, StrokeWidth = line };
        c.DrawPath(path, paint);
    }
}
