using NVorbis;

namespace Songfeng.Engine;

/// <summary>The samples of a clip from some point on: to its end, or round and round without a seam.</summary>
public sealed class AudioReader(AudioClip clip, long from, bool loop) : IDisposable
{
    // The decoder's own jumps land up to a thousand samples off. A fresh one that reads its way there is exact.
    VorbisReader vorbis = clip.Open();
    long next, skip = from;

    /// <summary>Fills the buffer, channels in turn; fewer samples than asked for only at the end.</summary>
    public int Read(Span<float> buffer)
    {
        for (; skip > 0 && Decode(buffer[..(int)Math.Min(buffer.Length, skip * clip.Channels)]) is > 0 and var read; skip -= read / clip.Channels) { }
        int filled = 0;
        while (filled < buffer.Length)
            if (Decode(buffer[filled..]) is > 0 and var read)
                filled += read;
            else if (loop && next > 0)
            {
                vorbis.Dispose();
                vorbis = clip.Open();
                next = 0;
            }
            else
                break;
        return filled;
    }

    public void Dispose() => vorbis.Dispose();

    int Decode(Span<float> buffer)
    {
        try
        {
            int read = vorbis.ReadSamples(buffer[..(int)Math.Min(buffer.Length, (clip.Samples - next) * clip.Channels)]);
            next += read / clip.Channels;
            return read;
        }
        catch (Exception e)
        {
            // A file can be broken anywhere: it ends there, and the game plays on.
            Log.Warning($"'{clip.Name}' is broken after {next} samples: {e.Message}");
            return 0;
        }
    }
}
