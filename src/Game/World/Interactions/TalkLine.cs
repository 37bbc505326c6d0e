namespace Songfeng.Game.World;

/// <summary>Something that people say, and when: in a condition a space means "and", "|" means "or".</summary>
/// <param name="say">The topic.</param>
/// <param name="thinks">What he thinks of the leader.</param>
/// <param name="weight">Makes it come sooner.</param>
/// <param name="leads">The place that a rumour tells of.</param>
public sealed record TalkLine(string id, string say, string text, string who, string? where = null, string? when = null, string? feels = null,
    string? thinks = null, string? after = null, float weight = 1, [property: Names("Map")] string? leads = null)
{
    const int PointsPerWord = 2;

    /// <summary>One word of each row must hold. Before it stands its field: "who=smith".</summary>
    readonly string[][] conditions =
        [.. Split(nameof(who), who), .. Split(nameof(where), where), .. Split(nameof(when), when), .. Split(nameof(feels), feels), .. Split(nameof(thinks), thinks), .. Split(nameof(after), after)];

    /// <summary>How closely it fits when it does. What has just happened counts more.</summary>
    readonly int points = Split(nameof(after), after).Count();

    /// <summary>The words of its conditions, each behind its field.</summary>
    public IEnumerable<string> Words => conditions.SelectMany(static words => words);

    public int Points => points + PointsPerWord * conditions.Length;

    public bool Fits(HashSet<string> situation)
    {
        foreach (string[] words in conditions)
            if (!Array.Exists(words, situation.Contains))
                return false;
        return true;
    }

    public bool Names(string word) => Array.Exists(conditions, words => words.Contains(word));

    static IEnumerable<string[]> Split(string field, string? condition) =>
        (condition ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(words => words.Split('|').Select(word => $"{field}={word}").ToArray());
}
