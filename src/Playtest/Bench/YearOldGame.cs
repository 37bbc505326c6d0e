using Songfeng.Playtest.Drive;

namespace Songfeng.Playtest.Bench;

/// <summary>A saved game whose school is a year old: from the click until its main screen is complete.</summary>
sealed class LoadedYear() : Figure("year.load", "ms", 500)
{
    public override double Measure()
    {
        const int times = 3;
        return Median(Enumerable.Range(0, times).Select(_ =>
        {
            using var game = YearOldGame.Title();
            double start = OwnTime.Now;
            YearOldGame.Load(game);
            return OwnTime.Now - start;
        }));
    }
}

/// <summary>A frame of its main screen while time runs fast.</summary>
sealed class YearFrame() : Figure("year.frame", "ms", 1)
{
    public override double Measure() => Median(YearOldGame.Frames());
}

sealed class LongestYearFrame() : Figure("year.frame.longest", "ms", 16)
{
    public override double Measure() => YearOldGame.Frames().Max();
}

/// <summary>A day of a school as large as after ten years, its main screen open but not painted: the work of all threads.</summary>
sealed class GrownDay() : Figure("year.grown.day", "ms of work", 300)
{
    public override double Measure() => YearOldGame.GrownDay().Milliseconds;
}

/// <summary>What each quarter of an hour of it leaves to the garbage collector.</summary>
sealed class GrownDayMemory() : Figure("year.grown.day.memory", "bytes a quarter", 150_000)
{
    public override double Measure() => YearOldGame.GrownDay().BytesPerQuarter;
}

/// <summary>The longest step through a city after a year.</summary>
sealed class YearArrival() : Figure("year.arrive", "ms", 250)
{
    public override double Measure()
    {
        using var walk = new Walk(YearOldGame.Begin());
        return walk.Steps().Max(step => step.Time);
    }
}

/// <summary>The panel that takes longest when it is opened for the first time after a year.</summary>
sealed class YearPanels() : Figure("year.panel", "ms", 100)
{
    static readonly Func<PanelBase?>[] panels =
    [
        () => UI.Open(Panel.Inventory), () => UI.Open(Panel.Backpack), () => UI.Open(Panel.Schedule, null),
        () => UI.Open(Panel.MartialList, null), () => UI.Open(Panel.Location, null),
    ];

    public override double Measure()
    {
        using var game = YearOldGame.Begin();
        return panels.Max(open =>
        {
            double start = OwnTime.Now;
            var panel = open()!;
            game.Complete();
            double time = OwnTime.Now - start;
            panel.Close();
            game.Paint();
            return time;
        });
    }
}

/// <summary>The map of its land opens once more: all that comes before it is drawn.</summary>
sealed class YearEstate() : Figure("year.estate", "ms", 4)
{
    public override double Measure()
    {
        const int times = 40;
        using var game = YearOldGame.Begin(Shown.Nowhere);
        return Median(Enumerable.Range(0, times).Select(_ =>
        {
            double time = Milliseconds(static () =>
            {
                UI.Open(Panel.SmallMap, new(Map.GameData.HomeMapID));
                Scene.Frame(1 / 60f);
            });
            UI.Close(Panel.SmallMap);
            game.Paint();
            return time;
        }));
    }
}

/// <summary>The longest frame while such a game is saved.</summary>
sealed class SavedYear() : Figure("year.save.longest", "ms", 16)
{
    public override double Measure() => YearOldGame.Save().Longest;
}

/// <summary>How long nothing moves meanwhile.</summary>
sealed class StillYear() : Figure("year.save.still", "ms", 50)
{
    public override double Measure() => YearOldGame.Save().Still;
}

/// <summary>One year is played, once, and each figure goes on from there.</summary>
static class YearOldGame
{
    const int Seed = 3, WarmUp = 240, GrownMembers = 34, GrownDays = 3;

    static readonly Lazy<string> savedGame = new(static () =>
    {
        string kept = Directory.CreateTempSubdirectory("songfeng").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(kept, recursive: true);
        using var game = new StartedGame(Shown.Nowhere);
        PlayedYear.Live(Seed);
        var slice = TimeSlice.Length;
        Archives.SaveNow();
        TimeSlice.Length = slice;
        StartedGame.Copy(UserFolder.Path, kept);
        return kept;
    });

    public static StartedGame Title(Shown where = Shown.InWindow) => new(where, savedGame.Value);

    public static void Load(StartedGame game)
    {
        var archive = Archives.ArchiveDataMap.Values.Single();
        for (var loading = Archives.LoadSlot(archive.ID, archive.AutoSlots[^1].Index, auto: true); !loading.IsDone;)
            Scene.Frame(1 / 60f);
        game.Paint();
    }

    public static StartedGame Begin(Shown where = Shown.InWindow)
    {
        var game = Title(where);
        Load(game);
        return game;
    }

    public static (double Longest, double Still) Save()
    {
        using var game = Begin(Shown.InMemory);
        double longest = 0, still = 0;
        double moved = OwnTime.Now;
        for (var saving = Archives.SaveAutoData(); !saving.IsDone;)
        {
            double start = OwnTime.Now;
            long frame = Clock.Frame;
            Scene.Frame(1 / 60f);
            longest = Math.Max(longest, OwnTime.Now - start);
            if (Clock.Frame == frame)
                continue;
            still = Math.Max(still, start - moved);
            moved = OwnTime.Now;
        }
        return (longest, still);
    }

    /// <summary>Milliseconds of each frame of a day.</summary>
    public static List<double> Frames()
    {
        using var game = Begin(Shown.InMemory);
        LeaveAlone(WarmUp);
        return StartedGame.Live(TimeModel.MinutesPerDay);
    }

    /// <summary>
    /// What painters have to do in a day depends on its weather, and has figures of its own. The compiler still works beside the first day, so the
    /// least work of some days counts.
    /// </summary>
    public static (double Milliseconds, double BytesPerQuarter) GrownDay()
    {
        using var game = Begin(Shown.Nowhere);
        Pictures.Unseen = true;
        GameRandom.Seed(Seed);
        StartedGame.Enrol(GrownMembers);
        LeaveAlone(TimeModel.MinutesPerDay);
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        double least = double.MaxValue;
        for (int day = 0; day < GrownDays; day++)
        {
            var before = Environment.CpuUsage.TotalTime;
            StartedGame.Live(TimeModel.MinutesPerDay);
            least = Math.Min(least, (Environment.CpuUsage.TotalTime - before).TotalMilliseconds);
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Pictures.Unseen = false;
        return (least, (double)bytes / (GrownDays * TimeModel.QuartersPerDay));
    }

    static void LeaveAlone(int minutes)
    {
        while (UI.GetTopPopUp() is { Settings: { Asks: true } or { StopTime: true } } panel)
            panel.Close();
        StartedGame.AskNobody();
        Time.PlayerTimeScale = 5;
        StartedGame.Live(minutes);
    }
}
