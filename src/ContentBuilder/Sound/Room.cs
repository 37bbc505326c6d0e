using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Songfeng.ContentBuilder.Sound;

/// <summary>
/// A wooden hall with open doors: first the walls and the floor, one after the other, then eight paths of different
/// length whose echoes feed each other.
/// </summary>
static class Room
{
    const int Rate = Filter.Rate;

    static readonly int[] lengths = [1777, 2137, 2531, 2953, 3391, 3851, 4397, 4999];

    /// <summary>Samples and strength of the first echoes on the near and on the far side.</summary>
    static readonly (int Late, float Near, float Far)[] walls =
        [(397, .34f, .1f), (661, -.12f, .3f), (1013, .26f, -.14f), (1409, .1f, .24f), (1867, -.2f, .12f), (2441, .12f, -.17f)];

    /// <summary>Adds to <paramref name="left"/> and <paramref name="right"/> what comes back of what was sent.</summary>
    public static void Add(float[] sentLeft, float[] sentRight, float[] left, float[] right, double seconds)
    {
        // The floor gives nothing back of the deepest tones, air and wood swallow the high ones.
        var lowLeft = Filter.High(95);
        var lowRight = Filter.High(95);
        var softLeft = Filter.Low(6200, .6);
        var softRight = Filter.Low(6200, .6);
        for (int i = 0; i < sentLeft.Length; i++)
        {
            sentLeft[i] = softLeft.Next(lowLeft.Next(sentLeft[i]));
            sentRight[i] = softRight.Next(lowRight.Next(sentRight[i]));
        }
        foreach (var (late, near, far) in walls)
            for (int i = late; i < left.Length; i++)
            {
                left[i] += near * sentLeft[i - late] + far * sentRight[i - late];
                right[i] += near * sentRight[i - late] + far * sentLeft[i - late];
            }

        Scatter(sentLeft, 142, 379, 613);
        Scatter(sentRight, 107, 433, 557);
        Span<float> keeps = stackalloc float[8], dulls = stackalloc float[8];
        for (int k = 0; k < 8; k++)
        {
            // High tones are gone in a third of the time.
            double keep = Math.Pow(.001, lengths[k] / (seconds * Rate)), dull = Math.Log(10) / 4 * Math.Log10(keep) * (1 - 9.0);
            dulls[k] = (float)Math.Min(.7, dull);
            keeps[k] = (float)(keep * (1 - dulls[k]));
        }
        Vector256<float> kept = Vector256.Create<float>(keeps), dulled = Vector256.Create<float>(dulls), soft = default;
        var toLeft = Vector256.Create(.52f, -.18f, -.45f, .18f, .52f, -.24f, -.45f, .18f);
        var toRight = Vector256.Create(.18f, .52f, -.18f, -.45f, .24f, .52f, -.18f, -.45f);
        // What went into all paths at one moment lies together; each reads it when its length has passed.
        const int begins = 1323, mask = 8191;
        var paths = new Vector256<float>[mask + 1];
        var memory = MemoryMarshal.Cast<Vector256<float>, float>(paths.AsSpan());
        for (int i = begins; i < left.Length; i++)
        {
            soft = Vector256.Create(Back(memory, i, 0), Back(memory, i, 1), Back(memory, i, 2), Back(memory, i, 3), Back(memory, i, 4),
                Back(memory, i, 5), Back(memory, i, 6), Back(memory, i, 7)) * kept + soft * dulled;
            left[i] += Vector256.Sum(soft * toLeft);
            right[i] += Vector256.Sum(soft * toRight);
            float l = sentLeft[i - begins], r = sentRight[i - begins];
            paths[i & mask] = soft - Vector256.Create(Vector256.Sum(soft) * .25f) + Vector256.Create(l, r, l, r, l, r, l, r);
        }

        static float Back(Span<float> memory, int now, int path) => memory[(now - lengths[path] & mask) * 8 + path];
    }

    /// <summary>Beams and pillars: one sound becomes many close to each other, all tones as strong as before.</summary>
    static void Scatter(float[] sent, params ReadOnlySpan<int> delays)
    {
        const float share = .62f;
        foreach (int delay in delays)
        {
            var before = new float[delay];
            for (int i = 0, at = 0; i < sent.Length; i++, at = at + 1 == delay ? 0 : at + 1)
            {
                float late = before[at], now = sent[i] + share * late;
                sent[i] = late - share * now;
                before[at] = now;
            }
        }
    }
}
