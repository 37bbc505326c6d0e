using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// Comes as near as what is told allows: whoever and whatever is there stays in the picture, and what is written there is either all in it or
/// not at all. It rests on steps of <see cref="Pen.Step"/> only, and the ground between the feet lies on the edge of the sheet.
/// </summary>
static class StoryCamera
{
    /// <summary>Everything as it was painted, and nearer and nearer to people.</summary>
    public const float Wide = 1, Far = 1.2f, Nearer = 1.42f, Near = 1.69f, Close = 2.4f;

    /// <summary>Of what nobody says.</summary>
    public static readonly float[] Distances = [Far, Nearer, Near];

    /// <summary>Of the screen, and around what is written.</summary>
    const float Margin = 18;

    static readonly SKPoint middle = new(960, 540);

    /// <summary>From near to far.</summary>
    static readonly float[] steps = [.. Enumerable.Range(0, 6).Select(static i => Pen.Step(MathF.Pow(2, (5 - i) / 4f)))];

    /// <summary>So much larger, and how far its middle is moved.</summary>
    public readonly record struct View(float Zoom, Vector2 Shift);

    /// <param name="nearest">It comes no nearer than this.</param>
    /// <param name="ground">The lowest line on which people stand.</param>
    /// <param name="sheet">The upper edge of what is written below them.</param>
    /// <param name="seen">Boxes of all that has to be seen.</param>
    /// <param name="written">Boxes of what can be read there.</param>
    /// <param name="width">Of the whole picture, which the ground fills.</param>
    public static View Find(float nearest, float ground, float sheet, IReadOnlyCollection<SKRect> seen, IReadOnlyCollection<SKRect> written, float width)
    {
        if (seen.Count == 0)
            return new(Wide, default);
        float from = seen.Min(static box => box.Left), to = seen.Max(static box => box.Right), top = seen.Min(static box => box.Top);
        foreach (float zoom in steps)
        {
            if (zoom > nearest)
                continue;
            // What is in the middle of the people comes to the middle of the screen, as far as there is ground beside them.
            float farthest = (zoom - 1) * width / 2, highest = (zoom - 1) * middle.Y;
            foreach (float aside in (float[])[0, -120, 120, -240, 240])
            {
                float x = Math.Clamp((middle.X - (from + to) / 2) * zoom + aside, -farthest, farthest);
                var shift = new Vector2(x, Math.Clamp(sheet - middle.Y - (ground - middle.Y) * zoom, -highest, highest));
                if (Shows(zoom, shift, new(from, top, to, ground)) && written.All(box => IsWhole(zoom, shift, box, sheet)))
                    return new(zoom, shift);
            }
        }
        return new(Wide, default);
    }

    static bool Shows(float zoom, Vector2 shift, SKRect box) => On(zoom, shift, box) is var shown && shown.Left >= Margin
        && shown.Right <= 2 * middle.X - Margin && shown.Top >= Margin;

    static bool IsWhole(float zoom, Vector2 shift, SKRect box, float sheet) =>
        On(zoom, shift, box) is var shown && (shown.Right < 0 || shown.Left > 2 * middle.X || shown.Bottom < 0 || shown.Top > sheet
            || shown.Left >= Margin && shown.Right <= 2 * middle.X - Margin && shown.Top >= Margin);

    static SKRect On(float zoom, Vector2 shift, SKRect box) => new(
        middle.X + (box.Left - middle.X) * zoom + shift.X, middle.Y + (box.Top - middle.Y) * zoom + shift.Y,
        middle.X + (box.Right - middle.X) * zoom + shift.X, middle.Y + (box.Bottom - middle.Y) * zoom + shift.Y);
}
