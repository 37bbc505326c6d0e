namespace Songfeng.Game.Data;

/// <summary>Where the player's own files lie: settings, saved games, reports.</summary>
public static partial class UserFolder
{
    const string Aside = ".aside", Gone = ".gone";

    /// <summary>So older versions put a slot of the player's aside while they saved. He may call his own copies so, too.</summary>
    const string Old = ".old";

    public static string Path { get; set; } = System.IO.Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Songfeng");

    public static string At(params ReadOnlySpan<string> parts) => System.IO.Path.Combine([Path, .. parts]);

    /// <summary>
    /// Two copies of the game would write over each other's saved games. Null if another one is at work here, or wherever the folder
    /// of saved games leads to; else this one is, until it gives back what it gets.
    /// </summary>
    public static IDisposable? Claim()
    {
        try
        {
            Directory.CreateDirectory(At("User"));
            try
            {
                // On a disk in the network only what is open for writing can be locked.
                return Lock(FileAccess.ReadWrite);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException && !FileFailure.IsInUse(e))
            {
                // Whoever shares the folder may only be allowed to read what another account has made there.
                return Lock(FileAccess.Read);
            }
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

        static FileStream Lock(FileAccess access) => new(At("User", "lock"), FileMode.OpenOrCreate, access, FileShare.None);
    }

    /// <summary>
    /// A new file in a folder that there is, whole on the disk when this returns. What lies there under its name is gone, and never
    /// written into: in a saved game of somebody else's it may be a link to anything.
    /// </summary>
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        MakeWayForFile(path);
        File.Delete(path);
        using var file = new FileStream(path, FileMode.CreateNew);
        file.Write(content);
        file.Flush(flushToDisk: true);
    }

    /// <summary>At every moment either the old file or the new one lies there whole.</summary>
    public static void Replace(string path, ReadOnlySpan<byte> content)
    {
        Write(path + ".new", content);
        MakeWayForFile(path);
        Patiently(() => File.Move(path + ".new", path, overwrite: true));
    }

    /// <summary>
    /// Puts a finished folder in the place of another. At every moment one of both is there whole, if need be after
    /// <see cref="Return(string)"/>. Once the new one stands, it has succeeded, whatever becomes of the old one.
    /// </summary>
    public static void ReplaceFolder(string finished, string target)
    {
        Make(System.IO.Path.GetDirectoryName(target)!);
        Settle(target);
        if (HasFolder(target))
            Move(target, target + Aside);
        try
        {
            Move(finished, target);
        }
        finally
        {
            Try(target, Settle);
        }
    }

    /// <summary>
    /// Folders that are called by these numbers, the lowest first, are called 0, 1, 2 and so on from now on. If one can't be moved, it
    /// and those after it stay, and so does their order.
    /// </summary>
    public static void CountAnew(string parent, int[] numbers) => Try(parent, _ =>
    {
        for (int i = 0; i < numbers.Length; i++)
            if (numbers[i] != i)
                Move(System.IO.Path.Combine(parent, $"{numbers[i]}"), System.IO.Path.Combine(parent, $"{i}"));
    });

    /// <summary>Comes back if it was put aside and nothing has taken its place. Whoever reads or changes something in it asks for that first.</summary>
    /// <exception cref="DirectoryNotFoundException">There is none, or a link that isn't followed.</exception>
    public static void Return(string folder)
    {
        Return(folder, Aside);
        if (!HasFolder(folder))
            throw new DirectoryNotFoundException(folder);
    }

    /// <summary>
    /// The folder is gone at once, and so is what was put aside for it. Files in it that can't be deleted yet wait for
    /// <see cref="Sweep"/>.
    /// </summary>
    public static void DeleteFolder(string folder)
    {
        Remove(folder + Aside);
        Remove(folder);
    }

    /// <summary>It was deleted, and only waits for what is held in it.</summary>
    public static bool IsGone(string folder) => folder.EndsWith(Gone, StringComparison.Ordinal);

    /// <summary>Ends deletions that were cut short in this folder. What another program holds waits for the next time.</summary>
    public static void Sweep(string parent)
    {
        foreach (string gone in Folders(parent, "*" + Gone))
            Try(gone, static folder => Directory.Delete(folder, recursive: true));
    }

    /// <summary>The same with folders that were to take the place of others.</summary>
    /// <param name="unfinished">Where a save lies that was cut short, if one was.</param>
    public static void Tidy(string parent, string unfinished)
    {
        Sweep(parent);
        foreach (string aside in Folders(parent, "*" + Aside))
            Try(aside[..^Aside.Length], Settle);
        foreach (string old in HasFolder(unfinished) ? Folders(parent, "?" + Old) : [])
            Try(old[..^Old.Length], static folder => Return(folder, Old));
    }

    /// <summary>Ends what was cut short when another folder was to take the place of this one.</summary>
    static void Settle(string folder)
    {
        if (HasFolder(folder))
            Remove(folder + Aside);
        else
            Return(folder, Aside);
    }

    static void Remove(string folder)
    {
        if (HasFolder(folder))
            Try(Drop(folder), static gone => Patiently(() => Directory.Delete(gone, recursive: true)));
    }

    static void Return(string folder, string ending)
    {
        if (HasFolder(folder + ending) && !HasFolder(folder))
            Move(folder + ending, folder);
    }

    static void Move(string folder, string target)
    {
        MakeWay(target);
        Patiently(() => Directory.Move(folder, target));
    }

    /// <summary>Nothing lies under this name any more. The answer is where it lies now.</summary>
    static string Drop(string path)
    {
        string gone = path + Gone;
        while (System.IO.Path.Exists(gone))
            gone += Gone;
        Patiently(() => Directory.Move(path, gone));
        return gone;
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
