/*
 * Registers the icons of armour, hats, jewellery and other worn things in a PictureTable. Most
 * entries pair a name with a delegate that takes only the canvas, while the two plaques go in
 * through AddWritten and are also handed the words to draw. Armor, BlackHat and Plaque hold what
 * several icons have in common, and the boots borrow their shape from Keepsakes. No state is
 * shared between drawings. Inside each one the order counts, since later shapes cover the ends and
 * edges of earlier ones.
 */
namespace Songfeng.Art.Icons;

using static Songfeng.Art.Icons.Shapes;

/// <summary>Armour and what is worn beside clothes.</summary>
static class Wear
{
    public static void AddTo(PictureTable t)
    {
        // The three suits of metal ask for scales. The others get seams and a few dashes from the
        // same method.
        Add("armor_paper", c => Armor(c, Hex("#C7B48C"), Hex("#6B5A44"), scales: false));
        Add("armor_leather", c => Armor(c, Leather, Hex("#3C2A20"), scales: false));
        Add("armor_iron", c => Armor(c, Hex("#6E7A80"), Red, scales: true));
        Add("armor_steel", c => Armor(c, Hex("#A9B4B8"), Blue, scales: true));
        Add("armor_gold", c => Armor(c, Hex("#C9A65A"), Hex("#7D2A1D"), scales: true));
        Add("boots", c => At(c, 3, 12, .9f, () =>
        {
            // The farther boot is drawn first, so the second one covers it where they overlap.
            At(c, 0, -9, 1, () => Keepsakes.Boot(c, 6));
            Keepsakes.Boot(c, -28);
        }));
        Add("pendant", c =>
        {
            // The cord runs to y 26 while the jade begins at 23, so the disc drawn next hides its
            // end.
            Cord(c, "48,6 48,26", 3.4f);
            Disc(c, 48, 44, 21, 21, Jade, 3, 2);
            // The middle is a pale disc painted on the jade and not an opening, so what lies
            // behind the icon does not show there.
            Disc(c, 48, 44, 7, 7, Hex("#F3E9D2"), 2.2f, 4);
            Ln(c, "34,38 40,32 48,30", 1.8f, .5f);
            Light(c, "36,50 42,56 50,58", 2.6f);
            Ball(c, 48, 69, 4, Gold, 2);
            Tassel(c, 48, 72, 20);
        });
        Add("amulet", c =>
        {
            Cord(c, "48,20 38,8 48,2 58,8 48,20", 3);
            S(c, "28,22! 68,22! 72,34! 72,80! 24,80! 24,34!", Red);
            Ln(c, "24,34 72,34", 2.4f, .9f, Gold);
            Sign(c, "安", 48, 68, 30, Hex("#F0D68E"));
            Tassel(c, 48, 82, 10, Gold);
        });
        Add("ring", c =>
        {
            Disc(c, 48, 58, 28, 26, Gold, 3.2f);
            // The inner disc sits 2 lower than the outer one, which makes the band 12 thick at the
            // top and 8 at the bottom. The stone, drawn later, reaches down to y 44 and covers the
            // thick part exactly to its inner edge.
            Disc(c, 48, 60, 18, 16, Hex("#F3E9D2"), 2.4f, 5);
            S(c, "34,32! 42,16! 54,16! 62,32! 48,44!", Jade, 2.8f);
            Light(c, "40,28 45,20", 2.6f, .8f);
        });
        Add("hairpin", c => Turned(c, 40, () =>
        {
            Stick(c, "48,24 48,106", 5.4f, Gold);
            // 1.257 is a fifth of a full turn in radians, and taking off 1.57, a quarter turn,
            // puts the first petal straight up at 48,3. The others follow on a circle of radius 11
            // round 48,14. The gold ball comes afterwards to cover the place where the petals
            // meet.
            for (int i = 0; i < 5; i++)
                Disc(c, 48 + MathF.Cos(i * 1.257f - 1.57f) * 11, 14 + MathF.Sin(i * 1.257f - 1.57f) * 11, 8, 8, Pink, 2.2f, i);
            Ball(c, 48, 14, 5, Gold, 2);
            Cord(c, "56,22 64,34 62,46", 2, Gold);
            Ball(c, 62, 50, 4, Jade, 1.8f);
        }));
        Add("belt", c =>
        {
            S(c, "6,40 48,50 90,40! 92,58! 48,70 4,58!", Leather);
            S(c, "36,42! 60,42! 62,76! 34,76!", Gold, 3);
            S(c, "42,50! 54,50! 54,68! 42,68!", Jade, 2.2f);
            Ln(c, "10,48 32,54", 1.8f, .5f, Cream);
            Ln(c, "64,54 86,48", 1.8f, .5f, Cream);
        });
        Add("bamboohat", c =>
        {
            S(c, "4,62! 48,16 92,62! 70,74 26,74", Hex("#C9A868"));
            // The ribs fan out from the top to x 12, 24 and so on up to 84. The two outer ones end
            // at y 66 and the five between them at 71, because the brim bows downward in the
            // middle.
            for (int i = 0; i < 7; i++)
                Ln(c, $"48,20 {12 + i * 12},{66 + (i is > 0 and < 6 ? 5 : 0)}", 1.7f, .45f);
            Ln(c, "24,44 48,50 72,44", 1.8f, .45f);
            Cord(c, "30,73 34,86 48,90 62,86 66,73", 2.4f);
        });
        Add("felthat", c =>
        {
            S(c, "18,56! 22,34 34,20 48,15 62,20 74,34 78,56!", Hex("#8E8578"));
            S(c, "5,44! 14,54 30,60 48,62 66,60 82,54 91,44! 90,62 78,76 48,82 18,76 6,62", Hex("#A59B8A")); // the brim is turned up
            Ln(c, "14,62 32,70 48,72 64,70 82,62", 2.2f, .35f);
            Light(c, "29,46 32,34 41,25", 3, .45f);
            S(c, "60,28! 70,31! 68,42! 58,39!", Hex("#B5683C"), 1.8f); // mended
        });
        Add("blackhat", BlackHat);
        Add("blackhat_holed", c => // one looks through it
        {
            // Starts from the whole hat and paints the torn place over it in a pale colour, so a
            // change in BlackHat shows in both icons.
            BlackHat(c);
            S(c, "31,34! 33,24 38,25! 42,17 48,22! 55,20 55,29! 60,34 52,37! 46,43 40,38! 34,40", Hex("#F3E9D2"), 2.4f);
        });
        Add("redveil", c =>
        {
            S(c, "48,12 66,20 78,40 84,66 90,84! 74,78 62,86! 48,79 34,86! 22,78 6,84! 12,66 18,40 30,20", Hex("#B23A2C"));
            foreach (string fold in (string[])["42,18 32,44 28,76", "50,16 50,48 48,74", "58,20 68,46 72,74"])
                Ln(c, fold, 2.4f, .45f);
            Line(c, "10,74 24,70 36,77 48,71 60,77 72,70 86,74", 3, Gold, .03f, .03f);
            Sign(c, "囍", 48, 56, 22, Gold);
            Light(c, "28,40 34,26 42,20", 3, .4f);
            // The tassels hang from the four lowest points of the hem, at about x 6, 34, 62 and
            // 90. Moving those points in the outline means moving these too.
            foreach (float x in (float[])[8, 35, 61, 88])
                Tassel(c, x, 83, 8, Gold);
        });
        Add("umbrella", c => Turned(c, 14, () =>
        {
            // The handle begins at y 46, a little above the hem, which is at 49 in the middle. The
            // canopy drawn next hides that end.
            Stick(c, "48,46 48,90", 5, Hex("#C9A868"));
            S(c, "4,54! 14,26 48,10 82,26 92,54! 77,49 63,54! 48,49 33,54! 19,49", Red);
            Ln(c, "48,12 36,30 33,53", 1.9f, .5f);
            Ln(c, "48,12 60,30 63,53", 1.9f, .5f);
            Light(c, "17,38 26,25 36,19", 2.6f);
            Ball(c, 48, 9, 4, Gold, 2);
        }));
        Add("mask", c =>
        {
            S(c, "18,22 48,12 78,22 80,52 66,80 48,90 30,80 16,52", Hex("#EFE6D6"));
            // Eyes and brows are written out twice, mirrored about x 48: a point at x on one side
            // is at 96 - x on the other, as 24 and 72. Change them in pairs.
            S(c, "24,42! 36,36 44,44! 36,50!", K, 1.4f);
            S(c, "72,42! 60,36 52,44! 60,50!", K, 1.4f);
            Line(c, "20,32 32,26 44,34", 5, Red, .2f, .4f);
            Line(c, "76,32 64,26 52,34", 5, Red, .2f, .4f);
            Ln(c, "48,46 45,62 51,63", 2, .6f);
            Line(c, "34,72 48,77 62,72", 4.4f, Red, .3f, .3f);
        });
        Add("scarf", c => // long, grey, knitted by somebody with patience
        {
            S(c, "22,24 48,12 76,22 80,38 60,50 34,50 16,40", Hex("#8A8F96"));
            S(c, "34,30 48,25 62,30 58,38 48,40 38,38", Hex("#5F646C"), 2.2f);
            S(c, "28,44! 48,50! 42,90! 22,86!", Hex("#8A8F96"), 3);
            S(c, "56,48! 74,42! 84,78! 66,84!", Hex("#7C8189"), 3);
            foreach (string row in (string[])["25,62 45,66", "24,72 44,76", "63,62 79,57", "66,72 82,67"])
                Ln(c, row, 3.4f, .7f, Hex("#C9B58A"));
            // The fringe follows the slanting ends of both tails. On the left it starts at 24,87
            // and falls to 41.6,90.2; on the right it starts at 67,84 and rises to 83,78.4.
            for (int i = 0; i < 5; i++)
            {
                Line(c, [24 + i * 4.4f, 87 + i * .8f, 23 + i * 4.4f, 95 + i * .8f], 2.2f, K.A(.7f), 0, .3f, i);
                Line(c, [67 + i * 4, 84 - i * 1.4f, 69 + i * 4, 92 - i * 1.4f], 2.2f, K.A(.7f), 0, .3f, i);
            }
        });
        Add("cape", c =>
        {
            S(c, "34,12! 62,12! 86,80 70,90 58,82 48,92 38,82 26,90 10,80", Hex("#8E3A2E"));
            // The collar is drawn over the cape and hides its straight upper edge at y 12.
            S(c, "26,12 48,4 70,12 66,26 48,32 30,26", Hex("#E5D8C2"), 3);
            Ln(c, "36,34 28,78", 2, .45f);
            Ln(c, "60,34 68,78", 2, .45f);
            Ln(c, "48,36 48,84", 2, .45f);
            Ball(c, 48, 28, 4, Gold, 2);
        });

        Add("hairpin_wood", c => Turned(c, 45, () =>
        {
            S(c, "44,20! 51,20! 50,96 47,108! 44,96", Hex("#4A3228"), 2.6f);
            S(c, "40,22! 32,8 38,-8 54,-10 64,0 60,14 50,14 48,4 54,2! 46,-2 42,8 52,22!", Hex("#5B3F32"), 2.8f); // a carved curl
            Ln(c, "42,27 53,27", 4, .95f, Gold);
            Light(c, "46,34 46,84", 1.6f, .45f);
        }));
        Add("pendant_half", c =>
        {
            Cord(c, "44,2 42,14", 3.4f);
            // One outline makes the half: smooth from 56,12 round the left side to 56,86, then
            // back up the right side through sharp points and the curve of the former middle.
            S(c, "56,12! 32,14 14,30 10,50 16,70 34,84 56,86! 50,76! 59,70! 53,63! 42,60 37,50 42,40 54,37! 60,28! 50,21!", Jade);
            Light(c, "22,34 18,52 26,68", 3.4f);
            Ln(c, "30,24 24,30 28,36", 1.8f, .5f);
            Ln(c, "30,74 26,66 34,66", 1.8f, .5f);
            Tassel(c, 40, 84, 12);
        });
        Add("ring_grass", c =>
        {
            // Three loops of stem, each a little higher, narrower and further right, from 48,56 to
            // 51.2,50. Each path is stroked twice, 8 wide and then 4.6 wide, which leaves a border
            // of 1.7 on either side. Both strokes get the same i, and the path is disposed only
            // after the second.
            for (int i = 0; i < 3; i++)
            {
                using var stem = OvalPath(48 + i * 1.6f, 56 - i * 3, 28 - i, 24);
                Outline(c, stem, 8, K, i, .1f);
                Outline(c, stem, 4.6f, i == 1 ? Hex("#B7BE6A") : Leaf, i, .1f);
            }
            Line(c, "60,30 74,16 88,18", 4, Green, .1f, .6f);
            Line(c, "58,30 62,12 56,4", 4, Leaf, .1f, .6f);
        });
        Add("bell", c =>
        {
            Cord(c, "48,4 48,18", 3.4f);
            S(c, "38,18 48,13 58,18 70,44 74,70! 84,76! 12,76! 22,70! 26,44", Bronze);
            Ln(c, "28,46 48,50 68,46", 2.4f, .6f);
            Ln(c, "24,64 48,68 72,64", 2.4f, .6f);
            Ball(c, 48, 81, 6, Hex("#6E5530"), 2.4f);
            Light(c, "36,30 31,56", 4, .5f);
        });
        Add("mirror", c =>
        {
            Disc(c, 48, 48, 40, 40, Bronze, 3.4f);
            Disc(c, 48, 48, 30, 30, Hex("#C8D4D2"), 2.6f, 5);
            // .785 is an eighth of a full turn in radians. The knobs stand at radius 35, halfway
            // between the glass at 30 and the rim at 40, the first one at 83,48.
            for (int i = 0; i < 8; i++)
                Ball(c, 48 + MathF.Cos(i * .785f) * 35, 48 + MathF.Sin(i * .785f) * 35, 2.6f, Gold, 1.2f);
            Light(c, "30,54 44,30", 6, .8f);
            Light(c, "44,62 62,32", 4, .7f);
            Spot(c, 60, 58, 2.6f, K);
            Ln(c, "60,58 68,60", 1.8f, .6f);
            Ln(c, "60,58 56,66", 1.8f, .6f);
        });
        // These two do not pass through the local Add, so they write out the prefix, the size and
        // the 8 themselves. The text is handed to the table, and the drawing takes whatever words
        // it is given.
        t.AddWritten("icon_plaque", 96, 96, Plaque, "承让", 8);
        t.AddWritten("icon_plaque_turned", 96, 96, (c, words) => Turned(c, 180, () => Plaque(c, words)), "承让", 8); // hung head down

        void Add(string name, Action<SKCanvas> draw) => t.Add("icon_" + name, 96, 96, draw, 8);
    }

