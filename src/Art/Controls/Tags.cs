namespace Songfeng.Art.Controls;

using static Songfeng.Art.Brush.Palette;

/// <summary>Tags of wood that hang in the tree of research.</summary>
static class Tags
{
    public static void Plain(SKCanvas c, SKRect r, int seed) => Board(c, r, seed, Hex("#F8ECCD"), Hex("#E5CF9E"), Black);

    /// <summary>Nobody can learn it yet.</summary>
    public static void Locked(SKCanvas c, SKRect r, int seed) => Board(c, r, seed, Hex("#F1E9D5"), Hex("#E8DDC3"), Faint.A(.7f));

    /// <summary>Everybody knows it: lacquered, for golden letters.</summary>
    public static void Known(SKCanvas c, SKRect r, int seed) => Board(c, r, seed, Hex("#5C3F30"), Hex("#38271F"), Black);

    public static void Progress(SKCanvas c, SKRect r, int seed) => Bars.Fill(c, r, Hex("#D9A441").A(.8f));

    public static void Ring(SKCanvas c, SKRect r, int seed)
    {
        using var even = RectPath(Sheets.Grown(r, 6), 10);
        using var ring = Rough(even, 14, 1.4f, seed);
        Outline(c, ring, 5.4f, Cinnabar, seed, .6f);
    }

    static void Board(SKCanvas c, SKRect r, int seed, SKColor above, SKColor below, SKColor edge)
    {
        using var board = Sp(P($"{r.Left},{r.Top + 10}! {r.Left + 10},{r.Top}! {r.Right - 10},{r.Top}! {r.Right},{r.Top + 10}! ")
            + P($"{r.Right},{r.Bottom - 10}! {r.Right - 10},{r.Bottom}! {r.Left + 10},{r.Bottom}! {r.Left},{r.Bottom - 10}!"), closed: true);
        Sheets.Shadow(c, board, 4, 1, 4, edge == Black ? .34f : .1f);
        using (var light = Gradient(0, r.Top, 0, r.Bottom, above, below))
        using (var paint = new SKPaint { IsAntialias = true, Shader = light })
            c.DrawPath(board, paint);
        for (int i = 1; i < 4; i++)
            Line(c,
                [r.Left + 8, r.Top + r.Height * i / 4, r.MidX, r.Top + r.Height * i / 4 + 3 * (Hash(seed + i) - .5f), r.Right - 8, r.Top + r.Height * i / 4],
                1.4f, Black.A(.14f), .1f, .1f, i, 1);
        Outline(c, board, 2.8f, edge, seed, .5f);
    }
}
