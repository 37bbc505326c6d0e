/*
 * Holds the colours of one garment and draws the shapes that the styles combine. The constructor
 * reads both dyes from Tones.Dyes, so the part's tones must be valid indices. Robe lays the body,
 * then Crossed or Round lays a collar over it through Band; Piece, Fold and BothSides serve for
 * further details. Nothing but the canvas changes between calls, so their order alone decides what
 * covers what.
 */
namespace Songfeng.Art.Portraits.Clothes;

/// <summary>One garment while it is painted: its colours and the cuts that many garments share.</summary>
sealed class Tailor(SKCanvas canvas, PartName part)
{
    /// <summary>How much narrower a woman's shoulders are.</summary>
    readonly float narrow = part.Woman ? 26 : 0;

    readonly float inset = part.Woman ? 3 : 0;

    public SKCanvas Canvas => canvas;

    public SKColor Dye { get; } = Tones.Dyes[part.Tone];

    public SKColor Trim { get; } = Tones.Dyes[part.SecondTone];

    public bool Woman => part.Woman;

    /// <summary>Both shoulders with their folds, open at the neck.</summary>
    public void Robe(SKColor? cloth = null, Action? pattern = null)
    {
        var colour = cloth ?? Dye;
        // A woman's outer shoulder points move in by the full 26, those nearer the neck by only .4
        // of it: 52 becomes 78, while 150 becomes 160.4.
        float s = narrow, n = inset * 1.3f;
        using var body = Sp(
            P($"{202 + n},384! {150 + s * .4f},410 {98 + s},434 {62 + s},476 {52 + s},530! {472 - s},530! ")
            + P($"{464 - s},476 {430 - s},434 {380 - s * .4f},408 {333 - n},382! 300,420 258,446! 226,418"),
            closed: true);
        Wash(canvas, body, colour, .4f, 8, .35f, part.Tone + 2);
        Strokes.Within(canvas, body, () =>
        {
            // The pattern comes before shade and folds, so that these lie over it as they do over
            // plain cloth.
            pattern?.Invoke();
            Strokes.Glow(canvas, 452 - s, 500, 84, 92, SKColors.Black.A(.3f));
            Strokes.Glow(canvas, 150 + s * .6f, 440, 74, 30, SKColors.White.A(.14f));
            Line(canvas, P($"{120 + s},440 {128 + s},470 {118 + s},530"), 3, Tones.Line.A(.6f), .2f, .5f);
            Line(canvas, P($"{412 - s},438 {404 - s},476 {414 - s},530"), 3.2f, Tones.Line.A(.6f), .2f, .5f);
            Line(canvas, P($"{170 + s * .4f},416 182,446 178,500"), 2.2f, Tones.Line.A(.35f), .3f, .5f);
            Line(canvas, P($"{366 - s * .4f},414 356,450 366,500"), 2.4f, Tones.Line.A(.35f), .3f, .5f);
        });
        // Two strokes, each from the neck outwards, leave the neckline without ink; the collar
        // goes there.
        Line(canvas, P($"204,386 {150 + s * .4f},409 {98 + s},434 {62 + s},476 {52 + s},530"), 3.4f, Tones.Line, .1f, .1f);
        Line(canvas, P($"331,384 {380 - s * .4f},407 {430 - s},434 {464 - s},476 {472 - s},530"), 3.6f, Tones.Line, .1f, .1f);
    }

    /// <summary>The crossed collar, closed to the wearer's right.</summary>
    public void Crossed(float width = 19, SKColor? colour = null, SKColor? under = null)
    {
        var collar = colour ?? Trim;
        var shirt = under ?? Tones.Linen;
        Band(P($"{206 + inset},380 224,412 262,446 300,482"), 13, shirt);
        Band(P($"{195 + inset},386 216,422 254,458 296,498"), width, collar);
        // This pair comes second, so the strip that starts at the right of the picture covers the
        // other where they cross. Within each pair the shirt comes first and keeps its 13 units
        // however wide the collar is.
        Band(P($"{328 - inset},378 304,414 262,442 214,486"), 13, shirt);
        Band(P($"{340 - inset},384 314,426 270,456 222,506"), width, collar);
    }

    /// <summary>A round collar that lies close to the neck.</summary>
    public void Round(float width = 16)
    {
        Band(P($"{206 + inset},378 226,408 264,420 304,406 {329 - inset},376"), 12, Tones.Linen);
        Band(P($"{198 + inset},382 222,418 264,432 310,416 {338 - inset},380"), width, Trim);
    }

    /// <summary>A strip of cloth of even width with ink edges.</summary>
    public void Band(string points, float width, SKColor colour)
    {
        using var line = Sp(points);
        using var band = Brush.Ink.Band(line, width, 0, 0, 2, .2f, 1);
        Fill(canvas, band, colour);
        Outline(canvas, band, 2.5f, Tones.Line);
    }

    /// <summary>The same on both shoulders, mirrored about the neck.</summary>
    public void BothSides(Action draw)
    {
        // The action must draw about x = 0: a point at 60 lands at 325 and, mirrored, at 205.
        foreach (float side in new[] { 1f, -1f })
            At(canvas, 265, 0, 1, draw, side);
    }

    public void Piece(string points, SKColor colour, float contour = 2.6f, Action? inside = null) =>
        Strokes.Piece(canvas, points, colour, contour, inside);

    public void Fold(string points, float width = 2.2f, float strength = .45f) =>
        Line(canvas, points, width, Tones.Line.A(strength), .25f, .45f);
}
