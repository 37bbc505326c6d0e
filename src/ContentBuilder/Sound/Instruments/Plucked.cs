namespace Songfeng.ContentBuilder.Sound;

/// <summary>
/// Strings over a wooden body: a pluck runs round a line as long as one wave and loses a little each time, the high
/// tones more than the low ones.
/// </summary>
sealed class Plucked : Instrument
{
    /// <summary>Seconds until the A over middle C has faded, and until whatever is around 3000 Hz has.</summary>
    public required double Rings { get; init; }
    public required double Shines { get; init; }

    /// <summary>Where the finger plucks, as a share of the string, and how many times the pitch the pluck reaches.</summary>
    public required double PluckedAt { get; init; }
    public required double Sharpness { get; init; }

    /// <summary>The sound of the nail itself.</summary>
    public required double Nail { get; init; }

    /// <summary>What the wood likes.</summary>
    public required (double Hz, double Width, double Gain)[] Body { get; init; }

    public override void Play(IReadOnlyList<Tone> line, float[] track, Random chance)
    {
        foreach (var tone in line)
        {
            double rings = Rings * Math.Pow(440 / tone.Hz, .6) * (tone.Manner.HasFlag(Manner.Flageolet) ? 1.3 : 1);
            double heard = tone.Manner.HasFlag(Manner.Roll) ? tone.Length + .03 : Math.Min(rings, tone.Length + rings * .5);
            // A string swings up and down and sideways, in slightly different ways.
            Swing(tone, track, chance, tone.Hz, rings * .6, heard, .75f);
            Swing(tone, track, chance, tone.Hz * (1.0003 + .0004 * chance.NextDouble()), rings * 1.3, heard, .4f);
            Scratch(tone, track, chance);
        }
        Resound(track);
    }

    void Swing(Tone tone, float[] track, Random chance, double hz, double rings, double heard, float gain)
    {
        const int mask = 2047;
        var line = new float[mask + 1];
        double x = 2 * 6.91 / (hz * Shines * .1827), dull = (2 * x + 1 - Math.Sqrt(4 * x + 1)) / (2 * x);
        double w = 2 * Math.PI * hz / Rate, late = Math.Atan2(dull * Math.Sin(w), 1 - dull * Math.Cos(w)) / w;
        float keep = (float)Math.Pow(.001, 1 / (hz * rings)), open = (float)(1 - dull), low = 0;
        float[] pluck = Pluck(tone, hz, chance, gain);
        int start = (int)(tone.At * Rate), length = Math.Min((int)(heard * Rate), track.Length - start), fade = Math.Min(length, Rate / 16);
        double wave = 0;
        for (int i = 0; i < length; i++)
        {
            if (i % 16 == 0)
                wave = Rate / (hz * Bend(tone, i / (double)Rate)) - late;
            double at = i - wave;
            int before = (int)Math.Floor(at);
            float t = (float)(at - before);
            float a = line[before - 1 & mask], b = line[before & mask], c = line[before + 1 & mask], d = line[before + 2 & mask];
            float back = a * (-t * (t - 1) * (t - 2) / 6) + b * ((t + 1) * (t - 1) * (t - 2) / 2) + c * (-(t + 1) * t * (t - 2) / 2) + d * ((t + 1) * t * (t - 1) / 6);
            low += open * (back - low);
            float now = keep * low + (i < pluck.Length ? pluck[i] : 0);
            line[i & mask] = now;
            track[start + i] += length - i < fade ? now * (length - i) / fade : now;
        }
    }

    /// <summary>One push, soft or sharp, and its echo from the near end of the string.</summary>
    float[] Pluck(Tone tone, double hz, Random chance, float gain)
    {
        bool touched = tone.Manner.HasFlag(Manner.Flageolet);
        double wave = Rate / hz;
        int echo = Math.Max(1, (int)(wave * (touched ? .5 : PluckedAt * (.9 + .2 * chance.NextDouble()))));
        var pluck = new float[(int)(wave * 1.5) + echo + 256];
        double reach = hz * Sharpness * (touched ? .35 : .6 + .7 * tone.Force), reach2 = Math.Min(1500 + 9000 * tone.Force, 16000);
        float k1 = (float)(1 - Math.Exp(-2 * Math.PI * reach / Rate)), k2 = (float)(1 - Math.Exp(-2 * Math.PI * reach2 / Rate)), one = 0, two = 0;
        // A stiff string passes the high tones on first, which makes a push of a knock.
        var stiff = new float[6];
        for (int i = 0; i < pluck.Length - echo; i++)
        {
            float push = i == 0 ? 1 : i < wave * .3 ? .04f * (float)Nail * Noise(chance) : 0;
            one += k1 * (push - one);
            two += k2 * (one - two);
            float spread = two;
            for (int k = 0; k < stiff.Length; k++)
                (stiff[k], spread) = (spread + .75f * (stiff[k] - .75f * spread), stiff[k] - .75f * spread);
            pluck[i] += spread;
            pluck[i + echo] -= spread;
        }
        double power = 0;
        foreach (float p in pluck)
            power += p * p;
        float scale = gain * .25f * MathF.Pow((float)hz / 300, .2f) * MathF.Pow(tone.Force, 1.3f) * (float)Math.Sqrt(wave / power);
        for (int i = 0; i < pluck.Length; i++)
            pluck[i] *= scale;
        return pluck;
    }

    static double Bend(Tone tone, double t)
    {
        double cents = tone.Slide == 0 ? 0 : 100 * tone.Slide * Smooth((t - tone.Length * .5) / .14);
        if (tone.Manner.HasFlag(Manner.SlideUp))
            cents -= 200 * Smooth(1 - t / .16);
        if (tone.Manner.HasFlag(Manner.SlideDown))
            cents += 200 * Smooth(1 - t / .2);
        // The left hand never quite rests on a long tone.
        if (tone.Manner.HasFlag(Manner.Vibrato) || tone.Length > .8)
            cents += (tone.Manner.HasFlag(Manner.Vibrato) ? 24 : 5) * Smooth((t - .18) / .3) * Math.Exp(-t * .5) * Math.Sin(2 * Math.PI * 4.8 * (t - .18));
        return cents == 0 ? 1 : Math.Pow(2, cents / 1200);

        static double Smooth(double x) => x <= 0 ? 0 : x >= 1 ? 1 : x * x * (3 - 2 * x);
    }

    void Scratch(Tone tone, float[] track, Random chance)
    {
        var band = Filter.Band(1800 + 2200 * tone.Force, 1.2);
        int start = (int)(tone.At * Rate), length = Math.Min(Rate / 40, track.Length - start);
        double left = 1, fade = Fade(.02);
        for (int i = 0; i < length; i++, left *= fade)
            track[start + i] += band.Next(Noise(chance)) * (float)(left * Nail * tone.Force * tone.Force * .12);
    }

    void Resound(float[] track)
    {
        var wood = Body.Select(b => Filter.Band(b.Hz, b.Hz / b.Width)).ToArray();
        for (int i = 0; i < track.Length; i++)
        {
            float x = track[i], sum = x;
            for (int k = 0; k < wood.Length; k++)
                sum += (float)Body[k].Gain * wood[k].Next(x);
            track[i] = sum;
        }
    }
}
