namespace Songfeng.Playtest.Drive;

/// <summary>Sees to the houses that the school has bought in towns: somebody has each post, and what can be spared lies on the shelf.</summary>
static class Trader
{
    /// <summary>Hired hands of a playhouse, and meals of each kind that stay at home.</summary>
    const int Staff = 6, Larder = 60;

    const string Trade = "trade";

    static readonly CommonRegionType[] houses = [CommonRegionType.Theatre, CommonRegionType.Shop];

    public static void Morning()
    {
        foreach (var region in houses.SelectMany(Estates.GetOwned).ToArray())
            if (Buildings.GetBuildingByRegionID(region.MapID, region.RegionID) is { } building && Buildings.GetModel(building.InfoID) is ITownHouse house)
            {
                Fill(building.ID, DispatchType.KeepShop, static member => member.GetKnowledgeLevel(Trade));
                if (region.Type == CommonRegionType.Theatre)
                {
                    Fill(building.ID, DispatchType.Show, static member => member.GetCurrentValue(CharacterPropertyType.Appearance));
                    if (Theatres.GetHouse(building.ID)!.TotalManPower == 0 && UsualPlayer.CanSpare(Staff * Theatres.GameData.ManPowerPrice))
                        Theatres.AddManPower(building.ID, Staff);
                }
                else if (house.GetHouse(building.ID)!.GoodsList.Count == 0)
                    SchoolShops.SetShopType(building.ID, ChooseTrade());
                Stock(house, building.ID);
            }
    }

    /// <summary>The best of those who are free.</summary>
    static void Fill(int building, DispatchType post, Func<Character, int> skill)
    {
        var free = People.Members.Where(static member => member is { IsLeader: false, Work: { Schedule: DispatchType.None, Dispatchable: true } });
        if (ITownHouse.GetHolder(building, post) is null && free.MaxBy(skill) is { } best)
            ITownHouse.Appoint(building, post, best.ID);
    }

    /// <summary>Whatever lies at home in heaps.</summary>
    static SchoolShopType ChooseTrade() => SchoolShops.GameData.ShopTypeGoodsTypeMap.MaxBy(static trade =>
        Items.GetInventoryList(trade.Value).Select(Items.GetItemDataByID).OfType<ItemData>()
            .Sum(static item => item.GetPracticalValue() * Math.Max(0, CountSpare(item)))).Key;

    static void Stock(ITownHouse house, int building)
    {
        foreach (var item in Enum.GetValues<ItemType>().SelectMany(Items.GetInventoryList).Select(Items.GetItemDataByID).OfType<ItemData>().ToArray())
            if (house.Sells(building, item.Info!) && house.IsWanted(building, item) && CountSpare(item) is > 0 and var spare)
                house.AddGoodsItem(building, item, spare);
    }

    static int CountSpare(ItemData item) => item.Info!.Type == ItemType.CookedFood ? item.Amount - Larder : TownTrip.CountSpare(item);
}
