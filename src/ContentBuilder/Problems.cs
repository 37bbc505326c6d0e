namespace Songfeng.ContentBuilder;

/// <summary>Everything that is wrong with the content, each with its file and, where it is known, its line.</summary>
public sealed class Problems
{
    readonly List<(string File, int Line, string What)> all = [];

    public int Count => all.Count;

    public void Add(string file, int? line, string what)
    {
        lock (all)
            all.Add((file, line ?? 0, what));
    }

    /// <param name="folder">Where they are seen from, so that a click in a terminal opens them.</param>
    public void Print(TextWriter to, string folder = "")
    {
        lock (all)
            foreach (var (file, line, what) in all.OrderBy(static p => p.File, StringComparer.Ordinal)
                .ThenBy(static p => p.Line)
                .ThenBy(static p => p.What, StringComparer.Ordinal))
                to.WriteLine($"{Path.GetRelativePath(".", Path.Combine(folder, file)).Replace('\\', '/')}{(line == 0 ? "" : $":{line}")}: {what}");
    }
}
