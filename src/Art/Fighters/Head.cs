using Songfeng.Art.People;
using Songfeng.Art.Portraits;

namespace Songfeng.Art.Fighters;

/// <summary>What a face shows during a movement.</summary>
enum Mood { Calm, Fierce, Pain, Closed, Glad }

/// <summary>Somebody's head from the portrait, with the contour of the bodies, made once for all frames.</summary>
static class Head
{
    /// <summary>Where the neck meets the chest in the portrait.</summary>
    public const float NeckX = 256, NeckY = 420;

    const int Pixels = 256;

    // The neck ends between the lapels, hair on the shoulders.
    static readonly SKPath neckline = Brush.Ink.Sp("0,0! 512,0! 512,384! 322,384! 258,478! 194,384! 0,384!", closed: true);

    /// <param name="behind">What hangs behind the shoulders and doesn't move: veils and hoods.</param>
    public static SKImage Paint(Look look, Mood mood, bool behind)
    {
        const float Detail = Pixels / PortraitLayers.Side;
        look = Feelings.Show(look, mood switch { Mood.Glad => Feeling.Kind, Mood.Closed => Feeling.Asleep, _ => Feeling.None });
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
            Portrait.Paint(c, new() { [layer] = Moved(look, layer, mood) });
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

    /// <summary>Small faces need large eyes, and their brows do the acting.</summary>
    static LookPart Moved(Look look, PortraitLayer layer, Mood mood)
    {
        var part = look[layer];
        bool eye = layer is PortraitLayer.LEye or PortraitLayer.REye, brow = layer is PortraitLayer.LEyebrow or PortraitLayer.REyebrow;
        float inwards = layer is PortraitLayer.LEyebrow ? 1 : -1;
        if (eye && PartName.Parse(part.Sprite!) is { Style: not ("blind" or "patch") } name)
            return mood switch
            {
                Mood.Pain => part with { Sprite = (name with { Style = "narrow" }).ToString(), Size = 1.1f },
                _ => part with { Size = part.Size * 1.16f },
            };
        if (brow)
            return mood switch
            {
                Mood.Fierce => part with { Size = 1.25f, Y = part.Y - 7, X = part.X + 5 * inwards },
                Mood.Pain => part with { Size = 1.25f, Y = part.Y - 9, X = part.X + 6 * inwards },
                _ => part with { Size = 1.1f },
            };
        if (layer == PortraitLayer.Mouth && PartName.Parse(part.Sprite!) is { } mouth)
            return mood == Mood.Pain
                ? part with { Sprite = (mouth with { Style = "frown" }).ToString(), Size = 1.35f }
                : part with { Size = part.Size * 1.12f };
        return part;
    }
}
