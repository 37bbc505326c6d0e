using System.Text.Json.Serialization;

namespace Songfeng.Game.School;

/// <summary>On the way there, then going about in the place.</summary>
public enum StableTravelStatus
{
    Head, Travel,
}

/// <summary>What a number must be.</summary>
public readonly record struct CommonRequirement(CompareType CompareType, int Value)
{
    public bool Check(int number) => Comparing.Compare(number, Value, CompareType);
}

/// <summary>Something that happens to a traveller, to whom it can happen, and what it brings or costs.</summary>
public sealed class StableEvent
{
    public string Desc = "";

    /// <summary>Where it happens; anywhere if none is named.</summary>
    [Names("Map")]
    public List<string> LocationRequirements = [];
    public List<PropertyRequirement> PropertyRequirements = [];
    public List<KnowledgeRequirement> KnowledgeRequirements = [];

    /// <summary>What he has on him, and how well he fights.</summary>
    public CommonRequirement? MoneyRequirement, RankRequirement;
    public GenderRequirement GenderRequirements = GenderRequirement.All;
    public NatureRequirement NatureRequirements = NatureRequirement.All;

    /// <summary>Somebody of another school has a part in it; it may matter how that school thinks of this one.</summary>
    public bool ChooseAlliance;
    public CommonRequirement? RelationRequirement;
    public Trigger? ResultTrigger;
}

/// <summary>A place at the end of a coach road: a night there, the work of getting there, and whom one meets.</summary>
public sealed class StableAreaInfo
{
    const int Common = 20;

    public int SleepCost, HeadProgress;
    [Names("Family")]
    public OrderedDictionary<string, int> AllianceWeightMap = [];

    /// <summary>Its picture: the region that everybody thinks of.</summary>
    public string Front = "";

    public string GetPicture() => "front_" + Front;

    /// <summary>The schools whose people are at every corner there.</summary>
    public IEnumerable<string> GetCommonAlliances() =>
        AllianceWeightMap.Where(static known => known.Value >= Common).Select(static known => Alliances.GetAllianceInfo(known.Key)!.GetName());
}

public sealed class StableGameData
{
    /// <summary>In groups that come up equally often.</summary>
    public List<List<StableEvent>> StableEvents = [];

    /// <summary>By the location.</summary>
    [Names("Map")]
    public OrderedDictionary<string, StableAreaInfo> AreaInfoMap = [];
    [Names("Map")]
    public string DefaultArea = "";
    public int DefaultWallet;

    /// <summary>Meals and finds that fit into the saddlebags, and the work from one event to the next.</summary>
    public int FoodCapacity, BackpackCapacity, TravelProgress;

    /// <summary>Horses: how many there can be, what one costs, eats in a day, and brings each time it is hired.</summary>
    public int MaxManPower, ManPowerPrice, ManPowerDailyCost, BorrowPrice;

    /// <summary>Quarters from one time that customers come to the next.</summary>
    public int UpdateInterval;
}

/// <summary>Somebody on his way, and what he has with him.</summary>
public sealed class StableWorkData
{
    public string AreaID = "";
    public StableTravelStatus Status;
    public float Progress;
    public int Wallet;

    /// <summary>Meals and finds, each a thing of its own.</summary>
    public List<int> FoodList = [], Backpack = [];
    public bool IsNightPaid;

    /// <summary>What has happened to him, the latest last.</summary>
    public List<string> Stories = [];

    /// <summary>Why he comes home, if nobody has called him: a text.</summary>
    public string? Reason;
}

/// <summary>Somebody is back from a journey, with stories and things, and perhaps a word about what else it has brought.</summary>
/// <param name="Animal">What has gone with him.</param>
public sealed record Homecoming(Character Traveller, string Animal, string News, List<string> Stories, List<KeyValuePair<ItemInfo, int>> Finds, string Remark);

public sealed class StableUserData
{
    public OrderedDictionary<int, StableWorkData> WorkDataMap = [];

    /// <summary>Where the next one goes, and with how much money.</summary>
    [JsonPropertyName("mPrepareArea")]
    public string? PrepareArea;

    [JsonPropertyName("mPrepareWallet")]
    public int? PrepareWallet;

    /// <summary>The horses.</summary>
    public int ManPower;
    public int ExpendToday, ExpendYesterday, IncomeToday, IncomeYesterday;
    public int UpdateCountdown;

    /// <summary>What has happened already, the latest last.</summary>
    public List<string> ToldList = [];
}
