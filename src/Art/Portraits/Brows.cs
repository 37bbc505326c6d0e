/*
 * Paints one eyebrow at a time onto a face. The style picks a shape from the men's or the women's
 * table, the age picks the ink, and the layer decides the side; Paint then moves the canvas, draws
 * the stroke and lets Hairs set single hairs along the same path. Ask Knows first, as Paint throws
 * on a style that the table lacks.
 */
namespace Songfeng.Art.Portraits;

/// <summary>Eyebrows, drawn from the inner end at -25 to the outer one at 29 of their own space.</summary>
static class Brows
{
    /// <param name="Hairs">Single hairs that stand out from the stroke.</param>
    readonly record struct Shape(string Points, float Width, float Head = .25f, float Tail = .55f, int Hairs = 0);

    /// <summary>
    /// A name may stand in both tables with different shapes, as "thin" and "flat" do, so a style
    /// means something only together with the sex.
    /// </summary>
    static readonly Dictionary<string, Shape> men = new()
    {
        ["sword"] = new("-25,7 -8,1 12,-6 30,-9", 8.6f, Hairs: 12),
        ["flat"] = new("-25,3 -6,-1 14,-2 29,4", 8.8f, .25f, .5f, 12),
        ["bushy"] = new("-26,4 -8,-4 12,-7 30,3", 12, .25f, .45f, 20),
        ["thin"] = new("-23,4 -6,-3 12,-5 28,2", 5, .3f, .6f),
        ["sad"] = new("-24,-4 -6,-6 12,-2 28,7", 7, .25f, .6f, 9),
        ["long"] = new("-24,4 -6,-5 14,-6 30,4 35,18", 8.5f, .25f, .6f, 14),
        ["angry"] = new("-26,11 -12,3 8,-7 29,-6", 10.5f, .2f, .5f, 16),
        ["peaked"] = new("-24,7 -4,-2 12,-10 20,-6 31,3", 8, .25f, .5f, 12),
        ["short"] = new("-22,3 -8,-3 8,-4 18,0", 11, .3f, .4f, 14),
        ["split"] = new("-25,6 -8,0 12,-6 30,-6", 8.6f, Hairs: 12),
        ["wild"] = new("-26,6 -8,-2 10,-8 28,-6 37,-14", 10, .22f, .5f, 24),
    };

    static readonly Dictionary<string, Shape> women = new()
    {
        ["willow"] = new("-23,5 -6,-3 12,-7 30,-1", 5.2f, .35f, .65f),
        ["arch"] = new("-23,6 -4,-5 13,-9 30,0", 5.6f, .35f, .65f),
        ["soft"] = new("-23,2 -5,-3 12,-4 28,2", 5.8f, .35f, .6f),
        ["hero"] = new("-24,7 -6,0 14,-6 31,-8", 6.6f, .3f, .6f, 7),
        ["thin"] = new("-22,3 -4,-6 12,-7 29,1", 3.2f, .35f, .6f),
        ["flat"] = new("-23,1 -4,-2 14,-2 29,1", 6.8f, .3f, .5f, 5),
        ["moth"] = new("-18,1 -6,-6 8,-8 18,-5", 9.5f, .45f, .5f),
        ["knit"] = new("-24,-3 -8,-5 10,-3 28,5", 5.4f, .3f, .6f),
        ["hills"] = new("-25,6 -8,-1 8,-9 18,-7 32,4", 6.2f, .3f, .6f, 4),
        ["strong"] = new("-25,5 -6,-3 12,-7 30,0", 8, .25f, .55f, 11),
    };

    /// <summary>
    /// Indexed by the number of the age, so the order must follow that enum and an age above 3
    /// would throw.
    /// </summary>
    static readonly SKColor[] inks = [Hex("#2A2320"), Hex("#332B27"), Hex("#5A534D"), Hex("#A59E93")];

    public static IEnumerable<string> Styles(bool woman) => (woman ? women : men).Keys;

    public static bool Knows(PartName part) => (part.Woman ? women : men).ContainsKey(part.Style);

    public static void Paint(SKCanvas c, PartName part)
    {
        bool left = part.Layer == PortraitLayer.LEyebrow;
        var shape = (part.Woman ? women : men)[part.Style];
        var ink = inks[(int)part.Age];
        c.Save();
        // The right brow is told; the left is flipped and narrowed to .86. The outer end at 29
        // lands at 291 + 29 = 320 on the right and at 209 - 25 = 184 on the left.
        c.Translate(left ? 209 : 291, part.Woman ? 201 : 205);
        c.Scale(left ? -.86f : 1, 1);
        using var path = Sp(shape.Points);
        Line(c, path, shape.Width, ink.A(part.Woman ? .86f : .9f), shape.Head, shape.Tail, 3, .4f);
        if (shape.Hairs > 0)
            Hairs(c, path, shape, ink);
        // The scar is a skin-coloured line over stroke and hairs, so it comes last. It is drawn in
        // the flipped space, where x = 8 means about 202.
        if (part.Style == "split" && left)
            Line(c, "8,-16 12,-4 11,8", 3.6f, Hex("#D9A98C"), .2f, .2f);
        c.Restore();
    }

    static void Hairs(SKCanvas c, SKPath path, Shape shape, SKColor ink)
    {
        using var measure = new SKPathMeasure(path, forceClosed: false);
        using var paint = new SKPaint { IsAntialias = true, StrokeWidth = 1.2f, StrokeCap = SKStrokeCap.Round };
        for (int i = 0; i < shape.Hairs; i++)
        {
            // Hairs sit in the middle of equal slices, so none falls on the very ends. Their rise
            // shrinks to 40 percent towards the tail: from 3.6 to 1.4 for a width of 8.6.
            float t = (i + .5f) / shape.Hairs, length = 9 + 5 * Hash(i * 7 + 1), rise = shape.Width * .42f * (1 - t * .6f);
            // The tangent has length one, so multiplying it by length gives pixels along the brow.
            measure.GetPositionAndTangent(measure.Length * t, out var p, out var along);
            paint.Color = (i % 3 == 0 ? Mix(ink, SKColors.White, .25f) : ink).A(.9f);
            c.DrawLine(p.X, p.Y + rise * .5f, p.X + along.X * length, p.Y + along.Y * length - rise, paint);
        }
    }
}
