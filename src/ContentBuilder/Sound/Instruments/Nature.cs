namespace Songfeng.ContentBuilder.Sound;

/// <summary>Noise that swells and ebbs: wind, and what rustles.</summary>
/// <param name="bands">Where it is heard: Hz, width in Hz, gain.</param>
/// <param name="gusts">How often a second it changes.</param>
/// <param name="depth">How much of it a lull takes away.</param>
/// <param name="wander">How far the bands move with it.</param>
/// <param name="teeth">How often a second something catches: a saw, a hinge, bristles. A higher tone is quicker, too.</param>
sealed class Air((double Hz, double Width, double Gain)[] bands, double gusts, double depth, double wander, double attack, double teeth = 0) : Instrument
{
    public override double Edge => attack;

    public override void Play(IReadOnlyList<Tone> line, float[] track, Random chance)
    {
        var filters = bands.Select(b => Filter.Band(b.Hz, b.Hz / b.Width)).ToArray();
        var white = new White(chance);
        double gust = .5, goal = .5, force = 0, loud = 0, tooth = 0;
        float caught = teeth > 0 ? 0 : 1, slips = teeth > 0 ? (float)Fade(1.6 / teeth) : 1;
        for (int n = 0, next = 0; n < line.Count; n++)
        {
            int start = (int)(line[n].At * Rate), length = Math.Min((int)(line[n].Length * Rate), track.Length - start);
            force = force == 0 ? line[n].Force : force;
            // the plain 1 of a score in D leaves everything where it is
            double higher = line[n].Hz / 293.66;
            for (int i = 0; i < length; i++)
            {
                if (start + i >= next)
                {
                    goal = chance.NextDouble();
                    next = start + i + 1 + (int)(Rate / gusts * (.5 + chance.NextDouble()));
                }
                gust += (goal - gust) * 3 * gusts / Rate;
                if (i % 64 == 0)
                {
                    force += (line[n].Force - force) * .002;
                    loud = force * EdgeAt(line, n, i / (double)Rate) * (1 - depth + depth * gust);
                    for (int k = 0; k < bands.Length && (wander > 0 || i == 0); k++)
                        filters[k].Become(Filter.Band(bands[k].Hz * higher * (1 + wander * (gust - .5)), bands[k].Hz / bands[k].Width));
                }
                if (teeth > 0 && (tooth += teeth * higher * (.7 + .6 * gust) / Rate) >= 1)
                {
                    tooth--;
                    caught = .6f + .8f * chance.NextSingle();
                }
                float noise = white.Next() * caught, sum = 0;
                caught *= slips;
                for (int k = 0; k < filters.Length; k++)
                    sum += (float)bands[k].Gain * filters[k].Next(noise);
                track[start + i] += sum * (float)loud;
            }
        }
    }
}

/// <summary>Something quick cuts the air: louder and higher until it has passed.</summary>
/// <param name="passes">When that is, as a share of the time.</param>
sealed class Whoosh((double Hz, double Width, double Gain)[] bands, double passes) : Instrument
{
    public override void Play(IReadOnlyList<Tone> line, float[] track, Random chance)
    {
        var white = new White(chance);
        foreach (var tone in line)
        {
            var filters = new Filter[bands.Length];
            int start = (int)(tone.At * Rate), length = Math.Min((int)(tone.Length * 1.3 * Rate), track.Length - start);
            double higher = tone.Hz / 293.66 * (.93 + .14 * chance.NextDouble()), loud = 0;
            for (int i = 0; i < length; i++)
            {
                if (i % 32 == 0)
                {
                    double x = i / (double)length, near = Smooth(x < passes ? x / passes : (1 - x) / (1 - passes));
                    loud = tone.Force * near * near;
                    for (int k = 0; k < filters.Length; k++)
                        filters[k].Become(Filter.Band(bands[k].Hz * higher * (.5 + .7 * near), bands[k].Hz / bands[k].Width));
                }
                float noise = white.Next(), sum = 0;
                for (int k = 0; k < filters.Length; k++)
                    sum += (float)bands[k].Gain * filters[k].Next(noise);
                track[start + i] += sum * (float)loud;
            }
        }
    }
}

/// <summary>Many short tones by chance: drops, bubbles, crumbs, grains.</summary>
/// <param name="often">How many a second.</param>
/// <param name="rise">How far the pitch of one goes up (or down) while it fades.</param>
sealed class Drops(double often, double lowest, double highest, double seconds, double rise) : Instrument
{
    public override double Edge => 1.2;

    public override void Play(IReadOnlyList<Tone> line, float[] track, Random chance)
    {
        for (int n = 0; n < line.Count; n++)
            for (double at = line[n].At - Math.Log(1 - chance.NextDouble()) / often; at < line[n].At + line[n].Length;
                at -= Math.Log(1 - chance.NextDouble()) / often)
            {
                double hz = lowest * Math.Pow(highest / lowest, chance.NextDouble()), lasts = seconds * (.5 + chance.NextDouble());
                double left = EdgeAt(line, n, at - line[n].At) * line[n].Force * .12 * Math.Pow(chance.NextDouble(), 2), fade = Fade(lasts), phase = 0, up = 0;
                int start = (int)(at * Rate), length = Math.Min((int)(lasts * Rate), track.Length - start);
                for (int i = 0; i < length; i++, left *= fade)
                {
                    phase += hz * (1 + rise * i / length) / Rate;
                    up += (1 - up) * .03;
                    track[start + i] += (float)(left * up * Math.Sin(2 * Math.PI * phase));
                }
            }
    }
}

/// <summary>Birds by day and crickets at night: short calls in groups, each animal with its own.</summary>
/// <param name="calls">In a group, at most.</param>
/// <param name="bends">How far the pitch moves within a call.</param>
sealed class Calls(double lowest, double highest, int calls, double seconds, double gap, double bends, double rest) : Instrument
{
    public override void Play(IReadOnlyList<Tone> line, float[] track, Random chance)
    {
        foreach (var tone in line)
            for (double at = tone.At + rest * .3 * chance.NextDouble(); at < tone.At + tone.Length - calls * (seconds + gap);)
            {
                double hz = lowest * Math.Pow(highest / lowest, chance.NextDouble());
                double bend = bends * (chance.NextDouble() - .3), far = .35 + .65 * chance.NextDouble();
                for (int n = chance.Next(calls / 2, calls + 1); n > 0; n--, at += (seconds + gap) * (.95 + .1 * chance.NextDouble()))
                    Call(track, at, hz * (1 + bends * .2 * chance.NextDouble()), bend, tone.Force * .08 * far);
                at += rest * (.4 + 1.2 * chance.NextDouble());
            }
    }

    void Call(float[] track, double at, double hz, double bend, double gain)
    {
        int start = (int)(at * Rate), length = Math.Min((int)(seconds * Rate), track.Length - start);
        double phase = 0;
        for (int i = 0; i < length; i++)
        {
            double x = i / (double)length, swell = Math.Sin(Math.PI * x);
            phase += hz * (1 + bend * Math.Sin(Math.PI * x * 1.5)) / Rate;
            track[start + i] += (float)(gain * swell * swell * (Math.Sin(2 * Math.PI * phase) + .12 * Math.Sin(4 * Math.PI * phase)));
        }
    }
}
