namespace Songfeng.Game.World;

/// <summary>Reads what is written about the land, and keeps what has become of it.</summary>
partial class MapEntityModel
{
    public override void LoadGameData()
    {
        base.LoadGameData();
        Tables.LoadEntries<MapEntityInfo>("MapEntity/MapEntityInfo/MapEntityInfo", map => infos = map);
        Tables.LoadGame<BuildPackData<EntityPlace>>("MapEntity/MapEntityData/MapEntityData", pack =>
        {
            foreach (var (id, place) in pack.DataMap)
            {
                place.ID = id;
                place.InfoID = place.InfoID ?? id;
            }
            places = pack.DataMap;
        });
    }

    /// <summary>Everybody and everything can stand on the land; what nothing is written about is as usual.</summary>
    public override void AfterLoadGameData()
    {
        foreach (var info in infos.Values)
            info.TargetID ??= info.ID;
        foreach (string id in Items.ItemInfoMap.Keys)
            infos.TryAdd(id, new() { ID = id, TargetID = id, Type = MapEntityType.Item });
        foreach (string id in People.GetAllChrInfoMap().Keys)
            infos.TryAdd(id, new() { ID = id, TargetID = id });
    }

    public override void LoadUserData(SaveFiles saved)
    {
        Forget();
        base.LoadUserData(saved);
        if (!UserData.KeepsNeeded)
            UserData.RemovedEntityIDMap.RemoveWhere(id => GetEntityInfo(places.GetValueOrDefault(id)?.InfoID) is { IsNeverLost: true });
        foreach (var (id, place) in places)
            if (!UserData.RemovedEntityIDMap.Contains(id) && !UserData.Entities.ContainsKey(id))
                UserData.Entities.Add(id, Settle(place));
    }

    /// <summary>The founders of a seed are the same ones, whoever else lives in the world.</summary>
    public override void AfterLoadUserData() => GameRandom.Aside(Populate);

    void Populate()
    {
        var lost = new List<MapEntityData>();
        foreach (var (id, entity) in UserData.Entities)
            if (entity.Info is null || !entity.Dynamic && !places.ContainsKey(id) || !Validate(entity))
                lost.Add(entity);
        foreach (var entity in lost)
            DestructEntityImmediate(entity, isDead: false);
        UserData.RemovedEntityIDMap.RemoveWhere(id => !places.ContainsKey(id));
        UserData.Followers.RemoveWhere(id => GetEntityData(id) is null);
        UserData.Assistants.RemoveWhere(id => GetEntityData(id) is null);
        Triggers.ForgetEntities(id => GetEntityData(id) is null);
        if (GetEntityData(UserData.MateID) is null)
            UserData.MateID = null;
        SetMate(UserData.MateID);
        PopulateSpawnPoints();
        SettleMembers();
        if (UserData.MayHoldOurs)
            EmptyMazes();
    }

    /// <summary>Before a maze is made anew, what lies in its chests comes home: nobody has written down which of it is the player's.</summary>
    void EmptyMazes()
    {
        UserData.MayHoldOurs = false;
        var brought = new Goods();
        foreach (var chest in UserData.Entities.Values.OfType<EnvironmentEntity>().Where(static chest => Map.GetMapInfo(chest.LocationID)?.DungeonWidth > 0))
        {
            foreach (var thing in chest.BackPackList.Select(Items.GetItemDataByID).OfType<ItemData>().ToArray())
            {
                brought.Add(thing, thing.Amount);
                Items.AddInventoryItem(thing, thing.Amount);
            }
            chest.BackPackList.Clear();
        }
        if (!brought.IsEmpty)
            Records.AddRecordAfterwards(RecordType.School, Texts.FormatTextID("Chest.Brought", brought));
    }

    /// <summary>Members who stand nowhere yet stand at home.</summary>
    public void SettleMembers()
    {
        foreach (int id in People.GetPlayerChrIDList())
            if (GetEntityByChrID(id) is null && People.GetChrByID(id) is { } member)
                Map.MoveEntity(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID, CreateEntityDataWithTargetID(member.InfoID, id));
    }

    public override void UnloadUserData()
    {
        Forget();
        base.UnloadUserData();
    }

    void Forget()
    {
        people.Clear();
        foreach (var map in Map.GetAllMapInfos().Values)
            foreach (var region in map.RegionDataDict.Values)
                region.Forget();
    }

