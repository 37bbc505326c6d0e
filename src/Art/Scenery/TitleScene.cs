namespace Songfeng.Art.Scenery;

using static Songfeng.Art.Scenery.Figures;

/// <summary>
/// The first thing a player sees, in layers that can move: "title_ground" fills the screen; before it drift
/// "title_mist_0" to 2, fly the cranes (four beats of a wing), lies the boat; "title_cliff" stands in the lower left corner.
/// </summary>
public static class TitleScene
{
    const float W = 1920, H = 1080;

    static readonly SKColor sky = Hex("#F2E8D0");

    public static PictureTable Pictures { get; } = new()
    {
        { "title_ground", W, H, Ground, 0, true },
        { "title_cliff", 500, 620, c => Moved(c, 0, 460, Cliff) },
        { "title_mist_0", 1300, 220, c => MistBank(c, 1300, 220, 1) },
        { "title_mist_1", 1000, 180, c => MistBank(c, 1000, 180, 5) },
        { "title_mist_2", 760, 150, c => MistBank(c, 760, 150, 9) },
        { "title_crane_0", 140, 120, c => Crane(c, 68, 66, 1, -8, 1) },
        { "title_crane_1", 140, 120, c => Crane(c, 68, 65, 1, -8, .45f) },
        { "title_crane_2", 140, 120, c => Crane(c, 68, 63, 1, -8, -.25f) },
        { "title_crane_3", 140, 120, c => Crane(c, 68, 61, 1, -8, -.8f) },
        { "title_boat", 130, 70, c => Boat(c, 55, 42, 1) },
        { "title_name", 560, 400, c => Moved(c, 130, 80, Name) },
        { "title_seal", 70, 120, c => Seal(c, "武馆", 4, 4, 46) },
        { "title_icon", 256, 256, Icon },
    };

    static void Moved(SKCanvas c, float x, float y, Action<SKCanvas> draw)
    {
        c.Translate(-x, -y);
        draw(c);
    }

    static void Ground(SKCanvas c)
    {
        Paper(c, new(0, 0, W, H), Hex("#F3E9D2"), Hex("#EADFC4"), .8f);
        Spot(c, 1130, 236, 84, Hex("#C24A35").A(.9f), 1.5f);
        Mist(c, 1080, 276, 190, 10, sky, .8f, 8);
        Mist(c, 1210, 214, 130, 6, sky, .7f, 6);
        Mountain(c, -40, W + 40, 620, "560,170,240 880,240,260 1290,200,280 1620,330,260 1880,260,230", Hex("#93A9B0"), Hex("#CBD0C6"),
            .40f, 3, 2.4f, .5f);
        Mist(c, 700, 590, 640, 44, sky, .75f);
        Mist(c, 1500, 600, 460, 34, sky, .7f);
        Mountain(c, 900, W + 60, 800, "1180,190,180 1440,330,190 1690,520,230 1900,380,200", Hex("#587A82"), Hex("#B9AE84"), .66f, 23, .7f,
            1, trees: true);
        Waterfall(c);
        Mist(c, 1600, 720, 150, 30, sky, .95f, 18);
        Mist(c, 1500, 790, 620, 46, sky, .95f);
        Mist(c, 1010, 780, 320, 40, sky, .8f);
        Water(c, 760, 1900, 820, 1060, Hex("#587A82"), 4);
        School(c);
        Mist(c, 800, 872, 430, 34, sky, .95f, 22);
        Mist(c, 560, 852, 200, 24, sky, .8f, 20);
    }

    static void Waterfall(SKCanvas c)
    {
        Fill(c, "1586,470! 1596,464 1606,470! 1612,560 1626,700 1574,700 1584,560", Hex("#F8F3E4").A(.8f), 3);
        for (int i = 0; i < 7; i++)
            Line(c, [1589 + i * 2.4f, 474 + 10 * Hash(i), 1586 + i * 3.4f, 560 + 30 * Hash(i + 2), 1578 + i * 6f, 660 + 40 * Hash(i + 4)],
                2, Hex("#587A82").A(.28f), .3f, .5f, i, 1);
    }

    /// <summary>The school on its hill.</summary>
    static void School(SKCanvas c)
    {
        Mountain(c, 330, 1130, 870, "570,150,230 830,196,330", Hex("#6D8A6B"), Hex("#C1AE80"), .75f, 31, .3f, .8f);
        LeafTree(c, 640, 716, .72f, Hex("#B8743C"), 4);
        PineTree(c, 968, 766, .62f, 3);
        PineTree(c, 600, 756, .5f, 5);
        At(c, 800, 690, .92f, () =>
        {
            Hall(c, 130, 34, 3, steps: false, open: false);
            Roof(c, 92, -66, 30, RoofTile, 4);
        });
        At(c, 690, 722, .8f, () => Hall(c, 120, 34, 3, steps: false));
        At(c, 918, 724, .8f, () => Hall(c, 120, 34, 3, steps: false));
        At(c, 805, 752, 1.06f, () => Hall(c, 168, 40, 5, sign: "松风"));
        LeafTree(c, 706, 766, .5f, Hex("#7E9A62"), 8);
        LeafTree(c, 905, 770, .55f, Hex("#C8553D"), 9);
        Bamboo(c, 655, 786, .5f, 5, 2);
        for (int i = 0; i < 9; i++)
            Line(c, [790 - i * 3 + i * i * .4f, 760 + i * 9, 822 + i * 2 + i * i * .5f, 761 + i * 9], 4.2f, Hex("#8C8068").A(.8f), .1f, .1f, i);
    }

