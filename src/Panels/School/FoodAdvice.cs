namespace Songfeng.Panels;

/// <summary>What helps when there is little to eat: first where food is to be had, last how it is counted.</summary>
public static class FoodAdvice
{
    /// <summary>With less money nobody is sent to buy rice.</summary>
    const int SomeRice = 40;

    static int Mouths => People.GetPlayerChrIDList().Count;

    public static IEnumerable<string> Tell()
    {
        yield return TellWhereFoodIs();
        if (CountPacked() is > 0 and var packed)
            yield return Texts.FormatTextID("Tip.FoodPacked", packed);
        if (ListCookable() is { Length: > 0 } dishes)
            yield return Texts.FormatTextID("Tip.FoodCookable", dishes);
        yield return Farms.FindNextHarvest() is var (crop, days)
            ? Texts.FormatTextID(days == 0 ? "Tip.FoodRipe" : "Tip.FoodGrows", Items.ItemInfoMap[crop.Info.ItemInfoID].GetName(), days)
            : Texts.GetText("Tip.FoodNotSown");
        if (Mouths > FarmModel.CountFed())
            yield return TellFarms();
        if (MoneyAdvice.TellGoods("Tip.FoodSell") is { } goods)
            yield return goods;
        yield return Texts.FormatTextID("Tip.FoodCounted", Mouths);
        if (Farms.CountKeptSeeds() is > 0 and var kept)
            yield return Texts.FormatTextID("Tip.SeedsKept", kept);
    }

    /// <summary>How many the farms feed, and how many mouths there are; and what another farm takes.</summary>
    public static string TellFarms() => Texts.FormatTextID("Tip.FoodFields", Mouths, Buildings.GetBuildingCount(BuildingType.Farm), FarmModel.CountFed(),
        Buildings.GetLack(Buildings.GetBuildingInfoByID(BuildingType.Farm)!) ?? Texts.GetText("Tip.FoodOneMoreField"));

    /// <summary>So many can be fed for a day with what the party brings home.</summary>
    static int CountPacked() => (int)Items.GetThings(inBackpack: true).Sum(static item => item.Amount * KitchenModel.CountRationsOf(item.InfoID));

    /// <summary>The dishes of which most can be made.</summary>
    static string ListCookable() => string.Join('、', KitchenModel.FindCookable().OrderByDescending(static dish => dish.Meals).Take(2)
        .Select(static dish => Texts.FormatTextID("Tip.FoodDish", Items.ItemInfoMap[dish.Dish.ItemInfoID].GetName(), dish.Meals)));

    /// <summary>Whoever can't pay for rice finds what another farm is built of under what lies about.</summary>
    static string TellWhereFoodIs() => Mouths > 1 && Items.Money < SomeRice
        && Obstacles.GetAllObstacles().Select(static lies => (Lies: lies, Things: ObstacleModel.GetThings(lies).ToList()))
            .OrderByDescending(static place => place.Things.Sum(static thing => thing.Amount)).FirstOrDefault() is { Things.Count: > 0 } richest
        ? Texts.FormatTextID("Tip.FoodClear", Entities.GetEntityData(richest.Lies.EntityID)?.GetName(),
            string.Join('、', richest.Things.Select(static thing => thing.GetColorlessName())))
        : Texts.GetText(FarmModel.CountUnfed() > 0 ? "Tip.FoodPedlar" : "Tip.FoodBuy");
}
