/*
 * Registers the script functions for lists of entities and for the variables that keep an entity
 * or a list. A list holds text ids, not objects, and has one type for people and one for all
 * entities. Searches collect ids from the whole land or a region, through Matching where a script
 * condition decides and through Listed where the code does. Variables live in Triggers: reading
 * copies their list into one from the call's context, and writing goes through Keep, which
 * provides the list and empties it if asked.
 */
using Songfeng.Game.Script.Functions;

namespace Songfeng.Game.World;

/// <summary>Lists of whoever and whatever stands on the land, and variables that keep them.</summary>
static class EntityListFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.MapEntityGroup);
        // People have lists of their own, so that what is only for people can't be asked of things.
        AddLists(table, "CharacterEntity", "CharacterEntity", null, "ForCharacterEntityListDoAction", ContextArgType.EnumCharacterEntity,
            ContextArgType.FilterCharacterEntity);
        // Passes a name for the function that takes one out of a list, where the people's lists
        // pass null.
        AddLists(table, "MapEntity", "MapEntityData", "RemoveMapEntityFromList", "ForMapEntityGroupDoAction", ContextArgType.EnumMapEntity,
            ContextArgType.FilterMapEntity);
        AddSearches(table);
        AddVariables(table);
    }

    /// <summary>
    /// The name of the type is name + "List", so "MapEntity" gives the MapEntityList that the
    /// searches return. The searches name as "gives" the same Enum argument that is passed as asked
    /// for their type of list.
    /// </summary>
    static void AddLists(FunctionTable table, string name, string one, string? remove, string doForEach, ContextArgType asked, ContextArgType acting)
    {
        ListFunctions.AddTexts(table, name, one, remove);
        ListFunctions.AddWalks<string>(table, name + "List", doForEach, asked, acting);
    }

    static void AddSearches(FunctionTable table)
    {
        // The number after the ids is the position of the condition among the arguments: 0 here,
        // but 1 in the searches that take a region first.
        table.Object("MapEntityList GetMapEntityListMatching(SingleCondition condition)", "All on the land for whom the condition holds.",
            static (in c) => c.Matching(Entities.GetAllEntityDataMap().Keys, 0), gives: ContextArgType.EnumMapEntity);
        table.Object("MapEntityList GetRegionEntityListMatching(MapRegion region, SingleCondition condition)",
            "All in the region for whom the condition holds.",
            static (in c) =>
                c.Matching(RegionKey.GetEntities(c.Text(0)).Select(static entity => entity.ID), 1), gives: ContextArgType.EnumMapEntity);
        // People drops things before the condition is asked, so it is only put to persons.
        table.Object("CharacterEntityList GetCharacterEntityListMatchConditionInRegion(MapRegion region, SingleCondition condition)",
            "The people in the region for whom the condition holds.",
            static (in c) =>
                c.Matching(People(c).Select(static who => who.ID), 1), gives: ContextArgType.EnumCharacterEntity);
        table.Object("CharacterEntityList GetCharacterEntityListInRegion(MapRegion region, MapEntityInfo kind)", "The people of this kind in the region.",
            static (in c) =>
            {
                // Read into a local because an "in" parameter can't be captured by the lambda in
                // Where; the flag in the next function is read early for the same reason.
                string? kind = c.Text(1);
                return Listed(c, People(c).Where(who => who.InfoID == kind).Select(static who => who.ID));
            });
        table.Object("CharacterEntityList GetCharacterEntityListWithFlagInRegion(MapRegion region, EntityFlag flag)",
            "The people in the region who have this flag.",
            static (in c) =>
            {
                string? flag = c.Text(1);
                return Listed(c, People(c).Select(static who => who.ID).Where(id => Triggers.CheckEntityFlag(id, flag)));
            });
    }

    static void AddVariables(FunctionTable table)
    {
        // Reading doesn't create the variable. One that doesn't exist gives "", while one that
        // exists gives its text as it is, even null.
        table.Text("MapEntityData MapEntityVariableValue(MapEntityVariable variable)", "Whoever or whatever the variable keeps.",
            static (in c) => Triggers.GetVariable(c.Text(0)) is { } kept ? kept.StringValue : "");
        table.Action("Null SetMapEntityVariable(MapEntityVariable variable, MapEntityData who)", "The variable keeps this one from now on.",
            static (in c) => Triggers.AddVariable(c.Text(0)).StringValue = c.Text(1));
        // Answers with a copy, so what a script does with the result doesn't change what the
        // variable keeps.
        table.Object("CharacterEntityList CharacterEntityListVariableValue(CharacterEntityListVariable variable)", "The people whom the variable keeps.",
            static (in c) => Listed(c, Triggers.GetVariable(c.Text(0))?.StringList ?? []));
        table.Action("Null SetCharacterEntityListVariable(BoolValue replaces, CharacterEntityList all, CharacterEntityListVariable variable)",
            "The variable keeps these people, in place of its own or besides them.",
            static (in c) =>
            {
                string[] all = [.. c.Object<List<string>>(1) ?? []]; // it may be the variable's own
                // The copy above must be made before Keep, which may empty the very same list.
                // Nothing is filtered here: [a] with [a, b] added, and not replaced, becomes [a,
                // a, b].
                Keep(c).AddRange(all);
            });
        table.Action("Null AddToCharacterEntityListVariable(BoolValue clearFirst, CharacterEntity who, CharacterEntityListVariable variable)",
            "The variable keeps this person, too, or with true, only him.",
            static (in c) =>
            {
                // Keep runs before the person is checked, so with true and no person the variable
                // ends up empty.
                var kept = Keep(c);
                if (c.Text(1) is { } who)
                    kept.AddOnce(who);
            });
        // Uses GetVariable so that clearing an unknown variable doesn't create it. The list is
        // emptied in place and stays with the variable.
        table.Action("Null ClearCharacterEntityListVariable(CharacterEntityListVariable variable)", "The variable keeps nobody any more.",
            static (in c) => Triggers.GetVariable(c.Text(0))?.StringList?.Clear());
    }

    /// <summary>
    /// Evaluated only when it is walked; things and remains are left out by their type.
    /// </summary>
    static IEnumerable<CharacterEntity> People(in Call call) => RegionKey.GetEntities(call.Text(0)).OfType<CharacterEntity>();

    /// <summary>The list of the variable that the third argument names, emptied if the first one says so.</summary>
    static List<string> Keep(in Call call)
    {
        // The list is created at the first use. Callers must have the truth value as argument 0
        // and the variable as argument 2, so a new function that uses Keep has to follow this
        // order.
        var kept = Triggers.AddVariable(call.Text(2)).StringList ??= [];
        if (call.Bool(0))
            kept.Clear();
        return kept;
    }

    /// <summary>
    /// AddRange walks the query at once, so the result is complete and no longer depends on the
    /// region or the flags.
    /// </summary>
    static List<string> Listed(in Call call, IEnumerable<string> all)
    {
        var list = call.Context.GetStringList();
        list.AddRange(all);
        return list;
    }
}
