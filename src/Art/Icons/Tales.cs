namespace Songfeng.Art.Icons;

using static Songfeng.Art.Icons.Shapes;

/// <summary>Small things that nobody owns for long: they are given, shown or eaten in a story.</summary>
static class Tales
{
    public static void AddTo(PictureTable t)
    {
        Add("coin", c => // one, and no more
        {
            Disc(c, 48, 50, 30, 29, Hex("#C9A04A"), 3.4f);
            using (var ring = OvalPath(48, 50, 23, 22))
                Outline(c, ring, 2, K.A(.5f), 2);
            S(c, "41,43! 55,43! 55,57! 41,57!", Hex("#5A4630"), 2.2f);
            Light(c, "28,40 36,28", 3.4f, .6f);
        });
        Add("coins_scallion", c => // a string of them, and what somebody had at hand to tie it with
        {
            for (int i = 0; i < 6; i++)
                Disc(c, 22 + i * 7, 70 - i * 8, 15, 17, Hex("#C7A04E"), 2.8f, i);
            foreach (string leaf in (string[])["12,88 26,66 46,44 64,20 78,6", "58,28 74,26 90,14", "58,28 52,12 56,2"])
            {
                Line(c, leaf, 8, K, .05f, .4f);
                Line(c, leaf, 5, Hex("#7BA456"), .05f, .4f);
            }
            Disc(c, 64, 66, 24, 24, Hex("#D3AE5C"), 3);
            Sign(c, "粥", 64, 76, 28, K);
        });
        Add("coins_strung", c => // three strings, a hundred on each
        {
            foreach (int x in (int[])[18, 48, 78])
            {
                Line(c, [x, 16, x - 5, 4, x + 5, 4, x, 16], 3, Red, 0, 0);
                for (int i = 0; i < 8; i++)
                    Disc(c, x, 80 - i * 8.6f, 13.4f, 6, Hex(i % 2 == 0 ? "#C7A04E" : "#D3AE5C"), 2.4f, i + x);
                Line(c, [x, 85, x + 2, 95], 3, Red, 0, .4f);
            }
        });
        Add("eight-coins", c => // the price of plain noodles
        {
            for (int i = 0; i < 8; i++)
            {
                float x = 15 + i % 4 * 22, y = i < 4 ? 40 : 68;
                Disc(c, x, y, 10.6f, 12, Hex("#C7A04E"), 2.6f, i);
                S(c, $"{x - 3},{y - 3}! {x + 3},{y - 3}! {x + 3},{y + 3}! {x - 3},{y + 3}!", Hex("#5B4630"), 1.2f);
            }
        });
        Add("redpacket", c => // what one brings to a wedding
        {
            S(c, "20,10! 76,12! 78,88! 18,86!", Red);
            S(c, "20,10! 76,12! 48,36", Mix(Red, K, .2f), 2.4f);
            Sign(c, "囍", 48, 74, 34, Gold);
            Light(c, "26,40 25,78", 3, .35f);
        });
        Add("teatin", c =>
        {
            S(c, "20,30! 76,30! 74,86 48,92 22,86!", Hex("#6F8A72"));
            Disc(c, 48, 30, 28, 8, Hex("#88A28A"), 3);
            S(c, "30,16! 66,16! 66,28 48,32 30,28!", Hex("#5D775F"), 2.8f);
            Disc(c, 48, 16, 18, 5, Hex("#88A28A"), 2.6f);
            S(c, "34,46! 62,46! 62,78! 34,78!", Cream, 2);
            Sign(c, "茶", 48, 71, 25, K);
            Light(c, "27,42 28,80", 3.4f, .5f);
        });
        Add("halfbread", HalfBread);
        Add("halfbun", c => // owed for forty years, and wrapped as often as one could afford it
        {
            for (int i = 0; i < 7; i++)
            {
                float half = 46 - i * 3, y = 88 - i * 4;
                S(c, $"{48 - half},{y - 12}! {48 - half * .5f},{y} 48,{y + 3} {48 + half * .5f},{y} {48 + half},{y - 12}! 48,{y - 16}",
                    i % 3 == 0 ? Hex("#6E6A78") : i % 3 == 1 ? Hex("#B79B72") : Hex("#8C5B4A"), 1.8f, .2f, i);
            }
            S(c, "20,58! 16,42 24,22 44,12 60,13! 52,34 54,62! 34,63", Hex("#F6EFDF"), 2.8f);
            S(c, "60,13! 74,22 80,40 76,58! 66,62 54,62! 52,34", Hex("#E3D0A6"), 2.8f);
            foreach (var (x, y) in ((float, float)[])[(62, 26), (69, 35), (60, 42), (70, 48), (61, 54)])
                Line(c, [x, y, x + 3, y + 1], 2.6f, Hex("#A98F62"), .2f, .2f);
            Light(c, "24,44 28,30 38,21", 3.6f, .8f);
        });
        Add("bowl_halfbread", c => // left in it for somebody
        {
            At(c, 6, -14, .82f, () => HalfBread(c));
            S(c, "8,44 48,52 88,44! 82,66 64,84 32,84 14,66", Blue);
            S(c, "34,83! 62,83! 60,91! 36,91!", Blue, 2.6f);
            Light(c, "20,56 28,70", 3.4f, .5f);
            Ln(c, "14,56 48,63 82,56", 2.4f, .5f, Cream);
        });
        Add("scallioneggs", c => Food.Plate(c, () =>
        {
            S(c, "16,60 22,42 38,36 50,28 66,36 78,44 80,60 62,70 32,70", Hex("#EDC24E"), 3);
            foreach (var (x, y) in ((float, float)[])[(30, 50), (42, 42), (54, 38), (66, 48), (48, 56), (36, 62), (62, 60)])
                Line(c, [x, y, x + 6, y - 3], 4.6f, Green, .1f, .1f);
            Light(c, "28,48 40,42", 3, .5f);
            Medicine.Steam(c);
        }));
        for (int i = 0; i < 5; i++)
        {
            int who = i;
            Add($"portrait-{i}", c => Face(c, who));
        }
        Add("doorbar_bent", c => Turned(c, 40, () => // a head has been stronger
        {
            S(c, "28,-12! 46,-14! 62,20 66,48 62,78 46,112! 28,110! 42,78 46,48 42,20", Hex("#8E5E3A"), 3.2f);
            S(c, "34,4! 58,0! 62,12! 38,16!", Hex("#5E676B"), 2.4f);
            S(c, "38,82! 62,86! 58,98! 34,94!", Hex("#5E676B"), 2.4f);
            Ln(c, "52,28 55,48 52,68", 1.8f, .5f);
        }));
        Add("penknife", c => Turned(c, 45, () => // for names in the bark of a tree
        {
            S(c, "44,6! 54,16 55,50! 42,50!", Steel, 2.8f);
            S(c, "40,50! 57,50! 56,90 48,94 41,90!", Wood, 2.8f);
            Ln(c, "42,62 55,62", 2.4f, .6f);
            Light(c, "47,16 47,44", 2.4f, .8f);
        }));

        Add("wrappedboots", c => // tied up; they still say where they want to go
        {
            foreach (float x in (float[])[-2, 24])
                At(c, x, 32, .72f, () => Keepsakes.Boot(c, 0));
            At(c, -2, 0, .86f, () => Household.Bundle(c, Hex("#B99A6C"), Hex("#CBAE82")));
        });
        Add("openledger", c =>
        {
            Ledger(c);
            for (int i = 0; i < 4; i++)
            {
                Ln(c, $"{14 + i * 8},{37 + i} {14 + i * 8},{66 - i % 2 * 9}", 2.4f, .7f);
                Ln(c, $"{56 + i * 8},{42 - i} {56 + i * 8},{(i == 3 ? 40 : 66 - i % 2 * 7)}", 2.4f, .7f); // nobody has paid that
            }
        });
        Add("openledger_pressed", c => // a hand in place of the stroke that he couldn't bring himself to make
        {
            Ledger(c);
            for (int i = 0; i < 4; i++)
                Ln(c, $"{14 + i * 8},{37 + i} {14 + i * 8},{66 - i % 2 * 9}", 2.4f, .7f);
            Oval(c, 67, 63, 8, 7.4f, Red, .4f);
            foreach (string finger in (string[])["61,60 55,52", "64,57 62,44", "68,56 69,41", "72,58 76,45", "74,64 82,58"])
                Line(c, finger, 4.6f, Red, .1f, .1f);
        });
        Add("bookintin", c => // no tea in it
        {
            At(c, 4, 4, 1, () =>
            {
                S(c, "24,-4! 62,-10! 68,36! 28,38!", Hex("#A9503A"), 2.8f);
                S(c, "35,3! 52,0! 54,32! 38,34!", Cream, 1.8f);
            });
            S(c, "20,34! 76,34! 74,86 48,92 22,86!", Hex("#6F8A72"));
            Line(c, "20,34 48,41 76,34", 5, K, 0, 0);
            S(c, "34,50! 62,50! 62,80! 34,80!", Cream, 2);
            Sign(c, "茶", 48, 74, 25, K);
            Light(c, "27,46 28,80", 3.4f, .5f);
        });
        Add("page_marked", c => // "this may go"; the tea stayed, too
        {
            S(c, "14,12! 76,8! 80,36! 71,45! 77,54! 66,62! 72,73! 58,77! 53,88! 38,83! 18,90!", Hex("#E8D9B4"), 3);
            foreach (var (x, y, size) in ((float, float, float)[])[(33, 66, 14), (42, 58, 11), (30, 52, 8)])
            {
                using var ring = OvalPath(x, y, size, size * .9f);
                Outline(c, ring, 2.6f, Hex("#A8733A").A(.6f), 4, .5f);
            }
            for (int i = 0; i < 3; i++)
                Ln(c, $"{26 + i * 11},20 {26 + i * 11},{78 - i * 7}", 3, .75f);
            Sign(c, "删", 65, 38, 22, Red);
            Line(c, "59,17 59,58", 2.6f, Red, .1f, .2f);
        });
        Add("smokedlist", c => // it lay under the wood; whoever cooked by it had a small hand
        {
            S(c, "16,12! 78,9! 81,30 77,40! 83,52! 80,84! 62,87 54,82! 40,88! 18,86!", Hex("#C9AE7E"), 3);
            Line(c, "79,12 80,30 77,40 82,52 80,82 62,86 54,82 40,87", 7, Hex("#6B4E34").A(.55f), .2f, .3f);
            for (int i = 0; i < 4; i++)
                Ln(c, $"{70 - i * 12},20 {70 - i * 12},{(i < 2 ? 50 : 74) - i % 2 * 6}", 3, .8f);
            Oval(c, 62, 72, 7, 6.4f, Hex("#5E5A58").A(.8f), .4f);
            foreach (string finger in (string[])["56,69 51,62", "59,67 57,58", "63,66 64,57", "67,68 71,60", "68,73 75,70"])
                Line(c, finger, 3.6f, Hex("#5E5A58").A(.8f), .1f, .1f);
        });
        Add("soles", c => // drawn around a footprint: dense stitches at the left, wide ones at the right
        {
            S(c, "8,10! 88,7! 90,86! 10,90!", Hex("#F1E6CC"), 3);
            foreach (var (x, side, stitches) in ((float, int, int)[])[(31, 1, 9), (66, -1, 5)])
                At(c, x, 48, 1, () =>
                {
                    using var sole = Sp("-12,-14 -8,-30 4,-33 12,-20 9,-2 7,8 10,22 2,32 -8,28 -10,14 -7,0", closed: true);
                    Outline(c, sole, 3, K, 2, .3f);
                    for (int i = 0; i < stitches; i++)
                        Line(c, [-5, -22 + i * 44f / (stitches - 1), 5, -23 + i * 44f / (stitches - 1)], 2, Red, 0, 0);
                }, side);
        });
        Add("needlerow", c => // two are missing
        {
            S(c, "2,40! 94,36! 95,62! 2,66!", Hex("#B5564A"), 2.6f);
            for (int i = 0; i < 9; i++)
                if (i is not (4 or 5))
                    Line(c, [10 + i * 9.6f, 20, 11 + i * 9.6f, 78], 3.4f, K, .1f, .6f, i);
        });
        Add("paperrobe", c => // cut out of a letter; he has never learnt to write another way
        {
            S(c, "32,10! 48,20! 64,10! 92,34! 80,50! 70,42! 72,88! 24,88! 26,42! 16,50! 4,34!", Hex("#F4E8C8"), 2.8f);
            Ln(c, "32,10 50,40 50,86", 2, .6f);
            Ln(c, "64,10 46,36", 2, .6f);
            for (int i = 0; i < 3; i++)
                Ln(c, $"{64 - i * 14},54 {64 - i * 14},{80 - i % 2 * 10}", 2.8f, .8f);
        });
        Add("mittens", c => // their cuffs are turned back: somebody has lined them
        {
            foreach (var (x, side, turn) in ((float, int, float)[])[(30, 1, -12), (68, -1, 12)])
                At(c, x, 50, .9f, () =>
                {
                    S(c, "-18,18! -22,-10 -18,-34 0,-44 16,-36 18,-14! 30,-20 34,-8 20,8 18,18!", Hex("#7A6654"), 2.8f);
                    S(c, "-24,14! 24,14! 22,42! -22,42!", Hex("#B5564A"), 2.6f);
                    for (int petal = 0; petal < 5; petal++)
                        At(c, 0, 28, 1, () => S(c, "0,0! -4,-6 0,-10 4,-6", Hex("#F7DDE0"), 1.2f), 1, petal * 72);
                    Spot(c, 0, 28, 2.4f, Gold);
                    Light(c, "-12,-24 -14,2", 3, .35f);
                }, side, turn);
        });
        Add("onestick", c => // so long does it take
        {
            S(c, "24,66! 72,66! 66,86 30,86", Bronze);
            Ln(c, "20,66 76,66", 5, .95f);
            Stick(c, "48,66 50,24", 3.6f, Red);
            Spot(c, 50, 23, 3.2f, Hex("#E8823A"));
            Line(c, "50,19 42,11 54,4 47,-6", 3.4f, K.A(.35f), .4f, .5f);
        });
        Add("clawcard", c => // an eagle has signed for both
        {
            S(c, "14,12! 82,10! 84,86! 12,88!", Red);
            S(c, "22,20! 74,18! 76,78! 20,80!", Hex("#D9604A"), 1.8f);
            Sign(c, "囍", 48, 46, 28, Gold);
            foreach (float x in (float[])[34, 62])
            {
                foreach (string toe in (string[])["0,0 -9,-9", "0,0 0,-13", "0,0 9,-9", "0,0 0,9"])
                    At(c, x, 64, 1, () => Line(c, toe, 4, K, .1f, .6f));
            }
        });
        Add("congee_thick", c => // a chopstick stands in it
        {
            Stick(c, "52,42 62,2", 4, Wood);
            CongeeIn(c, () => S(c, "16,44! 24,32 44,27 66,30 80,44! 64,50 32,50", Hex("#EFE3C4"), 2.4f));
        });
        Add("congee_fragrant", c => CongeeIn(c, () =>
        {
            Disc(c, 48, 44, 34, 9, Hex("#E3C98E"), 2.4f);
            foreach (float x in (float[])[34, 46, 60])
                Spot(c, x, 44 + x % 4, 3, Red);
            Medicine.Steam(c);
        }));
        Add("congee_thin", c => CongeeIn(c, () => // whoever bends over it looks back
        {
            Disc(c, 48, 44, 34, 9, Hex("#C9DCDD"), 2.4f);
            Oval(c, 48, 44, 9, 5.4f, Hex("#EBCDB0"));
            Line(c, "39,42 48,38 57,42", 3, K, .2f, .2f);
            Light(c, "22,44 32,48", 2.6f, .9f);
        }));

        void Add(string name, Action<SKCanvas> draw) => t.Add("icon_" + name, 96, 96, draw, 8);
    }

