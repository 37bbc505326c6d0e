namespace Songfeng.Art.People;

/// <summary>People who have something in their hands that needs both of them, or somebody.</summary>
static class HandlingPoses
{
    static readonly SKColor steel = Hex("#C3CBCC"), whetstone = Hex("#8E938F");

    public static readonly Dictionary<string, Pose> All = new()
    {
        // One at each side has him by the hand.
        ["floor-held"] = MoodPoses.All["floor"] with { Arms = b =>
        {
            b.Sleeves("-13,-79 -28,-80 -25,-92", "13,-79 28,-80 25,-92");
            b.Hand(-25, -97);
            b.Hand(25, -97);
        }, Lean = 0 },
        // Back to where it came from.
        ["pour-sack"] = new(_ => { }, Held: b =>
        {
            b.Upper(() =>
            {
                b.Arm("13,-79 8,-64 -22,-72");
                At(b.Canvas, -24, -70, 1, () => BesidePeople.Paint(b.Canvas, "emptied-sack", 0, 0, 46), 1, -118);
                b.Hand(-26, -76);
                b.Arm("-13,-79 -33,-70 -42,-64");
                b.Hand(-46, -60);
            });
            for (int i = 0; i < 9; i++)
                Line(b.Canvas, [-70 + 9 * Hash(i * 3), -66 + i * 7, -71 + 9 * Hash(i * 3), -61 + i * 7], 3, Hex("#F7F1E0"), 0, 0, i);
        }, Lean: 8, Nod: 8),
        // Down to where it stays, as far as his arms reach.
        ["lay-plank"] = new(_ => { }, Stance.Kneeling, Held: b =>
        {
            b.Upper(() => b.Sleeves("-13,-79 -27,-66 -28,-50", "13,-79 4,-56 -14,-48"));
            b.Hand(-37, -8);
            b.Hand(-24, -4);
        }, Lean: 30, Nod: 14),
        // On his knees, and his forehead nearly on the ground.
        ["kowtow"] = new(_ => { }, Stance.Kneeling, Held: b => b.Upper(() =>
        {
            b.Arm("13,-79 -6,-92 -21,-104");
            b.Arm("-8,-79 -20,-90 -27,-100");
            b.Hand(-25, -109);
        }), Lean: 88, Nod: 8),
        // With a corner of his robe, and with a stone.
        ["wipe-blade"] = Cleaver(b => b.Shape("-32,-70! -14,-72! -10,-60 -13,-48 -20,-42 -29,-46 -34,-58!", b.Robe, 1.8f)),
        ["whet-blade"] = Cleaver(b => b.Shape("-35,-61! -9,-64! -8,-55! -34,-52!", whetstone, 1.8f)),
        // He has put it down, and can't eat.
        ["weep-bowl"] = MoodPoses.All["weep"] with { Under = b => BesidePeople.Paint(b.Canvas, "congee", -44, 4, 24) },
        // On half of a log, which has room for one more.
        ["log"] = RestingPoses.All["sit"] with { Under = b => BesidePeople.Paint(b.Canvas, "half-log", 14, 0, 33) },
        // The one that is burnt is his.
        ["log-burnt-fish"] = WorkPoses.Seated(b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -31,-68 -30,-72", "13,-79 27,-64 17,-50");
            At(b.Canvas, -30, -76, .62f, () => Scenery.Evenings.Fish(b.Canvas, isBurnt: true));
            b.Fist(-31, -74);
            b.Hand(16, -46);
        }), 12) with { Under = b => BesidePeople.Paint(b.Canvas, "half-log", 14, 0, 33) },
    };

    /// <summary>By its handle, edge down, and this goes along it in the other hand.</summary>
    static Pose Cleaver(Action<Body> along) => new(_ => { }, Held: b => b.Upper(() =>
    {
        b.Sleeves("-13,-79 -32,-58 -24,-48", "13,-79 32,-64 19,-60");
        b.Shape("-42,-78! 3,-78! 3,-61! -40,-59!", steel, 1.8f);
        Line(b.Canvas, "-39,-62 2,-64", 1.8f, Hex("#F6F9F9"), 0, 0);
        Line(b.Canvas, "3,-74 18,-72", 5.6f, InkC, 0, 0);
        b.Fist(13, -70);
        along(b);
        b.Hand(-21, -52);
    }), Nod: 10);
}
