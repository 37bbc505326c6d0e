/*
 * Paints front views of animal heads and a wooden dummy on a 512 by 512 canvas, found by key
 * through one table. Painters work from back to front: the body first, then the head, then eyes,
 * nose and mouth, so that a later layer hides the rough ends of an earlier one. Symmetric and Both
 * move the origin to x = 256 and mirror what they are given, so strokes inside them count x from
 * the middle, while strokes made directly on the canvas use its own coordinates. Mixing up the two
 * spaces shifts a stroke by half the picture.
 */
using Songfeng.Art.Fronts;
using static Songfeng.Art.Portraits.Strokes;

namespace Songfeng.Art.Portraits;

/// <summary>Heads of animals, seen from the front, and those of wood and clay.</summary>
static class Beasts
{
    /// <summary>The coat of oxen, here and in the fields.</summary>
    public static readonly SKColor Buffalo = Hex("#6F665E"), Ginger = Hex("#D79A52");

    /// <summary>
    /// The painters take 256 as the middle and let the shoulders run down to 530, so that their
    /// lower contour falls below a picture 512 high. Another size here would bring that edge into
    /// view or put the face off centre.
    /// </summary>
    public static readonly PictureTable Pictures = new()
    {
        { "beast_horse", 512, 512, Horse },
        { "beast_donkey", 512, 512, Donkey },
        { "beast_ox", 512, 512, Ox },
        { "beast_deer", 512, 512, Deer },
        { "beast_dog", 512, 512, Dog },
        { "beast_wolf", 512, 512, Wolf },
        { "beast_tiger", 512, 512, Tiger },
        { "beast_bear", 512, 512, Bear },
        { "beast_monkey", 512, 512, Monkey },
        { "beast_dummy", 512, 512, Dummy },
        { "beast_cook", 512, 512, static c => DepthFronts.ClayCook(c, 240, 640, 6) },
    };

    /// <summary>Both halves of a face from the strokes of one; x is counted from its middle.</summary>
    static void Both(SKCanvas c, Action draw) => At(c, 256, 0, 1, () => Mirrored(c, draw));

    /// <summary>
    /// Runs the strokes twice about the current origin, the second time with x flipped. Within the
    /// inside callback of Symmetric the origin is already in the middle, so this is the one to call
    /// there; Both would add 256 once more.
    /// </summary>
    static void Mirrored(SKCanvas c, Action draw)
    {
        draw();
        At(c, 0, 0, 1, draw, -1);
    }

    /// <summary>A shape whose right half is told, from the top of its middle line down to the foot.</summary>
    static void Symmetric(SKCanvas c, string half, SKColor col, Action? inside = null, float contour = 3.4f)
    {
        // Points are parted by single spaces and need an x of zero or more, since the mirror only
        // puts a minus sign in front of each.
        string[] points = half.Split(' ');
        // The left side takes the points in reverse, so the closed path runs on past the foot and
        // back up. Points that start with "0," lie on the middle line and are left out, or they
        // would come twice. "0,300 78,330 150,530! 0,530!" gains "-150,530! -78,330"; the ! stays
        // with its point.
        var left = points.Reverse().Where(p => !p.StartsWith("0,", StringComparison.Ordinal)).Select(p => "-" + p);
        using var shape = Sp(string.Join(' ', points.Concat(left)), closed: true);
        // Colour goes down first, then the inner drawing, then the contour, which covers the edges
        // of both. Unlike the strokes of Both, inside runs once, so light and shadow may differ
        // between the cheeks.
        At(c, 256, 0, 1, () =>
        {
            Wash(c, shape, col, .4f, 9, .3f);
            if (inside is not null)
                Within(c, shape, inside);
            Outline(c, shape, contour, Tones.Line);
        });
    }

