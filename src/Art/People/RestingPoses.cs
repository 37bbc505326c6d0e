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
            b.Sleeves("-13,-79 -27,-58 -12,-81", "13,-79 27,-60 -8,-54");
            b.Hand(-7, -87);
            b.Hand(-14, -54);
        }), 7),
        ["bedroll"] = WorkPoses.Seated(b =>
        {
            b.Hand(-18, -26);
            b.Hand(18, -26);
        }, 0, b => b.Sleeves("-13,-79 -27,-64 -19,-50", "13,-79 27,-64 19,-50")) with { Under = Bedroll },
        ["noodles"] = WorkPoses.Seated(b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -32,-62 -22,-68", "13,-79 29,-68 18,-84");
            for (int i = 0; i < 4; i++)
                Line(b.Canvas, [-5 + i * 1.9f, -94, -8 + i * 2, -86, -9 + i * 2.2f, -78], 1.6f, Hex("#EDD38E"), 0, 0, i);
            Line(b.Canvas, "20,-89 -7,-94", 1.5f, Wood, 0, 0);
            Line(b.Canvas, "20,-87 -7,-91.5", 1.5f, Wood, 0, 0);
            b.Shape("-20,-79! -17,-69 -13,-66! -2,-66! 2,-69 5,-79!", Hex("#C9D3CF"), 1.7f);
            Line(b.Canvas, "-17,-80 -10,-82 -2,-81 2,-80", 3.4f, Hex("#EDD38E"), .1f, .1f);
            b.Hand(-17, -67);
            b.Fist(17, -88);
        }), 3),
        ["eat"] = WorkPoses.Seated(b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -32,-66 -20,-77", "13,-79 29,-66 18,-82");
            Line(b.Canvas, "20,-88 -5,-95", 1.5f, Wood, 0, 0);
            Line(b.Canvas, "20,-86 -4,-92.5", 1.5f, Wood, 0, 0);
            b.Shape("-19,-90! -16,-81 -12,-78! -6,-78! -2,-81 1,-90!", blue, 1.7f);
            Fill(b.Canvas, "-17,-90! -13,-94 -5,-94 -1,-90!", Hex("#FDFBF3"));
            b.Hand(-15, -79);
            b.Fist(17, -86);
        }), 3),
        ["soup"] = WorkPoses.Seated(StandingPoses.All["sip"].Held!, 16),
        // They look at what is left in it.
        ["sit-bowl"] = WorkPoses.Seated(b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -32,-62 -20,-50", "13,-79 32,-62 16,-50");
            BesidePeople.Paint(b.Canvas, "congee", -2, -40, 32);
            b.Hand(-17, -47);
            b.Hand(13, -47);
        }), 30) with { Feels = Feeling.Asleep },
        ["chopsticks"] = WorkPoses.Seated(b => b.Upper(() => // in the air: somebody else comes first
        {
            b.Sleeves("-13,-79 -30,-68 -31,-76", "13,-79 27,-64 17,-50");
            Line(b.Canvas, "-33,-78 -37,-116", 2.6f, Wood, 0, 0);
            Line(b.Canvas, "-30,-78 -30,-117", 2.6f, Wood, 0, 0);
            b.Fist(-31, -81);
            b.Hand(16, -46);
        }), 2),
        ["snap-chopsticks"] = WorkPoses.Seated(b => b.Upper(() => // he is strong, and she shall have the best piece
        {
            b.Sleeves("-13,-79 -31,-68 -34,-76", "13,-79 29,-68 24,-78");
            foreach (float x in (float[])[-39, -33])
            {
                Line(b.Canvas, [x, -78, x - 3, -96], 2.8f, Wood, 0, 0); // what is left of them in his fist
                Line(b.Canvas, [x - 5, -97, x - 2, -102, x - 1, -96], 1.6f, Wood, 0, .4f);
                At(b.Canvas, x + 6, -112, 1, () => Line(b.Canvas, "-12,-2 12,3", 2.8f, Wood, 0, 0), 1, (x + 36) * 9);
            }
            Line(b.Canvas, "24,-80 20,-97", 2.8f, Wood, 0, 0);
            Line(b.Canvas, "28,-80 27,-99", 2.8f, Wood, 0, 0);
            b.Fist(-35, -81);
            b.Fist(25, -82);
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
        }, Lean: 30, Nod: -12),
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
        ["lie"] = Lying(_ => { }) with // where he has fallen, and nothing under him
        {
            Legs = Stance.Hidden(13), Under = b => At(b.Canvas, 0, 5, 1, () => Feet(b)), Held = b => At(b.Canvas, 0, 5, 1, () => InRobe(b)),
            Feels = Feeling.None, IsAbed = false,
        },

        ["sick"] = Lying(b =>
        {
            b.Shape("-68,-28! -62,-30! -60,-19 -62,-7! -68,-8! -67,-18", paper, 1.1f); // a wet cloth on the brow
            b.Steam(44, -8, steam);
            b.Shape("34,-6! 37,6! 52,6! 55,-6!", Hex("#E9E2D0"));
            Oval(b.Canvas, 44, -6, 9, 2.6f, Hex("#5E4630"));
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
        At(b.Canvas, 74, -8, 1, () => Foot(b, Hex("#2B2725"))); // nobody has taken off his shoes
    }

    /// <summary>It looks out at the end, toes up.</summary>
    static void Foot(Body b, SKColor? shoe = null) => b.Shape("-6,-8! 3,-8 4,-17 7,-20 10,-18 10.5,-5 8,0 -6,0!", shoe ?? b.Skin, 1.1f);

    /// <summary>Under nothing else.</summary>
    static void InRobe(Body b)
    {
        b.Shape("-20,-4! -24,-18 -14,-30 4,-33 24,-30 52,-25 72,-22 77,-14 74,-4!", b.Robe);
        Line(b.Canvas, "-10,-27 16,-25 60,-18", 1.6f, InkC.A(.5f), .2f, .4f);
        Line(b.Canvas, "-14,-12 20,-14 68,-10", 1.6f, InkC.A(.4f), .2f, .4f);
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
    static Pose Lying(Action<Body> beside) => new(_ => { }, Stance.Hidden(18), Under: b =>
    {
        b.Shape("-84,5! -79,-4! 84,-4! 89,5!", Hex("#C7B07A"));
        b.Shape("-76,-3! -78,-11 -70,-14 -44,-14 -38,-9 -40,-3!", Hex("#E4DAC4"));
        At(b.Canvas, 72, -4, 1, () => Foot(b));
    }, Held: b =>
    {
        b.Shape("-29,1! -33,-14 -25,-32 -4,-38 22,-34 46,-27 66,-25 72,-18 72,1!", Hex("#6B86A0"));
        for (int i = 0; i < 12; i++)
            At(b.Canvas, -10 + i % 6 * 13 + i / 6 * 4, i / 6 * 12 - 23 + i % 6 * 1.6f, 1, () => b.Shape("-2.6,0! 0,-2.6! 2.6,0! 0,2.6!", Hex("#F3E7CB"), 1));
        Line(b.Canvas, "-30,0 -30,-14 -22,-29 -6,-35", 4.4f, paper, .05f, .3f);
        beside(b);
    }, X: -8, Lean: 90, Feels: Feeling.Asleep);
}
