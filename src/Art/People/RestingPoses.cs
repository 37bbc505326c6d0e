namespace Songfeng.Art.People;

/// <summary>People who sit, lie, eat, read or make music.</summary>
static class RestingPoses
{
    static readonly SKColor paper = Hex("#F8F1DF"), steam = Hex("#FBF7EC"), blue = Hex("#4E7C9C");

    public static readonly Dictionary<string, Pose> All = new()
    {
        ["sit"] = WorkPoses.Seated(b =>
        {
            b.Hand(-18, -26);
            b.Hand(18, -26);
        }, 0, b => b.Sleeves("-13,-79 -27,-64 -19,-50", "13,-79 27,-64 19,-50")),
        ["think"] = WorkPoses.Seated(b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -27,-58 -15,-84", "13,-79 27,-60 -8,-54");
            b.Hand(-12, -89);
            b.Hand(-14, -54);
        }), 7),
        ["bedroll"] = WorkPoses.Seated(b =>
        {
            b.Hand(-18, -26);
            b.Hand(18, -26);
        }, 0, b => b.Sleeves("-13,-79 -27,-64 -19,-50", "13,-79 27,-64 19,-50")) with { Under = Bedroll },
        ["noodles"] = WorkPoses.Seated(b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -32,-64 -24,-72", "13,-79 29,-68 16,-86");
            for (int i = 0; i < 4; i++)
                Line(b.Canvas, [-9 + i * 2.6f, -97, -11 + i * 2.8f, -88, -10 + i * 2.6f, -80], 2, Hex("#EDD38E"), 0, 0, i);
            Line(b.Canvas, "21,-92 -10,-97", 1.7f, Wood, 0, 0);
            Line(b.Canvas, "21,-89 -10,-94", 1.7f, Wood, 0, 0);
            b.Shape("-29,-82! -25,-70 -19,-66! -5,-66! 1,-70 5,-82!", Hex("#C9D3CF"), 1.9f);
            Line(b.Canvas, "-26,-83 -16,-85 -4,-84 2,-83", 4, Hex("#EDD38E"), .1f, .1f);
            b.Hand(-21, -67);
            b.Fist(17, -91);
        }), 3),
        ["eat"] = WorkPoses.Seated(b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -32,-68 -24,-80", "13,-79 27,-66 14,-82");
            Line(b.Canvas, "19,-90 -9,-101", 1.7f, Wood, 0, 0);
            Line(b.Canvas, "19,-87 -8,-98", 1.7f, Wood, 0, 0);
            b.Shape("-28,-94! -24,-82 -19,-79! -11,-79! -6,-82 -2,-94!", blue, 1.9f);
            Fill(b.Canvas, "-26,-94! -20,-100 -9,-100 -4,-94!", Hex("#FDFBF3"));
            b.Hand(-21, -80);
            b.Fist(15, -87);
        }), 3),
        ["soup"] = WorkPoses.Seated(StandingPoses.All["sip"].Held!, 16),
        ["chopsticks"] = WorkPoses.Seated(b => b.Upper(() => // in the air: somebody else comes first
        {
            b.Sleeves("-13,-79 -30,-68 -31,-76", "13,-79 27,-64 17,-50");
            Line(b.Canvas, "-33,-78 -37,-116", 2.6f, Wood, 0, 0);
            Line(b.Canvas, "-30,-78 -30,-117", 2.6f, Wood, 0, 0);
            b.Fist(-31, -81);
            b.Hand(16, -46);
        }), 2),
        ["read"] = Reading(b =>
        {
            b.Shape("-50,-86! -34,-82 -31,-64! -46,-66!", paper, 1.8f);
            b.Shape("-34,-82! -14,-84 -12,-66! -31,-64!", paper, 1.8f);
            b.Shape("-51,-84! -34,-80! -14,-82! -12,-64! -31,-61! -47,-63!", Hex("#48617A"), 1.8f);
        }),
        ["read-letter"] = Reading(b =>
        {
            b.Shape("-47,-88! -18,-86 -15,-62! -44,-62!", paper, 1.8f);
            for (int i = 0; i < 4; i++)
                Line(b.Canvas, [-40 + i * 6, -83, -38 + i * 6, i == 0 ? -74 : -67], 1.6f, InkC.A(.7f), 0, .2f, i);
        }),
        ["study"] = WorkPoses.AtDesk(b =>
        {
            b.Upper(() => b.Sleeves("-13,-79 -33,-72 -26,-66", "13,-79 31,-70 14,-66"));
            b.Shape("-36,-29! -30,-40 -8,-36! -8,-27!", paper, 1.8f);
            b.Shape("20,-29! 14,-40 -8,-36! -8,-27!", paper, 1.8f);
            for (int i = 0; i < 3; i++)
            {
                Line(b.Canvas, [-27 + i * 5, -36, -28 + i * 5, -31], 1.4f, InkC.A(.7f), 0, .2f, i);
                Line(b.Canvas, [0 + i * 5, -35, 1 + i * 5, -31], 1.4f, InkC.A(.7f), 0, .2f, i);
            }
            foreach (var (y, cover) in ((float, SKColor)[])[(-28, Hex("#8E3426")), (-34, blue), (-40, Hex("#B98A3A"))])
                b.Shape(P($"-58,{y}! -58,{y - 6}! -38,{y - 6}! -38,{y}!"), cover, 1.6f);
            b.Hand(-29, -32);
            b.Hand(14, -32);
        }),
        ["zither"] = WorkPoses.AtDesk(b =>
        {
            b.Shape("-70,-27! -64,-40! 52,-37! 56,-27!", Hex("#5A3426"));
            for (int i = 0; i < 4; i++)
                Line(b.Canvas, [-62, -38 + i * 2.6f, 50, -35.5f + i * 2.1f], 1, Hex("#EBD9A8"), 0, 0, i);
            b.Upper(() => b.Sleeves("-13,-79 -36,-76 -38,-74", "13,-79 36,-76 24,-72"));
            b.Hand(-40, -39);
            b.Hand(22, -38);
        }),
        ["meditate"] = new(b =>
        {
            b.Sleeves("-13,-79 -28,-62 -12,-50", "13,-79 28,-62 12,-50");
            b.Hand(-3, -48);
            b.Hand(4, -48);
        }, Stance.CrossLegged with { Waist = 21 }, Under: b => b.Shape("-44,-8! -48,0 -40,6! 40,6! 48,0 44,-8!", Hex("#A8763C")), Feels: Feeling.Asleep),
        ["kneel"] = new(_ => { }, Stance.Kneeling, Held: b =>
        {
            b.Upper(() => b.Sleeves("-13,-79 -26,-66 -26,-50", "13,-79 4,-56 -14,-48"));
            b.Hand(-34, -4);
            b.Hand(-22, -2);
        }, Lean: 30, Nod: 14),
        ["fish"] = WorkPoses.Seated(b =>
        {
            b.Upper(() => b.Sleeves("-13,-79 -28,-66 -30,-60", "13,-79 12,-58 -16,-56"));
            b.Pole("-10,-30 -72,-104", Hex("#8FA06A"));
            Line(b.Canvas, "-72,-104 -76,-50 -74,4", 1.2f, InkC, 0, 0);
            b.Fist(-30, -45);
            b.Fist(-16, -36);
            b.Shape("34,2! 32,-18! 56,-18! 54,2!", Straw, 1.9f); // what he has caught looks out
            b.Shape("38,-18! 40,-28 46,-30! 52,-26 50,-18!", Hex("#7F9CA4"), 1.7f);
            Spot(b.Canvas, 45, -24, 1.4f, InkC);
        }, 2),
        ["sleep"] = Lying(_ => { }),
        ["sleep-out"] = Lying(_ => { }) with { Under = Boulder, Held = InRobe },
        ["lie"] = Lying(_ => { }) with { Under = Feet, Held = InRobe, Feels = Feeling.None }, // where he has fallen

        ["sick"] = Lying(b =>
        {
            b.Shape("-52,-45! -41,-46 -38,-28 -40,-8! -51,-8! -49,-28", paper, 1.7f);
            b.Steam(58, -16, steam);
            b.Shape("48,-14! 51,-2! 66,-2! 69,-14!", Hex("#E9E2D0"), 1.8f);
            Oval(b.Canvas, 58, -14, 9, 2.6f, Hex("#5E4630"));
        }),
    };

    static Pose Reading(Action<Body> what) => new(b => b.Sleeves("-13,-79 -31,-64 -38,-66", "13,-79 12,-58 -16,-60"), Held: b => b.Upper(() =>
    {
        what(b);
        b.Hand(-42, -66);
        b.Hand(-16, -63);
    }), Nod: 10);

    static void Boulder(Body b)
    {
        b.Shape("-84,4! -88,-6 -76,-13 -30,-12 30,-11 74,-13 86,-6 82,4!", Hex("#A79E90"), 2.2f);
        Line(b.Canvas, "-60,-4 -36,-7 -14,-4", 1.8f, InkC.A(.4f), .2f, .4f);
        Feet(b);
    }

    static void Feet(Body b)
    {
        b.Limb("54,-16 68,-18", 7, Hex("#EBCDB0"));
        b.Limb("68,-18 67,-28", 6, Hex("#EBCDB0"));
    }

    /// <summary>Under nothing else.</summary>
    static void InRobe(Body b)
    {
        b.Shape("-14,-8! -17,-24 -6,-34 14,-36 34,-31 56,-26 62,-18 60,-8!", b.Robe);
        Line(b.Canvas, "-2,-30 18,-28 52,-20", 1.8f, InkC.A(.5f), .2f, .4f);
        Line(b.Canvas, "-8,-16 20,-17 56,-13", 1.8f, InkC.A(.4f), .2f, .4f);
    }

    /// <summary>Rolled up and tied, in place of a stool.</summary>
    static void Bedroll(Body b)
    {
        b.Shape("-40,-24 -44,-12 -40,1! 40,1! 44,-12 40,-24!", Hex("#6B86A0"));
        using (var end = OvalPath(-40, -11.5f, 6, 12))
        {
            Fill(b.Canvas, end, Hex("#E4DAC4"));
            Outline(b.Canvas, end, 1.8f, InkC, 3, .4f);
        }
        using (var turn = OvalPath(-40, -11.5f, 2.6f, 6))
            Outline(b.Canvas, turn, 1.6f, InkC.A(.7f), 3, .4f);
        foreach (float x in (float[])[-20, 24])
            Line(b.Canvas, [x, -25, x + 3, -12, x, 1], 4, Straw, .02f, .02f);
    }

    /// <summary>On a mat under a quilt that is a little too short.</summary>
    static Pose Lying(Action<Body> beside) => new(_ => { }, Stance.Hidden(20), Under: b =>
    {
        b.Shape("-78,4! -72,-5! 70,-5! 76,4!", Hex("#C7B07A"));
        b.Shape("-72,-4! -74,-14 -66,-18 -36,-18 -30,-12 -32,-4!", Hex("#E4DAC4"));
        b.Limb("50,-8 64,-10", 7, Hex("#EBCDB0"));
        b.Limb("64,-10 63,-20", 6, Hex("#EBCDB0"));
    }, Held: b =>
    {
        b.Shape("-14,0! -17,-22 -8,-38 12,-42 32,-34 50,-26 56,-18 56,0!", Hex("#6B86A0"));
        for (int i = 0; i < 9; i++)
            At(b.Canvas, -2 + i % 5 * 12, i / 5 * 13 - 25 + i % 5 * 2, 1, () => b.Shape("-3,0! 0,-3! 3,0! 0,3!", Hex("#F3E7CB"), 1));
        Line(b.Canvas, "-15,-2 -13,-20 -5,-34 8,-39", 5, paper, .05f, .3f);
        beside(b);
    }, X: 20, Lean: 90, Feels: Feeling.Asleep);
}
