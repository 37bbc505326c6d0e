/*
 * Works out one attacker's move against one target and writes the outcome into the result data
 * that the attacker keeps under that target's ID. Perform drives it: moves with PerformInfo heal
 * or go through Strike, the others through StrikePlainly, and both striking paths share the trials
 * for dodge, parry and resistance and the doubling in Enforce. The flags and damage gathered there
 * then decide rage, criticals, the attacker's own effects and the states given. Order matters,
 * because each step reads what earlier ones left in the result and in the attacker's
 * CurrentAction.
 */
namespace Songfeng.Game.Battle;

/// <summary>
/// One move against one of its targets. First it is decided what it comes to: dodged, parried, resisted, how hard. Then
/// what the attacker has for such a moment acts, and then it lands (<see cref="Land"/>).
/// </summary>
public static partial class Blow
{
    /// <summary>
    /// Counted in thousandths like the hit and avoidance values, so each back stab level takes up
    /// to 7.5 percentage points off the chance to avoid.
    /// </summary>
    const int HitPerSide = 75;
    /// <summary>
    /// The first two are thousandths and keep avoidance between 0.1% and 80% when a trial is held;
    /// the other two are fractions of 1.
    /// </summary>
    const float LeastAvoided = 1, MostAvoided = 800, CritPerSide = .04f, WrathChance = .25f;
    const int Wrath = 10, WrathInCombo = 5, Enforced = 2;

    /// <summary>How a blow is avoided: who cannot do so, and what stands against what.</summary>
    readonly record struct Trial(HitCheckType Way, ModifierState Unable, CharacterPropertyType Hit, CharacterPropertyType Avoid);

    /// <summary>
    /// In each row the state and the last property are read from the target, the third value from
    /// the attacker.
    /// </summary>
    static readonly Trial dodge = new(HitCheckType.Dodge, ModifierState.CannotDodge, CharacterPropertyType.HitChance, CharacterPropertyType.DodgeChance),
        parry = new(HitCheckType.Parry, ModifierState.CannotParry, CharacterPropertyType.PoZhao, CharacterPropertyType.ParryChance),
        resist = new(HitCheckType.ForceResist, ModifierState.CannotForceResist, CharacterPropertyType.ForcePenetration, CharacterPropertyType.ForceResistance);

    /// <summary>Where it goes, whether it hits, and how hard; nobody has lost anything yet.</summary>
    static void Perform(BattleEntity self, BattleEntity target)
    {
        var action = self.CurrentAction;
        var result = self.GetResultData(target.ID);
        var attacker = self.Character;
        var skill = action.AtkMartialData!;
        var move = action.AtkMoveInfo!;
        // Must come before the back stab level and the defender's effects, since both work on this
        // same result and would be lost if it were cleared later.
        result.Reset();
        result.BackStabLevel = BattleManager.GetBackStabLevel(self.GridPos, target);
        // The move lists indexes into BodyPartList; an empty list leaves the choice to the general
        // draw. The part is kept on the action, so a further target overwrites it.
        action.AttackBodyPart = move.BodyParts.Count > 0 ? People.GameData.BodyPartList[move.BodyParts.GetRandomValue()] : People.GetRandomBodyPart();
        if (move.IsDamageMove)
        {
            Fight.CountBlow(self.Team, isFromBehind: result.BackStabLevel > 0);
            CombatSources.Defend(target, self, CombatEffectTriggerType.BeforePerform);
        }
        using var context = CombatEffect.ContextOf(self, self, target, result);
        if (move.PerformInfo is not null)
        {
            // The check on MultiMove keeps a later target of the same action from setting the
            // index back to 0.
            if (!action.MultiMove && move.SubMoveList is { Count: > 0 })
            {
                action.MultiMove = true;
                action.MultiMoveIndex = 0;
                action.ParentMoveID = move.ID;
            }
            // A healing move skips every trial, so it can be neither dodged nor parried.
            if (move.CheckEffectType(MoveEffectType.Heal))
            {
                result.HealHP = move.CalcHealValue(skill.Info!.Grade, attacker, context);
                result.TargetEffectType = BattleActionEffectType.Good;
            }
            else
                Strike(self, target, result, context);
            Triggers.TriggerEvent(CustomFunctionType.GenericEntitySpecificMovesPerformed, context);
        }
        else
            StrikePlainly(self, target, result);

        if (result.TotalDamage > 0)
        {
            // One damaging blow in four brings 10 SP, or 5 within a combo, cut off at SPMax.
            if (!attacker.HasState(ModifierState.NotGainSP) && GameRandom.Value < WrathChance)
                self.SP = MathF.Min(self.SP + (action.InCombo ? WrathInCombo : Wrath), Battles.GameData.SPMax);
            // Only the flag is set here and the damage stays as it is. It has to precede the
            // attacker's effects and the given states, which may require a critical.
            if (!move.CheckEffectType(MoveEffectType.Special)
                && !target.Character.HasState(ModifierState.AvoidCrit)
                && !attacker.HasState(ModifierState.CannotCrit)
                && GameRandom.Value < CritChance(self, target, result, move))
                result.Result |= BattleActionResult.Critical;
        }
        // Depends on the kind of move, not on damage, so it also runs after a dodge; effects sort
        // themselves out by RequireResult.
        if (move.IsDamageMove)
            CombatSources.Attack(self, target);
        foreach (var given in move.PerformInfo?.PerformModifiers ?? [])
            Give(self, target, result, given, context);
    }

