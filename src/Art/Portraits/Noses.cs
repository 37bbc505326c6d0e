/*
 * Paints the nose of one sprite as soft shade and light with two or three ink lines on top, from a
 * table for men and another for women. Only sex and style decide the picture: Paint doesn't read
 * age or tone, which agrees with PartLists.Aged having no older nose. Knows must have accepted the
 * name before Paint looks its style up.
 */
using static Songfeng.Art.Portraits.Strokes;

namespace Songfeng.Art.Portraits;

static class Noses
{
    /// <param name="Ridge">From the bridge round the tip on the lighted side.</param>
    /// <param name="Wing">The far nostril.</param>
    /// <param name="Base">Under the tip.</param>
    /// <param name="Flush">How red the tip is.</param>
    readonly record struct Shape(string Ridge, string Wing, string? Base, float Width, float Flush = 0);

    /// <summary>
    /// Coordinates are around the point to which Paint moves, y downwards. Styles of the same name
    /// in the two tables have strokes of their own, so a change to one doesn't carry over to the
    /// other, and flat, bulb and broken exist for men alone.
    /// </summary>
    static readonly Dictionary<string, Shape> men = new()
    {
        ["straight"] = new("-7,-22 -11,2 -17,18 -13,28 -4,31", "13,17 18,25 12,31", "-1,30 5,27 10,31", 2.3f),
        ["hook"] = new("-6,-28 -15,-10 -17,8 -20,24 -12,33 -4,33", "12,17 18,25 11,31", "-2,33 4,29 9,31", 2.6f),
        ["broad"] = new("-9,-10 -15,8 -22,20 -17,30 -5,32", "16,14 24,24 16,32", "-3,32 5,28 13,32", 2.4f, .18f),
        ["small"] = new("-8,4 -14,17 -11,26 -3,28", "11,18 15,24 10,28", null, 2),
        ["long"] = new("-6,-30 -10,0 -17,24 -13,34 -4,37", "12,22 17,30 11,36", "-2,36 4,33 9,36", 2.3f),
        ["flat"] = new("-12,8 -21,19 -18,28 -8,30", "15,13 25,22 18,30", "-7,30 4,27 15,30", 2.3f),
        ["bulb"] = new("-8,-6 -12,6 -21,15 -20,28 -9,34 1,33", "13,16 21,24 14,32", "1,33 7,30 12,32", 2.5f, .42f),
        ["broken"] = new("-5,-26 -14,-14 -8,0 -16,16 -13,28 -4,31", "13,17 19,25 12,31", "-1,30 5,27 10,31", 2.6f),
        ["upturned"] = new("-7,-14 -9,4 -18,13 -16,24 -7,27", "12,14 18,21 12,28", "-6,26 0,29 8,27", 2.2f),
    };

    static readonly Dictionary<string, Shape> women = new()
    {
        ["fine"] = new("-6,-18 -9,4 -14,18 -10,27 -3,29", "11,18 15,25 10,29", "0,28 5,26 8,29", 2),
        ["small"] = new("-8,6 -13,17 -10,26 -3,28", "11,18 15,24 10,28", null, 2),
        ["straight"] = new("-7,-22 -11,2 -16,18 -12,28 -4,30", "12,17 16,25 11,30", "-1,29 5,27 9,30", 2.1f),
        ["long"] = new("-6,-28 -9,2 -15,23 -11,33 -4,35", "11,22 15,29 10,34", "-1,34 4,32 8,34", 2.1f),
        ["upturned"] = new("-7,-10 -8,6 -16,14 -14,24 -6,26", "11,15 15,21 10,27", "-5,25 0,28 7,26", 2),
        ["broad"] = new("-9,0 -14,11 -20,20 -15,29 -5,30", "14,15 21,23 14,30", "-4,30 4,27 11,30", 2.1f, .12f),
        ["hook"] = new("-6,-26 -13,-9 -14,8 -17,22 -11,30 -4,31", "11,17 16,25 10,30", "-2,31 4,28 8,30", 2.2f),
        ["round"] = new("-9,8 -17,16 -16,26 -7,30 2,29", "12,17 17,23 11,29", "2,29 6,27 10,29", 2.1f, .14f),
    };

    public static IEnumerable<string> Styles(bool woman) => (woman ? women : men).Keys;

    public static bool Knows(PartName part) => (part.Woman ? women : men).ContainsKey(part.Style);

    public static void Paint(SKCanvas c, PartName part)
    {
        // Throws for a style that the table of this sex lacks.
        var shape = (part.Woman ? women : men)[part.Style];
        float size = part.Woman ? .86f : 1.04f;
        c.Save();
        // Enlarged by PartPictures, this point comes to about 237,272 in the portrait, next to the
        // middle that PortraitLayers.Middle gives for the nose, 238,272. The two have to move
        // together.
        c.Translate(245, 250);
        // This scales the line widths too, so a woman's nose is smaller and also finer in line.
        c.Scale(size);
        Fill(c, "-9,-42 -13,8 -2,32 17,30 10,12 4,-34", Tones.Shade.A(.30f), 4);
        Glow(c, -1, -4, 6, 32, SKColors.White.A(.38f));
        // Most noses have no flush. For a man's bulb the opacity becomes .42 * 1.5 = .63, so a
        // Flush above two thirds would exceed 1.
        if (shape.Flush > 0)
            Glow(c, -4, 21, 21, 16, Hex("#C8503C").A(shape.Flush * 1.5f));
        Glow(c, -6, 19, 5, 4, SKColors.White.A(.4f));
        float ink = part.Woman ? .76f : .86f;
        // The lines come after shade and glow, which would otherwise dull them.
        Line(c, shape.Ridge, shape.Width, Tones.Line.A(ink), .5f, .2f);
        Line(c, shape.Wing, shape.Width * .95f, Tones.Line.A(ink));
        // Both noses called small have no base.
        if (shape.Base is not null)
            Line(c, shape.Base, shape.Width * .8f, Tones.Line.A(ink * .85f));
        c.Restore();
    }
}
