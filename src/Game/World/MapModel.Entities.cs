namespace Songfeng.Game.World;

/// <summary>Puts people and things into regions.</summary>
partial class MapModel
{
    readonly Dictionary<string, List<string>> spawnRegions = [];

    public IEnumerable<RegionInfo> GetRegions(string? mapID) => (GetMapInfo(mapID)?.RegionDataDict.Values ?? Enumerable.Empty<RegionInfo>())
        .Concat(GetMapData(mapID)?.RegionDataDict.Values ?? Enumerable.Empty<RegionInfo>()).Where(region => GetRegionInfo(mapID, region.ID) == region);

    /// <summary>
    /// Moves it there at once. A thing joins a stack that lies there if it can. False if there is no such region: then it
    /// stays where it is.
    /// </summary>
    public bool MoveEntity(string mapID, string regionID, MapEntityData? entity)
    {
        if (entity is null or { IsGone: true })
            return false;
        if (entity.LocationID == mapID && entity.RegionID == regionID)
            return true;
        if (GetRegionInfo(mapID, regionID) is not { } region)
            return false;
        bool isSeen = entity.State is not (EntityState.Hide or EntityState.Dead);
        entity.Region?.Remove(entity);
        if (isSeen && entity.IsBesideParty)
            EventDispatcher.Broadcast(Events.Map.ShowEntity, entity.ID, false);
        if (entity is ItemEntity thing && thing.JoinStack(region))
            return true;
        entity.LocationID = mapID;
        entity.RegionID = regionID;
        region.AddEntityID(entity.ID);
        if (isSeen && IsPlayerPosition(mapID, regionID))
        {
            EventDispatcher.Broadcast(Events.Map.ShowEntity, entity.ID, true);
            if (entity is CharacterEntity)
                Now.Arrived.Add(entity.ID);
        }
        return true;
    }

    /// <summary>Somewhere in a location where people may turn up, reached from its middle without secrets; "" if nowhere.</summary>
    public string GetRandomSpawnRegionID(string mapID)
    {
        if (!spawnRegions.TryGetValue(mapID, out var regions))
            spawnRegions.Add(mapID, regions = GetMapInfo(mapID) is { } map ? FindSpawnRegions(map) : []);
        return regions.GetRandomValue() ?? "";
    }

    static List<string> FindSpawnRegions(MapInfo map)
    {
        var reached = new OrderedDictionary<string, RegionInfo>();
        if (map.RegionDataDict.TryGetValue(map.MapCenterID, out var center))
            reached.Add(map.MapCenterID, center);
        for (int i = 0; i < reached.Count; i++)
            foreach (var exit in reached.GetAt(i).Value.ExitInfoList)
                if (exit.IsAlwaysOpen && exit.LocationID == map.ID
                    && map.RegionDataDict.GetValueOrDefault(exit.RegionID) is { IsShownOnMap: true } next)
                    reached.TryAdd(exit.RegionID, next);
        return [.. reached.Where(region => !region.Value.CheckAttributes(RegionAttributes.NotSpawnPosition)).Select(region => region.Key)];
    }

    /// <summary>Lays some of a stack, or all of it, on the ground. The caller takes a whole stack out of its list.</summary>
    public MapEntityData? DropItemInMap(ItemData item, int amount, string mapID, string regionID)
    {
        if (GetRegionInfo(mapID, regionID) is null || Entities.GetEntityInfo(item.InfoID) is null)
        {
            Log.Error($"{item.InfoID} can't lie in {mapID}/{regionID}");
            return null;
        }
        if (amount < item.Amount)
        {
            var part = Items.CloneItemData(item);
            part.Amount = amount;
            item.Amount -= amount;
            item = part;
        }
        var entity = Entities.CreateEntityDataWithTargetID(item.InfoID, item.ID, item.Amount);
        MoveEntity(mapID, regionID, entity);
        return entity;
    }

    /// <summary>He has just come, but the party has met him already.</summary>
    internal void ForgetArrival(string entityID) => Now.Arrived.Remove(entityID);

    protected override void OnLateUpdate()
    {
        // Whoever somebody brings along when he is met is met next.
        using var arrived = ListPool<string>.Lend();
        arrived.AddRange(Now.Arrived);
        Now.Arrived.Clear();
        foreach (string id in arrived)
            if (!IsLeftAlone && !Entities.IsFollower(id))
                Entities.GetEntityData(id)?.MeetPlayer();
        BeginBattle();
    }
}
