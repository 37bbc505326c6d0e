using System.Text.Json.Serialization;

namespace Songfeng.Game.Society;

/// <summary>A school, a clan or a gang; also those who belong nowhere.</summary>
public sealed class AllianceInfo : TableEntry
{
    /// <summary>One of the great schools, and one whose members are kin.</summary>
    public bool IsFamily, IsClan;
    public int Prestige, Moral;

    /// <summary>What goes on record for striking one of its people.</summary>
    public int GainCriminalValue;

    /// <summary>Who leads it, as one of the land.</summary>
    [Names("MapEntityInfo")]
    public string? LeaderID;

    /// <summary>The place that is theirs.</summary>
    [Names("Map")]
    public string? FamilyMapID;

    /// <summary>Whose people it stands by, whatever it thinks of them.</summary>
    [Names("Family")]
    public List<string> AssistAllianceIDList = [];

    /// <summary>Of a clan.</summary>
    public string SurName = "";

    /// <summary>Who belongs to it, by rank, from the lowest.</summary>
    public List<AllianceMember> MemberPrestigeList = [];

    /// <summary>Where its people turn up, and how often; without any, where everybody does.</summary>
    [Names("Map")]
    public OrderedDictionary<string, int> SpawnLocationMap = [];

    /// <summary>What it gives for the favours that it owes.</summary>
    public List<AllianceGoodsInfo> GoodsInfoList = [];

    /// <summary>What it measures the school by before it attacks, and who comes, to the least first.</summary>
    public IntruderContrastType IntruderContrastType;
    public List<IntruderInfo> IntruderList = [];

    /// <summary>Why it comes, each time for another one whose conditions hold. Its texts are what is heard of it before and afterwards.</summary>
    [Names("Trigger")]
    public List<string> Causes = [];

    /// <summary>It comes to small schools only.</summary>
    public bool ShunsGrown;

    /// <summary>Once its conditions hold, being different is no reason to attack any more; a new offence still is.</summary>
    [Names("Trigger")]
    public string? PeaceTriggerID;

    /// <summary>What its people are called by rank, if they have no title of their own.</summary>
    public string GetPresetTitle(int generation) => Words["PresetTitle"]?.GetText(generation.ToString()) ?? "";
}

/// <param name="Price">In favours.</param>
/// <param name="RelationValue">What it must think of the school at least.</param>
public sealed record AllianceGoodsInfo([property: Names("ItemInfo")] string ItemInfoID, int Price, int RelationValue = -100);

/// <param name="GenerateCount">How many of this rank walk the land.</param>
public sealed record AllianceMember([property: Names("CharacterInfoID")] string? TemplateID = null, int Generation = 0, int GenerateCount = 0,
    bool ActiveAttack = false);

public sealed class AllianceGameData
{
    /// <summary>Where people belong whose faction is no more.</summary>
    [Names("Family")]
    public string QuestAllianceID = "";

    /// <summary>Townspeople; and free people: who leaves the school is one of them.</summary>
    [Names("Family")]
    public string CivilianID = "", IdleManAllianceID = "";

    /// <summary>Who keeps order.</summary>
    [Names("Family")]
    public string GovernmentID = "";

    /// <summary>The least and the most that any school can be known for.</summary>
    public int[] PrestigeInterval = [0, 10_000];

    /// <summary>What schools can think of each other, the worst first, and in which bounds.</summary>
    public List<RelationInfo> RelationInfos = [];
    public int[] FriendlinessInterval = [-100, 100];

    /// <summary>What factions think of each other. Each pair stands here once, or twice if one thinks otherwise than the other.</summary>
    [Names("Family")]
    public OrderedDictionary<string, OrderedDictionary<string, int>> Relations = [];

    /// <summary>
    /// What a school thinks of another that has struck one of its people; and how much less after each further blow or
    /// death, by his generation.
    /// </summary>
    public int InvadeRelationValue, HitConstant, KillConstant, MaxGenerationCount = 1;

