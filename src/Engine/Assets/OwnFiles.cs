namespace Songfeng.Engine;

/// <summary>
/// Pictures and sounds that a player puts into one folder of his own. A file named like one of the game takes its place,
/// any other is there for content that names it. Nothing but this folder is ever read.
/// </summary>
public static class OwnFiles
{
    const long MostBytes = 32 << 20;

    static Dictionary<string, string> files = [];

    /// <summary>Looks once what lies there. Names that content asks for are only compared with these, never opened.</summary>
    public static void Use(string folder)
    {
        try
        {
            files = Directory.Exists(folder)
                ? new DirectoryInfo(folder).EnumerateFiles().Where(IsFit).ToDictionary(static file => file.Name, static file => file.FullName)
                : [];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Refuse(folder, e.Message);
        }
    }

    public static IEnumerable<string> Names => files.Keys;

    /// <summary>Null if there is none.</summary>
    public static byte[]? Read(string name)
    {
        if (!files.TryGetValue(name, out string? path))
            return null;
        try
        {
            return File.ReadAllBytes(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Refuse(name, e.Message);
            return null;
        }
    }

    public static void Refuse(string name, string why) => Log.Warning($"'{name}' in the player's own folder is left out: {why}");

    static bool IsFit(FileInfo file)
    {
        string? fault = PlainFile.Fault(file, MostBytes);
        if (fault is not null)
            Refuse(file.Name, fault);
        return fault is null;
    }
}
