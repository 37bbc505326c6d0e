namespace Songfeng.Game.Item;

/// <summary>What people take along.</summary>
public sealed partial class ItemModel
{
    /// <summary>For so many days the party has enough to eat with it.</summary>
    public int CountDaysPacked(int eaters) => (int)(KitchenModel.CountPackedMeals() / (KitchenModel.MealsPerDay * Math.Max(1, eaters)));

    /// <summary>
    /// Puts meals out of the storehouse into the bags until these people have enough for so many days, the plainest first, as long as
    /// they can carry them. The answer is how many that were.
    /// </summary>
    public int PackMeals(IReadOnlyCollection<int> party, int days)
    {
        int room = party.Sum(static id => People.GetChrByID(id)?.GetCurrentValue(CharacterPropertyType.MaxLoad) ?? 0) - CurrentBackpackLoad;
        int missing = (int)MathF.Ceiling(days * KitchenModel.MealsPerDay * party.Count) - KitchenModel.CountPackedMeals(), packed = 0;
        foreach (var meal in KitchenModel.FindMeals().OrderBy(static meal => meal.Info!.Grade).ThenByDescending(static meal => meal.Amount).ToList())
        {
            int weight = meal.GetPracticalWeight(), amount = Math.Min(missing - packed, Math.Min(meal.Amount, weight == 0 ? int.MaxValue : room / weight));
            if (amount <= 0)
                continue;
            packed += amount;
            room -= amount * weight;
            MoveItemToBackpack(meal, amount);
        }
        return packed;
    }

    /// <summary>Does something with so many of things that are alike, stack by stack, as far as there still are any.</summary>
    public void Spread(IEnumerable<ItemData> alike, int amount, Action<ItemData, int> each)
    {
        foreach (var item in alike.ToList())
            if (items.ContainsKey(item.ID) && Math.Min(amount, item.Amount) is > 0 and var part)
            {
                amount -= part;
                each(item, part);
            }
    }
}
