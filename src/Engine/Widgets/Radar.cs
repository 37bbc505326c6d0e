using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>A value on each of several axes, joined to a shape. Its ground is a picture that lies behind it.</summary>
public sealed class Radar : Graphic
{
    // In degrees clockwise from straight up.
    const float FirstAxis = 30;

    // The innermost ring of the ground: up to the first part of the scale values grow towards it faster than beyond, so
    // that small ones can still be told apart.
    const float Innermost = .3f, Middle = .1f;
    const int Rings = 6;

    float[] values = [];

    public Radar() => Color = new(0xFFA93A28);

    /// <summary>The value that lies on the outermost ring.</summary>
    public float Most { get; set; } = 10;

    /// <summary>Axis by axis, clockwise.</summary>
    public ReadOnlySpan<float> Values
    {
        get => values;
        set
        {
            values = value.ToArray();
            Changed();
        }
    }

    /// <summary>Values beyond the scale lie outside the ground.</summary>
    protected internal override float Bleed
    {
        get
        {
            float farthest = 1;
            foreach (float value in values)
                farthest = Math.Max(farthest, Reach(value));
            return 6 + (farthest - 1) * Math.Max(Rect.Width, Rect.Height) / 2;
        }
    }

    /// <summary>How far from the middle a value lies, in parts of the way to the outermost ring.</summary>
    public float Reach(float value)
    {
        float first = Most / Rings;
        return value <= first
            ? Middle + (Innermost - Middle) * Math.Max(0, value) / first
            : Innermost + (1 - Innermost) * (value - first) / (Most - first);
    }

    protected internal override void Draw(in Pen pen)
    {
        if (values.Length < 3)
            return;
        using var path = new SKPathBuilder();
        for (int i = 0; i < values.Length; i++)
            if (i == 0)
                path.MoveTo(Corner(pen.Box, i));
            else
                path.LineTo(Corner(pen.Box, i));
        path.Close();
        using var shape = path.Detach();
        pen.Canvas.DrawPath(shape, pen.Paint(Color.WithAlpha(92)));
        var line = pen.Paint(Color);
        line.Style = SKPaintStyle.Stroke;
        line.StrokeWidth = 3.2f * pen.Scale;
        line.StrokeJoin = SKStrokeJoin.Round;
        pen.Canvas.DrawPath(shape, line);
        for (int i = 0; i < values.Length; i++)
            pen.Canvas.DrawCircle(Corner(pen.Box, i), 4.6f * pen.Scale, pen.Paint(Color));
    }

    SKPoint Corner(SKRect box, int axis)
    {
        var (sin, cos) = MathF.SinCos((axis * 360f / values.Length + FirstAxis) * MathF.PI / 180);
        float radius = MathF.Min(box.Width, box.Height) / 2 * Reach(values[axis]);
        return new(box.MidX + radius * sin, box.MidY - radius * cos);
    }
}
