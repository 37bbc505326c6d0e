namespace Songfeng.Art.People;

/// <summary>How people look when something has happened to them.</summary>
static class MoodPoses
{
    public static readonly SKColor Wool = Hex("#A9785A");

    static readonly SKColor tear = Hex("#7FA3AE");

    public static readonly Dictionary<string, Pose> All = new()
    {
        ["crouch"] = new(_ => { }, Stance.Squatting, Held: b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -27,-67 -12,-59", "13,-79 27,-67 11,-57");
            b.Hand(-7, -57);
            b.Hand(6, -55);
        }), Lean: 5, Nod: 3, Feels: Feeling.Sad),
        ["floor"] = new(b =>
        {
            b.Sleeves("-13,-79 -30,-68 -34,-56", "13,-79 31,-64 33,-48");
            b.Hand(-35, -53);
            b.Hand(34, -44);
        }, Stance.Sprawling, Lean: -5),
        ["help-up"] = new(b =>
        {
            b.Sleeves("-13,-79 -29,-69 -41,-52", "13,-79 27,-66 20,-50");
            b.Hand(-45, -48);
            b.Hand(19, -47);
        }, Lean: 26, Nod: 6, Feels: Feeling.Kind),
        ["angry"] = new(_ => { }, Held: b => b.Upper(() =>
        {
            b.Sleeves("13,-79 29,-70 23,-59 -12,-63", "-13,-79 -29,-70 -23,-58 13,-70");
            b.Hand(17, -72);
        }), Nod: -4, Averted: true, Feels: Feeling.Cross),
        ["scold"] = new(b =>
        {
            b.Sleeves("-13,-79 -30,-78 -45,-90", "13,-79 33,-67 17,-54");
            b.Finger(-48, -93);
            b.Hand(15, -54);
            foreach (string sound in (string[])["-27,-121 -33,-128", "-29,-112 -38,-115"])
                Line(b.Canvas, sound, 3, InkC.A(.8f), .1f, .5f);
        }, Stance.NearFootAhead, Lean: 10, Nod: -4, Feels: Feeling.Cross),
        ["mourn"] = new(b => { b.Sleeves("-13,-79 -13,-79", "13,-79 25,-62 19,-46"); b.Hand(19, -43); }, Held: b => b.Upper(() =>
        {
            b.Arm("-13,-78 -27,-80 -20,-91 5,-93");
            foreach (float x in (float[])[-6, 4])
                Line(b.Canvas, [x, -102, x - 1, -97], 2.6f, tear, .7f, .1f);
        }), Lean: 9, Nod: 18, Feels: Feeling.Weeping),
        ["weep"] = new(b => { b.Sleeves("-13,-79 -13,-79", "13,-79 26,-62 6,-56"); b.Hand(2, -56); }, Held: b => b.Upper(() =>
        {
            b.Arm("-14,-78 -31,-80 -24,-94 -16,-100");
            b.Fist(-9, -102); // at one eye: the other one is seen
            foreach (var (x, y) in ((float, float)[])[(-9, -93), (5, -95), (6, -86)])
                Line(b.Canvas, [x, y - 3, x - 1, y + 2], 3, tear, .7f, .1f);
        }), Lean: 6, Nod: 10, Feels: Feeling.Weeping),
        ["knock"] = new(b =>
        {
            b.Sleeves("-13,-79 -30,-74 -40,-88", "13,-79 26,-62 10,-54");
            b.Fist(-42, -92);
            foreach (string sound in (string[])["-50,-104 -57,-111", "-53,-93 -64,-94", "-51,-82 -59,-76"])
                Line(b.Canvas, sound, 3, InkC.A(.8f), .1f, .5f);
        }, Lean: 6),
        ["tap"] = new(b => // at a pot or a jar, to hear how full it is
        {
            b.Sleeves("-13,-79 -29,-64 -37,-49", "13,-79 26,-62 10,-54");
            b.Fist(-41, -44);
            foreach (string sound in (string[])["-46,-57 -50,-65", "-55,-53 -63,-59", "-58,-43 -68,-44"])
                Line(b.Canvas, sound, 3, InkC.A(.8f), .1f, .5f);
        }, Lean: 18, Nod: 6),
        // Nobody leans on anything any more.
        ["upright"] = new(b =>
        {
            b.Sleeves("-13,-79 -23,-64 -21,-46", "13,-79 23,-64 21,-46");
            b.Hand(-21, -42);
            b.Hand(21, -42);
        }, Nod: -3, Feels: Feeling.Amazed),
        ["laugh"] = new(_ => { }, Held: b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -29,-68 -19,-57 -9,-57", "13,-79 29,-68 19,-57 9,-57");
            b.Hand(-6, -57);
            b.Hand(6, -56);
        }), Lean: -9, Nod: -12, Feels: Feeling.Merry),
        ["clap"] = new(b =>
        {
            b.Sleeves("-13,-79 -31,-70 -27,-84", "13,-79 6,-66 -18,-80");
            b.Hand(-28, -88);
            b.Hand(-20, -85);
            foreach (string sound in (string[])["-31,-98 -35,-106", "-23,-98 -22,-107", "-38,-92 -46,-95"])
                Line(b.Canvas, sound, 3, InkC.A(.8f), .1f, .5f);
        }, Feels: Feeling.Merry),
        ["yawn"] = new(b => { b.Sleeves("-13,-79 -32,-90 -34,-112", "13,-79 30,-74 14,-88"); b.Hand(-34, -117); }, Held: b => b.Upper(() =>
        {
            b.Head(() => Oval(b.Canvas, -.6f, -94.6f, 1.9f, 2.5f, Hex("#4E211D")));
            b.Hand(10, -88); // too late
        }), Lean: -5, Nod: -8, Feels: Feeling.Asleep),
        // His mouth is open, and nothing comes out.
        ["voiceless"] = new(b => b.Sleeves("-13,-79 -13,-79", "13,-79 32,-68 17,-55"), Held: b => b.Upper(() =>
        {
            b.Head(() => Oval(b.Canvas, -.6f, -94.2f, 2.1f, 2.7f, Hex("#4E211D")));
            b.Hand(13, -54);
            b.Arm("-13,-79 -31,-64 -14,-72");
            b.Hand(-8, -78);
        }), Lean: -4, Nod: -5, Feels: Feeling.Amazed),
        ["cough"] = new(b => b.Sleeves("-13,-79 -13,-79", "13,-79 26,-62 6,-56"), Held: b => b.Upper(() =>
        {
            b.Arm("-13,-79 -29,-78 -13,-89");
            b.Fist(-7, -92);
            foreach (string sound in (string[])["-18,-99 -26,-104", "-20,-94 -30,-95", "-20,-88 -28,-85"])
                Line(b.Canvas, sound, 2.8f, InkC.A(.8f), .1f, .5f);
        }), Lean: 10, Nod: 12, Feels: Feeling.Asleep),
        ["shiver"] = new(_ => { }, Held: b => b.Upper(() =>
        {
            b.Sleeves("13,-79 26,-64 14,-58 -11,-73", "-13,-79 -26,-64 -14,-58 11,-74");
            b.Hand(-14, -76);
            b.Hand(14, -77);
        }), Lean: 7, Nod: 8, Feels: Feeling.Sad),
        ["blanket"] = InBlanket(b => b.Hand(-3, -29)),
        ["wrapped"] = Wrapped,
        // For three nights nobody has closed an eye.
        ["wrapped-awake"] = Wrapped with { Held = Wrapped.Held + (b => b.Head(() =>
        {
            foreach (int side in (int[])[-1, 1])
                Line(b.Canvas, [side * 6.6f, -100, side * 4.2f, -99, side * 2, -99.8f], 1.2f, Hex("#5E4A66").A(.8f), .1f, .1f);
        })), Feels = Feeling.Sleepless },
        ["doze"] = new(_ => { }, Held: b => b.Upper(() => // the hands in the sleeves
        {
            b.Sleeves("13,-79 28,-66 18,-55 -3,-57", "-13,-79 -28,-66 -18,-55 4,-58");
            Breath(b, -27, -122);
        }), Lean: 5, Nod: 17, Feels: Feeling.Asleep),
        ["nap"] = WorkPoses.AtDesk(b =>
        {
            b.Arm("-8,-44 8,-35 -16,-31");
            b.Arm("-28,-30 -40,-30 -50,-30");
            b.Hand(-55, -31);
            BesidePeople.Paint(b.Canvas, "soup_cold", 27, -28, 22); // it has waited for longer than they have
        }) with { Lean = 50, Nod = 30, Feels = Feeling.Asleep },
    };

    /// <summary>Sitting on the ground, with all of it around him.</summary>
    /// <param name="held">What he has out of it.</param>
    public static Pose InBlanket(Action<Body> held) => new(_ => { }, Stance.CrossLegged, Held: b =>
    {
        b.Shape("-6,-51! -24,-46 -37,-26 -45,1! -6,3 -2,-28!", Wool);
        b.Shape("6,-51! 24,-46 37,-26 45,1! 2,3 -5,-28! 2,-40!", Wool);
        foreach (string band in (string[])["-39,-14 -22,-8 -5,-9", "39,-14 20,-8 0,-9"])
        {
            Line(b.Canvas, band, 5.4f, Hex("#EAD9B4"), .02f, .02f);
            Line(b.Canvas, band, 1.8f, Red, .02f, .02f);
        }
        for (int i = 0; i < 13; i++) // its fringe
            Line(b.Canvas, [-42 + i * 7, 1, -43 + i * 7.1f, 7], 2, Hex("#EAD9B4"), 0, .3f, i);
        held(b);
    }, Nod: 6);

    /// <summary>The same, got up in it.</summary>
    static Pose Wrapped => new(_ => { }, Held: b => b.Upper(() =>
    {
        b.Shape("-6,-87! -23,-81 -33,-58 -36,-17! -4,-13 -2,-62!", Wool);
        b.Shape("6,-87! 23,-81 33,-58 36,-17! 2,-13 -5,-62! 2,-76!", Wool);
        foreach (string band in (string[])["-34,-34 -20,-29 -4,-28", "34,-34 18,-29 0,-28"])
        {
            Line(b.Canvas, band, 5.4f, Hex("#EAD9B4"), .02f, .02f);
            Line(b.Canvas, band, 1.8f, Red, .02f, .02f);
        }
        for (int i = 0; i < 11; i++)
            Line(b.Canvas, [-34 + i * 6.8f, -16, -35 + i * 6.9f, -10], 2, Hex("#EAD9B4"), 0, .3f, i);
        b.Hand(-3, -64);
    }), Nod: 6);

    public static void Puddle(Body b)
    {
        Oval(b.Canvas, 2, 2, 44, 9, Hex("#8FB3BC").A(.8f), 1);
        Line(b.Canvas, "-26,3 2,6 32,3", 1.8f, Hex("#F4F8F6").A(.9f), .3f, .4f);
    }

    /// <summary>From the hair, the sleeves and the hem.</summary>
    public static void Drip(Body b)
    {
        b.Upper(() => Drops(b, [(-12, -108), (11, -104), (-20, -88), (19, -84), (-29, -54), (-24, -40), (29, -52), (25, -38)]));
        b.Ground(() => Drops(b, [(-18, -14), (14, -16), (25, -10), (-6, -26)]));
    }

    static void Drops(Body b, ReadOnlySpan<(float X, float Y)> drops)
    {
        foreach (var (x, y) in drops)
        {
            Line(b.Canvas, [x, y - 6, x, y + 4], 5, InkC.A(.7f), .7f, .1f);
            Line(b.Canvas, [x, y - 4, x, y + 3], 3.4f, Hex("#A9CFD8"), .7f, .1f);
        }
    }

    /// <summary>Deep and slow.</summary>
    static void Breath(Body b, float x, float y) => b.Ground(() =>
    {
        for (int i = 0; i < 3; i++)
            Line(b.Canvas, [x - i * 8, y - i * 11, x - 5 - i * 9, y - 6 - i * 12, x - 1 - i * 9, y - 10 - i * 12],
                2 + i * .7f, InkC.A(.65f - .12f * i), .2f, .5f, i);
    });
}
