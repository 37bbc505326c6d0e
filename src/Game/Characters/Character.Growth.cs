namespace Songfeng.Game.Characters;

/// <summary>How well somebody fought on a day: his rank, and all that counts in a fight and grows with his skills.</summary>
public sealed record FightingShape(int Rank, Dictionary<CharacterPropertyType, int> Figures);

/// <summary>A level is only a number: this is what practice is good for.</summary>
partial class Character
{
    public FightingShape GetShape() => new(Rank,
        People.GetShownProperties(ChrPropertyCategory.BattleAttack).Concat(People.GetShownProperties(ChrPropertyCategory.BattleDefence))
            .Select(property => KeyValuePair.Create(property, GetCurrentValue(property)))
            .Append(new(CharacterPropertyType.HP, GetMaxValue(CharacterPropertyType.HP)))
            .Append(new(CharacterPropertyType.MP, GetMaxValue(CharacterPropertyType.MP))).ToDictionary());

    /// <summary>By how much each figure is better than it was, without a shape by how much since the season began. The most comes first.</summary>
    public IEnumerable<(CharacterPropertyType Property, int More)> FindGrowth(FightingShape? before = null) =>
        (before ?? PlayerData?.AtSeasonBegin) is not { Figures: var then } ? []
        : from now in GetShape().Figures
          let more = now.Value - then.GetValueOrDefault(now.Key, now.Value)
          where more > 0
          orderby more descending
          select (now.Key, more);

    /// <summary>"外劲+41，气血+30"</summary>
    public static string TellGrowth(IEnumerable<(CharacterPropertyType Property, int More)> growth) =>
        string.Join('，', growth.Select(static gain => $"{People.GetPropertyName(gain.Property)}+{gain.More}"));
}
