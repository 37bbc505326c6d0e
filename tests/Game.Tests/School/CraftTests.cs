using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

/// <summary>What somebody makes of what he has, by what he knows.</summary>
public sealed class CraftTests : IDisposable
{
    readonly WholeGame game = new();
    readonly Character maker;

    public CraftTests()
    {
        WholeGame.Found();
        maker = People.Members.ElementAt(1);
    }

    public void Dispose() => game.Dispose();

    /// <summary>A kiln without clay is what the player has to know of, not the bricks that it doesn't bake.</summary>
    [Theory]
    [InlineData(0, "clay 20")]
    [InlineData(15, "clay 5")]
    [InlineData(20, "")]
    public void WhatAWorkshopStandsStillForIsKnown(int clay, string missing)
    {
        Items.CreateItemInInventory("clay", clay, 0, showLog: false);
        Items.CreateItemInInventory("coal", 2, 0, showLog: false);
        Assert.Equal(missing, string.Join(' ', Recipes.FindLacking(Items.ItemInfoMap["brick"]).Select(static lack => $"{lack.Thing!.ID} {lack.Amount}")));
    }

    /// <summary>Steps of 25 levels beyond what the thing asks for.</summary>
    [Theory]
    [InlineData(25, 0)]
    [InlineData(50, 1)]
    public void WhoKnowsMoreThanHeMustMakesFinerThings(int level, int quality)
    {
        Produce.GameData.QualityLevelRatios = [[1, 0], [0, 1]];
        int room = Prepare(BuildingType.TailorRoom, "armor-paper", level);
        Finish(DispatchType.Tailor, room);
        Assert.Equal(quality, Find("armor-paper").GetBaseProperty(ItemProperty.Quality));
    }

    /// <summary>Else the good ones are gone when somebody lies there with a broken leg.</summary>
    [Fact]
    public void DoctorsTakeTheSimplestMedicineFirst()
    {
        int clinic = WholeGame.Build(BuildingType.Clinic);
        string[] kinds = [.. Clinics.GameData.MedicineEffectValueMap.Keys];
        foreach (string kind in kinds)
            Items.CreateItemInInventory(kind, 3 - Items.GetInventoryItemAmount(kind), 0, showLog: false);
        int[] before = [.. kinds.Select(static kind => Items.GetInventoryItemAmount(kind))];
        var patient = People.Members.ElementAt(2);
        patient.AddInjury("bruise", 50_000);
        Schedules.ScheduleChr(patient.ID, DispatchType.Lying, clinic);
        Finish(DispatchType.MedicalCare, clinic);
        Assert.Equal([before[0] - 1, .. before[1..]], kinds.Select(static kind => Items.GetInventoryItemAmount(kind)));
    }

    /// <summary>The dearest first, with a piece of coal now and then; and what the player doesn't want stays in the mine.</summary>
    [Fact]
    public void MinersTakeTheDearestOreThatIsWanted()
    {
        int shed = WholeGame.Build(BuildingType.Mine);
        Mines.GameData.CoalProbability = 1;
        foreach (var ore in Mines.GetAreas()[Mines.GameData.DefaultAreaID].Ores.Values)
            ore.Stock = 1000;
        Assert.Equal((0, 1, 1), Dig());
        Mines.SetWanted("stone", wanted: false);
        Assert.Equal((1, 0, 1), Dig());

        (int Clay, int Stone, int Coal) Dig()
        {
            var (clay, stone, coal) = Count();
            Schedules.ScheduleChr(maker.ID, DispatchType.Mine, shed);
            Schedules.GetHandler(DispatchType.Mine)!.Work!(maker, 1000);
            var now = Count();
            return (Math.Sign(now.Clay - clay), Math.Sign(now.Stone - stone), Math.Sign(now.Coal - coal));
        }
        static (int Clay, int Stone, int Coal) Count() =>
            (Items.GetInventoryItemAmount("clay"), Items.GetInventoryItemAmount("stone"), Items.GetInventoryItemAmount("coal"));
    }

    /// <summary>Whoever wants no stone finds nothing but clay, and when that is gone he digs elsewhere.</summary>
    [Fact]
    public void NobodyLooksForOreThatStaysInTheMine()
    {
        int shed = WholeGame.Build(BuildingType.Mine);
        var ores = Mines.GetAreas()[Mines.GameData.DefaultAreaID].Ores;
        ores["clay"].Reserve = 5;
        Mines.SetWanted("stone", wanted: false);
        Schedules.ScheduleChr(maker.ID, DispatchType.Mine, shed);
        int clay = Items.GetInventoryItemAmount("clay"), stone = ores["stone"].Reserve;
        for (int minute = 0; minute < 5 * 30; minute++)
            Schedules.GetHandler(DispatchType.Mine)!.Work!(maker, 1);
        Assert.Equal((clay + 5, stone), (Items.GetInventoryItemAmount("clay"), ores["stone"].Reserve));
        Assert.NotEqual(Mines.GameData.DefaultAreaID, Mines.FindArea(maker.ID));
    }

