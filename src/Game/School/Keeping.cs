namespace Songfeng.Game.School;

/// <summary>What the school lacks, and what it keeps back of its storehouse, and a party of its bags, when all of it is put out or sold at once.</summary>
public static class Keeping
{
    const int DaysKept = 5, DaysOfFood = 10;

    /// <summary>For whom nothing grows yet, there has to be food for a season.</summary>
    const int DaysWithoutField = TimeModel.DaysPerSeason;

    /// <summary>So much of each wood and stone stays for the next house.</summary>
    const int Heap = 100;

    /// <summary>
    /// What something at home stands still for, and nobody has bought yet: tools, seeds, medicine, what workshops and the cheapest research wait for.
    /// </summary>
    public static HashSet<ItemInfo> FindLacking()
    {
        var lacking = Tips.MissingTools.Concat(Farms.FindMissingSeeds()).Concat(Produce.FindMissing()).ToHashSet();
        lacking.UnionWith(Research.GetWaiting().Take(1).SelectMany(static next => next.Missing).Select(static missing => missing.Thing).OfType<ItemInfo>());
        if (Clinics.CountWithoutMedicine() > 0)
            lacking.UnionWith(Clinics.GameData.MedicineEffectValueMap.Keys.Select(static kind => Items.ItemInfoMap[kind]));
        lacking.RemoveWhere(static thing => Items.GetBackpackItemAmount(thing.ID) > 0);
        return lacking;
    }

    /// <summary>So many can go when all that a keeper takes is laid out at once. By hand the player gives what he likes.</summary>
    /// <param name="given">What lies on the balance already, and is still where it was.</param>
    /// <param name="keepsFinest">False: so many of its kind, whichever they are.</param>
    public static int CountSpare(ItemData item, IReadOnlyCollection<(ItemData Item, int Amount)> given, bool isAtHome = true, bool keepsFinest = true)
    {
        if (item.IsPoisoned() || item.Info is not { } kind)
            return int.MaxValue;
        int there = (isAtHome ? Items.GetInventoryItemAmount(kind.ID, exceptPoisonedItem: true) : Items.GetBackpackItemAmount(kind.ID))
            - given.Where(one => one.Item.InfoID == kind.ID && !one.Item.IsPoisoned()).Sum(static one => one.Amount);
        int spare = there - CountNeeded(item, kind, given, isAtHome, keepsFinest);
        if (KitchenModel.IsMeal(item))
            spare = Math.Min(spare, (int)(CountSpareRations(given, isAtHome) / kind.Ration));
        else if (isAtHome && KitchenModel.IsIngredient(kind))
            spare = Math.Min(spare, CountSpareFood(kind, spare, given));
        return Math.Max(0, spare);
    }

    /// <summary>
    /// Somebody has been promised it, may be hurt, or hasn't read it yet; and at home it is sown, built with, worked with or put on, or wanted
    /// for what is to be made or thought about next.
    /// </summary>
    static int CountNeeded(ItemData item, ItemInfo kind, IReadOnlyCollection<(ItemData Item, int Amount)> given, bool isAtHome, bool keepsFinest)
    {
        int unarmed = item.IsBroken ? 0 : CountUnarmed(kind, isAtHome);
        if (unarmed > 0 && !isAtHome)
            unarmed = Math.Max(0, unarmed - CountBetter(item, kind, given));
        int needed = unarmed + Errands.CountPromised(kind) + CountMedicine(kind, isAtHome)
            + (item.CheckCollectable() && !item.CheckCollected() ? 1 : 0);
        // Nobody has carried it so far to sell it at a loss.
        if (!isAtHome)
            return needed + Shops.CountBought(kind);
        // Nobody finds a stone twice for the sword that is worth it, or a page while there is somebody whom it would help.
        if (kind.CheckAttributes(ItemInfoAttributes.Enchase) || People.Members.Any(member => member.LearnsFrom(kind)))
            return int.MaxValue;
        if (unarmed == 0 && kind is { Type: ItemType.Equipment, SubType: not ItemKind.Tool }
            && People.Members.Any(member => Belongings.HasUseFor(member, item)))
            needed += 1 + (keepsFinest ? CountPlainer(item, given) : 0);
        if ((ResourceType)kind.GetProperty(ItemProperty.ResourceType) is ResourceType.Wood or ResourceType.Stone)
            needed += Heap;
        return needed + Research.CountWanted(kind.ID) + CountTools(kind.ID) + Farms.GetSeedReserve(kind.ID) + Produce.CountPlanned(kind.ID);
    }

