/*
 * Registers 96-square icons in a PictureTable by two routes. Add takes a finished drawing, while
 * Written also gives the table a text, and its drawing receives the text to paint as an argument,
 * so the private vessel methods never choose a character themselves. Gourd, Pills, Bottle, Packet
 * and Herb serve several icons and take their colours from AddTo; other pictures are drawn inline.
 * Calls paint in order, so parts that should look tucked behind something come first.
 */
namespace Songfeng.Art.Icons;

using static Songfeng.Art.Icons.Shapes;

/// <summary>Remedies, poisons, and the plants and creatures they are made of.</summary>
static class Medicine
{
    public static void AddTo(PictureTable t)
    {
        Written("gourd", "丹", (c, sign) => Gourd(c, Hex("#C28A4A"), sign));
        Written("gourd_green", "解", (c, sign) => Gourd(c, Hex("#7E9A62"), sign));
        Written("gourd_red", "气", (c, sign) => Gourd(c, Hex("#B5604A"), sign));
        // Registered with an empty text, for which Pills paints a line on the bowl instead of a
        // character.
        Written("pill_red", "", (c, sign) => Pills(c, Hex("#B8452F"), sign));
        Written("pill_green", "", (c, sign) => Pills(c, Hex("#4F7F62"), sign));
        Written("pill_gold", "", (c, sign) => Pills(c, Hex("#D0A03C"), sign));
        Written("pill_black", "", (c, sign) => Pills(c, Hex("#4A4248"), sign));
        Written("pill_white", "", (c, sign) => Pills(c, Hex("#E9E2D2"), sign));
        Written("bottle_white", "药", (c, sign) => Bottle(c, Porcelain, Blue, sign));
        Written("bottle_blue", "清", (c, sign) => Bottle(c, Hex("#7F9DB2"), Cream, sign));
        Add("bottle_poison", c =>
        {
            // Goes through Add, so no character can be handed in. The face is painted after Bottle
            // because the glaze would otherwise cover it.
            Bottle(c, Purple, K, "");
            Disc(c, 48, 62, 11, 10, Cream, 2);
            Spot(c, 44, 62, 2.8f, K);
            Spot(c, 52, 62, 2.8f, K);
            Ln(c, "43,71 53,71", 4, .95f, Cream);
        });
        Written("packet", "药", (c, sign) => Packet(c, Hex("#D9C49A"), Red, sign));
        Written("packet_poison", "毒", (c, sign) => Packet(c, Hex("#B3A3B4"), Hex("#4E3A5C"), sign));
        Add("plaster", c =>
        {
            S(c, "12,26! 84,20! 88,78! 14,84!", Hex("#E9DDC0"));
            S(c, "28,36 66,32 72,66 32,72", Hex("#4A3A2C"), 2.6f);
            Light(c, "36,42 58,40", 3, .3f);
        });
        Add("sandplaster", c => // a padded square with ties
        {
            // The ties begin inside the pad's outline and are drawn first, so that the pad hides
            // their inner ends.
            foreach (string tie in (string[])["22,28 8,12 4,20", "74,28 88,12 92,20", "22,74 8,88 4,80", "74,74 88,88 92,80"])
                Line(c, tie, 4.4f, Red, 0, .4f);
            S(c, "20,26 48,20 76,26 80,50 76,76 48,82 20,76 16,50", Hex("#C2A878"));
            foreach (string seam in (string[])["36,24 36,78", "60,24 60,78", "18,42 78,42", "18,60 78,60"])
                Ln(c, seam, 2, .5f);
            Light(c, "24,32 32,30", 3);
        });
        Add("ointment", c =>
        {
            S(c, "14,46! 82,46! 78,82 18,82", Porcelain);
            // The radius of 34 about x = 48 gives 14 to 82, the same as the top corners of the
            // pot, so the salve fills it from rim to rim.
            Disc(c, 48, 44, 34, 13, Hex("#9FBF9A"), 3);
            Light(c, "28,42 48,37 66,41", 3.4f, .7f);
            Ln(c, "24,66 48,72 72,66", 3, .8f, Blue);
        });
        Add("bandage", c =>
        {
            S(c, "10,34! 60,24! 66,70! 14,80!", Hex("#EDE5D2"));
            // The two discs are the end of the roll and cover the right side of the strip; the
            // loose tail then covers the foot of the roll.
            Disc(c, 63, 47, 14, 24, Hex("#F5EFE0"), 3);
            Disc(c, 63, 47, 6, 11, Hex("#D9CDB2"), 2.2f, 5);
            S(c, "60,70! 88,74! 90,88! 30,86! 40,78!", Hex("#EDE5D2"), 2.8f);
            Ln(c, "18,44 54,37", 1.8f, .35f);
            Ln(c, "20,58 54,51", 1.8f, .35f);
        });
        Written("decoction", "", (c, sign) =>
        {
            S(c, "10,44! 86,44! 76,76 60,84 36,84 20,76", Hex("#6E4A36"));
            // The liquid spans 10 to 86, exactly the width of the bowl's top.
            Disc(c, 48, 44, 38, 11, Hex("#3C2A20"), 3);
            Light(c, "28,42 44,39", 2.6f, .4f);
            // The text is passed on without a test, where Pills puts a line in place of an empty
            // one.
            Sign(c, sign, 48, 78, 25, Cream);
            Steam(c);
        });
        Add("acupuncture", c =>
        {
            S(c, "8,58! 88,46! 90,76! 10,88!", Hex("#4B6E88"));
            Ln(c, "10,68 88,57", 2.4f, .9f, Cream);
            // The feet rise 1.6 per needle, from y 76 to 66.4, along the slope of the cushion. The
            // tops rise likewise, but Hash(i) shifts each one so that the row looks uneven. Even
            // indices are gold, which makes four gold needles and three of steel.
            for (int i = 0; i < 7; i++)
                Stick(c, $"{18 + i * 10.6f},{76 - i * 1.6f} {20 + i * 10.6f},{24 - i * 1.6f + 7 * Hash(i)}", 2.8f, i % 2 == 0 ? Gold : Steel);
        });
        Add("incense", c =>
        {
            S(c, "24,62! 72,62! 66,84 30,84", Bronze);
            Ln(c, "20,62 76,62", 5, .95f);
            for (int i = -1; i < 2; i++)
            {
                // The feet stand 7 apart and the tips 12, so the sticks spread: at i = -1 the line
                // goes from 41,62 to 36,26. The ember follows, to cover the tip.
                Stick(c, $"{48 + i * 7},62 {48 + i * 12},26", 3, Red);
                Spot(c, 48 + i * 12, 25, 2.8f, Hex("#E8823A"));
            }
            Line(c, "48,22 40,14 52,8 46,-2", 3.4f, K.A(.35f), .4f, .5f);
        });

        Add("herb", c => Herb(c, Green, Red));
        Add("herb_mint", c => Herb(c, Hex("#6FA08A"), Cream));
        Add("herb_bitter", c => Herb(c, Hex("#7F8A4A"), Hex("#D9A441")));
        Add("ginseng", c =>
        {
            S(c, "40,30! 34,44 38,60 24,78! 40,70 46,64 52,72 62,90! 60,68 56,56 74,66! 62,48 58,30!", Hex("#DDBE84"));
            Ln(c, "40,42 50,44", 1.8f, .5f);
            Ln(c, "42,52 52,54", 1.8f, .5f);
            Line(c, "48,30 48,12", 3.4f, Green, 0, .2f);
            S(c, "48,16! 30,14 22,2! 40,2 48,14", Green, 2.2f);
            S(c, "48,16! 66,14 74,2! 56,2 48,14", Green, 2.2f);
            Ball(c, 48, 8, 4.4f, Red, 1.8f);
        });
        Add("lingzhi", c =>
        {
            // The stem is first because the cap has to hide its upper end.
            S(c, "44,50! 40,74 44,92! 56,92! 54,72 56,50!", Hex("#7A4632"), 3);
            S(c, "6,50 16,28 46,16 78,26 92,48 70,60 48,54 26,60", Hex("#A5442F"));
            Line(c, "20,44 46,32 78,44", 4, Hex("#E0B070").A(.8f), .3f, .3f);
            Line(c, "12,52 30,56 48,50 68,56 86,50", 3.6f, Cream, .2f, .2f);
        });
        Add("snowlotus", c =>
        {
            S(c, "10,70 30,60 48,74 66,60 86,70 66,88 48,84 30,88", Hex("#7FA08A"), 3);
            // One petal, drawn upwards from 0,0, is repeated about 48,66 at angles from -66 to 66
            // in steps of 22, so the fan is symmetrical. The disc after the loop hides the point
            // where the petals meet.
            for (int i = 0; i < 7; i++)
                At(c, 48, 66, 1, () => S(c, "0,0! -11,-24 0,-50! 11,-24", Hex("#F6F3EA"), 2.2f, .25f), 1, -66 + i * 22);
            Disc(c, 48, 60, 13, 9, Hex("#D9A441"), 2.2f);
        });
        Add("chrysanthemum", c =>
        {
            Line(c, "48,50 46,94", 4.4f, Green, 0, .2f);
            S(c, "46,78! 28,78 20,62! 38,64 46,74", Green, 2.2f);
            // The inner ring is .62 of the size and turned by 15, half the step of 30, so its
            // petals fall between the outer ones. The lambda reads ring when it runs, and a for
            // loop has one such variable for all its passes, so this relies on At running it at
            // once.
            for (int ring = 0; ring < 2; ring++)
                for (int i = 0; i < 12; i++)
                    At(c, 48, 36, ring == 0 ? 1 : .62f,
                        () => S(c, "0,0! -5,-18 0,-32! 5,-18", ring == 0 ? Hex("#D9A441") : Hex("#EBC468"), 1.6f, .2f), 1, i * 30 + ring * 15);
            Spot(c, 48, 36, 5, Hex("#A8703A"));
        });
        Add("goji", c =>
        {
            Line(c, "14,86 40,52 82,12", 4, Wood, .1f, .5f);
            // Each berry is tilted by x - 50, so those on the left and right lean opposite ways:
            // -16 at x 34, 28 at x 78.
            foreach (var (x, y) in ((float, float)[])[(34, 72), (54, 56), (66, 40), (30, 48), (50, 28), (78, 30)])
                At(c, x, y, 1, () => S(c, "0,-11! 7,-2 5,9 0,13 -5,9 -7,-2", Hex("#C8462F"), 2), 1, x - 50);
            S(c, "46,44! 24,36 16,22! 36,26 46,40", Green, 2.2f);
            S(c, "64,28! 62,10 72,0! 78,14 68,26", Green, 2.2f);
        });
        Add("root", c =>
        {
            S(c, "24,34 48,26 74,36 78,54 62,70 40,72 22,58", Hex("#A5825A"));
            foreach (var fibre in (string[])["28,62 18,78 22,90", "44,70 42,84 48,94", "62,68 70,82 66,92", "76,54 88,64 90,76"])
                Line(c, fibre, 4, Hex("#7A5A3A"), 0, .6f);
            Ln(c, "32,42 46,38 60,42", 2, .5f);
            Ln(c, "32,54 48,52 66,56", 2, .5f);
            Line(c, "48,28 50,8", 4, Green, 0, .3f);
        });
        Add("datura", c =>
        {
            Line(c, "44,92 46,62", 4.4f, Green, 0, .2f);
            S(c, "46,78! 66,80 78,66! 58,64 46,74", Green, 2.2f);
            S(c, "42,66! 40,44 14,22! 34,22 40,8! 52,18 66,6! 68,22 86,24! 58,44 54,66!", Hex("#B59AC0"));
            Ln(c, "48,60 48,24", 2, .5f);
            Ln(c, "50,52 66,24", 1.8f, .45f);
            Ln(c, "45,52 32,24", 1.8f, .45f);
        });
        Add("scorpion", c =>
        {
            // Legs and claws come before the body, which covers their inner ends. The two lines of
            // a pass mirror each other about x = 48, and the feet are spaced wider (13) than the
            // roots (9), so the legs spread.
            for (int i = 0; i < 3; i++)
            {
                Line(c, [38, 46 + i * 9, 20, 42 + i * 12, 10, 52 + i * 13], 3.4f, K, .1f, .5f, i);
                Line(c, [58, 46 + i * 9, 76, 42 + i * 12, 86, 52 + i * 13], 3.4f, K, .1f, .5f, i);
            }
            // The claw is given as offsets from x = 48 and drawn once for each side: its first
            // point, 8,40, becomes 40,40 or 56,40, both under the body.
            foreach (float side in (float[])[-1, 1])
                At(c, 48, 0, 1, () =>
                {
                    Line(c, "8,40 26,30 28,18", 5, K, 0, 0);
                    S(c, "22,20! 22,6 30,12 38,4! 38,18 28,24", Hex("#6B4A36"), 2.2f);
                }, side);
            S(c, "36,36 48,30 60,36 62,56 48,72 34,56", Hex("#6B4A36"));
            Ln(c, "37,46 59,46", 1.8f, .6f);
            Ln(c, "37,56 59,56", 1.8f, .6f);
            Stick(c, "48,70 50,84 66,90 78,82 76,70", 7, Hex("#6B4A36"));
            S(c, "72,72! 76,58! 82,72", Red, 1.8f);
        });
        Add("centipede", c =>
        {
            // The legs and the body use this one path, so the legs follow when its curve is
            // changed.
            using var body = Sp("18,16 42,14 44,34 22,46 30,64 58,60 76,74 70,90");
            using var measure = new SKPathMeasure(body, forceClosed: false);
            // Starts at 1 and stops at 15 of 16 parts, so that no legs grow from the two ends.
            for (int i = 1; i < 16; i++)
            {
                measure.GetPositionAndTangent(measure.Length * i / 16, out var p, out var d);
                // The tangent has length 1, and (-d.Y, d.X) is at right angles to it, so the line
                // reaches 13 to either side of the body. Where the path runs straight right, it
                // goes from 13 below the point to 13 above.
                Line(c, [p.X - d.Y * 13, p.Y + d.X * 13, p.X + d.Y * 13, p.Y - d.X * 13], 2.4f, Hex("#A9402E"), .2f, .2f, i);
            }
            // Painted over the middle of the legs. The dark stroke is 13 wide and the brown one
            // 8.6, which leaves an edge of 2.2 on each side.
            Line(c, body, 13, K, 0, .1f);
            Line(c, body, 8.6f, Hex("#7A3A2A"), 0, .1f);
            Ball(c, 16, 16, 7, Red, 2.4f);
            Ln(c, "12,10 4,2", 2);
            Ln(c, "20,10 22,0", 2);
        });
        Add("snake", c =>
        {
            using var body = Sp("70,88 30,90 14,72 32,58 66,62 82,46 62,32 40,36");
            // The same path three times, each narrower: 17 and 12 leave a dark edge of 2.5, and 3
            // makes the stripe on the back. The widest must come first.
            Line(c, body, 17, K, .5f, 0);
            Line(c, body, 12, Hex("#5E8560"), .5f, 0);
            Line(c, body, 3, Hex("#D9C46A").A(.8f), .5f, .1f);
            // The head covers the end of the path at 40,36.
            S(c, "46,28 30,22 14,30 14,40 30,46 46,44", Hex("#5E8560"), 3);
            Spot(c, 27, 31, 3, K);
            Ln(c, "14,36 4,36", 2.2f, 1, Red);
        });
        Add("toad", c =>
        {
            S(c, "14,82! 12,60 26,42 34,26 48,34 62,26 70,42 84,60 82,82! 66,76 48,84 30,76", Hex("#7F8A4A"));
            // The eyes sit over the body's contour, 13 to either side of the middle.
            foreach (float x in (float[])[35, 61])
            {
                Ball(c, x, 34, 7, Hex("#E0C25A"), 2.4f);
                Spot(c, x, 34, 3, K);
            }
            Ln(c, "30,52 48,58 66,52", 2.6f);
            foreach (var (x, y) in ((float, float)[])[(28, 62), (40, 68), (58, 66), (70, 64), (48, 46)])
                Spot(c, x, y, 3, Hex("#5B6534"));
        });

        void Add(string name, Action<SKCanvas> draw) => t.Add("icon_" + name, 96, 96, draw, 8);

        // The text given here goes to the table, and the drawing paints whatever text it is called
        // with, not this parameter directly.
        void Written(string name, string writing, Action<SKCanvas, string> draw) => t.AddWritten("icon_" + name, 96, 96, draw, writing, 8);
    }

