using System.Buffers.Binary;
using System.Buffers.Text;
using System.Text;
using NVorbis;

namespace Songfeng.Engine;

/// <summary>A piece of music or a sound of the package, as an Ogg file.</summary>
public sealed class AudioClip
{
    /// <summary>
    /// The comment of a file that tells how many samples of a channel are to be heard. Encoders leave some more at the
    /// end; a loop without this figure would stumble.
    /// </summary>
    public const string LengthTag = "SAMPLES";

    /// <summary>Steps and blows, and the rain that goes round and round.</summary>
    const float ShortSeconds = 20;

    /// <summary>No sound is longer, whatever its file says of itself.</summary>
    const float MostSeconds = 24 * 60 * 60;

    static readonly byte[] lengthTag = Encoding.ASCII.GetBytes(LengthTag + "=");

    readonly byte[] file;
    readonly Lazy<short[]?> kept;

    /// <summary>Throws <see cref="InvalidDataException"/> if this is no Ogg file with sound in it.</summary>
    public AudioClip(string name, byte[] file)
    {
        Name = name;
        this.file = file;
        kept = new(() => Seconds <= ShortSeconds ? DecodeAll() : null);
        var head = ReadHead() ?? ReadAll();
        Channels = head.Channels;
        Rate = head.Rate;
        Samples = head.Samples;
        if (Samples <= 0 || Channels is not (1 or 2) || Rate is < 8_000 or > 192_000 || Seconds > MostSeconds)
            throw new InvalidDataException($"'{name}' holds no sound that can be played.");
    }

    public string Name { get; }

    public int Channels { get; }

    /// <summary>Samples a second and channel.</summary>
    public int Rate { get; }

    /// <summary>Samples of a channel.</summary>
    public long Samples { get; }

    public float Seconds => (float)((double)Samples / Rate);

    /// <summary>The player's own sound of this name, else that of the package. Null, and one line in the log, if there is neither.</summary>
    public static AudioClip? Load(string name)
    {
        if (OwnFiles.Read(name) is { } own)
            try
            {
                return new(name, own);
            }
            catch (InvalidDataException e)
            {
                OwnFiles.Refuse(name, e.Message);
            }
        if (Package.Read(name) is not { } file)
            return null;
        try
        {
            return new(name, file);
        }
        catch (InvalidDataException e)
        {
            Log.ErrorOnce(e.Message);
            return null;
        }
    }

    /// <summary>
    /// All of a short one, decoded when it is first heard. Each decoder is a megabyte of small objects that last as long as the
    /// sound, and a frame would wait while somebody looks through them.
    /// </summary>
    internal short[]? Kept => kept.Value;

    /// <summary>Goes on where this decoder is, from the beginning without one. How many samples it was; 0 at the end.</summary>
    internal int Decode(ref VorbisReader? vorbis, Span<float> buffer)
    {
        try
        {
            return (vorbis ??= Open()).ReadSamples(buffer);
        }
        catch (Exception e)
        {
            // A file can be broken anywhere: it ends there, and the game plays on.
            Log.Warning($"'{Name}' is broken after {vorbis?.SamplePosition ?? 0} samples: {e.Message}");
            return 0;
        }
    }

    /// <summary>What the beginning of our own files tells without a decoder; null for others.</summary>
    Head? ReadHead()
    {
        const int formatBytes = 16;
        var head = file.AsSpan(0, Math.Min(file.Length, 4096));
        int format = head.IndexOf("\x01vorbis"u8), length = head.IndexOf(lengthTag);
        bool tells = format >= 0 && format + formatBytes <= head.Length && length >= 0;
        return tells && Utf8Parser.TryParse(head[(length + lengthTag.Length)..], out long samples, out _)
            ? new(head[format + 11], BinaryPrimitives.ReadInt32LittleEndian(head[(format + 12)..]), samples)
            : null;
    }

    /// <summary>A file that doesn't tell its length has to be searched to its end.</summary>
    Head ReadAll()
    {
        try
        {
            using var vorbis = Open();
            return new(vorbis.Channels, vorbis.SampleRate, vorbis.TotalSamples);
        }
        catch (Exception e)
        {
            throw new InvalidDataException($"'{Name}' is no sound: {e.Message}", e);
        }
    }

    short[] DecodeAll()
    {
        VorbisReader? vorbis = null;
        var samples = new short[Samples * Channels];
        var buffer = new float[4096 * Channels];
        int filled = 0;
        while (filled < samples.Length && Decode(ref vorbis, buffer.AsSpan(0, Math.Min(buffer.Length, samples.Length - filled))) is > 0 and var read)
            for (int i = 0; i < read; i++)
                samples[filled++] = (short)(buffer[i] * short.MaxValue);
        vorbis?.Dispose();
        return samples[..filled];
    }

    VorbisReader Open() => new(new MemoryStream(file));

    readonly record struct Head(int Channels, int Rate, long Samples);
}
