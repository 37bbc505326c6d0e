namespace Songfeng.Art.Controls;

using static Songfeng.Art.Brush.Palette;

/// <summary>What the interface is written on: mounted paintings, notes, lacquer and silk.</summary>
static class Sheets
{
    const float Band = 18;

    static readonly SKColor shade = Hex("#1E1710");
    static readonly Lazy<SKImage> silk = new(WeaveSilk);

    /// <summary>A large panel: a painting mounted on silk.</summary>
    public static void Panel(SKCanvas c, SKRect r, int seed)
    {
        Shadow(c, r, 16, 10, .45f);
        Silk(c, r);
        Frame(c, r, 2.4f, Hex("#1F2628"));
        r.Inflate(-Band, -Band);
        Frame(c, Grown(r, 4), 1.8f, Gold);
        using (var dark = new SKPaint { Color = Black.A(.4f), MaskFilter = Blur(4) })
            c.DrawRect(r, dark);
        Paper(c, r, Palette.Paper, Mix(Palette.Paper, PaperDeep, .45f));
        Fret(c, Grown(r, -9), 17, Hex("#A8936A").A(.75f));
    }

    /// <summary>A lacquered board for a title, hung over an upper edge.</summary>
    public static void Board(SKCanvas c, SKRect r, int seed)
    {
        Shadow(c, r, 8, 6, .5f, 6);
        using (var lacquer = Gradient(0, r.Top, 0, r.Bottom, Hex("#4A372C"), Lacquer, Hex("#241D19")))
        using (var paint = new SKPaint { IsAntialias = true, Shader = lacquer })
            c.DrawRoundRect(r, 5, 5, paint);
        c.Save();
        c.ClipRect(r);
        for (int i = 0; i < 9; i++)
        {
            float y = r.Top + i * r.Height / 9;
            Line(c, P($"{r.Left},{y + 5} {r.MidX},{y + 2 + 5 * Hash(i)} {r.Right},{y + 6}"), 1.6f, Hex("#8A6042").A(.28f), 0, 0, i, 1.5f);
        }
        c.Restore();
        Frame(c, r, 2.2f, Hex("#17110E"), 5);
        Frame(c, Grown(r, -6), 1.6f, Gold, 2);
        Spot(c, r.Left + 17, r.MidY, 3.4f, GoldLight);
        Spot(c, r.Right - 17, r.MidY, 3.4f, GoldLight);
    }

    /// <summary>A small sheet of paper with a brushed edge: lists, the log, menus.</summary>
    public static void Note(SKCanvas c, SKRect r, int seed)
    {
        Shadow(c, r, 9, 5, .34f);
        using var plain = RectPath(r, 5);
        using var edge = Rough(plain, 11, 1.5f, seed);
        c.Save();
        c.ClipPath(edge, SKClipOperation.Intersect, antialias: true);
        Paper(c, r, PaperLight, Palette.Paper);
        c.Restore();
        Outline(c, edge, 2.6f, Black.A(.8f), seed, .55f);
    }

    /// <summary>Joins the lower edge of a note, and points to whoever says what stands on it.</summary>
    public static void Tail(SKCanvas c, SKRect r, int seed)
    {
        string left = P($"{r.Left + 2},{r.Top + 3} {r.MidX - 5},{r.Top + 8} {r.MidX - 3},{r.Bottom}");
        string right = P($"{r.Right - 2},{r.Top + 3} {r.MidX + 6},{r.Top + 8} {r.MidX - 3},{r.Bottom}");
        Fill(c, P($"{r.Left + 2},{r.Top}! {r.MidX - 5},{r.Top + 8} {r.MidX - 3},{r.Bottom}! {r.MidX + 6},{r.Top + 8} {r.Right - 2},{r.Top}!"), Palette.Paper);
        Line(c, left, 2.8f, Black.A(.85f), 0, 0, seed);
        Line(c, right, 2.8f, Black.A(.85f), 0, 0, seed + 1);
    }

    /// <summary>The note with date and hour, hung from the upper edge of the screen on two red cords.</summary>
    public static void Clock(SKCanvas c, SKRect r, int seed)
    {
        foreach (float x in (float[])[r.Left + 15, r.Right - 15])
            Line(c, P($"{x},{r.Top - 18} {x + 1},{r.Top - 6} {x},{r.Top + 12}"), 4, Cinnabar, .02f, .02f, seed);
        Note(c, r, seed);
        foreach (float x in (float[])[r.Left + 15, r.Right - 15])
        {
            Spot(c, x, r.Top + 11, 5, Black);
            Spot(c, x, r.Top + 11, 3, Gold);
        }
    }

    public static void Tooltip(SKCanvas c, SKRect r, int seed)
    {
        Shadow(c, r, 14, 9, .55f);
        Note(c, r, seed);
        Frame(c, Grown(r, -8), 1.6f, Gold, 3);
    }