    /// <summary>So many have nothing in their hands, and fight best with a weapon like this. Who is at home takes what lies there first.</summary>
    static int CountUnarmed(ItemInfo kind, bool isAtHome)
    {
        if (Character.PositionOf(kind) != EquipmentPosition.Weapon)
            return 0;
        var art = Outfitting.ArtOf(kind);
        var unarmed = People.Members.Where(member => member.LacksWeapon && member.GetArmedArt() == art).ToLookup(static member => member.IsInSchool);
        int waiting = unarmed[true].Count() - (isAtHome ? 0 : Items.GetInventoryItemAmount(kind.ID, exceptPoisonedItem: true));
        return unarmed[false].Count() + Math.Max(0, waiting);
    }

    /// <summary>So many weapons for the same art stay in the bags that are worth more: whoever has none takes one of them.</summary>
    static int CountBetter(ItemData item, ItemInfo kind, IReadOnlyCollection<(ItemData Item, int Amount)> given) =>
        Items.GetThings(inBackpack: true, ItemType.Equipment).Where(other => !other.IsBroken && other.InfoID != kind.ID
                && Character.PositionOf(other.Info!) == EquipmentPosition.Weapon && Outfitting.ArtOf(other.Info!) == Outfitting.ArtOf(kind)
                && (other.GetPracticalValue(), other.ID).CompareTo((item.GetPracticalValue(), item.ID)) > 0)
            .Sum(other => other.Amount - given.Where(one => one.Item == other).Sum(static one => one.Amount));

    /// <summary>So many of its kind stay at home that are worth less: none of them is kept in its place.</summary>
    static int CountPlainer(ItemData item, IReadOnlyCollection<(ItemData Item, int Amount)> given) =>
        Items.GetThings(inBackpack: false, ItemType.Equipment)
            .Where(other => other.InfoID == item.InfoID && !other.IsPoisoned() && other.GetPracticalValue() < item.GetPracticalValue())
            .Sum(other => other.Amount - given.Where(one => one.Item == other).Sum(static one => one.Amount));

    /// <summary>Of everything that heals there is one for everybody.</summary>
    static int CountMedicine(ItemInfo kind, bool isAtHome) =>
        kind.SubType is ItemKind.HealMedicine or ItemKind.Antidote || isAtHome && Clinics.GameData.MedicineEffectValueMap.ContainsKey(kind.ID)
            ? CountPeople(isAtHome) : 0;

    static int CountPeople(bool isAtHome) => (isAtHome ? People.GetPlayerChrIDList() : Map.DispatchedChrIDList).Count;

    static float CountSpareRations(IReadOnlyCollection<(ItemData Item, int Amount)> given, bool isAtHome) =>
        (isAtHome ? KitchenModel.CountRations() : KitchenModel.CountPackedRations()) - CountRations(given) - DaysKept * CountPeople(isAtHome);

    static float CountRations(IReadOnlyCollection<(ItemData Item, int Amount)> given) =>
        given.Where(static one => KitchenModel.IsMeal(one.Item)).Sum(static one => one.Amount * one.Item.Info!.Ration);

    /// <summary>So many of what is still to be cooked that without them, and without what is given already, there is food for some days.</summary>
    static int CountSpareFood(ItemInfo kind, int most, IReadOnlyCollection<(ItemData Item, int Amount)> given)
    {
        int people = CountPeople(isAtHome: true), unfed = Math.Max(0, people - FarmModel.CountFed());
        float needed = DaysOfFood * people + (DaysWithoutField - DaysOfFood) * unfed - KitchenModel.CountRations() + CountRations(given);
        int least = 0;
        while (least < most)
        {
            int middle = (least + most + 1) / 2;
            var gone = new Dictionary<string, int> { [kind.ID] = middle };
            foreach (var (item, amount) in given)
                gone[item.InfoID] = gone.GetValueOrDefault(item.InfoID) + amount;
            if (KitchenModel.CountCookableRations(gone) >= needed)
                least = middle;
            else
                most = middle - 1;
        }
        return least;
    }

    /// <summary>
    /// So many of a tool stay that everybody with a timetable has one: who cuts wood tomorrow isn't written down today, and another axe
    /// costs more than this one brings.
    /// </summary>
    static int CountTools(string tool) => People.GameData.DispatchInfoMap.Values.Any(work => work.RequiredTool == tool)
        ? People.Members.Count(member => !member.IsLeader && member.GetEquipItem(EquipmentPosition.Tool)?.InfoID != tool) : 0;
}
