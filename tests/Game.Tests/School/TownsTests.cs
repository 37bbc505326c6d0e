/*
 * Checks what the school owns away from home: bought land, shops with their keepers and shelves,
 * and where the people who work there stand. The game's state sits in static classes such as
 * Items, Estates and Schedules, so each test first creates a WholeGame and then founds a school,
 * by itself or through OpenShop. OpenShop buys a shop and sets its trade, PutOut fills its shelf,
 * and Left tells what remains there. Customers come when a test calls SchoolShops.Consume, days
 * and updates pass by broadcast events or by running TestGame, and the tests then read purse,
 * shelf, post or place.
 */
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
        // Adding the difference leaves exactly the price in the purse, whatever the founding gave.
        // That is one coin too few: the purchase succeeds only at price + 1, and that one coin is
        // left at the end.
        Items.AddMoney(price - Items.Money, showMsg: false);
        Assert.False(Estates.BuyRegion("shop-dock"));
        Items.AddMoney(1, showMsg: false);
        Assert.True(Estates.BuyRegion("shop-dock"));
        Assert.False(Estates.BuyRegion("shop-dock"));
        // Read after the refused second purchase, so this also shows that the refusal cost
        // nothing.
        Assert.Equal(1, Items.Money);
        var shop = Assert.Single(Buildings.GetFinished(BuildingType.SchoolShop));
        Assert.True(Estates.TryGetRegionOf(shop.ID, out var region));
        // The name used for buying is not the place on the map: "shop-dock" lies in region "ferry"
        // of map "linjiang".
        Assert.Equal(("linjiang", "ferry"), (region.MapID, region.RegionID));

        Items.AddMoney(100_000, showMsg: false);
        Assert.DoesNotContain("redrock", Mines.GetAreas().Keys);
        Assert.True(Estates.BuyRegion("mine-redrock"));
        Assert.Contains("redrock", Mines.GetAreas().Keys);
        // The bought mine is added to the areas; the quarry must not disappear for it.
        Assert.Contains("quarry", Mines.GetAreas().Keys);
    }

    /// <summary>People buy what their purses allow, a good keeper gets more for it, and when he is called away nobody sells anything.</summary>
    [Fact]
    public void CustomersPayWhatTheyCan()
    {
        using var game = new WholeGame();
        int shop = OpenShop(SchoolShopType.Medicine), bruise = PutOut(shop, "med-bruise", 90), bone = PutOut(shop, "med-bone", 3);
        // With a single entry in this table there is only one purse to draw, so the result does
        // not hang on luck.
        Estates.GameData.ConsumptionWalletWeightMap[0] = new() { [60] = 1 };
        var keeper = People.Members.ElementAt(1);
        // Goods are on the shelf, but nobody has been appointed yet, so a round of customers
        // brings nothing.
        Assert.Equal(0, Sell());
        ITownHouse.Appoint(shop, DispatchType.KeepShop, keeper.ID);
        // The price is for one jar of med-bruise: 40 from a keeper without skill, 42 at level 100,
        // which is a twentieth more.
        foreach (var (level, price) in ((int, int)[])[(0, 40), (100, 42)])
        {
            keeper.ChangeKnowledgeSkillLevel("trade", level, ValueAlterMode.Set);
            // Declarators run from left to right, so the shelf is counted before Sell changes it.
            // If two jars go at level 100, the income has to be 84. Asking for an income above
            // zero keeps the comparison from passing as 0 = 0.
            int before = Left(bruise), income = Sell();
            Assert.True(income > 0);
            Assert.Equal((before - Left(bruise)) * price, income);
        }
        // None of the dearer goods went, so the whole income above came from the one kind that was
        // counted.
        Assert.Equal(3, Left(bone));
        // He is not dismissed, only sent to train, and that alone stops the sales.
        Schedules.ScheduleChr(keeper.ID, DispatchType.Train, WholeGame.Build(BuildingType.TrainingRoom));
        Assert.Equal(0, Sell());

        // One round of customers. Returns what the purse gained, and checks on the way that the
        // shop's own books grew by the same sum.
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
        // How many rounds one jar takes is left open. The keeper has to be appointed before this,
        // because without one nothing is sold and the loop would not end.
        while (SchoolShops.GetHouse(shop)!.GoodsList.Count > 0)
            SchoolShops.Consume(region!, shop);
        Assert.Contains("卖空了", Records.Lines[^1].Text);
        // The shelf is filled again, so that from here on the missing keeper is what keeps the
        // shop idle. Four days pass, but the news may stand in the records once.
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
        // The test does not clear OffWork itself: the game has to end the free hours and bring him
        // back from the region to which he was moved.
        TestGame.RunUntil(() => !keeper.Work.OffWork);
        Assert.True(Estates.TryGetRegionOf(shop, out var region));
        Assert.Equal((region.MapID, region.RegionID), (entity.LocationID, entity.RegionID));
    }

    /// <summary>Whatever calls a keeper away, when it is over he stands behind his counter again; also if the game is closed meanwhile.</summary>
    [Theory]
    [InlineData("a journey")]
    [InlineData("a contest")]
    [InlineData("an escort")]
    [InlineData("a ride")]
    [InlineData("a night at home")]
    [InlineData("the leader's banquet")]
    public void NobodyLosesHisPostByAnythingThatPasses(string what)
    {
        using var game = new WholeGame();
        int shop = OpenShop(SchoolShopType.Medicine);
        GlobalManager.Panels = new Agreeing();
        Character leader = People.GetLeader()!, keeper = People.Members.ElementAt(1), third = People.Members.ElementAt(2);
        ITownHouse.Appoint(shop, DispatchType.KeepShop, keeper.ID);
        // After a reload people are looked up again by this number instead of through the
        // variables filled before it.
        int id = keeper.ID;
        Items.Money = 30_000;
        // Each case takes the keeper away, or puts the household in disorder, and brings that to
        // its end in its own way. The journey and the contest are also saved and loaded while he
        // is gone. What must hold afterwards is checked once, below the switch.
        switch (what)
        {
            case "a journey":
                Go("linjiang", "inn");
                Map.DispatchedChrIDList.Add(id);
                Schedules.ScheduleChr(id, DispatchType.Travel, WorkData.Nowhere);
                Reload();
                Go(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID);
                break;
            case "a contest":
                Alliances.Send(id, Alliances.GetAllianceInfo("zhoushan")!, "cooking");
                Reload();
                TestGame.LiveUntil(() => People.GetChrByID(id)!.Work!.Schedule != DispatchType.Outing, days: 3);
                break;
            case "an escort":
                int agency = WholeGame.Build(BuildingType.EscortAgency);
                Assert.True(Agencies.AddChrSchedule(agency, 0, id));
                // Stands for the end of the escort: he is simply set free, and has to find his way
                // back to the counter from there.
                Schedules.UnScheduleChr(id);
                break;
            case "a ride":
                WholeGame.Build(BuildingType.Stable);
                // The hand is hired first; if that fails, && skips the ride and the assertion
                // fails.
                Assert.True(Stables.AddManPower(1) && Stables.ScheduleChr(id, new Dictionary<int, int>()));
                Schedules.UnScheduleChr(id);
                break;
            case "a night at home":
                Marry(keeper);
                TestGame.SetTime(TimeModel.Evening * 3600);
                Time.StartTime();
                keeper.SetStatRawValue(CharacterPropertyType.Stamina, keeper.GetMaxValue(CharacterPropertyType.Stamina));
                // The interaction below is called without naming anybody, so the partner has to be
                // set here first.
                Map.InteractingEntity = Entities.GetEntityByChrID(id);
                Map.MoveEntity(Map.CurMapID, Map.CurRegionID, Map.InteractingEntity);
                Interactions.GeneralInteraction(GeneralInteractionType.SpendNight);
                Listen();
                break;
            default:
                // The leader marries the third member here, so the keeper is not the one who is
                // wed, and still has to be at his post afterwards.
                Marry(third);
                Map.MoveEntity(Map.CurMapID, Map.CurRegionID, Entities.GetEntityByChrID(third.ID));
                Wedding.OrderBanquet(Entities.GetEntityData("home-boatman")!, leader);
                Listen();
                break;
        }
        // Gives the game until the next such hour to send him back. Holding the post and standing
        // behind the counter are then checked separately, since one could be right without the
        // other.
        TestGame.LiveUntil(static () => Time.GameDateTime.Hours == TimeModel.Morning + 1, days: 2);
        Assert.Equal(id, ITownHouse.GetHolder(shop, DispatchType.KeepShop)?.ID);
        Assert.True(Estates.TryGetRegionOf(shop, out var region));
        var entity = Entities.GetEntityByChrID(id)!;
        Assert.Equal((region.MapID, region.RegionID), (entity.LocationID, entity.RegionID));

        void Marry(Character spouse)
        {
            (leader.Gender, spouse.Gender) = (GenderType.Male, GenderType.Female);
            Assert.True(Ties.OnMarrySuccess(leader.ID, spouse.ID, withoutWitness: false));
            Ties.GetSocialData(spouse.ID).SetImpression(leader.ID, ChrRelation.MostImpression);
            // Drops what the wedding itself had to tell, so that Listen counts only messages that
            // came later.
            Quests.Messages.Clear();
        }

        static void Go(string map, string region)
        {
            Map.MoveTo(map, region);
            TestGame.RunUntil(() => Map.CurMapID == map && !Map.IsOnItsWay);
        }

        // Plays the waiting messages to the end. A callback may queue further ones, and the loop
        // takes these too, with a frame between them. Hearing none at all is a failure, because
        // then the event did not take place.
        static void Listen()
        {
            int heard = 0;
            for (; Quests.Messages.TryDequeue(out var told); heard++)
            {
                told.Callback?.Invoke();
                Scene.Frame(.1f);
            }
            Assert.NotEqual(0, heard);
        }

        static void Reload()
        {
            TestGame.Run(Archives.SaveData(0));
            TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        }
    }

    /// <summary>Who has lost his post while he was away, by whatever came meanwhile, doesn't take it back.</summary>
    [Theory]
    [InlineData("nobody", 1)]
    [InlineData("another, who is away himself now", 2)]
    [InlineData("another, who was dismissed", 0)]
    [InlineData("another, who has left the school", 0)]
    [InlineData("nobody, and he has the theatre", 0)]
    public void APostThatWasGivenAwayIsNotTakenBack(string successor, int keeper)
    {
        // The successor's text steers the test by its beginning and ending. The number is the
        // index of the member who must hold the post at the end, and 0 means that it must be
        // empty.
        using var game = new WholeGame();
        int shop = OpenShop(SchoolShopType.Medicine);
        var members = People.Members.ToArray();
        ITownHouse.Appoint(shop, DispatchType.KeepShop, members[1].ID);
        Schedules.ScheduleChr(members[1].ID, DispatchType.Outing, WorkData.Nowhere);
        if (successor.StartsWith("another"))
            ITownHouse.Appoint(shop, DispatchType.KeepShop, members[2].ID);
        if (successor.EndsWith("now"))
            Schedules.ScheduleChr(members[2].ID, DispatchType.Outing, WorkData.Nowhere);
        if (successor.EndsWith("dismissed"))
            ITownHouse.Appoint(shop, DispatchType.KeepShop, null);
        if (successor.EndsWith("school"))
            People.Dismiss(members[2]);
        // Taking another post gives up the old one for good: he loses the theatre again at once,
        // and still does not return to the shop.
        if (successor.EndsWith("theatre"))
        {
            Buy("stage-linjiang");
            int theatre = Buildings.GetAvailableBuilding(BuildingType.SchoolTheatre)!.Value;
            ITownHouse.Appoint(theatre, DispatchType.Show, members[1].ID);
            ITownHouse.Appoint(theatre, DispatchType.Show, null);
        }
        // The first keeper comes back before the second, while the second may still be away, and
        // must not slip into his place. In that case the second gets the post on his own return,
        // hence 2. Each return is followed by an update, in which the game can act on it.
        Schedules.UnScheduleChr(members[1].ID);
        EventDispatcher.Broadcast(Events.GameUpdate);
        Schedules.UnScheduleChr(members[2].ID);
        EventDispatcher.Broadcast(Events.GameUpdate);
        Assert.Equal(keeper == 0 ? null : members[keeper], ITownHouse.GetHolder(shop, DispatchType.KeepShop));
    }

    sealed class Agreeing : NobodyAnswers
    {
        /// <summary>
        /// Answers yes before Ask returns, even where refusing is allowed, so no case waits for a
        /// player.
        /// </summary>
        public override void Ask(string content, bool canRefuse, Action<bool> answer) => answer(true);
    }

    /// <summary>A shelf takes only what the shop deals in, is full after loading, and goes home when the trade changes. Nothing doubles on the way.</summary>
    [Fact]
    public void TheShelfKeepsItsGoods()
    {
        using var game = new WholeGame();
        int shop = OpenShop(SchoolShopType.Medicine), buns = Items.GetInventoryItemAmount("food-bun");
        int jar = PutOut(shop, "med-bruise", 7);
        // A medicine shop does not take buns, so the five stay in the storehouse and are added to
        // those counted above.
        PutOut(shop, "food-bun", 5);
        Assert.Equal((7, buns + 5), (Left(jar), Items.GetInventoryItemAmount("food-bun")));
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.Equal([jar], SchoolShops.GetHouse(shop)!.GoodsList);
        // Counted before the trade changes, because the seven jars come back from the shelf at
        // that moment.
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
        // Land has woods or a mine; both choices are set so that one body serves both rows. They
        // come before the scheduling, and no time passes before the check, so he must be placed
        // there at once.
        Forests.SetChosenArea(worker, region.ForestAreaID ?? "");
        Mines.SetChrScheduleArea(worker, region.MineAreaID ?? "");
        Schedules.ScheduleChr(worker, work, WholeGame.Build(shed));
        Assert.Equal((place, region.RegionID), (Entities.GetEntityByChrID(worker)!.LocationID, Entities.GetEntityByChrID(worker)!.RegionID));
    }

    static void Buy(string region)
    {
        // Adds just the price to what is there. As the school keeps a coin, at least one must
        // already be in the purse.
        Items.AddMoney(Estates.GameData.RegionInfoMap[region].Price, showMsg: false);
        Assert.True(Estates.BuyRegion(region));
    }

    /// <summary>
    /// Founds the school as well, so a test that calls this does not do so itself. The shop has its
    /// trade but no keeper and no goods.
    /// </summary>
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
        // Looks the goods up by name in the storehouse, since they may have joined a stack that
        // was already there. The number returned is the item's ID on the shelf, not an amount, and
        // is 0 if the shop refused it, because Find then gives the default.
        var stored = Items.GetThings(inBackpack: false, item.Info!.Type);
        item = stored.Find(other => other.InfoID == thing)!;
        SchoolShops.AddGoodsItem(shop, item, amount);
        return SchoolShops.GetHouse(shop)!.GoodsList.Find(id => Items.GetItemDataByID(id)!.InfoID == thing);
    }

    /// <summary>
    /// An item that no longer exists counts as 0, so differences stay right when the last piece is
    /// sold.
    /// </summary>
    static int Left(int item) => Items.GetItemDataByID(item)?.Amount ?? 0;
}
