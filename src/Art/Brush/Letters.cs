using System.Collections.Concurrent;
using SkiaSharp;

namespace Songfeng.Art.Brush;

/// <summary>The written characters in pictures: seals, boards, banners.</summary>
public static class Letters
{
    const string Family = "LXGW WenKai";

    static readonly ConcurrentDictionary<(float Size, bool Bold), SKFont> fonts = [];
    static SKTypeface? regular, bold;

    public static SKTypeface Regular => regular ??= SKTypeface.FromFamilyName(Family);

    public static SKTypeface Bold => bold ??= SKTypeface.FromFamilyName(Family, SKFontStyle.Bold);

    /// <summary>Takes the faces that come with the game; without them the system's face of that name is used.</summary>
    /// <remarks>To be called before the first picture is painted.</remarks>
    public static void UseFolder(string path)
    {
        regular = FromFile("LXGWWenKai-Regular.ttf");
        bold = FromFile("LXGWWenKai-Bold.ttf");
        fonts.Clear();

        SKTypeface? FromFile(string name)
        {
            string file = Path.Combine(path, name);
            return File.Exists(file) ? SKTypeface.FromFile(file) : null;
        }
    }

    /// <summary>Belongs to everybody: never changed, never disposed.</summary>
    public static SKFont Font(float size, bool bold) =>
        fonts.GetOrAdd((size, bold), f => new(f.Bold ? Bold : Regular, f.Size)
        {
            Subpixel = true,
            Edging = SKFontEdging.Antialias,
            Hinting = SKFontHinting.None,
        });

    public static float Width(string text, float size, bool bold = false) => Font(size, bold).MeasureText(text);

    /// <summary>One line; y is the line the characters stand on.</summary>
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
        c.DrawText(text, x, y, align, Font(size, bold), paint);
    }
}
