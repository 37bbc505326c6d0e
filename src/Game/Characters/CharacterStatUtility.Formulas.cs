using static Songfeng.Game.Characters.CharacterPropertyType;

namespace Songfeng.Game.Characters;

/// <summary>
/// How the derived values come about. They are reckoned in single precision and cut or rounded up as each says; who
/// balances the game knows them by heart, so no term may move.
/// </summary>
public static partial class CharacterStatUtility
{
    /// <summary>All derived values but the load that can be worn, each behind those that it reads.</summary>
    static readonly CharacterPropertyType[] order =
    [
        MaxLoad, DamageReduce, MP, HP, Atk, Def, ForceAtk, ForceDef, AtkSpeed, HitChance, PoZhao, ForcePenetration, DodgeChance, ParryChance,
        ForceResistance, SwordAttainment, BladeAttainment, FistAttainment, HiddenAttainment, StaffAttainment, ForceAttainment, DodgeAttainment,
        PoisonResist, MovePoint, StopMoveLevel,
    ];

    static Func<Character, bool>?[] Handlers()
    {
        var all = new Func<Character, bool>?[Character.PropertyCount];
        Value(MaxLoad, c => 55 * c.GetCurrentValue(Strength) + 500);
        Value(DamageReduce, c => CalcDamageReduce(c.GetCurrentValue(Vigour), BasicForceLevel(c)));
        Pool(MP, CalcMP);
        Pool(HP, CalcHP);
        Armed(Atk, CalcAtk);
        Armed(ForceAtk, CalcForceAtk);
        Value(Def, CalcDef);
        Value(ForceDef, CalcForceDef);
        Value(AtkSpeed, c => CalcAtkSpeed(c.GetCurrentValue(Agility), c.GetBasicMartialSkillByType(MartialSkillType.Dodge),
            c.GetEquippedMartialSkillByType(MartialSkillType.Dodge)));
        Armed(HitChance, CalcHitChance);
        Armed(PoZhao, CalcPoZhao);
        Armed(ForcePenetration, CalcForcePenetration);
        Value(DodgeChance, CalcDodgeChance);
        Value(ParryChance, c => CalcParryChance(c, c.GetUsingParrySkill(getBasicSkill: false)));
        Value(ForceResistance, CalcForceResistance);
        Value(SwordAttainment, c => CalcAttainment(c, MartialSkillType.Sword));
        Value(BladeAttainment, c => CalcAttainment(c, MartialSkillType.Blade));
        Value(FistAttainment, c => CalcAttainment(c, MartialSkillType.Fist));
        Value(HiddenAttainment, c => CalcAttainment(c, MartialSkillType.Hidden));
        Value(StaffAttainment, c => CalcAttainment(c, MartialSkillType.Staff));
        Value(ForceAttainment, c => CalcAttainment(c, MartialSkillType.Force));
        Value(DodgeAttainment, c => CalcAttainment(c, MartialSkillType.Dodge));
        Value(PoisonResist, c => CalcPoisonResist(c.GetCurrentValue(Vigour), BasicForceLevel(c), c.GetCurrentValue(ForceAttainment)));
        Value(MovePoint, c => c.GetCurrentValue(DodgeAttainment) switch { < 10 => 2, < 100 => 3, < 225 => 4, _ => 5 });
        Value(StopMoveLevel, c => c.GetMartialSkillEffectiveLevel(MartialSkillType.Dodge) >= 150 ? 1 : 0);
        Value(EquipLoad, c => 20 * c.GetCurrentValue(Strength) + 100);
        var load = all[(int)EquipLoad]!;
        all[(int)EquipLoad] = c =>
        {
            bool changed = load(c);
            c.UpdateEquipWeight();
            return changed;
        };
        return all;

        void Value(CharacterPropertyType property, Func<Character, int> calc) => all[(int)property] = character =>
        {
            if (character.GetStat(property) is not { } stat)
                return false;
            int old = stat.CurrentValue;
            stat.SetCurrentRawValue(calc(character));
            return stat.CurrentValue != old;
        };

        // What is made of how he fights with what is in his hand.
        void Armed(CharacterPropertyType property, Func<Character, MartialSkillType, MartialSkillData?, int> calc) => Value(property, c =>
        {
            var type = c.GetAtkMartialSkillType();
            return calc(c, type, c.GetEquippedMartialSkillByType(type));
        });

        void Pool(CharacterPropertyType property, Func<Character, int> calc) => all[(int)property] = character =>
        {
            if (character.GetStat(property) is not { } stat)
                return false;
            int old = stat.MaxValue;
            stat.SetMaxValueRaw(calc(character));
            return stat.MaxValue != old;
        };
    }

