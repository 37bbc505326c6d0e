using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>Whoever isn't to be looked at fades into the colour of the ground, as distant things do. Nothing behind him shines through.</summary>
sealed class Haze(SKColor ground)
{
    /// <summary>Each step draws him anew.</summary>
    const int Steps = 5;
    const float Thickest = .6f;

    readonly SKColorFilter[] steps = [.. Enumerable.Range(1, Steps).Select(step =>
        SKColorFilter.CreateBlendMode(ground.WithAlpha((byte)(255 * Thickest * step / Steps)), SKBlendMode.SrcATop))];

    /// <param name="depth">0 where he is seen as he is, 1 where only his outline is left.</param>
    public SKColorFilter? At(float depth) => (int)MathF.Round(depth * Steps) is > 0 and var step ? steps[step - 1] : null;
}
