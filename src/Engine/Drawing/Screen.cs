using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>
/// Pixels in memory that frames are drawn into: a window's own, or a block of ours for pictures without a window.
/// The bands are fixed in number, never taken from the machine, so that every machine draws the same pixels.
/// </summary>
public sealed unsafe class Screen : IDisposable
{
    const int Bands = 16;

    /// <summary>Bare paper, where nothing lies.</summary>
    public static readonly SKColor Ground = new(0xFFF3E9D2);

    // Waking another thread takes as long as drawing so many pixels.
    const int PixelsWorthAThread = 40_000;

    static readonly Crew crew = new(Bands, Math.Clamp(Environment.ProcessorCount, 1, 8));

    readonly SKSurface[] surfaces = new SKSurface[Bands];
    readonly int[] tops = new int[Bands + 1];
    readonly SKRegion[] changed = new SKRegion[Bands];
    readonly SKPictureRecorder recorder = new();
    readonly Action<int> replay;
    readonly void* owned;
    readonly nint pixels;
    readonly int rowBytes;
    SKPicture picture = null!;

    /// <summary>Shows the areas that were just drawn; for a window.</summary>
    public delegate void Shower(ReadOnlySpan<SKRectI> areas);

    /// <summary>Draws everything that shows in the changed areas; the canvas counts pixels of the whole screen.</summary>
    public delegate void Recorder(SKCanvas canvas, SKRectI around);

    public Screen(int width, int height) : this(width, height, 0, width * 4, null) { }

    public Screen(int width, int height, nint pixels, int rowBytes, Shower? show)
    {
        Width = width;
        Height = height;
        this.rowBytes = rowBytes;
        Show = show;
        if (pixels == 0)
            pixels = (nint)(owned = System.Runtime.InteropServices.NativeMemory.AllocZeroed((nuint)(rowBytes * height)));
        this.pixels = pixels;
        for (int i = 0; i <= Bands; i++)
            tops[i] = height * i / Bands;
        for (int i = 0; i < Bands; i++)
        {
            surfaces[i] = SKSurface.Create(Info(width, Math.Max(1, tops[i + 1] - tops[i])), pixels + tops[i] * rowBytes, rowBytes);
            changed[i] = new();
        }
        replay = Replay;
    }

    public int Width { get; }

    public int Height { get; }

    Shower? Show { get; }

    /// <summary>How many frames had something to draw.</summary>
    public long FramesDrawn { get; private set; }

    public void Draw(ReadOnlySpan<SKRectI> areas, Recorder record)
    {
        long pixels = 0;
        var around = areas[0];
        foreach (var region in changed)
            region.SetEmpty();
        foreach (var area in areas)
        {
            pixels += (long)area.Width * area.Height;
            around.Union(area);
            for (int i = 0; i < Bands; i++)
                if (area.Top < tops[i + 1] && area.Bottom > tops[i])
                    changed[i].Op(area.Left, Math.Max(area.Top, tops[i]) - tops[i], area.Right, Math.Min(area.Bottom, tops[i + 1]) - tops[i],
                        SKRegionOperation.Union);
        }
        var canvas = recorder.BeginRecording(around, useRTree: true)!;
        canvas.Clear(Ground);
        record(canvas, around);
        using (picture = recorder.EndRecording()!)
            crew.Run(replay, (int)(pixels / PixelsWorthAThread));
        FramesDrawn++;
        Show?.Invoke(areas);
    }

    /// <summary>A picture file of what the screen shows.</summary>
    public byte[] ToPng()
    {
        using var shot = new SKPixmap(Info(Width, Height).WithAlphaType(SKAlphaType.Opaque), pixels, rowBytes);
        using var png = shot.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 1))!;
        return png.ToArray();
    }

    public void Dispose()
    {
        foreach (var surface in surfaces)
            surface.Dispose();
        foreach (var region in changed)
            region.Dispose();
        recorder.Dispose();
        System.Runtime.InteropServices.NativeMemory.Free(owned);
    }

    void Replay(int band)
    {
        if (changed[band].IsEmpty)
            return;
        var canvas = surfaces[band].Canvas;
        canvas.Save();
        canvas.ClipRegion(changed[band]);
        canvas.Translate(0, -tops[band]);
        canvas.DrawPicture(picture);
        canvas.Restore();
    }

    static SKImageInfo Info(int width, int height) => new(width, height, SKColorType.Bgra8888, SKAlphaType.Premul);

    /// <summary>A few threads that do one job in a fixed number of pieces; cheaper than the thread pool.</summary>
    sealed class Crew
    {
        readonly SemaphoreSlim go = new(0);
        readonly ManualResetEventSlim done = new();
        readonly int pieces, helpers;
        Action<int> job = static _ => { };
        int next, left;

        public Crew(int pieces, int threads)
        {
            this.pieces = pieces;
            next = pieces;
            helpers = threads - 1;
            for (int i = 0; i < helpers; i++)
                new Thread(Help) { IsBackground = true, Name = "drawing" }.Start();
        }

        public void Run(Action<int> work, int mostHelpers)
        {
            int woken = Math.Min(helpers, mostHelpers);
            job = work;
            left = pieces;
            done.Reset();
            Volatile.Write(ref next, 0);
            if (woken > 0)
                go.Release(woken);
            Work();
            done.Wait();
        }

        void Help()
        {
            while (true)
            {
                go.Wait();
                Work();
            }
        }

        void Work()
        {
            for (int i; (i = Interlocked.Increment(ref next) - 1) < pieces;)
            {
                job(i);
                if (Interlocked.Decrement(ref left) == 0)
                    done.Set();
            }
        }
    }
}
