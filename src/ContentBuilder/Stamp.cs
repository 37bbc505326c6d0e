using System.IO.Hashing;
using System.Text;

namespace Songfeng.ContentBuilder;

/// <summary>Tells whether anything that the package is made from has changed: names, sizes and times of files, and the builder itself.</summary>
sealed class Stamp(string content, string file)
{
    readonly string now = Take(content);

    public bool IsCurrent => File.Exists(file) && File.ReadAllText(file) == now;

    public void Save() => File.WriteAllText(file, now);

    static string Take(string content)
    {
        var hash = new XxHash128();
        foreach (var info in new DirectoryInfo(content).EnumerateFiles("*", SearchOption.AllDirectories)
                     .Concat(new DirectoryInfo(AppContext.BaseDirectory).EnumerateFiles("*.dll")).OrderBy(f => f.FullName, StringComparer.Ordinal))
            hash.Append(Encoding.UTF8.GetBytes($"{info.FullName}|{info.Length}|{info.LastWriteTimeUtc.Ticks}\n"));
        return Convert.ToHexString(hash.GetCurrentHash());
    }
}
