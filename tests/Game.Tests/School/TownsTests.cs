using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class TownsTests
{
    /// <summary>The school keeps a coin; what it buys is there at once, once, and after the game was loaded.</summary>
    [Fact]
    public void WhatIsBoughtOpens()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int price = Estates.GameData.RegionInfoMap["shop-dock"].Price;
        Items.AddMoney(price - Items.Money, showMsg: false);
        Assert.False(Estates.BuyRegion("shop-dock"));
        Items.AddMoney(1, showMsg: false);
        Assert.True(Estates.BuyRegion("shop-dock"));
        Assert.False(Estates.BuyRegion("shop-dock"));
        Assert.Equal(1, Items.Money);
        var shop = Assert.Single(Buildings.GetFinished(BuildingType.SchoolShop));
        Assert.True(Estates.TryGetRegionOf(shop.ID, out var region));
        Assert.Equal(("linjiang", "ferry"), (region.MapID, region.RegionID));

        Items.AddMoney(100_000, showMsg: false);
        Assert.DoesNotContain("redrock", Mines.GetAreas().Keys);
        Assert.True(Estates.BuyRegion("mine-redrock"));
        Assert.Contains("redrock", Mines.GetAreas().Keys);
        Assert.Contains("quarry", Mines.GetAreas().Keys);
    }

    /// <summary>People buy what their purses allow, a good keeper gets more for it, and when he is called away nobody sells anything.</summary>
    [Fact]
    public void CustomersPayWhatTheyCan()
    {
        using var game = new WholeGame();
        int shop = OpenShop(SchoolShopType.Medicine), bruise = PutOut(shop, "med-bruise", 90), bone = PutOut(shop, "med-bone", 3);
        Estates.GameData.ConsumptionWalletWeightMap[0] = new() { [60] = 1 };
        var keeper = People.Members.ElementAt(1);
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
        Schedules.ScheduleChr(keeper.ID, DispatchType.Train, WholeGame.Build(BuildingType.TrainingRoom));
        Assert.Equal(0, Sell());

        int Sell()
        {
            int before = Items.Money, booked = SchoolShops.GetHouse(shop)!.IncomeToday;
            Estates.TryGetRegionOf(shop, out var region);
            SchoolShops.Consume(region!, shop);
            Assert.Equal(Items.Money - before, SchoolShops.GetHouse(shop)!.IncomeToday - booked);
            return Items.Money - before;
        }
    }

    /// <summary>A shop that earns nothing any more is heard of once: when the last thing is sold, and when a day has passed without a keeper.</summary>
    [Fact]
    public void IdleShopsAreHeardOf()
    {
        using var game = new WholeGame();
        int shop = OpenShop(SchoolShopType.Medicine);
        ITownHouse.Appoint(shop, DispatchType.KeepShop, People.GetPlayerChrIDList()[1]);
        Estates.TryGetRegionOf(shop, out var region);
        PutOut(shop, "med-bruise", 1);
        while (SchoolShops.GetHouse(shop)!.GoodsList.Count > 0)
            SchoolShops.Consume(region!, shop);
        Assert.Contains("卖空了", Records.Lines[^1].Text);
        PutOut(shop, "med-bruise", 9);
        ITownHouse.Appoint(shop, DispatchType.KeepShop, null);
        for (int day = 0; day < 4; day++)
            EventDispatcher.Broadcast(Events.Time.OnDayChanged);
        Assert.Single(Records.Lines, static line => line.Text.Contains("没开门"));
    }

    /// <summary>Wherever his free hours have led him, he stands behind the counter when they are over.</summary>
    [Fact]
    public void KeepersComeBack()
    {
        using var game = new WholeGame();
        int shop = OpenShop(SchoolShopType.Medicine);
        var keeper = People.Members.ElementAt(1);
        ITownHouse.Appoint(shop, DispatchType.KeepShop, keeper.ID);
        keeper.Work!.OffWork = true;
        keeper.SetStatRawValue(CharacterPropertyType.Stress, 1);
        var entity = Entities.GetEntityByChrID(keeper.ID)!;
        Map.MoveEntity(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID, entity);
        TestGame.RunUntil(() => !keeper.Work.OffWork);
        Assert.True(Estates.TryGetRegionOf(shop, out var region));
        Assert.Equal((region.MapID, region.RegionID), (entity.LocationID, entity.RegionID));
    }

    /// <summary>A shelf takes only what the shop deals in, is full after loading, and goes home when the trade changes. Nothing doubles on the way.</summary>
    [Fact]
    public void TheShelfKeepsItsGoods()
    {
        using var game = new WholeGame();
        int shop = OpenShop(SchoolShopType.Medicine), buns = Items.GetInventoryItemAmount("food-bun");
        int jar = PutOut(shop, "med-bruise", 7);
        PutOut(shop, "food-bun", 5);
        Assert.Equal((7, buns + 5), (Left(jar), Items.GetInventoryItemAmount("food-bun")));
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.Equal([jar], SchoolShops.GetHouse(shop)!.GoodsList);
        int stored = Items.GetInventoryItemAmount("med-bruise");
        SchoolShops.SetShopType(shop, SchoolShopType.Food);
        Assert.Equal(stored + 7, Items.GetInventoryItemAmount("med-bruise"));
        Assert.Empty(SchoolShops.GetHouse(shop)!.GoodsList);
    }

    /// <summary>Who works in bought woods and mines is to be met there.</summary>
    [Theory]
    [InlineData("woods-mulberry", BuildingType.Forest, DispatchType.CutDown, "liantang")]
    [InlineData("mine-redrock", BuildingType.Mine, DispatchType.Mine, "laotieshan")]
    public void WorkersAreWhereTheLandLies(string land, BuildingType shed, DispatchType work, string place)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Buy(land);
        int worker = People.GetPlayerChrIDList()[1];
        var region = Estates.GameData.RegionInfoMap[land];
        Forests.SetChosenArea(worker, region.ForestAreaID ?? "");
        Mines.SetChrScheduleArea(worker, region.MineAreaID ?? "");
        Schedules.ScheduleChr(worker, work, WholeGame.Build(shed));
        Assert.Equal((place, region.RegionID), (Entities.GetEntityByChrID(worker)!.LocationID, Entities.GetEntityByChrID(worker)!.RegionID));
    }

    static void Buy(string region)
    {
        Items.AddMoney(Estates.GameData.RegionInfoMap[region].Price, showMsg: false);
        Assert.True(Estates.BuyRegion(region));
    }

    static int OpenShop(SchoolShopType type)
    {
        WholeGame.Found();
        Buy("shop-rice");
        int shop = Buildings.GetAvailableBuilding(BuildingType.SchoolShop)!.Value;
        SchoolShops.SetShopType(shop, type);
        return shop;
    }

    /// <summary>New things lie on the shelf, if it takes them; their number.</summary>
    static int PutOut(int shop, string thing, int amount)
    {
        var item = Items.Make(thing, 0)!;
        item.Amount = amount;
        Items.AddInventoryItem(item, amount);
        var stored = Items.GetThings(inBackpack: false, item.Info!.Type);
        item = stored.Find(other => other.InfoID == thing)!;
        SchoolShops.AddGoodsItem(shop, item, amount);
        return SchoolShops.GetHouse(shop)!.GoodsList.Find(id => Items.GetItemDataByID(id)!.InfoID == thing);
    }

    static int Left(int item) => Items.GetItemDataByID(item)?.Amount ?? 0;
}
