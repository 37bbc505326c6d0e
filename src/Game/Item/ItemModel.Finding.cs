namespace Songfeng.Game.Item;

public sealed partial class ItemModel
{
    /// <summary>What lies in the storehouse or in the bags, best first: all of it, or only one type.</summary>
    public List<ItemData> GetThings(bool inBackpack, ItemType? only = null)
    {
        var found = new List<ItemData>();
        foreach (var type in SortedItemTypes.Select(static kind => (ItemType)kind.ID))
            if (only is null || type == only)
                found.AddRange(GetOwnList(type, inBackpack).AsEnumerable().Reverse().Select(GetItemDataByID).OfType<ItemData>());
        return found;
    }

    public bool IsNothingPacked => UserData.BackpackDict.Values.All(static list => list.Count == 0);

    /// <summary>How many of a kind lie in the storehouse.</summary>
    public int GetInventoryItemAmount(string infoID, bool exceptPoisonedItem = false)
    {
        if (!stock.TryGetValue(infoID, out var counted))
            stock[infoID] = counted = TryGetItemInfo(infoID, out var info) ? Count(info, UserData.InventoryDict[info.Type]) : default;
        return exceptPoisonedItem ? counted.Clean : counted.All;
    }

    /// <summary>What the storehouse lacks of a price, and how much of each; without a thing if it is money.</summary>
    public IEnumerable<(ItemInfo? Thing, string Name, int Amount)> FindMissing(IEnumerable<KeyValuePair<string, int>> things, int money)
    {
        foreach (var (id, amount) in things)
            if (amount - GetInventoryItemAmount(id, exceptPoisonedItem: true) is > 0 and var missing)
                yield return (ItemInfoMap[id], ItemInfoMap[id].GetName(), missing);
        if (money > Money)
            yield return (null, GetMoneyName(), money - Money);
    }

    public int GetBackpackItemAmount(string infoID, bool exceptPoisonedItem = false)
    {
        if (!TryGetItemInfo(infoID, out var info))
            return 0;
        var counted = Count(info, UserData.BackpackDict[info.Type]);
        return exceptPoisonedItem ? counted.Clean : counted.All;
    }

    public int GetAmountBySubType(ItemKind subType, bool inBackpack) => GetItemsBySubType(subType, inBackpack).Sum(static item => item.Amount);

    public ItemData? GetBestBySubType(ItemKind subType, bool inBackpack) =>
        GetItemsBySubType(subType, inBackpack).FirstOrDefault(item => IsForAnybody(item, inBackpack));

    /// <summary>Nobody takes unasked what is poisoned, promised to somebody, or not to be had again.</summary>
    public bool IsForAnybody(ItemData item, bool inBackpack) => item.Info is { } info && !item.IsPoisoned() && !Recipes.IsRarity(info)
        && GetBackpackItemAmount(info.ID, exceptPoisonedItem: true) + (inBackpack ? 0 : GetInventoryItemAmount(info.ID, exceptPoisonedItem: true))
            > Errands.CountPromised(info);

    /// <summary>What the party can best do without, and hasn't promised to anybody.</summary>
    public ItemData? GetCheapestBySubType(ItemKind subType) => GetItemsBySubType(subType, inBackpack: true)
        .Where(item => GetBackpackItemAmount(item.InfoID) > Errands.CountPromised(item.Info!)).MinBy(static item => item.GetPracticalValue());

    /// <summary>Best first.</summary>
    IEnumerable<ItemData> GetItemsBySubType(ItemKind subType, bool inBackpack)
    {
        if (GetSubItemTypeInfo(subType) is not { } sub)
            yield break;
        var list = GetOwnList((ItemType)sub.ParentType, inBackpack);
        for (int i = list.Count - 1; i >= 0; i--)
            if (GetItemDataByID(list[i]) is { } item && item.Info?.SubType == subType)
                yield return item;
    }

    /// <summary>In the order in which they are shown.</summary>
    public IEnumerable<ItemTypeInfo> SortedItemTypes => GameData.ItemTypeInfoList.OrderByDescending(type => type.SortID);

