/*
 * Paints walls, doors, gates and screens, some with people in or on them, and lists them by name
 * in a table of delegates. Simple ones are boxes, beams and lines laid over one another from back
 * to front. WallWithWindow is a frame for two subjects: it paints the house and hands the number
 * of a hole to a callback, which paints either the patch or the hole itself. Where somebody is to
 * be seen, a Body is made from a look and a pose and painted at its place among the layers,
 * clipped where an opening should hide the rest.
 */
using Songfeng.Art.Scenery;
using static Songfeng.Art.Places.Furniture;

namespace Songfeng.Art.People;

/// <summary>Walls, doors and gates, and what leans on them.</summary>
static partial class BesidePeople
{
    /// <summary>
    /// An entry may wrap its drawing in a scale, as dug-through does with 1.3, and its two numbers
    /// are meant for the scaled size. Drawings that are used by one entry alone mostly scale
    /// themselves instead.
    /// </summary>
    static readonly Thing[] walls =
    [
        new("bare-screen", 122, 148, static c => { Shadow(c, 49); Screen(c, 49); }), new("hat-on-screen", 150, 164, HatOnScreen),
        new("mended-wall", 224, 190, MendedWall), new("leaky-wall", 224, 190, LeakyWall), new("marked-stone", 190, 186, MarkedStone),
        new("dug-through", 170, 150, static c => At(c, 0, 0, 1.3f, () => DugThrough(c))), new("wall-thief", 330, 226, WallThief),
        new("on-threshold", 200, 170, OnThreshold), new("bursting-store", 310, 226, BurstingStore), new("gate-leaf", 210, 64, GateLeaf),
        new("garlic-at-gate", 60, 172, GarlicAtGate), new("bacon-at-gate", 170, 172, BaconAtGate),
        new("chopstick-gate", 150, 84, ChopstickGate), new("ladder", 110, 190, static c => FarPoses.Ladder(c, 0, 0, 164)),
        new("shut-door", 140, 200, ShutDoor), new("taken-windows", 330, 200, TakenWindows),
        new("cough-below", 170, 110, CoughBelow), new("door-ajar", 190, 178, DoorAjar),
    ];

    /// <summary>
    /// Measured in the wall before it is enlarged. The points lie above, beside and below the
    /// window, which takes up -31 to 31 and -80 to -32. The captions of the mended and the leaky
    /// wall count on there being ten.
    /// </summary>
    static readonly (float X, float Y)[] holes =
        [(-48, -92), (-18, -95), (16, -94), (48, -90), (-51, -60), (51, -56), (-48, -26), (-18, -14), (16, -15), (49, -22)];

    static readonly SKColor inside = Hex("#54453A");

    /// <summary>
    /// Lies around the origin, because WallWithWindow moves, turns and enlarges it. A patch and a
    /// hole have this same outline, so the one fits over the other.
    /// </summary>
    const string SmallHole = "-10,-6 -2,-9 9,-7 11,3 4,8 -8,7";

    const string Hole = "-24,-34! -28,-52 -18,-70! 2,-76 20,-66! 26,-48 18,-32! -2,-26";

    /// <summary>What is said here now is for two.</summary>
    static void ShutDoor(SKCanvas c)
    {
        // Two leaves of 53, from -54 to -1 and from 1 to 54, with a gap of 2 between them.
        foreach (float left in (float[])[-54, 1])
        {
            Box(c, left, -168, left + 53, -2, Hex("#9A6A45"), 2.4f);
            Box(c, left + 8, -158, left + 45, -84, sheet, 2);
            foreach (float x in (float[])[left + 20, left + 33])
                Line(c, [x, -157, x, -85], 2.4f, Wood, 0, 0);
            Line(c, [left + 9, -121, left + 44, -121], 2.4f, Wood, 0, 0);
        }
        foreach (int side in (int[])[-1, 1])
        {
            // The posts stand at 58, outside the leaves, and come after them, as does the lintel,
            // so that the frame covers the edges.
            Beam(c, side * 58, 0, side * 58, -172, 9, Wood);
            Spot(c, side * 6, -68, 4, Iron);
        }
        Beam(c, -66, -172, 66, -172, 11, Wood);
        Beam(c, -62, -1, 62, -1, 6, Mix(Wood, InkC, .2f));
    }