    /// <summary>
    /// Writes the words from top to bottom on the board, at any length. The words must not be null,
    /// but an empty text leaves the board bare.
    /// </summary>
    static void Plaque(SKCanvas c, string words)
    {
        Cord(c, "40,18 48,2 56,18", 3);
        S(c, "24,18! 72,18! 76,24! 74,84! 70,90! 26,90! 22,84! 20,24!", Hex("#B98A54"));
        Ln(c, "28,28 27,82", 1.6f, .35f);
        Ln(c, "68,26 70,80", 1.6f, .35f);
        // One sign gets size 40, two get 26 and four get 13. The lower limit of 1.3 keeps a single
        // sign from filling the board and an empty text from dividing by zero.
        float size = 52 / MathF.Max(1.3f, words.Length);
        // The signs are spaced 1.15 sizes apart round y 54, the middle of the board. From two
        // signs on they take up 52 * 1.15, about 60, which is the height from 24 to 84. For two
        // signs the offsets are -14.95 and 14.95, and size * .38 then lowers both by 9.88, giving
        // y 48.93 and 78.83.
        foreach (var (i, word) in words.Index())
            Sign(c, word.ToString(), 48, 54 + size * .38f + (i - (words.Length - 1) / 2f) * size * 1.15f, size, K);
    }

