using System.Diagnostics;
using Songfeng.Desktop.Bench;
using Songfeng.Desktop.Drive;

namespace Songfeng.Desktop.Commands;

/// <summary>Plays a year or the first hour without a screen, as most people would, and prints what it was like beside what it should be like.</summary>
static class YearCommand
{
    public static int Run(string[] words)
    {
        int seed = ReadSeed(words);
        using var game = new StartedGame(hasWindow: false);
        var time = Stopwatch.StartNew();
        var measures = PlayedYear.Live(seed);
        foreach (var (what, result, good) in measures.Results())
            Console.WriteLine($"{what,-40} {result,-28} {good}");
        Console.WriteLine($"{time.Elapsed.TotalSeconds:0} s");
        return 0;
    }

    public static int Hour(string[] words)
    {
        int seed = ReadSeed(words);
        using var game = new StartedGame(hasWindow: false);
        FirstHour.Live(seed);
        return 0;
    }

    static int ReadSeed(string[] words)
    {
        if (words is not [var word] || !int.TryParse(word, out int seed))
            throw new UsageException("A number says which course chance takes.");
        Log.ErrorLogged += static (text, trace) => Console.Error.WriteLine($"{text}\n{trace}".TrimEnd());
        return seed;
    }
}
