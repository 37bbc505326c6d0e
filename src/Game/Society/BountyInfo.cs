using System.Text.Json.Serialization;

namespace Songfeng.Game.Society;

/// <summary>What there is for somebody who is wanted: money, prestige, merits, and potential for each who went along.</summary>
public record struct BountyReward(int Contribution, int Prestige, int Money, int Potential)
{
    public static BountyReward operator +(BountyReward one, BountyReward other) =>
        new(one.Contribution + other.Contribution, one.Prestige + other.Prestige, one.Money + other.Money, one.Potential + other.Potential);
}

/// <summary>A notice that can hang on the board. Its levels say which of the wanted it may be about.</summary>
public sealed class BountyInfo : TableEntry
{
    /// <summary>Quarters that it hangs there.</summary>
    public int DurationMin, DurationMax;
    public int MinLevel, MaxLevel;

    /// <summary>For each level, from the lowest: the reward, and how many stand by him.</summary>
    public List<BountyReward> Rewards = [];
    public List<int> CoagentCountList = [];

    /// <summary>Where he may be; without any, wherever people turn up.</summary>
    [Names("MapRegion")]
    public List<string> Positions = [];
}

/// <param name="MaxLevel">The worst that comes there, by his place among <see cref="BountyGameData.RovingBanditIDList"/>.</param>
public sealed record RovingBanditDistributionInfo([property: Names("Map")] string LocationID, int MaxLevel,
    [property: Names("MapRegion")] List<string> Positions);

/// <summary>Small cases, and worse ones.</summary>
/// <param name="MaxLevel">The last of the levels that belong to it.</param>
/// <param name="Weights">How often each of its notices is hung up, for each of <see cref="BountyGameData.RenownSteps"/>.</param>
public sealed record BountyKind(string NameID, int MaxLevel, List<int> Weights);

public sealed class BountyGameData
{
    /// <summary>The merits that one gets for it, and who counts them out.</summary>
    [Names("AccumulatePoint")]
    public string ContributionInfoID = "";
    [Names("MapEntityInfo")]
    public string SubmitEntityInfoID = "";

    /// <summary>Quarters between two postings; none while so many hang there.</summary>
    public int BountyUpdateIntervalMin, BountyUpdateIntervalMax, MaxBountyCount;
    [Names("Map")]
    public List<string> SpawnMapIDList = [];

    /// <summary>By level: who is wanted, and who stands by him.</summary>
    [Names("CharacterInfoID")]
    public List<string> TemplateIDList = [], CoagentTemplateIDList = [];
    public List<BountyKind> Kinds = [];

    /// <summary>Renown from which on the office trusts the school with more.</summary>
    public List<int> RenownSteps = [];

    /// <summary>Robbers who walk about, the weakest first, and where they do.</summary>
    [Names("MapEntityInfo")]
    public List<string> RovingBanditIDList = [];
    public List<RovingBanditDistributionInfo> RovingBanditDistributionInfos = [];
}

/// <summary>A notice that hangs on the board. Times are in quarters since the first day.</summary>
public sealed class BountyData
{
    public int ID, Level, StartTime, EndTime;
    public string InfoID = "", TargetEntityID = "", TargetName = "", MapID = "", RegionID = "";

    /// <summary>The player is after him.</summary>
    public bool IsTrace;

    /// <summary>Quarters.</summary>
    [JsonIgnore]
    public int RemainTime => EndTime - Time.TotalQuarters;
}

public sealed class BountyUserData
{
    public OrderedDictionary<int, BountyData> BountyDataMap = [];
    public int NextBountyID, NextBountyTime;

    /// <summary>By notice, the day on which its man was caught last.</summary>
    public Dictionary<string, int> CaughtMap = [];

    /// <summary>Earned, but not yet fetched.</summary>
    public BountyReward Unclaimed;

    /// <summary>For whom that is.</summary>
    public List<string> Caught = [];
    public List<string> RovingBandits = [];
    public int NextCreateRovingBanditTime;
}
