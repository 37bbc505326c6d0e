namespace Songfeng.Game.Data;

/// <summary>Texts by key, with tables of their own below.</summary>
public sealed class LanguageData
{
    public Dictionary<string, string> Map = [];
    public Dictionary<string, LanguageData>? ChildMap;

    /// <summary>Empty when there is no such text.</summary>
    public string GetText(string? key) => key is not null && Map.TryGetValue(key, out var text) ? text : "";

    /// <summary>Somewhere in them, or below.</summary>
    public bool Contains(string words) => Map.Values.Any(text => text.Contains(words, StringComparison.Ordinal))
        || ChildMap?.Values.Any(child => child.Contains(words)) == true;

    public LanguageData? this[string child] => ChildMap?.GetValueOrDefault(child);
}
