namespace Songfeng.ContentBuilder.Sound;

/// <summary>
/// One voice that can hold a tone: flutes, and the fiddle, whose breath is the bow. Tones that touch each other are played
/// in one breath.
/// </summary>
sealed class Blown : Instrument
{
    /// <summary>How strong each overtone is; those over the limit in Hz grow faint.</summary>
    public required double[] Overtones { get; init; }
    public required double Limit { get; init; }

    /// <summary>How much air is heard beside the tone.</summary>
    public required double Air { get; init; }

    /// <summary>Seconds until a tone stands, and until the pitch has gone over to the next.</summary>
    public required double Attack { get; init; }
    public required double Glide { get; init; }

    public required double VibratoHz { get; init; }
    public required double VibratoCents { get; init; }

    public (double Hz, double Width, double Gain)[] Body { get; init; } = [];

    public override void Play(IReadOnlyList<Tone> line, float[] track, Random chance)
    {
        for (int first = 0, next; first < line.Count; first = next)
        {
            for (next = first + 1; next < line.Count && line[next].At < line[next - 1].At + line[next - 1].Length + .03; next++) { }
            Breathe(line, first, next, track, chance);
        }
        var body = Body.Select(b => Filter.Band(b.Hz, b.Hz / b.Width)).ToArray();
        if (body.Length > 0)
            for (int i = 0; i < track.Length; i++)
            {
                float x = track[i], sum = .3f * x;
                for (int k = 0; k < body.Length; k++)
                    sum += (float)Body[k].Gain * body[k].Next(x);
                track[i] = sum;
            }
    }

    void Breathe(IReadOnlyList<Tone> line, int first, int end, float[] track, Random chance)
    {
        const int step = 32;
        int start = (int)(line[first].At * Rate), release = Rate * 2 / 5;
        int stop = (int)((line[end - 1].At + line[end - 1].Length) * Rate), length = Math.Min(stop + release, track.Length) - start;
        int n = Overtones.Length;
        var strength = new float[n];
        var change = new float[n];
        double pitch = Math.Log2(line[first].Hz) - .03, phase = 0, advance = 0, tremble = 0, drift = 0, breath = 0;
        float loud = 0, louder = 0;
        var tube = Filter.Band(line[first].Hz, 5);
        var hiss = Filter.Band(3800, .7);
        for (int i = 0, now = first; i < length; i++)
        {
            if (i % step == 0)
            {
                double t = (start + i) / (double)Rate;
                bool begins = i == 0;
                while (now + 1 < end && t >= line[now + 1].At)
                    (now, begins) = (now + 1, true);
                var tone = line[now];
                double since = t - tone.At, goal = Math.Log2(tone.Hz) + (since > tone.Length * .5 ? tone.Slide / 12.0 : 0);
                if (begins)
                {
                    if (tone.Manner.HasFlag(Manner.SlideUp))
                        pitch = goal - 2 / 12.0;
                    else if (tone.Manner.HasFlag(Manner.SlideDown))
                        pitch = goal + 2 / 12.0;
                }
                bool slides = tone.Slide != 0 || (tone.Manner & (Manner.SlideUp | Manner.SlideDown)) != 0;
                pitch += (goal - pitch) * (1 - Math.Exp(-step / (Rate * (slides ? .045 : Glide))));
                double swell = tone.Length > .5 ? .82 + .18 * Math.Sin(Math.PI * Math.Clamp(since / tone.Length, 0, 1)) : .92;
                double wanted = start + i < stop ? tone.Force * swell : 0, follows = wanted == 0 ? .05 : Attack * .5;
                // Before the same tone comes again the tongue closes, before another one a finger moves.
                if (now + 1 < end && line[now + 1].At - t < .025)
                    (wanted, follows) = (wanted * (Math.Abs(line[now + 1].Hz - tone.Hz) < 1 ? .15 : .7), .01);
                breath += (wanted - breath) * (1 - Math.Exp(-step / (Rate * follows)));
                drift += (Noise(chance) * 3 - drift) * .004;
                double depth = tone.Length < .45 ? 0 : Math.Clamp((since - .3) / .5, 0, 1) * (tone.Manner.HasFlag(Manner.Vibrato) ? 1.5 : 1);
                tremble += step * VibratoHz * (1 + .2 * drift) / Rate;
                double sway = depth * Math.Sin(2 * Math.PI * tremble);
                double hz = Math.Pow(2, pitch + (sway * VibratoCents + drift * 30) / 1200);
                double power = breath * (1 + .1 * sway + .6 * drift);
                for (int k = 0; k < n; k++)
                {
                    double over = (k + 1) * hz / Limit;
                    double target = (k + 1) * hz > 17000 ? 0 : Overtones[k] * Math.Pow(Math.Max(power, 1e-4), 1 + .16 * k) / (1 + over * over);
                    change[k] = (float)(target - strength[k]) / step;
                }
                phase -= Math.Floor(phase);
                advance = hz / Rate;
                louder = (float)((power * Air * (1 + 1.5 * Math.Exp(-since / .05))) - loud) / step;
                tube.Become(Filter.Band(hz * 1.01, 6));
            }
            phase += advance;
            double angle = 2 * Math.PI * phase;
            float turn = 2 * (float)Math.Cos(angle), last = 0, sin = (float)Math.Sin(angle), sum = 0;
            for (int k = 0; k < n; k++)
            {
                strength[k] += change[k];
                sum += strength[k] * sin;
                (last, sin) = (sin, turn * sin - last);
            }
            loud += louder;
            float white = Noise(chance);
            track[start + i] += .25f * sum + loud * (tube.Next(white) * .5f + hiss.Next(white) * .035f);
        }
    }
}
