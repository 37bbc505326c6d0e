using System.Globalization;

namespace Songfeng.Art.Brush;

public static partial class Ink
{
    /// <summary>Writes numbers into a string of points the same way in every country.</summary>
    public static string P(FormattableString f) => FormattableString.Invariant(f);

    /// <summary>A smooth curve through "x,y x,y! ..."; "!" after a point makes it a corner.</summary>
    public static SKPath Sp(string pts, bool closed = false)
    {
        var points = new List<SKPoint>();
        var corners = new List<bool>();
        var rest = pts.AsSpan();
        foreach (var range in rest.SplitAny(' ', '\n'))
        {
            var word = rest[range].Trim();
            if (word.IsEmpty)
                continue;
            bool corner = word[^1] == '!';
            if (corner)
                word = word[..^1];
            int comma = word.IndexOf(',');
            points.Add(new(Number(word[..comma]), Number(word[(comma + 1)..])));
            corners.Add(corner);
        }
        return Spline(points, corners, closed);

        static float Number(ReadOnlySpan<char> s) => float.Parse(s, CultureInfo.InvariantCulture);
    }

    /// <summary>A smooth curve through x, y, x, y, ...</summary>
    public static SKPath Curve(params ReadOnlySpan<float> xy)
    {
        var points = new SKPoint[xy.Length / 2];
        for (int i = 0; i < points.Length; i++)
            points[i] = new(xy[i * 2], xy[i * 2 + 1]);
        return Spline(points, null, closed: false);
    }

    public static SKPath Spline(IList<SKPoint> points, IList<bool>? corner, bool closed)
    {
        using var path = new SKPathBuilder();
        int n = points.Count;
        path.MoveTo(points[0]);
        int segments = closed ? n : n - 1;
        for (int i = 0; i < segments; i++)
        {
            SKPoint p0 = points[At(i - 1)], p1 = points[At(i)], p2 = points[At(i + 1)], p3 = points[At(i + 2)];
            float d = Dist(p1, p2), before = Dist(p0, p1), after = Dist(p2, p3);
            SKPoint t1 = IsCorner(i) ? default : Tangent(p0, p1, p2, before, d),
                t2 = IsCorner(i + 1) ? default : Tangent(p1, p2, p3, d, after);
            float k = d / 3f;
            path.CubicTo(p1.X + t1.X * k, p1.Y + t1.Y * k, p2.X - t2.X * k, p2.Y - t2.Y * k, p2.X, p2.Y);
        }
        if (closed)
            path.Close();
        return path.Detach();

        int At(int i) => closed ? (i + n) % n : Math.Clamp(i, 0, n - 1);
        bool IsCorner(int i) => corner is not null && corner[At(i)];
    }

    /// <summary>Weighted by the distances to the neighbours, so that uneven points don't overshoot.</summary>
    static SKPoint Tangent(SKPoint a, SKPoint b, SKPoint c, float ab, float bc)
    {
        if (ab < 1e-3f)
            return Norm(c - b);
        if (bc < 1e-3f)
            return Norm(b - a);
        SKPoint u = Norm(b - a), v = Norm(c - b);
        float w = bc / (ab + bc);
        return new(u.X * w + v.X * (1 - w), u.Y * w + v.Y * (1 - w));
    }

    public static SKPoint Norm(SKPoint p)
    {
        float l = MathF.Sqrt(p.X * p.X + p.Y * p.Y);
        return l < 1e-4f ? default : new(p.X / l, p.Y / l);
    }

    public static float Dist(SKPoint a, SKPoint b) => MathF.Sqrt((a.X - b.X) * (a.X - b.X) + (a.Y - b.Y) * (a.Y - b.Y));

    /// <summary>Straight lines through the points.</summary>
    public static SKPath Poly(ReadOnlySpan<SKPoint> points, bool closed)
    {
        using var path = new SKPathBuilder();
        path.AddPoly(points, closed);
        return path.Detach();
    }

    public static SKPath RectPath(SKRect r, float round = 0)
    {
        using var path = new SKPathBuilder();
        path.AddRoundRect(r, round, round);
        return path.Detach();
    }

    public static SKPath OvalPath(float x, float y, float rx, float ry)
    {
        using var path = new SKPathBuilder();
        path.AddOval(new(x - rx, y - ry, x + rx, y + ry));
        return path.Detach();
    }

    /// <summary>The shape with a jagged edge, for paper, buttons and seals.</summary>
    public static SKPath Rough(SKPath p, float seg, float dev, int seed = 0)
    {
        using var tear = SKPathEffect.CreateDiscrete(seg, dev, (uint)seed);
        using var paint = new SKPaint { PathEffect = tear };
        return paint.GetFillPath(p)!;
    }

    /// <summary>Draws with (0, 0) moved to a place, then turned, sized and, with <paramref name="sx"/> -1, mirrored.</summary>
    public static void At(SKCanvas c, float x, float y, float s, Action draw, float sx = 1, float deg = 0)
    {
        c.Save();
        c.Translate(x, y);
        if (deg != 0)
            c.RotateDegrees(deg);
        c.Scale(s * sx, s);
        draw();
        c.Restore();
    }
}
