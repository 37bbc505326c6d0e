using System.Text.Json.Serialization;

namespace Songfeng.Game.Stories;

public sealed class ErrandGameData
{
    /// <summary>Quarters between one errand and the next, and how many there are at once.</summary>
    public int QuestGenIntervalMin, QuestGenIntervalMax, MaxQuestAmount;

    /// <summary>How people say where somebody or something is.</summary>
    [Names("Text")]
    public List<string> SingleMapRegionDescTextList = [];

    /// <summary>Those of them that nobody says of the town in which he stands.</summary>
    [Names("Text")]
    public List<string> FromAfarTextList = [];

    /// <summary>Where errands lead that name no place.</summary>
    [Names("Map")]
    public List<string> SpawnMapIDList = [];
}

[Flags]
public enum ErrandAttribute
{
    /// <summary>People tell of it when they are asked.</summary>
    Ask = 1,

    /// <summary>Somebody comes and tells the leader, whatever he is doing.</summary>
    MsgBox = 2,

    /// <summary>It gets about when it begins.</summary>
    Message = 4,

    /// <summary>Whoever has to do with it stays where he is.</summary>
    ForbidMove = 8,

    /// <summary>It doesn't come up by chance.</summary>
    AllianceQuest = 16,

    /// <summary>Its first stage comes by itself.</summary>
    AutoStart = 32,

    /// <summary>There is only one of it at a time.</summary>
    Unique = 64,
}

/// <summary>
/// What errands are made from: slots for people, places, things and schools that chance fills, and stages that name them
/// by the number of their slot. -1 names nothing.
/// </summary>
public sealed class ErrandInfo : TableEntry
{
    public ErrandAttribute Attributes;
    public int Weight;

    /// <summary>Quarters until it is over by itself.</summary>
    public int DurationMin, DurationMax;

    /// <summary>While one of a group is on, and so many quarters after it came, there is no other.</summary>
    public string GroupID = "";
    public int GroupInterval;

    /// <summary>Among the triggers: what must hold for it to come up, and what is done when it has.</summary>
    public int ConditionTriggerIdx = -1, GenerateTriggerIdx = -1;

    /// <summary>A maze that grows anew for it. The way in and out is a matter of its stages and of the map.</summary>
    [Names("Map")]
    public string? DungeonMap;
    public List<ErrandAllianceInfo> AllianceList = [];
    public List<ErrandEntityInfo> EntityInfoList = [];
    public List<ErrandMapRegion> MapRegionList = [];
    public List<ErrandItemInfo> RandomItemList = [];
    public List<ErrandTriggerInfo> TriggerList = [];
    public List<ErrandStage> QuestStages = [];

    public bool CheckAttributes(ErrandAttribute flags) => (Attributes & flags) == flags;

    public ErrandStage? GetStage(int stage) => QuestStages.ElementAtOrDefault(stage);

    public string GetStageText(int stage, string key) => Words[stage.ToString()]?.GetText(key) ?? "";
}

/// <summary>A school with which another has to do so well or so badly.</summary>
/// <param name="AllianceWeightMap">One of these; without any, one of the great schools.</param>
/// <param name="Toward">The other is the one in this slot before it; without any, the player's.</param>
public sealed record ErrandAllianceInfo(int RelationMin, int RelationMax,
    [property: Names("Family")] OrderedDictionary<string, int>? AllianceWeightMap = null, int Toward = -1);

public enum ErrandEntityType
{
    /// <summary>One of those who belong nowhere.</summary>
    RandomIdleMan = 0,

    /// <summary>Somebody or something new that goes when the errand is over.</summary>
    EntityInfo = 1,

    /// <summary>One of those whom the land knows by name.</summary>
    EntityData = 2,

    /// <summary>One of a school.</summary>
    RandomFamilyChr = 3,

    /// <summary>Whom the errand is about from the start.</summary>
    ContextArg = 4,

    /// <summary>Somebody new of a school.</summary>
    RandomNewFamilyChr = 5,
}

public sealed class ErrandEntityInfo
{
    public ErrandEntityType Type;

    /// <summary>Only a man, or only a woman.</summary>
    public GenderType? GenderFlag;

    /// <summary>People can say where he is.</summary>
    public bool AskPos;

    /// <summary>Who is there already, in another place than those in the slots before.</summary>
    public bool Elsewhere;

    /// <summary>Who is new turns up in this place.</summary>
    public int MapRegionIdx;
    public bool ActiveAttack;

    /// <summary>Who has the same number helps him.</summary>
    public int TeamID;

    /// <summary>His school, and his rank in it.</summary>
    public int AllianceIdx, MinAllianceGeneration, AllianceGeneration;

    /// <summary>Who is there already goes to this place for it, and back afterwards.</summary>
    public bool MoveOnCreate, ReturnOnEnd;
    public int MovePositionIdx;

