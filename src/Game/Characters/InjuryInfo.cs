namespace Songfeng.Game.Characters;

public enum InjuryType
{
    Injury = 0,
    Disease = 1,
}

public enum InjuryFactor
{
    HPFactor = 0,
    EfficiencyFactor = 1,
    DefFactor = 2,
    ForceDefFactor = 3,
}

/// <summary>A kind of wound or illness.</summary>
public sealed class InjuryInfo : TableEntry
{
    public InjuryType Type;

    /// <summary>How well it heals, in percent.</summary>
    public int RecoverFactor;

    /// <summary>What each point of it takes from whom it troubles.</summary>
    public Dictionary<InjuryFactor, float> FactorMap = [];
    public string TextureName = "";

    /// <summary>The state that everybody is in who has one of the type.</summary>
    internal string StateKey => Type == InjuryType.Disease ? IDs.Ill : IDs.Injured;
}
