namespace Songfeng.Game.School;

/// <summary>What somebody is measured in when he is made for the school.</summary>
public enum CharacterPointType
{
    Attribute = 0,
    Knowledge = 1,
    Martial = 2,
}

public sealed class SchoolGameData
{
    /// <summary>What is told before and after the first steps.</summary>
    public List<PrologueDesc> FirstSceneTexts = [], SecondSceneTexts = [];

    /// <summary>By point type and level.</summary>
    public List<List<CharacterPointInfo>> PointInfoTable = [];
    public List<float> PointLevelProbability = [];
    [Names("ItemInfo")]
    public OrderedDictionary<string, int> InitialItemMap = [];

    /// <summary>What the founder and the first followers have.</summary>
    public List<CharacterPointInfo> LeaderPointsSet = [], DisciplePointsSet = [];

    /// <summary>What the school must be known for before newcomers of each level come, by point type.</summary>
    public List<List<int>> PointLevelPrestiges = [];

    /// <summary>What talking and sparring win of somebody's favour.</summary>
    public List<EnrollAction> EnrollActionList = [];
    public int DismissalLostPrestige, BetrayLostPrestige, RelationReduceValue;

    /// <summary>What happens now and then, by list. Times are in quarters.</summary>
    public OrderedDictionary<string, List<SchoolEvent>> SchoolEvents = [];
    public int EventUpdateIntervalMin, EventUpdateIntervalMax, InvadeIntervalMin, InvadeIntervalMax;
    public float EventProbability, InvadeLoseMoneyRatio, NoDefendMoneyRatio;

    /// <summary>So much of what comes in within a year a great school wants from whoever doesn't take up its challenge.</summary>
    public float ChallengeRatio;

    /// <summary>What neighbours borrow, and how many at least.</summary>
    [Names("ItemInfo")]
    public OrderedDictionary<string, int> AllianceDemandCountMap = [];

    /// <summary>How likely the illness of the season is, by martial rank.</summary>
    public List<float> DiseaseChance = [];

    /// <summary>It, by season; and what people find at work.</summary>
    [Names("InjuryID")]
    public List<string> DiseaseList = [];
    [Names("ItemInfo")]
    public List<string> RandomEquipList = [], RandomMedicineList = [];
}

/// <summary>A line of a prologue.</summary>
/// <param name="Seen">What is seen from this line on, as beside the lines of a story.</param>
public sealed record PrologueDesc([property: Names("Text")] string TextID, int Type = 0, string? Seen = null);

public sealed record EnrollAction(float Factor, int BaseFavor);

public sealed record SchoolEvent(string ID, string Name, int Weight, int Interval, string? FunctionName = null,
    [property: Names("Trigger")] string? TriggerID = null, string? Catalog = null);

/// <summary>How far it has been told how the school begins.</summary>
public enum Beginning
{
    /// <summary>All of it: the school lives.</summary>
    Over,

    /// <summary>The five come home.</summary>
    Return,

    /// <summary>They walk up the mountain in the snow.</summary>
    LastNight,

    /// <summary>Five names are written down.</summary>
    Morning,
}

public sealed class SchoolUserData
{
    public string SchoolName = "", LeaderSurname = "", LeaderPersonalName = "";
    public int Prestige;
    public bool NewbieMode;

    public Beginning Beginning;
    public Dictionary<int, WorkData> WorkDataMap = [];

    /// <summary>Who asks to be taken in, and who was the first ever.</summary>
    public List<int> EnrollChrIDList = [];
    public int? FirstAsker;

    /// <summary>The day on which they came, and the one on which they go.</summary>
    public int AskersCame, AskersLeave;

    /// <summary>A bed was done for one of them while the leader was away: he hears of it when he comes home.</summary>
    public bool AskForBedLater;

    /// <summary>How the other schools think of this one.</summary>
    public Dictionary<string, int> RelationMap = [];

    /// <summary>The quarter in which somebody next thinks of attacking the school, or arrives; and who it is.</summary>
    public int NextInvadeTime = 984;
    public Invasion? Invasion;

    /// <summary>The quarter from which on something may happen, and when each thing may again.</summary>
    public int NextEventTime;
    public Dictionary<string, int> EventIntervalMap = [];

    /// <summary>A neighbour wants to borrow something. He comes along with whoever asks something, and from this quarter on alone.</summary>
    public int? BorrowerComesAlone;

    /// <summary>What another school wants to borrow, until it has its answer.</summary>
    public Loan? Loan;

    /// <summary>What a neighbour wanted to borrow last.</summary>
    public string LastAskedFor = "";

    /// <summary>What the player has chosen in windows for people and places of the school, by its name.</summary>
    public Dictionary<string, string> Choices = [];
}

/// <param name="Thanks">Good will that it brings.</param>
/// <param name="Turn">Of the ways to ask for it: it is still in the same words when the game is taken up again.</param>
public sealed record Loan(string SchoolID, string ItemID, int Amount, int Thanks, int Turn = 0);

/// <summary>The lines, and what comes after them.</summary>
public sealed record PrologueArgs(List<PrologueDesc> Lines, Action GoOn);
