/*
 * Paints a head from the measures of one style and the light and shadow of one skin. Paint works
 * from back to front: neck and ear come before the head, which covers their inner ends, then
 * wrinkles and a mark go on the skin. Neck and Head read the same Shape, so throat and jaw fit
 * together, while marks keep fixed places. PaintNape is a separate way for a head seen from behind
 * and takes only the skin from the part. Knows has to accept a part before Paint, which indexes
 * the tables unchecked.
 */
using static Songfeng.Art.Portraits.Strokes;

namespace Songfeng.Art.Portraits;

/// <summary>Head, neck and ear, without hair: a shaven head needs nothing else.</summary>
static class Faces
{
    /// <summary>All in units added to the plain oval; a double chin shows on <paramref name="Heavy"/> faces.</summary>
    readonly record struct Shape(float Jaw, float Cheek, float Chin, float Length, float Hollow = 0, bool Heavy = false);

    /// <summary>
    /// Differences from a woman's "oval", which is all zeros: the jaw corners of a "square" man
    /// move from 206 and 300 out to 190 and 316. Negative values draw the outline in.
    /// </summary>
    static readonly Dictionary<string, Shape> men = new()
    {
        ["oval"] = new(6, 0, 6, 0),
        ["long"] = new(3, -3, 4, 9),
        ["lean"] = new(-1, -4, 0, 4),
        ["square"] = new(16, 2, 14, 0),
        ["round"] = new(16, 1, 15, 6),
        ["broad"] = new(19, 3, 19, 8),
        ["heavy"] = new(23, 4, 18, 10, Heavy: true),
        ["gaunt"] = new(-2, 4, 3, 8, 3),
        ["wedge"] = new(0, 6, -5, 5, 1),
        ["lantern"] = new(13, 2, 17, 12),
    };

    /// <summary>None is short and round: that is a girl's.</summary>
    static readonly Dictionary<string, Shape> women = new()
    {
        ["oval"] = new(0, 0, 0, 0),
        ["heart"] = new(-6, 3, -6, 1),
        ["melon"] = new(-4, -4, -2, 4),
        ["long"] = new(-2, -3, -1, 9),
        ["round"] = new(5, 4, 5, 9),
        ["full"] = new(10, 6, 6, 10, Heavy: true),
        ["square"] = new(9, 2, 7, 1),
        ["strong"] = new(6, 3, 9, 7),
        ["diamond"] = new(-2, 7, -5, 4, 1),
        ["gaunt"] = new(-3, 4, 0, 8, 3),
    };

    /// <summary>The mark of whoever has been in black water, or carried sacks through it.</summary>
    public const string Mud = "mud";

    /// <summary>
    /// Knows accepts these names and Mark has to draw them: a name added only here would be
    /// accepted and leave no trace on the face.
    /// </summary>
    static readonly string[] marks = ["", "scar", "slash", "mole", "freckles", "brand", "petal", Mud];

    public static IEnumerable<string> Styles(bool woman) => (woman ? women : men).Keys;

    public static bool Knows(PartName part) =>
        (part.Woman ? women : men).ContainsKey(part.Style) && marks.Contains(part.Extra) && part.Tone < Tones.Skins.Length;

    public static void Paint(SKCanvas c, PartName part)
    {
        var shape = (part.Woman ? women : men)[part.Style];
        var skin = Tones.Skins[part.Tone];
        Neck(c, part, shape, skin.Light, skin.Shadow);
        Ear(c, part.Woman, skin.Light, skin.Shadow);
        Head(c, part, shape, skin.Light, skin.Shadow);
        Wrinkles(c, part, shape, Mix(skin.Shadow, Tones.Line, .45f));
        Mark(c, part.Extra, skin.Shadow);
    }

    /// <summary>
    /// HairBrush.Nape fills and outlines this same contour, so hair combed up from the neck covers
    /// the skull exactly; a change here moves both.
    /// </summary>
    public const string BackOfHead = "264,78 324,90 360,136 366,198 356,268 332,326! 306,346 262,352 218,346! 188,326 170,266 160,196 172,118 214,86";

    /// <summary>Neck, ears and skull of somebody who turns his back on us.</summary>
    public static void PaintNape(SKCanvas c, PartName part)
    {
        var skin = Tones.Skins[part.Tone];
        // Neck, then ears, then skull: the skull hides the top of the neck and the inner halves of
        // the ears. The added shadow sets the neck off from the head.
        Piece(c, "214,310! 208,372 200,400 196,450! 334,450! 330,400 324,372 320,310!", Mix(skin.Light, skin.Shadow, .25f), 2.6f);
        foreach (float x in (float[])[163, 364])
            Piece(c, P($"{x - 9},226 {x},216 {x + 9},226 {x + 6},256 {x},268 {x - 6},256"), skin.Light, 2.6f);
        Piece(c, BackOfHead, skin.Light, 3);
    }

