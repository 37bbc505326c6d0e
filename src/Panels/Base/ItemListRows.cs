namespace Songfeng.Panels;

public static class ItemListRows
{
    /// <summary>A cell for each entry. Cells that are there already are filled anew, those left over are put away.</summary>
    public static void Show<T>(this ItemList list, IEnumerable<T> entries, Action<Part, T> fill)
    {
        int shown = 0;
        foreach (var entry in entries)
            fill(Part.Of(list.GetItemInList(shown++) ?? list.InstantiateItem()), entry);
        list.TrimItem(shown);
    }

    /// <summary>For any number of rows, of which only those have cells that can be seen. SetDynamicTotalCount says how many there are now.</summary>
    public static void Init<T>(this ItemList list, Func<IReadOnlyList<T>> rows, Action<Part, T> fill) => list.Init((cell, index) =>
    {
        var all = rows();
        // There may be fewer than when they were counted.
        if (index < all.Count)
            fill(Part.Of(cell), all[index]);
    });

    public static Part AddRow(this ItemList list) => Part.Of(list.InstantiateItem());

    public static Part Row(this ItemList list, int index) =>
        Part.Of(list.GetItemInList(index) ?? throw new ArgumentOutOfRangeException(nameof(index), $"{list.Node} has {list.Count} rows and no {index}."));
}
