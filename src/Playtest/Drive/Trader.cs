namespace Songfeng.Playtest.Drive;

/// <summary>Sees to the houses that the school has bought in towns: somebody has each post, and what can be spared lies on the shelf.</summary>
static class Trader
{
    /// <summary>Hired hands of a playhouse, meals of each kind that stay at home, and as much of one thing as lies on a shelf.</summary>
    const int Staff = 6, Larder = 60, Shelf = 40;

    const string Trade = "trade";

    static IEnumerable<(int ID, ITownHouse House)> Houses =>
        from region in Estates.GetOwned(EstateType.Theatre).Concat(Estates.GetOwned(EstateType.Shop))
        select Buildings.GetBuildingByRegionID(region.MapID, region.RegionID) into building
        where building is not null
        select (building.ID, (ITownHouse)Buildings.GetModel(building.InfoID)!);

    public static void Morning()
    {
        foreach (var (id, house) in Houses.ToArray())
        {
            Fill(id, DispatchType.KeepShop, static member => member.GetKnowledgeLevel(Trade));
            if (house is SchoolTheatreModel)
            {
                Fill(id, DispatchType.Show, static member => member.GetCurrentValue(CharacterPropertyType.Appearance));
                if (Theatres.GetHouse(id)!.TotalManPower == 0 && UsualPlayer.CanSpare(Staff * Theatres.GameData.ManPowerPrice))
                    Theatres.AddManPower(id, Staff);
            }
            else if (house.GetHouse(id)!.GoodsList.Count == 0)
                SchoolShops.SetShopType(id, ChooseTrade(id));
            Stock(house, id);
        }
    }

    /// <summary>So much of it is missing on the shelves. Who made it all anew each time would flood the merchants with the rest.</summary>
    public static int CountForSale(ItemInfo thing) => Houses.Where(one => one.House.Sells(one.ID, thing) && !IsTooDear(one.House, one.ID, thing))
        .Sum(one => Math.Max(0, Shelf - CountShelved(one.House, one.ID, thing.ID)));

    /// <summary>The first that was made lies at home, for no customer has so much on him.</summary>
    static bool IsTooDear(ITownHouse house, int building, ItemInfo thing) =>
        Items.GetInventoryList(thing.Type).Select(Items.GetItemDataByID).Any(item => item?.Info == thing && !house.IsWanted(building, item));

    /// <summary>The best of those who are free.</summary>
    static void Fill(int building, DispatchType post, Func<Character, int> skill)
    {
        var free = People.Members.Where(static member => member is { IsLeader: false, Work: { Schedule: DispatchType.None, Dispatchable: true } });
        if (ITownHouse.GetHolder(building, post) is null && free.MaxBy(skill) is { } best)
            ITownHouse.Appoint(building, post, best.ID);
    }

    /// <summary>What no other shop of the school has, and lies at home in heaps that its customers can pay for.</summary>
    static SchoolShopType ChooseTrade(int shop) => SchoolShops.GameData.ShopTypeGoodsTypeMap
        .OrderBy(trade => Houses.Count(other => other.ID != shop && SchoolShops.GetHouse(other.ID)?.Type == trade.Key))
        .ThenByDescending(trade => Items.GetInventoryList(trade.Value).Select(Items.GetItemDataByID).OfType<ItemData>()
            .Where(item => SchoolShops.IsWanted(shop, item)).Sum(static item => item.GetPracticalValue() * Math.Max(0, CountSpare(item)))).First().Key;

    static void Stock(ITownHouse house, int building)
    {
        foreach (var item in Enum.GetValues<ItemType>().SelectMany(Items.GetInventoryList).Select(Items.GetItemDataByID).OfType<ItemData>().ToArray())
            if (house.Sells(building, item.Info!) && house.IsWanted(building, item)
                && Math.Min(CountSpare(item), Shelf - CountShelved(house, building, item.InfoID)) is > 0 and var missing)
                house.AddGoodsItem(building, item, missing);
    }

    static int CountShelved(ITownHouse house, int building, string thing) =>
        house.GetHouse(building)!.GoodsList.Select(Items.GetItemDataByID).Sum(item => item?.InfoID == thing ? item.Amount : 0);

    static int CountSpare(ItemData item) => item.Info!.Type == ItemType.CookedFood ? item.Amount - Larder : TownTrip.CountSpare(item);
}
