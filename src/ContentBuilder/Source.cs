namespace Songfeng.ContentBuilder;

/// <summary>A file of the game's code, for what stands only there: which texts and which parts of panels it names.</summary>
/// <param name="Path">As seen from the content folder.</param>
public sealed record Source(string Path, string Code)
{
    /// <summary>The builder is no part of the game, and what the compiler has written says nothing new.</summary>
    static readonly string[] others = ["ContentBuilder", "bin", "obj"];

    public static IReadOnlyList<Source> ReadAll(string folder) => !Directory.Exists(folder) ? [] :
    [
        .. Directory.GetFiles(folder, "*.cs", SearchOption.AllDirectories).Select(file => System.IO.Path.GetRelativePath(folder, file).Replace('\\', '/'))
            .Where(file => !file.Split('/').Intersect(others).Any()).Order(StringComparer.Ordinal)
            .AsParallel().AsOrdered().Select(file => new Source("../src/" + file, File.ReadAllText(System.IO.Path.Combine(folder, file)))),
    ];

    public string Name => System.IO.Path.GetFileName(Path);

    public int LineOf(int at) => LineOf(Code, at);

    public static int LineOf(string text, int at) => text.AsSpan(0, at).Count('\n') + 1;
}
