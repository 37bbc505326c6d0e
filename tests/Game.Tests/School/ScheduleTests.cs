using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class ScheduleTests
{
    /// <summary>From one work to the next, and back to all that was there before the first; what a member does for himself isn't touched.</summary>
    [Fact]
    public void WhoeverDidOneWorkAloneGoesBackToHisOthers()
    {
        var timetable = new ScheduleData();
        timetable.On.UnionWith([DispatchType.Train, DispatchType.Build, DispatchType.Cooking]);
        timetable.DoOnly(DispatchType.Mine);
        timetable.DoOnly(DispatchType.Build);
        Assert.True(timetable.On.SetEquals([DispatchType.Build, DispatchType.Train]));
        timetable.DoOnly(DispatchType.Build);
        Assert.True(timetable.On.SetEquals([DispatchType.Build, DispatchType.Cooking, DispatchType.Train]));
    }

    [Fact, MeantToFail]
    public void OneWhoFailsKeepsNobodyBehindHimFromHisDay()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        People.Members.ElementAt(1).Work!.Dispatch = (DispatchType)999;
        TestGame.LiveUntil(static () => Time.GameDateTime.Hours == 23, days: 1);
        Assert.All(People.Members.Skip(2), static member => Assert.True(member.IsSleeping, member.Name));
    }

    /// <summary>
    /// Practice comes first until the day's hours are full, then the works in their order; healing goes before both. The sad do nothing,
    /// unless it is a death that saddens them.
    /// </summary>
    [Theory]
    [InlineData(1, 0, "", DispatchType.Train)]
    [InlineData(1, 120, "", DispatchType.Cooking)]
    [InlineData(0, 0, "", DispatchType.Cooking)]
    [InlineData(0, 0, "nothing to cook", DispatchType.Train)]
    [InlineData(1, 0, "ill", DispatchType.Lying)]
    [InlineData(1, 0, "refuses", DispatchType.Train)]
    [InlineData(0, 0, "refuses", DispatchType.Train)]
    [InlineData(1, 0, "sad", DispatchType.Strike)]
    [InlineData(1, 0, "mourns", DispatchType.Train)]
    [InlineData(1, 0, "tired of work", DispatchType.None)]
    public void EverybodyDoesTheFirstWorkThatThereIs(int hours, int trained, string state, DispatchType expected)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        foreach (var type in Enum.GetValues<DispatchType>())
            Schedules.AddHandler(new(type)
            {
                FindPlace = type switch
                {
                    DispatchType.Train => _ => 2,
                    DispatchType.Cooking => _ => state == "nothing to cook" ? null : 3,
                    DispatchType.Lying => _ => state == "ill" ? WorkData.Nowhere : null,
                    _ => null,
                },
            });
        var member = People.Members.ElementAt(1);
        var timetable = Schedules.GetScheduleData(member.ID)!;
        timetable.TrainTime = hours;
        timetable.TodayTrainTime = trained;
        timetable.Set(DispatchType.Cooking, state != "refuses");
        if (state == "sad")
            WholeGame.Dishearten(member);
        if (state == "mourns")
            member.AddModifier("friend-died", TimeModel.QuartersPerDay, stack: 3);
        member.Work!.OffWork = state == "tired of work";
        if (state == "tired of work")
            member.ChangeStatRawValue(CharacterPropertyType.Stress, member.GetMaxValue(CharacterPropertyType.Stress));
        int now = Time.TotalMinutes;
        TestGame.RunUntil(() => Time.TotalMinutes > now + 1);
        Assert.Equal(expected, member.Work.Schedule);
    }

    /// <summary>Each minute he looks for a skill to practise. As long as there is none, no window has to be written anew for it.</summary>
    [Fact]
    public void WhoHasNothingToPractiseIsNoNews()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var member = People.Members.ElementAt(1);
        WholeGame.Build(BuildingType.TrainingRoom);
        Schedules.GetScheduleData(member.ID)!.On.IntersectWith([DispatchType.Train]);
        foreach (string skill in member.MartialSkills.Keys.ToArray())
            member.RemoveMartialSkill(skill);
        int news = 0, now = Time.TotalMinutes;
        TestGame.RunUntil(() => Time.TotalMinutes > now + 1);
        EventDispatcher.AddListener(Events.Character.UpdateDispatch, id => news += id == member.ID ? 1 : 0);
        TestGame.RunUntil(() => Time.TotalMinutes > now + 5);
        Assert.Equal((DispatchType.None, 0), (member.Work!.Schedule, news));
    }

    /// <summary>What is ripe, and an empty pot, don't wait until everybody has practised; and greens are cooked though nobody has asked for them.</summary>
    [Fact]
    public void FoodGoesBeforePractice()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int farm = WholeGame.Build(BuildingType.Farm);
        foreach (int id in Items.GetResourceItems(ResourceType.Food).Select(static food => food.ID).ToArray())
            Items.RemoveItem(id);
        TestGame.RunUntil(static () => Time.GameDateTime.Hours == 6);
        Assert.Empty(People.GetChrListBySchedule(DispatchType.Cultivate));
        Assert.Empty(People.GetChrListBySchedule(DispatchType.Cooking));

        Farms.Sow(farm, 0, Farms.GameData.CropInfoMap.Values.First(static crop => crop.ItemInfoID == "greens"));
        Farms.GetFields(farm)[0].Crop!.Status = CropState.Ripe;
        Items.CreateItemInInventory("greens", 30, 0, showLog: false);
        int now = Time.TotalMinutes;
        TestGame.RunUntil(() => Time.TotalMinutes > now + 2);
        Assert.Single(People.GetChrListBySchedule(DispatchType.Cultivate));
        Assert.NotEmpty(People.GetChrListBySchedule(DispatchType.Cooking));
        TestGame.RunUntil(() => Items.GetInventoryItemAmount("food-boiled-greens") > 0);
    }

    /// <summary>Without food nobody practises, and every morning is harder to bear, until there is something to eat.</summary>
    [Fact]
    public void HungerIsFelt()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        WholeGame.KeepQuiet();
        foreach (int id in Items.GetResourceItems(ResourceType.Food).Select(static food => food.ID).ToArray())
            Items.RemoveItem(id);
        var member = People.Members.ElementAt(1);
        member.SetStatRawValue(CharacterPropertyType.Stress, 0); // or else he takes his hours off
        TestGame.Live(3);
        int mood = member.GetCurrentValue(CharacterPropertyType.Mood);
        Assert.Empty(People.GetChrListBySchedule(DispatchType.Train));
        Assert.Equal(Texts.GetText("Idle.Hungry"), People.GetDispatchingNameByChrID(member.ID));
        Assert.Equal("Idle.Hungry", Schedules.WhyNotSend(People.GetLeader()!, DispatchType.Train, Buildings.GetFinished(BuildingType.TrainingRoom)[0].ID));
        TestGame.Live(2);
        Assert.True(member.GetCurrentValue(CharacterPropertyType.Mood) < mood);

        Items.CreateItemInInventory("food-bun", 100, 0, showLog: false);
        TestGame.RunUntil(() => member.Work!.Dispatch == DispatchType.Train);
    }

    /// <summary>However many there are, each has practised when the day is over.</summary>
    [Fact]
    public void TheYardHasRoomForEverybody()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        for (int i = 0; i < 7; i++)
        {
            ScriptTrial.Run($"CreateMapEntityWithID('home/0', 'new-{i}', 'idle-craftsman')");
            ScriptTrial.Run($"EnrollEntity('new-{i}', 0)");
        }
        Assert.Equal(12, People.GetPlayerChrIDList().Count);
        var practised = new HashSet<int>();
        EventDispatcher.AddListener(Events.GameUpdate, () => practised.UnionWith(People.GetChrListBySchedule(DispatchType.Train)));
        TestGame.Live(1);
        Assert.Equal(12, practised.Count);
    }

    /// <summary>Practice tires as work does. Whoever has had enough in the evening is free then and the next morning, and goes back rested.</summary>
    [Fact]
    public void WhoeverOnlyPractisesHasHoursOff()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var member = People.GetChrByID(People.GetPlayerChrIDList()[1])!;
        var timetable = Schedules.GetScheduleData(member.ID)!;
        timetable.On.Clear();
        timetable.Set(DispatchType.Train, true);
        Time.PlayerTimeScale = 5;
        TestGame.RunUntil(static () => Time.GameDateTime.Hours == 18);
        member.SetStatRawValue(CharacterPropertyType.Stress, People.GetConstantValue(PlayerConstantProperty.StressHighThreshold) - 100);
        int free = 0, asleep = 0;
        EventDispatcher.AddListener(Events.GameUpdate, () =>
        {
            free += member.Work!.IsFree ? 1 : 0;
            asleep += member.IsSleeping ? 1 : 0;
        });
        TestGame.Live(1);
        Assert.InRange(free, 400, 500);
        Assert.InRange(asleep, 360, 600);
        Assert.Equal(DispatchType.Train, member.Work!.Schedule);
    }

    /// <summary>The leader practises at home, sleeps when he has to, and stops when he sets out.</summary>
    [Fact]
    public void TheLeaderIsNeverIdleAtHome()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        var seen = new HashSet<DispatchType>();
        EventDispatcher.AddListener(Events.GameUpdate, () => seen.Add(leader.Work!.Dispatch));
        TestGame.Live(2);
        Assert.True(seen.SetEquals([DispatchType.Train, DispatchType.Sleeping]), string.Join(' ', seen));

        Schedules.ScheduleChr(leader.ID, DispatchType.Travel, WorkData.Nowhere);
        TestGame.Live(1);
        Assert.Equal(DispatchType.Travel, leader.Work!.Schedule);
    }

    /// <summary>He sleeps in his own room and is back in the morning where he was led; who leads him about at night keeps him up.</summary>
    [Fact]
    public void TheLeaderGoesToBed()
    {
        const string hall = "1", yard = "0";
        using var game = new WholeGame();
        WholeGame.Found();
        Time.PlayerTimeScale = 5;
        string room = Buildings.GetBuildingDataByID(Houses.GetHouseByChrID(People.LeaderChrID)!.Value)!.RegionID;
        Assert.Equal((hall, room, yard), (Lead(hall, untilHour: 20), Lead(null, untilHour: 23), Lead(yard, untilHour: 0)));
        Assert.Equal((room, yard), (Lead(null, untilHour: 3), Lead(null, untilHour: 10)));

        string Lead(string? region, int untilHour)
        {
            if (region is not null)
                Map.MoveTo(Map.GameData.HomeMapID, region);
            TestGame.RunUntil(() => Time.GameDateTime.Hours == untilHour);
            return Map.CurRegionID;
        }
    }

    /// <summary>Days are a little longer for some than for others, but the school sleeps at night, also after weeks.</summary>
    [Fact]
    public void EverybodySleepsAtNight()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        TestGame.Live(25);
        // Some may have left by then, whom nobody has fed.
        int asleep = CountAsleep(hour: 2), members = People.GetPlayerChrIDList().Count;
        Assert.InRange(asleep, members - 1, members);
        Assert.True(CountAsleep(hour: 12) <= 1);

        static int CountAsleep(int hour)
        {
            TestGame.RunUntil(() => Time.GameDateTime.Hours == hour);
            return People.GetPlayerChrIDList().Count(static id => OwnSchool.GetWorkData(id)!.Dispatch is DispatchType.Sleeping or DispatchType.Lying);
        }
    }

    /// <summary>Pots are stirred now and then: what a house takes doesn't change by the hour, nor does a short errand to the stove stop a site.</summary>
    [Fact]
    public void HowLongAHouseTakesDoesntHangOnTheNextMeal()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        WholeGame.KeepQuiet();
        Items.CreateItemInInventory("rice", 300, 0, showLog: false);
        var clinic = Buildings.GetBuildingInfoByID(BuildingType.Clinic)!;
        TestGame.Live(2);
        int cooked = 0;
        var said = new HashSet<int?>();
        for (int last = Time.Today + 1; Time.Today < last;)
        {
            int minute = Time.TotalMinutes;
            said.Add(Buildings.GetDaysToBuild(clinic));
            cooked += People.GetChrListBySchedule(DispatchType.Cooking).Count > 0 ? 1 : 0;
            TestGame.RunUntil(() => Time.TotalMinutes >= minute + 20);
        }
        Assert.NotEqual(0, cooked);
        Assert.Single(said);
    }

    /// <summary>When there is rice again somebody stands at the stove all day, once: no house takes a week for that.</summary>
    [Fact]
    public void ADayAtTheStoveIsntEveryDay()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var house = Buildings.GetBuildingInfoByID(BuildingType.House)!;
        int? usual = Buildings.GetDaysToBuild(house);
        foreach (var member in People.Members)
        {
            var timetable = Schedules.GetScheduleData(member.ID)!;
            for (int minute = 0; minute < ScheduleModel.MinutesADay; minute++)
                timetable.Count(DispatchType.Cooking);
            timetable.EndDay();
        }
        Assert.InRange(Buildings.GetDaysToBuild(house)!.Value, usual!.Value, usual.Value + 1);
    }

    /// <summary>Whoever is to think, too, but was on the fields from morning to night is told apart from one who had time for both.</summary>
    [Theory]
    [InlineData(600, 20, "轮不上琢磨")]
    [InlineData(400, 220, null)]
    public void WhoeverNeverComesToAWorkIsTold(int farmed, int idle, string? told)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        foreach (var other in People.Members)
            Schedules.GetScheduleData(other.ID)!.Set(DispatchType.Technology, false);
        var member = People.Members.ElementAt(1);
        var timetable = Schedules.GetScheduleData(member.ID)!;
        timetable.Set(DispatchType.Technology, true);
        timetable.Yesterday = new() { [DispatchType.Cultivate] = farmed, [DispatchType.Train] = timetable.TrainMinutes + idle };
        Assert.Equal(told is null ? null : DispatchType.Cultivate, Schedules.FindRivalOfYesterday(member, DispatchType.Technology));
        Assert.Null(Schedules.FindRivalOfYesterday(member, DispatchType.MedicalCare)); // nothing goes before the sick
        Assert.Equal(told is not null, Schedules.TellRival(DispatchType.Technology)?.Contains(told ?? "", StringComparison.Ordinal) ?? false);
        Assert.Equal(told is null, Schedules.GetMinutes(DispatchType.Technology, 1000) is not null);
        Assert.All(Schedules.GameData.ScheduleTypeList.TakeWhile(static type => type != DispatchType.Cultivate),
            type => Assert.Null(Schedules.FindRivalOfYesterday(member, type)));
    }

    /// <summary>Whoever keeps a shop never comes home to sew, and no stamp could be taken away. Somebody in the fields comes when he is done.</summary>
    [Theory]
    [InlineData(false, "管裁衣的都在看店，走不开。")]
    [InlineData(true, "管裁衣的都在种田，忙完才来。日程里，“种田”排在“裁衣”左边。谁少盖一个“种田”的印，谁就去。")]
    public void WhoeverHasAPostInTownIsNotWaitedFor(bool hasHelper, string told)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Items.AddMoney(100_000, showMsg: false);
        Estates.BuyRegion("shop-dock");
        int keeper = People.GetPlayerChrIDList()[1], farmer = People.GetPlayerChrIDList()[2];
        ITownHouse.Appoint(Buildings.GetFinished(BuildingType.SchoolShop)[0].ID, DispatchType.KeepShop, keeper);
        Schedules.ScheduleChr(farmer, DispatchType.Cultivate, WorkData.Nowhere);
        Schedules.GetScheduleData(keeper)!.Set(DispatchType.Tailor, true);
        Schedules.GetScheduleData(farmer)!.Set(DispatchType.Tailor, hasHelper);
        Assert.Equal(told, Schedules.TellRival(DispatchType.Tailor));
        Assert.StartsWith(Schedules.WhyNobody(DispatchType.Tailor)!, told);
    }

    /// <summary>Half an hour on the fields and a day on the road aren't a day on the fields.</summary>
    [Fact]
    public void NobodyWasKeptFromWorkByWhatHeDidBeforeHeLeft()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var member = People.Members.ElementAt(1);
        var timetable = Schedules.GetScheduleData(member.ID)!;
        timetable.Set(DispatchType.Technology, true);
        timetable.Today = new() { [DispatchType.Cultivate] = 30 };
        Schedules.ScheduleChr(member.ID, DispatchType.Outing, WorkData.Nowhere);
        for (int minute = 0; minute < ScheduleModel.MinutesADay; minute++)
            EventDispatcher.Broadcast(Events.GameUpdate);
        timetable.EndDay();
        Assert.Null(Schedules.FindRivalOfYesterday(member, DispatchType.Technology));
    }

    /// <summary>While everybody works in the fields nobody builds: the notices say so, and the site says why.</summary>
    [Fact]
    public void ASiteThatStandsStillIsSpokenOf()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var crop = Farms.GameData.CropInfoMap.Values.First(static crop => crop.CanGrowIn(Season.Spring));
        for (int i = 0; i < 3; i++)
        {
            int farm = WholeGame.Build(BuildingType.Farm);
            for (int field = 0; field < Farms.GetFields(farm).Count; field++)
                Farms.Sow(farm, field, crop);
        }
        foreach (var member in People.Members)
            Schedules.GetScheduleData(member.ID)!.Set(DispatchType.Cooking, false);
        string home = Map.GameData.HomeMapID;
        var site = Buildings.AddBuilding(BuildingType.Clinic, home, Buildings.FreeSite!)!;
        TestGame.RunUntil(static () => Time.GameDateTime.Hours == 11);
        Tips.Evaluate();
        Assert.Equal(0, site.Finished);
        Assert.Contains(Tips.Live, static tip => tip.Type == TipType.ConstructionUnDispatch);
        Assert.Contains("种田", Buildings.GetState(site));
        Assert.Contains("“种田”排在“盖房”左边", Schedules.TellRival(DispatchType.Build));

        foreach (var member in People.Members)
            Schedules.GetScheduleData(member.ID)!.Set(DispatchType.Build, false);
        Assert.Contains("没人管", Buildings.GetState(site));
        Assert.Null(Schedules.TellRival(DispatchType.Build));
    }
}
