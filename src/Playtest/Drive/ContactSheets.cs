/*
 * Draws captioned screenshots into a grid and saves each grid as a numbered JPEG. Take fills the
 * cells row by row and makes the sheet at its first picture; when the last cell is filled, Keep
 * saves the sheet and drops it. Dispose saves a sheet that is only partly filled, so without it
 * the last pictures are lost.
 */
using SkiaSharp;

namespace Songfeng.Playtest.Drive;

/// <summary>Many pictures of the screen on each sheet, with what they show written below. The files are numbered.</summary>
/// <param name="seen">The part of the screen, in units.</param>
sealed class ContactSheets(Player player, string name, SKRect seen, int across, int down, float width) : IDisposable
{
    const int Letter = 17, Gap = 2;

    readonly SKSize cell = new(width, MathF.Round(width * seen.Height / seen.Width));
    readonly SKFont font = new(SKTypeface.Default, Letter);
    readonly SKPaint ink = new() { Color = SKColors.White, IsAntialias = true }, strip = new() { Color = new(0xA0000000) };
    SKSurface? sheet;
    int taken;

    /// <param name="around">Another part of the screen, of the same shape.</param>
    public void Take(string caption, SKRect? around = null)
    {
        int place = taken++ % (across * down);
        sheet ??= SKSurface.Create(new SKImageInfo((int)(across * cell.Width), (int)(down * cell.Height)));
        using var screen = SKImage.FromEncodedData(player.See());
        var at = SKRect.Create(place % across * cell.Width, place / across * cell.Height, cell.Width - Gap, cell.Height - Gap);
        var of = around ?? seen;
        // Units become pixels of the screenshot here.
        var part = new SKRect(of.Left * Stage.Scale, of.Top * Stage.Scale, of.Right * Stage.Scale, of.Bottom * Stage.Scale);
        sheet.Canvas.DrawImage(screen, part, at, new SKSamplingOptions(SKCubicResampler.Mitchell));
        sheet.Canvas.DrawRect(at with { Top = at.Bottom - Letter - 4 }, strip);
        sheet.Canvas.DrawText(caption, at.Left + 4, at.Bottom - 5, SKTextAlign.Left, font, ink);
        if (place == across * down - 1)
            Keep();
    }

    void Keep()
    {
        // Nothing was taken since the last full sheet, so Dispose adds no empty file.
        if (sheet is null)
            return;
        // Take has already counted the picture. With 3 across and 2 down, a seventh one gives last
        // 0: one row is kept, in sheet 02.
        int last = (taken - 1) % (across * down);
        using var picture = sheet.Snapshot(new(0, 0, (int)(across * cell.Width), (int)((last / across + 1) * cell.Height)));
        player.Keep($"{name}-{(taken - 1) / (across * down) + 1:00}.jpg", picture.Encode(SKEncodedImageFormat.Jpeg, 90).ToArray());
        sheet.Dispose();
        sheet = null;
    }

    public void Dispose()
    {
        Keep();
        font.Dispose();
        ink.Dispose();
        strip.Dispose();
    }
}
