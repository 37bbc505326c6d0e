namespace Songfeng.Game.Framework;

/// <summary>Names one event and fixes what its listeners are told. There is one key of each name.</summary>
public abstract class EventKeyBase
{
    static readonly Dictionary<string, EventKeyBase> all = [];

    private protected EventKeyBase(string name)
    {
        Name = name;
        lock (all)
            all.Add(name, this);
    }

    public string Name { get; }

    public override string ToString() => Name;

    internal static void ClearAll()
    {
        lock (all)
            foreach (var key in all.Values)
                key.Clear();
    }

    internal static int CountAll()
    {
        lock (all)
            return all.Values.Sum(static key => key.Count);
    }

    private protected abstract int Count { get; }

    private protected abstract void Clear();
}

/// <summary>A key with its listeners. A change makes a new list, so a running broadcast keeps the one it began with.</summary>
public abstract class EventKeyBase<TListener>(string name) : EventKeyBase(name) where TListener : Delegate
{
    internal TListener[] Listeners { get; private set; } = [];

    internal void Add(TListener listener) => Listeners = [.. Listeners, listener];

    internal void Remove(TListener listener)
    {
        int at = Array.LastIndexOf(Listeners, listener);
        if (at >= 0)
            Listeners = [.. Listeners[..at], .. Listeners[(at + 1)..]];
    }

    private protected override int Count => Listeners.Length;

    private protected override void Clear() => Listeners = [];
}

public sealed class EventKey(string name) : EventKeyBase<Action>(name);

public sealed class EventKey<A>(string name) : EventKeyBase<Action<A>>(name);

public sealed class EventKey<A, B>(string name) : EventKeyBase<Action<A, B>>(name);

public sealed class EventKey<A, B, C>(string name) : EventKeyBase<Action<A, B, C>>(name);