    /// <summary>
    /// x is the distance from the middle, so 66 gives eyes at 322 and 190. The tilt is applied
    /// inside the mirrored space, which makes the two eyes slant against each other as a pair.
    /// </summary>
    static void Eye(SKCanvas c, float x, float y, float r, SKColor iris, float tilt = 0) => Both(c, () => At(c, x, y, 1, () =>
    {
        // Each layer is smaller than the one below and leaves a rim of it: for r = 12 the lash
        // oval is 16.2 by 13, the iris 11 and the pupil 6. The lid line comes last and cuts across
        // the top of them all.
        Oval(c, 0, 0, r * 1.35f, r * 1.08f, Tones.Lash);
        Spot(c, 0, 0, r * .92f, iris);
        Spot(c, 0, 0, r * .5f, SKColors.Black);
        Spot(c, -r * .3f, -r * .36f, r * .26f, SKColors.White.A(.95f));
        Line(c, P($"{-r * 1.9f},{r * .5f} {-r * .6f},{-r * 1.05f} {r * .9f},{-r} {r * 1.9f},{r * .1f}"), 5, Tones.Lash, .3f, .3f);
    }, deg: tilt));

    /// <summary>Short strokes of fur that follow a curve.</summary>
    static void Fur(SKCanvas c, SKColor col, string from, string to, int count, int seed, float width = 4)
    {
        // One light, one dark and one faintly light tone, mixed from the coat so that fur suits
        // any animal, and half transparent so that the shading below shows through.
        SKColor[] tones = [Mix(col, SKColors.White, .35f).A(.6f), Mix(col, SKColors.Black, .4f).A(.5f), Mix(col, SKColors.White, .15f).A(.6f)];
        // Both halves use the same seed, so the fur matches left and right.
        Both(c, () => Strands(c, tones, from, to, count, seed, width, 20));
    }

    /// <summary>
    /// The head goes over the feet of the ears, and the bridle over the mane and cheeks. Noseband,
    /// cheek straps and beads must keep to common points: the band ends at 196 and 316, 60 from the
    /// middle, which is where the straps end and the beads sit.
    /// </summary>
    static void Horse(SKCanvas c)
    {
        SKColor coat = Hex("#9A6A45"), mane = Hex("#3A2A22");
        Symmetric(c, "0,300 78,330 130,420 150,530! 0,530!", coat);
        Both(c, () => Piece(c, "34,120! 44,60 74,24! 92,70 84,130!", coat, 3.2f, () => Fill(c, "52,112 58,70 74,46 80,80 74,118", Hex("#5E3D2C").A(.7f), 3)));
        Symmetric(c, "0,92 54,100 84,140 86,200 70,270 60,330 66,388 54,430 0,446", coat, () =>
        {
            Fill(c, "0,110! 16,150 14,240 22,330 0,360! -22,330 -14,240 -16,150", Hex("#F2E7D4"), 2);
            Fill(c, "-70,372 0,356 70,372 70,450 -70,450", Hex("#5A4036").A(.75f), 8);
            // Shadow on the right and light on the left, possible because this callback is not
            // mirrored.
            Glow(c, 60, 230, 30, 90, SKColors.Black.A(.2f));
            Glow(c, -46, 230, 24, 80, SKColors.White.A(.2f));
        });
        Eye(c, 66, 198, 12, Hex("#4A2D1C"), 28);
        Both(c, () => Oval(c, 32, 396, 9, 13, Tones.Lash));
        Line(c, "222,424 256,434 290,424", 3, Tones.Line);
        SKColor[] tones = [mane, Mix(mane, SKColors.White, .25f), Mix(mane, SKColors.Black, .4f)];
        // Given in canvas coordinates and outside Both, so the forelock falls unevenly to the two
        // sides.
        Strands(c, tones, "236,66 214,120 232,196", "274,66 300,120 280,210", 44, 3, 9, 26);
        Cord(c, "196,282 256,292 316,282", 9, Tones.Red);
        Both(c, () => Cord(c, "86,236 76,262 60,282", 8, Tones.Red));
        Both(c, () => Bead(c, 60, 283, 9, Tones.Gold));
    }