    static void Neck(SKCanvas c, PartName part, Shape shape, SKColor light, SKColor shadow)
    {
        // Half the jaw's width goes to each side of a man's neck, but a narrow jaw takes nothing
        // off: jaw 16 gives 8 and jaw -2 gives 0. A woman's neck is 9 narrower on each side
        // whatever her jaw.
        float slim = part.Woman ? -9 : Math.Max(0, shape.Jaw * .5f), l = shape.Length;
        if (shape.Heavy)
            slim += 5;
        using var neck = Sp(
            P($"{214 - slim},310 {211 - slim},360 {200 - slim * .5f},394! 170,450! 362,450! {332 + slim * .5f},394! {320 + slim},360 {322 + slim},300"),
            closed: true);
        Fill(c, neck, light);
        Within(c, neck, () =>
        {
            // The chin's shadow moves down with the length, so it stays under the chin: its lowest
            // point is 28 below the chin's 354 + l.
            Fill(c, P($"190,300 206,{352 + l} 252,{382 + l} 300,{372 + l} 345,330 340,290"), shadow.A(.62f), 5);
            Line(c, "222,392 240,410 250,428", 3, shadow.A(.5f), .4f, .4f);
            Line(c, "318,384 290,414 274,430", 3.4f, shadow.A(.6f), .4f, .4f);
        });
        Line(c, P($"{213 - slim},336 {211 - slim},366 {202 - slim * .5f},396"), 2.6f, Tones.Line, .2f, .3f);
        Line(c, P($"{321 + slim},318 {320 + slim},364 {331 + slim * .5f},396"), 3, Tones.Line, .2f, .3f);
        if (!part.Woman && part.Age < Ageing.Old)
            Line(c, "262,372 268,382 264,390", 2, shadow.A(.7f), .4f, .4f);
        // The two cords of the throat below are for old people only.
        if (part.Age < Ageing.Old)
            return;
        Line(c, "228,366 234,386 242,404", 1.8f, Tones.Line.A(.35f));
        Line(c, "300,364 292,386 282,404", 1.8f, Tones.Line.A(.35f));
    }

    static void Ear(SKCanvas c, bool woman, SKColor light, SKColor shadow)
    {
        // A man's ear is 3 larger at top, bottom and outer edge: it spans y 202 to 267 instead of
        // 205 to 264.
        float e = woman ? 0 : 3;
        using var ear = Sp(P($"337,214 350,{205 - e} {359 + e},216 355,244 347,{264 + e} 337,260"), closed: true);
        Fill(c, ear, light);
        Within(c, ear, () => Glow(c, 338, 236, 15, 34, shadow.A(.7f)));
        Line(c, P($"339,212 350,{205 - e} {359 + e},216 355,244 347,{264 + e} 338,260"), 2.5f, Tones.Line, .1f, .3f);
        Line(c, "344,219 352,218 351,232 345,243", 1.6f, Tones.Line.A(.65f));
    }

