using System.Text.Json.Serialization;

namespace Songfeng.Game.Society;

/// <summary>Lines that the story tells one after the other, and what comes when they have been read.</summary>
public sealed class QuestMessageData
{
    /// <summary>Later lines with the same name join these.</summary>
    public string? ID { get; init; }

    /// <summary>Who says it, "player" for the leader or nobody, and what.</summary>
    public readonly Queue<(string EntityID, string Text)> Texts = [];

    /// <summary>Without one, triggers hear that the lines have ended.</summary>
    [JsonIgnore]
    public Action? Callback { get; init; }
}

/// <summary>Something that somebody wants to know from the player.</summary>
public sealed class DialogData
{
    public required string DialogID { get; init; }
    public required string Content { get; init; }

    /// <summary>Who asks; 0 for nobody.</summary>
    public int ChrID { get; init; }

    /// <summary>The answers by their numbers, in order. Without an action, triggers hear which one was given.</summary>
    public readonly OrderedDictionary<int, DialogAnswer> ContentMap = [];
}

public sealed class DialogAnswer
{
    public required string Text { get; init; }

    [JsonIgnore]
    public Action? Action { get; init; }
}
