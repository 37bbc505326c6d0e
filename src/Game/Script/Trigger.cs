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
    [JsonPropertyName("mEvents")]
    public List<CustomFunction> Events = [];

    [JsonPropertyName("mConditions")]
    public List<CustomFunction> Conditions = [];

    [JsonPropertyName("mActions")]
    public List<CustomFunction> Actions = [];

    public string? TriggerName, Catalog;

    /// <summary>What is seen beside the lines that it tells and the question that it asks; a line for each way of asking, or one for all.</summary>
    [JsonConverter(typeof(LinesConverter))]
    public string? Seen;

    /// <summary>What is seen besides when its question has got this answer.</summary>
    public Dictionary<int, string>? SeenAfter;

    [JsonIgnore]
    public LanguageData? LanguageData;

    public LanguageData GetLanguageData() => LanguageData ??= new();
}
