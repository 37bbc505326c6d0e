namespace Songfeng.Art.Icons;

using static Songfeng.Art.Icons.Shapes;

/// <summary>Dice, the cup they live in, the flag of a school, and what one sits down on.</summary>
static class Games
{
    static readonly (float X, float Y)[][] pips =
    [
        [(0, 0)], [(-13, -13), (13, 13)], [(-15, -15), (0, 0), (15, 15)], [(-13, -13), (13, -13), (-13, 13), (13, 13)],
        [(-15, -15), (15, -15), (0, 0), (-15, 15), (15, 15)], [(-13, -17), (13, -17), (-13, 0), (13, 0), (-13, 17), (13, 17)],
    ];

    public static void AddTo(PictureTable t)
    {
        for (int n = 1; n <= 6; n++)
        {
            int number = n;
            t.Add("icon_die_" + n, 96, 96, c => Die(c, number), 8);
        }
        t.Add("icon_dicecup", 96, 96, c =>
        {
            S(c, "24,16! 72,16! 80,82! 48,90 16,82!", Hex("#5A3A2A"));
            Disc(c, 48, 16, 24, 7, Hex("#6E4A34"), 3);
            Line(c, "19,66 48,74 77,66", 6, Gold, .02f, .02f);
            Line(c, "22,34 48,41 74,34", 4, Gold, .02f, .02f);
            Light(c, "32,26 28,76", 4, .3f);
        }, 8);
        t.AddWritten("icon_flag", 96, 96, (c, sign) =>
        {
            Stick(c, "14,-4 14,100", 5.4f, Wood);
            S(c, "16,4! 44,10 68,2 90,8! 84,30 92,56! 64,62 40,54 16,60!", Red, 2.8f);
            Sign(c, sign, 51, 46, 40, Cream);
        }, "武", 8, longest: 1);
        t.Add("icon_cushion", 96, 96, c =>
        {
            S(c, "4,58! 8,74 48,88 88,74 92,58!", Hex("#B0884A"));
            Disc(c, 48, 56, 44, 20, Straw, 3.2f);
            foreach (float r in (float[])[.78f, .54f, .3f])
            {
                using var ring = OvalPath(48, 56, 44 * r, 20 * r);
                Outline(c, ring, 2, Hex("#8A6430").A(.8f), (int)(r * 10), .5f);
            }
            for (int i = 0; i < 18; i++)
                Line(c, [48 + 42 * MathF.Cos(i * .349f), 56 + 19 * MathF.Sin(i * .349f),
                    48 + 34 * MathF.Cos(i * .349f + .2f), 56 + 15 * MathF.Sin(i * .349f + .2f)], 2,
                    Hex("#8A6430").A(.7f), 0, .3f, i);
        }, 8);
    }

    /// <summary>One and four are red, as everywhere.</summary>
    static void Die(SKCanvas c, int number)
    {
        S(c, "12,28! 30,10! 86,12! 70,30!", Hex("#FBF7EC"), 3);
        S(c, "70,30! 86,12! 86,66! 70,84!", Hex("#D9CFB8"), 3);
        S(c, "12,28! 70,30! 70,84! 14,84!", Hex("#F3ECDA"), 3.4f);
        foreach (var (x, y) in pips[number - 1])
            Spot(c, 41.5f + x, 57 + y, number == 1 ? 10 : 6, number is 1 or 4 ? Hex("#B8382A") : K);
    }
}
