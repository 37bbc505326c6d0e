namespace Songfeng.Game.School;

/// <summary>What a piece of land or a house far from home is good for. Tables and saved games know them by number.</summary>
public enum CommonRegionType
{
    Forest, Stope, Shop, Stable, Theatre,
}

/// <summary>Something that the school can own on the land, where it lies, and what it opens.</summary>
public sealed class CommonRegionInfo
{
    public string ID = "";
    [Names("Map")]
    public string MapID = "";
    public string RegionID = "";
    public CommonRegionType Type;
    public int Price;
    [Names("ForestArea")]
    public string? ForestAreaID;
    public string? StopeAreaID;
    [Names("Map")]
    public string? StableAreaID;

    /// <summary>How many people pass, and how much they have on them: a row of the purses.</summary>
    public int PedestrianVolume, ConsumptionLevel;
}

public sealed class CommonRegionGameData
{
    public OrderedDictionary<string, CommonRegionInfo> RegionInfoMap = [];

    /// <summary>What every school has from the first day.</summary>
    [Names("CommonRegion")]
    public List<string> InitRegionList = [];

    /// <summary>In which towns what is for sale.</summary>
    public Dictionary<string, List<string>> ShopRegionListMap = [];
    public Dictionary<CommonRegionType, BuildingType> RegionBuildingTypeMap = [];

    /// <summary>Quarters from one wave of customers to the next.</summary>
    public int UpdateInterval;

    /// <summary>What customers have in their purses, and how likely that is.</summary>
    public List<Dictionary<int, int>> ConsumptionWalletWeightMap = [];
}

/// <summary>Something that the school owns.</summary>
public sealed class CommonRegionData
{
    public string ID = "";

    /// <summary>The house that stands there, if it is one.</summary>
    public int? BuildingID;
}

public sealed class CommonRegionUserData
{
    /// <summary>In the order in which they were bought.</summary>
    public OrderedDictionary<string, CommonRegionData> RegionDataMap = [];
    public int UpdateCountdown;
}
