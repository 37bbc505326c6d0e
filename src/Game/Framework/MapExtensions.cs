using System.Runtime.CompilerServices;

namespace Songfeng.Game.Framework;

/// <summary>
/// The same as for any dictionary, without asking through an interface: maps are looked into all the time. Where it stands in the caller
/// the runtime needn't find out first of what kind the map is.
/// </summary>
public static class MapExtensions
{
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static TValue? GetValueOrDefault<TKey, TValue>(this Dictionary<TKey, TValue> map, TKey key) where TKey : notnull =>
        map.TryGetValue(key, out var value) ? value : default;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static TValue? GetValueOrDefault<TKey, TValue>(this OrderedDictionary<TKey, TValue> map, TKey key) where TKey : notnull =>
        map.TryGetValue(key, out var value) ? value : default;
}