    /// <summary>What schools lack at times: subtypes of things, how dear one of them is at least, and what all together are worth.</summary>
    public List<ItemKind> DemandItemTypes = [];
    public int DemandMinPrice, DemandValueMin, DemandValueMax;

    /// <summary>Quarters from one demand to the next.</summary>
    public int DemandUpdateIntervalMin, DemandUpdateIntervalMax;

    /// <summary>Good will for a coin's worth.</summary>
    public float GiftRelationRate;

    /// <summary>Contests of skill: quarters between two, minutes that one takes, and money and prestige by rank, the first place first.</summary>
    public int CompeteIntervalMin, CompeteIntervalMax, TotalCompeteProgress;
    public List<int> CompeteReward = [], CompeteRewardPrestige = [];

    /// <summary>How well a school is known, the least first.</summary>
    public List<PrestigeInfo> PrestigeInfoArray = [];

    /// <summary>Where people turn up who belong nowhere.</summary>
    [Names("Map")]
    public List<string> CommonSpawnLocationList = [];

    /// <summary>In which colour titles are written, by rank.</summary>
    public List<string> AllianceTitleColors = [];

    /// <summary>
    /// Years: how old the first of a clan is, when its people marry, how much older or younger the other is; and how
    /// many children they have.
    /// </summary>
    public RandomValueInt AncestorAge, MarryAge, MateAge, GenerationChildCount;
}

public sealed record RelationInfo(int Level, string NameID, int MinValue, int MaxValue)
{
    public string GetName() => Texts.GetText(NameID);
}

/// <summary>How well a school is known up to so much prestige, and how likely nobody, one, two and so on ask there on one day.</summary>
/// <param name="PurseFactor">How much more money merchants keep ready, and hosts of contests for prizes: they know who will come.</param>
public sealed record PrestigeInfo(int Level, string NameID, int MaxPrestige, List<float> DiscipleCountProbability, float PurseFactor = 1)
{
    public string GetName() => Texts.GetText(NameID);
}

public sealed class AllianceUserData
{
    /// <summary>Each line of blood has a number.</summary>
    public int NextBloodID = 1;
    public readonly OrderedDictionary<string, AllianceData> AllianceMap = [];

    /// <summary>The quarter of the next invitation to a contest, and who is away at one, by his number.</summary>
    public int NextCompeteTime;
    public readonly OrderedDictionary<int, AllianceCompeteData> CompeteDataMap = [];

    /// <summary>The invitation that has yet to be answered.</summary>
    public ContestInvitation? Invitation;
}

/// <param name="Turn">Of the ways to invite to it: it is still in the same words when the game is taken up again.</param>
public sealed record ContestInvitation(string AllianceID, string KnowledgeID, int Turn = 0);

/// <summary>Somebody of the school is at a contest of skill.</summary>
/// <param name="EndTime">The minute in which it is over.</param>
public sealed record AllianceCompeteData(string AllianceID, string KnowledgeID, int EndTime);

/// <summary>What has become of a faction.</summary>
public sealed class AllianceData
{
    /// <summary>Who was drawn for it and stands on the land; of a clan, its kin.</summary>
    public readonly List<string> RandomEntityIDList = [];

    /// <summary>What it owes the player's school for gifts and good turns, never less than nothing.</summary>
    public int OwnFavor;

    /// <summary>The year in which it last came to find out who is better.</summary>
    public int LastChallenge;

    /// <summary>The day on which its people last set out against the school.</summary>
    public int LastRaid;

    /// <summary>Why they have done so until now, the latest cause last.</summary>
    public readonly List<string> FormerCauses = [];

    /// <summary>What it lacks, and how many of them; and the quarter from which on it lacks something else.</summary>
    public string DemandItemInfoID = "";
    public int DemandItemAmount, NextDemandTime;

    /// <summary>Grown children of a clan who have no family of their own yet.</summary>
    [JsonPropertyName("NextJiazuChrList")]
    public readonly List<int> NextClanChrList = [];
}