    /// <summary>What is written about the land and has left the world is back as at first. Whatever still is there stays as it is.</summary>
    public void Revive(string? entityID)
    {
        if (string.IsNullOrEmpty(entityID) || GetEntityData(entityID) is not null || !places.TryGetValue(entityID, out var place))
            return;
        UserData.RemovedEntityIDMap.Remove(entityID);
        var entity = Settle(place);
        UserData.Entities.Add(entityID, entity);
        if (!Validate(entity))
        {
            DestructEntityImmediate(entity, isDead: false);
            return;
        }
        if (entity is CharacterEntity person)
            Minds.AddEntityAI(person);
        if (entity.IsInSight)
            EventDispatcher.Broadcast(Events.Map.ShowEntity, entityID, true);
    }

    /// <summary>As it is written now, whatever has become of it since the first day. Members of the school stay who they are.</summary>
    public void Renew(string entityID)
    {
        if (!places.ContainsKey(entityID) || GetEntityData(entityID) is CharacterEntity { Character.IsJoinedSchool: true })
            return;
        DestructEntityImmediate(entityID, isDead: false);
        Revive(entityID);
    }

    static MapEntityData Settle(EntityPlace place)
    {
        MapEntityData entity = place.Type switch
        {
            MapEntityType.Character => new CharacterEntity { ActiveAttack = place.ActiveAttack, Team = place.Team },
            MapEntityType.Item => new ItemEntity { InitialCount = place.InitialCount, InitialQuality = place.InitialQuality },
            MapEntityType.Fixture => new EnvironmentEntity(),
            _ => new CorpseEntity(),
        };
        entity.ID = place.ID;
        entity.InfoID = place.InfoID!;
        entity.CustomDesc = place.CustomDesc;
        entity.UpdateFlag = place.UpdateFlag;
        entity.LocationID = entity.OriginLocationID = place.LocationID;
        entity.RegionID = entity.OriginRegionID = place.RegionID;
        return entity;
    }

    /// <summary>Gives it what it stands for, and a region that there is. False if it can't be kept.</summary>
    bool Validate(MapEntityData entity)
    {
        var info = entity.Info!;
        // What was taken waits without a target until it returns.
        bool isNew = entity.TargetID == -1 && !entity.CheckState(EntityState.Dead);
        if (isNew)
        {
            var (count, quality) = entity is ItemEntity thing ? (thing.InitialCount, thing.InitialQuality) : (1, 0);
            if (Make(info, count, quality) is not { } made)
                return Lost(entity);
            entity.TargetID = made.TargetID;
        }
        else if (entity.TargetID != -1 && entity.GetTarget<object>() is null)
            return Lost(entity);
        if (entity is CharacterEntity character)
            Link(character);
        entity.Init(isNew);
        if (!entity.Dynamic)
            FollowPlace(entity, places[entity.ID]);
        PutIntoRegion(entity);
        return true;

        static bool Lost(MapEntityData entity)
        {
            Log.Error($"数据丢失，删除实体:{entity.ID} InfoID:{entity.InfoID}");
            return false;
        }
    }

    /// <summary>Authors may have changed where it belongs since the game was saved.</summary>
    static void FollowPlace(MapEntityData entity, EntityPlace place)
    {
        if (entity is CharacterEntity person)
        {
            person.ActiveAttack = place.ActiveAttack;
            person.Team = place.Team;
            if (entity.UpdateFlag < place.UpdateFlag)
            {
                entity.UpdateFlag = place.UpdateFlag;
                person.Character?.FollowTemplate();
            }
        }
        if (entity.OriginLocationChanged)
            return;
        if (entity.LocationID == entity.OriginLocationID && entity.RegionID == entity.OriginRegionID)
        {
            entity.LocationID = place.LocationID;
            entity.RegionID = place.RegionID;
        }
        entity.OriginLocationID = place.LocationID;
        entity.OriginRegionID = place.RegionID;
    }

    /// <summary>Where there is no such region any more: home, else to where one arrives.</summary>
    static void PutIntoRegion(MapEntityData entity)
    {
        var region = Map.GetRegionInfo(entity.LocationID, entity.RegionID);
        if (region is null && !entity.Dynamic)
        {
            entity.LocationID = entity.OriginLocationID;
            entity.RegionID = entity.OriginRegionID;
            region = Map.GetRegionInfo(entity.LocationID, entity.RegionID);
        }
        if (region is null)
        {
            var location = Map.GetMapInfo(entity.LocationID) ?? Map.GetMapInfo(Map.GameData.StartLocationID);
            entity.LocationID = location?.ID ?? "";
            entity.RegionID = location?.StartRegionID ?? "";
            region = Map.GetRegionInfo(entity.LocationID, entity.RegionID);
        }
        region?.AddEntityID(entity.ID);
    }
}
