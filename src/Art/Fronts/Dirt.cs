using static Songfeng.Art.Fronts.FrontFamily;

namespace Songfeng.Art.Fronts;

/// <summary>What flood and fire leave on the walls of a house, in the box of its picture, by the ending that tells of it.</summary>
static class Dirt
{
    static readonly SKColor black = Hex("#2B2523");

    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["_muddy"] = static c => Stick(c, Mud),
        ["_sooty"] = static c =>
        {
            Stick(c, Soot);
            Line(c, [Side - 96, Above - 118, Side - 112, Above - 158, Side - 84, Above - 204, Side - 104, Above - 250], 17, black.A(.3f), .1f, .6f, 4, 2, 3);
            Line(c, [Side + 104, Above - 96, Side + 90, Above - 132, Side + 118, Above - 176, Side + 100, Above - 222], 13, black.A(.26f), .1f, .6f, 9, 2, 3);
            // Whatever holds water has been passed along.
            foreach (var (x, half, high) in ((float, float, float)[])[(-268, 13, 20), (-238, 17, 9), (-206, 12, 19), (176, 17, 9), (212, 13, 20), (248, 16, 9)])
                At(c, Side + x, Above + 5, 1, () => Places.Furniture.Vat(c, 0, 0, half, high, Hex("#7FA0A6")));
        },
    };

    /// <summary>Only to what is painted.</summary>
    static void Stick(SKCanvas c, Action<SKCanvas> paint)
    {
        using var sticks = new SKPaint { BlendMode = SKBlendMode.SrcATop };
        c.SaveLayer(sticks);
        paint(c);
        c.Restore();
    }

    /// <summary>Flames have licked up the walls.</summary>
    static void Soot(SKCanvas c)
    {
        for (int i = 0; i < 9; i++)
        {
            float x = Side - 236 + i * 59, high = 70 + 74 * Hash(i * 5 + 2), half = 15 + 15 * Hash(i + 3);
            Fill(c, P($"{x - half},{Above + 4}! {x - half * 1.2f},{Above - high * .5f} {x - 5},{Above - high}! ")
                + P($"{x + half},{Above - high * .6f} {x + half * .8f},{Above + 4}!"), black.A(.8f), 5);
        }
        Oval(c, Side, Above - 146, 215, 40, black.A(.42f), 22);
    }

    /// <summary>Whoever came home from the dike leaned on the walls. It ends at the height of shoulders.</summary>
    static void Mud(SKCanvas c)
    {
        var mud = Hex("#6E4E30");
        string edge = string.Concat(Enumerable.Range(0, 26).Select(i => P($"{i * 25 - 10},{Above - 45 - 11 * Hash(i * 3 + 1)} ")));
        using (var smear = Sp(edge + P($"{Side * 2 + 20},{Above + 40}! -20,{Above + 40}!"), closed: true))
        using (var shade = Gradient(0, Above - 56, 0, Above + 24, mud.A(.62f), mud.A(.3f)))
        using (var paint = new SKPaint { Shader = shade, IsAntialias = true })
            c.DrawPath(smear, paint);
        Line(c, edge, 4.4f, mud.A(.55f), .02f, .02f, 3, .8f);
        for (int i = 0; i < 40; i++)
            Oval(c, Side * 2 * Hash(i), Above - 62 - 26 * Hash(i + 9) * Hash(i + 4), 1.5f + 2.4f * Hash(i + 2), 1.6f + 2 * Hash(i + 5), mud.A(.6f));
    }
}
