using System.Diagnostics.CodeAnalysis;

namespace Songfeng.Engine;

/// <summary>What takes long to make and is wanted again soon. When there are enough, the one that was longest unused makes room.</summary>
public sealed class RecentlyUsed<TKey, T>(int most) where TKey : notnull where T : class, IDisposable
{
    readonly Dictionary<TKey, Entry> kept = [];
    long used;

    sealed record Entry(T Made)
    {
        public long Used { get; set; }
    }

    public bool TryGet(TKey key, [NotNullWhen(true)] out T? made)
    {
        made = null;
        if (!kept.TryGetValue(key, out var entry))
            return false;
        entry.Used = ++used;
        made = entry.Made;
        return true;
    }

    public void Add(TKey key, T made)
    {
        if (kept.Count == most)
            DropLongestUnused();
        kept.Add(key, new(made) { Used = ++used });
    }

    void DropLongestUnused()
    {
        var oldest = kept.First();
        foreach (var one in kept)
            if (one.Value.Used < oldest.Value.Used)
                oldest = one;
        kept.Remove(oldest.Key);
        oldest.Value.Made.Dispose();
    }
}
