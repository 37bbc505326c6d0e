/*
 * Registers the icons of books, letters, money and the furnishings of a study in a PictureTable.
 * Pictures that carry a text go in through the local Written, whose delegate receives the words
 * along with the canvas, and the rest go through Add. Book is the base of several icons, which
 * place things behind it or over it, and its title is set by Downwards, as is the address of the
 * letter. Coins, Ingot and Go serve their variants in the same way. The drawings share no state,
 * but each depends on the order of its calls, because later shapes cover earlier ones.
 */
namespace Songfeng.Art.Icons;

using static Songfeng.Art.Icons.Shapes;

/// <summary>Books, scrolls, letters and what goes with a school's business.</summary>
static class Writings
{
    /// <summary>
    /// Only registers. The text given to Written is the one the table receives, and the delegate
    /// draws the text it is handed later, so no drawing should rely on the two being equal.
    /// </summary>
    public static void AddTo(PictureTable t)
    {
        // The text is empty here, and Book then draws two strokes on the label in place of a
        // title.
        Written("book", "", (c, title) => Book(c, Blue, title));
        // One entry per kind of book is all a new kind needs. The delegates outlive the loop, and
        // each keeps its own colour because foreach makes new variables in every round. They take
        // the title from their own parameter and not from the table entry.
        foreach (var (name, colour, title) in ((string, SKColor, string)[])
                 [
                     ("sword", Blue, "剑法"), ("blade", Hex("#8E3A2E"), "刀法"), ("staff", Hex("#7A5A34"), "棍法"), ("fist", Hex("#4E6B4A"), "拳法"),
                     ("hidden", Hex("#5E4A6E"), "暗器"), ("inner", Hex("#2F6B6B"), "内功"), ("light", Hex("#8FA6B0"), "轻功"), ("secret", K, "秘笈"),
                     ("medicine", Hex("#5E8560"), "医经"), ("poison", Hex("#6B4A78"), "毒经"), ("farming", Hex("#A8873A"), "农书"),
                     ("cooking", Hex("#B5703A"), "食谱"), ("craft", Hex("#6E6258"), "工书"), ("classic", Hex("#7D2A1D"), "诗书"), ("trade", Hex("#9A7B45"), "商经"),
                 ])
            Written("book_" + name, title, (c, own) => Book(c, colour, own));
        Written("book_wet", "", WetBook);
        Written("bookwithnote", "", (c, title) => // between its pages
        {
            // The note is drawn before the book, so the cover hides its lower part and only the
            // top stands out. Its strokes end at y 18 for the same reason.
            S(c, "42,-4! 72,-7! 75,40! 45,42!", Hex("#F6EDD8"), 2.8f);
            foreach (string words in (string[])["64,0 65,18", "55,1 56,14"])
                Ln(c, words, 3.4f, .8f);
            At(c, 4, 20, .86f, () => Book(c, Blue, title));
        });
        Written("scroll", "", (c, sign) => Turned(c, 14, () =>
        {
            S(c, "22,24! 74,24! 74,74! 22,74!", Cream, 2.8f);
            // One rod at each end of the paper, 12 high round y 20 and 76. The knobs are centred
            // at 14 and 82, just outside the rod, which runs from 18 to 78.
            foreach (float y in (float[])[20, 76])
            {
                S(c, $"18,{y - 6}! 78,{y - 6}! 78,{y + 6}! 18,{y + 6}!", Hex("#D9C49A"), 2.8f);
                Ball(c, 14, y, 5, Wood, 2.2f);
                Ball(c, 82, y, 5, Wood, 2.2f);
            }
            // A given text is passed on whole as one sign of size 38, so this place suits a single
            // character. An empty text gives four columns from right to left at x 62, 52, 42 and
            // 32, ending in turn at y 66 and 57. The last stops at 57, where the red seal begins.
            if (sign != "")
                Sign(c, sign, 50, 62, 38, K);
            else
                for (int i = 0; i < 4; i++)
                    Ln(c, $"{62 - i * 10},34 {62 - i * 10},{66 - i % 2 * 9}", 2.6f, .6f);
            S(c, "25,57! 33,57! 33,66! 25,66!", Red, 1.2f);
        }));
        Written("page", "剑", (c, sign) => // torn out of a book
        {
            S(c, "16,14! 76,8! 80,38! 70,46! 77,54! 66,62! 72,72! 58,76! 54,86! 40,82! 22,90!", Hex("#E8D9B4"), 3);
            // Follows the torn right edge point by point, about one unit inside it. If the outline
            // above changes there, this line has to change too.
            Line(c, "76,9 79,38 70,46 76,54 66,62 71,72 58,76", 4, Hex("#B08A56").A(.5f), .2f, .4f);
            Sign(c, sign, 46, 60, 40, K);
            Ln(c, "24,22 24,74", 2, .4f);
        });
        Add("book_down", c => // left open on its pages
        {
            // The pages go first and stay visible only below the covers.
            S(c, "6,88! 48,60! 90,88! 84,94! 48,70! 12,94!", Hex("#EDE0C2"), 2.4f);
            S(c, "48,30! 48,62! 4,90! 12,50!", Blue);
            // The right cover mirrors the left about x 48, and another colour is mixed into the
            // blue to tell the two sides apart.
            S(c, "48,30! 48,62! 92,90! 84,50!", Mix(Blue, K, .2f));
            S(c, "20,54! 32,46! 29,62! 16,72!", Hex("#F5ECD6"), 1.6f);
            Ln(c, "48,31 48,61", 3.4f, .9f, Cream);
        });
        Add("recipe", c =>
        {
            S(c, "16,14! 80,10! 84,80! 20,88!", Hex("#EFE2C0"));
            Sign(c, "方", 38, 42, 26, Red);
            // The right end of each line is 2 higher than the left, in keeping with the slant of
            // the paper. The ends alternate between x 74 and 60.
            for (int i = 0; i < 4; i++)
                Ln(c, $"{28},{52 + i * 8} {74 - i % 2 * 14},{50 + i * 8}", 2.4f, .55f);
            Ln(c, "56,24 74,23", 2.4f, .55f);
            Ln(c, "56,34 74,33", 2.4f, .55f);
        });
        Add("notes", c => // a member's own written pages
        {
            S(c, "24,18! 86,12! 90,78! 28,86!", Hex("#E6D8B6"), 2.8f);
            S(c, "10,20! 72,14! 76,80! 14,88!", Hex("#F6EDD8"), 3);
            // The columns run from right to left, x 64 down to 24. Each starts 1 lower than the
            // one before, and their feet go through 72, 63, 54, 72 and 63, so they look like
            // writing of uneven length.
            for (int i = 0; i < 5; i++)
                Ln(c, $"{64 - i * 10},{26 + i} {66 - i * 10},{72 - i % 3 * 9}", 2.6f, .6f);
            Stick(c, "56,90 92,44", 5, Straw);
            S(c, "50,98! 54,84 62,88!", K, 1.6f);
        });
        Written("letter", "信", (c, to) =>
        {
            S(c, "22,10! 74,10! 74,88! 22,88!", Hex("#EFE2C0"));
            S(c, "38,18! 58,18! 58,76! 38,76!", Hex("#C8503C"), 2);
            // Each sign gets 17 of height round y 47.5. The red strip is 58 high, so up to three
            // signs, 51 in all, stay within it.
            Downwards(c, to, 47.5f, 17, Cream);
            Ln(c, "22,20 74,20", 1.6f, .35f);
        });
        Add("letter_stamped", c => // it may go
        {
            S(c, "22,10! 74,10! 74,88! 22,88!", Hex("#EFE2C0"));
            // The foot of each stroke is at 84 - x, which gives 50 for x 34 and 40 for x 44. The
            // second stroke must end above the stamp, which reaches up to y 45.
            foreach (float x in (float[])[34, 44])
                Ln(c, $"{x},20 {x},{84 - x}", 3, .8f);
            Ball(c, 55, 60, 15, Red, 2);
            Sign(c, "驿", 55, 68, 21, Cream);
        });
        Add("book_letter", c => // it marks the page
        {
            S(c, "40,2! 70,0! 72,48! 42,50!", Hex("#EFE2C0"), 2.8f);
            S(c, "50,6! 61,5! 62,46! 51,47!", Hex("#C8503C"), 1.8f);
            // The book is placed as in the icon with the note and covers the lower part of the
            // letter. The empty title gives it the two strokes on the label.
            At(c, 4, 20, .86f, () => Book(c, Blue, ""));
        });
        Add("map", c =>
        {
            S(c, "8,20! 34,12! 62,22! 88,12! 88,76! 62,86! 34,76! 8,84!", Hex("#E9DAB6"), 3.2f);
            // The folds stand at x 34 and 62, where the outline of the sheet bends.
            Line(c, "34,12 34,76", 2, K.A(.5f), 0, 0);
            Line(c, "62,22 62,86", 2, K.A(.5f), 0, 0);
            Fill(c, "14,58! 24,36 34,56!", Hex("#6D8F90"));
            Fill(c, "26,58! 38,32 52,58!", Hex("#587A82"));
            Line(c, "56,36 66,50 60,62 76,70", 4, Hex("#6FA0B0"), .1f, .1f);
            Line(c, "70,28 80,40", 4.6f, Red, .1f, .1f);
            Line(c, "80,28 70,40", 4.6f, Red, .1f, .1f);
        });
        Add("token", c =>
        {
            S(c, "24,24! 36,12! 60,12! 72,24! 72,84! 48,92! 24,84!", Hex("#6B4328"));
            // The block disposes the path as soon as it is outlined. Its points repeat the outline
            // of the token about 6 further in.
            using (var rim = Sp("30,28! 40,18! 56,18! 66,28! 66,80! 48,86! 30,80!", closed: true))
                Outline(c, rim, 2, Gold, 2, .2f);
            Sign(c, "令", 48, 64, 34, Hex("#E8C97A"));
            Ball(c, 48, 20, 2.6f, K, 1);
            Line(c, "48,18 46,4", 3, Red, 0, .1f);
        });
        Add("coins", Coins);
        Add("coins_tea", c => // out of the cup of whoever paid
        {
            // The puddle has to lie under the coins, and the stains in the loop below on top of
            // them, so Coins is called between the two.
            S(c, "-6,80 12,66 48,62 88,66 104,80 84,94 44,97 10,93", Hex("#A8682C"), 2.4f);
            Coins(c);
            foreach (var (x, y, far) in ((float, float, float)[])[(34, 70, 15), (66, 66, 13), (54, 27, 11)])
                Disc(c, x, y, far, far * .7f, Hex("#7A431C").A(.8f), 0, (int)x);
            foreach (string leaf in (string[])["4,82 14,78", "84,84 95,80", "46,90 57,88"])
                Line(c, leaf, 5, Hex("#4E6B34"), .1f, .4f);
        });
        Add("coins_resin", c => // out of a pine wood
        {
            Coins(c);
            // The needles start at 48,40 and 30,66, points that the first two drops cover. They
            // are drawn before the resin, so they seem to stick in it.
            foreach (string needle in (string[])["48,40 84,4", "48,40 94,18", "30,66 -6,44", "30,66 -8,62"])
                Line(c, needle, 4.6f, Hex("#3F6B45"), 0, .4f);
            foreach (string drop in (string[])
            [
                "36,28 48,18 62,28 60,46 54,52 50,44 44,58 38,44",
                "16,60 30,50 46,60 44,76 38,90 32,78 24,84 18,72", "56,56 70,46 82,56 78,70 72,86 66,72 58,68",
            ])
                S(c, drop, Hex("#F0982A"), 2.4f);
            foreach (string gleam in (string[])["44,28 50,25", "25,60 32,57", "66,56 72,53"])
                Light(c, gleam, 4, .8f);
        });
        Add("silver", c => Ingot(c, Hex("#D3D6D2")));
        Add("gold", c => Ingot(c, Hex("#E2BC5A")));
        Add("medal", c =>
        {
            S(c, "30,4! 44,4! 52,40! 40,44!", Red, 2.6f);
            S(c, "66,4! 52,4! 44,40! 56,44!", Blue, 2.6f);
            // The disc reaches up to y 35 and hides the ends of both ribbons, which stop between
            // 40 and 44. Before that they cross, with the blue one on top because it is drawn
            // second.
            Disc(c, 48, 62, 27, 27, Gold, 3.2f);
            Sign(c, "勋", 48, 73, 30, K.A(.75f));
        });
        Add("lantern", c =>
        {
            Cord(c, "48,2 48,14", 3, K);
            S(c, "34,14! 62,14! 62,22! 34,22!", Gold, 2.4f);
            S(c, "32,22 12,44 16,64 34,76 62,76 80,64 84,44 64,22", Hex("#C8462F"));
            Ln(c, "40,23 32,48 40,75", 2, .45f);
            Ln(c, "56,23 64,48 56,75", 2, .45f);
            S(c, "34,75! 62,75! 60,82! 36,82!", Gold, 2.4f);
            Tassel(c, 48, 82, 14);
            Light(c, "22,40 24,58", 4, .4f);
        });
        Add("vase", c =>
        {
            S(c, "38,34! 40,44 24,56 24,74 36,90 60,90 72,74 72,56 56,44 58,34!", Porcelain);
            Ln(c, "36,34 48,37 60,34", 3);
            Line(c, "30,66 40,60 48,68 58,60 66,66", 3, Blue);
            Line(c, "30,76 48,80 66,76", 2.4f, Blue);
            Line(c, "48,34 46,20 54,8", 3.4f, Hex("#4B3628"), .1f, .4f);
            Line(c, "47,24 36,14", 2.6f, Hex("#4B3628"));
            // Each blossom is five dots on a circle of radius 3, 1.257 radians or a fifth of a
            // turn apart. Its gold middle is drawn after them, since they overlap there.
            foreach (var (x, y) in ((float, float)[])[(54, 8), (36, 13), (50, 19), (42, 22), (58, 16)])
            {
                for (int i = 0; i < 5; i++)
                    Spot(c, x + MathF.Cos(i * 1.257f) * 3, y + MathF.Sin(i * 1.257f) * 3, 2.6f, Red);
                Spot(c, x, y, 1.6f, Gold);
            }
        });
        Add("painting", c =>
        {
            S(c, "22,10! 74,10! 74,82! 22,82!", Hex("#8FA3A1"), 2.8f);
            S(c, "29,20! 67,20! 67,72! 29,72!", Hex("#F6EFDD"), 2);
            Fill(c, "31,62! 40,38 48,52 56,32 66,62!", Hex("#6D8F90").A(.85f));
            Spot(c, 57, 27, 3.6f, Red);
            // The rods come last to cover the upper and lower edges of the silk.
            Stick(c, "16,10 80,10", 7, Wood);
            Stick(c, "16,84 80,84", 8, Wood);
            Ln(c, "36,9 48,1 60,9", 1.8f);
        });
        Add("screen", c =>
        {
            // The panels are folded in a zigzag, so edges that meet must have the same height.
            // With dy 0 the first runs from 12 to 80 on its left and from 17 to 85 on its right.
            // With dy 5 the middle one has 17 to 85 on its left and 12 to 80 on its right, which
            // fits both neighbours.
            for (int i = 0; i < 3; i++)
            {
                float dy = i == 1 ? 5 : 0, x = 6 + i * 28;
                S(c, $"{x},{12 + dy}! {x + 28},{17 - dy}! {x + 28},{85 - dy}! {x},{80 + dy}!", Hex("#7A4632"), 2.8f);
                S(c, $"{x + 4},{18 + dy * .7f}! {x + 24},{21 - dy * .6f}! {x + 24},{68 - dy * .6f}! {x + 4},{65 + dy * .7f}!", Hex("#F0E6CE"), 1.8f);
            }
            // The branch and its blossoms are drawn after the loop, because they run across all
            // three panels.
            Line(c, "12,60 30,44 50,40 82,24", 3, K, .1f, .5f);
            foreach (var (x, y) in ((float, float)[])[(28, 42), (46, 36), (58, 42), (74, 26)])
                Spot(c, x, y, 3.4f, Red);
        });
        Add("censer", c =>
        {
            // The legs are drawn before the bowl, which hides their upper ends.
            foreach (var leg in (string[])["26,66 20,90", "70,66 76,90", "48,70 48,92"])
                Stick(c, leg, 8, Bronze);
            S(c, "12,42! 84,42! 78,66 60,76 36,76 18,66", Bronze);
            // One handle is written down, with x counted from the middle at 48, and side gives the
            // left and the right one.
            foreach (float side in (float[])[-1, 1])
                At(c, 48, 0, 1, () => Stick(c, "34,42 44,32 40,22 32,24", 6, Bronze), side);
            S(c, "26,42! 32,28 48,22 64,28 70,42!", Hex("#B3925A"), 2.8f);
            Ball(c, 48, 20, 4.4f, Gold, 2);
            Ln(c, "24,54 48,58 72,54", 2.4f, .5f);
            Line(c, "42,14 36,6 46,0", 3.4f, K.A(.3f), .4f, .5f);
        });
        Add("bonsai", c =>
        {
            S(c, "16,70! 80,70! 72,90! 24,90!", Hex("#7F9DA2"), 3);
            // The same path is stroked 11 wide and then 7 wide, which leaves a border of 2 on
            // either side of the wood. The crowns come later and cover its upper end at 44,26.
            using (var trunk = Sp("46,72 34,56 54,44 44,26"))
            {
                Line(c, trunk, 11, K, 0, .5f);
                Line(c, trunk, 7, Wood, 0, .5f);
            }
            foreach (var (x, y, r) in ((float, float, float)[])[(28, 46, 18), (66, 38, 19), (42, 20, 20)])
                Disc(c, x, y, r, r * .55f, Hex("#4F6B52"), 2.8f, (int)x);
        });
        Add("go", c => Go(c, K, Hex("#F8F5EC")));
        Add("go_tealeaf", c => // one stone more, on half a leaf of tea
        {
            Go(c, K, Hex("#F8F5EC"));
            S(c, "63,66 70,56 84,54 92,60 84,70 70,72", Hex("#7E9A52"), 1.8f);
            Disc(c, 76, 60, 6.6f, 5, Hex("#FFFFFF"), 2);
        });
        // Only the colours of the stones change here, the board being part of Go.
        Add("go_beans", c => Go(c, Hex("#8E3226"), Hex("#EBCB76"))); // there were no stones, but a kitchen
        Add("zither", c => Turned(c, -24, () =>
        {
            S(c, "0,34! 90,36 98,46 98,56 90,62 0,64!", Hex("#6B3F2C"));
            // The strings are 5 apart on the left and 3.4 on the right, because the body narrows
            // from 30 to 26. The first goes from y 39 to 43, the last from 59 to 56.6.
            for (int i = 0; i < 5; i++)
                Ln(c, $"4,{39 + i * 5} 94,{43 + i * 3.4f}", 1.4f, .85f, Hex("#E9D9B0"));
            for (int i = 0; i < 6; i++)
                Spot(c, 24 + i * 11, 37, 1.7f, Gold);
            S(c, "10,35! 15,35! 15,63! 10,63!", K, 1.6f);
        }));
        Add("brushes", c =>
        {
            // foot and top are the x of the two ends, at y 56 and 14. The tip is turned by .9 for
            // each unit of lean: -16.2 for the first brush, 0 for the upright one and 16.2 for the
            // last. The pot is drawn afterwards, and its rim at y 50 hides the feet.
            foreach (var (foot, top, colour) in ((float, float, SKColor)[])[(40, 22, Straw), (50, 50, Red), (58, 76, Hex("#4B6E88"))])
            {
                Stick(c, $"{foot},56 {top},14", 5, colour);
                At(c, top, 14, 1, () => S(c, "-4,2! 0,-16! 4,2!", K, 1.4f), 1, (top - foot) * .9f);
            }
            S(c, "26,50! 70,50! 66,90! 30,90!", Porcelain);
            Line(c, "32,78 42,64 50,74 62,62", 2.6f, Blue);
        });
        Add("inkstone", c =>
        {
            S(c, "8,40! 70,28! 90,60! 26,78!", Hex("#4A4A50"));
            S(c, "20,44 62,35 76,56 32,66", Hex("#2C2A2E"), 2.2f);
            Light(c, "30,48 56,42", 3, .35f);
            Stick(c, "58,46 82,14", 11, Hex("#3A3230"));
            Line(c, "68,33 75,23", 4, Gold, 0, 0);
        });
        Add("box", c =>
        {
            S(c, "12,36! 84,36! 82,86! 14,86!", Hex("#7D4A32"));
            S(c, "6,22! 90,22! 90,38! 6,38!", Hex("#8E5A3C"));
            // The two bands cross at 48,60, and the red seal is centred on that point, so all
            // three move together.
            Line(c, "48,22 48,86", 8, Cream, 0, 0);
            Line(c, "14,60 82,60", 8, Cream, 0, 0);
            S(c, "42,54! 54,54! 54,66! 42,66!", Red, 1.8f);
        });

        void Add(string name, Action<SKCanvas> draw) => t.Add("icon_" + name, 96, 96, draw, 8);

        // The writing stands before the delegate here, so that the long lambdas come last in the
        // calls above, while AddWritten takes it after.
        void Written(string name, string writing, Action<SKCanvas, string> draw) => t.AddWritten("icon_" + name, 96, 96, draw, writing, 8);
    }

