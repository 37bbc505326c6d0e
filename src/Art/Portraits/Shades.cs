using SkiaSharp;
using static Songfeng.Art.Brush.Ink;

namespace Songfeng.Art.Portraits;

/// <summary>Portraits of the hidden and the unknown: one tone of ink.</summary>
static class Shades
{
    public static readonly PictureTable Pictures = new()
    {
        { "shade_man", 512, 512, c => Person(c, "m", "knot", "cross") },
        { "shade_woman", 512, 512, c => Person(c, "f", "bun", "lady") },
        { "shade_beast", 512, 512, c => Shape(c, "150,512! 168,420 150,350 104,336 76,306 92,270 150,232 186,176 196,120! 226,150 250,150 286,112! 292,160 330,230 372,330 400,420 410,512!") },
        { "shade_dummy", 512, 512, c =>
        {
            Shape(c, "206,512! 206,330! 100,330! 100,300! 206,300! 206,150! 224,112 288,112 306,150! 306,300! 412,300! 412,330! 306,330! 306,512!");
        } },
    };

    /// <summary>Shown where a layer has no sprite.</summary>
    public static readonly PictureTable Nothing = new() { { "empty", 1, 1, _ => { } } };

    static void Person(SKCanvas c, string gender, string hair, string cloth)
    {
        var look = new Look
        {
            [PortraitLayer.Face] = new($"face_{gender}_oval_1_0"),
            [PortraitLayer.Cloth] = new($"cloth_{gender}_{cloth}_0-4_0"),
            [PortraitLayer.ForeHair] = new($"forehair_{gender}_{hair}_0_0"),
        };
        InOneTone(c, () => Portrait.Paint(c, look));
    }

    static void Shape(SKCanvas c, string points) => InOneTone(c, () =>
    {
        using var path = Sp(points, true);
        Fill(c, path, SKColors.Black);
        Outline(c, path, 6, SKColors.Black);
    });

    /// <summary>The drawing as a shape of grey ink, paler towards the foot.</summary>
    static void InOneTone(SKCanvas c, Action draw)
    {
        using var tone = SKColorFilter.CreateBlendMode(Hex("#6E675C"), SKBlendMode.SrcIn);
        using var layer = new SKPaint { ColorFilter = tone };
        c.SaveLayer(layer);
        draw();
        using var mist = Gradient(0, 120, 0, PortraitLayers.Side, SKColors.Transparent, SKColors.Black.A(.5f));
        using var fade = new SKPaint { Shader = mist, BlendMode = SKBlendMode.DstOut };
        c.DrawRect(0, 0, PortraitLayers.Side, PortraitLayers.Side, fade);
        c.Restore();
    }
}
