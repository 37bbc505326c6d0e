namespace Songfeng.Game.Framework;

/// <summary>Lists to borrow on hot paths. Main thread only.</summary>
public static class ListPool<T>
{
    const int Most = 20;

    static readonly Stack<List<T>> idle = [];

    public static List<T> Get() => idle.TryPop(out var list) ? list : [];

    public static void Recycle(List<T> list)
    {
        list.Clear();
        if (idle.Count < Most)
            idle.Push(list);
    }
}
