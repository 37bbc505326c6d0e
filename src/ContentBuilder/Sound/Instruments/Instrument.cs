using System.Numerics;
using System.Runtime.InteropServices;

namespace Songfeng.ContentBuilder.Sound;

[Flags]
enum Manner
{
    Plain = 0,

    /// <summary>The pitch trembles.</summary>
    Vibrato = 1,

    /// <summary>Into the tone from the one below or above.</summary>
    SlideUp = 2,
    SlideDown = 4,

    /// <summary>One of many quick strokes.</summary>
    Roll = 8,

    /// <summary>The string is only touched: a tone like a small bell.</summary>
    Flageolet = 16,
}

/// <summary>One tone as it is played, times in seconds. The degree tells strokes apart where there is no pitch.</summary>
/// <param name="Slide">Semitones by which the finger moves on while the tone still sounds.</param>
readonly record struct Tone(double At, double Length, double Hz, int Degree, float Force, Manner Manner, int Slide = 0);

abstract class Instrument
{
    protected const int Rate = Filter.Rate;

    /// <summary>Adds the tones, which come in their order, to a silent track.</summary>
    public abstract void Play(IReadOnlyList<Tone> line, float[] track, Random chance);

    /// <summary>Seconds in which its tones come and go. Those that fill a loop overlap by this much where it closes.</summary>
    public virtual double Edge => 0;

    /// <summary>How strong a tone is this many seconds after it began; two that cross are together as loud as one.</summary>
    protected double EdgeAt(IReadOnlyList<Tone> line, int tone, double since)
    {
        double length = line[tone].Length, edge = Math.Min(Edge, length / 2), end = line[tone].At + length;
        bool goesOn = tone + 1 < line.Count && line[tone + 1].At < end + .01;
        bool wentOn = tone > 0 && line[tone - 1].At + line[tone - 1].Length > line[tone].At - .01;
        return Math.Sin(Math.PI / 2 * Math.Clamp(Math.Min(wentOn ? 1 : since / edge, goesOn ? 1 : (length - since) / edge), 0, 1));
    }

    /// <summary>The share that is left after one sample if a sound fades to a thousandth within these seconds.</summary>
    protected static double Fade(double seconds) => Math.Pow(.001, 1 / (seconds * Rate));

    protected static double Smooth(double x) => x <= 0 ? 0 : x >= 1 ? 1 : x * x * (3 - 2 * x);

    /// <summary>Adds a wave that fades to a thousandth within these seconds, for as long as it can be heard.</summary>
    /// <param name="phase">0 begins softly, 1 with a jerk.</param>
    protected static void Ring(Span<float> to, double hz, double gain, double seconds, double phase)
    {
        double audible = Math.Min(1, (66 + 20 * Math.Log10(Math.Abs(gain) + 1e-9)) / 60);
        int width = Vector<float>.Count, length = Math.Min(to.Length, (int)(seconds * audible * Rate)) / (2 * width) * 2 * width;
        if (length <= 0 || hz > 17000)
            return;
        double turn = 2 * Math.PI * hz / Rate, fade = Fade(seconds);
        Span<float> first = stackalloc float[4 * width];
        for (int k = 0; k < 2 * width; k++, gain *= fade)
        {
            var (sin, cos) = Math.SinCos(phase * Math.PI / 2 + k * turn);
            first[k] = (float)(gain * sin);
            first[2 * width + k] = (float)(gain * cos);
        }
        // Two vectors that follow each other, so that one can be reckoned while the other waits.
        var (farSin, farCos) = Math.SinCos(2 * width * turn);
        double farFade = Math.Pow(fade, 2 * width);
        Vector<float> s = new((float)(farSin * farFade)), c = new((float)(farCos * farFade));
        Vector<float> a = new(first), b = new(first[width..]), aCos = new(first[(2 * width)..]), bCos = new(first[(3 * width)..]);
        var waves = MemoryMarshal.Cast<float, Vector<float>>(to[..length]);
        for (int i = 0; i + 1 < waves.Length; i += 2)
        {
            waves[i] += a;
            waves[i + 1] += b;
            (a, aCos) = (a * c + aCos * s, aCos * c - a * s);
            (b, bCos) = (b * c + bCos * s, bCos * c - b * s);
        }
    }

    /// <summary>Adds a recording whose strength goes evenly from one value to another.</summary>
    protected static void Mix(Span<float> to, ReadOnlySpan<float> from, float begin, float end)
    {
        int length = Math.Min(to.Length, from.Length), width = Vector<float>.Count, whole = length / width * width;
        float step = (end - begin) / Math.Max(1, length);
        Vector<float> gain = new Vector<float>(begin) + Vector<float>.Indices * step, steps = new(step * width);
        var waves = MemoryMarshal.Cast<float, Vector<float>>(to[..whole]);
        var recorded = MemoryMarshal.Cast<float, Vector<float>>(from[..whole]);
        for (int i = 0; i < waves.Length; i++, gain += steps)
            waves[i] += recorded[i] * gain;
        for (int i = whole; i < length; i++)
            to[i] += from[i] * (begin + step * i);
    }
}

/// <summary>White noise, many times quicker than the chance it begins with.</summary>
struct White(Random chance)
{
    uint state = (uint)chance.Next() | 1;

    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)state * (1f / int.MaxValue);
    }
}
