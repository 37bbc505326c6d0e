using System.Numerics;

namespace Songfeng.ContentBuilder.Sound;

/// <summary>
/// Strings over a wooden body. Every string is heard three times for itself: plucked softly, hard, and at another place;
/// a stroke is a mixture of these that never comes twice.
/// </summary>
sealed class Plucked : Instrument
{
    /// <summary>Seconds until the A over middle C has faded, and until whatever is around 3000 Hz has.</summary>
    public required double Rings { get; init; }
    public required double Shines { get; init; }

    /// <summary>Where the finger plucks, as a share of the string, and the pitch from which on it is too soft for more.</summary>
    public required double PluckedAt { get; init; }
    public required double Reach { get; init; }

    /// <summary>The sound of the nail itself, and of the knock that the wood gets.</summary>
    public required double Nail { get; init; }
    public double Knock { get; init; } = .5;

    /// <summary>Seconds for which a string goes on when its tone is over.</summary>
    public double Holds { get; init; } = 1.5;

    /// <summary>How far its overtones are from whole numbers.</summary>
    public double Stiff { get; init; } = .00008;

    /// <summary>More than one string for a tone, and how many cents apart.</summary>
    public int Course { get; init; } = 1;
    public double Apart { get; init; } = 1.2;

    /// <summary>How much of the finger is heard that walks along a string without frets.</summary>
    public double Rubs { get; init; }

    /// <summary>How much the strings answer that nobody plucks.</summary>
    public double Answers { get; init; }

    public required Body Body { get; init; }

    readonly record struct Takes(float[] Soft, float[] Hard, float[] Elsewhere);

    public override void Play(IReadOnlyList<Tone> line, float[] track, Random chance)
    {
        var strings = new Dictionary<double, Takes>();
        var longest = line.GroupBy(tone => tone.Hz)
            .ToDictionary(tones => tones.Key, tones => tones.Max(tone => (tone.Length + Holds) * Math.Pow(2, Math.Max(0, tone.Slide) / 12.0)) + .1);
        var white = new White(chance);
        for (int n = 0; n < line.Count; n++)
        {
            var tone = line[n];
            bool touched = tone.Manner.HasFlag(Manner.Flageolet);
            if (!strings.TryGetValue(touched ? -tone.Hz : tone.Hz, out var takes))
            {
                // Where else it was plucked is heard only in the beginning.
                double at = touched ? .48 : PluckedAt, lasts = longest[tone.Hz];
                strings[touched ? -tone.Hz : tone.Hz] = takes = new(Listen(tone.Hz, touched ? .5 : at * 1.5, Reach * .4, lasts, chance),
                    Listen(tone.Hz, at, Reach * (touched ? 1 : 1.6), lasts, chance), Listen(tone.Hz, touched ? .52 : at * .62, Reach, .7, chance));
                for (int i = 0; i < takes.Elsewhere.Length; i++)
                    takes.Elsewhere[i] *= 1 - i / (float)takes.Elsewhere.Length;
            }
            Stroke(line, n, takes, track, chance);
            Scratch(tone, track, chance, ref white);
            if (Rubs > 0)
                Rub(tone, track, ref white);
        }
        if (Answers > 0)
            Answer([.. strings.Keys.Where(hz => hz > 0).Order().Take(24)], track);
    }

