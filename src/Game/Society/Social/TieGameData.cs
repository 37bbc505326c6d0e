namespace Songfeng.Game.Society;

/// <summary>A rule that makes a chain of kin shorter: the father's son is a brother.</summary>
public sealed record ChrRelationFilter(string Pattern, string Replacement, string? Name = null);

public sealed class TieGameData
{
    /// <summary>The length of everybody's memories.</summary>
    public int MaxRecordCount;
    public List<ChrRelationFilter> Filters = [];

    /// <summary>What each code is from the other side: for a man, for a woman.</summary>
    public Dictionary<string, string[]> ReverseMap = [];

    /// <summary>What kin is called, and, if it is another word, addressed respectfully.</summary>
    public OrderedDictionary<string, string[]> RelationNameMap = [];
    public List<string> ImpressionNames = [], HatredNames = [];

    /// <summary>From here on somebody is a friend.</summary>
    public int MinRelativeImpression;

    /// <summary>Lovers think at least so much of each other.</summary>
    public int ChaseAgreeImpressionMin;

    /// <summary>How likely somebody says yes who likes the other just so much, and how much more with each further point.</summary>
    public float ChaseAgreeImpressionBaseRate, ChaseAgreeImpressionFactor;

    /// <summary>So many minutes pass before the next one asks the leader.</summary>
    public RandomValueInt WooLeaderTime;

    /// <summary>From here on lovers marry.</summary>
    public int MarryAgreeImpressionMin;

    [Names("ItemInfo")]
    public string MarriageContractID = "", WeddingGiftInfoID = "";

    /// <summary>Who arranges banquets, and where.</summary>
    [Names("MapEntityInfo")]
    public Dictionary<string, WeddingInfo> WeddingInfoMap = [];
}
