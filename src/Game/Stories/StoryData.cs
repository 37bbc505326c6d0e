using System.Text.Json.Serialization;

namespace Songfeng.Game.Stories;

/// <summary>
/// What follows when lines have been read or an answer is given: an action that a model has registered by name, and whom
/// or what it is about. Unlike a piece of code it is kept in saved games.
/// </summary>
/// <param name="Choice">Where several ends lead on: which one.</param>
public sealed record StoryEnd(string Name, int ID = 0, int Choice = 0)
{
    static readonly Dictionary<string, Action<int, int>> actions = [];

    /// <summary>Once, when the model is made.</summary>
    public static void Register(string name, Action<int, int> action) => actions[name] = action;

    public static void Register(string name, Action<int> action) => Register(name, (id, _) => action(id));

    public void Happen()
    {
        if (actions.TryGetValue(Name, out var action))
            action(ID, Choice);
        else
            Log.ErrorOnce($"Nobody knows how '{Name}' ends.");
    }
}

/// <summary>Who says it, nobody or somebody on the land or <see cref="QuestMessageData.Leader"/> or <see cref="QuestMessageData.Couple"/>, and what.</summary>
/// <param name="Seen">What is seen beside it, if no table of quests or triggers says so.</param>
[method: JsonConstructor]
public readonly record struct StoryLine(
    // Saved games know them by these names.
    [property: JsonPropertyName("Item1")] string EntityID, [property: JsonPropertyName("Item2")] string Text, string? Seen = null)
{
    public static implicit operator StoryLine((string EntityID, string Text) said) => new(said.EntityID, said.Text);
}

/// <summary>Lines that the story tells one after the other, and what comes when they have been read.</summary>
public sealed class QuestMessageData
{
    public const string Leader = "player";

    /// <summary>The leader and whoever marries him, when they do something together.</summary>
    public const string Couple = "couple";

    /// <summary>Later lines with the same name join these.</summary>
    public string? ID { get; init; }

    public readonly Queue<StoryLine> Texts = [];

    /// <summary>What is remembered of them is called so; without it that is the name of their quest, or nothing is.</summary>
    public string? Title { get; init; }

    /// <summary>Which trigger tells them or follows on them, if one does: it says what is seen.</summary>
    public string? Trigger { get; init; }

    /// <summary>Who stands there without a word.</summary>
    public IReadOnlyList<string> Others { get; init; } = [];

    /// <summary>Who has asked what they answer, as in <see cref="DialogData.ChrID"/>: he goes on standing before the leader.</summary>
    public int Asker { get; init; }

    /// <summary>The chronicle has told them already.</summary>
    public bool IsWritten { get; init; }

    /// <summary>What the player says to the last line; without it he just listens.</summary>
    public string? Answer { get; init; }

    /// <summary>The lines tell this stage of the quest that they are named after.</summary>
    public int? QuestStage { get; init; }

    public StoryEnd? End { get; init; }

    /// <summary>Lines with one are not saved. With none of these three, triggers hear that the lines have ended.</summary>
    [JsonIgnore]
    public Action? Callback { get; init; }
}

/// <summary>Something that somebody wants to know from the player.</summary>
public sealed class DialogData
{
    public required string DialogID { get; init; }
    public required string Content { get; init; }

    /// <summary>What it is about, if nobody asks.</summary>
    public string? Title { get; init; }

    /// <summary>Who asks; 0 for nobody.</summary>
    public int ChrID { get; init; }

    /// <summary>What the answer hangs on, if it isn't money.</summary>
    [JsonIgnore]
    public string? Weighs { get; init; }

    /// <summary>Which trigger asks, if one does.</summary>
    public string? Trigger { get; init; }

    /// <summary>What is seen meanwhile, if no trigger says so.</summary>
    public string? Seen { get; init; }

    /// <summary>The answers by their numbers, in order. Without an end or an action, triggers hear which one was given.</summary>
    public readonly OrderedDictionary<int, DialogAnswer> ContentMap = [];
}

public sealed class DialogAnswer
{
    public required string Text { get; init; }

    /// <summary>What its own action takes, and why that can't be.</summary>
    [JsonIgnore]
    public AnswerTerms Terms { get; init; } = new("", null);

    public StoryEnd? End { get; init; }

    /// <summary>What the player is asked once more before it counts, if it can't be taken back.</summary>
    [JsonIgnore]
    public string? Doubt { get; init; }

    /// <summary>Why it can't be given: the key of a text, or null if it can.</summary>
    public string? WhyNot { get; init; }

    /// <summary>A question with one is not saved.</summary>
    [JsonIgnore]
    public Action? Action { get; init; }

    /// <summary>It leaves everything as it is: Esc gives it.</summary>
    [JsonIgnore]
    public bool IsWayBack { get; private init; }

    /// <param name="terms">What comes of waiting.</param>
    public static DialogAnswer Later(string textID, string terms = "") =>
        new() { Text = Texts.GetText(textID), Terms = new(terms, null), Action = static () => { }, IsWayBack = true };
}
