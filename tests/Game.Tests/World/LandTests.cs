using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class LandTests
{
    /// <summary>Who was killed lies there, what was taken is gone, and everybody else is where he was.</summary>
    [Fact]
    public void TheLandIsAsItWasWhenItIsLoaded()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var dog = Entities.GetEntityData("linjiang-dog")!;
        var coins = (ItemEntity)Entities.GetEntityData("found-linjiang-temple")!;
        ((CharacterEntity)Entities.GetEntityData("linjiang-smith")!).MoveTo(-1, "linjiang", "inn", executeMeetPlayer: false);
        dog.Die(killByPlayer: false);
        coins.PickedUp(coins.Item!.Amount);
        Scene.Frame(.1f);
        var before = Standing();
        Assert.Contains(before, line => line.StartsWith("linjiang/market") && line.Contains('尸'));

        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.Equal(before, Standing());
    }

    /// <summary>Whoever walks so long to a bookseller who is there from seven to seven hears whether he will find him.</summary>
    [Theory]
    [InlineData(17, 90, null)]
    [InlineData(17, 180, 7)]
    [InlineData(5, 60, 7)]
    [InlineData(23, 600, null)]
    public void WhoWillBeAsleepIsKnownBefore(int hour, int minutes, int? opens)
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        TestGame.SetTime(hour * 3600);
        Assert.Equal(opens, Entities.GetEntityData("oucheng-bookseller")!.Info!.FindNextHour(minutes));
    }

    /// <summary>The game saves itself in the minute in which somebody goes: he isn't half there when it is loaded.</summary>
    [Fact]
    public void WhoGoesAsTheGameIsSavedIsGone()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var guest = WholeGame.Bring("town-1");
        Entities.SetMate(guest.ID);
        Scene.Post(() =>
        {
            Entities.AddToDestructionList(guest.ID, isDead: true);
            Archives.SaveAutoData();
        });
        Scene.Frame(.1f);
        TestGame.Run(Archives.SaveAutoData());
        var archive = Archives.CurArchiveData!;
        TestGame.Run(Archives.LoadSlot(archive.ID, Assert.Single(archive.AutoSlots).Index, auto: true));
        Scene.Frame(.1f);
        Assert.False(Entities.HasMate);
        Assert.Null(Entities.GetEntityData(guest.ID));
    }

    /// <summary>Whom older games have lost though stories need him is there again; who has died since, as a member for example, stays dead.</summary>
    [Fact]
    public void WhomStoriesNeedIsThereAgainInOldGames()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var old = SaveFiles.None;
        old.Write("MapEntity", new Dictionary<string, string[]> { ["3"] = ["debt-clerk", "linjiang-sheriff", "linjiang-foreigner"] });
        Load(old);
        Assert.Equal(["debt-clerk", "linjiang-sheriff"], Living());

        Entities.DestructEntityImmediate("linjiang-sheriff", isDead: true);
        var saved = SaveFiles.None;
        Entities.SaveGame(saved);
        Load(saved);
        Assert.Equal(["debt-clerk"], Living());

        static void Load(SaveFiles files)
        {
            Entities.UnloadUserData();
            Entities.LoadUserData(files);
            Entities.AfterLoadUserData();
        }

        static IEnumerable<string> Living() => ((string[])["debt-clerk", "linjiang-sheriff", "linjiang-foreigner"])
            .Where(static id => Entities.GetEntityData(id) is CharacterEntity { Character: not null });
    }

    /// <summary>What has become of people since the first day is gone with them; but nobody takes a member from the school.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoIsWrittenAnewBeginsAnew(bool isMember)
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var smith = (CharacterEntity)Entities.GetEntityData("linjiang-smith")!;
        int before = smith.TargetID;
        smith.MoveTo(-1, "linjiang", "inn", executeMeetPlayer: false);
        if (isMember)
            OwnSchool.EnrollChr(smith.ID, byTrigger: true);
        Entities.Renew("linjiang-smith");

        var now = (CharacterEntity)Entities.GetEntityData("linjiang-smith")!;
        Assert.Equal(isMember, now.TargetID == before);
        Assert.Equal(isMember, now.RegionID != "smithy");
        Assert.Equal(isMember, People.GetPlayerChrIDList().Contains(now.TargetID));
    }

    /// <summary>Whoever has been written anew since the game was saved is so when it is loaded; members and all others stay as they were.</summary>
    [Theory]
    [InlineData(-1, false, "耿不弯")]
    [InlineData(0, false, "老耿")]
    [InlineData(-1, true, "老耿")]
    public void AuthorsRefreshWhomTheyHaveChanged(int flag, bool isMember, string name)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var smith = (CharacterEntity)Entities.GetEntityData("linjiang-smith")!;
        (smith.Character!.Name, smith.UpdateFlag) = ("老耿", flag);
        smith.Character.MartialSkills["basic-fist"].Lvl = 400;
        smith.Character.LearnMartialSkill("basic-sword", showLog: false);
        if (isMember)
            OwnSchool.EnrollChr(smith.ID, byTrigger: true);

        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));

        var loaded = (CharacterEntity)Entities.GetEntityData("linjiang-smith")!;
        bool isRefreshed = name != "老耿";
        Assert.Equal((name, !isRefreshed), (loaded.Character!.Name, loaded.Character.MartialSkills.ContainsKey("basic-sword")));
        Assert.Equal(isRefreshed, loaded.Character.MartialSkills["basic-fist"].Lvl < 400);
        Assert.Equal(0, loaded.UpdateFlag);
    }

    /// <summary>Whoever dies of poison leaves his remains where he was.</summary>
    [Fact]
    public void PoisonLeavesRemains()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var guard = (CharacterEntity)Entities.GetEntityData("linjiang-guard")!;
        string name = guard.GetName();
        guard.Character!.AddPoison(0, new PoisonEffectData("gut", 1));
        Poisons.GetPoison(guard.Character.PoisonList[0])!.Progress = 99_999;
        TestGame.RunUntil(() => guard.CheckState(EntityState.Dead));
        Assert.Contains(Standing(), line => line.StartsWith("linjiang/citygate") && line.Contains(name));
    }

    static List<string> Standing() => [.. Map.GetAllMapInfos().Values.SelectMany(map => map.RegionDataDict.Values
        .SelectMany(region => region.EntityIDList.Order(StringComparer.Ordinal)
            .Select(Entities.GetEntityData)
            .Select(there => $"{map.ID}/{region.ID} {there!.ID} {there.GetName()} {there.State} {there.TargetID}")))];

    /// <summary>What is used up or dead returns, or leaves the world, as its definition says.</summary>
    [Theory]
    [InlineData(EntityProperty.ResetOnDeath, 4, 5)]
    [InlineData(EntityProperty.CycleReset, 4, 4)]
    [InlineData((EntityProperty)0, 4, 0)]
    public void WhatWasTakenReturnsInItsTime(EntityProperty property, int interval, int quarters)
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var info = Entities.GetEntityInfo("coin")!;
        info.Property = property;
        info.ResetInterval = interval;
        var made = new List<MapEntityData>();
        Entities.CreateEntityData("coin", 1, made);
        var coins = (ItemEntity)made.Single();
        Map.MoveEntity("linjiang", "ferry", coins);
        coins.PickedUp(1);
        Scene.Frame(0);
        if (quarters == 0)
        {
            Assert.Null(Entities.GetEntityData(coins.ID));
            return;
        }
        for (int passed = 1; passed <= quarters; passed++)
        {
            Assert.Null(coins.Item);
            int now = Time.TotalQuarters;
            TestGame.RunUntil(() => Time.TotalQuarters > now);
        }
        Assert.Equal(1, coins.Item?.Amount);
    }
}
