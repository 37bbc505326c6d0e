namespace Songfeng.Art.Controls;

using static Songfeng.Art.Brush.Palette;

/// <summary>What is set and filled in: ticks, switches, fields, sliders, scroll bars.</summary>
static class Fields
{
    /// <summary>A tick is one red stroke that leaves its box.</summary>
    public static void Check(SKCanvas c, SKRect r, int seed, State state)
    {
        using var box = RectPath(r, 4);
        Fill(c, box, state == State.Hover ? Hex("#FFF3DC") : PaperLight);
        Outline(c, box, 2.4f, state switch { State.Disabled => Faint, State.Hover => Cinnabar, _ => Black }, seed, .5f);
        if (state == State.Selected)
            Line(c, P($"{r.Left + 5},{r.Top + 15} {r.Left + 13},{r.Top + 27} {r.Left + 36},{r.Top - 5}"), 7, Cinnabar, .25f, .5f, 2, .6f);
    }

    /// <summary>A square of a ledger that is stamped or not; the widget writes the number on it, and may stamp once more.</summary>
    public static void Stamp(SKCanvas c, SKRect r, int seed, State state)
    {
        using var even = RectPath(Sheets.Grown(r, -3), 5);
        using var stone = Rough(even, 6, 1.1f, seed);
        if (state == State.Selected)
        {
            Fill(c, stone, Mix(Ochre, Hex("#D29A54"), .1f));
            using var worn = Tile(GrainTile, PaperLight, .24f, seed, 1.3f);
            using var paint = new SKPaint { IsAntialias = true, Shader = worn };
            c.DrawPath(stone, paint);
        }
        else if (state == State.Disabled)
            Line(c, [r.MidX - 8, r.MidY + 1, r.MidX, r.MidY - 1, r.MidX + 8, r.MidY], 3, Faint.A(.55f), .2f, .4f, seed);
        else
        {
            Fill(c, stone, PaperLight.A(state == State.Normal ? .5f : 1));
            Outline(c, even, state == State.Normal ? 1.5f : 2.8f, state == State.Normal ? Rule : Cinnabar, seed, .5f);
        }
    }

    public static void Switch(SKCanvas c, SKRect r, int seed, State state)
    {
        bool on = state == State.Selected;
        using var groove = RectPath(r, r.Height / 2);
        Fill(c, groove, on ? Hex("#B4523C") : state == State.Hover ? Hex("#DACCAB") : Hex("#CDBF9F"));
        Outline(c, groove, 2.4f, Black.A(state == State.Disabled ? .4f : .85f), 3, .4f);
        Jade(c, on ? r.Right - 16 : r.Left + 16, r.MidY, 13, hot: false);
    }

    public static void Bead(SKCanvas c, SKRect r, int seed, State state) => Jade(c, r.MidX, r.MidY, 15, state is State.Hover or State.Pressed);

    public static void Input(SKCanvas c, SKRect r, int seed, State state)
    {
        using var field = RectPath(r, 4);
        Fill(c, field, state == State.Disabled ? Hex("#EDE4D0") : Hex("#FFFBF1"));
        c.Save();
        c.ClipPath(field);
        using (var rim = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 7, Color = Hex("#8A7350").A(.35f), MaskFilter = Blur(3) })
            c.DrawPath(field, rim);
        c.Restore();
        bool focus = state is State.Selected or State.Hover;
        Outline(c, field, focus ? 3 : 2.2f, focus ? Cinnabar : Soft, 3, .4f);
    }

    /// <summary>A button with the arrow that opens a list.</summary>
    public static void Dropdown(SKCanvas c, SKRect r, int seed, State state)
    {
        Buttons.Plain(c, r, seed, state == State.Selected ? State.Hover : state);
        Marks.Arrow(c, SKRect.Create(r.Right - 38, r.MidY - 12 + (state == State.Pressed ? 3 : 0), 24, 24), seed);
    }

    /// <summary>The thumb of a scroll bar: a bamboo stick with its joints.</summary>
    public static void Bamboo(SKCanvas c, SKRect r, int seed, State state)
    {
        bool hot = state is State.Hover or State.Pressed;
        using (var round = Gradient(r.Left, 0, r.Right, 0, Hex("#7E9A62"), hot ? Hex("#CFDFA6") : Hex("#B9CB8E"), Hex("#6B8550")))
        using (var paint = new SKPaint { IsAntialias = true, Shader = round })
            c.DrawRoundRect(r, 5, 5, paint);
        Sheets.Frame(c, r, 1.8f, Black.A(.85f), 5);
        int joints = Math.Max(1, (int)(r.Height / 46));
        using var joint = new SKPaint { IsAntialias = true };
        for (int i = 1; i <= joints; i++)
        {
            float y = r.Top + r.Height * i / (joints + 1);
            joint.Color = Hex("#4F6638");
            joint.StrokeWidth = 2.4f;
            c.DrawLine(r.Left - 1, y, r.Right + 1, y, joint);
            joint.Color = Hex("#DCE6B8");
            joint.StrokeWidth = 1.4f;
            c.DrawLine(r.Left + 1, y + 2, r.Right - 1, y + 2, joint);
        }
    }

    public static void ScrollTrack(SKCanvas c, SKRect r, int seed) =>
        Line(c, P($"{r.MidX},{r.Top} {r.MidX + 1},{r.MidY} {r.MidX},{r.Bottom}"), 2.6f, Soft.A(.55f), .02f, .02f);

    public static void SliderTrack(SKCanvas c, SKRect r, int seed) =>
        Line(c, P($"{r.Left},{r.MidY} {r.MidX},{r.MidY + 1} {r.Right},{r.MidY}"), 7, Hex("#B9A883"), .02f, .02f);

    public static void SliderFill(SKCanvas c, SKRect r, int seed) =>
        Line(c, P($"{r.Left},{r.MidY} {r.MidX},{r.MidY + .6f} {r.Right},{r.MidY}"), 8, Cinnabar, .05f, .02f, 3, .8f);

    static void Jade(SKCanvas c, float x, float y, float radius, bool hot)
    {
        using (var light = SKShader.CreateRadialGradient(new(x - radius / 3, y - radius * .4f), radius * 1.33f,
                   [SKColors.White, hot ? Hex("#D5E8D0") : Hex("#BFD6C0"), hot ? Hex("#93B79A") : Hex("#7FA488")], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { IsAntialias = true, Shader = light })
            c.DrawCircle(x, y, radius, paint);
        using var rim = OvalPath(x, y, radius, radius);
        Outline(c, rim, 2.6f, Black, 3, .4f);
    }
}
