using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Society;

public sealed class ShopTests : IDisposable
{
    const string Grocer = "linjiang-grocer";

    readonly WholeGame game = new();
    public ShopTests()
    {
        WholeGame.Found();
        Map.DispatchedChrIDList.Add(People.LeaderChrID);
    }

    public void Dispose() => game.Dispose();

    /// <summary>What a thing brings is told of the town where one could sell it now.</summary>
    [Theory]
    [InlineData("home", "home", "linjiang")]
    [InlineData("oucheng", "market", "oucheng")]
    [InlineData("zhifei", "library", "oucheng")]
    public void TheNearestBuyersAreNamed(string place, string region, string town)
    {
        Map.MoveTo(place, region);
        TestGame.RunUntil(static () => !Map.IsMoving);
        Assert.Equal(town, ShopModel.Market.ID);
    }

    /// <summary>Nobody buys from somebody what he brings him a minute later.</summary>
    [Fact]
    public void WhoAsksForCoalSellsNone()
    {
        var errand = Errands.GenerateQuestData("hungry-furnace")!;
        errand.QuestItemDataList[0] = new("coal", 12);
        string smith = errand.EntityList[0].ID;
        Shops.GetShopData(smith)!.GoodsList.Add(Items.Make("coal", 0)!.ID);
        Assert.Equal([false], Shops.GetShopData(smith)!.GoodsList.Select(static id => Items.GetItemDataByID(id)!.InfoID == "coal").Distinct());
    }

    /// <summary>Who looks for something reads of all cities where he may find it, and of the nearest place where he will.</summary>
    [Theory]
    [InlineData("home", "home", "pork", "伐木棚派人去后山，临江城米市街、藕城藕市有时卖")]
    [InlineData("oucheng", "market", "pork", "伐木棚派人去后山，藕城藕市、临江城米市街有时卖")]
    [InlineData("home", "home", "wine-rice", "酒坊做，先得有“养酒曲”，临江城酒楼、临江城茶馆、藕城荷香楼有时卖，酒旗村酒旗下卖二十文")]
    public void AThingTellsWhereItIsSold(string place, string region, string thing, string told)
    {
        Recipes.Collect("food-braised");
        Map.HearOf("jiuqicun");
        Map.MoveTo(place, region);
        TestGame.RunUntil(static () => !Map.IsMoving);
        Assert.Contains(told, ItemDetail.Sections(Items.ItemInfoMap[thing], null).Select(static section => section.Text));
    }

    /// <summary>Whoever has nothing to eat reads first where there is something, even without money, and what it costs and how far it goes.</summary>
    [Fact]
    public void TheAdviceOnFoodKnowsThePrices()
    {
        ItemInfo bun = Items.ItemInfoMap["food-bun"], porridge = Items.ItemInfoMap["food-porridge"];
        var recipe = Recipes.GetCollectedRecipeList(RecipeType.Cooking).Select(Recipes.GetRecipeInfo).First(dish => dish?.ItemInfoID == porridge.ID)!;
        string bowls = Texts.GetChineseAmount(ProduceModel.CountMade(recipe) / recipe.Materials["rice"]);
        Assert.Contains($"{Price("rice")}一份，一份煮{bowls}碗粥。馒头{Price(bun.ID)}一个，顶一碗半。", Texts.GetText("Tip.FoodBuy"));
        Assert.Equal(1.5f, bun.Ration / porridge.Ration, .01f);
        foreach (int money in (int[])[0, 1000])
        {
            Items.Money = money;
            Assert.StartsWith("临江城米市街有米", FoodAdvice.Tell().First());
        }

        static string Price(string thing) => Items.GetMoneyText(ShopModel.CalcBuyPrice(Items.Make(thing, 0)!, ShopModel.CalcContactFactor(0)));
    }

    /// <summary>Members clear away what lies about. A leader who has none isn't told to.</summary>
    [Fact]
    public void NobodyIsToldToClearWhatHeCannot()
    {
        Items.Money = 0;
        Assert.Contains("先清掉", FoodAdvice.Tell().First());
        foreach (var member in People.Members.Where(static member => !member.IsLeader).ToList())
            People.OnDiscipleQuit(member, DiscipleQuitType.Dead);
        Assert.DoesNotContain("先清掉", FoodAdvice.Tell().First());
    }

