namespace Songfeng.Art.People;

/// <summary>People who don't stand on the ground: in the water, on a horse, on a ladder.</summary>
static class FarPoses
{
    /// <summary>How high the first one of a ladder is.</summary>
    const float Rung = 19;

    static readonly SKColor water = Hex("#9DBCC0"), foam = Hex("#EDF4F0");

    public static readonly Dictionary<string, Pose> All = new()
    {
        ["float"] = new(b =>
        {
            b.Sleeves("-13,-79 -32,-86 -38,-108", "13,-79 31,-72 40,-64");
            b.Hand(-39, -113);
        }, Stance.Hidden(4), Held: b => Pool(b, 62), Nod: -5),
        ["float-masked"] = new(b =>
        {
            b.Sleeves("-13,-79 -32,-78 -42,-70", "13,-79 31,-78 42,-70");
            b.Hand(-46, -67);
            b.Hand(46, -67);
        }, Stance.Hidden(4), Held: b =>
        {
            b.Head(() => b.Shape("-9.5,-101! 0,-98.5 9.5,-101! 9,-93 4,-88 -4,-88 -9,-93!", Hex("#33333B")));
            Pool(b, 62);
        }, Nod: -5),
        // Nobody drowns louder.
        ["float-shouting"] = new(b =>
        {
            b.Sleeves("-13,-79 -34,-90 -38,-112", "13,-79 34,-90 38,-110");
            b.Hand(-39, -117);
            b.Hand(39, -115);
        }, Stance.Hidden(4), Held: b =>
        {
            b.Upper(() =>
            {
                b.Head(() => Oval(b.Canvas, -.6f, -95.4f, 3.4f, 4.6f, Hex("#4E211D")));
                foreach (string sound in (string[])["-25,-103 -36,-110", "-27,-96 -40,-97", "-26,-89 -37,-84"])
                    Line(b.Canvas, sound, 3, foam, .1f, .5f);
            });
            Pool(b, 62);
            for (int i = 0; i < 14; i++) // what he beats out of the lake
            {
                float side = i % 2 == 0 ? -1 : 1, x = side * (34 + 30 * Hash(i * 3 + 1)), y = -6 - 44 * Hash(i * 5 + 2);
                Line(b.Canvas, [x, y, x + side * 5, y - 8], 4.4f, foam, .5f, .2f, i);
            }
            foreach (int side in (int[])[-1, 1])
                Line(b.Canvas, [side * 34, 0, side * 46, -16, side * 58, -20, side * 68, -8], 5, foam, .3f, .5f);
        }, Nod: -5),
        ["bathe"] = new(b => b.Sleeves("-13,-79 -27,-70 -32,-60", "13,-79 27,-70 32,-60"), Stance.Hidden(4), Held: b =>
        {
            Pool(b, 62);
            b.Steam(-40, -12, Hex("#FBF7EC"));
            b.Steam(38, -16, Hex("#FBF7EC"));
        }, Nod: 4, Feels: Feeling.Blissful, Cloth: "cloth_m_plain_9-5_0.png"),
        ["wade"] = new(b =>
        {
            b.Sleeves("-13,-79 -27,-66 -24,-48", "13,-79 27,-66 23,-47");
            b.Hand(-23, -44);
            b.Hand(22, -43);
        }, new(62, static b => At(b.Canvas, 0, 20, 1, b.Stand)), Held: b => Pool(b, 50), Lean: 3, Nod: 4),
        // A lantern, on its way.
        ["wade-push"] = new(b =>
        {
            b.Sleeves("-13,-79 -32,-62 -40,-44", "13,-79 27,-66 23,-47");
            b.Hand(22, -43);
        }, new(62, static b => At(b.Canvas, 0, 20, 1, b.Stand)), Held: b =>
        {
            Pool(b, 50);
            At(b.Canvas, -56, -4, .46f, () => Scenery.Evenings.LotusLamp(b.Canvas, Hex("#E28A8C"), isNear: true));
            b.Upper(() => b.Hand(-43, -39));
        }, Lean: 12, Nod: 6),
        ["ride"] = new(b => { b.Sleeves("-13,-79 -28,-66 -32,-56", "13,-79 12,-60 -20,-54"); b.Fist(-34, -54); b.Fist(-24, -53); }, new(100, static b =>
        {
            b.Leg("-4,-90 -19,-74 -15,-40");
            b.Shoe(-16, -33);
            b.Shape("-12,-102! -20,-95 -27,-84 -26,-66 -24,-56! -15,-53 -6,-56! -2,-68 8,-72 24,-70! 24,-80 18,-92 11,-102!", b.Robe);
            Line(b.Canvas, "-25,-80 -12,-88 2,-90", 1.5f, InkC.A(.5f), .2f, .5f); // over the thigh, and down from the knee
            Line(b.Canvas, "-19,-78 -16,-68 -17,-57", 1.3f, InkC.A(.45f), .3f, .5f);
            Line(b.Canvas, "-4,-86 6,-80 20,-76", 1.3f, InkC.A(.4f), .3f, .5f);
        }), b => Animals.Animal(b.Canvas, "horse", -13, 0, .79f), Lean: 2, Towers: true),
        ["climb"] = OnLadder(_ => { }),
        ["hang-lantern"] = OnLadder(b => At(b.Canvas, -46, -118, 1, () => BesidePeople.Paint(b.Canvas, "north-lantern", 0, 36, 40))),
    };

    /// <param name="held">In the hand above him.</param>
    static Pose OnLadder(Action<Body> held) => new(b =>
    {
        b.Sleeves("-13,-79 -32,-92 -40,-112", "13,-79 25,-84 17,-96");
        b.Hand(-41, -117);
        b.Hand(17, -100);
        held(b);
    }, new(82 + Rung, static b => At(b.Canvas, 0, -Rung, 1, () => b.Stride(1))), Held: b => Ladder(b.Canvas, 0, 0, 146), Away: true, Towers: true);

    /// <summary>As high as this, its foot at (x, y). It has four legs and leans on nothing.</summary>
    public static void Ladder(SKCanvas c, float x, float y, float high)
    {
        if (!LooseThings.IsThere(c, new(x - 42, y - high, x + 42, y)))
            return;
        foreach (int side in (int[])[-1, 1])
            Beam(c, x + side * 42, y - 12, x + side * 18, y - high + 2, 5.4f, Mix(Wood, InkC, .3f));
        for (float rung = 14; rung < high; rung += 19)
            Beam(c, x - 22, y - rung, x + 22, y - rung - 1, 5.4f, Straw);
        foreach (int side in (int[])[-1, 1])
            Beam(c, x + side * 25, y, x + side * 21, y - high, 6.4f, Wood);
    }

    /// <summary>Around somebody of whom the rest is below.</summary>
    public static void Pool(Body b, float half)
    {
        var c = b.Canvas;
        Oval(c, 0, 1, half, 13, water.A(.75f), 5);
        Oval(c, 0, 1, half * .86f, 10, water, 1.4f);
        foreach (var (size, ink) in ((float, float)[])[(.5f, .5f), (.78f, .34f)]) // rings that run outwards
        {
            using var ring = OvalPath(0, 0, half * size, 11 * size);
            Outline(c, ring, 2, Mix(water, InkC, .5f).A(ink), (int)(size * 9), .8f);
        }
        Line(c, [-30, -3, -12, 1, 10, 1, 30, -4], 3.2f, foam, .3f, .3f);
        Line(c, [-half * .7f, 4, -half * .3f, 8, half * .2f, 8, half * .6f, 4], 2.4f, foam, .3f, .4f, 2);
    }
}
