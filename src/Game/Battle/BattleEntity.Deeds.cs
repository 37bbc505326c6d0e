/*
 * Carries the current action from its wind-up to whatever follows. Prepare starts the cooldown and
 * gives the delay, Strike drops fallen targets and picks the next state, Land takes the price and
 * deals the blows, and GoOn puts another move into the same action or ends the chain. Targets,
 * combo count and marks live in that shared action and change from blow to blow. Land reads the
 * first target, so it relies on Strike having turned away an empty list.
 */
namespace Songfeng.Game.Battle;

/// <summary>A deed: he takes his time for it, it lands on everybody whom it meets, and another may follow.</summary>
partial class BattleEntity
{
    const float WindUp = .3f, SpecialWindUp = .5f, GreatWindUp = 1.3f, FollowThrough = .25f, LongBreath = .5f;
    /// <summary>
    /// A lead counts a thousandth per point, so 100 adds at most .1 to the chance of a chase.
    /// </summary>
    const int MostChases = 5, MostLead = 100;

    /// <summary>He has more to do in this turn.</summary>
    bool hasNextMove;
    /// <summary>
    /// Counts only chases won by the roll in NextMove, not combo repeats or marked blows; GoOn
    /// clears it when the chain ends.
    /// </summary>
    int chases;

    /// <summary>
    /// The delay comes from the move's own motion if it has one, otherwise from the constants;
    /// great moves ignore the motion.
    /// </summary>
    float Prepare()
    {
        var action = CurrentAction;
        if (action.ActionType == BattleActionType.CommonAction)
        {
            StartCoolDown(action.CommonAction!);
            return 0;
        }
        StartCoolDown(action.AtkMoveInfo!);
        bool isSpecial = action.ActionType == BattleActionType.Martial;
        if (isSpecial)
            BattleManager.Fire(CustomFunctionType.GenericEntitySpecificMovesStart, this, this);
        // What follows a great blow at once has been announced with it.
        return action.IsGreat ? action.InCombo ? SpecialWindUp : GreatWindUp
            : Skills.FindMotion(action.AtkMoveInfo!.Movement)?.WindUp ?? (isSpecial ? SpecialWindUp : WindUp);
    }

    BattleEntityState Strike()
    {
        var action = CurrentAction;
        if (action.ActionType == BattleActionType.CommonAction)
            return Settle(action.CommonAction!);
        DropFallen(action.Targets);
        if (action.Targets.Count == 0)
            return BattleEntityState.PostAct;
        // One use costs one point of durability, however many targets there are, and never goes
        // below 0.
        if (action.AtkMoveInfo is { SkillType: MartialSkillType.Hidden, MoveEffectType: not 0 }
            && Character.GetWeapon() is { Info: { ProjectileSP.Length: > 0 } kind } weapon
            && !kind.CheckAttributes(ItemInfoAttributes.NoDamaged))
            Fight.Wear(this, weapon, Math.Max(0, weapon.GetBaseProperty(ItemProperty.Durability) - 1));
        return BattleEntityState.Action;
    }

    float Land()
    {
        var action = CurrentAction;
        if (action.ActionType == BattleActionType.CommonAction)
            return 0;
        var skill = action.AtkMartialData!;
        var move = action.AtkMoveInfo!;
        string seen = skill.Info!.TellMove(move.ID, "CastDesc");
        if (seen.Length > 0 && !Fight.TellFresh(seen, this, action.Targets[0]))
            Fight.Tell(Texts.FormatNextLine("Battle.InShort.Move", skill.Info.GetMovesText(move.ID, "Name")), this, action.Targets[0]);
        // A percentage of the life he has now, not of his maximum, rounded up: 10 at 255 life
        // costs 26.
        if (move.GetProperty(MartialMoveProperty.CurHPCost) is >= 1 and var part)
            ReduceHP((int)MathF.Ceiling(part * .01f * Character.GetCurrentValue(CharacterPropertyType.HP)));
        if (action.ActionType == BattleActionType.Martial)
        {
            // AllOfIt is -1, so it passes the comparison too and empties SP; a price of 30 leaves
            // 50 of 80.
            int wrath = move.GetProperty(MartialMoveProperty.SPCost);
            if (SP >= wrath)
                SP = wrath == AllOfIt ? 0 : SP - wrath;
            // Silent, but ReduceMP still sets off poisons that act on spent force.
            if (GetFinalMPCost(skill, move) is >= 1 and var force)
                ReduceMP(force, showMsg: false);
        }
        for (int i = 0; i < action.Targets.Count; i++)
            Blow.Land(this, action.Targets[i]);
        return 0;
    }

