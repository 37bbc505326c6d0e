/*
 * Lets scripts read what the Context of their run holds, such as who acted or which element a list
 * has reached. Most of these functions come from two tables: Add turns each row into a function
 * without arguments that reads one slot. Rows in numbers answer an int and bring their own value
 * for an empty slot; rows in objects answer whatever object the slot holds. The few that don't fit
 * a row are added by hand at the end.
 */
namespace Songfeng.Game.Script.Functions;

/// <summary>What set the running script off.</summary>
static class ContextFunctions
{
    // Answer, function, what it tells, slot, and what an empty slot answers.
    static readonly (string Type, string Name, string Tells, ContextArgType Slot, int Otherwise)[] numbers =
    [
        ("ItemData", "ManipulatedItem", "The thing that was just given, used, read or taken.", ContextArgType.ManipulatedItem, -1),
        ("Value", "ManipulatedItemAmount", "How many things were just given, used or taken.", ContextArgType.ManipulatedItemAmount, 0),
        ("Character", "TriggerPlayer", "The member of the school who has done it.", ContextArgType.TriggerPlayer, -1),
        ("DynamicTrigger", "CurDynamicTrigger", "The running trigger, if a script has added it.", ContextArgType.CurDynamicTrigger, -1),
        ("DynamicTrigger", "LastDynamicTrigger", "The trigger that was last added.", ContextArgType.LastDynamicTrigger, -1),
        ("Answer", "ClickedDialogButtonID", "The number of the answer that the player has given.", ContextArgType.ClickedButtonID, 0),
        ("Value", "LoopInt", "The number at which ForeachDoAction is.", ContextArgType.LoopInt, 0),
        ("Value", "GivenMoney", "How much money was just given.", ContextArgType.GivenMoney, 0),
        ("Value", "CostMP", "How much force was just spent.", ContextArgType.CostMP, 0),
        ("Character", "MovedCharacter", "The person who wants to go through an exit.", ContextArgType.MovedCharacter, -1),
        ("Modifier", "Modifier", "The state that the event is about.", ContextArgType.Modifier, -1),
        ("Character", "GetFilterCharacter", "The person with whom a list is just doing something.", ContextArgType.FilterCharacter, -1),
        ("Character", "GetEnumCharacter", "The person about whom a list just asks.", ContextArgType.EnumCharacter, -1),
        ("ItemData", "GetFilterItem", "The thing with which a list is just doing something.", ContextArgType.FilterItem, -1),
        ("Modifier", "GetFilterModifier", "The state to which a list is just doing something.", ContextArgType.FilterModifier, -1),
        ("Modifier", "GetEnumModifier", "The state about which a list just asks.", ContextArgType.EnumModifier, -1),
    ];

    /// <summary>
    /// Type and Name become the head of the function, so a name may not occur in the other table or
    /// in another file of functions: FunctionTable throws on the second. These rows have no value
    /// for an empty slot.
    /// </summary>
    static readonly (string Type, string Name, string Tells, ContextArgType Slot)[] objects =
    [
        ("CharacterEntity", "GetFilterCharacterEntity", "Whom a list is just doing something with on the land.", ContextArgType.FilterCharacterEntity),
        ("CharacterEntity", "GetEnumCharacterEntity", "The person on the land about whom a list just asks.", ContextArgType.EnumCharacterEntity),
        ("MapEntityData", "GetFilterMapEntity", "Whoever or whatever a list is just doing something with.", ContextArgType.FilterMapEntity),
        ("MapEntityData", "GetEnumMapEntity", "Whoever or whatever a list just asks about.", ContextArgType.EnumMapEntity),
        ("BattleEntity", "GetFilterBattleEntity", "The fighter with whom a list is just doing something.", ContextArgType.FilterBattleEntity),
        ("BattleEntity", "GetEnumBattleEntity", "The fighter about whom a list just asks.", ContextArgType.EnumBattleEntity),
        ("BattleEntity", "TriggerBattleEntity", "The fighter whom the event is about.", ContextArgType.TriggerBattleEntity),
        ("BattleEntity", "CasterBattleEntity", "The fighter who strikes.", ContextArgType.CasterBattleEntity),
        ("BattleEntity", "TargetBattleEntity", "The fighter who is struck.", ContextArgType.TargetBattleEntity),
        ("BattleEntity", "MurdererBattleEntity", "The fighter who has felled the other.", ContextArgType.MurdererBattleEntity),
        ("BattleEntity", "DamageBattleEntity", "The fighter who has hurt the other.", ContextArgType.DamageBattleEntity),
    ];

    public static void Add(FunctionTable table)
    {
        // Comes before the loops, as each function takes the group that is set when it is added.
        table.In(FunctionCatalog.Common);
        // Each turn has its own slot and otherwise, so each lambda keeps those of its row; that is
        // also why it can't be static. The row LoopInt becomes the head Value LoopInt(), which
        // reads ContextArgType.LoopInt and answers 0 if it is empty. The slot is passed as finds
        // as well, so the ScriptFunction knows which one it reads.
        foreach (var (type, name, tells, slot, otherwise) in numbers)
            table.Int($"{type} {name}()", tells, (in c) => c.Context.GetIntArg(slot, otherwise), finds: slot);
        // Asks for a plain object, so the slot's content isn't checked against the type that the
        // head names.
        foreach (var (type, name, tells, slot) in objects)
            table.Object($"{type} {name}()", tells, (in c) => c.Context.GetObjectArg<object>(slot), finds: slot);
        // Answers the ID as a text, not the entity, and takes it from Triggers, not from the
        // Context: it can come from another run than this one.
        table.Text("MapEntityData LastCreatedMapEntity()", "Whoever or whatever a script has last brought into the world.",
            static (in _) => Triggers.LastCreatedEntityID);
        // Reads the same ID as LastCreatedMapEntity; only the type in the head differs, which
        // tells where the function fits.
        table.Text("CharacterEntity LastCreatedCharacterEntity()", "The person whom a script has last brought into the world.",
            static (in _) => Triggers.LastCreatedEntityID);
        // The slot must hold a Trigger. The ! only quiets the compiler: on null this throws, and
        // FunctionModel.Execute then logs a warning and answers nothing. The answer is the
        // trigger's ID, not the trigger.
        table.Text("Trigger CurTrigger()", "The running trigger.", static (in c) => c.Context.GetObjectArg<Trigger>(ContextArgType.CurTrigger)!.ID);
    }
}
