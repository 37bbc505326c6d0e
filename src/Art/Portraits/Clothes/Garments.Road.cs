/*
 * Draws outfits for work, weather and fighting, one method each, on the canvas of a Tailor. Each
 * begins with Robe, because everything else lies on it, and adds collar, pieces, bands and
 * fastenings from the lowest layer to the top. Dye and Trim of the tailor colour the cloth, so one
 * cut serves many people. Shapes use canvas coordinates, except within BothSides, where one side
 * is told with negative x and the other is mirrored.
 */
using static Songfeng.Art.Portraits.Strokes;

namespace Songfeng.Art.Portraits.Clothes;

// For work, weather and fights.
static partial class Garments
{
    static void Rough(Tailor t)
    {
        t.Robe();
        t.Crossed(17);
        t.Piece("112,470! 150,462! 158,500! 116,508!", Mix(t.Dye, Hex("#C9B48E"), .6f), 1.6f);
        // The stitches climb by one for each step of 8, following the upper edge of the patch,
        // which rises from 470 to 462.
        for (int i = 0; i < 6; i++)
            Line(t.Canvas, P($"{112 + i * 8},{466 - i} {113 + i * 8},{474 - i}"), 1.8f, Tones.Line.A(.8f));
        t.Piece("352,436! 384,444! 378,470! 350,464!", Mix(t.Trim, Hex("#C9B48E"), .5f), 1.6f);
        t.Fold("396,450 404,462 398,476", 2.2f, .6f);
    }

    // more patches than cloth
    static void Rags(Tailor t)
    {
        t.Robe();
        SKColor[] patches = [t.Trim, Tones.Dyes[0], Tones.Dyes[9], Tones.Dyes[10], Tones.Dyes[6]];
        // Six patches on each side, in two columns and three rows. For i = 9 that is x = 334 + 46
        // = 380 and, with 9 % 6 / 2 = 1, y = 420 + 34 + 9 = 463; Hash then shifts x and skews the
        // corners. The five colours go round in turn.
        for (int i = 0; i < 12; i++)
        {
            float x = (i < 6 ? 122 : 334) + i % 2 * 46 + 8 * Hash(i), y = 420 + i % 6 / 2 * 34 + i % 2 * 9;
            t.Piece(P($"{x},{y}! {x + 38},{y - 4 + 8 * Hash(i + 3)}! {x + 36},{y + 27}! {x + 3},{y + 28 - 7 * Hash(i + 5)}!"),
                Mix(patches[i % patches.Length], Hex("#C9B48E"), .45f), 1.6f);
            for (int stitch = 0; stitch < 4; stitch++)
                Line(t.Canvas, P($"{x + 5 + stitch * 9},{y - 4} {x + 6 + stitch * 9},{y + 5}"), 1.6f, Tones.Line.A(.8f));
        }
        // The collar comes last here, so that it covers patches near the neck.
        t.Crossed(17);
    }

    static void Apron(Tailor t)
    {
        t.Robe();
        t.Crossed(13);
        // The straps go down before the bib, whose upper edge hides their ends; the beads then sit
        // on those ends as buttons.
        t.Band("214,394 196,430 190,480", 10, Tones.Leather);
        t.Band("322,392 342,430 346,480", 10, Tones.Leather);
        t.Piece("178,474! 264,466 356,474! 372,540! 162,540!", Tones.Leather, 2.8f, () =>
            Line(t.Canvas, "184,484 264,476 350,484", 1.8f, Hex("#D8B48A").A(.8f), 0, 0));
        Bead(t.Canvas, 192, 480, 4, Tones.Gold);
        Bead(t.Canvas, 345, 480, 4, Tones.Gold);
    }

