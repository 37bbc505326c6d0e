using System.Numerics;

namespace Songfeng.Panels;

/// <summary>Dotted lines that sway a little, as feet make them.</summary>
public sealed class WorldRoads : Graphic
{
    const float Step = 13, AtPlace = 34;

    (Vector2 From, Vector2 To)[] lines = [];

    /// <summary>From the upper left corner.</summary>
    public (Vector2 From, Vector2 To)[] Lines
    {
        get => lines;
        set
        {
            lines = value;
            Changed();
        }
    }

    public float Thick { get; init; } = 1;

    protected override void Draw(in Pen pen)
    {
        var paint = pen.Paint(Color);
        foreach (var (from, to) in lines)
        {
            var way = to - from;
            float length = way.Length(), turn = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI, sway = MathF.Sin(from.X + to.Y) * length * .1f;
            var side = new Vector2(-way.Y, way.X) / length;
            for (float at = AtPlace; at < length - AtPlace; at += Step)
            {
                var spot = from + way * (at / length) + side * MathF.Sin(at / length * MathF.PI) * sway;
                pen.Canvas.Save();
                pen.Canvas.Translate(pen.Box.Left + spot.X * pen.Scale, pen.Box.Top + spot.Y * pen.Scale);
                pen.Canvas.RotateDegrees(turn);
                pen.Canvas.DrawOval(0, 0, 3.8f * Thick * pen.Scale, 2.1f * Thick * pen.Scale, paint);
                pen.Canvas.Restore();
            }
        }
    }
}
