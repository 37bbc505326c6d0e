/*
 * Paints the views from the guest rooms, one public method for each, all with the shape of an
 * Outlook so that GuestRooms can store them by name and GuestRoom.Paint can hand them to the wall
 * with the window. They work from back to front: mostly Hills, then water or ground, then what
 * stands nearer, then mist or glow. Places are counted from the edges of the window, many of them
 * in fixed steps that suit its width of 226. Many shapes reach beyond the window, and nothing here
 * cuts them off. Colours come mostly from the season.
 */
using Songfeng.Art.Scenery;
using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Places.Lodgings;

/// <summary>What lies before the windows of guests. The hour and the weather fall on it by themselves.</summary>
static class Outlooks
{
    /// <summary>The town, under its own roofs.</summary>
    public static void Roofs(SKCanvas c, SKRect w, Season s)
    {
        Hills(c, w, s);
        // From far to near: the later a house, the lower its foot and the bigger it is, so the one
        // in the middle covers the others.
        foreach (var (x, foot, size) in ((float, float, float)[])[(.2f, -34, .8f), (.84f, -28, .9f), (.5f, -6, 1.2f)])
            At(c, w.Left + w.Width * x, w.Bottom + foot, size, () =>
            {
                // The same wall colour that GuestRoom.Paint starts from; a place without one gets
                // Cream.
                Box(c, -38, -22, 38, 30, c.Told.Manner.Wall ?? Cream, 2);
                // With 40 added, the feet give 6, 12 and 34, a different number for each roof.
                Roof(c, 84, -20, 26, RoofTile, (int)foot + 40);
            });
    }

    /// <summary>With whoever is on his way there.</summary>
    public static void River(SKCanvas c, SKRect w, Season s)
    {
        Hills(c, w, s);
        Flow(c, w, s, .42f);
        // The near boat is lower and bigger, the far one higher and smaller.
        Boat(c, w.Left + 70, w.Top + 86, .62f);
        Boat(c, w.Right - 46, w.Top + 64, .36f);
    }

    public static void Sea(SKCanvas c, SKRect w, Season s)
    {
        // There are no hills, so the water ends at an open horizon, .3 of the way down.
        Flow(c, w, s, .3f);
        Boat(c, w.Right - 74, w.Top + 52, .4f);
        At(c, w.Left + 44, w.Top + 22, 1, () => Line(c, "0,0 8,-7 16,-1 25,-8 33,0", 2.4f, InkC, .3f, .3f));
    }

    public static void Pond(SKCanvas c, SKRect w, Season s)
    {
        Hills(c, w, s);
        Flow(c, w, s, .36f);
        // Nine in steps of 25, the last at 214. Height and size go together in threes, since what
        // is lower is nearer: number 5 is 139 from the left, 114 down and 1.5 in size.
        for (int i = 0; i < 9; i++)
            Lotus(c, w.Left + 14 + i * 25, w.Top + 66 + i % 3 * 24, .8f + i % 3 * .35f);
    }

    public static void Canes(SKCanvas c, SKRect w, Season s)
    {
        for (int i = 0; i < 3; i++)
            Bamboo(c, w.Left + 30 + i * 80, w.Bottom + 8, 1 + i % 2 * .2f, 5, i + 3);
    }

    /// <summary>Somewhere in it there is a bridge.</summary>
    public static void Fog(SKCanvas c, SKRect w, Season s)
    {
        // The posts get shorter to the right, from 44 down to 24, and the share in the mixture
        // with the sky grows from .3 to .82.
        for (int i = 0; i < 5; i++)
            Beam(c, w.Left + 30 + i * 44, w.Bottom, w.Left + 30 + i * 44, w.Bottom - 44 + i * 5, 6, Mix(InkC, s.Sky, .3f + i * .13f));
        Line(c, [w.Left, w.Bottom - 30, w.MidX, w.Bottom - 34, w.Right, w.Bottom - 20], 7, Mix(InkC, s.Sky, .5f), 0, .6f);
        // Mist comes last, or it couldn't veil the bridge.
        for (int i = 0; i < 5; i++)
            Mist(c, w.MidX + 40 * i - 60, w.Top + 14 + i * 20, 110, 15, Hex("#F6F4EC"), .7f, 9);
    }

    /// <summary>It has reached the sill, and somebody has come in over it.</summary>
    public static void Dunes(SKCanvas c, SKRect w, Season s)
    {
        Fill(c, P($"{w.Left},{w.Top + 58}! {w.Left + 90},{w.Top + 36} {w.Right},{w.Top + 70}! {w.Right},{w.Bottom}! {w.Left},{w.Bottom}!"), Hex("#E0C88E"));
        // At 252 the near dune is wider than the window and its foot is 8 below it, so the sand
        // covers the whole sill.
        At(c, w.MidX, w.Bottom + 8, 1, () => Shape(c, "-126,-28! -30,-54 126,-22! 126,0! -126,0!", Hex("#D2B272")));
        // The prints end near the middle of the sill, where those of WallThings.SandInside begin.
        Prints(c, w.Left + 90, w.Top + 62, w.MidX, w.Bottom - 14, 6, 3, 7);
    }

