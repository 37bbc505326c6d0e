using System.Collections.Concurrent;

namespace Songfeng.Art.Brush;

/// <summary>The written characters in pictures: seals, boards, banners.</summary>
public static class Letters
{
    static readonly ConcurrentDictionary<(float Size, bool Bold), SKFont> fonts = [];

    /// <summary>What they are written in, regular or bold: the game lends its own, before anything is painted.</summary>
    public static Func<bool, SKTypeface> Typeface { get; set; } = static bold =>
        SKTypeface.FromFamilyName("LXGW WenKai", bold ? SKFontStyle.Bold : SKFontStyle.Normal);

    /// <summary>Belongs to everybody: never changed, never disposed.</summary>
    public static SKFont Font(float size, bool bold) =>
        fonts.GetOrAdd((size, bold), f => new(Typeface(f.Bold), f.Size)
        {
            Subpixel = true,
            Edging = SKFontEdging.Antialias,
            Hinting = SKFontHinting.None,
        });

    /// <summary>
    /// The characters of what a player may have typed, rare ones too, which are longer than a <see cref="char"/>. A space without a width is none.
    /// </summary>
    public static string[] Split(string text) => [.. text.EnumerateRunes().Where(static rune => rune.Value != '\u200B').Select(static rune => rune.ToString())];

    /// <summary>One line; y is the line the characters stand on. They can also be read on what is painted the other way round.</summary>
    public static void Write(
        SKCanvas c, string text, float x, float y, float size, SKColor colour, SKTextAlign align = SKTextAlign.Left, bool bold = false)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        if (!bold && size <= 27)
        {
            // Small characters of the regular face look thin without it.
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = .55f;
        }
        var font = Font(size, bold);
        if (c is Survey survey)
        {
            float length = font.MeasureText(text), left = x - length * align switch { SKTextAlign.Center => .5f, SKTextAlign.Right => 1, _ => 0 };
            survey.Writing.Add(c.TotalMatrix.MapRect(new(left, y - size * .9f, left + length, y + size * .15f)));
        }
        if (c.TotalMatrix is { ScaleX: var across, ScaleY: var down, SkewX: var lean, SkewY: var slope } && across * down < lean * slope)
        {
            float half = align == SKTextAlign.Center ? 0 : font.MeasureText(text) / 2, middle = align == SKTextAlign.Right ? x - half : x + half;
            c.Save();
            c.Scale(-1, 1, middle, y);
            c.DrawText(text, x, y, align, font, paint);
            c.Restore();
        }
        else
            c.DrawText(text, x, y, align, font, paint);
    }
}