    // a rain cape of straw
    static void Straw(Tailor t)
    {
        t.Robe();
        t.Crossed(15);
        SKColor[] tones = [Hex("#C4A668"), Hex("#9B7D45"), Hex("#DCC48C"), Hex("#7C6235")];
        t.BothSides(() =>
        {
            // A plain ground under the straw, so that gaps between the strands show straw colour
            // and not the robe. The second set starts lower and covers the ends of the first.
            t.Piece("-60,384! -120,404 -178,440 -214,540! -84,540! -70,470 -54,420!", Hex("#AE9052"));
            Strands(t.Canvas, tones, "-58,386 -64,430 -60,480", "-116,400 -170,440 -196,500", 46, 3, 5, 18);
            Strands(t.Canvas, tones, "-62,440 -70,490 -74,540", "-166,436 -206,500 -216,548", 46, 5, 5, 18);
        });
        Cord(t.Canvas, "206,396 262,424 326,394", 5, Tones.Wood);
    }

    static void Strap(Tailor t)
    {
        t.Robe();
        t.Crossed();
        t.Band("150,404 230,456 306,530", 21, Tones.Leather);
        // Three knives along the strap, each 36 across and 28 down from the last, a slope of about
        // 38 degrees. Turned by -48 they point down at 42, nearly in line with it, and with a
        // length of 36 against steps of 46 they do not touch.
        for (int i = 0; i < 3; i++)
        {
            float x = 178 + i * 36, y = 424 + i * 28;
            At(t.Canvas, x, y, 1, () =>
            {
                t.Piece("-5,-20! 5,-20! 6,10! 0,16! -6,10!", Hex("#A9ADAB"), 2);
                Line(t.Canvas, "-8,-6 8,-6", 5, Tones.Wood, 0, 0);
            }, deg: -48);
        }
    }

    static void Scarf(Tailor t)
    {
        t.Robe();
        t.Crossed(14, Mix(t.Dye, SKColors.Black, .3f));
        // The hanging end comes first, so that the loop round the neck covers its top.
        t.Piece("300,410! 330,420 352,470 346,540! 296,540! 304,470", t.Trim, 2.8f, () => t.Fold("318,424 328,480 322,536"));
        t.Piece("192,370! 222,396 264,406 306,394 340,364! 354,392 330,424 270,440 212,430 180,398!", t.Trim, 2.8f, () =>
        {
            t.Fold("192,386 226,414 270,420 330,392");
            t.Fold("200,404 240,428 290,426", 2, .35f);
        });
    }

    static void Cloak(Tailor t)
    {
        // The colours change places: the robe takes the trim, so that the dye is kept for the
        // cloak, the larger surface.
        t.Robe(t.Trim);
        t.Crossed(15, Mix(t.Trim, SKColors.Black, .35f));
        t.BothSides(() =>
        {
            t.Piece("-50,380! -116,396 -186,430 -222,540! -96,540! -84,470 -40,424!", t.Dye, 3, () =>
            {
                t.Fold("-70,396 -116,450 -126,536", 2.8f, .5f);
                t.Fold("-110,402 -162,460 -176,536", 2.8f, .5f);
            });
            t.Piece("-62,362! -84,376 -92,402 -66,420 -36,426! -40,404 -58,386", Mix(t.Dye, SKColors.Black, .25f), 2.8f);
        });
        Cord(t.Canvas, "230,424 264,434 300,424", 4, Tones.Gold);
        Bead(t.Canvas, 230, 424, 7, Tones.Gold);
        Bead(t.Canvas, 300, 424, 7, Tones.Gold);
    }

    static void Guard(Tailor t)
    {
        t.Robe();
        t.Crossed();
        // One guard is told and side flips it for the other shoulder. A woman's are 16 further in,
        // at 128 and 402.
        foreach (var (x, side) in new[] { (112f, 1f), (418f, -1f) })
            At(t.Canvas, t.Woman ? x + 16 * side : x, 432, 1, () =>
            {
                // From the lowest plate up, so that each overlaps the one beneath.
                for (int i = 2; i >= 0; i--)
                {
                    t.Piece(
                        P($"-52,{16 + i * 18} -20,{-14 + i * 16} 26,{-24 + i * 14} 58,{-12 + i * 16} 50,{14 + i * 18} 4,{6 + i * 18} -34,{30 + i * 18}"),
                        Tones.Leather);
                    Bead(t.Canvas, 44, -2 + i * 16, 3, Tones.Gold);
                }
            }, side);
    }