    /// <summary>
    /// Unlike a usual blow, this neither asks for MP nor costs any here, and it cannot throw the
    /// attacker back.
    /// </summary>
    static void Strike(BattleEntity self, BattleEntity target, BattleActionResultData result, Context context)
    {
        var move = self.CurrentAction.AtkMoveInfo!;
        // A dodge already in the result stands without a roll.
        if (!result.Has(BattleActionResult.Dodge))
            result.Result = CanHit(self, target, dodge, result) ? BattleActionResult.Hit : BattleActionResult.Dodge;
        if (result.Has(BattleActionResult.Dodge))
            return;
        TryParry(self, target, result, context);
        if (move.GetProperty(MartialMoveProperty.ForceFactor) >= 1)
            TryResist(self, target, result, context);
        // When nothing came through, the effect type for the target is left untouched.
        if (result.TotalDamage <= 0)
            return;
        if (!move.CheckEffectType(MoveEffectType.Special))
            Enforce(self, target, 0, result, canRebound: false);
        result.TargetEffectType = BattleActionEffectType.Bad;
    }

    /// <summary>A usual blow: anything can be tried against it, and inner force is paid for.</summary>
    static void StrikePlainly(BattleEntity self, BattleEntity target, BattleActionResultData result)
    {
        result.TargetEffectType = BattleActionEffectType.Bad;
        if (result.Has(BattleActionResult.Dodge) || !CanHit(self, target, dodge, result))
        {
            // Plain assignment, so any other flag set earlier is dropped.
            result.Result = BattleActionResult.Dodge;
            return;
        }
        result.Result = BattleActionResult.Hit;
        TryParry(self, target, result, null);
        // With too little MP the blow keeps its weapon damage but is not doubled, and no MP is
        // spent.
        if (!HasForce(self))
            return;
        TryResist(self, target, result, null);
        // Cost and doubling apply even if the force was resisted. Recoil is possible only if the
        // weapon part got past the parry.
        Enforce(self, target, self.BaseMPCost, result, result.Has(BattleActionResult.PoZhao));
    }

    /// <summary>What the weapon does, if the move has anything of it.</summary>
    static void TryParry(BattleEntity self, BattleEntity target, BattleActionResultData result, Context? context)
    {
        // Such a move gets neither PoZhao nor Parry, which for a usual blow also rules out recoil.
        if (self.CurrentAction.AtkMoveInfo!.GetProperty(MartialMoveProperty.AtkFactor) < 1)
            return;
        if (CanHit(self, target, parry, result))
        {
            result.PhysicalDamage = GetPower(self, isForce: false, context);
            result.Result |= BattleActionResult.PoZhao;
        }
        else
            result.Result |= BattleActionResult.Parry;
    }

