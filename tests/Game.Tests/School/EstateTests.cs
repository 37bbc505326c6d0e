using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class EstateTests
{
    static BuildingModel Buildings => BuildingModel.Instance;

    static string Home => MapModel.Instance.GameData.HomeMapID;

    /// <summary>A rock is cleared and a house built where it lay, by those whose timetable says so; a saved estate is the same one.</summary>
    [Fact]
    public void TheEstateGrowsAndIsSaved()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Assert.Equal(5, Buildings.GetFinished(BuildingType.House).Select(house => HouseModel.Instance.GetOwner(house.ID)).OfType<int>().Distinct().Count());

        var obstacle = ObstacleModel.Instance.GetAllObstacles()[0];
        string site = MapEntityModel.Instance.GetEntityData(obstacle.EntityID)!.RegionID;
        ItemModel.Instance.CreateItemInInventory("wood", 100, 0, false);
        Assert.Null(Buildings.AddBuilding(BuildingType.House, Home, site));
        ObstacleModel.Instance.SetClear(obstacle.EntityID, true);
        TestGame.Live(1);
        Assert.Null(MapEntityModel.Instance.GetEntityData(obstacle.EntityID));

        int wood = ItemModel.Instance.GetInventoryItemAmount("wood");
        var house = Buildings.AddBuilding(BuildingType.House, Home, site)!;
        Assert.Equal(wood - 40, ItemModel.Instance.GetInventoryItemAmount("wood"));
        Assert.Null(Buildings.AddBuilding(BuildingType.Farm, Home, site));
        TestGame.Live(2);
        Assert.True(house.IsFinished);
        Assert.DoesNotContain(CharacterModel.Instance.GetPlayerChrIDList(), id => SchoolModel.Instance.GetWorkData(id)!.Schedule == DispatchType.Build);

        var before = Estate();
        TestGame.Run(ArchiveModel.Instance.SaveData(0));
        TestGame.Run(ArchiveModel.Instance.LoadSlot(ArchiveModel.Instance.mCurArchiveData!.ID, 0, auto: false));
        Assert.Equal(before, Estate());
    }

    /// <summary>Wheat that the snow would catch makes room for greens, and comes back in spring.</summary>
    [Fact]
    public void NothingIsSownThatWouldFreeze()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int farm = WholeGame.Build(BuildingType.Farm);
        var crops = FarmModel.Instance.GameData.CropInfoMap.Values;
        Assert.True(FarmModel.Instance.Sow(farm, 0, crops.First(static crop => crop.ItemInfoID == "flour")));
        var field = FarmModel.Instance.GetFields(farm)[0].Crop!;
        Assert.Equal("flour greens greens flour", string.Join(' ', new[] { 78, 81, 100, 121 }.Select(SownOn)));
        // What is found out about farming brings it in before the snow.
        TechnologyModel.Instance.CompleteAll();
        Assert.Equal("flour", SownOn(81));

        string SownOn(int day)
        {
            var saved = SaveFiles.None;
            saved.Write("Time", new TimeUserData { mGameNow = (day * 24 + 9) * 3600 });
            TimeModel.Instance.LoadUserData(saved);
            TimeModel.Instance.StartTime();
            (field.Status, field.ChrID) = (CropState.WaitSeeding, CropData.None);
            TestGame.RunUntil(() => field.Status == CropState.Seeding);
            return field.Info.ItemInfoID;
        }
    }

    /// <summary>Schools from before there were buildings get theirs when they are loaded: everybody a bed, and a day with work in it.</summary>
    [Fact]
    public void OldSchoolsGetTheirFirstBuildings()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        foreach (string id in MapEntityModel.Instance.GetAllEntityDataMap().Keys.Where(id => id.StartsWith("building-") || id.StartsWith("obstacle-")).ToArray())
            MapEntityModel.Instance.DestructEntityImmediate(id, isDead: false);
        var save = new SaveFiles();
        foreach (var model in GlobalManager.ModelList)
            if (model is not (BuildingModel or HouseModel or ObstacleModel or ScheduleModel))
                model.SaveGame(save);
        GlobalManager.Instance.UnLoadUserData();
        foreach (var model in GlobalManager.ModelList)
            model.LoadUserData(save);
        foreach (var model in GlobalManager.ModelList)
            model.AfterLoadUserData();
        Assert.Equal(10, Buildings.GetAllBuildingData().Count);
        Assert.Empty(HouseModel.Instance.GetHomelessChrList());
        Assert.NotEmpty(ObstacleModel.Instance.GetAllObstacles());
        Assert.All(CharacterModel.Instance.GetPlayerChrIDList(), id => Assert.True(ScheduleModel.Instance.GetScheduleData(id)!.IsOn(DispatchType.Build)));
    }

    static List<string> Estate() =>
    [
        .. Buildings.GetAllBuildingData().Select(b => $"{b.ID} {b.GetName()} {b.RegionID} {b.Finished} {HouseModel.Instance.GetOwner(b.ID)} {b.DecorationList.Count}"),
        .. ObstacleModel.Instance.GetAllObstacles().Select(o => $"{o.EntityID} {o.ClearProgress}"),
        .. MapModel.Instance.GetRegions(Home).SelectMany(region => region.EntityIDList.Where(id => id.StartsWith("building") || id.StartsWith("obstacle")).Select(id => $"{region.ID} {id}")),
    ];

    /// <summary>Whoever builds does it about as long as the player was told, and what was begun before comes first.</summary>
    [Theory]
    [InlineData(BuildingType.House, 4)]
    [InlineData(BuildingType.Clinic, 2)]
    [InlineData(BuildingType.Stable, 3)]
    public void BuildingTakesAsLongAsIsSaid(BuildingType type, int builders)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        ItemModel.Instance.AddMoney(2000, false);
        foreach (string material in (ReadOnlySpan<string>)["wood", "stone"])
            ItemModel.Instance.CreateItemInInventory(material, 300, 0, false);
        var members = CharacterModel.Instance.GetPlayerChrIDList();
        for (int i = 1; i < members.Count; i++)
            ScheduleModel.Instance.GetScheduleData(members[i])!.Set(DispatchType.Build, i <= builders);
        Buildings.AddBuilding(BuildingType.House, Home, FreeSite());
        int? said = Buildings.GetDaysToBuild(Buildings.GetBuildingInfoByID(type)!);
        var site = Buildings.AddBuilding(type, Home, FreeSite())!;
        Assert.Equal(said, Buildings.GetDaysToBuild(site.Info, site));
        int days = 0;
        for (; !site.IsFinished && days < 9; days++)
            TestGame.Live(1);
        Assert.InRange(days, said!.Value - 1, said.Value + 1);
    }

    /// <summary>Whose bed the player has taken finds none after loading either, and misses it no more when he has left.</summary>
    [Fact]
    public void WhoHasNoBedGetsNoneByLoading()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int member = CharacterModel.Instance.GetPlayerChrIDList()[^1];
        HouseModel.Instance.SetHouseOwner(HouseModel.Instance.GetHouseByChrID(member)!.Value, null);
        TestGame.Run(ArchiveModel.Instance.SaveData(0));
        TestGame.Run(ArchiveModel.Instance.LoadSlot(ArchiveModel.Instance.mCurArchiveData!.ID, 0, auto: false));
        Assert.Equal([member], HouseModel.Instance.GetHomelessChrList());

        var person = CharacterModel.Instance.GetChrByID(member)!;
        string floor = ModifierModel.Instance.GetStaticModifierID("NoRoom")!;
        Assert.True(person.HaveModifier(floor));
        CharacterModel.Instance.OnDiscipleQuit(person, DiscipleQuitType.Dismissal);
        Assert.False(person.HaveModifier(floor));
    }

    /// <summary>When one place is clear, everybody stands at the next.</summary>
    [Fact]
    public void WhoClearsGoesOnToTheNextPlace()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var (first, second) = (ObstacleModel.Instance.GetAllObstacles()[0], ObstacleModel.Instance.GetAllObstacles()[1]);
        ObstacleModel.Instance.SetClear(first.EntityID, true);
        ObstacleModel.Instance.SetClear(second.EntityID, true);
        TestGame.RunUntil(() => ObstacleModel.Instance.GetCurrent() == second);
        string place = MapEntityModel.Instance.GetEntityData(second.EntityID)!.RegionID;
        var clearing = CharacterModel.Instance.GetPlayerChrIDList().Where(id => SchoolModel.Instance.GetWorkData(id)!.Dispatch == DispatchType.Clear).ToList();
        Assert.NotEmpty(clearing);
        Assert.All(clearing, id => Assert.Equal(place, MapEntityModel.Instance.GetEntityByChrID(id)!.RegionID));
    }

    /// <summary>What is put into a room or taken out of it is felt at once by whoever is there, the leader too.</summary>
    [Fact]
    public void AFineRoomIsFeltAtOnce()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int hall = Buildings.GetAvailableBuilding(BuildingType.MainHall)!.Value;
        var people = CharacterModel.Instance.GetPlayerChrIDList().Take(2).Select(id => CharacterModel.Instance.GetChrByID(id)!).ToList();
        foreach (var person in people)
            ScheduleModel.Instance.ScheduleChr(person.ID, DispatchType.Technology, hall);
        string fine = CharacterModel.Instance.GameData.BeautyModifierList[0];
        string thing = ItemModel.Instance.ItemInfoMap.First(static item => item.Value.BuildingProperties?.GetValueOrDefault(BuildingProperty.Beauty) is >= 10 and < 20).Key;
        ItemModel.Instance.CreateItemInInventory(thing, 1, 0, false);
        Assert.True(Buildings.AddDecorationItem(hall, ItemModel.Instance.GetInventoryList(ItemType.Decoration)[0]));
        Assert.All(people, person => Assert.True(person.HaveModifier(fine)));
        Buildings.RemoveDecorationItem(hall, 0);
        Assert.All(people, person => Assert.False(person.HaveModifier(fine)));
    }

    /// <summary>What was not used comes back when a site is given up, and nothing is ever paid back twice.</summary>
    [Theory]
    [InlineData(0, 300, 40)]
    [InlineData(1400, 150, 20)]
    [InlineData(2799, 1, 1)]
    public void WhoStopsBuildingGetsTheRestBack(int progress, int money, int wood)
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        ItemModel.Instance.AddMoney(300, false);
        foreach (string material in (ReadOnlySpan<string>)["wood", "stone"])
            ItemModel.Instance.CreateItemInInventory(material, 40, 0, false);
        var site = Buildings.AddBuilding(BuildingType.Clinic, Home, FreeSite())!;
        Assert.Equal((0, 0), (ItemModel.Instance.Money, ItemModel.Instance.GetInventoryItemAmount("wood")));
        site.BuildProgress = progress;
        Buildings.CancelConstruct(site.ID);
        Buildings.CancelConstruct(site.ID);
        Assert.Equal((money, wood), (ItemModel.Instance.Money, ItemModel.Instance.GetInventoryItemAmount("wood")));
        Assert.True(Buildings.IsFree(Home, site.RegionID));
    }

    static string FreeSite() => MapModel.Instance.GetRegions(Home).First(region => Buildings.IsFree(Home, region.ID)).ID;
}
