namespace Songfeng.Art.Towns;

/// <summary>So high the great water stood, at the same line all over town. Nobody has washed it off: they are proud of it.</summary>
static class HighWater
{
    const float Everywhere = 52;

    /// <summary>On a wall that stands on the ground.</summary>
    /// <param name="high">Less for houses that are painted small.</param>
    /// <param name="seen">Less where somebody has tried to wash it off all the same.</param>
    public static void Mark(SKCanvas c, float left, float right, float high = Everywhere, float seen = 1)
    {
        if (c.Told.Manner.Silt is not { } silt || right - left < 4)
            return;
        string line = P($"{left},{1 - high} {left * .6f + right * .4f},{-1.5f - high} {left * .3f + right * .7f},{2 - high} {right},{-high}");
        using (var stain = Sp(line + P($" {right},{-high}! {right},0! {left},0! {left},{1 - high}!"), closed: true))
        using (var soaked = new SKPaint { IsAntialias = true, Color = Mix(SKColors.White, silt, seen), BlendMode = SKBlendMode.Multiply })
            c.DrawPath(stain, soaked);
        Line(c, line, high / 13, Mix(silt, InkC, .45f), 0, 0, (int)left + 400);
    }
}