    static void CongeeIn(SKCanvas c, Action inside) => Food.Bowl(c, Hex("#8C6A4A"), inside);

    /// <summary>Open, and nothing entered yet.</summary>
    static void Ledger(SKCanvas c)
    {
        S(c, "4,34! 46,42! 90,34! 92,80! 48,88! 2,80!", Blue);
        S(c, "8,28! 30,28 47,38! 47,82! 28,74 6,74!", Hex("#F6EDD8"), 2.6f);
        S(c, "88,28! 66,28 47,38! 47,82! 66,74 88,74!", Hex("#EFE2C6"), 2.6f);
    }

    static void HalfBread(SKCanvas c)
    {
        S(c, "10,54! 14,30 34,16 60,18 80,32 86,52! 76,56 68,50 58,57 46,51 36,58 24,52", Hex("#D9A85C"));
        foreach (var (x, y) in ((float, float)[])[(30, 34), (46, 28), (62, 34), (40, 42), (56, 44), (72, 44)])
            Line(c, [x, y, x + 4, y + 2], 3, Cream, .2f, .2f);
        Light(c, "20,36 34,24", 3.4f, .5f);
    }

    /// <summary>What five have of a beard, who have been described to the painter.</summary>
    static readonly string[][] beards =
    [
        ["46,53 38,55 33,60", "50,53 58,55 63,60"], ["48,63 48,70 47,77", "45,62 44,70", "51,62 51,70"], ["36,52 38,62 48,69 58,62 60,52", "42,54 48,53 54,54"],
        ["46,53 40,58 39,70", "50,53 56,58 57,70", "48,63 48,72"], ["38,56 43,64 48,66", "58,56 53,64 48,66"],
    ];

