namespace Songfeng.Game.Martial;

/// <summary>What a skill is for. From <see cref="Fist"/> on it is fought with.</summary>
public enum MartialSkillType
{
    Force = 0,
    Dodge = 1,
    Parry = 2,
    Fist = 3,
    Sword = 4,
    Blade = 5,
    Staff = 6,
    Hidden = 7,
    Count = 8,
}

/// <summary>What a skill lends to whoever has it, for each of its levels.</summary>
public enum MartialProperty
{
    MPFactor = 0,

    /// <summary>Gets through a guard that has parried.</summary>
    PoZhaoFactor = 1,
    AtkFactor = 3,
    DefFactor = 4,
    HitChanceFactor = 5,
    ParryFactor = 6,
    DodgeFactor = 7,
    Level = 9,
    ForceAtkFactor = 10,
    ForceDefFactor = 11,
    ForceResistanceFactor = 12,
    ForcePenetrationFactor = 15,
    HPFactor = 16,
}

public enum MartialMoveType
{
    Normal = 0,
    Active = 1,

    /// <summary>Not performed: it gives a lasting state.</summary>
    Passive = 2,
}

[Flags]
public enum MoveEffectType
{
    Common = 1,

    /// <summary>True damage: no defence, no critical blow.</summary>
    Special = 2,
    Heal = 4,
}

/// <summary>The numbers of a move. Parts of a hundred are whole numbers.</summary>
public enum MartialMoveProperty
{
    AtkFactor, ForceFactor, KnockbackOffset, CDTime, MPCost, SPCost, TargetType, HPRecover, CriticalBonus, CurHPCost, CastDistanceMin, CastDistanceMax,
    CastAreaType, CastAreaRadius, CastTeamFilter, CanCastEmpty, CounterDistanceMin, CounterDistanceMax,
}

public enum PrerequisiteType
{
    /// <summary>These skills must stand above this one.</summary>
    MartialLimit = 0,
    MartialLevel = 1,
    KnowledgeLimit = 2,
    KnowledgeLevel = 3,
}

[Flags]
public enum GenderRequirement
{
    Male = 1,
    Female = 2,
    Animal = 4,
    Eunuch = 8,
    Robot = 16,
    All = 31,
}

[Flags]
public enum NatureRequirement
{
    Frank = 1,
    Sinister = 2,
    Cunning = 4,
    Cruel = 8,
    Honest = 16,
    All = 31,
}

public static class Requirements
{
    public static bool Matches(this GenderRequirement wanted, GenderType gender) => ((int)wanted & 1 << (int)gender) != 0;

    public static bool Matches(this NatureRequirement wanted, ChrNature nature) => ((int)wanted & 1 << (int)nature) != 0;
}
