namespace Songfeng.Art.Controls;

using static Songfeng.Art.Brush.Palette;

/// <summary>What is pressed: buttons, tabs, tools, moves.</summary>
static class Buttons
{
    // The widget lifts its text as far.
    const float MoveLift = 12;

    static readonly SKColor grain = Hex("#8A7350");

    readonly record struct Look(SKColor Top, SKColor Bottom, SKColor Contour, float Line, bool Dark = false);

    static readonly Look[] plain =
    [
        new(PaperLight, Hex("#EFE3CA"), Black, 2.8f),
        new(Hex("#FFF9EA"), Hex("#F6DFC0"), Cinnabar, 2.8f),
        new(Hex("#D9C7A2"), Hex("#E6D7B8"), Black, 2.8f),
        new(Hex("#EDE4D0"), Hex("#E6DBC3"), Hex("#B7A98D"), 1.8f),
        new(Hex("#3A342E"), Hex("#28231F"), Black, 2.8f, Dark: true),
    ];

    static readonly Look[] main =
    [
        new(Hex("#B8452F"), Hex("#9A3222"), Hex("#5E1D13"), 2.8f, Dark: true),
        new(Hex("#C9543B"), Hex("#AC3C29"), Hex("#5E1D13"), 3.2f, Dark: true),
        new(Hex("#8E2E1F"), Hex("#A13826"), Hex("#4A160E"), 2.8f, Dark: true),
        new(Hex("#D9B9A6"), Hex("#CFAE9B"), Hex("#B08E7E"), 1.8f),
        new(Hex("#B8452F"), Hex("#9A3222"), Hex("#5E1D13"), 2.8f, Dark: true),
    ];

    public static void Plain(SKCanvas c, SKRect r, int seed, State state) => Draw(c, r, seed, state, plain[(int)state]);

    public static void Main(SKCanvas c, SKRect r, int seed, State state) => Draw(c, r, seed, state, main[(int)state]);

    /// <summary>A paper tongue over a list; the chosen one joins the sheet below.</summary>
    public static void Tab(SKCanvas c, SKRect r, int seed, State state)
    {
        bool on = state == State.Selected;
        using var shape = Sp(
            P($"{r.Left},{r.Bottom}! {r.Left + 4},{r.Top + 8} {r.Left + 14},{r.Top}! {r.Right - 14},{r.Top}! {r.Right - 4},{r.Top + 8} {r.Right},{r.Bottom}!"),
            closed: true);
        Fill(c, shape, on ? PaperLight : state == State.Hover ? Hex("#E9D9B6") : Hex("#D5C6A4"));
        Grain(c, shape, r, grain, .15f, seed);
        Outline(c, shape, on ? 3 : 2.2f, Black.A(on ? .9f : .6f), seed, .5f);
        if (!on)
            return;
        using var paper = new SKPaint { Color = PaperLight };
        c.DrawRect(r.Left + 3, r.Bottom - 3, r.Width - 6, 6, paper);
    }

    /// <summary>The index slip of a book, at the side of a page.</summary>
    public static void Slip(SKCanvas c, SKRect r, int seed, State state)
    {
        using var shape = Sp(P($"{r.Left},{r.Top}! {r.Right - 16},{r.Top}! {r.Right - 3},{r.Top + 12} ")
            + P($"{r.Right - 3},{r.Bottom - 12} {r.Right - 16},{r.Bottom}! {r.Left},{r.Bottom}!"), closed: true);
        Sheets.Shadow(c, shape, 5, 2, 5, .4f);
        Fill(c, shape, state switch { State.Selected => Cinnabar, State.Hover => Hex("#F3DDBB"), _ => Hex("#DCCDAB") });
        Grain(c, shape, r, state == State.Selected ? SKColors.White : grain, .15f, seed);
        Outline(c, shape, 2.6f, Black, seed, .5f);
    }

    /// <summary>A bamboo slip on which the name of a move is written downwards, bound with two red threads.</summary>
    public static void Move(SKCanvas c, SKRect r, int seed, State state)
    {
        bool off = state == State.Disabled, hot = state is State.Hover or State.Selected;
        if (state == State.Hover)
            r.Offset(0, -MoveLift);
        var (left, middle, right) = off ? (Hex("#B9B09A"), Hex("#CFC7B2"), Hex("#AFA690"))
            : hot ? (Hex("#E3C27C"), Hex("#F8E6B4"), Hex("#D9B26A"))
            : (Hex("#C7A668"), Hex("#E9D3A0"), Hex("#BC9A5C"));
        using var shape = RectPath(r, 7);
        Sheets.Shadow(c, shape, 6, 0, 5, .4f);
        using (var round = Gradient(r.Left, 0, r.Right, 0, left, middle, right))
        using (var paint = new SKPaint { IsAntialias = true, Shader = round })
            c.DrawPath(shape, paint);
        c.Save();
        c.ClipPath(shape, SKClipOperation.Intersect, antialias: true);
        for (int i = 0; i < 9; i++)
        {
            float x = r.Left + 4 + i * r.Width / 9;
            Line(c, P($"{x},{r.Top} {x + 1 + 3 * Hash(i)},{r.MidY} {x},{r.Bottom}"), 1.3f, Hex("#7A5A2E").A(.28f), 0, 0, i, 1);
        }
        c.Restore();
        Outline(c, shape, hot ? 4 : 3, hot ? Cinnabar : Black.A(off ? .55f : .9f), seed, .5f);
        foreach (float y in (float[])[r.Top + 16, r.Bottom - 16])
            Line(c, P($"{r.Left - 5},{y} {r.MidX},{y + 2} {r.Right + 5},{y}"), 4.6f, off ? Hex("#8A7A70") : Hex("#8E3426"), 0, 0, 3);
    }

