namespace Songfeng.Art.Icons;

using static Songfeng.Art.Icons.Shapes;

/// <summary>Furniture, presents and what is taken on the road.</summary>
static class Household
{
    public static void AddTo(PictureTable t)
    {
        Add("table", c =>
        {
            foreach (string leg in (string[])["18,44 16,90", "80,44 82,90", "34,36 34,72", "64,36 64,72"])
                Stick(c, leg, 8, Hex("#7A4630"));
            S(c, "24,20! 74,20! 94,40! 4,40!", Hex("#A8683E"));
            S(c, "4,40! 94,40! 92,50! 6,50!", Hex("#7A4630"), 2.8f);
            foreach (var (x, y) in ((float, float)[])[(30, 26), (48, 25), (66, 26), (24, 34), (48, 35), (72, 34)])
                Disc(c, x, y, 5, 2.6f, Porcelain, 1.6f, (int)x);
        });
        Add("stool", c => // mended on one side; nobody sits on it
        {
            foreach (string leg in (string[])["36,46 32,78", "62,46 66,78", "22,46 16,92"])
                Stick(c, leg, 7, Wood);
            Stick(c, "76,46 82,92", 7, Hex("#D2A873"));
            Stick(c, "20,72 78,72", 5, Wood);
            S(c, "18,34! 78,34! 88,44! 8,44!", Hex("#B0804E"));
            S(c, "8,44! 88,44! 86,52! 10,52!", Wood, 2.8f);
            Light(c, "24,38 52,37", 3, .5f);
        });
        Add("hatch", c => // its lid leans behind it; the way down is a ladder
        {
            S(c, "20,12! 82,12! 86,50! 16,50!", Hex("#A8753F"));
            foreach (string gap in (string[])["36,14 34,48", "51,14 51,48", "66,14 68,48"])
                Ln(c, gap, 2.6f, .6f);
            Line(c, "22,24 82,24", 5, DarkWood, 0, 0);
            S(c, "14,50! 88,50! 96,86! 4,86!", Wood);
            S(c, "22,56! 80,56! 85,79! 15,79!", Hex("#2A1E18"), 2.4f);
            Fill(c, "38,79! 62,79! 58,62 42,62", Hex("#E9A94E").A(.5f), 5);
            Stick(c, "40,38 37,77", 6, Straw);
            Stick(c, "60,38 63,77", 6, Straw);
            foreach (string rung in (string[])["39,50 61,50", "38,62 62,62", "37,74 63,74"])
                Stick(c, rung, 5, Straw);
        });
        Add("hole", c => // in rock, with steps that somebody has cut
        {
            S(c, "4,84! 6,58 22,50 26,34 42,30 52,20 66,30 78,34 82,52 92,60 94,84!", Hex("#8A857A"));
            S(c, "20,84! 22,62 34,46 50,38 66,46 76,62 78,84!", Hex("#2A1E18"), 2.6f);
            foreach (var (y, wide) in ((float, float)[])[(80, 27), (71, 22), (63, 16)])
                S(c, P($"{49 - wide},{y - 5}! {49 + wide},{y - 5}! {51 + wide},{y + 3}! {47 - wide},{y + 3}!"), Mix(Hex("#8A857A"), K, (84 - y) / 36), 1.8f);
            Ln(c, "14,62 24,58 28,48", 2.2f, .5f);
            Ln(c, "84,60 76,50 70,36", 2.2f, .5f);
        });
        Add("bowls_five", c => // each a step of the last move
        {
            foreach (var (x, y) in ((float, float)[])[(48, 22), (14, 42), (82, 42), (28, 74), (68, 74)])
            {
                Oval(c, x, y + 12, 14, 4, K.A(.3f), 2);
                S(c, P($"{x - 14},{y - 4}! {x - 11},{y + 6} {x - 5},{y + 12}! {x + 5},{y + 12}! {x + 11},{y + 6} {x + 14},{y - 4}!"), Blue, 2.6f);
                Disc(c, x, y - 4, 14, 5, Cream, 2.4f, (int)x);
            }
        });
        Add("chair_tiger", c =>
        {
            foreach (string leg in (string[])["22,60 20,94", "76,60 78,94"])
                Stick(c, leg, 8, DarkWood);
            S(c, "22,8! 48,2 76,8! 76,58! 22,58!", DarkWood);
            S(c, "28,6! 48,2 70,6! 72,54! 84,70! 70,84! 48,76 28,84! 12,70! 26,54!", Hex("#D9963F"), 3);
            foreach (string stripe in (string[])
            [
                "30,18 42,22", "68,18 56,22",
                "30,32 42,35", "68,32 56,35", "28,46 40,49", "70,46 58,49", "20,68 34,66", "78,68 64,66", "36,78 42,68", "60,78 54,68",
            ])
                Line(c, stripe, 4.6f, Hex("#3A2A20"), 0, .8f);
        });
        Add("brush", c => Turned(c, 40, () =>
        {
            Stick(c, "48,-12 48,66", 8, Hex("#7A4A6E"));
            S(c, "43,64! 53,64! 56,80 48,106! 40,80", Hex("#E9E0D0"), 2.6f);
            Fill(c, "42,86 54,86 48,105!", K);
            Ln(c, "44,66 52,66", 4, .9f, Gold);
            Cord(c, "48,-12 54,-20 48,-26", 2.4f);
        }));
        Add("inkstick", c => Turned(c, 32, () =>
        {
            S(c, "32,4! 64,4! 66,10! 66,86! 62,92! 34,92! 30,86! 30,10!", Hex("#33302F"));
            using (var rim = RectPath(new(36, 11, 60, 85)))
                Outline(c, rim, 2, Gold, 2, .2f);
            Sign(c, "松", 48, 43, 21, Hex("#E2BC5A"));
            Sign(c, "烟", 48, 69, 21, Hex("#E2BC5A"));
            Light(c, "33,14 33,60", 2, .4f);
        }));
        Add("box_pearl", c =>
        {
            S(c, "10,40! 86,40! 84,84! 12,84!", Hex("#3A2A30"));
            S(c, "6,40! 14,22! 82,22! 90,40!", Hex("#4A343C"), 3);
            foreach (var (x, y) in ((float, float)[])[(28, 60), (68, 62), (34, 31), (62, 31)])
                for (int i = 0; i < 5; i++)
                    Spot(c, x + MathF.Cos(i * 1.257f) * 5, y + MathF.Sin(i * 1.257f) * (y < 40 ? 2.4f : 5), 3, Hex(i % 2 == 0 ? "#BFE0D8" : "#E6CFE0"));
            S(c, "42,38! 54,38! 54,54! 48,58 42,54!", Gold, 2);
            Line(c, "18,76 36,72 60,77 78,72", 2.4f, Hex("#BFE0D8"), .1f, .3f);
        });
        Add("fan", c =>
        {
            S(c, "48,88! 4,38! 20,16 48,8 76,16 92,38!", Hex("#F5ECD6"));
            for (int i = 0; i < 9; i++)
                Ln(c, $"48,88 {10 + i * 9.5f},{35 - 22 * MathF.Sin((i + .4f) / 8.8f * MathF.PI)}", 1.6f, .45f);
            Fill(c, "12,40 26,26 34,34 46,20 56,36 44,46 28,48", Hex("#6D8F90").A(.8f));
            Line(c, "18,46 36,50 50,46", 3, Blue, .2f, .4f);
            foreach (string rib in (string[])["48,90 5,38", "48,90 91,38"])
                Stick(c, rib, 6, Wood);
            Ball(c, 48, 88, 4, Gold, 2);
        });
        t.AddWritten("icon_note", 96, 96, (c, words) =>
        {
            if (words == "")
                Note(c);
            else
                Slip(c);
            float size = MathF.Min(28, 62f / Math.Max(1, words.Length)); // as large as there is room for
            foreach (var (i, word) in words.Index())
                Sign(c, $"{word}", 48, 48 + (i - words.Length / 2f + .84f) * size, size, K);
        }, "", 8);
        Add("note_owed", c => // whoever owes has put his hand to it, but not yet how much
        {
            Slip(c);
            for (int i = 0; i < 3; i++)
                Ln(c, $"{72 - i * 10},{22 + i} {72 - i * 10},{72 - i % 2 * 16}", 4, .8f);
            S(c, "24,22! 42,22! 42,46! 24,46!", Hex("#FBF7EA"), 2.4f);
            Oval(c, 32, 70, 7, 6.4f, Red, .4f);
            foreach (string finger in (string[])["26,68 21,62", "28,65 26,56", "32,64 32,54", "36,65 38,57", "38,70 44,66"])
                Line(c, finger, 3.8f, Red, .1f, .1f);
        });
        Add("note_printed", c => // a summons, and the hand of whoever has got it
        {
            S(c, "16,6! 80,6! 82,90! 14,90!", Hex("#F4E8C8"));
            foreach (float x in (float[])[70, 60, 50, 40, 30])
                Ln(c, $"{x},14 {x - 1},{36 - (int)x % 4 * 3}", 4, .8f);
            Oval(c, 48, 72, 13, 11, Red, .4f);
            foreach (string finger in (string[])["37,70 29,60", "41,64 37,48", "48,62 48,44", "55,64 59,49", "60,72 70,66"])
                Line(c, finger, 6.4f, Red, .1f, .1f);
        });
        Add("note_porridge", c => // written at breakfast
        {
            Note(c);
            Fill(c, "40,52 52,46 66,52 72,64 62,76 66,88 58,86 54,76 42,72 36,62", Hex("#FBF7EA"));
            foreach (var (x, y) in ((float, float)[])[(30, 80), (74, 40)])
                Oval(c, x, y, 5, 4, Hex("#FBF7EA"));
            Ln(c, "40,52 52,46 66,52 72,64 62,76", 1.6f, .4f);
        });
        Add("note_redone", c => // three times
        {
            Note(c);
            foreach (string crossed in (string[])["60,26 76,66", "76,26 60,66", "48,28 60,58", "34,24 50,74", "50,26 34,70"])
                Line(c, crossed, 4.4f, Red, .1f, .2f);
        });
        Add("deed", c =>
        {
            S(c, "12,12! 84,12! 86,86! 10,86!", Hex("#F0E2BE"));
            Sign(c, "山契", 48, 36, 22, K);
            Fill(c, "18,66! 30,46 40,62 50,44 64,66!", Hex("#6D8F90"));
            S(c, "58,54! 80,54! 80,78! 58,78!", Hex("#B8382A"), 1.6f);
            Sign(c, "闻", 69, 73, 18, Cream);
            Ln(c, "18,74 50,74", 2.4f, .5f);
        });
        Add("deed_back", c => Back(c, 3));
        Add("deed_more", c => Back(c, 4));
        Add("yurt", c =>
        {
            S(c, "10,46! 86,46! 84,86! 12,86!", Hex("#E6DCC6"));
            S(c, "6,48! 34,20 48,14 62,20 90,48! 48,54", Hex("#D2C4A6"), 3);
            S(c, "38,20! 48,15 58,20! 48,24", Hex("#5E4A3C"), 2.2f);
            S(c, "38,56! 58,56! 58,88! 38,88!", Red, 2.6f);
            Ln(c, "48,58 48,86", 2, .6f);
            Line(c, "11,58 34,60", 3.6f, Blue, 0, 0);
            Line(c, "62,60 85,58", 3.6f, Blue, 0, 0);
            Line(c, "48,14 42,6 50,-2", 3.4f, K.A(.35f), .4f, .5f);
        });
        Add("bundle", c => Bundle(c, Hex("#5E5A66"), Hex("#6E6A78")));

        Add("abacus", c =>
        {
            S(c, "4,22! 92,18! 94,76! 2,78!", DarkWood, 3);
            S(c, "11,29! 86,26! 87,69! 10,71!", Hex("#E7D6B2"), 2.4f);
            for (int rod = 0; rod < 7; rod++)
            {
                float x = 18 + rod * 10.2f;
                Line(c, [x, 28, x, 70], 2.2f, Wood, 0, 0);
                int counted = rod * 3 % 5;
                Bead(x, 32 + rod % 2 * 4);
                for (int i = 0; i < 4; i++)
                    Bead(x, 48.5f + i * 5.2f + (i < counted ? 0 : 2.6f));
            }
            Line(c, "10,43 87,41", 5, K, 0, 0);
            Line(c, "10,43 87,41", 2.6f, Gold, 0, 0);

            void Bead(float x, float y)
            {
                Oval(c, x, y, 4.8f, 2.9f, K);
                Oval(c, x, y - .2f, 3.4f, 1.7f, Red);
            }
        });
        Add("compass", c => // of a geomancer: rings within rings, and one needle
        {
            Disc(c, 48, 48, 42, 40, Hex("#8E5A34"), 3.4f);
            Disc(c, 48, 48, 34, 32, Hex("#E6CF98"), 2.2f, 5);
            foreach (float r in (float[])[25, 16])
            {
                using var ring = OvalPath(48, 48, r, r * .95f);
                Outline(c, ring, 1.8f, K.A(.6f), 2);
            }
            for (int i = 0; i < 24; i++)
            {
                var (sin, cos) = MathF.SinCos(i * .2618f);
                Line(c, [48 + cos * 26, 48 + sin * 25, 48 + cos * (i % 3 == 0 ? 33 : 29), 48 + sin * (i % 3 == 0 ? 31 : 28)], 2, i % 6 == 0 ? Red : K, 0, 0, i);
            }
            Disc(c, 48, 48, 13, 12, Porcelain, 2.2f, 4);
            Line(c, "48,48 38,37", 4.4f, K, 0, .6f);
            Line(c, "48,48 58,59", 4.4f, Red, 0, .6f);
            Spot(c, 48, 48, 2.4f, K);
        });
        Add("gong", c =>
        {
            Cord(c, "28,14 40,4 56,12", 3.4f);
            Disc(c, 42, 46, 33, 34, Hex("#B98A3A"), 3.4f);
            Disc(c, 42, 46, 25, 26, Hex("#C9A04A"), 1.8f);
            Disc(c, 42, 46, 9, 9.6f, Hex("#DDBB6A"), 2);
            Light(c, "20,38 27,26 38,20", 3.4f, .6f);
            Stick(c, "92,90 66,60", 6.4f, Wood);
            Ball(c, 64, 57, 8.6f, Cream);
            Ln(c, "58,55 70,60", 2.4f, .8f, Red);
        });
        Add("cuttingboard", c => // a slice of a trunk, with the onions of generations
        {
            S(c, "6,50! 10,70 30,84 48,86 66,84 86,70 90,50!", Mix(Wood, K, .2f));
            Disc(c, 48, 48, 42, 24, Hex("#D9B98A"));
            foreach (float r in (float[])[30, 18])
            {
                using var ring = OvalPath(48, 48, r, r * .57f);
                Outline(c, ring, 1.8f, Wood.A(.6f));
            }
            foreach (string cut in (string[])["26,42 52,36", "30,54 62,46", "44,62 70,52", "38,34 58,58", "56,34 72,44"])
                Ln(c, cut, 2);
            foreach (float x in (float[])[24, 34, 44])
                Disc(c, x, 56 + (x - 24) * .3f, 4.4f, 3.4f, Hex("#7FA85C"), 1.8f);
        });
        Add("bowls", c => // a pile of them, used
        {
            for (int i = 0; i < 5; i++)
                At(c, 48 + (Hash(i * 3) - .5f) * 9, 88 - i * 13, 1, () =>
                {
                    S(c, "-28,-18! -21,-3 -11,0! 11,0! 21,-3 28,-18!", i % 2 == 0 ? Blue : Hex("#8C6A4A"), 2.8f);
                    Line(c, "-22,-9 0,-7 22,-9", 2.4f, Cream, .05f, .05f);
                }, 1, (Hash(i * 7) - .5f) * 9);
            Disc(c, 48, 19, 27, 6, Cream, 2.4f);
            Stick(c, "36,20 70,4", 3.4f, Straw);
            Stick(c, "42,22 78,10", 3.4f, Straw);
        });
        t.AddWritten("icon_bowlfoot", 96, 96, (c, burnt) => // turned over to be read
        {
            S(c, "4,76 5,58 15,38! 81,38! 91,58 92,76 74,88 48,92 22,88", Blue, 3.2f);
            Line(c, "9,76 24,83 48,86 72,83 87,76", 3, Cream, .05f, .05f);
            Disc(c, 48, 34, 33, 26, Hex("#EADFC4"), 2.8f);
            c.Save();
            c.Translate(48, 34);
            c.Scale(1, .84f); // one looks down on it
            Sign(c, burnt, 0, 16, 44, Hex("#6B3A22"));
            c.Restore();
        }, "厚", 8, longest: 1);

        void Add(string name, Action<SKCanvas> draw) => t.Add("icon_" + name, 96, 96, draw, 8);
    }

