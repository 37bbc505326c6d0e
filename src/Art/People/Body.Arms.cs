namespace Songfeng.Art.People;

sealed partial class Body
{
    /// <summary>Where sleeves have ended so far and where their arms pointed, in pixels: hands follow them.</summary>
    readonly List<(SKPoint At, SKPoint Along)> wrists = [];

    /// <summary>Under a vest one sees the shirt.</summary>
    SKColor Sleeve => cut == "vest" ? Mix(linen, build.Trim, .14f) : Robe;

    /// <summary>Who works or fights binds them at the wrist.</summary>
    bool Bound => build.Outfit.Sleeve < 1;

    /// <summary>From the shoulders, (-13, -79) and (13, -79), to the wrists.</summary>
    public void Sleeves(string left, string right)
    {
        Arm(right, Mix(Sleeve, InkC, .1f));
        Arm(left, Sleeve);
    }

    /// <summary>One of them, over the face or on a table.</summary>
    public void Arm(string line) => Arm(line, Sleeve);

    /// <summary>
    /// A sleeve widens towards the wrist, and what is too wide hangs down there. It has no line at the shoulder, where it is one with the robe.
    /// </summary>
    void Arm(string line, SKColor colour)
    {
        const int Parts = 8;
        using var path = Sp(line);
        using var measure = new SKPathMeasure(path, forceClosed: false);
        if (measure.Length < 1)
            return;
        float slim = build.Woman ? .9f : 1, wrist = Bound ? 4.1f : 5.4f + build.Outfit.Sleeve * .1f;
        measure.GetPositionAndTangent(measure.Length, out var end, out var along);
        var below = Below();
        float level = along.X * below.Y - along.Y * below.X, ahead = Math.Max(0, along.X * below.X + along.Y * below.Y),
            hang = build.Outfit.Sleeve * (.3f + .7f * MathF.Abs(level)), side = level < 0 ? -1 : 1;
        var drop = new SKPoint((below.X - along.X * ahead * .6f) * hang, (below.Y - along.Y * ahead * .6f) * hang);

        List<SKPoint> above = [], under = [];
        for (int i = 0; i <= Parts; i++)
        {
            float t = i / (float)Parts, half = (5 + (wrist - 5) * t) * Math.Min(1, .5f + 2 * t) * slim * side, loose = Math.Clamp((t - .25f) / .75f, 0, 1);
            measure.GetPositionAndTangent(t * measure.Length, out var p, out var to);
            Add(above, new(p.X + to.Y * half, p.Y - to.X * half), to);
            Add(under, new(p.X - to.Y * half + drop.X * loose * loose, p.Y + to.X * half + drop.Y * loose * loose), to);
        }
        SKPoint upper = above[^1], lower = under[^1];
        under.Reverse();
        SKPoint[] edge = [.. above, .. under];
        var corners = new bool[edge.Length];
        corners[above.Count - 1] = corners[above.Count] = true;
        using var cloth = Spline(edge, corners, closed: true);
        using var contour = Spline(edge, corners, closed: false);
        Dye(cloth, colour);
        Canvas.Save();
        Canvas.ClipPath(cloth, SKClipOperation.Intersect, antialias: true);
        Crease(measure);
        Line(Canvas, [upper.X, upper.Y, lower.X, lower.Y], Bound ? 14 : 6, InkC.A(.75f), 0, 0);
        Line(Canvas, [upper.X, upper.Y, lower.X, lower.Y], Bound ? 13 : 5, Bound ? leather : Cuff, 0, 0);
        Canvas.Restore();
        Contour(Canvas, contour, Outlined, Edge(colour), Light);
        wrists.Add((Canvas.TotalMatrix.MapPoint(end), Canvas.TotalMatrix.MapVector(along)));

        // Inside a sharp bend the edge would run backwards.
        static void Add(List<SKPoint> edge, SKPoint p, SKPoint to)
        {
            if (edge.Count == 0 || (p.X - edge[^1].X) * to.X + (p.Y - edge[^1].Y) * to.Y > .5f)
                edge.Add(p);
        }
    }