    /// <summary>Out of the hatch in the floor. Somebody down there minds where one sits.</summary>
    static void CoughBelow(SKCanvas c)
    {
        Shape(c, "-64,4! -50,-26! 50,-26! 64,4!", Mix(Wood, InkC, .1f), 2.8f);
        Shape(c, "-54,0! -43,-22! 43,-22! 54,0!", Hex("#241C18"), 2);
        foreach (float y in (float[])[-14, -6])
            Beam(c, -30 + y, y, 30 - y, y, 5, Wood);
        foreach (int side in (int[])[-1, 0, 1])
            Line(c, [side * 20, -34, side * 30, -50, side * 44, -66], 4.4f, InkC.A(.85f), .1f, .6f);
        Letters.Write(c, "咳", 0, -70, 26, InkC, SKTextAlign.Center, bold: true);
    }

    /// <summary>Next door, with light behind it, and whoever ground ink there for so long has a foot on the threshold.</summary>
    static void DoorAjar(SKCanvas c)
    {
        Box(c, -42, -148, 42, 0, Hex("#FFD98A"), 3);
        // In front of the light and behind the leaf: it is a dark outline without a face, since
        // the lamp is at its back.
        Fill(c, "-19,0! -22,-68 -12,-92 2,-97! -8,-112 0,-126 14,-126 20,-112 13,-97! 26,-88 31,-62 28,0!", InkC.A(.85f), .8f);
        Shape(c, "-42,-148! -80,-134! -80,12! -42,0!", Wood, 3);
        Spot(c, -73, -62, 3.4f, Gold);
        foreach (string sound in (string[])["52,-104 72,-116", "54,-78 78,-78", "52,-52 72,-40"])
            Line(c, sound, 5, Cream, .1f, .5f);
    }

    /// <summary>Over its corner, and the ribbon hangs down.</summary>
    static void HatOnScreen(SKCanvas c)
    {
        Shadow(c, 49);
        Screen(c, 49);
        // Both ends of the ribbon begin under the hat, which is drawn next and hides them.
        Line(c, "34,-122 31,-102 38,-92 44,-103 46,-120", 2.6f, InkC, 0, 0);
        At(c, 43, -128, 1, () => Item(c, "bamboohat", 0, 22, 46), 1, 16);
    }

    /// <summary>Ten have been mended. This one is a window.</summary>
    static void MendedWall(SKCanvas c) => WallWithWindow(c, i =>
    {
        // Patches 0, 3, 6 and 9 have the darker colour, the other six the lighter one.
        Shape(c, SmallHole, i % 3 == 0 ? Hex("#C9A27A") : Hex("#D8C7A0"), 1.7f);
        Line(c, "-5,0 1,-2 6,1", 1.6f, InkC.A(.4f), .2f, .3f, i);
    });

