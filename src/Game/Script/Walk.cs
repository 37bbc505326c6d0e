namespace Songfeng.Game.Script;

/// <summary>
/// Goes through a list so that the calls inside find the one that it is at. They may change the list meanwhile, and go
/// through another of the same kind: afterwards the outer one is where it was.
/// </summary>
public ref struct Walk<T>
{
    readonly Context context;
    readonly ContextArgType slot;
    readonly (bool, int, object?) outer;
    readonly ListPool<T>.Lent all;
    int at = -1;

    internal Walk(Context context, IEnumerable<T>? list, ContextArgType slot)
    {
        this.context = context;
        this.slot = slot;
        outer = context.Keep(slot);
        all = ListPool<T>.Lend();
        if (list is not null)
            all.AddRange(list);
    }

    public readonly T Current => all[at];

    public readonly Walk<T> GetEnumerator() => this;

    public bool MoveNext()
    {
        if (++at >= all.Count)
            return false;
        context.Set(slot, all[at]);
        return true;
    }

    public readonly void Dispose()
    {
        context.Restore(slot, outer);
        all.Dispose();
    }
}
