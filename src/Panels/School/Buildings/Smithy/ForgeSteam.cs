/*
 * Draws the steam cloud as 34 copies of one soft disc. Rise restarts the clock kept by Burst,
 * which then calls DrawFlying until Lasts has passed. Each puff's place, size and timing follow
 * from its index alone, so nothing is stored per puff.
 */
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>Water on hot iron: a white cloud that rises and is gone.</summary>
public sealed class ForgeSteam() : Burst(Lasts)
{
    const int Puffs = 34, Disc = 64;
    const float Lasts = 1.1f, Rises = 300;

    /// <summary>
    /// Made at the first puff drawn, then shared by later frames and instances.
    /// </summary>
    static readonly Lazy<SKImage> puff = new(static () =>
    {
        SKColor white = new(0xFFF4EFE6);
        using var surface = SKSurface.Create(new SKImageInfo(Disc * 2, Disc * 2));
        using var soft = SKShader.CreateRadialGradient(new(Disc, Disc), Disc, [white, white.WithAlpha(110), white.WithAlpha(0)], [0, .45f, 1],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = soft };
        surface.Canvas.DrawPaint(paint);
        return surface.Snapshot();
    });

    public void Rise(float strength) => Begin(strength);

    protected override void DrawFlying(in Pen pen)
    {
        for (int i = 0; i < Puffs; i++)
        {
            // Even over the iron and in time, and without rows: the steps of numbers that never meet.
            float place = i * .7548777f % 1, own = i * .5698403f % 1, side = i * .3819660f % 1 - .5f;
            // Each puff lives two thirds of the whole time, shifted by own: at own 0 it runs from
            // 0 to about .73 s, near 1 from about .37 to 1.1 s, so none is cut off at Lasts.
            float old = Math.Clamp(Age / Lasts * 1.5f - .5f * own, 0, 1);
            if (old is 0 or 1)
                continue;
            float radius = (26 + 90 * old) * (.7f + .6f * own) * pen.Scale;
            float x = pen.Box.Left + (place + side * .16f * old) * pen.Box.Width, y = pen.Box.Bottom - (30 + Rises * old * (.45f + own * .7f)) * pen.Scale;
            float thick = (.35f + .65f * Strength) * (1 - old) * Math.Min(1, old * 7);
            pen.Canvas.DrawImage(puff.Value, SKRect.Create(x - radius, y - radius, radius * 2, radius * 2),
                new SKSamplingOptions(SKFilterMode.Linear), pen.Paint(SKColors.White.WithAlpha((byte)(120 * thick))));
        }
    }
}
