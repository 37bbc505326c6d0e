using System.Globalization;
using Songfeng.Playtest.Bench;

namespace Songfeng.Playtest.Commands;

/// <summary>Measures what the game promises, on this machine.</summary>
static class BenchCommand
{
    public static int Run(string[] words)
    {
        string wanted = words.Length > 0 ? words[0] : "";
        foreach (var make in Figure.All)
            if (make() is var figure && figure.Name.StartsWith(wanted, StringComparison.Ordinal))
                Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{figure.Name} {figure.Measure():0.##} {figure.Unit} (at most {figure.Limit})"
                    + $"{(figure.Allocated is { } bytes ? $", {bytes} bytes allocated" : "")}"));
        return 0;
    }
}
