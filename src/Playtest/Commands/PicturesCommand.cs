/*
 * Compares the pictures of an older commit with those of the running program, pixel by pixel. Run
 * paints every name with both painters at the same scale, in parallel, and prints the names that
 * differ. Only if there are any does Show paint these again, in pairs, on numbered sheets.
 * Whatever is painted is disposed at once, so no more than a few pictures are held at a time.
 */
using System.Collections.Concurrent;
using SkiaSharp;
using Songfeng.Art;

namespace Songfeng.Playtest.Commands;

/// <summary>
/// Paints every picture as it was and as it is now. Whoever tidies up a painter sees an empty list; whoever paints sees what else has moved.
/// </summary>
static class PicturesCommand
{
    /// <summary>Pictures that follow season and hour are looked at in this, too.</summary>
    const string OtherLight = "_snowed_night";
    const int Across = 3, Down = 5, Letter = 17;

    /// <summary>None is painted wider, for that takes long, and whatever moves by a pixel shows all the same.</summary>
    public const int Cell = 400;

    public static int Run(string[] words)
    {
        // This is -1 without "--out". "--out x" alone puts it at 0, so the commit is HEAD; "abc
        // --out x" takes abc. If no folder follows, out/pictures is used.
        int to = Array.IndexOf(words, "--out");
        string folder = Path.GetFullPath(to >= 0 && to + 1 < words.Length ? words[to + 1] : Path.Combine("out", "pictures"));
        var before = OlderPainter.Of(words.Length > 0 && to != 0 ? words[0] : "HEAD");
        _ = new PaintedPictures();
        // The names of both painters are joined, so pictures that were added or dropped turn up as
        // well.
        string[] names = [.. before.Names.Union(Painter.Names).SelectMany(static name => (string[])[name, name + OtherLight])];
        var changed = new ConcurrentBag<string>();
        int seen = 0;
        // The names are painted on several threads, hence the concurrent bag and the interlocked
        // counter. The bag has no order, so the names are sorted before they are printed or shown.
        Parallel.ForEach(names, name =>
        {
            using var was = before.Paint(name);
            using var now = Paint(name);
            // Neither painter knows the name, as may happen with the added light, so it isn't
            // counted. Known to only one of them, it counts as changed.
            if (was is null && now is null)
                return;
            Interlocked.Increment(ref seen);
            if (was is null || now is null || !IsSame(was, now))
                changed.Add(name);
        });
        foreach (string name in changed.Order(StringComparer.Ordinal))
            Console.WriteLine(name);
        Console.WriteLine($"{changed.Count} of {seen} pictures have changed");
        if (!changed.IsEmpty)
            Show(before, [.. changed.Order(StringComparer.Ordinal)], folder);
        return 0;
    }

    static SKImage? Paint(string name) => Painter.Find(name) is { } info ? Painter.Paint(name, info.Width, info.Height, ScaleOf(info.Width)) : null;

    /// <summary>
    /// A width of 1000 is painted at .4, one of 200 at 1: nothing is enlarged. OlderPainter uses it
    /// too, as two scales would make every picture differ.
    /// </summary>
    public static float ScaleOf(float width) => Math.Min(1, Cell / width);

    static bool IsSame(SKImage was, SKImage now)
    {
        using SKPixmap before = was.PeekPixels(), after = now.PeekPixels();
        // Size and pixel format are compared first; the bytes mean the same only if these agree.
        return before.Info == after.Info && before.GetPixelSpan().SequenceEqual(after.GetPixelSpan());
    }

    /// <summary>Sheets with each of them, before on the left and after on the right.</summary>
    static void Show(OlderPainter before, string[] names, string folder)
    {
        Directory.CreateDirectory(folder);
        using var font = new SKFont(Typefaces.Get(isBold: false), Letter);
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        foreach (var (number, page) in names.Chunk(Across * Down).Index())
        {
            // A place is two cells and a gap wide, and half a cell and two letters high. Three by
            // five of them make 2451 by 1170 pixels.
            using var sheet = SKSurface.Create(new SKImageInfo(Across * (2 * Cell + Letter), Down * (Cell / 2 + 2 * Letter)));
            sheet.Canvas.Clear(new SKColor(0xFFF5EDDB));
            foreach (var (i, name) in page.Index())
            {
                // The fifth picture, i = 4, stands in column 1 and row 1, at x = 817 and y = 234.
                float x = i % Across * (2 * Cell + Letter), y = i / Across * (Cell / 2 + 2 * Letter);
                using var was = before.Paint(name);
                using var now = Paint(name);
                Put(was, x, y);
                Put(now, x + Cell, y);
                sheet.Canvas.DrawText(name, x, y + Cell / 2 + Letter, SKTextAlign.Left, font, ink);
            }
            using var picture = sheet.Snapshot();
            using var packed = picture.Encode(SKEncodedImageFormat.Jpeg, 90);
            File.WriteAllBytes(Path.Combine(folder, $"changed-{number + 1:00}.jpg"), packed.ToArray());

            void Put(SKImage? image, float x, float y)
            {
                if (image is null)
                    return;
                // Fits the image into 400 by 200 and keeps its shape: 400 by 300 shrinks to about
                // 267 by 200, and 100 by 50 grows fourfold. A missing image leaves its half empty.
                float scale = Math.Min((float)Cell / image.Width, Cell / 2f / image.Height);
                sheet.Canvas.DrawImage(image, SKRect.Create(x, y, image.Width * scale, image.Height * scale), new SKSamplingOptions(SKCubicResampler.Mitchell));
            }
        }
        Console.WriteLine($"before and after: {folder}");
    }
}
