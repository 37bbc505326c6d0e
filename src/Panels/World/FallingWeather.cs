using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>Rain in thin strokes and snow in flakes, as a painter puts them over a picture: they don't move.</summary>
public sealed class FallingWeather : Graphic
{
    const int Strokes = 340, Flakes = 420;

    static readonly SKColor rain = new(0x504E6470), snow = new(0xD8FFFFFF);

    Weather weather;

    public Weather Weather { get => weather; set => Set(ref weather, value); }

    protected override void Draw(in Pen pen)
    {
        if (weather == Weather.Rainy)
        {
            var paint = pen.Paint(rain);
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = 1.6f * pen.Scale;
            paint.StrokeCap = SKStrokeCap.Round;
            for (int i = 0; i < Strokes; i++)
            {
                var from = Spot(i, pen.Box);
                float length = (26 + i % 7 * 7) * pen.Scale;
                pen.Canvas.DrawLine(from, new(from.X - length * .22f, from.Y + length), paint);
            }
        }
        else if (weather == Weather.Snow)
        {
            var paint = pen.Paint(snow);
            for (int i = 0; i < Flakes; i++)
                pen.Canvas.DrawCircle(Spot(i, pen.Box), (1.6f + i % 5 * .8f) * pen.Scale, paint);
        }
    }

    /// <summary>Even over the picture, and without rows: the steps of two numbers that never meet.</summary>
    static SKPoint Spot(int index, SKRect box) =>
        new(box.Left + index * .7548777f % 1 * box.Width, box.Top + index * .5698403f % 1 * box.Height);
}
