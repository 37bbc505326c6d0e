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

    public bool CheckCondition(BattleEntity self, BattleEntity target, int choke)
    {
        var result = self.GetResultData(target.ID);
        if (choke < RequiredLevel || !RequireAction.Contains(self.CurrentAction.ActionType) || !HasResult(result) || !IsPossible(self, target, result))
            return false;
        using var context = ContextOf(self, self, target, result);
        return DrawCondition(context);
    }

    bool IsPossible(BattleEntity self, BattleEntity target, BattleActionResultData result)
    {
        var action = self.CurrentAction;
        bool isSpecial = action.AtkMoveInfo?.CheckEffectType(MoveEffectType.Special) == true,
            isFirst = !action.MultiMove && !action.InCombo && !action.HaveAdditionalAttack;
        return EffectType switch
        {
            AttackEffectType.EnhanceDamageFactor or AttackEffectType.EnhanceDamageConstant => !isSpecial && result.TotalDamage > 0,
            AttackEffectType.Combo => isFirst && action.ActionType == BattleActionType.Martial && action.AtkMoveInfo?.MoveEffectType != 0,
            AttackEffectType.AdditionalAttack => !action.InCombo && !action.HaveAdditionalAttack && action.ComboCount < 1 && action.ActionType != BattleActionType.CounterAttack
                && (action.ActionType != BattleActionType.Martial || !action.MultiMove && action.AtkMoveInfo is { } move && move.MoveEffectType != 0 && Skills.GetSkillTypeInfo(move.SkillType).IsAttackType),
            AttackEffectType.DamageWeapon => target.Character.GetWeapon() is { IsThrown: false, Info: { } weapon } && !weapon.CheckAttributes(ItemInfoAttributes.NoDamaged),
            AttackEffectType.CriticalAttack => !isSpecial && result.TotalDamage > 0 && !result.Has(BattleActionResult.Critical) && !self.Character.HasState(ModifierState.CannotCrit) && !target.Character.HasState(ModifierState.AvoidCrit),
            AttackEffectType.IgnoreDefence => !action.IgnoreDefence && !self.Character.HasState(ModifierState.IgnoreDefence),
            _ => true,
        };
    }

    public void ApplyEffect(BattleEntity self, BattleEntity target)
    {
        var (action, result) = (self.CurrentAction, self.GetResultData(target.ID));
        using var context = ContextOf(self, self, target, result);
        float value = EffectValue?.GetFloatValue(context) ?? 0;
        int number = (int)value, stack = ModifierStack?.GetValue(context) ?? 1;
        string line = RandomLine;
        bool isTold = true, isNamed = false;
        switch (EffectType)
        {
            case AttackEffectType.EnhanceDamageFactor:
                result.Scale(1 + value);
                break;
            case AttackEffectType.EnhanceDamageConstant when result.PhysicalDamage > result.ForceDamage:
                result.PhysicalDamage += value;
                break;
            case AttackEffectType.EnhanceDamageConstant:
                result.ForceDamage += value;
                break;
            case AttackEffectType.ReduceMP:
                result.LostMP += number;
                break;
            case AttackEffectType.ReduceMPFactor:
                result.LostMP += (int)PartOf(target, CharacterPropertyType.MP, value);
                break;
            case AttackEffectType.AddModifier:
                Give(target, result.PostTargetModifierList);
                break;
            case AttackEffectType.AddSelfModifier:
                Give(self, result.PostSelfModifierList);
                break;
            case AttackEffectType.Combo:
                action.AdditionalAttackCountMap.Clear();
                isTold = action.ComboCount < number;
                action.ComboCount = Math.Max(action.ComboCount, number);
                break;
            case AttackEffectType.AdditionalAttack:
                isTold = action.AdditionalAttackCountMap.GetValueOrDefault(target.ID) < number;
                if (isTold)
                    action.AdditionalAttackCountMap[target.ID] = number;
                break;
            case AttackEffectType.StealBuff:
                self.StealBuff(target, number);
                isTold = false;
                break;
            case AttackEffectType.RecoverHP:
                self.RestoreHP((int)PartOf(self, CharacterPropertyType.HP, value), true);
                break;
            case AttackEffectType.RecoverMP:
                self.RestoreMP((int)PartOf(self, CharacterPropertyType.MP, value), true);
                break;
            case AttackEffectType.PurgeSelfDebuff:
                self.PurgeModifier(number, isBuff: false, onlyPoison: false);
                break;
            case AttackEffectType.PurgeBuff:
                target.PurgeModifier(number, isBuff: true, onlyPoison: false);
                break;
            case AttackEffectType.RemoveSelfModifier:
                self.Character.RemoveModifier(ModifierID);
                break;
            case AttackEffectType.RecoverHPFromDamage:
                result.GainHPFactor += value;
                break;
            case AttackEffectType.RecoverMPFromDamage:
                result.GainMPFactor += value;
                break;
            case AttackEffectType.DamageWeapon:
                Damage(self.Character.GetWeapon()?.GetBaseProperty(ItemProperty.Hardness) ?? BareHands, target, value);
                isNamed = true;
                break;
            case AttackEffectType.OneHitKill:
                target.Die(self, ignoreUndead: false);
                isNamed = true;
                break;
            case AttackEffectType.CriticalAttack:
                result.Result |= BattleActionResult.Critical;
                isNamed = true;
                break;
            case AttackEffectType.IgnoreDefence:
                action.IgnoreDefence = isNamed = true;
                break;
        }
        if (isTold)
            Fight.Tell(line, self, target, afterHit: EffectType is AttackEffectType.Combo or AttackEffectType.AdditionalAttack);
        if (isNamed)
            EventDispatcher.Broadcast(Events.Battle.AddBesideFloatingText, self.ID, $"<color=#00ffff>{Name}</color>");

        void Give(BattleEntity who, List<PostModifier> later)
        {
            if (ModifierID is null)
                return;
            if (number == 0)
                who.AddModifier(self, ModifierID, 0, stack);
            else
                later.Add(new(ModifierID, number, stack));
        }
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
