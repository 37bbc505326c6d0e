namespace Songfeng.Game.Item;

/// <summary>
/// Things go from container to container as ids. Stacks of one kind merge; part of a stack goes as a thing of its own.
/// Lists are filled from their ends.
/// </summary>
public sealed partial class ItemModel
{
    public static bool CanMerge(ItemData a, ItemData b) =>
        a.InfoID == b.InfoID && a.Info is { } info && a.SelfMadeData == b.SelfMadeData
        && (!HasQuality(info) || a.GetBaseProperty(ItemProperty.Quality) == b.GetBaseProperty(ItemProperty.Quality))
        && (a.ContainPoison is { } poison ? b.ContainPoison is { } other && poison.IsSame(other) : b.ContainPoison is null);

    /// <summary>Nobody who looks at two plain things can tell one from the other, though they may be no stack.</summary>
    static bool AreAlike(ItemData a, ItemData b) =>
        CanMerge(a, b)
        && a.GetBaseProperty(ItemProperty.Value) == b.GetBaseProperty(ItemProperty.Value)
        && a.GetBaseProperty(ItemProperty.Durability) == b.GetBaseProperty(ItemProperty.Durability)
        && a.GetBaseProperty(ItemProperty.MaxDurability) == b.GetBaseProperty(ItemProperty.MaxDurability);

    /// <summary>What has something of its own is like no other.</summary>
    static bool IsPlain(ItemData item) => item is
    {
        RandomPropertyList: null or [], EnchaseList: null or [], CustomStringValues: null or { Count: 0 }, CustomIntValues: null or { Count: 0 },
    };

    /// <summary>The things in their order, those that are alike together.</summary>
    public static void GroupAlike(IEnumerable<ItemData> things, List<List<ItemData>> groups)
    {
        groups.Clear();
        var kinds = new Dictionary<string, List<List<ItemData>>>();
        foreach (var item in things)
        {
            if (!IsPlain(item))
            {
                groups.Add([item]);
                continue;
            }
            if (!kinds.TryGetValue(item.InfoID, out var kind))
                kinds[item.InfoID] = kind = [];
            var alike = kind.Find(group => AreAlike(group[0], item));
            if (alike is null)
            {
                kind.Add(alike = []);
                groups.Add(alike);
            }
            alike.Add(item);
        }
    }

    static bool CanMerge(ItemInfo info, int quality, ItemData stack) =>
        stack.InfoID == info.ID
        && stack is { ContainPoison: null, SelfMadeData: null }
        && (!HasQuality(info) || stack.GetBaseProperty(ItemProperty.Quality) == quality);

    internal static bool HasQuality(ItemInfo info) => info.Type is ItemType.Equipment or ItemType.Decoration;

    /// <summary>Puts a thing, or so many of a stack, into the storehouse. Money goes into the purse.</summary>
    public void AddInventoryItem(ItemData itemData, int amount)
    {
        if (Take(itemData, amount, showMsg: false) is not { } info)
            return;
        Move(itemData, info, amount, null, UserData.InventoryDict[info.Type]);
        InventoryChanged(info);
    }

    public void AddBackpackItem(ItemData itemData, int amount, bool showMsg)
    {
        if (amount == 0 || Take(itemData, amount, showMsg) is not { } info)
            return;
        if (showMsg)
            RecordModel.Gain("Things.PackGains", amount, GetUnitName(info), itemData.GetName());
        Move(itemData, info, amount, null, UserData.BackpackDict[info.Type]);
        BackpackChanged(info);
    }

    /// <summary>False, and nothing happens, if the party cannot carry it.</summary>
    public bool TryAddBackpackItem(ItemData? itemData, int amount, bool showMsg)
    {
        if (itemData?.Info is not { } info || amount == 0 || !items.ContainsKey(itemData.ID)
            || !info.CheckAttributes(ItemInfoAttributes.IsMoney) && CurrentBackpackLoad + amount * itemData.GetPracticalWeight() > MaxBackpackLoad)
            return false;
        AddBackpackItem(itemData, amount, showMsg);
        return true;
    }

    /// <summary>From one list of ids to another; nobody is told.</summary>
    public void MoveItem(ItemData? itemData, int amount, List<int>? fromList, List<int> toList)
    {
        if (itemData?.Info is { } info)
            Move(itemData, info, amount, fromList, toList);
    }

    public void MoveItemToInventory(ItemData? itemData, int amount) => MoveOwn(itemData, amount, UserData.BackpackDict, UserData.InventoryDict);

    public void MoveItemToBackpack(ItemData? itemData, int amount) => MoveOwn(itemData, amount, UserData.InventoryDict, UserData.BackpackDict);

    void MoveOwn(ItemData? itemData, int amount, OrderedDictionary<ItemType, List<int>> from, OrderedDictionary<ItemType, List<int>> to)
    {
        if (itemData?.Info is not { } info)
            return;
        Move(itemData, info, amount, from[info.Type], to[info.Type]);
        InventoryChanged(info);
        BackpackChanged(info);
    }

    /// <summary>It lies in the storehouse.</summary>
    public bool IsInInventory(ItemData item) => item.Info is { } info && UserData.InventoryDict[info.Type].Contains(item.ID);

    /// <summary>Holds out a thing. Out of the storehouse it is fetched first, and what isn't taken goes back there.</summary>
    public void HoldOut(ItemData item, int amount, Action<ItemData> offer)
    {
        if (!IsInInventory(item))
        {
            offer(item);
            return;
        }
        int before = GetBackpackItemAmount(item.InfoID, exceptPoisonedItem: false);
        var fetched = Fetch(item, amount);
        offer(fetched);
        if (GetItemDataByID(fetched.ID) is { } left)
            MoveItemToInventory(left, GetBackpackItemAmount(left.InfoID, exceptPoisonedItem: false) - before);
    }

