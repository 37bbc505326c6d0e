namespace Songfeng.Playtest.Bench;

/// <summary>What events and the clock cost.</summary>
static class FrameworkSpeed
{
    const int Listeners = 20;

    static readonly EventKey<int> key = new("Bench.Broadcast");

    /// <summary>Nanoseconds that an event to 20 listeners takes, and bytes that it leaves behind.</summary>
    public static (double Nanoseconds, double Bytes) Broadcast()
    {
        const int rounds = 2_000_000;
        int heard = 0;
        Action<int> listener = value => heard += value;
        for (int i = 0; i < Listeners; i++)
            EventDispatcher.AddListener(key, listener);
        Raise();
        Raise();
        double start = OwnTime.Now;
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        Raise();
        double took = OwnTime.Now - start;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        for (int i = 0; i < Listeners; i++)
            EventDispatcher.RemoveListener(key, listener);
        return (took * 1e6 / rounds, (double)bytes / rounds);

        static void Raise()
        {
            for (int i = 0; i < rounds; i++)
                EventDispatcher.Broadcast(key, 1);
        }
    }

    /// <summary>
    /// Seconds that a year of a new game takes at the fastest speed, in frames of a tenth of a second, and bytes that a
    /// quarter of an hour leaves behind. The game must have been started.
    /// </summary>
    public static (double Seconds, double BytesPerQuarter) Year()
    {
        const int quarters = TimeModel.DaysPerYear * TimeModel.QuartersPerDay;
        var loading = Archives.LoadOnStart();
        while (!loading.IsDone)
            Scene.Frame(.1f);
        // Stories stop the time until somebody has read them.
        var panels = GlobalManager.Panels;
        panels.CloseAll();
        GlobalManager.Panels = new();
        GlobalManager.Instance.StartGame();
        // Each piece of music is read once, which would hide what the quarters leave.
        Sounds.StopAll();
        Time.PlayerTimeScale = 5;
        int end = Time.TotalQuarters + quarters;
        double start = OwnTime.Now;
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        while (Time.TotalQuarters < end)
            Scene.Frame(.1f);
        double took = OwnTime.Now - start;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        GlobalManager.Panels = panels;
        GlobalManager.Instance.EndGameImmediate();
        return (took / 1000, (double)bytes / quarters);
    }
}