    static void Head(SKCanvas c, PartName part, Shape s, SKColor light, SKColor shadow)
    {
        float j = s.Jaw;
        float l = s.Length;
        // Only the outline below the eyes varies; the skull's points are fixed, so hair drawn at
        // fixed places fits faces of different shapes. Length counts in full at the chin and .4 at
        // the jaw corners: 9 lowers them by 9 and 3.6. The jaw's width fades to .8 higher up,
        // where Hollow draws the cheeks in.
        using var head = Sp(
            P($"174,198 174,222 {178 - s.Cheek},252 {186 - j * .8f + s.Hollow},290 {206 - j},{325 + l * .4f} ")
            + P($"{231 - s.Chin},{348 + l} 250,{354 + l} {271 + s.Chin},{349 + l} {300 + j},{329 + l * .4f} ")
            + P($"{326 + j * .8f - s.Hollow},298 {339 + s.Cheek},260 343,222 342,190 346,142 317,97 262,81 207,97 180,136 172,168"),
            closed: true);
        Fill(c, head, light);
        // Some of these shades reach past the face, and Within holds them to it.
        Within(c, head, () =>
        {
            // the light comes from the left
            Fill(c, "345,176 324,228 325,282 290,345 372,345 378,196", shadow.A(.36f), 9);
            Glow(c, 346, 150, 34, 74, shadow.A(.55f));
            Glow(c, 214, 172, 50, 36, SKColors.White.A(.26f));
            Glow(c, 234, 112, 42, 22, SKColors.White.A(.34f));
            Glow(c, 211, 219, 30, 15, shadow.A(.44f));
            Glow(c, 290, 219, 34, 16, shadow.A(.46f));
            Glow(c, 248, 342 + l, 30, 11, SKColors.White.A(.18f));
            if (part.Woman && part.Age < Ageing.Old)
            {
                // On the cheekbones, with a shade below them: red in the middle of smooth cheeks is a girl's.
                var rouge = Hex("#E0705E").A(part.Age == Ageing.Ageing ? .15f : .22f);
                Glow(c, 190, 256, 30, 14, rouge);
                Glow(c, 314, 256, 36, 15, rouge);
                Glow(c, 193, 286, 13, 24, shadow.A(.34f));
                Glow(c, 312, 288, 16, 26, shadow.A(.3f));
            }
            else if (part.Tone < 3)
            {
                // Men and old women come here, since the rouge above is for women who are not yet
                // old; only the first three skins redden.
                Glow(c, 196, 268, 30, 22, Hex("#CF7A5C").A(.24f));
                Glow(c, 307, 268, 36, 24, Hex("#CF7A5C").A(.24f));
            }
            if (s.Hollow > 0 || part.Age == Ageing.Old)
            {
                Fill(c, "184,272 204,282 218,322 200,318", shadow.A(.42f), 5);
                Fill(c, "330,268 308,284 292,326 318,312", shadow.A(.45f), 6);
            }
            if (!part.Woman && part.Age < Ageing.Old)
            {
                // below the cheekbones
                Fill(c, "180,268 198,280 214,306 210,334 186,312", shadow.A(.34f), 6);
                Fill(c, "336,262 310,280 294,308 296,336 326,308", shadow.A(.4f), 6);
                // what a razor leaves on chin, lip and skull, where hair hides it
                var shaven = Mix(Hex("#6B5F58"), Tones.Line, part.Tone * .14f).A(.2f + part.Tone * .04f);
                // The stain grows with the tone: tone 0 has alpha .2 and no line colour mixed in,
                // tone 2 has .28 of both. On the chin it moves down with the length, on the lip it
                // stays.
                Glow(c, 249, 334 + l, 108, 64, shaven);
                Glow(c, 247, 293, 52, 16, shaven);
                // The tint fades to nothing at y = 142, the lower edge of the rectangle, so that
                // no edge shows on the brow.
                using var stubble = Gradient(0, 84, 0, 142, Hex("#5A6066").A(.3f), Hex("#5A6066").A(0));
                using var paint = new SKPaint { Shader = stubble };
                c.DrawRect(170, 80, 180, 62, paint);
            }
        });
        // The contour repeats the terms of the filled outline, so both must change together. This
        // stroke and the next overlap under the chin, ending at 251 and 248, and the one on the
        // shaded right is thicker.
        Line(c,
            P($"176,200 174,224 {179 - s.Cheek},254 {187 - j * .8f + s.Hollow},290 {207 - j},{326 + l * .4f} {231 - s.Chin},{348 + l} 251,{354 + l}"),
            3, Tones.Line, .15f, .22f);
        Line(c,
            P($"{340 + s.Cheek},258 {326 + j * .8f - s.Hollow},298 {300 + j},{330 + l * .4f} {271 + s.Chin},{349 + l} 248,{354 + l}"),
            3.5f, Tones.Line, .12f, .22f);
        Line(c, "176,202 172,168 180,136 208,97 262,81 316,97 345,140 343,190 341,214", 2.8f, Tones.Line, .1f, .1f);
        // Drawn outside Within because the second chin hangs below the head: its lowest point is
        // 370 + l, the first chin's 354 + l.
        if (s.Heavy)
            Line(c, P($"{212 - j * .3f},{352 + l} 238,{369 + l} 270,{370 + l} {304 + j * .2f},{352 + l}"), 2.4f, Tones.Line.A(.6f), .35f, .35f);
        // A cleft for broad chins alone: 17 gets one, 15 does not.
        if (s.Chin > 15)
            Line(c, P($"250,{336 + l} 251,{345 + l}"), 2.2f, shadow, .4f, .4f);
    }

