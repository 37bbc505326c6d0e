using System.Text.Json.Serialization;
using System.Text.RegularExpressions;

namespace Songfeng.Game.World;

/// <summary>
/// Something that people say, and when: in a condition a space means "and", "|" means "or". Authors write its fields in
/// small letters, and the situation is told with the same words.
/// </summary>
/// <param name="Say">The topic.</param>
/// <param name="Thinks">What he thinks of the leader.</param>
/// <param name="Beside">What a member beside him is to him. Of that one the line speaks as [PLAYER] and [IT].</param>
/// <param name="Shared">What he remembers of whom he says it to.</param>
/// <param name="Weight">Makes it come sooner.</param>
/// <param name="Leads">The place that a rumour tells of.</param>
/// <param name="Until">Once this quest is over nobody says it any more.</param>
/// <param name="Since">Nobody says it before this quest is over.</param>
/// <param name="Away">Members say it on a journey, too. What they say else speaks of home.</param>
public sealed partial record TalkLine(
    [property: JsonPropertyName("id")] string ID,
    [property: JsonPropertyName("say")] string Say,
    [property: JsonPropertyName("text")] string Text,
    [property: JsonPropertyName("who")] string Who,
    [property: JsonPropertyName("where")] string? Where = null,
    [property: JsonPropertyName("when")] string? When = null,
    [property: JsonPropertyName("feels")] string? Feels = null,
    [property: JsonPropertyName("thinks")] string? Thinks = null,
    [property: JsonPropertyName("after")] string? After = null,
    [property: JsonPropertyName("beside")] string? Beside = null,
    [property: JsonPropertyName("shared")] string? Shared = null,
    [property: JsonPropertyName("weight")] float Weight = 1,
    [property: JsonPropertyName("leads"), Names("Map")] string? Leads = null,
    [property: JsonPropertyName("until"), Names("Quest")] string? Until = null,
    [property: JsonPropertyName("since"), Names("Quest")] string? Since = null,
    [property: JsonPropertyName("away")] bool Away = false)
{
    const int PointsPerWord = 2;
    const string Leader = "[LEADER]";

    /// <summary>One word of each row must hold. Before it stands its field: "who=smith".</summary>
    readonly string[][] conditions =
        [.. Split("who", Who), .. Split("where", Where), .. Split("when", When), .. Split("feels", Feels), .. Split("thinks", Thinks),
            .. Split("after", After), .. Split("beside", Beside), .. Split("shared", Shared)];

    /// <summary>How closely it fits when it does. What has just happened counts more.</summary>
    readonly int points = Split("after", After).Count();

    /// <summary>Members say it to each other: of the leader, of somebody who is sad, or to the one whom they call by his name. The leader isn't told.</summary>
    [JsonIgnore]
    public bool IsAmongThem => Say == "among" && (Thinks is not null || Names("after=sorrow") || Text.Contains(Leader) || Call().IsMatch(Text));

    [JsonIgnore]
    public IReadOnlyList<string[]> Conditions => conditions;

    [JsonIgnore]
    public int Points => points + PointsPerWord * conditions.Length;

    public bool Fits(HashSet<string> situation)
    {
        if (Until is not null && Quests.IsQuestOver(Until) || Since is not null && !Quests.IsQuestOver(Since))
            return false;
        foreach (string[] words in conditions)
            if (!situation.Overlaps(words))
                return false;
        return true;
    }

    /// <summary>Whoever opens his mouth asks this of thousands of lines.</summary>
    public bool Names(string word)
    {
        foreach (string[] words in conditions)
            if (words.Contains(word))
                return true;
        return false;
    }

    /// <summary>A name between two pauses: it calls whoever has it.</summary>
    [GeneratedRegex(@"(^|\W)\[PLAYER\][，。！]")]
    private static partial Regex Call();

    static IEnumerable<string[]> Split(string field, string? condition) =>
        (condition ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(words => words.Split('|').Select(word => $"{field}={word}").ToArray());
}