    /// <summary>
    /// The wisps have fixed places, rising from y 30 to the top of the square, so a caller needs
    /// its vessel below that height, as with the liquid at y 44 in the decoction.
    /// </summary>
    public static void Steam(SKCanvas c)
    {
        Line(c, "38,30 33,22 42,14 37,2", 3.4f, K.A(.35f), .4f, .5f);
        Line(c, "56,30 52,20 61,12 56,0", 3.4f, K.A(.28f), .4f, .5f);
    }

    static void Gourd(SKCanvas c, SKColor colour, string sign)
    {
        S(c, "40,26! 30,36 30,48 38,54 24,62 22,78 36,90 60,90 74,78 72,62 58,54 66,48 66,36 56,26!", colour);
        S(c, "41,14! 55,14! 56,27! 40,27!", Wood, 2.8f);
        // The cord lies across the waist, where the outline narrows to 38 and 58 at y 54.
        Line(c, "36,53 48,57 60,53", 6, Red, 0, 0);
        Line(c, "60,55 72,60 74,72", 3, Red, .1f, .6f);
        Light(c, "32,68 32,78", 4, .5f);
        Light(c, "36,38 36,44", 3, .5f);
        Sign(c, sign, 48, 80, 19, K.A(.75f));
    }

    static void Pills(SKCanvas c, SKColor colour, string sign)
    {
        S(c, "8,56! 88,56! 78,82 62,88 34,88 18,82", Porcelain);
        Disc(c, 48, 56, 40, 12, Hex("#D5D2C2"), 3);
        // The radius travels with each position. The fourth pill is last because it rests on the
        // other three.
        foreach (var (x, y, r) in ((float, float, float)[])[(32, 50, 11), (64, 50, 11), (48, 54, 12), (48, 34, 12)])
            Ball(c, x, y, r, colour, 2.6f);
        // The front of the bowl carries either the blue line or the character, not both, since
        // they would share the same place.
        if (sign == "")
            Ln(c, "26,72 48,77 70,72", 2.6f, .7f, Blue);
        else
            Sign(c, sign, 48, 85, 21, Hex("#2F5573"));
    }

