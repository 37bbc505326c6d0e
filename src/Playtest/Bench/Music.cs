namespace Songfeng.Playtest.Bench;

/// <summary>A minute of music, from the package to samples. While it plays this is spread over the minute.</summary>
sealed class DecodedMinute() : Figure("sound.minute", "ms", 400)
{
    public override double Measure()
    {
        var clip = AudioClip.Load("title_theme.ogg") ?? throw new FileNotFoundException("The package has no title music.");
        var minute = new float[60 * clip.Rate * clip.Channels];
        return MedianTime(5, () =>
        {
            using var reader = new AudioReader(clip, 0, loop: true);
            reader.Read(minute);
        });
    }
}
