namespace Songfeng.Game.Battle;

public enum DefenceEffectType
{
    StealMP, CounterAttack, AddModifier, AddSelfModifier, RecoverHP, RecoverMP, PurgeDebuff, Revive, Undead, DoDamage, Custom, RecoverHPByDamage,
    RecoverMPByDamage, FatalDamageRedirection, FatalDamageInvalid, Dodge, ReducePercentDamage, DoFactorDamage, DamageConvertToHeal,
}

/// <summary>Acts when its owner is struck. Several change the damage that is just about to be taken.</summary>
public sealed class DefenceEffect : CombatEffect
{

    public DefenceEffectType EffectType;
    public CombatEffectTriggerType TriggerType;

    /// <summary>How often in one fight; 0 is without end.</summary>
    public int TriggerCount;

    internal override CombatEffectTriggerType When => TriggerType;

    internal override int MostTimes => TriggerCount;

    static readonly Dictionary<DefenceEffectType, CombatDeed> deeds = new()
    {
        [DefenceEffectType.StealMP] = static (in m) =>
        {
            int stolen = Math.Min(m.Number, m.Other.Character.GetCurrentValue(CharacterPropertyType.MP));
            m.Other.ReduceMP(stolen, showMsg: false);
            m.Self.RestoreMP(stolen, showMsg: true);
        },
        [DefenceEffectType.CounterAttack] = static (in m) => m.Self.PrepareCounter(m.Other, m.Value == 0 ? 1 : m.Value),
        [DefenceEffectType.AddModifier] = static (in m) => m.Other.AddModifier(m.Self, m.Effect.ModifierID, m.Number, m.Stack),
        [DefenceEffectType.AddSelfModifier] = static (in m) => m.Self.AddModifier(m.Self, m.Effect.ModifierID, m.Number, m.Stack),
        [DefenceEffectType.RecoverHP] = static (in m) => m.Self.RestoreHP((int)PartOf(m.Self, CharacterPropertyType.HP, m.Value), showMsg: true),
        [DefenceEffectType.RecoverMP] = static (in m) => m.Self.RestoreMP((int)PartOf(m.Self, CharacterPropertyType.MP, m.Value), showMsg: true),
        [DefenceEffectType.PurgeDebuff] = static (in m) => m.Self.PurgeModifier(m.Number, isBuff: false, onlyPoison: false),
        [DefenceEffectType.Revive] = static (in m) =>
        {
            m.Self.Revive();
            m.Self.Character.ChangeStatRawValue(CharacterPropertyType.HP, (int)PartOf(m.Self, CharacterPropertyType.HP, .3f));
            m.Self.Character.ChangeStatRawValue(CharacterPropertyType.MP, (int)PartOf(m.Self, CharacterPropertyType.MP, .3f));
            m.Self.PurgeModifier(-1, isBuff: false, onlyPoison: false);
        },
        [DefenceEffectType.Undead] = static (in m) =>
        {
            m.Self.AddModifier(m.Self, IDs.Spared, m.Number, 1);
            m.Self.Revive();
        },
        [DefenceEffectType.DoDamage] = static (in m) => m.Other.ReceiveDamage(m.Self, m.Value, BattleDamageType.Fanzhen, Injuries.GameData.InnerInjuryID),
        [DefenceEffectType.DoFactorDamage] = static (in m) =>
            m.Other.ReceiveDamage(m.Self, MathF.Ceiling(m.Value * m.Result.TotalDamage), BattleDamageType.Fanzhen, Injuries.GameData.InnerInjuryID),
        [DefenceEffectType.RecoverHPByDamage] = static (in m) => m.Self.RestoreHP((int)MathF.Ceiling(m.Value * m.Self.Pending.Damage), showMsg: true),
        [DefenceEffectType.RecoverMPByDamage] = static (in m) => m.Self.RestoreMP((int)MathF.Ceiling(m.Value * m.Self.Pending.Damage), showMsg: true),
        [DefenceEffectType.FatalDamageRedirection] = static (in m) =>
        {
            int damage = m.Self.Pending.Damage;
            string? injury = m.Self.Pending.InjuryID;
            m.Self.Pending.Damage = 0;
            Fight.GetHealthiest(m.Self.Team, except: m.Self)!.ReceiveDamage(m.Self, damage, BattleDamageType.RedirectionDamage, injury);
        },
        [DefenceEffectType.FatalDamageInvalid] = static (in m) => m.Self.Pending.Damage = 0,
        [DefenceEffectType.Dodge] = static (in m) => m.Result?.Result = BattleActionResult.Dodge,
        [DefenceEffectType.ReducePercentDamage] = static (in m) =>
            m.Self.Pending.Damage = (int)MathF.Ceiling((1 - Math.Clamp(m.Value, 0, 1)) * m.Self.Pending.Damage),
        [DefenceEffectType.DamageConvertToHeal] = static (in m) =>
        {
            m.Self.RestoreHP(m.Self.Pending.Damage, showMsg: true);
            m.Self.Pending.Damage = 0;
        },
    };