    /// <summary>A board on a post that tells where a path leads.</summary>
    public static void Sign(SKCanvas c, SKRect r, int seed, State state)
    {
        Oval(c, r.MidX, r.Bottom + 23, 34, 6, Black.A(.26f), 4);
        Line(c, [r.MidX, r.Top + 6, r.MidX + 1, r.Bottom + 22], 11, Black, 0, 0);
        Line(c, [r.MidX, r.Top + 6, r.MidX + 1, r.Bottom + 22], 7, Hex("#8A5A38"), 0, 0);
        Board(c, r, seed, state);
    }

    /// <summary>The same for a path that leads behind the houses, where no post finds ground: it hangs on cords.</summary>
    public static void FarSign(SKCanvas c, SKRect r, int seed, State state) => Board(c, r, seed, state);

    public static void Cord(SKCanvas c, SKRect r, int seed) =>
        Line(c, [r.MidX, r.Top, r.MidX + 1.4f, r.Top + r.Height * .4f, r.MidX, r.Bottom], 3.6f, Hex("#6E4B35"), 0, .02f, seed);

    static void Board(SKCanvas c, SKRect r, int seed, State state)
    {
        bool hot = state is State.Hover or State.Pressed or State.Selected;
        using var plain = RectPath(r, 4);
        using var board = Rough(plain, 14, 1.6f, seed);
        Sheets.Shadow(c, board, 4, 0, 4, .34f);
        using (var light = Gradient(0, r.Top, 0, r.Bottom, Hex(hot ? "#F8E6B4" : "#ECD9AA"), Hex(hot ? "#E3C27C" : "#CDAE72")))
        using (var paint = new SKPaint { IsAntialias = true, Shader = light })
            c.DrawPath(board, paint);
        for (int i = 1; i < 5; i++)
            Line(c, [r.Left + 5, r.Top + r.Height * i / 5, r.MidX, r.Top + r.Height * i / 5 + 3 * Hash(seed + i), r.Right - 5, r.Top + r.Height * i / 5],
                1.4f, Hex("#7A5A2E").A(.3f), .1f, .1f, i, 1);
        Outline(c, board, hot ? 3.6f : 2.8f, hot ? Cinnabar : Black, seed, .6f);
        Spot(c, r.Left + 9, r.MidY, 2.6f, Black.A(.7f));
        Spot(c, r.Right - 9, r.MidY, 2.6f, Black.A(.7f));
    }

    /// <summary>A paper disc in one open stroke of the brush; the widget puts its icon on it.</summary>
    public static void Tool(SKCanvas c, SKRect r, int seed, State state)
    {
        float x = r.MidX, y = r.MidY + (state == State.Pressed ? 3 : 0);
        bool hot = state is State.Hover or State.Pressed or State.Selected;
        if (state != State.Pressed)
            Spot(c, x, y + 6, 52, Hex("#1E1710").A(.35f), 7);
        using (var light = SKShader.CreateRadialGradient(new(x, y - 14), 66, [Hex("#FFFBF0"), hot ? Hex("#F3D3AE") : Hex("#E6D8B8")], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { IsAntialias = true, Shader = light })
            c.DrawCircle(x, y, 52, paint);
        using var ring = Sp(P($"{x - 30},{y + 44} {x - 54},{y + 6} {x - 42},{y - 36} {x},{y - 53} {x + 42},")
            + P($"{y - 35} {x + 54},{y + 4} {x + 38},{y + 40} {x + 2},{y + 54} {x - 28},{y + 48}"));
        Line(c, ring, 10, state == State.Disabled ? Faint.A(.6f) : hot ? Cinnabar : Black.A(.88f), .06f, .5f, 4, 1.2f);
    }

    /// <summary>A red seal with two strokes across.</summary>
    public static void Close(SKCanvas c, SKRect r, int seed, State state)
    {
        float x = r.MidX, y = r.MidY + (state == State.Pressed ? 2 : 0);
        Seal(c, "　", x - 22, y - 22, 33, state switch { State.Hover => Hex("#C95540"), State.Disabled => Hex("#8F8371"), _ => Cinnabar });
        Line(c, P($"{x - 10},{y - 10} {x + 12},{y + 12}"), 5.5f, PaperLight, .15f, .3f, 2);
        Line(c, P($"{x + 11},{y - 11} {x - 11},{y + 11}"), 5.5f, PaperLight, .15f, .3f, 4);
    }

    static void Draw(SKCanvas c, SKRect r, int seed, State state, in Look look)
    {
        if (state == State.Pressed)
            r.Offset(0, 3);
        using var plain = RectPath(r, 6);
        using var shape = Rough(plain, 10, 1.5f, seed);
        if (state is not (State.Disabled or State.Pressed))
            Sheets.Shadow(c, shape, 3.5f, 0, 4, .32f);
        using (var light = Gradient(0, r.Top, 0, r.Bottom, look.Top, look.Bottom))
        using (var paint = new SKPaint { IsAntialias = true, Shader = light })
            c.DrawPath(shape, paint);
        Grain(c, shape, r, look.Dark ? SKColors.White : grain, .14f, seed);
        Outline(c, shape, look.Line, look.Contour, seed, .6f);
    }

    static void Grain(SKCanvas c, SKPath shape, SKRect r, SKColor colour, float alpha, int seed)
    {
        c.Save();
        c.ClipPath(shape);
        using var tile = Tile(GrainTile, colour, alpha, seed);
        using var paint = new SKPaint { Shader = tile };
        c.DrawRect(r, paint);
        c.Restore();
    }
}
