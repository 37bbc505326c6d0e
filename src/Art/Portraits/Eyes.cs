/*
 * Paints one eye per call, in a space of its own that Paint moves and scales into the face. Paint
 * takes the measures of the style from the table for men or women, then hands over to a closed-eye
 * painter, the patch or Open, which builds lids and lashes from the measures and calls Iris. These
 * painters rely on the transform that Paint sets and restores. The left eye is the same drawing
 * mirrored. Knows has to accept a part first, since Paint looks its style up unchecked.
 */
namespace Songfeng.Art.Portraits;

/// <summary>Eyes, drawn with the inner corner at -23 and the outer one at 23 of their own space.</summary>
static class Eyes
{
    /// <param name="Up">Height of the upper lid.</param>
    /// <param name="Low">Depth of the lower lid.</param>
    /// <param name="Tilt">How far the outer corner is raised.</param>
    /// <param name="Peak">Where the upper lid is highest: -10 towards the nose, 10 towards the temple.</param>
    /// <param name="Fold">Distance of the fold above the lid; 0 has none.</param>
    /// <param name="Hood">How much of the iris the lid covers.</param>
    /// <param name="Gaze">Where the eye looks, to the right of the picture.</param>
    /// <param name="Bag">Strength of the fold below.</param>
    /// <param name="Blush">Red paint towards the temple.</param>
    /// <param name="Glow">0 for nearly black eyes, 1 for amber ones.</param>
    readonly record struct Shape(
        float Up, float Low, float Tilt, float Iris, float Lash, float Peak = 0, float Fold = 6, float Hood = 0, float Gaze = 0, float Bag = 0,
        float Blush = 0, float Glow = .5f);

    /// <summary>
    /// The values follow the order of Shape's parameters: "sly" has Iris 8.6, Lash 4.2, Peak 7,
    /// Fold 7, Hood 2 and Gaze 7. The keys also decide what Styles offers and Knows accepts;
    /// "blind" and "patch" exist for men alone.
    /// </summary>
    static readonly Dictionary<string, Shape> men = new()
    {
        ["calm"] = new(10, 7, 2, 10, 3.8f),
        ["sharp"] = new(8, 4.8f, 6.5f, 9.2f, 4.6f, 4, Glow: .1f),
        ["round"] = new(13, 9, 0, 9, 3.8f, Glow: .7f),
        ["narrow"] = new(5, 3.2f, 2, 8, 4, 0, 0, Glow: 0),
        ["phoenix"] = new(8.4f, 5, 10, 9.4f, 4.6f, 6, 5, Glow: .2f),
        ["gentle"] = new(10.8f, 7.8f, -4, 10.6f, 3.8f, -2, Glow: .8f),
        ["tired"] = new(7.4f, 7, -6, 9.6f, 3.6f, -4, 8, 2.4f, 0, .7f),
        ["stern"] = new(7, 6, 4, 8.8f, 5.8f, -8, 4, 1.5f, 0, .4f, Glow: 0),
        ["sly"] = new(6.8f, 4, 5, 8.6f, 4.2f, 7, 7, 2, 7, Glow: .9f),
        ["bright"] = new(12.8f, 7.2f, 4, 11.8f, 4.4f, 2, Glow: 1),
        ["deep"] = new(8.4f, 6.2f, -1, 9.8f, 5, -6, 11, 0, 0, .6f, Glow: .2f),
        ["smile"] = default,
        ["shut"] = default,
        ["squeezed"] = default,
        ["aghast"] = new(18, 13, -3, 7.6f, 4.4f, Fold: 0, Glow: 0),
        ["blind"] = new(8.6f, 6, -1, 9.8f, 3.6f),
        ["patch"] = new(8.2f, 5, 5, 9.4f, 4.4f, 3),
    };

    static readonly Dictionary<string, Shape> women = new()
    {
        ["calm"] = new(10, 6.8f, 2, 10, 4),
        ["phoenix"] = new(8.6f, 5, 10, 9.6f, 4.9f, 6, 6, Blush: .5f, Glow: .1f),
        ["gentle"] = new(11.2f, 7.8f, -4.5f, 10.8f, 3.8f, -3, Glow: .8f),
        ["almond"] = new(10.8f, 5.6f, 5, 10.6f, 4.4f, 3, 5, Blush: .25f, Glow: .6f),
        ["sharp"] = new(7.4f, 4.2f, 7, 9, 5.2f, 6, 5, Glow: 0),
        ["narrow"] = new(5.4f, 3.6f, 3, 8.2f, 4.2f, 1, 0, Glow: .2f),
        ["dreamy"] = new(8, 7.4f, -1, 11, 5, 0, 10, 3, Blush: .2f, Glow: .7f),
        ["bright"] = new(11.8f, 6.4f, 4, 10.8f, 4.6f, 2, Glow: 1),
        ["sly"] = new(7, 4.4f, 7.5f, 9, 4.8f, 8, 7, 1.6f, 7, Blush: .45f, Glow: .9f),
        ["sad"] = new(9.6f, 7.6f, -7.5f, 10.2f, 3.8f, -7, 7, 0, -1, Glow: .4f),
        ["proud"] = new(7.2f, 7, 4, 9.8f, 5.4f, -3, 9, 2.8f, -5, Glow: .3f),
        ["tired"] = new(7.4f, 7, -4, 9.6f, 3.6f, -2, 8, 1.8f, 0, .6f),
        ["smile"] = default,
        ["shut"] = default,
        ["squeezed"] = default,
        ["aghast"] = new(18, 13, -3, 7.6f, 4.6f, Fold: 0, Glow: 0),
    };

