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
        Name = name;
        this.file = file;
        try
        {
            using var reader = Open();
            Channels = reader.Channels;
            Rate = reader.SampleRate;
            // Only a file that doesn't tell has to be searched to its end.
            Samples = long.TryParse(reader.Tags.GetTagSingle(LengthTag), out long told) ? told : reader.TotalSamples;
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

    internal VorbisReader Open() => new(new MemoryStream(file));
}
