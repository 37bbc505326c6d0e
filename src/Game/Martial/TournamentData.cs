namespace Songfeng.Game.Martial;

public enum TournamentState
{
    NotStarted = 0,

    /// <summary>Those who take part are on the reef, and wait for the gong.</summary>
    Started = 1,

    /// <summary>The champion is known, and there is something to eat.</summary>
    AllRoundEnd = 2,
}

/// <summary>Who takes part in the tournament, and how far he has come.</summary>
public sealed class CompetitorData
{
    public int ChrID;

    /// <summary>Bouts won, and those for which he had no opponent.</summary>
    public int Score;

    /// <summary>He has lost one.</summary>
    public bool IsOut;

    /// <summary>The place that he has come to, from 1; 0 as long as it isn't known.</summary>
    public int Rank;

    public Character? Character => People.GetChrByID(ChrID);

    /// <summary>Null for who has left the world.</summary>
    public CharacterEntity? Entity => Entities.GetEntityByChrID(ChrID);

    public bool IsOurs => Character is { IsJoinedSchool: true };

    public string GetName() => Character?.Name ?? "";
}

public sealed class TournamentGameData
{
    [Names("AccumulatePoint")]
    public string TournamentPointID = "";
    public GameDateTime StartTime;

    /// <summary>Quarters.</summary>
    public int Duration;

    /// <summary>Where the bouts are fought, where there is food afterwards, and where the guests go ashore on their way home.</summary>
    [Names("MapRegion")]
    public string ArenaID = "", HallID = "", WayHomeID = "";

    /// <summary>Who beats the gong, who invites to the table, and who sits in the front row.</summary>
    [Names("EntityPlace")]
    public string HostEntityID = "", KeeperEntityID = "";
    [Names("EntityPlace")]
    public List<string> FrontRow = [];

    /// <summary>How many come of each generation, by how often the school has won it: the schools send better people to take the lamp back.</summary>
    public List<OrderedDictionary<int, int>> CompetitorCountMaps = [];

    /// <summary>What they say while they wait.</summary>
    [Names("Text")]
    public List<string> ChatList = [];

    /// <summary>One of each of these lists is served at a time.</summary>
    [Names("MapEntityInfo")]
    public List<List<string>> FoodPool = [];
    [Names("ItemInfo")]
    public string CommonPrizeID = "";

    /// <summary>What the first champion of the school is asked to do.</summary>
    [Names("Quest")]
    public string TrialQuestID = "";
}

public sealed class TournamentUserData
{
    public TournamentState State;

    /// <summary>By their numbers, in the order in which they were drawn: neighbours meet, the last first.</summary>
    public OrderedDictionary<int, CompetitorData> CompetitorMap = [];

    /// <summary>Bouts that were called so far. The latest hasn't been fought yet as long as it is called.</summary>
    public int Round;
    public bool IsCalled;

    /// <summary>The two who were called last.</summary>
    public List<int> OnStage = [];

    /// <summary>One of the school has won it, this year or once; and how often.</summary>
    public bool WonFirstPrize;
    public int TimesWon;

    /// <summary>The quarter in which the champion was known.</summary>
    public int RoundEndTime;
}
