namespace Songfeng.Game.Battle;

public enum BattleActionEffectType
{
    None = 0,
    Good = 1,
    Bad = 2,
}

public enum BattleDamageType
{
    /// <summary>Of fists and blades.</summary>
    WaiGong = 0,

    /// <summary>Of inner force.</summary>
    NeiGong = 1,

    /// <summary>Not lessened by what its receiver is.</summary>
    Special = 2,
    Return = 3,

    /// <summary>Inner force thrown back at whoever has struck.</summary>
    Fanzhen = 4,
    Poison = 5,

    /// <summary>Taken over from a comrade.</summary>
    RedirectionDamage = 6,
}

/// <summary>A state that somebody gets when the blow has landed.</summary>
public readonly record struct PostModifier(string ID, int Rounds, int Stack);

/// <summary>What a deed comes to for one of those whom it meets.</summary>
public sealed class BattleActionResultData
{
    const float Most = 9_999_999;

    float physical, force;

    public BattleActionResult Result { get; set; }
    public BattleActionEffectType TargetEffectType { get; set; }
    public int HealHP { get; set; }
    public int LostMP { get; set; }

    /// <summary>What the target has dissolved with inner force.</summary>
    public int HuajinDamage { get; set; }

    /// <summary>The part of the damage that goes to the attacker.</summary>
    public float GainMPFactor { get; set; }
    public float GainHPFactor { get; set; }

    /// <summary>From 2, straight from behind, to -2, straight into the face.</summary>
    public int BackStabLevel { get; set; }
    public List<PostModifier> PostSelfModifierList { get; } = [];
    public List<PostModifier> PostTargetModifierList { get; } = [];

    public float PhysicalDamage { get => physical; set => physical = Math.Clamp(value, 0, Most); }
    public float ForceDamage { get => force; set => force = Math.Clamp(value, 0, Most); }
    public float TotalDamage => physical + force;

    public bool Has(BattleActionResult flags) => (Result & flags) == flags;

    public void Scale(float factor)
    {
        PhysicalDamage = physical * factor;
        ForceDamage = force * factor;
    }

    /// <summary>Whichever of the two does more does still more.</summary>
    public void Raise(float damage)
    {
        if (physical > force)
            PhysicalDamage += damage;
        else
            ForceDamage += damage;
    }

    public void Reset()
    {
        Result = 0;
        TargetEffectType = BattleActionEffectType.None;
        physical = 0;
        force = 0;
        HealHP = LostMP = HuajinDamage = 0;
        GainMPFactor = GainHPFactor = 0;
        PostSelfModifierList.Clear();
        PostTargetModifierList.Clear();
    }
}
