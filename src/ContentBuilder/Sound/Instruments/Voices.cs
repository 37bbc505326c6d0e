namespace Songfeng.ContentBuilder.Sound;

/// <summary>
/// People of whom one hears that they talk, not what. Everybody has a pitch, and every syllable rises, falls or stays.
/// </summary>
/// <param name="syllables">Before somebody takes a breath, at most.</param>
/// <param name="seconds">How long one is.</param>
/// <param name="pause">Until the same person goes on.</param>
sealed class Voices(int people, double lowest, double highest, int syllables, double seconds, double pause) : Instrument
{
    static readonly Blown[] vowels = [Vowel(790, 1250, 2600), Vowel(520, 900, 2500), Vowel(470, 1700, 2600), Vowel(310, 2150, 3000), Vowel(350, 760, 2300)];

    public override void Play(IReadOnlyList<Tone> line, float[] track, Random chance)
    {
        foreach (var tone in line)
            for (int n = 0; n < people; n++)
            {
                double pitch = lowest * Math.Pow(highest / lowest, chance.NextDouble()), far = .25 + .75 * chance.NextDouble();
                for (double at = tone.At + pause * .5 * chance.NextDouble(); at < tone.At + tone.Length; at += pause * (.3 + 1.4 * chance.NextDouble()))
                    for (int left = chance.Next((syllables + 1) / 2, syllables + 1); left > 0 && at < tone.At + tone.Length; left--)
                    {
                        double lasts = seconds * (.6 + .8 * chance.NextDouble());
                        // a shout opens wide, talk wanders through all vowels
                        var vowel = vowels[chance.Next(syllables < 3 ? 2 : vowels.Length)];
                        vowel.Play(
                            [new(at, lasts * .85, pitch * (.9 + .25 * chance.NextDouble()), 0, (float)(tone.Force * far), Manner.Plain,
                                chance.Next(-4, 4))], track, chance);
                        at += lasts;
                    }
            }
    }

    static Blown Vowel(double first, double second, double third) => new()
    {
        Overtones = [.. Enumerable.Range(1, 24).Select(k => Math.Pow(k, -.75))], Limit = 4200, Air = .1, Puffs = .8, Attack = .05,
        Glide = .04, Release = .025, VibratoHz = 5, VibratoCents = 0,
        Body = new(0, (first, 6, 1.4), (second, 8, 1.3), (third, 9, .8)),
    };
}
