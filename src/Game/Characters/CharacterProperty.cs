namespace Songfeng.Game.Characters;

/// <summary>Everything about a person that is a number. Tables and saves hold the numbers of these names.</summary>
public enum CharacterPropertyType
{
    None = -1,

    /// <summary>Strength: hits harder and carries more.</summary>
    Strength = 0,

    /// <summary>Nimbleness: acts sooner, hits more often and is hit less.</summary>
    Agility = 1,

    /// <summary>Build: more life and inner force, fewer illnesses.</summary>
    Vigour = 2,

    /// <summary>Wits: learns everything faster.</summary>
    Wit = 3,

    Atk = 4, ForceAtk = 5, Def = 6, ForceDef = 7, AtkSpeed = 8,
    HitChance = 9, DodgeChance = 10, ParryChance = 11, ForceResistance = 12, CritHitChance = 13, CritHitDamage = 14,
    AntiCritHitChance = 15, DamageReduce = 16, DamageReturn = 17, Experience = 18, FistAttainment = 19, SwordAttainment = 20,
    BladeAttainment = 21, StaffAttainment = 22, HiddenAttainment = 23, HP = 24, MP = 25, HPRecover = 26, MPRecover = 27,
    Stamina = 28, StaminaRecover = 29, StaminaReduce = 30, Hunger = 31, HungerReduce = 32, WorkEfficiency = 37,
    ForceEfficiency = 38, DodgeEfficiency = 39, FistEfficiency = 41, SwordEfficiency = 42, BladeEfficiency = 43,
    StaffEfficiency = 44, HiddenEfficiency = 45, MaxLoad = 47, Moral = 48, Lucky = 49, ForcePenetration = 53,
    RequiredPrestige = 67, Mood = 69, Appearance = 70,

    /// <summary>Gets through a guard that has parried.</summary>
    PoZhao = 73,

    ReceiveDamage = 76, ForceAttainment = 77, DodgeAttainment = 78, CounterAttack = 79,

    /// <summary>What moves of a kind do more: hard, deft, soft, heavy, quick and sly ones.</summary>
    GangDamage = 80, QiaoDamage = 81, RouDamage = 82, ZhuoDamage = 83, KuaiDamage = 84, XianDamage = 85,

    /// <summary>The share of a hit that inner force takes in place of life.</summary>
    Huajin = 86,

    GainMP = 87, GainHP = 88, NightTalks = 89, MPCostFactor = 90, Criminal = 91, PoisonResist = 93,

    /// <summary>How fast meditation gathers true qi, which opens the points of the body.</summary>
    ZhenqiSpeed = 94,

    MovePoint = 95, MoveLevel = 96, StopMoveLevel = 97, EquipLoad = 98, Stress = 99,
}

/// <summary>Under which heading a property is shown.</summary>
public enum ChrPropertyCategory
{
    Common = 0,
    Talent = 1,
    Work = 2,
    BattleAttack = 3,
    BattleDefence = 4,
    Practice = 5,
}

[Flags]
public enum ChrPropertyFlags
{
    ShowUI = 1,

    /// <summary>A pool that fills and empties, like life: a value under a maximum.</summary>
    ComplexStat = 2,
    RandomStartValue = 4,

    /// <summary>The pool stays as full, in parts, when its maximum changes.</summary>
    ChangeWithMaxValue = 8,

    /// <summary>Less of it is better.</summary>
    Negative = 16,
    Percentage = 64,

    /// <summary>Worked out anew each time, never saved.</summary>
    Dynamic = 128,
}

/// <summary>What holds for one property of everybody.</summary>
public sealed class CharacterProperty
{
    public ChrPropertyCategory Category;
    public CharacterPropertyType Property;
    public ChrPropertyFlags Flags;
    public string NameID = "", DescID = "";
    public string ValueFormat = "{0:N0}";

    /// <summary>The bounds of the stored value, and those of a random start.</summary>
    public int MinValue, MaxValue, LowerLimit, UpperLimit;

    /// <summary>How many stored points make one that the player sees.</summary>
    public int ValueFactor = 1;
    public int StartValue;

    /// <summary>What has to be worked out again when this changes.</summary>
    public List<CharacterPropertyType> EffectProperties = [];

    public bool HasFlag(ChrPropertyFlags checkFlag) => (Flags & checkFlag) == checkFlag;

    public string GetName() => Texts.GetText(NameID);

    public string GetDesc() => Texts.GetText(DescID);

    /// <summary>The stored value as the player sees it.</summary>
    public int Shown(int value) => ValueFactor == 0 ? 0 : value / ValueFactor;

    public int Clamp(int value) => Comparing.Clamp(value, MinValue, MaxValue);
}