    [Theory]
    [InlineData(0, 100, 135, 55)]
    [InlineData(124, 100, 135, 55)]
    [InlineData(125, 100, 133, 56)]
    [InlineData(250, 100, 123, 66)]
    [InlineData(0, 0, 1, 1)] // what is worth nothing costs as much as a shop gives for it
    public void WhoeverTalksWellPaysLess(int level, int value, int buys, int sells)
    {
        var herb = Items.Make("mushroom", 0)!;
        herb.SetProperty(ItemProperty.Value, value);
        float factor = ShopModel.CalcContactFactor(level);
        Assert.Equal((buys, sells),
            (ShopModel.CalcBuyPrice(herb, factor), Shops.CalcSellPrice(new() { PurchasePriceRatioMap = { [herb.Info!.SubType] = .5f } }, herb, factor)));
        Assert.Equal(1, Shops.CalcSellPrice(new(), herb, factor));
    }

    /// <summary>Money and goods are the same sum before and after, whatever becomes of a deal, and a shop that was emptied fills up in its time.</summary>
    [Fact]
    public void AShopRunsOutAndFillsUpAgain()
    {
        var info = Shops.GetShopInfo(Grocer)!;
        var shop = Shops.GetShopData(Grocer)!;
        Items.CreateItemInBackpack("mushroom", 5, 0, showMsg: false);
        var mushrooms = Backpack().Single();
        var before = Counted();
        Assert.True(shop.GoodsList.Count > 3);

        var deal = new Deal(info, shop);
        Items.Money = 0;
        TakeAll();
        Assert.False(deal.Close());
        Items.Money = 10_000;
        deal.Given.Add(mushrooms, 3);
        long pays = -deal.Balance;
        int till = shop.CurrentMoney;
        Assert.True(deal.Close());
        Assert.False(deal.Close());
        Assert.Equal((10_000 - pays, till + pays), (Items.Money, shop.CurrentMoney));
        Assert.Equal(before, Counted());
        Assert.Equal("mushroom", Items.GetItemDataByID(Assert.Single(shop.GoodsList))!.InfoID);

        shop.NextRefreshTime = Time.TotalQuarters + 1;
        TestGame.RunUntil(() => shop.RefreshGoods);
        Assert.Same(shop, Shops.GetShopData(Grocer));
        Assert.True(shop.GoodsList.Count > 3);
        Assert.Equal(info.MaxMoney, shop.CurrentMoney);

        before = Counted();
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        shop = Shops.GetShopData(Grocer)!;
        Assert.Equal(before, Counted());

        void TakeAll()
        {
            foreach (int id in shop.GoodsList)
                deal.Taken.Add(Items.GetItemDataByID(id)!, int.MaxValue);
        }

        SortedDictionary<string, int> Counted() => new(Backpack().Concat(shop.GoodsList.Select(id => Items.GetItemDataByID(id)!))
            .GroupBy(item => item.InfoID).ToDictionary(kind => kind.Key, kind => kind.Sum(item => item.Amount)), StringComparer.Ordinal);
    }

    /// <summary>For a school that everybody knows keepers have more money ready; and nobody has what grows at other times of the year.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(5000, 4.5f)]
    public void TillsAreFullerForAKnownSchool(int renown, float factor)
    {
        OwnSchool.ChangePrestige(renown, showMsg: false);
        foreach (var keeper in Entities.GetAllEntityDataMap().Values)
        {
            if (Shops.GetShopInfo(keeper.InfoID) is not { } info)
                continue;
            Shops.GetShopData(keeper.ID)!.RefreshGoods = true;
            var shop = Shops.GetShopData(keeper.ID)!;
            Assert.Equal((int)(factor * info.MaxMoney), shop.CurrentMoney);
            Assert.All(shop.GoodsList, static id => Assert.True(Shops.IsInSeason(Items.GetItemDataByID(id)!.InfoID)));
        }
    }

    /// <summary>The town has seeds in spring. Later nobody whose field lies idle is sent there for them.</summary>
    [Theory]
    [InlineData(Season.Spring, true)]
    [InlineData(Season.Autumn, false)]
    public void NobodyIsSentForWhatIsNotSoldNow(Season season, bool isSold)
    {
        TestGame.SetTime((int)season * 30 * 86400.0);
        Assert.Equal((season, isSold), (Time.Season, Shops.FindSellers(static thing => thing.ID == "seeds", now: true).Any()));
    }