    /// <summary>What inner force does.</summary>
    static void TryResist(BattleEntity self, BattleEntity target, BattleActionResultData result, Context? context)
    {
        if (CanHit(self, target, resist, result))
        {
            result.ForceDamage = GetPower(self, isForce: true, context);
            result.Result |= BattleActionResult.ForceEffect;
        }
        else
            result.Result |= BattleActionResult.ForceResist;
    }

    /// <summary>Whether he can put inner force into a usual blow.</summary>
    static bool HasForce(BattleEntity self) =>
        self.CurrentAction.AtkMoveInfo!.GetProperty(MartialMoveProperty.ForceFactor) >= 1
        && self.Character.GetCurrentValue(CharacterPropertyType.MP) >= self.BaseMPCost;

    /// <summary>What his move does before anybody resists it.</summary>
    static float GetPower(BattleEntity self, bool isForce, Context? context)
    {
        var action = self.CurrentAction;
        var attacker = self.Character;
        var skill = action.AtkMartialData!;
        var move = action.AtkMoveInfo!;
        float bonus = 1;
        // The factor is a percentage on top: 30 gives 1.3, and a negative one counts as 0, so it
        // cannot weaken the move.
        if (move.PerformInfo is not null)
            bonus = (100 + Math.Max(0, attacker.GetMoveDamageFactor(skill.ID, move.ID))) * .01f;
        else if (action.ActionType == BattleActionType.CounterAttack)
            bonus = action.CounterDamage;
        return move.CalcDamage(isForce, skill, attacker, context) * bonus;
    }

    /// <summary>Inner force makes a blow twice as hard. Whoever strikes somebody of far more force with bare hands is thrown back by it.</summary>
    static void Enforce(BattleEntity self, BattleEntity target, int cost, BattleActionResultData result, bool canRebound)
    {
        const int ownShare = 20, othersShare = 45, rebound = 4;
        if (cost >= 1)
            self.ReduceMP(cost, showMsg: false);
        result.Scale(Enforced);
        // Read after the cost is paid, in whole numbers. With 1000 MP left against 9000 this is 50
        // - 200 = -150, which would mean 600 damage to the attacker.
        int gap = self.Character.GetCurrentValue(CharacterPropertyType.MP) / ownShare
            - target.Character.GetCurrentValue(CharacterPropertyType.MP) / othersShare;
        // No weapon at all passes the pattern just as gloves do. A random addition of up to a
        // third of the attacker's own force level can still spare him.
        if (!canRebound || gap >= 0 || self.Character.GetWeapon()?.WeaponKind is { } kind and not WeaponKind.Gloves
            || self.EffectiveForceLevel + GameRandom.Range(0, self.EffectiveForceLevel / 3) >= target.EffectiveForceLevel)
            return;
        Fight.Tell(Texts.FormatNextLine(
            -gap switch { < 200 => "Battle.Recoil0", < 400 => "Battle.Recoil1", < 800 => "Battle.Recoil2", < 1600 => "Battle.Recoil3", _ => "Battle.Recoil4" }),
            self, target);
        self.ReceiveDamage(target, rebound * -gap, BattleDamageType.Fanzhen, Injuries.GameData.InnerInjuryID);
    }

    /// <summary>
    /// True means that the attacker gets through, not that the target succeeds.
    /// </summary>
    static bool CanHit(BattleEntity self, BattleEntity target, Trial trial, BattleActionResultData result) =>
        GameRandom.Value < GetHitChance(self, target, trial, result.BackStabLevel);

