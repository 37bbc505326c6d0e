namespace Songfeng.ContentBuilder.Sound;

/// <summary>One way in which a struck thing swings: how many times its lowest tone, how strong, for how many seconds.</summary>
readonly record struct Swing(double Times, double Gain, double Seconds);

/// <summary>What a stroke is made of. Bronze sinks or rises in pitch a little; skin drops.</summary>
sealed record Stroke(double Hz, Swing[] Swings, double Drop = 0, double DropSeconds = .05, double Noise = 0, double NoiseHz = 3000, double NoiseSeconds = .03, double Softness = .001);

/// <summary>Bells, drums, gongs and wood. Without a pitch of its own a stroke takes the one of its tone.</summary>
sealed class Struck(params (int Degree, Stroke Stroke)[] strokes) : Instrument
{
    public override void Play(IReadOnlyList<Tone> line, float[] track, Random chance)
    {
        foreach (var tone in line)
        {
            var stroke = strokes.FirstOrDefault(s => s.Degree == tone.Degree).Stroke ?? strokes[0].Stroke;
            Strike(stroke, tone, track, chance);
        }
    }

    static void Strike(Stroke stroke, Tone tone, float[] track, Random chance)
    {
        double lowest = stroke.Hz > 0 ? stroke.Hz * (.99 + .02 * chance.NextDouble()) : tone.Hz;
        int start = (int)(tone.At * Rate);
        float force = MathF.Pow(tone.Force, 1.4f) * .3f;
        foreach (var swing in stroke.Swings)
        {
            double hz = lowest * swing.Times;
            if (hz > 16000)
                continue;
            // a hard stroke wakes the high tones
            double gain = swing.Gain * force * Math.Pow(tone.Force, Math.Log2(Math.Max(1, swing.Times)) * .35) * (.85 + .3 * chance.NextDouble());
            int length = Math.Min((int)(swing.Seconds * Rate), track.Length - start);
            double left = gain, fade = Fade(swing.Seconds), phase = 0, drop = stroke.Drop, dropFade = Fade(stroke.DropSeconds * 3), rise = 0, rising = 1 - Math.Exp(-1 / (stroke.Softness * Rate));
            for (int i = 0; i < length; i++, left *= fade, drop *= dropFade)
            {
                phase += hz * (1 + drop) / Rate;
                rise += (1 - rise) * rising;
                track[start + i] += (float)(left * rise * Math.Sin(2 * Math.PI * phase));
            }
        }
        if (stroke.Noise == 0)
            return;
        var band = Filter.Band(stroke.NoiseHz, .8);
        int noisy = Math.Min((int)(stroke.NoiseSeconds * Rate), track.Length - start);
        double hush = force * stroke.Noise * tone.Force, quieter = Fade(stroke.NoiseSeconds), up = 0;
        for (int i = 0; i < noisy; i++, hush *= quieter)
        {
            up += (1 - up) * .02;
            track[start + i] += (float)(up * hush) * band.Next(Noise(chance));
        }
    }
}
