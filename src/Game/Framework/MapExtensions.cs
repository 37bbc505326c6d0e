namespace Songfeng.Game.Framework;

/// <summary>The same as for any dictionary, without asking through an interface: maps are looked into all the time.</summary>
public static class MapExtensions
{
    public static TValue? GetValueOrDefault<TKey, TValue>(this Dictionary<TKey, TValue> map, TKey key) where TKey : notnull =>
        map.TryGetValue(key, out var value) ? value : default;

    public static TValue? GetValueOrDefault<TKey, TValue>(this OrderedDictionary<TKey, TValue> map, TKey key) where TKey : notnull =>
        map.TryGetValue(key, out var value) ? value : default;
}
