using System.Diagnostics;
using Songfeng.Playtest.Bench;
using Songfeng.Playtest.Drive;

namespace Songfeng.Playtest.Commands;

/// <summary>
/// Plays years, the first month or the first hour without a screen, as most people would, and prints what it was like beside
/// what it should be like.
/// </summary>
static class YearCommand
{
    public static int Run(string[] words) => Play(words, static () => null);

    /// <summary>The same years as they are read.</summary>
    public static int Read(string[] words) => Play(words, static () => new LineDiary().Ask);

    /// <summary>What there was to want in them.</summary>
    public static int Want(string[] words)
    {
        AimDiary? diary = null;
        int result = Play(words, () =>
        {
            diary = new();
            return null;
        });
        Console.WriteLine(diary?.Tell());
        return result;
    }

    /// <param name="write">Begins a diary, and gives back what in it is to hear of everything that waits for an answer.</param>
    static int Play(string[] words, Func<Action<PanelBase>?> write)
    {
        string? from = Take(ref words, "--from"), keep = Take(ref words, "--keep");
        int seed = ReadSeed(words is [var first, ..] ? [first] : []), years = 1;
        if (words.Length > 1 && (!int.TryParse(words[1], out years) || years < 1))
            throw new UsageException("The second number says how many years.");
        var manner = words is [_, _, var name]
            ? Array.Find(Manner.All, manner => manner.Name == name)
                ?? throw new UsageException(Spelling.Correct("manner", name, Manner.All.Select(static manner => manner.Name)))
            : null;
        if (from is not null)
            from = StartedGame.FindPlayed(from) ?? throw new UsageException($"Nobody has played in '{from}'.");
        using var game = new StartedGame(Shown.Nowhere, from);
        var asked = write();
        var time = Stopwatch.StartNew();
        var measures = PlayedYear.Live(seed, years, manner, asked, keep);
        foreach (var (what, result, good) in measures.Results())
            Console.WriteLine($"{what,-40} {result,-28} {good}");
        foreach (string line in measures.Diaries())
            Console.WriteLine(line);
        Console.WriteLine($"{time.Elapsed.TotalSeconds:0} s");
        return 0;
    }

    /// <summary>The folder that stands behind this word.</summary>
    static string? Take(ref string[] words, string option)
    {
        int at = Array.IndexOf(words, option);
        if (at < 0)
            return null;
        if (at + 1 == words.Length)
            throw new UsageException($"{option} wants a folder.");
        string folder = words[at + 1];
        words = [.. words[..at], .. words[(at + 2)..]];
        return folder;
    }

    public static int Hour(string[] words)
    {
        int seed = ReadSeed(words);
        using var game = new StartedGame(Shown.Nowhere);
        FirstHour.Live(seed);
        return 0;
    }

    public static int Month(string[] words)
    {
        int seed = ReadSeed(words);
        using var game = new StartedGame(Shown.Nowhere);
        FirstMonth.Live(seed);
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
