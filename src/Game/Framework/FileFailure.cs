namespace Songfeng.Game.Framework;

/// <summary>Tells the player in words why something could not be written or deleted.</summary>
public static class FileFailure
{
    /// <summary>The codes that systems have for a full disk: two of Windows, then those of the others.</summary>
    static readonly int[] full = OperatingSystem.IsWindows() ? [39, 112] : OperatingSystem.IsMacOS() ? [28, 69] : [28, 122];

    static readonly (Func<Exception, bool> Is, string Text)[] reasons =
    [
        (e => e is IOException && full.Contains(Code(e)), "FileFailed.Full"),
        (e => e is FileNotFoundException, "FileFailed.File"),
        (e => e is DirectoryNotFoundException, "FileFailed.Folder"),
        (e => e is DriveNotFoundException, "FileFailed.Drive"),
        (e => e is PathTooLongException, "FileFailed.Length"),
        (e => e is UnauthorizedAccessException || e is IOException && !OperatingSystem.IsWindows() && Code(e) == 30, "FileFailed.Access"),
        (IsInUse, "FileFailed.Busy"),
        // So Windows refuses to move a folder while another program holds a file in it.
        (e => e is IOException && OperatingSystem.IsWindows() && Code(e) == 5, "FileFailed.Busy"),
        (e => e is IOException && Code(e) == (OperatingSystem.IsWindows() ? 80 : 17), "FileFailed.Exists"),
        (e => e is IOException, "FileFailed.Code"),
        (_ => true, "FileFailed.Other"),
    ];

    /// <param name="what">The key of the text that says what has failed.</param>
    public static void Tell(string what, Exception e)
    {
        Log.Warning($"{what}: {e}");
        GlobalManager.ShowError(Texts.FormatTextID(what, Texts.FormatTextID(Array.Find(reasons, r => r.Is(e)).Text, e.Message, Code(e))));
    }

    /// <summary>Whatever the disk has against it is told, and nothing more happens.</summary>
    public static void Try(string what, Action action)
    {
        try
        {
            action();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Tell(what, e);
        }
    }

    /// <summary>Another program holds the file.</summary>
    public static bool IsInUse(Exception e) =>
        e is IOException && (OperatingSystem.IsWindows() ? Code(e) is 32 or 33 : Code(e) == (OperatingSystem.IsMacOS() ? 35 : 11));

    static int Code(Exception e) => e.HResult & 0xFFFF;
}