    static void Cliff(SKCanvas c)
    {
        using (var cliff = Sp(
                   "-20,846! 60,838 150,850 236,836 330,850 412,842 452,858! 470,900 430,930 452,980 410,1010 424,1100! -20,1100!", closed: true))
        {
            Wash(c, cliff, Hex("#A0967C"), .5f, 30, .5f, 7);
            c.Save();
            c.ClipPath(cliff, SKClipOperation.Intersect, antialias: true);
            using (var moss = Gradient(0, 836, 0, 900, Hex("#84986A").A(.9f), Hex("#84986A").A(0)))
            using (var paint = new SKPaint { Shader = moss })
                c.DrawRect(0, 820, 500, 100, paint);
            for (int i = 0; i < 60; i++)
            {
                float x = Hash(i * 3) * 460, y = 850 + Hash(i * 5) * 170, length = 50 + 100 * Hash(i);
                Line(c, [x, y, x + 8 - 20 * Hash(i + 2), y + length * .5f, x - 14 + 30 * Hash(i + 1), y + length], 3 + 9 * Hash(i + 9),
                    InkC.A(.08f + .2f * Hash(i + 4)), .15f, .6f, i, 3, .6f);
            }
            c.Restore();
            Outline(c, cliff, 6, InkC.A(.9f), 4, .8f);
        }
        Line(c, "30,860 60,800 44,730 92,660 84,600", 46, Mix(InkC, Wood, .3f), 0, .55f, 5, 4);
        Line(c, "40,850 66,796 54,730 96,664", 9, Bark.A(.55f), .2f, .5f, 3, 5);
        Line(c, "52,850 78,780 70,730", 5, Bark.A(.4f), .2f, .5f, 7, 5);
        PineBranch(c, "60,740 150,716 240,728 330,700 396,716", 20, 13, 52, 5, Pine);
        PineBranch(c, "80,650 20,620 -30,630", 15, 5, 46, 8, Pine);
        PineBranch(c, "88,640 130,590 200,574 280,584", 14, 9, 46, 11, Pine);
        PineBranch(c, "84,610 70,570 90,540", 11, 4, 42, 14, Pine);
        Swordsman(c, 348, 852, 1.25f, Hex("#F0E8D8"));
        Rock(c, 220, 856, .9f, 3, Hex("#8C8676"));
    }

    static void MistBank(SKCanvas c, float width, float height, int seed)
    {
        for (int i = 0; i < 5; i++)
        {
            float rx = width * (.16f + .12f * Hash(seed + i)), x = rx * 1.3f + (width - rx * 2.6f) * (i / 4f), y = height * (.4f + .2f * Hash(seed * 3 + i));
            Mist(c, x, y, rx, height * .1f, sky, .75f, height * .12f);
        }
    }

    static void Name(SKCanvas c)
    {
        Write(c, 150, 96, 1.12f, 3, song);
        Write(c, 352, 224, 1.18f, 40, feng);
    }

    /// <summary>The program among others: two hundred units or sixteen pixels, it must be known at a glance.</summary>
    static void Icon(SKCanvas c)
    {
        using (var even = RectPath(new(8, 8, 248, 248), 44))
        using (var stone = Rough(even, 22, 3, 5))
        {
            Fill(c, stone, Palette.Cinnabar);
            using var worn = Tile(GrainTile, Palette.PaperLight, .16f, 3, 1.6f);
            using var paint = new SKPaint { IsAntialias = true, Shader = worn };
            c.DrawPath(stone, paint);
        }
        Write(c, 29, 20, .98f, 3, song, Palette.PaperLight, 1.3f);
    }

    readonly record struct Stroke(string Line, float Width, float Head, float Tail, float Dry);

    static readonly Stroke[] song =
    [
        new("4,78 40,70 94,54", 19, .10f, .14f, .50f),
        new("56,4 54,60 56,128 50,196", 24, .10f, .16f, .62f),
        new("52,72 38,108 2,150", 21, .10f, .75f, .45f),
        new("58,84 72,104 88,112", 18, .45f, .12f, .70f),
        new("130,22 122,62 92,98", 20, .12f, .70f, .55f),
        new("142,18 156,58 200,92", 27, .55f, .16f, .72f),
        new("136,92 118,132 98,164! 132,162 176,146", 19, .12f, .16f, .60f),
        new("158,122 174,146 184,176", 23, .50f, .12f, .75f),
    ];

    static readonly Stroke[] feng =
    [
        new("50,26 50,92 34,148 0,190", 24, .10f, .62f, .50f),
        new("44,36 96,27 142,18", 22, .10f, .06f, .80f),
        new("140,16 143,76 156,136 190,176 206,180", 26, .10f, .16f, .55f),
        new("198,186 208,164 207,128", 19, .16f, .80f, .60f),
        new("124,56 100,102 58,144", 18, .12f, .62f, .50f),
        new("68,62 92,98 128,140", 22, .50f, .14f, .72f),
    ];

    /// <summary>A character of some 200 x 200, written stroke by stroke.</summary>
    static void Write(SKCanvas c, float x, float y, float s, int seed, Stroke[] strokes, SKColor? colour = null, float weight = 1) =>
        At(c, x, y, s, () =>
        {
            foreach (var stroke in strokes)
            {
                using var line = Sp(stroke.Line);
                DryLine(c, line, stroke.Width * weight, colour ?? InkC, stroke.Head, stroke.Tail, stroke.Dry, seed++);
            }
        });
}