    /// <summary>How one string sounds, always equally loud.</summary>
    float[] Listen(double hz, double at, double reach, double lasts, Random chance)
    {
        double life = Rings * Math.Pow(440 / hz, .55);
        var sound = new float[(int)(Math.Min(life * 1.2, lasts) * Rate)];
        double stiff = Stiff * Math.Pow(hz / 440, .6);
        for (int n = 1; n <= 80; n++)
        {
            double over = n * hz * Math.Sqrt(1 + stiff * n * n);
            if (over > 14000)
                break;
            double carried = Body.At(over), blunt = over / reach;
            double gain = Math.Sin(n * Math.PI * at) / n / (1 + blunt * blunt) * carried;
            // what the wood carries away the string has lost
            double seconds = 1 / ((1 / life + Math.Pow(over / 3000, 1.25) / Shines) * (.75 + .35 * Math.Min(carried, 2)));
            // the wood delays every overtone in its own way, which makes a push of a click
            double phase = 1 + Math.Sin(1.7 * n * n) * Math.Min(1.6, n * .2);
            for (int k = 0; k < Course; k++)
            {
                double apart = Course == 1 ? 0 : Apart * (k - (Course - 1) / 2.0 + .3 * chance.NextDouble());
                // A string swings up and down and, for longer, sideways, in slightly different ways.
                Ring(sound, over * Math.Pow(2, apart / 1200), gain * .8 / Course, seconds * .75, phase);
                if (n <= 10)
                    Ring(sound, over * Math.Pow(2, (apart + .5 + .9 * chance.NextDouble()) / 1200), gain * .34 / Course, seconds * 1.5, phase);
            }
        }
        int rise = (int)(Rate * (.0006 + .6 / reach));
        for (int i = 0; i < rise; i++)
            sound[i] *= (float)Smooth((i + .5) / rise);
        double power = 1e-9;
        for (int i = 0; i < Rate / 4 && i < sound.Length; i++)
            power += sound[i] * sound[i];
        float scale = (float)(.1 * Math.Sqrt(Rate / 4 / power));
        for (int i = 0; i < sound.Length; i++)
            sound[i] *= scale;
        return sound;
    }

    void Stroke(IReadOnlyList<Tone> line, int n, Takes takes, float[] track, Random chance)
    {
        var tone = line[n];
        double heard = tone.Length + Holds;
        // Who plucks a string again stops it first.
        for (int next = n + 1; next < line.Count && line[next].At < tone.At + heard; next++)
            if (Math.Abs(line[next].Hz - tone.Hz) < .01)
            {
                heard = line[next].At - tone.At + .012;
                break;
            }
        int start = (int)(tone.At * Rate), length = Math.Min(Math.Min((int)(heard * Rate), takes.Soft.Length), track.Length - start);
        int fade = Math.Min(length, (int)(Rate * Math.Clamp(heard - tone.Length, .02, Holds)));
        float force = MathF.Pow(tone.Force, 1.25f);
        float bright = Math.Clamp((tone.Force - .2f) * 1.35f, .08f, 1) * (.85f + .3f * chance.NextSingle());
        float other = .55f * chance.NextSingle() - .15f;
        (float[] Take, float Share)[] shares = [(takes.Soft, force * (1 - bright)), (takes.Hard, force * bright), (takes.Elsewhere, force * other)];
        if (length <= 0)
            return;
        bool bends = tone.Slide != 0 || (tone.Manner & (Manner.SlideUp | Manner.SlideDown | Manner.Vibrato)) != 0 || tone.Length > .9;
        if (!bends)
        {
            foreach (var (take, share) in shares)
            {
                Mix(track.AsSpan(start, length - fade), take, share, share);
                if (take.Length > length - fade)
                    Mix(track.AsSpan(start + length - fade, fade), take.AsSpan(length - fade), share, 0);
            }
            return;
        }
        var whole = new float[takes.Soft.Length];
        foreach (var (take, share) in shares)
            Mix(whole, take, share, share);
        double at = 0, pace = 1, change = 0;
        for (int i = 0; i < length; i++)
        {
            if (i % 32 == 0)
                change = (Bend(tone, (i + 32) / (double)Rate) - pace) / 32;
            pace += change;
            at += pace;
            int k = (int)at;
            if (k + 2 >= whole.Length)
                break;
            float t = (float)(at - k), a = whole[k - 1 < 0 ? 0 : k - 1], b = whole[k], c = whole[k + 1], d = whole[k + 2];
            float now = b + .5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
            track[start + i] += length - i < fade ? now * (length - i) / fade : now;
        }
    }

    static double Bend(Tone tone, double t)
    {
        double cents = Walked(tone, t);
        // The left hand never quite rests on a long tone, but it comes late.
        bool trembles = tone.Manner.HasFlag(Manner.Vibrato);
        if (trembles || tone.Length > .9)
            cents += (trembles ? 26 : 5) * Smooth((t - .22) / .4) * Math.Exp(-t * .45) * Math.Sin(2 * Math.PI * (4.4 * (t - .22) + .25 * t * t / (1 + t)));
        return cents == 0 ? 1 : Math.Pow(2, cents / 1200);
    }

