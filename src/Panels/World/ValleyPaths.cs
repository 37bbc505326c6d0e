using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>Stepping stones from one place of the valley to the others.</summary>
public sealed class ValleyPaths : Graphic
{
    const float Step = 19, AtHome = 118, AtPlace = 92, Length = 10, Width = 6;

    static readonly SKColor stone = new(0xB0A08868);

    /// <summary>Where the ways begin, then where they end; canvas units from the top middle.</summary>
    public Vector2[] Places { get; init; } = [];

    protected override void Draw(in Pen pen)
    {
        var paint = pen.Paint(stone);
        for (int place = 1; place < Places.Length; place++)
        {
            var way = Places[place] - Places[0];
            float length = way.Length(), turn = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
            for (float at = AtHome; at < length - AtPlace; at += Step)
            {
                var spot = Places[0] + way * (at / length);
                // No two stones lie alike.
                float wobble = MathF.Sin(spot.X * 1.7f + spot.Y * 2.3f);
                pen.Canvas.Save();
                pen.Canvas.Translate(pen.Box.MidX + spot.X * pen.Scale, pen.Box.Top + (spot.Y + wobble * 2) * pen.Scale);
                pen.Canvas.RotateDegrees(turn + wobble * 14);
                pen.Canvas.Scale(pen.Scale);
                pen.Canvas.DrawOval(0, 0, (Length + wobble * 1.6f) / 2, Width / 2, paint);
                pen.Canvas.Restore();
            }
        }
    }
}
