using System.Diagnostics;

namespace Songfeng.Playtest.Bench;

/// <summary>A fight or a busy workshop: 40 bars and 40 numbers change in every frame.</summary>
sealed class BusyFrame() : Figure("frame.busy", "ms", 1)
{
    const int Changing = 40;

    public override double Measure()
    {
        using var screen = new CrowdedScreen();
        return Median(screen.Time(frame =>
        {
            for (int i = 0; i < Changing; i++)
            {
                screen.Bars[screen.Bars.Count / Changing * i].Fill = (frame + i) % 20 / 20f;
                screen.Numbers[screen.Numbers.Count / Changing * i].Write($"{frame + i}");
            }
        }));
    }
}

/// <summary>Another scene comes: every widget changes.</summary>
sealed class FullFrame() : Figure("frame.full", "ms", 8)
{
    public override double Measure()
    {
        using var screen = new CrowdedScreen();
        return Median(screen.Time(frame =>
        {
            foreach (var bar in screen.Bars)
                bar.Fill = frame % 20 / 20f;
            foreach (var number in screen.Numbers)
                number.Write($"{frame}");
            Stage.RedrawAll();
        }));
    }
}

/// <summary>Nobody does anything: how much of a core the waiting takes.</summary>
sealed class IdleFrame() : Figure("frame.idle", "% of a core", .5)
{
    public override double Measure()
    {
        const double seconds = 5;
        using var screen = new CrowdedScreen();
        screen.Rest(1);
        var before = Process.GetCurrentProcess().TotalProcessorTime;
        long drawn = Stage.Screen!.FramesDrawn;
        screen.Rest(seconds);
        if (Stage.Screen.FramesDrawn != drawn)
            throw new InvalidOperationException("Something was drawn although nothing had changed.");
        return (Process.GetCurrentProcess().TotalProcessorTime - before).TotalSeconds / seconds * 100;
    }
}

/// <summary>What a frame in which nothing changes leaves to the garbage collector.</summary>
sealed class IdleMemory() : Figure("frame.idle.memory", "bytes", 0)
{
    public override double Measure()
    {
        const int frames = 1000;
        using var screen = new CrowdedScreen();
        screen.Rest(1);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < frames; i++)
            Scene.Frame(1 / 60f);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)frames;
    }
}