    /// <summary>The order of every list: type, grade, subtype, kind, quality, value.</summary>
    public static int ItemSortByType(ItemData? a, ItemData? b)
    {
        if (a?.Info is not { } one)
            return 1;
        if (b?.Info is not { } other)
            return -1;
        int order = CompareKinds(one, other);
        return order != 0 ? order
            : a.GetBaseProperty(ItemProperty.Quality).CompareTo(b.GetBaseProperty(ItemProperty.Quality)) is not 0 and var quality ? quality
            : a.GetPracticalValue().CompareTo(b.GetPracticalValue());
    }

    static int CompareKinds(ItemInfo a, ItemInfo b)
    {
        int order = a.Type - b.Type;
        if (order == 0)
            order = a.Grade.CompareTo(b.Grade);
        if (order == 0)
            order = a.SubType - b.SubType;
        return order == 0 && a != b ? NaturalOrder.Comparer.Compare(a.ID, b.ID) : order;
    }

    /// <summary>How much the school has of what the top of the screen shows.</summary>
    public int GetResourceCount(ResourceType resourceType)
    {
        if (resourceType == ResourceType.Money)
            return Money;
        if (resources.TryGetValue(resourceType, out int sum))
            return sum;
        foreach (var item in GetResourceItems(resourceType))
            sum += item.Amount;
        return resources[resourceType] = sum;
    }

    /// <summary>Nobody counts on what is poisoned.</summary>
    public IEnumerable<ItemData> GetResourceItems(ResourceType resourceType)
    {
        foreach (var list in UserData.InventoryDict.Values)
            foreach (int id in list)
                if (GetItemDataByID(id) is { Info: { } info } item && info.GetProperty(ItemProperty.ResourceType) == (int)resourceType && !item.IsPoisoned())
                    yield return item;
    }

    static void CheckResourceChange(ItemInfo info)
    {
        if (info.GetProperty(ItemProperty.ResourceType) is > 0 and var resource)
            EventDispatcher.Broadcast(Events.Main.UpdateResource, resource);
    }

    public string GetUnitName(ItemInfo info) =>
        GameData.ItemUnitInfos.ElementAtOrDefault(info.GetProperty(ItemProperty.ItemUnit)) is { } unit ? Texts.GetText(unit.NameID) : "";

    /// <summary>两把铁剑</summary>
    public string GetItemNameWithUnitByInfo(ItemInfo info, int amount) => WithUnit(info, amount, info.GetName());

    public string GetItemNameWithUnitByData(ItemData? item, int amount) => item?.Info is { } info ? WithUnit(info, amount, item.GetName()) : "";

    public ItemQualityInfo GetQualityInfo(int quality) => GameData.QualityInfos[Math.Clamp(quality, 0, GameData.QualityInfos.Count - 1)];

    public ItemTypeInfo? GetItemTypeInfo(ItemType type) => GameData.ItemTypeInfoList.Find(t => t.ID == (int)type);

    public SubItemTypeInfo? GetSubItemTypeInfo(ItemKind type) => GameData.SubItemTypeInfoMap.GetValueOrDefault(type);

    public EquipmentTypeInfo? GetEquipmentTypeInfo(int equipType) =>
        (uint)equipType < GameData.EquipmentTypeInfos.Count ? GameData.EquipmentTypeInfos[equipType] : null;

    public string GetEquipmentPositionName(EquipmentPosition position) => Texts.GetText(GameData.EquipmentPositionInfos[(int)position].NameID);

    public string GetPropertyName(ItemProperty property) =>
        GameData.PropertyNameMap.TryGetValue(property, out string? text) ? Texts.GetText(text) : "";

    internal string WithUnit(ItemInfo info, int amount, string name) =>
        Texts.GetChineseAmount(amount) + GetUnitName(info) + name;

    internal (int All, int Clean) Count(ItemInfo info, List<int> list)
    {
        int all = 0, clean = 0;
        foreach (int id in list)
            if (GetItemDataByID(id) is { } item && item.InfoID == info.ID)
            {
                all += item.Amount;
                clean += item.IsPoisoned() ? 0 : item.Amount;
            }
        return (all, clean);
    }
}
