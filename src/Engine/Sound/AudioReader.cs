using NVorbis;

namespace Songfeng.Engine;

/// <summary>The samples of a clip from some point on: to its end, or round and round without a seam.</summary>
public sealed class AudioReader(AudioClip clip, long from, bool loop) : IDisposable
{
    readonly short[]? kept = clip.Kept;

    // The decoder's own jumps land up to a thousand samples off. A fresh one that reads its way there is exact.
    VorbisReader? vorbis;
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
                Dispose();
                next = 0;
            }
            else
                break;
        return filled;
    }

    public void Dispose()
    {
        vorbis?.Dispose();
        vorbis = null;
    }

    int Decode(Span<float> buffer)
    {
        buffer = buffer[..(int)Math.Min(buffer.Length, (clip.Samples - next) * clip.Channels)];
        int read = kept is null ? clip.Decode(ref vorbis, buffer) : Copy(kept.AsSpan((int)next * clip.Channels), buffer);
        next += read / clip.Channels;
        return read;
    }

    static int Copy(ReadOnlySpan<short> samples, Span<float> buffer)
    {
        int count = Math.Min(samples.Length, buffer.Length);
        for (int i = 0; i < count; i++)
            buffer[i] = samples[i] / (float)short.MaxValue;
        return count;
    }
}
