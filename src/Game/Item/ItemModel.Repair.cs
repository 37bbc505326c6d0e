using System.Runtime.InteropServices;

namespace Songfeng.Game.Item;

public sealed partial class ItemModel
{
    /// <summary>
    /// Brings what was saved in line with the tables of today: things that nobody knows any more are gone, the others lie
    /// in order under their type, and none in two places.
    /// </summary>
    public override void AfterLoadUserData()
    {
        foreach (var (id, item) in items)
            if (item.Info is null)
                items.Remove(id);
            else
                item.Renew();
        var seen = new HashSet<int>();
        int Compare(int a, int b) => ItemSortByType(items[a], items[b]);
        foreach (var container in (ReadOnlySpan<OrderedDictionary<ItemType, List<int>>>)[UserData.InventoryDict, UserData.BackpackDict])
        {
            var kept = container.Values.SelectMany(list => list).Where(id => items.ContainsKey(id) && seen.Add(id)).ToLookup(id => items[id].Info!.Type);
            foreach (var (type, list) in container)
            {
                list.Clear();
                list.AddRange(kept[type]);
                // Most often they still are in order, and that is soon seen.
                if (!list.Zip(list.Skip(1)).All(next => Compare(next.First, next.Second) <= 0))
                    list.Order(Comparer<int>.Create(Compare)).ToArray().CopyTo(CollectionsMarshal.AsSpan(list));
            }
        }
        StockChanged();
    }
}
