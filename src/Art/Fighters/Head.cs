using Songfeng.Art.People;
using Songfeng.Art.Portraits;

namespace Songfeng.Art.Fighters;

/// <summary>Somebody's head from the portrait, with the contour of the bodies, made once for all frames.</summary>
static class Head
{
    /// <summary>Where the neck meets the chest in the portrait.</summary>
    public const float NeckX = 256, NeckY = 420;

    const int Pixels = 256;

    // The neck ends between the lapels, hair on the shoulders.
    static readonly SKPath neckline = Brush.Ink.Sp("0,0! 512,0! 512,384! 322,384! 258,478! 194,384! 0,384!", closed: true);

    /// <param name="behind">What hangs behind the shoulders and doesn't move: veils and hoods.</param>
    public static SKImage Paint(Look look, Feeling feeling, bool behind)
    {
        const float Detail = Pixels / PortraitLayers.Side;
        look = Feelings.Show(look, feeling);
        var info = new SKImageInfo(Pixels, Pixels, SKColorType.Bgra8888, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        var c = surface.Canvas;
        c.Scale(Detail);
        foreach (var layer in PortraitLayers.Order)
        {
            if (layer == PortraitLayer.Cloth || layer == PortraitLayer.BackHair != behind || look[layer].Sprite is null)
                continue;
            c.Save();
            if (layer == PortraitLayer.Face)
                c.ClipPath(neckline, SKClipOperation.Intersect, antialias: true);
            else
                c.ClipRect(new(0, 0, PortraitLayers.Side, behind ? 505 : layer == PortraitLayer.MiddleHair && IsTail(look) ? 330 : 455));
            Portrait.Paint(c, new() { [layer] = look[layer] });
            c.Restore();
        }
        using var plain = surface.Snapshot();
        using var whole = SKSurface.Create(info);
        using var ink = SKColorFilter.CreateBlendMode(Quick.Ink, SKBlendMode.SrcIn);
        using var contour = new SKPaint { ColorFilter = ink };
        for (int i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
            whole.Canvas.DrawImage(plain, cos * 3.5f + .6f, sin * 3.5f + .8f, SKSamplingOptions.Default, contour);
        }
        whole.Canvas.DrawImage(plain, 0, 0, SKSamplingOptions.Default);
        return whole.Snapshot();
    }

    static bool IsTail(Look look) => PartName.Parse(look[PortraitLayer.ForeHair].Sprite ?? "") is { Style: "tail" };
}
