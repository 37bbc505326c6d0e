namespace Songfeng.Game.Martial;

public sealed partial class MartialMoveInfo
{
    /// <summary>For each grade: how much more than usual it can come to, and the value at which it is as usual.</summary>
    static readonly (float Cap, float Usual)[] exertion = [(1.4f, 20), (1.4f, 20), (1.6f, 30), (1.8f, 40), (1.8f, 50)];

    /// <summary>What the move does before anybody resists it. The script's own factor needs a battle, so a context.</summary>
    public float CalcDamage(bool isForce, MartialSkillData skill, Character character, Context? context)
    {
        int grade = skill.Info?.Grade ?? 0;
        var property = isForce ? CharacterPropertyType.ForceAtk : CharacterPropertyType.Atk;
        int attack = Skills.GetSkillTypeInfo(SkillType).IsAttackType && character.GetStat(property) is { } stat
            ? stat.GetValue(isForce
                ? CharacterStatUtility.CalcForceAtk(character, SkillType, skill)
                : CharacterStatUtility.CalcAtk(character, SkillType, skill))
            : character.GetCurrentValue(property);
        float factor = GetProperty(isForce ? MartialMoveProperty.ForceFactor : MartialMoveProperty.AtkFactor) * .01f * Exertion(grade, character);
        float damage = (attack * factor * .01f + 3) * Skills.GameData.DamageFactorTable[grade];
        if (PerformInfo is null || context is null)
            return damage;
        return ((isForce ? PerformInfo.ForceFactor : PerformInfo.PhysicalFactor)?.GetFloatValue(context) ?? 0) * damage;
    }

    /// <summary>How much life the move gives back.</summary>
    public int CalcHealValue(int grade, Character character, Context? context)
    {
        int force = character.GetMartialSkillByType(MartialSkillType.Force, getDefault: true)?.Info?.GetProperty(MartialProperty.MPFactor)
            * character.GetMartialSkillEffectiveLevel(MartialSkillType.Force) ?? 0;
        int vigour = (int)(force * .013 * (character.GetCurrentValue(CharacterPropertyType.Vigour) * .01f + 1)
            + character.GetMaxValue(CharacterPropertyType.MP) * .01f);
        int healing = (int)(vigour
            * (character.GetCurrentValue(CharacterPropertyType.ForceAttainment) * .0002f + 2 + character.GetKnowledgeLevel(IDs.Medicine) * .0002f));
        float factor = GetProperty(MartialMoveProperty.ForceFactor) * .01f * Exertion(grade, character);
        int value = (int)((healing * factor * .01f + 3) * Skills.GameData.DamageFactorTable[grade]);
        return context is null ? value : (int)MathF.Ceiling((PerformInfo?.ForceFactor?.GetFloatValue(context) ?? 1) * value);
    }

    /// <summary>What the character's nature makes of the move now, and at most, in percent.</summary>
    public (int Now, int Most) GetExertionFactor(int grade, Character? character)
    {
        float most = exertion[Math.Min(grade, exertion.Length - 1)].Cap;
        return ((int)MathF.Round((character is null ? .2f : Exertion(grade, character)) * 100), (int)MathF.Round(most * 100));
    }

    float Exertion(int grade, Character character)
    {
        if (PerformInfo is null || ImpactProperty == CharacterPropertyType.None)
            return 1;
        var (cap, usual) = exertion[Math.Min(grade, exertion.Length - 1)];
        return Math.Clamp(character.GetCurrentValue(ImpactProperty) / usual, .2f, cap);
    }
}
