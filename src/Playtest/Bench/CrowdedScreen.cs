using System.Diagnostics;
using SkiaSharp;

namespace Songfeng.Playtest.Bench;

/// <summary>Twelve panels of 150 widgets each, side by side in a window of 1920 x 1080.</summary>
sealed class CrowdedScreen : IDisposable
{
    const int Panels = 12, Rows = 15, Columns = 10, Settle = 30, Frames = 300;

    // By then the runtime has compiled what is used often a second time, and better.
    const double SecondsToWarmUp = 2;
    const float Width = 480, Height = 360;

    static readonly SKColor paper = new(0xFFF5EDDB), wood = new(0xFFB89B72), red = new(0xFFA93A28);

    readonly IPlayWindow window = IPlayWindow.Open();

    public CrowdedScreen()
    {
        Pictures.Source = new PaintedPictures();
        for (int i = 0; i < Panels; i++)
        {
            var panel = new RectNode($"panel {i}", Stage.Root).PlaceAt(i % 4 * Width, i / 4 * Height, Width, Height);
            panel.Add<Image>().Color = paper;
            for (int n = 1; n < Rows * Columns; n++)
                Add(new RectNode($"widget {n}", panel).PlaceAt(n % Columns * 48 + 3, n / Columns * 24 + 1, 42, 22), n);
        }
        for (int i = 0; i < Settle; i++)
            window.Frame();
    }

    public List<Image> Bars { get; } = [];

    public List<Label> Numbers { get; } = [];

    /// <summary>Milliseconds from the change to the screen, for each of many frames.</summary>
    public IEnumerable<double> Time(Action<int> change)
    {
        int frame = 0;
        for (long start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalSeconds < SecondsToWarmUp;)
            Next();
        return Enumerable.Range(0, Frames).Select(_ => Next());

        double Next()
        {
            double start = OwnTime.Now;
            change(frame++);
            Scene.Frame(1 / 60f);
            return OwnTime.Now - start;
        }
    }

    /// <summary>Lives like the game does while nobody touches it.</summary>
    public void Rest(double seconds)
    {
        for (long start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalSeconds < seconds;)
            window.Frame();
    }

    public void Dispose()
    {
        window.Dispose();
        Scene.Reset();
    }

    void Add(RectNode node, int n)
    {
        if (n % 3 == 0)
        {
            node.Add<Image>().Color = wood;
            var fill = new RectNode("fill", node).Fill(1, 1, 1, 1).Add<Image>();
            fill.Color = red;
            fill.Fill = n % 10 / 10f;
            Bars.Add(fill);
        }
        else
        {
            var label = node.Add<Label>();
            label.Size = 15;
            label.Write($"{n * 7}");
            Numbers.Add(label);
        }
    }
}
