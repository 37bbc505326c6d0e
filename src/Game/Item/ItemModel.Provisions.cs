namespace Songfeng.Game.Item;

/// <summary>What people take along.</summary>
public sealed partial class ItemModel
{
    /// <summary>For so many days the party has enough to eat with it.</summary>
    public int CountDaysPacked(int eaters) => (int)(KitchenModel.CountPackedRations() / Math.Max(1, eaters));

    /// <summary>Does something with so many of things that are alike, stack by stack, as far as there still are any.</summary>
    public void Spread(IEnumerable<ItemData> alike, int amount, Action<ItemData, int> each)
    {
        foreach (var item in alike.ToList())
            if (items.ContainsKey(item.ID) && Math.Min(amount, item.Amount) is > 0 and var part)
            {
                amount -= part;
                each(item, part);
            }
    }
}
