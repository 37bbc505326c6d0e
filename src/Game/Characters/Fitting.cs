namespace Songfeng.Game.Characters;

/// <summary>A figure of somebody that would be another one.</summary>
public readonly record struct StatChange(CharacterProperty Of, int Before, int After)
{
    /// <summary>Of what there is less of than this, a point is no more than one of so many: luck from 2 to 0 isn't everything.</summary>
    const float Few = 50;

    /// <summary>What it is to him: a tenth more of something is .1, a tenth less -.1. Of a percentage each point is a hundredth.</summary>
    public float Gain => (Of.HasFlag(ChrPropertyFlags.Negative) ? Before - After : After - Before)
        / (Of.HasFlag(ChrPropertyFlags.Percentage) ? 100f : Math.Max(Few, Math.Max(Before, After)));

    /// <summary>"命中 -306", red if it is for the worse.</summary>
    public string Tell() => new AdditionalProperty { Property = Of.Property }.GetDetail(After - Before);
}

/// <summary>
/// What things would make of somebody who wore them instead of his own, with all that follows: a sword is worth what he knows of swords.
/// </summary>
public sealed class Fitting
{
    readonly Character person;
    readonly Dictionary<int, StatChange[]> changes = [];

    public Fitting(Character person, IEnumerable<ItemData> things)
    {
        this.person = person;
        CharacterProperty[] shown = [.. People.GameData.ChrPropertyInfoMap.Values.Where(static info => info.HasFlag(ChrPropertyFlags.ShowUI))];
        int[] before = [];
        person.TryOn(things, (item, he) =>
        {
            int[] now = [.. shown.Select(info =>
                info.HasFlag(ChrPropertyFlags.ComplexStat) ? he.GetMaxValue(info.Property) : he.GetCurrentValue(info.Property))];
            if (item is null)
                before = now;
            else
                changes[item.ID] = [.. shown.Select((info, i) => new StatChange(info, before[i], now[i]))
                    .Where(static change => change.Gain != 0).OrderByDescending(static change => Math.Abs(change.Gain))];
        });
    }

    /// <summary>All that would be different, what matters most first.</summary>
    public IReadOnlyList<StatChange> this[ItemData item] => changes.GetValueOrDefault(item.ID) ?? [];

    /// <summary>How much better off he would be, everything taken together.</summary>
    public float GetGain(ItemData item) => this[item].Sum(static change => change.Gain);

    /// <summary>
    /// What strikes or wards off by itself can't be weighed, so nobody gives that away unasked; nor what is worth more than twice as much, but
    /// for another kind of weapon, with which goes another skill.
    /// </summary>
    public bool IsBetter(ItemData item) =>
        !item.IsBroken && GetGain(item) > 0 && (person.GetEquipItem(Character.PositionOf(item.Info!)!.Value) is not { } worn
            || (worn.Info!.SubType != item.Info!.SubType || worn.GetPracticalValue() <= 2 * item.GetPracticalValue())
                && worn.RandomPropertyList?.Exists(static trait =>
                    trait.Info is MartialRandomProperty or AttackEffectProperty or DefenceEffectProperty) != true);
}
