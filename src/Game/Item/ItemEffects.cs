namespace Songfeng.Game.Item;

/// <summary>What a medicine does for a wound or illness, in thousandths.</summary>
public sealed record TreatableInjury([property: Names("InjuryID")] string InjuryID, int TreatValue);

public sealed class TreatableInjuryList
{
    public List<TreatableInjury> InjuryList = [];
    public int CriticalValue;
}

/// <summary>How many poisons a medicine drives out (-1: all) and how much of each, in thousandths.</summary>
public sealed record TreatablePoison(int MaxCount, int Value, int CriticalValue);

public sealed record PoisonEffectData([property: Names("PoisonEffect")] string EffectID, float Factor);
