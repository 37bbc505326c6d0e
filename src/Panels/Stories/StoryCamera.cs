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
    public const float Wide = 1, Near = 1.69f;

    const float Far = 1.2f, Nearer = 1.42f, Close = 2.4f;

    /// <summary>More people than these are a crowd.</summary>
    const int Crowd = 7;

    /// <summary>The mood of those who look up: there is something to see.</summary>
    const string Skyward = "skyward";

    /// <summary>So far below its upper edge the sheet covers what is behind it.</summary>
    const float Covered = 200;

    /// <summary>Of what nobody says.</summary>
    static readonly float[] distances = [Far, Nearer, Near];

    /// <summary>Of the screen, and around what is written.</summary>
    const float Margin = 18;

    static readonly SKPoint middle = new(960, 540);

    /// <summary>So far it turns away from the people if something would be cut off.</summary>
    static readonly float[] asides = [.. Enumerable.Range(0, 17).Select(static i => (i + 1) / 2 * (i % 2 == 0 ? 70f : -70))];

    /// <summary>From near to far.</summary>
    static readonly float[] steps = [.. Enumerable.Range(0, 6).Select(static i => Pen.Step(MathF.Pow(2, (5 - i) / 4f)))];

    /// <summary>So much larger, and how far its middle is moved.</summary>
    public readonly record struct View(float Zoom, Vector2 Shift)
    {
        /// <summary>Where this is on the screen.</summary>
        public SKRect Show(SKRect box) => new(X(box.Left), Y(box.Top), X(box.Right), Y(box.Bottom));

        /// <summary>Where this part of the screen is in the picture.</summary>
        public SKRect Find(SKRect seen) => new(
            (seen.Left - middle.X - Shift.X) / Zoom + middle.X, (seen.Top - middle.Y - Shift.Y) / Zoom + middle.Y,
            (seen.Right - middle.X - Shift.X) / Zoom + middle.X, (seen.Bottom - middle.Y - Shift.Y) / Zoom + middle.Y);

        float X(float x) => middle.X + (x - middle.X) * Zoom + Shift.X;

        float Y(float y) => middle.Y + (y - middle.Y) * Zoom + Shift.Y;
    }

    /// <summary>
    /// A crowd is seen from afar, unless it sits at one table. The lines of a picture come nearer one by one, and what is said to one is nearest.
    /// </summary>
    /// <param name="ahead">So many more lines share the picture.</param>
    public static float FindNearest(Moment moment, int people, int ahead, bool isForTwo, bool isAtTable) =>
        isAtTable ? Nearer
        : people > Crowd ? Wide
        : ahead > 1 || moment.Mood == Skyward ? Far
        : ahead > 0 ? Nearer
        : !moment.IsSaid ? distances[moment.DrawForLine(distances.Length, 2)]
        : isForTwo ? Close
        : Near;

    /// <param name="nearest">It comes no nearer than this.</param>
    /// <param name="ground">The lowest line on which people stand.</param>
    /// <param name="sheet">The upper edge of what is written below them.</param>
    /// <param name="hidden">The part of people that may be behind it: whose face counts isn't looked at from head to foot.</param>
    /// <param name="seen">Boxes of all that has to be seen.</param>
    /// <param name="written">Boxes of what can be read there.</param>
    /// <param name="width">Of the whole picture, which the ground fills.</param>
    public static View Find(float nearest, float ground, float sheet, float hidden, IReadOnlyCollection<SKRect> seen,
        IReadOnlyCollection<SKRect> written, float width)
    {
        if (seen.Count == 0)
            return new(Wide, default);
        float from = seen.Min(static box => box.Left), to = seen.Max(static box => box.Right), top = seen.Min(static box => box.Top);
        foreach (float zoom in steps)
        {
            if (zoom > nearest)
                continue;
            // What is in the middle of the people comes to the middle of the screen, as far as there is ground beside them.
            float farthest = (zoom - 1) * width / 2, highest = (zoom - 1) * middle.Y,
                y = Math.Clamp(sheet - middle.Y - (ground - middle.Y) * zoom, -highest, highest),
                lower = Margin - middle.Y - (top - middle.Y) * zoom - y;
            if (lower > 0 && lower < Math.Min(Covered, hidden * (ground - top) * zoom))
                y = Math.Min(highest, y + lower);
            foreach (float aside in asides)
            {
                float x = Math.Clamp((middle.X - (from + to) / 2) * zoom + aside, -farthest, farthest);
                var view = new View(zoom, new(x, y));
                if (IsIn(view.Show(new(from, top, to, ground))) && written.Select(view.Show).All(box => IsIn(box) || IsOut(box, sheet)))
                    return view;
            }
        }
        return new(Wide, default);
    }

    static bool IsIn(SKRect box) => box.Left >= Margin && box.Right <= 2 * middle.X - Margin && box.Top >= Margin;

    static bool IsOut(SKRect box, float sheet) => box.Right < 0 || box.Left > 2 * middle.X || box.Bottom < 0 || box.Top > sheet;
}
