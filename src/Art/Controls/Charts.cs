namespace Songfeng.Art.Controls;

using static Songfeng.Art.Brush.Palette;

/// <summary>The grounds of charts; the widgets draw the values over them.</summary>
static class Charts
{
    const int Axes = 6, Rings = 6;

    // Where the first axis and the innermost ring lie, as the widget has them too.
    const float FirstAxis = 30, Innermost = .3f;

    /// <summary>Six axes and the rings across them.</summary>
    public static void Radar(SKCanvas c, SKRect r, int seed)
    {
        float radius = MathF.Min(r.Width, r.Height) / 2;
        using var rim = Ring(1);
        Wash(c, rim, Hex("#EFE4CB"), .25f, 10, .4f);
        using var thread = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1.3f, Color = Hex("#A8936A").A(.7f) };
        for (int i = 0; i < Rings - 1; i++)
        {
            using var ring = Ring(Innermost + i * (1 - Innermost) / (Rings - 1));
            c.DrawPath(ring, thread);
        }
        for (int i = 0; i < Axes; i++)
            c.DrawLine(new(r.MidX, r.MidY), Corner(i, 1), thread);
        Outline(c, rim, 3, Black.A(.85f), seed, .5f);

        SKPath Ring(float part) => Poly([.. Enumerable.Range(0, Axes).Select(i => Corner(i, part))], closed: true);

        SKPoint Corner(int i, float part)
        {
            var (sin, cos) = MathF.SinCos((i * 360f / Axes + FirstAxis) * MathF.PI / 180);
            return new(r.MidX + radius * part * sin, r.MidY - radius * part * cos);
        }
    }
}
