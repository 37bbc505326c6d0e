namespace Songfeng.Art.Brush;

public static partial class Ink
{
    /// <summary>
    /// The brush line: a filled band along a path whose width follows the pressure of the hand.
    /// </summary>
    /// <param name="head">The part of the length over which the stroke swells; 0 is a blunt end.</param>
    /// <param name="tail">The part over which it thins out.</param>
    public static SKPath Band(
        SKPath line, float w, float head = .18f, float tail = .35f, int seed = 1, float wobble = .35f, float minw = .12f,
        float belly = 0, float vary = .2f)
    {
        using var band = new SKPathBuilder();
        using var measure = new SKPathMeasure(line, forceClosed: false);
        Span<SKPoint> edge = stackalloc SKPoint[2 * 501];
        do
        {
            float length = measure.Length;
            if (length < .5f)
                continue;
            int n = Math.Clamp((int)(length / Math.Clamp(w * .6f, 2.6f, 3.6f)), 14, 500);
            for (int i = 0; i <= n; i++)
            {
                float t = i / (float)n;
                measure.GetPositionAndTangent(t * length, out var p, out var along);
                float rise = head <= 0 ? 1 : MathF.Sin(Math.Min(1, t / head) * MathF.PI / 2),
                    fall = tail <= 0 ? 1 : MathF.Sin(Math.Min(1, (1 - t) / tail) * MathF.PI / 2);
                float pressure = minw + (1 - minw) * rise * fall + belly * MathF.Sin(t * MathF.PI);
                float half = w * .5f * pressure * (1 + vary * Noise1(t * length / (w * 5 + 12), seed));
                float off = wobble * Noise1(t * length / 17f, seed + 5);
                edge[i] = new(p.X - along.Y * (half + off), p.Y + along.X * (half + off));
                edge[2 * n + 1 - i] = new(p.X + along.Y * (half - off), p.Y - along.X * (half - off));
            }
            band.AddPoly(edge[..(2 * n + 2)], close: true);
        } while (measure.NextContour());
        return band.Detach();
    }

    public static void Line(
        SKCanvas c, SKPath p, float w, SKColor col, float head = .18f, float tail = .35f, int seed = 1, float wobble = .35f,
        float blur = 0, float belly = 0)
    {
        using var band = Band(p, w, head, tail, seed, wobble, .12f, belly);
        Fill(c, band, col, blur);
    }

    public static void Line(
        SKCanvas c, string pts, float w, SKColor col, float head = .18f, float tail = .35f, int seed = 1, float wobble = .35f,
        float blur = 0)
    {
        using var p = Sp(pts);
        Line(c, p, w, col, head, tail, seed, wobble, blur);
    }

    /// <summary>Through x, y, x, y, ...: for strokes that are drawn by the thousand.</summary>
    public static void Line(
        SKCanvas c, ReadOnlySpan<float> xy, float w, SKColor col, float head = .18f, float tail = .35f, int seed = 1,
        float wobble = .35f, float blur = 0)
    {
        using var p = Curve(xy);
        Line(c, p, w, col, head, tail, seed, wobble, blur);
    }

    /// <summary>The contour of a shape, thick and thin in turn.</summary>
    public static void Outline(SKCanvas c, SKPath p, float w, SKColor col, int seed = 1, float vary = .5f)
    {
        using var band = Band(p, w, 0, 0, seed, .5f, 1, 0, vary);
        Fill(c, band, col);
    }

    /// <summary>Where light comes from on this canvas: above left, however it is turned or mirrored.</summary>
    public static SKPoint LightOn(SKCanvas c) => c.TotalMatrix.TryInvert(out var back) ? Norm(back.MapVector(-.67f, -.74f)) : default;

    /// <summary>
    /// The contour of a shape, or the open part of one, that stands in the light: a hair's breadth towards it, and swelling on the far side.
    /// </summary>
    /// <param name="light">Where it comes from, one unit long.</param>
    public static void Contour(SKCanvas c, SKPath p, float w, SKColor col, SKPoint light, int seed = 3)
    {
        const float Lit = .42f, Shaded = 1.58f;
        using var measure = new SKPathMeasure(p, forceClosed: false);
        float length = measure.Length;
        if (length < .5f)
            return;
        int n = Math.Clamp((int)(length / 2.6f), 14, 250);
        Span<SKPoint> at = stackalloc SKPoint[n + 1], to = stackalloc SKPoint[n + 1], edge = stackalloc SKPoint[2 * n + 2];
        float area = 0; // its sign tells on which side the shape lies
        for (int i = 0; i <= n; i++)
        {
            measure.GetPositionAndTangent(i / (float)n * length, out at[i], out to[i]);
            area += at[Math.Max(0, i - 1)].X * at[i].Y - at[i].X * at[Math.Max(0, i - 1)].Y;
        }
        area += at[n].X * at[0].Y - at[0].X * at[n].Y;
        float outwards = area > 0 ? 1 : -1;
        for (int i = 0; i <= n; i++)
        {
            float away = -outwards * (to[i].Y * light.X - to[i].X * light.Y),
                half = w * .5f * (Lit + (Shaded - Lit) * (away + 1) / 2) * (1 + .25f * Noise1(i * .3f, seed));
            edge[i] = new(at[i].X - to[i].Y * half, at[i].Y + to[i].X * half);
            edge[2 * n + 1 - i] = new(at[i].X + to[i].Y * half, at[i].Y - to[i].X * half);
        }
        using var band = Poly(edge, closed: true);
        Fill(c, band, col);
    }

    /// <summary>
    /// A big stroke with a half-dry brush: from <paramref name="dry"/> (0 to 1 of its length) on, bristles leave bare
    /// paper between them.
    /// </summary>
    public static void DryLine(SKCanvas c, SKPath line, float w, SKColor col, float head, float tail, float dry, int seed)
    {
        using var band = Band(line, w, head, tail, seed, w * .02f, .38f, 0, .16f);
        var box = band.Bounds;
        box.Inflate(4, 4);
        c.SaveLayer(box, null);
        Fill(c, band, col);
        using var measure = new SKPathMeasure(line, forceClosed: false);
        int bristles = (int)(w / 3.2f);
        Span<SKPoint> gap = stackalloc SKPoint[15];
        using var bare = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeCap = SKStrokeCap.Round,
            BlendMode = SKBlendMode.DstOut,
        };
        for (int i = 0; i < bristles; i++)
        {
            if (Hash(seed * 5 + i) < .25f)
                continue;
            float side = ((i + .5f) / bristles - .5f) * w * .94f,
                from = dry + .4f * Hash(seed * 31 + i * 7),
                to = from + .12f + .4f * Hash(seed * 17 + i * 3);
            for (int q = 0; q < gap.Length; q++)
            {
                float t = Math.Min(1, from + (to - from) * q / (gap.Length - 1f));
                measure.GetPositionAndTangent(t * measure.Length, out var p, out var along);
                float off = side * (1 - .3f * t) + .35f * Noise1(q * .25f, seed + i);
                gap[q] = new(p.X - along.Y * off, p.Y + along.X * off);
            }
            bare.StrokeWidth = .5f + 1.5f * Hash(seed + i * 11);
            bare.Color = SKColors.Black.A(.55f + .45f * Hash(i + seed));
            using var path = Poly(gap, closed: false);
            c.DrawPath(path, bare);
        }
        c.Restore();
    }
}
