using System.Text.Json.Serialization;

namespace Songfeng.Game.Script;

/// <summary>A rule of authored content: when one of its events comes and all conditions hold, it acts.</summary>
public sealed class Trigger
{
    public string ID = "";

    /// <summary>Whether it is on in a new game.</summary>
    public bool Enable;

    /// <summary>It acts once and switches itself off.</summary>
    public bool AutoDisable;

    /// <summary>No event sets it off; scripts call it by name.</summary>
    public bool Ignore;
    public List<CustomFunction> mEvents = [], mConditions = [], mActions = [];
    public string? TriggerName, Comment, Catalog;

    [JsonIgnore]
    public LanguageData? mLanguageData;

    public LanguageData GetLanguageData() => mLanguageData ??= new() { Type = (int)LocalizationType.Trigger, ID = ID };
}

public enum TriggerVariableValueType
{
    Int = 0,
    Float = 1,
    Bool = 2,
    String = 3,
    IntList = 4,
    StringList = 5,
}

/// <summary>How variables of a type are kept, and as what arguments they serve.</summary>
public sealed class TriggerVariableTypeInfo
{
    public int Type;
    public TriggerVariableValueType VariableValueType;
    public string? FunctionArgType;
}

public sealed class TriggerVariableInfo
{
    public string ID = "";
    public int Type;
    public string? Name;
}

public sealed class TriggerGameData
{
    public Dictionary<int, TriggerVariableTypeInfo> TriggerVariableTypeInfoMap = [];
    public Dictionary<string, TriggerVariableInfo> VariableMap = [];
}

/// <summary>The value of a variable; only the part that its type keeps means something.</summary>
public sealed class TriggerVariableData
{
    public string ID = "";
    public int IntValue;
    public float FloatValue;
    public string? StringValue;
    public bool BoolValue;
    public List<int>? IntList;
    public List<string>? StringList;
}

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
    public List<CustomFunction> mEvents = [];
    public List<string> mRegistedEventKey = [];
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
