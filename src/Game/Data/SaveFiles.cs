using System.Buffers;
using System.Security.Cryptography;
using System.Text;

namespace Songfeng.Game.Data;

/// <summary>
/// The files of one saved game by file stem, held in memory: models read and write here, and only whole sets go from
/// and to the disk.
/// </summary>
public sealed class SaveFiles
{
    const string Ending = ".json";

    /// <summary>Of a whole game; one of ten years has 4 MB.</summary>
    const long MostBytes = 32 << 20;

    readonly SortedDictionary<string, ReadOnlyMemory<byte>> files = new(StringComparer.Ordinal);

    /// <summary>Grown once and for all: what a save leaves behind would stop the game a moment later.</summary>
    [ThreadStatic]
    static ArrayBufferWriter<byte>? buffer;

    /// <summary>A new game begins with these.</summary>
    public static SaveFiles None => new();

    /// <summary>Null when nothing was saved under this stem: a new game, or one that is older than the model.</summary>
    /// <exception cref="UnreadableDataException">Something was saved, and it is damaged.</exception>
    public T? Read<T>(string stem) where T : class
    {
        if (!files.TryGetValue(stem, out var text))
            return null;
        try
        {
            return Json.Read<T>(text.Span);
        }
        catch (Exception e)
        {
            throw new UnreadableDataException(stem, e);
        }
    }

    public void Write<T>(string stem, T data)
    {
        var buffer = SaveFiles.buffer ??= new(1 << 16);
        buffer.ResetWrittenCount();
        Json.Write(buffer, data);
        files.Add(stem, buffer.WrittenSpan.ToArray());
    }

    /// <summary>What each file must look like, by stem.</summary>
    public SortedDictionary<string, string> Fingerprints()
    {
        var prints = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var (stem, text) in files)
            prints.Add(stem, Fingerprint(text.Span));
        return prints;
    }

    /// <summary>
    /// Reads the files that a saved game has, and only if they are what was written then. Games come from others, too: names
    /// are only compared with what lies in the folder, never opened, and none may fill the memory.
    /// </summary>
    /// <exception cref="UnreadableDataException">One is missing, damaged or comes from another saved game.</exception>
    public static SaveFiles Load(string folder, IReadOnlyDictionary<string, string> fingerprints)
    {
        var saved = new SaveFiles();
        try
        {
            var lying = new DirectoryInfo(folder).EnumerateFiles().ToDictionary(static file => file.Name);
            long room = MostBytes;
            foreach (var (stem, print) in fingerprints)
            {
                byte[] text = PlainFile.Read(lying[stem + Ending], room);
                room -= text.Length;
                if (Fingerprint(text) != print)
                    throw new InvalidDataException($"'{stem}' isn't what was written");
                saved.files.Add(stem, text);
            }
            return saved;
        }
        catch (Exception e)
        {
            throw new UnreadableDataException(folder, e);
        }
    }

    /// <summary>The game was saved before these were called otherwise.</summary>
    public void Change(IEnumerable<NewName> names)
    {
        foreach (var name in names)
        {
            if (name.Old.EndsWith(Ending, StringComparison.Ordinal) && files.Remove(name.Old[..^Ending.Length], out var text))
                files.Add(name.New[..^Ending.Length], text);
            byte[][] words = [.. name.Old.Split('/').Select(Encoding.UTF8.GetBytes)];
            foreach (string stem in files.Keys.Where(stem => name.File is null || stem == name.File).ToArray())
            {
                // Reading all of a game anew for each name would take longer than loading it.
                if (!words.All(word => files[stem].Span.IndexOf(word) >= 0))
                    continue;
                var table = new JsonText(files[stem].ToArray());
                name.Change(table);
                if (table.IsChanged)
                    files[stem] = table.Changed();
            }
        }
    }

    /// <summary>Into a folder that there is.</summary>
    /// <exception cref="InvalidDataException">It could never be loaded again.</exception>
    public void Save(string folder)
    {
        if (files.Values.Sum(static text => (long)text.Length) > MostBytes)
            throw new InvalidDataException($"The game is larger than {MostBytes >> 20} MB.");
        foreach (var (stem, text) in files)
            UserFolder.Write(Path.Combine(folder, stem + Ending), text.Span);
    }

    static string Fingerprint(ReadOnlySpan<byte> text) => Convert.ToHexStringLower(SHA256.HashData(text).AsSpan(0, 12));
}

/// <summary>There is data, but it cannot be read. It must not be taken for absent, nor be written over.</summary>
public sealed class UnreadableDataException(string what, Exception? cause = null) : Exception($"{what} cannot be read", cause);
