namespace Songfeng.Art.Controls;

using static Songfeng.Art.Brush.Palette;

/// <summary>What the brush adds to a list: chosen rows, rules, headings, slots for things.</summary>
static class Marks
{
    const float Rim = 6;

    /// <summary>The chosen row: a dry stroke and a red bar at its left.</summary>
    public static void RowSelected(SKCanvas c, SKRect r, int seed)
    {
        Swash(c, r, Hex("#C9552F").A(.26f), seed, 4, 40);
        using var paint = new SKPaint { IsAntialias = true, Color = Cinnabar };
        c.DrawRoundRect(SKRect.Create(r.Left, r.Top + 3, Rim, r.Height - 6), 2, 2, paint);
    }

    public static void RowHover(SKCanvas c, SKRect r, int seed) => Swash(c, r, Hex("#B98A3A").A(.18f), seed, 4, 40);

    /// <summary>A dry brush: bristles with ragged ends.</summary>
    public static void Swash(SKCanvas c, SKRect r, SKColor colour, int seed, float raggedLeft = 10, float raggedRight = 46)
    {
        using (var layer = new SKPaint { Color = SKColors.White.WithAlpha(colour.Alpha) })
            c.SaveLayer(Sheets.Grown(r, 10), layer);
        int bristles = Math.Max(3, (int)(r.Height / 2.1f));
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = colour.WithAlpha(255),
            StrokeCap = SKStrokeCap.Round,
            StrokeWidth = r.Height / bristles * 1.75f,
        };
        for (int i = 0; i < bristles; i++)
        {
            float t = (i + .5f) / bristles, y = r.Top + r.Height * t, bulge = MathF.Sin(t * MathF.PI);
            float x0 = r.Left + raggedLeft * (1 - bulge) + raggedLeft * Hash(seed * 7 + i);
            float x1 = r.Right - raggedRight * (.15f * (1 - bulge) + .85f * Hash(seed * 13 + i * 3));
            c.DrawLine(x0, y, x1, y, paint);
            if (Hash(seed + i * 5) <= .45f)
                continue;
            float gap = 8 + 16 * Hash(i + seed);
            c.DrawLine(x1 + gap * .5f, y, MathF.Min(r.Right, x1 + gap * 1.5f), y, paint);
        }
        c.Restore();
    }

    /// <summary>A red stroke under a title.</summary>
    public static void Underline(SKCanvas c, SKRect r, int seed) => Swash(c, r, Cinnabar.A(.85f), seed, 6, 60);

    public static void Divider(SKCanvas c, SKRect r, int seed) =>
        Line(c, P($"{r.Left},{r.MidY} {r.MidX},{r.MidY + 1} {r.Right},{r.MidY}"), 2.4f, Hex("#A8936A").A(.8f), .3f, .3f, seed, .6f);

    /// <summary>The mark before the heading of a section, and the rule under it.</summary>
    public static void Heading(SKCanvas c, SKRect r, int seed)
    {
        using (var paint = new SKPaint { IsAntialias = true, Color = Cinnabar })
            c.DrawRoundRect(SKRect.Create(r.Left, r.Top + 3, 7, r.Height - 12), 2, 2, paint);
        Divider(c, new(r.Left, r.Bottom - 4, r.Right, r.Bottom), seed);
    }

    /// <summary>The place of a thing: tint and rim tell its quality.</summary>
    public static void Slot(SKCanvas c, SKRect r, int seed, int quality)
    {
        var rim = quality == 0 ? Hex("#8A7D69") : Quality[quality];
        using var plain = RectPath(r, 5);
        using var shape = Rough(plain, 12, 1, seed + quality);
        c.Save();
        c.ClipPath(shape, SKClipOperation.Intersect, antialias: true);
        Sheets.Paper(c, r, PaperLight, Mix(Paper, rim, quality == 0 ? .05f : .16f));
        using (var tint = SKShader.CreateRadialGradient(new(r.MidX, r.MidY), r.Width * .75f, [rim.A(0), rim.A(quality == 0 ? .06f : .34f)],
            SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = tint })
            c.DrawRect(r, paint);
        c.Restore();
        Outline(c, shape, quality == 0 ? 2.2f : 3.2f, rim, seed, .5f);
    }

    public static void SlotSelected(SKCanvas c, SKRect r, int seed)
    {
        using var plain = RectPath(Sheets.Grown(r, 2), 6);
        using var shape = Rough(plain, 12, 1.2f, seed);
        Outline(c, shape, 5, Cinnabar, seed, .6f);
    }

    /// <summary>Lies over a square picture of a head.</summary>
    public static void HeadFrame(SKCanvas c, SKRect r, int seed, bool on)
    {
        float line = MathF.Max(2.2f, r.Width / 36) + (on ? 1.6f : 0);
        using var edge = RectPath(Sheets.Grown(r, -line / 2), 5);
        Outline(c, edge, line, on ? Cinnabar : Black, seed, .4f);
    }

    /// <summary>Around a large portrait: an ink line, and a gold one outside of it.</summary>
    public static void PortraitFrame(SKCanvas c, SKRect r, int seed)
    {
        Sheets.Frame(c, Sheets.Grown(r, 8), 1.8f, Gold);
        using var edge = RectPath(Sheets.Grown(r, -1), 2);
        Outline(c, edge, 5, Black, seed, .5f);
    }

    public static readonly (string Name, SKColor Colour)[] ChipColours =
        [("green", Malachite), ("red", Cinnabar), ("blue", Indigo), ("ochre", Ochre), ("plum", Plum), ("soft", Soft)];

    /// <summary>A trait or a promise: a few words in a ring of their colour.</summary>
    public static void Chip(SKCanvas c, SKRect r, int seed, SKColor colour)
    {
        using var ring = RectPath(Sheets.Grown(r, -1), r.Height / 2 - 1);
        Fill(c, ring, Mix(PaperLight, colour, .12f));
        Outline(c, ring, 2.6f, colour, seed, .5f);
    }

    /// <summary>A red seal that the widget writes on.</summary>
    public static void Seal(SKCanvas c, SKRect r, int seed)
    {
        using var even = RectPath(r, 5);
        using var stone = Rough(even, 5, 1.1f, seed);
        Fill(c, stone, Cinnabar);
        using var worn = Tile(GrainTile, PaperLight, .2f, seed, 1.3f);
        using var paint = new SKPaint { IsAntialias = true, Shader = worn };
        c.DrawPath(stone, paint);
    }

    /// <summary>An open ring on the ground around the one who is chosen.</summary>
    public static void Feet(SKCanvas c, SKRect r, int seed)
    {
        using var circle = new SKPathBuilder();
        circle.AddArc(r, 100, 350);
        using var ring = circle.Detach();
        Fill(c, ring, Cinnabar.A(.16f));
        Line(c, ring, 6, Cinnabar, .08f, .4f, seed, .8f);
    }

    /// <summary>The disc behind a number.</summary>
    public static void Badge(SKCanvas c, SKRect r, bool on) => Spot(c, r.MidX, r.MidY, r.Width / 2, on ? Cinnabar : Hex("#7D7160"));

    /// <summary>Points downwards; the widget turns it.</summary>
    public static void Arrow(SKCanvas c, SKRect r, int seed) =>
        At(c, r.MidX, r.MidY, r.Width / 24, () => Fill(c, "-10,-6! 0,-3 10,-7! 1,9!", Cinnabar));
}
