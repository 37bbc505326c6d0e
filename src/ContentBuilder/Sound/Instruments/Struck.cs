namespace Songfeng.ContentBuilder.Sound;

/// <summary>One way in which a struck thing swings: how many times its lowest tone, how strong, for how many seconds.</summary>
readonly record struct Swing(double Times, double Gain, double Seconds);

/// <summary>What a stroke is made of. Bronze sinks or rises in pitch a little; skin drops.</summary>
/// <param name="Twin">How far the second skin, or the other side of the bronze, is from the first: the tone beats.</param>
sealed record Stroke(double Hz, Swing[] Swings, double Drop = 0, double DropSeconds = .05, double Noise = 0, double NoiseHz = 3000,
    double NoiseSeconds = .03, double Softness = .001, double Twin = 0);

/// <summary>Bells, drums, gongs and wood. Without a pitch of its own a stroke takes the one of its tone.</summary>
sealed class Struck(params (int Degree, Stroke Stroke)[] strokes) : Instrument
{
    public override void Play(IReadOnlyList<Tone> line, float[] track, Random chance)
    {
        var white = new White(chance);
        foreach (var tone in line)
        {
            var stroke = strokes.FirstOrDefault(s => s.Degree == tone.Degree).Stroke ?? strokes[0].Stroke;
            Strike(stroke, tone, track.AsSpan((int)(tone.At * Rate)), chance, ref white);
        }
    }

    static void Strike(Stroke stroke, Tone tone, Span<float> track, Random chance, ref White white)
    {
        double lowest = stroke.Hz > 0 ? stroke.Hz * (.985 + .03 * chance.NextDouble()) : tone.Hz;
        float force = MathF.Pow(tone.Force, 1.4f) * .3f;
        int length = Math.Min(track.Length, (int)(stroke.Swings.Max(s => s.Seconds) * 1.1 * Rate));
        var sound = new float[length + 4];
        foreach (var swing in stroke.Swings)
        {
            // A hard stroke wakes the high tones, and none falls on quite the same place.
            double gain = swing.Gain * force * Math.Pow(tone.Force, Math.Log2(Math.Max(1, swing.Times)) * .45)
                * (swing.Times == 1 ? .93 + .14 * chance.NextDouble() : .6 + .8 * chance.NextDouble());
            double phase = .3 * chance.NextDouble();
            Ring(sound, lowest * swing.Times, gain, swing.Seconds, phase);
            if (stroke.Twin > 0)
                Ring(sound, lowest * swing.Times * (1 + stroke.Twin * (.8 + .4 * chance.NextDouble())), gain * .45, swing.Seconds * 1.1, phase);
        }
        double at = 0, drop = stroke.Drop * (.5 + .7 * tone.Force), dropFade = Fade(stroke.DropSeconds * 3);
        double rise = 0, rising = 1 - Math.Exp(-1 / (stroke.Softness * Rate));
        for (int i = 0; i < length; i++, drop *= dropFade)
        {
            int k = (int)at;
            if (k + 1 >= length)
                break;
            rise += (1 - rise) * rising;
            track[i] += (float)rise * (sound[k] + (float)(at - k) * (sound[k + 1] - sound[k]));
            at += 1 + drop;
        }
        if (stroke.Noise == 0)
            return;
        var band = Filter.Band(stroke.NoiseHz * (.9 + .2 * chance.NextDouble()), .8);
        int noisy = Math.Min((int)(stroke.NoiseSeconds * Rate), track.Length);
        double hush = force * stroke.Noise * tone.Force, quieter = Fade(stroke.NoiseSeconds), up = 0;
        for (int i = 0; i < noisy; i++, hush *= quieter)
        {
            up += (1 - up) * .02;
            track[i] += (float)(up * hush) * band.Next(white.Next());
        }
    }
}
