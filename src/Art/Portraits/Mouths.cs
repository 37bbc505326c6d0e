/*
 * Paints the mouth of one sprite: lips, seam and whatever shows between them, from tables of
 * strokes that differ for men and women. The shapes are written around a 0,0 of their own, y
 * downwards, and Paint moves them to their place in the space that the parts of a head share. A
 * style belongs to one table or to both; Knows tells whether the name's style is there, and Paint
 * relies on that having been asked. Shapes that both tables use are kept once and varied with
 * "with".
 */
namespace Songfeng.Art.Portraits;

static class Mouths
{
    static readonly SKColor seam = Hex("#55281F"), teeth = Hex("#F7EFE2"), throat = Hex("#6E2A22");

    /// <param name="Full">How strongly the lips are coloured.</param>
    /// <param name="Rouge">What a woman paints them with.</param>
    /// <param name="Extra">What else is there: teeth, dimples, a stalk of grass.</param>
    readonly record struct Shape(string Upper, string Lower, string Seam, float Width = 2.6f, float Full = 1, Action<SKCanvas>? Extra = null,
        string Rouge = "#BF4338");

    /// <summary>
    /// These must stand before the two tables. Static fields are filled from top to bottom and
    /// Shape is a struct, so a table placed higher would copy shapes whose strokes are null. A
    /// change here reaches both tables.
    /// </summary>
    static readonly Shape
        calm = new("-25,0! -9,-6 -2,-4.5 5,-6 26,-1! 5,2.5 -10,2.5", "-21,1.5! 0,3.5 22,.5! 10,11 -9,11", "-27,-1 -11,.5 -2,-.5 7,1.5 29,-2"),
        smile = new("-26,-2! -9,-6 -2,-4.5 5,-6 28,-3! 6,3.5 -10,3.5", "-22,1! 0,5 24,0! 10,12 -9,12", "-30,-5 -14,1.5 -1,2 12,2.5 33,-6",
            Extra: c => Line(c, "34,-9 37,-4 35,0", 1.6f, Tones.Line.A(.4f))),
        firm = new("-25,1! -8,-4 0,-3 8,-4 28,1! 6,2 -10,2", "-18,2! 2,3 20,2! 10,8 -8,8", "-29,2 -12,-.5 0,.5 12,-.5 31,3", 3, .85f),
        frown = new("-24,2! -8,-4 0,-3 8,-4 26,2! 6,2 -10,2", "-16,2! 2,3 18,2! 10,8 -8,8", "-28,6 -13,0 1,-1 14,0 30,7", 2.9f, .85f),
        crooked = new("-24,2! -9,-4 -2,-3.5 8,-6 30,-7! 8,2 -10,3", "-20,3! 2,4 24,-2! 12,9 -8,11", "-27,4 -12,2 0,1 14,-2 34,-10", 2.8f, .9f,
            c => Line(c, "36,-15 40,-9 38,-3", 1.8f, Tones.Line.A(.5f))),
        grin = new("-28,-6! -10,-9 0,-7 10,-9 31,-7! 0,0", "-20,9! 0,13 20,9! 10,19 -10,19", "-32,-7 -14,-1 0,0 16,-1 35,-8", 2.8f, .8f, c =>
        {
            // Throat, then teeth, then the lower edge: each is laid over the one before, so the
            // teeth would be lost if the throat came last.
            Fill(c, "-28,-4! 0,0 31,-5! 18,12 0,15 -16,11", throat);
            Fill(c, "-23,-2! 0,2 26,-3! 18,5 0,7 -14,5", teeth);
            Line(c, "-17,12 0,16 19,12", 2, seam.A(.8f), .3f, .3f);
        }),
        // Its corners are drawn down, or somebody would laugh.
        cry = new("-19,-8! -8,-15 0,-13 8,-15 21,-8! 0,-10", "-25,15! 0,18 27,15! 12,26 -10,26", "-30,17 -20,-6 0,-13 22,-6 33,17", 3.2f, .8f, c =>
        {
            Fill(c, "-18,-7! 0,-13 20,-7! 29,15! 0,20 -26,15!", throat);
            Fill(c, "-17,-7! 0,-12 19,-7! 16,-1 0,0 -14,-1", teeth);
            Line(c, "-27,16 0,21 30,16", 3, seam, .2f, .2f);
        }),
        clenched = new("-27,-4! -9,-12 0,-10 9,-12 29,-4! 0,-5", "-24,11! 0,13 26,11! 10,19 -10,19", "-30,2 -20,-7 0,-9 22,-7 32,2", 3, .7f, c =>
        {
            Fill(c, "-28,1! -18,-6 0,-8 20,-6 30,1! 24,11 0,13 -22,11", teeth);
            Line(c, "-26,3 0,2 28,3", 2.2f, seam, .1f, .1f);
            // Strokes from y -6 to 11 divide the teeth at x -12, 1 and 14. The lower rim follows
            // them because it passes close to their ends.
            foreach (float x in (ReadOnlySpan<float>)[-12, 1, 14])
                Line(c, [x, -6, x, 11], 1.6f, seam.A(.7f), 0, 0);
            Line(c, "-29,2 -22,11 0,13 24,11 31,2", 2.8f, seam, .2f, .2f);
        }),
        old = new("-18,-1! 0,-4 18,-1! 2,2", "-16,3! 2,4 18,3! 8,8 -6,8", "-29,-3 -13,1 0,2.5 13,1.5 31,-4", 2.8f, .45f, c =>
        {
            // Five creases above the lip that draw together a little downwards: their tops go from
            // x -12 to 14 in steps of 6.5, their feet from -11 to 13 in steps of 6.
            for (int i = 0; i < 5; i++)
                Line(c, P($"{-12 + i * 6.5f},-9 {-11 + i * 6f},-4"), 1.2f, Tones.Line.A(.3f));
        });

