/*
 * Runs the school's estate through its life: obstacles cleared, houses built, fields sown and
 * reaped, rooms furnished, and all of it saved and loaded. Each test sets up its own WholeGame,
 * founds or begins a school in it, and then works on global models such as Buildings, Farms,
 * Houses and Obstacles. Time passes in three ways: TestGame lets the game live on, a GameUpdate
 * broadcast makes a single step, and a written TimeUserData jumps to a chosen hour. Grow prepares
 * a field for the tests of crops, and Estate writes down the whole estate as text for comparison.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class EstateTests
{
    /// <summary>
    /// Looked up at each use, because every test has a game of its own.
    /// </summary>
    static string Home => Map.GameData.HomeMapID;

    /// <summary>A rock is cleared and a house built where it lay, by those whose timetable says so; a saved estate is the same one.</summary>
    [Fact]
    public void TheEstateGrowsAndIsSaved()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        // GetOwner gives null for an empty house, which OfType drops, so five different people own
        // a house here.
        Assert.Equal(5, Buildings.GetFinished(BuildingType.House).Select(house => Houses.GetOwner(house.ID)).OfType<int>().Distinct().Count());

        // Maps each region to the kind of obstacle in it; ToDictionary throws if two of them lie
        // in one region.
        var kinds = Obstacles.GetAllObstacles().Select(static one => Entities.GetEntityData(one.EntityID)!)
            .ToDictionary(static one => one.RegionID, static one => one.InfoID);
        // No two neighbouring regions may hold the same kind. A neighbour without an obstacle
        // gives null here, which equals no kind.
        Assert.DoesNotContain(kinds, one => Map.GetRegionInfo(Home, one.Key)!.ExitInfoList
            .Exists(exit => exit.LocationID == Home && kinds.GetValueOrDefault(exit.RegionID) == one.Value));

        var obstacle = Obstacles.GetAllObstacles()[0];
        string site = Entities.GetEntityData(obstacle.EntityID)!.RegionID;
        // There is wood enough for the house, so it is the obstacle that makes the next call fail.
        Items.CreateItemInInventory("wood", 100, 0, showLog: false);
        Assert.Null(Buildings.AddBuilding(BuildingType.House, Home, site));
        Obstacles.SetClear(obstacle.EntityID, true);
        TestGame.Live(1);
        Assert.Null(Entities.GetEntityData(obstacle.EntityID));

        // Counted after the clearing, so that nothing but the price of the house lies between the
        // two counts.
        int wood = Items.GetInventoryItemAmount("wood");
        var house = Buildings.AddBuilding(BuildingType.House, Home, site)!;
        // The 40 wood are taken when the site is laid out, not when the house is done, and from
        // then on the region is taken for other buildings too.
        Assert.Equal(wood - 40, Items.GetInventoryItemAmount("wood"));
        Assert.Null(Buildings.AddBuilding(BuildingType.Farm, Home, site));
        TestGame.Live(2);
        Assert.True(house.IsFinished);
        // With nothing left to build, nobody may stay scheduled for it.
        Assert.DoesNotContain(People.GetPlayerChrIDList(), id => OwnSchool.GetWorkData(id)!.Schedule == DispatchType.Build);

        // Estate returns finished strings, so loading cannot change what was noted before it.
        var before = Estate();
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.Equal(before, Estate());
    }

    /// <summary>Wheat that the snow would catch makes room for greens, and comes back in spring; so does wheat without seeds.</summary>
    [Fact]
    public void AFieldIsSownWithWhateverWillRipen()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int farm = WholeGame.Build(BuildingType.Farm);
        var crops = Farms.GameData.CropInfoMap.Values;
        Assert.True(Farms.Sow(farm, 0, crops.First(static crop => crop.ItemInfoID == "flour")));
        var field = Farms.GetFields(farm)[0].Crop!;
        // On day 78 wheat still has time to ripen, on day 81 it hasn't; greens are sown up to day
        // 100 at least, and on day 121 it is wheat again.
        Assert.Equal("flour greens greens flour", string.Join(' ', new[] { 78, 81, 100, 121 }.Select(SownOn)));
        // What is found out about farming brings it in before the snow.
        Research.CompleteAll();
        Assert.Equal("flour", SownOn(81));
        // Without its seeds other seed does, until there are some again.
        string seed = field.Chosen.SeedID;
        // Day 81 has just given wheat, so if greens come now, the missing seed is the reason and
        // not the season.
        Items.ConsumeInventoryItemByInfoID(seed, Items.GetInventoryItemAmount(seed), exceptPoisoned: true);
        Assert.Equal("greens", SownOn(81));

        string SownOn(int day)
        {
            // Jumps to nine in the morning of the given day. For day 81 that is (81 * 24 + 9) *
            // 3600 = 7030800 seconds.
            var saved = SaveFiles.None;
            saved.Write("Time", new TimeUserData { GameNow = (day * 24 + 9) * 3600 });
            Time.LoadUserData(saved);
            Time.StartTime();
            // Puts the field back to waiting with nobody at work on it, so that the crop is chosen
            // afresh for the new day. Without this the next call would see the Seeding left over
            // from the last one and return at once.
            field.Status = CropState.WaitSeeding;
            field.ChrID = CropData.None;
            TestGame.RunUntil(() => field.Status == CropState.Seeding);
            // Info is what really goes into the ground, while Chosen keeps what the player wants.
            return field.Info.ItemInfoID;
        }
    }

    /// <summary>Whoever changes his mind loses nothing that grows.</summary>
    [Fact]
    public void WhatStandsOnAFieldIsReapedBeforeSomethingElseIsSown()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int farm = WholeGame.Build(BuildingType.Farm);
        CropInfo greens = Find("greens"), wheat = Find("flour");
        Farms.Sow(farm, 0, greens);
        var field = Farms.GetFields(farm)[0].Crop!;
        (field.Status, field.GrownTime) = (CropState.Growing, 5);
        // Wheat, back to greens, and wheat again: each plan may change Chosen, but the greens in
        // the ground stay with their 5 of growth, in the same CropData.
        foreach (var next in (CropInfo[])[wheat, greens, wheat])
        {
            Assert.True(Farms.Plan(farm, 0, next));
            Assert.Same(field, Farms.GetFields(farm)[0].Crop);
            Assert.Equal((greens, next, 5), (field.Info, field.Chosen, field.GrownTime));
        }
        // Once the field waits for seed, the plan takes effect and Info becomes the wheat chosen
        // last.
        field.Status = CropState.WaitSeeding;
        Assert.Equal(wheat, field.Info);

        static CropInfo Find(string product) => Farms.GameData.CropInfoMap.Values.First(crop => crop.ItemInfoID == product);
    }

    /// <summary>What the snow will catch only the player sows: he gets what he has chosen, as long as it grows in this season.</summary>
    [Theory]
    [InlineData(Season.Spring, 3, true)]
    [InlineData(Season.Autumn, 28, true)]
    [InlineData(Season.Winter, 3, false)]
    public void WhatGrowsNowCanBeSown(Season season, int day, bool isSown)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int farm = WholeGame.Build(BuildingType.Farm);
        var saved = SaveFiles.None;
        // A season's number is the count of seasons before it in the year, so this is nine in the
        // morning, that many days into the season. Late autumn is the telling case: it is too late
        // for wheat to ripen, yet the player's own wish counts.
        saved.Write("Time", new TimeUserData { GameNow = (((int)season * TimeModel.DaysPerSeason + day) * 24 + 9) * 3600 });
        Time.LoadUserData(saved);
        Time.StartTime();
        var field = Farms.GetFields(farm)[0];
        Assert.Equal(isSown, Farms.Sow(farm, 0, Farms.GameData.CropInfoMap.Values.First(static crop => crop.ItemInfoID == "flour")));
        // A refused sowing must leave the field empty, without a crop that never gets started.
        Assert.Equal(isSown, field.Crop is not null);
        if (!isSown)
            return;
        // Waits until somebody really sows, since that is the moment when another crop could take
        // the place of the chosen one.
        TestGame.RunUntil(() => field.Crop!.Status == CropState.Seeding);
        Assert.Equal("flour", field.Crop!.Info.ItemInfoID);
    }

    /// <summary>Rain helps, and what is in trouble waits for somebody.</summary>
    [Theory]
    [InlineData(Weather.Sunny, CropData.None, 1)]
    [InlineData(Weather.Rainy, CropData.None, 1.1f)]
    [InlineData(Weather.Sunny, 0, 0)]
    public void RainHelpsAndWeedsDont(Weather weather, int trouble, float growth)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var crop = Grow();
        // Zero is a trouble like any other; CropData.None stands for no trouble.
        crop.EventType = trouble;
        Time.SetWeather(weather);
        // A single step: a crop grows by 1 in it, by 1.1 in the rain, and not at all while trouble
        // waits.
        EventDispatcher.Broadcast(Events.GameUpdate);
        Assert.Equal(growth, crop.GrownTime, .001f);
    }

    /// <summary>Locusts eat a part of what stands on the fields, but not in winter.</summary>
    [Theory]
    [InlineData(Season.Autumn, 70)]
    [InlineData(Season.Winter, 100)]
    public void LocustsDontComeInWinter(Season season, int left)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        (Farms.GameData.LocustPlagueChance, Farms.GameData.LocustPlagueInterval) = (1, 0);
        // With a chance of 1 and no interval the locusts are certain to come at the first update,
        // if the season allows them. In autumn they leave 70 of 100.
        var crop = Grow();
        crop.Harvest = 100;
        var saved = SaveFiles.None;
        saved.Write("Time", new TimeUserData { GameNow = (((int)season * TimeModel.DaysPerSeason + 3) * 24 + 9) * 3600 });
        Time.LoadUserData(saved);
        EventDispatcher.Broadcast(Events.GameUpdate);
        // The season is compared too, so that a wrong date can't pass for a winter without
        // locusts.
        Assert.Equal((season, left), (Time.Season, crop.Harvest));
    }

    /// <summary>Who knows the land reaps more from the same field, which promises nothing of it any more.</summary>
    [Theory]
    [InlineData(0, 100)]
    [InlineData(250, 150)]
    public void AGoodFarmerReapsMore(int level, int reaped)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var crop = Grow();
        (crop.Status, crop.Harvest) = (CropState.Ripe, 100);
        // Everybody gets the same level, as it isn't known who will do the reaping. Nobody cooks,
        // or else part of the harvest could be gone before it is counted.
        foreach (var member in People.Members)
        {
            member.ChangeKnowledgeSkillLevel(People.GetDispatchInfo(DispatchType.Cultivate).RequiredKnowledge!, level, ValueAlterMode.Set);
            Schedules.GetScheduleData(member.ID)!.Set(DispatchType.Cooking, on: false);
        }
        string product = crop.Info.ItemInfoID;
        int before = Items.GetInventoryItemAmount(product);
        // First somebody has to begin, for which there are two days, and then the reaping runs
        // until the field is no longer ripe. Level 0 brings in the promised 100, level 250 half as
        // much again.
        TestGame.LiveUntil(() => crop.WorkProgress > 0, days: 2);
        TestGame.RunUntil(() => crop.Status != CropState.Ripe);
        Assert.Equal((reaped, 0), (Items.GetInventoryItemAmount(product) - before, crop.Harvest));
    }

    /// <summary>
    /// Builds a farm and returns radishes that already grow on its first field, without waiting for
    /// a sower. The next random event is put off to the end of time, so that nothing but what the
    /// test does touches the crop. The school must have been founded before.
    /// </summary>
    static CropData Grow()
    {
        int farm = WholeGame.Build(BuildingType.Farm);
        Assert.True(Farms.Sow(farm, 0, Farms.GameData.CropInfoMap.Values.First(static crop => crop.ItemInfoID == "radish")));
        var crop = Farms.GetFields(farm)[0].Crop!;
        (crop.Status, crop.NextRandomEventCheckTime) = (CropState.Growing, int.MaxValue);
        return crop;
    }

    /// <summary>On the floor one rests badly, in one's own house well, and better with something soft in it.</summary>
    [Fact]
    public void ASoftBedIsWorthIt()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var sleeper = People.Members.ElementAt(1);
        int house = Houses.GetHouseByChrID(sleeper.ID)!.Value;
        // He must lie in his own house before anything is measured, since the speed depends on
        // where he sleeps.
        People.DispatchChr(sleeper.ID, DispatchType.Sleeping, house);
        float plain = Houses.GetStaminaRecoverSpeed(sleeper);
        string soft = Items.ItemInfoMap.First(static item => item.Value.BuildingProperties?.GetValueOrDefault(BuildingProperty.Comfort) == 8).Key;
        Items.CreateItemInInventory(soft, 1, 0, showLog: false);
        // Index 0 is the piece just created only as long as the store held no other decoration;
        // the same holds for the other tests that furnish a room.
        Assert.True(Buildings.AddDecorationItem(house, Items.GetInventoryList(ItemType.Decoration)[0]));
        // A comfort of 8 adds .08, a hundredth for each point.
        Assert.Equal(plain + .08f, Houses.GetStaminaRecoverSpeed(sleeper), .001f);
        // He stays in the same furnished room, but it is no longer his, and that alone makes him
        // rest worse than in the bare one he owned.
        Houses.SetHouseOwner(house, null);
        Assert.True(Houses.GetStaminaRecoverSpeed(sleeper) < plain);
    }

    /// <summary>
    /// Takes whatever decoration has any ZazenSpeed and checks no more than that the factor rises;
    /// how much a point is worth is tested with the mat further down.
    /// </summary>
    [Fact]
    public void AFurnishedRoomMakesItWorthMoreToSitStill()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var sitter = People.Members.ElementAt(1);
        int room = WholeGame.Build(BuildingType.QuietRoom);
        People.DispatchChr(sitter.ID, DispatchType.Zazen, room);
        float plain = QuietroomModel.GetZazenFactor(sitter.Work!);
        string mat = Items.ItemInfoMap.First(static item => item.Value.BuildingProperties?.GetValueOrDefault(BuildingProperty.ZazenSpeed) > 0).Key;
        Items.CreateItemInInventory(mat, 1, 0, showLog: false);
        Assert.True(Buildings.AddDecorationItem(room, Items.GetInventoryList(ItemType.Decoration)[0]));
        Assert.True(QuietroomModel.GetZazenFactor(sitter.Work!) > plain);
    }

    /// <summary>What winter catches on the field stands still, and grows on in spring.</summary>
    [Fact]
    public void TheColdStopsWhatGrows()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int farm = WholeGame.Build(BuildingType.Farm);
        Assert.True(Farms.Sow(farm, 0, Farms.GameData.CropInfoMap.Values.First(static crop => crop.ItemInfoID == "flour")));
        var crop = Farms.GetFields(farm)[0].Crop!;
        crop.Status = CropState.Growing;
        // The order matters: the same crop has to be stopped by winter before spring can set it
        // growing again.
        Assert.Equal(CropState.StopGrowing, Await(Season.Winter));
        Assert.Equal(CropState.Growing, Await(Season.Spring));

        CropState Await(Season season)
        {
            var saved = SaveFiles.None;
            // Starts one hour before the season does, so that the change happens while the game
            // runs, instead of being loaded. Spring is season 4 here, the first of the following
            // year, because the crop has to come through the winter.
            int day = (season == Season.Winter ? 3 : 4) * TimeModel.DaysPerSeason;
            saved.Write("Time", new TimeUserData { GameNow = (day * 24 - 1) * 3600 });
            Time.LoadUserData(saved);
            Time.StartTime();
            TestGame.RunUntil(() => Time.Season == season);
            return crop.Status;
        }
    }

    /// <summary>Schools from before there were buildings get theirs when they are loaded: everybody a bed, and a day with work in it.</summary>
    [Fact]
    public void OldSchoolsGetTheirFirstBuildings()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        // The keys are copied into an array first, because destroying an entity changes the map
        // they come from.
        foreach (string id in Entities.GetAllEntityDataMap().Keys.Where(id => id.StartsWith("building-") || id.StartsWith("obstacle-")).ToArray())
            Entities.DestructEntityImmediate(id, isDead: false);
        var save = new SaveFiles();
        // The four models left out write nothing, so the save has no buildings, owners, obstacles
        // or timetables in it.
        foreach (var model in GlobalManager.ModelList)
            if (model is not (BuildingModel or HouseModel or ObstacleModel or ScheduleModel))
                model.SaveGame(save);
        GlobalManager.Instance.UnLoadUserData();
        // Every model is loaded before the first AfterLoadUserData runs, so that there a model can
        // rely on the data of the others, as for giving beds to people.
        foreach (var model in GlobalManager.ModelList)
            model.LoadUserData(save);
        foreach (var model in GlobalManager.ModelList)
            model.AfterLoadUserData();
        Assert.Equal(10, Buildings.GetAllBuildingData().Count);
        Assert.Empty(Houses.GetHomelessChrList());
        Assert.NotEmpty(Obstacles.GetAllObstacles());
        Assert.All(People.GetPlayerChrIDList(), id => Assert.True(Schedules.GetScheduleData(id)!.IsOn(DispatchType.Build)));
    }

    /// <summary>Games from before there was so much to do in the woods and mines find it there, untouched, and what they have used up stays so.</summary>
    [Fact]
    public void OldWoodsAndMinesHaveWhatIsNewThere()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        string mine = Mines.GameData.DefaultAreaID;
        string[] ores = [.. Mines.GameData.AreaInfoMap[mine].OreMap.Keys];
        var saved = SaveFiles.None;
        // The pine was partly used up. The name mist is in none of the expected results: what the
        // game doesn't know is dropped on loading.
        var left = new Dictionary<string, int> { ["pine"] = 3, ["mist"] = 4 };
        // The saved area has a single group of things, although the game has more of them for it.
        saved.Write("Forest", new { AreaDataMap = new Dictionary<string, object> { ["backhill"] = new[] { left } } });
        var kept = new Dictionary<string, MineJobData> { [ores[0]] = new() { Stock = 1 }, ["mist"] = new() { Stock = 1 } };
        saved.Write("Mine", new { MineAreaDataMap = new Dictionary<string, object> { [mine] = new { Ores = kept } } });
        Forests.LoadUserData(saved);
        Mines.LoadUserData(saved);

        // The first group must stay as it was saved, with 3 pines and nothing that was used up
        // brought back; the groups after it are missing in the save and come in full.
        var untouched = Forests.Areas["backhill"].ObjectMap.Skip(1).SelectMany(static things => things);
        Assert.Equal([new("pine", 3), .. untouched], Forests.GetLeft("backhill"));
        // The saved ore, those that were missing and the order of all of them must match the
        // game's table, and mist must be gone.
        Assert.Equal(ores, Mines.GetAreas()[mine].Ores.Keys);
        // The ore that was in the save gets no new reserve for free.
        Assert.Equal(0, Mines.GetAreas()[mine].Ores[ores[0]].Reserve);
        Assert.NotNull(Mines.Enrich(1));
    }

    /// <summary>
    /// One line for each building, obstacle and entity in a region, so that a comparison shows what
    /// has changed. The regions are listed apart because the map keeps its own record of what
    /// stands where, which could differ from the buildings after loading. Whatever else must
    /// survive saving has to be added here to be checked.
    /// </summary>
    static List<string> Estate() =>
    [
        .. Buildings.GetAllBuildingData().Select(b => $"{b.ID} {b.GetName()} {b.RegionID} {b.Finished} {Houses.GetOwner(b.ID)} {b.DecorationList.Count}"),
        .. Obstacles.GetAllObstacles().Select(o => $"{o.EntityID} {o.ClearProgress}"),
        .. Map.GetRegions(Home)
            .SelectMany(region => region.EntityIDList.Where(id => id.StartsWith("building") || id.StartsWith("obstacle")).Select(id => $"{region.ID} {id}")),
    ];

    /// <summary>Whoever builds does it about as long as the player was told, and what was begun before comes first.</summary>
    [Theory]
    [InlineData(BuildingType.House, 4, 0)]
    [InlineData(BuildingType.Clinic, 2, 0)]
    [InlineData(BuildingType.Stable, 3, 0)]
    [InlineData(BuildingType.Clinic, 4, 3)]
    [InlineData(BuildingType.Clinic, 2, 2, true)]
    public void BuildingTakesAsLongAsIsSaid(BuildingType type, int builders, int farms, bool othersFarm = false)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        WholeGame.KeepQuiet();
        Items.AddMoney(2000, showMsg: false);
        foreach (string material in (ReadOnlySpan<string>)["wood", "stone"])
            Items.CreateItemInInventory(material, 300, 0, showLog: false);
        var members = People.GetPlayerChrIDList();
        // Starts at 1, so the first in the list keeps his timetable. The next ones, as many as
        // builders says, build, and the others don't; with othersFarm these work on the fields,
        // and the builders are kept away from there.
        for (int i = 1; i < members.Count; i++)
        {
            Schedules.GetScheduleData(members[i])!.Set(DispatchType.Build, i <= builders);
            if (othersFarm)
                Schedules.GetScheduleData(members[i])!.Set(DispatchType.Cultivate, i > builders);
        }
        // Sown fields give people other work to do, which the estimate has to reckon with.
        for (; farms > 0; farms--)
            if (WholeGame.Build(BuildingType.Farm) is var farm)
                for (int field = 0; field < Farms.GetFields(farm).Count; field++)
                    Farms.Sow(farm, field, Farms.GameData.CropInfoMap.Values.First());
        // This house is begun first and so gets the hands first; the days told for the next site
        // have to include what is still to do here.
        Buildings.AddBuilding(BuildingType.House, Home, Buildings.FreeSite!);
        int? said = Buildings.GetDaysToBuild(Buildings.GetBuildingInfoByID(type)!);
        var site = Buildings.AddBuilding(type, Home, Buildings.FreeSite!)!;
        // The player must be told the same before he decides and when the site is there.
        Assert.Equal(said, Buildings.GetDaysToBuild(site.Info, site));
        int days = 0;
        for (; !site.IsFinished && days < 9; days++)
        {
            foreach (var builder in People.Members)
                builder.SetStatRawValue(CharacterPropertyType.Stress, 0); // or else he takes his hours off
            // Read before the day is lived: when the site says that it will be done today, the day
            // must finish it. The text holds the progress in whole percent, cut off and not
            // rounded.
            bool isToday = Buildings.GetState(site) == Texts.FormatTextID("Site.Today", (int)(site.Finished * 100));
            TestGame.Live(1);
            Assert.True(site.IsFinished || !isToday);
        }
        // One day more or less is allowed. The loop stops after nine days, so a site that never
        // gets done ends up here too.
        Assert.InRange(days, said!.Value - 1, said.Value + 1);
    }

    /// <summary>Whose bed the player has taken finds none after loading either, and misses it no more when he has left.</summary>
    [Fact]
    public void WhoHasNoBedGetsNoneByLoading()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int member = People.GetPlayerChrIDList()[^1];
        People.GetChrByID(member)!.Characteristics.Clear(); // some can sleep anywhere
        // The house now stands empty, so loading would have a bed to give him if it handed them
        // out again.
        Houses.SetHouseOwner(Houses.GetHouseByChrID(member)!.Value, null);
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.Equal([member], Houses.GetHomelessChrList());

        // Looked up by ID only after loading, so that this is the person of the loaded game.
        var person = People.GetChrByID(member)!;
        string floor = Modifiers.GetStaticModifierID("NoRoom")!;
        Assert.True(person.HaveModifier(floor));
        People.OnDiscipleQuit(person, DiscipleQuitType.Dismissal);
        Assert.False(person.HaveModifier(floor));
    }

    /// <summary>When one place is clear, everybody stands at the next.</summary>
    [Fact]
    public void WhoClearsGoesOnToTheNextPlace()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var first = Obstacles.GetAllObstacles()[0];
        var second = Obstacles.GetAllObstacles()[1];
        // Both places are marked before any work begins, so the second is waiting when the first
        // is done.
        Obstacles.SetClear(first.EntityID, true);
        Obstacles.SetClear(second.EntityID, true);
        TestGame.RunUntil(() => Obstacles.GetCurrent() == second);
        string place = Entities.GetEntityData(second.EntityID)!.RegionID;
        var clearing = People.GetPlayerChrIDList().Where(id => OwnSchool.GetWorkData(id)!.Dispatch == DispatchType.Clear).ToList();
        // The check below would pass on an empty list, so somebody must be clearing at all.
        Assert.NotEmpty(clearing);
        Assert.All(clearing, id => Assert.Equal(place, Entities.GetEntityByChrID(id)!.RegionID));
    }

    /// <summary>What is put into a room or taken out of it is felt at once by whoever is there, the leader too.</summary>
    [Fact]
    public void AFineRoomIsFeltAtOnce()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int hall = Buildings.GetAvailableBuilding(BuildingType.MainHall)!.Value;
        // Two are enough: the leader and one other member.
        var people = People.GetPlayerChrIDList().Take(2).Select(id => People.GetChrByID(id)!).ToList();
        foreach (var person in people)
            Schedules.ScheduleChr(person.ID, DispatchType.Technology, hall);
        string fine = People.GameData.BeautyModifierList[0];
        // The first beauty modifier belongs to a beauty from 10 to 19: a thing with 12 would do,
        // one with 20 would not. Things without any beauty give null and don't match.
        string thing = Items.ItemInfoMap.First(static item => item.Value.BuildingProperties?.GetValueOrDefault(BuildingProperty.Beauty) is >= 10 and < 20).Key;
        Items.CreateItemInInventory(thing, 1, 0, showLog: false);
        Assert.True(Buildings.AddDecorationItem(hall, Items.GetInventoryList(ItemType.Decoration)[0]));
        // No time passes between hanging the thing up and this check, nor between taking it down
        // and the next one.
        Assert.All(people, person => Assert.True(person.HaveModifier(fine)));
        Buildings.RemoveDecorationItem(hall, 0);
        Assert.All(people, person => Assert.False(person.HaveModifier(fine)));
    }

    /// <summary>A good tool on the wall makes everybody there quicker.</summary>
    [Fact]
    public void WorkIsQuickerInAWellKeptPlace()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int farm = WholeGame.Build(BuildingType.Farm);
        float speed = 0;
        // This handler does no farming; it sends people to the farm and notes the speed that the
        // schedule hands to Work. FarmSpeed names the property by which the place makes them
        // quicker.
        Schedules.AddHandler(new(DispatchType.Cultivate) { FindPlace = _ => farm, Work = (_, now) => speed = now, Speed = BuildingProperty.FarmSpeed });
        Schedules.ScheduleChr(People.LeaderChrID, DispatchType.Cultivate, farm);
        EventDispatcher.Broadcast(Events.GameUpdate);
        float plain = speed;
        string tool = Items.ItemInfoMap.First(static item => item.Value.BuildingProperties?.GetValueOrDefault(BuildingProperty.FarmSpeed) == 6).Key;
        Items.CreateItemInInventory(tool, 1, 0, showLog: false);
        Assert.True(Buildings.AddDecorationItem(farm, Items.GetInventoryList(ItemType.Decoration)[0]));
        EventDispatcher.Broadcast(Events.GameUpdate);
        // A tool with 6 gives six percent. The two speeds are divided, so how quick the worker
        // himself is doesn't matter.
        Assert.Equal(1.06f, speed / plain, .001f);
    }

    /// <summary>Qi gathers faster where there is something to sit on, and only in whoever sits there.</summary>
    [Fact]
    public void AMatIsGoodToSitOn()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int room = WholeGame.Build(BuildingType.QuietRoom);
        var sitter = People.Members.ElementAt(1);
        float bare = Qi(DispatchType.Zazen);
        string mat = Items.ItemInfoMap.First(static item => item.Value.BuildingProperties?.GetValueOrDefault(BuildingProperty.ZazenSpeed) == 4).Key;
        Items.CreateItemInInventory(mat, 1, 0, showLog: false);
        Assert.True(Buildings.AddDecorationItem(room, Items.GetInventoryList(ItemType.Decoration)[0]));
        // Four points add .04 to the factor itself.
        Assert.Equal(bare + .04f, Qi(DispatchType.Zazen), .001f);
        // He is in the same room with the same mat but trains there, so the factor stays at 1.
        Assert.Equal(1, Qi(DispatchType.Train));

        // Sends him there anew before each measurement, because the factor is reckoned from the
        // work he is doing at that moment.
        float Qi(DispatchType work)
        {
            People.DispatchChr(sitter.ID, work, room);
            return QuietroomModel.GetZazenFactor(sitter.Work!);
        }
    }

    /// <summary>Whoever has had something good to eat is in a better mood than before.</summary>
    [Fact]
    public void AGoodMealCheers()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var eater = People.GetLeader()!;
        int before = eater.GetCurrentValue(CharacterPropertyType.Mood);
        // The meal is given to him directly, so neither a kitchen nor the hour plays a part in his
        // mood.
        Kitchens.Digest(eater, Items.ItemInfoMap["food-five-bowls"]);
        Assert.True(eater.GetCurrentValue(CharacterPropertyType.Mood) > before);
    }

    /// <summary>One plant is enough for a room: the next takes its place, also where there is no room for anything else, and none is lost.</summary>
    [Fact]
    public void AnotherPlantTakesThePlaceOfTheFirst()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var hall = Buildings.GetFinished(BuildingType.MainHall)[0];
        Items.CreateItemInInventory("deco-bonsai", 2, 0, showLog: false);
        Items.CreateItemInInventory("deco-lantern", 20, 0, showLog: false);
        Assert.True(Put("deco-bonsai"));
        // Hangs up lanterns until one is refused. There must be more of them than the hall has
        // room for, since First throws when none is left in the store.
        while (Put("deco-lantern")) { }
        int full = hall.DecorationList.Count;
        Assert.True(Put("deco-bonsai"));
        // Of two plants one hangs and one is left; the second goes up, the first comes back, and
        // so there is one in the store again. The number of things in the hall stays the same, and
        // the new plant stands at index 0 like the first.
        Assert.Equal((full, "deco-bonsai", 1),
            (hall.DecorationList.Count, Items.GetItemDataByID(hall.DecorationList[0])?.InfoID, Items.GetInventoryItemAmount("deco-bonsai")));

        bool Put(string kind) =>
            Buildings.AddDecorationItem(hall.ID, Items.GetInventoryList(ItemType.Decoration).First(id => Items.GetItemDataByID(id)!.InfoID == kind));
    }

    /// <summary>What was not used comes back when a site is given up, and nothing is ever paid back twice.</summary>
    [Theory]
    [InlineData(0, 300, 20)]
    [InlineData(1400, 150, 10)]
    [InlineData(2799, 1, 1)]
    public void WhoStopsBuildingGetsTheRestBack(int progress, int money, int wood)
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        // Money and wood are just what the clinic costs, so both are at zero once the site is laid
        // out, and what is there later was paid back.
        Items.AddMoney(300, showMsg: false);
        foreach (string material in (ReadOnlySpan<string>)["wood", "stone"])
            Items.CreateItemInInventory(material, 20, 0, showLog: false);
        var site = Buildings.AddBuilding(BuildingType.Clinic, Home, Buildings.FreeSite!)!;
        Assert.Equal((0, 0), (Items.Money, Items.GetInventoryItemAmount("wood")));
        // A clinic takes 2800 in all: at 1400 half of the 300 coins and 20 wood comes back. At
        // 2799 only 1/2800 is left, about .1 coins and less than .01 wood, and each is rounded up
        // to 1.
        site.BuildProgress = progress;
        Buildings.CancelConstruct(site.ID);
        // The second call finds no site under this ID any more, and must neither pay nor throw.
        Buildings.CancelConstruct(site.ID);
        Assert.Equal((money, wood), (Items.Money, Items.GetInventoryItemAmount("wood")));
        Assert.True(Buildings.IsFree(Home, site.RegionID));
    }

    /// <summary>Land beyond the last way isn't free before somebody has opened it up.</summary>
    [Fact]
    public void NobodyBuildsWhereNoWayLeads()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        // With the obstacles gone, a region that can't be built on is closed for want of a way and
        // not because something lies there.
        Obstacles.ClearAll();
        // Each round takes the site it was given, so the loop ends when no free one is left.
        while (Buildings.FreeSite is { } site)
            Buildings.TakeOver(BuildingType.House, Home, site);
        // Sets the flags that this research would bring, without doing the research; they alone
        // must open up new land.
        Research.GetOpening()!.MapFlagList.ForEach(Map.AddFlag);
        Assert.NotNull(Buildings.FreeSite);
    }
}
