namespace Songfeng.Game.Item;

/// <summary>What a party takes along to eat: enough until it is back from there, and as much is left for those who stay at home.</summary>
public sealed record Provisions(IReadOnlyCollection<int> Party, string MapID)
{
    /// <summary>Whoever goes somewhere has something to do there.</summary>
    const int MinutesThere = 240;

    /// <summary>All that these people can carry.</summary>
    public int MaxLoad => Party.Sum(static id => People.GetChrByID(id)?.GetCurrentValue(CharacterPropertyType.MaxLoad) ?? 0);

    /// <summary>Those at home also eat what is still to be cooked.</summary>
    float Spare => KitchenModel.CountAllRations() - CountFor(People.GetPlayerChrIDList().Count - Party.Count);

    /// <summary>The bags hold enough for the way there and back.</summary>
    public bool AreEnough => CountAppetites().TrueForAll(static appetite => appetite <= 0);

    /// <summary>The key of why there is nothing to pack; null if there is.</summary>
    public string? WhyNotPack => AreEnough ? "Things.FoodPacked" : KitchenModel.CountMeals() == 0 ? "Travel.WhatThen"
        : FindMeals(arePacked: false).All(meal => meal.Info!.Ration > Spare) ? "Things.HomeEats" : null;

    /// <summary>Puts meals out of the storehouse into the bags, the plainest first, as long as the party can carry them. The answer is how many.</summary>
    public int Pack()
    {
        int room = MaxLoad - Items.CurrentBackpackLoad;
        float spare = Spare;
        int packed = 0;
        var appetites = CountAppetites();
        foreach (var meal in FindMeals(arePacked: false).ToList())
        {
            float ration = meal.Info!.Ration;
            int weight = meal.GetPracticalWeight(), most = Math.Min(meal.Amount, Math.Min((int)(spare / ration), weight == 0 ? int.MaxValue : room / weight));
            int amount = Share(ration, most, appetites);
            if (amount == 0)
                continue;
            packed += amount;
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

    /// <summary>
    /// What each of them still lacks when the bags are empty, in rations for a day. Whoever sets out hungry eats more than the way is long, and
    /// whoever is full may stay longer.
    /// </summary>
    List<float> CountAppetites()
    {
        var appetites = Party.Select(People.GetChrByID).OfType<Character>()
            .Select(member => Math.Max(CountFor(1), People.CountAppetite(member, MinutesAway))).ToList();
        foreach (var meal in FindMeals(arePacked: true))
            Share(meal.Info!.Ration, meal.Amount - Errands.CountPromised(meal.Info), appetites);
        return appetites;
    }

    /// <summary>Each takes as many of these as he needs, and nobody half a one. The answer is how many they take.</summary>
    static int Share(float ration, int most, List<float> appetites)
    {
        int taken = 0;
        for (int i = 0; i < appetites.Count && taken < most; i++)
        {
            int helpings = Math.Clamp((int)MathF.Ceiling(appetites[i] / ration), 0, most - taken);
            appetites[i] -= helpings * ration;
            taken += helpings;
        }
        return taken;
    }

    /// <summary>The plainest first; nobody touches on the way what isn't to be had again.</summary>
    static IEnumerable<ItemData> FindMeals(bool arePacked) => KitchenModel.FindMeals(arePacked).Where(static meal => !Recipes.IsRarity(meal.Info!))
        .OrderBy(static meal => meal.Info!.Grade).ThenByDescending(static meal => meal.Amount);

    int MinutesAway => 2 * (Map.CountMinutes(Map.GameData.HomeMapID, MapID) ?? 0) + MinutesThere;

    /// <summary>In rations for a day.</summary>
    float CountFor(int eaters) => (float)eaters * MinutesAway / TimeModel.MinutesPerDay;
}
