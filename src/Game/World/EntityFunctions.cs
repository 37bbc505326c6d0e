namespace Songfeng.Game.World;

/// <summary>What scripts ask about whoever and whatever stands on the land, and what they remember of it.</summary>
static class EntityFunctions
{
    /// <summary>Each kind with the functions that answer only with those of it: from an id, and of whom an event is about.</summary>
    static readonly (MapEntityType Kind, string Type, string FromID, string FromEvent)[] kinds =
    [
        (MapEntityType.Character, "CharacterEntity", "GetChrEntityFromMapEntity", "TriggerCharacterEntity"),
        (MapEntityType.Item, "ItemEntity", "GetItemEntityFromMapEntity", "TriggerItemEntity"),
        (MapEntityType.EnvironmentObj, "EnvironmentObjEntity", "GetEnvEntityFromMapEntity", "TriggerEnvObjEntity"),
    ];

    /// <summary>Whoever or whatever an argument names; null for what isn't there.</summary>
    public static MapEntityData? Entity(this in Call call, int argument) => Entities.GetEntityData(call.Text(argument));

    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.MapEntity);
        AddIDs(table);
        AddQuestions(table);
        AddMemory(table);
    }

    static void AddIDs(FunctionTable table)
    {
        foreach (var (kind, type, fromID, fromEvent) in kinds)
        {
            table.Text($"{type} {fromID}(MapEntityData what)", (in c) => OfKind(c.Entity(0), kind));
            table.Text($"{type} {fromEvent}()", (in c) => OfKind(c.Context.GetObjectArg<MapEntityData>(ContextArgType.TriggerMapEntity), kind));
        }
        table.Text("CorpseEntity GetCorpseEntityFromMapEntity(MapEntityData what)", static (in c) => OfKind(c.Entity(0), MapEntityType.Corpse));
        table.Text("MapEntityData GetMapEntityFromCharacterEntity(CharacterEntity who)", static (in c) => OfKind(c.Entity(0), MapEntityType.Character));
        table.Text("CharacterEntity GetInteractingCharacterEntity()", static (in _) => OfKind(Map.InteractingEntity, MapEntityType.Character));
        table.Text("MapEntityData TriggerMapEntity()", static (in c) => c.Context.GetObjectArg<MapEntityData>(ContextArgType.TriggerMapEntity)?.ID);
        table.Text("MapEntityData GetEntityDataByID(StringValue id)", static (in c) => c.Text(0));
        table.Text("CharacterEntity GetChrEntityFromCharacter(Character who)", static (in c) => Entities.GetEntityByChrID(c.Int(0))?.ID ?? "");
        table.Text("MapEntityData GetMapEntityByBattleEntity(BattleEntity who)",
            static (in c) => c.Fighter(0) is { } fighter ? Entities.GetEntityByChrID(fighter.Character.ID)?.ID : null);
        table.Int("Character TriggerCharacter()", static (in c) =>
            c.Context.GetObjectArg<MapEntityData>(ContextArgType.TriggerMapEntity) is CharacterEntity person ? person.TargetID : -1);
        table.Int("Character GetCharacterFromEntityData(MapEntityData who)", static (in c) => c.Entity(0) is CharacterEntity person ? person.TargetID : -1);
    }

    static void AddQuestions(FunctionTable table)
    {
        table.Text("StringValue GetMapEntityName(MapEntityData what)", static (in c) => c.Entity(0)?.GetName() ?? "");
        table.Bool("SingleCondition CheckEntityData(MapEntityData one, MapEntityData other, BoolValue state)",
            static (in c) => (c.Text(0) == c.Text(1)) == c.Bool(2));
        table.Bool("SingleCondition CheckEntityInfo(MapEntityData what, MapEntityInfo kind, BoolValue state)",
            static (in c) => c.Entity(0) is { } entity && (entity.InfoID == c.Text(1)) == c.Bool(2));
        table.Bool("SingleCondition CheckEntityType(MapEntityData what, EntityType type, BoolValue state)",
            static (in c) => c.Entity(0) is { } entity && ((int)entity.Type == c.Int(1)) == c.Bool(2));
        // Who is no more is dead.
        table.Bool("SingleCondition CheckEntityState(MapEntityData what, MapEntityState state, BoolValue isSo)", static (in c) =>
            (c.Entity(0)?.CheckState((EntityState)c.Int(1)) ?? (EntityState)c.Int(1) == EntityState.Dead) == c.Bool(2));
        table.Bool("SingleCondition CheckEntityFollow(MapEntityData who, BoolValue state)",
            static (in c) => (c.Text(0) is { } id && Entities.IsFollower(id)) == c.Bool(1));
        table.Bool("SingleCondition CheckCharacterEntityAI(CharacterEntity who, BoolValue state)",
            static (in c) => Minds.GetMapEntityAI(c.Text(0)) is not null == c.Bool(1));
        table.Bool("SingleCondition CheckCorpseChrInfo(CorpseEntity what, CharacterInfoID who, BoolValue state)",
            static (in c) => Remains(c) is { } corpse && (corpse.ChrInfoID == c.Text(1)) == c.Bool(2));
        table.Bool("SingleCondition CheckCorpseGender(CorpseEntity what, EqualOperator how, Gender gender)",
            static (in c) => Remains(c) is { } corpse && ((int)corpse.Gender == c.Int(2)) == (c.Int(1) == 0));
        table.Int("Value GetCorpseDecayValue(CorpseEntity what)", static (in c) => Remains(c)?.Decaying ?? CorpseModel.Stages);
    }

    static void AddMemory(FunctionTable table)
    {
        // Somebody can get a flag before he comes into the world, but a value only afterwards.
        table.Bool("SingleCondition CheckEntityFlag(MapEntityData who, StringValue flag)", static (in c) => Triggers.CheckEntityFlag(c.Text(0), c.Text(1)));
        table.Action("Null SetEntityFlag(MapEntityData who, StringValue flag)", static (in c) => Triggers.SetEntityFlag(c.Text(0), c.Text(1)));
        table.Action("Null RemoveEntityFlag(MapEntityData who, StringValue flag)", static (in c) => Triggers.RemoveEntityFlag(c.Text(0), c.Text(1)));
        table.Int("Value GetEntityCustomValue(MapEntityData who, StringValue name)",
            static (in c) => Triggers.GetEntityCustomValue(c.Entity(0)?.ID, c.Text(1)));
        table.Action("Null SetEntityCustomValue(MapEntityData who, StringValue name, Value value)",
            static (in c) => Triggers.SetEntityCustomValue(c.Entity(0)?.ID, c.Text(1), c.Int(2)));
        table.Action("Null RemoveEntityCustomValue(MapEntityData who, StringValue name)",
            static (in c) => Triggers.RemoveEntityCustomValue(c.Entity(0)?.ID, c.Text(1)));
        table.Int("Value GetEntityTempValue(MapEntityData who, EntityTempValue value)",
            static (in c) => c.Entity(0)?.TempValues.GetValueOrDefault((EntityTempValue)c.Int(1)) ?? 0);
        table.Action("Null SetEntityTempValue(MapEntityData who, EntityTempValue value, Value to)",
            static (in c) => c.Entity(0)?.SetTemporaryValue((EntityTempValue)c.Int(1), c.Int(2)));
        table.Action("Null RemoveEntityTempValue(MapEntityData who, EntityTempValue value)",
            static (in c) => c.Entity(0)?.RemoveTemporaryValue((EntityTempValue)c.Int(1)));
    }

    static CorpseData? Remains(in Call call) => (call.Entity(0) as CorpseEntity)?.Corpse;

    static string OfKind(MapEntityData? entity, MapEntityType kind) => entity?.Type == kind ? entity.ID : "";
}