    /// <summary>So many out of the storehouse into the bags. The answer is the stack in which they are now.</summary>
    ItemData Fetch(ItemData item, int amount)
    {
        MoveItemToBackpack(item, amount);
        var bag = UserData.BackpackDict[item.Info!.Type];
        return bag.Contains(item.ID)
            ? item
            : bag.Select(GetItemDataByID).OfType<ItemData>().Where(stack => CanMerge(item, stack)).MaxBy(static stack => stack.Amount)!;
    }

    /// <summary>Somebody else owns it now.</summary>
    /// <param name="atHome">It comes out of the storehouse instead of the party's bags.</param>
    public void HandOver(ItemData item, int amount, List<int> toList, bool atHome = false) => Exchange(item, amount, null, toList, atHome);

    public void Receive(ItemData item, int amount, List<int> fromList, bool atHome = false) => Exchange(item, amount, fromList, null, atHome);

    void Exchange(ItemData item, int amount, List<int>? from, List<int>? to, bool atHome)
    {
        var info = item.Info!;
        var own = GetOwnList(info.Type, inBackpack: !atHome);
        Move(item, info, amount, from ?? own, to ?? own);
        Changed(info, inBackpack: !atHome);
    }

    /// <summary>Everybody is told once, however much comes home. What somebody else waits for stays with the party.</summary>
    /// <param name="moveTaskItem">Also what a story needs.</param>
    public void MoveAllBackpackItemToInventory(bool moveTaskItem)
    {
        var resources = new HashSet<int>();
        foreach (var (type, list) in UserData.BackpackDict)
        {
            if (type == ItemType.Task && !moveTaskItem || list.Count == 0)
                continue;
            foreach (int id in list.ToArray().Reverse())
                if (GetItemDataByID(id) is { Info: { } info } item && Errands.CountPromised(info) == 0)
                {
                    Move(item, info, item.Amount, list, UserData.InventoryDict[type]);
                    resources.Add(info.GetProperty(ItemProperty.ResourceType));
                }
            EventDispatcher.Broadcast(Events.Inventory.OnInventoryChanged, (int)type);
            EventDispatcher.Broadcast(Events.Inventory.OnBackpackChanged, (int)type);
        }
        foreach (int resource in resources)
            if (resource > 0)
                EventDispatcher.Broadcast(Events.Main.UpdateResource, resource);
    }

    /// <summary>Money that is taken up goes into the purse; then there is nothing to put anywhere.</summary>
    ItemInfo? Take(ItemData item, int amount, bool showMsg)
    {
        if (item.Info is not { } info || !items.ContainsKey(item.ID))
            return null;
        if (!info.CheckAttributes(ItemInfoAttributes.IsMoney))
            return info;
        amount = Math.Min(amount, item.Amount);
        UseUp(item, amount);
        AddMoney(amount, showMsg);
        return null;
    }

    void Move(ItemData item, ItemInfo info, int amount, List<int>? from, List<int> to)
    {
        amount = Math.Min(amount, item.Amount);
        if (amount <= 0 || to.Contains(item.ID))
            return;
        for (int i = to.Count - 1; i >= 0 && amount > 0 && info.MaxStack > 1; i--)
            if (GetItemDataByID(to[i]) is not { } stack)
                to.RemoveAt(i);
            else if (CanMerge(item, stack) && Math.Min(info.MaxStack - stack.Amount, amount) is > 0 and var taken)
            {
                stack.Amount += taken;
                item.Amount -= taken;
                amount -= taken;
            }
        if (amount > 0)
        {
            var moved = item;
            if (amount < item.Amount)
            {
                item.Amount -= amount;
                moved = CloneItemData(item);
                moved.Amount = amount;
            }
            else
                from?.Remove(item.ID);
            Insert(to, moved);
        }
        else if (item.Amount == 0)
        {
            from?.Remove(item.ID);
            RemoveItem(item.ID);
        }
    }

    /// <summary>At its place in the order, behind its equals.</summary>
    internal void Insert(List<int> list, ItemData item)
    {
        int from = 0, to = list.Count;
        while (from < to)
        {
            int middle = (from + to) / 2;
            if (ItemSortByType(GetItemDataByID(list[middle]), item) > 0)
                to = middle;
            else
                from = middle + 1;
        }
        list.Insert(from, item.ID);
        StockChanged(item.InfoID);
    }

    /// <summary>The thing lies no longer in the storehouse or the bags: somebody wears it, or it stands in a room.</summary>
    internal void TakeOut(ItemData item)
    {
        var type = item.Info!.Type;
        if (UserData.InventoryDict[type].Remove(item.ID) || UserData.BackpackDict[type].Remove(item.ID))
            StockChanged(item.InfoID);
    }

    void Changed(ItemInfo info, bool inBackpack)
    {
        if (inBackpack)
            BackpackChanged(info);
        else
            InventoryChanged(info);
    }

    void InventoryChanged(ItemInfo info)
    {
        StockChanged(info.ID);
        CheckResourceChange(info);
        EventDispatcher.Broadcast(Events.Inventory.OnInventoryChanged, (int)info.Type);
    }

    static void BackpackChanged(ItemInfo info) => EventDispatcher.Broadcast(Events.Inventory.OnBackpackChanged, (int)info.Type);
}
