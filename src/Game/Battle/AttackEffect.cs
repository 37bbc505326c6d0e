/*
 * Gives a fighter's blow its extra effects. EffectType picks an entry of Kinds, which holds the
 * description, the range of the value, the deed and, for some, a condition. When names the moment
 * that sets the effect off, IsMeant checks the kind of action, and Act does the deed and tells of
 * it. Some deeds work at once, such as healing, purging or killing; others only write into the
 * result of the blow or the current action, to be used when the blow lands or more blows follow.
 */
namespace Songfeng.Game.Battle;

public enum AttackEffectType
{
    EnhanceDamageFactor, ReduceMP, AddModifier, Combo, StealBuff, AddSelfModifier, RecoverHP, RecoverMP, EnhanceDamageConstant, PurgeSelfDebuff,
    RecoverMPFromDamage, RemoveSelfModifier, PurgeBuff, RecoverHPFromDamage, Custom, DamageWeapon, OneHitKill, ReduceMPFactor, CriticalAttack,
    AdditionalAttack, IgnoreDefence,
}

/// <summary>Acts when its owner strikes: after it is clear what the blow comes to, and before that lands.</summary>
public sealed class AttackEffect : CombatEffect
{
    /// <summary>
    /// The hardness of a hand without a weapon, and how many times the tenacity of a weapon the
    /// striking hardness must reach to break it. Bare hands so break a tenacity of 5, as 15 &gt;= 3
    /// * 5, but not one of 6.
    /// </summary>
    const int BareHands = 15, Breaks = 3;

    public AttackEffectType EffectType;

    /// <summary>None of them: never.</summary>
    public List<BattleActionType> RequireAction = [];

    internal override CombatEffectTriggerType When =>
        EffectType == AttackEffectType.CriticalAttack ? CombatEffectTriggerType.LuckyStrike : CombatEffectTriggerType.Strike;

    /// <summary>
    /// An action without a move passes, because null is not true; only a move of the Special type
    /// is ruled out. This field must stand above Kinds: static fields are filled in the order of
    /// the text, and the entries with If = hurts copy what it holds at that moment, which would be
    /// null further down.
    /// </summary>
    static readonly CombatCondition hurts = static (in m) =>
        m.Self.CurrentAction.AtkMoveInfo?.CheckEffectType(MoveEffectType.Special) != true && m.Result.TotalDamage > 0;

