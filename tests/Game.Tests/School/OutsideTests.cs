using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class OutsideTests
{
    /// <summary>
    /// As much comes home as was felled, also when the work is called off halfway; nobody goes where nothing is left,
    /// and it grows back in spring.
    /// </summary>
    [Fact]
    public void TheWoodsGiveWhatTheyHave()
    {
        using var game = new WholeGame();
        GameRandom.Seed(4);
        Forests.Areas["backhill"].ObjectMap = [new() { ["pine"] = 3 }, [], []];
        WholeGame.Found();
        WholeGame.Build(BuildingType.Forest);
        var woodcutter = OnlyWorker(DispatchType.CutDown);
        int before = Items.GetInventoryItemAmount("wood");
        TestGame.Live(2);
        Assert.Equal(before + 12, Items.GetInventoryItemAmount("wood"));
        Assert.NotEqual(DispatchType.CutDown, woodcutter.Work!.Schedule);
        Assert.True(Forests.IsBare);

        EventDispatcher.Broadcast(Events.Time.OnSeasonChanged);
        TestGame.Live(2);
        Assert.InRange(Items.GetInventoryItemAmount("wood"), before + 20, before + 24);
    }

    [Theory]
    [InlineData(Season.Spring, true)]
    [InlineData(Season.Autumn, false)]
    public void TheWoodsGrowBackInSpring(Season season, bool grows)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var saved = SaveFiles.None;
        saved.Write("Time", new TimeUserData { GameNow = (((int)season * TimeModel.DaysPerSeason + 3) * 24 + 9) * 3600 });
        var felled = new Dictionary<string, int> { ["pine"] = 0 };
        saved.Write("Forest", new { AreaDataMap = new Dictionary<string, object> { ["backhill"] = new[] { felled } } });
        Time.LoadUserData(saved);
        Forests.LoadUserData(saved);
        EventDispatcher.Broadcast(Events.Time.OnSeasonChanged);
        Assert.Equal(grows, Forests.HasTrees("backhill"));
    }

    /// <summary>Where nothing is left he doesn't go again, though it may have grown back, until he is sent there.</summary>
    [Fact]
    public void WhoeverHasFoundOtherWoodsKeepsToThem()
    {
        using var game = new WholeGame();
        Forests.Areas["backhill"].ObjectMap = [new() { ["pine"] = 0 }, [], []];
        WholeGame.Found();
        WholeGame.Build(BuildingType.Forest);
        Forests.AddArea("bamboosea");
        var woodcutter = OnlyWorker(DispatchType.CutDown);
        Forests.SetChosenArea(woodcutter.ID, "backhill");
        TestGame.RunUntil(() => Forests.IsOut(woodcutter.ID));
        Assert.Equal("bamboosea", Forests.GetChosenArea(woodcutter.ID));
    }

    /// <summary>Where there is more than enough, everybody comes home when he can carry no more.</summary>
    [Fact]
    public void NobodyCarriesMoreThanHisLoad()
    {
        using var game = new WholeGame();
        Forests.Areas["backhill"].ObjectMap = [new() { ["pine"] = 1000 }, [], []];
        WholeGame.Found();
        WholeGame.Build(BuildingType.Forest);
        int woodcutter = OnlyWorker(DispatchType.CutDown).ID, most = 0;
        EventDispatcher.AddListener(Events.GameUpdate, () => most = Math.Max(most, Forests.GetWorkData(woodcutter)?.Backpack.Values.Sum() ?? 0));
        int before = Items.GetInventoryItemAmount("wood");
        TestGame.LiveUntil(() => Items.GetInventoryItemAmount("wood") >= before + 16, days: 3);
        Assert.InRange(most, 16, 20);
    }

    /// <summary>Who goes into the woods takes his meals along, and brings back what he hasn't eaten when he is called home.</summary>
    [Fact]
    public void MealsGoAlongAndComeHome()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        WholeGame.Build(BuildingType.Forest);
        var woodcutter = OnlyWorker(DispatchType.CutDown);
        woodcutter.GetStat(CharacterPropertyType.Hunger)!.SetCurrentRawValue(100_000);
        Forests.AutoFoodAmount = 3;
        int meals = Items.GetResourceCount(ResourceType.Food);
        Scene.Frame(.25f);
        Scene.Frame(.25f);
        Assert.Equal((3, meals - 3), (Forests.GetWorkData(woodcutter.ID)!.FoodList.Count, Items.GetResourceCount(ResourceType.Food)));
        woodcutter.GetStat(CharacterPropertyType.Hunger)!.SetCurrentRawValue(10_000);
        for (int minute = 0; minute < 22; minute++)
            Scene.Frame(.25f);
        Assert.Equal(2, Forests.GetWorkData(woodcutter.ID)!.FoodList.Count);
        meals = Items.GetResourceCount(ResourceType.Food);
        Forests.AutoSchedule = false;
        Scene.Frame(.25f);
        Assert.Equal((false, meals + 2), (Forests.IsOut(woodcutter.ID), Items.GetResourceCount(ResourceType.Food)));
        Assert.True(Forests.IsClosed);
    }

    /// <summary>He is in the woods, and has them with him.</summary>
    static Character SendForNineLogs()
    {
        WholeGame.Found();
        WholeGame.Build(BuildingType.Forest);
        var woodcutter = OnlyWorker(DispatchType.CutDown);
        TestGame.RunUntil(() => Forests.IsOut(woodcutter.ID));
        Forests.GetWorkData(woodcutter.ID)!.Backpack["wood"] = 9;
        return woodcutter;
    }

    /// <summary>What he has with him is the school's, if he dies while he is out: others fetch it.</summary>
    [Fact]
    public void NothingIsLeftInTheWoods()
    {
        using var game = new WholeGame();
        var woodcutter = SendForNineLogs();
        int wood = Items.GetInventoryItemAmount("wood"), meals = Items.GetResourceCount(ResourceType.Food) + Forests.GetWorkData(woodcutter.ID)!.FoodList.Count;
        People.OnDiscipleQuit(woodcutter, DiscipleQuitType.Dead);
        Assert.Equal((wood + 9, meals, false), (Items.GetInventoryItemAmount("wood"), Items.GetResourceCount(ResourceType.Food), Forests.IsOut(woodcutter.ID)));
    }

    /// <summary>A saved game loads, though it knew only woods that are gone by now.</summary>
    [Fact]
    public void WhoWasInWoodsThatAreGoneHasComeHome()
    {
        using var game = new WholeGame();
        var woodcutter = SendForNineLogs();
        int wood = Items.GetInventoryItemAmount("wood");
        var saved = new SaveFiles();
        Forests.SaveGame(saved);
        Forests.Areas.Clear();
        Forests.LoadUserData(saved);
        Forests.AfterLoadUserData();
        Assert.Equal(wood + 9, Items.GetInventoryItemAmount("wood"));
        Scene.Frame(.5f);
        Assert.False(Forests.IsOut(woodcutter.ID));
    }

    /// <summary>Pots at home can wait: whoever is in the woods stays there until his pack is full, or until he may not go there any more.</summary>
    [Fact]
    public void NobodyIsCalledOutOfTheWoodsForAPot()
    {
        using var game = new WholeGame();
        Forests.Areas["backhill"].ObjectMap = [new() { ["pine"] = 30 }, [], []];
        WholeGame.Found();
        WholeGame.Build(BuildingType.Forest);
        int kitchen = Buildings.GetAvailableBuilding(BuildingType.Kitchen)!.Value;
        var woodcutter = OnlyWorker(DispatchType.CutDown);
        // Neither has he enough of it before his pack is full, nor is it night.
        woodcutter.ChangeKnowledgeSkillLevel(People.GetDispatchInfo(DispatchType.CutDown).RequiredKnowledge!, 250, ValueAlterMode.Set);
        var timetable = Schedules.GetScheduleData(woodcutter.ID)!;
        timetable.Set(DispatchType.Cooking, true);
        TestGame.RunUntil(() => Forests.IsOut(woodcutter.ID));
        foreach (var dish in Produce.GetProduceData(kitchen).ProductList)
            dish.PlanType = ProducePlanType.Repeat;
        int wood = Items.GetInventoryItemAmount("wood");
        for (int minute = 0; minute < 2 * 1440 && Forests.IsOut(woodcutter.ID); minute++)
            Scene.Frame(.25f);
        Assert.Equal((wood + 20, DispatchType.Cooking), (Items.GetInventoryItemAmount("wood"), Next()));

        timetable.Set(DispatchType.Cooking, false);
        TestGame.RunUntil(() => Forests.IsOut(woodcutter.ID));
        timetable.Set(DispatchType.CutDown, false);
        timetable.Set(DispatchType.Cooking, true);
        Assert.Equal(DispatchType.Cooking, Next());

        DispatchType Next()
        {
            Scene.Frame(.25f);
            Scene.Frame(.25f);
            return woodcutter.Work!.Dispatch;
        }
    }

    /// <summary>
    /// Nobody takes his logs to bed: they are in the store for the night, also those of a tree that was nearly down,
    /// and the next morning he is at home.
    /// </summary>
    [Fact]
    public void WhoGoesToBedHasComeHome()
    {
        using var game = new WholeGame();
        GameRandom.Seed(3);
        Forests.Areas["backhill"].ObjectMap = [new() { ["pine"] = 30 }, [], []];
        WholeGame.Found();
        WholeGame.Build(BuildingType.Forest);
        var woodcutter = OnlyWorker(DispatchType.CutDown);
        TestGame.RunUntil(() => Forests.GetWorkData(woodcutter.ID) is { Status: ForestWorkStatus.Working, Backpack.Count: > 0 });
        Forests.GetWorkData(woodcutter.ID)!.Progress = Forests.Objects["pine"].Progress - .01f;
        int wood = Items.GetInventoryItemAmount("wood");
        woodcutter.GetStat(CharacterPropertyType.Stamina)!.SetCurrentRawValue(0);
        TestGame.RunUntil(() => woodcutter.IsSleeping);
        Assert.Equal((false, wood + 8), (Forests.IsOut(woodcutter.ID), Items.GetInventoryItemAmount("wood")));
    }

    /// <summary>All that lies in a mine comes out of it, piece by piece, and no more.</summary>
    [Fact]
    public void MinesAreEmptiedPieceByPiece()
    {
        using var game = new WholeGame();
        GameRandom.Seed(2);
        WholeGame.Found();
        WholeGame.Build(BuildingType.Mine);
        var mine = Mines.GetAreas()[Mines.GameData.DefaultAreaID];
        foreach (var ore in Mines.GetAreas().Values.SelectMany(static area => area.Ores.Values))
        {
            ore.Stock = 0;
            ore.Reserve = 0;
        }
        mine.Ores["stone"].Reserve = 7;
        int before = Items.GetInventoryItemAmount("stone");
        var miner = OnlyWorker(DispatchType.Mine);
        TestGame.Live(2);
        Assert.Equal((0, 0, before + 7), (mine.Ores["stone"].Stock, mine.Ores["stone"].Reserve, Items.GetInventoryItemAmount("stone")));
        Assert.NotEqual(DispatchType.Mine, miner.Work!.Schedule);
    }

    /// <summary>Else there would be stone for ever, and not one log.</summary>
    [Fact]
    public void WhoMinesAndFellsTreesBringsWhatThereIsLessOf()
    {
        using var game = new WholeGame();
        GameRandom.Seed(2);
        WholeGame.Found();
        WholeGame.Build(BuildingType.Mine);
        WholeGame.Build(BuildingType.Forest);
        string[] things = ["stone", "wood"];
        foreach (string thing in things)
            Items.ConsumeInventoryItemByInfoID(thing, Items.GetInventoryItemAmount(thing), exceptPoisoned: true);
        Schedules.GetScheduleData(OnlyWorker(DispatchType.Mine).ID)!.Set(DispatchType.CutDown, true);
        TestGame.Live(3);
        Assert.All(things, static thing => Assert.InRange(Items.GetInventoryItemAmount(thing), 5, 100));
    }

    /// <summary>The others have nothing to do, and he has nothing else. He comes rested, without habits, and no surprise takes or brings wood.</summary>
    static Character OnlyWorker(DispatchType work)
    {
        WholeGame.KeepQuiet();
        foreach (int id in People.GetPlayerChrIDList())
            if (Schedules.GetScheduleData(id) is { } timetable)
            {
                timetable.On.Clear();
                timetable.TrainTime = 0;
            }
        var worker = People.Members.ElementAt(1);
        Schedules.GetScheduleData(worker.ID)!.Set(work, true);
        worker.Characteristics.Clear();
        worker.CharacterSettings.Clear();
        worker.SetStatRawValue(CharacterPropertyType.Stress, 0);
        return worker;
    }
}
