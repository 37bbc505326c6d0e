using System.Text.Json.Serialization;

namespace Songfeng.Game.School;

/// <summary>Something to research: what it costs, what has to be known before, and what the school can do then.</summary>
public sealed class ResearchInfo : TableEntry
{
    public int Cost, RequiredPrestige, RequireSchoolLevel, TotalProgress;
    [Names("ItemInfo")]
    public OrderedDictionary<string, int> CostMap = [];

    /// <summary>Column and row in the tree.</summary>
    public int X, Y;
    [Names("Research")]
    public List<string> PreconditionList = [];
    public List<TechGameValueEffect> ValueList = [];
    public List<TechGameFlagEffect> FlagList = [];

    /// <summary>What it opens on the land.</summary>
    [Names("MapFlag")]
    public List<string> MapFlagList = [];
    public ResearchStatus InitStatus;

    /// <summary>What has been a wish may read differently when it has come true.</summary>
    public string GetDesc(bool isCompleted) => isCompleted && Words.GetText("Reached") is { Length: > 0 } reached ? reached : GetDesc();

    /// <summary>Everything that it makes better.</summary>
    public string GetDetailInfo() =>
        string.Join('、', ValueList.Select(effect => effect.ItemId).Concat(FlagList.Select(effect => effect.ItemId)).Select(id => Words[id]?.GetText("Desc")));
}

public sealed record TechGameValueEffect([property: Names("TechValue")] string ItemId, float Ratio = 0, float Addition = 0);

public sealed record TechGameFlagEffect([property: Names("TechFlag")] string ItemId);

public enum ResearchStatus
{
    Locked,
    Unlocked,
    OnDeveloping,
    Completed,
}

/// <summary>How far a research is.</summary>
public sealed class TechResearchData
{
    public float Progress, ProgressAtMidnight;
    public ResearchStatus Status;

    /// <summary>Yesterday nobody had time for it.</summary>
    public bool WasPutOff;

    [JsonIgnore]
    public float DoneToday => Progress - ProgressAtMidnight;
}

public sealed class ResearchGameData
{
    /// <summary>What the hall shows until something else is chosen.</summary>
    [Names("Research")]
    public string DefaultSelectedTech = "";

    /// <summary>What research can change, and how it is without any.</summary>
    public Dictionary<string, float> ValueMap = [];
    public Dictionary<string, bool> FlagMap = [];
}

public sealed class ResearchUserData
{
    public OrderedDictionary<string, TechResearchData> ResearchDataMap = [];
    public string? CurResearchID;
}
