namespace Songfeng.Engine;

/// <summary>
/// Saved games, pictures and sounds may come from somebody else: a link among them could lead anywhere, and what has no length may
/// be a pipe that never ends.
/// </summary>
public static class PlainFile
{
    /// <summary>Why it must not be opened; null if it may, or if no file lies there.</summary>
    public static string? Fault(FileInfo file, long mostBytes = long.MaxValue) =>
        file.LinkTarget is not null ? "it is a link"
        : !file.Exists ? null
        : file.Length == 0 ? "it is empty"
        : file.Length > mostBytes ? $"it is larger than {mostBytes >> 20} MB"
        : null;

    /// <exception cref="InvalidDataException">It is none, or too large.</exception>
    public static byte[] Read(FileInfo file, long mostBytes) =>
        Fault(file, mostBytes) is { } fault ? throw new InvalidDataException($"'{file.Name}' isn't read: {fault}") : File.ReadAllBytes(file.FullName);
}
