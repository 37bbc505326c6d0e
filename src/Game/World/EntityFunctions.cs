/*
 * Registers the script functions that identify whoever stands on the land, answer questions about
 * him and keep flags and numbers for him. Entities travel through scripts as text ids: a function
 * turns an argument into an object with Entity, works on it and answers with an id, a number or a
 * truth value. Add registers three groups, and the lambdas run only later, when a script calls
 * them. OfKind and Remains narrow an entity to one kind, so that a wrong or missing one becomes an
 * empty answer. Nothing is remembered here; the state lives in Entities, Map, Minds, Triggers and
 * the entities themselves.
 */
namespace Songfeng.Game.World;

/// <summary>What scripts ask about whoever and whatever stands on the land, and what they remember of it.</summary>
static class EntityFunctions
{
    /// <summary>Each kind with the functions that answer only with those of it: from an id, and of whom an event is about.</summary>
    static readonly (MapEntityType Kind, string Type, string FromID, string FromEvent)[] kinds =
    [
        (MapEntityType.Character, "CharacterEntity", "GetChrEntityFromMapEntity", "TriggerCharacterEntity"),
        (MapEntityType.Item, "ItemEntity", "GetItemEntityFromMapEntity", "TriggerItemEntity"),
        (MapEntityType.Fixture, "FixtureEntity", "GetEnvEntityFromMapEntity", "TriggerEnvObjEntity"),
    ];

    /// <summary>Whoever or whatever an argument names; null for what isn't there.</summary>
    public static MapEntityData? Entity(this in Call call, int argument) => Entities.GetEntityData(call.Text(argument));

    public static void Add(FunctionTable table)
    {
        // Names the catalog group before the first registration; EntityLifeFunctions and
        // EntityStateFunctions name the same one.
        table.In(FunctionCatalog.MapEntity);
        AddIDs(table);
        AddQuestions(table);
        AddMemory(table);
    }

    static void AddIDs(FunctionTable table)
    {
        // The loop variables are new in each round, so every lambda keeps the kind of its own row.
        // That capture is also why these two lambdas can't be static.
        foreach (var (kind, type, fromID, fromEvent) in kinds)
        {
            // The row for items gives "ItemEntity GetItemEntityFromMapEntity(MapEntityData what)";
            // called with the id of a person, it answers "".
            table.Text($"{type} {fromID}(MapEntityData what)", $"The same, if it is a {type}; else nothing.",
                (in c) => OfKind(c.Entity(0), kind));
            // The event carries the entity itself and not its id, so nothing is looked up in
            // Entities. Without such an argument OfKind gets null and answers "".
            table.Text($"{type} {fromEvent}()", $"Whoever or whatever the event is about, if it is a {type}; else nothing.",
                (in c) => OfKind(c.Context.GetObjectArg<MapEntityData>(ContextArgType.TriggerMapEntity), kind));
        }
        // Stands outside the table of kinds because remains have only the way from an id here, and
        // none from an event.
        table.Text("CorpseEntity GetCorpseEntityFromMapEntity(MapEntityData what)", "The same, if it is somebody's remains; else nothing.",
            static (in c) => OfKind(c.Entity(0), MapEntityType.Corpse));
        table.Text("MapEntityData GetMapEntityFromCharacterEntity(CharacterEntity who)", "The same person, where anybody or anything on the land is wanted.",
            static (in c) => OfKind(c.Entity(0), MapEntityType.Character));
        table.Text("CharacterEntity GetInteractingCharacterEntity()", "The person with whom the player is just dealing.",
            static (in _) => OfKind(Map.InteractingEntity, MapEntityType.Character));
        // Answers null and not "" when the event is about nobody, since it doesn't go through
        // OfKind.
        table.Text("MapEntityData TriggerMapEntity()", "Whoever or whatever the event is about.",
            static (in c) => c.Context.GetObjectArg<MapEntityData>(ContextArgType.TriggerMapEntity)?.ID);
        // Hands the id back without looking it up. An id that nobody bears yet passes through, and
        // the flag functions can use it.
        table.Text("MapEntityData GetEntityDataByID(StringValue id)", "Whoever or whatever on the land has this id.", static (in c) => c.Text(0));
        // Leads from the number of a person to the text id of his entity; "" if he doesn't stand
        // on the land.
        table.Text("CharacterEntity GetChrEntityFromCharacter(Character who)", "Where somebody stands on the land, as one of those that stand there.",
            static (in c) => Entities.GetEntityByChrID(c.Int(0))?.ID ?? "");
        table.Text("MapEntityData GetMapEntityByBattleEntity(BattleEntity who)", "The fighter as one of those that stand on the land.",
            static (in c) => c.Fighter(0) is { } fighter ? Entities.GetEntityByChrID(fighter.Character.ID)?.ID : null);
        // Persons are numbers in scripts, entities are texts. -1 means nobody, both without an
        // event and when it is about a thing.
        table.Int("Character TriggerCharacter()", "The person that the event is about.", static (in c) =>
            c.Context.GetObjectArg<MapEntityData>(ContextArgType.TriggerMapEntity) is CharacterEntity person ? person.TargetID : -1);
        table.Int("Character GetCharacterFromEntityData(MapEntityData who)", "The person who stands there under this id; nobody if it is a thing.",
            static (in c) => c.Entity(0) is CharacterEntity person ? person.TargetID : -1);
    }