    protected override bool IsPossible(in CombatMoment moment)
    {
        var self = moment.Self;
        var attacker = (BattleEntity?)moment.Other;
        var result = (BattleActionResultData?)moment.Result;
        var pending = moment.Self.Pending;
        if (attacker?.Team == self.Team)
            return false;
        // What was thrown back is not thrown back again.
        bool isAnswer = pending.Type is BattleDamageType.Fanzhen or BattleDamageType.Return or BattleDamageType.RedirectionDamage;
        return EffectType switch
        {
            DefenceEffectType.StealMP => attacker is not null && self.IsAlive && attacker.Character.GetCurrentValue(CharacterPropertyType.MP) > 0,
            DefenceEffectType.CounterAttack => attacker is not null && self.CanCounter(attacker),
            DefenceEffectType.AddModifier => attacker?.Character.Avoids(ModifierID) == false,
            DefenceEffectType.AddSelfModifier => !self.Character.Avoids(ModifierID),
            DefenceEffectType.PurgeDebuff => self.HasPurgeable(isBuff: false),
            DefenceEffectType.RecoverHP or DefenceEffectType.RecoverMP => self.IsAlive,
            DefenceEffectType.Revive or DefenceEffectType.Undead => !self.IsAlive,
            DefenceEffectType.DoDamage => attacker is not null && !isAnswer,
            DefenceEffectType.DoFactorDamage => attacker is not null && !isAnswer && result?.TotalDamage > 0,
            DefenceEffectType.RecoverHPByDamage or DefenceEffectType.RecoverMPByDamage or DefenceEffectType.DamageConvertToHeal =>
                pending.Damage > 0 && self.IsAlive,
            DefenceEffectType.FatalDamageInvalid => IsFatal(),
            DefenceEffectType.FatalDamageRedirection =>
                pending.Type != BattleDamageType.RedirectionDamage && IsFatal() && Fight.GetHealthiest(self.Team, except: self) is not null,
            DefenceEffectType.Dodge => !self.Character.HasState(ModifierState.CannotDodge),
            _ => true,
        };

        bool IsFatal() => pending.Damage >= self.Character.GetCurrentValue(CharacterPropertyType.HP);
    }

    protected override void Act(in CombatMoment moment)
    {
        Fight.Tell(RandomLine, moment.Other, moment.Self, afterHit: EffectType == DefenceEffectType.CounterAttack);
        deeds.GetValueOrDefault(EffectType)?.Invoke(moment);
        if (EffectType is DefenceEffectType.FatalDamageRedirection or DefenceEffectType.FatalDamageInvalid or DefenceEffectType.Dodge
            or DefenceEffectType.ReducePercentDamage)
            EventDispatcher.Broadcast(Events.Battle.Shout, moment.Self.ID, $"<color=#00ffff>{Name}</color>");
    }
}
