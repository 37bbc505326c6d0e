namespace Songfeng.Game.Data;

/// <summary>
/// Saved games come from others, too, and a link in them could lead to whatever the player has. The folder of all saved games may lie
/// behind one; below it only plain folders are listed, written into or deleted.
/// </summary>
public static partial class UserFolder
{
    /// <summary>Whether a plain one lies here, and not behind a link either.</summary>
    public static bool HasFolder(string path) => Directory.Exists(path) && WithinSaved(path).All(static part => new DirectoryInfo(part).LinkTarget is null);

    /// <summary>The plain ones in a folder; none if it isn't plain itself.</summary>
    public static IEnumerable<string> Folders(string parent, string pattern = "*") =>
        HasFolder(parent) ? Directory.GetDirectories(parent, pattern).Where(HasFolder) : [];

    /// <summary>Those in a folder that aren't plain.</summary>
    public static IEnumerable<string> Links(string parent) => Directory.Exists(parent) ? Directory.GetDirectories(parent).Where(static f => !HasFolder(f)) : [];

    /// <summary>Makes this folder, or deletes all that lies in it.</summary>
    public static void Empty(string folder)
    {
        if (HasFolder(folder))
            Directory.Delete(folder, recursive: true);
        Make(folder);
    }

    static void Make(string folder)
    {
        foreach (string part in WithinSaved(folder))
            MakeWay(part);
        Directory.CreateDirectory(folder);
    }

    /// <summary>A file, a link or a pipe that lies where a folder belongs loses its name to it, and nothing else.</summary>
    static void MakeWay(string path)
    {
        if (File.Exists(path) || new FileInfo(path).LinkTarget is not null)
            GiveUp(path);
    }

    /// <summary>The same with a folder that lies where a file belongs.</summary>
    static void MakeWayForFile(string path)
    {
        if (Directory.Exists(path))
            GiveUp(path);
    }

    static void GiveUp(string path) => Log.Warning($"{path} makes way for what is saved. Now it is called {Drop(path)}");

    /// <summary>The folders on the way from that of all saved games to this one, and itself.</summary>
    static IEnumerable<string> WithinSaved(string path) =>
        path.StartsWith(At("User") + System.IO.Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? [.. WithinSaved(System.IO.Path.GetDirectoryName(path)!), path]
            : [];
}
