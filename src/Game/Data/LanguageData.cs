namespace Songfeng.Game.Data;

/// <summary>Texts by key, with tables of their own below.</summary>
public sealed class LanguageData
{
    public Dictionary<string, string> Map = [];
    public Dictionary<string, LanguageData>? ChildMap;

    /// <summary>Empty when there is no such text.</summary>
    public string GetText(string? key) => key is not null && Map.TryGetValue(key, out var text) ? text : "";

    public LanguageData? this[string child] => ChildMap?.GetValueOrDefault(child);
}
