/*
 * Draws the stretch of wall between two posts in many styles, whose public methods take the same
 * arguments. Each of those here first lays Panel over the whole bay, then paints its window or
 * pattern on top, so the order of calls decides what stays visible. Pane and Panes draw paper and
 * report the same area to Lights; forms with windows of another shape call Lights.Add themselves.
 * Sizes are mostly fractions of the bay, and y grows downwards, from top to foot.
 */
using Songfeng.Art.Fronts;
using Songfeng.Art.Scenery;

namespace Songfeng.Art.Towns;

/// <summary>Walls between two posts, where others have windows of paper panes. What shines at night says so to <see cref="Lights"/>.</summary>
static partial class BayForms
{
    /// <summary>
    /// Pane, Panes and the forms that cut their own paper windows share this tone, so a change
    /// shows in all of them; PineShadow has its own.
    /// </summary>
    static readonly SKColor paper = Hex("#F3E4C0");

    /// <summary>Planks of a ship with its round window.</summary>
    public static void Porthole(SKCanvas c, float left, float right, float top, float foot, SKColor wood)
    {
        Panel(c, left, right, top, foot);
        for (float y = top + 9; y < foot - 3; y += 9)
            Line(c, [left, y, right, y], 1.6f, InkC.A(.36f), 0, 0, (int)y + 200);
        // Taken from the shorter side, so that the window fits narrow and low bays alike: 60 by
        // 100 gives 18, and 22 with the rim.
        float r = MathF.Min(right - left, foot - top) * .3f;
        var (x, y0) = ((left + right) / 2, top + (foot - top) * .42f);
        // Largest disc first. Each one covers the middle of the last, which leaves 1.6 of ink and
        // 2.4 of metal around the pane.
        Spot(c, x, y0, r + 4, InkC);
        Spot(c, x, y0, r + 2.4f, Hex("#C9A24E"));
        Pane(c, x, y0, r);
        Line(c, [x - r, y0, x + r, y0], 2, wood, 0, 0);
        Line(c, [x, y0 - r, x, y0 + r], 2, wood, 0, 0);
    }

    /// <summary>Covered with writing, which somebody has gone over in red.</summary>
    public static void Written(SKCanvas c, float left, float right, float top, float foot, SKColor wood)
    {
        Panel(c, left, right, top, foot);
        // Comes from the bay's position, so gaps in the writing and the red ring stay put from one
        // drawing to the next.
        int seed = (int)left + 300;
        float pitch = 8;
        // Columns go from right to left. The pattern below tests the hash and names it at once:
        // .12 or less leaves a gap, and anything more becomes word and sets where the stroke ends,
        // so .5 ends it at x + .5.
        for (float x = right - 6; x > left + 3; x -= pitch)
            for (float y = top + 5; y < foot - 6; y += 6.5f)
                if (Hash(seed + (int)(x * 3 + y)) is > .12f and var word)
                    Line(c, [x - 2.4f, y, x + 2, y + 1, x - 1 + 3 * word, y + 4], 1.8f, InkC.A(.72f), .1f, .3f, (int)(x + y) + 300);
        var red = Hex("#B8392A");
        // A hash of .5 puts the ring at half the width and .45 of the height.
        float at = left + (right - left) * (.3f + .4f * Hash(seed)), middle = top + (foot - top) * (.3f + .3f * Hash(seed + 1));
        // The path holds native memory, which using gives back once the ring is stroked.
        using (var ring = OvalPath(at, middle, 7, 9))
            Outline(c, ring, 2.4f, red, seed);
        Line(c, [right - 6, foot - 26, right - 7, foot - 6], 2.8f, red, .1f, .2f);
        Line(c, [left + 4, foot - 12, left + 9, foot - 6, left + 17, foot - 18], 2.6f, red, .1f, .3f);
        Lights.Add(c, left + 2, top + 2, right - 2, foot - (foot - top) * .4f, "#6B4A1C");
    }

    /// <summary>Round, with a square in the middle, as money is.</summary>
    public static void Coin(SKCanvas c, float left, float right, float top, float foot, SKColor wood)
    {
        Panel(c, left, right, top, foot);
        float r = MathF.Min(right - left, foot - top) * .36f;
        var (x, y) = ((left + right) / 2, top + (foot - top) * .44f);
        Spot(c, x, y, r + 3.4f, InkC);
        Spot(c, x, y, r + 1.4f, c.Told.Manner.Trim);
        Pane(c, x, y, r * .8f);
        // The corners of the square lie about .51 r from the centre, well inside the pane's .8 r,
        // so paper shows on all sides of it.
        float hole = r * .36f;
        Box(c, x - hole, y - hole, x + hole, y + hole, c.Told.Manner.Trim, 1.8f);
    }

