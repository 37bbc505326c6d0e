namespace Songfeng.Desktop.Commands;

/// <summary>How everybody on the land fares who lives by a will of his own: day by day the poorest, the middle and the richest of all.</summary>
sealed class AllLives
{
    readonly HashSet<(string Map, string Region)> visited = [];

    static IEnumerable<MapEntityAI> Lives => Entities.GetAllEntityDataMap().Keys.Select(Minds.GetMapEntityAI).OfType<MapEntityAI>()
        .Where(static life => life.AIType == EntityAIType.Entity && !OwnSchool.IsEnrollChr(life.AIChr.ID));

    public void LookAround()
    {
        foreach (var life in Lives)
            visited.Add((life.AIEntity.LocationID, life.AIEntity.RegionID));
    }

    public void PrintDay(int day)
    {
        MapEntityAI[] all = [.. Lives];
        Console.WriteLine($"{day,3}  {all.Length,4} people  coins {Spread(static life => life.AIEntity.GetMoney()),-22}  fed "
            + $"{Spread(Percent(CharacterPropertyType.Hunger)),-14}  rested {Spread(Percent(CharacterPropertyType.Stamina)),-14}"
            + $"  places {all.Select(static life => life.AIEntity.LocationID).Distinct().Count(),3}  starving "
            + $"{all.Count(static life => life.AIChr.GetCurrentValue(CharacterPropertyType.Hunger) == 0)}");

        string Spread(Func<MapEntityAI, int> of)
        {
            int[] sorted = [.. all.Select(of).Order()];
            return $"{sorted[0]} / {sorted[sorted.Length / 2]} / {sorted[^1]}";
        }

        static Func<MapEntityAI, int> Percent(CharacterPropertyType what) => life => 100 * life.AIChr.GetCurrentValue(what) / life.AIChr.GetMaxValue(what);
    }

    public void PrintPlaces()
    {
        var shops = Map.GetAllMapInfos().Values.SelectMany(static map =>
            map.RegionDataDict.Values.Where(static region => region.RegionShopType != ShopType.None).Select(region => (map.ID, region.ID))).ToList();
        Console.WriteLine($"{shops.Count(visited.Contains)} of {shops.Count} regions with a shop had somebody in them, "
            + $"all but: {string.Join(", ", shops.Where(shop => !visited.Contains(shop)).Select(static shop => $"{shop.Item1}/{shop.Item2}"))}");
    }
}