    /// <summary>
    /// Of the two colours, band affects just the line on the shoulder; the stopper is red for all
    /// bottles and overlaps the neck by 1 to close it.
    /// </summary>
    static void Bottle(SKCanvas c, SKColor glaze, SKColor band, string sign)
    {
        S(c, "38,26! 38,36 22,48 20,78 30,90 66,90 76,78 74,48 58,36 58,26!", glaze);
        S(c, "36,10! 60,10! 58,27! 38,27!", Red, 2.8f);
        Ln(c, "24,50 48,55 72,50", 3, .8f, band);
        Light(c, "28,56 27,76", 3.6f, .7f);
        Sign(c, sign, 48, 80, 22, K.A(.8f));
    }

    static void Packet(SKCanvas c, SKColor paper, SKColor cord, string sign)
    {
        S(c, "16,38! 48,28! 80,38! 78,82! 18,84!", paper);
        Ln(c, "16,38 48,46 80,38", 2.4f);
        Line(c, "48,28 48,84", 3.4f, cord, 0, 0);
        Line(c, "17,60 79,59", 3.4f, cord, 0, 0);
        Line(c, "48,30 34,16 30,24 46,30", 3.2f, cord, .1f, .2f);
        Line(c, "48,30 62,14 68,22 50,30", 3.2f, cord, .1f, .2f);
        // Placed at x 33, not in the middle: a character of size 22 centred there takes about 22
        // to 44 and stays clear of the upright cord at 48.
        Sign(c, sign, 33, 80, 22, K.A(.85f));
    }

