namespace Songfeng.Game.Item;

/// <summary>What a party takes along to eat: enough until it is back from there, and as much is left for those who stay at home.</summary>
public sealed record Provisions(IReadOnlyCollection<int> Party, string MapID)
{
    /// <summary>Whoever goes somewhere has something to do there.</summary>
    const int MinutesThere = 240;

    /// <summary>All that these people can carry.</summary>
    public int MaxLoad => Party.Sum(static id => People.GetChrByID(id)?.GetCurrentValue(CharacterPropertyType.MaxLoad) ?? 0);

    float Missing => CountFor(Party.Count) - KitchenModel.CountPackedRations();

    /// <summary>Those at home also eat what is still to be cooked.</summary>
    float Spare => KitchenModel.CountAllRations() - CountFor(People.GetPlayerChrIDList().Count - Party.Count);

    /// <summary>The bags hold enough for the way there and back.</summary>
    public bool AreEnough => Missing <= 0;

    /// <summary>The key of why there is nothing to pack; null if there is.</summary>
    public string? WhyNotPack => AreEnough ? "Things.FoodPacked" : KitchenModel.CountMeals() == 0 ? "Travel.WhatThen"
        : KitchenModel.FindMeals().All(meal => meal.Info!.Ration > Spare) ? "Things.HomeEats" : null;

    /// <summary>Puts meals out of the storehouse into the bags, the plainest first, as long as the party can carry them. The answer is how many.</summary>
    public int Pack()
    {
        int room = MaxLoad - Items.CurrentBackpackLoad;
        float missing = Missing, spare = Spare;
        int packed = 0;
        foreach (var meal in KitchenModel.FindMeals().OrderBy(static meal => meal.Info!.Grade).ThenByDescending(static meal => meal.Amount).ToList())
        {
            float ration = meal.Info!.Ration;
            int weight = meal.GetPracticalWeight(), enough = Math.Min((int)MathF.Ceiling(missing / ration), (int)(spare / ration));
            int amount = Math.Min(enough, Math.Min(meal.Amount, weight == 0 ? int.MaxValue : room / weight));
            if (amount <= 0)
                continue;
            packed += amount;
            missing -= amount * ration;
            spare -= amount * ration;
            room -= amount * weight;
            Items.MoveItemToBackpack(meal, amount);
        }
        return packed;
    }

    /// <summary>
    /// What has been promised to somebody there, lies in the storehouse and can be carried: how much of it, and to whom it goes. The tower's
    /// door waits for a key.
    /// </summary>
    public IEnumerable<(ItemInfo Thing, int Amount, string Name)> FindGifts()
    {
        int room = MaxLoad - Items.CurrentBackpackLoad;
        foreach (var promise in Errands.FindPromises())
            if (Entities.GetEntityData(promise.EntityID)?.LocationID == MapID
                && promise.Amount - Items.GetBackpackItemAmount(promise.ThingID) is > 0 and var missing
                && missing <= Items.GetInventoryItemAmount(promise.ThingID, exceptPoisonedItem: true)
                && Items.ItemInfoMap[promise.ThingID] is var thing
                && missing * thing.GetProperty(ItemProperty.Weight) is var weight && weight <= room)
            {
                room -= weight;
                yield return (thing, missing, promise.Name);
            }
        if (MapID == Tower.GameData.EntranceMapID && !Tower.HasKey && Items.GetInventoryItemAmount(Tower.GameData.KeyID) > 0)
            yield return (Items.ItemInfoMap[Tower.GameData.KeyID], 1, Texts.GetText("Tower.Door"));
    }

    public void PackGifts()
    {
        foreach (var (thing, amount, _) in FindGifts().ToList())
        {
            int left = amount;
            foreach (var item in Items.GetThings(inBackpack: false).FindAll(item => item.InfoID == thing.ID && !item.IsPoisoned()))
            {
                int taken = Math.Min(left, item.Amount);
                if (taken > 0)
                    Items.MoveItemToBackpack(item, taken);
                left -= taken;
            }
        }
    }

    /// <summary>In rations for a day.</summary>
    float CountFor(int eaters)
    {
        int away = 2 * (Map.CountMinutes(Map.GameData.HomeMapID, MapID) ?? 0) + MinutesThere;
        return (float)eaters * away / TimeModel.MinutesPerDay;
    }
}
