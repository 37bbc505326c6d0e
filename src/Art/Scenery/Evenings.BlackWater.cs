namespace Songfeng.Art.Scenery;

partial class Evenings
{
    static readonly SKColor soot = Hex("#0E1118"), silver = Hex("#B9C6EA");

    /// <summary>The water is ink for a few days. Around the fires nobody knows anybody. Towards the last morning it clears.</summary>
    /// <param name="fish">So many of them are at the fire.</param>
    static void BlackWater(SKCanvas c, Evening e, int fish)
    {
        var s = Season.In("spring");
        Paper(c, new(0, 0, W, Low), s.Sky, s.Ground, .8f);
        Mountain(c, -40, W + 40, 430, "120,330,260 430,250,200 1500,260,220 1800,350,260", s.Near, s.Foot, .62f, 5, .6f, 1, trees: true);
        using (var cliff = Sp(
            "560,460! 606,360 660,300! 700,214 770,176! 820,150 880,158 912,176! 1008,174 1040,146! 1110,150 1170,200! 1230,226 1300,330 1370,460!",
            closed: true))
        {
            Wash(c, cliff, Hex("#A9B4AE"), .5f, 20, .3f, 4);
            c.Save();
            c.ClipPath(cliff);
            for (int i = 0; i < 46; i++)
                Line(c,
                    [560 + 800 * Hash(i * 3), 170 + 110 * Hash(i), 552 + 800 * Hash(i * 3), 250 + 90 * Hash(i), 568 + 800 * Hash(i * 3), 350 + 90 * Hash(i)],
                    6, InkC.A(.22f), .2f, .6f, i, 2);
            c.Restore();
            Outline(c, cliff, 4.4f, InkC.A(.8f), 5, .8f);
        }
        Trees.PineTree(c, 706, 222, .62f, 4);
        Trees.PineTree(c, 1214, 226, .7f, 9);
        Mist(c, 960, 440, 300, 40, Hex("#F4F3EA"), .9f, 22);
        e.House("bridge-断口", 960, 500, 1060);
        Trees.PineBranch(c, "-60,96 110,130 260,112 420,168", 22, 10, 60, 5, Pine);
        Trees.PineBranch(c, "1980,40 1840,84 1700,70 1580,120", 20, 9, 56, 8, Pine);
        if (e.IsGone)
            e.Darken("#B4B4D0", "#A6A9C6");
        else
        {
            e.Darken("#4F5E94", "#4A5480");
            e.Stars(130, 170);
        }
        Fall(c, e.IsGone ? Hex("#8FA3BC") : soot);
        using (var river = Sp(
            "588,486! 1334,486! 1372,520 1520,528 1560,566 1730,578 1790,620 1900,630 1990,668! "
            + "1990,1290! -70,1290! -70,676! 60,626 160,614 240,570 380,560 430,524 560,512",
            closed: true))
        {
            using (var ink = e.IsGone ? Gradient(0, 480, 0, 1000, Hex("#8C9FB8"), Hex("#7389A4"), Hex("#64799A"))
                : Gradient(0, 480, 0, 1000, Hex("#1A2133"), soot, Hex("#141A28")))
            using (var paint = new SKPaint { Shader = ink, IsAntialias = true })
                c.DrawPath(river, paint);
            c.Save();
            c.ClipPath(river);
            Water(c, 0, W, 496, Low, silver, 6);
            c.Restore();
            Outline(c, river, 3.4f, soot, 5, .8f);
        }
        var gravel = Hex(e.IsDay ? "#C2B9A6" : e.IsGone ? "#8E8A96" : "#4B4A56");
        (float X, float Y, float Wide, float Fire)[] shoals = [(420, 600, 190, .6f), (760, 560, 120, .42f), (1190, 562, 130, .42f),
            (1530, 606, 200, .62f), (190, 744, 250, .84f), (1740, 748, 250, .84f), e.IsWalkedOn ? (960, 632, 0, .8f) : (960, 722, 500, 1.16f)];
        if (e.IsWalkedOn)
            Bank(c, gravel);
        foreach (var (x, y, wide, fire) in shoals)
            if (wide > 0)
                Shoal(c, x, y, wide, e.IsGone ? 0 : fire, gravel);
        if (e.IsWalkedOn) // in a story somebody sits on it
            People.BesidePeople.Paint(c, "half-log", 1292, 654, 30);
        e.In(e.IsGone ? "#9C9AB4" : "#57546E", () =>
        {
            foreach (var (pose, who, x, y, right) in ((string, int, float, float, bool)[])
                     [("back-away", 31, 700, 556, false), ("stand-away", 12, 822, 560, true), ("back-away", 7, 1134, 560, false),
                      ("point-away", 22, 1250, 562, false),
                      ("fold", 41, 336, 604, true), ("hip", 28, 1446, 610, true), ("drink", 35, 1614, 612, false),
                      ("stand", 44, 384, 602, false), ("talk", 52, 432, 604, true), ("sip", 9, 570, 606, false), ("stand", 61, 644, 560, true),
                      ("back", 73, 764, 556, false), ("stand", 37, 878, 558, false), ("talk", 58, 1084, 558, true), ("fold", 66, 1190, 556, true),
                      ("stand", 17, 1300, 560, false), ("stand", 49, 1396, 606, true), ("talk", 71, 1496, 608, false), ("sleeves", 83, 1566, 612, false),
                      ("stand", 95, 1668, 610, true), ("stand", 63, 28, 738, true), ("talk", 87, 236, 744, true), ("stand", 91, 1890, 744, false),
                      ("fish", 25, 96, 742, true), ("stand", 14, 304, 746, false), ("fold", 20, 1838, 748, false)])
                if (!e.IsWalkedOn || y < 600 || x is < Evening.Left or > Evening.Right)
                    e.Person(pose + "-muddy", who, x, y, right);
        });
        foreach (var (x, y, _, fire) in shoals)
            e.Fire(x, y + 6, fire);
        if (e.IsGone)
            return;
        e.Light(960, 700, 460, "#5A3A20", .42f);
        foreach (var (x, side) in (((float, int)[])[(860, -1), (1026, 1), (894, -1), (1062, 1)]).Take(fish))
            At(c, x, e.IsWalkedOn ? 640 : 736, 1, () => Fish(c), side);
    }

