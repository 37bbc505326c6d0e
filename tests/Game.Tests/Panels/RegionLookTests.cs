using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>One sees by a house whether somebody lives there, and behind a fight where it is fought.</summary>
public sealed class RegionLookTests : IDisposable
{
    readonly WholeGame game = new();

    public RegionLookTests()
    {
        WholeGame.Found();
        Pictures.Source = new Paintings();
    }

    public void Dispose()
    {
        Pictures.Source = null;
        game.Dispose();
    }

    /// <summary>Nobody points at a house that can't be entered and sees a hand.</summary>
    [Fact]
    public void AHouseIsAButtonWhereAClickDoesSomething()
    {
        var house = Buildings.GetBuildingDataByID(WholeGame.Build(BuildingType.House))!;
        Map.MoveTo(house.MapID, house.RegionID);
        UI.Open(Panel.Map, Paint.Colours);
        Map.EnterMap();
        Scene.Frame(.05f);
        Assert.True(CanBeSeen(UI.Find(Panel.Map)!.Node, "Door"));
        Map.MoveTo("linjiang", "inn");
        Map.EnterMap();
        TestGame.RunUntil(static () => !Map.IsMoving);
        Assert.False(CanBeSeen(UI.Find(Panel.Map)!.Node, "Door"));

        static bool CanBeSeen(Node node, string name) => node.IsLive && (node.Name == name || node.Children.ToArray().Any(child => CanBeSeen(child, name)));
    }

    /// <summary>A float would have lost its pixels by then.</summary>
    [Theory]
    [InlineData(Weather.Rainy)]
    [InlineData(Weather.Snow)]
    public void ItStillFallsAfterDays(Weather weather)
    {
        var sky = new RectNode("Sky", Stage.Root).Fill().Add(new FallingWeather { Weather = Weather.Sunny });
        sky.Weather = weather;
        Scene.Frame(300_000);
        var before = Places();
        Scene.Frame(.1f);
        Assert.All(before.Zip(Places()), static step => Assert.NotEqual(step.First, step.Second));

        System.Numerics.Vector2[] Places() => [.. sky.Node.Children.ToArray().Select(static node => ((RectNode)node).Position)];
    }

    [Theory]
    [InlineData(22, "night", "dark")]
    [InlineData(12, "", "")]
    public void OnlyWhereSomebodyLivesAreWindowsLit(int hour, string livedIn, string empty)
    {
        var house = Buildings.GetBuildingDataByID(WholeGame.Build(BuildingType.House))!;
        SetTime(hour);

        Houses.SetHouseOwner(house.ID, People.LeaderChrID);
        Assert.Equal(livedIn, Light());
        Houses.SetHouseOwner(house.ID, null);
        Assert.Equal(empty, Light());

        string Light() => RegionLook.GetSite(house.MapID, house.RegionID).Split('_', 3).ElementAtOrDefault(2) ?? "";
    }

    [Theory]
    [InlineData("scene_forest_spring", "scene_forest-clear_spring")]
    [InlineData("scene_forest-2_spring", "scene_forest-clear_spring")]
    [InlineData("scene_forest-2@kuye_spring_night", "scene_forest-clear@kuye_spring_night")]
    [InlineData("scene_street-linjiang@linjiang_spring", "scene_street-linjiang-clear@linjiang_spring")]
    [InlineData("scene_nowhere_spring", "scene_nowhere_spring")]
    public void NothingOfTheLandStandsBeforeWhoeverIsMet(string land, string clear) => Assert.Equal(clear, RegionLook.Clear(land));

    /// <summary>A place that is called otherwise by now would look like any other.</summary>
    [Fact]
    public void WhoeverBuildsInAMannerOfHisOwnIsOnTheMap()
    {
        string[] places = [.. Pictures.Source!.Names.Where(static name => name.StartsWith("front_", StringComparison.Ordinal) && name.Contains(RegionLook.At))
            .Select(static name => name.Split(RegionLook.At)[1]).Where(static place => !char.IsAsciiDigit(place[^1]))];
        Assert.NotEmpty(places);
        Assert.All(places, static place => Assert.Contains(RegionLook.At + place, RegionLook.GetPlace(Map.GetMapInfo(place)!)));
    }

