/*
 * Draws stoves, lanterns, lamps, smoke and firewood on an SKCanvas, and lists them by name in one
 * table. Bodies, openings, flames and frames are laid over each other from back to front, so a
 * glow painted later would veil what it should only surround. Some scenes are built from others:
 * DiceInStove paints on top of Stove, and SmallStove sets a shrunken pot on its plate. LitLantern
 * and HalfLog each serve two entries through an extra parameter. Paths made inside a method are
 * released there by using.
 */
using static Songfeng.Art.Places.Furniture;

namespace Songfeng.Art.People;

/// <summary>Fire and light, and the wood for it.</summary>
static partial class BesidePeople
{
    /// <summary>
    /// LitLantern and HalfLog take a second parameter, so they can't be named here as plain methods
    /// like the others; a lambda fills it in. An optional parameter doesn't help, since a method
    /// group ignores its default.
    /// </summary>
    static readonly Thing[] fires =
    [
        new("stove", 120, 92, Stove), new("dice-in-stove", 120, 150, DiceInStove), new("small-stove", 90, 130, SmallStove), new("furnace", 112, 95, Furnace),
        new("lit-lantern", 90, 90, static c => LitLantern(c)), new("dim-lantern", 90, 90, static c => LitLantern(c, isDim: true)),
        new("lamp-out", 90, 190, LampOut), new("woodpile", 250, 150, Woodpile), new("frozen-wood", 132, 92, FrozenWood),
        new("far-smoke", 130, 160, FarSmoke), new("north-lantern", 90, 100, NorthLantern),
        new("torn-lantern", 90, 100, TornLantern), new("half-log", 120, 50, static c => HalfLog(c, 40)), new("long-log", 150, 50, static c => HalfLog(c, 60)),
    ];

    /// <summary>Somebody cooks, beyond the hills.</summary>
    static void FarSmoke(SKCanvas c)
    {
        // The same path twice: a broad faint stroke, then a narrow, denser one on it, so the smoke
        // is thicker in its middle.
        foreach (var (wide, ink) in ((float, float)[])[(15, .3f), (8, .45f)])
            Line(c, "0,0 -7,-28 6,-58 -4,-88 20,-112 46,-126", wide, Mix(InkC, Cream, .25f).A(ink), .7f, .5f, 3, 1, 2.4f);
    }

    /// <summary>It listens.</summary>
    static void Stove(SKCanvas c)
    {
        Shadow(c, 48);
        Shape(c, "-44,0! -40,-58! 40,-58! 44,0!", Hex("#B98A68"), 2.8f);
        // Nine brick joints in three rows, by whole-number division: i % 3 is the column, i / 3
        // the row, and the middle row is pushed 8 to the right. So i = 4 runs from x -2 to 14 at
        // height -32.
        for (int i = 0; i < 9; i++)
            Line(c, [-34 + i % 3 * 24 + i / 3 % 2 * 8, -48 + i / 3 * 16, -18 + i % 3 * 24 + i / 3 % 2 * 8, -48 + i / 3 * 16], 1.8f, InkC.A(.3f), .1f, .1f, i);
        // The fire comes before the plate, so whatever reaches up to -56 disappears behind it.
        Fire(c, 0, 0, 22);
        Box(c, -48, -68, 48, -56, Hex("#8E7A68"), 2.6f);
    }

    /// <summary>They have rolled for the last time.</summary>
    static void DiceInStove(SKCanvas c)
    {
        Stove(c);
        // Each path ends some 15 above the die it belongs to and is typed in by hand. Whoever
        // moves a die has to move the end of its path as well.
        foreach (var (x, y, turn, way) in ((float, float, float, string)[])
                 [(-9, -20, 24, "4,-96 -16,-72 -14,-36"), (10, -36, -32, "22,-98 20,-74 13,-50")])
        {
            Line(c, way, 2.6f, InkC.A(.6f), .6f, .1f);
            At(c, x, y, 1, () => Item(c, "die_1", 0, 8, 16), 1, turn);
        }
    }

