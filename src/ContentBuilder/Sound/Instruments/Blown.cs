using System.Numerics;
using System.Runtime.InteropServices;

namespace Songfeng.ContentBuilder.Sound;

/// <summary>
/// Voices that can hold a tone: flutes and reeds, and the fiddles, whose breath is the bow. Tones that touch each other
/// are played in one breath; those that begin together have a voice each.
/// </summary>
sealed class Blown : Instrument
{
    const int Step = 64;

    /// <summary>How strong each overtone is; those over the limit in Hz grow faint.</summary>
    public required double[] Overtones { get; init; }
    public required double Limit { get; init; }

    /// <summary>How much air, or bow, is heard beside the tone.</summary>
    public required double Air { get; init; }

    /// <summary>The share of it that comes in puffs, once with every wave.</summary>
    public double Puffs { get; init; } = .3;

    /// <summary>Seconds until a tone stands, until the pitch has gone over to the next, and until the last has faded.</summary>
    public required double Attack { get; init; }
    public required double Glide { get; init; }
    public double Release { get; init; } = .07;

    public required double VibratoHz { get; init; }
    public required double VibratoCents { get; init; }

    /// <summary>How much of the trembling is in the breath. Flutes here live on it; a hand on a string only moves the pitch.</summary>
    public double Pulse { get; init; } = .1;

    /// <summary>How much longer a hand takes to a tone further away, and one that is held, than from finger to finger.</summary>
    public double Carries { get; init; } = 1;

    /// <summary>How often a long tone is touched from the one above: players of flutes can't leave it alone.</summary>
    public double Flicks { get; init; }

    public Body? Body { get; init; }

    public override void Play(IReadOnlyList<Tone> line, float[] track, Random chance)
    {
        var voices = new List<List<Tone>>();
        for (int n = 0, voice = 0; n < line.Count; n++)
        {
            voice = n > 0 && Math.Abs(line[n].At - line[n - 1].At) < .001 ? voice + 1 : 0;
            if (voice == voices.Count)
                voices.Add([]);
            voices[voice].Add(line[n]);
        }
        foreach (var voice in voices)
            for (int first = 0, next; first < voice.Count; first = next)
            {
                for (next = first + 1; next < voice.Count && voice[next].At < voice[next - 1].At + voice[next - 1].Length + .03; next++) { }
                Breathe(voice, first, next, track, chance);
            }
    }

