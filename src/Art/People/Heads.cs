using Songfeng.Art.Portraits;
using Songfeng.Art.Portraits.Hair;

namespace Songfeng.Art.People;

/// <summary>The head of a portrait on the shoulders of a whole figure, whose middle is x 0.</summary>
static class Heads
{
    /// <summary>Of a portrait, on whoever is seen from head to foot: five and a third heads high.</summary>
    public const float Scale = .089f;

    /// <summary>How far the eyes are above the neck, there.</summary>
    public const float Eyes = (NeckY - 249) * Scale;

    const float NeckX = 250, NeckY = 424;

    static readonly SKPath neckline = Sp(
        P($"0,0! 512,0! 512,{NeckY - 34}! {NeckX + 62},{NeckY - 34}! {NeckX},{NeckY + 74}! {NeckX - 62},{NeckY - 34}! 0,{NeckY - 34}!"), closed: true);

    static readonly PortraitLayer[] fromFront = [.. PortraitLayers.Order.Except([PortraitLayer.Cloth, PortraitLayer.BackHair])],
        backHair = [PortraitLayer.BackHair];

    /// <param name="scale">Of the portrait.</param>
    /// <param name="behind">Only the hair that hangs down the back; it comes before the body.</param>
    public static void Paint(SKCanvas c, Look look, float scale, float shoulders, bool behind) =>
        Paint(c, look, scale, shoulders, behind ? backHair : fromFront);

    /// <summary>Of somebody who turns his back on us: the neck and the back of the head.</summary>
    public static void PaintNape(SKCanvas c, Look look, float scale, float shoulders) =>
        PaintFromBehind(c, look, PortraitLayer.Face, scale, shoulders, Faces.PaintNape);

    /// <summary>And the hair that covers them.</summary>
    public static void PaintHairBehind(SKCanvas c, Look look, float scale, float shoulders) =>
        PaintFromBehind(c, look, PortraitLayer.ForeHair, scale, shoulders, Hairstyles.PaintBack);

    static void PaintFromBehind(SKCanvas c, Look look, PortraitLayer layer, float scale, float shoulders, Action<SKCanvas, PartName> draw)
    {
        if (PartName.Parse(look[layer].Sprite ?? "") is { } part)
            At(c, -NeckX * scale, shoulders - NeckY * scale, scale, () => draw(c, part));
    }

    static void Paint(SKCanvas c, Look look, float scale, float shoulders, PortraitLayer[] layers)
    {
        c.Save();
        c.Translate(-NeckX * scale, shoulders - NeckY * scale);
        c.Scale(scale);
        foreach (var layer in layers)
        {
            c.Save();
            // The neck ends between the lapels, long hair on the chest or back.
            if (layer == PortraitLayer.Face)
                c.ClipPath(neckline, SKClipOperation.Intersect, antialias: true);
            else
                c.ClipRect(new(0, 0, PortraitLayers.Side, NeckY + (layer == PortraitLayer.BackHair ? 88 : 46)));
            Portrait.Paint(c, new() { [layer] = look[layer] });
            c.Restore();
        }
        c.Restore();
    }
}
