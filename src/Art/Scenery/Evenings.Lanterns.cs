using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Scenery;

partial class Evenings
{
    const float Waterline = 414;

    static readonly SKColor awning = Hex("#4E7A58");

    /// <summary>The river of stars above, lanterns on the lake below, each with three words that somebody could not say.</summary>
    static void Lanterns(SKCanvas c, Evening e) => Lanterns(c, e, () => Stall(c, 0, awning, "假药", "candiedfruit", "honey", "jujube"));

    /// <summary>Two signs have become one: at the left the real thing, at the right the other.</summary>
    static void JoinedSigns(SKCanvas c, Evening e) => Lanterns(c, e, () =>
    {
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 40, -108, side * 40, -128, 5, Wood);
        Stall(c, 0, awning, "", "herb", "packet", "candiedfruit", "honey");
        Box(c, -66, -157, 66, -125, Hex("#F5E8C8"), 2.4f);
        Fill(c, "2,-155! 64,-155! 64,-127! 2,-127!", Hex("#CFA873"));
        foreach (var (x, sign) in ((float, string)[])[(-33, "真药"), (33, "假药")])
            Letters.Write(c, sign, x, -132.5f, 24, InkC, SKTextAlign.Center, bold: true);
    });

    /// <param name="stall">Of whoever sells what helps against everything.</param>
    static void Lanterns(SKCanvas c, Evening e, Action stall)
    {
        var s = Season.In("summer");
        Paper(c, new(0, 0, W, Low), s.Sky, s.Ground, .8f);
        e.Darken("#3F4E8C", "#5F6CA4");
        e.MilkyWay(330, 240, 1860, -20, 150);
        e.Moon(300, 96, 34, half: true);
        e.In("#5C6A9E", () =>
        {
            Mountain(c, -40, W + 40, 380, "260,190,280 760,150,260 1240,196,280 1720,160,300", s.Far, s.Foot, .9f, 7, 1.4f, .6f);
            Mist(c, 960, 380, 1000, 16, s.Sky, .5f, 14);
        });
        string[] shore = ["house", "inn", "musichouse-听荷楼", "theatre-水戏台", "restaurant", "teahouse", "clothshop"];
        e.In("#66709E", () =>
        {
            for (int i = 0; i < shore.Length; i++)
                e.House(shore[i], 80 + i * 296, Waterline - 10 + i % 2 * 6, i == 3 ? 400 : 330);
        });
        e.Shine();
        using (var lake = e.IsDay
            ? Gradient(0, Waterline, 0, 760, Hex("#B4CFD0"), Hex("#7FAAB2"), Hex("#5A8894"))
            : Gradient(0, Waterline, 0, 760, Hex("#40568C"), Hex("#20335E"), Hex("#141F40")))
        using (var paint = new SKPaint { Shader = lake })
            c.DrawRect(0, Waterline, W, Low, paint);
        Texture(c, new(0, Waterline, W, Low), GroundTex, .3f);
        Line(c, [0, Waterline, 500, 416, 1200, 412, W, Waterline], 4, InkC.A(.7f), 0, 0, 4, 1);
        Water(c, -40, W, 420, 1080, Hex("#9FB4E4"), 9);
        for (int i = 0; i < 44 && !e.IsDay; i++) // windows in the water
        {
            float x = 20 + 1880 * Hash(i * 3 + 1), wide = 8 + 10 * Hash(i);
            for (int j = 0; j < 9; j++)
                Line(c, [x - wide + 8 * Hash(i + j), 422 + j * 9, x, 421 + j * 9, x + wide - 8 * Hash(i * j), 423 + j * 9], 3,
                    Hex("#FFB75E").A(.62f * (1 - j / 9f)), .3f, .4f, i + j);
        }
        e.In("#7C88BC", () =>
        {
            foreach (var (x, y, size) in ((float, float, float)[])
            [
                (60, 560, 1f), (180, 520, .8f), (1760, 540, .9f), (1870, 586, 1.1f), (330, 486, .6f), (1590, 492, .6f),
            ])
            {
                Oval(c, x - 30 * size, y + 8 * size, 40 * size, 11 * size, Hex("#5E8A5C"));
                Oval(c, x + 34 * size, y + 16 * size, 34 * size, 9 * size, Hex("#4E7A50"));
                Fronts.WaterFronts.Lotus(c, x, y, 1.5f * size);
            }
        });
        for (int i = 0; i < 190 && !e.IsDay; i++) // they drift where the water wants
        {
            float near = MathF.Pow((i + .5f) / 190, 1.9f), y = 430 + 292 * near;
            float x = 960 + 240 * MathF.Sin(near * 6 + .6f) + (Hash(i * 7 + 3) - .5f) * (1250 + 500 * near);
            if (x is > 20 and < 1900 && (near < .1f || x is > 320 and < 1590))
                Floating(c, x, y, .13f + .74f * near, i);
        }
        if (!e.IsDay) // two that were tied together
        {
            foreach (float dx in (float[])[-29, 29])
                Floating(c, 962 + dx, 684, .96f, 3);
            Line(c, "944,688 962,696 980,688", 3, Red, 0, 0);
        }
        Pier(c, e, stall);
    }

    /// <summary>Whoever stands here has just let one go.</summary>
    static void Pier(SKCanvas c, Evening e, Action stall)
    {
        e.In("#8C88AE", () =>
        {
            using (var pier = Sp("-30,742! 620,734 1300,738 1950,732! 1950,1290! -30,1290!", closed: true))
            {
                Wash(c, pier, Hex("#B08A60"), .5f, 16, .3f);
                Outline(c, pier, 5, InkC.A(.9f), 3);
            }
            for (int i = -6; i < 30; i++)
                Line(c, [960 + (i * 84 - 960) * .92f, 740, 960 + (i * 84 - 960) * 1.5f, 1090], 3, InkC.A(.34f), 0, 0, i);
            At(c, 214, 752, 2.1f, () => Stall(c, 0, Hex("#C8452F"), "放灯", "lantern", "lantern", "lantern"));
            At(c, 1706, 752, 2.1f, stall);
            foreach (var (pose, who, x, right) in e.IsWalkedOn ? [] : ((string, int, float, bool)[])
                     [("kneel-away", 19, 716, false), ("back-away", 8, 842, false), ("lantern-away", 12, 1090, true), ("kneel-away", 34, 1226, true)])
                e.Person(pose, who, x, 754, right);
        });
        e.Light(214, 640, 240);
        e.Light(1706, 640, 240);
        e.Light(962, 740, 700, "#5C3A24", .2f);
    }

    /// <summary>A lantern in a paper flower, and its light under it.</summary>
    internal static void Floating(SKCanvas c, float x, float y, float size, int seed) => At(c, x, y, size, () =>
    {
        Oval(c, 0, -16, 74, 58, Hex("#FFA63E").A(.3f), 20);
        for (int j = 0; j < 8; j++)
            Line(c, [-24 + j * 3, 15 + j * 9, 4 * Hash(seed + j), 13 + j * 9, 22 - j * 2.4f, 16 + j * 9], 4.4f,
                Hex("#FFC26A").A(.7f - .085f * j), .3f, .4f, seed + j);
        LotusLamp(c, seed % 3 == 0 ? Hex("#E28A8C") : seed % 3 == 1 ? Hex("#E8B0A0") : Hex("#D9747A"), isNear: size >= .3f);
    });

    /// <summary>A light in a paper flower.</summary>
    internal static void LotusLamp(SKCanvas c, SKColor petals, bool isNear)
    {
        Fill(c, "-17,-2! -19,-24 -12,-40! 12,-40! 19,-24 17,-2!", Hex("#FFDD94"));
        Fill(c, "-9,-4! -10,-20 0,-34 10,-20 9,-4!", Hex("#FFF6D8"), 3);
        Fill(c, "-34,-14! -20,-10 -10,-14! 0,-6 10,-14! 20,-10 34,-14! 26,6 0,12 -26,6", petals);
        if (!isNear)
            return;
        Line(c, "-34,-14 -26,6 0,12 26,6 34,-14", 2.6f, InkC.A(.7f), 0, 0);
        Line(c, "-17,-4 -19,-24 -12,-40 12,-40 19,-24 17,-4", 2, InkC.A(.55f), 0, 0);
    }
}