    /// <summary>Where the finger is on its way to a tone and from it to the next, in cents.</summary>
    static double Walked(Tone tone, double t)
    {
        double cents = tone.Slide == 0 ? 0 : 100 * tone.Slide * Smooth((t - tone.Length * .5) / .16);
        if (tone.Manner.HasFlag(Manner.SlideUp))
            cents -= 200 * Smooth(1 - t / .18);
        if (tone.Manner.HasFlag(Manner.SlideDown))
            cents += 200 * Smooth(1 - t / .22);
        return cents;
    }

    /// <summary>Skin on silk: it is heard as long as the finger moves, and brighter the quicker it does.</summary>
    void Rub(Tone tone, float[] track, ref White white)
    {
        const int step = 64;
        const double quick = 3000;
        int start = (int)(tone.At * Rate), length = Math.Min((int)(Math.Max(tone.Length, .25) * Rate), track.Length - start - step);
        Filter band = Filter.Band(1400, 1.1), soft = Filter.Low(2200);
        double loud = 0;
        for (int i = 0; i < length; i += step)
        {
            double pace = Math.Abs(Walked(tone, (i + step) / (double)Rate) - Walked(tone, i / (double)Rate)) * Rate / step / quick;
            double louder = (Rubs * tone.Force * Math.Min(1, pace) - loud) / step;
            if (loud == 0 && louder == 0)
                continue;
            band.Become(Filter.Band(900 + 1300 * Math.Min(1.5, pace), 1.1));
            for (int k = 0; k < step; k++, loud += louder)
                track[start + i + k] += (float)loud * soft.Next(band.Next(white.Next()));
        }
    }

    void Scratch(Tone tone, float[] track, Random chance, ref White white)
    {
        int start = (int)(tone.At * Rate), length = Math.Min(Rate / 6, track.Length - start);
        if (length <= 0)
            return;
        var band = Filter.Band(1500 + 2600 * tone.Force * (.8 + .4 * chance.NextDouble()), .9);
        double left = Nail * tone.Force * tone.Force * .16, fade = Fade(.014 + .012 * chance.NextDouble());
        for (int i = 0; i < length / 5; i++, left *= fade)
            track[start + i] += band.Next(white.Next()) * (float)left;
        var wood = track.AsSpan(start, length);
        foreach (double hz in (ReadOnlySpan<double>)[104, 187, 262, 391, 548])
            Ring(wood, hz * (.97 + .06 * chance.NextDouble()), Knock * .045 * tone.Force * Body.At(hz) * (.4 + chance.NextDouble()), .09 + 9 / hz, 0);
    }

    /// <summary>Strings that nobody plucks take up their own tone from the others.</summary>
    void Answer(double[] strings, float[] track)
    {
        int width = Vector<float>.Count, count = (strings.Length + width - 1) / width;
        var cos = new float[count * width];
        var sin = new float[count * width];
        double fade = Fade(3.2);
        for (int k = 0; k < strings.Length; k++)
        {
            sin[k] = (float)(fade * Math.Sin(2 * Math.PI * strings[k] * 2 / Rate));
            cos[k] = (float)(fade * Math.Cos(2 * Math.PI * strings[k] * 2 / Rate));
        }
        var turns = Enumerable.Range(0, count).Select(k => (Cos: new Vector<float>(cos, k * width), Sin: new Vector<float>(sin, k * width))).ToArray();
        var swings = new (Vector<float> A, Vector<float> B)[count];
        float taken = (float)((1 - fade) * Answers * 8);
        for (int i = 0; i < track.Length; i++)
        {
            var push = new Vector<float>(track[i] * taken);
            var sum = Vector<float>.Zero;
            for (int k = 0; k < swings.Length; k++)
            {
                var (a, b) = swings[k];
                var (c, s) = turns[k];
                swings[k] = (a * c - b * s + push, a * s + b * c);
                sum += swings[k].B;
            }
            track[i] += Vector.Sum(sum);
        }
    }
}
