using System.Diagnostics;
using Songfeng.Playtest.Effects;

namespace Songfeng.Playtest.Commands;

/// <summary>
/// Lets happen whatever tables can let happen, in an older version and in this one, and tells what comes out otherwise. Whoever tidies up
/// sees an empty list; whoever changes a table or a rule sees all that hangs on it.
/// </summary>
static class EffectsCommand
{
    /// <summary>So the older version is asked for its part; behind it stand its tables and the folder of the game that both try.</summary>
    const string Part = "--part";

    /// <summary>It says so when that game is saved, and this version begins, too.</summary>
    const string Begun = "begun";

    const string Content = "content";

    /// <summary>What is told of one effect, and how long a line of it is. If an hour passes otherwise, everybody has changed.</summary>
    const int MostLines = 6, MostLetters = 240;

    public static int Run(string[] words)
    {
        if (words is [Part, var tables, var folder])
        {
            var game = new TrialGame(tables, folder);
            Console.WriteLine(Begun);
            foreach (var (effect, changes) in game.TryAll())
                Console.WriteLine(string.Join('\t', [effect, .. changes]));
            return 0;
        }
        if (words.Length > 1)
            throw new UsageException("One commit is enough.");
        var (before, now) = TryBoth(words is [var commit] ? commit : "HEAD");
        string[] effects = [.. now.Keys.Union(before.Keys)];
        int changed = 0;
        foreach (string effect in effects)
        {
            string[] old = before.GetValueOrDefault(effect, []), today = now.GetValueOrDefault(effect, []);
            if (old.Order().SequenceEqual(today.Order()))
                continue;
            changed++;
            Console.WriteLine(effect);
            Tell("before", [.. old.Except(today)]);
            Tell("now", [.. today.Except(old)]);
        }
        Console.WriteLine($"{changed} of {effects.Length} effects have changed");
        return 0;
    }

    /// <summary>What each effect changes, side by side.</summary>
    static (Dictionary<string, string[]> Before, Dictionary<string, string[]> Now) TryBoth(string commit)
    {
        string older = OlderCommit.Build(commit, "src/Desktop", ["src"], Content), folder = Directory.CreateTempSubdirectory("songfeng").FullName;
        using var other = Process.Start(new ProcessStartInfo("dotnet",
            [Path.Combine(older, "songfeng.dll"), "effects", Part, Path.Combine(older, Content, "data"), folder])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        try
        {
            var errors = other.StandardError.ReadToEndAsync();
            if (other.StandardOutput.ReadLine() != Begun)
                throw new UsageException($"{commit} can't be asked: {errors.Result.Split('\n')[0].TrimEnd()}");
            var told = other.StandardOutput.ReadToEndAsync();
            var now = new TrialGame(Path.Combine(OlderCommit.Home, Content, "data"), folder).TryAll().ToDictionary();
            return (told.Result.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(static line => line.Split('\t'))
                .ToDictionary(static line => line[0], static line => line[1..]), now);
        }
        finally
        {
            other.Kill();
            other.WaitForExit();
            Directory.Delete(folder, recursive: true);
        }
    }

    static void Tell(string when, string[] changes)
    {
        foreach (string change in changes.DefaultIfEmpty("nothing of that").Take(MostLines))
            Console.WriteLine($"    {when,-6}  {(change.Length > MostLetters ? change[..MostLetters] + "…" : change)}");
        if (changes.Length > MostLines)
            Console.WriteLine($"    {"",-6}  and {changes.Length - MostLines} more");
    }
}
