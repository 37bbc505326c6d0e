namespace Songfeng.Game.Stories;

/// <summary>A written quest: its stages, each with a description, the lines that tell it and the answers that lead on.</summary>
public sealed class QuestInfo : TableEntry
{
    /// <summary>Before this one is over, nobody offers the quest.</summary>
    [Names("Quest")]
    public string? PreQuest;

    /// <summary>The quest whose pictures this one has, too, as long as nobody has painted its own.</summary>
    [Names("Quest")]
    public string? LooksLike;

    public OrderedDictionary<int, QuestStage> QuestStageMap = [];

    /// <summary>What the player has to do now.</summary>
    public string GetStageDesc(int stage) => GetStageText(stage, "Desc");

    public string GetStageText(int stage, string key) => Words[stage.ToString()]?.GetText(key) ?? "";

    /// <summary>What is seen when so many lines of a stage have been told: what was said last about it, there or in the stage that led there.</summary>
    public string? GetSeen(int stage, int lines)
    {
        // Stages may lead back to each other.
        for (int steps = 0; steps < QuestStageMap.Count && QuestStageMap.TryGetValue(stage, out var told); steps++)
        {
            if (told.MessageList.Take(lines).LastOrDefault(static message => message.Seen is not null) is { } line)
                return line.Seen;
            stage = GetStageBefore(stage);
            lines = int.MaxValue;
        }
        return null;
    }

    /// <summary>Whose answer it is, or what it follows by itself; -1 for neither.</summary>
    public int GetStageBefore(int stage) =>
        QuestStageMap.Where(from => from.Value.NextStage == stage || from.Value.Options?.Exists(option => option.LinkStage == stage) == true)
            .Select(static from => from.Key).FirstOrDefault(-1);

    /// <summary>With these words it is offered.</summary>
    public string GetOffer(int stage) => GetStageText(stage, "TriggerEntityText") is { Length: > 0 } words ? words : GetName();
}

public sealed class QuestStage
{
    public int ID;
    public string Name = "";

    /// <summary>Where it leads: to a region, else to whoever this is, wherever he is.</summary>
    [Names("Map")]
    public string LocationID = "";
    public string RegionID = "";
    [Names("MapEntityData")]
    public string EntityID = "";

    /// <summary>What the player shall build now, as often as it shall stand there: the building window proposes it.</summary>
    public List<BuildingType> Builds = [];

    /// <summary>The player reads how long this flag is still set: so much time there is for it, and a day at least.</summary>
    [Names("CountdownFlag")]
    public string? Until;

    /// <summary>Who offers it as soon as the quest has come to <see cref="PreStage"/>; -1 before it has begun.</summary>
    [Names("MapEntityData")]
    public string TriggerEntityID = "";

    public int PreStage = -1;

    /// <summary>Unless its conditions hold, the stage isn't offered yet.</summary>
    [Names("Trigger")]
    public string? ShowTriggerID;

    /// <summary>What happens when the offer is taken, instead of the stage itself.</summary>
    [Names("Trigger")]
    public string? TriggerID;

    /// <summary>What follows by itself; -1 for nothing.</summary>
    public int NextStage = -1;

    public List<QuestOption>? Options;
    public List<QuestMessage> MessageList = [];
    public int GainPrestige, GainPotential;

    /// <summary>By person on the land: how much more he likes the leader.</summary>
    [Names("MapEntityData")]
    public OrderedDictionary<string, int> FavorMap = [];

    [Names("ItemInfo")]
    public OrderedDictionary<string, int> RewardItemMap = [];

    public List<AllianceRelation> AllianceRelations = [];

    /// <summary>With it the quest is over.</summary>
    public bool EndStage;
}

/// <param name="TextID">The key of the line among the texts of the stage.</param>
/// <param name="Seen">From this line on, where it happens and who and what is there; without it, what was seen before.</param>
public sealed record QuestMessage(string TextID, [property: Names("MapEntityData")] string EntityID = "", string Name = "",
    [property: Names("Trigger")] string? TriggerID = null, string? Seen = null);

/// <summary>An answer that leads to another stage.</summary>
/// <param name="Condition">A trigger: unless its conditions hold, the answer can be seen but not given.</param>
public sealed record QuestOption(string TextID, int LinkStage, [property: Names("Trigger")] string? Condition = null);

/// <summary>How a school thinks differently of this one afterwards.</summary>
public sealed record AllianceRelation([property: Names("Family")] string Key, int Value);
