namespace Songfeng.Art.People;

/// <summary>What guests do on their way through the gate, at the table, and with what they have come for.</summary>
static class GuestPoses
{
    static readonly SKColor paper = Hex("#F8F1DF"), mud = Hex("#7A5A3A"), log = Hex("#C79A68"), dust = Hex("#A98F62");

    public static readonly Dictionary<string, Pose> All = new()
    {
        // A beam for a bed, and one end is too high.
        ["beam"] = new(b =>
        {
            b.Limb("-90,-112 0,-91 90,-70", 11, log);
            foreach (string grain in (string[])["-80,-111 -30,-99", "30,-83 76,-72"])
                Line(b.Canvas, grain, 1.6f, InkC.A(.45f), .1f, .3f);
            b.Sleeves("-13,-79 -37,-76 -41,-91", "13,-79 26,-66 24,-50");
            b.Fist(-42, -99);
            b.Hand(24, -47);
        }, Stance.NearFootAhead, Lean: 4),
        // All that somebody owns, and down the mountain with it.
        ["shoulder-bundle"] = new(b =>
        {
            BesidePeople.Paint(b.Canvas, "bundle", 25, -80, 40);
            b.Sleeves("-13,-79 -27,-64 -23,-48", "13,-79 34,-62 35,-74");
            b.Hand(-23, -43);
            b.Fist(33, -80);
        }, Stance.NearFootAhead, Lean: 6, Nod: 2),
        ["pass-decoction"] = new(b => Pass(b, -66), Lean: 7, Nod: 2, Feels: Feeling.Kind),
        ["pass-decoction-seated"] = WorkPoses.Seated(_ => { }, 2, b => Pass(b, -75)), // over the dishes
        // He takes it, and hasn't: this is done behind his own back.
        ["palm-behind"] = WorkPoses.Seated(_ => { }, 0, b => b.Arm("-13,-79 -27,-64 -19,-50")) with
        {
            Away = true,
            Behind = b => b.Upper(() =>
            {
                b.Arm("13,-79 36,-68 20,-70");
                b.Hand(13, -73);
            }),
        },
        // Before he comes in, on the mat; what he reckons with is in his hand.
        ["wipe-soles"] = new(b =>
        {
            b.Sleeves("-13,-79 -27,-64 -6,-62", "13,-79 30,-66 36,-54");
            BesidePeople.Paint(b.Canvas, "book-账", -9, -52, 30);
            b.Hand(-4, -56);
            b.Hand(39, -50);
        }, Stance.NearFootAhead, Under: b => b.Ground(() =>
        {
            b.Shape("-52,7! -40,-9! 42,-9! 54,7!", Hex("#C9A868"), 2.2f);
            for (float x = -40; x < 44; x += 9)
                Line(b.Canvas, [x, -8, x * 1.2f, 6], 1.6f, InkC.A(.4f), 0, 0);
        }), Held: b => b.Ground(() =>
        {
            foreach (string way in (string[])["-42,-5 -34,-12 -26,-13", "-45,2 -38,6 -28,7", "26,9 34,8 41,3"])
                Line(b.Canvas, way, 3, InkC.A(.8f), .2f, .4f);
            foreach (var (x, y) in ((float, float)[])[(-32, 2), (-24, 5), (6, 4), (30, 2)])
                Spot(b.Canvas, x, y, 2.4f, mud);
        }), Lean: 3, Nod: 12),
        // Whoever buys it stands beside him; his eyes are on the lake.
        ["wrap"] = new(b =>
        {
            b.Sleeves("-13,-79 -32,-72 -42,-66", "13,-79 27,-66 23,-47");
            Item(b.Canvas, "packet", -52, -58, 32);
            b.Hand(-47, -62);
            b.Hand(22, -43);
        }, Away: true),
        ["muddy-shoes"] = StandingPoses.All["stand"] with
        {
            Held = b => b.Ground(() =>
            {
                foreach (float x in (float[])[-12, 5])
                {
                    b.Shape(P($"{x - 9},3! {x - 9},-1 {x - 5},-4 {x - 1},-2 {x + 3},-5 {x + 8},-3! {x + 9},3!"), mud, 1.2f);
                    Spot(b.Canvas, x + 4, -11, 1.6f, mud);
                    Spot(b.Canvas, x, -7, 1.3f, mud);
                }
            }),
        },
        // There is a word on his sheet, and a ring around it.
        ["circle-word"] = new(b => b.Sleeves("-13,-79 -34,-62 -44,-64", "13,-79 10,-60 -8,-66"), Held: b => b.Upper(() =>
        {
            b.Shape("-66,-104! -24,-102! -22,-68! -64,-70!", paper, 1.8f);
            Letters.Write(b.Canvas, "大概", -44, -81, 15, InkC, SKTextAlign.Center, bold: true);
            using (var ring = OvalPath(-44, -86, 18, 11))
                Outline(b.Canvas, ring, 2.6f, Red, 3, .4f);
            b.Hand(-49, -67);
            Line(b.Canvas, "-6,-88 -20,-82", 3, Hex("#A98A5A"), 0, 0);
            Line(b.Canvas, "-18,-83 -27,-80", 4.4f, Red, .1f, .7f);
            b.Fist(-11, -75);
        }), Nod: 9),
        ["ring-low"] = new(b => // the second bell, in its frame
        {
            b.Pole("-20,-68 -60,-62", Wood);
            WorkPoses.Mallet(b, -65, -61);
            b.Sleeves("-13,-79 -28,-66 -36,-64", "13,-79 6,-62 -18,-64");
            b.Fist(-39, -65);
            b.Fist(-22, -68);
            foreach (string sound in (string[])["-74,-78 -80,-87", "-64,-80 -65,-90", "-74,-44 -80,-35"])
                Line(b.Canvas, sound, 3, InkC.A(.8f), .1f, .5f);
        }, Lean: 4),
        ["tap-lid"] = new(b => // a pot on the ground
        {
            b.Sleeves("-13,-79 -31,-58 -44,-39", "13,-79 26,-62 10,-54");
            b.Fist(-49, -32);
            foreach (string sound in (string[])["-52,-49 -55,-57", "-61,-47 -68,-54", "-65,-38 -74,-40"])
                Line(b.Canvas, sound, 3, InkC.A(.8f), .1f, .5f);
        }, Lean: 20, Nod: 4),
        // Only where the gate throws one.
        ["in-shade"] = StandingPoses.All["walk"] with
        {
            Under = b => b.Ground(() => Fill(b.Canvas, "-92,3! -58,-5! -48,-24! 56,-27! 64,-9! 92,-3! 66,10 -60,13", InkC.A(.36f), 1.2f)),
        },
        // He has had one bite.
        ["yawn-bun"] = MoodPoses.All["yawn"] with
        {
            Arms = b =>
            {
                b.Sleeves("-13,-79 -31,-64 -35,-72", "13,-79 30,-74 14,-88");
                Item(b.Canvas, "bun_bitten", -37, -74, 27);
                b.Hand(-36, -76);
            },
        },
        // What sticks to him after a bench, from the robe and from the crown down.
        ["floor-dusting"] = Dust("-13,-79 -30,-62 -2,-68", 5, -71, "17,-82 24,-90", "21,-74 31,-77", "19,-64 29,-62"),
        ["floor-dusting-crown"] = Dust("-13,-79 -33,-92 -20,-113", -14, -117, "-24,-124 -32,-130", "-28,-116 -38,-118", "-14,-128 -16,-136"),
    };

    /// <summary>As far as an arm reaches.</summary>
    /// <param name="y">How high.</param>
    static void Pass(Body b, float y)
    {
        b.Sleeves(P($"-13,-79 -32,{y - 6} -46,{y}"), "13,-79 26,-62 10,-54");
        Item(b.Canvas, "decoction", -59, y + 6, 30);
        b.Hand(-52, y + 1);
    }

    static Pose Dust(string arm, float x, float y, params string[] clouds) => MoodPoses.All["floor"] with
    {
        Arms = b =>
        {
            b.Sleeves("-13,-79 -13,-79", "13,-79 31,-64 33,-48");
            b.Hand(34, -44);
        },
        Held = b => b.Upper(() =>
        {
            b.Arm(arm);
            b.Hand(x, y);
            foreach (string cloud in clouds)
                Line(b.Canvas, cloud, 4, dust, .2f, .5f);
        }),
    };
}
