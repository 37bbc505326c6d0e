using Songfeng.Game.Script.Functions;

namespace Songfeng.Game.Script;

/// <summary>Lists of the states that somebody is in, and of kinds of states.</summary>
static class ModifierListFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.ModifierGroup);
        ListFunctions.AddNumbers(table, "Modifier", add: "AddModifierToList", remove: "RemoveModifierFromList");
        table.Bool("SingleCondition CheckModifierListContainModifier(ModifierList states, Modifier state)", static (in c) => States(c)?.Contains(c.Int(1)) == true);
        table.Bool("SingleCondition AllModifierListCondition(ModifierList states, SingleCondition conditions...)", static (in c) => c.AllMatch(States(c), ContextArgType.EnumModifier, 1));
        table.Bool("SingleCondition AnyModifierListCondition(ModifierList states, SingleCondition conditions...)", static (in c) => c.AnyMatches(States(c), ContextArgType.EnumModifier, 1));
        table.Action("Null ForModifierGroupDoAction(ModifierList states, Null actions...)", static (in c) => c.DoForEach(States(c), ContextArgType.FilterModifier, 1));

        ListFunctions.AddTexts(table, "ModifierInfo", "ModifierInfoID", none: "", list: "ModifierInfoIDList");
        table.Action("Null RemoveModifierInfoByIndex(ModifierInfoIDList kinds, Value index)", static (in c) =>
        {
            if (c.Object<List<string>>(0) is { } kinds && c.Int(1) is var i && (uint)i < kinds.Count)
                kinds.RemoveAt(i);
        });
    }

    static List<int>? States(in Call call) => call.Object<List<int>>(0);
}
