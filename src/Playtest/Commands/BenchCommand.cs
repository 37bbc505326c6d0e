using System.Globalization;
using Songfeng.Playtest.Bench;

namespace Songfeng.Playtest.Commands;

/// <summary>Measures what the game promises, on this machine.</summary>
static class BenchCommand
{
    /// <summary>
    /// Where machines share their processors, one of these stands still now and then, for as long as a frame, and no program is told. What the
    /// game does, it does each time: if a figure is above its limit, it is measured again, so often at most, and its least counts.
    /// </summary>
    const int Times = 3;

    public static int Run(string[] words)
    {
        string wanted = words.Length > 0 ? words[0] : "";
        foreach (var make in Figure.All)
            if (make() is var figure && figure.Name.StartsWith(wanted, StringComparison.Ordinal))
                Console.WriteLine(Measure(figure));
        return 0;
    }

    static string Measure(Figure figure)
    {
        var found = new List<double> { figure.Measure() };
        while (found[^1] > figure.Limit && found.Count < Times)
            found.Add(figure.Measure());
        string others = string.Concat(found.Order().Skip(1).Select(static one => string.Create(CultureInfo.InvariantCulture, $", {one:0.##} before")));
        return string.Create(CultureInfo.InvariantCulture, $"{figure.Name} {found.Min():0.##} {figure.Unit} (at most {figure.Limit})")
            + $"{(figure.Allocated is { } bytes ? $", {bytes} bytes allocated" : "")}{others}";
    }
}