    /// <summary>Ropes don't stack, but nobody cares which of them he sells: only the worn one is another thing.</summary>
    [Fact]
    public void ThingsThatAreAlikeAreDealtWithTogether()
    {
        Items.CreateItemInBackpack("tool-rope", 11, 0, showMsg: false);
        Backpack()[4].SetProperty(ItemProperty.Durability, 1);
        var groups = new List<List<ItemData>>();
        ItemModel.GroupAlike(Backpack(), groups);
        Assert.Equal([10, 1], groups.Select(static alike => alike.Count));

        var deal = new Deal(Shops.GetShopInfo(Grocer)!, Shops.GetShopData(Grocer)!);
        deal.Given.Add(groups[0], 7);
        deal.Given.Add(groups[0], -3);
        Assert.Equal(6, deal.Given.CountLeft(groups[0]));
        Assert.True(deal.Close());
        Assert.Equal(7, Backpack().Count);
    }

    /// <summary>"All" is as much as both can pay for, and no book that the school has, or that lies there already.</summary>
    [Fact]
    public void NobodyLaysDownMoreThanCanBePaid()
    {
        Items.CreateItemInBackpack("mushroom", 500, 0, showMsg: false);
        var info = Shops.GetShopInfo(Grocer)!;
        var shop = Shops.GetShopData(Grocer)!;
        var deal = new Deal(info, shop);
        deal.LayAll(deal.Given, [Backpack()]);
        Assert.InRange(deal.Balance, 1, shop.CurrentMoney);
        Assert.True(deal.Close());

        Items.Money = 100_000;
        var book = Items.Make("book-farming", 0)!;
        shop.GoodsList.Add(book.ID);
        var another = Items.Make("book-farming", 0)!;
        shop.GoodsList.Add(another.ID);
        deal.LayAll(deal.Taken, [[book], [another]]);
        Assert.Single(deal.Taken.Things);
        deal.Taken.Clear();
        Assert.True(Knowledge.CollectKnowledgeSkillBook("book-farming"));
        deal.LayAll(deal.Taken, [[book]]);
        Assert.True(deal.Taken.IsEmpty);
    }

    /// <summary>What the party has bought on its way goes home with it, unless somebody sells it by hand. On the next journey it is like all else.</summary>
    [Fact]
    public void NobodySellsWithTheRestWhatHeHasJustBought()
    {
        Items.Money = 10_000;
        Items.CreateItemInBackpack("mushroom", 3, 0, showMsg: false);
        var shop = Shops.GetShopData(Grocer)!;
        shop.GoodsList.Clear();
        var bought = Items.Make("mushroom", 0)!;
        bought.Amount = 2;
        shop.GoodsList.Add(bought.ID);
        var deal = new Deal(Shops.GetShopInfo(Grocer)!, shop);
        deal.Taken.Add(bought, 2);
        Assert.True(deal.Close());
        Assert.Equal(3, Laid());
        deal.Given.Add(Backpack(), 4);
        Assert.True(deal.Close());
        Assert.Equal(1, Laid());

        int Laid()
        {
            deal.Given.Clear();
            deal.LayAll(deal.Given, [Backpack()]);
            int laid = deal.Given.Things.Sum(static thing => thing.Amount);
            deal.Given.Clear();
            return laid;
        }
    }