    /// <summary>
    /// Everything is drawn in one turn of -8. WetBook lays its stain over the cover with the same
    /// angle, so the two have to agree.
    /// </summary>
    static void Book(SKCanvas c, SKColor cover, string title) =>
        Turned(c, -8, () =>
        {
            // The pages are as large as the cover but lie 6 further right and 2 lower, so they
            // show along two sides.
            S(c, "24,12! 78,12! 78,84! 24,84!", Hex("#EDE0C2"));
            S(c, "18,10! 72,10! 72,82! 18,82!", cover);
            Ln(c, "27,11 27,81", 1.8f, .9f, Cream);
            for (int i = 0; i < 5; i++)
                Ln(c, $"18,{18 + i * 14} 27,{18 + i * 14}", 1.8f, .9f, Cream);
            // The label is 28 wide and 58 high. The path lives until the end of the lambda, after
            // both uses.
            using var label = RectPath(new(34, 16, 62, 74));
            Fill(c, label, Hex("#F5ECD6"));
            Outline(c, label, 1.8f, K, 2, .3f);
            // Two strokes stand in for a missing title. The call below then has no characters to
            // go through and adds nothing.
            if (title == "")
                foreach (var (x, foot) in ((float, float)[])[(53, 62), (43, 46)])
                    Ln(c, $"{x},24 {x - 1},{foot}", 4.4f, .75f);
            // 45 is the middle of the label. The signs share 54 of its 58 units: three get 18 each
            // and four 13.5. The lower limit of 2 gives a single sign 27 and keeps an empty title
            // from dividing by zero.
            Downwards(c, title, 45, 54f / Math.Max(2, title.Length), K);
        });

