namespace Songfeng.Game.Framework;

public static class Lists
{
    public static void AddOnce<T>(this List<T> list, T one)
    {
        if (!list.Contains(one))
            list.Add(one);
    }
}