    static void Face(SKCanvas c, int who)
    {
        var skin = Hex("#E3BF9C");
        S(c, "14,8! 82,10! 84,90! 12,88!", Hex("#F1E6CC"), 3, .3f, who + 2);
        S(c, "17,85! 20,76 38,69! 58,69! 76,76 79,86!", Mix(Blue, who % 2 == 0 ? Cream : Red, .35f), 2.2f);
        S(c, "42,56! 54,56! 55,69 48,76 41,69!", skin, 1.6f);
        S(c, who % 2 == 0 ? "36,38 37,27 48,24 59,27 60,38 57,54 48,64 39,54" : "35,38 37,27 48,24 59,27 61,38 60,55 53,62 43,62 36,55", skin, 1.8f);
        S(c, "34,40! 34,26 47,17 62,25 62,40! 58,30 47,27 38,30", K, 1.2f);
        Disc(c, 48, 16, 5, 4.4f, K, 1);
        Ln(c, who % 3 == 0 ? "38,39 45,36" : "38,36 45,38", 2.8f, .9f);
        Ln(c, who % 3 == 1 ? "51,35 58,39" : "51,37 58,37", 2.8f, .9f);
        Ln(c, "39,42 44,42", 2, .9f);
        Ln(c, who % 2 == 0 ? "52,41 57,42" : "52,43 57,43", 2, .9f);
        Ln(c, "48,41 46,49 50,50", 1.6f, .7f);
        Ln(c, who % 2 == 0 ? "44,57 48,58 54,56" : "43,57 53,57", 2, .85f, Red);
        foreach (string hair in beards[who])
            Ln(c, hair, who == 2 ? 4.6f : 2.6f, .85f);
        foreach (string line in (string[])["43,32 53,31", "39,47 41,50", "57,47 55,50"])
            Ln(c, line, 1.1f, .5f);
    }
}
