using SkiaSharp;
using static Songfeng.Art.Brush.Ink;
using static Songfeng.Art.Portraits.Strokes;

namespace Songfeng.Art.Portraits.Clothes;

/// <summary>What people wear, each in any dye with any other as trim.</summary>
static class Garments
{
    static readonly Dictionary<string, Action<Tailor>> styles = new()
    {
        ["cross"] = t => { t.Robe(); t.Crossed(); },
        ["plain"] = t => { t.Robe(); t.Crossed(14); },
        ["inner"] = Inner,
        ["dao"] = t =>
        {
            t.Robe();
            t.Crossed(25);
            Line(t.Canvas, "340,388 314,430 270,460 224,508", 2, Hex("#E8DCC0").A(.6f));
        },
        ["round"] = t =>
        {
            t.Robe();
            t.Round();
            Bead(t.Canvas, 326, 412, 4.5f, Tones.Gold);
            t.Fold("330,416 342,450 340,500", 2.2f, .7f);
        },
        ["official"] = Official,
        ["stand"] = Stand,
        ["parallel"] = Parallel,
        ["lady"] = Lady,
        ["collar"] = CloudCollar,
        ["brocade"] = Brocade,
        ["vest"] = Vest,
        ["rough"] = Rough,
        ["apron"] = Apron,
        ["straw"] = Straw,
        ["strap"] = Strap,
        ["scarf"] = Scarf,
        ["cloak"] = Cloak,
        ["fur"] = t =>
        {
            t.Robe();
            t.Crossed();
            Hair.Headwear.Fur(t.Canvas, "70,474 104,432 150,404 198,384", 12, 44);
            Hair.Headwear.Fur(t.Canvas, "336,382 384,402 428,430 460,470", 12, 44);
        },
        ["guard"] = Guard,
        ["armour"] = Armour,
        ["toggle"] = Toggle,
        ["border"] = t =>
        {
            t.Robe();
            t.Crossed(36, t.Trim);
            t.Crossed(17, Mix(t.Trim, Tones.Linen, .5f));
        },
        ["quilt"] = Quilt,
        ["pelt"] = Pelt,
        ["monk"] = Monk,
    };

    static readonly string[] womens = ["parallel", "lady", "collar"];

    public static IEnumerable<string> Styles(bool woman) => woman ? styles.Keys : styles.Keys.Except(womens);

    public static bool Knows(PartName part) =>
        styles.ContainsKey(part.Style) && (part.Woman || !womens.Contains(part.Style)) && part.Tone < Tones.Dyes.Length && part.SecondTone < Tones.Dyes.Length && part.Tone != part.SecondTone;

    public static void Paint(SKCanvas c, PartName part) => styles[part.Style](new(c, part));

    // linen in its own colour, only the seam is dyed
    static void Inner(Tailor t)
    {
        t.Robe(Mix(t.Dye, Hex("#F3EBDB"), .86f));
        t.Crossed(13, Mix(t.Trim, Tones.Linen, .7f), Hex("#FBF7EE"));
    }

