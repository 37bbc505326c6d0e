namespace Songfeng.Game.Data;

/// <summary>Texts by key, with tables of their own below.</summary>
public sealed class LanguageData
{
    public int Type;
    public string ID = "";
    public Dictionary<string, string> Map = [];
    public Dictionary<string, LanguageData>? ChildMap;
}
