namespace Songfeng.Game.Item;

/// <summary>Things are used up or lost, those at the end of a list first.</summary>
partial class ItemModel
{
    public void ConsumeInventoryItemByInfoID(string itemInfoID, int amount, bool exceptPoisoned) =>
        Consume(itemInfoID, amount, exceptPoisoned, showMsg: false, inBackpack: false);

    /// <summary>Something that happens costs so many, or all that there are. The player reads how many.</summary>
    public void LoseFromInventory(string itemInfoID, int amount, bool exceptPoisoned) =>
        Consume(itemInfoID, amount, exceptPoisoned, showMsg: true, inBackpack: false);

    public void ConsumeBackpackItemByInfoID(string itemInfoID, int amount, bool exceptPoisoned, bool showMsg) =>
        Consume(itemInfoID, amount, exceptPoisoned, showMsg, inBackpack: true);

    void Consume(string itemInfoID, int amount, bool exceptPoisoned, bool showMsg, bool inBackpack)
    {
        if (amount <= 0 || !TryGetItemInfo(itemInfoID, out var info))
            return;
        if (info.CheckAttributes(ItemInfoAttributes.IsMoney))
        {
            AddMoney(-amount, showMsg);
            return;
        }
        var list = GetOwnList(info.Type, inBackpack);
        if (showMsg)
        {
            var (all, clean) = Count(info, list);
            TellLoss(info, Math.Min(amount, exceptPoisoned ? clean : all), info.GetName(), inBackpack);
        }
        Consume(info, amount, exceptPoisoned, list);
        Changed(info, inBackpack);
    }

    /// <summary>So many of a stack are used up, in the storehouse or in the bags.</summary>
    public void ConsumeStack(int itemDataID, int amount, bool showMsg = false)
    {
        if (amount <= 0 || GetItemDataByID(itemDataID) is not { Info: { } info } item)
            return;
        bool isPacked = UserData.BackpackDict[info.Type].Contains(itemDataID);
        if (showMsg)
            TellLoss(info, Math.Min(amount, item.Amount), item.GetName(), isPacked);
        UseUp(item, amount);
        Changed(info, isPacked);
    }

    /// <summary>Takes so many things of a subtype, or all that there are: the best first.</summary>
    public void ConsumeBySubType(ItemKind subType, int amount, bool fromBackpack)
    {
        foreach (var item in GetItemsBySubType(subType, fromBackpack).ToArray())
        {
            int taken = Math.Min(amount, item.Amount);
            amount -= taken;
            ConsumeStack(item.ID, taken);
        }
    }

    /// <summary>What is in the bags only matters to those who are on their way.</summary>
    void TellLoss(ItemInfo info, int amount, string name, bool inBackpack)
    {
        if (amount > 0 && (!inBackpack || Map.IsTraveling))
            RecordModel.Gain(inBackpack ? "Things.PackLoses" : "Things.StoreLoses", amount, GetUnitName(info), name);
    }

    /// <summary>One of a stack in the storehouse, as a thing of its own that lies nowhere.</summary>
    public ItemData TakeOne(ItemData stack)
    {
        var one = CloneItemData(stack);
        one.Amount = 1;
        ConsumeStack(stack.ID, 1);
        return one;
    }

    /// <summary>Deletes a thing. Whoever wears it loses it when the minute is over.</summary>
    public void RemoveItem(int itemDataID)
    {
        if (!items.Remove(itemDataID, out var item))
            return;
        StockChanged(item.InfoID);
        if (item.GetBaseProperty(ItemProperty.WearerID) is > 0 and var wearer)
            removedWorn.Add((wearer, itemDataID));
        if (item.Info is not { } info)
            return;
        if (UserData.BackpackDict[info.Type].Remove(itemDataID))
            BackpackChanged(info);
        if (UserData.InventoryDict[info.Type].Remove(itemDataID))
            InventoryChanged(info);
    }

    internal void Consume(ItemInfo info, int amount, bool exceptPoisoned, List<int> list)
    {
        for (int i = list.Count - 1; i >= 0 && amount > 0; i--)
        {
            if (GetItemDataByID(list[i]) is not { } stack)
            {
                list.RemoveAt(i);
                continue;
            }
            if (stack.InfoID != info.ID || exceptPoisoned && stack.IsPoisoned())
                continue;
            int taken = Math.Min(stack.Amount, amount);
            amount -= taken;
            stack.Amount -= taken;
            if (stack.Amount > 0)
                continue;
            list.RemoveAt(i);
            RemoveItem(stack.ID);
        }
    }

    void UseUp(ItemData item, int amount)
    {
        item.Amount -= amount;
        if (item.Amount < 1)
            RemoveItem(item.ID);
    }
}