    /// <summary>White, with a small window in the shape of a fan.</summary>
    public static void Fan(SKCanvas c, float left, float right, float top, float foot, SKColor wood)
    {
        Panel(c, left, right, top, foot);
        // The second limit on high keeps the fan from growing tall in a narrow bay: 60 by 100
        // gives a half of 21.6 and a high of 23.76 instead of 30.
        float x = (left + right) / 2, half = (right - left) * .36f, y = top + (foot - top) * .5f, high = MathF.Min((foot - top) * .3f, half * 1.1f);
        // Two strings make one outline. The blank at the end of the first is needed to part its
        // last point from the next.
        Shape(c, P($"{x - half},{y - high * .5f} {x},{y - high} {x + half},{y - high * .5f}! {x + half * .5f},{y + high * .5f}! ")
            + P($"{x},{y + high * .3f} {x - half * .5f},{y + high * .5f}!"), paper, 3);
        // Ribs spread towards the top: with half at 20 the right one starts 7 from the middle and
        // ends 13 from it.
        foreach (float rib in (float[])[-.5f, 0, .5f])
            Line(c, [x + rib * half * .7f, y + high * .3f, x + rib * half * 1.3f, y - high * .7f], 1.6f, wood, 0, 0);
        Lights.Add(c, x - half * .7f, y - high * .7f, x + half * .7f, y + high * .2f);
        Box(c, left, foot - 10, right, foot, Mix(InkC, SKColors.White, .35f), 0);
    }

    /// <summary>Blocks of stone with a slit for whoever keeps watch.</summary>
    public static void Slit(SKCanvas c, float left, float right, float top, float foot, SKColor wood)
    {
        Panel(c, left, right, top, foot);
        // Falls back to the same colour as Panel, so that blocks and wall agree when the town
        // names none.
        RoofForms.Courses(c, left, right, top, foot, 10, c.Told.Manner.Wall ?? Pigments.Wall);
        float x = (left + right) / 2, high = (foot - top) * .3f, y = top + (foot - top) * .42f;
        // The opening is filled twice, 7 and then 4 to each side, which leaves 3 of ink standing
        // as jambs.
        Fill(c, P($"{x - 7},{y + high}! {x - 7},{y - high * .7f} {x},{y - high} {x + 7},{y - high * .7f} {x + 7},{y + high}!"), InkC);
        Fill(c, P($"{x - 4},{y + high - 3}! {x - 4},{y - high * .6f} {x},{y - high * .84f} {x + 4},{y - high * .6f} {x + 4},{y + high - 3}!"), Hex("#6E4A32"));
        Lights.Add(c, x - 4, y - high * .7f, x + 4, y + high - 3);
    }

    /// <summary>White felt in a red border, tied to the posts.</summary>
    public static void Felt(SKCanvas c, float left, float right, float top, float foot, SKColor wood)
    {
        Panel(c, left, right, top, foot);
        var red = c.Told.Manner.Trim;
        // The border stops growing at 8. A bay 40 wide gets 7.2, so white felt is left in the
        // middle of narrow ones as well.
        float border = MathF.Min(8, (right - left) * .18f), x = (left + right) / 2, y = (top + foot) / 2, knot = MathF.Min(right - left, foot - top) * .2f;
        // A stroke spreads to both sides of its line, so setting it in by half the border makes it
        // end flush with top and foot.
        foreach (float edge in (float[])[top + border / 2, foot - border / 2])
            Line(c, [left, edge, right, edge], border, red, 0, 0);
        Line(c, [left + border * .4f, top, left + border * .4f, foot], border * .7f, red, 0, 0);
        Line(c, [right - border * .4f, top, right - border * .4f, foot], border * .7f, red, 0, 0);
        foreach (int way in (int[])[-1, 1]) // the knot that has no end
        {
            using var loop = OvalPath(x + way * knot * .45f, y, knot * .7f, knot);
            Outline(c, loop, 2.6f, red, way + 3);
        }
        Lights.Add(c, left + border, top + border, right - border, foot - border, "#6E4A1E");
    }

    /// <summary>Small, and higher than any water yet.</summary>
    public static void HighPanes(SKCanvas c, float left, float right, float top, float foot, SKColor wood)
    {
        Panel(c, left, right, top, foot);
        Panes(c, left + 5, right - 5, top + 3, top + (foot - top) * .42f, wood);
    }

    /// <summary>Where the moon would look in.</summary>
    public static void Moon(SKCanvas c, float left, float right, float top, float foot, SKColor wood)
    {
        Panel(c, left, right, top, foot);
        float r = MathF.Min(right - left, foot - top) * .34f;
        var (x, y) = ((left + right) / 2, top + (foot - top) * .44f);
        Spot(c, x, y, r + 3.4f, InkC);
        Spot(c, x, y, r + 1.8f, wood);
        Pane(c, x, y, r);
        // At .4 r from the centre a bar would meet the rim after about .917 r, so .9 r ends it
        // just inside.
        foreach (float bar in (float[])[-.4f, .4f])
        {
            Line(c, [x + bar * r, y - r * .9f, x + bar * r, y + r * .9f], 1.8f, wood, 0, 0);
            Line(c, [x - r * .9f, y + bar * r, x + r * .9f, y + bar * r], 1.8f, wood, 0, 0);
        }
    }

