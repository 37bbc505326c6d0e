using Songfeng.Game.Script.Functions;

namespace Songfeng.Game.Script;

/// <summary>Lists of the states that somebody is in, and of kinds of states.</summary>
static class ModifierListFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.ModifierGroup);
        ListFunctions.AddNumbers(table, "Modifier", add: "AddModifierToList", remove: "RemoveModifierFromList");
        table.Bool("SingleCondition CheckModifierListContainModifier(ModifierList states, Modifier state)", "Whether the state is in the list.",
            static (in c) => c.Object<List<int>>(0)?.Contains(c.Int(1)) == true);
        ListFunctions.AddWalks<int>(table, "ModifierList", "ForModifierGroupDoAction", ContextArgType.EnumModifier,
            ContextArgType.FilterModifier, isNoneEmpty: true);

        ListFunctions.AddTexts(table, "ModifierInfo", "ModifierInfoID", none: "", list: "ModifierInfoIDList");
        table.Action("Null RemoveModifierInfoByIndex(ModifierInfoIDList kinds, Value index)", "Takes the one at this place, counted from 0, out of the list.",
            static (in c) =>
            {
                if (c.Object<List<string>>(0) is { } kinds && c.Int(1) is var i && (uint)i < kinds.Count)
                    kinds.RemoveAt(i);
            });
    }
}
