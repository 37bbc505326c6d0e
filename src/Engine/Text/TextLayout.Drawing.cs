/*
 * Draws an arranged text and keeps what it made for the next frame. Draw has MakeBlobs turn the
 * glyphs into one text blob per colour when the pen's scale differs from that of the kept blobs;
 * then it paints halos, letters and underlines in this order. DropBlobs must run whenever glyphs
 * or looks change, or the old text goes on being drawn. The builder and the two buffers are static
 * and have no lock, so two layouts must not make blobs at the same time.
 */
using SkiaSharp;

namespace Songfeng.Engine;

sealed partial class TextLayout
{
    // The strokes of the faces are thin for a screen, so they are drawn a little wider, by the same in all sizes.
    const float Thickening = .55f;

    static readonly SKTextBlobBuilder builder = new();
    static SKPoint[] points = [];
    static ushort[] ids = [];

    /// <summary>
    /// Positions in a blob are pixels from the box's corner, so they hold for one scale only. A
    /// null colour stands for the one given to Draw.
    /// </summary>
    readonly List<(SKTextBlob Blob, SKColor? Color)> blobs = [];
    float blobScale;

    /// <summary>Draws the text with its box's upper left corner on this pixel.</summary>
    public void Draw(in Pen pen, float left, float upper, SKColor color, float halo, SKColor haloColor)
    {
        if (blobScale != pen.Scale)
            MakeBlobs(pen.Scale);
        // The halos of all colours come first; otherwise the halo of one would cover letters of
        // another beside it.
        if (halo > 0)
            foreach (var (blob, _) in blobs)
            {
                var paint = pen.Paint(haloColor);
                paint.Style = SKPaintStyle.StrokeAndFill;
                // Half of a stroke falls inside the outline: a halo of 4 shows 2 canvas units
                // beyond the letter.
                paint.StrokeWidth = halo * pen.Scale;
                paint.StrokeJoin = SKStrokeJoin.Round;
                pen.Canvas.DrawText(blob, left, upper, paint);
            }
        foreach (var (blob, own) in blobs)
        {
            var paint = pen.Paint(own is { } other ? Inks.Beside(color, other) : color);
            Thicken(paint);
            pen.Canvas.DrawText(blob, left, upper, paint);
        }
        if (looks.Exists(static l => l.Underlined))
            Underline(pen, left, upper, color);
    }

    public static void Thicken(SKPaint paint)
    {
        paint.Style = SKPaintStyle.StrokeAndFill;
        paint.StrokeWidth = Thickening;
    }

    public void DropBlobs()
    {
        foreach (var (blob, _) in blobs)
            blob.Dispose();
        blobs.Clear();
        blobScale = 0;
    }

    /// <summary>One blob for each colour.</summary>
    void MakeBlobs(float scale)
    {
        DropBlobs();
        // This has to follow DropBlobs, which sets the scale to 0; the other way round every Draw
        // would make the blobs again.
        blobScale = scale;
        for (int i = 0; i < looks.Count; i++)
            if (IsFirstOfColor(i))
                MakeBlob(looks[i].Color, scale);

        // Looks that differ only in size, weight or link share a blob. Without this test their
        // letters would be drawn once for each look.
        bool IsFirstOfColor(int i)
        {
            for (int j = 0; j < i; j++)
                if (looks[j].Color == looks[i].Color)
                    return false;
            return true;
        }
    }

    void MakeBlob(SKColor? color, float scale)
    {
        if (points.Length < glyphs.Length)
        {
            points = new SKPoint[Math.Max(glyphs.Length, 256)];
            ids = new ushort[Math.Max(glyphs.Length, 256)];
        }
        int run = 0;
        (byte Face, float Size) style = default;
        foreach (ref readonly var line in Lines)
        {
            // Whole pixels at the start of a line let equal characters share one glyph.
            float shift = form.Vertical ? 0 : MathF.Round(line.X * scale) - line.X * scale;
            for (int i = line.First; i < line.End; i++)
            {
                ref readonly var g = ref glyphs[i];
                var look = looks[g.Look];
                if (look.Color != color)
                    continue;
                // A run has a single font, so another face or size ends the one before it.
                if (run > 0 && (g.Face, look.Size) != style)
                    Flush();
                style = (g.Face, look.Size);
                // So do whole pixels for Chinese characters; digits and letters would stand unevenly.
                float x = g.X * scale + shift;
                ids[run] = g.Id;
                // At size 25 a character wider than 22.5 is moved to a whole pixel; a digit of 13
                // keeps its fraction.
                points[run++] = new(g.Width > look.Size * .9f ? MathF.Round(x) : x, MathF.Round(g.Y * scale));
            }
        }
        Flush();
        // A look may have no glyphs, as when a tag is closed at once; its colour can then end up
        // without a run, and Build gives null.
        if (builder.Build() is { } blob)
            blobs.Add((blob, color));

        void Flush()
        {
            if (run > 0)
                builder.AddPositionedRun(ids.AsSpan(0, run), Face.All[style.Face].Font(style.Size * scale), points.AsSpan(0, run));
            run = 0;
        }
    }

    void Underline(in Pen pen, float left, float upper, SKColor color)
    {
        foreach (ref readonly var line in Lines)
            for (int i = line.First; i < line.End;)
            {
                int from = i;
                var look = looks[glyphs[i].Look];
                while (i < line.End && glyphs[i].Look == glyphs[from].Look)
                    i++;
                if (!look.Underlined)
                    continue;
                ref readonly var end = ref glyphs[i - 1];
                // At size 25 and scale 2 the stroke is 50 / 18, rounded to 3 pixels; it never gets
                // thinner than one.
                float y = MathF.Round(upper + (end.Y + look.Size * .14f) * pen.Scale), thick = MathF.Max(1, MathF.Round(look.Size * pen.Scale / 18));
                var box = new SKRect(MathF.Round(left + glyphs[from].X * pen.Scale), y, MathF.Round(left + (end.X + end.Width) * pen.Scale), y + thick);
                pen.Canvas.DrawRect(box, pen.Paint((look.LineColor ?? look.Color) is { } other ? Inks.Beside(color, other) : color));
            }
    }
}