    /// <summary>Cloth folds inside of the elbow.</summary>
    void Crease(SKPathMeasure arm)
    {
        arm.GetPosition(0, out var from);
        arm.GetPosition(arm.Length, out var to);
        arm.GetPositionAndTangent(arm.Length * .5f, out var elbow, out var along);
        var inwards = new SKPoint((from.X + to.X) / 2 - elbow.X, (from.Y + to.Y) / 2 - elbow.Y);
        if (inwards.Length < 3)
            return;
        inwards = Norm(inwards);
        foreach (float next in (float[])[-2.4f, 2.4f])
            Line(Canvas, [elbow.X + inwards.X * 6 + along.X * next * .4f, elbow.Y + inwards.Y * 6 + along.Y * next * .4f,
                elbow.X + inwards.X * 2 + along.X * next, elbow.Y + inwards.Y * 2 + along.Y * next,
                elbow.X - inwards.X * 1.5f + along.X * next * 2.4f, elbow.Y - inwards.Y * 1.5f + along.Y * next * 2.4f], 1.1f, InkC.A(.45f), .1f, .6f);
    }

    SKColor Cuff => IsMuddy ? Mix(build.Trim, mud, .7f) : Mix(build.Trim, linen, .2f);

    /// <summary>Towards the ground, as seen by whoever bends.</summary>
    SKPoint Below() => Canvas.TotalMatrix.TryInvert(out var back) ? Norm(back.MapVector(0, 1)) : new(0, 1);

    /// <summary>An open hand around this point, which goes on where the nearest sleeve ends.</summary>
    public void Hand(float x, float y) => Paint(HandShape.Open, x, y);

    /// <summary>One that holds something.</summary>
    public void Fist(float x, float y) => Paint(HandShape.Fist, x, y);

    /// <summary>One that points.</summary>
    public void Finger(float x, float y) => Paint(HandShape.Pointing, x, y);

    void Paint(HandShape hand, float x, float y)
    {
        const float palm = 4.6f, forearm = 22;
        var (degrees, thumb) = Turn(x, y);
        var skin = IsMuddy ? Mix(build.Skin, mud, .7f) : build.Skin;
        // Whoever reaches farther than his sleeve shows his wrist.
        if (wrists.Count > 0 && Canvas.TotalMatrix.TryInvert(out var back)
            && wrists.Select(wrist => back.MapPoint(wrist.At)).MinBy(at => Dist(at, new(x, y))) is var from && Dist(from, new(x, y)) is > palm and < forearm)
        {
            float width = build.Woman ? 4 : 4.8f;
            Line(Canvas, [from.X, from.Y, x, y], width + 2, Edge(skin), 0, 0);
            Line(Canvas, [from.X, from.Y, x, y], width, skin, 0, 0);
        }
        hand.Paint(Canvas, x, y, degrees, thumb, build.Woman, skin);
    }

    /// <summary>The degrees by which a hand is turned, and where its thumb is: up, or for one that hangs towards the body.</summary>
    (float Degrees, int Thumb) Turn(float x, float y)
    {
        if (wrists.Count == 0 || !Canvas.TotalMatrix.TryInvert(out var back))
            return (0, 1);
        var here = Canvas.TotalMatrix.MapPoint(x, y);
        var (at, along) = wrists.MinBy(wrist => Dist(wrist.At, here));
        SKPoint from = back.MapPoint(at), to = Norm(back.MapVector(along)), way = new(x - from.X, y - from.Y);
        // Half as the arm points, half to where the hand is.
        if (Dist(from, new(x, y)) is > 2 and < 12)
            to = Norm(Norm(way) + to);
        bool up = MathF.Abs(to.X) > .5f ? to.X > 0 : to.Y > 0 == x > pose.X;
        return (MathF.Atan2(to.Y, to.X) * 180 / MathF.PI, up ? 1 : -1);
    }
}