    /// <summary>
    /// Rouge has no effect on these, because Paint gives men a lip colour of their own.
    /// </summary>
    static readonly Dictionary<string, Shape> men = new()
    {
        ["calm"] = calm,
        ["smile"] = smile,
        ["firm"] = firm,
        ["frown"] = frown,
        ["crooked"] = crooked,
        ["grin"] = grin,
        ["old"] = old,
        ["cry"] = cry,
        ["clenched"] = clenched,
        ["thin"] = new("-22,0! 0,-2 23,0! 0,1", "-12,2! 1,3 14,2! 6,6 -4,6", "-27,1 -10,0 2,1 14,0 29,0", 2.8f, .55f),
        ["full"] = new("-26,0! -10,-9 -2,-6.5 6,-9 28,-1! 6,3 -10,3", "-23,1.5! 0,4 24,.5! 12,14 -10,14", "-28,-1 -11,1 -2,0 7,2 30,-2", 2.6f, 1.35f),
        ["laugh"] = new("-28,-9! -10,-12 0,-10 10,-12 31,-10! 0,-4", "-17,14! 0,18 18,14! 9,24 -9,24", "-33,-11 -14,-5 0,-4 16,-5 36,-12", 3, .85f, c =>
        {
            Fill(c, "-28,-8! 0,-4 31,-9! 22,12 0,20 -18,12", throat);
            Fill(c, "-24,-6! 0,-2 27,-7! 20,2 0,4 -17,2", teeth);
            Fill(c, "-11,14 0,8 13,13 2,19", Hex("#C4685A"));
            Line(c, "-18,13 0,21 20,12", 2.2f, seam.A(.8f), .3f, .3f);
        }),
        ["gap"] = grin with
        {
            Extra = c =>
            {
                // The grin must be painted first: the gap is a patch in the colour of the throat,
                // laid over its teeth from x 3 to 9.
                grin.Extra!(c);
                Fill(c, "3,1.5! 9,1! 9,6! 4,6.5!", throat);
                Line(c, "-7,1 -7,6", 1.2f, seam.A(.4f), 0, 0);
                Line(c, "16,0 15,5", 1.2f, seam.A(.4f), 0, 0);
            },
        },
        ["stalk"] = crooked with
        {
            Extra = c =>
            {
                // This Extra takes the place of the one in crooked, so the line beside the corner
                // isn't drawn here. The stalk starts at x 16, inside the mouth, and the seam is
                // painted after it.
                Line(c, "16,-3 -8,3 -34,-2 -48,-12", 2.8f, Hex("#5E6B37"), .1f, .2f);
                Line(c, "-36,-3 -46,-18", 4.2f, Hex("#A8A45C"), .4f, .6f);
                Line(c, "-32,-2 -47,-6", 3.4f, Hex("#8E9150"), .4f, .6f);
            },
        },
    };

