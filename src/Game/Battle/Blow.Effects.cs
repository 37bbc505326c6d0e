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
        Effects[effect.EffectType].Do(self, target, result, effect.Value?.GetFloatValue(context) ?? 0);
    }

    public static readonly Dictionary<PerformEffect, MoveEffectKind> Effects = new()
    {
        [PerformEffect.ClearSP] = new("The wrath of the other is gone.", null, static (_, target, _, _) => target.SP = 0),
        [PerformEffect.Combo] = new("He makes the same move so many times more.", EffectRange.Count,
            static (self, _, _, count) =>
            {
                if (self.CurrentAction is { MultiMove: false, InCombo: false } action)
                    action.Repeat((int)count);
            }),
        [PerformEffect.StealBuff] = new("So many good states of the other become his own.", EffectRange.Count,
            static (self, target, _, count) => self.StealBuff(target, (int)count)),
        [PerformEffect.PurgeBuff] = new("So many good states of the other are over; -1 is all.", EffectRange.AllOrCount,
            static (_, target, _, count) => target.PurgeModifier((int)count, isBuff: true, onlyPoison: false)),
        [PerformEffect.PurgeDebuff] = new("So many bad states of the other are over; -1 is all.", EffectRange.AllOrCount,
            static (_, target, _, count) => target.PurgeModifier((int)count, isBuff: false, onlyPoison: false)),
        [PerformEffect.PurgeSelfDebuff] = new("So many bad states of his own are over; -1 is all.", EffectRange.AllOrCount,
            static (self, _, _, count) => self.PurgeModifier((int)count, isBuff: false, onlyPoison: false)),
        [PerformEffect.DispelPoison] = new("So many poisons in the other are over; -1 is all.", EffectRange.AllOrCount,
            static (_, target, _, count) => target.PurgeModifier((int)count, isBuff: false, onlyPoison: true)),
        [PerformEffect.DispelAllMatePoison] = new("All poisons in all of his side are over.", null,
            static (self, _, _, _) =>
            {
                foreach (var mate in Fight.Entities)
                    if (mate.IsAlive && mate.Team == self.Team)
                        mate.PurgeModifier(-1, isBuff: false, onlyPoison: true);
            }),
        [PerformEffect.OneHitKill] = new("The other falls.", null, static (self, target, _, _) => target.Die(self, ignoreUndead: false)),
        [PerformEffect.ResetCD] = new("He can make this move again at once.", null,
            static (self, _, _, _) => self.ResetMoveCD(self.CurrentAction.AtkMoveInfo!)),
        [PerformEffect.DamageCloth] = new("The clothes of the other are done for.", null,
            static (_, target, _, _) =>
            {
                if (target.Character.GetCloth() is { Info: { } cloth } worn && !cloth.CheckAttributes(ItemInfoAttributes.NoDamaged))
                    Fight.Wear(target, worn, 0);
            }),
        [PerformEffect.IgnoreDefence] = new("The defence of the other counts half.", null,
            static (self, _, _, _) => self.CurrentAction.IgnoreDefence = true),
        [PerformEffect.IgnoreHuajin] = new("The other cannot take the force out of the blow.", null,
            static (self, _, _, _) => self.CurrentAction.IgnoreHuajin = true),
        [PerformEffect.IncreaseDamage] = new("The blow hurts more by this part of it.", EffectRange.More,
            static (_, _, result, more) => result.Scale(1 + more)),
    };
}