    /// <summary>One trial of skill, if the move allows it; whoever has more luck may get another.</summary>
    static float GetHitChance(BattleEntity self, BattleEntity target, Trial trial, int backStabLevel)
    {
        // A move with PerformInfo can be avoided only in the ways its HitCheckType names; one
        // without it is open to all three.
        if (self.CurrentAction.AtkMoveInfo!.PerformInfo is { } how && (how.HitCheckType & trial.Way) == 0 || target.Character.HasState(trial.Unable))
            return 1;
        // Avoidance 300 against hit 100 from back stab level 1 gives 300 - 175 = 125, so .125.
        float avoided = Math.Clamp(target.Character.GetCurrentValue(trial.Avoid) - (backStabLevel * HitPerSide + self.Character.GetCurrentValue(trial.Hit)),
            LeastAvoided, MostAvoided) * .001f;
        float luck = self.Character.GetCurrentValue(CharacterPropertyType.Lucky), other = target.Character.GetCurrentValue(CharacterPropertyType.Lucky);
        // The added term is a second try after a failure, granted in proportion to the lead in
        // luck. Luck 60 against 40 grants half of it: .875 + .5 * .125 * .875, about .93. Against
        // a luck of 0 the float division gives infinity, which Min cuts to 1.
        return 1 - avoided + (luck > other ? MathF.Min(1, (luck - other) / other) * avoided * (1 - avoided) : 0);
    }

    static float CritChance(BattleEntity self, BattleEntity target, BattleActionResultData result, MartialMoveInfo move)
    {
        // Chance 20 and bonus 10 at back stab level 1 make .34; a resistance of 50 halves that to
        // .17, and BurstSeam brings it back to .34.
        float chance = MathF.Max(0,
            (self.Character.GetCurrentValue(CharacterPropertyType.CritHitChance) + move.GetProperty(MartialMoveProperty.CriticalBonus)) * .01f
                + result.BackStabLevel * CritPerSide)
            * (1 - target.Character.GetCurrentValue(CharacterPropertyType.AntiCritHitChance) * .01f);
        return target.Character.HasState(ModifierState.BurstSeam) ? chance * 2 : chance;
    }

    /// <summary>A state that the move brings, at once or when it has landed.</summary>
    static void Give(BattleEntity self, BattleEntity target, BattleActionResultData result, PerformModifierInfo given, Context context)
    {
        // Any one shared flag satisfies OptionalResults, and 0 asks for none. The draw stands
        // last, so no roll is made or trigger run for a state already ruled out.
        if (Modifiers.GetModifierInfoByID(given.ModifierID) is not { } state || self.CurrentAction.AtkMartialData!.Chokepoint < given.ChokeRequirement
            || given.OptionalResults != 0 && (result.Result & given.OptionalResults) == 0 || !Draw(given.TriggerID, given.Probability, context))
            return;
        // Nothing has touched whoever has evaded it.
        if (given.TargetFlag && given.OptionalResults == 0 && result.Has(BattleActionResult.Dodge))
            return;
        int stack = given.Stack?.GetValue(context) ?? 1, rounds = given.Duration?.GetValue(context) ?? 0;
        if (stack < 1)
            return;
        // Replaces what the strike or an earlier state set, so the last state given to the target
        // decides.
        if (given.TargetFlag)
            result.TargetEffectType = state.HasFlag(ModifierFlags.IsBuff) ? BattleActionEffectType.Good : BattleActionEffectType.Bad;
        // States with a duration wait in the result's lists; those with 0 rounds are added at
        // once.
        if (rounds != 0)
            (given.TargetFlag ? result.PostTargetModifierList : result.PostSelfModifierList).Add(new(given.ModifierID, rounds, stack));
        else
            (given.TargetFlag ? target : self).AddModifier(self, given.ModifierID, 0, stack, given.TargetFlag ? result : null);
    }

    /// <summary>
    /// A trigger replaces the probability altogether. Without one, 0 or less is certain and .3
    /// succeeds in about three of ten draws.
    /// </summary>
    static bool Draw(string? trigger, float probability, Context context) => string.IsNullOrEmpty(trigger)
        ? probability <= 0 || GameRandom.Value < probability
        : Triggers.ExecuteIgnoreEvent(trigger, showFailedMsg: false, context, ignoreCondition: false);
}
