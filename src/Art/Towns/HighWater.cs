namespace Songfeng.Art.Towns;

/// <summary>So high the great water stood, at the same line all over town. Nobody has washed it off: they are proud of it.</summary>
static class HighWater
{
    const float At = -52;

    /// <summary>On a wall that stands on the ground.</summary>
    public static void Mark(SKCanvas c, float left, float right, float foot = 0)
    {
        if (c.Told.Manner.Silt is not { } silt || right - left < 4)
            return;
        string line = P($"{left},{At + 1} {left * .6f + right * .4f},{At - 1.5f} {left * .3f + right * .7f},{At + 2} {right},{At}");
        using (var stain = Sp(line + P($" {right},{At}! {right},{foot}! {left},{foot}! {left},{At + 1}!"), closed: true))
        using (var soaked = new SKPaint { IsAntialias = true, Color = silt, BlendMode = SKBlendMode.Multiply })
            c.DrawPath(stain, soaked);
        Line(c, line, 4, Mix(silt, InkC, .45f), 0, 0, (int)left + 400);
    }
}
