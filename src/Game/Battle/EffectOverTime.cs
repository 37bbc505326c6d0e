namespace Songfeng.Game.Battle;

/// <summary>What a state gives or takes at the start of each turn of its owner.</summary>
public sealed class EffectOverTime
{
    /// <summary>0 is life, anything else inner force.</summary>
    public int EffectFlag;
    public VariableValue Value = new();
    public BattleDamageType DamageType;

    /// <summary>Of the whole life or force.</summary>
    public bool IsPercentage;

    /// <summary>The value is for the whole time that it lasts; what is added later adds to the rest.</summary>
    public bool Cumulate;

    /// <summary>So much for each stack.</summary>
    public bool IsStack;
    [Names("InjuryID")]
    public string? InjuryID;
}
