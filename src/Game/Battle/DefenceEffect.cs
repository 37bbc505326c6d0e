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

    static readonly Enum[] before = [CombatEffectTriggerType.BeforeDamaged], losing = [.. before, CombatEffectTriggerType.AfterDamaged],
        struck = [.. losing, CombatEffectTriggerType.AfterPerform], fallen = [CombatEffectTriggerType.AfterDamaged, CombatEffectTriggerType.AfterPerform];

    static readonly CombatCondition isAlive = static (in m) => m.Self.IsAlive, isDown = static (in m) => !m.Self.IsAlive,
        isHurt = static (in m) => m.Self.IsAlive && m.Self.Pending.Damage > 0,
        isFelled = static (in m) => m.Self.Pending.Damage >= m.Self.Character.GetCurrentValue(CharacterPropertyType.HP),
        // What was thrown back is not thrown back again.
        canThrowBack = static (in m) => AttackerIn(m) is not null
            && m.Self.Pending.Type is not (BattleDamageType.Fanzhen or BattleDamageType.Return or BattleDamageType.RedirectionDamage);

    public static readonly Dictionary<DefenceEffectType, CombatEffectKind> Kinds = new()
    {
        [DefenceEffectType.StealMP] = new("So much force of the attacker becomes his own.", EffectRange.Points,
            static (in m) =>
            {
                int stolen = Math.Min(m.Number, m.Other.Character.GetCurrentValue(CharacterPropertyType.MP));
                m.Other.ReduceMP(stolen, showMsg: false);
                m.Self.RestoreMP(stolen, showMsg: true);
            })
        { If = static (in m) => m.Self.IsAlive && AttackerIn(m)?.Character.GetCurrentValue(CharacterPropertyType.MP) > 0 },
        [DefenceEffectType.CounterAttack] = new("He strikes back, and hurts so many times as much as usual; without a value as much.", EffectRange.Times,
            static (in m) => m.Self.PrepareCounter(m.Other, m.Value == 0 ? 1 : m.Value))
        { If = static (in m) => AttackerIn(m) is { } attacker && m.Self.CanCounter(attacker) },
        [DefenceEffectType.AddModifier] = new("The attacker gets into the state ModifierID for so many turns; -1 is for good.", EffectRange.Rounds,
            static (in m) => m.Other.AddModifier(m.Self, m.Effect.ModifierID, m.Number, m.Stack))
        { If = static (in m) => AttackerIn(m)?.Character.Avoids(m.Effect.ModifierID) == false },
        [DefenceEffectType.AddSelfModifier] = new("He gets into the state ModifierID himself for so many turns; -1 is for good.", EffectRange.Rounds,
            static (in m) => m.Self.AddModifier(m.Self, m.Effect.ModifierID, m.Number, m.Stack))
        { If = static (in m) => !m.Self.Character.Avoids(m.Effect.ModifierID) },
        [DefenceEffectType.RecoverHP] = new("He gets back this part of all the life that he can have.", EffectRange.Part,
            static (in m) => m.Self.RestoreHP((int)PartOf(m.Self, CharacterPropertyType.HP, m.Value), showMsg: true)) { If = isAlive },
        [DefenceEffectType.RecoverMP] = new("He gets back this part of all the force that he can have.", EffectRange.Part,
            static (in m) => m.Self.RestoreMP((int)PartOf(m.Self, CharacterPropertyType.MP, m.Value), showMsg: true)) { If = isAlive },
        [DefenceEffectType.PurgeDebuff] = new("So many bad states of his are over; -1 is all.", EffectRange.AllOrCount,
            static (in m) => m.Self.PurgeModifier(m.Number, isBuff: false, onlyPoison: false))
        { If = static (in m) => m.Self.HasPurgeable(isBuff: false) },
        [DefenceEffectType.Revive] = new("He has fallen, and gets up with a third of his life and force.", null,
            static (in m) =>
            {
                m.Self.Revive();
                m.Self.Character.ChangeStatRawValue(CharacterPropertyType.HP, (int)PartOf(m.Self, CharacterPropertyType.HP, .3f));
                m.Self.Character.ChangeStatRawValue(CharacterPropertyType.MP, (int)PartOf(m.Self, CharacterPropertyType.MP, .3f));
                m.Self.PurgeModifier(-1, isBuff: false, onlyPoison: false);
            }, fallen) { If = isDown },
        [DefenceEffectType.Undead] = new("He has fallen, gets up, and nothing fells him for so many of his turns.", EffectRange.Rounds,
            static (in m) =>
            {
                m.Self.AddModifier(m.Self, IDs.Spared, m.Number, 1);
                m.Self.Revive();
            }, fallen) { If = isDown },
        [DefenceEffectType.DoDamage] = new("The attacker loses so much life.", EffectRange.Points,
            static (in m) => m.Other.ReceiveDamage(m.Self, m.Value, BattleDamageType.Fanzhen, Injuries.GameData.InnerInjuryID)) { If = canThrowBack },
        [DefenceEffectType.DoFactorDamage] = new("The attacker loses this part of what the blow comes to.", EffectRange.More,
            static (in m) => m.Other.ReceiveDamage(m.Self, MathF.Ceiling(m.Value * m.Result.TotalDamage), BattleDamageType.Fanzhen,
                Injuries.GameData.InnerInjuryID), struck)
        { If = static (in m) => canThrowBack(m) && m.Result?.TotalDamage > 0 },
        [DefenceEffectType.RecoverHPByDamage] = new("He gets back as life this part of what he loses.", EffectRange.Part,
            static (in m) => m.Self.RestoreHP((int)MathF.Ceiling(m.Value * m.Self.Pending.Damage), showMsg: true), losing) { If = isHurt },
        [DefenceEffectType.RecoverMPByDamage] = new("He gets back as force this part of what he loses.", EffectRange.Part,
            static (in m) => m.Self.RestoreMP((int)MathF.Ceiling(m.Value * m.Self.Pending.Damage), showMsg: true), losing) { If = isHurt },
        [DefenceEffectType.FatalDamageRedirection] = new("What would fell him is suffered by whoever of his side has most life.", null,
            static (in m) =>
            {
                int damage = m.Self.Pending.Damage;
                string? injury = m.Self.Pending.InjuryID;
                m.Self.Pending.Damage = 0;
                Fight.GetHealthiest(m.Self.Team, except: m.Self)!.ReceiveDamage(m.Self, damage, BattleDamageType.RedirectionDamage, injury);
            }, before)
        {
            If = static (in m) => m.Self.Pending.Type != BattleDamageType.RedirectionDamage && isFelled(m)
                && Fight.GetHealthiest(m.Self.Team, except: m.Self) is not null,
        },
        [DefenceEffectType.FatalDamageInvalid] = new("What would fell him does him nothing.", null, static (in m) => m.Self.Pending.Damage = 0, before)
        { If = isFelled },
        [DefenceEffectType.Dodge] = new("The blow misses him.", null,
            static (in m) => m.Result?.Result = BattleActionResult.Dodge, CombatEffectTriggerType.BeforePerform)
        { If = static (in m) => !m.Self.Character.HasState(ModifierState.CannotDodge) },
        [DefenceEffectType.ReducePercentDamage] = new("He loses less by this part.", EffectRange.Part,
            static (in m) => m.Self.Pending.Damage = (int)MathF.Ceiling((1 - Math.Clamp(m.Value, 0, 1)) * m.Self.Pending.Damage), before),
        [DefenceEffectType.DamageConvertToHeal] = new("He gets as life what he would lose.", null,
            static (in m) =>
            {
                m.Self.RestoreHP(m.Self.Pending.Damage, showMsg: true);
                m.Self.Pending.Damage = 0;
            }, before) { If = isHurt },
        [DefenceEffectType.Custom] = new("Nothing by itself: its ConditionTrigger does all.", null, null),
    };

    protected override CombatEffectKind Kind => Kinds[EffectType];

    protected override bool IsMeant(in CombatMoment moment) => AttackerIn(moment)?.Team != moment.Self.Team;

    /// <summary>Poison and the like strike without anybody.</summary>
    static BattleEntity? AttackerIn(in CombatMoment moment) => moment.Other;

    protected override void Act(in CombatMoment moment)
    {
        Fight.Tell(RandomLine, moment.Other, moment.Self, afterHit: EffectType == DefenceEffectType.CounterAttack);
        Kind.Do?.Invoke(moment);
        if (EffectType is DefenceEffectType.FatalDamageRedirection or DefenceEffectType.FatalDamageInvalid or DefenceEffectType.Dodge
            or DefenceEffectType.ReducePercentDamage)
            EventDispatcher.Broadcast(Events.Battle.Shout, moment.Self.ID, $"<color=#00ffff>{Name}</color>");
    }
}