    static void Coins(SKCanvas c)
    {
        // The third coin is drawn last and lies on the other two. The square is painted on the
        // disc and is no real opening.
        foreach (var (x, y) in ((float, float)[])[(34, 62), (62, 58), (48, 32)])
        {
            Disc(c, x, y, 22, 22, Hex("#C7A04E"), 3, (int)x);
            S(c, $"{x - 6},{y - 6}! {x + 6},{y - 6}! {x + 6},{y + 6}! {x - 6},{y + 6}!", Hex("#5B4630"), 2);
            using var rim = OvalPath(x, y, 17, 17);
            Outline(c, rim, 1.6f, K.A(.45f), 3);
        }
    }

    /// <summary>The lower half has been in the water.</summary>
    static void WetBook(SKCanvas c, string title)
    {
        // The whole book is drawn dry first, title included, and the water then covers the lower
        // part of it.
        Book(c, Hex("#6C9CBC"), title);
        Turned(c, -8, () =>
        {
            S(c, "18,50! 32,45 46,52 60,46 78,51! 80,74 88,82! 74,90 60,84 46,92 30,85 12,90! 18,76", Hex("#274257"), 2.8f);
            Ln(c, "24,60 40,56 56,61 72,57", 2.4f, .5f, Cream);
        });
        // The drops are drawn outside the turn, so they hang straight although the book leans.
        foreach (var (x, y) in ((float, float)[])[(26, 99), (48, 103), (72, 96)])
            S(c, P($"{x},{y - 9}! {x + 4},{y} {x},{y + 4} {x - 4},{y}"), Hex("#9CCBE0"), 1.6f);
    }