    /// <summary>He stays where he is.</summary>
    public bool ForbidMove;
    public int ContextArgIdx;

    [Names("MapEntityInfo")]
    [JsonPropertyName("mEntityInfoWeightMap")]
    public OrderedDictionary<string, int> EntityInfoWeightMap = [];

    [Names("EntityPlace")]
    [JsonPropertyName("mEntityDataWeightMap")]
    public OrderedDictionary<string, int> EntityDataWeightMap = [];

    /// <summary>He came for the errand and goes with it.</summary>
    public bool IsNew => Type is ErrandEntityType.EntityInfo or ErrandEntityType.RandomNewFamilyChr;
}

public enum ErrandMapRegionType
{
    /// <summary>Where somebody stands.</summary>
    Entity = 0,
    Random = 1,

    /// <summary>A room of the errand's own maze.</summary>
    DungeonRegion = 2,
}

/// <param name="DungeonRegionType">What kind of room it is.</param>
/// <param name="DungeonRegionIdx">Which one of them; below 0 any that no other slot has.</param>
/// <param name="TracePos">The player is shown it until a stage shows him something else.</param>
/// <param name="Burns">It does as long as the errand is on, and burns down unless a stage saves it.</param>
public sealed record ErrandMapRegion(ErrandMapRegionType Type, int EntityIdx = -1, List<MapRegion>? MapRegionWeightList = null,
    TileType DungeonRegionType = TileType.Room0, int DungeonRegionIdx = -1, bool TracePos = false, bool Burns = false);

/// <summary>A place with which an errand has to do.</summary>
/// <param name="Hide">The player isn't shown it.</param>
public sealed record MapRegion([property: Names("Map")] string MapID, string RegionID, int Weight = 1, bool Hide = false);

public enum ErrandItemPlaceType
{
    None = 0,
    EntityBackpack = 1,
    MapRegion = 2,
}

/// <summary>A thing, where it is when the errand begins, and in whose hands or in which place.</summary>
public sealed record ErrandItemInfo([property: Names("ItemInfo")] OrderedDictionary<string, ErrandItemWeightItem> WeightItemMap,
    ErrandItemPlaceType PlaceType = ErrandItemPlaceType.None, int PlaceEntityIdx = -1, int PlaceMapRegionIdx = -1);

public sealed record ErrandItemWeightItem(int MinAmount, int MaxAmount, int Weight = 1);

/// <param name="AutoRegister">It waits for its events as long as the errand is on.</param>
public sealed record ErrandTriggerInfo([property: Names("Trigger")] string TriggerID, bool AutoRegister = false);

/// <summary>Something that happens in an errand, and what it leads to when it has been told.</summary>
public sealed class ErrandStage
{
    /// <summary>What must have happened before, and what follows by itself.</summary>
    public int PreStage = -1, NextStage = -1;

    /// <summary>
    /// It comes about when this happens to that person or thing, to any of the errand if it names none; without it a
    /// story or an answer leads here.
    /// </summary>
    public EntityEvent? InteractionType;
    public int EntityIdx = -1;

    /// <summary>Of whom its lines tell, if it counts for somebody else: he is seen beside them.</summary>
    public int SeenIdx = -1;

    /// <summary>What he has to be given, and what else must hold.</summary>
    public int ItemIdx = -1, EventTriggerIdx = -1;

    /// <summary>It may happen again and again.</summary>
    public bool Repeat;
    public List<RandomStageMessage> MessageList = [];

    /// <summary>With any, a question is asked: the stages to which its answers lead.</summary>
    public List<int> DialogOptionList = [];

    /// <summary>What it brings, of whom it was about his favour.</summary>
    public int RewardItemIdx = -1, Prestige, Potential, Favor, AllianceRelation;

    /// <summary>What is done then, and what waits for its events from then on.</summary>
    public int FinishTriggerIdx = -1;
    public List<int> DynamicTriggerList = [];

    /// <summary>The errand is over with it.</summary>
    public bool EndStage;

    /// <summary>The fire is out before the house is gone.</summary>
    public bool PutsOut;

    /// <summary>People don't tell of the errand while it is at this stage.</summary>
    public bool Hide;

    /// <summary>Its time stands still, goes on, begins anew.</summary>
    public bool OpenHold, CloseHold, ResetDuration;

    /// <summary>The player is shown what to do next, and where: these people, else these places.</summary>
    public bool OpenTrace, CloseTrace;
    public List<int> TraceEntityList = [], TracePosList = [];
}

/// <summary>A line, said by one of the errand or by nobody, in one of several ways.</summary>
public sealed record RandomStageMessage(OrderedDictionary<string, int> TextWeightMap, int EntityIdx = -1);