    static void AddQuestions(FunctionTable table)
    {
        table.Text("StringValue GetMapEntityName(MapEntityData what)", "What it or somebody is called.", static (in c) => c.Entity(0)?.GetName() ?? "");
        // Compares only the ids, so neither has to exist. With false the result is turned round:
        // "a" and "b" differ, false == false, and the condition holds.
        table.Bool("SingleCondition CheckEntityData(MapEntityData one, MapEntityData other, BoolValue state)",
            "Whether the two are the same, or with false, are not.",
            static (in c) => (c.Text(0) == c.Text(1)) == c.Bool(2));
        // If the entity isn't there the condition fails with true and with false alike, so false
        // is not simply the opposite here.
        table.Bool("SingleCondition CheckEntityInfo(MapEntityData what, MapEntityInfo kind, BoolValue state)",
            "Whether it is of this kind, or with false, is not.",
            static (in c) => c.Entity(0) is { } entity && (entity.InfoID == c.Text(1)) == c.Bool(2));
        table.Bool("SingleCondition CheckEntityType(MapEntityData what, EntityType type, BoolValue state)",
            "Whether it is a person, a thing, an object or remains; with false, whether it is not.",
            static (in c) => c.Entity(0) is { } entity && ((int)entity.Type == c.Int(1)) == c.Bool(2));
        // ?? binds more loosely than ==, so for a missing entity the fallback is "is the state
        // asked for Dead?". Asked whether he is Normal, with false, that gives false == false, and
        // the condition holds.
        table.Bool("SingleCondition CheckEntityState(MapEntityData what, MapEntityState state, BoolValue isSo)",
            "Whether it is in this state, or with false, is not. Who is no more is dead.",
            static (in c) =>
                (c.Entity(0)?.CheckState((EntityState)c.Int(1)) ?? (EntityState)c.Int(1) == EntityState.Dead) == c.Bool(2));
        // Asks by id without looking for the entity. A null id counts as not following, so with
        // false the condition holds for it.
        table.Bool("SingleCondition CheckEntityFollow(MapEntityData who, BoolValue state)", "Whether somebody follows the party, or with false, does not.",
            static (in c) => (c.Text(0) is { } id && Entities.IsFollower(id)) == c.Bool(1));
        // "is not null" is evaluated before ==, so this compares whether he has a mind with the
        // state asked for. Somebody without a mind fulfils it with false.
        table.Bool("SingleCondition CheckCharacterEntityAI(CharacterEntity who, BoolValue state)",
            "Whether somebody lives a life of his own, or with false, does not.",
            static (in c) => Minds.GetMind(c.Text(0)) is not null == c.Bool(1));
        table.Bool("SingleCondition CheckCorpseChrInfo(CorpseEntity what, CharacterInfoID who, BoolValue state)",
            "Whether these are the remains of such a person, or with false, are not.",
            static (in c) => Remains(c) is { } corpse && (corpse.ChrInfoID == c.Text(1)) == c.Bool(2));
        // Operator 0 asks for the same gender, any other number for a different one. With operator
        // 1 and a gender that doesn't match, false == false holds. Without remains it fails either
        // way.
        table.Bool("SingleCondition CheckCorpseGender(CorpseEntity what, EqualOperator how, Gender gender)",
            "Whether the remains are those of a man or a woman.",
            static (in c) => Remains(c) is { } corpse && ((int)corpse.Gender == c.Int(2)) == (c.Int(1) == 0));
        table.Bool("SingleCondition CheckCorpseHeadless(CorpseEntity what, BoolValue state)",
            "Whether the remains have no head any more, or with false, still have it.",
            static (in c) => Remains(c) is { } corpse && corpse.Headless == c.Bool(1));
        // Missing remains count as fully decayed, so a script that waits for the last stage also
        // goes on once they are gone.
        table.Int("Value GetCorpseDecayValue(CorpseEntity what)", "How far the remains have decayed; the most if there are none.",
            static (in c) => Remains(c)?.Decaying ?? CorpseModel.Stages);
    }

