namespace Songfeng.Game.Characters;

/// <summary>What a property must be.</summary>
public readonly record struct PropertyRequirement(CharacterPropertyType PropertyType, CompareType CompareType, int Value)
{
    public bool Check(Character character) => Comparing.Compare(Measured(character), Value, CompareType);

    public string GetText() => People.GetPropertyName(PropertyType) + CompareType.GetString() + Value;

    public int Measured(Character character) => People.GetPropertyInfo(PropertyType)?.HasFlag(ChrPropertyFlags.ComplexStat) == true
        ? character.GetMaxValue(PropertyType)
        : character.GetCurrentValue(PropertyType);
}
