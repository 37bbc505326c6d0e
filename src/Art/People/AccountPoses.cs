namespace Songfeng.Art.People;

/// <summary>What whoever keeps accounts does, in his blanket before the gate, and what those do who owe, sign, share out and hand on.</summary>
static class AccountPoses
{
    static readonly SKColor paper = Hex("#F8F1DF"), bamboo = Hex("#A98A5A"), porcelain = Hex("#4E7C9C"), rice = Hex("#FDFBF3"), iron = Hex("#7C8488");

    public static readonly Dictionary<string, Pose> All = new()
    {
        ["blanket-ledger"] = MoodPoses.InBlanket(b =>
        {
            b.Shape("-31,-36! -15,-40 0,-35! 15,-40 31,-36! 30,-8! 15,-12 0,-7! -15,-12 -30,-8!", paper, 1.8f);
            Line(b.Canvas, "0,-35 0,-8", 1.6f, InkC.A(.7f), 0, 0);
            for (int i = 0; i < 7; i++)
                if (i != 3)
                    Line(b.Canvas, [-24 + i * 8, -33, -24 + i * 8, -19 + i % 3 * 3], 2, InkC.A(.8f), 0, .2f, i);
            b.Hand(-30, -15);
            Brush(b, 30, -52, 13, -25);
            b.Fist(24, -42);
        }),
        // Held out, and the ink stays on his lap.
        ["blanket-brush"] = MoodPoses.InBlanket(b =>
        {
            b.Shape("0,-10! 3,-24! 31,-24! 33,-10!", Hex("#3C3F45"), 1.8f);
            Oval(b.Canvas, 16, -20, 9, 2.6f, Hex("#15161A"));
            b.Hand(30, -14);
            Brush(b, -62, -66, -36, -32);
            b.Upper(() => b.Fist(-47, -77));
        }) with { Arms = b => b.Arm("-13,-74 -30,-70 -43,-76") },
        // One of its beads has slid down by itself.
        ["blanket-abacus"] = MoodPoses.InBlanket(b =>
        {
            At(b.Canvas, 0, -12, .7f, () =>
            {
                b.Shape("-38,-40! 38,-40! 38,0! -38,0!", Hex("#8A5A38"), 2);
                b.Shape("-33,-35! 33,-35! 33,-5! -33,-5!", Hex("#EAD9B4"), 1.4f);
                for (int rod = 0; rod < 6; rod++)
                {
                    float x = -27 + rod * 10.8f;
                    Line(b.Canvas, [x, -35, x, -5], 1.4f, InkC, 0, 0);
                    for (int bead = 0; bead < 3; bead++)
                    {
                        bool hasSlid = rod == 3 && bead == 2;
                        float y = hasSlid ? -9 : -31 + bead * 6;
                        Oval(b.Canvas, x, y, 5, 3.3f, InkC);
                        Oval(b.Canvas, x, y, 3.8f, 2.2f, hasSlid ? Red : Hex("#5E3A28"));
                    }
                }
                foreach (float x in (float[])[1.5f, 9.5f])
                    Line(b.Canvas, [x, -22, x, -14], 1.8f, Red, .1f, .6f);
            });
            b.Hand(-28, -23);
            b.Hand(28, -23);
        }) with { Nod = 10, Feels = Feeling.Amazed },
        // His thumb is still as red as what he has put below the sum.
        ["thumbprint"] = new(_ => { }, Held: b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -36,-64 -39,-58", "13,-79 8,-56 -10,-56");
            b.Shape("-48,-100! -8,-98! -6,-54! -47,-56!", paper, 1.8f);
            for (int i = 0; i < 4; i++)
                Line(b.Canvas, [-14 - i * 7, -93, -14 - i * 7, -76 - i % 2 * 5], 2, InkC.A(.8f), 0, .2f, i);
            Oval(b.Canvas, -34, -67, 6.4f, 8.4f, Red);
            foreach (string ridge in (string[])["-38,-63 -37,-71 -34,-73 -31,-71 -30,-63", "-35.6,-61 -35,-68 -33,-68 -32.4,-61"])
                Line(b.Canvas, ridge, 1.3f, paper, .1f, .1f);
            b.Hand(-44, -56);
            b.Hand(-8, -58);
            Oval(b.Canvas, -10, -63, 3, 3.4f, Red);
        }), Lean: 15, Nod: 12, Feels: Feeling.Kind),
        // These two words: isn't there something missing behind them?
        ["ask-word"] = new(b => b.Sleeves("-13,-79 -34,-62 -46,-62", "13,-79 12,-60 2,-68"), Held: b => b.Upper(() =>
        {
            b.Shape("-74,-112! -24,-110! -22,-64! -72,-66!", paper, 1.8f);
            Letters.Write(b.Canvas, "无息", -48, -80, 22, InkC, SKTextAlign.Center, bold: true);
            b.Hand(-56, -62);
            b.Finger(-20, -80);
            b.Arm("13,-79 14,-62 -8,-76");
        }), Nod: 7, Feels: Feeling.Amazed),
        // There is always room for one more.
        ["heap-bowl"] = new(b => b.Sleeves("-13,-79 -32,-58 -42,-42", "13,-79 12,-62 -8,-70"), Held: b => b.Upper(() =>
        {
            b.Shape("-63,-45! -59,-58 -48,-66 -36,-58 -32,-45!", rice, 1.8f);
            b.Shape("-66,-46! -60,-34 -54,-30! -41,-30! -35,-34 -29,-46!", porcelain, 1.8f);
            b.Hand(-52, -30);
            b.Pole("-4,-70 -36,-82", bamboo);
            b.Shape("-62,-84! -60,-77 -52,-73! -42,-74 -36,-84!", iron, 1.8f);
            b.Shape("-61,-84! -56,-92 -45,-92 -37,-84!", rice, 1.6f);
            b.Fist(-13, -72);
        }), Nod: 9, Feels: Feeling.Kind),
        // From the one behind him to the one before him.
        ["pass-sack"] = new(_ => { }, Stance.NearFootAhead, Held: b => b.Upper(() =>
        {
            b.Arm("13,-79 6,-58 -24,-72");
            Item(b.Canvas, "grain", -44, -42, 50);
            b.Hand(-29, -74);
            b.Arm("-13,-79 -30,-60 -44,-46");
            b.Hand(-50, -42);
        }), Lean: 10, Nod: 3),
        // Every time he trembles there is one bead more.
        ["shiver-abacus"] = MoodPoses.All["shiver"] with { Held = b => b.Upper(() =>
        {
            At(b.Canvas, -14, -40, 1, () => Item(b.Canvas, "abacus", 0, 0, 46), 1, -8);
            b.Arm("13,-79 28,-64 10,-58");
            b.Arm("-13,-79 -34,-66 -35,-55");
            b.Hand(-34, -51);
            b.Hand(6, -55);
            foreach (string shake in (string[])["-46,-70 -50,-64 -46,-58 -50,-52", "22,-50 26,-44 22,-38 26,-32", "-24,-122 -28,-116 -24,-110 -28,-104",
                "24,-122 28,-116 24,-110 28,-104"])
                Line(b.Canvas, shake, 2, InkC.A(.6f), .1f, .1f);
        }) },
        // As one does before whoever has to say no.
        ["hat-off"] = HatOff("felthat"), ["straw-hat-off"] = HatOff("bamboohat"),
        // At a hand, higher up, that he would know anywhere.
        ["glance-up-noodles"] = StandingPoses.Hold("egg-noodles")! with { Nod = -15 },
        // For one day in the month.
        ["judge"] = StandingPoses.Wear("blackhat")! with { Cloth = "cloth_m_official_4-7_0.png" },
    };

    static void Brush(Body b, float x, float y, float tipX, float tipY)
    {
        float neckX = x + (tipX - x) * .72f, neckY = y + (tipY - y) * .72f;
        Line(b.Canvas, [x, y, neckX, neckY], 5, InkC, 0, 0);
        Line(b.Canvas, [x, y, neckX, neckY], 2.8f, Hex("#D9B679"), 0, 0);
        Line(b.Canvas, [neckX, neckY, tipX, tipY], 6.4f, InkC, .1f, .8f);
    }

    /// <summary>All that he owns is under one arm.</summary>
    static Pose HatOff(string hat) => new(_ => { }, Held: b => b.Upper(() =>
    {
        BesidePeople.Paint(b.Canvas, "bundle", 17, -42, 40);
        b.Arm("13,-79 37,-62 25,-46");
        b.Hand(19, -45);
        b.Arm("-13,-79 -30,-64 -29,-48");
        Item(b.Canvas, hat, -30, -24, 42);
        b.Hand(-29, -47);
    }), Nod: 9);
}
