using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>The two leaves between the middle posts of the school's gate. They stand open, unless a story has shut them.</summary>
static class GateLeaves
{
    const float Post = 47, Top = -80, Sill = -19, Bar = -46;

    static readonly SKColor lacquer = Hex("#8A4A36");

    public static readonly Dictionary<string, Own> All = new()
    {
        ["gate-山门"] = new(static c =>
        {
            foreach (int side in (int[])[-1, 1])
                Leaf(c, side * Post, side * 29, 8);
            Row(c, -170, 8, 30, 0, "basket"); // somebody counted three thousand steps and rests
        }),
        ["gate-门关着"] = Gate(Shut),
        ["gate-门闩是新的"] = Gate(static c =>
        {
            Shut(c);
            foreach (float x in (float[])[-24, 24])
                Box(c, x - 4, Bar - 8, x + 4, Bar + 8, Iron, 1.6f);
            Beam(c, -38, Bar, 38, Bar, 7, Hex("#E3C08A"));
        }),
        ["gate-有人敲门"] = Gate(static c => // three times, neither loud nor low
        {
            Shut(c);
            for (int i = 0; i < 3; i++)
                foreach (int side in (int[])[-1, 1])
                    Line(c, [side * (9 + i * 8), -59 - i * 4, side * (13 + i * 9), -49, side * (9 + i * 8), -39 + i * 4], 3, Cream.A(.95f - i * .18f), .2f, .2f, i);
        }),
        // Without its bar one of them always swings back.
        ["gate-门掩不严"] = Gate(static c =>
        {
            Leaf(c, -Post, -3, 0);
            Leaf(c, Post, 14, 6);
        }),
        ["gate-门少一扇"] = Gate(static c =>
            At(c, Post, Top, 1, () => Leaf(c, 0, -43, 3, 0, Sill - Top), 1, 7)),
    };

    static Own Gate(Action<SKCanvas> leaves) => new(c =>
    {
        FrontFamily.Kind(c, "gate", "山门");
        leaves(c);
    }, Alone: true);

    static void Shut(SKCanvas c)
    {
        Leaf(c, -Post, -1, 0);
        Leaf(c, Post, 1, 0);
    }

    /// <param name="hinge">The side at which it hangs.</param>
    /// <param name="edge">The other one.</param>
    /// <param name="away">So much shorter it looks there, above and below.</param>
    static void Leaf(SKCanvas c, float hinge, float edge, float away, float top = Top, float sill = Sill)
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
}
