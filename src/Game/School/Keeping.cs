namespace Songfeng.Game.School;

/// <summary>What the school lacks, and what it keeps back of its storehouse, and a party of its bags, when all of it is put out or sold at once.</summary>
public static class Keeping
{
    const int DaysKept = 5;

    /// <summary>What something at home stands still for, and nobody has bought yet: tools, seeds, medicine, and things for the cheapest research.</summary>
    public static HashSet<ItemInfo> FindLacking()
    {
        var lacking = Tips.MissingTools.Concat(Farms.FindMissingSeeds()).ToHashSet();
        lacking.UnionWith(Research.GetWaiting().Take(1).SelectMany(static next => next.Missing).Select(static missing => missing.Thing).OfType<ItemInfo>());
        if (Clinics.CountWithoutMedicine() > 0)
            lacking.UnionWith(Clinics.GameData.MedicineEffectValueMap.Keys.Select(static kind => Items.ItemInfoMap[kind]));
        lacking.RemoveWhere(static thing => Items.GetBackpackItemAmount(thing.ID) > 0);
        return lacking;
    }

    /// <summary>So many can go: some days' meals stay, what research waits for, and what somebody has been promised.</summary>
    /// <param name="given">What lies on the balance already, and is still where it was.</param>
    public static int CountSpare(ItemData item, IReadOnlyCollection<(ItemData Item, int Amount)> given, bool isAtHome = true)
    {
        if (item.IsPoisoned())
            return int.MaxValue;
        int spare = int.MaxValue;
        var meals = KitchenModel.FindMeals(arePacked: !isAtHome).ToHashSet();
        if (meals.Contains(item))
        {
            int eaters = (isAtHome ? People.GetPlayerChrIDList() : Map.DispatchedChrIDList).Count;
            spare = (isAtHome ? KitchenModel.CountMeals() : KitchenModel.CountPackedMeals())
                - given.Where(one => meals.Contains(one.Item)).Sum(static one => one.Amount)
                - (int)MathF.Ceiling(DaysKept * KitchenModel.MealsPerDay * eaters);
        }
        int wanted = (isAtHome ? Research.CountWanted(item.InfoID) : 0) + (item.Info is { } info ? Errands.CountPromised(info) : 0);
        if (wanted > 0)
            spare = Math.Min(spare,
                (isAtHome ? Items.GetInventoryItemAmount(item.InfoID, exceptPoisonedItem: true) : Items.GetBackpackItemAmount(item.InfoID)) - wanted
                    - given.Where(one => one.Item.InfoID == item.InfoID && !one.Item.IsPoisoned()).Sum(static one => one.Amount));
        return Math.Max(0, spare);
    }
}