    public static IEnumerable<string> Styles(bool woman) => (woman ? women : men).Keys;

    public static bool Knows(PartName part) => (part.Woman ? women : men).ContainsKey(part.Style);

    public static void Paint(SKCanvas c, PartName part)
    {
        bool left = part.Layer == PortraitLayer.LEye;
        // The left eye is .87 as wide as the other: a man's gets .9048 against 1.04.
        float width = (left ? .87f : 1) * (part.Woman ? 1.12f : 1.04f), height = part.Woman ? 1.06f : 1.08f;
        c.Save();
        // The translation comes first, so the scale acts about the eye's own centre. The negative
        // width turns x = -23, the inner corner, towards the nose on the left eye too.
        c.Translate(left ? 210 : 289, 229);
        c.Scale(left ? -width : width, height);
        // The closed styles also need an entry, though their measures are all zero and stay
        // unused: without one this lookup would throw.
        var shape = (part.Woman ? women : men)[part.Style];
        if (part.Style == "smile")
            Laughing(c, part);
        else if (part.Style == "shut")
            Shut(c, part);
        else if (part.Style == "squeezed")
            Squeezed(c);
        else if (part.Style == "patch" && left)
            Patch(c);
        else
            Open(c, part, shape, left);
        c.Restore();
    }

    static void Laughing(SKCanvas c, PartName part)
    {
        Line(c, "-23,3 -10,-5 4,-7 16,-4 26,3", 4.6f, Tones.Lash, .3f, .35f, 2, .2f);
        Line(c, "-15,8 0,4 16,7", 1.6f, Tones.Line.A(.5f), .4f, .4f);
        Line(c, "-17,-12 0,-17 20,-10", 1.5f, Tones.Line.A(.4f), .4f, .4f);
        if (part.Woman && part.Age < Ageing.Old)
            Line(c, "20,-1 27,-3 32,-7", 2, Tones.Lash, .1f, .6f);
    }

    static void Shut(SKCanvas c, PartName part)
    {
        Line(c, "-24,1 -11,7 3,8.5 15,6.5 26,0", 4.4f, Tones.Lash, .3f, .35f, 2, .2f);
        Line(c, "-17,-8 0,-12 19,-7", 1.6f, Tones.Line.A(.45f), .4f, .4f);
        // Each lash starts at the lid and runs outwards and down: 16 gives a stroke from 16,4.2 to
        // 21,7.16.
        foreach (float lash in (float[])(part.Woman ? [8, 16, 23] : [16]))
            Line(c, [lash, 7.4f - lash * .2f, lash + 5, 11 - lash * .24f], 1.9f, Tones.Lash, .1f, .6f);
    }

    /// <summary>With pain.</summary>
    static void Squeezed(SKCanvas c)
    {
        Line(c, "27,-13 4,-5 -19,2", 6.4f, Tones.Lash, .25f, .5f);
        Line(c, "26,14 4,7 -19,2", 5.4f, Tones.Lash, .25f, .5f);
        Line(c, "-29,-12 -25,-2 -30,9", 2.2f, Tones.Line.A(.7f), .4f, .4f);
    }

    static void Patch(SKCanvas c)
    {
        // The strap comes first so that the patch covers its middle. Only the mirrored left eye
        // gets here, so negative x leads across the brow to the right side of the picture.
        Line(c, "38,12 0,-4 -44,-34 -92,-50 -134,-54", 4.2f, Tones.Line, 0, 0);
        using var patch = Sp("-25,-9 -2,-17 25,-11 27,6 8,21 -14,18 -27,6", closed: true);
        Wash(c, patch, Hex("#4A3A33"), .5f, 5, .3f);
        Line(c, "-20,-5 0,-11 21,-6", 1.5f, Hex("#9B7F6B").A(.7f), .3f, .3f);
        Outline(c, patch, 2.4f, Tones.Line);
    }