    void Breathe(List<Tone> line, int first, int end, float[] track, Random chance)
    {
        int start = (int)(line[first].At * Rate), stop = (int)((line[end - 1].At + line[end - 1].Length) * Rate);
        int length = Math.Min(stop - start + (int)(Release * 5 * Rate), track.Length - start) / Step * Step;
        int n = Overtones.Length, width = Vector<float>.Count, groups = (n + width - 1) / width;
        float[] sin = new float[groups * width], cos = new float[groups * width], turnSin = new float[groups * width], turnCos = new float[groups * width];
        float[] strength = new float[groups * width], change = new float[groups * width];
        var octaves = Enumerable.Range(1, n).Select(k => Math.Log2(k)).ToArray();
        double pitch = Math.Log2(line[first].Hz) - .03, phase = 0, tremble = chance.NextDouble(), drift = 0, shimmer = 0, breath = 0, glide = Glide;
        float loud = 0;
        var white = new White(chance);
        Filter tube = Filter.Band(line[first].Hz, 5), second = tube, hiss = Filter.Band(Math.Min(Limit, 4200), .6);
        for (int i = 0, now = first; i < length; i += Step)
        {
            double t = (start + i) / (double)Rate;
            bool begins = i == 0;
            while (now + 1 < end && t >= line[now + 1].At)
            {
                now++;
                begins = true;
            }
            var tone = line[now];
            double since = t - tone.At, goal = Math.Log2(tone.Hz) + (since > tone.Length * .5 ? tone.Slide / 12.0 : 0);
            bool slides = tone.Slide != 0 || (tone.Manner & (Manner.SlideUp | Manner.SlideDown)) != 0;
            if (begins)
            {
                if (tone.Manner.HasFlag(Manner.SlideUp))
                    pitch = goal - 2 / 12.0;
                else if (tone.Manner.HasFlag(Manner.SlideDown))
                    pitch = goal + 2 / 12.0;
                glide = slides ? .05 : Glide * (.6 + 1.2 * chance.NextDouble()) * (tone.Length > .4 && Math.Abs(goal - pitch) > .2 ? Carries : 1);
            }
            pitch += (goal - pitch) * (1 - Math.Exp(-Step / (Rate * glide)));
            double swell = tone.Length > .5 ? .78 + .22 * Math.Sin(Math.PI * Math.Pow(Math.Clamp(since / tone.Length, 0, 1), .8)) : .92;
            double wanted = start + i < stop ? tone.Force * swell : 0, follows = wanted == 0 ? Release : Attack * .5 * (1.3 - .5 * tone.Force);
            // Before the same tone comes again the tongue closes, before another one a finger moves.
            if (now + 1 < end && line[now + 1].At - t < .025)
            {
                wanted *= (Math.Abs(line[now + 1].Hz - tone.Hz) < 1 ? .15 : .75);
                follows = .01;
            }
            breath += (wanted - breath) * (1 - Math.Exp(-Step / (Rate * follows)));
            drift += (white.Next() * 3 - drift) * .004;
            shimmer += (white.Next() * 2 - shimmer) * .03;
            // Vibrato comes late, grows, and is never quite even.
            bool trembles = tone.Manner.HasFlag(Manner.Vibrato);
            double depth = tone.Length < .45
                ? 0
                : Smooth((since - (trembles ? .12 : .3)) / Math.Clamp(tone.Length * .5, .3, 1.1)) * (trembles ? 1.5 : 1) * (.85 + drift * 2);
            tremble += Step * VibratoHz * (.94 + .1 * Math.Min(since, 1.5) + .25 * drift) / Rate;
            double sway = depth * Math.Sin(2 * Math.PI * tremble);
            double octave = pitch + (sway * VibratoCents + drift * 24 + shimmer * 5 - (wanted == 0 ? 18 : 0)) / 1200, hz = Math.Pow(2, octave);
            double power = Math.Max(1e-4, breath * (1 + Pulse * sway + .4 * drift + .05 * shimmer));

            var (s, c) = Math.SinCos(2 * Math.PI * phase);
            var (ts, tc) = Math.SinCos(2 * Math.PI * hz / Rate);
            double ks = 0, kc = 1, kts = 0, ktc = 1, over = hz / Limit, grows = Math.Pow(power, .16), reached = power;
            for (int k = 0; k < n; k++, reached *= grows)
            {
                (ks, kc) = (ks * c + kc * s, kc * c - ks * s);
                (kts, ktc) = (kts * tc + ktc * ts, ktc * tc - kts * ts);
                sin[k] = (float)ks;
                cos[k] = (float)kc;
                turnSin[k] = (float)kts;
                turnCos[k] = (float)ktc;
                double high = (k + 1) * over, target = (k + 1) * hz > 16000 || i + Step >= length ? 0 : .25 * Overtones[k] * reached / (1 + high * high);
                change[k] = (float)(target * (Body?.AtOctave(octave + octaves[k]) ?? 1) - strength[k]) / Step;
            }
            float louder = i + Step >= length ? -loud / Step : (float)(power * Air * (1 + 1.8 * Math.Exp(-since / .045)) - loud) / Step, puffs = (float)Puffs;
            tube.Become(Filter.Band(hz * 1.01, 6));
            second.Become(Filter.Band(hz * 2.02, 7));
            Sing(track.AsSpan(start + i, Step), sin, cos, turnSin, turnCos, strength, change);
            float wave = (float)phase, further = (float)(hz / Rate);
            for (int k = 0; k < Step; k++)
            {
                loud += louder;
                wave += wave + further < 1 ? further : further - 1;
                float noise = white.Next() * (1 - puffs + puffs * 3 * (1 - wave) * (1 - wave));
                track[start + i + k] += loud * (tube.Next(noise) * .42f + second.Next(noise) * .2f + hiss.Next(noise) * .032f);
            }
            phase += Step * hz / Rate;
            phase -= Math.Floor(phase);
        }
    }

    /// <summary>All overtones at once, each turning at its own pace.</summary>
    static void Sing(Span<float> to, float[] sin, float[] cos, float[] turnSin, float[] turnCos, float[] strength, float[] change)
    {
        var waves = MemoryMarshal.Cast<float, Vector<float>>(sin.AsSpan());
        var others = MemoryMarshal.Cast<float, Vector<float>>(cos.AsSpan());
        var turnsSin = MemoryMarshal.Cast<float, Vector<float>>(turnSin.AsSpan());
        var turnsCos = MemoryMarshal.Cast<float, Vector<float>>(turnCos.AsSpan());
        var strengths = MemoryMarshal.Cast<float, Vector<float>>(strength.AsSpan());
        var changes = MemoryMarshal.Cast<float, Vector<float>>(change.AsSpan());
        Span<Vector<float>> sums = stackalloc Vector<float>[Step];
        for (int g = 0; g < waves.Length; g++)
        {
            Vector<float> a = waves[g], b = others[g], s = turnsSin[g], c = turnsCos[g], loud = strengths[g], louder = changes[g];
            for (int i = 0; i < Step; i++, loud += louder)
            {
                sums[i] += a * loud;
                (a, b) = (a * c + b * s, b * c - a * s);
            }
            strengths[g] = loud;
        }
        for (int i = 0; i < Step; i++)
            to[i] += Vector.Sum(sums[i]);
    }
}
