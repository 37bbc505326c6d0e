/*
 * Plays whole games to check how wine is brewed, handed on, ripened and reported. Each test opens
 * a WholeGame first and then calls Cellar, which founds a school with a wine cellar, one brewer on
 * the timetable and no rice. The test sets a wine in one of the cellar's fields, brings grain
 * where it needs some, and then lets game time pass or sets the jar's state by hand. Results are
 * read back through the static game classes, so the game and the school must be there before
 * anything else is called.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class CellarTests
{
    /// <summary>One batch, or one after the other as long as there is rice; and none by somebody who doesn't know how.</summary>
    [Theory]
    [InlineData("wine-rice", 0, false, 100, 20, WineStatus.Idle)]
    [InlineData("wine-rice", 0, true, 100, 40, WineStatus.WaitForProduction)]
    [InlineData("wine-rice", 0, false, 20, 0, WineStatus.WaitForProduction)]
    [InlineData("wine-plum", 49, false, 100, 0, WineStatus.WaitForProduction)]
    [InlineData("wine-plum", 50, false, 100, 8, WineStatus.Idle)]
    [InlineData("wine-rice", 0, false, 100, 21, WineStatus.Idle, true)] // one jar more
    public void WineIsMadeOfWhatThereIs(string recipe, int level, bool again, int fruit, int made, WineStatus end, bool hasFoundOut = false)
    {
        using var game = new WholeGame();
        var (cellar, brewer) = Cellar(level);
        if (hasFoundOut)
            Research.CompleteAll();
        foreach (string thing in (string[])["rice", "plum"])
            Items.CreateItemInInventory(thing, fruit, 0, showLog: false);
        Items.CreateItemInInventory("honey", 1, 0, showLog: false);
        WineWorkshops.SetWine(cellar, 0, recipe);
        // A jar that begins anew turns 100 rice into two batches, 40 in all, and then waits for
        // more. Without this it stops at 20 and is idle. 20 rice is too little even for one batch,
        // so that jar never leaves its waiting state.
        WineWorkshops.GetFields(cellar)[0].Cyclic = again;
        TestGame.Live(16);
        Assert.Equal((made, end), (Items.GetInventoryItemAmount(recipe), WineWorkshops.GetFields(cellar)[0].Wine!.Status));
        // This holds in each row: a jar that waits for grain or for a better brewer must not keep
        // him at work.
        Assert.Equal(DispatchType.None, brewer.Work!.Schedule);
    }

    /// <summary>Whoever is called away leaves his jar to the next, also in a loaded game, and the grain isn't asked for again.</summary>
    [Fact]
    public void SomebodyElseGoesOn()
    {
        using var game = new WholeGame();
        var (cellar, brewer) = Cellar(0);
        Items.CreateItemInInventory("rice", 50, 0, showLog: false);
        WineWorkshops.SetWine(cellar, 1, "wine-rice");
        // Stops him in the middle of the work, so that the range checked below shows that his
        // progress was neither lost nor carried on without him.
        TestGame.RunUntil(() => WineWorkshops.GetFields(cellar)[1].Wine!.WorkProgress > 300);
        Schedules.GetScheduleData(brewer.ID)!.Set(DispatchType.MakeWine, false);
        TestGame.Live(1);
        // Counted when the grain is already in the jar. If the next brewer took it again, the last
        // comparison would fail.
        int left = Items.GetInventoryItemAmount("rice");
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        // Looked up only after loading, so that the checks read the loaded game.
        var wine = WineWorkshops.GetFields(cellar)[1].Wine!;
        Assert.Equal((WineData.None, WineStatus.Brewing), (wine.ChrID, wine.Status));
        Assert.InRange(wine.WorkProgress, 300, 310);

        Schedules.GetScheduleData(People.GetPlayerChrIDList()[2])!.Set(DispatchType.MakeWine, true);
        TestGame.Live(1);
        Assert.Equal((WineStatus.InTheFermentation, left), (wine.Status, Items.GetInventoryItemAmount("rice")));
    }

    [Fact]
    public void WineRipensSoonerInAWellKeptCellar()
    {
        using var game = new WholeGame();
        var (cellar, _) = Cellar(0);
        WineWorkshops.SetWine(cellar, 0, "wine-rice");
        var wine = WineWorkshops.GetFields(cellar)[0].Wine!;
        float before = WineWorkshops.GetMinutesLeft(cellar, wine);
        // Found by its value of 6 and not by name. That value makes the wine ripen 1.06 times as
        // fast: what took 106 minutes takes 100.
        string thing = Items.ItemInfoMap.First(static item => item.Value.BuildingProperties?.GetValueOrDefault(BuildingProperty.FermentationSpeed) == 6).Key;
        Items.CreateItemInInventory(thing, 1, 0, showLog: false);
        Assert.True(Buildings.AddDecorationItem(cellar, Items.GetInventoryList(ItemType.Decoration)[0]));
        Assert.Equal(1.06f, before / WineWorkshops.GetMinutesLeft(cellar, wine), .001f);
    }

    /// <summary>Nobody goes there. A notice says so of a wine that could be begun, and the cellar what another one lacks.</summary>
    [Theory]
    [InlineData(WineStatus.WaitForProduction, false, 100, 1, "日程上没人酿酒")]
    [InlineData(WineStatus.WaitForProduction, false, 0, 0, "缺新米")]
    [InlineData(WineStatus.Idle, true, 100, 1, "日程上没人酿酒")]
    [InlineData(WineStatus.Idle, true, 0, 0, "缺新米")]
    [InlineData(WineStatus.Idle, false, 0, 0, "空着")]
    [InlineData(WineStatus.Complete, false, 0, 1, "好了，等人装坛")]
    public void WhatKeepsAJarWaitingIsTold(WineStatus status, bool again, int rice, int noticed, string told)
    {
        using var game = new WholeGame();
        var (cellar, brewer) = Cellar(0);
        Schedules.GetScheduleData(brewer.ID)!.Set(DispatchType.MakeWine, false);
        Items.CreateItemInInventory("rice", rice, 0, showLog: false);
        WineWorkshops.SetWine(cellar, 0, "wine-rice");
        var jar = WineWorkshops.GetFields(cellar)[0];
        (jar.Wine!.Status, jar.Cyclic) = (status, again);
        Tips.Evaluate();
        // No notice at all counts as 0. A finished jar is counted even without rice, since only
        // the filling is left to do.
        Assert.Equal(noticed, Tips.Live.FirstOrDefault(static tip => tip.Type == TipType.WineWorkshopUnDispatch)?.Amount ?? 0);
        Assert.Equal(told, UI.Open(Panel.WineWorkshop, cellar)!.Container["StatusText"].Text);
    }

    /// <summary>With somebody who does nothing else, on a school's first days, and no rice but what the test brings, but enough to eat.</summary>
    static (int Cellar, Character Brewer) Cellar(int level)
    {
        // Seeded before the school is founded, so that founding it draws the same numbers in each
        // run.
        GameRandom.Seed(1);
        WholeGame.Found();
        Items.ConsumeInventoryItemByInfoID("rice", Items.GetInventoryItemAmount("rice"), exceptPoisoned: true);
        Items.CreateItemInInventory("food-bun", 500, 0, showLog: false);
        int cellar = WholeGame.Build(BuildingType.WineWorkshop);
        foreach (int id in People.GetPlayerChrIDList())
        {
            // Nobody drinks what is to be counted.
            Entities.GetEntityByChrID(id)?.SetTemporaryValue(EntityTempValue.PauseAI, 1);
            if (Schedules.GetScheduleData(id) is { } timetable)
            {
                timetable.TrainTime = 0;
                timetable.On.Clear();
            }
        }
        var brewer = People.Members.ElementAt(1);
        brewer.ChangeKnowledgeSkillLevel("brewing", level, ValueAlterMode.Set);
        // Must come after the loop, which clears the brewer's timetable too.
        Schedules.GetScheduleData(brewer.ID)!.Set(DispatchType.MakeWine, true);
        return (cellar, brewer);
    }
}
