namespace Songfeng.Game.World;

/// <summary>A location, and the regions that one walks between.</summary>
public sealed class MapInfo : TableEntry
{
    /// <summary>Where one arrives.</summary>
    public string StartRegionID = "";
    public OrderedDictionary<string, RegionInfo> RegionDataDict = [];

    public string GetRegionName(string regionID) => Texts[regionID]?.GetText("Name") ?? "";

    public string GetRegionDesc(string regionID) => Texts[regionID]?.GetText("Desc") ?? "";
}

public sealed class RegionInfo;

public sealed class MapGameData
{
    /// <summary>Where the school stands.</summary>
    [Names("Map")]
    public string HomeMapID = "";
}
