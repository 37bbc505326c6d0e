namespace Songfeng.Game.Martial;

/// <summary>Which ways out a blow leaves to whom it meets.</summary>
[Flags]
public enum HitCheckType
{
    Dodge = 1,
    Parry = 2,
    ForceResist = 4,
}

/// <summary>What a blow came to.</summary>
[Flags]
public enum BattleActionResult
{
    Dodge = 1,
    Hit = 2,

    /// <summary>The guard is broken: outer damage lands.</summary>
    PoZhao = 4,
    Parry = 8,
    ForceEffect = 16,
    ForceResist = 32,
    Critical = 64,
}

public enum PerformEffect
{
    ClearSP, Combo, StealBuff, PurgeBuff, PurgeDebuff, PurgeSelfDebuff, OneHitKill, ResetCD, DispelAllMatePoison, DamageCloth,
    IgnoreDefence, IgnoreHuajin, DispelPoison, IncreaseDamage,
}

/// <summary>A state that a move gives.</summary>
public sealed class PerformModifierInfo
{
    /// <summary>To whom it is aimed at; else to whoever performs it.</summary>
    public bool TargetFlag;
    [Names("ModifierInfoID")]
    public string ModifierID = "";
    [Names("Trigger")]
    public string? TriggerID;

    /// <summary>0 is always.</summary>
    public float Probability;
    public int ChokeRequirement;
    public VariableValue? Duration, Stack;
    public BattleActionResult OptionalResults;
}

/// <summary>Something else that a move does.</summary>
public sealed class PerformEffectInfo
{
    public PerformEffect EffectType;
    public int ChokeRequirement;
    public BattleActionResult? OptionalResults;
    [Names("Trigger")]
    public string? TriggerID;
    public float Probability;
    public VariableValue? Value;
}

/// <summary>How a move acts on each of its targets.</summary>
public sealed class PerformInfo
{
    /// <summary>What the damage is multiplied by; without one there is none of its kind.</summary>
    public VariableValue? PhysicalFactor, ForceFactor;
    public HitCheckType HitCheckType;
    [Names("Trigger")]
    public string? TriggerID;
    public List<PerformModifierInfo> PerformModifiers = [];
    public List<PerformEffectInfo> PerformEffects = [];
}
