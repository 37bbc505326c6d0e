namespace Songfeng.Game.School;

/// <summary>What is done to gear that there is already: it is mended for money, set with stones, and freed of them.</summary>
public sealed partial class SmithyModel
{
    /// <summary>
    /// Worn weapons and armour, and whatever is torn: those in store with those of members at home, or what the party carries and wears on
    /// its way.
    /// </summary>
    public static IEnumerable<ItemData> GetDamaged(bool onTheWay)
    {
        var wearers = onTheWay ? Find(Map.DispatchedChrIDList) : Find(People.GetPlayerChrIDList()).Where(static member => member.IsInSchool);
        return Stored(onTheWay).Where(static item => item.Info!.CheckAttributes(ItemInfoAttributes.IsWeapon) || IsArmour(item) || item.IsBroken)
            .Concat(wearers.SelectMany(static person => new[] { person.GetWeapon(), person.GetArmor() }).OfType<ItemData>())
            .Where(static item => item.CheckDamaged());
    }

    /// <summary>False, and nothing is mended, if the purse doesn't hold enough for all of it.</summary>
    public static bool Repair(IReadOnlyCollection<ItemData> gear)
    {
        int cost = gear.Sum(static item => item.CalcRepairCost());
        if (Items.Money < cost)
            return false;
        foreach (var item in gear)
        {
            item.SetProperty(ItemProperty.Durability, item.GetBaseProperty(ItemProperty.MaxDurability));
            if (item.Properties.Remove(ItemProperty.BrokenBy, out int owner))
                People.GetChrByID(owner)?.TakeBack(item);
        }
        Items.AddMoney(-cost, showMsg: true);
        EventDispatcher.Broadcast(Events.Inventory.OnInventoryChanged, (int)ItemType.Equipment);
        return true;
    }

    /// <summary>The best first: what has room for a stone, or weapons that have stones in them.</summary>
    public static List<ItemData> GetRefinable(bool hasStones)
    {
        var gear = Stored(onTheWay: false).Concat(Find(People.GetPlayerChrIDList()).Where(static member => member.Work is { Dispatch: not DispatchType.Travel })
            .SelectMany(static member => member.EquipMap.ToArray()).Select(Items.GetItemDataByID).OfType<ItemData>());
        var found = gear.Where(item => hasStones
            ? item.EnchaseList is { Count: > 0 } && item.Info!.CheckAttributes(ItemInfoAttributes.IsWeapon)
            : item.GetAvailableHoleCount() > 0).ToList();
        found.Sort(static (a, b) => ItemModel.ItemSortByType(b, a));
        return found;
    }

    /// <summary>What can be set into gear, the latest first.</summary>
    public static IEnumerable<ItemData> GetStones() =>
        Enum.GetValues<ItemType>().SelectMany(Items.GetInventoryList).Reverse().Select(Items.GetItemDataByID).OfType<ItemData>()
            .Where(static item => item.Info!.CheckAttributes(ItemInfoAttributes.Enchase));

    /// <summary>False if there is no room for it any more, or it is gone.</summary>
    public static bool Enchase(ItemData gear, ItemData stone)
    {
        if (gear.GetAvailableHoleCount() == 0 || Items.GetItemDataByID(gear.ID) is null || Items.GetItemDataByID(stone.ID) is null)
            return false;
        (gear.EnchaseList ??= []).Add(stone.InfoID);
        Items.ConsumeStack(stone.ID, 1);
        Refit(gear);
        return true;
    }

    public ItemInfo ReforgeMaterial => Items.ItemInfoMap[GameData.ReforgeMaterialID];

    public int GetReforgeCost(ItemData gear) => (gear.EnchaseList?.Count ?? 0) * GameData.ReforgeCostList[gear.Info!.Grade];

    /// <summary>Takes all stones out; they don't survive it. False if there is too little to do it with.</summary>
    public bool Reforge(ItemData gear)
    {
        int cost = GetReforgeCost(gear);
        if (cost == 0 || Items.GetInventoryItemAmount(GameData.ReforgeMaterialID) < cost)
            return false;
        Items.ConsumeInventoryItemByInfoID(GameData.ReforgeMaterialID, cost, exceptPoisoned: false);
        gear.EnchaseList = null;
        RecordModel.Say(RecordType.School, "Enchase.Freed", gear.GetName());
        Refit(gear);
        return true;
    }

    /// <summary>Whoever wears it feels the change at once.</summary>
    static void Refit(ItemData gear)
    {
        if (People.GetChrByID(gear.GetBaseProperty(ItemProperty.WearerID)) is { } wearer)
            CharacterStatUtility.UpdateAllStat(wearer);
        EventDispatcher.Broadcast(Events.Inventory.OnInventoryChanged, (int)ItemType.Equipment);
    }

    static bool IsArmour(ItemData item) =>
        Items.GetEquipmentTypeInfo(item.GetBaseProperty(ItemProperty.EquipType))?.EquipPos == (int)EquipmentPosition.Armor;

    static IEnumerable<ItemData> Stored(bool onTheWay) =>
        (onTheWay ? Items.GetBackpackList(ItemType.Equipment) : Items.GetInventoryList(ItemType.Equipment))
            .AsEnumerable().Reverse().Select(Items.GetItemDataByID).OfType<ItemData>();

    static IEnumerable<Character> Find(List<int> people) => people.Select(People.GetChrByID).OfType<Character>();
}
