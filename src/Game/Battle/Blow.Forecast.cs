namespace Songfeng.Game.Battle;

/// <summary>What a blow will come to, told before it falls.</summary>
public static partial class Blow
{
    /// <summary>
    /// What the move that he has in mind takes from one of its targets if nothing stops it, and how likely that is: of one that is
    /// parried only in part, that part. Lucky blows and what skills, things and states do by themselves come on top. He strikes
    /// from where he has walked to.
    /// </summary>
    public static (float Damage, float Chance) Foretell(BattleEntity self, BattleEntity target, int targets)
    {
        var move = self.CurrentAction.AtkMoveInfo!;
        var defender = target.Character;
        var result = new BattleActionResultData { BackStabLevel = BattleManager.GetBackStabLevel(self.CurrentAction.ActionPoint, target) };
        using var context = CombatEffect.ContextOf(self, self, target, result);
        float physical = Part(MartialMoveProperty.AtkFactor, ModifierState.AvoidPhysicalDamage);
        float force = Part(MartialMoveProperty.ForceFactor, ModifierState.AvoidForceDamage);

        float crowd = GetCrowdFactor(targets);
        if (move.CheckEffectType(MoveEffectType.Special))
        {
            physical *= crowd;
            force *= crowd;
        }
        else
        {
            var parts = move.BodyParts.Count > 0 ? move.BodyParts.Select(static part => People.GameData.BodyPartList[part]) : People.GameData.BodyPartList;
            float factor = GetMastery(self, target, crowd) * parts.Average(static part => part.DamageFactor)
                * (move.PerformInfo is not null || HasForce(self) ? Enforced : 1);
            (physical, force, _, _) = Soften(self, target, physical * factor, force * factor);
        }
        float total = physical + force, through = total > 0 ? (physical * Chance(parry) + force * Chance(resist)) / total : 1;
        return (total * target.Frailty, Chance(dodge) * through);

        float Chance(Trial trial) => GetHitChance(self, target, trial, result.BackStabLevel);

        float Part(MartialMoveProperty factor, ModifierState avoided)
        {
            bool isForce = factor == MartialMoveProperty.ForceFactor;
            return move.GetProperty(factor) < 1
                || isForce && move.PerformInfo is null && !HasForce(self)
                || defender.HasState(ModifierState.Invulnerable)
                || defender.HasState(avoided)
                ? 0 : GetPower(self, isForce, move.PerformInfo is null ? null : context);
        }
    }
}
