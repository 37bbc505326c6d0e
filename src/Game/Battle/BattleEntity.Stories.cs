/*
 * Raises script events for a fighter and registers how such events are matched. TellStates and
 * TellSkills lend a context for each state or skill, put its own argument in, and pass it to Tell,
 * which adds the fighter and Murderer and triggers the event. BeginFight, BeginTurn and EndTurn
 * start this. AddFacts works from the other end: its functions read those arguments back and build
 * a key from them, so both ends must use the same argument types.
 */
namespace Songfeng.Game.Battle;

/// <summary>What stories hear of a fighter beside his blows: through every state that he is in, and through every skill that he uses.</summary>
partial class BattleEntity
{
    internal void BeginFight()
    {
        BattleManager.Fire(CustomFunctionType.GenericEntityStartBattle, this);
        TellStates(CustomFunctionType.ModifierBattleStart);
        TellSkills(CustomFunctionType.MartialBattleStart);
    }

    /// <summary>States of a higher priority are heard first.</summary>
    void TellStates(CustomFunctionType what, int costMP = 0)
    {
        // Saves collecting and sorting the states when no trigger awaits this event.
        if (!Triggers.IsAwaited(what))
            return;
        using var states = ListPool<Modifier>.Lend();
        Character.GetModifiers(states);
        // The loop runs over a sorted copy, so a trigger that adds or removes states doesn't
        // disturb it. Equal priorities keep the order of the list, and a state without Info comes
        // last, because null sorts below every number.
        foreach (var state in states.OrderByDescending(static state => state.Info?.Priority))
            TellState(what, state, costMP);
    }

    void TellState(CustomFunctionType what, Modifier state, int costMP = 0, BattleActionResultData? blow = null)
    {
        if (!Triggers.IsAwaited(what))
            return;
        using var context = Contexts.Lend();
        context.SetIntArg(ContextArgType.Modifier, state.ID);
        context.SetIntArg(ContextArgType.CostMP, costMP);
        context.SetObjectArg(ContextArgType.BattleActionResult, blow);
        Tell(what, context);
    }

    /// <summary>The skill of what he holds comes first, then breath, steps and guard.</summary>
    void TellSkills(CustomFunctionType what)
    {
        if (!Triggers.IsAwaited(what))
            return;
        // The four types are fixed before the first event goes out, so a trigger that changes what
        // he holds doesn't alter this round.
        foreach (var type in (ReadOnlySpan<MartialSkillType>)
        [
            Character.GetAtkMartialSkillType(), MartialSkillType.Force, MartialSkillType.Dodge, MartialSkillType.Parry,
        ])
        {
            using var context = Contexts.Lend();
            context.SetIntArg(ContextArgType.TriggerMartialType, (int)type);
            Tell(what, context);
        }
    }

    void Tell(CustomFunctionType what, Context context)
    {
        context.SetObjectArg(ContextArgType.TriggerBattleEntity, this);
        context.SetObjectArg(ContextArgType.MurdererBattleEntity, Murderer);
        Triggers.TriggerEvent(what, context);
    }

    /// <summary>The particulars that triggers may ask for.</summary>
    internal static void AddFacts()
    {
        foreach (var what in (ReadOnlySpan<CustomFunctionType>)
        [
            CustomFunctionType.GenericEntitySpecificMovesCasted, CustomFunctionType.GenericEntitySpecificMovesDamage,
            CustomFunctionType.GenericEntitySpecificMovesPerformed,
            CustomFunctionType.GenericEntitySpecificMovesStart, CustomFunctionType.GenericEntitySpecificMovesCommand,
        ])
            TriggerModel.Facts[what] = static (in key, context) =>
                key.AddPath(context.GetObjectArg<BattleEntity>(ContextArgType.TriggerBattleEntity)?.CurrentAction.AtkMoveInfo?.Path);
        foreach (var what in (ReadOnlySpan<CustomFunctionType>)
        [
            CustomFunctionType.MartialBattleStart, CustomFunctionType.MartialTurnStart, CustomFunctionType.MartialTurnEnd, CustomFunctionType.MartialDeath,
        ])
            TriggerModel.Facts[what] = static (in key, context) =>
            {
                var type = (MartialSkillType)context.GetIntArg(ContextArgType.TriggerMartialType, 0);
                key.Add(type);
                // The type comes first in the key, then the ID of the skill he has for it; without
                // a fighter or a skill the second part is null.
                key.Add(context.GetObjectArg<BattleEntity>(ContextArgType.TriggerBattleEntity)?.Character.GetMartialSkillByType(type, getDefault: true)?.ID);
            };
        // TellState passes the ID of the single state, but the key takes its InfoID, so two states
        // with the same InfoID match the same triggers.
        foreach (var what in (ReadOnlySpan<CustomFunctionType>)
        [
            CustomFunctionType.ModifierAdded, CustomFunctionType.ModifierRefresh, CustomFunctionType.ModifierOver, CustomFunctionType.ModifierCostMP,
            CustomFunctionType.ModifierTurnStart, CustomFunctionType.ModifierTurnEnd, CustomFunctionType.ModifierDeath,
            CustomFunctionType.ModifierBattleStart,
        ])
            TriggerModel.Facts[what] = static (in key, context) => key.Add(Modifiers.GetModifier(context.GetIntArg(ContextArgType.Modifier, -1))?.InfoID);
    }
}
