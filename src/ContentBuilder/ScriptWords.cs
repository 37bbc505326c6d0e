namespace Songfeng.ContentBuilder;

/// <summary>
/// Words that no table declares: one script sets a flag, begins a fight or tells a story, and another asks for it by the
/// same word. Whoever asks for what nobody ever brings about has misspelt it.
/// </summary>
static class ScriptWords
{
    /// <summary>By the type of the argument, what never happens.</summary>
    static readonly Dictionary<string, string> kinds = new()
    {
        ["BattleID"] = "nobody ever begins the fight",
        ["CharacterFlag"] = "nobody ever sets the flag",
        ["CountdownFlag"] = "nobody ever sets the flag",
        ["EntityFlag"] = "nobody ever sets the flag",
        ["ListedText"] = "no list ever gets the text",
        ["MapFlag"] = "nobody ever sets the flag",
        ["QueueMessage"] = "nobody ever tells the story",
    };

    public static bool Has(string kind) => kinds.ContainsKey(kind);

    /// <summary>Null if it comes about, and for all other kinds.</summary>
    public static string? WhyNot(string kind, string word, FoundInTables found)
    {
        if (word == "" || !kinds.TryGetValue(kind, out string? never) || CodeStep.Names(word))
            return null;
        var said = found.Made(kind).Concat(kind == "MapFlag" ? OpenedByTables() : []);
        return found.Made(kind).Contains(word) || said.Contains(word)
            // The tower's tables name what it remembers of a cushion.
            || kind is not ("MapFlag" or "CountdownFlag") && found.IsWritten(word)
            || found.IsPutTogether(word)
            ? null : $"{never} '{word}'" + (Spelling.Nearest(word, said) is { } nearest ? $"; '{nearest}' is the nearest" : "");
    }

    static IEnumerable<string> OpenedByTables() => Research.ResearchInfos.Values.SelectMany(static research => research.MapFlagList)
        .Concat(Fairylands.GameData.FairylandInfoMap.Values.SelectMany(static realm => realm.ResetMapFlagDict)
            .Where(static flag => flag.Value).Select(static flag => flag.Key));
}
