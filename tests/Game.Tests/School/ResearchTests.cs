using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class ResearchTests
{
    static TechnologyModel Tech => TechnologyModel.Instance;

    /// <summary>Two researches of four are known from the start; a book has taught what the third one teaches.</summary>
    static TestGame Game() => new(
        ("data/Tech.json", """{ "ValueMap": { "size": 10, "beds": 0 }, "FlagMap": { "bell": false, "gate": true } }"""),
        ("data/Tech/Research/ResearchInfo.json", """
            { "DataMap": {
              "old": { "InitStatus": 3, "ValueList": [{ "ItemId": "size", "Ratio": 0.1, "Addition": 5 }], "MapFlagList": ["hill"] },
              "older": { "InitStatus": 3, "ValueList": [{ "ItemId": "size", "Ratio": 0.2 }] },
              "next": { "PreconditionList": ["old", "older"], "Cost": 30, "CostMap": { "herb": 2 }, "TotalProgress": 60,
                        "ValueList": [{ "ItemId": "beds", "Addition": 2 }], "FlagList": [{ "ItemId": "bell" }] },
              "far": { "PreconditionList": ["next"] } } }
            """),
        ("data/Recipe.json", """
            { "RecipeInfoMap": { "soup": { "RecipeType": 0 }, "cloth": { "RecipeType": 2 } }, "TechUnlockMap": { "next": ["soup", "cloth"] } }
            """),
        ("data/ItemInfo/ItemInfo.json", """{ "DataMap": { "herb": { "MaxStack": 20, "Properties": { "ItemUnit": 0 } } } }"""),
        ("data/Character.json", """{ "DispatchInfoMap": { "15": { "BaseWorkSpeed": 1 } } }"""));

    [Fact]
    public void WhatIsFoundOutChangesTheSchoolAndIsKeptInTheSave()
    {
        using var game = Game();
        game.Begin();
        Assert.Equal((18, 0, true, false), (Tech.GetValue("size"), Tech.GetValue("beds"), Tech.GetFlag("gate"), Tech.GetFlag("bell")));
        Assert.Contains("hill", MapModel.Instance.MapFlags.Keys);
        Assert.True(RecipeModel.Instance.Collect("soup"));

        var next = Tech.ResearchInfos["next"];
        ItemModel.Instance.AddMoney(30, false);
        Assert.False(Tech.CanResearch(next));
        ItemModel.Instance.CreateItemInInventory("herb", 2, 0, false);
        Assert.True(Tech.CanResearch(next));
        Tech.StartResearch(next);
        Tech.StartResearch(next); // pays once
        Tech.SetCurResearch(next);
        Assert.Equal((0, 0), (ItemModel.Instance.Money, ItemModel.Instance.GetInventoryItemAmount("herb")));
        Tech.GetResearchData("next")!.Progress = 60;
        TestGame.Live(1);

        Assert.Equal((2, true, ResearchStatus.Unlocked), (Tech.GetValue("beds"), Tech.GetFlag("bell"), Tech.GetResearchData("far")!.Status));
        Assert.Equal(["soup"], RecipeModel.Instance.GetCollectedRecipeList(RecipeType.Cooking));
        Assert.Equal(["cloth"], RecipeModel.Instance.GetCollectedRecipeList(RecipeType.Armor));
        TestGame.Run(ArchiveModel.Instance.SaveData(0));
        TestGame.Run(ArchiveModel.Instance.LoadSlot(ArchiveModel.Instance.mCurArchiveData!.ID, 0, auto: false));
        Assert.Equal((2, true, true), (Tech.GetValue("beds"), Tech.GetFlag("bell"), RecipeModel.Instance.HasCollected("cloth")));
    }
}
