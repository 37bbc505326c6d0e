namespace Songfeng.Game.World;

/// <summary>Locations, their regions, and the party on its way.</summary>
public sealed partial class MapModel : Model<MapModel, MapGameData, MapUserData>
{
    OrderedDictionary<string, MapInfo> infos = [];

    public List<int> DispatchedChrIDList => UserData.DispatchedChrIDList;

    /// <summary>Who stayed at home while the leader was away for days, until one of them has seen him again.</summary>
    public List<int> HaveWaited => UserData.HaveWaited;

    /// <summary>Whoever travels, and the leader when nobody does.</summary>
    public IEnumerable<Character> Party => DispatchedChrIDList.Select(People.GetChrByID).OfType<Character>();

    /// <summary>Whoever is seen on the road that the party has just taken.</summary>
    public IEnumerable<Character> Walkers => Now.Walkers.Select(People.GetChrByID).OfType<Character>();

    /// <summary>The party is away from home. Whoever only passes the gate on his way elsewhere isn't there for anybody.</summary>
    public bool IsTraveling => CurMapID != "" && (CurMapID != GameData.HomeMapID || Now.IsPassingHome);

    /// <summary>Whoever comes to the gate with a question finds the leader: he is at home, has got where he was going, and is up.</summary>
    public bool IsLeaderIn => !IsTraveling && Now.Goal is null && People.GetLeader() is { IsSleeping: false };

    /// <summary>Where the party is.</summary>
    public string CurMapID => UserData.CurMapID;

    public string CurRegionID => UserData.CurRegionID;

    /// <summary>Where it was before; empty until it has moved.</summary>
    public (string MapID, string RegionID) LastPosition => (UserData.LastMapID, UserData.LastRegionID);

    public Dictionary<string, bool> MapFlags => UserData.MapFlags;

    /// <summary>Whom or what the player is just dealing with.</summary>
    public MapEntityData? InteractingEntity { get => Now.InteractingEntity; set => Now.InteractingEntity = value; }

    MapMoment Now => UserData.Now;

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.GameUpdate, Rest);
        TriggerModel.Facts[CustomFunctionType.EnterMapEvent] = (in key, _) => key.Add(CurMapID);
        TriggerModel.Facts[CustomFunctionType.LeaveMapEvent] = (in key, _) => key.Add(UserData.LastMapID);
        TriggerModel.Facts[CustomFunctionType.PlayerMoveEvent] = (in key, _) => key.AddPath(RegionKey.Of(CurMapID, CurRegionID));
        TriggerModel.Facts[CustomFunctionType.PlayerLeaveEvent] = (in key, _) => key.AddPath(RegionKey.Of(UserData.LastMapID, UserData.LastRegionID));
        TriggerModel.Facts[CustomFunctionType.MapActionWithPositionEvent] = (in key, context) =>
        {
            key.AddPath(RegionKey.Of(CurMapID, CurRegionID));
            key.Add((MapActionType)context.GetIntArg(ContextArgType.TriggerMapAction, 0));
        };
    }

    public override void LoadGameData()
    {
        base.LoadGameData();
        Tables.LoadEntries<MapInfo>("Map/MapInfo", map =>
        {
            infos = map;
            foreach (var place in map.Values)
                foreach (var (id, region) in place.RegionDataDict)
                    region.ID = id;
        });
    }

    public OrderedDictionary<string, MapInfo> GetAllMapInfos() => infos;

    public MapInfo? GetMapInfo(string? mapID) => string.IsNullOrEmpty(mapID) ? null : infos.GetValueOrDefault(mapID);

    public MapInfo? GetCurLocation() => GetMapInfo(CurMapID);

    /// <summary>Regions that were made while playing stand before those of the tables.</summary>
    public RegionInfo? GetRegionInfo(string? mapID, string? regionID) => string.IsNullOrEmpty(mapID) || string.IsNullOrEmpty(regionID) ? null
        : RegionsOf(mapID).Find(regionID);

    /// <summary>For whoever asks for many regions of one location: that is looked up once.</summary>
    public Regions RegionsOf(string mapID) => new(GetMapData(mapID), GetMapInfo(mapID));

    public RegionInfo? GetCurRegionInfo() => GetRegionInfo(CurMapID, CurRegionID);

    public bool IsPlayerPosition(string mapID, string regionID) => mapID == CurMapID && regionID == CurRegionID;

    /// <summary>Where to find something to do, or a shop; null where there is none. Not to be changed.</summary>
    public List<string>? GetMapRegionsByAttribute(string mapID, RegionAttributes what) => GetMapInfo(mapID)?.AttributeRegionMap.GetValueOrDefault(what);

    public List<string>? GetMapRegionsByShopType(string mapID, ShopType type) => GetMapInfo(mapID)?.ShopRegionMap.GetValueOrDefault(type);

    /// <summary>Exits open and close with it.</summary>
    public void AddFlag(string flag)
    {
        MapFlags[flag] = true;
        EventDispatcher.Broadcast(Events.Map.UpdateExit, false);
    }

    public void RemoveFlag(string flag)
    {
        if (MapFlags.Remove(flag))
            EventDispatcher.Broadcast(Events.Map.UpdateExit, false);
    }

    /// <summary>Also true of what never had to be found.</summary>
    public bool IsRegionExplored(string mapID, string regionID) => IsRegionExplored(mapID, GetRegionInfo(mapID, regionID));

    bool IsRegionExplored(string mapID, RegionInfo? region) => region?.CheckAttributes(RegionAttributes.NeedExplore) != true
        || UserData.ExploredPositionMap.GetValueOrDefault(mapID)?.Contains(region.ID) == true;

    public override void LoadUserData(SaveFiles saved)
    {
        base.LoadUserData(saved);
        UserData.ConnectedMap.UnionWith(GameData.InitConnectedMaps);
        foreach (var data in UserData.MapDataMap.Values)
            foreach (var (id, region) in data.RegionDataDict)
                region.ID = id;
    }

    /// <summary>Where there is no such region any more, the party stands where one arrives; if there is no such place either, it is at home.</summary>
    public override void AfterLoadUserData()
    {
        DispatchedChrIDList.RemoveAll(id => People.GetChrByID(id) is null);
        if (GetCurRegionInfo() is null)
            UserData.CurRegionID = GetCurLocation()?.StartRegionID ?? "";
        if (GetCurRegionInfo() is null)
        {
            UserData.CurMapID = GameData.HomeMapID;
            UserData.CurRegionID = GameData.HomeExitRegionID;
        }
    }
}
