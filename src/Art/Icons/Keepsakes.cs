namespace Songfeng.Art.Icons;

using static Songfeng.Art.Icons.Shapes;

/// <summary>Small things of which stories tell, and which nobody could sell.</summary>
static class Keepsakes
{
    public static void AddTo(PictureTable t)
    {
        Add("fishbone", c => Turned(c, -16, () => // nothing wasted
        {
            Line(c, "22,48 48,46 78,48", 6, K, 0, .1f);
            Line(c, "22,48 48,46 78,48", 3.4f, Cream, 0, .1f);
            for (int i = 0; i < 7; i++)
            {
                float x = 32 + i * 7, high = 17 - MathF.Abs(i - 1.5f) * 2;
                foreach (int side in (int[])[-1, 1])
                {
                    Line(c, [x, 47, x + 6, 47 + side * high], 4.4f, K, 0, .3f);
                    Line(c, [x, 47, x + 6, 47 + side * high], 2.2f, Cream, 0, .3f);
                }
            }
            S(c, "28,48 20,34 4,44! 8,50! 2,54! 18,62", Cream, 2.8f);
            Disc(c, 16, 46, 3, 3, K, 1);
            S(c, "76,48! 92,32! 88,48! 93,64!", Cream, 2.6f);
        }));
        Add("pearcore", c => // round enough to be kept
        {
            Cord(c, "50,26 46,14 52,4", 3.4f, K);
            S(c, "30,22 48,28 67,22! 62,38 57,50 62,66 73,80! 48,88 23,80! 34,66 39,50 34,38", Hex("#F0E2B4"), 3);
            S(c, "22,25 48,16 74,25! 63,36 48,33 33,36", Hex("#C9BE5E"), 2.4f);
            S(c, "20,78! 38,73 58,73 76,78! 68,91 48,95 28,91", Hex("#C9BE5E"), 2.4f);
            foreach (var (x, y, turn) in ((float, float, float)[])[(45, 52, 10), (53, 56, -14)])
                At(c, x, y, 1, () => S(c, "0,-8! 4,2 0,6 -4,2", Hex("#5B3A2C"), 1.2f), 1, turn);
        });
        t.AddWritten("icon_purse", 96, 96, (c, name) =>
        {
            S(c, "34,32 18,48 10,70 22,88 48,92 74,88 86,70 78,48 62,32", Hex("#5E7A8C"));
            S(c, "30,12! 40,18 48,10 56,18 66,12! 62,32! 34,32!", Hex("#6E8C9E"), 2.8f);
            Line(c, "30,33 48,37 66,33", 5, Red, 0, 0);
            Tassel(c, 70, 34, 16);
            Sign(c, name, 48, 76, 32, Hex("#F0D89A"));
            Light(c, "22,62 26,52", 4, .35f);
        }, "钱", 8);
        Add("chippedbowl", c =>
        {
            S(c, "6,36! 13,64 30,84! 64,84! 81,64 90,36!", Hex("#C39A6C"));
            Disc(c, 48, 37, 42, 14, Hex("#6A4A34"), 3);
            S(c, "46,51! 55,63 61,59 67,70 79,45!", Hex("#4A3426"), 3); // somebody has bitten into it, or a stone
        });
        Add("coinbowl", c => // held out, or set down on the road
        {
            CoarseBowl(c);
            foreach (var (x, y) in ((float, float)[])[(32, 42), (60, 41), (47, 47)])
            {
                Disc(c, x, y, 12, 5.4f, Hex("#C7A04E"), 2.2f, (int)x);
                Spot(c, x, y, 2, K);
            }
        });
        Add("lotuslamp", c => At(c, 48, 66, 1.24f, () => // of paper, with a light in it
        {
            Oval(c, 0, -18, 32, 30, Hex("#FFC768").A(.4f), 7);
            S(c, "-30,-14! -22,12 0,18 22,12 30,-14! 18,-6! 10,-24! 0,-8! -10,-24! -18,-6!", Hex("#E59AA2"), 2.8f);
            S(c, "-18,14! -16,-6 0,-26! 16,-6 18,14! 0,20", Hex("#F2BCC0"), 2.6f);
            S(c, "-5,-24! -6,-36 0,-48! 6,-36 5,-24!", Hex("#FFDD8C"), 1.8f);
        }));
        Add("paper", c => // nobody has written anything on them
        {
            S(c, "24,14! 84,10! 88,76! 30,82!", Hex("#E9DCC0"), 2.8f);
            S(c, "10,20! 70,14! 76,82! 16,88!", Hex("#FBF6E8"), 3);
        });
        t.AddWritten("icon_redpaper", 96, 96, (c, names) => // two of them belong on it
        {
            S(c, "4,18! 92,14! 93,82! 5,84!", Hex("#C8412E"), 3);
            using (var rim = Sp("10,24! 86,20! 87,76! 11,78!", closed: true))
                Outline(c, rim, 2, Gold, 2, .2f);
            if (names == "")
                return;
            Sign(c, names, 48, 60, 32, Gold);
            foreach (float x in (float[])[76, 22])
                Ln(c, $"{x},32 {x},66", 5, .85f);
        }, "", 8, longest: 1);
        t.AddWritten("icon_couplet", 96, 96, (c, words) => // half of it is still to come
        {
            foreach (float x in (float[])[12, 54])
                S(c, P($"{x},4! {x + 30},4! {x + 30},92! {x},92!"), Hex("#C8412E"), 2.8f);
            foreach (var (i, word) in words.Index())
                Sign(c, word.ToString(), 69, 26 + i * 20, 20, K);
        }, "账没还清", 8, longest: 4);
        Add("shoe", c => Boot(c, 0)); // the other one is somewhere else
        Add("chippedjar", c =>
        {
            S(c, "28,26! 20,42 18,66 30,88 66,88 78,66 76,42 68,26!", Hex("#9A7456"));
            Disc(c, 48, 26, 21, 7, Hex("#3E2C22"), 3);
            S(c, "58,18! 74,20! 72,42! 62,36! 60,28!", Hex("#3E2C22"), 2.4f);
            Ln(c, "26,52 48,57 72,51", 2.4f, .5f);
            Light(c, "28,44 27,66", 4, .35f);
        });

        void Add(string name, Action<SKCanvas> draw) => t.Add("icon_" + name, 96, 96, draw, 8);
    }

    static void CoarseBowl(SKCanvas c)
    {
        S(c, "8,44! 14,66 30,82! 64,82! 80,68 88,44!", Hex("#8C6A4A"));
        Disc(c, 48, 44, 40, 12, Hex("#4A3426"), 3);
        S(c, "58,52! 66,68 76,48!", Hex("#4A3426"), 2);
    }

    public static void Boot(SKCanvas c, float x) => At(c, x, 0, 1, () =>
    {
        S(c, "40,12! 66,12! 66,48 76,62 88,70 86,82! 38,82! 38,48", Hex("#4A4744"));
        S(c, "36,78! 88,76! 88,86! 36,88!", Cream, 2.6f);
        Ln(c, "40,24 66,24", 2.4f, .8f, Red);
        Ln(c, "50,48 62,56", 2, .5f, SKColors.White);
        Ln(c, "44,16 44,60", 2, .3f, SKColors.White);
    });
}