    // rows of small plates laced over each other
    static void Armour(Tailor t)
    {
        t.Robe();
        var iron = Mix(t.Trim, Hex("#8B8F8E"), .72f);
        using var plate = Sp("-10,-13! 10,-13! 10,8 0,15 -10,8", closed: true);
        using var edge = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 1.8f, Color = Tones.Line };
        using var breast = Sp("150,412! 206,392! 232,430 264,440 300,428 328,390! 384,410! 396,540! 138,540!", closed: true);
        // The dark ground shows as shadow wherever the plates leave a gap.
        Fill(t.Canvas, breast, Mix(iron, SKColors.Black, .5f));
        Within(t.Canvas, breast, () =>
        {
            // Rows go from the bottom up, so each laps over the next lower one: a plate is 28 high
            // and the rows are 21 apart, which leaves 7 of overlap. Odd rows shift by 10, half a
            // plate.
            for (int row = 6; row >= 0; row--)
                for (int i = 0; i < 14; i++)
                {
                    t.Canvas.Save();
                    t.Canvas.Translate(136 + i * 20 + row % 2 * 10, 408 + row * 21);
                    // The number i + row * 14 is different for each of the 98 plates, so shades do
                    // not repeat by row.
                    Fill(t.Canvas, plate, Mix(iron, i % 3 == 0 ? SKColors.White : SKColors.Black, .1f + .1f * Hash(i + row * 14)));
                    t.Canvas.DrawPath(plate, edge);
                    Spot(t.Canvas, 0, -6, 2, t.Dye);
                    t.Canvas.Restore();
                }
        });
        Outline(t.Canvas, breast, 3, Tones.Line);
        t.Band("206,388 232,424 264,434 300,422 330,386", 13, Tones.Leather);
        t.BothSides(() => t.Piece("-104,404! -150,412 -186,444 -190,496! -134,486 -108,450!", Tones.Leather, 3, () =>
        {
            Line(t.Canvas, "-112,420 -150,428 -178,456", 3, Tones.Gold, .1f, .1f);
            Line(t.Canvas, "-118,444 -148,454 -182,484", 2, Tones.Line.A(.6f));
        }));
    }

    // padded against the cold
    static void Quilt(Tailor t)
    {
        // Handed to Robe as its pattern, so the collar lies over the seams. Each line moves 80
        // sideways over 160 of height, one set left and one right, so they cross every 40 down and
        // form diamonds.
        t.Robe(pattern: () =>
        {
            for (int i = 0; i < 13; i++)
            {
                Line(t.Canvas, P($"{20 + i * 40},380 {-60 + i * 40},540"), 2, Tones.Line.A(.38f), 0, 0, i);
                Line(t.Canvas, P($"{20 + i * 40},380 {100 + i * 40},540"), 2, Tones.Line.A(.38f), 0, 0, i);
            }
        });
        t.Crossed(24);
    }

    // a tiger's skin over one shoulder
    static void Pelt(Tailor t)
    {
        t.Robe();
        t.Crossed();
        t.Piece("320,384! 352,382 400,398 446,424 482,480 490,540! 300,540! 250,500 214,488! 240,470 286,440", Hex("#CF9A55"), 3, () =>
        {
            // The stripes climb with the pelt, 27 across and 11 up, from 262,478 to 478,390. Each
            // place gets one stroke from above and one from below, and i + 9 keeps their seeds
            // apart.
            for (int i = 0; i < 9; i++)
            {
                float x = 262 + i * 27, y = 478 - i * 11;
                Line(t.Canvas, P($"{x},{y} {x + 10},{y + 26} {x + 4},{y + 56}"), 9, Hex("#3A2A20"), .3f, .8f, i);
                Line(t.Canvas, P($"{x + 16},{y + 84} {x + 8},{y + 60} {x + 16},{y + 40}"), 7, Hex("#3A2A20"), .3f, .8f, i + 9);
            }
        });
        // A pale edge over the contour of the pelt, so it must follow the piece.
        Line(t.Canvas, "330,386 300,436 250,474 218,487", 8, Hex("#F0DEC0"), .05f, .2f);
    }
}
