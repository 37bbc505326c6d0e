using System.Collections;
using System.Text.Json.Serialization.Metadata;

namespace Songfeng.ContentBuilder;

/// <summary>From where to where the numbers of tables go, by the names of their members. Whatever has no row here is never below 0.</summary>
static class NumberRanges
{
    const float Any = float.MaxValue;

    /// <summary>Where a name isn't enough, its type stands before it.</summary>
    static readonly Dictionary<string, (float Least, float Most)> ranges = new (float Least, float Most, string Names)[]
    {
        (0, 1, """
            Probability EventProbability CoalProbability PoisoningProbability GenerateChance LocustPlagueChance
            Ambience.Volume Red Green Blue Alpha
            """),
        (.01f, 1, "ShopItem.Probability"),
        (0, ShopModel.HighestRatio, "PurchasePriceRatioMap"),
        // In percent: whoever writes 1 means always, as everywhere else.
        (.01f, Any, "TalkLine.weight"),
        (2, 100, "TimeTable.Probability ForestObjectProductInfo.Probability"),
        (0, ItemInfo.HighestGrade, "Grade MinGrade MaxGrade MartialGrade"),
        (0, Reach.Craft, "RequiredSkillLevel"),
        (0, 23, "Hours FirstHour LastHour"),
        (0, TimeModel.DaysPerSeason, "Days"),
        (0, 4, "Months"),
        (0, 7, "Quarters"),
        (0, 7, "Direction"),
        (0, 120, "Age MinAge MaxAge"),
        (0, 9, "MotionKey.Size"),
        (1, Any, "MaxStack ValueFactor ExchangeGoods.Point AllianceGoodsInfo.Price WorkToMake"),
        (0, MartialSkillData.MaxLevel, "SkillPrerequisite.DataMap"),
        (1, TimeModel.DaysPerSeason * TimeModel.QuartersPerDay, "FestivalInfo.Duration"),
        (-1, 3, "Season"),
        (-100, 100, "Moral MoralMin MoralMax RelationValue InvadeRelationValue RelationMin RelationMax AllianceRelation.Value"),
        // Nothing of the kind, as long as nobody says otherwise.
        (-1, Any, """
            NextStage PreStage EntityIdx SeenIdx PlaceEntityIdx PlaceMapRegionIdx DungeonRegionIdx ItemIdx RewardItemIdx Toward
            ConditionTriggerIdx GenerateTriggerIdx EventTriggerIdx FinishTriggerIdx DamageRemoveCount TreatablePoison.MaxCount CommonRequirement.Value
            """),
        (-Any, Any, """
            Favor FavorMap EffectAmount EffectRatio DamageFactorMap ErrandStage.Prestige ErrandStage.Potential ErrandStage.AllianceRelation
            RandomValueInt.Min RandomValueInt.Max RelationInfo.Level RelationInfo.MinValue RelationInfo.MaxValue CharacterProperty.MinValue
            MotionKey.X MotionKey.Y Turn MapStep.X MapStep.Y PosRatioXMin PosRatioYMin
            """),
    }.SelectMany(static row => row.Names.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries), static (row, name) => (name, (row.Least, row.Most)))
        .ToDictionary();

    /// <summary>What looks at this member of a thing; null if it holds no numbers.</summary>
    public static Func<object, string?>? Judge(Type type, JsonPropertyInfo member)
    {
        var (least, most) = ranges.TryGetValue($"{type.Name}.{member.Name}", out var own) ? own : ranges.GetValueOrDefault(member.Name, (0, Any));
        if (IsNumber(member.PropertyType))
            return thing => member.Get!(thing) is { } number ? Beyond(member.Name, Convert.ToSingle(number), least, most) : null;
        if (member.PropertyType.IsAssignableTo(typeof(IList)) && member.PropertyType.GetGenericArguments() is [var item] && IsNumber(item))
            return thing => (member.Get!(thing) as IList)?.Cast<object>()
                .Select((number, i) => Beyond($"{member.Name}[{i}]", Convert.ToSingle(number), least, most)).FirstOrDefault(static fault => fault is not null);
        // How many there are of which things is told in other words.
        if (!member.PropertyType.IsAssignableTo(typeof(IDictionary)) || !IsNumber(member.PropertyType.GetGenericArguments()[^1])
            || FoundInTables.KindOf(member) == "ItemInfo")
            return null;
        return thing =>
        {
            if (member.Get!(thing) is IDictionary numbers)
                foreach (DictionaryEntry entry in numbers)
                    if (Beyond($"{member.Name}.{entry.Key}", Convert.ToSingle(entry.Value), least, most) is { } fault)
                        return fault;
            return null;
        };
    }

    static bool IsNumber(Type type) => (Nullable.GetUnderlyingType(type) ?? type) is var kind && (kind == typeof(int) || kind == typeof(float));

    static string? Beyond(string name, float value, float least, float most) =>
        value >= least && value <= most ? null
        : most == Any ? $"{name} is {least} at least, and here it is {value}"
        : $"{name} goes from {least} to {most}, and here it is {value}";
}
