using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>What flies off the iron under the hammer, the whiter the farther.</summary>
public sealed class ForgeSparks : Graphic
{
    const int Most = 110;
    const float Lasts = .9f, Tail = .03f, Gravity = 1700, Fastest = 1500;

    static readonly SKColor white = new(0xFFFFF6DC), gold = new(0xFFFFC557), red = new(0xFFE0571E);

    Vector2 from;
    float age = Lasts, strength;

    /// <param name="place">From the upper left corner, y downwards.</param>
    /// <param name="strength">0 for cold iron, 1 for white heat; a good blow has more.</param>
    public void Fly(Vector2 place, float strength) => (from, this.strength, age) = (place, strength, 0);

    protected override void OnUpdate()
    {
        if (age >= Lasts)
            return;
        age += Clock.UnscaledDelta;
        Changed();
    }

    protected override void Draw(in Pen pen)
    {
        if (age >= Lasts)
            return;
        int count = (int)(Most * Math.Min(1, .2f + strength));
        for (int i = 0; i < count; i++)
        {
            // Even over all directions and speeds, and without rows: the steps of numbers that never meet.
            float turn = i * .7548777f % 1, speed = i * .5698403f % 1, life = Lasts * (.35f + .65f * (i * .3819660f % 1));
            if (age >= life)
                continue;
            float angle = MathF.PI * (.06f + .88f * turn), force = Fastest * (.25f + .75f * speed) * (.5f + .5f * strength);
            var way = new Vector2(MathF.Cos(angle), -MathF.Sin(angle)) * force;
            float old = age / life;
            var paint = pen.Paint((old < .3f ? white : old < .65f ? gold : red).WithAlpha((byte)(255 * (1 - old * old))));
            (paint.Style, paint.StrokeWidth, paint.StrokeCap) = (SKPaintStyle.Stroke, (2 + 3 * (1 - old) * (i % 3 == 0 ? 1 : .5f)) * pen.Scale, SKStrokeCap.Round);
            pen.Canvas.DrawLine(At(pen, way, Math.Max(0, age - Tail)), At(pen, way, age), paint);
        }
    }

    SKPoint At(in Pen pen, Vector2 way, float time)
    {
        var point = from + way * time + new Vector2(0, Gravity * time * time / 2);
        return new(pen.Box.Left + point.X * pen.Scale, pen.Box.Top + point.Y * pen.Scale);
    }
}
