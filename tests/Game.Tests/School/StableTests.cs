using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class StableTests
{
    /// <summary>Where a stable is only being built nobody rides, though the player may look where to.</summary>
    [Fact]
    public void ASiteHasNoHorses()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        string home = Map.GameData.HomeMapID;
        var site = Buildings.AddBuilding(BuildingType.Stable, home, Buildings.FreeSite!)!;
        Assert.False(MapModel.HasHorses);
        var panels = new Opened();
        GlobalManager.Panels = panels;
        Map.Travel();
        Assert.Equal(Panel.Location, panels.Last);
        Buildings.FinishBuilding(site);
        Assert.True(MapModel.HasHorses);
    }

    /// <summary>Each rider needs a horse and takes with him what there is; called home, he brings all of it back, and whatever he has found.</summary>
    [Fact]
    public void WhoeverRidesAwayBringsEverythingBack()
    {
        using var game = new WholeGame();
        var (first, second) = Riders(horses: 1);
        Items.CreateItemInInventory("food-bun", 5, 0, showLog: false);
        int money = Items.Money, buns = Items.GetInventoryItemAmount("food-bun"), wood = Items.GetInventoryItemAmount("wood");
        int stack = Items.GetInventoryList(ItemType.CookedFood).Find(static id => Items.GetItemDataByID(id)!.InfoID == "food-bun");
        Stables.PrepareWallet = 300;
        Assert.True(Stables.ScheduleChr(first.ID, new Dictionary<int, int> { [stack] = 3 }));
        Assert.False(Stables.ScheduleChr(second.ID, new Dictionary<int, int>()));
        Assert.Equal((money - 300, buns - 3), (Items.Money, Items.GetInventoryItemAmount("food-bun")));

        Run($"SetStableTravelMoney({first.ID}, +, 25)", $"AddStableTravelItem({first.ID}, 2, 'wood')", $"SetStableTravelMoney({second.ID}, +, 1000)");
        Schedules.UnScheduleChr(first.ID);
        Assert.Equal((money + 25, buns, wood + 2, 1),
            (Items.Money, Items.GetInventoryItemAmount("food-bun"), Items.GetInventoryItemAmount("wood"), Stables.FreeHorses));
    }

    /// <summary>
    /// With money he eats and sleeps wherever he is and has something to tell; without, he is home again before he
    /// starves. He comes home when he can carry no more.
    /// </summary>
    [Theory]
    [InlineData(2000, true)]
    [InlineData(0, false)]
    public void TravellersLookAfterThemselves(int money, bool staysOut)
    {
        using var game = new WholeGame();
        var (rider, _) = Riders(horses: 1);
        Stables.PrepareWallet = money;
        Stables.ScheduleChr(rider.ID, new Dictionary<int, int>());
        // After a third day he may have found more than he can carry.
        TestGame.Live(staysOut ? 2 : 3);
        Assert.Equal(staysOut, Stables.GetWorkData(rider.ID) is not null);
        Assert.True(rider.GetCurrentValue(CharacterPropertyType.Hunger) > 10_000);
        if (!staysOut)
            return;
        Assert.Equal("linjiang", Entities.GetEntityByChrID(rider.ID)!.LocationID);
        Assert.Contains(Ties.GetSocialData(rider.ID).Records, static memory => memory.Text == "Stable.Memory");
        Run($"AddStableTravelItem({rider.ID}, {Stables.GameData.BackpackCapacity}, 'wood')");
        TestGame.Live(2);
        Assert.Null(Stables.GetWorkData(rider.ID));
    }

    /// <summary>What he has with him is the school's, if he dies while he is away: the horse brings it home.</summary>
    [Fact]
    public void AHorseFindsHomeWithoutItsRider()
    {
        using var game = new WholeGame();
        var (rider, _) = Riders(horses: 1);
        Stables.PrepareWallet = 300;
        Stables.ScheduleChr(rider.ID, new Dictionary<int, int>());
        int money = Items.Money;
        People.OnDiscipleQuit(rider, DiscipleQuitType.Dead);
        Assert.Equal((money + 300, 1), (Items.Money, Stables.FreeHorses));
    }

    /// <summary>Only as many horses eat as can be paid for; what they earn goes by the roads that the school has.</summary>
    [Fact]
    public void HorsesEatAndEarn()
    {
        using var game = new WholeGame();
        Riders(horses: 5);
        int feed = Stables.GameData.ManPowerDailyCost;
        Items.AddMoney(2 * feed + 1 - Items.Money, showMsg: false);
        EventDispatcher.Broadcast(Events.Time.OnDayChanged);
        Assert.Equal((1, 2 * feed), (Items.Money, Stables.Books.ExpendToday));

        for (int quarter = 0; quarter < 100 * Stables.GameData.UpdateInterval; quarter++)
            EventDispatcher.Broadcast(Events.Time.UpdateQuarter);
        int passing = Estates.GetOwned(EstateType.Stable).Sum(static road => road.PedestrianVolume);
        Assert.InRange(Stables.Books.IncomeToday, 1, 100 * (passing - 1) * Stables.GameData.BorrowPrice);
        Assert.Equal(1 + Stables.Books.IncomeToday, Items.Money);
    }

    /// <summary>However often he lies down, an inn wants its money once a night; and a stable holds so many horses.</summary>
    [Fact]
    public void ANightIsPaidOnce()
    {
        using var game = new WholeGame();
        var (rider, _) = Riders(horses: 1);
        Stables.PrepareWallet = 1000;
        Assert.True(Stables.ScheduleChr(rider.ID, new Dictionary<int, int>()));
        var trip = Stables.GetWorkData(rider.ID)!;
        int night = Stables.GameData.AreaInfoMap[trip.AreaID].SleepCost;
        Assert.Equal([1000 - night, 1000 - night], Enumerable.Range(0, 2).Select(_ => Sleep()));
        EventDispatcher.Broadcast(Events.Time.OnDayChanged);
        Assert.Equal(1000 - 2 * night, Sleep());
        Items.AddMoney(1_000_000, showMsg: false);
        Assert.False(Stables.AddManPower(Stables.GameData.MaxManPower), "There is no room for so many horses.");

        int Sleep()
        {
            Assert.True(Stables.FindBed(rider));
            return trip.Wallet;
        }
    }

    /// <summary>Each road and the horses for it earn their price in 50 to 70 days, however many the school has already.</summary>
    [Fact]
    public void RoadsPayBack()
    {
        using var game = new WholeGame();
        Riders(horses: 3);
        Items.AddMoney(1_000_000, showMsg: false);
        float before = EarnedADay();
        foreach (var road in Estates.GameData.RegionInfoMap.Values.Where(static region => region.Type == EstateType.Stable).ToArray())
            if (Estates.BuyRegion(road.ID))
            {
                Assert.True(Stables.AddManPower(road.PedestrianVolume), "There are more customers than horses can be bought.");
                float now = EarnedADay(), days = (road.Price + road.PedestrianVolume * Stables.GameData.ManPowerPrice) / (now - before);
                TestContext.Current.TestOutputHelper?.WriteLine($"{road.ID,-20} {now - before,6:0} coins a day, pays back in {days:0} days");
                Assert.InRange(days, 50, 70);
                before = now;
            }
    }

    /// <summary>What comes of a story on the way has conditions of its own.</summary>
    [Theory]
    [InlineData("true", 1)]
    [InlineData("false", 0)]
    public void AStoryBringsWhatItsConditionsAllow(string condition, int flag)
    {
        using var game = new WholeGame();
        var (rider, _) = Riders(horses: 1);
        Stables.GameData.StableEvents = [[new()
        {
            Desc = "路上有口井。",
            ResultTrigger = new()
            {
                Conditions = [ScriptText.ReadCall($"BooleanComparison({condition}, =, true)")],
                Actions = [ScriptText.ReadCall("SetCountdownFlag('well', 1000)")],
            },
        }]];
        Assert.True(Stables.ScheduleChr(rider.ID, new Dictionary<int, int>()));
        TestGame.RunUntil(() => Stables.GetWorkData(rider.ID)!.Stories.Count > 0, 1);
        Assert.Equal(flag == 1, Triggers.CheckCountdownFlag("well"));
    }

    /// <summary>What the horses bring on an average day, after they have eaten.</summary>
    static float EarnedADay()
    {
        const int times = 20_000, quartersPerDay = 96;
        int interval = Stables.GameData.UpdateInterval, before = Items.Money;
        Stables.GameData.UpdateInterval = 1;
        for (int i = 0; i < times; i++)
            EventDispatcher.Broadcast(Events.Time.UpdateQuarter);
        Stables.GameData.UpdateInterval = interval;
        return (float)(Items.Money - before) / times * quartersPerDay / interval - Stables.Books.ManPower * Stables.GameData.ManPowerDailyCost;
    }

    /// <summary>Whoever travels brings home more than inns and meals have cost him, and never tells the same twice.</summary>
    [Fact]
    public void JourneysAreWorthTheWay()
    {
        const int days = 12, wallet = 1000;
        using var game = new WholeGame();
        Riders(horses: 4);
        Items.AddMoney(100_000, showMsg: false);
        Items.CreateItemInInventory("food-bun", 1000, 0, showLog: false);
        int buns = Items.GetInventoryList(ItemType.CookedFood).Find(static id => Items.GetItemDataByID(id)!.InfoID == "food-bun");
        Stables.GameData.BackpackCapacity = int.MaxValue;
        int[] riders = [.. People.GetPlayerChrIDList().Skip(1)];
        var gains = new List<int>();
        foreach (string[] areas in Stables.GameData.AreaInfoMap.Keys.Chunk(riders.Length))
        {
            foreach (var (rider, area) in riders.Zip(areas))
            {
                Stables.PrepareArea = area;
                Stables.PrepareWallet = wallet;
                Stables.ScheduleChr(rider, new Dictionary<int, int> { [buns] = Stables.GameData.FoodCapacity });
            }
            TestGame.Live(days);
            foreach (var (rider, area) in riders.Zip(areas))
            {
                var trip = Stables.GetWorkData(rider)!;
                int found = trip.Backpack.Sum(static id => Items.GetItemDataByID(id)!.Info!.GetProperty(ItemProperty.Value));
                gains.Add((trip.Wallet - wallet + found) / days);
                TestContext.Current.TestOutputHelper?.WriteLine(
                    $"{area,-12} {gains[^1],3} a day, {trip.Backpack.Count,2} things, {trip.Stories.Count} stories");
                Assert.InRange(trip.Stories.Count, 8, 24);
                Assert.Distinct(trip.Stories);
                Schedules.UnScheduleChr(rider);
            }
        }
        Assert.InRange(gains.Average(), 5, 100);
    }

    /// <summary>A rich school with a stable, and two of its members.</summary>
    static (Character First, Character Second) Riders(int horses)
    {
        WholeGame.Found();
        WholeGame.Build(BuildingType.Stable);
        Items.AddMoney(10_000, showMsg: false);
        Assert.True(Stables.AddManPower(horses));
        var members = People.GetPlayerChrIDList();
        return (People.GetChrByID(members[1])!, People.GetChrByID(members[2])!);
    }

    static void Run(params string[] calls)
    {
        foreach (string call in calls)
            ScriptText.ReadCall(call).Execute(null);
    }

    sealed class Opened : PanelHost
    {
        public PanelKeyBase? Last { get; private set; }

        protected override bool Open(PanelKeyBase panel, object? what)
        {
            Last = panel;
            return true;
        }
    }
}
