using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Below the land: in each maze another kind of hole in the wall, with its name over it.</summary>
static class DepthFronts
{
    static readonly SKColor darkness = Hex("#1C1714"), clay = Hex("#B9805A");

    public static readonly Dictionary<string, Front> All = new()
    {
        ["hongshi"] = new("红石", static (c, sign, _) =>
        {
            Yard(c, Hex("#8E5C48"), 250);
            Fill(c, "-84,6! -84,-100! 84,-100! 84,6!", darkness);
            Shape(c, "-40,4! -38,-46! 38,-46! 40,4!", Hex("#3E2620"), 0); // the next frame, and no light behind it
            foreach (int side in (int[])[-1, 1])
                Beam(c, side * 92, 8, side * 84, -104, 20, Hex("#94683F"));
            Beam(c, -116, -108, 116, -110, 22, Hex("#94683F"));
            Board(c, 0, -110, sign, 25);
            Lantern(c, -112, -96);
        }),
        ["fenxia"] = new("地下席", static (c, sign, _) =>
        {
            Yard(c, Hex("#8A806C"), 250);
            Shape(c, "-116,8! -116,-140! -60,-176 60,-176 116,-140! 116,8!", Hex("#9A8E78"), 3);
            Fill(c, "-70,6! -70,-88 0,-128 70,-88 70,6!", darkness);
            for (int step = 0; step < 3; step++) // stairs that lead down
                Box(c, -58 + step * 9, -step * 15 - 10, 58 - step * 9, 4 - step * 15, Mix(Hex("#A0947E"), darkness, .3f + .22f * step), 2);
            Board(c, 0, -148, sign, 24);
        }),
        ["shadi"] = new("老店", static (c, sign, _) => At(c, 0, 0, 1, () =>
        {
            Box(c, -104, -150, 104, 20, Hex("#8A6442"), 3);
            Fill(c, "-68,12! -68,-112! 68,-112! 68,12!", darkness);
            Shape(c, "-124,24! -70,-8 -20,-30 40,-16 90,-4 130,26!", Hex("#D9B270"), 2.6f); // up to its knees
            Board(c, 0, -130, sign, 24);
            Lantern(c, 96, -104, 1.1f, Hex("#D9913C"));
        }, 1, -3)),
        ["chenchuan"] = new("舱", static (c, sign, _) =>
        {
            Shape(c, "-112,10! -124,-80 -86,-156 0,-176 86,-156 124,-80 112,10!", Hex("#7E6A52"), 3.4f);
            Shape(c, "-72,8! -80,-62 -52,-112 0,-126 52,-112 80,-62 72,8!", Hex("#163036"), 3);
            for (int i = 0; i < 9; i++)
            {
                float turn = .35f + i * .305f;
                Spot(c, -100 * MathF.Cos(turn), -10 - 142 * MathF.Sin(turn), 4.4f, Hex("#C9A24E"));
            }
            foreach (float x in (float[])[-130, -116, 122, 138])
                Line(c, [x, 10, x - 9, -24, x + 8, -52, x - 4, -86 + x % 9 * 3], 8, Hex("#4E7A58"), .1f, .7f, (int)x + 200, 2);
            Board(c, 0, -148, sign, 23);
        }),
        ["shuisheng"] = new("水声", static (c, sign, _) =>
        {
            Shape(c, "-190,12! -176,-70 -120,-150 -50,-184 30,-176 110,-150 168,-80 196,12!", Hex("#8496A0"), 3.2f);
            Shape(c, "-74,10! -66,-60 -30,-108 6,-116 50,-78 66,10!", Hex("#18222E"), 3);
            foreach (var (x, high) in ((float, float)[])[(-44, 46), (-12, 28), (22, 40), (40, 22)])
                Fill(c, P($"{x - 8},-102! {x},{-102 + high} {x + 8},-102!"), Hex("#6E808C"));
            Oval(c, 0, 12, 64, 8, Lake(c).A(.75f));
        }, Stone: -140),
        ["jiujiao"] = new("酒窖", static (c, sign, _) =>
        {
            Yard(c, Hex("#9C7A60"), 250);
            Shape(c, "-122,10! -122,-96 -76,-156 0,-172 76,-156 122,-96 122,10!", Hex("#B8866A"), 3.2f);
            Fill(c, "-78,8! -78,-82 -44,-122 0,-132 44,-122 78,-82 78,8!", darkness);
            for (int i = 0; i < 9; i++) // bricks on edge
            {
                float turn = MathF.PI * (i + .5f) / 9;
                Line(c, [-82 * MathF.Cos(turn), -82 - 50 * MathF.Sin(turn), -116 * MathF.Cos(turn), -92 - 74 * MathF.Sin(turn)], 2.6f, InkC.A(.5f), 0, 0, i);
            }
            Jar(c, -146, 12, 25);
            Board(c, 0, -150, sign, 24);
        }),
        ["laoqu"] = new("老渠", static (c, sign, _) =>
        {
            Yard(c, Hex("#7E8A80"), 250);
            Box(c, -156, -150, 156, 12, Hex("#98A092"), 3.2f);
            for (int row = 1; row < 4; row++)
                Line(c, [-154, -150 + row * 40, 154, -149 + row * 40], 2.4f, InkC.A(.35f), 0, 0, row);
            Fill(c, "-72,10! -72,-62 -40,-104 0,-114 40,-104 72,-62 72,10!", Hex("#1E2A2C"));
            Oval(c, 0, 14, 74, 9, Lake(c).A(.8f));
            Line(c, "-40,12 -8,9 26,13 52,11", 2.6f, Cream.A(.6f), .3f, .3f);
            Board(c, 0, -128, sign, 23);
        }),
    };

    /// <summary>One of those who have cooked here for a thousand years.</summary>
    public static void ClayCook(SKCanvas c, float x, float y, float size, string tool = "ladle") => At(c, x, y, size, () =>
    {
        Oval(c, 0, 2, 24, 5, InkC.A(.3f), 3);
        Shape(c, "-20,2! -24,-34 -12,-56! 12,-56! 24,-34 20,2!", clay, 2.4f);
        Shape(c, "-11,-2! -12,-40! 12,-40! 11,-2!", Mix(clay, Cream, .4f), 1.8f);
        Spot(c, 0, -68, 15, InkC);
        Spot(c, 0, -68, 12.6f, clay);
        Line(c, "-6,-69 -3,-70", 2.4f, InkC, 0, 0);
        Line(c, "3,-70 6,-69", 2.4f, InkC, 0, 0);
        Line(c, "-4,-62 0,-60 4,-62", 2, InkC, 0, 0);
        Line(c, "0,-65 -6,-64 -10,-57", 2.4f, InkC, .2f, .5f); // master cooks, all of them
        Line(c, "0,-65 6,-64 10,-57", 2.4f, InkC, .2f, .5f);
        Shape(c, "-13,-78! -15,-92 0,-98 15,-92 13,-78!", Mix(clay, Cream, .55f), 2);
        Item(c, tool, 26, -14, 38);
    });
}
