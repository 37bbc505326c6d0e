namespace Songfeng.Game.Item;

public enum ItemPoolType
{
    /// <summary>Every entry has its own chance.</summary>
    RandomEach = 0,

    /// <summary>At most one entry comes; chances are slices of one draw.</summary>
    RandomOne = 1,
}

public sealed record RandomItem([property: Names("ItemInfo")] string InfoID, int MinAmount, int MaxAmount, float Probability);

/// <summary>What somebody may carry, a chest may hold.</summary>
public sealed class ItemPool
{
    const int MostQuality = 4;

    public ItemPoolType PoolType;
    public bool CreateWhenDie;
    public List<RandomItem> ItemList = [];

    /// <summary>Adds the ids of what comes out.</summary>
    public void GenerateItem(List<int> itemList)
    {
        float slice = GameRandom.Value;
        foreach (var entry in ItemList)
            if (PoolType == ItemPoolType.RandomEach)
            {
                if (GameRandom.Value < entry.Probability)
                    Create(entry, itemList);
            }
            else if (slice <= entry.Probability)
            {
                Create(entry, itemList);
                return;
            }
            else
                slice -= entry.Probability;
    }

    static void Create(RandomItem entry, List<int> itemList)
    {
        int amount = GameRandom.Range(entry.MinAmount, entry.MaxAmount + 1);
        if (!Items.TryGetItemInfo(entry.InfoID, out var info))
            return;
        int quality = info.Type == ItemType.Equipment ? GameRandom.Range(0, MostQuality + 1) : 0;
        using var made = ListPool<ItemData>.Lend();
        Items.GenerateItemDataFromInfo(entry.InfoID, made, amount, quality);
        foreach (var item in made)
            itemList.Add(item.ID);
    }
}
