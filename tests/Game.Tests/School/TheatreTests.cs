using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class TheatreTests(ITestOutputHelper output)
{
    /// <summary>More people come to a skilled manager, a known house and a fine performer; all pay, and the staff serves some.</summary>
    [Theory]
    [InlineData(250, 50, 0, 13, 6, 39)]
    [InlineData(250, 50, 50, 19, 7, 86)]
    [InlineData(250, 0, 0, 10, 6, 30)]
    [InlineData(0, 50, 50, 0, 0, 0)]
    public void PeopleComeToSeeAPlay(int skill, int fame, int looks, int visitors, int served, int income)
    {
        using var game = new WholeGame();
        var (id, theatre) = Open("stage-linjiang", skill, staff: 6);
        Theatres.GameData.TicketPrice = 3;
        theatre.Popularity = fame;
        var performer = ITownHouse.GetHolder(id, DispatchType.Show)!;
        if (looks == 0)
            Schedules.UnScheduleChr(performer.ID);
        else
            // Whatever he wears.
            performer.ChangeStatRawValue(CharacterPropertyType.Appearance, looks - performer.GetCurrentValue(CharacterPropertyType.Appearance));
        int money = Items.Money;
        GameRandom.Override = static () => (ulong)(.5f / .7f * 0xFFFFFF) << 40; // neither a good evening nor a bad one, and nobody is thirsty
        Theatres.Consume(new() { MapID = "linjiang", PedestrianVolume = 20 }, id);
        GameRandom.Override = null;
        Assert.Equal((visitors, served, income), (theatre.VisitorToday, theatre.ConsumerToday, theatre.IncomeToday));
        Assert.Equal(income, Items.Money - money);
    }

    /// <summary>Nobody comes to somebody who knows nothing of trade, but he doesn't stay like that.</summary>
    [Fact]
    public void WhoeverRunsAnEmptyHouseLearnsIt()
    {
        using var game = new WholeGame();
        var (id, theatre) = Open("stage-linjiang", 0, staff: 1);
        for (int wave = 0; wave < 5 * 8; wave++)
            Theatres.Consume(Estates.GameData.RegionInfoMap["stage-linjiang"], id);
        Assert.True(theatre.VisitorToday > 0);
    }

    /// <summary>Who was served tells others; who is owed his wages makes the house unpopular.</summary>
    [Theory]
    [InlineData(15, 90, 57, 37, 0, 60)]
    [InlineData(15, 65, 57, 37, 5, 49)]
    [InlineData(15, 200, 69, 37, 110, 70)]
    [InlineData(0, 0, 57, 9, 0, 57)]
    public void WagesAreDueAtMidnight(int wage, int money, int fame, int served, int left, int newFame)
    {
        using var game = new WholeGame();
        var (_, theatre) = Open("stage-linjiang", 0, staff: 6);
        Theatres.GameData.ManPowerSalary = wage;
        Theatres.GameData.MaxPopularity = 70;
        theatre.Popularity = fame;
        theatre.ConsumerToday = served;
        Items.AddMoney(money - Items.Money, showMsg: false);
        EventDispatcher.Broadcast(Events.Time.OnDayChanged);
        Assert.Equal((left, newFame, served, 0), (Items.Money, theatre.Popularity, theatre.ConsumerYesterday, theatre.ConsumerToday));
        Assert.Equal(money - left, theatre.ExpendToday);
    }

    [Fact]
    public void AHouseHasRoomForSoManyServants()
    {
        using var game = new WholeGame();
        var (id, theatre) = Open("stage-linjiang", 0, staff: 1);
        int money = Items.Money;
        Theatres.AddManPower(id, Theatres.GameData.MaxManPower);
        Assert.Equal((1, money), (theatre.TotalManPower, Items.Money));
    }

    /// <summary>Guests take the best they care to pay for until the shelf is bare, also in a loaded game, and the school hears of it once.</summary>
    [Fact]
    public void TheShelfEmpties()
    {
        using var game = new WholeGame();
        var (id, theatre) = Open("stage-linjiang", 200, staff: 6);
        foreach (var (thing, amount) in (ReadOnlySpan<(string, int)>)[("tea-plain", 3), ("wine-old", 2)])
            Stock(id, thing, amount);
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        theatre = Theatres.GetHouse(id)!;
        Assert.Equal(2, theatre.GoodsList.Count);
        for (int i = 0; i < 9; i++)
            Theatres.Consume(Estates.GameData.RegionInfoMap["stage-linjiang"], id);
        Assert.Equal("wine-old", Items.GetItemDataByID(Assert.Single(theatre.GoodsList))!.InfoID); // too fine for the guests of this manager
        Assert.Equal(3, theatre.SoldToday["tea-plain"]);

        Theatres.RemoveGoodsItem(id, Items.GetItemDataByID(theatre.GoodsList[0])!, 2);
        for (int evening = 0; evening < 2; evening++)
        {
            Stock(id, "tea-plain", 1);
            for (int i = 0; i < 9; i++)
                Theatres.Consume(Estates.GameData.RegionInfoMap["stage-linjiang"], id);
            Assert.Empty(theatre.GoodsList);
        }
        Assert.Single(Records.Lines, static line => line.Text.Contains("卖空了"));
    }

    /// <summary>On the night of a new play the school hears how it went, and whom it has called away.</summary>
    [Theory]
    [InlineData(null, "换了新戏《")]
    [InlineData(DispatchType.Show, "没人登台")]
    [InlineData(DispatchType.KeepShop, "门关着")]
    public void FirstNightsAreHeardOf(DispatchType? away, string news)
    {
        using var game = new WholeGame();
        var (id, _) = Open("stage-linjiang", 100, staff: 2);
        var saved = SaveFiles.None;
        saved.Write("Time", new TimeUserData { GameNow = 18 * 3600 });
        Time.LoadUserData(saved);
        if (away is { } post)
            Schedules.ScheduleChr(ITownHouse.GetHolder(id, post)!.ID, DispatchType.Travel, WorkData.Nowhere);
        Theatres.Consume(Estates.GameData.RegionInfoMap["stage-linjiang"], id);
        Assert.Contains(news, Records.Lines[^1].Text);
    }

    /// <summary>With people and goods as a school has them after some years: somebody handsome is on stage.</summary>
    [Theory]
    [InlineData("stage-linjiang", 20)]
    [InlineData("stage-linjiang", 30)]
    [InlineData("stage-oucheng", 20)]
    [InlineData("stage-oucheng", 30)]
    public void APlayhouseEarnsItsPriceInASeasonOrTwo(string region, int skill)
    {
        const int wavesPerDay = 8;
        using var game = new WholeGame();
        var (id, theatre) = Open(region, skill, staff: 6);
        ITownHouse.GetHolder(id, DispatchType.Show)!.SetStatRawValue(CharacterPropertyType.Appearance, 40);
        foreach (string thing in (string[])["tea-plain", "wine-rice", "wine-plum"])
            Stock(id, thing, 900);
        var place = Estates.GameData.RegionInfoMap[region];
        int days = 0;
        for (int earned = 0; earned < place.Price; days++)
        {
            for (int i = 0; i < wavesPerDay; i++)
                Theatres.Consume(place, id);
            EventDispatcher.Broadcast(Events.Time.OnDayChanged);
            earned += theatre.IncomeYesterday - theatre.ExpendToday;
        }
        output.WriteLine($"{region}, trade {skill} to {People.Members.ElementAt(1).GetKnowledgeLevel("trade")}: "
            + $"{days} days, {theatre.IncomeYesterday - theatre.ExpendToday} coins on the last");
        Assert.InRange(days, 60, 90);
    }

    /// <summary>A manager of this skill, somebody on stage, neither with habits of his own, and money for everything.</summary>
    static (int ID, SchoolTheatreData Theatre) Open(string region, int skill, int staff)
    {
        WholeGame.Found();
        Items.AddMoney(1_000_000, showMsg: false);
        Assert.True(Estates.BuyRegion(region));
        int id = Buildings.GetAvailableBuilding(BuildingType.SchoolTheatre)!.Value;
        var members = People.GetPlayerChrIDList();
        People.GetChrByID(members[1])!.ChangeKnowledgeSkillLevel("trade", skill, ValueAlterMode.Set);
        foreach (int member in members)
            People.GetChrByID(member)!.Characteristics.Clear();
        ITownHouse.Appoint(id, DispatchType.KeepShop, members[1]);
        ITownHouse.Appoint(id, DispatchType.Show, members[2]);
        Theatres.AddManPower(id, staff);
        Theatres.GetHouse(id)!.ExpendToday = 0;
        return (id, Theatres.GetHouse(id)!);
    }

    static void Stock(int id, string thing, int amount)
    {
        Items.CreateItemInInventory(thing, amount, 0, showLog: false);
        foreach (int item in Items.GetInventoryList(ItemType.CookedFood).ToArray())
            if (Items.GetItemDataByID(item) is { } stack && stack.InfoID == thing)
                Theatres.AddGoodsItem(id, stack, stack.Amount);
    }
}
