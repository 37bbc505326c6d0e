namespace Songfeng.Game.Script.Functions;

/// <summary>What set the running script off.</summary>
static class ContextFunctions
{
    // Answer, function, slot, and what an empty slot answers.
    static readonly (string Type, string Name, ContextArgType Slot, int Otherwise)[] numbers =
    [
        ("ItemData", "ManipulatedItem", ContextArgType.ManipulatedItem, -1),
        ("Value", "ManipulatedItemAmount", ContextArgType.ManipulatedItemAmount, 0),
        ("Character", "TriggerPlayer", ContextArgType.TriggerPlayer, -1),
        ("DynamicTrigger", "CurDynamicTrigger", ContextArgType.CurDynamicTrigger, -1),
        ("DynamicTrigger", "LastDynamicTrigger", ContextArgType.LastDynamicTrigger, -1),
        ("Value", "ClickedDialogButtonID", ContextArgType.ClickedButtonID, 0),
        ("Value", "LoopInt", ContextArgType.LoopInt, 0),
        ("Value", "GivenMoney", ContextArgType.GivenMoney, 0),
        ("Value", "CostMP", ContextArgType.CostMP, 0),
        ("Character", "MovedCharacter", ContextArgType.MovedCharacter, -1),
        ("Modifier", "Modifier", ContextArgType.Modifier, -1),
        ("Character", "GetFilterCharacter", ContextArgType.FilterCharacter, -1),
        ("Character", "GetEnumCharacter", ContextArgType.EnumCharacter, -1),
        ("ItemData", "GetFilterItem", ContextArgType.FilterItem, -1),
        ("Modifier", "GetFilterModifier", ContextArgType.FilterModifier, -1),
        ("Modifier", "GetEnumModifier", ContextArgType.EnumModifier, -1),
    ];

    static readonly (string Type, string Name, ContextArgType Slot)[] objects =
    [
        ("CharacterEntity", "GetFilterCharacterEntity", ContextArgType.FilterCharacterEntity),
        ("CharacterEntity", "GetEnumCharacterEntity", ContextArgType.EnumCharacterEntity),
        ("MapEntityData", "GetFilterMapEntity", ContextArgType.FilterMapEntity),
        ("MapEntityData", "GetEnumMapEntity", ContextArgType.EnumMapEntity),
        ("BattleEntity", "GetFilterBattleEntity", ContextArgType.FilterBattleEntity),
        ("BattleEntity", "GetEnumBattleEntity", ContextArgType.EnumBattleEntity),
        ("BattleEntity", "TriggerBattleEntity", ContextArgType.TriggerBattleEntity),
        ("BattleEntity", "CasterBattleEntity", ContextArgType.CasterBattleEntity),
        ("BattleEntity", "TargetBattleEntity", ContextArgType.TargetBattleEntity),
        ("BattleEntity", "MurdererBattleEntity", ContextArgType.MurdererBattleEntity),
        ("BattleEntity", "DamageBattleEntity", ContextArgType.DamageBattleEntity),
    ];

    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Common);
        foreach (var (type, name, slot, otherwise) in numbers)
            table.Int($"{type} {name}()", (in c) => c.Context.GetIntArg(slot, otherwise));
        foreach (var (type, name, slot) in objects)
            table.Object($"{type} {name}()", (in c) => c.Context.GetObjectArg<object>(slot));
        table.Text("MapEntityData LastCreatedMapEntity()", static (in _) => Triggers.LastCreatedEntityID);
        table.Text("CharacterEntity LastCreatedCharacterEntity()", static (in _) => Triggers.LastCreatedEntityID);
        table.Text("Trigger CurTrigger()", static (in c) => c.Context.GetObjectArg<Trigger>(ContextArgType.CurTrigger)!.ID);
    }
}
