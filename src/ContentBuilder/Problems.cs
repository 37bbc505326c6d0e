namespace Songfeng.ContentBuilder;

/// <summary>Everything that is wrong with the content, each with its file and, where it is known, its line.</summary>
public sealed class Problems
{
    readonly List<(string File, int Line, string What)> all = [];

    /// <summary>Those that have to be mended before anybody can play.</summary>
    public int Count { get; private set; }

    /// <param name="canWait">It only will not be met in play. Whoever has just written it may look at it all the same.</param>
    public void Add(string file, int? line, string what, bool canWait = false)
    {
        lock (all)
        {
            all.Add((file, line ?? 0, canWait ? $"{what} (can wait)" : what));
            Count += canWait ? 0 : 1;
        }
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
