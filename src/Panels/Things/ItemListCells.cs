namespace Songfeng.Panels;

public static class ItemListCells
{
    /// <summary>A cell for each entry. Cells that are there already are filled anew, those left over are put away.</summary>
    public static void Show<T>(this ItemList list, IEnumerable<T> entries, Action<TransformContainer, T> fill)
    {
        int shown = 0;
        foreach (var entry in entries)
            fill(TransformContainer.Of(list.GetItemInList(shown++) ?? list.InstantiateItem()), entry);
        list.TrimItem(shown);
    }
}
