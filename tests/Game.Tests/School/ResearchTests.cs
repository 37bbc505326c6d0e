using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class ResearchTests
{
    static TechnologyModel Tech => TechnologyModel.Instance;

    [Fact]
    public void ValuesAreTheUsualOnesAndWhatIsKnownMakesThemBetter()
    {
        using var game = new TestGame(
            ("data/Tech.json", """{ "ValueMap": { "size": 10, "beds": 0 }, "FlagMap": { "bell": false, "gate": true, "well": false } }"""),
            ("data/Tech/Research/ResearchInfo.json", """
                { "DataMap": {
                  "old": { "InitStatus": 3, "ValueList": [{ "ItemId": "size", "Ratio": 0.1, "Addition": 5 }], "FlagList": [{ "ItemId": "well" }], "MapFlagList": ["hill"] },
                  "older": { "InitStatus": 3, "ValueList": [{ "ItemId": "size", "Ratio": 0.2 }] },
                  "next": { "PreconditionList": ["old", "older"], "ValueList": [{ "ItemId": "beds", "Addition": 2 }], "FlagList": [{ "ItemId": "bell" }] },
                  "far": { "PreconditionList": ["next"] } } }
                """));
        game.Begin();
        Assert.Equal((18, 0, 0), (Tech.GetValue("size"), Tech.GetValue("beds"), Tech.GetValue("unheard")));
        Assert.Equal((true, true, false), (Tech.GetFlag("gate"), Tech.GetFlag("well"), Tech.GetFlag("bell")));
        Assert.Equal((ResearchStatus.Unlocked, ResearchStatus.Locked), (Tech.GetResearchData("next")!.Status, Tech.GetResearchData("far")!.Status));
        Assert.Contains("hill", MapModel.Instance.MapFlags.Keys);
    }

    /// <summary>Paid once, worked on by three of five in the main hall, and then it changes the school, also after a load.</summary>
    [Fact]
    public void WhatIsFoundOutOpensMore()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        foreach (int member in CharacterModel.Instance.GetPlayerChrIDList())
            ScheduleModel.Instance.GetScheduleData(member)!.Set(DispatchType.Technology, true);
        var posts = Tech.ResearchInfos["posts"];
        ItemModel.Instance.Money = posts.Cost;
        ItemModel.Instance.CreateItemInInventory("wood", 30, 0, false);
        int wood = ItemModel.Instance.GetInventoryItemAmount("wood");
        Assert.Null(Tech.GetLack(posts));
        Tech.StartResearch(posts);
        Tech.StartResearch(posts);
        Tech.SetCurResearch(posts);
        Assert.Equal((0, wood - 30), (ItemModel.Instance.Money, ItemModel.Instance.GetInventoryItemAmount("wood")));
        Assert.False(RecipeModel.Instance.HasCollected("sword-wood"));
        RecipeModel.Instance.Collect("blade-wood"); // out of a book

        TestGame.Live(5);
        Assert.True(Tech.IsCompleted("posts"));
        Assert.Equal(ResearchStatus.Unlocked, Tech.GetResearchData("night")!.Status);
        Assert.DoesNotContain(CharacterModel.Instance.GetPlayerChrIDList(), id => SchoolModel.Instance.GetWorkData(id)!.Schedule == DispatchType.Technology);
        Assert.Single(RecipeModel.Instance.GetCollectedRecipeList(RecipeModel.Instance.GetRecipeInfo("blade-wood")!.RecipeType), "blade-wood");
        TestGame.Run(ArchiveModel.Instance.SaveData(0));
        TestGame.Run(ArchiveModel.Instance.LoadSlot(ArchiveModel.Instance.mCurArchiveData!.ID, 0, auto: false));
        Assert.True(Tech.GetFlag("learn-posts") && RecipeModel.Instance.HasCollected("sword-wood"));
    }

    /// <summary>Who can't build something yet is told what to find out first.</summary>
    [Fact]
    public void WhatBuildingsWaitForCanBeFoundOut()
    {
        using var game = new WholeGame();
        Assert.All(BuildingModel.Instance.GameData.BuildingInfoMap.Values.SelectMany(static building => building.RelyTechFlags), static flag => Assert.NotNull(Tech.GetResearchFor(flag)));
    }
}
