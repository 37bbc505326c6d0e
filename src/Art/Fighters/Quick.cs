using System.Numerics;

namespace Songfeng.Art.Fighters;

/// <summary>
/// A quicker brush for small figures that are painted by the hundred. Shapes are laid on ink that shows around them, more on
/// the side away from the light: the line swells and thins, and pieces of one cloth melt together.
/// </summary>
static class Quick
{
    public static readonly SKColor Ink = Hex("#26221E"), Steel = Hex("#D9E0DF"), Wood = Hex("#8F5F3B"),
        Red = Hex("#B23A28"), Gold = Hex("#C9A24E"), Linen = Hex("#F4EEE0"), Leather = Hex("#6B4630");

    const float Line = 2.5f;

    /// <summary>Pieces of one colour with a common contour.</summary>
    public static void Lay(SKCanvas c, SKColor colour, params ReadOnlySpan<Piece> pieces)
    {
        var box = pieces[0].Path.Bounds;
        for (int i = 1; i < pieces.Length; i++)
            box.Union(pieces[i].Path.Bounds);
        using var light = Light(colour, new(box.Left, box.Top), new(box.Right, box.Bottom));
        Lay(c, light, pieces);
    }

    public static SKShader Light(SKColor colour, Vector2 from, Vector2 to) =>
        Gradient(from.X, from.Y, to.X, to.Y, Mix(colour, SKColors.White, .17f), colour, Mix(colour, Ink, .24f));

    public static void Lay(SKCanvas c, SKShader light, params ReadOnlySpan<Piece> pieces)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Ink, StrokeWidth = Line, StrokeJoin = SKStrokeJoin.Round };
        c.Save();
        c.Translate(.35f, .45f);
        foreach (var piece in pieces)
        {
            // Drawing a wider piece is cheaper than a stroke around it.
            paint.Style = piece.Around is null ? SKPaintStyle.Stroke : SKPaintStyle.Fill;
            c.DrawPath(piece.Around ?? piece.Path, paint);
        }
        c.Restore();
        paint.Style = SKPaintStyle.Fill;
        paint.Shader = light;
        foreach (var piece in pieces)
            c.DrawPath(piece.Path, paint);
    }

    /// <summary>A closed shape through points; <paramref name="corners"/> has a letter for each, "x" for a corner.</summary>
    public static Piece Shape(string corners, params ReadOnlySpan<Vector2> points)
    {
        var at = new SKPoint[points.Length];
        var sharp = new bool[points.Length];
        for (int i = 0; i < at.Length; i++)
        {
            at[i] = new(points[i].X, points[i].Y);
            sharp[i] = corners[i] == 'x';
        }
        return new(Spline(at, sharp, closed: true), null);
    }

    /// <summary>A limb: round ends, and a width at every joint.</summary>
    public static Piece Tube(ReadOnlySpan<Vector2> points, ReadOnlySpan<float> widths, float line = Line)
    {
        return new(Path(points, widths, 0), Path(points, widths, line));

        static SKPath Path(ReadOnlySpan<Vector2> points, ReadOnlySpan<float> widths, float more)
        {
            using var path = new SKPathBuilder();
            for (int i = 0; i < points.Length; i++)
            {
                var p = points[i];
                float r = (widths[i] + more) / 2;
                path.AddOval(new(p.X - r, p.Y - r, p.X + r, p.Y + r), SKPathDirection.CounterClockwise);
                if (i == 0 || points[i] == points[i - 1])
                    continue;
                var q = points[i - 1];
                float s = (widths[i - 1] + more) / 2;
                var along = Vector2.Normalize(p - q);
                var side = new Vector2(-along.Y, along.X);
                path.AddPoly([Point(q + side * s), Point(p + side * r), Point(p - side * r), Point(q - side * s)], close: true);
            }
            return path.Detach();
        }
    }

    /// <summary>Hair and cloth that bend softly: a band with round ends.</summary>
    public static Piece Bow(Vector2 a, Vector2 b, Vector2 c, float from, float middle, float to, float line = Line)
    {
        return new(Path(0), Path(line));

        SKPath Path(float more)
        {
            const int Parts = 7;
            Span<SKPoint> edge = stackalloc SKPoint[2 * Parts + 4];
            var bend = b * 2 - (a + c) / 2;
            for (int i = 0; i <= Parts; i++)
            {
                float t = i / (float)Parts, u = 1 - t;
                var along = (bend - a) * u + (c - bend) * t;
                along = along == default ? new(0, 1) : Vector2.Normalize(along);
                var half = new Vector2(-along.Y, along.X) * ((from * u * u + (middle * 2 - (from + to) / 2) * 2 * u * t + to * t * t + more) / 2);
                var at = a * u * u + bend * 2 * u * t + c * t * t;
                edge[i] = Point(at + half);
                edge[2 * Parts + 2 - i] = Point(at - half);
                if (i == Parts)
                    edge[Parts + 1] = Point(at + along * half.Length());
                if (i == 0)
                    edge[2 * Parts + 3] = Point(at - along * half.Length());
            }
            return Poly(edge, closed: true);
        }
    }

    /// <summary>A plain stroke with round ends, for folds, cords and whatever is thinner than a contour.</summary>
    public static void Stroke(SKCanvas c, SKColor colour, float width, params ReadOnlySpan<Vector2> points)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(Point(points[0]));
        if (points.Length == 3)
            builder.QuadTo(Point(points[1] * 2 - (points[0] + points[2]) / 2), Point(points[2]));
        else
            foreach (var p in points[1..])
                builder.LineTo(Point(p));
        using var path = builder.Detach();
        using var paint = new SKPaint
        {
            IsAntialias = true, Color = colour, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        c.DrawPath(path, paint);
    }

    /// <summary>A cord or blade: a stroke on a wider one of ink.</summary>
    public static void Rod(SKCanvas c, SKColor colour, float width, params ReadOnlySpan<Vector2> points)
    {
        Stroke(c, Ink, width + 2.4f, points);
        Stroke(c, colour, width, points);
    }

    /// <summary>A thin wedge away from a point.</summary>
    public static void Ray(SKCanvas c, Vector2 from, Vector2 to, float width, SKColor colour)
    {
        var along = Vector2.Normalize(to - from);
        var side = new Vector2(-along.Y, along.X) * width / 2;
        using var ray = Poly([Point(from), Point(Vector2.Lerp(from, to, .3f) + side), Point(to), Point(Vector2.Lerp(from, to, .3f) - side)], closed: true);
        Brush.Ink.Fill(c, ray, colour);
    }

    public static void Dot(SKCanvas c, Vector2 p, float r, SKColor colour)
    {
        Spot(c, p.X + .2f, p.Y + .3f, r + 1.2f, Ink);
        Spot(c, p.X, p.Y, r, colour);
    }

    public static SKPoint Point(Vector2 p) => new(p.X, p.Y);
}

/// <summary>A shape, and the same a line wider where that is cheap to tell.</summary>
readonly record struct Piece(SKPath Path, SKPath? Around) : IDisposable
{
    public void Dispose()
    {
        Path.Dispose();
        Around?.Dispose();
    }
}