    /// <summary>
    /// Both kinds of armour share the outline, the gold ball and the sash. The flag chooses only
    /// what covers the plates.
    /// </summary>
    static void Armor(SKCanvas c, SKColor plates, SKColor sash, bool scales)
    {
        S(c, "30,18! 20,26 10,30 12,50! 24,50! 26,84! 70,84! 72,50! 84,50! 86,30 76,26 66,18! 48,26!", plates);
        // Even rows hold five marks and odd rows four, shifted by 4.3, half of the 8.6 between
        // marks. Row 0 runs from x 31 to 65.4 and row 1 from 35.3 to 61.1, so the marks stand in
        // the gaps of the row above.
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 5 - row % 2; i++)
            {
                float x = 31 + i * 8.6f + row % 2 * 4.3f, y = 40 + row * 10;
                // Scales are drawn in all four rows. Without them only rows 0 and 2 get a short
                // dash, and the seams further down do the rest.
                if (scales)
                    Line(c, [x - 4, y, x, y + 6, x + 4, y], 2, K.A(.7f), .15f, .35f, 3);
                else if (row % 2 == 0)
                    Line(c, [x - 3, y + 4, x + 4, y + 4], 1.8f, K.A(.5f), .15f, .35f, i);
            }
        if (!scales)
        {
            Ln(c, "28,36 48,42 68,36", 2.2f);
            Ln(c, "48,30 48,76", 2.2f, .6f);
        }
        Ball(c, 48, 34, 5, Gold, 2.2f);
        Ln(c, "24,50 28,30", 2);
        Ln(c, "72,50 68,30", 2);
        Line(c, "26,78 70,78", 6, sash, 0, 0);
    }

    /// <summary>What a constable wears.</summary>
    static void BlackHat(SKCanvas c)
    {
        S(c, "26,50! 28,22 48,12 68,22 70,50!", Hex("#3B3836"));
        // The brim rises to y 38 in the middle and so covers the foot of the crown, which ends at
        // 50.
        S(c, "14,64! 16,46 48,38 80,46 82,64! 48,56", Hex("#4A4643"));
        Line(c, "16,58 48,50 80,58", 4, Red, .03f, .03f);
        Ball(c, 48, 45, 5, Gold, 2);
        Light(c, "34,38 38,26 46,20", 3, .35f);
        // side mirrors one ribbon about x 48: the left one hangs through 17, 15 and 21, the right
        // one through 79, 81 and 75. Both begin at y 64, at the lower corners of the brim.
        foreach (int side in (int[])[-1, 1])
            Line(c, [48 + side * 31, 64, 48 + side * 33, 76, 48 + side * 27, 86], 4, K, .05f, .4f);
    }
}
