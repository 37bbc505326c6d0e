using System.Globalization;

namespace Songfeng.Art.Portraits;

/// <summary>What portraits need beyond the common brush.</summary>
static class Strokes
{
    public static void Within(SKCanvas c, SKPath p, Action draw)
    {
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, antialias: true);
        draw();
        c.Restore();
    }

    /// <summary>A soft oval of colour that fades to its edge: as good as a blur and many times faster.</summary>
    public static void Glow(SKCanvas c, float x, float y, float rx, float ry, SKColor col)
    {
        var shape = SKMatrix.CreateScaleTranslation(rx, ry, x, y);
        using var shader = SKShader.CreateRadialGradient(
            default, 1, [col, col.A(.62f), col.A(.2f), col.WithAlpha(0)], [0, .4f, .72f, 1], SKShaderTileMode.Clamp, shape);
        using var paint = new SKPaint { Shader = shader };
        c.DrawOval(x, y, rx, ry, paint);
    }

    /// <summary>A small round thing with rim and gleam: bead, stud, jewel.</summary>
    public static void Bead(SKCanvas c, float x, float y, float r, SKColor col)
    {
        Spot(c, x, y, r + 1.2f, Tones.Line);
        Spot(c, x, y, r, col);
        Spot(c, x - r * .3f, y - r * .3f, r * .3f, SKColors.White.A(.6f));
    }

    public static void Flower(SKCanvas c, float x, float y, float r, SKColor col)
    {
        for (int pass = 0; pass < 2; pass++)
            for (int i = 0; i < 5; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 1.2566f + .3f);
                Spot(c, x + cos * r * .62f, y + sin * r * .62f, r * .55f + (pass == 0 ? 1.2f : 0), pass == 0 ? Tones.Line : col);
            }
        Spot(c, x, y, r * .28f, Tones.Gold);
    }

    /// <summary>A line of one colour with an ink edge: ribbon, pin, cord.</summary>
    public static void Cord(SKCanvas c, string points, float w, SKColor col, float head = .05f, float tail = .1f)
    {
        using var path = Sp(points);
        Line(c, path, w + 2.4f, Tones.Line, head, tail);
        Line(c, path, w, col, head, tail);
    }

    /// <summary>A washed shape with an ink contour.</summary>
    public static void Piece(SKCanvas c, string points, SKColor col, float contour = 2.6f, Action? inside = null)
    {
        using var path = Sp(points, closed: true);
        Wash(c, path, col, .4f, 5, .25f);
        if (inside is not null)
            Within(c, path, inside);
        Outline(c, path, contour, Tones.Line);
    }

    /// <summary>
    /// Fine tapering strands between two guide lines of equally many points, drawn in one go for each tone.
    /// </summary>
    /// <param name="loose">How far the tips may end apart.</param>
    public static void Strands(
        SKCanvas c, ReadOnlySpan<SKColor> tones, string from, string to, int count, int seed, float w, float loose = 0)
    {
        const int Steps = 11;
        Span<SKPoint> a = stackalloc SKPoint[Steps + 1], b = stackalloc SKPoint[Steps + 1], edge = stackalloc SKPoint[2 * Steps + 2];
        Walk(from, a);
        Walk(to, b);
        for (int tone = 0; tone < tones.Length; tone++)
        {
            using var builder = new SKPathBuilder();
            for (int i = tone; i < count; i += tones.Length)
            {
                float u = (i + .5f + (Hash(seed * 97 + i) - .5f) * .9f) / count,
                    width = w * (.5f + Hash(seed * 31 + i * 3)) * .5f,
                    tip = loose * (Hash(i * 7 + seed) - .5f),
                    start = .16f * Hash(i * 13 + seed), end = 1 - .22f * Hash(i * 17 + seed);
                var last = At(a, b, u, start);
                for (int s = 0; s <= Steps; s++)
                {
                    float t = s / (float)Steps;
                    var p = At(a, b, u, start + (end - start) * t);
                    p.Y += tip * t * t;
                    var along = s == 0 ? Norm(At(a, b, u, start + .05f) - p) : Norm(p - last);
                    float half = width * (.15f + .85f * MathF.Sin(MathF.PI * MathF.Pow(t, .8f)));
                    edge[s] = new(p.X - along.Y * half, p.Y + along.X * half);
                    edge[2 * Steps + 1 - s] = new(p.X + along.Y * half, p.Y - along.X * half);
                    last = p;
                }
                builder.AddPoly(edge, close: true);
            }
            using var path = builder.Detach();
            Fill(c, path, tones[tone]);
        }

        static SKPoint At(ReadOnlySpan<SKPoint> a, ReadOnlySpan<SKPoint> b, float u, float t)
        {
            float place = Math.Clamp(t, 0, 1) * Steps;
            int i = Math.Min((int)place, Steps - 1);
            float f = place - i;
            SKPoint p = Between(a[i], a[i + 1], f), q = Between(b[i], b[i + 1], f);
            return Between(p, q, u);
        }
    }

    static SKPoint Between(SKPoint p, SKPoint q, float t) => new(p.X + (q.X - p.X) * t, p.Y + (q.Y - p.Y) * t);

    /// <summary>Evenly spaced steps along a smooth curve through the points.</summary>
    static void Walk(string points, Span<SKPoint> steps)
    {
        Span<SKPoint> p = stackalloc SKPoint[12];
        int n = 0;
        foreach (var range in points.AsSpan().Split(' '))
        {
            var word = points.AsSpan(range);
            int comma = word.IndexOf(',');
            p[n++] = new(float.Parse(word[..comma], CultureInfo.InvariantCulture), float.Parse(word[(comma + 1)..], CultureInfo.InvariantCulture));
        }
        for (int s = 0; s < steps.Length; s++)
        {
            float place = s / (steps.Length - 1f) * (n - 1);
            int i = Math.Min((int)place, n - 2);
            float t = place - i;
            SKPoint a = p[Math.Max(i - 1, 0)], b = p[i], d = p[i + 1], e = p[Math.Min(i + 2, n - 1)];
            steps[s] = new(Smooth(a.X, b.X, d.X, e.X, t), Smooth(a.Y, b.Y, d.Y, e.Y, t));
        }

        static float Smooth(float a, float b, float c, float d, float t) =>
            b + .5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
    }
}
