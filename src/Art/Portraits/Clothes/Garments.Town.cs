/*
 * Draws outfits for house, street and temple, one method each, on the canvas of a Tailor. Robe
 * lays the ground, then a collar closes the neck, by Crossed, Round or bands and pieces of the
 * outfit's own, and ornaments follow on top. A pattern handed to Robe is the exception, as it
 * belongs to the cloth and stays under the collar. Colours are mixed from the tailor's Dye and
 * Trim, so they change with the wearer.
 */
using static Songfeng.Art.Portraits.Strokes;

namespace Songfeng.Art.Portraits.Clothes;

// For the house, the street and the temple.
static partial class Garments
{
    // linen in its own colour, only the seam is dyed
    static void Inner(Tailor t)
    {
        // Mixing .86 towards the linen leaves 14 percent of the dye; the collar keeps 30 percent
        // of the trim and so stands out.
        t.Robe(Mix(t.Dye, Hex("#F3EBDB"), .86f));
        t.Crossed(13, Mix(t.Trim, Tones.Linen, .7f), Hex("#FBF7EE"));
    }

    static void Official(Tailor t)
    {
        t.Robe();
        t.Round(11);
        // The panel is darker than the robe so that the pale discs show; the gold line runs across
        // the discs and therefore follows them.
        t.Piece("196,456! 332,456! 334,540! 194,540!", Mix(t.Dye, SKColors.Black, .38f), 2.4f, () =>
        {
            foreach (var (x, y, r) in new[] { (236f, 500f, 15f), (258f, 488f, 18f), (286f, 502f, 15f) })
                Spot(t.Canvas, x, y, r, Mix(t.Trim, Tones.Linen, .5f));
            Line(t.Canvas, "206,508 236,494 262,506 290,492 322,508", 4, Tones.Gold, .1f, .1f);
            Bead(t.Canvas, 264, 474, 5, Tones.Red);
        });
        Line(t.Canvas, "202,462 326,462", 2.4f, Tones.Gold, 0, 0);
    }

    static void Stand(Tailor t)
    {
        t.Robe();
        t.Piece("204,372! 226,404 264,414 304,402 330,370! 338,398 308,430 264,440 222,430 196,400!", t.Trim);
        Line(t.Canvas, "264,414 264,440", 2.4f, Tones.Line, 0, 0);
        // Takes up the front opening at y = 440, where the line on the collar ends.
        t.Fold("265,440 266,530", 2.6f, .8f);
        foreach (float y in new[] { 428f, 462f, 496f })
        {
            Cord(t.Canvas, P($"250,{y} 264,{y + 1} 279,{y}"), 4, Tones.Gold);
            Bead(t.Canvas, 265, y, 3.4f, Tones.Gold);
        }
    }

    // straight borders that never meet, over a bodice
    static void Parallel(Tailor t)
    {
        t.Robe();
        t.Crossed(11, Tones.Linen);
        // The bodice covers the lower part of the linen collar, and the two borders at the end
        // cover the sides of the bodice. Their inner ends, near 210 and 318, leave the flowers
        // between them free.
        t.Piece("210,436! 262,426 318,436! 322,540! 206,540!", Mix(t.Trim, Tones.Linen, .62f), 2.4f, () =>
        {
            for (int i = 0; i < 5; i++)
                Flower(t.Canvas, 224 + i * 20, 458 + i % 2 * 20, 5, Mix(t.Dye, Tones.Linen, .3f));
        });
        Line(t.Canvas, "212,438 262,428 316,438", 5, t.Dye, 0, 0);
        t.Band("204,382 204,420 210,470 208,530", 16, t.Trim);
        t.Band("332,380 328,420 318,470 320,530", 16, t.Trim);
    }

    static void Lady(Tailor t)
    {
        t.Robe();
        // Linen first and trim after it, so that only a rim of the linen shows. The pair from the
        // other shoulder follows and so lies on top where they cross.
        t.Band("200,392 222,424 262,450 296,478", 11, Tones.Linen);
        t.Band("190,398 214,434 254,464 290,496", 20, t.Trim);
        t.Band("336,390 310,424 262,448 216,486", 11, Tones.Linen);
        t.Band("347,396 320,436 270,464 226,508", 20, t.Trim);
        var veil = Mix(t.Trim, Hex("#F3EADA"), .72f);
        t.BothSides(() =>
        {
            t.Piece("-66,388! -112,400 -160,422 -196,470 -206,540! -104,540! -98,490 -80,440 -58,404!", veil);
            Line(t.Canvas, "-70,398 -98,446 -116,540", 6, t.Trim.A(.8f), 0, 0);
            t.Fold("-120,412 -142,460 -146,530", 2);
            t.Fold("-150,430 -172,480 -176,530", 2);
        });
        // Each flower moves 17 across and 13 down, along the first trim band; change both
        // together.
        for (int i = 0; i < 4; i++)
            Flower(t.Canvas, 206 + i * 17, 432 + i * 13, 4.5f, Hex("#E9C46A"));
    }

