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

    readonly byte[] file;

    /// <summary>Throws <see cref="InvalidDataException"/> if this is no Ogg file with sound in it.</summary>
    public AudioClip(string name, byte[] file)
    {
        (Name, this.file) = (name, file);
        try
        {
            using var reader = Open();
            (Channels, Rate) = (reader.Channels, reader.SampleRate);
            // Only a file that doesn't tell has to be searched to its end.
            Samples = long.TryParse(reader.Tags.GetTagSingle(LengthTag), out long told) ? told : reader.TotalSamples;
        }
        catch (Exception e) when (e is not InvalidDataException)
        {
            throw new InvalidDataException($"'{name}' is no sound: {e.Message}", e);
        }
        if (Samples <= 0)
            throw new InvalidDataException($"'{name}' holds no sound.");
    }

    public string Name { get; }

    public int Channels { get; }

    /// <summary>Samples a second and channel.</summary>
    public int Rate { get; }

    /// <summary>Samples of a channel.</summary>
    public long Samples { get; }

    public float Seconds => (float)((double)Samples / Rate);

    /// <summary>Null, and one line in the log, if the package has no such sound.</summary>
    public static AudioClip? Load(string name)
    {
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

    internal VorbisReader Open() => new(new MemoryStream(file));
}
