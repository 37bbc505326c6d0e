using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class ResearchTests
{
    [Fact]
    public void ValuesAreTheUsualOnesAndWhatIsKnownMakesThemBetter()
    {
        using var game = new TestGame(
            ("data/Research.json", """{ "ValueMap": { "size": 10, "beds": 0 }, "FlagMap": { "bell": false, "gate": true, "well": false } }"""),
            ("data/Research/ResearchInfo.json", """
                { "DataMap": {
                  "old": { "InitStatus": "Completed", "ValueList": [{ "ItemId": "size", "Ratio": 0.1, "Addition": 5 }], "FlagList": [{ "ItemId": "well" }], "MapFlagList": ["hill"] },
                  "older": { "InitStatus": "Completed", "ValueList": [{ "ItemId": "size", "Ratio": 0.2 }] },
                  "next": { "PreconditionList": ["old", "older"], "ValueList": [{ "ItemId": "beds", "Addition": 2 }], "FlagList": [{ "ItemId": "bell" }] },
                  "far": { "PreconditionList": ["next"] } } }
                """));
        game.Begin();
        Assert.Equal((18, 0, 0), (Research.GetValue("size"), Research.GetValue("beds"), Research.GetValue("unheard")));
        Assert.Equal((true, true, false), (Research.GetFlag("gate"), Research.GetFlag("well"), Research.GetFlag("bell")));
        Assert.Equal((ResearchStatus.Unlocked, ResearchStatus.Locked), (Research.GetResearchData("next")!.Status, Research.GetResearchData("far")!.Status));
        Assert.Contains("hill", Map.MapFlags.Keys);
    }

    /// <summary>Paid once, worked on by three of five in the main hall, and then it changes the school, also after a load.</summary>
    [Fact]
    public void WhatIsFoundOutOpensMore()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        foreach (int member in People.GetPlayerChrIDList())
            Schedules.GetScheduleData(member)!.Set(DispatchType.Technology, true);
        var posts = Research.ResearchInfos["posts"];
        Items.Money = 2 * posts.Cost;
        Assert.Null(Research.GetLack(posts));
        Research.StartResearch(posts);
        Research.StartResearch(posts);
        Research.SetCurResearch(posts);
        Assert.Equal(posts.Cost, Items.Money);
        Assert.False(Recipes.HasCollected("sword-wood"));
        Recipes.Collect("blade-wood"); // out of a book

        TestGame.Live(5);
        Assert.True(Research.IsCompleted("posts"));
        Assert.Equal(ResearchStatus.Unlocked, Research.GetResearchData("night")!.Status);
        Assert.DoesNotContain(People.GetPlayerChrIDList(), id => OwnSchool.GetWorkData(id)!.Schedule == DispatchType.Technology);
        Assert.Single(Recipes.GetCollectedRecipeList(Recipes.GetRecipeInfo("blade-wood")!.RecipeType), "blade-wood");
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.True(Research.GetFlag("learn-posts") && Recipes.HasCollected("sword-wood"));
        // A game that was saved before the research taught so much knows it, too.
        var saved = SaveFiles.None;
        saved.Write(Recipes.FileStem, new RecipeUserData());
        Recipes.LoadUserData(saved);
        Recipes.AfterLoadUserData();
        Assert.True(Recipes.HasCollected("sword-wood"));
    }

    /// <summary>It takes about as long as is said, also where the two who think are on the fields or on a site first.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 0)]
    [InlineData(0, 3)]
    public void ThinkingTakesAsLongAsIsSaid(int farms, int sites)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        WholeGame.KeepQuiet();
        Items.AddMoney(5000, showMsg: false);
        foreach (string material in (ReadOnlySpan<string>)["wood", "stone"])
            Items.CreateItemInInventory(material, 500, 0, showLog: false);
        var members = People.GetPlayerChrIDList();
        for (int i = 1; i < members.Count; i++)
            foreach (var work in (ReadOnlySpan<DispatchType>)[DispatchType.Technology, DispatchType.Cultivate, DispatchType.Build])
                Schedules.GetScheduleData(members[i])!.Set(work, i <= 2);
        for (; farms > 0; farms--)
            if (WholeGame.Build(BuildingType.Farm) is var farm)
                for (int field = 0; field < Farms.GetFields(farm).Count; field++)
                    Farms.Sow(farm, field, Farms.GameData.CropInfoMap.Values.First());
        for (; sites > 0; sites--)
            Buildings.AddBuilding(BuildingType.House, Map.GameData.HomeMapID, Buildings.FreeSite!);
        var research = Research.ResearchInfos["measure"];
        Research.GetResearchData(research.ID)!.Status = ResearchStatus.Unlocked;
        Research.StartResearch(research);
        Research.SetCurResearch(research);
        int said = Research.GetDays(research)!.Value, days = 0;
        for (; !Research.IsCompleted(research.ID) && days < 15; days++)
        {
            foreach (var member in People.Members)
                member.SetStatRawValue(CharacterPropertyType.Stress, 0); // or else he takes his hours off
            TestGame.Live(1);
        }
        Assert.InRange(days, said - 1, said + 1);
    }

    /// <summary>A name first, then a school that has grown, and money last.</summary>
    [Theory]
    [InlineData(200, 1, 50, "Research.LacksPrestige")]
    [InlineData(100, 2, 50, "Research.LacksSchoolLevel")]
    [InlineData(100, 1, 50, "Research.LacksThings")]
    [InlineData(100, 1, 49, null)]
    public void WhatIsMissingIsTold(int prestige, int level, int cost, string? lack)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        OwnSchool.ChangePrestige(100 - OwnSchool.GetPrestige(), showMsg: false);
        Items.Money = 49;
        string? told = Research.GetLack(new() { RequiredPrestige = prestige, RequireSchoolLevel = level, Cost = cost });
        Assert.StartsWith(lack is null ? "" : Texts.GetText(lack).Split('{')[0], told ?? "");
        Assert.Equal(lack is null, told is null);
    }

    /// <summary>Who can't build something yet is told what to find out first, which can be begun at once, and up to what.</summary>
    [Fact]
    public void WhatBuildingsWaitForCanBeFoundOut()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        Assert.All(Buildings.GameData.BuildingInfoMap.Values.SelectMany(static building => building.RelyTechFlags),
            static flag => Assert.Equal(ResearchStatus.Unlocked, Research.GetResearchData(Research.FindFirst(Research.GetResearchFor(flag)!).ID)?.Status));
        var quiet = Buildings.GetBuildingInfoByID(BuildingType.QuietRoom)!;
        Assert.Contains("从立木桩琢磨到练夜功", Buildings.FindLacks(quiet));
        Research.GetResearchData("posts")!.Status = ResearchStatus.Completed;
        Assert.Contains("先琢磨练夜功", Buildings.FindLacks(quiet));
    }
}