    /// <summary>On a stick, and nearly done.</summary>
    internal static void Fish(SKCanvas c, bool isBurnt = false)
    {
        Line(c, "0,6 -16,-78", 5, Wood, 0, .1f);
        Shape(c, "-4,-14! -18,-24 -24,-44 -18,-62! -4,-50 0,-30 -2,-16! 8,-4! -10,-6!", Hex("#C98A4A"), 2.4f);
        if (isBurnt)
            Fill(c, "-8,-19! -18,-24 -24,-44 -18,-62! -12,-57 -14,-44 -10,-30", Hex("#241E1C"), 1);
        Line(c, "-18,-30 -4,-36", 2.4f, InkC.A(.6f));
        Line(c, "-19,-42 -5,-46", 2.4f, InkC.A(.6f));
    }

    /// <summary>A stroke of ink from a brush as wide as a gate.</summary>
    static void Fall(SKCanvas c, SKColor water)
    {
        using var fall = Sp("902,164! 914,158 1006,156 1018,164! 1024,250 1038,360 1066,470! 856,470! 884,360 896,250", closed: true);
        Fill(c, fall, silver.A(.35f), 16);
        Fill(c, fall, water);
        c.Save();
        c.ClipPath(fall);
        for (int i = 0; i < 60; i++)
        {
            float t = (i + Hash(i)) / 60, x = 902 + 116 * t, foot = 856 + 210 * t;
            Line(c, [x, 158 + 60 * Hash(i * 3), x + (foot - x) * .2f, 300, foot, 470], 1.4f + 2.6f * Hash(i * 5),
                silver.A(.1f + .5f * Hash(i * 7) * Hash(i * 7)), .2f, .5f, i, 1);
        }
        c.Restore();
        for (int i = 0; i < 26; i++) // where it strikes
            Oval(c, 846 + 230 * Hash(i * 3), 474 - 24 * Hash(i), 24 + 26 * Hash(i + 4), 9 + 9 * Hash(i), silver.A(.2f), 7);
        for (int i = 0; i < 70; i++)
            Spot(c, 836 + 250 * Hash(i * 5 + 1), 470 - 90 * Hash(i * 3) * Hash(i), 1.4f + 2.4f * Hash(i + 8), i % 3 == 0 ? water : silver.A(.75f));
    }

    /// <summary>Whoever comes here on foot stands on one that is part of the shore.</summary>
    static void Bank(SKCanvas c, SKColor gravel)
    {
        using (var bank = Sp("330,1290! 366,1010 392,800 430,690 540,636 700,616 960,608 1220,614 1390,634 1490,690 1528,800 1560,1010 1600,1290!",
            closed: true))
        {
            Wash(c, bank, gravel, .4f, 14);
            Outline(c, bank, 3, soot, 7, .7f);
        }
        for (int i = 0; i < 90; i++)
        {
            float near = Hash(i * 3), x = 440 + 1040 * Hash(i * 7 + 1), y = 660 + 420 * near;
            Oval(c, x, y, 4 + 5 * near, 2 + 2.4f * near, Mix(gravel, soot, .34f).A(.4f + .4f * Hash(i)));
        }
    }

    /// <summary>Gravel with a fire on it, which stands on its head in the water before it.</summary>
    static void Shoal(SKCanvas c, float x, float y, float wide, float fire, SKColor gravel)
    {
        for (int i = 0; i < 16 && fire > 0; i++)
        {
            float down = y + wide * .1f + i * 9 * fire, half = (34 - i * 1.5f) * fire * (1 + .5f * Hash(i + (int)x));
            float off = (Hash(i * 7 + (int)x) - .5f) * 26 * fire;
            Line(c, [x + off - half, down, x + off, down - 1.5f, x + off + half, down], 5.4f * fire, Hex("#FF9A46").A(.6f * (1 - i / 16f)), .4f, .5f, i, 1);
        }
        using (var shoal = Sp(P($"{x - wide},{y + 4} {x - wide * .7f},{y - wide * .1f} {x - wide * .2f},{y - wide * .15f} ")
            + P($"{x + wide * .3f},{y - wide * .12f} {x + wide * .8f},{y - wide * .13f} {x + wide * 1.04f},")
            + P($"{y - 2} {x + wide * .6f},{y + wide * .13f} {x},{y + wide * .11f} {x - wide * .5f},{y + wide * .15f}"), closed: true))
        {
            Wash(c, shoal, gravel, .4f, 9);
            Outline(c, shoal, 3, soot, (int)x, .7f);
        }
        for (int i = 0; i < 15; i++)
            Oval(c, x + wide * (1.5f * Hash(i + (int)x) - .75f), y + wide * .2f * (Hash(i * 3) - .5f), 7, 3.4f, Hex("#6A6874").A(.4f + .6f * Hash(i)));
    }
}