    static void Herb(SKCanvas c, SKColor leaf, SKColor fruit)
    {
        // The stem's colour is derived from the leaf by mixing in dark, so a new herb needs no
        // colour of its own for it.
        Line(c, "48,90 46,60 50,24", 4.4f, Mix(leaf, K, .35f), 0, .4f);
        // Leaves are listed in pairs from the bottom up, the sides alternating and the size
        // falling from 1 to .7. A side of -1 mirrors the same leaf to the left of x = 48.
        foreach (var (y, side, size) in ((float, float, float)[])[(70, -1, 1), (64, 1, 1), (50, -1, .9f), (44, 1, .9f), (32, -1, .7f), (28, 1, .7f)])
            At(c, 48, y, size, () =>
            {
                S(c, "0,0! 12,-18 34,-22! 30,-4 14,4", leaf, 2.4f);
                Ln(c, "2,-1 16,-9 30,-19", 1.4f, .5f);
            }, side);
        // The fruit is placed around the stem's end at 50,24 and hides no leaf, being above them.
        Ball(c, 50, 16, 5, fruit, 2);
        Ball(c, 42, 21, 4, fruit, 2);
        Ball(c, 57, 23, 4, fruit, 2);
        Ln(c, "48,88 42,94 36,92", 2.4f, .8f, Wood);
        Ln(c, "48,88 54,95 60,92", 2.4f, .8f, Wood);
    }
}