    // four embroidered lobes round the neck
    static void CloudCollar(Tailor t)
    {
        t.Robe();
        t.Crossed(14);
        var silk = Mix(t.Trim, Hex("#F0E4CC"), .3f);
        t.BothSides(() =>
        {
            // One piece holds two lobes, and the mirror makes four of them.
            t.Piece("-62,384! -92,394 -128,398 -150,424 -136,446 -112,446 -104,468 -76,474 -60,456 -62,430 -46,424!", silk, 2.6f, () =>
                Line(t.Canvas, "-66,392 -124,408 -138,426 -116,436 -96,456 -70,462", 3, Tones.Gold, .05f, .05f));
            Flower(t.Canvas, -106, 424, 10, Mix(t.Dye, Hex("#F4E8D6"), .45f));
        });
        Bead(t.Canvas, 264, 450, 6, Tones.Jade);
    }

    static void Brocade(Tailor t)
    {
        var thread = Mix(t.Dye, Hex("#F0D9A0"), .48f);
        t.Robe(pattern: () =>
        {
            using var ring = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 2, Color = thread.A(.8f) };
            for (int row = 0; row < 3; row++)
                for (int i = 0; i < 9; i++)
                {
                    // Odd rows shift by 26, half the distance between rings, so the rings stand in
                    // gaps of the row above.
                    float x = 62 + i * 52 + row % 2 * 26, y = 420 + row * 40;
                    t.Canvas.DrawCircle(x, y, 13, ring);
                    // The remainder keeps its sign in C#, so petals 0 to 3 give x of -1, 0, 1, 0
                    // and y of 0, -1, 0, 1: left, top, right and bottom, each 5 from the centre.
                    for (int petal = 0; petal < 4; petal++)
                        Oval(t.Canvas, x + (petal - 1) % 2 * 5, y + (petal - 2) % 2 * 5, 3.4f, 3.4f, thread.A(.75f));
                }
        });
        t.Crossed(21);
        Line(t.Canvas, "334,392 310,430 268,460 222,506", 2.2f, Tones.Gold.A(.9f), 0, 0);
    }

    static void Vest(Tailor t)
    {
        // The robe wears a paler trim, leaving the dye to the vest, whose two fronts stay open in
        // the middle.
        t.Robe(Mix(t.Trim, Tones.Linen, .55f));
        t.Crossed(12, Mix(t.Trim, Tones.Linen, .2f));
        t.BothSides(() =>
        {
            t.Piece("-58,386! -104,404 -128,424 -116,470 -120,540! -34,540! -44,470 -58,420!", t.Dye);
            Line(t.Canvas, "-62,392 -48,450 -42,530", 7, Mix(t.Dye, SKColors.Black, .35f), 0, 0);
            t.Fold("-96,424 -88,470 -92,530");
        });
    }

    // closed under the arm
    static void Toggle(Tailor t)
    {
        t.Robe();
        t.Round(10);
        t.Band("262,424 300,446 352,452 366,530", 8, t.Trim);
        // The knots are placed by hand on the course of the band, so they have to move with it.
        foreach (var (x, y) in new[] { (292f, 444f), (332f, 453f), (360f, 486f) })
        {
            Cord(t.Canvas, P($"{x - 11},{y - 7} {x},{y} {x + 11},{y + 5}"), 3.6f, Mix(t.Trim, Tones.Linen, .4f));
            Bead(t.Canvas, x, y, 3.6f, Tones.Gold);
        }
    }

    static void Monk(Tailor t)
    {
        t.Robe();
        t.Band("203,380 226,416 270,450 310,486", 17, Hex("#D8B98A"));
        t.Band("334,378 308,420 262,450 210,500", 20, t.Trim);
        var gold = Hex("#E2B860").A(.75f);
        t.Piece("334,380! 392,404 440,432 476,520! 300,520! 262,480 300,430", Hex("#9C3B2C"), 2.9f, () =>
        {
            // The seams spread downwards, 34 apart at the top and 38 at the bottom, as cloth
            // widens from the shoulder. They may overshoot the piece, since they are drawn as its
            // inside.
            for (int i = 0; i < 5; i++)
                Line(t.Canvas, P($"{330 + i * 34},380 {300 + i * 38},530"), 1.8f, gold, 0, 0);
            for (int i = 0; i < 4; i++)
                Line(t.Canvas, P($"280,{410 + i * 34} 480,{420 + i * 36}"), 1.8f, gold, 0, 0);
        });
        // Fifteen beads on half an ellipse, 78 wide to each side and 66 deep. Dividing by 14 puts
        // a bead on both ends: i = 0 gives 190,392, i = 7 the lowest at 268,458 and i = 14 gives
        // 346,392.
        for (int i = 0; i < 15; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / 14f);
            Bead(t.Canvas, 268 - cos * 78, 392 + sin * 66, 6.4f, Tones.Wood);
        }
    }
}
