namespace Songfeng.Game.Battle;

/// <summary>What a move does beside hurting.</summary>
public static partial class Blow
{
    /// <summary>What a move does for him and his own, also if the other evades it.</summary>
    static readonly HashSet<PerformEffect> sure =
        [PerformEffect.Combo, PerformEffect.PurgeSelfDebuff, PerformEffect.DispelAllMatePoison, PerformEffect.ResetCD];

    static void TakeEffects(BattleEntity self, BattleEntity target, BattleActionResultData result, bool beforeDamage)
    {
        foreach (var effect in self.CurrentAction.AtkMoveInfo?.PerformInfo?.PerformEffects ?? [])
            if (Skills.GameData.PrePerformEffectMap.ContainsKey(effect.EffectType) == beforeDamage)
                TakeEffect(self, target, result, effect);
    }

    static void TakeEffect(BattleEntity self, BattleEntity target, BattleActionResultData result, PerformEffectInfo effect)
    {
        var action = self.CurrentAction;
        if (action.AtkMartialData!.Chokepoint < effect.ChokeRequirement || effect.OptionalResults is { } wanted && (result.Result & wanted) == 0
            || effect.OptionalResults is null && result.Has(BattleActionResult.Dodge) && !sure.Contains(effect.EffectType))
            return;
        using var context = CombatEffect.ContextOf(self, self, target, null);
        if (!Draw(effect.TriggerID, effect.Probability, context))
            return;
        deeds.GetValueOrDefault(effect.EffectType)?.Invoke(self, target, result, effect.Value?.GetFloatValue(context) ?? 0);
    }

    static readonly Dictionary<PerformEffect, Action<BattleEntity, BattleEntity, BattleActionResultData, float>> deeds = new()
    {
        [PerformEffect.ClearSP] = static (_, target, _, _) => target.SP = 0,
        [PerformEffect.Combo] = static (self, _, _, count) =>
        {
            if (self.CurrentAction is { MultiMove: false, InCombo: false } action)
                action.Repeat((int)count);
        },
        [PerformEffect.StealBuff] = static (self, target, _, count) => self.StealBuff(target, (int)count),
        [PerformEffect.PurgeBuff] = static (_, target, _, count) => target.PurgeModifier((int)count, isBuff: true, onlyPoison: false),
        [PerformEffect.PurgeDebuff] = static (_, target, _, count) => target.PurgeModifier((int)count, isBuff: false, onlyPoison: false),
        [PerformEffect.PurgeSelfDebuff] = static (self, _, _, count) => self.PurgeModifier((int)count, isBuff: false, onlyPoison: false),
        [PerformEffect.DispelPoison] = static (_, target, _, count) => target.PurgeModifier((int)count, isBuff: false, onlyPoison: true),
        [PerformEffect.DispelAllMatePoison] = static (self, _, _, _) =>
        {
            foreach (var mate in Fight.Entities)
                if (mate.IsAlive && mate.Team == self.Team)
                    mate.PurgeModifier(-1, isBuff: false, onlyPoison: true);
        },
        [PerformEffect.OneHitKill] = static (self, target, _, _) => target.Die(self, ignoreUndead: false),
        [PerformEffect.ResetCD] = static (self, _, _, _) => self.ResetMoveCD(self.CurrentAction.AtkMoveInfo!),
        [PerformEffect.DamageCloth] = static (_, target, _, _) =>
        {
            if (target.Character.GetCloth() is not { Info: { } cloth } worn || cloth.CheckAttributes(ItemInfoAttributes.NoDamaged))
                return;
            worn.SetProperty(ItemProperty.Durability, 0);
            Fight.RecordBrokenEquipment(target, worn);
        },
        [PerformEffect.IgnoreDefence] = static (self, _, _, _) => self.CurrentAction.IgnoreDefence = true,
        [PerformEffect.IgnoreHuajin] = static (self, _, _, _) => self.CurrentAction.IgnoreHuajin = true,
        [PerformEffect.IncreaseDamage] = static (_, _, result, more) => result.Scale(1 + more),
    };
}
