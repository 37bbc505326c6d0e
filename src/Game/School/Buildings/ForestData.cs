namespace Songfeng.Game.School;

public enum ForestWorkStatus
{
    Head, Searching, Working,
}

/// <summary>Woods to go to, and what there is at most, by kind of work.</summary>
public sealed class ForestAreaInfo : TableEntry
{
    [Names("ForestObject")]
    public List<OrderedDictionary<string, int>> ObjectMap = [];

    /// <summary>Its picture: the region where it lies.</summary>
    public string Front = "";
}

/// <param name="Probability">In percent.</param>
public sealed record ForestObjectProductInfo([property: Names("ItemInfo")] string ItemInfoID, int Probability, int Amount);

/// <summary>Something that is felled, hunted or gathered, and what it brings.</summary>
public sealed class ForestObjectInfo : TableEntry
{
    public int WorkType, Progress;
    [Names("Text")]
    public string WorkNameID = "";
    public List<ForestObjectProductInfo> ProductList = [];
}

public sealed class ForestGameData
{
    /// <summary>What each job is in the woods, and what each step of a trip is called.</summary>
    public Dictionary<DispatchType, int> DispatchWorkTypeMap = [];
    [Names("Text")]
    public Dictionary<ForestWorkStatus, string> WorkStatusNameMap = [];

    /// <summary>The work of walking there, and of finding something.</summary>
    public int HeadProgress, SearchProgress;

    /// <summary>The part of everything that grows back each spring.</summary>
    public float RefreshRateMin, RefreshRateMax;
}

/// <summary>Somebody in the woods, and what he carries.</summary>
public sealed class ForestWorkData
{
    public string AreaID = "";
    public string? ObjectID;
    public ForestWorkStatus Status;
    public float Progress;
    public OrderedDictionary<string, int> Backpack = [];

    /// <summary>Meals, each a thing of its own.</summary>
    public List<int> FoodList = [];
}

public sealed class ForestUserData
{
    /// <summary>What is left in each of the woods that the school may use.</summary>
    public OrderedDictionary<string, List<OrderedDictionary<string, int>>> AreaDataMap = [];
    public Dictionary<int, ForestWorkData> WorkDataMap = [];
    public Dictionary<int, string> ChosenAreaMap = [];

    /// <summary>People go by themselves when their timetable says so.</summary>
    public bool AutoSchedule = true;

    /// <summary>Meals that each takes along; null: as many as he can.</summary>
    public int? AutoFoodAmount;
}
