using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class TownsTests
{
    static CommonRegionModel Regions => CommonRegionModel.Instance;

    /// <summary>The school keeps a coin; what it buys is there at once, once, and after the game was loaded.</summary>
    [Fact]
    public void WhatIsBoughtOpens()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int price = Regions.GameData.RegionInfoMap["shop-dock"].Price;
        ItemModel.Instance.AddMoney(price - ItemModel.Instance.Money, false);
        Assert.False(Regions.BuyRegion("shop-dock"));
        ItemModel.Instance.AddMoney(1, false);
        Assert.True(Regions.BuyRegion("shop-dock"));
        Assert.False(Regions.BuyRegion("shop-dock"));
        Assert.Equal(1, ItemModel.Instance.Money);
        var shop = Assert.Single(BuildingModel.Instance.GetFinished(BuildingType.SchoolShop));
        Assert.True(Regions.TryGetRegionOf(shop.ID, out var region));
        Assert.Equal(("linjiang", "ferry"), (region.MapID, region.RegionID));

        ItemModel.Instance.AddMoney(100_000, false);
        Assert.DoesNotContain("redrock", StopeModel.Instance.GetAreas().Keys);
        Assert.True(Regions.BuyRegion("mine-redrock"));
        Assert.Contains("redrock", StopeModel.Instance.GetAreas().Keys);
        Assert.Contains("quarry", StopeModel.Instance.GetAreas().Keys);
    }
}
