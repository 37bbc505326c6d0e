using Songfeng.Game.Society;

namespace Songfeng.Game.World;

public sealed class MapUserData
{
    /// <summary>The party: who travels with the leader.</summary>
    public List<int> DispatchedChrIDList = [];
    public bool IsTraveling;
    public string CurMapID = "", CurRegionID = "";

    /// <summary>What is open and known on the land. A flag is set when it is there.</summary>
    public Dictionary<string, bool> MapFlags = [];
}

/// <summary>Locations, their regions, and the party on its way.</summary>
public sealed partial class MapModel : ModelBase<MapModel>
{
    MapUserData mUserData = new();
    OrderedDictionary<string, MapInfo> infos = [];

    public MapGameData GameData { get; private set; } = new();

    public List<int> DispatchedChrIDList => mUserData.DispatchedChrIDList;

    public bool IsTraveling => mUserData.IsTraveling;

    /// <summary>Where the party is.</summary>
    public string CurMapID => mUserData.CurMapID;

    public string CurRegionID => mUserData.CurRegionID;

    public Dictionary<string, bool> MapFlags => mUserData.MapFlags;

    /// <summary>Whom or what the player is just dealing with.</summary>
    public MapEntityData? InteractingEntity { get; set; }

    public override void LoadGameData()
    {
        DataManager.Instance.LoadGame<MapGameData>(mName, table => GameData = table);
        DataManager.Instance.LoadEntries<MapInfo>("Map/MapInfo", LocalizationType.Map, map =>
        {
            infos = map;
            foreach (var place in map.Values)
                foreach (var (id, region) in place.RegionDataDict)
                    region.ID = id;
        });
    }

    public OrderedDictionary<string, MapInfo> GetAllMapInfos() => infos;

    public MapInfo? GetMapInfo(string? mapID) => string.IsNullOrEmpty(mapID) ? null : infos.GetValueOrDefault(mapID);

    public RegionInfo? GetRegionInfo(string? mapID, string? regionID) =>
        string.IsNullOrEmpty(regionID) ? null : GetMapInfo(mapID)?.RegionDataDict.GetValueOrDefault(regionID);

    public RegionInfo? GetCurRegionInfo() => GetRegionInfo(CurMapID, CurRegionID);

    public bool IsPlayerPosition(string mapID, string regionID) => mapID == CurMapID && regionID == CurRegionID;

    /// <summary>Where to find something to do, or a shop; null where there is none. Not to be changed.</summary>
    public List<string>? GetMapRegionsByAttribute(string mapID, RegionAttributes what) => GetMapInfo(mapID)?.AttributeRegionMap.GetValueOrDefault(what);

    public List<string>? GetMapRegionsByShopType(string mapID, ShopType type) => GetMapInfo(mapID)?.ShopRegionMap.GetValueOrDefault(type);

    /// <summary>How many regions at home can be built on.</summary>
    public int GetHomeRegionAmount()
    {
        foreach (var (flag, amount) in GameData.HomeRegionAmoutTechMap)
            if (MapFlags.ContainsKey(flag))
                return amount;
        return GameData.InitHomeRegionAmount;
    }

    /// <summary>Puts the party there at once; where there is no such region, to where one arrives.</summary>
    public void MoveTo(string mapID, string regionID)
    {
        if (GetMapInfo(mapID) is { } map)
            (mUserData.CurMapID, mUserData.CurRegionID) = (mapID, map.RegionDataDict.ContainsKey(regionID) ? regionID : map.StartRegionID);
    }

    public override void LoadUserData(SaveFiles saved) => mUserData = saved.Read<MapUserData>(mName) ?? new();

    public override void UnloadUserData() => mUserData = new();

    public override void SaveGame(SaveFiles save) => save.Write(mName, mUserData);
}