    static void Donkey(SKCanvas c)
    {
        SKColor coat = Hex("#8E8880"), mane = Hex("#4A433D"), pale = Hex("#EFE6D6");
        Symmetric(c, "0,300 74,330 122,420 140,530! 0,530!", coat);
        // The tips reach y = -14, above the upper edge, so the picture cuts the ears off.
        Both(c, () => Piece(c, "30,128! 34,60 62,8 92,-14! 116,30 112,82 82,138!", coat, 3.2f,
            () => Fill(c, "54,116 58,66 76,28 90,12 98,44 92,80 74,120", Hex("#D9C3AE").A(.8f), 3)));
        Symmetric(c, "0,98 54,106 86,144 88,204 70,276 64,336 74,392 58,436 0,450", coat, () =>
        {
            Fill(c, "-74,352 0,338 74,352 80,460 -80,460", pale, 8);
            Glow(c, 64, 232, 28, 90, SKColors.Black.A(.18f));
            Glow(c, -46, 230, 24, 80, SKColors.White.A(.2f));
        });
        // The pale ring has to precede the eye, which has nearly the same centre and would vanish
        // under it.
        Both(c, () => Oval(c, 64, 200, 32, 27, pale.A(.9f), 4));
        Eye(c, 64, 202, 13, Hex("#3A2418"), 20);
        Both(c, () => Oval(c, 33, 396, 9, 13, Tones.Lash));
        Line(c, "220,424 256,432 292,424", 3, Tones.Line);
        SKColor[] tones = [mane, Mix(mane, SKColors.White, .25f), Mix(mane, SKColors.Black, .4f)];
        Strands(c, tones, "242,74 238,104 244,140", "268,70 274,104 266,146", 26, 3, 8, 14);
    }

    static void Ox(SKCanvas c)
    {
        var coat = Buffalo;
        Symmetric(c, "0,280 120,320 190,420 210,530! 0,530!", coat);
        // Ears first, then horns over them; the head that follows covers the roots of both.
        Both(c, () =>
        {
            Piece(c, "76,176! 130,150 186,160 200,190 160,214 96,214!", coat, 3.2f, () => Fill(c, "104,194 150,176 184,184 150,202", Hex("#B98A7A").A(.6f), 3));
            Piece(c, "58,132! 110,130 158,96 168,40! 196,100 176,156 116,178 66,170!", Hex("#CDBF9F"), 3.2f, () => Glow(c, 172, 66, 30, 50, Tones.Line.A(.6f)));
        });
        Symmetric(c, "0,118 70,126 104,176 98,240 76,310 84,370 66,414 0,428", coat, () =>
        {
            Glow(c, -40, 220, 40, 90, SKColors.White.A(.18f));
            Glow(c, 74, 240, 36, 110, SKColors.Black.A(.22f));
        });
        // The muzzle is a second closed shape laid on the head, with a thinner contour so that it
        // reads as part of it. Nostrils and mouth have to come after it.
        Symmetric(c, "0,336 56,342 82,372 66,410 0,424", Hex("#A98F84"), contour: 2.6f);
        Eye(c, 74, 226, 13, Hex("#38241A"), 12);
        Both(c, () => Oval(c, 34, 372, 12, 9, Tones.Lash));
        Line(c, "214,404 256,412 298,404", 3, Tones.Line);
        Fur(c, coat, "0,104 12,130 10,190", "44,116 54,150 36,186", 22, 3, 6);
        // The gold nose ring is an open cord, 18 to each side of the middle, and lies over the
        // finished muzzle.
        Cord(c, "238,386 238,424 274,424 274,386", 6, Tones.Gold, 0, 0);
    }

    static void Deer(SKCanvas c)
    {
        var coat = Hex("#B58352");
        Symmetric(c, "0,320 66,350 110,430 128,530! 0,530!", coat, () =>
        {
            // Two rows of eleven spots, moved a little by Hash. For i = 13 the column is 13 % 11 -
            // 5 = -3, so x starts from -63, and 13 / 11 is 1 in whole numbers, so y starts from
            // 412 + 52 = 464.
            for (int i = 0; i < 22; i++)
                Spot(c, (i % 11 - 5) * 21 + 12 * Hash(i * 5), 412 + i / 11 * 52 + 30 * Hash(i * 3), 6, Hex("#F4E7CF").A(.85f), 1);
        });
        Both(c, () =>
        {
            // A main beam and two tines, which start close to points of the beam, (50,80) and
            // (92,48); move the beam and they come loose.
            foreach (string horn in new[] { "30,128 50,80 92,48 98,6", "50,82 40,48 50,18", "82,56 116,44 134,14" })
                Cord(c, horn, 10, Hex("#8A6B48"), .05f, .5f);
            Piece(c, "62,160! 106,118 158,112! 146,160 92,192!", coat, 3.2f, () => Fill(c, "84,162 116,132 144,124 130,154", Hex("#F0DEC8").A(.8f), 3));
        });
        Symmetric(c, "0,110 46,122 80,172 76,230 50,300 40,360 28,392 0,400", coat, () =>
        {
            Fill(c, "-40,340 0,320 40,340 40,410 -40,410", Hex("#F4E7CF").A(.85f), 6);
            Glow(c, 56, 230, 26, 90, SKColors.Black.A(.18f));
        });
        Eye(c, 58, 212, 14, Hex("#2E1C12"), 14);
        Fill(c, "238,362 256,356 274,362 266,380 256,384 246,380", Tones.Lash);
        Line(c, "240,394 256,388 272,394", 2.6f, Tones.Line);
    }

