namespace Songfeng.Game.Data;

/// <summary>A table of many entries with the texts of each.</summary>
public sealed class BuildPackData<T>
{
    public OrderedDictionary<string, T> DataMap = [];
    public Dictionary<string, LanguageData> TextMap = [];
}
