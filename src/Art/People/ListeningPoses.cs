namespace Songfeng.Art.People;

/// <summary>What people do while somebody else speaks, and more ways to speak.</summary>
static class ListeningPoses
{
    public static readonly Dictionary<string, Pose> All = new()
    {
        // It makes him think: a hand at the chin, its elbow in the other one.
        ["chin"] = new(b => b.Sleeves("-13,-79 -13,-79", "13,-79 28,-62 -2,-57"), Held: b => b.Upper(() =>
        {
            b.Hand(-8, -58);
            b.Arm("-13,-79 -25,-60 -9,-80");
            b.Fist(-6, -85);
        }), Nod: 5),
        ["fold"] = new(_ => { }, Held: b => b.Upper(() =>
        {
            b.Sleeves("13,-79 29,-70 23,-59 -12,-63", "-13,-79 -29,-70 -23,-58 13,-70");
            b.Hand(17, -72);
        }), Nod: -2),
        // Each hand in the sleeve of the other one.
        ["sleeves"] = new(_ => { }, Held: b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -28,-66 -18,-57 -1,-58", "13,-79 28,-66 18,-57 1,-58");
            b.Shape("-10,-64! -2,-65 10,-63! 12,-50 8,-42 0,-46 -8,-42 -12,-50", b.Robe);
            Line(b.Canvas, "0,-64 1,-56 0,-47", 2, InkC.A(.6f), .1f, .2f);
        })),
        ["hip"] = new(b =>
        {
            b.Sleeves("-13,-79 -25,-64 -24,-49", "13,-79 34,-68 18,-54");
            b.Hand(-24, -45);
            b.Hand(14, -53);
        }, Nod: -3),
        ["lean"] = new(_ => { }, Behind: b => b.Upper(() => b.Sleeves("-12,-79 -25,-62 -14,-50", "12,-79 27,-64 16,-50")), Lean: 14, Nod: -8),
        // Behind the sleeve.
        ["giggle"] = new(b => b.Sleeves("-13,-79 -13,-79", "13,-79 26,-62 6,-56"), Held: b => b.Upper(() =>
        {
            b.Hand(2, -56);
            b.Arm("-13,-78 -31,-78 -22,-90 5,-90");
        }), Lean: 4, Nod: 8, Feels: Feeling.Merry),
        // There was something: a hand behind the ear.
        ["hark"] = new(b => b.Sleeves("-13,-79 -26,-62 -10,-54", "13,-79 13,-79"), Held: b => b.Upper(() =>
        {
            b.Hand(-6, -53);
            b.Arm("13,-79 33,-82 20,-96");
            b.Hand(16, -101);
        }), Lean: 9, Nod: 3),
        ["heart"] = new(b => b.Sleeves("-13,-79 -13,-79", "13,-79 26,-64 23,-49"), Held: b => b.Upper(() =>
        {
            b.Hand(23, -45);
            b.Arm("-13,-79 -28,-62 -5,-71");
            b.Hand(0, -73);
        }), Nod: 4),
        ["startle"] = new(b =>
        {
            b.Sleeves("-13,-79 -31,-66 -31,-84", "13,-79 32,-70 31,-88");
            b.Hand(-31, -89);
            b.Hand(31, -93);
        }, b => b.Stride(-1), Lean: -11, Nod: -4, Feels: Feeling.Amazed),
        ["skyward"] = new(b =>
        {
            b.Sleeves("-13,-79 -31,-84 -38,-103", "13,-79 26,-62 10,-54");
            b.Finger(-40, -108);
            b.Hand(9, -51);
        }, Lean: -5, Nod: -15, Feels: Feeling.Amazed),
        // To a neighbour, so that nobody else hears it.
        ["aside"] = new(b => b.Sleeves("-13,-79 -13,-79", "13,-79 26,-62 10,-54"), Held: b => b.Upper(() =>
        {
            b.Hand(9, -51);
            b.Arm("-13,-79 -30,-68 -25,-82");
            b.Hand(-24, -87);
        }), Lean: 7, Nod: 7),

        ["tell"] = new(b =>
        {
            b.Sleeves("-13,-79 -30,-64 -41,-70", "13,-79 30,-64 41,-70");
            b.Hand(-45, -72);
            b.Hand(45, -72);
        }),
        ["insist"] = new(b =>
        {
            b.Sleeves("-13,-79 -30,-68 -32,-87", "13,-79 34,-68 18,-54");
            b.Finger(-33, -92);
            b.Hand(14, -53);
        }, Lean: 4),
        // On the fingers, one reason after the other.
        ["count"] = new(b =>
        {
            b.Sleeves("-13,-79 -30,-64 -24,-72", "13,-79 28,-62 -2,-70");
            b.Hand(-22, -76);
            b.Finger(-8, -72);
        }, Nod: 6),
    };
}
