namespace Songfeng.Game.Battle;

/// <summary>What one expects of a fight before it begins.</summary>
public enum Prospect { Sure, Likely, Open, Unlikely, Hopeless }

/// <summary>Fights that nobody watches are settled by how long each side would need to defeat the other.</summary>
public sealed partial class BattleManager
{
    /// <summary>Longer than any fight: these people cannot hurt him.</summary>
    const float Forever = 1_000_000;

    /// <summary>
    /// The least lead for each prospect. In 400 fights of one to five against one to five, those that were sure were all won,
    /// of the likely ones 83 in 100, of the open ones 68, of the unlikely ones 31, of the hopeless ones 3.
    /// </summary>
    static readonly float[] leads = [1.6f, 1.15f, .85f, .6f, 0];

    /// <summary>Each floor of the tower has a rule that favours those who sit there, so only who is far stronger is sure of it.</summary>
    static readonly float[] leadsInTower = [12, 3, .9f, .6f, 0];

    /// <summary>Whether the attackers win. The luck of the day is worth a tenth.</summary>
    public static bool PredictBattle(ReadOnlySpan<int> attackerChrIDs, ReadOnlySpan<int> defenderChrIDs)
    {
        float attackers = CalcKillTime(attackerChrIDs, defenderChrIDs) * GameRandom.Range(.9f, 1f);
        return attackers <= CalcKillTime(defenderChrIDs, attackerChrIDs) * GameRandom.Range(.9f, 1f);
    }

    /// <summary>How much better the attackers are: 1 is an even fight, 2 wins in half the time.</summary>
    public static float CalcLead(ReadOnlySpan<int> attackerChrIDs, ReadOnlySpan<int> defenderChrIDs) =>
        CalcKillTime(defenderChrIDs, attackerChrIDs) / CalcKillTime(attackerChrIDs, defenderChrIDs);

    /// <summary>What the first side may expect. Who falls strikes no more, which the lead leaves out; that helps the smaller side.</summary>
    public static Prospect Foresee(BattleData fight)
    {
        float lead = CalcLead([.. fight.Players], [.. fight.Enemies]) * Falling(fight.Enemies.Count) / Falling(fight.Players.Count);
        return (Prospect)Array.FindIndex(fight.Type == BattleType.Wudao ? leadsInTower : leads, least => lead >= least);

        static float Falling(int count) => 2f * count / (count + 1);
    }

    /// <summary>"九个对七个，多半能赢".</summary>
    public static string TellOdds(Prospect prospect, int ours, int theirs) =>
        Texts.FormatLine("Encounter.Odds", (int)prospect, Texts.GetChineseAmount(ours), Texts.GetChineseAmount(theirs));

    /// <summary>The seconds that the attackers need for all defenders, one after the other.</summary>
    public static float CalcKillTime(ReadOnlySpan<int> attackerChrIDs, ReadOnlySpan<int> defenderChrIDs)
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
                harm[i] += MathF.Floor(damage * chance) / turn;
            }
        }
        float time = 0;
        for (int i = 0; i < harm.Length; i++)
            time += harm[i] > 0
                ? MathF.Min(MathF.Ceiling(People.GetChrByID(defenderChrIDs[i])!.GetCurrentValue(CharacterPropertyType.HP) / harm[i]), Forever)
                : Forever;
        return time;
    }

    /// <summary>What a blow comes to when it lands and luck has no part in it, and how likely it lands.</summary>
    static (float Damage, float Chance) PredictBlow(Character attacker, Character defender, MartialSkillInfo skill, MartialMoveInfo move)
    {
        float mastery = 1 + Lead(CharacterPropertyType.ForceAttainment, .001f);
        if (Skills.GetSkillTypeInfo(move.SkillType).RelateAttainment is not CharacterPropertyType.None and var attainment)
            mastery += Lead(attainment, .0015f);
        var feature = Skills.GameData.MartialFeatureList[skill.Feature];
        if (feature.DamageProperty != CharacterPropertyType.None)
            mastery += attacker.GetCurrentValue(feature.DamageProperty) * .01f;
        if (feature.DamageFactorMap.Count > 0)
            mastery *= 1 + feature.DamageFactorMap.GetValueOrDefault(defender.GetAtkMartialSkill()?.Info?.Feature ?? 0);
        mastery *= Skills.GameData.DamageFactorTable[skill.Grade];

        float outer = Part(MartialMoveProperty.AtkFactor, CharacterPropertyType.Atk, CharacterPropertyType.ParryChance,
            CharacterPropertyType.PoZhao, CharacterPropertyType.Def);
        float inner = Part(MartialMoveProperty.ForceFactor, CharacterPropertyType.ForceAtk, CharacterPropertyType.ForceResistance,
            CharacterPropertyType.ForcePenetration, CharacterPropertyType.ForceDef);
        return (outer + inner, Landing(CharacterPropertyType.DodgeChance, CharacterPropertyType.HitChance));

        // Who is ahead gains more than he loses who is behind.
        float Lead(CharacterPropertyType property, float loss)
        {
            int lead = Math.Clamp(attacker.GetCurrentValue(property) - defender.GetCurrentValue(property), -100, 100);
            return lead * (lead > 0 ? .002f : loss);
        }

        float Landing(CharacterPropertyType guard, CharacterPropertyType breaking) =>
            1 - .001f * Math.Clamp(defender.GetCurrentValue(guard) - attacker.GetCurrentValue(breaking), 1, 800);

        float Part(MartialMoveProperty factor, CharacterPropertyType attack, CharacterPropertyType guard, CharacterPropertyType breaking,
            CharacterPropertyType defence) =>
                MathF.Ceiling(mastery * (move.GetProperty(factor) * .01f * attacker.GetCurrentValue(attack) * .01f + 3) * Landing(guard, breaking)
                    * (1 - CharacterStatUtility.CalcDefDamageReduction(defender.GetCurrentValue(defence))));
    }
}