    /// <summary>
    /// The body shared by Dog and Wolf, which bring only colours and the half outline of an ear.
    /// wild picks the head with pointed cheeks, whose corners are marked with !, and slants the
    /// eyes by 16 degrees instead of 4.
    /// </summary>
    static void Hound(SKCanvas c, SKColor coat, SKColor pale, SKColor iris, string ear, bool wild)
    {
        Symmetric(c, "0,300 118,330 168,430 180,530! 0,530!", coat, () => Glow(c, 0, 450, 80, 120, pale));
        Fur(c, coat, "0,380 10,440 0,520", "120,350 150,430 160,520", 40, 5, 9);
        Both(c, () => Piece(c, ear, coat, 3.4f));
        Symmetric(c,
            wild ? "0,118 62,130 112,190 138,262! 112,272 124,312! 84,330 54,376 36,408 0,416" : "0,116 62,130 110,190 114,256 88,318 54,366 40,404 0,414",
            coat, () =>
            {
                // Both halves are written out here, since the callback runs once; the two glows
                // over the eyes go through Mirrored.
                Fill(c, "0,250! 26,300 66,300 110,270 96,340 60,420 0,430 -60,420 -96,340 -110,270 -66,300 -26,300", pale, 5);
                Mirrored(c, () => Glow(c, 48, 196, 22, 12, pale));
                Glow(c, 0, 180, 22, 70, Mix(coat, SKColors.Black, .45f).A(.6f));
            });
        Fur(c, coat, "10,130 18,170 12,230", "84,150 104,210 110,270", 34, 3, 6);
        Eye(c, 50, 232, 12, iris, wild ? 16 : 4);
        Fill(c, "228,336 256,326 284,336 276,358 256,368 236,358", Tones.Lash);
        // The shine sits at 250, left of the middle, and is not mirrored, in keeping with light
        // from one side.
        Oval(c, 250, 336, 10, 4, SKColors.White.A(.4f), 1.5f);
        Line(c, "256,366 256,384", 3, Tones.Line, 0, 0);
        Line(c, "212,378 234,394 256,384 278,394 300,378", 3.4f, Tones.Line);
    }

    static void Dog(SKCanvas c)
    {
        // The collar follows Hound because it lies over the chest fur, and the bead follows the
        // collar, hanging 12 below its middle point.
        Hound(c, Ginger, Hex("#F3E4CA"), Hex("#4A2C1A"), "64,160! 96,112 142,110 160,160 150,222! 118,206 92,190", wild: false);
        Cord(c, "150,440 256,470 362,440", 16, Tones.Red, 0, 0);
        Bead(c, 256, 482, 14, Tones.Gold);
    }

    public static void Wolf(SKCanvas c) =>
        Hound(c, Hex("#7D7F80"), Hex("#E4E0D6"), Hex("#D9A63A"), "40,150! 66,84 104,40! 124,104 116,190!", wild: true);

