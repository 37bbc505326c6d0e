namespace Songfeng.Game.School;

/// <summary>What a piece of land or a house far from home is good for. Tables and saved games know them by number.</summary>
public enum EstateType
{
    Forest, Mine, Shop, Stable, Theatre,
}

/// <summary>Something that the school can own on the land, where it lies, and what it opens.</summary>
public sealed class EstateInfo
{
    public string ID = "";
    [Names("Map")]
    public string MapID = "";
    public string RegionID = "";
    public EstateType Type;
    public int Price;
    [Names("ForestArea")]
    public string? ForestAreaID;
    public string? MineAreaID;
    [Names("Map")]
    public string? StableAreaID;

    /// <summary>How many people pass, and how much they have on them: a row of the purses.</summary>
    public int PedestrianVolume, ConsumptionLevel;
}

public sealed class EstateGameData
{
    public OrderedDictionary<string, EstateInfo> RegionInfoMap = [];

    /// <summary>What every school has from the first day.</summary>
    [Names("Estate")]
    public List<string> InitRegionList = [];

    /// <summary>In which towns what is for sale.</summary>
    public Dictionary<string, List<string>> ShopRegionListMap = [];
    public Dictionary<EstateType, BuildingType> RegionBuildingTypeMap = [];

    /// <summary>Quarters from one wave of customers to the next.</summary>
    public int UpdateInterval;

    /// <summary>What customers have in their purses, and how likely that is.</summary>
    public List<Dictionary<int, int>> ConsumptionWalletWeightMap = [];
}

/// <summary>Something that the school owns.</summary>
public sealed class EstateData
{
    public string ID = "";

    /// <summary>The house that stands there, if it is one.</summary>
    public int? BuildingID;
}

public sealed class EstateUserData
{
    /// <summary>In the order in which they were bought.</summary>
    public OrderedDictionary<string, EstateData> RegionDataMap = [];
    public int UpdateCountdown;
}