    /// <summary>A town whose middle lies elsewhere by now, or in other land, would have a square like any other.</summary>
    [Fact]
    public void EachTownHasASquareOfItsOwn()
    {
        var towns = Map.GetAllMapInfos().Values.Where(static place => place.MapType is MapInfoType.City or MapInfoType.Alliance).ToList();
        Assert.NotEmpty(towns);
        Assert.All(towns, static town => Assert.Contains($"-{town.ID}{RegionLook.At}", RegionLook.GetGround(town.ID, town.RegionDataDict[town.MapCenterID])));
    }

    /// <summary>Also what is only planned, and the land before the gate.</summary>
    [Fact]
    public void OneSeesHowFarTheSchoolHasCome()
    {
        Assert.DoesNotContain(Views(), static view => view.Contains(RegionLook.At));
        Research.CompleteAll();
        Assert.All(Views(), static view => Assert.Contains("@home3", view));

        static string[] Views() =>
        [
            RegionLook.GetGate(), RegionLook.HomeLand, RegionLook.GetSite("home", "1"), RegionLook.GetBattleground(RegionLook.SchoolYard),
            HomeSite.PlanOf(Buildings.GetBuildingInfoByID(BuildingType.Clinic)!, "place"),
        ];
    }

    [Fact]
    public void AFeastThatNobodyHasPaintedLooksLikeItsPlace()
    {
        var feasts = Festivals.GameData.FestivalInfoMap;
        var feast = feasts[1];
        SetTime((feast.StartTime.Days - 1) * 24 + feast.FirstHour + 1);
        string painted = Ground();
        feasts[1] = feast with { Story = "new-feast" };
        Assert.NotEqual(painted, Ground());
        Assert.NotNull(Pictures.Source!.Find(Ground()));

        string Ground() => RegionLook.GetGround(feast.MapID, Map.GetRegionInfo(feast.MapID, feast.RegionID)!);
    }

    /// <summary>What falls from the sky, and who needs a lamp or an umbrella, is told by the ground of the place.</summary>
    [Theory]
    [InlineData("cart", "0", Weather.Sunny, "_lamplit")]
    [InlineData("fengkou", "cave", Weather.Sunny, "_lamplit")]
    [InlineData("xiemaji", "market", Weather.Rainy, "_rain_night")]
    public void UnderARoofItIsDryAndSomebodyLightsALamp(string map, string region, Weather sky, string light)
    {
        SetTime(22);
        Time.SetWeather(Weather.Rainy);
        var there = Map.GetRegionInfo(map, region)!;

        Assert.Equal((sky, light), (RegionLook.SkyOver(there), RegionLook.LightIn(there)));
        Assert.NotNull(Pictures.Source!.Find(RegionLook.GetGround(map, there)));
    }

