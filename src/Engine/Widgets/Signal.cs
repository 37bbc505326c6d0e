namespace Songfeng.Engine;

/// <summary>
/// Who wants to hear of something. Lasting listeners belong to the widget as it was made; the others come while it is used
/// and can be removed together.
/// </summary>
public abstract class Listeners<T> where T : Delegate
{
    // Replaced, never changed: a listener may add and remove others while it is called.
    T[] lasting = [], passing = [];

    public void Add(T listener) => passing = [.. passing, listener];

    /// <summary>Removes all but the lasting ones.</summary>
    public void Clear() => passing = [];

    /// <summary>The only listener from now on beside the lasting ones; null for none.</summary>
    public void Set(T? listener) => passing = listener is null ? [] : [listener];

    public void AddLasting(T listener) => lasting = [.. lasting, listener];

    protected void CopyTo(Listeners<T> copy, CopyMap map) => copy.lasting = Array.ConvertAll(lasting, l =>
        l.Target is Component owner && map.Of(owner) is var twin && twin != owner ? l.Method.CreateDelegate<T>(twin) : l);

    protected void Call<TValue>(TValue value, Action<T, TValue> call)
    {
        foreach (var listener in lasting)
            Try(listener);
        foreach (var listener in passing)
            Try(listener);

        void Try(T listener)
        {
            try
            {
                call(listener, value);
            }
            catch (Exception e)
            {
                Log.Error($"{listener.Method.DeclaringType?.Name}.{listener.Method.Name} failed", e);
            }
        }
    }
}

/// <summary>Something happened.</summary>
public sealed class Signal : Listeners<Action>
{
    public void Raise() => Call(0, static (listener, _) => listener());

    /// <summary>For the copy of a widget: lasting listeners inside the copied nodes are found again in the copy.</summary>
    public Signal Copy(CopyMap map)
    {
        var copy = new Signal();
        CopyTo(copy, map);
        return copy;
    }
}

/// <summary>Something has another value. Code may raise it by itself.</summary>
public sealed class Signal<T> : Listeners<Action<T>>
{
    public void Raise(T value) => Call(value, static (listener, value) => listener(value));

    public Signal<T> Copy(CopyMap map)
    {
        var copy = new Signal<T>();
        CopyTo(copy, map);
        return copy;
    }
}
