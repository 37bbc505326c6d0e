using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>
/// The two leaves between the middle posts of the school's gate. They stand open, unless a story says something else behind its name,
/// as in "front_gate-山门关着".
/// </summary>
static class GateLeaves
{
    const float Sill = -19;

    /// <param name="Post">How far from the middle they hang.</param>
    readonly record struct Opening(float Post, float Top)
    {
        public float Middle => (Top + Sill) / 2;
    }

    static readonly SKColor lacquer = Hex("#8A4A36");

    /// <summary>As the gate was, and with two bells.</summary>
    static readonly (string Name, Action<SKCanvas, string> Draw, Opening Between)[] gates =
        [("山门", static (c, sign) => FrontFamily.Kind(c, "gate", sign), new(47, -80)), ("钟门", GrownYards.BellGate, new(53, -102))];

    /// <summary>One sees it from the yard: its bar is on that side, and so is whoever hears somebody knock. Its name is on the other one.</summary>
    static readonly string[] fromInside = ["闩上了", "有人敲"];

    static readonly (string Name, Action<SKCanvas, Opening> Draw)[] states =
    [
        ("", StandOpen), ("关着", Shut),
        ("闩上了", static (c, o) => // with a new bar, straighter than the old one
        {
            Shut(c, o);
            foreach (float x in (float[])[-24, 24])
                Box(c, x - 4, o.Middle - 5, x + 4, o.Middle + 11, Iron, 1.6f);
            Beam(c, -38, o.Middle + 3, 38, o.Middle + 3, 7, Hex("#E3C08A"));
        }),
        ("有人敲", static (c, o) => // three times, neither loud nor low
        {
            Shut(c, o);
            for (int i = 0; i < 3; i++)
                foreach (int side in (int[])[-1, 1])
                    Line(c, [side * (9 + i * 8), o.Middle - 10 - i * 4, side * (13 + i * 9), o.Middle, side * (9 + i * 8), o.Middle + 10 + i * 4], 3,
                        Cream.A(.95f - i * .18f), .2f, .2f, i);
        }),
        ("掩不严", static (c, o) => // without its bar one of them always swings back
        {
            Leaf(c, -o.Post, -3, 0, o.Top);
            Leaf(c, o.Post, 14, 6, o.Top);
        }),
        ("被雪封了", static (c, o) => { StandOpen(c, o); SnowedUp(c); }),
        ("少一扇", static (c, o) => Leaf(c, o.Post, 4, 3, o.Top)),
    ];

    public static readonly Dictionary<string, Own> All = new(
        from gate in gates
        from state in states
        select KeyValuePair.Create($"gate-{gate.Name}{state.Name}", new Own(c =>
        {
            gate.Draw(c, fromInside.Contains(state.Name) ? "" : gate.Name);
            if (!fromInside.Contains(state.Name))
                Row(c, -gate.Between.Post - 127, 8, 30, 0, "basket"); // somebody counted three thousand steps and rests
            state.Draw(c, gate.Between);
        }, Alone: true)));

    static void StandOpen(SKCanvas c, Opening o)
    {
        foreach (int side in (int[])[-1, 1])
            Leaf(c, side * o.Post, side * (o.Post - 18), 8, o.Top);
    }

    static void Shut(SKCanvas c, Opening o)
    {
        foreach (int side in (int[])[-1, 1])
            Leaf(c, side * o.Post, side, 0, o.Top);
    }

    /// <param name="hinge">The side at which it hangs.</param>
    /// <param name="edge">The other one.</param>
    /// <param name="away">So much shorter it looks there, above and below.</param>
    static void Leaf(SKCanvas c, float hinge, float edge, float away, float top, float sill = Sill)
    {
        Shape(c, P($"{hinge},{top}! {edge},{top + away}! {edge},{sill - away}! {hinge},{sill}!"), lacquer, 2.4f);
        for (int board = 1; board < 4; board++)
            Line(c, [X(board / 4f), Y(board / 4f, .02f), X(board / 4f), Y(board / 4f, .98f)], 1.3f, InkC.A(.4f), .05f, .05f, board);
        foreach (float high in (float[])[.16f, .84f])
            for (int stud = 0; stud < 4; stud++)
                Spot(c, X(stud / 4f + .125f), Y(stud / 4f + .125f, high), MathF.Min(2.4f, MathF.Abs(edge - hinge) / 12), Gold);
        Spot(c, X(.86f), Y(.86f, .5f), 3.4f, InkC);
        Spot(c, X(.86f), Y(.86f, .5f), 2, Gold);

        float X(float along) => hinge + (edge - hinge) * along;

        float Y(float along, float down) => top + away * along + (sill - top - 2 * away * along) * down;
    }

    /// <summary>As high as a belt between the posts; only a sparrow has come in since.</summary>
    static void SnowedUp(SKCanvas c)
    {
        const string drift = "-176,10! -160,-6 -132,-16 -104,-14 -78,-30 -56,-54 -28,-62 2,-57 30,-66 56,-56 80,-30 106,-18 134,-20 160,-6 176,10! "
            + "90,16 0,13 -90,17";
        Shape(c, drift, Hex("#F4F6F6"), 2.8f);
        using var snow = Sp(drift, closed: true);
        c.Save();
        c.ClipPath(snow, SKClipOperation.Intersect, antialias: true);
        foreach (string hollow in (string[])["-170,14! -110,2 -50,-6 10,6 70,-4 130,2 176,14!", "-64,-34 -34,-44 0,-36 -22,-26", "34,-40 58,-46 74,-24 48,-24"])
            Fill(c, hollow, Hex("#AFC2D0").A(.55f), 5);
        c.Restore();
        foreach (string fold in (string[])["-98,-4 -70,-12 -44,-9", "-30,-20 4,-26 34,-19", "62,-8 92,-11 118,-5"])
            Line(c, fold, 2, InkC.A(.3f), .4f, .7f);
        for (int i = 0; i < 8; i++)
            At(c, -16 + i * 4 + i % 2 * 4, -2 - i * 7, 1, () =>
            {
                foreach (string toe in (string[])["0,3 0,-3.4", "0,1 -2.8,-2.6", "0,1 2.8,-2.6"])
                    Line(c, toe, 1.1f, InkC.A(.5f), .1f, .1f);
            }, 1, 24);
    }
}
