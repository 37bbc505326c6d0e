namespace Songfeng.Game.World;

/// <summary>What scripts ask about the land, whom they put there and take away, and with whom they let the party fight.</summary>
static class EntityFunctions
{
    static MapEntityModel Entities => MapEntityModel.Instance;

    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Map);
        table.Bool("SingleCondition CheckMap(Map one, Map other, BoolValue state)", static (in c) => (c.Text(0) == c.Text(1)) == c.Bool(2));
        table.Bool("SingleCondition CheckWeather(BoolValue state, WeatherType weather)", static (in c) => ((int)TimeModel.Instance.Weather == c.Int(1)) == c.Bool(0));
        table.Text("Map GetMapFromMapRegion(MapRegion region)", static (in c) => Split(c.Text(0)) is var (map, _) ? map : "");
        table.Text("MapRegion GetPlayerMapRegion()", static (in _) => $"{MapModel.Instance.CurMapID}/{MapModel.Instance.CurRegionID}");
        table.Text("MapRegion GetRandomMapRegion(Map place)", static (in c) => MapModel.Instance.GetRandomSpawnRegionID(c.Text(0) ?? "") is { Length: > 0 } region ? $"{c.Text(0)}/{region}" : null);

        table.In(FunctionCatalog.MapEntity);
        table.Bool("SingleCondition CheckEntityFlag(MapEntityData who, StringValue flag)", static (in c) => TriggerModel.Instance.CheckEntityFlag(c.Text(0), c.Text(1)));
        table.Text("StringValue GetNewsOfAcquaintance()", static (in _) => Gossip.Tell(CharacterModel.Instance.LeaderChrID, CharacterModel.Instance.LeaderChrID) is { } news
            ? LocalizationManager.Instance.FormatNextLine("Lives.Rumor", news) : "");
        table.Action("Null SetEntityFlag(MapEntityData who, StringValue flag)", static (in c) => TriggerModel.Instance.SetEntityFlag(c.Text(0), c.Text(1)));
        table.Int("Character GetCharacterFromEntityData(MapEntityData who)", static (in c) => Entities.GetEntityData(c.Text(0) ?? "") is CharacterEntity person ? person.TargetID : -1);
        table.Action("Null CreateMapEntity(MapRegion region, Value count, MapEntityInfo kind)", static (in c) => Create(c, null));
        table.Action("Null CreateMapEntityWithFlag(MapRegion region, Value count, MapEntityInfo kind, StringValue flag)", static (in c) => Create(c, c.Text(3)));
        table.Action("Null CreateMapEntityWithID(MapRegion region, MapEntityData id, MapEntityInfo kind)", static (in c) =>
        {
            if (Split(c.Text(0)) is var (map, region) && c.Text(1) is { Length: > 0 } id && Entities.CreateEntityData(c.Text(2) ?? "", id) is { } made)
                Place(c.Context, made, map, region);
        });
        table.Action("Null CreateItemInRegion(MapRegion region, Value amount, ItemInfo item, ItemQuality quality)", static (in c) =>
        {
            if (Split(c.Text(0)) is not var (map, region))
                return;
            var made = new List<ItemData>();
            ItemModel.Instance.GenerateItemDataFromInfo(c.Text(2) ?? "", made, c.Int(1), c.Int(3));
            foreach (var item in made)
                MapModel.Instance.MoveEntity(map, region, Entities.CreateEntityDataWithTargetID(item.InfoID, item.ID, item.Amount));
        });
        table.Action("Null MoveEntity(MapEntityData who, MapRegion region)", static (in c) =>
        {
            if (Split(c.Text(1)) is var (map, region) && Entities.GetEntityData(c.Text(0) ?? "") is { } entity)
                MapModel.Instance.MoveEntity(map, region, entity);
        });
        table.Action("Null SetEntityDestructTime(MapEntityData who, TimeQuarter quarters)", static (in c) =>
        {
            if (c.Int(1) > 0)
                Entities.GetEntityData(c.Text(0) ?? "")?.SetTemporaryValue(EntityTempValue.DestructTime, TimeModel.Instance.TotalQuarters + c.Int(1));
        });
        table.Action("Null RemoveEntityTempValue(MapEntityData who, EntityTempValue value)", static (in c) => Entities.GetEntityData(c.Text(0) ?? "")?.RemoveTemporaryValue((EntityTempValue)c.Int(1)));
        table.Action("Null ForceShowEntity(BoolValue show, MapEntityData who)", static (in c) => Entities.GetEntityData(c.Text(1) ?? "")?.ForceShow(c.Bool(0)));
        table.Action("Null ForceShowEntityCancel(MapEntityData who)", static (in c) => Entities.GetEntityData(c.Text(0) ?? "")?.CancelForceShow());
        table.Action("Null SetEnvEntityLocked(MapEntityData thing, BoolValue isLocked)", static (in c) => (Entities.GetEntityData(c.Text(0)) as EnvironmentEntity)?.SetLockState(c.Bool(1)));
        table.Action("Null SwitchEnvObjState(MapEntityData thing, BoolValue isOn)", static (in c) => (Entities.GetEntityData(c.Text(0)) as EnvironmentEntity)?.Switch(c.Bool(1)));
        AddFights(table);
        table.In(FunctionCatalog.MapEntity);
        table.Action("Null EnrollEntity(MapEntityData who, Value unused)", static (in c) => SchoolModel.Instance.EnrollChr(c.Text(0) ?? "", byTrigger: true));
    }

    static void AddFights(FunctionTable table)
    {
        table.In(FunctionCatalog.Battle);
        table.Object("CharacterEntityList GetCharacterEntityListWithFlagInRegion(MapRegion region, StringValue flag)", static (in c) =>
        {
            var found = c.Context.GetStringList();
            if (Split(c.Text(0)) is var (map, region))
                foreach (string id in MapModel.Instance.GetRegionInfo(map, region)?.EntityIDList ?? [])
                    if (Entities.GetEntityData(id) is CharacterEntity && TriggerModel.Instance.CheckEntityFlag(id, c.Text(1)))
                        found.Add(id);
            return found;
        });
        table.Action("Null BattleForCompete(BattleID fight, Character ours, MapEntityData theirs, BoolValue canEscape)", static (in c) => MapModel.Instance.SetBattle(new()
        {
            Type = BattleType.Compete, BattleID = NameOf(c.Text(0)), Players = [c.Int(1)], Enemies = [c.Text(2) ?? ""], NoEscape = !c.Bool(3),
        }));
        table.Action("Null BattleForKillWithoutAssistant(BattleID fight, CharacterList ours, CharacterEntityList theirs, BoolValue canEscape, BoolValue canDie)", static (in c) => MapModel.Instance.SetBattle(new()
        {
            BattleID = NameOf(c.Text(0)), Players = [.. c.Object<List<int>>(1) ?? []], Enemies = [.. c.Object<List<string>>(2) ?? []], NoEscape = !c.Bool(3), NoDeath = !c.Bool(4),
        }));

        static string NameOf(string? fight) => string.IsNullOrEmpty(fight) ? "" : TriggerModel.Scoped(fight);
    }

    static void Create(in Call c, string? flag)
    {
        if (Split(c.Text(0)) is not var (map, region) || c.Int(1) < 1)
            return;
        var made = new List<MapEntityData>();
        Entities.CreateEntityData(c.Text(2) ?? "", c.Int(1), made);
        foreach (var entity in made)
        {
            Place(c.Context, entity, map, region);
            if (!string.IsNullOrEmpty(flag))
                TriggerModel.Instance.SetEntityFlag(entity.ID, flag);
        }
    }

    static void Place(Context context, MapEntityData made, string map, string region)
    {
        MapModel.Instance.MoveEntity(map, region, made);
        context.SetObjectArg(ContextArgType.LastCreatedMapEntity, made.ID);
    }

    static (string Map, string Region)? Split(string? key) => key?.Split('/') is [var map, var region] ? (map, region) : null;
}