    /// <summary>The silk along the upper edge of the screen, hemmed with gold.</summary>
    public static void TopBar(SKCanvas c, SKRect r, int seed)
    {
        Shadow(c, r, 6, 3, .4f);
        Silk(c, r);
        using (var dusk = Gradient(0, r.Top, 0, r.Bottom, Hex("#1C2A38").A(.62f), Hex("#1C2A38").A(.30f)))
        using (var paint = new SKPaint { Shader = dusk })
            c.DrawRect(r, paint);
        using var hem = new SKPaint { Color = Gold };
        c.DrawRect(new(r.Left, r.Bottom - 5, r.Right, r.Bottom - 3), hem);
        hem.Color = Hex("#17110E");
        c.DrawRect(new(r.Left, r.Bottom - 3, r.Right, r.Bottom), hem);
    }

    public static void Paper(SKCanvas c, SKRect r, SKColor top, SKColor bottom)
    {
        using (var light = Gradient(0, r.Top, 0, r.Bottom, top, bottom))
        using (var paint = new SKPaint { Shader = light })
            c.DrawRect(r, paint);
        Texture(c, r, PaperTex);
    }

    public static void Shadow(SKCanvas c, SKRect r, float blur, float drop, float alpha, float round = 4)
    {
        var soft = Blur(blur);
        using var paint = new SKPaint { IsAntialias = true, Color = shade.A(alpha), MaskFilter = soft };
        r.Offset(0, drop);
        c.DrawRoundRect(r, round, round, paint);
    }

    /// <summary>The shadow of a cut-out shape.</summary>
    public static void Shadow(SKCanvas c, SKPath shape, float blur, float right, float down, float alpha)
    {
        var soft = Blur(blur);
        using var paint = new SKPaint { IsAntialias = true, Color = shade.A(alpha), MaskFilter = soft };
        c.Save();
        c.Translate(right, down);
        c.DrawPath(shape, paint);
        c.Restore();
    }

    public static void Frame(SKCanvas c, SKRect r, float width, SKColor colour, float round = 0)
    {
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, Color = colour };
        c.DrawRoundRect(r, round, round, paint);
    }

    public static SKRect Grown(SKRect r, float by)
    {
        r.Inflate(by, by);
        return r;
    }

    public static void Silk(SKCanvas c, SKRect r)
    {
        var corner = SKMatrix.CreateTranslation(r.Left, r.Top);
        using var shader = silk.Value.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, corner);
        using var paint = new SKPaint { Shader = shader };
        c.DrawRect(r, paint);
    }

    /// <summary>One tile of the border: lozenges with a small gold flower on every crossing.</summary>
    static SKImage WeaveSilk()
    {
        const float size = 24, half = size / 2;
        using var surface = SKSurface.Create(new SKImageInfo((int)size, (int)size, SKColorType.Bgra8888, SKAlphaType.Premul));
        var c = surface.Canvas;
        c.Clear(Brocade);
        using var thread = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1.1f, Color = Hex("#8FA3A1").A(.42f) };
        c.DrawLine(0, half, half, 0, thread);
        c.DrawLine(half, 0, size, half, thread);
        c.DrawLine(size, half, half, size, thread);
        c.DrawLine(half, size, 0, half, thread);
        foreach (var (x, y) in ((float, float)[])[(half, half), (0, 0), (size, 0), (0, size), (size, size)])
            for (int i = 0; i < 4; i++)
                Spot(c, x + MathF.Cos(i * MathF.PI / 2) * 2.6f, y + MathF.Sin(i * MathF.PI / 2) * 2.6f, 1.5f, Gold.A(.62f));
        return surface.Snapshot();
    }

    /// <summary>A line inside the paper with one turn of the key pattern in every corner.</summary>
    static void Fret(SKCanvas c, SKRect r, float s, SKColor colour)
    {
        using var path = new SKPathBuilder();
        foreach (var (x, y, a, b) in ((float, float, int, int)[])
                 [(r.Left, r.Top, 1, 1), (r.Right, r.Top, -1, 1), (r.Right, r.Bottom, -1, -1), (r.Left, r.Bottom, 1, -1)])
        {
            path.MoveTo(x + a * s * 1.9f, y);
            path.LineTo(x + a * s, y);
            path.LineTo(x + a * s, y + b * s);
            path.LineTo(x, y + b * s);
            path.LineTo(x, y + b * s * 1.9f);
            path.AddRect(new SKRect(x, y, x + a * s * .62f, y + b * s * .62f).Standardized);
        }
        float run = s * 1.9f;
        foreach (float y in (float[])[r.Top, r.Bottom])
        {
            path.MoveTo(r.Left + run, y);
            path.LineTo(r.Right - run, y);
        }
        foreach (float x in (float[])[r.Left, r.Right])
        {
            path.MoveTo(x, r.Top + run);
            path.LineTo(x, r.Bottom - run);
        }
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1.8f, Color = colour };
        using var line = path.Detach();
        c.DrawPath(line, paint);
    }
}
