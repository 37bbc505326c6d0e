using OggVorbisEncoder;

namespace Songfeng.Engine.Tests;

public sealed class SoundTests : IDisposable
{
    internal const int Rate = 44100;

    public void Dispose() => Scene.Reset();

    [Theory]
    [InlineData(1)]
    [InlineData(21)]
    public void ALoopGoesRoundWithoutASeam(int seconds)
    {
        // Whole waves of two notes fit into the round, so that any slip shows as a jump.
        int round = seconds * Rate;
        float[] wave = [.. Enumerable.Range(0, round)
            .Select(i => .4f * MathF.Sin(i % Rate * 2 * MathF.PI * 110 / Rate) + .2f * MathF.Sin(i % Rate * 2 * MathF.PI * 331 / Rate))];
        var clip = new AudioClip("loop.ogg", Encode([.. wave[^1024..], .. wave, .. wave[..4096]], round));
        Assert.Equal(seconds, clip.Seconds);

        using var reader = new AudioReader(clip, 30000, loop: true);
        var heard = new float[3 * round];
        Assert.Equal(heard.Length, reader.Read(heard));
        float worst = heard.Select((h, i) => Math.Abs(h - wave[(i + 30000) % round])).Max();
        Assert.True(worst < .05f, $"off by {worst}");
    }

    [Fact]
    public void ASourceTellsEndedFromStoppedAndPausedInSilenceToo()
    {
        var source = new Node("radio").Add<AudioSource>();
        source.Clip = new("second.ogg", Encode(new float[Rate + 4096], Rate));
        source.Play();
        Scene.Frame(.4f);
        source.Pause();
        Scene.Frame(5);
        Assert.Equal((false, false, .4f), (source.IsPlaying, source.HasEnded, MathF.Round(source.Time, 3)));
        source.Resume();
        Scene.Frame(.5f);
        Assert.Equal((true, false, .9f), (source.IsPlaying, source.HasEnded, MathF.Round(source.Time, 3)));
        Scene.Frame(.2f);
        Assert.Equal((false, true), (source.IsPlaying, source.HasEnded));

        source.Loop = true;
        source.Play();
        Scene.Frame(2.25f);
        Assert.Equal((true, false, .25f), (source.IsPlaying, source.HasEnded, MathF.Round(source.Time, 3)));
        source.Stop();
        Assert.Equal((false, false, 0f), (source.IsPlaying, source.HasEnded, source.Time));
    }

    [Fact]
    public void AFileThatIsNoSoundIsRefusedByName() =>
        Assert.Contains("noise.ogg", Assert.Throws<InvalidDataException>(() => new AudioClip("noise.ogg", [1, 2, 3])).Message);

    internal static byte[] Encode(float[] samples, long told)
    {
        var file = new MemoryStream();
        var ogg = new OggStream(1);
        var info = VorbisInfo.InitVariableBitRate(1, Rate, .8f);
        var comments = new Comments();
        comments.AddTag(AudioClip.LengthTag, told.ToString());
        ogg.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        ogg.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(comments));
        ogg.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        Write(force: true);
        var state = ProcessingState.Create(info);
        for (int at = 0; at < samples.Length + 1024; at += 1024)
        {
            if (samples.Length - at is > 0 and var left)
                state.WriteData([samples], Math.Min(left, 1024), at);
            else
                state.WriteEndOfStream();
            while (!ogg.Finished && state.PacketOut(out var packet))
            {
                ogg.PacketIn(packet);
                Write(force: false);
            }
        }
        Write(force: true);
        return file.ToArray();

        void Write(bool force)
        {
            while (ogg.PageOut(out var page, force))
            {
                file.Write(page.Header);
                file.Write(page.Body);
            }
        }
    }
}
