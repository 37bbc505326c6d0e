using System.Diagnostics;

namespace Songfeng.Playtest.Bench;

/// <summary>
/// Where a game of 1920 x 1080 is drawn. Now and then a display takes nine milliseconds to show the hand of a clock, and the game isn't to
/// blame for that: its longest frames are drawn into memory.
/// </summary>
enum Shown { Nowhere, InMemory, InWindow }

/// <summary>The whole game at its title, with a user folder of its own.</summary>
sealed class StartedGame : IDisposable
{
    readonly string before = UserFolder.Path, folder = Directory.CreateTempSubdirectory("songfeng").FullName;
    readonly IPlayWindow? window;
    readonly Screen? screen;

    /// <param name="saved">A user folder whose games it knows.</param>
    public StartedGame(Shown where = Shown.InWindow, string? saved = null)
    {
        if (saved is not null)
            Copy(saved, folder);
        UserFolder.Path = folder;
        Pictures.Source = new PaintedPictures();
        window = where == Shown.InWindow ? IPlayWindow.Open() : null;
        Scene.Load(new GameStart());
        while (!GameStart.IsReady)
            Frame();
        // Whoever waits for pictures lives through minutes of frames. The game isn't to save itself in one that is measured.
        GlobalUserSettingManager.Setting.AutoSave = false;
        Paint();
        FirstCalls.Search.Wait(); // nobody founds a school as soon as he sees the title
        if (where == Shown.InMemory)
            Stage.Use(screen = new(1920, 1080));
    }

    /// <summary>An empty world, before anybody founds a school in it.</summary>
    public void Begin()
    {
        for (var loading = Archives.LoadOnStart(); !loading.IsDone;)
            Frame();
    }

    /// <summary>From now on no panel opens by itself: nobody is there to answer questions, and time would wait for an answer.</summary>
    public static void AskNobody() => GlobalManager.Panels = new();

    /// <summary>The same school each time, on its first morning.</summary>
    public static void Found(int members = 0)
    {
        GameRandom.Seed(3);
        new Founding().Found("松风", newbieMode: false);
        Founding.BeginLife();
        // Nobody has clicked it away, and what lies behind it isn't drawn.
        UI.Close(Panel.CreateSchool);
        Enrol(members);
    }

    /// <summary>Until the school has so many members.</summary>
    public static void Enrol(int members)
    {
        while (People.GetPlayerChrIDList().Count < members)
            People.AddPlayerChr(People.GenerateCharacter(People.GameData.PlayerChrInfoID)!);
    }

    /// <summary>So many minutes of the game pass: milliseconds of each frame.</summary>
    public static List<double> Live(int minutes)
    {
        var frames = new List<double>();
        for (int end = Time.TotalMinutes + minutes; Time.TotalMinutes < end;)
        {
            double start = OwnTime.Now;
            Scene.Frame(1 / 60f);
            frames.Add(OwnTime.Now - start);
        }
        return frames;
    }

    /// <summary>Milliseconds of so many frames, after some in which all gets warm.</summary>
    /// <param name="change">What happens in each.</param>
    public static List<double> Watch(int frames, int warmUp = 0, Action<int>? change = null)
    {
        var times = new List<double>(frames);
        for (int frame = 0; frame < warmUp + frames; frame++)
        {
            double start = OwnTime.Now;
            change?.Invoke(frame);
            Scene.Frame(1 / 60f);
            if (frame >= warmUp)
                times.Add(OwnTime.Now - start);
        }
        return times;
    }

    /// <summary>Lives until nothing lacks that shows. What may show next is painted later.</summary>
    public void Complete()
    {
        do
            Frame();
        while (Pictures.AreMissing);
    }

    /// <summary>Lives until every picture is painted, also those that may show next.</summary>
    public void Paint()
    {
        do
            Frame();
        while (Pictures.Open > 0);
        Frame();
    }

    /// <summary>So long nobody touches it: the percent of a core that this takes.</summary>
    public double Rest(double seconds)
    {
        using var game = Process.GetCurrentProcess();
        var before = game.TotalProcessorTime;
        for (long start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalSeconds < seconds;)
            Frame();
        game.Refresh();
        return (game.TotalProcessorTime - before).TotalSeconds / seconds * 100;
    }

    public void Dispose()
    {
        window?.Dispose();
        Scene.Reset();
        screen?.Dispose();
        UserFolder.Path = before;
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Where somebody has played: there, or where a season was kept, in the game's own folder there. Null if nobody has.</summary>
    public static string? FindPlayed(string folder) =>
        Array.Find([folder, Path.Combine(folder, "Songfeng")], static one => Directory.Exists(Path.Combine(one, "User")));

    public static void Copy(string from, string to)
    {
        foreach (string path in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(to, Path.GetRelativePath(from, path));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(path, copy, overwrite: true);
        }
    }

    void Frame()
    {
        if (window is null)
            Scene.Frame(1 / 60f);
        else
            window.Frame();
    }
}
