namespace Songfeng.Game.Battle;

/// <summary>What a move does beside hurting.</summary>
public static partial class Blow
{
    static void TakeEffects(BattleEntity self, BattleEntity target, BattleActionResultData result, bool beforeDamage)
    {
        foreach (var effect in self.CurrentAction.AtkMoveInfo?.PerformInfo?.PerformEffects ?? [])
            if (Skills.GameData.PrePerformEffectMap.ContainsKey(effect.EffectType) == beforeDamage)
                TakeEffect(self, target, result, effect);
    }

    static void TakeEffect(BattleEntity self, BattleEntity target, BattleActionResultData result, PerformEffectInfo effect)
    {
        var action = self.CurrentAction;
        if (action.AtkMartialData!.Chokepoint < effect.ChokeRequirement || effect.OptionalResults is { } wanted && (result.Result & wanted) == 0)
            return;
        using var context = CombatEffect.ContextOf(self, self, target, null);
        if (!Draw(effect.TriggerID, effect.Probability, context))
            return;
        float value = effect.Value?.GetFloatValue(context) ?? 0;
        int count = (int)value;
        switch (effect.EffectType)
        {
            case PerformEffect.ClearSP:
                target.SP = 0;
                break;
            case PerformEffect.Combo when !action.MultiMove && !action.InCombo:
                action.AdditionalAttackCountMap.Clear();
                action.ComboCount = Math.Max(action.ComboCount, count);
                break;
            case PerformEffect.StealBuff:
                self.StealBuff(target, count);
                break;
            case PerformEffect.PurgeBuff:
                target.PurgeModifier(count, isBuff: true, onlyPoison: false);
                break;
            case PerformEffect.PurgeDebuff:
                target.PurgeModifier(count, isBuff: false, onlyPoison: false);
                break;
            case PerformEffect.PurgeSelfDebuff:
                self.PurgeModifier(count, isBuff: false, onlyPoison: false);
                break;
            case PerformEffect.DispelPoison:
                target.PurgeModifier(count, isBuff: false, onlyPoison: true);
                break;
            case PerformEffect.DispelAllMatePoison:
                foreach (var mate in Fight.Entities)
                    if (mate.IsAlive && mate.Team == self.Team)
                        mate.PurgeModifier(-1, isBuff: false, onlyPoison: true);
                break;
            case PerformEffect.OneHitKill:
                target.Die(self, ignoreUndead: false);
                break;
            case PerformEffect.ResetCD:
                self.ResetMoveCD(action.AtkMoveInfo!);
                break;
            case PerformEffect.DamageCloth when target.Character.GetCloth() is { Info: { } cloth } worn && !cloth.CheckAttributes(ItemInfoAttributes.NoDamaged):
                target.Unequip(worn);
                Items.RemoveItem(worn.ID);
                break;
            case PerformEffect.IgnoreDefence:
                action.IgnoreDefence = true;
                break;
            case PerformEffect.IgnoreHuajin:
                action.IgnoreHuajin = true;
                break;
            case PerformEffect.IncreaseDamage:
                result.Scale(1 + value);
                break;
        }
    }
}
