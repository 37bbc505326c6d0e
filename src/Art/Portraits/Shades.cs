namespace Songfeng.Art.Portraits;

/// <summary>Portraits of the hidden and the unknown: one tone of ink.</summary>
static class Shades
{
    const string Man = "shade_man", Woman = "shade_woman";

    public static readonly PictureTable Pictures = new()
    {
        { Man, 512, 512, c => InOneTone(c, () => Portrait.Paint(c, Find(Man)!)) },
        { Woman, 512, 512, c => InOneTone(c, () => Portrait.Paint(c, Find(Woman)!)) },
        { "shade_beast", 512, 512, c => InOneTone(c, () => Beasts.Wolf(c)) },
        { "shade_dummy", 512, 512, c => InOneTone(c, () => Beasts.Dummy(c)) },
    };

    /// <summary>Shown where a layer has no sprite.</summary>
    public static readonly PictureTable Nothing = new() { { "empty", 1, 1, _ => { } } };

    /// <summary>Who casts the shade of this name, for whatever pose he is in; null if it is nobody's.</summary>
    public static Look? Find(string name) => name switch
    {
        Man => Person("m", "knot", "cross"),
        Woman => Person("f", "bun", "lady"),
        _ => null,
    };

    static Look Person(string gender, string hair, string cloth) => new()
    {
        [PortraitLayer.Face] = new($"face_{gender}_oval_1_0"),
        [PortraitLayer.Cloth] = new($"cloth_{gender}_{cloth}_0-4_0"),
        [PortraitLayer.ForeHair] = new($"forehair_{gender}_{hair}_0_0"),
    };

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
