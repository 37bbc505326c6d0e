namespace Songfeng.Game.Battle;

/// <summary>Fights that nobody watches are settled by how long each side would need to defeat the other.</summary>
public sealed partial class BattleManager
{
    /// <summary>Longer than any fight: these people cannot hurt him.</summary>
    const float Forever = 1_000_000;

    /// <summary>Whether the attackers win. The luck of the day is worth a tenth.</summary>
    public static bool PredictBattle(ReadOnlySpan<int> attackerChrIDs, ReadOnlySpan<int> defenderChrIDs)
    {
        float attackers = CalcKillTime(attackerChrIDs, defenderChrIDs) * GameRandom.Range(.9f, 1f);
        return attackers <= CalcKillTime(defenderChrIDs, attackerChrIDs) * GameRandom.Range(.9f, 1f);
    }

    /// <summary>How much better the attackers are: 1 is an even fight, 2 wins in half the time.</summary>
    /// <param name="isExact">Also what makes no difference yet, as a few days of practice.</param>
    public static float CalcLead(ReadOnlySpan<int> attackerChrIDs, ReadOnlySpan<int> defenderChrIDs, bool isExact = false) =>
        CalcKillTime(defenderChrIDs, attackerChrIDs, isExact) / CalcKillTime(attackerChrIDs, defenderChrIDs, isExact);

    /// <summary>The seconds that the attackers need for all defenders, one after the other: whole ones, and whole points of life, if not exact.</summary>
    public static float CalcKillTime(ReadOnlySpan<int> attackerChrIDs, ReadOnlySpan<int> defenderChrIDs, bool isExact = false)
    {
        Span<float> harm = stackalloc float[defenderChrIDs.Length];
        foreach (int attackerID in attackerChrIDs)
        {
            var attacker = People.GetChrByID(attackerID)!;
            if (attacker.GetAtkMartialMove() is not ({ Info: { } skill }, { } move))
                continue;
            float turn = FullGauge / GetGaugeSpeed(attacker);
            for (int i = 0; i < harm.Length; i++)
            {
                var (damage, chance) = PredictBlow(attacker, People.GetChrByID(defenderChrIDs[i])!, skill, move);
                harm[i] += (isExact ? damage * chance : MathF.Floor(damage * chance)) / turn;
            }
        }
        float time = 0;
        for (int i = 0; i < harm.Length; i++)
        {
            float needed = harm[i] > 0 ? People.GetChrByID(defenderChrIDs[i])!.GetCurrentValue(CharacterPropertyType.HP) / harm[i] : Forever;
            time += MathF.Min(isExact ? needed : MathF.Ceiling(needed), Forever);
        }
        return time;
    }

    /// <summary>What a blow comes to when it lands and luck has no part in it, and how likely it lands.</summary>
    static (float Damage, float Chance) PredictBlow(Character attacker, Character defender, MartialSkillInfo skill, MartialMoveInfo move)
    {
        float mastery = Blow.GetAdvantage(attacker, defender, skill, move, 1) * Skills.GameData.DamageFactorTable[skill.Grade];
        float outer = Part(MartialMoveProperty.AtkFactor, CharacterPropertyType.Atk, CharacterPropertyType.ParryChance,
            CharacterPropertyType.PoZhao, CharacterPropertyType.Def);
        float inner = Part(MartialMoveProperty.ForceFactor, CharacterPropertyType.ForceAtk, CharacterPropertyType.ForceResistance,
            CharacterPropertyType.ForcePenetration, CharacterPropertyType.ForceDef);
        return (outer + inner, Landing(CharacterPropertyType.DodgeChance, CharacterPropertyType.HitChance));

        float Landing(CharacterPropertyType guard, CharacterPropertyType breaking) =>
            1 - .001f * Math.Clamp(defender.GetCurrentValue(guard) - attacker.GetCurrentValue(breaking), 1, 800);

        float Part(MartialMoveProperty factor, CharacterPropertyType attack, CharacterPropertyType guard, CharacterPropertyType breaking,
            CharacterPropertyType defence) =>
                MathF.Ceiling(mastery * (move.GetProperty(factor) * .01f * attacker.GetCurrentValue(attack) * .01f + 3) * Landing(guard, breaking)
                    * (1 - CharacterStatUtility.CalcDefDamageReduction(defender.GetCurrentValue(defence))));
    }
}
