using System.Numerics;

namespace Songfeng.Playtest.Bench;

/// <summary>A list of ten thousand rows is scrolled through: what a frame of it takes.</summary>
sealed class ScrolledList() : Figure("list.scroll", "ms", 1)
{
    public override double Measure() => Scrolling.Measure().Milliseconds;
}

/// <summary>What a frame of it leaves to the garbage collector.</summary>
sealed class ScrolledListMemory() : Figure("list.scroll.memory", "bytes", 1024)
{
    public override double Measure() => Scrolling.Measure().Bytes;
}

/// <summary>A panel of 150 widgets and more opens for the second time: from the call to the first whole frame.</summary>
sealed class OpenedPanel() : Figure("panel.open", "ms", 16)
{
    const int Widgets = 150, Openings = 30;

    public override double Measure()
    {
        using var game = new StartedGame();
        var panel = UI.Open(Panel.Gallery)!;
        panel.Container["StatesSlip"].Toggle.IsOn = true;
        game.Paint();
        if (Count(panel.Node) < Widgets)
            throw new InvalidOperationException("The panel has too few widgets to tell anything.");
        return Median(Enumerable.Range(0, Openings).Select(_ =>
        {
            panel.Close();
            game.Paint();
            double start = OwnTime.Now;
            UI.Open(Panel.Gallery);
            do
                Scene.Frame(1 / 60f);
            while (Pictures.Open > 0);
            return OwnTime.Now - start;
        }));
    }

    static int Count(Node node) => (node.Get<Graphic>() is { IsLive: true } ? 1 : 0) + node.Children.ToArray().Sum(Count);
}

static class Scrolling
{
    const int WarmUp = 600, Frames = 1000;

    // Canvas units a frame: a quick turn of the wheel.
    const float Speed = 40;

    public static (double Milliseconds, double Bytes) Measure()
    {
        using var game = new StartedGame();
        var panel = UI.Open(Panel.Gallery)!;
        panel.Container["LongSlip"].Toggle.IsOn = true;
        game.Paint();
        var list = panel.Container["LongList"].ItemList;
        int most = (int)(list.Viewport!.Height / list.Template!.Height) + 1 + 2 * list.CacheLines;
        Scroll(WarmUp);
        double start = OwnTime.Now;
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        Scroll(Frames);
        return ((OwnTime.Now - start) / Frames, (GC.GetAllocatedBytesForCurrentThread() - bytes) / (double)Frames);

        void Scroll(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                list.View!.Content.Position += new Vector2(0, Speed);
                Scene.Frame(1 / 60f);
                if (list.Count > most)
                    throw new InvalidOperationException($"{list.Count} cells live where {most} are enough.");
            }
        }
    }
}
