using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>What flies off the iron under the hammer, the whiter the farther.</summary>
public sealed class ForgeSparks() : Burst(Lasts)
{
    const int Most = 110;
    const float Lasts = .9f, Tail = .03f, Gravity = 1700, Fastest = 1500;

    static readonly SKColor white = new(0xFFFFF6DC), gold = new(0xFFFFC557), red = new(0xFFE0571E);

    Vector2 from;

    /// <param name="place">From the upper left corner, y downwards.</param>
    /// <param name="strength">A good blow has more than the heat of its iron.</param>
    public void Fly(Vector2 place, float strength)
    {
        from = place;
        Begin(strength);
    }

    protected override void DrawFlying(in Pen pen)
    {
        int count = (int)(Most * Math.Min(1, .2f + Strength));
        for (int i = 0; i < count; i++)
        {
            // Even over all directions and speeds, and without rows: the steps of numbers that never meet.
            float turn = i * .7548777f % 1, speed = i * .5698403f % 1, life = Lasts * (.35f + .65f * (i * .3819660f % 1));
            if (Age >= life)
                continue;
            float angle = MathF.PI * (.06f + .88f * turn), force = Fastest * (.25f + .75f * speed) * (.5f + .5f * Strength);
            var way = new Vector2(MathF.Cos(angle), -MathF.Sin(angle)) * force;
            float old = Age / life;
            var paint = pen.Paint((old < .3f ? white : old < .65f ? gold : red).WithAlpha((byte)(255 * (1 - old * old))));
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = (2 + 3 * (1 - old) * (i % 3 == 0 ? 1 : .5f)) * pen.Scale;
            paint.StrokeCap = SKStrokeCap.Round;
            pen.Canvas.DrawLine(At(pen, way, Math.Max(0, Age - Tail)), At(pen, way, Age), paint);
        }
    }

    SKPoint At(in Pen pen, Vector2 way, float time)
    {
        var point = from + way * time + new Vector2(0, Gravity * time * time / 2);
        return new(pen.Box.Left + point.X * pen.Scale, pen.Box.Top + point.Y * pen.Scale);
    }
}
