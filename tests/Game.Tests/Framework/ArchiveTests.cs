namespace Songfeng.Game.Tests.Framework;

public class ArchiveTests
{
    [Fact]
    public void AutomaticSavesKeepFiveAndNumbersOnlyGrow()
    {
        using var game = new TestGame();
        game.Begin();
        for (int i = 0; i < 7; i++)
            TestGame.Run(Archives.SaveAutoData());
        string id = Archives.CurArchiveData!.ID;
        Directory.CreateDirectory(UserFolder.At("User", id, "Auto", "no number"));
        Directory.CreateDirectory(UserFolder.At("User", id, "Auto", $"{int.MaxValue}"));
        Directory.CreateDirectory(UserFolder.At("User", "no archive"));

        Archives.FindArchives();
        var archive = Assert.Single(Archives.ArchiveDataMap.Values);
        Assert.Equal([2, 3, 4, 5, 6], archive.AutoSlots.Select(s => s.Index));
        Assert.Equal(6, archive.MaxAutoSlotID);
        Archives.DeleteAutoSlot(id, archive.AutoSlots[0]);
        Assert.Equal(4, archive.AutoSlots.Count);
        Archives.DeleteArchive(id);
        Assert.Empty(Archives.ArchiveDataMap);
        Assert.False(Directory.Exists(UserFolder.At("User", id)));
    }

    /// <summary>Somebody sends a game with the highest numbers there are: what is saved next is found the next time, as the latest.</summary>
    [Fact]
    public void NumbersThatHaveRunOutBeginAgain()
    {
        using var game = new TestGame();
        game.Begin();
        string auto = UserFolder.At("User", Archives.CurArchiveData!.ID, "Auto");
        foreach (int number in (int[])[3, 999_999_999, 1_000_000_000])
        {
            Records.AddRecord(CustomColor.Red, $"{number}");
            TestGame.Run(Archives.SaveAutoData());
            Directory.Move(Path.Combine(auto, $"{Archives.CurArchiveData!.MaxAutoSlotID}"), Path.Combine(auto, $"{number}"));
        }
        Archives.FindArchives();
        TestGame.Run(Archives.LoadSlot(Archives.ArchiveDataMap.Keys.Single(), 2, auto: true));
        Assert.Equal("1000000000", Records.Lines[^1].Text);
        TestGame.Run(Archives.SaveAutoData());
        Archives.FindArchives();
        Assert.Equal([0, 1, 2, 3], Archives.ArchiveDataMap.Values.Single().AutoSlots.Select(slot => slot.Index));
        Assert.Equal(3, Archives.FindLatest()!.Value.Slot.Index);
    }

    /// <summary>Both in one minute, and the second after the clocks went back; older games only know what the clock said.</summary>
    [Fact]
    public void TheLastGameIsTheOneThatWasSavedLast()
    {
        using var game = new TestGame();
        game.Begin();
        TestGame.Run(Archives.SaveAutoData());
        TestGame.Run(Archives.SaveData(1));
        var archive = Archives.CurArchiveData!;
        Assert.False(Archives.FindLatest()!.Value.IsAuto);

        Change(archive.ManualSlots[1]!, auto: false, static slot => slot.SaveTime = "2001-01-01 00:00");
        Assert.False(Archives.FindLatest()!.Value.IsAuto);
        Change(archive.AutoSlots[0], auto: true, static slot => (slot.SaveTime, slot.SavedAt) = ("2099-01-01 00:00", default));
        Assert.True(Archives.FindLatest()!.Value.IsAuto);

        void Change(ArchiveSlotData slot, bool auto, Action<ArchiveSlotData> change)
        {
            change(slot);
            Archives.SaveSlotData(archive.ID, slot, auto);
            Archives.FindArchives();
        }
    }