    /// <summary>
    /// The deeds are static and get what they need from the moment. Amounts such as LostMP and
    /// GainHPFactor are added to, so several effects on one blow sum up. Scale multiplies both
    /// kinds of damage: a value of .2 makes 100 and 50 into 120 and 60. Raise adds to the larger
    /// only: 30 points make them 130 and 50. Combo and AdditionalAttack don't go together: Repeat
    /// clears the further blows already noted, and AdditionalAttack asks for a ComboCount below 1.
    /// </summary>
    public static readonly Dictionary<AttackEffectType, CombatEffectKind> Kinds = new()
    {
        [AttackEffectType.EnhanceDamageFactor] = new("The blow hurts more by this part of it.", EffectRange.More,
            static (in m) => m.Result.Scale(1 + m.Value)) { If = hurts },
        [AttackEffectType.EnhanceDamageConstant] = new("The blow hurts more by so many points.", EffectRange.Points,
            static (in m) => m.Result.Raise(m.Value)) { If = hurts },
        [AttackEffectType.ReduceMP] = new("The other loses so much force.", EffectRange.Points, static (in m) => m.Result.LostMP += m.Number),
        [AttackEffectType.ReduceMPFactor] = new("The other loses this part of all the force that he can have.", EffectRange.Part,
            static (in m) => m.Result.LostMP += (int)PartOf(m.Other, CharacterPropertyType.MP, m.Value)),
        [AttackEffectType.AddModifier] = new("The other gets into the state ModifierID for so many turns; -1 is for good.", EffectRange.Rounds,
            static (in m) => Give(m, m.Other, m.Result.PostTargetModifierList))
        { If = static (in m) => !m.Other.Character.Avoids(m.Effect.ModifierID) },
        [AttackEffectType.AddSelfModifier] = new("He gets into the state ModifierID himself for so many turns; -1 is for good.", EffectRange.Rounds,
            static (in m) => Give(m, m.Self, m.Result.PostSelfModifierList))
        { If = static (in m) => !m.Self.Character.Avoids(m.Effect.ModifierID) },
        [AttackEffectType.Combo] = new("He makes the same move so many times more.", EffectRange.Count,
            static (in m) => m.Self.CurrentAction.Repeat(m.Number), BattleActionType.Martial)
        {
            If = static (in m) => m.Self.CurrentAction is { MultiMove: false, InCombo: false, HaveAdditionalAttack: false } action
                && action.ActionType == BattleActionType.Martial && action.AtkMoveInfo?.MoveEffectType != 0,
        },
        [AttackEffectType.AdditionalAttack] = new("So many usual blows follow against the same one.", EffectRange.Count,
            static (in m) => m.Self.CurrentAction.GoOnAgainst(m.Other.ID, m.Number), BattleActionType.Attack, BattleActionType.Martial)
        {
            If = static (in m) =>
                m.Self.CurrentAction is { InCombo: false, HaveAdditionalAttack: false, ComboCount: < 1, ActionType: not BattleActionType.CounterAttack } action
                && (action.ActionType != BattleActionType.Martial || action is { MultiMove: false, AtkMoveInfo: { MoveEffectType: not 0 } move }
                    && Skills.GetSkillTypeInfo(move.SkillType).IsAttackType),
        },
        [AttackEffectType.StealBuff] = new("So many good states of the other become his own.", EffectRange.Count,
            static (in m) => m.Self.StealBuff(m.Other, m.Number)),
        [AttackEffectType.RecoverHP] = new("He gets back this part of all the life that he can have.", EffectRange.Part,
            static (in m) => m.Self.RestoreHP((int)PartOf(m.Self, CharacterPropertyType.HP, m.Value), showMsg: true)),
        [AttackEffectType.RecoverMP] = new("He gets back this part of all the force that he can have.", EffectRange.Part,
            static (in m) => m.Self.RestoreMP((int)PartOf(m.Self, CharacterPropertyType.MP, m.Value), showMsg: true)),
        [AttackEffectType.PurgeSelfDebuff] = new("So many bad states of his are over; -1 is all.", EffectRange.AllOrCount,
            static (in m) => m.Self.PurgeModifier(m.Number, isBuff: false, onlyPoison: false))
        { If = static (in m) => m.Self.HasPurgeable(isBuff: false) },
        [AttackEffectType.PurgeBuff] = new("So many good states of the other are over; -1 is all.", EffectRange.AllOrCount,
            static (in m) => m.Other.PurgeModifier(m.Number, isBuff: true, onlyPoison: false))
        { If = static (in m) => m.Other.HasPurgeable(isBuff: true) },
        [AttackEffectType.RemoveSelfModifier] = new("His state ModifierID is over.", null,
            static (in m) => m.Self.Character.RemoveModifier(m.Effect.ModifierID)),
        [AttackEffectType.RecoverHPFromDamage] = new("He gets back as life this part of what the other loses.", EffectRange.Part,
            static (in m) => m.Result.GainHPFactor += m.Value),
        [AttackEffectType.RecoverMPFromDamage] = new("He gets back as force this part of what the other loses.", EffectRange.Part,
            static (in m) => m.Result.GainMPFactor += m.Value),
        [AttackEffectType.DamageWeapon] = new("The weapon of the other loses this part of what it can bear; a much harder one breaks it.", EffectRange.Part,
            static (in m) => Damage(m.Self.Character.GetWeapon()?.GetBaseProperty(ItemProperty.Hardness) ?? BareHands, m.Other, m.Value))
        {
            // Bare hands fail the pattern, which is what lets Damage take the weapon of the other
            // for granted. Thrown weapons and those marked NoDamaged are spared.
            If = static (in m) =>
                m.Other.Character.GetWeapon() is { IsThrown: false, Info: { } weapon } && !weapon.CheckAttributes(ItemInfoAttributes.NoDamaged),
        },
        [AttackEffectType.OneHitKill] = new("The other falls.", null, static (in m) => m.Other.Die(m.Self, ignoreUndead: false)),
        [AttackEffectType.CriticalAttack] = new("The blow is a lucky one.", null, static (in m) => m.Result.Result |= BattleActionResult.Critical)
        {
            If = static (in m) => hurts(m) && !m.Result.Has(BattleActionResult.Critical)
                && !m.Self.Character.HasState(ModifierState.CannotCrit) && !m.Other.Character.HasState(ModifierState.AvoidCrit),
        },
        [AttackEffectType.IgnoreDefence] = new("The defence of the other counts half.", null,
            static (in m) => m.Self.CurrentAction.IgnoreDefence = true)
        { If = static (in m) => !m.Self.CurrentAction.IgnoreDefence && !m.Self.Character.HasState(ModifierState.IgnoreDefence) },
        [AttackEffectType.Custom] = new("Nothing by itself: its ConditionTrigger does all.", null, null),
    };

