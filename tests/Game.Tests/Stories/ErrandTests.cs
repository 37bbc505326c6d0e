using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Stories;

public sealed class ErrandTests
{
    const int Tries = 20;
    /// <summary>Each finds its people and places; whoever and whatever came for it goes with it, and with one that fails half-way.</summary>
    [Fact]
    public void ErrandsLeaveNobodyAndNothingBehind()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        MakeEnemy();
        var before = Everything();
        var never = new List<string>();
        foreach (var (id, info) in Errands.GetAllQuestInfoMap())
        {
            int made = 0;
            for (int i = 0; i < Tries; i++)
                if (Make(id) is { } errand)
                {
                    made++;
                    Assert.DoesNotContain('<', ErrandModel.GetTraceTitle(errand) + ErrandModel.GetTraceDesc(errand)
                        + errand.Fill(info.Words.GetText("AskDesc")));
                    Errands.RemoveQuest(errand.ID);
                }
            if (made == 0)
                never.Add(id);
            info.RandomItemList.Add(new([])); // nothing can be found for it any more
            Assert.Null(Make(id));
        }
        Time.PlayerTimeScale = 0;
        Scene.Frame(.1f);
        Assert.Equal(before, Everything());
        Assert.Empty(never);
    }

    /// <summary>Nobody repeats what another has just said, and everybody stands by his words.</summary>
    [Fact]
    public void EverybodyTellsTheWayInWordsOfHisOwn()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Make("one-thing-missing")!;
        var asked = Entities.GetMapEntities("linjiang").OfType<CharacterEntity>().Where(one => one != errand.GetEntity(0)).Take(10).ToList();
        var told = asked.ConvertAll(Tell);
        Assert.Equal(10, told.Distinct().Count());
        Assert.Equal(told, asked.ConvertAll(Tell));

        string Tell(CharacterEntity who) => Errands.TellWhere(errand, who).Single();
    }

    /// <summary>Whoever stands in the same town doesn't say that he seldom goes there.</summary>
    [Fact]
    public void NobodySpeaksOfHisOwnTownAsFarAway()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Make("one-thing-missing")!;
        Map.MoveEntity("linjiang", "market", errand.GetEntity(0)!);
        var neighbours = Entities.GetMapEntities("linjiang").OfType<CharacterEntity>().ToList();
        Assert.True(neighbours.Count > Errands.GameData.SingleMapRegionDescTextList.Count);
        Assert.DoesNotContain(neighbours.SelectMany(one => Errands.TellWhere(errand, one)), static line => line.Contains("我不大去"));
    }

    /// <summary>Also if he or it is called otherwise only since then.</summary>
    [Fact]
    public void AnErrandTellsOfBothByTheirNames()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Make("hot-soup")!;
        errand.GetEntity(0)!.GetTarget<Character>()!.Rename("石不语");
        Assert.Equal("石不语", errand.Fill("<ENTITY=0>"));

        var sword = Items.Make("tiejian", 0)!;
        errand.QuestItemDataList.Insert(0, new(sword.InfoID, 1, sword.ID));
        sword.SelfMadeData = new() { CustomName = "半截话" };
        Assert.Equal("半截话", errand.Fill("<ITEM=0>"));
    }

    /// <summary>One ending that pays is no promise to whoever comes to another.</summary>
    [Fact]
    public void MoneyIsPromisedIfItIsPaidInAnyCase()
    {
        using var game = new WholeGame();
        Assert.Equal(["hot-soup"], ((string[])["hot-soup", "spare-ticket", "soften-it"]).Where(static id => ErrandModel.IsPaid(new() { InfoID = id })));
    }

    /// <summary>The way to somebody who waits takes half a day.</summary>
    [Theory]
    [InlineData("walk-with-me")]
    [InlineData("narrow-road")]
    public void WhoeverWaitsDoesNotWanderOff(string id)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        MakeEnemy();
        var waiting = Make(id)!.GetEntity(0)!;
        string place = RegionKey.Of(waiting.LocationID, waiting.RegionID);
        TestGame.Live(1);
        Assert.Equal(place, RegionKey.Of(waiting.LocationID, waiting.RegionID));
    }

    /// <summary>In spring nobody sends for what shops have in autumn or winter.</summary>
    [Fact]
    public void WhatIsAskedForIsInSeason()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        for (int i = 0; i < Tries; i++)
            if (Make("one-thing-missing") is { } errand)
            {
                Assert.DoesNotContain(errand.QuestItemDataList[0].ItemInfoID, (string[])["chestnut", "radish"]);
                Errands.RemoveQuest(errand.ID);
            }
    }

    /// <summary>Whoever has found it is sent back with it, and no longer to where it lay.</summary>
    [Fact]
    public void WhatWasFoundIsBroughtBack()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Errands.GenerateQuestData("blown-away")!;
        string lost = ErrandModel.GetTraceDesc(errand);
        Assert.Equal(2, ErrandModel.GetTracePlaces(errand).Count());
        Items.CreateItemInBackpack(errand.QuestItemDataList[0].ItemInfoID, 1, 0, showMsg: false);
        Assert.NotEqual(lost, ErrandModel.GetTraceDesc(errand));
        Assert.Single(ErrandModel.GetTracePlaces(errand));
    }

    /// <summary>What, in his notes; and where it comes from, before whoever waits for it.</summary>
    [Fact]
    public void WhoeverIsToBringSomethingThatHeHasntGotReadsWhat()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Errands.GenerateQuestData("leaking-roof")!;
        var (wanted, amount, _, _) = errand.QuestItemDataList[0];
        Errands.Trace(errand, on: true);
        Items.ConsumeInventoryItemByInfoID(wanted, Items.GetInventoryItemAmount(wanted), exceptPoisoned: false);
        Assert.Equal(wanted, Assert.Single(Trace.All.SelectMany(static trace => trace.Lacking)).ID);
        var bags = UI.Open(Panel.SelectBackpack, new()
        {
            For = errand.GetEntity(0)!, Callback = static (_, _) => { }, MoneyCallback = static _ => { }, Wanted = static _ => null,
        })!;
        Assert.Contains(ItemDetail.TellSource(Items.ItemInfoMap[wanted]), bags.Container["Missing"].Text);
        Items.CreateItemInInventory(wanted, amount, 0, showLog: false);
        Assert.Empty(Trace.All.SelectMany(static trace => trace.Lacking));
    }

    /// <summary>Later he has to choose whether to tell them word for word.</summary>
    [Fact]
    public void WhoeverPassesWordsOnCanReadThemAgain()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Errands.GenerateQuestData("soften-it")!;
        Assert.True(Errands.TryInteraction(EntityEvent.Talk, errand.EntityList[0].ID));
        var told = Quests.Messages.Last(static lines => lines.End is not null);
        string words = told.Texts.Last().Text;
        told.End!.Happen();
        Assert.Contains(words, ErrandModel.GetTraceDesc(errand));
    }

    /// <summary>Whoever is asked again years later is asked something else, and what comes of his answer belongs to that.</summary>
    [Fact]
    public void WhatComesUpAgainIsAnotherScene()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var first = Help();
        var second = Help();
        Assert.NotEqual(first.Asked, second.Asked);
        Assert.NotEqual(first.Told, second.Told);

        static (string Asked, string Told) Help()
        {
            Quests.Dialogs.Clear();
            var errand = Errands.GenerateQuestData("what-was-it")!;
            Errands.TryInteraction(EntityEvent.Talk, errand.EntityList[0].ID);
            var question = Quests.Dialogs.Single();
            question.ContentMap[0].End!.Happen();
            var told = Quests.Messages.Last(static lines => lines.End is not null);
            told.End!.Happen();
            return (question.Content, told.Texts.Single().Text);
        }
    }

    /// <summary>It isn't the cook who weeps and falls asleep. Only if the drunk goes with the leader by now, she is seen across from the two.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void WhomALineTellsOfIsSeen(bool isFollower, int seen)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Errands.GenerateQuestData("put-him-to-bed")!;
        var drunk = errand.GetEntity(1)!;
        Map.MoveTo(drunk.LocationID, drunk.RegionID);
        TestGame.RunUntil(static () => !Map.IsMoving);
        Entities.SetFollower(drunk.ID, isFollower);
        Errands.SetQuestStage(errand, 2);
        Assert.Equal([errand.EntityList[seen].ID], Quests.Messages.Last(static lines => lines.End is not null).Others);
    }

    [Fact]
    public void WhoeverIsToldOfTheLadderIsInTheCellarAlready()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        string hatch = Errands.GenerateQuestData("lamps-below")!.EntityList.Single(static one => Entities.GetEntityData(one.ID)?.InfoID == "errand-cellar").ID;
        Assert.True(Errands.TryInteraction(EntityEvent.Enter, hatch));
        Assert.Equal("jiujiao/gate", Quests.GetSeen(Quests.Messages.Last()));
    }

    /// <summary>And reads of the lamps again as soon as one burns.</summary>
    [Fact]
    public void WhoeverHasDoneAllReadsWhomToTell()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Errands.GenerateQuestData("lamps-below")!;
        var things = errand.EntityList.Select(static one => Entities.GetEntityData(one.ID)).OfType<EnvironmentEntity>().ToList();
        Assert.True(Errands.TryInteraction(EntityEvent.Enter, things.Find(static thing => thing.InfoID == "errand-cellar")!.ID));
        Read();
        string told = ErrandModel.GetTraceDesc(errand);
        Assert.Contains("三盏。", told);
        foreach (var lamp in things.Where(static thing => thing.IsOn))
            lamp.Switch(false);
        Assert.StartsWith("灯都吹了", ErrandModel.GetTraceDesc(errand));
        things.Find(static thing => thing.InfoID == "errand-cellar-lamp")!.Switch(true);
        Assert.Equal(told.Replace("三盏。", "一盏。"), ErrandModel.GetTraceDesc(errand));
    }

    /// <summary>What has begun to be told when the game is saved still counts, and the errand goes on from there.</summary>
    [Fact]
    public void AnErrandGoesOnWhereTheGameWasSaved()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Errands.GenerateQuestData("soften-it")!;
        string[] people = [.. errand.EntityList.Select(static one => one.ID)];
        Assert.False(Errands.TryInteraction(EntityEvent.Talk, people[1]));
        Assert.True(Errands.TryInteraction(EntityEvent.Talk, people[0]));
        SaveAndLoad();
        Errands.GetQuestData(errand.ID)!.EndTime = 0; // its time is up while he still speaks
        Read();
        Assert.True(Errands.GetQuestData(errand.ID)!.Tracing);

        Errands.GetQuestData(errand.ID)!.EndTime = int.MaxValue;
        Assert.True(Errands.TryInteraction(EntityEvent.Talk, people[1]));
        SaveAndLoad();
        Quests.Dialogs.Dequeue().ContentMap[2].End!.Happen();
        Read();
        Assert.Null(Errands.GetQuestData(errand.ID));
        Assert.Equal(8000, (Entities.GetEntityData(people[1]) as CharacterEntity)!.LikingForLeader);
        Assert.StartsWith("word-brought-", Talks.Greet((CharacterEntity)Entities.GetEntityData(people[0])!)!.ID, StringComparison.Ordinal);

        static void Read() => Quests.Messages.Last(static lines => lines.End is not null).End!.Happen();

        static void SaveAndLoad()
        {
            TestGame.Run(Archives.SaveData(0));
            TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        }
    }

    /// <summary>Whoever has helped has learned something, and is spoken of: who saves a house, as much as for any answer that he gives in that year.</summary>
    [Theory]
    [InlineData(2, 20, 60)]
    [InlineData(3, 30, 3)]
    public void AnErrandIsWorthTheWay(int stage, int potential, int renown)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var leader = People.GetLeader()!;
        (leader.Potential, int before) = (0, OwnSchool.GetPrestige());
        Triggers.AddVariable("fame").IntValue = 60;
        Errands.SetQuestStage(Errands.GenerateQuestData("fire"), stage);
        Quests.Messages.Last(static lines => lines.End is not null).End!.Happen();
        Assert.Equal((potential, before + renown), (leader.Potential, OwnSchool.GetPrestige()));
    }

    /// <summary>People ask for something by day, as long as there isn't too much to do already; and when its time is over, it has passed.</summary>
    [Fact]
    public void ErrandsComeByDayAndPass()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var numbers = Errands.GameData;
        (numbers.QuestGenIntervalMin, numbers.QuestGenIntervalMax) = (0, 0); // somebody is due all the time
        Ask(0);
        TestGame.LiveUntil(static () => Time.IsTimeToSleep, days: 1);
        Assert.Equal(0, Ask(4));
        numbers.MaxQuestAmount = 0;
        LiveUntilTen();
        Assert.Equal(4, Ask(4));
        foreach (var errand in Errands.Running)
            errand.EndTime = 0;
        Assert.Equal(0, Ask(0));

        int Ask(int most)
        {
            numbers.MaxQuestAmount = most;
            for (int quarter = 0; quarter < 30; quarter++)
                EventDispatcher.Broadcast(Events.Time.UpdateQuarter);
            return Errands.Running.Count;
        }
    }

    /// <summary>He needn't go any more to whom he was to go next, not to whom he has already spoken with.</summary>
    [Fact]
    public void WhenItsTimeIsOverOneReadsWhoNoLongerWaits()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Errands.GenerateQuestData("soften-it")!;
        Errands.Trace(errand, on: true);
        Errands.TryInteraction(EntityEvent.Talk, errand.EntityList[0].ID);
        LetPass(errand);
        Assert.True(Records.Keeps(errand.EntityList[1].Name + "那头"));
    }

    [Fact]
    public void WhoeverWasInDangerIsHeardOfWhenItsTimeIsOver()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Errands.GenerateQuestData("one-shoe")!;
        LetPass(errand);
        Assert.True(Records.Keeps(errand.EntityList[0].Name + "上来了"));
    }

    static void LetPass(ErrandData errand)
    {
        Read();
        errand.EndTime = 0;
        EventDispatcher.Broadcast(Events.Time.UpdateQuarter);
        Assert.Null(Errands.GetQuestData(errand.ID));
    }

    /// <summary>Whoever stays somewhere for an errand can't be asked along until it is over, and one reads so.</summary>
    [Fact]
    public void WhoeverIsAwaitedComesAlongLater()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        // Chance may choose people who can't.
        var errand = Enumerable.Range(0, 100).Select(static _ => Errands.GenerateQuestData("two-schools-one-road")).OfType<ErrandData>().First();
        var who = errand.GetEntity(0)!;
        string busy = Texts.FormatTextID("Enroll.HasBusiness", who.GetName());
        Assert.Equal(busy, MapInteractionModel.WhyNot(GeneralInteractionType.InviteMate, who));
        Errands.RemoveQuest(errand.ID);
        Assert.NotEqual(busy, MapInteractionModel.WhyNot(GeneralInteractionType.InviteMate, who));
    }

    /// <summary>Nobody is sent for soup that has nobody to go to, and whoever is on his way with it hears so.</summary>
    [Theory]
    [InlineData("hot-soup", true)]
    [InlineData("hot-soup", false)]
    [InlineData("soften-it", true)]
    [InlineData("let-him-win", false)]
    public void AnErrandEndsWithWhomItWasFor(string id, bool isOnItsWay)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Errands.GenerateQuestData(id)!;
        Errands.Trace(errand, on: true);
        if (isOnItsWay)
        {
            Errands.TryInteraction(EntityEvent.Talk, errand.EntityList[0].ID);
            Read();
        }
        Assert.NotNull(Errands.GetQuestData(errand.ID));
        errand.GetEntity(1)!.Die(killByPlayer: true);
        Assert.Null(Errands.GetQuestData(errand.ID));
        Assert.True(Records.Keeps(errand.EntityList[1].Name + "不在了"));
    }

    /// <summary>Tables change after a game was saved: what was begun by an old one is over, and those whom it was about live on.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnErrandThatIsWrittenOtherwiseByNowTakesNobodyAlong(bool isGone)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Errands.GenerateQuestData("hot-soup")!;
        if (isGone)
            errand.InfoID = "long-gone";
        else
            errand.EntityList.Add(errand.EntityList[0]);
        Errands.AfterLoadUserData();
        Scene.Frame(.1f);
        Assert.Null(Errands.GetQuestData(errand.ID));
        Assert.NotNull(errand.GetEntity(0));
        Assert.NotNull(errand.GetEntity(1));
    }

    /// <summary>Whoever sells or unpacks all that he carries still has with him what somebody waits for; when that one has it, he hasn't.</summary>
    [Fact]
    public void WhatIsPromisedStaysInTheBagUntilItIsGiven()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Errands.GenerateQuestData("blown-away")!;
        string lost = errand.QuestItemDataList[0].ItemInfoID;
        ((ItemEntity)Entities.GetEntityData(errand.QuestItemDataList[0].EntityList![0])!).PickedUp(1);
        var bag = Items.GetThings(inBackpack: true);
        var found = bag.Single(item => item.InfoID == lost);
        Assert.NotEqual(0, Keeping.CountSpare(found, [], isAtHome: false));
        Errands.Trace(errand, on: true);
        Assert.Contains(ItemDetail.Sections(found.Info!, found), section => section.Text.Contains(errand.EntityList[0].Name));
        Assert.Equal(0, Keeping.CountSpare(found, [], isAtHome: false));
        Assert.Null(Items.GetCheapestBySubType(found.Info!.SubType));
        Items.MoveAllBackpackItemToInventory(moveTaskItem: false);
        Assert.Equal(1, Items.GetBackpackItemAmount(lost));

        // Whoever has put it away by hand takes it along when he goes there, and only then.
        Items.MoveItemToInventory(found, 1);
        string there = errand.GetEntity(0)!.LocationID;
        new Provisions([People.LeaderChrID], there == "linjiang" ? "oucheng" : "linjiang").PackGifts();
        Assert.Equal(0, Items.GetBackpackItemAmount(lost));
        new Provisions([People.LeaderChrID], there).PackGifts();
        Assert.Equal(1, Items.GetBackpackItemAmount(lost));
        found = Items.GetThings(inBackpack: true).Single(item => item.InfoID == lost);
        Assert.True(Errands.TryInteraction(EntityEvent.Given, errand.EntityList[0].ID, found));
        Assert.Equal(0, Items.GetBackpackItemAmount(lost));
    }

    /// <summary>Of sweets for two people nobody eats those of the second, and whoever is too slow gives back what he still has of them.</summary>
    [Fact]
    public void WhatGoesToOneAfterTheOtherIsKeptForBoth()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Errands.GenerateQuestData("sweets-in-order")!;
        Errands.Trace(errand, on: true);
        Errands.TryInteraction(EntityEvent.Talk, errand.EntityList[0].ID);
        Read();
        var sweets = Items.GetThings(inBackpack: true).Single(static item => item.InfoID == "sugar");
        Assert.Equal((6, 6), (sweets.Amount, Errands.CountPromised(sweets.Info!)));

        Errands.TryInteraction(EntityEvent.Given, errand.EntityList[1].ID, sweets);
        Read();
        Assert.Equal((3, 3), (Items.GetBackpackItemAmount("sugar"), Errands.CountPromised(sweets.Info!)));
        // At night nobody comes for them.
        TestGame.LiveUntil(static () => Time.IsTimeToSleep, days: 1);
        errand.EndTime = 0;
        EventDispatcher.Broadcast(Events.Time.UpdateQuarter);
        Assert.Equal(3, Items.GetBackpackItemAmount("sugar"));
        TestGame.LiveUntil(static () => Time.AreDoorsOpen, days: 1);
        LetPass(errand);
        Assert.Equal(0, Items.GetBackpackItemAmount("sugar"));
    }

    /// <summary>Half of what somebody waits for isn't it, and of more he takes what he asked for; money is paid like anything else.</summary>
    [Theory]
    [InlineData("mushroom", 1, 1, false)]
    [InlineData("mushroom", 5, 3, true)]
    [InlineData("coin", 1, 1, false)]
    [InlineData("coin", 5, 3, true)]
    public void JustSoMuchIsTakenAsWasAskedFor(string thing, int brought, int left, bool isIt)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Errands.GenerateQuestData("blown-away")!;
        string kind = thing == "coin" ? Items.GameData.MoneyID : thing;
        errand.QuestItemDataList[0] = new(kind, 2);
        Items.Money = brought;
        if (thing != "coin")
            Items.CreateItemInBackpack(thing, brought, 0, showMsg: false);
        var bag = Items.GetThings(inBackpack: true);
        var gift = bag.Find(item => item.InfoID == thing && thing != "coin");
        Assert.Equal(isIt ? 2 : null, Errands.GetWantedAmount(errand.EntityList[0].ID, gift));
        Assert.Equal(isIt, Errands.TryInteraction(EntityEvent.Given, errand.EntityList[0].ID, gift, brought));
        Assert.Equal(left, thing == "coin" ? Items.Money : Items.GetBackpackItemAmount(thing));
    }

    /// <summary>Older games went on with errands that nobody could end any more, and know parts of others that no table has by now.</summary>
    [Fact]
    public void AnOldErrandForSomebodyDeadEndsWhenItIsLoaded()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Errands.GenerateQuestData("hot-soup")!;
        Errands.Trace(errand, on: true);
        errand.GetEntity(1)!.State = EntityState.Dead;
        var shortened = Errands.GenerateQuestData("soften-it")!;
        shortened.FinishedStage.AddRange([0, shortened.Info!.QuestStages.Count]);
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.Null(Errands.GetQuestData(errand.ID));
        Assert.True(Records.Keeps(errand.EntityList[1].Name + "不在了"));
        Assert.NotNull(Errands.GetQuestData(shortened.ID));
    }

    /// <summary>
    /// A party that goes wherever an errand leads, does what it finds there, and answers this and that: every part of
    /// every errand comes about, and each has an end.
    /// </summary>
    [Fact]
    public void EveryPartOfAnErrandComesAbout()
    {
        const int runs = 80;
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        GlobalManager.Panels = new Fighter();
        var missing = new List<string>();
        foreach (var (id, info) in Errands.GetAllQuestInfoMap())
        {
            var never = Enumerable.Range(0, info.QuestStages.Count).ToHashSet();
            bool ends = false;
            for (int run = 0; run < runs && (never.Count > 0 || !ends); run++)
            {
                MakeEnemy();
                if (info.DungeonMap is not null)
                    Go("linjiang", "market"); // neither in the maze nor where one goes down
                if (Make(id) is not { } errand)
                    continue;
                for (int step = 0; step < 12 && Errands.GetQuestData(errand.ID) is not null; step++)
                {
                    DoSomething(errand, info);
                    Read();
                }
                never.ExceptWith(errand.FinishedStage);
                ends |= Errands.GetQuestData(errand.ID) is null;
                Errands.RemoveQuest(errand.ID);
                Scene.Frame(.1f);
            }
            missing.AddRange(never.Select(stage => $"{id} {stage}"));
            if (!ends)
                missing.Add($"{id} has no end");
        }
        Assert.Empty(missing);
    }

    /// <summary>Three lamps are to be lit. Whoever comes by the second one first finds nothing to do there yet.</summary>
    [Fact]
    public void NobodySpoilsAnErrandByBeingEarly()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Errands.GenerateQuestData("three-lamps")!;
        Assert.Equal("1 2 3", string.Join(' ', ((int[])[2, 1, 3, 2, 3]).Where(Light)));
        Assert.Null(Errands.GetQuestData(errand.ID));

        bool Light(int lamp)
        {
            Map.InteractingEntity = errand.GetEntity(lamp)!;
            var offered = new List<GeneralInteraction>();
            Map.InteractingEntity.GetGeneralInteractions(offered);
            if (!offered.Exists(static deed => deed.Type == GeneralInteractionType.SwitchOn))
                return false;
            Interactions.GeneralInteraction(GeneralInteractionType.SwitchOn);
            Read();
            return true;
        }
    }

    /// <summary>The schools have filled with people, and everybody is awake.</summary>
    /// <summary>Everybody is up and has time: what was asked for in the meantime is settled.</summary>
    static void LiveUntilTen()
    {
        TestGame.Live(1);
        TestGame.LiveUntil(static () => Time.GameDateTime.Hours == 10, days: 1);
        Time.PlayerTimeScale = 0;
        foreach (var errand in Errands.Running.ToArray())
            Errands.RemoveQuest(errand.ID);
    }

    /// <summary>Of those that are about somebody from the start, these two.</summary>
    static ErrandData? Make(string id) => Errands.GenerateQuestData(id, "linjiang-pawnbroker", "oucheng-theatre");

    /// <summary>Some errands come from those who have something against the school.</summary>
    static void MakeEnemy() => OwnSchool.ChangeAllianceRelationValue("sanfen", -50, ValueAlterMode.Set, showMsg: false);

    static void DoSomething(ErrandData errand, ErrandInfo info)
    {
        int leader = People.LeaderChrID;
        var next = info.QuestStages.Where((stage, i) =>
            stage.InteractionType is not null
            && !errand.FinishedStage.Contains(i)
            && (stage.PreStage < 0 || errand.FinishedStage.Contains(stage.PreStage))).ToList().GetRandomValue();
        if (errand.GetEntity(next?.EntityIdx ?? 0) is not { } entity)
            return;
        if (Entities.IsFollower(entity.ID))
        {
            Go(errand.MapRegionList[1].MapID, errand.MapRegionList[1].RegionID);
            return;
        }
        Go(entity.LocationID, entity.RegionID);
        switch (next?.InteractionType)
        {
            case null:
                ((CharacterEntity)entity).CompetePlayer(leader);
                Scene.Frame(.1f);
                break;
            case EntityEvent.Given:
                var wanted = errand.QuestItemDataList[next.ItemIdx];
                foreach (string lying in wanted.EntityList ?? [])
                    (Entities.GetEntityData(lying) as ItemEntity)?.PickedUp(wanted.Amount);
                var carried = Items.GetThings(inBackpack: true);
                if (wanted.ItemInfoID == Items.GameData.MoneyID)
                    entity.FireEvent(EntityEvent.Given, leader, (ContextArgType.GivenMoney, wanted.Amount));
                else if (carried.Find(thing => thing.InfoID == wanted.ItemInfoID) is { } gift)
                    entity.FireEvent(EntityEvent.Given, leader, (ContextArgType.ManipulatedItem, gift.ID), (ContextArgType.ManipulatedItemAmount, 1));
                else
                    Items.CreateItemInBackpack(wanted.ItemInfoID, wanted.Amount, 0, showMsg: false); // bought somewhere
                break;
            case EntityEvent.LoseDuel or EntityEvent.WinDuel or EntityEvent.Faint when Map.Battle is null:
                ((CharacterEntity)entity).FightPlayer();
                Scene.Frame(.1f);
                break;
            case EntityEvent.WinCompete or EntityEvent.Defeated when Map.Battle is null:
                ((CharacterEntity)entity).CompetePlayer(leader);
                Scene.Frame(.1f);
                break;
            case EntityEvent.KilledByPlayer:
                entity.Die(killByPlayer: true);
                break;
            case EntityEvent.SwitchOff:
                entity.FireEvent(EntityEvent.SwitchOff, leader);
                ((EnvironmentEntity)entity).Switch(false);
                break;
            case EntityEvent.Talk:
                entity.FireEvent(EntityEvent.Talk, leader);
                break;
            case EntityEvent.SwitchOn or EntityEvent.Unlock or EntityEvent.Enter:
                Map.InteractingEntity = entity;
                var offered = new List<GeneralInteraction>();
                entity.GetGeneralInteractions(offered);
                if (offered.Find(deed => $"{deed.Type}".Equals($"{next.InteractionType}", StringComparison.OrdinalIgnoreCase)) is { } awaited)
                    Interactions.GeneralInteraction(awaited.Type);
                break;
        }
    }

    static void Go(string mapID, string regionID)
    {
        Map.MoveTo(mapID, regionID);
        TestGame.RunUntil(() => !Map.IsMoving);
        Scene.Frame(.1f);
    }

    /// <summary>All lines, and to each question any answer.</summary>
    static void Read()
    {
        while (Quests.Messages.Count + Quests.Dialogs.Count > 0)
            if (Quests.Messages.TryDequeue(out var lines))
                lines.End?.Happen();
            else
                Quests.Dialogs.Dequeue().ContentMap.Values.ToList().GetRandomValue()!.End?.Happen();
        Scene.Frame(.1f);
    }

    /// <summary>Fights are won or lost at once.</summary>
    sealed class Fighter : PanelHost
    {
        protected override bool Open(PanelKeyBase panel, object? what)
        {
            if (what is BattleData fight)
                fight.Ended!(Map.Battle!.NoDeath && GameRandom.Range(0, 2) == 0 ? BattleResult.PlayerLose : BattleResult.PlayerWin);
            else if (what is DialogData question)
                Quests.Dialogs.Enqueue(question);
            return true;
        }
    }

    static List<string> Everything()
    {
        Time.PlayerTimeScale = 0;
        Scene.Frame(.1f);
        var save = SaveFiles.None;
        Items.SaveGame(save);
        Triggers.SaveGame(save);
        return
        [
            .. Entities.GetAllEntityDataMap().Values
                .Select(static entity => $"{entity.ID} {entity.GetName()} in {entity.LocationID}/{entity.RegionID}").Order(),
            .. save.Read<Dictionary<int, ItemData>>("ItemList")!.Values.Select(static thing => $"thing {thing.ID} {thing.InfoID}").Order(),
            .. save.Read<TriggerUserData>("Trigger")!.DynamicTriggerMap.Values.Select(static trigger => $"trigger {trigger.TriggerID}"),
            .. People.UserData.ChrMap.Keys.Order().Select(static id => $"person {id}"),
        ];
    }

    /// <summary>Whoever simply beats the two on the bench has helped, too: the errand doesn't go on as if nothing had been.</summary>
    [Fact]
    public void WhoHasBeatenThemHasHelped()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        var errand = Errands.GenerateQuestData("bench-tax")!;
        var bully = (CharacterEntity)Entities.GetEntityData(errand.EntityList[1].ID)!;
        Assert.True(Errands.IsLookedFor(bully.ID));
        bully.FireEvent(EntityEvent.LoseDuel, People.LeaderChrID);
        Scene.Frame(.1f);
        Assert.True(Errands.GetQuestData(errand.ID) is null || errand.FinishedStage.Count > 0);
    }

    /// <summary>Whoever is asked to take a present along on his way has a way to go: the two don't live in one place.</summary>
    [Fact]
    public void APresentGoesToAnotherPlace()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        LiveUntilTen();
        for (int i = 0; i < 1000; i++)
            if (Errands.GenerateQuestData("two-schools-one-road") is { } errand)
            {
                Assert.NotEqual(errand.GetEntity(0)!.LocationID, errand.GetEntity(1)!.LocationID);
                Errands.RemoveQuest(errand.ID);
            }
    }
}