    /// <summary>It grows on the right and shrinks on the left, and doesn't change while one looks at it.</summary>
    [Theory]
    [InlineData(1, 22, Weather.Sunny, 0)]
    [InlineData(15, 22, Weather.Sunny, 3)]
    [InlineData(19, 4, Weather.Sunny, 3)]
    [InlineData(19, 22, Weather.Sunny, 4)]
    [InlineData(30, 22, Weather.Sunny, 6)]
    [InlineData(15, 22, Weather.Rainy, null)]
    [InlineData(15, 12, Weather.Sunny, null)]
    public void OnClearNightsTheMoonOfTheMonthShines(int day, int hour, Weather weather, int? moon)
    {
        SetTime((day - 1) * 24 + hour);
        Time.SetWeather(weather);
        var ground = UI.Open(Panel.Map, Paint.Colours)!.Node.Find("Ground")!;
        Map.MoveTo("linjiang", "market");
        for (int frame = 0; frame < 40; frame++)
            Scene.Frame(.05f);

        Assert.Equal(moon is null ? [] : [$"drift_moon_{moon}"],
            ground.Children.ToArray().Select(static child => child.Name).Where(static name => name.StartsWith("drift_moon", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData("taolin", "peachwoods", true)]
    [InlineData("linjiang", "inn", false)] // the lamps of the inn burn there
    public void WhoHasNoRoomForTheNightSitsByAFire(string map, string region, bool burns)
    {
        SetTime(23);
        Time.StartTime(); // loading has stopped it
        var panel = UI.Open(Panel.Map, Paint.Colours)!;
        Map.MoveTo(map, region);
        for (int frame = 0; frame < 200; frame++)
            Scene.Frame(.05f);

        var seen = Seen(panel.Node).ToList();
        Assert.Contains(seen, static node => node.Get<Image>()?.Sprite?.StartsWith("figure_blanket", StringComparison.Ordinal) == true);
        Assert.Equal(burns, seen.Exists(static node => node.Get<Campfire>() is not null));
    }

    /// <summary>Left on the way home: whoever takes up another game finds himself where he was in that one.</summary>
    [Fact]
    public void NoRoadLeadsIntoAnotherGame()
    {
        var panel = UI.Open(Panel.Map, Paint.Colours)!;
        Map.MoveTo("linjiang", "market");
        TestGame.RunUntil(static () => !Map.IsMoving);
        Map.MoveTo(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID, isTransfer: false);
        Assert.True(Map.IsOnRoad);
        Assert.Contains(Seen(panel.Node), static node => node.Get<RoadView>() is not null);
        UI.Close(Panel.Map);
        UI.Open(Panel.Map, Paint.Colours);
        Assert.DoesNotContain(Seen(panel.Node), static node => node.Get<RoadView>() is not null);
    }

    /// <summary>Whoever has dozed before the inn and takes a room after all is seen to sleep in it, under a quilt and not by a fire.</summary>
    [Fact]
    public void WhoHasARoomLiesInIt()
    {
        SetTime(23);
        Time.StartTime();
        var panel = UI.Open(Panel.Map, Paint.Colours)!;
        Map.MoveTo("linjiang", "inn");
        Live();
        Assert.True(Map.IsNapping);
        Map.TakeRoom();
        Live();
        Assert.False(Map.IsNapping);
        var seen = Seen(panel.Node).ToList();
        Assert.DoesNotContain(seen, static node => node.Get<Campfire>() is not null);
        string[] figures = [.. seen.Select(static node => node.Get<Image>()?.Sprite ?? "")
            .Where(static name => name.StartsWith("figure_", StringComparison.Ordinal))];
        Assert.NotEmpty(figures);
        Assert.All(figures, static name => Assert.StartsWith("figure_sleep", name));

        static void Live()
        {
            for (int frame = 0; frame < 200; frame++)
                Scene.Frame(.05f);
        }
    }

    static IEnumerable<Node> Seen(Node node) => node.Active ? node.Children.ToArray().SelectMany(Seen).Append(node) : [];

    [Theory]
    [InlineData("shita", "snowpeak", "winter", "_snowed")]
    [InlineData("yingzuiya", "snowpeak", "spring", "")]
    public void OnlyAroundTheTowerTheSnowNeverMelts(string map, string region, string season, string snow)
    {
        var there = Map.GetRegionInfo(map, region)!;
        Assert.Equal((season, snow), (RegionLook.GetGround(map, there, light: "").Split('_')[^1], RegionLook.SnowOn(there)));
    }

    [Theory]
    [InlineData(Season.Spring, "peachwoods", "_blossom-spring")]
    [InlineData(Season.Summer, "peachwoods", "")]
    [InlineData(Season.Autumn, "peachwoods", "_turned")]
    [InlineData(Season.Autumn, "woods", "_blossom-autumn")]
    [InlineData(Season.Winter, "peachwoods", "_snowed")]
    [InlineData(Season.Spring, "pavilion", "")]
    public void PeachTreesBloomInSpringOnly(Season season, string kind, string ending)
    {
        SetTime((int)season * TimeModel.DaysPerSeason * 24 + 12);
        Assert.Equal($"front_{kind}{ending}", RegionLook.Outdoors("front_" + kind));
    }

    /// <summary>There is a picture of it whatever an author wants in whichever season.</summary>
    [Theory]
    [InlineData(Season.Spring, "rain", "_spring-rain")]
    [InlineData(Season.Summer, "rain", "_summer-rain")]
    [InlineData(Season.Autumn, "dry", "_autumn")]
    [InlineData(Season.Winter, "snow", "_winter-snowing")]
    [InlineData(Season.Winter, "rain", "_snowed")]
    [InlineData(Season.Summer, "snow", "_summer")]
    public void WhatFallsIsSeenThroughTheWindow(Season season, string sky, string ending)
    {
        SetTime((int)season * TimeModel.DaysPerSeason * 24 + 12);
        foreach (string room in (string[])["house", "hall, all eat", "kitchen"])
        {
            string ground = new Seen($"{room}, day, {sky}").Ground;
            Assert.EndsWith(ending, ground);
            Assert.NotNull(Pictures.Source!.Find(ground));
        }
    }

    [Fact]
    public void AFarmIsBareUntilSomethingIsSown()
    {
        var farm = Buildings.GetBuildingDataByID(WholeGame.Build(BuildingType.Farm))!;
        Assert.Equal("barefarm", HomeSite.KindAt(farm.RegionID));
        Farms.GetFields(farm.ID)[0].Crop = new() { CropType = Farms.GameData.CropInfoMap.Keys.First(), Status = CropState.Growing };
        Assert.Equal("farm", HomeSite.KindAt(farm.RegionID));
    }

    /// <summary>What is told in one year isn't seen the year before.</summary>
    [Theory]
    [InlineData(0, "scene_shadows")]
    [InlineData(1, "scene_shadows_1")]
    [InlineData(2, "scene_shadows")]
    [InlineData(3, "scene_shadows_3")]
    public void AFestivalLooksAsItsYearHasIt(int yearsBefore, string expected)
    {
        Festivals.UserData.FestivalDataMap[2] = new() { Before = yearsBefore };
        ScriptTrial.Run($"SetVariable('shadows', {yearsBefore + 1})");
        Assert.Equal(expected, RegionLook.GetScene("shadows"));
    }

    /// <summary>What the years have brought is seen from outside, from inside and before its door.</summary>
    [Theory]
    [InlineData(BuildingType.MainHall, "", "mainhall", "room_mainhall-5", "scene_dinner")]
    [InlineData(BuildingType.MainHall, "found", "mainhall", "room_hall_grown-5", "scene_dinner")]
    [InlineData(BuildingType.MainHall, "found grown", "mainhall", "room_hall_long-5", "scene_dinner_long")]
    [InlineData(BuildingType.MainHall, "all grown", "mainhall", "room_hall_full-5", "scene_dinner_long")]
    [InlineData(BuildingType.Kitchen, "all", "kitchen", "room_kitchen-5", "scene_dinner")]
    [InlineData(BuildingType.Kitchen, "grown", "kitchen", "room_kitchen_grown-5", "scene_dinner")]
    [InlineData(BuildingType.TrainingRoom, "", "training", "room_training", "scene_dinner")]
    [InlineData(BuildingType.TrainingRoom, "all", "postyard", "room_training_grown", "scene_dinner")]
    [InlineData(BuildingType.TrainingRoom, "all grown", "training", "room_training_grown", "scene_dinner")]
    [InlineData(BuildingType.House, "", "loft", "room_house", "scene_dinner")]
    [InlineData(BuildingType.House, "grown", "westyard", "room_house", "scene_dinner")]
    public void ABuildingLooksAsItHasBecome(BuildingType type, string become, string outside, string inside, string before)
    {
        var building = Buildings.GetFinished(type)[0];
        if (become.Contains("found"))
            Research.GetResearchData("night")!.Status = ResearchStatus.Completed;
        if (become.Contains("all"))
            Research.CompleteAll();
        if (become.Contains("grown"))
            ((EnvironmentEntity)BuildingModel.GetEntity(building)!).Switch(isOn: true);
        Assert.Equal((outside, inside, before), (HomeSite.KindAt(building.RegionID), HomeSite.GetRoom(building), RegionLook.GetScene("dinner")));
    }

    [Fact]
    public void TheFloodLeavesMudOnHousesAlone()
    {
        string home = Map.GameData.HomeMapID, gate = RegionLook.Gate.ID;
        Assert.Equal(("front_gate-山门", "front_cliff-崖边"), See());
        Map.AddFlag("muddy");
        Assert.Equal(("front_gate-山门_muddy", "front_cliff-崖边"), See());

        (string, string) See() => (RegionLook.GetFacade(home, gate, light: ""), RegionLook.GetFacade(home, "cliff", light: ""));
    }

    static void SetTime(int hours)
    {
        var saved = SaveFiles.None;
        saved.Write("Time", new TimeUserData { GameNow = hours * 3600 });
        Time.LoadUserData(saved);
    }

    [Fact]
    public void BehindAFightStandsThePlaceBetweenItsNeighbours()
    {
        string[] seen = [.. RegionLook.GetRow("linjiang", "market").Select(static front => front.Split('_', '-')[1])];
        Assert.Equal(("ferry", "market", "citygate"), (seen[1], seen[2], seen[3]));
        Assert.Empty(RegionLook.GetRow("shita", "cave"));
    }
}
