namespace Songfeng.Game.Data;

/// <summary>Where the player's own files lie: settings, saved games, reports.</summary>
public static class UserFolder
{
    const string Old = ".old", Gone = ".gone";

    public static string Path { get; set; } = System.IO.Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Songfeng");

    public static string At(params ReadOnlySpan<string> parts) => System.IO.Path.Combine([Path, .. parts]);

    /// <summary>
    /// Two copies of the game would write over each other's saved games. Null if another one is at work here; else this one
    /// is, until it gives back what it gets.
    /// </summary>
    public static IDisposable? Claim()
    {
        try
        {
            Directory.CreateDirectory(Path);
            return new FileStream(At("lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception e) when (FileFailure.IsInUse(e))
        {
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Nothing can be saved here, and the player is told when he tries.
            return new MemoryStream();
        }
    }

    /// <summary>A new file, whole on the disk when this returns.</summary>
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
        using var file = File.Create(path);
        file.Write(content);
        file.Flush(flushToDisk: true);
    }

    /// <summary>At every moment either the old file or the new one lies there whole.</summary>
    public static void Replace(string path, ReadOnlySpan<byte> content)
    {
        Write(path + ".new", content);
        Patiently(() => File.Move(path + ".new", path, overwrite: true));
    }

    /// <summary>
    /// Puts a finished folder in the place of another. At every moment one of both is there whole, if need be after
    /// <see cref="Tidy"/>. Once the new one stands, it has succeeded, whatever becomes of the old one.
    /// </summary>
    public static void ReplaceFolder(string finished, string target)
    {
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(target)!);
        Settle(target + Old);
        if (Directory.Exists(target))
            Patiently(() => Directory.Move(target, target + Old));
        try
        {
            Patiently(() => Directory.Move(finished, target));
        }
        finally
        {
            Try(target + Old, Settle);
        }
    }

    /// <summary>The folder is gone at once. Files in it that can't be deleted yet wait for <see cref="Tidy"/>.</summary>
    public static void DeleteFolder(string folder)
    {
        if (!Directory.Exists(folder))
            return;
        string gone = folder + Gone;
        while (Directory.Exists(gone))
            gone += Gone;
        Patiently(() => Directory.Move(folder, gone));
        Try(gone, static gone => Patiently(() => Directory.Delete(gone, recursive: true)));
    }

    /// <summary>It was deleted, and only waits for what is held in it.</summary>
    public static bool IsGone(string folder) => folder.EndsWith(Gone, StringComparison.Ordinal);

    /// <summary>Ends what was cut short among the folders in this one. What another program holds waits for the next time.</summary>
    public static void Tidy(string parent)
    {
        if (!Directory.Exists(parent))
            return;
        foreach (string gone in Directory.GetDirectories(parent, "*" + Gone))
            Try(gone, static folder => Directory.Delete(folder, recursive: true));
        foreach (string old in Directory.GetDirectories(parent, "*" + Old))
            Try(old, Settle);
    }

    static void Try(string folder, Action<string> end)
    {
        try
        {
            end(folder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{folder} stays as it is: {e.Message}");
        }
    }

    /// <summary>A folder that was put aside comes back, unless its place has been taken.</summary>
    static void Settle(string old)
    {
        string target = old[..^Old.Length];
        if (!Directory.Exists(old))
            return;
        if (Directory.Exists(target))
            DeleteFolder(old);
        else
            Patiently(() => Directory.Move(old, target));
    }

    /// <summary>Scanners and backups look into new files, and Windows moves and deletes none meanwhile: it is tried for a second.</summary>
    static void Patiently(Action change)
    {
        const int AccessDenied = 5, InUse = 32, NotEmpty = 145;
        for (int pause = 5; ; pause *= 2)
            try
            {
                change();
                return;
            }
            catch (Exception e) when (OperatingSystem.IsWindows() && pause < 700 && (e.HResult & 0xFFFF) is AccessDenied or InUse or NotEmpty)
            {
                Thread.Sleep(pause);
            }
    }
}