    static void Wrinkles(SKCanvas c, PartName part, Shape shape, SKColor ink)
    {
        // Age works in steps that add up: each early return leaves out what only older faces have.
        int age = (int)part.Age;
        float soft = part.Woman ? .75f : 1;
        if (!part.Woman) // however he laughs, he has done so for years
        {
            Fold("222,278 208,292 203,310", 2.3f, .5f);
            Fold("272,276 290,292 296,312", 2.5f, .52f);
        }
        if (age == 0)
            return;
        // These two deepen with each step: this one has .46 at age 1 and .58 at 2, before a
        // woman's .75 softens it.
        Fold("224,276 214,290 212,300", 1.7f, .34f + .12f * age);
        Fold("268,274 281,288 284,302", 1.9f, .36f + .13f * age);
        if (age < 2)
            return;
        Fold("194,243 210,249 228,243", 1.6f, .5f);
        Fold("270,244 290,251 312,243", 1.7f, .5f);
        Fold("206,172 244,167 298,171", 1.7f, .5f);
        Fold("200,184 250,179 306,183", 1.6f, .42f);
        Fold("318,222 328,217 333,216", 1.5f, .5f);
        Fold("319,228 330,228 335,230", 1.5f, .5f);
        Fold("184,224 180,220 177,219", 1.4f, .4f);
        if (age < 3)
            return;
        Fold("214,160 250,156 292,159", 1.5f, .42f);
        Fold("318,234 328,238 332,242", 1.4f, .45f);
        Fold("204,300 208,318 220,330", 1.9f, .45f);
        Fold("290,304 290,320 280,333", 2, .5f);
        Fold("240,196 242,206", 1.5f, .5f);
        Fold("256,196 255,206", 1.5f, .5f);
        if (shape.Cheek > 3)
            Fold("196,282 202,292 204,302", 1.6f, .4f);
        // The spots bypass Fold, so a woman's are as strong as a man's.
        Spot(c, 309, 193, 2.6f, ink.A(.22f), .8f);
        Spot(c, 198, 260, 2.2f, ink.A(.22f), .8f);
        Spot(c, 322, 252, 1.8f, ink.A(.2f), .8f);

        void Fold(string points, float width, float strength) => Line(c, points, width, ink.A(strength * soft), .35f, .45f);
    }

    static void Mark(SKCanvas c, string mark, SKColor shadow)
    {
        var weal = Hex("#B5705A").A(.75f);
        switch (mark)
        {
            case "scar":
                Line(c, "296,246 306,264 302,286 308,300", 3.2f, weal, .3f, .4f);
                Line(c, "299,262 309,260", 1.6f, Tones.Line.A(.5f));
                Line(c, "299,276 310,275", 1.6f, Tones.Line.A(.5f));
                break;
            case "slash":
                Line(c, "192,236 222,252 262,262 300,284", 3.4f, weal, .3f, .4f);
                // Four stitches across the slash, each 22 further right and 8 lower than the last,
                // so that they follow its slope.
                for (int i = 0; i < 4; i++)
                    Line(c, P($"{212 + i * 22},{241 + i * 8} {208 + i * 22},{254 + i * 8}"), 1.5f, Tones.Line.A(.4f));
                break;
            case "mole":
                Spot(c, 284, 318, 2.5f, Tones.Line.A(.88f));
                break;
            case "freckles":
                // Nine freckles are placed from x = 188 on and the other thirteen from 284, one
                // group on each cheek. Hash spreads them by index, without a random source.
                for (int i = 0; i < 22; i++)
                    Spot(c, (i < 9 ? 188 : 284) + Hash(i * 3) * 38, 248 + Hash(i * 5 + 1) * 19, .8f + .6f * Hash(i), shadow.A(.85f));
                break;
            case "brand":
                // the sign of a convict, needled in ink
                foreach (var stroke in new[] { "303,262 317,260", "310,256 310,280", "302,271 318,269", "304,281 317,280" })
                    Line(c, stroke, 2.2f, Hex("#3F4C5A").A(.72f), .1f, .2f);
                break;
            case Mud:
                var mud = Hex("#3F3B38");
                Glow(c, 254, 236, 78, 104, mud.A(.86f));
                foreach (var (smear, width) in ((string, float)[])
                         [
                             ("190,172 224,148 276,150 328,174", 40), ("186,234 206,278 232,318", 48), ("330,220 312,272 284,318", 52),
                             ("246,206 242,256", 28), ("216,322 250,338 288,322", 30),
                         ])
                    Line(c, smear, width, mud.A(.8f), .3f, .5f, (int)width, 4, 5);
                break;
            case "petal":
                for (int i = 0; i < 5; i++)
                {
                    // In radians 1.2566 is a fifth of a turn and 1.571 a quarter, so the first
                    // petal points straight up, at 249,173, and the rest follow at even steps.
                    var (sin, cos) = MathF.SinCos(i * 1.2566f - 1.571f);
                    Oval(c, 249 + cos * 4.6f, 178 + sin * 5f, 2.9f, 3.3f, Hex("#B5322A").A(.9f));
                }
                Spot(c, 249, 178, 1.7f, Tones.Gold);
                break;
        }
    }
}
