using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class ThingsTests : IDisposable
{
    readonly WholeGame game = new();
    readonly SpyPanels panels = new();
    public ThingsTests()
    {
        WholeGame.Found();
        GlobalManager.Panels = panels;
        Guides.TellNothing();
        GameTempValue.ForbidTriggerMoveEvent = true; // or else robbers have the first word
        Map.DispatchedChrIDList.Add(People.LeaderChrID);
    }

    public void Dispose()
    {
        GameTempValue.ForbidTriggerMoveEvent = false;
        game.Dispose();
    }

    /// <summary>
    /// Whatever an author has put onto the land says what it is, and each of its buttons does something. What is picked
    /// is in the bags to the last piece.
    /// </summary>
    [Fact]
    public void EverythingOnTheLandCanBeUsed()
    {
        int told = 0;
        EventDispatcher.AddListener(Events.Map.AddMessage, (_, _) => told++);
        EventDispatcher.AddListener(Events.Record.AddRecord, (_, _, _) => told++);
        var silent = new List<string>();
        foreach (var thing in Entities.GetAllEntityDataMap().Values.OfType<EnvironmentEntity>().ToArray())
        {
            if (thing.Info!.HaveProperty(EntityProperty.SchoolBuilding) || thing.Info.HaveProperty(EntityProperty.Obstacle))
                continue;
            GoTo(thing);
            if (thing.GetName() == "" || thing.GetDesc() == "")
                silent.Add(thing.ID);
            foreach (var deed in Offered(thing))
            {
                Map.InteractingEntity = thing;
                int before = told + panels.Opened.Count, load = Items.CurrentBackpackLoad, money = Items.Money;
                var inside = thing.BackPackList.Select(id => Items.GetItemDataByID(id)!)
                    .ToLookup(static item => item.InfoID == Items.GameData.MoneyID, static item => (item.Amount, Weight: item.GetPracticalWeight()));
                load += inside[false].Sum(static goods => goods.Amount * goods.Weight);
                money += inside[true].Sum(static coins => coins.Amount);
                Interactions.GeneralInteraction(deed.Type);
                if (told + panels.Opened.Count == before)
                    silent.Add($"{thing.ID} {deed.Type}");
                if (deed.Type == GeneralInteractionType.Gather && thing.IsOn)
                    Assert.Equal((load, money, 0), (Items.CurrentBackpackLoad, Items.Money, thing.BackPackList.Count));
            }
        }
        Assert.Empty(silent);
    }

    /// <summary>Whoever packs the tent stands outside, with a tent that is a little worn.</summary>
    [Fact]
    public void ATentIsPackedOnceAndSleptInOnce()
    {
        Map.MoveTo("linjiang", "ferry");
        TestGame.RunUntil(static () => !Map.IsMoving);
        Items.CreateItemInBackpack("tent", 1, 0, showMsg: false);
        var tent = Items.GetBackpackList(Items.ItemInfoMap["tent"].Type).Select(Items.GetItemDataByID).Single(item => item!.InfoID == "tent")!;
        int times = tent.GetBaseProperty(ItemProperty.AvailableTimes);
        Map.MakeCamp(tent);
        TestGame.RunUntil(static () => !Map.IsMoving);
        Map.InteractingEntity = Map.GetCurRegionInfo()!.EntityIDList.Select(Entities.GetEntityData).OfType<ItemEntity>().Single();
        Interactions.GeneralInteraction(GeneralInteractionType.PackUp);
        TestGame.RunUntil(static () => !Map.IsMoving);
        Assert.Equal(("ferry", times - 1), (Map.CurRegionID, tent.GetBaseProperty(ItemProperty.AvailableTimes)));
        Assert.Contains(tent.ID, Items.GetBackpackList(tent.Info!.Type));
    }

    /// <summary>A coin that isn't there can't be given, and one that is given is given once.</summary>
    [Fact]
    public void WhatCostsSomethingIsPaidOnce()
    {
        var box = (EnvironmentEntity)Entities.GetEntityData("duanqiao-box")!;
        GoTo(box);
        Items.Money = 0;
        Give();
        Assert.False(box.IsOn);
        Items.Money = 5;
        Give();
        Assert.Equal((true, 4), (box.IsOn, Items.Money));
        var left = new List<string>();
        box.GetSpecialInteractions(left);
        Assert.Empty(left);

        void Give()
        {
            Map.InteractingEntity = box;
            Interactions.DoSpecialInteraction(Interactions.GetSpecialInteraction("give-coin")!, Map.InteractingEntity!);
        }
    }

    /// <summary>What the game itself does costs strength like anything else, and the card of who offered it closes.</summary>
    [Fact]
    public void WhatTheGameDoesIsPaidForToo()
    {
        var leader = People.GetLeader()!;
        leader.SetStatRawValue(CharacterPropertyType.Stamina, 5000);
        var deed = new SpecialInteraction { FunctionName = "RegionShop", StaminaCost = 3000, ClosePanel = true };
        panels.Opened.Add(Panel.EntityDetail);
        for (int i = 0; i < 2; i++)
            deed.Execute(Entities.GetEntityData("linjiang-grocer")!, leader);
        Assert.Equal([Panel.RegionShop], panels.Opened);
        Assert.Equal(2000, leader.GetCurrentValue(CharacterPropertyType.Stamina));
    }

    /// <summary>What stands there only for a feast goes with it, also if somebody has used it.</summary>
    [Fact]
    public void WhatIsThereForAFeastGoesWithIt()
    {
        ScriptTrial.Run("CreateMapEntityWithID('linjiang/market', 'feast', 'shadow-rock')");
        ScriptTrial.Run("SetEntityDestructTime('feast', 20)");
        ((EnvironmentEntity)Entities.GetEntityData("feast")!).Switch(true);
        TestGame.Live(1);
        Assert.Null(Entities.GetEntityData("feast"));
    }

    /// <summary>Whoever cuts wood finds the axe that lay at home in the storehouse, unless somebody else waits for one.</summary>
    [Theory]
    [InlineData("found-home-pinewoods", false, true)]
    [InlineData("found-home-pinewoods", true, false)]
    [InlineData("found-linjiang-ferry", false, false)]
    public void AToolThatLayAtHomeIsThereForAll(string lying, bool isPromised, bool isStored)
    {
        var thing = (ItemEntity)Entities.GetEntityData(lying)!;
        var tool = thing.Item!;
        if (isPromised)
        {
            var errand = Errands.GenerateQuestData("blown-away")!;
            errand.QuestItemDataList[0] = new(tool.InfoID, 1);
            Errands.Trace(errand, on: true);
        }
        thing.PickedUp(1);
        Assert.Equal((isStored, !isStored), (Items.IsInInventory(tool), Items.GetThings(inBackpack: true).Contains(tool)));
    }

    /// <summary>What lies there by chance lies there again after its time, as long as its hours last.</summary>
    [Fact]
    public void WhatCameByChanceComesBack()
    {
        var coins = (ItemEntity)Entities.GetEntityData("found-linjiang-temple")!;
        coins.Info!.TimeTableList = [new() { DateTime = new(1, 1, 1, 1, 0), Duration = 10_000, Probability = 99 }];
        coins.UpdateAppearStatus();
        coins.PickedUp(coins.Item!.Amount);
        coins.Reset(isDead: false);
        Assert.Equal(EntityState.Normal, coins.State);
    }

    /// <summary>A lamp can be put out and lit again, as often as one likes. A bell falls silent by itself.</summary>
    [Fact]
    public void OnlyLampsArePutOut()
    {
        Assert.Equal("SwitchOn SwitchOff SwitchOn", Use("home-lamp"));
        Assert.Equal("SwitchOn", Use("home-bell"));

        static string Use(string id)
        {
            var thing = (EnvironmentEntity)Entities.GetEntityData(id)!;
            GoTo(thing);
            Map.InteractingEntity = thing;
            var done = new List<GeneralInteractionType>();
            while (done.Count < 3 && Offered(thing) is [{ Type: var next }, ..])
            {
                Interactions.GeneralInteraction(next);
                done.Add(next);
            }
            return string.Join(' ', done);
        }
    }

    /// <summary>Of what is locked in, a close look tells nothing.</summary>
    [Fact]
    public void NobodyLooksIntoWhatIsShut()
    {
        var crate = (EnvironmentEntity)Entities.GetEntityData("linjiang-crate")!;
        GoTo(crate);
        Assert.Equal(crate.GetDesc(), Look());
        crate.SetLockState(setLock: false);
        crate.Switch(true);
        Assert.StartsWith(Texts.FormatTextID("Chest.Holds", crate.GetName()), Look());

        string Look()
        {
            Map.InteractingEntity = crate;
            Interactions.GeneralInteraction(GeneralInteractionType.Investigate);
            return Records.Lines[^1].Text;
        }
    }

    /// <summary>A story that begins while one plays can wait there as one of the tables does.</summary>
    [Fact]
    public void ACloserLookIsOfferedToWhoeverIsAwaited()
    {
        var shut = (EnvironmentEntity)Entities.GetEntityData("linjiang-locker")!;
        using var context = Contexts.Lend();
        bool[] offered = [IsOffered(), false, false];
        var added = Triggers.AddDynamicTrigger("cup-noticed", context, [ScriptText.ReadCall("SpecificEntityEvent('linjiang-locker', Investigate)")]);
        offered[1] = IsOffered();
        Triggers.RemoveDynamicTrigger(added.ID);
        offered[2] = IsOffered();
        Assert.Equal([false, true, false], offered);

        bool IsOffered()
        {
            var deeds = new List<GeneralInteraction>();
            shut.GetGeneralInteractions(deeds);
            return deeds.Exists(static deed => deed.Type == GeneralInteractionType.Investigate);
        }
    }

    /// <summary>Heavy things come out as far as they can be carried; nothing of them is lost or made.</summary>
    [Fact]
    public void AChestGivesWhatCanBeCarried()
    {
        var chest = (EnvironmentEntity)Entities.GetEntityData("linjiang-locker")!;
        GoTo(chest);
        var stones = Items.Make("stone", 0)!;
        int weight = stones.GetPracticalWeight(), fits = Items.GetSpareLoad() / weight;
        stones.Amount = fits + 7;
        chest.BackPackList.Add(stones.ID);
        chest.TakeOutAll();
        Assert.Equal((fits, 7), (Items.GetBackpackItemAmount("stone"), Items.GetItemDataByID(Assert.Single(chest.BackPackList))!.Amount));
        Assert.False(chest.TakeOut(Items.GetItemDataByID(chest.BackPackList[0])!));
    }

    /// <summary>The pedlar comes up within ten days and by day, trades out of the storehouse, and takes his goods along when he goes.</summary>
    [Fact]
    public void ThePedlarComesAndGoes()
    {
        var pedlar = AwaitPedlar();
        Assert.InRange(Time.GameDateTime.Hours, 7, 18);
        Assert.Equal(BuildingType.Gate, Buildings.GetBuildingByRegionID(pedlar.LocationID, pedlar.RegionID)?.InfoID);
        var info = Shops.GetShopInfo(pedlar.InfoID)!;
        var shop = Shops.GetShopData(pedlar.ID)!;
        Assert.Equal(400, shop.CurrentMoney);
        Items.CreateItemInInventory("mushroom", 10, 0, showLog: false);
        int had = Items.GetInventoryItemAmount("mushroom", exceptPoisonedItem: false), all = Items.Money + shop.CurrentMoney;
        var deal = new Deal(info, shop, isAtHome: true);
        deal.Given.Add(
            Items.GetItemDataByID(Items.GetInventoryList(Items.ItemInfoMap["mushroom"].Type).First(id => Items.GetItemDataByID(id)!.InfoID == "mushroom"))!, 4);
        Assert.True(deal.Close());
        Assert.Equal((had - 4, all), (Items.GetInventoryItemAmount("mushroom", exceptPoisonedItem: false), Items.Money + shop.CurrentMoney));
        int[] goods = [.. shop.GoodsList];
        TestGame.Live(1);
        Assert.Null(Entities.GetEntityData(pedlar.ID));
        Assert.All(goods, id => Assert.Null(Items.GetItemDataByID(id)));
    }

    /// <summary>A school that may have no more fields can live until he comes again of what he brings for those whom they don't feed.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void ThePedlarHasCountedTheBowls(int unfed)
    {
        while (!Buildings.HasEnough(Buildings.GetBuildingInfoByID(BuildingType.Farm)!))
            WholeGame.Build(BuildingType.Farm);
        while (People.GetPlayerChrIDList().Count < FarmModel.CountFed() + unfed)
            People.AddPlayerChr(People.GenerateCharacter("disciple")!);
        var sacks = Shops.GetShopData(AwaitPedlar().ID)!.GoodsList.Select(Items.GetItemDataByID).OfType<ItemData>();
        float days = sacks.Sum(static sack => sack.Amount * KitchenModel.CountRationsOf(sack.InfoID)) / Math.Max(1, unfed);
        Assert.InRange(days, unfed == 0 ? 0 : 10, unfed == 0 ? 0 : 11);
    }

    /// <summary>What he names at the gate lies on his shelf. If there is nothing that anybody waits for, he sits down, and one only hears of it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(9)]
    public void ThePedlarAsksOnlyForAReason(int each)
    {
        Items.Money = 100_000;
        foreach (var member in People.Members)
            member.Characteristics.Clear();
        People.Members.Last().Characteristics.Add("drinker");
        foreach (string ware in Shops.GameData.ShopTemplateList.SelectMany(static shop => shop.GoodsList).Select(static ware => ware.InfoID).Distinct())
            if (each > 0)
                Items.CreateItemInInventory(ware, each, 0, showLog: false);
        string heard = "";
        EventDispatcher.AddListener(Events.Record.AddFloatText, news => heard += news);
        var pedlar = AwaitPedlar();
        var shelf = Shops.GetShopData(pedlar.ID)!.GoodsList.Select(Items.GetItemDataByID).OfType<ItemData>().ToList();
        string? asked = ((Gatekeeper)GlobalManager.Panels).Asked;
        Assert.Equal(each == 0, Shops.TakeBusiness(pedlar.ID) is { } business && asked?.Contains(business.Thing.GetName()) == true);
        Assert.Equal(each == 0, asked is not null && shelf.Exists(ware => asked.Contains(ware.GetName())));
        Assert.Equal((each > 0, each > 0), (asked is null, heard.Contains("货郎")));
    }

    static MapEntityData AwaitPedlar()
    {
        GlobalManager.Panels = new Gatekeeper();
        Time.PlayerTimeScale = 5;
        var found = new List<MapEntityData>();
        while (found.Count == 0 && Time.GameDateTime.Days <= 10)
        {
            Scene.Frame(.1f);
            Entities.GetEntityList("peddler", found);
        }
        return Assert.Single(found);
    }

    static List<GeneralInteraction> Offered(MapEntityData thing)
    {
        var offered = new List<GeneralInteraction>();
        thing.GetGeneralInteractions(offered);
        return offered;
    }

    static void GoTo(MapEntityData thing)
    {
        Map.MoveTo(thing.LocationID, thing.RegionID);
        TestGame.RunUntil(() => !Map.IsMoving && !Map.IsTeleporting && Map.IsPlayerPosition(thing.LocationID, thing.RegionID));
    }

    /// <summary>Lets nobody in but the pedlar.</summary>
    sealed class Gatekeeper : PanelHost
    {
        public string? Asked { get; private set; }

        public override void Ask(string content, bool canRefuse, Action<bool> answer)
        {
            bool isPedlar = content.Contains("货郎");
            if (isPedlar)
                Asked = content;
            answer(isPedlar);
        }
    }
}
