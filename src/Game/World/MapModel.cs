namespace Songfeng.Game.World;

public sealed class MapUserData
{
    /// <summary>The party: who travels with the leader.</summary>
    public List<int> DispatchedChrIDList = [];
    public bool IsTraveling;
    public string CurMapID = "", CurRegionID = "";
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

    public override void LoadGameData()
    {
        DataManager.Instance.LoadGame<MapGameData>(mName, table => GameData = table);
        DataManager.Instance.LoadEntries<MapInfo>("Map/MapInfo", LocalizationType.Map, map => infos = map);
    }

    public MapInfo? GetMapInfo(string? mapID) => string.IsNullOrEmpty(mapID) ? null : infos.GetValueOrDefault(mapID);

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
