using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class LandTests
{
    static MapEntityModel Land => MapEntityModel.Instance;

    /// <summary>Who was killed lies there, what was taken is gone, and everybody else is where he was.</summary>
    [Fact]
    public void TheLandIsAsItWasWhenItIsLoaded()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var dog = Land.GetEntityData("linjiang-dog")!;
        var coins = (ItemEntity)Land.GetEntityData("found-linjiang-temple")!;
        ((CharacterEntity)Land.GetEntityData("linjiang-smith")!).MoveTo(-1, "linjiang", "inn", false);
        dog.Die(killByPlayer: false);
        coins.PickedUp(coins.Item!.Amount);
        Scene.Frame(.1f);
        var before = Standing();
        Assert.Contains(before, line => line.StartsWith("linjiang/market") && line.Contains("尸"));

        TestGame.Run(ArchiveModel.Instance.SaveData(0));
        TestGame.Run(ArchiveModel.Instance.LoadSlot(ArchiveModel.Instance.mCurArchiveData!.ID, 0, auto: false));
        Assert.Equal(before, Standing());
    }

    /// <summary>What has become of people since the first day is gone with them; but nobody takes a member from the school.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoIsWrittenAnewBeginsAnew(bool isMember)
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var smith = (CharacterEntity)Land.GetEntityData("linjiang-smith")!;
        int before = smith.TargetID;
        smith.MoveTo(-1, "linjiang", "inn", false);
        if (isMember)
            SchoolModel.Instance.EnrollChr(smith.ID, byTrigger: true);
        Land.Renew("linjiang-smith");

        var now = (CharacterEntity)Land.GetEntityData("linjiang-smith")!;
        Assert.Equal(isMember, now.TargetID == before);
        Assert.Equal(isMember, now.RegionID != "smithy");
        Assert.Equal(isMember, CharacterModel.Instance.GetPlayerChrIDList().Contains(now.TargetID));
    }

    /// <summary>Whoever dies of poison leaves his remains where he was.</summary>
    [Fact]
    public void PoisonLeavesRemains()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var guard = (CharacterEntity)Land.GetEntityData("linjiang-guard")!;
        string name = guard.GetName();
        guard.Character!.AddPoison(0, new PoisonEffectData("gut", 1));
        PoisonModel.Instance.GetPoison(guard.Character.PoisonList[0])!.Progress = 99_999;
        TestGame.RunUntil(() => Land.GetEntityData(guard.ID) is null);
        Assert.Contains(Standing(), line => line.StartsWith("linjiang/citygate") && line.Contains(name));
    }

    static List<string> Standing() => [.. MapModel.Instance.GetAllMapInfos().Values.SelectMany(map => map.RegionDataDict.Values
        .SelectMany(region => region.EntityIDList.Order(StringComparer.Ordinal).Select(Land.GetEntityData).Select(there => $"{map.ID}/{region.ID} {there!.ID} {there.GetName()} {there.State} {there.TargetID}")))];

    /// <summary>What is used up or dead returns, or leaves the world, as its definition says.</summary>
    [Theory]
    [InlineData(EntityProperty.ResetOnDeath, 4, 5)]
    [InlineData(EntityProperty.CycleReset, 4, 4)]
    [InlineData((EntityProperty)0, 4, 0)]
    public void WhatWasTakenReturnsInItsTime(EntityProperty property, int interval, int quarters)
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var info = Land.GetEntityInfo("coin")!;
        (info.Property, info.ResetInterval) = (property, interval);
        var made = new List<MapEntityData>();
        Land.CreateEntityData("coin", 1, made);
        var coins = (ItemEntity)made.Single();
        MapModel.Instance.MoveEntity("linjiang", "ferry", coins);
        coins.PickedUp(1);
        Scene.Frame(0);
        if (quarters == 0)
        {
            Assert.Null(Land.GetEntityData(coins.ID));
            return;
        }
        for (int passed = 1; passed <= quarters; passed++)
        {
            Assert.Null(coins.Item);
            int now = TimeModel.Instance.TotalQuarters;
            while (TimeModel.Instance.TotalQuarters == now)
                Scene.Frame(.1f);
        }
        Assert.Equal(1, coins.Item?.Amount);
    }
}
