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

    readonly byte[] file;
    readonly Lazy<short[]?> kept;
    VorbisReader? fresh;

    /// <summary>Throws <see cref="InvalidDataException"/> if this is no Ogg file with sound in it.</summary>
    public AudioClip(string name, byte[] file)
    {
        Name = name;
        this.file = file;
        kept = new(() => Seconds <= ShortSeconds ? DecodeAll() : null);
        try
        {
            var reader = Open();
            Channels = reader.Channels;
            Rate = reader.SampleRate;
            // Only a file that doesn't tell has to be searched to its end.
            Samples = long.TryParse(reader.Tags.GetTagSingle(LengthTag), out long told) ? told : reader.TotalSamples;
            fresh = reader;
        }
        catch (Exception e) when (e is not InvalidDataException)
        {
            throw new InvalidDataException($"'{name}' is no sound: {e.Message}", e);
        }
        if (Samples <= 0 || Channels is not (1 or 2) || Rate is < 8_000 or > 192_000)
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

    /// <summary>A decoder at the beginning. The one that found out what this is has not read on.</summary>
    internal VorbisReader Open() => Interlocked.Exchange(ref fresh, null) ?? new(new MemoryStream(file));

    /// <summary>How many samples it was; 0 at the end.</summary>
    internal int Decode(VorbisReader vorbis, Span<float> buffer)
    {
        try
        {
            return vorbis.ReadSamples(buffer);
        }
        catch (Exception e)
        {
            // A file can be broken anywhere: it ends there, and the game plays on.
            Log.Warning($"'{Name}' is broken after {vorbis.SamplePosition} samples: {e.Message}");
            return 0;
        }
    }

    short[] DecodeAll()
    {
        using var vorbis = Open();
        var samples = new short[Samples * Channels];
        var buffer = new float[4096 * Channels];
        int filled = 0;
        while (filled < samples.Length && Decode(vorbis, buffer.AsSpan(0, Math.Min(buffer.Length, samples.Length - filled))) is > 0 and var read)
            for (int i = 0; i < read; i++)
                samples[filled++] = (short)(buffer[i] * short.MaxValue);
        return samples[..filled];
    }
}