    /// <summary>The end of a house, under its roof.</summary>
    /// <param name="paintHole">One of ten, or what is on it.</param>
    static void WallWithWindow(SKCanvas c, Action<int> paintHole) => At(c, 0, 0, 1.3f, () =>
    {
        Shadow(c, 66);
        Shape(c, "-68,0! -68,-108! 68,-108! 68,0!", Pigments.Wall, 2.4f);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 68, 1, side * 68, -108, 6, Wood);
        Shape(c, "-80,-104! -70,-122! 70,-122! 80,-104!", RoofTile, 2.4f);
        // The lines are 11 apart at the ridge and 12.4 at the eaves, so they spread as the roof
        // does.
        for (int i = 0; i < 13; i++)
            Line(c, [-66 + i * 11, -120, -74 + i * 12.4f, -107], 1.4f, InkC.A(.4f), .05f, .1f, i);
        for (int i = 0; i < holes.Length; i++)
            At(c, holes[i].X, holes[i].Y, .84f + .3f * Hash(i * 3), () => paintHole(i), i % 2 == 0 ? 1 : -1, 40 * (Hash(i) - .5f));
        // After the holes, so that frame and sill lie over whatever comes too near to them.
        Box(c, -31, -80, 31, -32, inside, 3);
        foreach (float x in (float[])[-16, 0, 16])
            Beam(c, x, -80, x, -32, 4, Wood);
        Beam(c, -31, -56, 31, -56, 4, Wood);
        Box(c, -37, -33, 37, -26, Wood, 2.4f);
    });

    /// <summary>Whoever counts the window, too, comes to eleven.</summary>
    static void LeakyWall(SKCanvas c) => WallWithWindow(c, i =>
    {
        foreach (string crack in (string[])["6,-7 11,-11", "-7,6 -12,9"])
            Line(c, crack, 1.8f, InkC.A(.7f), .05f, .5f, i);
        // Over the inner ends of the cracks, which then seem to start at the edge of the hole.
        Shape(c, SmallHole, inside, 2.6f);
    });

    /// <summary>A lamp behind each, and somebody who sits before it.</summary>
    static void TakenWindows(SKCanvas c)
    {
        Shadow(c, 150);
        Box(c, -146, -142, 146, 0, Pigments.Wall, 2.8f);
        Box(c, -150, -14, 150, 1, Hex("#A9A598"), 2.4f);
        Shape(c, "-160,-138! -144,-168! 144,-168! 160,-138!", RoofTile, 2.8f);
        for (int i = 0; i < 25; i++)
            Line(c, [-138 + i * 11.5f, -165, -150 + i * 12.5f, -141], 1.6f, InkC.A(.4f), .05f, .1f, i);
        // The windows have their middles at -94, 0 and 94, and their lower edge at -30. What is
        // inside is measured from there.
        for (int i = 0; i < 3; i++)
            At(c, i * 94 - 94, -30, 1, () =>
            {
                // The glow is larger than the window and comes before it, so that only its soft
                // border is left on the wall.
                Oval(c, 0, -46, 54, 58, Hex("#FFB84A").A(.6f), 9);
                Box(c, -38, -92, 38, 0, Hex("#FFCB62"), 3);
                c.Save();
                // Keeps the sitter within the panes, 2 inside the frame. It is lifted again before
                // the bars, which belong in front of him.
                c.ClipRect(new(-36, -90, 36, -2));
                // One sits at -4, one at 1 and one at 6, and the middle one is mirrored, so that
                // they don't look like one person three times.
                At(c, i * 5 - 4, 0, 1, () =>
                {
                    var sitter = Hex("#5A3E2C");
                    Fill(c, "-30,2! -28,-20 -18,-32 -6,-36! 6,-36! 18,-32 28,-20 30,2!", sitter, .6f);
                    Oval(c, 0, -49, 12.4f, 15, sitter, .6f);
                    Oval(c, i == 1 ? 9 : 0, -67, 6, 6, sitter, .6f); // each has a knot of his own
                }, i == 1 ? -1 : 1);
                c.Restore();
                foreach (float x in (float[])[-19, 0, 19])
                    Line(c, [x, -92, x, 0], 2, Wood, 0, 0);
                Line(c, "-38,-78 38,-78", 2, Wood, 0, 0);
                foreach (float y in (float[])[-92, 0])
                    Beam(c, -42, y, 42, y, 6, Wood);
            });
    }

    /// <summary>A stone in the river: how high it once stood, and a finger below how high it stands now. The rest is under water.</summary>
    static void MarkedStone(SKCanvas c)
    {
        const float level = -62;
        // Brings the water line to y = 0. This comes before the Save, so the ripples after the
        // Restore are still measured from the shifted origin: they lie around -60 and end up about
        // 2 below the line.
        c.Translate(0, -level);
        c.Save();
        // The stone is drawn down to 1, and everything below the water line is cut away here.
        c.ClipRect(new(-90, -240, 90, level));
        Shape(c, "-2,1! -2,-196! 12,-214 35,-220 58,-214 72,-196! 72,1!", Hex("#A9A598"), 3);
        Fill(c, "4,1! 4,-194! 14,-208 26,-213 14,-190 12,1!", Cream.A(.35f), 2);
        Letters.Write(c, "水", 35, -168, 32, Hex("#3A2A1C"), SKTextAlign.Center, bold: true);
        Letters.Write(c, "旧痕", 31, -112, 25, Hex("#3A2A1C"), SKTextAlign.Center, bold: true);
        Fill(c, "-1,-100! 20,-103 50,-99 71,-102! 71,-91! 50,-89 20,-93 -1,-90!", Hex("#5A4128").A(.85f), 1);
        // Dark and wide first, then light and narrow, one higher or lower by a hair: the dark edge
        // makes it look cut in.
        Line(c, "6,-77 30,-78 70,-77", 9, InkC, .08f, .05f);
        Line(c, "8,-76 30,-77 70,-76", 4.4f, Hex("#FBF6E8"), .1f, .05f);
        c.Restore();
        foreach (string ripple in (string[])["-40,-60 -10,-63 30,-60 60,-63 90,-60", "-24,-54 10,-56 52,-54"])
            Line(c, ripple, 3.4f, Cream.A(.8f), .3f, .4f);
    }

    /// <summary>In the wall of a cell, from behind. Somebody looks out of it.</summary>
    static void DugThrough(SKCanvas c)
    {
        foreach (string crack in (string[])["18,-66 34,-80 32,-96", "-24,-46 -42,-50 -50,-42", "-16,-70 -26,-86 -40,-88"])
            Line(c, crack, 2.4f, InkC.A(.6f), .05f, .5f);
        foreach (var (x, y, turn) in ((float, float, float)[])[(-30, -15, -8), (22, -17, 12), (-4, -12, 3), (40, -12, -14)]) // what has come out
            At(c, x, y, 1, () => Box(c, -9, -5, 9, 5, Hex("#A8A294"), 2), 1, turn);
        // One path for outlines, clip and filling, so that the edges can't drift apart. It is
        // freed when the method ends.
        using var hole = Sp(Hole, closed: true);
        // Of the ink, 2 are left around the grey. The inner half of both lines disappears under
        // the dark filling.
        Outline(c, hole, 13, InkC, 4, 1.6f);
        Outline(c, hole, 9, Hex("#C9C3B2"), 4, 1.6f);
        c.Save();
        c.ClipPath(hole, SKClipOperation.Intersect, antialias: true);
        Fill(c, hole, InkC);
        var who = new Body(c, Portraits.RandomLook.Create(5, woman: false, 44), StandingPoses.All["stand"], looksRight: false);
        // Moves the figure until the eyes are at -55, near the middle of the hole, however tall it
        // is. With eyes at -120 it would go down by 65. The body has to be made first, since its
        // eyes are asked for before it is painted.
        At(c, 0, -55 - who.Eyes.Y, 1, who.Paint);
        c.Restore();
        // Once more over the edge, without the clip: it covers the seam where the figure was cut
        // off.
        Outline(c, hole, 3.6f, InkC, 4, .8f);
    }

    /// <summary>He sits on it. He has been here four times.</summary>
    static void WallThief(SKCanvas c)
    {
        const float top = -126;
        Shadow(c, 152);
        Box(c, -150, top, 150, 0, Scenery.Pigments.Wall, 2.8f);
        Box(c, -150, -16, 150, 0, Hex("#A9A598"), 2.2f);
        // Fifteen tiles, 20.5 apart, from -145 to 142, standing on the top of the wall.
        for (int i = 0; i < 15; i++)
            At(c, -145 + i * 20.5f, top, 1, () => Shape(c, "-10,2! -6,-12! 6,-12! 10,2!", RoofTile, 2));
        // Last, and 8 above the wall: the tiles are 12 high, so he sits down into them.
        At(c, 0, top - 8, .9f, () => new Body(c, Portraits.RandomLook.Create(11, woman: false, 52), MoodPoses.All["floor"], looksRight: false).Paint());
    }

    /// <summary>Two who are new, each with a bowl: it is cool outside, they say.</summary>
    static void OnThreshold(SKCanvas c) => At(c, 0, -26, 1, () => // as near to the door as it is
    {
        Shape(c, "-92,0! -92,-20! 92,-20! 92,0!", Wood, 2.6f);
        Line(c, "-80,-12 -10,-10 78,-12", 1.8f, InkC.A(.4f), .1f, .3f);
        // The with makes a changed copy, and the pose in the shared table keeps what it has under
        // it. Here the threshold is the seat.
        var eating = RestingPoses.All["eat"] with { Under = null };
        foreach (int side in (int[])[-1, 1])
            At(c, side * 42, 4, 1.1f, () => new Body(c, Portraits.RandomLook.Create(side + 8, woman: side > 0, 27), eating, looksRight: side < 0).Paint());
    });

    /// <summary>Whoever shuts it has to stand there until morning.</summary>
    static void BurstingStore(SKCanvas c)
    {
        Shadow(c, 128);
        Box(c, -122, -168, 122, 0, Scenery.Pigments.Wall, 2.8f);
        Shape(c, "-146,-160! -112,-208! 112,-208! 146,-160!", RoofTile, 3);
        for (int i = 0; i < 13; i++)
            Line(c, [-102 + i * 17, -206, -130 + i * 21.6f, -163], 1.8f, InkC.A(.35f), .05f, .1f, i);
        Box(c, -72, -142, 72, 0, InkC, 3);
        // From the bottom row upwards, so that a sack lies over the ones that carry it. Rows are
        // 32 apart and shifted by 3 to the left and to the right in turn: the lowest has its sacks
        // at -49, -3 and 43, the next at -43, 3 and 49.
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 3; i++)
                At(c, -46 + i * 46 + (row % 2 * 2 - 1) * 3, -2 - row * 32, 1, () => StackedSack(c, i * 5 + row * 3), 1, (i - 1) * 3);
        foreach (int side in (int[])[-1, 1]) // they were shut, yesterday
        {
            // Whole numbers, so plain interpolation can't bring a decimal comma into a path in
            // which the comma parts x from y. The paths with fractions go through P.
            Shape(c, $"{side * 72},-142! {side * 112},-134! {side * 112},9! {side * 72},0!", Wood, 3);
            Line(c, [side * 92, -136, side * 92, 3], 2, InkC.A(.5f), 0, 0);
            Spot(c, side * 105, -62, 4.6f, InkC);
            Spot(c, side * 105, -62, 3, Gold);
        }
        // These two come after the leaves and stand lower than the sill: they have rolled out
        // already.
        At(c, -34, 11, 1, () => StackedSack(c, 4), 1, -7);
        At(c, 38, 12, 1, () => StackedSack(c, 9), 1, 12);
    }

    /// <summary>One of two, taken off its hinges. Its bar lies on it, in two halves.</summary>
    static void GateLeaf(SKCanvas c)
    {
        Shadow(c, 92);
        // The same leaf, darker and up to 6 lower. What shows below the next shape is its
        // thickness.
        Shape(c, "-96,2! -64,-38! 92,-36! 78,6!", Mix(Hex("#8A4A36"), InkC, .35f), 2.4f);
        Shape(c, "-96,-4! -64,-42! 92,-40! 78,0!", Hex("#8A4A36"), 2.8f);
        foreach (string gap in (string[])["-88,-13 80,-9", "-79,-23 84,-20", "-71,-33 88,-30"])
            Line(c, gap, 1.8f, InkC.A(.5f), .02f, .02f);
        foreach (var (x, lean) in ((float, float)[])[(-66, 7), (66, 2.6f)])
            for (int i = 0; i < 4; i++)
                Oval(c, x + i * lean, -7 - i * 9.4f, 3.4f, 2.2f, Gold);
        Oval(c, 6, -14, 6, 3.6f, InkC);
        Oval(c, 6, -14, 3.6f, 2, Gold);
        foreach (string half in (string[])["-52,-24 -12,-31", "2,-27 46,-20"])
            Beam(c, half, 10, 6.6f, Straw, .02f, .02f);
        Shape(c, "-14,-35! -4,-36! -10,-32! -3,-30! -12,-27!", Straw, 1.4f); // where it broke
        Shape(c, "4,-31! -6,-29! 1,-27! -5,-24! 3,-23!", Straw, 1.4f);
    }

    /// <summary>One string of it, from the beam.</summary>
    static void GarlicAtGate(SKCanvas c)
    {
        Beam(c, "0,-150 1,-128 0,-76", 5, 3, Straw, .05f, .1f);
        for (int i = 0; i < 8; i++)
        {
            // Bulbs go left and right in turn, each 6.4 lower than the last. On one side that is
            // 12.8 from bulb to bulb, and a bulb is 13 high, so the string has no gaps.
            float x = i % 2 == 0 ? -5 : 5, y = -124 + i * 6.4f;
            Shape(c, P($"{x},{y - 7}! {x - 7},{y - 1} {x - 6},{y + 5} {x},{y + 6} {x + 6},{y + 5} {x + 7},{y - 1}"), Hex("#F7F0E2"), 1.7f);
            Line(c, [x, y - 5, x - 2, y, x - 1, y + 4], 1.3f, Hex("#B98AA0"), .2f, .4f, i);
        }
        foreach (string end in (string[])["0,-72 -5,-62", "0,-72 1,-60", "0,-72 6,-63"])
            Line(c, end, 2, Straw, .05f, .6f);
    }

    /// <summary>More than others have.</summary>
    static void BaconAtGate(SKCanvas c)
    {
        for (int i = 0; i < 7; i++)
        {
            // The foot is measured from the top, so a strip stays between 36 and 43 long, wherever
            // it begins.
            float x = -54 + i * 18, top = -136 + 4 * Hash(i * 3), foot = top + 36 + 7 * Hash(i * 7);
            // The string ends 3 below the top of the strip, which is painted over it.
            Line(c, [x, -150, x, top + 3], 2, Straw, 0, 0);
            Shape(c, P($"{x - 5},{top}! {x + 5},{top - 1}! {x + 6},{foot - 4}! {x + 1},{foot}! {x - 5},{foot - 1}!"), Hex("#8E3F2E"), 1.7f);
            foreach (float fat in (float[])[-2, 2])
                Line(c, [x + fat, top + 4, x + fat, foot - 5], 1.9f, Hex("#EBC9A4"), .1f, .2f, i);
        }
    }

    /// <summary>Beside somebody's pillow, as crooked as the one that he has in mind.</summary>
    static void ChopstickGate(SKCanvas c)
    {
        Shadow(c, 62);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 58, 1, side * 58, -24, 8, Wood);
        Box(c, -68, -32, 68, -22, plank, 2.6f);
        Box(c, -66, -38, 66, -31, Hex("#6B86A0"), 2);
        // At .56 the pillow and the gate take up about 82 of the bed's 136, and they stand on its
        // cover at -38.
        At(c, 4, -38, .56f, () => PillowAndGate(c));
    }

    static void PillowAndGate(SKCanvas c)
    {
        Shape(c, "-84,0! -86,-16 -76,-24 -22,-24 -16,-15 -18,0!", Hex("#E4DAC4"), 3);
        Line(c, "-74,-5 -50,-8 -28,-5", 2.4f, InkC.A(.4f), .2f, .4f);
        // Two posts, two crossbeams and two short pieces between those. The doors come afterwards,
        // and the bar last, in two pieces with a gap from 28 to 32.
        foreach (string stick in (string[])["8,0 5,-42", "50,0 53,-40", "-2,-38 62,-45", "2,-49 57,-54", "15,-43 16,-52", "42,-45 43,-53"])
            Beam(c, stick, 6, 3.4f, Hex("#B5683C"), .02f, .1f);
        foreach (string door in (string[])["14,-2 12,-36", "20,-2 19,-36", "26,-2 26,-37", "34,-2 35,-38", "40,-2 42,-38", "46,-2 48,-38"])
            Line(c, door, 3.2f, Hex("#D9A66A"), .02f, .1f);
        Line(c, "12,-21 28,-22", 3, InkC, 0, 0);
        Line(c, "32,-22 49,-21", 3, InkC, 0, 0);
    }
}