    [Fact]
    public void WhatCouldNeverBeLoadedAgainIsNotSaved()
    {
        using var game = new TestGame();
        game.Begin();
        TestGame.Run(Archives.SaveData(1));
        Records.AddRecord(CustomColor.Red, new string('x', 33 << 20));
        TestGame.Run(Archives.SaveData(1));
        Assert.Single(game.Panels.Messages);
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 1, auto: false));
        Assert.Single(game.Panels.Messages);
    }

    /// <summary>Once in so many minutes, if the player wants it.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void TheGameSavesItselfNowAndThen(bool isWanted, int saves)
    {
        using var game = new TestGame();
        game.Begin();
        GlobalUserSettingManager.Setting.AutoSave = isWanted;
        GlobalUserSettingManager.Setting.SaveInterval = 1;
        for (int second = 0; second < 90; second++)
            Scene.Frame(1);
        Assert.Equal(saves, Archives.CurArchiveData!.AutoSlots.Count);
    }

    /// <summary>However often he does, it costs one slot, and the next automatic save takes that.</summary>
    [Fact]
    public void WhoTurnsAwayIsSavedAndKeepsHisOlderSaves()
    {
        using var game = new TestGame();
        game.Begin();
        var archive = Archives.CurArchiveData!;
        for (int i = 0; i < 5; i++)
            TestGame.Run(Archives.SaveAutoData());
        TurnAway(isWanted: false);
        using (Time.HoldTime())
            TurnAway();
        AssertSlots(0, 1, 2, 3, 4);
        TurnAway();
        TurnAway();
        AssertSlots(1, 2, 3, 4, 6);
        Archives.SaveInPassing();
        RunFrames();
        AssertSlots(1, 2, 3, 4, 6);
        TestGame.Run(Archives.SaveAutoData());
        AssertSlots(1, 2, 3, 4, 7);
        TurnAway();
        Archives.SaveSlotData(archive.ID, archive.AutoSlots[^1], auto: true);
        TurnAway();
        AssertSlots(3, 4, 7, 8, 9);
        TurnAwayUntilThereIs("Temp");
        Archives.SaveSlotData(archive.ID, archive.AutoSlots[^1], auto: true);
        RunFrames();
        AssertSlots(4, 7, 8, 9, 10);

        // The display goes as soon as that is written.
        TurnAwayUntilThereIs("Auto", "11");
        Archives.SaveNow();
        Archives.FindArchives();
        Assert.Equal(5, Archives.ArchiveDataMap.Values.Single().AutoSlots.Count);

        void AssertSlots(params int[] numbers) => Assert.Equal(numbers, archive.AutoSlots.Select(slot => slot.Index));

        static void TurnAway(bool isWanted = true)
        {
            GlobalUserSettingManager.Setting.AutoSave = isWanted;
            EventDispatcher.Broadcast(Events.Main.UpdateTime);
            Archives.SaveInPassing();
            RunFrames();
        }

        static void RunFrames()
        {
            for (int i = 0; i < 5; i++)
                Scene.Frame(0);
        }
    }

    /// <summary>The player turns away, and the game has saved so much when he comes back.</summary>
    static void TurnAwayUntilThereIs(params ReadOnlySpan<string> folder)
    {
        TimeSlice.Length = TimeSpan.Zero;
        EventDispatcher.Broadcast(Events.Main.UpdateTime);
        Archives.SaveInPassing();
        for (string part = UserFolder.At(["User", Archives.CurArchiveData!.ID, .. folder]); !Directory.Exists(part); Thread.Sleep(1))
            Scene.Frame(0);
        TimeSlice.Length = TimeSpan.MaxValue;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatIsDoneWhileTheGameIsSavedInPassingIsSavedToo(bool leaves)
    {
        using var game = new TestGame();
        game.Begin();
        var archive = Archives.CurArchiveData!;
        TurnAwayUntilThereIs("Auto", "0");
        Records.AddRecord(CustomColor.Red, "又回来了");
        TestGame.Run(leaves ? Archives.SaveAutoData() : Archives.SaveData(3));
        TestGame.Run(Archives.LoadSlot(archive.ID, leaves ? archive.MaxAutoSlotID : 3, leaves));
        Assert.Empty(game.Panels.Messages);
        Assert.Equal("又回来了", Records.Lines[^1].Text);
    }

    [Fact]
    public void OverwritingKeepsTheNoteAndAFailureTheOldSave()
    {
        using var game = new TestGame();
        game.Begin();
        TestGame.Run(Archives.SaveData(2));
        var archive = Archives.CurArchiveData!;
        archive.ManualSlots[2]!.Comment = "入门第一日";
        Archives.SaveSlotData(archive.ID, archive.ManualSlots[2]!, auto: false);
        TestGame.Run(Archives.SaveData(2));
        Archives.FindArchives();
        Assert.Equal("入门第一日", Archives.GetArchive(archive.ID)!.ManualSlots[2]!.Comment);

        using (game.ForbidWriting())
        {
            // Nobody has asked for this one: its failure isn't told.
            Archives.SaveInPassing();
            TestGame.Run(Archives.SaveData(2));
        }
        Assert.Single(game.Panels.Messages);
        Assert.True(Time.Running);
        game.Panels.Messages.Clear();
        TestGame.Run(Archives.LoadSlot(archive.ID, 2, auto: false));
        Assert.Empty(game.Panels.Messages);
    }

    /// <summary>A save over it failed in the moment when the folders changed places: what the player does next is done to the game that is left.</summary>
    [Fact]
    public void ASlotThatWasPutAsideCanBeNotedLoadedAndDeleted()
    {
        using var game = new TestGame();
        game.Begin();
        TestGame.Run(Archives.SaveData(1));
        var archive = Archives.CurArchiveData!;
        string slot = UserFolder.At("User", archive.ID, "Manual", "1");

        Directory.Move(slot, slot + ".aside");
        archive.ManualSlots[1]!.Comment = "入门第一日";
        Archives.SaveSlotData(archive.ID, archive.ManualSlots[1]!, auto: false);
        Archives.FindArchives();
        Assert.Equal("入门第一日", Archives.GetArchive(archive.ID)!.ManualSlots[1]!.Comment);

        Directory.Move(slot, slot + ".aside");
        TestGame.Run(Archives.LoadSlot(archive.ID, 1, auto: false));
        Assert.Empty(game.Panels.Messages);

        Directory.Move(slot, slot + ".aside");
        Archives.DeleteManualSlot(archive.ID, 1);
        Archives.SaveSlotData(archive.ID, archive.ManualSlots[1]!, auto: false);
        Assert.Single(game.Panels.Messages);
        Assert.Empty(Directory.GetDirectories(Path.GetDirectoryName(slot)!));
    }

    /// <summary>Somebody has sent it, and its header names what lies elsewhere.</summary>
    [Fact]
    public void ASavedGameOpensNothingBesideItself()
    {
        using var game = new TestGame();
        game.Begin();
        TestGame.Run(Archives.SaveData(1));
        var archive = Archives.CurArchiveData!;
        var slot = archive.ManualSlots[1]!;
        File.Copy(UserFolder.At("User", archive.ID, "Manual", "1", "Time.json"), UserFolder.At("User", archive.ID, "secret.json"));
        slot.Files["../../secret"] = slot.Files["Time"];
        TestGame.Run(Archives.LoadSlot(archive.ID, 1, auto: false));
        Assert.Equal(["无法读取存档"], game.Panels.Messages);
    }

    [Theory]
    [InlineData("")]
    [InlineData("..")]
    [InlineData("a/../..")]
    public void NoIdLeadsOutOfItsFolder(string id)
    {
        using var game = new TestGame();
        Directory.CreateDirectory(UserFolder.At("User", "a"));
        Assert.Throws<ArgumentException>(() => Archives.DeleteArchive(id));
        Assert.True(Directory.Exists(UserFolder.At("User", "a")));
    }

    [Fact]
    public void TheProgramSavesTheGameBeforeItEnds()
    {
        using var game = new TestGame();
        Host.Current = new();
        game.Begin();
        GlobalManager.Instance.RequestQuitConfirmation();
        Assert.False(Host.Current.HasQuit);
        game.Panels.Answer(true);
        TestGame.RunUntil(() => Host.Current.HasQuit);
        var archive = Archives.CurArchiveData!;
        Assert.Single(archive.AutoSlots);

        // Now it cannot be saved: nothing is lost unless the player says so.
        Host.Current = new();
        using var forbidden = game.ForbidWriting();
        GlobalManager.Instance.RequestQuitConfirmation();
        game.Panels.Answer(true);
        TestGame.RunUntil(() => game.Panels.Messages.Count > 0);
        Scene.Frame(.1f);
        Assert.False(Host.Current.HasQuit);
        game.Panels.Answer(true);
        Assert.True(Host.Current.HasQuit);
        Host.Current = new();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AWindowThatCannotAskSavesAndCloses(bool canAsk)
    {
        using var game = new TestGame();
        game.Begin();
        GlobalManager.Panels = new Speechless { IsMute = !canAsk };
        Host.Current.AskToClose();
        for (int i = 0; i < 50; i++)
            Scene.Frame(.1f);
        Assert.Equal((!canAsk, canAsk ? 0 : 1), (Host.Current.HasQuit, Archives.CurArchiveData!.AutoSlots.Count));
        Host.Current = new();
    }

    sealed class Speechless : PanelHost
    {
        public bool IsMute;

        public override bool IsAsking => !IsMute;
    }

    /// <summary>Nobody is there to answer when the system ends the program. A lost game stays lost.</summary>
    [Theory]
    [InlineData(true, false, 1)]
    [InlineData(false, false, 0)]
    [InlineData(true, true, 0)]
    public void ASystemThatEndsTheProgramAsksNobody(bool canSave, bool isLost, int saved)
    {
        using var game = new TestGame();
        Host.Current = new();
        game.Begin();
        var archive = Archives.CurArchiveData!;
        using var forbidden = canSave ? null : game.ForbidWriting();
        if (isLost)
        {
            GlobalManager.Instance.EndGame(showPrompt: true);
            Scene.Frame(.1f);
        }
        GlobalManager.Instance.SaveAndQuit();
        TestGame.RunUntil(() => Host.Current.HasQuit);
        Assert.Equal(saved, archive.AutoSlots.Count);
        Host.Current = new();
    }

    /// <summary>Settings are written down when their window closes, but the program may end before.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatWasJustSetIsKept(bool isAsked)
    {
        using var game = new TestGame();
        Host.Current = new();
        GlobalUserSettingManager.Setting.MusicVolume = .5f;
        if (isAsked)
        {
            GlobalManager.Instance.RequestQuitConfirmation();
            game.Panels.Answer(true);
        }
        else
            GlobalManager.Instance.SaveAndQuit();
        TestGame.RunUntil(() => Host.Current.HasQuit);
        GlobalUserSettingManager.Forget();
        Assert.Equal(.5f, GlobalUserSettingManager.Setting.MusicVolume);
        Host.Current = new();
    }

    [Fact]
    public void HalfALoadedGameIsNotSaved()
    {
        using var game = new TestGame();
        game.Begin();
        TestGame.Run(Archives.SaveData(1));
        var archive = Archives.CurArchiveData!;

        TimeSlice.Length = TimeSpan.Zero;
        var loading = Archives.LoadSlot(archive.ID, 1, auto: false);
        while (Archives.CurArchiveData is not null)
        {
            Assert.False(loading.IsDone);
            Thread.Sleep(1);
            Scene.Frame(.1f);
        }
        TestGame.Run(Archives.SaveAutoData());
        Assert.False(loading.IsDone);
        Assert.Empty(archive.AutoSlots);
        TimeSlice.Length = TimeSpan.MaxValue;
        TestGame.Run(loading);
        Assert.Same(archive, Archives.CurArchiveData);
    }

    /// <summary>He confirms and closes the window as well: the second save would begin when the world is empty.</summary>
    [Fact]
    public void WhoLeavesTwiceFindsHisGame()
    {
        using var game = new TestGame();
        game.Begin();
        var archive = Archives.CurArchiveData!;
        TestGame.Run(Archives.SaveAutoData());
        var second = Archives.SaveAutoData();
        GlobalManager.Instance.EndGameImmediate();
        TestGame.Run(second);
        Assert.True(Archives.HasSaved);
        TestGame.Run(Archives.LoadSlot(archive.ID, archive.AutoSlots[^1].Index, auto: true));
        Assert.Empty(game.Panels.Messages);
    }

    /// <summary>Neither the running game nor the save that is chosen is lost.</summary>
    [Fact]
    public void WhoLoadsAnotherGameCanGoBack()
    {
        using var game = new TestGame();
        game.Begin();
        for (int i = 0; i < 5; i++)
            TestGame.Run(Archives.SaveAutoData());
        var archive = Archives.CurArchiveData!;
        var oldest = archive.AutoSlots[0];
        Records.AddRecord(CustomColor.Red, "三个月的日子。");

        Archives.ChangeTo(archive.ID, oldest, auto: true);
        TestGame.RunUntil(() => Records.Lines.Count == 0);
        Assert.Equal((5, oldest), (archive.AutoSlots.Count, archive.AutoSlots[0]));
        Archives.ChangeTo(archive.ID, archive.AutoSlots[^1], auto: true);
        TestGame.RunUntil(() => Records.Lines.Count == 1);
    }

    /// <summary>Each time he takes up the last save, and each time the program ends with the next one.</summary>
    [Fact]
    public void AGameThatFailsEachTimeKeepsItsOlderSaves()
    {
        using var game = new TestGame();
        game.Begin();
        for (int i = 0; i < 5; i++)
            TestGame.Run(Archives.SaveAutoData());
        for (int i = 0; i < 3; i++)
        {
            Archives.SaveNow(hasFailed: true);
            GlobalManager.Instance.EndGameImmediate();
            Archives.FindArchives();
            var (archive, slot, _) = Archives.FindLatest()!.Value;
            Archives.ChangeTo(archive.ID, slot, auto: true);
            TestGame.RunUntil(() => Archives.CurArchiveData is not null);
        }
        Assert.Equal([1, 2, 3, 4, 5], Archives.CurArchiveData!.AutoSlots.Select(slot => slot.Index));
    }

    /// <summary>After the first error the player goes on with an older save. What he had played before stays, and what he plays now comes to it.</summary>
    [Theory]
    [InlineData(40, true, new[] { 0, 1 })]
    [InlineData(80, true, new[] { 0, 1, 2 })]
    [InlineData(40, false, new[] { 0, 1, 2 })]
    public void WhatWasPlayedBeforeAnErrorOutlivesTheNext(int seconds, bool hasFailed, int[] slots)
    {
        using var game = new TestGame();
        game.Begin();
        TestGame.Run(Archives.SaveData(1));
        Archives.SaveNow(hasFailed: true);
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 1, auto: false));
        for (int second = 0; second < seconds; second++)
        {
            // That save may fail as well: the game has still been played since it was loaded.
            if (second == 30)
                TestGame.Run(Archives.SaveAutoData());
            Scene.Frame(1);
        }
        Archives.SaveNow(hasFailed);
        Assert.Equal(slots, Archives.CurArchiveData!.AutoSlots.Select(slot => slot.Index));
    }

    [Fact]
    public void ADeletedArchiveComesBackWithNothingButTheNewSave()
    {
        using var game = new TestGame();
        game.Begin();
        TestGame.Run(Archives.SaveData(1));
        TestGame.Run(Archives.SaveAutoData());
        Archives.DeleteArchive(Archives.CurArchiveData!.ID);
        TestGame.Run(Archives.SaveData(4));
        var archive = Assert.Single(Archives.ArchiveDataMap.Values);
        Assert.Equal(4, Assert.Single(archive.ManualSlots, slot => slot is not null)!.Index);
        Assert.Empty(archive.AutoSlots);
    }

    /// <summary>A link isn't followed, but whoever has put his school behind one is told why it isn't there.</summary>
    [Fact]
    public void ASchoolBehindALinkIsNamed()
    {
        using var game = new TestGame();
        game.Begin();
        TestGame.Run(Archives.SaveData(0));
        string id = Archives.CurArchiveData!.ID, elsewhere = Path.Combine(game.Folder, "elsewhere");
        Directory.Move(UserFolder.At("User", id), elsewhere);
        Directory.CreateSymbolicLink(UserFolder.At("User", id), elsewhere);
        Directory.CreateSymbolicLink(UserFolder.At("User", "photos"), Directory.CreateDirectory(Path.Combine(game.Folder, "photos")).FullName);
        Archives.FindArchives();
        Assert.Empty(Archives.ArchiveDataMap);
        Assert.Equal([id], Archives.Linked);
    }

    /// <summary>Whoever keeps his saved games on another disk, behind a link, goes on doing so.</summary>
    [Fact]
    public void SavedGamesMayLieBehindALink()
    {
        using var game = new TestGame();
        string disk = Directory.CreateDirectory(Path.Combine(game.Folder, "disk")).FullName, link = Path.Combine(game.Folder, "linked");
        Directory.CreateSymbolicLink(link, disk);
        UserFolder.Path = link;
        game.Begin();
        TestGame.Run(Archives.SaveData(0));
        Archives.FindArchives();
        Assert.Empty(game.Panels.Messages);
        Assert.NotNull(Assert.Single(Archives.ArchiveDataMap.Values).ManualSlots[0]);
        Assert.NotEmpty(Directory.GetFiles(disk, "*", SearchOption.AllDirectories));
    }
}
