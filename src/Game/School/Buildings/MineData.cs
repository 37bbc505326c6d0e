namespace Songfeng.Game.School;

/// <summary>Ores that are equally hard to win.</summary>
public sealed class ProductInfo
{
    [Names("ItemInfo")]
    public List<string> ItemInfoIDTable = [];
    public int MineThreshold;
}

/// <summary>A mine, and how much lies hidden in it.</summary>
public sealed class MineAreaInfo
{
    public string ID = "";

    /// <summary>Its picture: the region where it lies.</summary>
    public string Front = "";
    [Names("Text")]
    public string NameID = "";
    [Names("ItemInfo")]
    public OrderedDictionary<string, int> OreMap = [];

    public string GetName() => Texts.GetText(NameID);
}

public sealed class MineGameData
{
    /// <summary>The work of finding a piece of ore.</summary>
    public int ProspectThreshold;
    public List<ProductInfo> ProductTable = [];

    /// <summary>What people mine by themselves; what stands last comes first.</summary>
    [Names("ItemInfo")]
    public List<string> OperationList = [];
    [Names("ItemInfo")]
    public string CoalInfoID = "";
    public float CoalProbability;

    /// <summary>How deep each level reaches, and how likely a rare stone is on it.</summary>
    public List<int> EndFloor = [];
    public List<float> SpecialOreWeightTable = [];
    [Names("ItemInfo")]
    public List<string> SpecialMineTable = [];
    public OrderedDictionary<string, MineAreaInfo> AreaInfoMap = [];

    /// <summary>Where people go who are sent nowhere else.</summary>
    public string DefaultAreaID = "";
}

/// <summary>Ore of one kind in one mine: found, and still hidden; and the work that has gone into the next piece.</summary>
public sealed class MineJobData
{
    public int Stock, Reserve;
    public float WorkLoad;
}

public sealed class MineAreaData
{
    public OrderedDictionary<string, MineJobData> Ores = [];
    public float ProspectLoad;
}

public sealed class MineUserData
{
    public OrderedDictionary<string, MineAreaData> MineAreaDataMap = [];
    public Dictionary<int, string> ChrScheduleAreaMap = [];
    public int Floor = 1, ProspectProgress;

    /// <summary>People go by themselves when their timetable says so, and leave these ores where they are.</summary>
    public bool AutoSchedule = true;
    public HashSet<string> LeftOreSet = [];
}
