namespace Songfeng.Engine;

/// <summary>The files that come with the game: one folder, made by the content builder, never written to.</summary>
public static class Package
{
    static string? folder;

    /// <summary>
    /// The folder "package" beside the program. In a work tree the one that the content builder fills ("out/package").
    /// </summary>
    public static string Folder
    {
        get => folder ??= Search();
        set => folder = value;
    }

    public static string PathOf(string file) => Path.Combine(Folder, file);

    /// <summary>Null, and one line in the log, if there is no such file.</summary>
    public static byte[]? Read(string file)
    {
        string path = PathOf(file);
        if (File.Exists(path))
            return File.ReadAllBytes(path);
        Log.ErrorOnce($"The package has no file '{file}'.");
        return null;
    }

    static string Search()
    {
        string beside = Path.Combine(AppContext.BaseDirectory, "package");
        if (Directory.Exists(beside))
            return beside;
        for (var up = new DirectoryInfo(AppContext.BaseDirectory); up is not null; up = up.Parent)
            if (Directory.Exists(Path.Combine(up.FullName, "content")))
                return Path.Combine(up.FullName, "out", "package");
        return beside;
    }
}
