using System.Collections.Concurrent;

namespace Songfeng.Art.Brush;

public static partial class Ink
{
    static readonly ConcurrentDictionary<float, SKMaskFilter> blurs = [];

    /// <summary>The colour with a part of its opacity.</summary>
    public static SKColor A(this SKColor c, float a) => c.WithAlpha((byte)Math.Clamp(a * c.Alpha, 0, 255));

    public static SKColor Mix(SKColor a, SKColor b, float t)
    {
        return new(Part(a.Red, b.Red), Part(a.Green, b.Green), Part(a.Blue, b.Blue), Part(a.Alpha, b.Alpha));

        byte Part(byte from, byte to) => (byte)(from + (to - from) * t);
    }

    public static SKColor Hex(string s) => SKColor.Parse(s);

    /// <summary>Softens what a paint draws. Kept: it belongs to everybody and is never disposed.</summary>
    public static SKMaskFilter? Blur(float sigma) =>
        sigma <= 0 ? null : blurs.GetOrAdd(MathF.Round(sigma, 2), s => SKMaskFilter.CreateBlur(SKBlurStyle.Normal, s));

    /// <summary>Evenly spaced colours from one point to another.</summary>
    public static SKShader Gradient(float x0, float y0, float x1, float y1, params SKColor[] colours) =>
        SKShader.CreateLinearGradient(new(x0, y0), new(x1, y1), colours, SKShaderTileMode.Clamp);
}