    /// <summary>There is always something on it.</summary>
    static void SmallStove(SKCanvas c)
    {
        Shadow(c, 34);
        Shape(c, "-32,0! -28,-44! 28,-44! 32,0!", Hex("#A06A48"), 2.8f);
        Fill(c, "-15,0! -15,-16 0,-27 15,-16 15,0!", Hex("#2E221C"));
        Fire(c, 0, 0, 13);
        // The pot's own ground is set at -42, two units below the upper edge of the stove at -44,
        // so no gap shows between them.
        At(c, 0, -42, .55f, () => BigPot(c, hasLid: true));
    }

    /// <summary>Whoever works at it looks nowhere else.</summary>
    static void Furnace(SKCanvas c)
    {
        Oval(c, 0, -26, 50, 32, Hex("#FFB45A").A(.35f), 8);
        Shadow(c, 46);
        Shape(c, "-46,0! -44,-46 -34,-66 -14,-74! 14,-74! 34,-66 44,-46 46,0!", Hex("#7C726A"), 2.8f);
        foreach (string seam in (string[])["-45,-24 -28,-24", "28,-24 45,-24", "-42,-48 -24,-52", "24,-52 42,-48", "-6,-74 -7,-60", "10,-74 11,-61"])
            Line(c, seam, 2, InkC.A(.5f), .05f, .05f);
        // The mouth is dark first, then holds an orange flame and a pale one in that. Their half
        // widths of 25, 20 and 12 leave a border of each layer visible.
        Shape(c, "-25,0! -25,-30 -14,-48 0,-52 14,-48 25,-30 25,0!", Hex("#3A241C"), 2.4f);
        Fill(c, "-20,0! -21,-20 -14,-26 -12,-38 -2,-28 4,-44 9,-28 17,-30 20,-16 20,0!", Hex("#E0642C"), 1);
        Fill(c, "-12,0! -13,-14 -5,-18 0,-30 6,-17 13,-14 12,0!", Hex("#FFD98A"), 1);
        // It starts inside the mouth and ends at 62, beyond the wall at 46, so it has to come
        // after both. The ink is 3 wider than the glowing stroke on the same path, which leaves an
        // edge of 1.5 on each side.
        Line(c, "12,-6 40,-12 62,-16", 8, InkC, .05f, .1f); // the iron that he means
        Line(c, "12,-6 40,-12 62,-16", 5, Hex("#F08A3C"), .05f, .1f);
    }

    /// <summary>Put down beside somebody for the night.</summary>
    static void LitLantern(SKCanvas c, bool isDim = false)
    {
        // isDim changes only the light and the paper: both glows fall from about half to a tenth
        // or less, and the flame becomes an ember. Handle and frame stay the same, so the two
        // lanterns match in outline.
        Oval(c, 0, 0, 40, 9, Hex("#FFC46A").A(isDim ? .1f : .55f), 6);
        Oval(c, 0, -24, 36, 36, Hex("#FFB45A").A(isDim ? .08f : .5f), 10);
        Line(c, "-15,-44 -13,-62 0,-68 13,-62 15,-44", 3.4f, InkC, 0, 0); // its handle
        Box(c, -16, -42, 16, -3, Hex(isDim ? "#6E5A50" : "#F6C76E"), 2.6f);
        // The ember lies at x = 7 and reaches from 4 to 10, clear of the middle bar, which is
        // painted later. The full flame is 18 wide, and that bar is only 2 wide so as not to hide
        // it.
        if (isDim)
            Oval(c, 7, -9, 3, 4, Hex("#FFB45A"), 1.4f);
        else
            Oval(c, 0, -20, 9, 13, Hex("#FFF3C4"), 4);
        foreach (float x in (float[])[-16, 0, 16])
            Beam(c, x, -43, x, -2, x == 0 ? 2 : 5, Wood);
        foreach (float y in (float[])[-44, 0])
            Beam(c, -20, y, 20, y, 7, Wood);
    }

