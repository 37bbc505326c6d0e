using SkiaSharp;
using Songfeng.Art;
using Songfeng.Art.Portraits;

namespace Songfeng.Playtest.Bench;

/// <summary>What portraits cost on one core.</summary>
static class PortraitSpeed
{
    const int People = 60;

    /// <summary>Milliseconds to paint all layers of a person at full size: the median of sixty people.</summary>
    public static double Paint()
    {
        using var surface = NewSurface();
        return Median(look =>
        {
            surface.Canvas.Clear();
            Portrait.Paint(surface.Canvas, look);
        });
    }

    /// <summary>Milliseconds to show a finished portrait once more, as large as the character panel has it.</summary>
    public static double Draw()
    {
        const int Shown = 430;
        using var surface = NewSurface();
        using var image = Painter.Paint(RandomLook.Create(1, woman: true, 30).Picture, Shown, Shown, 1);
        return Median(_ => surface.Canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default));
    }

    static SKSurface NewSurface() => SKSurface.Create(new SKImageInfo((int)PortraitLayers.Side, (int)PortraitLayers.Side));

    static double Median(Action<Look> work)
    {
        Look[] people = [.. Enumerable.Range(0, People).Select(i => RandomLook.Create(i, i % 2 == 0, 18 + i))];
        foreach (var look in people)
            work(look);
        double[] times = [.. people.Select(look =>
        {
            double start = OwnTime.Now;
            work(look);
            return OwnTime.Now - start;
        })];
        Array.Sort(times);
        return times[People / 2];
    }
}