    static void Tiger(SKCanvas c)
    {
        SKColor coat = Hex("#D79A4C"), pale = Hex("#F6EBD6"), stripe = Hex("#33241C");
        Symmetric(c, "0,300 140,330 196,430 206,530! 0,530!", coat);
        Both(c, () =>
        {
            // Four stripes a shoulder, stepping down and inwards: the first runs from 190,410 to
            // 86,440, the last from 172,506 to 62,530. They are not held inside the body's
            // outline, so new numbers must keep within it.
            for (int i = 0; i < 4; i++)
                Line(c, P($"{190 - i * 6},{410 + i * 32} {130 - i * 8},{420 + i * 32} {86 - i * 8},{440 + i * 30}"), 13, stripe, .1f, .8f, i);
            Piece(c, "72,150! 84,94 128,80 160,112 148,172!", coat, 3.4f, () => Fill(c, "98,146 104,110 130,104 142,126 130,154", pale.A(.85f), 4));
        });
        Symmetric(c, "0,98 76,114 134,176 150,250 146,312! 118,330 110,376 60,412 0,420", coat, () =>
        {
            // Pale patches come before the stripes, which would otherwise be covered. The muzzle
            // patch starts at x = 0, so that its two halves meet without a gap.
            Mirrored(c, () =>
                {
                    Oval(c, 52, 196, 30, 17, pale, 5);
                    Fill(c, "0,300 40,296 112,288 156,300 120,390 60,430 0,430", pale, 7);
                    foreach (string line in new[]
                    {
                        "150,214 116,222 96,212", "154,246 122,254 104,250", "150,280 124,286 108,282", "92,116 78,146 50,158",
                        "60,112 46,136 24,146", "140,178 112,188 94,182",
                    })
                        Line(c, line, 12, stripe, .1f, .8f);
                });
            // These marks lie on the middle line or cross it, so they are drawn once, outside the
            // mirrored part.
            Line(c, "0,112 0,176", 11, stripe, .1f, .5f);
            Line(c, "-26,142 0,150 26,142", 8, stripe, .3f, .3f);
            Line(c, "-22,168 0,176 22,168", 8, stripe, .3f, .3f);
        });
        Eye(c, 56, 236, 14, Hex("#C9A83A"), 14);
        Line(c, "232,232 234,290 226,318", 3, Tones.Line.A(.5f));
        Line(c, "280,232 278,290 286,318", 3, Tones.Line.A(.5f));
        Fill(c, "226,318 256,312 286,318 274,338 256,350 238,338", Hex("#B4625A"));
        // The points of the nose again, with the first repeated at the end to close the line,
        // since Fill gives no contour.
        Line(c, "226,318 256,312 286,318 274,338 256,350 238,338 226,318", 3, Tones.Line, 0, 0);
        Line(c, "256,350 256,368", 3, Tones.Line, 0, 0);
        Line(c, "196,360 226,382 256,368 286,382 316,360", 3.8f, Tones.Line);
        Whiskers(c);
    }

    static void Whiskers(SKCanvas c) => Both(c, () =>
    {
        // The whiskers fan out: their roots are 6 apart and their tips 22, so the first ends at y
        // = 326 and the last at 392.
        for (int i = 0; i < 4; i++)
            Line(c, P($"46,{346 + i * 6} 100,{330 + i * 13} 164,{326 + i * 22}"), 2.2f, SKColors.White.A(.9f), .1f, .7f, i);
    });

    static void Bear(SKCanvas c)
    {
        var coat = Hex("#4D3B31");
        Symmetric(c, "0,290 160,330 216,430 226,530! 0,530!", coat, () => Fill(c, "-90,410 0,470 90,410 60,456 0,508 -60,456", Hex("#E9D9B8"), 4));
        Both(c, () => Piece(c, "80,158! 84,104 126,86 158,112 152,168!", coat, 3.4f, () => Glow(c, 118, 134, 26, 28, Hex("#9A7760"))));
        Symmetric(c, "0,104 76,120 138,184 148,262 118,340 66,396 0,408", coat, () =>
        {
            Glow(c, -40, 180, 60, 50, SKColors.White.A(.14f));
            // Two glows of one colour on one centre, the second smaller, so that the muzzle is
            // strongest in its middle and fades into the coat.
            Glow(c, 0, 336, 76, 74, Hex("#B08D6E"));
            Glow(c, 0, 336, 60, 60, Hex("#B08D6E"));
        });
        Fur(c, coat, "8,126 22,170 14,230", "110,160 134,226 126,300", 44, 3, 6);
        Eye(c, 54, 232, 10, Hex("#3A2318"), 4);
        Fill(c, "224,312 256,300 288,312 278,336 256,346 234,336", Tones.Lash);
        Oval(c, 250, 311, 12, 4, SKColors.White.A(.4f), 1.5f);
        Line(c, "256,346 256,366", 3, Tones.Line, 0, 0);
        Line(c, "218,364 238,378 256,368 274,378 294,364", 3.4f, Tones.Line);
    }

