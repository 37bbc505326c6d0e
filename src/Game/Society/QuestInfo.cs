namespace Songfeng.Game.Society;

/// <summary>A written quest: its stages, each with a description, the lines that tell it and the answers that lead on.</summary>
public sealed class QuestInfo : TableEntry
{
    public OrderedDictionary<int, QuestStage> QuestStageMap = [];

    /// <summary>What the player has to do now.</summary>
    public string GetStageDesc(int stage) => GetStageText(stage, "Desc");

    public string GetStageText(int stage, string key) => Texts[stage.ToString()]?.GetText(key) ?? "";
}

public sealed class QuestStage
{
    public int ID;
    public string Name = "", LocationID = "", RegionID = "", EntityID = "";

    /// <summary>What it follows on, and what follows it by itself; -1 for nothing.</summary>
    public int PreStage = -1, NextStage = -1;
    public List<QuestOption>? Options;
    public List<QuestMessage> MessageList = [];
    public int GainPrestige, GainPotential;

    /// <summary>With it the quest is over.</summary>
    public bool EndStage;
}

/// <param name="TextID">The key of the line among the texts of the stage.</param>
public sealed record QuestMessage(string TextID, string EntityID = "");

/// <summary>An answer that leads to another stage.</summary>
/// <param name="Condition">A trigger: unless its conditions hold, the answer can be seen but not given.</param>
public sealed record QuestOption(string TextID, int LinkStage, [property: Names("Trigger")] string? Condition = null);
