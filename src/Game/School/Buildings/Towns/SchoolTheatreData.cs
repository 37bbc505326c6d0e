namespace Songfeng.Game.School;

/// <summary>What is played for some days, and how the town talks of it: {0} is who is on stage.</summary>
public sealed record TheatreShow(string Name, string News);

/// <summary>How full the benches are.</summary>
public enum TheatreAudience
{
    Nobody, Some, Crowd,

    /// <summary>People came, but nobody is on stage.</summary>
    NoPerformer,
}

public sealed class SchoolTheatreGameData
{
    /// <summary>What one can eat and drink there.</summary>
    public List<ItemKind> GoodsSubTypeList = [];
    public int MaxManPower, ManPowerPrice, ManPowerSalary, TicketPrice, MaxPopularity;

    /// <summary>The share that is lost when wages are owed.</summary>
    public float ArrearsReducePopularity;

    /// <summary>By how good the manager is: up to which grade people buy, and how likely that is.</summary>
    public List<Dictionary<int, int>> GoodsGradeWeightMaps = [];

    /// <summary>One after the other, each for some days.</summary>
    public List<TheatreShow> ShowList = [];
    public int DaysPerShow = 1;

    /// <summary>What is told of an evening: {0} is who is on stage, or the manager if nobody is.</summary>
    public Dictionary<TheatreAudience, List<string>> EveningMap = [];
}

public sealed class SchoolTheatreData : TownHouseData
{
    public int Popularity, TotalManPower;

    /// <summary>Who came, who of them was served, and what it cost.</summary>
    public int VisitorToday, VisitorYesterday, ConsumerToday, ConsumerYesterday, ExpendToday, ExpendYesterday;
}