    /// <summary>Nothing grows there, and all of it is white.</summary>
    public static void Salt(SKCanvas c, SKRect w, Season s)
    {
        Hills(c, w, s);
        for (int i = 0; i < 4; i++)
        {
            // Big and small heaps take turns. Number 1 is 54 to either side, about 51 high, and
            // stands 10 lower than number 0. Steps of 62 make neighbours overlap.
            float x = w.Left + 24 + i * 62, half = 40 + i % 2 * 14, foot = w.Bottom - 8 + i % 2 * 10;
            Shape(c, P($"{x - half},{foot}! {x - 6},{foot - half * .95f} {x + 6},{foot - half * .95f} {x + half},{foot}!"), Hex("#F7F4EC"), 2.2f);
        }
    }

    public static void Falls(SKCanvas c, SKRect w, Season s)
    {
        Fill(c, P($"{w.Left},{w.Top}! {w.Right},{w.Top}! {w.Right},{w.Bottom}! {w.Left},{w.Bottom}!"), Mix(s.Near, Stone, .4f));
        Fill(c, P($"{w.MidX - 34},{w.Top}! {w.MidX + 30},{w.Top}! {w.MidX + 50},{w.Bottom}! {w.MidX - 54},{w.Bottom}!"), Hex("#F1F4F1"));
        // The strokes spread from 56 to 80 as they fall and stay inside the white, which is 64
        // wide above and 104 below.
        for (int i = 0; i < 9; i++)
            Line(c, [w.MidX - 30 + i * 7, w.Top, w.MidX - 44 + i * 10, w.Bottom], 2.2f, s.Water, .1f, .3f, i);
        Mist(c, w.MidX, w.Bottom, 100, 20, Hex("#F6F7F3"), .9f, 9);
    }

    /// <summary>Whoever lives there wants to know who has come.</summary>
    public static void Paddock(SKCanvas c, SKRect w, Season s)
    {
        Hills(c, w, s);
        // Begins at least 30 above the sill and so hides the foot of the hills, which is at 26.
        Fill(c, P($"{w.Left},{w.Bottom - 30}! {w.Right},{w.Bottom - 34}! {w.Right},{w.Bottom}! {w.Left},{w.Bottom}!"), s.Grass);
        // The feet are 66 below the window, so that the horse stands close, with its upper part in
        // view.
        Animal(c, "horse", w.MidX + 34, w.Bottom + 66, 1.45f);
    }

    /// <summary>They work all night.</summary>
    public static void Furnaces(SKCanvas c, SKRect w, Season s)
    {
        Roofs(c, w, s);
        Glow(c, w.MidX, w.Bottom - 12, 54);
    }

    /// <summary>Willow or curtain, one can't tell.</summary>
    public static void Willows(SKCanvas c, SKRect w, Season s)
    {
        Hills(c, w, s);
        for (int i = 0; i < 26; i++)
        {
            // The last strand is at 235, past the right edge, so no gap is left there. Where Hash
            // gives 0 to 1, they end 44 to 110 below the top.
            float x = w.Left + i * 9.4f, end = 44 + 66 * Hash(i * 3);
            Line(c, [x, w.Top - 6, x + 5 - 10 * Hash(i), w.Top + end * .5f, x + 8 - 14 * Hash(i + 4), w.Top + end],
                s.IsWinter ? 2 : 4, s.IsWinter ? Wood : s.Leaf, 0, .6f, i);
        }
    }

    public static void Pines(SKCanvas c, SKRect w, Season s)
    {
        Hills(c, w, s);
        for (int i = 0; i < 2; i++)
            s.Pine(c, w.Left + 56 + i * 118, w.Bottom + 6, .8f + i * .12f, i + 3);
    }

    /// <summary>Whoever sits in them is glad that nobody sees him.</summary>
    public static void Springs(SKCanvas c, SKRect w, Season s)
    {
        Pines(c, w, s);
        // Comes after the pines because the water has to cover their feet; the mist then goes over
        // both.
        Flow(c, w, s, .62f);
        for (int i = 0; i < 5; i++)
            Mist(c, w.Left + 30 + i * 44, w.Bottom - 34 - i % 2 * 20, 34, 17, Hex("#FBF7EC"), .85f, 8);
    }

    /// <summary>
    /// Reaches 20 beyond either side so that the slopes don't end in view. The whole number made
    /// from the left edge is the same at each painting of the same window.
    /// </summary>
    static void Hills(SKCanvas c, SKRect w, Season s) => Mountain(c, w.Left - 20, w.Right + 20, w.Bottom - 26,
        P($"{w.Left + 50},{w.Height * .62f},74 {w.Left + 176},{w.Height * .74f},92"), s.Near, s.Foot, .7f, (int)w.Left, 1, .6f);

    /// <summary>
    /// The share from says how far down the water begins: with .3 and a window 200 high, 60 below
    /// its top. It covers whatever was drawn there before, so hills come first and boats after.
    /// </summary>
    static void Flow(SKCanvas c, SKRect w, Season s, float from)
    {
        float top = w.Top + w.Height * from;
        Fill(c, P($"{w.Left - 4},{top}! {w.Right + 4},{top}! {w.Right + 4},{w.Bottom}! {w.Left - 4},{w.Bottom}!"), s.Water);
        Line(c, [w.Left, top, w.MidX, top + 1, w.Right, top], 2.2f, InkC.A(.5f), 0, 0);
        for (int i = 0; i < 12; i++)
        {
            // Starts 8 below the edge of the water, so that no wave lies on the line drawn there.
            float x = w.Left + w.Width * Hash(i * 5 + 1), y = top + 8 + (w.Bottom - top - 8) * Hash(i * 3);
            Line(c, [x, y, x + 12, y - 2, x + 26, y], 2, Hex("#F4F1E2").A(.8f), .3f, .4f, i);
        }
    }
}
