namespace Songfeng.Game.Framework;

/// <summary>
/// Tells listeners at once, on the caller's stack, in the order in which they were added. Models tell panels what has
/// changed only through here. An error of a model that listens ends the broadcast and reaches whoever raised the event; one of a panel
/// keeps nobody from finishing what he has begun.
/// </summary>
public static class EventDispatcher
{
    static bool isAside;

    /// <summary>A listener that is added twice is called twice. One added during a broadcast waits for the next.</summary>
    public static void AddListener<TListener>(EventKeyBase<TListener> key, TListener listener) where TListener : Delegate =>
        key.Add(listener);

    /// <summary>Takes away one equal listener. A broadcast that is under way still calls it.</summary>
    public static void RemoveListener<TListener>(EventKeyBase<TListener> key, TListener listener) where TListener : Delegate =>
        key.Remove(listener);

    /// <summary>Nobody hears what is told meanwhile.</summary>
    public static void Aside(Action what)
    {
        bool outer = isAside;
        isAside = true;
        try
        {
            what();
        }
        finally
        {
            isAside = outer;
        }
    }

    /// <summary>So many times anything has been told since the start: if it is the same, nothing has happened.</summary>
    public static long Told { get; private set; }

    public static void Broadcast(EventKey key)
    {
        foreach (var listener in Tell(key))
            try
            {
                listener();
            }
            catch (Exception e) when (IsOutside(listener))
            {
                Guard.Tell(listener, e);
            }
    }

    public static void Broadcast<A>(EventKey<A> key, A a)
    {
        foreach (var listener in Tell(key))
            try
            {
                listener(a);
            }
            catch (Exception e) when (IsOutside(listener))
            {
                Guard.Tell(listener, e);
            }
    }

    public static void Broadcast<A, B>(EventKey<A, B> key, A a, B b)
    {
        foreach (var listener in Tell(key))
            try
            {
                listener(a, b);
            }
            catch (Exception e) when (IsOutside(listener))
            {
                Guard.Tell(listener, e);
            }
    }

    public static void Broadcast<A, B, C>(EventKey<A, B, C> key, A a, B b, C c)
    {
        foreach (var listener in Tell(key))
            try
            {
                listener(a, b, c);
            }
            catch (Exception e) when (IsOutside(listener))
            {
                Guard.Tell(listener, e);
            }
    }

    /// <summary>The same for what nobody may stop: a listener that fails keeps neither the caller nor those behind it from going on.</summary>
    public static void BroadcastToEach(EventKey key)
    {
        foreach (var listener in Tell(key))
            Guard.Call(listener);
    }

    /// <summary>It only shows or watches the game, which goes on without it.</summary>
    static bool IsOutside(Delegate listener) => listener.Method.Module != typeof(EventDispatcher).Module;

    static TListener[] Tell<TListener>(EventKeyBase<TListener> key) where TListener : Delegate
    {
        if (isAside)
            return [];
        Told++;
        return key.Listeners;
    }

    /// <summary>How many listeners there are for all events together.</summary>
    public static int ListenerCount => EventKeyBase.CountAll();

    /// <summary>Forgets every listener, when everything that could listen is gone.</summary>
    public static void Cleanup() => EventKeyBase.ClearAll();
}