    /// <summary>One character below the other, each with so much room.</summary>
    static void Downwards(SKCanvas c, string text, float middle, float each, SKColor colour)
    {
        // A sign is slightly larger than its share of the height but never above 25. A share of 18
        // gives 19.08, and a share of 27 is cut from 28.62 to 25.
        float size = MathF.Min(25, each * 1.06f);
        // Centres the column on middle. Two signs with 27 each round 45 have their centres at 31.5
        // and 58.5, and size * .36 lowers both by 9. Dividing by 2f matters, since a whole-number
        // division would shift any odd count by half a sign.
        for (int i = 0; i < text.Length; i++)
            Sign(c, text[i..(i + 1)], 48, middle + (i + .5f - text.Length / 2f) * each + size * .36f, size, colour);
    }

    static void Ingot(SKCanvas c, SKColor metal)
    {
        S(c, "10,40 24,46 34,38 48,34 62,38 72,46 86,40 80,66 64,78 32,78 16,66", metal);
        // The hollow takes its colour from the metal, lightened by mixing in white, so one
        // argument is enough for silver and gold.
        Disc(c, 48, 44, 20, 10, Mix(metal, SKColors.White, .4f), 2.6f);
        Light(c, "22,58 34,70 48,72", 4, .8f);
        Ln(c, "38,44 48,48 58,44", 2, .5f);
    }

    static void Go(SKCanvas c, SKColor black, SKColor white)
    {
        S(c, "10,22! 86,22! 92,70! 4,70!", Hex("#D9B77A"));
        S(c, "4,70! 92,70! 90,82! 6,82!", Hex("#A8834C"), 2.8f);
        // The board is seen at a slant. The lines going away are 14 apart at the far edge and 16
        // at the near one, and the cross lines grow by 1 on each side from one to the next, from 9
        // to 87 up to 5 to 91.
        for (int i = 0; i < 5; i++)
        {
            Ln(c, $"{20 + i * 14},24 {16 + i * 16},68", 1.5f, .5f);
            Ln(c, $"{9 - i},{31 + i * 8.4f} {87 + i},{31 + i * 8.4f}", 1.5f, .5f);
        }
        // The stones sit near crossings of the lines above and are flatter than wide, 4.6 against
        // 6, to match the slant. The flag picks the first or the second colour given.
        foreach (var (x, y, dark) in ((float, float, bool)[])[(34, 39, true), (48, 39, false), (48, 56, true), (64, 48, false), (32, 56, false)])
            Disc(c, x, y, 6, 4.6f, dark ? black : white, 1.8f);
    }
}