    /// <summary>
    /// A type without an entry throws here, so a new member of the enum needs one in Kinds.
    /// </summary>
    protected override CombatEffectKind Kind => Kinds[EffectType];

    protected override bool IsMeant(in CombatMoment moment) => RequireAction.Contains(moment.Self.CurrentAction.ActionType);

    protected override void Act(in CombatMoment moment)
    {
        string line = RandomLine;
        // This is asked before the deed, which changes the very counts it compares. With a
        // ComboCount of 0 and a Number of 2 it is news; after Repeat both would be 2 and nothing
        // would be told. A second Combo of 1 stays silent, as 2 blows are already coming.
        bool isNews = IsNews(moment);
        // Custom has no deed, hence the check for null.
        Kind.Do?.Invoke(moment);
        // More blows come only after this one, so their line is held until after the hit.
        if (isNews)
            Fight.Tell(line, moment.Self, moment.Other, afterHit: EffectType is AttackEffectType.Combo or AttackEffectType.AdditionalAttack);
        if (EffectType is AttackEffectType.DamageWeapon or AttackEffectType.OneHitKill or AttackEffectType.CriticalAttack or AttackEffectType.IgnoreDefence)
            EventDispatcher.Broadcast(Events.Battle.Shout, moment.Self.ID, $"<color=#00ffff>{Name}</color>");
    }

    /// <summary>More blows than he would get anyway; and of each state that is stolen it is told by itself.</summary>
    bool IsNews(in CombatMoment moment) => EffectType switch
    {
        AttackEffectType.Combo => moment.Self.CurrentAction.ComboCount < moment.Number,
        AttackEffectType.AdditionalAttack => moment.Self.CurrentAction.AdditionalAttackCountMap.GetValueOrDefault(moment.Other.ID) < moment.Number,
        _ => EffectType != AttackEffectType.StealBuff,
    };

    /// <summary>A state for some rounds comes when the blow has landed.</summary>
    static void Give(in CombatMoment moment, BattleEntity who, List<PostModifier> later)
    {
        // Without a ModifierID there is no state to give, and nothing happens.
        if (moment.Effect.ModifierID is not { } state)
            return;
        // Only 0 rounds take hold at once, while the blow is still being reckoned, and the result
        // goes along only if the state is for the one who is struck. Other numbers, -1 included,
        // wait in the list, which the caller must choose to match who gets the state.
        if (moment.Number == 0)
            who.AddModifier(moment.Self, state, 0, moment.Stack, who == moment.Other ? moment.Result : null);
        else
            later.Add(new(state, moment.Number, moment.Stack));
    }

    /// <summary>
    /// The hardness is that of the attacker. The part is taken of MaxDurability, not of what is
    /// left, and rounded up, so that even a tiny part costs a point. With 20 left of 50, a part of
    /// .25 comes to 12.5, so 13 are lost and 7 stay. Wear is given what is left, not the loss.
    /// </summary>
    static void Damage(int hardness, BattleEntity target, float part)
    {
        // Call this only when the target holds a weapon; the condition of DamageWeapon sees to
        // that.
        var weapon = target.Character.GetWeapon()!;
        int left = hardness >= Breaks * weapon.GetBaseProperty(ItemProperty.Tenacity) ? 0
            : Math.Max(0, weapon.GetBaseProperty(ItemProperty.Durability) - (int)MathF.Ceiling(part * weapon.GetBaseProperty(ItemProperty.MaxDurability)));
        Fight.Wear(target, weapon, left);
    }
}