    /// <summary>A cloth tied firmly round something.</summary>
    public static void Bundle(SKCanvas c, SKColor cloth, SKColor ends)
    {
        S(c, "48,26 22,32 10,56 18,80 48,90 78,80 86,56 74,32", cloth);
        S(c, "44,30! 20,20 14,4! 36,10 48,26!", ends, 2.8f);
        S(c, "52,30! 76,20 82,4! 60,10 48,26!", ends, 2.8f);
        Ball(c, 48, 29, 7, cloth, 2.8f);
        Ln(c, "40,38 26,58", 2, .5f);
        Ln(c, "56,38 70,58", 2, .5f);
        Ln(c, "48,38 48,56", 2, .5f);
    }

    /// <summary>Folded many times, held by a bowl for years.</summary>
    static void Note(SKCanvas c)
    {
        Slip(c);
        Ln(c, "16,46 80,50", 1.8f, .4f);
        Ln(c, "48,14 48,82", 1.8f, .4f);
        for (int i = 0; i < 4; i++)
            Ln(c, $"{68 - i * 13},{24 + i} {68 - i * 13},{70 - i % 2 * 18}", 4, .8f);
        using var trace = OvalPath(40, 56, 20, 18);
        Outline(c, trace, 2.6f, Hex("#A8804A").A(.6f), 5);
    }

    static void Slip(SKCanvas c) => S(c, "18,12! 78,16! 82,84! 14,80!", Hex("#E9DAB2"));

    /// <summary>What was written on a deed later, the last of it with rice water.</summary>
    static void Back(SKCanvas c, int lines)
    {
        S(c, "12,12! 84,12! 86,86! 10,86!", Hex("#F0E2BE"));
        for (int i = 0; i < lines; i++)
            Line(c, [74 - i * 17, 21, 75 - i * 17, 48, 74 - i * 17, 78 - i % 2 * 12], i == 3 ? 7 : 5, i == 3 ? Hex("#B79A62") : K, .05f, .3f, i + 2);
    }
}
