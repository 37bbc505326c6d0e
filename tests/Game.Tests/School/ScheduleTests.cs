using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class ScheduleTests
{
    static ScheduleModel Schedule => ScheduleModel.Instance;

    /// <summary>Practice comes first until the day's hours are full, then the works in their order; healing goes before both, and the sad do nothing.</summary>
    [Theory]
    [InlineData(1, 0, "", DispatchType.Train)]
    [InlineData(1, 120, "", DispatchType.Cooking)]
    [InlineData(0, 0, "", DispatchType.Cooking)]
    [InlineData(0, 0, "nothing to cook", DispatchType.Train)]
    [InlineData(1, 0, "ill", DispatchType.Lying)]
    [InlineData(1, 0, "refuses", DispatchType.Train)]
    [InlineData(0, 0, "refuses", DispatchType.Train)]
    [InlineData(1, 0, "sad", DispatchType.Strike)]
    [InlineData(1, 0, "tired of work", DispatchType.None)]
    public void EverybodyDoesTheFirstWorkThatThereIs(int hours, int trained, string state, DispatchType expected)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        foreach (var type in Enum.GetValues<DispatchType>())
            Schedule.AddHandler(new(type)
            {
                FindPlace = type switch
                {
                    DispatchType.Train => _ => 2,
                    DispatchType.Cooking => _ => state == "nothing to cook" ? null : 3,
                    DispatchType.Lying => _ => state == "ill" ? WorkData.Nowhere : null,
                    _ => null,
                },
            });
        var member = CharacterModel.Instance.GetChrByID(CharacterModel.Instance.GetPlayerChrIDList()[1])!;
        var timetable = Schedule.GetScheduleData(member.ID)!;
        (timetable.TrainTime, timetable.TodayTrainTime) = (hours, trained);
        timetable.Set(DispatchType.Cooking, state != "refuses");
        if (state == "sad")
            CharacterModel.Instance.GameData.PlayerConstantValueMap[PlayerConstantProperty.MoodBadThreshold] = int.MaxValue;
        member.Work!.OffWork = state == "tired of work";
        if (state == "tired of work")
            member.ChangeStatRawValue(CharacterPropertyType.Stress, member.GetMaxValue(CharacterPropertyType.Stress));
        int now = TimeModel.Instance.TotalMinutes;
        TestGame.RunUntil(() => TimeModel.Instance.TotalMinutes > now + 1);
        Assert.Equal(expected, member.Work.Schedule);
    }

    /// <summary>What is ripe, and an empty pot, don't wait until everybody has practised; and greens are cooked though nobody has asked for them.</summary>
    [Fact]
    public void FoodGoesBeforePractice()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int farm = WholeGame.Build(BuildingType.Farm);
        var items = ItemModel.Instance;
        foreach (int id in items.GetResourceItems(ResourceType.Food).Select(static food => food.ID).ToArray())
            items.RemoveItem(id);
        TestGame.RunUntil(static () => TimeModel.Instance.GameDateTime.Hours == 6);
        Assert.Empty(CharacterModel.Instance.GetChrListBySchedule(DispatchType.Cultivate));
        Assert.Empty(CharacterModel.Instance.GetChrListBySchedule(DispatchType.Cooking));

        FarmModel.Instance.Sow(farm, 0, FarmModel.Instance.GameData.CropInfoMap.Values.First(static crop => crop.ItemInfoID == "greens"));
        FarmModel.Instance.GetFields(farm)[0].Crop!.Status = CropState.Riped;
        items.CreateItemInInventory("greens", 30, 0, false);
        int now = TimeModel.Instance.TotalMinutes;
        TestGame.RunUntil(() => TimeModel.Instance.TotalMinutes > now + 2);
        Assert.Single(CharacterModel.Instance.GetChrListBySchedule(DispatchType.Cultivate));
        Assert.NotEmpty(CharacterModel.Instance.GetChrListBySchedule(DispatchType.Cooking));
        TestGame.RunUntil(() => items.GetInventoryItemAmount("food-boiled-greens") > 0);
    }

    /// <summary>Without food nobody practises, and every morning is harder to bear, until there is something to eat.</summary>
    [Fact]
    public void HungerIsFelt()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var items = ItemModel.Instance;
        foreach (int id in items.GetResourceItems(ResourceType.Food).Select(static food => food.ID).ToArray())
            items.RemoveItem(id);
        var member = CharacterModel.Instance.GetChrByID(CharacterModel.Instance.GetPlayerChrIDList()[1])!;
        TestGame.Live(3);
        int mood = member.GetCurrentValue(CharacterPropertyType.Mood);
        Assert.Empty(CharacterModel.Instance.GetChrListBySchedule(DispatchType.Train));
        Assert.Equal(LocalizationManager.Instance.GetText("Idle.Hungry"), CharacterModel.Instance.GetDispatchingNameByChrID(member.ID));
        TestGame.Live(2);
        Assert.True(member.GetCurrentValue(CharacterPropertyType.Mood) < mood);

        items.CreateItemInInventory("food-bun", 100, 0, false);
        TestGame.RunUntil(() => member.Work!.Dispatch == DispatchType.Train);
    }

    /// <summary>The leader practises at home, sleeps when he has to, and stops when he sets out.</summary>
    [Fact]
    public void TheLeaderIsNeverIdleAtHome()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = CharacterModel.Instance.GetLeader()!;
        var seen = new HashSet<DispatchType>();
        EventDispatcher.AddListener(Events.GameUpdate, () => seen.Add(leader.Work!.Dispatch));
        TestGame.Live(2);
        Assert.True(seen.SetEquals([DispatchType.Train, DispatchType.Sleeping]), string.Join(' ', seen));

        ScheduleModel.Instance.ScheduleChr(leader.ID, DispatchType.Travel, WorkData.Nowhere);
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
        var map = MapModel.Instance;
        TimeModel.Instance.PlayerTimeScale = 5;
        string room = BuildingModel.Instance.GetBuildingDataByID(HouseModel.Instance.GetHouseByChrID(CharacterModel.Instance.LeaderChrID)!.Value)!.RegionID;
        Assert.Equal((hall, room, yard), (Lead(hall, untilHour: 20), Lead(null, untilHour: 23), Lead(yard, untilHour: 0)));
        Assert.Equal((room, yard), (Lead(null, untilHour: 3), Lead(null, untilHour: 10)));

        string Lead(string? region, int untilHour)
        {
            if (region is not null)
                map.MoveTo(map.GameData.HomeMapID, region);
            TestGame.RunUntil(() => TimeModel.Instance.GameDateTime.Hours == untilHour);
            return map.CurRegionID;
        }
    }

    /// <summary>Days are a little longer for some than for others, but the school sleeps at night, also after weeks.</summary>
    [Fact]
    public void EverybodySleepsAtNight()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        TestGame.Live(25);
        Assert.True(CountAsleep(hour: 2) >= 4);
        Assert.True(CountAsleep(hour: 12) <= 1);

        static int CountAsleep(int hour)
        {
            TestGame.RunUntil(() => TimeModel.Instance.GameDateTime.Hours == hour);
            return CharacterModel.Instance.GetPlayerChrIDList().Count(static id => SchoolModel.Instance.GetWorkData(id)!.Dispatch is DispatchType.Sleeping or DispatchType.Lying);
        }
    }
}
