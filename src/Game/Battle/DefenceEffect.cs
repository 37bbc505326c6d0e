namespace Songfeng.Game.Battle;

/// <summary>The moments at which somebody who is struck can answer.</summary>
public enum CombatEffectTriggerType
{
    AfterPerform = 0,
    AfterDamaged = 1,
    BeforeDamaged = 2,
    BeforePerform = 3,
}

public enum DefenceEffectType
{
    StealMP, CounterAttack, AddModifier, AddSelfModifier, RecoverHP, RecoverMP, PurgeDebuff, Revive, Undead, DoDamage, Custom, RecoverHPByDamage,
    RecoverMPByDamage, FatalDamageRedirection, FatalDamageInvalid, Dodge, ReducePercentDamage, DoFactorDamage, DamageConvertToHeal,
}

/// <summary>Acts when its owner is struck. Several change the damage that is just about to be taken.</summary>
public sealed class DefenceEffect : CombatEffect
{
    const string Spared = "buff-undead";

    public DefenceEffectType EffectType;
    public CombatEffectTriggerType TriggerType;

    /// <summary>How often in one fight; 0 is without end.</summary>
    public int TriggerCount;

    public bool CheckCondition(BattleEntity self, BattleEntity? attacker, int choke)
    {
        var result = attacker?.GetResultData(self.ID);
        if (choke < RequiredLevel || attacker?.Team == self.Team || !HasResult(result) || !IsPossible(self, attacker, result))
            return false;
        using var context = ContextOf(self, attacker, self, result);
        return DrawCondition(context);
    }

    bool IsPossible(BattleEntity self, BattleEntity? attacker, BattleActionResultData? result)
    {
        var pending = self.Pending;
        // What was thrown back is not thrown back again.
        bool isAnswer = pending.Type is BattleDamageType.Fanzhen or BattleDamageType.Return or BattleDamageType.RedirectionDamage;
        return EffectType switch
        {
            DefenceEffectType.StealMP => attacker is not null && self.IsAlive && attacker.Character.GetCurrentValue(CharacterPropertyType.MP) > 0,
            DefenceEffectType.CounterAttack => attacker is not null && self.CanCounter(attacker),
            DefenceEffectType.AddModifier => attacker is not null,
            DefenceEffectType.RecoverHP or DefenceEffectType.RecoverMP => self.IsAlive,
            DefenceEffectType.Revive or DefenceEffectType.Undead => !self.IsAlive,
            DefenceEffectType.DoDamage => attacker is not null && !isAnswer,
            DefenceEffectType.DoFactorDamage => attacker is not null && !isAnswer && result?.TotalDamage > 0,
            DefenceEffectType.RecoverHPByDamage or DefenceEffectType.RecoverMPByDamage or DefenceEffectType.DamageConvertToHeal => pending.Damage > 0 && self.IsAlive,
            DefenceEffectType.FatalDamageInvalid => IsFatal(),
            DefenceEffectType.FatalDamageRedirection => pending.Type != BattleDamageType.RedirectionDamage && IsFatal() && Fight.GetHealthiest(self.Team, except: self) is not null,
            DefenceEffectType.Dodge => !self.Character.HasState(ModifierState.CannotDodge),
            _ => true,
        };

        bool IsFatal() => pending.Damage >= self.Character.GetCurrentValue(CharacterPropertyType.HP);
    }

    public void ApplyEffect(BattleEntity self, BattleEntity? attacker)
    {
        var result = attacker?.GetResultData(self.ID);
        using var context = ContextOf(self, attacker, self, result);
        float value = EffectValue?.GetFloatValue(context) ?? 0;
        int number = (int)value, stack = ModifierStack?.GetValue(context) ?? 1, pending = self.Pending.Damage;
        Fight.Tell(RandomLine, attacker, self, afterHit: EffectType == DefenceEffectType.CounterAttack);
        bool isNamed = false;
        switch (EffectType)
        {
            case DefenceEffectType.StealMP:
                int stolen = Math.Min(number, attacker!.Character.GetCurrentValue(CharacterPropertyType.MP));
                attacker.ReduceMP(stolen, showFloatingText: true, showMsg: false);
                self.RestoreMP(stolen, true);
                break;
            case DefenceEffectType.CounterAttack:
                self.PrepareCounter(attacker!, value == 0 ? 1 : value);
                break;
            case DefenceEffectType.AddModifier:
                attacker!.AddModifier(self, ModifierID, number, stack);
                break;
            case DefenceEffectType.AddSelfModifier:
                self.AddModifier(self, ModifierID, number, stack);
                break;
            case DefenceEffectType.RecoverHP:
                self.RestoreHP((int)PartOf(self, CharacterPropertyType.HP, value), true);
                break;
            case DefenceEffectType.RecoverMP:
                self.RestoreMP((int)PartOf(self, CharacterPropertyType.MP, value), true);
                break;
            case DefenceEffectType.PurgeDebuff:
                self.PurgeModifier(number, isBuff: false, onlyPoison: false);
                break;
            case DefenceEffectType.Revive:
                self.Revive();
                self.Character.ChangeStatRawValue(CharacterPropertyType.HP, (int)PartOf(self, CharacterPropertyType.HP, .3f));
                self.Character.ChangeStatRawValue(CharacterPropertyType.MP, (int)PartOf(self, CharacterPropertyType.MP, .3f));
                self.PurgeModifier(-1, isBuff: false, onlyPoison: false);
                break;
            case DefenceEffectType.Undead:
                self.AddModifier(self, Spared, number, 1);
                self.Revive();
                break;
            case DefenceEffectType.DoDamage:
                attacker!.ReceiveDamage(self, value, BattleDamageType.Fanzhen, Injuries.GameData.InnerInjuryID);
                break;
            case DefenceEffectType.DoFactorDamage:
                attacker!.ReceiveDamage(self, MathF.Ceiling(value * result!.TotalDamage), BattleDamageType.Fanzhen, Injuries.GameData.InnerInjuryID);
                break;
            case DefenceEffectType.RecoverHPByDamage:
                self.RestoreHP((int)MathF.Ceiling(value * pending), true);
                break;
            case DefenceEffectType.RecoverMPByDamage:
                self.RestoreMP((int)MathF.Ceiling(value * pending), true);
                break;
            case DefenceEffectType.FatalDamageRedirection:
                var comrade = Fight.GetHealthiest(self.Team, except: self)!;
                string? injury = self.Pending.InjuryID;
                self.Pending.Damage = 0;
                comrade.ReceiveDamage(self, pending, BattleDamageType.RedirectionDamage, injury);
                isNamed = true;
                break;
            case DefenceEffectType.FatalDamageInvalid:
                self.Pending.Damage = 0;
                isNamed = true;
                break;
            case DefenceEffectType.Dodge:
                if (result is not null)
                    result.Result = BattleActionResult.Dodge;
                isNamed = true;
                break;
            case DefenceEffectType.ReducePercentDamage:
                self.Pending.Damage = (int)MathF.Ceiling((1 - Math.Clamp(value, 0, 1)) * pending);
                isNamed = true;
                break;
            case DefenceEffectType.DamageConvertToHeal:
                self.RestoreHP(pending, true);
                self.Pending.Damage = 0;
                break;
        }
        if (isNamed)
            EventDispatcher.Broadcast(Events.Battle.AddHurt0, self.ID, $"<color=#00ffff>{Name}</color>");
    }
}
