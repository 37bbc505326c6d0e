using System.Diagnostics;
using Songfeng.Desktop.Bench;
using Songfeng.Desktop.Drive;
using Songfeng.Engine;
using Songfeng.Game.Framework;
using Songfeng.Game.Society;

namespace Songfeng.Desktop.Commands;

/// <summary>Plays a year without a screen, as most people would, and prints what it was like beside what it should be like.</summary>
static class YearCommand
{
    const int Days = 120, DaysBetweenTrips = 5, QuartersOfDay = 96;
    const float FrameSeconds = .1f;

    public static int Run(string[] words)
    {
        if (words is not [var word] || !int.TryParse(word, out int seed))
            throw new UsageException("A number says which year.");
        TimeSlice.Length = TimeSpan.MaxValue;
        Log.ErrorLogged += static (text, trace) => Console.Error.WriteLine($"{text}\n{trace}".TrimEnd());
        using var game = new StartedGame(hasWindow: false);
        var player = new Player(static () => Scene.Frame(FrameSeconds), static (_, _) => { }, "");
        GameRandom.Seed(seed);
        Given.Found(player);
        GuideModel.Instance.TellNothing();
        var time = Stopwatch.StartNew();
        var measures = new YearMeasures();
        int start = TimeModel.Instance.TotalQuarters;
        var trip = new TownTrip(player, measures.Ask);
        for (int day = 1; day <= Days; day++)
        {
            UsualPlayer.Morning();
            if (day % DaysBetweenTrips == 0)
                trip.Make();
            Drive.Days.LiveUntil(player, () => TimeModel.Instance.TotalQuarters >= start + day * QuartersOfDay, measures.Ask);
            measures.EndOfDay();
        }
        foreach (var (what, result, good) in measures.Results())
            Console.WriteLine($"{what,-40} {result,-28} {good}");
        Console.WriteLine($"{time.Elapsed.TotalSeconds:0} s");
        return 0;
    }
}
