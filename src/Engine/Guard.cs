namespace Songfeng.Engine;

/// <summary>Whoever fails keeps nobody else from going on: it is logged, once for each place, and the next one has his turn.</summary>
public static class Guard
{
    /// <summary>Calls all who are in it, if anybody is.</summary>
    public static void Call(Action? all)
    {
        foreach (var one in Delegate.EnumerateInvocationList(all))
            try
            {
                one();
            }
            catch (Exception e)
            {
                Tell(one, e);
            }
    }

    /// <summary>The same for those who are told something. What a lambda needs comes this way, too, so that it is made only once.</summary>
    public static void Call<T>(Action<T>? all, T what)
    {
        foreach (var one in Delegate.EnumerateInvocationList(all))
            try
            {
                one(what);
            }
            catch (Exception e)
            {
                Tell(one, e);
            }
    }

    /// <summary>For whoever gets over only some of what can fail.</summary>
    public static void Tell(Delegate failed, Exception e) => Log.ErrorOnce($"{failed.Method.DeclaringType?.Name}.{failed.Method.Name} failed", e);
}
