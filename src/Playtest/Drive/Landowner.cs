namespace Songfeng.Playtest.Drive;

/// <summary>Buys land where it is sold: woods when his own are bare or have too little of what no shop sells, and a house once money is left over.</summary>
sealed class Landowner(Journey journey)
{
    /// <summary>The cheapest first, one on each journey.</summary>
    public void Buy()
    {
        var (town, land) = Estates.GameData.ShopRegionListMap.Keys
            .SelectMany(static town => Estates.GetShopRegionList(town).Select(land => (Town: town, Land: land)))
            .Where(static offer => !Estates.IsOwned(offer.Land.ID) && IsWanted(offer.Land))
            .OrderBy(static offer => offer.Land.Price).FirstOrDefault();
        if (land is not null && Entities.GetMapEntities(town).FirstOrDefault(static one => one.SellsLand) is { } seller
            && journey.GoTo(seller.LocationID, seller.RegionID))
            Estates.BuyRegion(land.ID);
    }

    static bool IsWanted(EstateInfo land) => land.Type switch
    {
        EstateType.Forest => UsualPlayer.CanSpare(land.Price) && (Forests.IsBare || Forests.Areas[land.ForestAreaID!].ObjectMap[0].Keys
            .SelectMany(static tree => Forests.Objects[tree].ProductList)
            .Any(static wood => !Needs.IsSold(wood.ItemInfoID) && Needs.Count(wood.ItemInfoID) > CountGrown(wood.ItemInfoID))),
        EstateType.Shop or EstateType.Theatre => UsualPlayer.CanSpare(land.Price + Scholar.NextCost),
        _ => false,
    };

    /// <summary>So much of it stands in the school's own woods.</summary>
    static int CountGrown(string wood) =>
        (from land in Estates.GetOwned(EstateType.Forest)
         from tree in Forests.Areas[land.ForestAreaID!].ObjectMap[0]
         from product in Forests.Objects[tree.Key].ProductList
         where product.ItemInfoID == wood
         select tree.Value * product.Amount).Sum();
}
