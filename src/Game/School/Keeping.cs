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

    /// <summary>So many can go: some days' meals stay, what people work with, what research waits for, and what somebody has been promised.</summary>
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
            float rations = (isAtHome ? KitchenModel.CountRations() : KitchenModel.CountPackedRations())
                - given.Where(one => meals.Contains(one.Item)).Sum(static one => one.Amount * one.Item.Info!.Ration)
                - DaysKept * eaters;
            spare = (int)(rations / item.Info!.Ration);
        }
        int wanted = (isAtHome ? Research.CountWanted(item.InfoID) + CountTools(item.InfoID) : 0)
            + (item.Info is { } info ? Errands.CountPromised(info) : 0);
        if (wanted > 0)
            spare = Math.Min(spare,
                (isAtHome ? Items.GetInventoryItemAmount(item.InfoID, exceptPoisonedItem: true) : Items.GetBackpackItemAmount(item.InfoID)) - wanted
                    - given.Where(one => one.Item.InfoID == item.InfoID && !one.Item.IsPoisoned()).Sum(static one => one.Amount));
        return Math.Max(0, spare);
    }

    /// <summary>
    /// So many of a tool stay in store that everybody has one who is sent to work that takes it, and the school one for whoever is sent next.
    /// </summary>
    static int CountTools(string tool)
    {
        var works = People.GameData.DispatchInfoMap.Where(work => work.Value.RequiredTool == tool).Select(static work => work.Key).ToArray();
        if (works.Length == 0)
            return 0;
        int hands = People.Members.Count(member => Schedules.GetScheduleData(member.ID) is { } timetable && Array.Exists(works, timetable.IsOn));
        return Math.Max(0, Math.Max(1, hands)
            - People.Members.Count(member => !member.IsLeader && member.GetEquipItem(EquipmentPosition.Tool)?.InfoID == tool));
    }
}