    /// <summary>Also by somebody who has never dug before, once the school has bought the stream in which it lies.</summary>
    [Fact]
    public void ASeasonBringsGold()
    {
        const int minutesADay = 600;
        int shed = WholeGame.Build(BuildingType.Mine);
        Mines.AddArea("goldstream");
        Mines.SetChrScheduleArea(maker.ID, "goldstream");
        Schedules.ScheduleChr(maker.ID, DispatchType.Mine, shed);
        for (int minute = 0; minute < TimeModel.DaysPerSeason * minutesADay; minute++)
            Schedules.GetHandler(DispatchType.Mine)!.Work!(maker, 1);
        Assert.InRange(Items.GetInventoryItemAmount("gold-ore"), 10, 20);
    }

    /// <summary>One seed for each field; and some harvests leave one.</summary>
    [Fact]
    public void SowingTakesASeedAndAHarvestMayGiveOne()
    {
        int farm = WholeGame.Build(BuildingType.Farm);
        var cotton = Farms.GameData.CropInfoMap.Values.First(static crop => crop.Ripens && crop.SeedID != crop.ItemInfoID);
        Items.CreateItemInInventory(cotton.SeedID, 5, 0, showLog: false);
        Assert.True(Farms.Sow(farm, 0, cotton));
        int seeds = Items.GetInventoryItemAmount(cotton.SeedID);
        Finish(DispatchType.Cultivate, farm);
        Assert.Equal(seeds - 1, Items.GetInventoryItemAmount(cotton.SeedID));
        Farms.GetFields(farm)[0].Crop!.Status = CropState.Ripe;
        GameRandom.Override = static () => 0;
        Finish(DispatchType.Cultivate, farm);
        GameRandom.Override = null;
        Assert.Equal(seeds, Items.GetInventoryItemAmount(cotton.SeedID));
    }

    /// <summary>What research adds to a farm that there is, waits for the seed that its other fields have. Of a new farm the player decides.</summary>
    [Fact]
    public void NewFieldsAreSownLikeTheOthers()
    {
        int farm = WholeGame.Build(BuildingType.Farm), bare = WholeGame.Build(BuildingType.Farm);
        int before = Farms.GetFields(farm).Count;
        var greens = Farms.GameData.CropInfoMap.Values.First(static crop => crop.ItemInfoID == "greens");
        Farms.Sow(farm, 0, greens);
        Research.CompleteAll();
        var added = Farms.GetFields(farm)[before..];
        Assert.NotEmpty(added);
        Assert.All(added, field => Assert.Equal((greens.ID, CropState.WaitSeeding), (field.Crop!.CropType, field.Crop.Status)));
        Assert.All(Farms.GetFields(bare), static field => Assert.Null(field.Crop));
    }

    /// <summary>A room where this is the only thing to be made, with all that it takes.</summary>
    int Prepare(BuildingType type, string recipeID, int level)
    {
        int room = Buildings.GetAvailableBuilding(type) ?? WholeGame.Build(type);
        var recipe = Recipes.GetRecipeInfo(recipeID)!;
        var kind = Recipes.GetRecipeTypeInfo(recipe.RecipeType);
        kind.FailRate.Clear();
        kind.FailRate.Add(-1);
        maker.ChangeKnowledgeSkillLevel(kind.RequiredKnowledge, level, ValueAlterMode.Set);
        foreach (var (thing, amount) in recipe.Materials)
            Items.CreateItemInInventory(thing, amount + Farms.GetSeedReserve(thing), 0, showLog: false);
        foreach (string thing in recipe.RelyDecorations.Where(thing => !Buildings.HasDecoration(room, thing)))
        {
            Items.CreateItemInInventory(thing, 1, 0, showLog: false);
            Assert.True(Buildings.AddDecorationItem(room, Find(thing).ID));
        }
        Produce.GetProduceData(room).ProductList.Clear();
        Produce.AddProduct(room, recipeID, 1);
        return room;
    }

    /// <summary>He takes it up, and has done it.</summary>
    void Finish(DispatchType work, int room)
    {
        Schedules.ScheduleChr(maker.ID, work, room);
        for (int step = 0; step < 2; step++)
            Schedules.GetHandler(work)!.Work!(maker, 100_000);
    }

    static ItemData Find(string kind) =>
        Items.GetInventoryList(Items.ItemInfoMap[kind].Type).Select(Items.GetItemDataByID).First(item => item!.InfoID == kind)!;
}
