namespace Songfeng.Game.Framework;

/// <summary>Lists to borrow on hot paths: <c>using var found = ListPool&lt;int&gt;.Lend();</c> goes back at the end of its block. Main thread only.</summary>
public static class ListPool<T>
{
    const int Most = 20;

    static readonly Stack<Lent> idle = [];

    public static Lent Lend()
    {
        var list = idle.TryPop(out var free) ? free : new();
        list.IsLent = true;
        return list;
    }

    public sealed class Lent : List<T>, IDisposable
    {
        internal bool IsLent;

        public void Dispose()
        {
            if (!IsLent)
                return;
            IsLent = false;
            Clear();
            if (idle.Count < Most)
                idle.Push(this);
        }
    }
}
