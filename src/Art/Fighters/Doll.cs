using System.Numerics;

namespace Songfeng.Art.Fighters;

/// <summary>Wood and clay have no joints: such a figure hops, and strikes with all of itself.</summary>
sealed class Doll(Action<SKCanvas> draw, float size) : Beast<Tilt>(movements)
{
    static readonly Tilt stands = default, lies = new(10, 4, 86);

    static readonly Dictionary<string, Movement<Tilt>> movements = new()
    {
        ["idle"] = Movement.Loop<Tilt>(0, 5, (0, stands), (4, new(0, 0, -2.4f)), (8, stands)),
        ["walk"] = Movement.Loop<Tilt>(0, 12, (0, new(0, 0, -5)), (2, new(0, 12, 4)), (4, new(0, 0, 5)), (6, new(0, 12, -4)), (8, new(0, 0, -5))),
        ["strike"] = Movement.Once<Tilt>((0, stands), (3, new(10, 2, 20)), new(5, new(-20, 6, -38), Lands: true), (7, new(-18, 0, -30)), (11, stands)),
        ["hurt"] = Movement.Once<Tilt>((0, stands), new(1, new(8, 0, 16), Lands: true), (3, new(9, 0, -8)), (7, stands)),
        ["fall"] = Movement.Once<Tilt>((0, stands), new(1, new(6, 4, 18), Lands: true), (4, new(8, 14, 50)), new(7, lies, Lands: true),
            (8, new(10, 9, 80)), (10, lies)),
        ["lie"] = Movement.Loop<Tilt>(0, 3, (0, lies), (4, lies)),
    };

    protected override float Size => size;

    protected override SKRect Box(in Tilt p)
    {
        var body = SKMatrix.CreateRotationDegrees(p.Turn).MapRect(new(-50, -108, 64, 14));
        body.Offset(p.X, -p.Rise);
        return new(MathF.Floor(body.Left), MathF.Floor(body.Top), MathF.Ceiling(body.Right), MathF.Ceiling(Math.Max(body.Bottom, 14)));
    }

    protected override Vector2 Front(in Tilt p)
    {
        var front = SKMatrix.CreateRotationDegrees(p.Turn).MapPoint(-18, -70);
        return new(p.X + front.X, front.Y - p.Rise);
    }

    protected override (float X, float Width) Shadow(in Tilt p) => p.Turn > 45 ? (50, 50) : (p.X, 26);

    protected override void Paint(SKCanvas c, in Tilt p, bool lands)
    {
        c.Save();
        c.Translate(p.X, -p.Rise);
        c.RotateDegrees(p.Turn);
        draw(c);
        c.Restore();
    }
}