    static int CalcDamageReduce(int vigour, int basicForceLevel) => Up(2f * vigour + .2f * basicForceLevel);

    static int CalcPoisonResist(int vigour, int basicForceLevel, int forceAttainment) => Up(.1f * basicForceLevel + vigour + .05f * forceAttainment);

    /// <summary>The part of a blow that defence keeps off.</summary>
    public static float CalcDefDamageReduction(float def) => def <= 0 ? 0 : def / (def + 1000);

    public static int CalcMP(Character c)
    {
        float basic = c.GetBasicMartialSkillByType(MartialSkillType.Force) is { Info: { } info } b
            ? (info.GetProperty(MartialProperty.MPFactor) * .1f + 2) * b.Lvl
            : 0;
        float best = 0;
        foreach (var skill in c.MartialSkills.Values)
            if (skill.Info is { IsBasic: false } special && special.TypeList.Contains(MartialSkillType.Force))
                best = MathF.Max(best, (special.GetKnowledgeFactor(c) * special.GetProperty(MartialProperty.MPFactor) * .15f + 2) * skill.Lvl);
        return Up(basic + 10f * c.GetCurrentValue(Vigour) + best);
    }

    /// <summary>Up to fifty one grows stronger, afterwards weaker, but never weaker than a child.</summary>
    public static int CalcHP(Character c)
    {
        const int prime = 50;
        const float child = 100;
        int vigour = c.GetCurrentValue(Vigour), age = c.Age;
        float born = age < 1 ? 0 : age <= prime ? age * vigour * .5f + child : MathF.Max(child, vigour * 25f + child - (age * 20f - 1000));
        var factors = Skills.GameData.HPFactorTable;
        float basic = c.GetBasicMartialSkillByType(MartialSkillType.Force) is { Info: { } info } b
            ? factors[info.Grade] * (info.GetProperty(MartialProperty.HPFactor) * b.Lvl)
            : 0;
        float best = 0;
        foreach (var skill in c.MartialSkills.Values)
            if (skill.Info is { IsBasic: false } special && special.TypeList.Contains(MartialSkillType.Force))
                best = MathF.Max(best, factors[special.Grade] * (special.GetKnowledgeFactor(c) * special.GetProperty(MartialProperty.HPFactor) * skill.Lvl));
        return Up(born + (.01f * vigour + 1) * (.01f * (basic + best)));
    }

    public static int CalcAtk(Character c, MartialSkillType atkType, MartialSkillData? equipped)
    {
        int strength = c.GetCurrentValue(Strength);
        return (int)((double)(1.5f * strength) + .02f * (1 + .01f * strength) * SumSkills(c, MartialProperty.AtkFactor, atkType, equipped)
            + .2f * c.GetCurrentValue(Experience));
    }

    public static int CalcForceAtk(Character c, MartialSkillType atkType, MartialSkillData? equipped)
    {
        int vigour = c.GetCurrentValue(Vigour);
        return (int)((double)(1.5f * vigour) + .02f * (1 + .01f * vigour) * SumSkills(c, MartialProperty.ForceAtkFactor, atkType, equipped)
            + .2f * c.GetCurrentValue(Experience) + .03f * c.GetMaxValue(MP));
    }

