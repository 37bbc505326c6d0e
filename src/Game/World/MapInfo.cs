namespace Songfeng.Game.World;

public enum MapInfoType
{
    Normal = 0,
    City = 1,

    /// <summary>A hamlet, where whoever looks for the party finds it, as in a city.</summary>
    Suburb = 2,
    Alliance = 3,
}

/// <summary>A location, and the regions that one walks between.</summary>
public sealed class MapInfo : TableEntry
{
    /// <summary>Where one arrives.</summary>
    public string StartRegionID = "";

    /// <summary>The region at (0, 0); all others are laid out from there.</summary>
    public string MapCenterID = "";
    public OrderedDictionary<string, RegionInfo> RegionDataDict = [];

    /// <summary>The point on the world map's picture, from the upper left.</summary>
    public float PosX, PosY;

    /// <summary>What stands for it on the world map; without any, its middle does.</summary>
    public string? Picture;

    /// <summary>The world map tells of it.</summary>
    public bool IsShow;
    public MapInfoType MapType;

    /// <summary>The city that people here call theirs; none means this place itself.</summary>
    [Names("Map")]
    public string? NearestCity;

    /// <summary>
    /// Of a maze that grows anew: rooms along each side, how many there are of each <see cref="TileType"/> and what
    /// they may be made from, how readily its corridors turn, how often a wall opens without need (both in a hundred),
    /// and whether the way between two rooms is a place of its own.
    /// </summary>
    public int DungeonWidth, DungeonHeight;
    public Dictionary<TileType, int> DungeonRoomAmountMap = [];
    [Names("RegionTemplate")]
    public Dictionary<TileType, string[]> DungeonTemplateMap = [];
    public int DungeonWinding, DungeonExtraConnector;
    public bool DungeonDoubleSize;

    /// <summary>From this day on three who have practised every day come out of it again as they went in; 0 for a maze to which only stories lead.</summary>
    public int SafeFrom;

    /// <summary>Once this has come about, some of its regions are called and described otherwise.</summary>
    [Names("MapFlag")]
    public string? ChangesWith;

    /// <summary>Worked out by the content builder: the extent of the regions, ways into other locations by location, and where to find what.</summary>
    public int MinCoordX, MaxCoordX, MinCoordY, MaxCoordY;
    public OrderedDictionary<string, List<MapNeighborInfo>> NeighborMap = [];
    public Dictionary<RegionAttributes, List<string>> AttributeRegionMap = [];
    public Dictionary<ShopType, List<string>> ShopRegionMap = [];

    /// <summary>What has become of it may have a name of its own.</summary>
    public override string GetName() => Fill(Map.GetMapData(ID)?.Name ?? base.GetName());

    public string GetRegionName(string regionID) => Fill(
        Made(regionID) is { } made ? made.CustomName ?? TemplateOf(made)?.Name ?? ""
        : StandingOn(regionID)?.GetName() ?? TextOf(regionID, "Name"));

    public string GetRegionDesc(string regionID) => Fill(
        Made(regionID) is { } made ? made.CustomDesc ?? TellRoom(made) ?? TemplateOf(made)?.Desc ?? ""
        : StandingOn(regionID)?.GetDesc() is { Length: > 0 } desc ? desc : TextOf(regionID, "Desc"));

    /// <summary>Where something has changed for good, regions have the words that stand under its flag.</summary>
    string TextOf(string regionID, string key) =>
        (ChangesWith is { } flag && Map.MapFlags.ContainsKey(flag) ? Words[flag]?[regionID] : null)?.GetText(key) ?? Words[regionID]?.GetText(key) ?? "";

    /// <summary>What one reads of it from afar; without words of its own, those of its middle.</summary>
    public string GetViewDesc() => GetDesc() is { Length: > 0 } desc ? Fill(desc) : GetRegionDesc(MapCenterID);

    /// <summary>A place may be called after the school or its leader.</summary>
    static string Fill(string text) => ScriptTexts.Fill(text, null, null);

    /// <summary>What stands on a site at home gives it its name; a street in town keeps its own, whoever has a house there.</summary>
    MapEntityData? StandingOn(string regionID) => ID != Map.GameData.HomeMapID ? null
        : Buildings.GetBuildingByRegionID(ID, regionID) is { } building ? BuildingModel.GetEntity(building)
        : Entities.GetEntityData(Obstacles.GetObstacleByRegionID(ID, regionID)?.EntityID);

    /// <summary>What an innkeeper lets; null if nobody says anything about it.</summary>
    string? TellRoom(RegionInfo made) => made.TemplateID == IDs.InnRoom && made.ExitInfoList is [{ RegionID: var inn }, ..]
        && TextOf(inn, "Room") is { Length: > 0 } room ? room : null;

    /// <summary>A region that isn't written in the tables.</summary>
    RegionInfo? Made(string regionID) => RegionDataDict.ContainsKey(regionID) ? null : Map.GetRegionInfo(ID, regionID);

    static RegionTemplate? TemplateOf(RegionInfo made) => Map.GameData.RegionTemplateMap.GetValueOrDefault(made.TemplateID ?? "");
}

/// <summary>A way out of a location: the region with the exit, and where that leads.</summary>
public sealed record MapNeighborInfo(string RegionID, string TargetMapID, string TargetRegionID, int Direction);
