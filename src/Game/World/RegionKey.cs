namespace Songfeng.Game.World;

/// <summary>How scripts write a region: "linjiang/ferry".</summary>
public static class RegionKey
{
    public static string Of(string mapID, string regionID) => $"{mapID}/{regionID}";

    /// <summary>Null for what isn't written so.</summary>
    public static (string MapID, string RegionID)? Split(string? key) => key?.Split('/') is [var mapID, var regionID] ? (mapID, regionID) : null;

    /// <summary>The region without what may follow it, which some functions pass over.</summary>
    public static string? Begin(string? key) => key?.Split('/') is [var mapID, var regionID, _, ..] ? Of(mapID, regionID) : key;

    /// <summary>Null where there is no such region.</summary>
    public static RegionInfo? Find(string? key) => Split(key) is var (mapID, regionID) ? Map.GetRegionInfo(mapID, regionID) : null;

    /// <summary>Whoever and whatever stands there.</summary>
    public static IEnumerable<MapEntityData> GetEntities(string? key) => Find(key)?.GetEntities() ?? [];
}
