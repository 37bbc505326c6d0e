namespace Songfeng.Game.Data;

/// <summary>A table of many entries, whatever they are.</summary>
public interface IPack
{
    IEnumerable<(string ID, object Entry)> Entries { get; }

    ICollection<string> IDs { get; }

    ICollection<LanguageData> Texts { get; }
}

/// <summary>A table of many entries with the texts of each.</summary>
public sealed class BuildPackData<T> : IPack where T : class
{
    public OrderedDictionary<string, T> DataMap = [];
    public Dictionary<string, LanguageData> TextMap = [];

    IEnumerable<(string ID, object Entry)> IPack.Entries => DataMap.Select(static entry => (entry.Key, (object)entry.Value));

    ICollection<string> IPack.IDs => DataMap.Keys;

    ICollection<LanguageData> IPack.Texts => TextMap.Values;
}
