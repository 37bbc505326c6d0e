using System.Text.Json.Serialization;

namespace Songfeng.Game.Script;

public enum DelayTriggerType
{
    Execute = 0,
    Switch = 1,
}

/// <summary>Runs or switches a trigger when its quarter of an hour has come.</summary>
public sealed class DelayTrigger
{
    public DelayTriggerType Type;
    public int ID, QuarterTime;
    public string TriggerID = "";
    public bool SetEnabled;
}

/// <summary>Waits for the events of a trigger as they were meant at one moment: for this person, that day.</summary>
public sealed class DynamicTrigger
{
    public int ID;
    [JsonPropertyName("mEvents")]
    public List<CustomFunction> Events = [];

    [JsonPropertyName("mRegistedEventKey")]
    public List<string> RegisteredEventKeys = [];
    public string TriggerID = "";
}

/// <summary>What the triggers of a game remember.</summary>
public sealed class TriggerUserData
{
    public OrderedDictionary<string, bool> TriggerSwitchMap = [];
    public OrderedDictionary<string, TriggerVariableData> TriggerVariableMap = [];
    public OrderedDictionary<int, DynamicTrigger> DynamicTriggerMap = [];
    public List<DelayTrigger> DelayTriggers = [];

    // Numbers from 1: 0 says that there is none.
    public int NextDynamicTriggerID = 1, NextDelayTriggerID = 1, LastCreateDelayTriggerID;
    public OrderedDictionary<int, Dictionary<string, int>> CharacterFlagValueMap = [];
    public OrderedDictionary<string, HashSet<string>> EntityFlagMap = [];
    public OrderedDictionary<string, Dictionary<string, int>> EntityCustomValueMap = [];
    public OrderedDictionary<string, int> CountdownFlagMap = [];
    public string? LastCreatedEntityID;
}
