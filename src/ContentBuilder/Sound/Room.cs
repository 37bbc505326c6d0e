namespace Songfeng.ContentBuilder.Sound;

/// <summary>A wooden hall with open doors: eight paths of different length whose echoes feed each other.</summary>
static class Room
{
    const int Rate = Filter.Rate;

    static readonly int[] lengths = [1153, 1381, 1609, 1847, 2089, 2371, 2657, 2969];

    /// <summary>Adds to <paramref name="left"/> and <paramref name="right"/> what comes back of what was sent.</summary>
    public static void Add(float[] sentLeft, float[] sentRight, float[] left, float[] right, double seconds)
    {
        var lines = lengths.Select(n => new float[n]).ToArray();
        var keep = lengths.Select(n => (float)Math.Pow(.001, n / (seconds * Rate))).ToArray();
        var at = new int[8];
        var dull = new float[8];
        var back = new float[8];
        int late = Rate / 60;
        float[][] scattered = [Scatter(sentLeft, 142, 379), Scatter(sentRight, 107, 433)];
        var (lowLeft, lowRight) = (Filter.High(160), Filter.High(160));
        for (int i = late; i < left.Length; i++)
        {
            float sum = 0;
            for (int k = 0; k < 8; k++)
            {
                // air and wood swallow the high tones first
                dull[k] += .55f * (lines[k][at[k]] - dull[k]);
                sum += back[k] = dull[k] * keep[k];
            }
            sum *= .25f;
            float inLeft = lowLeft.Next(scattered[0][i - late]), inRight = lowRight.Next(scattered[1][i - late]);
            for (int k = 0; k < 8; k++)
            {
                lines[k][at[k]] = back[k] - sum + (k % 2 == 0 ? inLeft : inRight);
                at[k] = at[k] + 1 == lines[k].Length ? 0 : at[k] + 1;
            }
            left[i] += .36f * (back[0] - back[3] + back[4] - back[7] + .5f * back[1]);
            right[i] += .36f * (back[1] - back[2] + back[5] - back[6] + .5f * back[0]);
        }
    }

    /// <summary>Beams and pillars: one sound becomes many close to each other, all tones as strong as before.</summary>
    static float[] Scatter(float[] sent, params int[] delays)
    {
        const float share = .6f;
        foreach (int delay in delays)
        {
            var scattered = new float[sent.Length];
            for (int i = 0; i < sent.Length; i++)
                scattered[i] = i < delay ? -share * sent[i] : sent[i - delay] + share * (scattered[i - delay] - sent[i]);
            sent = scattered;
        }
        return sent;
    }
}