    public static int CalcDef(Character c)
    {
        float strength = WithWit(c, Strength);
        return (int)(2 * strength + .032f * (1 + .01f * strength) * SumSkills(c, MartialProperty.DefFactor, MartialSkillType.Force));
    }

    public static int CalcForceDef(Character c)
    {
        float vigour = WithWit(c, Vigour);
        return (int)((double)(2 * vigour) + .028f * (1 + .01f * vigour) * SumSkills(c, MartialProperty.ForceDefFactor, MartialSkillType.Force));
    }

    static int CalcAtkSpeed(int agility, MartialSkillData? basic, MartialSkillData? equipped)
    {
        return (int)((double)(2 * (1 + .02f * agility) * (Speed(basic) + Speed(equipped))) + 4 * agility);

        static float Speed(MartialSkillData? skill) =>
            skill?.Info is { } info ? Skills.GameData.AtkSpeedFactorTable[info.Grade] * skill.Lvl : 0;
    }

    public static int CalcHitChance(Character c, MartialSkillType atkType, MartialSkillData? equipped) =>
        Chance(WithWit(c, Agility), SumSkills(c, MartialProperty.HitChanceFactor, atkType, equipped));

    public static int CalcPoZhao(Character c, MartialSkillType atkType, MartialSkillData? equipped) =>
        Chance(WithWit(c, Strength), SumSkills(c, MartialProperty.PoZhaoFactor, atkType, equipped));

    public static int CalcForcePenetration(Character c, MartialSkillType atkType, MartialSkillData? equipped) =>
        Chance(WithWit(c, Vigour), SumSkills(c, MartialProperty.ForcePenetrationFactor, atkType, equipped));

    public static int CalcDodgeChance(Character c) =>
        Chance(c.GetCurrentValue(Agility), SumSkills(c, MartialProperty.DodgeFactor, MartialSkillType.Dodge)) + 50;

    public static int CalcParryChance(Character c, MartialSkillData? equipped) =>
        Chance(c.GetCurrentValue(Strength), SumSkills(c, MartialProperty.ParryFactor, MartialSkillType.Parry, equipped)) + 50;

    public static int CalcForceResistance(Character c) =>
        Chance(c.GetCurrentValue(Vigour), SumSkills(c, MartialProperty.ForceResistanceFactor, MartialSkillType.Force)) + 50;

    /// <summary>How far somebody has come in everything of a type. Those outside the school are measured by their generation.</summary>
    static int CalcAttainment(Character c, MartialSkillType skillType)
    {
        int sum = 0;
        foreach (var skill in c.MartialSkills.Values)
            if (skill.Info?.TypeList.Contains(skillType) == true)
                sum += skill.GetAttainment();
        var factors = People.GameData.StandingAttainmentFactors;
        return !c.IsJoinedSchool && (uint)c.Gen < factors.Count ? Up(factors[c.Gen] * sum) : sum;
    }

    static int BasicForceLevel(Character c) => c.GetBasicMartialSkillByType(MartialSkillType.Force)?.Lvl ?? 0;

    static int Chance(float talent, float skills) => (int)(.1f * (6 * talent + .075f * (1 + .01f * talent) * skills));

    /// <summary>Wit makes up for a part of every talent.</summary>
    static float WithWit(Character c, CharacterPropertyType talent) => .75f * c.GetCurrentValue(talent) + .25f * c.GetCurrentValue(Wit);

    static float SumSkills(Character c, MartialProperty property, MartialSkillType type) => SumSkills(c, property, type, c.GetEquippedMartialSkillByType(type));

    /// <summary>What the basic skill of a type and the one in use lend together.</summary>
    static float SumSkills(Character c, MartialProperty property, MartialSkillType type, MartialSkillData? equipped)
    {
        float basic = c.GetBasicMartialSkillByType(type) is { Info: { } info } b ? b.Lvl * info.GetProperty(property) : 0;
        return basic + (equipped is { Info: { } used } ? used.GetKnowledgeFactor(c) * (used.GetProperty(property) * equipped.Lvl) : 0);
    }

    static int Up(float value) => (int)MathF.Ceiling(value);
}