    /// <summary>Boards on end, and a flap that is propped open.</summary>
    public static void Planks(SKCanvas c, float left, float right, float top, float foot, SKColor wood)
    {
        Panel(c, left, right, top, foot);
        for (float at = left + 8; at < right - 3; at += 8)
            Line(c, [at, top, at + 1, foot], 1.9f, InkC.A(.5f), 0, 0, (int)at + 300);
        float sill = top + (foot - top) * .62f, head = top + (foot - top) * .26f;
        Box(c, left + 6, head, right - 6, sill, paper, 2);
        Lights.Add(c, left + 7, head + 1, right - 7, sill - 1);
        // The flap comes last because it hangs over the top 9 of the window. Its lower edge is 3
        // wider on each side, which makes it seem to lean out. Without a wall colour it takes that
        // of the wood.
        Shape(c, P($"{left + 4},{head}! {right - 4},{head}! {right - 1},{head + 9}! {left + 1},{head + 9}!"), Mix(c.Told.Manner.Wall ?? wood, InkC, .25f), 2);
    }

    /// <summary>Stems side by side, bound in two places.</summary>
    public static void Canes(SKCanvas c, float left, float right, float top, float foot, SKColor wood)
    {
        Panel(c, left, right, top, foot);
        var cane = c.Told.Manner.Wall ?? Hex("#A9B672");
        // Cut to whole stems, and never fewer than 3: a bay 45 wide gets 6, each 7.5 apart.
        int canes = Math.Max(3, (int)((right - left) / 7));
        for (int i = 0; i < canes; i++)
        {
            float x = left + (right - left) * (i + .5f) / canes;
            Line(c, [x + 3, top, x + 3, foot], 1.7f, InkC.A(.5f), 0, 0, i);
            for (int joint = 0; joint < 3; joint++)
            {
                // Each joint keeps to its own third of the height, and i * 3 + joint gives it a
                // number no other has. For joint 1, a hash of .5 and a height of 90 it sits 46.5
                // below top.
                float at = top + (foot - top) * (joint + .3f + .5f * Hash(i * 3 + joint)) / 3;
                Line(c, [x - 2, at, x + 2, at], 1.7f, Mix(cane, InkC, .5f), 0, 0);
            }
        }
        float head = top + (foot - top) * .2f, sill = top + (foot - top) * .56f;
        Box(c, left + 7, head, right - 7, sill, paper, 2.2f);
        Line(c, [(left + right) / 2, head, (left + right) / 2, sill], 2, wood, 0, 0);
        Lights.Add(c, left + 8, head + 1, right - 8, sill - 1);
    }

    /// <summary>Mud with a small window deep inside, framed against the glare.</summary>
    public static void Niche(SKCanvas c, float left, float right, float top, float foot, SKColor wood)
    {
        Panel(c, left, right, top, foot);
        float x = (left + right) / 2, half = MathF.Min(13, (right - left) * .3f), high = (foot - top) * .26f, y = top + (foot - top) * .44f;
        // Must run from largest to smallest, or the ink would cover the rest. What remains is 2 of
        // ink and 4 of trim around the paper. The shoulders stay at one level, as grow moves only
        // the sides, the sill and the peak.
        foreach (var (grow, colour) in ((float, SKColor)[])[(6, InkC), (4, c.Told.Manner.Trim), (0, paper)])
        {
            float side = half + grow, sill = y + high + grow;
            Fill(c, P($"{x - side},{sill}! {x - side},{y - high * .5f} {x},{y - high - grow} {x + side},{y - high * .5f} {x + side},{sill}!"), colour);
        }
        Line(c, [x, y - high, x, y + high], 2, wood, 0, 0);
        Lights.Add(c, x - half, y - high * .7f, x + half, y + high);
    }

    /// <summary>
    /// Fills the whole bay, so a form has to call it before anything else; later it would paint out
    /// the window.
    /// </summary>
    static void Panel(SKCanvas c, float left, float right, float top, float foot) =>
        Box(c, left, top, right, foot, c.Told.Manner.Wall ?? Pigments.Wall, 1.8f);

    /// <summary>
    /// Centre and radius, not edges. It covers the whole disc, so rims are drawn before it and bars
    /// after it.
    /// </summary>
    static void Pane(SKCanvas c, float x, float y, float r)
    {
        Spot(c, x, y, r, paper);
        Lights.Add(c, x - r, y - r, x + r, y + r, round: true);
    }

    /// <summary>
    /// The rectangular partner of Pane, used by HighPanes and Drawers. Box and light take the same
    /// edges, and the bars come after the paper that would hide them.
    /// </summary>
    static void Panes(SKCanvas c, float left, float right, float top, float foot, SKColor wood)
    {
        Box(c, left, top, right, foot, paper, 2.6f);
        Lights.Add(c, left, top, right, foot);
        // At least 2, so there is one upright even in a narrow strip. A width of 50 makes 5 panes
        // with 4 bars, since the loop starts at 1 and leaves the outer edges to the box.
        int panes = Math.Max(2, (int)((right - left) / 9));
        for (int i = 1; i < panes; i++)
            Line(c, [left + (right - left) * i / panes, top, left + (right - left) * i / panes, foot], 1.8f, wood, 0, 0);
        Line(c, [left, (top + foot) / 2, right, (top + foot) / 2], 1.8f, wood, 0, 0);
    }
}
