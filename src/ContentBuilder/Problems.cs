namespace Songfeng.ContentBuilder;

/// <summary>Everything that is wrong with the content, each with its file and, where it is known, its line or entry.</summary>
public sealed class Problems
{
    readonly List<string> all = [];

    public int Count => all.Count;

    /// <summary><paramref name="where"/> is a line number or the path of an entry.</summary>
    public void Add(string file, object? where, string what)
    {
        lock (all)
            all.Add(where is null ? $"{file}: {what}" : $"{file}:{where}: {what}");
    }

    public void Print(TextWriter to)
    {
        lock (all)
            foreach (string line in all.Order(StringComparer.Ordinal))
                to.WriteLine(line);
    }
}