    /// <summary>
    /// Flags and custom values are kept by Triggers under the id of the entity, temporary values by
    /// the entity itself. Flags take the id as it is written; the other two first look for the
    /// entity.
    /// </summary>
    static void AddMemory(FunctionTable table)
    {
        // Somebody can get a flag before he comes into the world, but a value only afterwards.
        table.Bool("SingleCondition CheckEntityFlag(MapEntityData who, EntityFlag flag)", "Whether somebody has this flag.",
            static (in c) => Triggers.CheckEntityFlag(c.Text(0), c.Text(1)));
        table.Action("Null SetEntityFlag(MapEntityData who, new EntityFlag flag)", "Gives somebody a flag, even before he comes into the world.",
            static (in c) => Triggers.SetEntityFlag(c.Text(0), c.Text(1)));
        table.Action("Null RemoveEntityFlag(MapEntityData who, EntityFlag flag)", "Takes a flag from somebody.",
            static (in c) => Triggers.RemoveEntityFlag(c.Text(0), c.Text(1)));
        // For an entity that isn't there Triggers gets a null id, as it does in the two functions
        // that set and remove such a value.
        table.Int("Value GetEntityCustomValue(MapEntityData who, StringValue name)",
            "The number that is kept for somebody under this name; 0 if there is none.",
            static (in c) => Triggers.GetEntityCustomValue(c.Entity(0)?.ID, c.Text(1)));
        table.Action("Null SetEntityCustomValue(MapEntityData who, StringValue name, Value value)", "Keeps a number for somebody under this name.",
            static (in c) => Triggers.SetEntityCustomValue(c.Entity(0)?.ID, c.Text(1), c.Int(2)));
        table.Action("Null RemoveEntityCustomValue(MapEntityData who, StringValue name)", "Forgets the number that is kept for somebody under this name.",
            static (in c) => Triggers.RemoveEntityCustomValue(c.Entity(0)?.ID, c.Text(1)));
        // 0 can mean that there is no entity, that the value was never set, or that it is 0; a
        // script can't tell these apart.
        table.Int("Value GetEntityTempValue(MapEntityData who, EntityTempValue value)",
            "A number that the game itself keeps for somebody, such as how often he was talked to today.",
            static (in c) => c.Entity(0)?.TempValues.GetValueOrDefault((EntityTempValue)c.Int(1)) ?? 0);
        // The number is cast to the enum, so scripts also reach values on which other functions
        // rely, such as DestructTime, WakeUpTime and PauseAI. Does nothing if the entity isn't
        // there.
        table.Action("Null SetEntityTempValue(MapEntityData who, EntityTempValue value, Value to)", "Changes a number that the game itself keeps for somebody.",
            static (in c) => c.Entity(0)?.SetTemporaryValue((EntityTempValue)c.Int(1), c.Int(2)));
        table.Action("Null RemoveEntityTempValue(MapEntityData who, EntityTempValue value)", "Forgets a number that the game itself keeps for somebody.",
            static (in c) => c.Entity(0)?.RemoveTemporaryValue((EntityTempValue)c.Int(1)));
    }

    /// <summary>
    /// Null both for a missing entity and for one that is no corpse; the conditions above turn that
    /// into false, whatever state they ask for.
    /// </summary>
    static CorpseData? Remains(in Call call) => (call.Entity(0) as CorpseEntity)?.Corpse;

    /// <summary>
    /// For a null entity the comparison is null == kind, which is false, so the ID is read only
    /// from an entity that exists.
    /// </summary>
    static string OfKind(MapEntityData? entity, MapEntityType kind) => entity?.Type == kind ? entity.ID : "";
}
