namespace Songfeng.Art.People;

/// <summary>What people do while somebody else speaks, and more ways to speak.</summary>
static class ListeningPoses
{
    static readonly Pose folded = new(_ => { }, Held: b => b.Upper(() =>
    {
        b.Sleeves("13,-79 27,-68 22,-59 -11,-63", "-13,-79 -27,-68 -22,-58 12,-69");
        b.Hand(16, -71);
    }), Nod: -2);

    public static readonly Dictionary<string, Pose> All = new()
    {
        // It makes him think: a hand at the chin, its elbow in the other one.
        ["chin"] = new(b => b.Sleeves("-13,-79 -13,-79", "13,-79 26,-63 -1,-57"), Held: b => b.Upper(() =>
        {
            b.Hand(-7, -57);
            b.Arm("-13,-79 -23,-61 -9,-79");
            b.Fist(-6, -85);
        }), Nod: 4),
        ["fold"] = folded,
        ["doorpost"] = folded with { Lean = -8, Behind = static b => b.Ground(() => Beam(b.Canvas, 30, 1, 30, -132, 13, Wood)) },
        // Each hand in the sleeve of the other one.
        ["sleeves"] = new(_ => { }, Held: b => b.Upper(() => b.Sleeves("13,-79 27,-66 18,-56 -9,-58", "-13,-79 -27,-66 -18,-56 8,-57"))),
        ["hip"] = new(b =>
        {
            b.Sleeves("-13,-79 -24,-64 -23,-47", "13,-79 32,-68 17,-55");
            b.Hand(-23, -42);
            b.Hand(13, -54);
        }, Nod: -3),
        ["lean"] = new(_ => { }, Behind: b => b.Upper(() => b.Sleeves("-12,-79 -25,-63 -14,-50", "12,-79 27,-64 16,-50")), Lean: 13, Nod: -7),
        // Behind the sleeve.
        ["giggle"] = new(b => b.Sleeves("-13,-79 -13,-79", "13,-79 26,-63 8,-55"), Held: b => b.Upper(() =>
        {
            b.Hand(3, -55);
            b.Arm("-13,-78 -28,-70 -22,-81 2,-81"); // one still sees who it is
        }), Lean: 4, Nod: 7, Feels: Feeling.Merry),
        ["heart"] = new(b => b.Sleeves("-13,-79 -13,-79", "13,-79 25,-64 22,-47"), Held: b => b.Upper(() =>
        {
            b.Hand(22, -42);
            b.Arm("-13,-79 -26,-64 -7,-70");
            b.Hand(-2, -72);
        }), Nod: 4),
        // There was something: a hand behind the ear.
        ["hark"] = new(b => b.Sleeves("-13,-79 -26,-63 -11,-55", "13,-79 13,-79"), Held: b => b.Upper(() =>
        {
            b.Hand(-6, -54);
            b.Arm("13,-79 30,-85 18,-98");
            b.Hand(14, -102);
        }), Lean: 9, Nod: 3),
        // To what is below.
        ["hark-ground"] = new(_ => { }, Stance.Kneeling, Held: b =>
        {
            b.Upper(() =>
            {
                b.Arm("-13,-79 -30,-68 -26,-50");
                b.Arm("13,-79 32,-85 19,-97");
                b.Hand(14, -101);
            });
            b.Hand(-25, -2);
        }, Lean: 46, Nod: 26, Feels: Feeling.Merry),
        ["startle"] = new(b =>
        {
            b.Sleeves("-13,-79 -29,-67 -30,-84", "13,-79 29,-69 30,-87");
            b.Hand(-30, -90);
            b.Hand(30, -93);
        }, Stance.FarFootAhead, Lean: -10, Nod: -4, Feels: Feeling.Amazed),
        ["skyward"] = new(b =>
        {
            b.Sleeves("-13,-79 -30,-84 -37,-101", "13,-79 26,-63 10,-55");
            b.Finger(-39, -107);
            b.Hand(6, -55);
        }, Lean: -5, Nod: -13, Feels: Feeling.Amazed),
        // To a neighbour, so that nobody else hears it.
        ["aside"] = new(b => b.Sleeves("-13,-79 -13,-79", "13,-79 26,-63 10,-55"), Held: b => b.Upper(() =>
        {
            b.Hand(6, -55);
            b.Arm("-13,-79 -29,-71 -21,-86");
            b.Hand(-18, -92);
        }), Lean: 7, Nod: 6),

        ["tell"] = new(b =>
        {
            b.Sleeves("-13,-79 -26,-62 -27,-75", "13,-79 26,-62 27,-75"); // his neighbours stand close
            b.Hand(-30, -80);
            b.Hand(30, -80);
        }),
        ["insist"] = new(b =>
        {
            b.Sleeves("-13,-79 -30,-69 -31,-87", "13,-79 32,-68 17,-55");
            b.Finger(-31, -88);
            b.Hand(13, -54);
        }, Lean: 4),
        // Not at a face: shoes say how somebody walks.
        ["eye-shoes"] = new(b =>
        {
            b.Sleeves("-13,-79 -30,-66 -40,-52", "13,-79 26,-62 10,-54");
            b.Finger(-44, -47);
            b.Hand(-2, -55);
        }, Lean: 13, Nod: 20),
        // On the fingers, one reason after the other.
        ["count"] = new(b =>
        {
            b.Sleeves("-13,-79 -28,-65 -33,-76", "13,-79 25,-62 -4,-66");
            b.Hand(-32, -82);
            b.Finger(-14, -69);
        }, Nod: 5),
    };
}