    /// <summary>
    /// Fur and skin alternate: fur on the head, then the bare face, then fur again over the rim of
    /// the face to hide its hard edge. The dark sockets belong to the face and so precede the eyes,
    /// and the muzzle covers the lower face before nostrils and mouth are set on it.
    /// </summary>
    static void Monkey(SKCanvas c)
    {
        SKColor coat = Hex("#8E7458"), skin = Hex("#B97C6A");
        Symmetric(c, "0,300 100,340 150,430 160,530! 0,530!", coat);
        Fur(c, coat, "0,390 6,450 0,530", "100,360 136,440 146,520", 36, 5, 8);
        Both(c, () => Piece(c, "112,230! 136,196 166,206 168,250 142,276 114,264!", skin, 3.2f, () => Glow(c, 142, 238, 18, 24, Tones.Shade.A(.7f))));
        Symmetric(c, "0,94 72,112 128,180 132,262 104,346 56,396 0,406", coat);
        Fur(c, coat, "0,112 6,140 0,180", "96,140 124,200 128,280", 46, 3, 7);
        Symmetric(c, "0,204 34,190 78,198 88,236 66,280 60,330 40,368 0,376", skin, () =>
            Mirrored(c, () => Glow(c, 40, 226, 44, 30, Hex("#7A4438").A(.7f))), 2.8f);
        Fur(c, coat, "78,210 74,270 62,350", "124,240 122,300 90,380", 30, 9, 7);
        Eye(c, 38, 238, 9, Hex("#A8682E"));
        Both(c, () => Line(c, "8,214 34,206 74,222", 11, Mix(coat, Tones.Line, .5f), .3f, .4f));
        Symmetric(c, "0,262 22,272 58,304 70,340 50,380 0,394", Mix(skin, SKColors.White, .22f), () =>
            Glow(c, 0, 384, 70, 26, Tones.Shade.A(.7f)), 3);
        Both(c, () => Line(c, "6,300 14,292 20,300", 6, Tones.Line, .2f, .3f));
        Line(c, "256,308 256,344", 2.6f, Tones.Line.A(.6f), .1f, .1f);
        Line(c, "196,354 226,346 256,345 286,346 316,354", 4, Tones.Line, .2f, .2f);
    }

    public static void Dummy(SKCanvas c)
    {
        var wood = Hex("#B78D5C");
        // The crossbar is laid first, so the trunk hides its middle and only the arms stick out.
        Cord(c, "60,452 256,440 452,452", 38, wood, 0, 0);
        Symmetric(c, "0,370 74,374 96,430 100,530! 0,530!", wood, Grain);
        Symmetric(c, "0,84 62,94 96,150 98,250 82,340 46,384 0,390", wood, Grain);
        Cord(c, "168,170 256,184 344,170", 20, Tones.Red, 0, 0);
        // The loose end starts where the headband stops, at 344,170, and hangs on one side only.
        Cord(c, "344,170 384,190 396,240", 12, Tones.Red, 0, .5f);
        Both(c, () =>
        {
            Line(c, "20,226 44,214 72,222", 8, Tones.Lash, .2f, .5f);
            Spot(c, 44, 246, 8, Tones.Lash);
        });
        Line(c, "256,250 250,296 264,298", 4, Tones.Line);
        Line(c, "222,332 256,342 290,332", 6, Tones.Red, .2f, .2f);
        foreach (float y in new[] { 404f, 490f })
            Cord(c, P($"160,{y} 256,{y + 12} 352,{y}"), 8, Hex("#D9C79E"), 0, 0);

        // Serves trunk and head alike: the lines run from y = 80 to 530, longer than either, and
        // rely on Symmetric to keep them within the shape. They stand 20 apart from -100 to 100,
        // and Hash bends each at its middle point.
        void Grain()
        {
            for (int i = 0; i < 11; i++)
                Line(c, P($"{-100 + i * 20},80 {-92 + i * 19 + 10 * Hash(i)},240 {-100 + i * 20},530"), 2.4f, Hex("#7A5632").A(.5f), .1f, .1f, i, 2);
            Glow(c, 70, 260, 46, 180, SKColors.Black.A(.22f));
        }
    }
}
