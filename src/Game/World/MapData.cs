namespace Songfeng.Game.World;

/// <summary>The regions of a location. Those that were made while playing stand before those of the tables.</summary>
public readonly struct Regions(MapData? made, MapInfo? usual)
{
    public RegionInfo? Find(string regionID) => made?.RegionDataDict.GetValueOrDefault(regionID) ?? usual?.RegionDataDict.GetValueOrDefault(regionID);
}

/// <summary>What a location has become in this game.</summary>
public sealed class MapData
{
    /// <summary>What it is called now; null for its usual name.</summary>
    public string? Name;

    /// <summary>Regions that were made while playing. They stand before those of the tables.</summary>
    public OrderedDictionary<string, RegionInfo> RegionDataDict = [];

    /// <summary>The regions of a maze by what they are.</summary>
    public Dictionary<TileType, List<string>> RoomListMap = [];
}
