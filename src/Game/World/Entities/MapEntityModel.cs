namespace Songfeng.Game.World;

/// <summary>
/// Everything that stands somewhere on the land: people and animals, things, objects of the surroundings, remains. It
/// owns them by id; regions and everybody else hold ids only and ask here.
/// </summary>
public sealed partial class MapEntityModel : Model<MapEntityModel, MapEntityGameData, MapEntityUserData>
{
    OrderedDictionary<string, MapEntityInfo> infos = [];
    OrderedDictionary<string, EntityPlace> places = [];
    readonly Dictionary<int, CharacterEntity> people = [];

    /// <summary>Not to be changed while it is gone through.</summary>
    public IReadOnlyDictionary<string, MapEntityData> GetAllEntityDataMap() => UserData.Entities;

    /// <summary>Everybody and everything that can stand on the land.</summary>
    public IEnumerable<MapEntityInfo> Infos => infos.Values;

    public MapEntityInfo? GetEntityInfo(string? infoID) => string.IsNullOrEmpty(infoID) ? null : infos.GetValueOrDefault(infoID);

    /// <summary>Who and what stands on the land from the first day, and where.</summary>
    public IReadOnlyDictionary<string, EntityPlace> Places => places;

    public MapEntityData? GetEntityData(string? entityID) => string.IsNullOrEmpty(entityID) ? null : UserData.Entities.GetValueOrDefault(entityID);

    /// <summary>Who stands on the land for this person.</summary>
    public CharacterEntity? GetEntityByChrID(int chrID) => people.GetValueOrDefault(chrID);

    /// <summary>Where somebody is, as people call it; "" where nobody can know.</summary>
    public string GetPlaceName(int chrID) => GetEntityByChrID(chrID) is { } entity && entity.LocationID != Map.GameData.HiddenMapID
        && Map.GetMapInfo(entity.LocationID) is { } map ? map.GetName() + map.GetRegionName(entity.RegionID) : "";

    public void GetEntityList(string infoID, List<MapEntityData> list)
    {
        foreach (var entity in UserData.Entities.Values)
            if (entity.InfoID == infoID)
                list.Add(entity);
    }

    /// <summary>Whoever and whatever stands in a location and has the function; without any, all.</summary>
    public IEnumerable<MapEntityData> GetMapEntities(string mapID, EntityFunctionType? function = null) =>
        Map.GetRegions(mapID).SelectMany(static region => region.GetEntities())
            .Where(entity => function is not { } wanted || entity.Info?.HaveFunctionValue(wanted) == true);

    /// <summary>New ones of a definition; the caller places them.</summary>
    public void CreateEntityData(string infoID, int count, List<MapEntityData> result)
    {
        if (GetEntityInfo(infoID) is not { } info)
            return;
        if (info.Type == MapEntityType.Item)
        {
            using var made = ListPool<ItemData>.Lend();
            Items.GenerateItemDataFromInfo(info.TargetID!, made, count, 0);
            foreach (var item in made)
                result.Add(Enter(new ItemEntity { InfoID = infoID, TargetID = item.ID, InitialCount = item.Amount }, NextID()));
        }
        else
            for (int i = 0; i < count; i++)
                if (Make(info, 1, 0) is { } entity)
                    result.Add(Enter(entity, NextID()));
    }

    /// <summary>One of a definition under an id that a story knows; null if somebody has that id.</summary>
    public MapEntityData? CreateEntityData(string infoID, string id)
    {
        if (Leaving.Remove(id, out _))
            DestructEntityImmediate(id, isDead: false);
        return GetEntityData(id) is null && GetEntityInfo(infoID) is { } info && Make(info, 1, 0) is { } entity ? Enter(entity, id) : null;
    }

    /// <summary>Somebody or something that there is already comes onto the land.</summary>
    public MapEntityData? CreateEntityDataWithTargetID(string targetInfoID, int targetDataID, int count = 1)
    {
        MapEntityData? entity = GetEntityInfo(targetInfoID)?.Type switch
        {
            MapEntityType.Character => new CharacterEntity(),
            MapEntityType.Item => new ItemEntity { InitialCount = count },
            MapEntityType.Fixture => new EnvironmentEntity(),
            _ => null,
        };
        if (entity is null)
            return null;
        entity.InfoID = targetInfoID;
        entity.TargetID = targetDataID;
        return Enter(entity, NextID());
    }

    /// <summary>What remains of somebody, with what he carried.</summary>
    public CorpseEntity CreateCorpseEntity(CharacterEntity dead)
    {
        var corpse = new CorpseEntity { InfoID = GameData.CorpseInfoID, TargetID = Corpses.GenerateCorpse(dead.Character!).ID };
        if (dead.GetBackpackList() is { } carried)
        {
            corpse.BackPackList.AddRange(carried);
            carried.Clear();
        }
        Enter(corpse, NextID());
        return corpse;
    }

    /// <summary>It has a new person to stand for.</summary>
    internal void Link(CharacterEntity entity) => people[entity.TargetID] = entity;

    internal void Unlink(CharacterEntity entity) => people.Remove(entity.TargetID);

    /// <summary>For those who will stand by each other.</summary>
    public int GetNextTeamID() => UserData.NextTeamID++;

    string NextID() => UserData.NextID++.ToString();

    MapEntityData Enter(MapEntityData entity, string id)
    {
        entity.ID = id;
        entity.Dynamic = true;
        UserData.Entities.Add(id, entity);
        var character = entity as CharacterEntity;
        if (character is not null)
            Link(character);
        entity.Init(firstTime: true);
        if (character is not null)
            Minds.AddEntityAI(character);
        return entity;
    }

    /// <summary>An entity with what it stands for; null if there is no such thing in the tables.</summary>
    static MapEntityData? Make(MapEntityInfo info, int amount, int quality)
    {
        MapEntityData entity;
        int target;
        switch (info.Type)
        {
            case MapEntityType.Character when People.GenerateCharacter(info.TargetID!) is { } character:
                entity = new CharacterEntity();
                target = character.ID;
                break;
            case MapEntityType.Item when Items.Make(info.TargetID, quality) is { } item:
                item.Amount = amount;
                entity = new ItemEntity { InitialCount = amount, InitialQuality = quality };
                target = item.ID;
                break;
            case MapEntityType.Fixture:
                entity = new EnvironmentEntity();
                target = Fixtures.GenerateEnvObjData(info.TargetID!).ID;
                break;
            default:
                return null;
        }
        entity.InfoID = info.ID;
        entity.TargetID = target;
        return entity;
    }
}