    static void Open(SKCanvas c, PartName part, Shape s, bool left)
    {
        float up = s.Up, low = s.Low, tilt = s.Tilt;
        if (part.Age == Ageing.Old)
        {
            // Age lowers the upper lid and the outer corner: "sharp" goes from 8 to 6.4 and its
            // tilt from 6.5 to 4.
            up *= .8f;
            tilt -= 2.5f;
        }
        // The opening and the lash line share these three points, so the lashes stay on the edge
        // of the lid. Up 10, tilt 2 and peak 0 give -13,-6.8 3,-10 17,-6.04.
        string upper = P($"{-13 + s.Peak * .3f},{-up * .68f} {3 + s.Peak},{-up} 17,{-up * .52f - tilt * .42f}");
        using var opening = Sp(P($"-23,5! {upper} 24,{2 - tilt}! 15,{low * .8f - tilt * .3f} -1,{low} -14,{low * .85f}"), closed: true);
        if (s.Blush > 0 && part.Age < Ageing.Ageing)
            Strokes.Glow(c, 24, -4 - tilt, 22, 15, Hex("#C8382E").A(s.Blush));
        Fill(c, opening, Hex("#FBF6EE"));
        // the left eye is drawn mirrored, the gaze and the light are not
        int side = left ? -1 : 1;
        // With gaze 7 the right eye gets x = 8.5 and the left -5.5, which the mirror turns to the
        // right as well.
        float x = 1.5f + s.Gaze * side, y = -1.5f + s.Hood * .3f;
        c.Save();
        // The clip keeps iris and lid shadow inside the opening; the Restore below ends it and
        // leaves Paint's transform in force.
        c.ClipPath(opening, SKClipOperation.Intersect, antialias: true);
        Iris(c, x, y, s, part.Style == "blind" && left);
        // Painted over the iris to darken its top. Hood pulls the shadow's lower edge down: with
        // up 10 it lies at -5, and at -3 once hood is 2.
        Fill(c, P($"-27,2 -14,{-up - 6} 26,{-up - 8} 28,-2 {4 + s.Peak * .5f},{-up + 5 + s.Hood}"), Hex("#3D2C22").A(.5f), 1.6f);
        Spot(c, -21, 4, 2.6f, Hex("#D98E7C").A(.7f));
        c.Restore();
        // Max keeps the light below the upper lid: with up 5 and no hood it lies at -2.4 rather
        // than at -6.1.
        Spot(c, x - 3.4f * side, Math.Max(-up * .48f, y - 4.6f), 2.4f, SKColors.White.A(.96f));
        Spot(c, x + 3.2f * side, y + 3.8f, 1.1f, SKColors.White.A(.45f));

        float reach = part.Woman ? 30 : 27;
        Line(c, P($"-25,6 {upper} {reach},{1.5f - tilt * 1.25f}"), s.Lash * (part.Woman ? 1.15f : 1), Tones.Lash, .32f, .3f, 2, .15f);
        if (part.Woman && part.Age < Ageing.Old)
        {
            Line(c, P($"17,{-up * .5f - tilt * .4f} 26,{-3 - tilt} 32,{-9 - tilt}"), 2.2f, Tones.Lash, .1f, .6f);
            Line(c, P($"22,{-up * .2f - tilt * .7f} 29,{1 - tilt} 34,{-3 - tilt}"), 1.7f, Tones.Lash, .1f, .6f);
        }
        Line(c, P($"-15,{low * .85f + 1} -1,{low + .8f} 14,{low * .8f + .4f - tilt * .3f} 22,{4 - tilt}"), 1.6f, Tones.Line.A(.6f), .4f, .4f);
        if (s.Fold > 0)
            Line(c, P($"-18,{-up * .7f - s.Fold * .5f} {1 + s.Peak * .7f},{-up - s.Fold} 20,{-up * .5f - s.Fold * .8f - tilt * .6f}"), 1.6f,
                Tones.Line.A(part.Woman ? .58f : .46f), .4f, .4f);
        if (s.Bag > 0)
            Line(c, P($"-17,{low + 4} 0,{low + 7.5f} 17,{low + 3}"), 1.8f, Tones.Shade.A(s.Bag), .4f, .4f);
    }

    static void Iris(SKCanvas c, float x, float y, Shape s, bool blind)
    {
        SKColor light = Mix(Hex("#4E3020"), Hex("#B0773A"), s.Glow), middle = Mix(Hex("#38211A"), Hex("#6E4524"), s.Glow);
        SKColor[] colours = blind ? [Hex("#DDE0DC"), Hex("#A9B0AE")] : [light, middle, Hex("#24140E")];
        // The gradient's centre lies below that of the iris, so the first colour lights the lower
        // part and the last darkens the top. At iris 10 the top is 14.5 away, beyond the radius of
        // 12.5, and Clamp holds the last colour there.
        using var shader = SKShader.CreateRadialGradient(new(x, y + s.Iris * .45f), s.Iris * 1.25f, colours, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        c.DrawCircle(x, y, s.Iris, paint);
        if (!blind)
            Spot(c, x, y, s.Iris * .46f, Hex("#120B08"));
    }
}
