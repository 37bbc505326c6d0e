namespace Songfeng.Playtest.Bench;

/// <summary>The things of a great school, from what was saved to the shelves.</summary>
sealed class LoadedItems() : Figure("items.load", "ms", 100)
{
    const int Things = 20_000;

    public override double Measure()
    {
        using var game = new StartedGame(Shown.Nowhere);
        Fill(Things);
        var save = SaveFiles.None;
        Items.SaveGame(save);
        return MedianTime(5, () =>
        {
            Items.LoadUserData(save);
            Items.AfterLoadUserData();
        });
    }

    /// <summary>A storehouse with so many full stacks and single things, the same number of each kind.</summary>
    public static void Fill(int things)
    {
        Items.LoadUserData(SaveFiles.None);
        var kinds = Items.ItemInfoMap.Values.Where(kind => !kind.CheckAttributes(ItemInfoAttributes.IsMoney)).ToArray();
        for (int i = 0; i < things; i++)
            Items.CreateItemInInventory(kinds[i % kinds.Length].ID, kinds[i % kinds.Length].MaxStack, i % 5, showLog: false);
    }
}

/// <summary>How many of one kind there are: work, recipes and panels ask all the time.</summary>
sealed class CountedItems() : Figure("items.count", "ns", 30)
{
    const int Questions = 1_000_000;

    public override double Measure()
    {
        using var game = new StartedGame(Shown.Nowhere);
        LoadedItems.Fill(5_000);
        int sum = 0;
        double start = OwnTime.Now;
        for (int i = 0; i < Questions; i++)
            sum += Items.GetInventoryItemAmount("wood", exceptPoisonedItem: i % 2 == 0);
        double each = (OwnTime.Now - start) * 1e6 / Questions;
        return sum != 0 ? each : throw new InvalidOperationException("There is no wood to count.");
    }
}
