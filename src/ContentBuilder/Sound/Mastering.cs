namespace Songfeng.ContentBuilder.Sound;

/// <summary>Brings every recording to the same loudness, as ears measure it, and takes back what would clip.</summary>
static class Mastering
{
    const int Rate = Filter.Rate;

    /// <summary>Loudness units under full scale.</summary>
    public const double Music = -19, Effects = -17;

    const float Highest = .8f;
    const int Step = Rate / 10;

    public static Recording Finish(Score score, float[] left, float[] right)
    {
        var deepLeft = Filter.High(32);
        var deepRight = Filter.High(32);
        // The second round of a loop starts from where the first has ended.
        for (int round = score.Loops ? 0 : 1; round < 2; round++)
            for (int i = 0; i < left.Length; i++)
            {
                float l = deepLeft.Next(left[i]), r = deepRight.Next(right[i]);
                if (round == 1)
                    (left[i], right[i]) = (l, r);
            }
        double wanted = (score.IsEffect ? Effects : Music) + score.Level;
        for (int pass = 0; pass < 2; pass++)
        {
            float gain = (float)Math.Pow(10, (wanted - Loudness(left, right, score.IsEffect)) / 20);
            for (int i = 0; i < left.Length; i++)
            {
                left[i] *= gain;
                right[i] *= gain;
            }
            if (!Limit(left, right))
                break;
        }
        return new(left, right, score.Loops);
    }

    /// <summary>Of a whole piece without its rests, or of the loudest moment.</summary>
    public static double Loudness(float[] left, float[] right, bool loudestMoment)
    {
        // a click is over before ears have taken it in
        double[] moments = Moments(left, right, loudestMoment ? 2 : 4);
        if (loudestMoment)
            return Units(moments.Max());
        double gate = Units(moments.Where(m => Units(m) > -70).DefaultIfEmpty(0).Average()) - 10;
        return Units(moments.Where(m => Units(m) > gate).DefaultIfEmpty(0).Average());

        static double Units(double power) => -.691 + 10 * Math.Log10(power + 1e-12);
    }

    /// <summary>The tenth of a second in which it is loudest: there a blow lands.</summary>
    public static double FindLoudest(Recording recording)
    {
        double[] moments = Moments(recording.Left, recording.Right, width: 1);
        return (Array.IndexOf(moments, moments.Max()) + .5) * Step / Rate;
    }

    /// <summary>The power of each so many tenths of a second.</summary>
    static double[] Moments(float[] left, float[] right, int width)
    {
        var powers = new double[left.Length / Step + width];
        foreach (float[] side in (float[][])[left, right])
        {
            var (head, low) = Ear();
            for (int i = 0; i < side.Length; i++)
            {
                double heard = low.Next(head.Next(side[i]));
                powers[i / Step] += heard * heard;
            }
        }
        return [.. Enumerable.Range(0, powers.Length - width + 1).Select(i => powers.AsSpan(i, width).ToArray().Sum() / (width * Step))];
    }

    /// <summary>A head in front of the ears lifts the high tones; very deep ones are hardly heard.</summary>
    static (Filter, Filter) Ear()
    {
        double k = Math.Tan(Math.PI * 1681.97 / Rate), q = .70718, high = Math.Pow(10, 4 / 20.0), middle = Math.Pow(high, .49967);
        var head = Filter.Of(high + middle * k / q + k * k, 2 * (k * k - high), high - middle * k / q + k * k, 1 + k / q + k * k,
            2 * (k * k - 1), 1 - k / q + k * k);
        return (head, Filter.High(38.135, .5003));
    }

    /// <summary>Looks ahead, and round the corner of a loop, so that loud moments sink smoothly. False if there were none.</summary>
    static bool Limit(float[] left, float[] right)
    {
        const int ahead = 256;
        int n = left.Length;
        var needed = new float[n];
        bool any = false;
        for (int i = 0; i < n; i++)
        {
            float peak = Math.Max(Math.Abs(left[i]), Math.Abs(right[i]));
            needed[i] = peak > Highest ? Highest / peak : 1;
            any |= peak > Highest;
        }
        if (!any)
            return false;
        var lowest = new float[n];
        Array.Fill(lowest, 1);
        for (int i = 0; i < n; i++)
            if (needed[i] < 1)
                for (int k = -ahead; k <= ahead; k++)
                    lowest[(i + k + n) % n] = Math.Min(lowest[(i + k + n) % n], needed[i]);
        double sum = 0;
        for (int k = -ahead; k <= ahead; k++)
            sum += lowest[(k + n) % n];
        for (int i = 0; i < n; i++)
        {
            float gain = (float)(sum / (2 * ahead + 1));
            left[i] *= gain;
            right[i] *= gain;
            sum += lowest[(i + ahead + 1) % n] - lowest[(i - ahead + n) % n];
        }
        return true;
    }
}
