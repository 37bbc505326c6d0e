namespace Songfeng.ContentBuilder;

/// <summary>
/// Words that no table declares: one script sets a flag, begins a fight or tells a story, and another asks for it by the
/// same word. Whoever asks for what nobody ever brings about has misspelt it.
/// </summary>
static class ScriptWords
{
    /// <summary>By the type of the argument: what never happens, and which functions make it happen.</summary>
    static readonly Dictionary<string, (string Never, string[] Makers)> kinds = new()
    {
        ["BattleID"] = ("nobody ever begins the fight", ["BattleForCompete", "BattleForKill", "BattleForKillWithoutAssistant"]),
        ["CharacterFlag"] = ("nobody ever sets the flag", ["SetCharacterFlag"]),
        ["CountdownFlag"] = ("nobody ever sets the flag", ["SetCountdownFlag"]),
        ["EntityFlag"] = ("nobody ever sets the flag", ["SetEntityFlag", "CreateMapEntityWithFlag"]),
        ["ListedText"] = ("no list ever gets the text", ["AddStringValue"]),
        ["MapFlag"] = ("nobody ever sets the flag", ["AddMapFlag"]),
        ["QueueMessage"] = ("nobody ever tells the story", ["AddMaskerMessage", "AddMaskerMessageWithEntity"]),
    };

    public static bool Has(string kind) => kinds.ContainsKey(kind);

    /// <summary>Null if it comes about, and for all other kinds.</summary>
    public static string? WhyNot(string kind, string word, FoundInTables found)
    {
        if (word == "" || !kinds.TryGetValue(kind, out var known) || CodeStep.Names(word))
            return null;
        var said = known.Makers.SelectMany(found.TextsFor).Concat(kind == "MapFlag" ? OpenedByTables() : []).ToHashSet();
        return said.Contains(word)
            // The tower's tables name what it remembers of a cushion.
            || kind != "MapFlag" && found.IsWritten(word)
            || found.IsPutTogether(word)
            ? null : $"{known.Never} '{word}'" + (Spelling.Nearest(word, said) is { } nearest ? $"; '{nearest}' is the nearest" : "");
    }

    static IEnumerable<string> OpenedByTables() => Research.ResearchInfos.Values.SelectMany(static research => research.MapFlagList)
        .Concat(HiddenRealms.GameData.FairylandInfoMap.Values.SelectMany(static realm => realm.ResetMapFlagDict)
            .Where(static flag => flag.Value).Select(static flag => flag.Key));
}
