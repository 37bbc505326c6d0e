namespace Songfeng.Art.Brush;

/// <summary>Paints large pictures with most cores: what is drawn is recorded once, then replayed strip by strip.</summary>
public static class Strips
{
    // Smooth edges come out a trifle differently where a strip cuts them, so the number never depends on the machine.
    const int Count = 16;

    /// <summary>The others draw frames meanwhile.</summary>
    static readonly ParallelOptions mostCores = new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount * 3 / 4) };

    /// <summary>Pixels. Smaller ones, as people seen from near, come by the dozen, and then each core has one of its own to paint.</summary>
    const int WorthSplitting = 800_000;

    /// <param name="opaque">For pictures that cover all of their box: they are shown three times as fast.</param>
    public static SKImage Paint(int width, int height, Action<SKCanvas> draw, bool opaque = false)
    {
        var whole = new SKImageInfo(width, height, SKColorType.Bgra8888, opaque ? SKAlphaType.Opaque : SKAlphaType.Premul);
        if (width * height < WorthSplitting)
        {
            using var surface = SKSurface.Create(whole);
            draw(surface.Canvas);
            return surface.Snapshot();
        }
        using var recorder = new SKPictureRecorder();
        draw(recorder.BeginRecording(new(0, 0, width, height), useRTree: true));
        using var picture = recorder.EndRecording();
        return Split(whole, canvas => canvas.DrawPicture(picture));
    }

    /// <summary>For what is quick to draw again: every strip calls <paramref name="draw"/> itself.</summary>
    internal static SKImage Split(SKImageInfo whole, Action<SKCanvas> draw)
    {
        var pixels = SKData.Create(whole.BytesSize);
        nint start = pixels.Data;
        Parallel.For(0, Count, mostCores, i =>
        {
            int top = whole.Height * i / Count, height = whole.Height * (i + 1) / Count - top;
            using var strip = SKSurface.Create(whole.WithSize(whole.Width, height), start + top * whole.RowBytes, whole.RowBytes);
            strip.Canvas.Clear();
            strip.Canvas.Translate(0, -top);
            draw(strip.Canvas);
        });
        using (pixels)
            return SKImage.FromPixels(whole, pixels, whole.RowBytes);
    }
}