    BattleEntityState GoOn()
    {
        var action = CurrentAction;
        if (action.ActionType == BattleActionType.Martial)
            BattleManager.Fire(CustomFunctionType.GenericEntitySpecificMovesCasted, this, this);
        action.InCombo |= action.ComboCount > 0;
        action.HaveAdditionalAttack |= action.AdditionalAttackCountMap.Count > 0;
        DropFallen(action.Targets);
        bool isBlow = action.ActionType is BattleActionType.Attack or BattleActionType.Martial;
        // NextMove stands last because asking it already uses up a combo repeat, a part or a mark.
        if (IsAlive && isBlow && action.Targets.Count > 0 && NextMove(action) is { } next)
        {
            hasNextMove = true;
            action.AtkMoveInfo = next;
            // The next move is already stored, so a counter can come in between without losing it.
            return IsCountered ? BattleEntityState.BeCounterAttack : BattleEntityState.PreAct;
        }
        hasNextMove = false;
        chases = 0;
        return !IsAlive ? BattleEntityState.Fall
            : IsCountered ? BattleEntityState.BeCounterAttack
            : action.ActionType == BattleActionType.CounterAttack ? BattleEntityState.Idle
            : BattleEntityState.TurnEnd;
    }

    MartialMoveInfo? NextMove(BattleAction action)
    {
        var skill = action.AtkMartialData!;
        // Parts of a multiple move come before everything else, even Stop; after the last one the
        // chain ends without a roll.
        if (action.MultiMove)
        {
            var parts = skill.Info!.GetMoveInfo(action.ParentMoveID)!.SubMoveList!;
            if (action.MultiMoveIndex < parts.Count)
                return skill.Info.GetMoveInfo(parts[action.MultiMoveIndex++]);
            action.MultiMove = false;
            action.MultiMoveIndex = 0;
            return null;
        }
        if (Character.HasState(ModifierState.Stop))
            return null;
        if (action.InCombo)
        {
            // A count of 2 gives two repeats; the third call finds 0, leaves -1 behind and so sets
            // it back to 0.
            if (action.ComboCount-- > 0)
                return Shout("Battle.ShowCombo", action.AtkMoveInfo);
            action.InCombo = false;
            action.HaveAdditionalAttack = false;
            action.ComboCount = 0;
            return null;
        }
        var type = Character.GetAtkMartialSkillType();
        if (action.HaveAdditionalAttack)
            return FindMarked(action) ? Shout("Battle.ShowChase", skill.GetRandomNormalMove(type)) : null;
        if (action.ActionType != BattleActionType.Attack || chases >= MostChases)
            return null;
        int lead = Math.Clamp(Character.GetCurrentValue(CharacterPropertyType.DodgeAttainment)
            - action.Targets[0].Character.GetCurrentValue(CharacterPropertyType.DodgeAttainment), 0, MostLead);
        // With a lead of 40 the chance is .04 plus the skill type's ChaseFactor; a slower attacker
        // has only the factor.
        if (GameRandom.Value >= lead * .001f + Skills.GetSkillTypeInfo(type).ChaseFactor)
            return null;
        chases++;
        return Shout("Battle.ShowChase", skill.GetRandomNormalMove(type));

        MartialMoveInfo? Shout(string what, MartialMoveInfo? move)
        {
            EventDispatcher.Broadcast(Events.Battle.Shout, ID, Texts.GetText(what));
            return move;
        }
    }

    /// <summary>Everybody against whom another blow is due, and each one blow less.</summary>
    static bool FindMarked(BattleAction action)
    {
        // The keys are copied because the loop changes the map.
        using var marked = ListPool<int>.Lend();
        marked.AddRange(action.AdditionalAttackCountMap.Keys);
        action.Targets.Clear();
        foreach (int id in marked)
        {
            if (Fight.GetEntityByID(id) is { IsAlive: true } target)
                action.Targets.Add(target);
            // Counts down even if the target is dead or gone, so no mark outlasts its number.
            if (--action.AdditionalAttackCountMap[id] < 1)
                action.AdditionalAttackCountMap.Remove(id);
        }
        return action.Targets.Count > 0;
    }

    static void DropFallen(List<BattleEntity> targets) => targets.RemoveAll(static target => !target.IsAlive);
}