    /// <summary>
    /// What is made with "with" differs from the shared shape in its rouge alone; grin, old, cry
    /// and clenched keep the default.
    /// </summary>
    static readonly Dictionary<string, Shape> women = new()
    {
        ["calm"] = calm with { Rouge = "#C85F52" },
        ["smile"] = smile with { Rouge = "#D2664E" },
        ["small"] = new("-20,0! -8,-7.5 -1,-5 6,-7.5 20,0! 4,2.5 -8,2.5", "-17,1.5! 0,3 17,1.5! 8,11.5 -8,11.5", "-23,-1 -9,1 -1,0 7,1 23,-1",
            2.3f, 1.15f, Rouge: "#C42B2E"),
        ["full"] = new("-23,0! -9,-9.5 -1,-6.5 7,-9.5 25,-1! 5,3 -9,3", "-21,1.5! 0,4 22,.5! 11,15 -10,15", "-25,-1 -10,1.5 -1,.5 7,2 28,-2",
            2.4f, 1.2f, Rouge: "#98303E"),
        ["firm"] = firm with { Rouge = "#B4685A" },
        ["frown"] = frown with { Rouge = "#A8505A" },
        ["crooked"] = crooked with { Rouge = "#B33A3C" },
        ["proud"] = new("-19,3! -8,-5 -1,-3.5 6,-5 21,2! 4,2.5 -7,3", "-17,3! 0,4 19,2.5! 9,13 -8,13", "-23,5 -9,1.5 -1,1 7,1.5 25,4",
            2.4f, 1.15f, Rouge: "#AE2438"),
        ["parted"] = new("-21,0! -8,-8 -1,-6 6,-8 23,-1! 2,-1", "-18,4! 0,7 20,3! 10,14 -9,14", "-24,0 -10,-1 -1,-1.5 8,-1 27,-1", 2, 1.1f, c =>
        {
            Fill(c, "-18,0! 0,-1.5 20,-1! 8,6 -8,6", throat);
            Fill(c, "-11,0! 0,-1 13,-.5! 6,3 -6,3", teeth);
        }),
        ["grin"] = grin,
        ["old"] = old,
        ["cry"] = cry,
        ["clenched"] = clenched,
    };

    public static IEnumerable<string> Styles(bool woman) => (woman ? women : men).Keys;

    /// <summary>
    /// A style of the other sex doesn't count: laugh is known for a man and not for a woman.
    /// </summary>
    public static bool Knows(PartName part) => (part.Woman ? women : men).ContainsKey(part.Style);

    public static void Paint(SKCanvas c, PartName part)
    {
        // Throws when the table has no such style, hence Knows has to come first.
        var shape = (part.Woman ? women : men)[part.Style];
        // The share of shade in a woman's lips, from 0 when Young to .54 when Old. A man's share
        // is .35 at any age, so his mouth looks the same young and old.
        float faded = (int)part.Age * .18f;
        var lip = part.Woman ? Mix(Hex(shape.Rouge), Tones.Shade, faded) : Mix(Hex("#B06A54"), Tones.Shade, .35f);
        // The cap is reached by a woman's full lips, .84 * 1.2 = 1.008. A man's come to .56 * 1.35
        // = .756.
        float strength = Math.Min(1, (part.Woman ? .84f : .56f) * shape.Full);
        c.Save();
        // PartPictures enlarges this point to about 239,332 in the portrait, just where
        // PortraitLayers.Middle puts the mouth: 256 - 17, 256 + 76. Move both together, or the
        // single sprite is no longer centred.
        c.Translate(246, 305);
        c.Scale(part.Woman ? .92f : 1.08f, 1);
        Fill(c, shape.Upper, lip.A(strength), .6f);
        Fill(c, shape.Lower, Mix(lip, SKColors.White, .18f).A(strength * .88f), .9f);
        // This goes by the age in the name, not by the style "old".
        if (part.Woman && part.Age < Ageing.Old)
            Oval(c, -2, 7, 6, 1.7f, SKColors.White.A(.34f), 1);
        // After the lips, so that throat and teeth cover their inner edges, and before the seam,
        // which has to stay visible over them.
        shape.Extra?.Invoke(c);
        Line(c, shape.Seam, shape.Width, seam, .2f, .25f);
        // This shadow lies at y 18 to 20.5, while the lower lips of these two styles reach down to
        // 24 and 26, so it would cut across them.
        if (part.Style is not ("laugh" or "cry"))
            Line(c, "-9,18 1,20.5 12,18", 2, Tones.Shade.A(.8f), .4f, .4f);
        c.Restore();
    }
}
