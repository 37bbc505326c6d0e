using System.Buffers;
using System.Text.Json;

namespace Songfeng.Game.Data;

/// <summary>
/// The files of one saved game by file stem, held in memory: models read and write here, and only whole sets go from
/// and to the disk.
/// </summary>
public sealed class SaveFiles
{
    readonly SortedDictionary<string, ReadOnlyMemory<byte>> files = new(StringComparer.Ordinal);

    /// <summary>A new game begins with these.</summary>
    public static SaveFiles None => new();

    public IReadOnlyDictionary<string, ReadOnlyMemory<byte>> All => files;

    public void Add(string stem, ReadOnlyMemory<byte> text) => files.Add(stem, text);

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
        var text = new ArrayBufferWriter<byte>(4096);
        Json.Write(text, data);
        files.Add(stem, text.WrittenMemory);
    }
}

/// <summary>There is data, but it cannot be read. It must not be taken for absent, nor be written over.</summary>
public sealed class UnreadableDataException(string what, Exception? cause = null) : Exception($"{what} cannot be read", cause);
