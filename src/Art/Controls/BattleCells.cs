namespace Songfeng.Art.Controls;

using static Songfeng.Art.Brush.Palette;

/// <summary>
/// What lies on the ground of a fight: a brushed ring around the feet of whoever acts or is meant. "cell_seal_0" and "1" carry the first
/// character of a name, by the side on which he fights, and "cell_wait" how long a move rests.
/// </summary>
static class BattleCells
{
    const float Width = 104, Height = 40, Bleed = 4, Disc = 28;

    public static PictureTable Pictures { get; } = new()
    {
        { "cell_acting", Width, Height, c => Ring(c, Hex("#D9A441"), 5.4f), Bleed },
        { "cell_target", Width, Height, c => Ring(c, Cinnabar, 6), Bleed },
        { "cell_wait", 60, 60, c => Spot(c, 30, 30, 30, Black.A(.82f)), Bleed },
        { "cell_seal_0", Disc, Disc, OwnSeal, Bleed },
        { "cell_seal_1", Disc, Disc, OtherSeal, Bleed },
    };

    /// <summary>One stroke that doesn't quite come back to its beginning.</summary>
    static void Ring(SKCanvas c, SKColor colour, float width)
    {
        const float Inset = 6;
        using (var inside = OvalPath(Width / 2, Height / 2, Width / 2 - Inset, Height / 2 - Inset))
            Fill(c, inside, colour.A(.16f));
        const int Points = 28;
        float[] stroke = new float[2 * Points];
        for (int i = 0; i < Points; i++)
        {
            var (sin, cos) = MathF.SinCos(2.2f + i * 6.1f / (Points - 1));
            (stroke[2 * i], stroke[2 * i + 1]) = (Width / 2 + (Width / 2 - Inset) * cos, Height / 2 + (Height / 2 - Inset) * sin);
        }
        Line(c, stroke, width, colour, .1f, .6f, 7);
    }

    static void OwnSeal(SKCanvas c)
    {
        Spot(c, Disc / 2, Disc / 2, Disc / 2, Black);
        Spot(c, Disc / 2, Disc / 2, Disc / 2 - 2, Teal);
    }

    /// <summary>Whoever doesn't tell red from green knows them by their corners.</summary>
    static void OtherSeal(SKCanvas c)
    {
        Fill(c, "1,1! 27,1! 27,27! 1,27!", Black);
        Fill(c, "3,3! 25,3! 25,25! 3,25!", Cinnabar);
    }
}