    /// <summary>Of its four sides one has no paper: whoever comes from there sees the flame itself. It hangs from its top.</summary>
    static void NorthLantern(SKCanvas c)
    {
        Oval(c, 16, -36, 34, 34, Hex("#FFC46A").A(.5f), 10);
        Line(c, "1,-86 1,-74", 3, InkC, 0, 0);
        // One looks at a corner: two sides meet at x = 1, the papered one on the left with its
        // ribs, the open one on the right with the candle. The glow is centred on 16 for the same
        // reason.
        Shape(c, "-25,-58! 1,-64! 1,-2! -25,-9!", Hex("#D98F4A"), 2.6f);
        Line(c, "-12,-60 -12,-6", 2, InkC.A(.6f), 0, 0);
        Line(c, "-24,-34 0,-34", 2, InkC.A(.6f), 0, 0);
        Shape(c, "1,-64! 27,-58! 27,-9! 1,-2!", Hex("#FFE7A6"), 2.6f);
        Box(c, 10, -22, 18, -7, Cream, 1.8f);
        Shape(c, "14,-46 19,-34 17,-25! 11,-25! 9,-34", Hex("#F07A2E"), 1.4f);
        Oval(c, 14, -30, 2.6f, 4.6f, Hex("#FFF6D2"));
        // The bars cover the seams between the sides, and the roof, coming after them, covers
        // their upper ends and the end of the cord.
        foreach (string frame in (string[])["-25,-58 -25,-9", "1,-64 1,-2", "27,-58 27,-9", "-25,-9 1,-2 27,-9"])
            Line(c, frame, 5, Wood, 0, 0);
        Shape(c, "-31,-57! 1,-76! 33,-57! 1,-65!", Wood, 2.6f);
        foreach (string ray in (string[])["34,-46 48,-52", "35,-34 52,-34", "34,-22 48,-16"])
            Line(c, ray, 3, Hex("#FFE7A6"), .1f, .6f);
    }

