using Songfeng.Art.Portraits;

namespace Songfeng.Art.People;

/// <summary>The head of a portrait on the shoulders of a whole figure, whose middle is x 0.</summary>
static class Heads
{
    const float NeckX = 250, NeckY = 424;

    static readonly SKPath neckline = Sp(
        P($"0,0! 512,0! 512,{NeckY - 34}! {NeckX + 62},{NeckY - 34}! {NeckX},{NeckY + 74}! {NeckX - 62},{NeckY - 34}! 0,{NeckY - 34}!"), closed: true);

    /// <param name="scale">Of the portrait.</param>
    /// <param name="behind">Only the hair that hangs down the back; it comes before the body.</param>
    public static void Paint(SKCanvas c, Look look, float scale, float shoulders, bool behind)
    {
        c.Save();
        c.Translate(-NeckX * scale, shoulders - NeckY * scale);
        c.Scale(scale);
        foreach (var layer in PortraitLayers.Order)
        {
            if (layer == PortraitLayer.Cloth || layer == PortraitLayer.BackHair != behind)
                continue;
            c.Save();
            // The neck ends between the lapels, long hair on the chest or back.
            if (layer == PortraitLayer.Face)
                c.ClipPath(neckline, SKClipOperation.Intersect, antialias: true);
            else
                c.ClipRect(new(0, 0, PortraitLayers.Side, NeckY + (behind ? 88 : 46)));
            Portrait.Paint(c, new() { [layer] = look[layer] });
            c.Restore();
        }
        c.Restore();
    }
}
