namespace Songfeng.Art.Icons;

using static Songfeng.Art.Icons.Shapes;

static class Tools
{
    public static void AddTo(PictureTable t)
    {
        Add("hoe", c => Turned(c, 40, () =>
        {
            Stick(c, "48,6 48,104", 8, Wood);
            S(c, "44,2! 70,0 86,14! 82,20 64,14 44,16!", Steel, 2.8f);
        }));
        Add("axe", c => Turned(c, 40, () =>
        {
            Stick(c, "46,0 46,104", 8, Wood);
            S(c, "42,8! 56,8! 78,-2 84,18 78,38! 56,28! 42,28!", Steel, 2.8f);
            Light(c, "78,4 81,18 77,32", 2.4f, .8f);
        }));
        Add("pickaxe", c => Turned(c, 40, () =>
        {
            Stick(c, "48,6 48,106", 8, Wood);
            S(c, "2,26! 24,8 48,2 72,8 94,26! 70,18 48,15 26,18", Iron, 3);
        }));
        Add("sickle", c => Turned(c, 30, () =>
        {
            Stick(c, "56,56 56,102", 9, Wood);
            S(c, "52,60! 66,42 64,20 44,4 18,8! 40,0 66,4 80,26 76,48 62,62!", Steel, 2.8f);
        }));
        Add("fishingrod", c =>
        {
            Stick(c, "10,88 40,50 84,8", 5.4f, Straw);
            Ln(c, "84,8 86,40 80,68", 1.4f, .8f);
            Ln(c, "80,68 78,76 72,74", 2.4f, .9f);
            S(c, "82,46! 88,52 82,60 76,52", Red, 2);
            Stick(c, "10,88 22,73", 8.5f, Red);
        });
        Add("hammer", c => Turned(c, 40, () =>
        {
            Stick(c, "48,24 48,106", 8.6f, Wood);
            S(c, "24,2! 72,2! 74,28! 22,28!", Iron, 3.2f);
            Ln(c, "34,3 34,27", 2, .5f);
            Light(c, "40,8 68,8", 2.6f);
        }));
        Add("bellows", c =>
        {
            Stick(c, "62,46 90,40", 6, Wood);
            Stick(c, "88,28 92,54", 7, DarkWood);
            S(c, "16,26! 68,22! 72,70! 18,76!", Hex("#B58A5A"), 3.2f);
            Ln(c, "18,42 69,38", 2, .5f);
            Ln(c, "18,59 71,54", 2, .5f);
            S(c, "4,54! 18,50! 18,64! 4,62!", Iron, 2.6f);
            S(c, "34,40! 54,38! 55,56! 35,58!", DarkWood, 2.6f);
        });
        Add("kitchenknife", c => Turned(c, -20, () =>
        {
            S(c, "12,26! 74,26! 74,62! 18,62 10,46", Steel, 3);
            Light(c, "18,56 68,57", 2.6f, .8f);
            Stick(c, "74,34 96,34", 10, DarkWood);
        }));
        Add("scissors", c =>
        {
            S(c, "46,52! 24,8! 36,10 54,46!", Steel, 2.6f);
            S(c, "50,52! 72,8! 60,10 42,46!", Steel, 2.6f);
            foreach (float x in (float[])[32, 64])
            {
                using var ring = OvalPath(x, 72, 13, 16);
                Outline(c, ring, 8, K, 2, .3f);
                Outline(c, ring, 4.6f, Red, 2, .3f);
            }
            Ball(c, 48, 50, 3.6f, Gold, 1.8f);
        });
        Add("basket", c =>
        {
            Stick(c, "20,44 28,10 48,4 68,10 76,44", 5.4f, Straw);
            S(c, "12,42! 84,42! 74,86 22,86", Hex("#C3A06A"));
            for (int i = 0; i < 4; i++)
                Ln(c, $"{15 + i * 2.4f},{52 + i * 9} {81 - i * 2.4f},{52 + i * 9}", 1.8f, .45f);
            for (int i = 0; i < 6; i++)
                Ln(c, $"{22 + i * 10.4f},44 {27 + i * 8.4f},84", 1.8f, .45f);
            Line(c, "10,42 86,42", 6, Wood, 0, 0);
        });
        Add("rope", c =>
        {
            for (int i = 0; i < 3; i++)
            {
                using var coil = OvalPath(46, 42 + i * 9, 32, 17);
                Outline(c, coil, 11, K, i, .2f);
                Outline(c, coil, 7.4f, Straw, i, .2f);
            }
            Stick(c, "70,66 84,78 80,92", 9, Straw);
        });
        Add("rope_knotted", c => // one pull, and it is open
        {
            Stick(c, "48,46 34,66 26,94", 11, Straw);
            Stick(c, "48,46 62,66 72,92", 11, Straw);
            Stick(c, "48,44 30,20 8,18 6,40 24,52 48,44", 11, Straw);
            Stick(c, "48,44 66,20 88,18 90,40 72,52 48,44", 11, Straw);
            S(c, "38,34! 58,34! 60,56! 36,56!", Straw, 3);
            Ln(c, "44,35 42,55", 2.4f);
            Ln(c, "52,35 53,55", 2.4f);
        });
        Add("torch", c =>
        {
            Stick(c, "48,44 46,94", 9, Wood);
            S(c, "36,34! 60,34! 56,54! 40,54!", Hex("#6B4F3A"), 2.8f);
            S(c, "34,36! 26,22 38,18 40,4! 52,12 62,8 60,22 68,30 60,38! 48,42", Hex("#DE7A34"), 2.8f, .3f);
            Fill(c, "42,36 40,26 48,16 54,26 52,36", Hex("#F6D27A"));
        });
        Add("blaze", c => // a beam that has been dragged out of a burning house
        {
            Oval(c, 40, 18, 22, 10, Hex("#6E6860").A(.5f), 6);
            Oval(c, 58, 8, 24, 9, Hex("#6E6860").A(.36f), 7);
            S(c, "14,80! 6,58 20,46 20,26! 34,40 40,34 42,12! 58,28 60,42 70,34! 74,52 90,56! 84,72 82,82!", Hex("#DE7A34"), 2.8f, .3f);
            Fill(c, "28,80 26,62 38,50 46,32 56,52 68,58 70,80", Hex("#F6C45A"));
            Stick(c, "4,88 92,76", 13, Hex("#3B2B24"));
            Stick(c, "18,74 78,92", 10, Hex("#4A352A"));
            foreach (float x in (float[])[24, 46, 66])
                Spot(c, x, 86 - x * .08f, 3.4f, Hex("#F08A3C"), 1);
        });
        Add("tent", c =>
        {
            S(c, "4,84! 48,14! 92,84!", Hex("#C9B78C"));
            S(c, "34,84! 48,30! 62,84!", Hex("#5B4636"), 2.4f);
            S(c, "48,30! 62,84! 72,82! ", Hex("#E3D6B4"), 2.4f);
            Stick(c, "48,16 48,2", 4, Wood);
            S(c, "49,2! 64,6! 49,12!", Red, 2);
            Ln(c, "4,84 0,92", 2);
            Ln(c, "92,84 96,92", 2);
        });
        Add("bag", c => // also the travelling bag of the tool row
        {
            S(c, "30,28! 14,50 14,78 30,88 66,88 82,78 82,50 66,28! 48,33", Hex("#C7A878"));
            Line(c, "30,28 48,34 66,28", 5, Red, .05f, .05f);
            S(c, "32,26! 24,12 40,16 48,8 58,16 72,12 64,26! 48,31", Straw, 3);
            Light(c, "22,56 22,72", 3, .4f);
        });
        Add("mortar", c => // of stone, with what is being ground
        {
            S(c, "8,40! 88,40! 80,66 66,80 30,80 16,66", Hex("#9A958A"));
            S(c, "28,80! 68,80! 76,92! 20,92!", Hex("#8A857A"), 2.8f);
            Disc(c, 48, 40, 40, 10, Hex("#6E695F"), 2.8f);
            foreach (var (x, y, r) in ((float, float, float)[])[(28, 40, 4), (40, 43, 5), (68, 41, 4.4f), (58, 44, 3.6f)])
                Spot(c, x, y, r, x < 50 ? Hex("#5F7A4E") : Hex("#8E4B3A"));
            Stick(c, "52,44 76,2", 12, Wood);
            Light(c, "20,54 28,68", 3.4f, .4f);
        });
        Add("lamp", c => LampOnPost(c, Hex("#CDBE9C")));
        Add("lamp_open", c =>
        {
            Spot(c, 48, 40, 30, Hex("#F4C95C").A(.5f), 4); // ends before the picture does
            Spot(c, 48, 40, 22, Hex("#F8DB84").A(.5f), 3);
            LampOnPost(c, Hex("#F9E3A0"));
            S(c, "48,14! 55,26 53,37 43,37 41,26", Hex("#E27A35"), 0);
        });
        Add("key", c => Turned(c, 35, () =>
        {
            Stick(c, "48,36 48,98", 8, Bronze);
            S(c, "52,78! 68,78! 68,98! 60,98! 60,90! 52,90!", Bronze, 2.6f);
            Disc(c, 48, 22, 18, 18, Bronze, 3.2f);
            Disc(c, 48, 22, 7, 7, Hex("#F3E9D2"), 2.4f, 5);
        }));
        Lock("lock", "28,44 28,18 48,8 68,18 68,44");
        Lock("lock_open", "28,44 28,8 48,-2 68,8 68,22");
        Add("mallet", c => Turned(c, 40, () => // for a bell
        {
            Stick(c, "48,30 48,106", 8, Wood);
            S(c, "26,2! 70,2! 74,14 70,30! 26,30! 22,14", Hex("#B98A58"));
            Ln(c, "32,4 32,28", 3.4f, .8f, Red);
            Ln(c, "64,4 64,28", 3.4f, .8f, Red);
        }));
        Add("chest", c =>
        {
            S(c, "10,40! 16,20 80,20 86,40!", Hex("#9C6242"));
            S(c, "10,40! 86,40! 84,84! 12,84!", Wood);
            foreach (float x in (float[])[24, 72])
                Ln(c, $"{x},22 {x},83", 6, .95f, Gold);
            S(c, "40,34! 56,34! 56,54! 40,54!", Gold, 2.6f);
            Spot(c, 48, 43, 3.4f, K);
        });
        Add("chest_open", c =>
        {
            S(c, "12,40! 8,20 22,12 74,12 88,20 84,40!", Hex("#9C6242"));
            S(c, "18,38! 17,25 27,19 69,19 79,25 78,38!", DarkWood, 2.6f);
            S(c, "10,40! 86,40! 84,84! 12,84!", Wood);
            S(c, "14,40! 82,40! 78,50! 18,50!", Hex("#3A2A20"), 2.4f);
            foreach (float x in (float[])[24, 72])
                Ln(c, $"{x},52 {x},83", 6, .95f, Gold);
        });

        void Lock(string name, string bow) => Add(name, c =>
        {
            using (var iron = Sp(bow))
            {
                Line(c, iron, 13, K, 0, 0);
                Line(c, iron, 8, Iron, 0, 0);
            }
            S(c, "16,42! 80,42! 80,86! 16,86!", Bronze);
            Spot(c, 48, 60, 6, K);
            Fill(c, "45,62! 51,62! 53,76! 43,76!", K);
            Light(c, "22,48 22,78", 3, .5f);
        });

        void Add(string name, Action<SKCanvas> draw) => t.Add("icon_" + name, 96, 96, draw, 8);
    }

    /// <summary>A roof against the rain, paper on four sides; by the paper one sees whether it is lit.</summary>
    static void LampOnPost(SKCanvas c, SKColor paper)
    {
        Stick(c, "48,60 48,94", 9, Wood);
        S(c, "32,92! 64,92! 68,96! 28,96!", Wood, 2.4f);
        S(c, "30,16! 66,16! 62,58! 34,58!", paper, 2.8f);
        Ln(c, "48,17 48,57", 2, .5f);
        S(c, "20,18! 48,2! 76,18!", Hex("#5B4636"), 2.8f);
        S(c, "30,56! 66,56! 66,63! 30,63!", Hex("#5B4636"), 2.4f);
    }
}