    /// <summary>Up to the sill, as one does before the first north wind.</summary>
    static void Woodpile(SKCanvas c)
    {
        Shadow(c, 112);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 108, 2, side * 108, -128, 8, Wood);
        // Rows of ten and nine logs take turns, 57 in all. An odd row is shifted by 10, about half
        // the 20.4 between two logs, so each of its logs lies in a hollow of the row below.
        for (int row = 0; row < 6; row++)
            for (int i = 0; i < 10 - row % 2; i++)
            {
                float x = -92 + i * 20.4f + row % 2 * 10, y = -11 - row * 19, r = 9.6f + 1.4f * Hash(i * 3 + row);
                Oval(c, x, y, r + 1.6f, r + 1.6f, InkC);
                Oval(c, x, y, r, r, Mix(Hex("#E0BE8C"), Wood, .35f * Hash(i * 7 + row * 5)));
                using var ring = OvalPath(x, y, r * .5f, r * .5f);
                Outline(c, ring, 1.4f, InkC.A(.4f), i + row, .4f);
            }
    }

    /// <summary>In one piece. Two logs have come off.</summary>
    static void FrozenWood(SKCanvas c)
    {
        Shadow(c, 54);
        // Rows of four, three and two; the shift of 11 is half the spacing, so the heap narrows
        // evenly on both sides.
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 4 - row; i++)
            {
                float x = -33 + row * 11 + i * 22, y = -12 - row * 19;
                Oval(c, x, y, 11, 10.4f, InkC);
                Oval(c, x, y, 9, 8.4f, Hex("#D9B98A"));
                using var ring = OvalPath(x, y, 4.4f, 4);
                Outline(c, ring, 1.6f, Wood, 2);
            }
        // The ice is translucent and comes after the logs, so they show through it. Gleams and
        // cracks belong on the ice, and the snow comes last to hide its foot.
        Shape(c, "-56,1! -60,-22! -40,-58! -8,-72! 26,-66! 52,-34! 58,1!", Hex("#BFDCE6").A(.62f), 2.8f);
        Fill(c, "-50,-6 -48,-24 -34,-50 -26,-50 -40,-24 -42,-4!", SKColors.White.A(.7f), 1.4f);
        Fill(c, "30,-54 42,-36 46,-16 38,-18 34,-36 24,-52!", SKColors.White.A(.5f), 1.4f);
        foreach (string crack in (string[])["-6,-71 -2,-56 -10,-46", "52,-32 38,-30 32,-20"])
            Line(c, crack, 2, InkC.A(.5f), .05f, .5f);
        Fill(c, "-70,3 -54,-7 -30,-3 -6,-8 20,-3 44,-8 70,3 40,7 -40,7", Hex("#FBFAF4"), 1.4f); // snow has drifted against it
    }

    /// <summary>Below its paper there was another one, and somebody's name.</summary>
    static void TornLantern(SKCanvas c)
    {
        Box(c, -30, -62, 30, 0, Cream, 2.6f);
        Letters.Write(c, "商半亮", 0, -20, 17, InkC, SKTextAlign.Center, bold: true);
        // What is left of the outer paper keeps to the top edge and the lower left corner; the
        // name between them has to stay readable.
        foreach (string torn in (string[])["-30,-62! 30,-62! 28,-50! 16,-44 8,-50! -4,-42 -14,-48! -22,-40 -30,-44!", "-30,0! -30,-14! -22,-8 -16,-3! -14,0!"])
            Shape(c, torn, Hex("#D98F4A"), 2);
        foreach (float x in (float[])[-30, 30])
            Line(c, [x, -62, x, 0], 5, Wood, 0, 0);
        foreach (float y in (float[])[-64, 0])
            Beam(c, -34, y, 34, y, 7, Wood);
        Line(c, "-12,-66 0,-78 12,-66", 3, InkC, 0, 0);
    }

    /// <summary>It lies across. In the first year it has room for two; each year somebody burns a piece of it.</summary>
    static void HalfLog(SKCanvas c, float half)
    {
        // half is half the length of the trunk, and everything else follows from it. With 40 the
        // bark reaches from -46 to 40 and the cut face is centred on 33; with 60 it reaches from
        // -66 to 60, and the face is centred on 53.
        Shadow(c, half + 2);
        float end = half - 7;
        Shape(c, P($"{-half},1! {-half - 6},-15 {1 - half},-32! {end - 1},-34! {half},-17 {end - 1},1!"), Mix(Wood, InkC, .2f), 2.8f);
        // from and to are shares of half, so the grain stretches with the log: at 40 the first
        // line runs from -37.2 to 9.6.
        foreach (var (from, to, y) in ((float, float, float)[])[(.93f, .24f, -25), (.96f, .6f, -12), (.66f, .5f, -4)])
            Line(c, [-half * from, y, 0, y - 1.5f, half * to, y + .5f], 1.8f, InkC.A(.45f), .1f, .4f);
        Oval(c, end, -16.5f, 9.4f, 18, InkC);
        Oval(c, end, -16.5f, 7.4f, 15.6f, Hex("#D9B98A"));
        using var ring = OvalPath(end, -16.5f, 3.6f, 8);
        Outline(c, ring, 1.5f, Wood, 2);
    }

    /// <summary>On its pole, and the wick still smokes.</summary>
    static void LampOut(SKCanvas c)
    {
        Shadow(c, 16);
        Beam(c, -20, 2, -20, -134, 7, Wood);
        Beam(c, -24, -130, 8, -132, 6, Wood);
        Line(c, "2,-130 2,-116", 2.4f, InkC, 0, 0);
        Shape(c, "-14,-112! -22,-92 -14,-70! 18,-70! 26,-92 18,-112!", Hex("#B9AE98"), 2.8f);
        foreach (string rib in (string[])["-4,-112 -8,-92 -4,-70", "8,-112 12,-92 8,-70"])
            Line(c, rib, 1.8f, InkC.A(.5f), 0, 0);
        // The two caps hide the cut edges of the paper at -112 and -70, and the upper one also the
        // end of the cord. The smoke starts just above it, at -120.
        foreach (float y in (float[])[-114, -68])
            Box(c, -14, y - 4, 18, y + 4, InkC, 1);
        Line(c, "4,-120 -4,-136 12,-150 2,-166 14,-182", 5, Cream.A(.7f), .5f, .7f);
    }
}
