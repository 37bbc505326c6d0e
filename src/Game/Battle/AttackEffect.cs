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
    const int BareHands = 15, Breaks = 3;

    public AttackEffectType EffectType;

    /// <summary>None of them: never.</summary>
    public List<BattleActionType> RequireAction = [];

    internal override CombatEffectTriggerType When =>
        EffectType == AttackEffectType.CriticalAttack ? CombatEffectTriggerType.LuckyStrike : CombatEffectTriggerType.Strike;

    static readonly Dictionary<AttackEffectType, CombatDeed> deeds = new()
    {
        [AttackEffectType.EnhanceDamageFactor] = static (in m) => m.Result.Scale(1 + m.Value),
        [AttackEffectType.EnhanceDamageConstant] = static (in m) => m.Result.Raise(m.Value),
        [AttackEffectType.ReduceMP] = static (in m) => m.Result.LostMP += m.Number,
        [AttackEffectType.ReduceMPFactor] = static (in m) => m.Result.LostMP += (int)PartOf(m.Other, CharacterPropertyType.MP, m.Value),
        [AttackEffectType.AddModifier] = static (in m) => Give(m, m.Other, m.Result.PostTargetModifierList),
        [AttackEffectType.AddSelfModifier] = static (in m) => Give(m, m.Self, m.Result.PostSelfModifierList),
        [AttackEffectType.Combo] = static (in m) => m.Self.CurrentAction.Repeat(m.Number),
        [AttackEffectType.AdditionalAttack] = static (in m) => m.Self.CurrentAction.GoOnAgainst(m.Other.ID, m.Number),
        [AttackEffectType.StealBuff] = static (in m) => m.Self.StealBuff(m.Other, m.Number),
        [AttackEffectType.RecoverHP] = static (in m) => m.Self.RestoreHP((int)PartOf(m.Self, CharacterPropertyType.HP, m.Value), showMsg: true),
        [AttackEffectType.RecoverMP] = static (in m) => m.Self.RestoreMP((int)PartOf(m.Self, CharacterPropertyType.MP, m.Value), showMsg: true),
        [AttackEffectType.PurgeSelfDebuff] = static (in m) => m.Self.PurgeModifier(m.Number, isBuff: false, onlyPoison: false),
        [AttackEffectType.PurgeBuff] = static (in m) => m.Other.PurgeModifier(m.Number, isBuff: true, onlyPoison: false),
        [AttackEffectType.RemoveSelfModifier] = static (in m) => m.Self.Character.RemoveModifier(m.Effect.ModifierID),
        [AttackEffectType.RecoverHPFromDamage] = static (in m) => m.Result.GainHPFactor += m.Value,
        [AttackEffectType.RecoverMPFromDamage] = static (in m) => m.Result.GainMPFactor += m.Value,
        [AttackEffectType.DamageWeapon] = static (in m) =>
            Damage(m.Self.Character.GetWeapon()?.GetBaseProperty(ItemProperty.Hardness) ?? BareHands, m.Other, m.Value),
        [AttackEffectType.OneHitKill] = static (in m) => m.Other.Die(m.Self, ignoreUndead: false),
        [AttackEffectType.CriticalAttack] = static (in m) => m.Result.Result |= BattleActionResult.Critical,
        [AttackEffectType.IgnoreDefence] = static (in m) => m.Self.CurrentAction.IgnoreDefence = true,
    };

    protected override bool IsPossible(in CombatMoment moment)
    {
        var self = moment.Self;
        var target = moment.Other;
        var result = moment.Result;
        var action = moment.Self.CurrentAction;
        if (!RequireAction.Contains(action.ActionType))
            return false;
        bool isSpecial = action.AtkMoveInfo?.CheckEffectType(MoveEffectType.Special) == true,
            isFirst = !action.MultiMove && !action.InCombo && !action.HaveAdditionalAttack;
        return EffectType switch
        {
            AttackEffectType.EnhanceDamageFactor or AttackEffectType.EnhanceDamageConstant => !isSpecial && result.TotalDamage > 0,
            AttackEffectType.Combo => isFirst && action.ActionType == BattleActionType.Martial && action.AtkMoveInfo?.MoveEffectType != 0,
            AttackEffectType.AdditionalAttack =>
                !action.InCombo && !action.HaveAdditionalAttack && action.ComboCount < 1 && action.ActionType != BattleActionType.CounterAttack
                && (action.ActionType != BattleActionType.Martial
                    || !action.MultiMove && action.AtkMoveInfo is { } move && move.MoveEffectType != 0 && Skills.GetSkillTypeInfo(move.SkillType).IsAttackType),
            AttackEffectType.DamageWeapon =>
                target.Character.GetWeapon() is { IsThrown: false, Info: { } weapon } && !weapon.CheckAttributes(ItemInfoAttributes.NoDamaged),
            AttackEffectType.CriticalAttack => !isSpecial
                && result.TotalDamage > 0
                && !result.Has(BattleActionResult.Critical)
                && !self.Character.HasState(ModifierState.CannotCrit)
                && !target.Character.HasState(ModifierState.AvoidCrit),
            AttackEffectType.AddModifier => !target.Character.Avoids(ModifierID),
            AttackEffectType.AddSelfModifier => !self.Character.Avoids(ModifierID),
            AttackEffectType.PurgeSelfDebuff => self.HasPurgeable(isBuff: false),
            AttackEffectType.PurgeBuff => target.HasPurgeable(isBuff: true),
            AttackEffectType.IgnoreDefence => !action.IgnoreDefence && !self.Character.HasState(ModifierState.IgnoreDefence),
            _ => true,
        };
    }

    protected override void Act(in CombatMoment moment)
    {
        string line = RandomLine;
        bool isNews = IsNews(moment);
        deeds.GetValueOrDefault(EffectType)?.Invoke(moment);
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
        if (moment.Effect.ModifierID is not { } state)
            return;
        if (moment.Number == 0)
            who.AddModifier(moment.Self, state, 0, moment.Stack);
        else
            later.Add(new(state, moment.Number, moment.Stack));
    }

    static void Damage(int hardness, BattleEntity target, float part)
    {
        var weapon = target.Character.GetWeapon()!;
        int left = hardness >= Breaks * weapon.GetBaseProperty(ItemProperty.Tenacity) ? 0
            : Math.Max(0, weapon.GetBaseProperty(ItemProperty.Durability) - (int)MathF.Ceiling(part * weapon.GetBaseProperty(ItemProperty.MaxDurability)));
        weapon.SetProperty(ItemProperty.Durability, left);
        if (left == 0)
            Fight.RecordBrokenEquipment(target, weapon);
    }
}
