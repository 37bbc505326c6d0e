namespace Songfeng.Art.Portraits;

/// <summary>Portraits of the hidden and the unknown: one tone of ink.</summary>
static class Shades
{
    public static readonly PictureTable Pictures = new()
    {
        { "shade_man", 512, 512, c => Person(c, "m", "knot", "cross") },
        { "shade_woman", 512, 512, c => Person(c, "f", "bun", "lady") },
        { "shade_beast", 512, 512, c => InOneTone(c, () => Beasts.Wolf(c)) },
        { "shade_dummy", 512, 512, c => InOneTone(c, () => Beasts.Dummy(c)) },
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