    /// <summary>Who sells all that lies at home keeps what the next research takes; who sells out of his bags, some days' meals.</summary>
    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 22)]
    public void WhatIsNeededIsNotSoldWithTheRest(bool isAtHome, int sold)
    {
        const string feast = "food-five-bowls";
        Map.DispatchedChrIDList.RemoveRange(1, Map.DispatchedChrIDList.Count - 1);
        Research.GetResearchData(IDs.FullTable)!.Status = ResearchStatus.Unlocked;
        Items.CreateItemInInventory("food-porridge", 500, 0, showLog: false);
        if (isAtHome)
            Items.CreateItemInInventory(feast, 32, 0, showLog: false);
        else
            Items.CreateItemInBackpack(feast, 32, 0, showMsg: false);
        var stored = Items.GetThings(inBackpack: false);
        var bowls = (isAtHome ? stored : Backpack()).Single(static item => item.InfoID == feast);
        var shop = Shops.GetShopData(Grocer)!;
        shop.CurrentMoney = 1_000_000;
        var deal = new Deal(Shops.GetShopInfo("peddler")!, shop, isAtHome);
        deal.LayAll(deal.Given, [[bowls]]);
        Assert.Equal(sold, deal.Given.GetAmount(bowls));
    }

    /// <summary>
    /// A school of five keeps a dose of everything that heals for each, one of a book that isn't on its shelf, seeds, stones for swords, the
    /// sword that is better than those they wear, and wood to build with. What it has twice can go.
    /// </summary>
    [Theory]
    [InlineData("med-wound", 12, 5)]
    [InlineData("manual-qinglan-sword-2", 3, 1)]
    [InlineData("amber", 3, 3)]
    [InlineData("songsheng", 1, 1)]
    [InlineData("wood", 20, 20)]
    [InlineData("wood", 130, 100)]
    [InlineData("gift-fan", 3, 0)]
    public void WhatTheSchoolNeedsStaysWhereItIs(string thing, int amount, int kept)
    {
        Items.ConsumeInventoryItemByInfoID(thing, int.MaxValue, exceptPoisoned: false);
        Items.CreateItemInInventory(thing, amount, 0, showLog: false);
        var item = Items.GetThings(inBackpack: false).First(item => item.InfoID == thing);
        Assert.Equal(kept, amount - Math.Min(amount, Keeping.CountSpare(item, [])));
    }

    /// <summary>Whichever is sold first. The others still count as what brings money.</summary>
    [Fact]
    public void OfSeveralRobesTheFinestStays()
    {
        People.GetLeader()!.UnEquipItem(People.GetLeader()!.GetCloth());
        foreach (int quality in (int[])[1, 2, 0])
            Items.CreateItemInInventory("cloth-jacket", 1, quality, showLog: false);
        Assert.Contains("夹袄", string.Concat(FoodAdvice.Tell()));
        var given = new List<(ItemData Robe, int Amount)>();
        foreach (var robe in Items.GetThings(inBackpack: false).Where(static item => item.InfoID == "cloth-jacket"))
            given.Add((robe, Math.Min(robe.Amount, Keeping.CountSpare(robe, given))));
        Assert.Equal(given.Max(static one => one.Robe.GetPracticalValue()), given.Single(static one => one.Amount == 0).Robe.GetPracticalValue());
    }

    /// <summary>Whoever fights with a sword and has none finds one for himself, also in the bags of a party that sells what it has found.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AWeaponIsKeptForEverybodyWithout(bool isAtHome)
    {
        foreach (var member in People.Members.Skip(1).Take(2))
        {
            member.LearnMartialSkill("basic-sword", showLog: false).Lvl = 90;
            Items.RemoveItem(member.GetWeapon()!.ID);
        }
        Items.ConsumeInventoryItemByInfoID(IDs.FirstWeapon, int.MaxValue, exceptPoisoned: false);
        if (isAtHome)
            Items.CreateItemInInventory(IDs.FirstWeapon, 5, 0, showLog: false);
        else
            Items.CreateItemInBackpack(IDs.FirstWeapon, 5, 0, showMsg: false);
        var sword = Items.GetThings(inBackpack: !isAtHome).First(static item => item.InfoID == IDs.FirstWeapon);
        Assert.Equal(3, Keeping.CountSpare(sword, [], isAtHome));
        if (isAtHome)
            return;
        // One of the two takes the better one.
        Items.CreateItemInBackpack("songsheng", 1, 0, showMsg: false);
        Assert.Equal((4, 0), (Keeping.CountSpare(sword, [], isAtHome),
            Keeping.CountSpare(Items.GetThings(inBackpack: true).First(static item => item.InfoID == "songsheng"), [], isAtHome)));
        // Those at home have enough there.
        Items.CreateItemInInventory(IDs.FirstWeapon, 2, 0, showLog: false);
        Assert.Equal(5, Keeping.CountSpare(sword, [], isAtHome));
    }

    /// <summary>A page stays for whoever can still learn from it, and its text names him.</summary>
    [Theory]
    [InlineData(5, false)]
    [InlineData(50, true)]
    [InlineData(150, false)]
    public void APageIsKeptForItsReader(int level, bool isKept)
    {
        foreach (var member in People.Members)
            member.LearnMartialSkill("basic-sword", showLog: false).Lvl = member.IsLeader ? level : 1;
        Items.CreateItemInInventory("page-sword", 3, 0, showLog: false);
        var page = Items.GetThings(inBackpack: false).First(static item => item.InfoID == "page-sword");
        Assert.Equal((isKept, isKept), (Keeping.CountSpare(page, []) == 0,
            ItemDetail.Sections(page.Info!, page).Contains((Texts.GetText("Thing.Readers"), People.GetLeader()!.Name))));
    }

    /// <summary>
    /// Of what is still to be cooked so much stays that there is food for ten days, and for a season where nothing grows yet, also with other
    /// food on the balance already.
    /// </summary>
    [Theory]
    [InlineData(true, 10)]
    [InlineData(false, 30)]
    public void NobodySellsHisSupperRaw(bool haveFields, int days)
    {
        while (haveFields && FarmModel.CountFed() < People.GetPlayerChrIDList().Count)
            WholeGame.Build(BuildingType.Farm);
        foreach (var meal in KitchenModel.FindMeals().ToList())
            Items.RemoveItem(meal.ID);
        Items.CreateItemInInventory("rice", 500, 0, showLog: false);
        Items.CreateItemInInventory("wheat", 500, 0, showLog: false);
        var food = Items.GetThings(inBackpack: false).Where(static item => item.InfoID is "rice" or "wheat").ToList();
        var given = new List<(ItemData, int)>();
        foreach (var item in food)
            given.Add((item, Math.Min(item.Amount, Keeping.CountSpare(item, given))));
        foreach (var (item, amount) in given)
            Items.ConsumeStack(item.ID, amount);
        Assert.InRange(KitchenModel.GetDaysOfFood(), days, days + 2);
    }

    /// <summary>Of two dishes that are sold together as much stays as of one: so much that everybody eats for five days.</summary>
    [Fact]
    public void NobodySellsHisSupper()
    {
        foreach (var meal in KitchenModel.FindMeals().ToList())
            Items.RemoveItem(meal.ID);
        Items.CreateItemInInventory("food-bun", 100, 0, showLog: false);
        Items.CreateItemInInventory("food-braised", 100, 0, showLog: false);
        var given = new List<(ItemData, int)>();
        foreach (var meal in KitchenModel.FindMeals().ToList())
            given.Add((meal, Math.Min(meal.Amount, Keeping.CountSpare(meal, given))));
        foreach (var (meal, amount) in given)
            Items.ConsumeStack(meal.ID, amount);
        int people = People.GetPlayerChrIDList().Count;
        Assert.InRange(KitchenModel.CountRations(), 5 * people, 6 * people);
    }

    /// <summary>Whoever is sent to the mine tomorrow, be it all four, finds his pickaxe there; what lies there besides can go.</summary>
    [Theory]
    [InlineData(0, 4)]
    [InlineData(1, 3)]
    public void ToolsStayForThoseWhoWorkWithThem(int carried, int kept)
    {
        const string pickaxe = "tool-pickaxe";
        foreach (int id in Items.GetInventoryList(ItemType.Equipment).ToArray())
            Items.RemoveItem(id);
        var disciples = People.Members.Where(static member => !member.IsLeader).ToList();
        foreach (var disciple in disciples)
            disciple.UnEquipItem(disciple.GetEquipItem(EquipmentPosition.Tool));
        Items.CreateItemInInventory(pickaxe, 5 + carried, 0, showLog: false);
        for (int i = 0; i < carried; i++)
            disciples[i].EquipItem(Stored()[0], equipFromList: true, reserveTakenDownItem: true);
        var shop = Shops.GetShopData(Grocer)!;
        shop.CurrentMoney = 1_000_000;
        var deal = new Deal(Shops.GetShopInfo("peddler")!, shop, isAtHome: true);
        deal.LayAll(deal.Given, [Stored()]);
        Assert.Equal(kept, deal.Given.CountLeft(Stored()));

        static List<ItemData> Stored() => [.. Items.GetThings(inBackpack: false).Where(static item => item.InfoID == pickaxe)];
    }

    /// <summary>What a keeper has no use for goes for a coin, so whoever gives him something good is asked first.</summary>
    [Theory]
    [InlineData("linjiang-smith", "tea-snow", true)]
    [InlineData("linjiang-smith", "tiejian", false)]
    [InlineData("linjiang-smith", "food-bun", false)]
    [InlineData("linjiang-pawnbroker", "tea-snow", false)]
    public void NothingGoodIsGivenAwayBySlip(string keeper, string thing, bool isAsked)
    {
        Items.CreateItemInBackpack(thing, 1, 0, showMsg: false);
        var deal = new Deal(Shops.GetShopInfo(keeper)!, Shops.GetShopData(keeper)!);
        deal.Given.Add(Backpack(), 1);
        Assert.Equal(isAsked, deal.Squandered is not null);
    }

    static List<ItemData> Backpack() => Items.GetThings(inBackpack: true);
}
