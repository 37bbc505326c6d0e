/*
 * Draws a plastered bay with bricks bared along its foot and a stamped sheet hung over them. The
 * bricks must come before the sheet, which may overlap them.
 */
using Songfeng.Art.Fronts;

namespace Songfeng.Art.Towns;

/// <summary>Those along the great roads.</summary>
static partial class BayForms
{
    /// <summary>Plaster has come off the bricks, and what the office writes to itself hangs over it, stamped.</summary>
    public static void Posted(SKCanvas c, float left, float right, float top, float foot, SKColor wood)
    {
        Panel(c, left, right, top, foot);
        float middle = (left + right) / 2, half = MathF.Min(15, (right - left) * .34f), head = top + 7, hem = top + (foot - top) * .6f;
        using (var hole = Sp(P($"{left},{foot}! {left},{foot - 34} {left + 12},{foot - 22} {middle},{foot - 16} {right - 8},{foot - 28} {right},{foot}!"),
            closed: true))
        {
            // The clip keeps the bricks inside the hole. Without Restore the sheet and all that
            // follows would be cut to it too; the outline waits until then, or it would lose its
            // outer half.
            c.Save();
            c.ClipPath(hole, SKClipOperation.Intersect, antialias: true);
            Fill(c, hole, Hex("#B0705A"));
            RoofForms.Courses(c, left, right, foot - 42, foot, 7, Hex("#B0705A"));
            c.Restore();
            Outline(c, hole, 1.8f, InkC.A(.6f), (int)left + 300);
        }
        Shape(c, P($"{middle - half},{head}! {middle + half},{head + 2}! {middle + half - 1},{hem}! {middle - half + 1},{hem + 2}!"), Hex("#FBF3DC"), 1.8f);
        Lights.Add(c, middle - half, head, middle + half, hem, "#6B4A1C");
        // With half at 15 the columns stand at middle + 9, + 3, - 3 and - 9; the next would pass
        // the limit of - 12.
        for (float x = middle + half - 6; x > middle - half + 3; x -= 6)
            Line(c, [x, head + 6, x, hem - 8 - 5 * Hash((int)x + 300)], 1.9f, InkC.A(.7f), .1f, .2f);
        Box(c, middle - half + 3, hem - 11, middle - half + 12, hem - 2, Hex("#C0402E"), 0);
    }
}
