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

    /// <summary>People buy what their purses allow, a good keeper gets more for it, and when he is called away nobody sells anything.</summary>
    [Fact]
    public void CustomersPayWhatTheyCan()
    {
        using var game = new WholeGame();
        int shop = OpenShop(SchoolShopType.Medicine), bruise = PutOut(shop, "med-bruise", 90), bone = PutOut(shop, "med-bone", 3);
        Regions.GameData.ConsumptionWalletWeightMap[0] = new() { [60] = 1 };
        var keeper = CharacterModel.Instance.GetChrByID(CharacterModel.Instance.GetPlayerChrIDList()[1])!;
        Assert.Equal(0, Sell());
        ITownHouse.Appoint(shop, DispatchType.KeepShop, keeper.ID);
        foreach (var (level, price) in ((int, int)[])[(0, 40), (100, 42)])
        {
            keeper.ChangeKnowledgeSkillLevel("trade", level, ValueAlterMode.Set);
            int before = Left(bruise), income = Sell();
            Assert.True(income > 0);
            Assert.Equal((before - Left(bruise)) * price, income);
        }
        Assert.Equal(3, Left(bone));
        ScheduleModel.Instance.ScheduleChr(keeper.ID, DispatchType.Train, WholeGame.Build(BuildingType.TrainingRoom));
        Assert.Equal(0, Sell());

        int Sell()
        {
            int before = ItemModel.Instance.Money, booked = SchoolShopModel.Instance.GetHouse(shop)!.IncomeToday;
            Regions.TryGetRegionOf(shop, out var region);
            SchoolShopModel.Instance.Consume(region!, shop);
            Assert.Equal(ItemModel.Instance.Money - before, SchoolShopModel.Instance.GetHouse(shop)!.IncomeToday - booked);
            return ItemModel.Instance.Money - before;
        }
    }

    /// <summary>A shop that earns nothing any more is heard of once: when the last thing is sold, and when a day has passed without a keeper.</summary>
    [Fact]
    public void IdleShopsAreHeardOf()
    {
        using var game = new WholeGame();
        int shop = OpenShop(SchoolShopType.Medicine);
        ITownHouse.Appoint(shop, DispatchType.KeepShop, CharacterModel.Instance.GetPlayerChrIDList()[1]);
        Regions.TryGetRegionOf(shop, out var region);
        PutOut(shop, "med-bruise", 1);
        while (SchoolShopModel.Instance.GetHouse(shop)!.GoodsList.Count > 0)
            SchoolShopModel.Instance.Consume(region!, shop);
        Assert.Contains("卖空了", RecordModel.Instance.Lines[^1].Text);
        PutOut(shop, "med-bruise", 9);
        ITownHouse.Appoint(shop, DispatchType.KeepShop, null);
        for (int day = 0; day < 4; day++)
            EventDispatcher.Broadcast(Events.Time.OnDayChanged);
        Assert.Single(RecordModel.Instance.Lines, static line => line.Text.Contains("没开门"));
    }

    /// <summary>A shelf takes only what the shop deals in, is full after loading, and goes home when the trade changes. Nothing doubles on the way.</summary>
    [Fact]
    public void TheShelfKeepsItsGoods()
    {
        using var game = new WholeGame();
        int shop = OpenShop(SchoolShopType.Medicine), buns = ItemModel.Instance.GetInventoryItemAmount("food-bun");
        int jar = PutOut(shop, "med-bruise", 7);
        PutOut(shop, "food-bun", 5);
        Assert.Equal((7, buns + 5), (Left(jar), ItemModel.Instance.GetInventoryItemAmount("food-bun")));
        TestGame.Run(ArchiveModel.Instance.SaveData(0));
        TestGame.Run(ArchiveModel.Instance.LoadSlot(ArchiveModel.Instance.mCurArchiveData!.ID, 0, auto: false));
        Assert.Equal([jar], SchoolShopModel.Instance.GetHouse(shop)!.GoodsList);
        int stored = ItemModel.Instance.GetInventoryItemAmount("med-bruise");
        SchoolShopModel.Instance.SetShopType(shop, SchoolShopType.Food);
        Assert.Equal(stored + 7, ItemModel.Instance.GetInventoryItemAmount("med-bruise"));
        Assert.Empty(SchoolShopModel.Instance.GetHouse(shop)!.GoodsList);
    }

    /// <summary>Who works in bought woods and mines is to be met there.</summary>
    [Theory]
    [InlineData("woods-mulberry", BuildingType.Forest, DispatchType.Cutdown, "liantang")]
    [InlineData("mine-redrock", BuildingType.Stope, DispatchType.Mine, "laotieshan")]
    public void WorkersAreWhereTheLandLies(string land, BuildingType shed, DispatchType work, string place)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Buy(land);
        int worker = CharacterModel.Instance.GetPlayerChrIDList()[1];
        var region = Regions.GameData.RegionInfoMap[land];
        ForestModel.Instance.SetChosenArea(worker, region.ForestAreaID ?? "");
        StopeModel.Instance.SetChrScheduleArea(worker, region.StopeAreaID ?? "");
        ScheduleModel.Instance.ScheduleChr(worker, work, WholeGame.Build(shed));
        Assert.Equal((place, region.RegionID), (MapEntityModel.Instance.GetEntityByChrID(worker)!.LocationID, MapEntityModel.Instance.GetEntityByChrID(worker)!.RegionID));
    }

    static void Buy(string region)
    {
        ItemModel.Instance.AddMoney(Regions.GameData.RegionInfoMap[region].Price, false);
        Assert.True(Regions.BuyRegion(region));
    }

    static int OpenShop(SchoolShopType type)
    {
        WholeGame.Found();
        Buy("shop-rice");
        int shop = BuildingModel.Instance.GetAvailableBuilding(BuildingType.SchoolShop)!.Value;
        SchoolShopModel.Instance.SetShopType(shop, type);
        return shop;
    }

    /// <summary>New things lie on the shelf, if it takes them; their number.</summary>
    static int PutOut(int shop, string thing, int amount)
    {
        var item = ItemModel.Instance.Make(thing, 0)!;
        item.Amount = amount;
        ItemModel.Instance.AddInventoryItem(item, amount);
        var stored = new List<ItemData>();
        ItemModel.Instance.GetInventoryItemDataListByType(item.Info!.Type, stored);
        item = stored.Find(other => other.InfoID == thing)!;
        SchoolShopModel.Instance.AddGoodsItem(shop, item, amount);
        return SchoolShopModel.Instance.GetHouse(shop)!.GoodsList.Find(id => ItemModel.Instance.GetItemDataByID(id)!.InfoID == thing);
    }

    static int Left(int item) => ItemModel.Instance.GetItemDataByID(item)?.Amount ?? 0;
}
