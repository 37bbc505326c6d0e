namespace Songfeng.Game.School;

public sealed class ObstacleGameData
{
    /// <summary>What can lie in the way, the likelier the heavier, and in how many places.</summary>
    [Names("MapEntityInfo")]
    public OrderedDictionary<string, int> InitObstacleWeightMap = [];
    public int InitObstacleAmount;

    /// <summary>It lies in the regions from 1 to this number.</summary>
    public int TotalRegionAmount;

    /// <summary>Minutes of an untrained worker.</summary>
    public int ClearTotalProgress;
}

/// <summary>Something that lies in the way of a building.</summary>
public sealed class ObstacleData
{
    public string EntityID = "";
    public float ClearProgress;

    /// <summary>The player wants it gone.</summary>
    public bool NeedClear;
}

public sealed class ObstacleUserData
{
    public OrderedDictionary<string, ObstacleData> ObstacleDataMap = [];
}

/// <summary>What lies about at home where one could build. Everybody who clears works at the first that has been chosen.</summary>
public sealed class ObstacleModel : Model<ObstacleModel, ObstacleGameData, ObstacleUserData>
{
    public override void InitModel() => Schedules.AddHandler(new(DispatchType.Clear)
    {
        FindPlace = _ => GetCurrent() is null ? null : WorkData.Nowhere,
        Work = Clear,
    });

    public ObstacleData? GetObstacleData(string? entityID) => string.IsNullOrEmpty(entityID) ? null : UserData.ObstacleDataMap.GetValueOrDefault(entityID);

    public IReadOnlyList<ObstacleData> GetAllObstacles() => UserData.ObstacleDataMap.Values;

    public ObstacleData? GetObstacleByRegionID(string mapID, string regionID)
    {
        foreach (var obstacle in UserData.ObstacleDataMap.Values)
            if (Entities.GetEntityData(obstacle.EntityID) is { } entity && entity.RegionID == regionID && entity.LocationID == mapID)
                return obstacle;
        return null;
    }

    /// <summary>The one that is being cleared.</summary>
    public ObstacleData? GetCurrent()
    {
        foreach (var obstacle in UserData.ObstacleDataMap.Values)
            if (obstacle.NeedClear)
                return obstacle;
        return null;
    }

    /// <summary>What is to be done on all that have been chosen.</summary>
    public float CountWorkLeft() =>
        UserData.ObstacleDataMap.Values.Where(static obstacle => obstacle.NeedClear).Sum(obstacle => GameData.ClearTotalProgress - obstacle.ClearProgress);

    /// <summary>What comes to light when it is cleared.</summary>
    public static IEnumerable<ItemData> GetThings(ObstacleData obstacle) =>
        (Entities.GetEntityData(obstacle.EntityID)?.GetBackpackList() ?? []).Select(Items.GetItemDataByID).OfType<ItemData>();

    public void SetClear(string entityID, bool clear)
    {
        if (GetObstacleData(entityID) is not { } obstacle)
            return;
        obstacle.NeedClear = clear;
        GoOn();
        EventDispatcher.Broadcast(Events.Obstacle.UpdateObstacle, entityID);
    }

    /// <summary>Nothing lies in the way any more.</summary>
    public void ClearAll()
    {
        foreach (var obstacle in UserData.ObstacleDataMap.Values.ToArray())
            Remove(obstacle);
    }

    /// <summary>Whoever clears goes where the first of them lies now.</summary>
    static void GoOn()
    {
        foreach (int id in People.GetChrListBySchedule(DispatchType.Clear))
            Buildings.GoToWork(id);
    }

    float Clear(Character member, float speed)
    {
        if (GetCurrent() is not { } obstacle)
            return 1;
        obstacle.ClearProgress += speed;
        if (obstacle.ClearProgress >= GameData.ClearTotalProgress)
            Remove(obstacle);
        return obstacle.ClearProgress / Math.Max(1, GameData.ClearTotalProgress);
    }

    /// <summary>What was below it goes into the storehouse.</summary>
    void Remove(ObstacleData obstacle)
    {
        UserData.ObstacleDataMap.Remove(obstacle.EntityID);
        if (Entities.GetEntityData(obstacle.EntityID) is not { } entity)
            return;
        string map = entity.LocationID;
        string region = entity.RegionID;
        string name = entity.GetName();
        var found = new List<string>();
        foreach (int id in entity.GetBackpackList() is { } things ? things.ToArray() : [])
            if (Items.GetItemDataByID(id) is { Info: not null } item)
            {
                found.Add(Items.GetItemNameWithUnitByData(item, item.Amount));
                Items.AddInventoryItem(item, item.Amount);
            }
        entity.GetBackpackList()?.Clear();
        if (found.Count > 0)
            RecordModel.Say(RecordType.School, "Site.Found", name, string.Join('、', found));
        Entities.DestructEntityImmediate(entity, isDead: false);
        GoOn();
        EventDispatcher.Broadcast(Events.Map.UpdateCurrentRegions, map, region);
        EventDispatcher.Broadcast(Events.Obstacle.FinishClear, obstacle.EntityID);
    }

    /// <summary>New schools, and those from before there were any, find some in the way.</summary>
    public override void AfterLoadUserData()
    {
        foreach (var lost in UserData.ObstacleDataMap.Values.Where(obstacle => Entities.GetEntityData(obstacle.EntityID) is null).ToArray())
            UserData.ObstacleDataMap.Remove(lost.EntityID);
        if (IsNew)
            GameRandom.Aside(CreateInitObstacles);
    }

    void CreateInitObstacles()
    {
        string home = Map.GameData.HomeMapID;
        var free = Enumerable.Range(1, GameData.TotalRegionAmount).Select(i => i.ToString())
            .Where(region => Map.GetRegionInfo(home, region) is not null && Buildings.GetBuildingByRegionID(home, region) is null).ToList();
        while (free.Count >= GameData.InitObstacleAmount && free.Count > 0)
            free.RemoveAt(GameRandom.Range(0, free.Count));
        foreach (string region in free)
            if (ChooseFor(region) is { } kind && Entities.CreateEntityData(kind, $"obstacle-{region}") is { } entity)
            {
                Map.MoveEntity(home, region, entity);
                UserData.ObstacleDataMap.Add(entity.ID, new() { EntityID = entity.ID });
            }
    }

    /// <summary>Nothing is its own neighbour.</summary>
    string? ChooseFor(string region)
    {
        string home = Map.GameData.HomeMapID;
        string[] beside = [.. Map.GetRegionInfo(home, region)!.ExitInfoList
            .Select(exit => GetObstacleByRegionID(exit.LocationID, exit.RegionID)).OfType<ObstacleData>()
            .Select(static obstacle => Entities.GetEntityData(obstacle.EntityID)!.InfoID)];
        return Chance.GetRandomByWeight(GameData.InitObstacleWeightMap.Where(kind => !beside.Contains(kind.Key)));
    }
}
