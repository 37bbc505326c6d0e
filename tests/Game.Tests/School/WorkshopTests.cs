using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class WorkshopTests
{
    /// <summary>As much as is planned and there is material for, by those who know how.</summary>
    [Theory]
    [InlineData("planks", ProducePlanType.Once, 2, 100, 200, 20, 60)]
    [InlineData("planks", ProducePlanType.Repeat, 0, 50, 200, 20, 10)]
    [InlineData("planks", ProducePlanType.Remain, 25, 100, 200, 30, 40)]
    [InlineData("planks", ProducePlanType.Once, 1, 19, 200, 0, 19)]
    [InlineData("tent", ProducePlanType.Once, 1, 100, 0, 0, 100)]
    public void WhatIsWantedIsMade(string recipeID, ProducePlanType plan, int planned, int wood, int level, int made, int woodLeft)
    {
        using var game = new WholeGame();
        var (room, workers) = Workshop(level, wood);
        // Ordered in two goes, it is as much as in one.
        foreach (int order in (ReadOnlySpan<int>)[planned / 2, planned - planned / 2])
            Produce.AddProduct(room, recipeID, order);
        Produce.GetProduceData(room).ProductList[0].PlanType = plan;
        TestGame.Live(2);
        Assert.Equal((made, woodLeft), (Items.GetInventoryItemAmount(recipeID), Items.GetInventoryItemAmount("wood")));
        Assert.All(workers, worker => Assert.NotEqual(DispatchType.Process, worker.Work!.Schedule));
    }

    /// <summary>Who is called away finds his piece as he left it, also in a loaded game, and what he used is not used again.</summary>
    [Fact]
    public void APieceWaitsForItsMaker()
    {
        using var game = new WholeGame();
        var (room, workers) = Workshop(200, 20);
        Produce.AddProduct(room, "planks", 5);
        TestGame.RunUntil(() => Produce.GetProduceData(room).DispatchedChrMap.Values.Any(piece => piece.CurrentWorkAmount > 10));
        int maker = Produce.GetProduceData(room).DispatchedChrMap.Keys.Single();
        float done = Produce.GetProduceData(room).DispatchedChrMap[maker].CurrentWorkAmount;
        foreach (var worker in workers)
            Schedules.GetScheduleData(worker.ID)!.Set(DispatchType.Process, false);
        TestGame.Live(1);
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.InRange(Produce.GetProduceData(room).DispatchedChrMap[maker].CurrentWorkAmount, done, done + 10);
        Assert.Equal((0, 0), (Items.GetInventoryItemAmount("wood"), Items.GetInventoryItemAmount("planks")));
        Assert.Equal(maker, Produce.GetAbsentMaker(room, "planks")!.ID);

        Schedules.GetScheduleData(maker)!.Set(DispatchType.Process, true);
        TestGame.Live(1);
        Assert.Equal(10, Items.GetInventoryItemAmount("planks"));
    }

    /// <summary>
    /// Who isn't sent to it any more leaves his piece to the others: its material and the order are there again. Who is only lent to other work
    /// keeps it, until he is sent to a third one, too, or stays there.
    /// </summary>
    [Theory]
    [InlineData(false, false, 1, 10)]
    [InlineData(true, false, 1, 0)]
    [InlineData(true, true, 1, 10)]
    [InlineData(true, false, 3, 10)]
    public void NoPieceWaitsForWhoeverDoesSomethingElseForGood(bool isLent, bool doesMore, int days, int made)
    {
        using var game = new WholeGame();
        var (room, _) = Workshop(200, 20);
        Produce.AddProduct(room, "planks", 1);
        var pieces = Produce.GetProduceData(room).DispatchedChrMap;
        TestGame.RunUntil(() => pieces.Count > 0);
        var timetable = Schedules.GetScheduleData(pieces.Keys.Single())!;
        if (isLent)
            timetable.DoOnly(DispatchType.Mine);
        else
            timetable.Set(DispatchType.Process, false);
        timetable.Set(DispatchType.Cooking, doesMore);
        TestGame.Live(days);
        Assert.Equal((made, 0, made > 0 ? 0 : 1), (Items.GetInventoryItemAmount("planks"), Items.GetInventoryItemAmount("wood"), pieces.Count));
    }

    /// <summary>What a beginner spoils, or leaves behind when he goes for good, is still to be made.</summary>
    [Fact]
    public void AnOrderEndsWithTheThing()
    {
        using var game = new WholeGame();
        var (room, _) = Workshop(0, 200);
        var failing = ProduceModel.GetTypeInfo(room).FailRate;
        float usual = failing[0];
        failing[0] = 1;
        Produce.AddProduct(room, "planks", 1);
        var pieces = Produce.GetProduceData(room).DispatchedChrMap;
        TestGame.RunUntil(() => pieces.Count > 0);
        Produce.Forget(pieces.Keys.Single());
        TestGame.RunUntil(static () => Items.GetInventoryItemAmount("wood") <= 140);
        Assert.Equal(0, Items.GetInventoryItemAmount("planks"));

        failing[0] = 0;
        TestGame.Live(1);
        failing[0] = usual;
        Assert.Equal((10, 140), (Items.GetInventoryItemAmount("planks"), Items.GetInventoryItemAmount("wood")));
    }

    /// <summary>The last of what is sown stays for the fields.</summary>
    [Theory]
    [InlineData(12, true)]
    [InlineData(7, false)]
    public void NobodyCooksTheSeeds(int greens, bool isEnough)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Items.ConsumeInventoryItemByInfoID("greens", Items.GetInventoryItemAmount("greens"), exceptPoisoned: true);
        Items.CreateItemInInventory("greens", greens, 0, showLog: false);
        int kitchen = Buildings.GetAvailableBuilding(BuildingType.Kitchen)!.Value;
        Assert.Equal(isEnough, ProduceModel.HasAllFor(kitchen, Recipes.GetRecipeInfo("food-boiled-greens")!));
    }

    /// <summary>While there is little to eat the cook makes a meal before the tea that is ordered, and the tea where there is nothing to cook.</summary>
    [Theory]
    [InlineData("rice", "food-porridge")]
    [InlineData("ramie", "tea-plain")]
    public void NobodyStarvesForTea(string inStore, string made)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        foreach (var thing in Items.GetThings(inBackpack: false).ToList())
            Items.ConsumeStack(thing.ID, thing.Amount);
        foreach (string thing in (string[])["tea-leaf", inStore])
            Items.CreateItemInInventory(thing, 90, 0, showLog: false);
        var room = Produce.GetProduceData(Buildings.GetAvailableBuilding(BuildingType.Kitchen)!.Value);
        room.ProductList.Insert(0, new() { RecipeID = "tea-plain", PlanType = ProducePlanType.Repeat });
        TestGame.RunUntil(() => room.DispatchedChrMap.Count > 0);
        Assert.Equal(made, room.DispatchedChrMap.Values.First().RecipeID);
    }

    /// <summary>Where nobody does anything else, and masters never fail.</summary>
    static (int Room, Character[] Workers) Workshop(int level, int wood)
    {
        WholeGame.Found();
        OwnSchool.UserData.NextEventTime = int.MaxValue; // nobody asks for firewood, or brings some
        Items.ConsumeInventoryItemByInfoID("wood", Items.GetInventoryItemAmount("wood"), exceptPoisoned: true);
        int room = WholeGame.Build(BuildingType.Workshop);
        Items.CreateItemInInventory("wood", wood, 0, showLog: false);
        var workers = People.Members.Where(member => !member.IsLeader).ToArray();
        foreach (var worker in workers)
        {
            worker.ChangeKnowledgeSkillLevel("handicraft", level, ValueAlterMode.Set);
            var timetable = Schedules.GetScheduleData(worker.ID)!;
            timetable.TrainTime = 0;
            timetable.On.Clear();
            timetable.Set(DispatchType.Process, true);
        }
        return (room, workers);
    }
}
