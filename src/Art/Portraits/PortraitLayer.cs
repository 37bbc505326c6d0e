namespace Songfeng.Art.Portraits;

/// <summary>The layers of a portrait, numbered as in the game's data.</summary>
public enum PortraitLayer
{
    ForeHair, BackHair, Face, LEyebrow, REyebrow, LEye, REye, Nose, Mouth, Beard, Cloth, MiddleHair,
}

/// <summary>Where the sprites of a layer belong and what their names begin with.</summary>
public static class PortraitLayers
{
    /// <summary>A portrait is a square of so many units.</summary>
    public const float Side = 512;

    /// <summary>Back to front.</summary>
    public static readonly PortraitLayer[] Order =
    [
        PortraitLayer.BackHair, PortraitLayer.Face, PortraitLayer.Cloth, PortraitLayer.Nose, PortraitLayer.Mouth,
        PortraitLayer.LEye, PortraitLayer.REye, PortraitLayer.LEyebrow, PortraitLayer.REyebrow, PortraitLayer.Beard,
        PortraitLayer.MiddleHair, PortraitLayer.ForeHair,
    ];

    static readonly string[] words =
        ["forehair", "backhair", "face", "lbrow", "rbrow", "leye", "reye", "nose", "mouth", "beard", "cloth", "midhair"];

    /// <summary>The first word of the layer's sprite names.</summary>
    public static string Word(this PortraitLayer layer) => words[(int)layer];

    public static PortraitLayer? FromWord(ReadOnlySpan<char> word)
    {
        for (int i = 0; i < words.Length; i++)
            if (word.SequenceEqual(words[i]))
                return (PortraitLayer)i;
        return null;
    }

    /// <summary>The middle of the layer's sprites, from the middle of the portrait, y upwards.</summary>
    public static SKPoint Middle(this PortraitLayer layer) => layer switch
    {
        PortraitLayer.LEye => new(-57, 7),
        PortraitLayer.REye => new(29, 7),
        PortraitLayer.LEyebrow => new(-58, 34),
        PortraitLayer.REyebrow => new(32, 34),
        PortraitLayer.Nose => new(-18, -16),
        PortraitLayer.Mouth => new(-17, -76),
        _ => default,
    };

    public static SKSize Size(this PortraitLayer layer) => layer switch
    {
        PortraitLayer.LEye or PortraitLayer.REye => new(100, 72),
        PortraitLayer.LEyebrow or PortraitLayer.REyebrow => new(100, 56),
        PortraitLayer.Nose => new(80, 112),
        PortraitLayer.Mouth => new(108, 64),
        _ => new(Side, Side),
    };
}
