using System.Numerics;

namespace Songfeng.Game.Characters;

public enum CharacterImagePartType
{
    ForeHair = 0,
    BackHair = 1,
    Face = 2,
    LEyebrow = 3,
    REyebrow = 4,
    LEye = 5,
    REye = 6,
    Nose = 7,
    Mouth = 8,
    Beard = 9,
    Cloth = 10,
    MiddleHair = 11,
    Count = 12,
}

/// <summary>Where the middle of a part lies on faces of one gender, if they have it.</summary>
public sealed class CharacterImagePartData
{
    public Vector2 RelatedPosCenter;
    public bool HidePart;
}

/// <summary>How a part may vary.</summary>
public sealed class CharacterImagePartConfig
{
    /// <summary>Higher ones are drawn over lower ones.</summary>
    public int Layer;

    /// <summary>The place among the rows of the editor.</summary>
    public int SortIdx;
    public bool Unselectable, ForbidRandom, Nullable;
    public float SizeRatioMin = 1, SizeRatioMax = 1, PosRatioXMin, PosRatioXMax, PosRatioYMin, PosRatioYMax;

    /// <summary>By gender.</summary>
    public List<CharacterImagePartData> PartDatas = [];

    public bool Has(GenderType gender) => !PartDatas[(int)gender].HidePart;
}

/// <summary>What lies between the hair over the brow and the neck.</summary>
public sealed record CharacterHairData(string? MiddleHair = null, string? BackHair = null);

/// <summary>The order and bounds of all faces.</summary>
public sealed class CharacterImageConfig
{
    public string EmptyPng = "";
    public Dictionary<GenderType, string> ShadowImageMap = [];
    public Dictionary<GenderType, CharacterImageSet> ShadowSetMap = [];
    public Dictionary<CharacterImagePartType, CharacterImagePartConfig> PartConfigDict = [];
    public Dictionary<string, CharacterHairData> HairDataMap = [];

    /// <summary>Faces that nobody has before the middle of life.</summary>
    public HashSet<string> LinedFaces = [];

    /// <summary>What only the old have.</summary>
    public HashSet<string> OldParts = [];

    /// <summary>Beards that leave the chin bare.</summary>
    public HashSet<string> LightBeards = [];
}

/// <summary>The pictures that there are of a part, by gender.</summary>
public sealed class CharacterPartImageList
{
    public List<List<string>> SpLongNameLists = [];
}
