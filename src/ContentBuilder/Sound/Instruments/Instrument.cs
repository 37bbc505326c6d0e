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

    protected static float Noise(Random chance) => chance.NextSingle() * 2 - 1;

    /// <summary>How strong a tone is this many seconds after it began; two that cross are together as loud as one.</summary>
    protected double EdgeAt(IReadOnlyList<Tone> line, int tone, double since)
    {
        double length = line[tone].Length, edge = Math.Min(Edge, length / 2), end = line[tone].At + length;
        bool goesOn = tone + 1 < line.Count && line[tone + 1].At < end + .01, wentOn = tone > 0 && line[tone - 1].At + line[tone - 1].Length > line[tone].At - .01;
        return Math.Sin(Math.PI / 2 * Math.Clamp(Math.Min(wentOn ? 1 : since / edge, goesOn ? 1 : (length - since) / edge), 0, 1));
    }

    /// <summary>The share that is left after one sample if a sound fades to a thousandth within these seconds.</summary>
    protected static double Fade(double seconds) => Math.Pow(.001, 1 / (seconds * Rate));
}