    static void Official(Tailor t)
    {
        t.Robe();
        t.Round(11);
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
                    float x = 62 + i * 52 + row % 2 * 26, y = 420 + row * 40;
                    t.Canvas.DrawCircle(x, y, 13, ring);
                    for (int petal = 0; petal < 4; petal++)
                        Oval(t.Canvas, x + (petal - 1) % 2 * 5, y + (petal - 2) % 2 * 5, 3.4f, 3.4f, thread.A(.75f));
                }
        });
        t.Crossed(21);
        Line(t.Canvas, "334,392 310,430 268,460 222,506", 2.2f, Tones.Gold.A(.9f), 0, 0);
    }

    static void Vest(Tailor t)
    {
        t.Robe(Mix(t.Trim, Tones.Linen, .55f));
        t.Crossed(12, Mix(t.Trim, Tones.Linen, .2f));
        t.BothSides(() =>
        {
            t.Piece("-58,386! -104,404 -128,424 -116,470 -120,540! -34,540! -44,470 -58,420!", t.Dye);
            Line(t.Canvas, "-62,392 -48,450 -42,530", 7, Mix(t.Dye, SKColors.Black, .35f), 0, 0);
            t.Fold("-96,424 -88,470 -92,530");
        });
    }

    static void Rough(Tailor t)
    {
        t.Robe();
        t.Crossed(17);
        t.Piece("112,470! 150,462! 158,500! 116,508!", Mix(t.Dye, Hex("#C9B48E"), .6f), 1.6f);
        for (int i = 0; i < 6; i++)
            Line(t.Canvas, P($"{112 + i * 8},{466 - i} {113 + i * 8},{474 - i}"), 1.8f, Tones.Line.A(.8f));
        t.Piece("352,436! 384,444! 378,470! 350,464!", Mix(t.Trim, Hex("#C9B48E"), .5f), 1.6f);
        t.Fold("396,450 404,462 398,476", 2.2f, .6f);
    }

    static void Apron(Tailor t)
    {
        t.Robe();
        t.Crossed(13);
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
        t.Piece("300,410! 330,420 352,470 346,540! 296,540! 304,470", t.Trim, 2.8f, () => t.Fold("318,424 328,480 322,536"));
        t.Piece("192,370! 222,396 264,406 306,394 340,364! 354,392 330,424 270,440 212,430 180,398!", t.Trim, 2.8f, () =>
        {
            t.Fold("192,386 226,414 270,420 330,392");
            t.Fold("200,404 240,428 290,426", 2, .35f);
        });
    }

    static void Cloak(Tailor t)
    {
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
        foreach (var (x, side) in new[] { (112f, 1f), (418f, -1f) })
            At(t.Canvas, t.Woman ? x + 16 * side : x, 432, 1, () =>
            {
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
        using var plate = Sp("-10,-13! 10,-13! 10,8 0,15 -10,8", true);
        using var edge = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 1.8f, Color = Tones.Line };
        using var breast = Sp("150,412! 206,392! 232,430 264,440 300,428 328,390! 384,410! 396,540! 138,540!", true);
        Fill(t.Canvas, breast, Mix(iron, SKColors.Black, .5f));
        Within(t.Canvas, breast, () =>
        {
            for (int row = 6; row >= 0; row--)
                for (int i = 0; i < 14; i++)
                {
                    t.Canvas.Save();
                    t.Canvas.Translate(136 + i * 20 + row % 2 * 10, 408 + row * 21);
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

    // closed under the arm
    static void Toggle(Tailor t)
    {
        t.Robe();
        t.Round(10);
        t.Band("262,424 300,446 352,452 366,530", 8, t.Trim);
        foreach (var (x, y) in new[] { (292f, 444f), (332f, 453f), (360f, 486f) })
        {
            Cord(t.Canvas, P($"{x - 11},{y - 7} {x},{y} {x + 11},{y + 5}"), 3.6f, Mix(t.Trim, Tones.Linen, .4f));
            Bead(t.Canvas, x, y, 3.6f, Tones.Gold);
        }
    }

    // padded against the cold
    static void Quilt(Tailor t)
    {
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
            for (int i = 0; i < 9; i++)
            {
                float x = 262 + i * 27, y = 478 - i * 11;
                Line(t.Canvas, P($"{x},{y} {x + 10},{y + 26} {x + 4},{y + 56}"), 9, Hex("#3A2A20"), .3f, .8f, i);
                Line(t.Canvas, P($"{x + 16},{y + 84} {x + 8},{y + 60} {x + 16},{y + 40}"), 7, Hex("#3A2A20"), .3f, .8f, i + 9);
            }
        });
        Line(t.Canvas, "330,386 300,436 250,474 218,487", 8, Hex("#F0DEC0"), .05f, .2f);
    }

    static void Monk(Tailor t)
    {
        t.Robe();
        t.Band("203,380 226,416 270,450 310,486", 17, Hex("#D8B98A"));
        t.Band("334,378 308,420 262,450 210,500", 20, t.Trim);
        var gold = Hex("#E2B860").A(.75f);
        t.Piece("334,380! 392,404 440,432 476,520! 300,520! 262,480 300,430", Hex("#9C3B2C"), 2.9f, () =>
        {
            for (int i = 0; i < 5; i++)
                Line(t.Canvas, P($"{330 + i * 34},380 {300 + i * 38},530"), 1.8f, gold, 0, 0);
            for (int i = 0; i < 4; i++)
                Line(t.Canvas, P($"280,{410 + i * 34} 480,{420 + i * 36}"), 1.8f, gold, 0, 0);
        });
        for (int i = 0; i < 15; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / 14f);
            Bead(t.Canvas, 268 - cos * 78, 392 + sin * 66, 6.4f, Tones.Wood);
        }
    }
}
