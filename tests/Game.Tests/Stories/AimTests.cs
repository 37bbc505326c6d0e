using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Stories;

/// <summary>Each morning something stands among what the player is after that he can begin.</summary>
public sealed class AimTests : IDisposable
{
    const int SecondsPerDay = 86400, Morning = 6 * 3600;

    readonly WholeGame game = new();

    public AimTests() => WholeGame.Found();

    public void Dispose() => game.Dispose();

    /// <summary>Done with his first goals, and then day after day: what he has begun is crossed out, and the next morning it is something else.</summary>
    [Fact]
    public void WhoeverHasReachedOneAimHasAnotherInTheMorning()
    {
        EndFirstGoals();
        Items.CreateItemInInventory("wood", 100, 0, showLog: false);
        Wake(46);
        var first = AimModel.Instance.Tell()!;
        Assert.Equal(("Room", true, true), (AimModel.Instance.Kind?.Name, first.IsAtHand, first.MissingCoins <= 0));
        Assert.Equal(first.ID, Trace.All.First(static trace => trace.Time == "").ID);
        WholeGame.Build(Enum.Parse<BuildingType>(AimModel.Instance.Aim!.What));
        EventDispatcher.Broadcast(Events.Time.UpdateQuarter);
        var done = AimModel.Instance.Tell()!;
        Assert.Equal((first.ID, first.Step + 1, 0), (done.ID, done.Step, done.Places.Count));
        Wake(47);
        Assert.True(AimModel.Instance.Tell() is { IsAtHand: true } next && next.ID != first.ID);
    }

    /// <summary>The wood for a room went elsewhere on the same morning.</summary>
    [Fact]
    public void NobodyIsToldToBeginWhatHeNoLongerCan()
    {
        EndFirstGoals();
        Items.CreateItemInInventory("wood", 100, 0, showLog: false);
        Wake(46);
        string room = AimModel.Instance.Aim!.What;
        foreach (var stack in Items.GetThings(inBackpack: false).Where(static stack => stack.InfoID is "wood" or "stone").ToList())
            Items.ConsumeStack(stack.ID, stack.Amount);
        TestGame.SetTime(46 * SecondsPerDay + Morning + 3600);
        EventDispatcher.Broadcast(Events.Time.UpdateQuarter);
        Assert.NotEqual(room, AimModel.Instance.Aim?.What);
    }

    /// <summary>Many in town and on the board are worse than the school by their sums, and beat it nine times of ten.</summary>
    [Fact]
    public void NobodyIsSentToWhomHeCannotBeat()
    {
        const int day = 46, otherLuck = 1000;
        EndFirstGoals();
        Wake(day);
        foreach (var notice in Bounties.Infos.Values)
            Bounties.Post(notice);
        var told = new List<Prospect>();
        foreach (var (kind, count) in ((string, int)[])[("Rival", 1), ("Wanted", 3)])
            for (int level = 10; level < 100; level += 5)
            {
                foreach (var member in People.Members)
                    member.TrainAll(level);
                // All other kinds have just had their turn.
                var others = Aims.Kinds.Where(other => other.Name != kind);
                var saved = SaveFiles.None;
                saved.Write("Aim", new AimUserData { LastDays = others.ToDictionary(static other => other.Name, static _ => day) });
                AimModel.Instance.LoadUserData(saved);
                Wake(day);
                if (AimModel.Instance.Kind?.Name != kind)
                    continue;
                var foe = (CharacterEntity)Entities.GetEntityData(AimModel.Instance.Aim!.Where)!;
                int[] party = [.. People.Members.OrderByDescending(static member => member.IsLeader).ThenByDescending(static member => member.Rank)
                    .Take(count).Select(static member => member.ID)];
                int[] side = [.. (count == 1 ? [foe] : foe.FindSide()).Select(static one => one.TargetID)];
                told.Add(new Rehearsal(new(BattleType.Kill, "", party, side), luck: otherLuck).HoldAll().Prospect);
            }
        Assert.NotEmpty(told);
        Assert.All(told, static said => Assert.InRange(said, Prospect.Sure, Prospect.Open));
    }

    /// <summary>Only somebody who hasn't been there goes to the tower without a key. Arrived, he still has the door before him.</summary>
    [Fact]
    public void NoAimIsGoneOnArrival()
    {
        EndFirstGoals();
        string tower = Tower.GameData.EntranceMapID;
        Map.HearOf(tower);
        Wake(46);
        var saved = SaveFiles.None;
        var climb = Aims.Kinds.Single(static kind => kind.Name == "Tower").Find().Single();
        saved.Write("Aim", new AimUserData { Kind = "Tower", Since = 46, Day = 46, Aim = climb });
        AimModel.Instance.LoadUserData(saved);
        Map.MoveTo(tower, Map.GetMapInfo(tower)!.StartRegionID);
        TestGame.RunUntil(() => Map.HasBeenTo(tower) && !Map.IsOnItsWay);
        TestGame.SetTime(46 * SecondsPerDay + Morning + 3600);
        EventDispatcher.Broadcast(Events.Time.UpdateQuarter);
        Assert.Equal("Tower", AimModel.Instance.Kind?.Name);
        Wake(47);
        Assert.NotEqual("Tower", AimModel.Instance.Kind?.Name);
    }

    /// <summary>The dearest book that is owed is worth the way as soon as one of the school has come far enough for it.</summary>
    [Theory]
    [InlineData(79, false)]
    [InlineData(80, true)]
    public void NobodyIsSentForABookThatTeachesNobody(int level, bool isWanted)
    {
        Alliances.ChangeAllianceOwnFavor("zhifei", 400, ValueAlterMode.Set, showMsg: false);
        var last = People.Members.Last();
        last.ChangeKnowledgeSkillLevel("literacy", 120, ValueAlterMode.Set);
        foreach (var (skill, reached) in ((string, int)[])[("basic-sword", 100), ("zhifei-sword", level)])
        {
            last.LearnMartialSkill(skill, showLog: false);
            last.ChangeMartialSkillLevel(skill, reached, ValueAlterMode.Set);
        }
        var books = Aims.Kinds.Single(static kind => kind.Name == "Favour").Find();
        Assert.Equal(isWanted, books.FirstOrDefault()?.What == "manual-zhifei-sword-2");
    }

    /// <summary>Each week other goods wait at the agency. It is still a cart to lead, and told as it is now.</summary>
    [Fact]
    public void NobodyIsToldOfGoodsThatAreGone()
    {
        EndFirstGoals();
        var agency = Agencies.GetEscortAgencyData(WholeGame.Build(BuildingType.EscortAgency));
        Agencies.GameData.OrderInfoTable[0] = new();
        var aims = AimModel.Instance;
        Offer("candles", "dongmingkou");
        var saved = SaveFiles.None;
        saved.Write("Aim", new AimUserData { Kind = "Escort", Since = 46, Aim = Aims.Kinds.Single(static kind => kind.Name == "Escort").Find().Single() });
        aims.LoadUserData(saved);
        Offer("cloth", "xiemaji");
        Wake(46);
        Assert.Contains("歇马集", aims.Tell()!.Desc);

        void Offer(string cargo, string place)
        {
            agency.SelectableOrderMap.Clear();
            agency.SelectableOrderMap.Add(agency.NextOrderID++, new() { Level = 1, CargoID = cargo, LocationID = place });
        }
    }

    /// <summary>Then something else takes its turn, and for some weeks not the same in other words.</summary>
    [Fact]
    public void AnAimWaitsForAWhile()
    {
        EndFirstGoals();
        Wake(46);
        string first = AimModel.Instance.Tell()!.Desc;
        var wanted = (AimModel.Instance.Kind, AimModel.Instance.Aim!.What);
        var saved = SaveFiles.None;
        AimModel.Instance.SaveGame(saved);
        AimModel.Instance.UnloadUserData();
        AimModel.Instance.LoadUserData(saved);
        Wake(50);
        Assert.Equal(first, AimModel.Instance.Tell()!.Desc);
        for (int day = 51; day < 75; day++)
        {
            Wake(day);
            Assert.NotEqual(wanted, (AimModel.Instance.Kind, AimModel.Instance.Aim!.What));
        }
    }

    /// <summary>What costs a little more than he has is to be saved up for; what he could pay would cost what somebody is about to come for.</summary>
    [Fact]
    public void NobodyIsTalkedOutOfTheMoneyForTheClerk()
    {
        EndFirstGoals();
        Items.AddMoney(500 - Items.Money, showMsg: false);
        Triggers.AddVariable("asks").IntValue = 450;
        for (int day = 45; day < 55; day++)
        {
            Wake(day);
            Assert.True(AimModel.Instance.Aim!.Price is <= 50 or > 500 and <= 750);
        }
    }

    /// <summary>Not before it is safe and he has seen where it begins, and not while its door is shut behind him.</summary>
    [Fact]
    public void AMazeIsWorthTheWayOncePerOpening()
    {
        var mazes = Aims.Kinds.Single(static kind => kind.Name == "Maze");
        Map.MoveTo("laotieshan", Map.GetMapInfo("laotieshan")!.StartRegionID);
        TestGame.RunUntil(static () => Map.HasBeenTo("laotieshan"));
        Wake(39);
        Assert.Empty(mazes.Find());
        Wake(40);
        Assert.Equal(["hongshi"], mazes.Find().Select(static aim => aim.What));
        Triggers.SetCountdownFlag("hongshi", 10);
        Assert.Empty(mazes.Find());
        Assert.True(mazes.IsReached("hongshi"));
    }

    /// <summary>One goal of the first months leads to the next, until one of them can't be paid.</summary>
    [Fact]
    public void FirstGoalsComeFirst()
    {
        Quests.SetQuestStage("first-days", 9);
        foreach (string thing in (string[])["wood", "stone"])
            Items.CreateItemInInventory(thing, 100, 0, showLog: false);
        Items.AddMoney(800, showMsg: false);
        Wake(30);
        Assert.Null(AimModel.Instance.Tell());
        Items.AddMoney(-Items.Money, showMsg: false);
        Wake(31);
        Assert.NotNull(AimModel.Instance.Tell());
    }

    /// <summary>He lives as he likes before the leader has set out for him, as soon as they have met, and where nobody may have a bout.</summary>
    [Theory]
    [InlineData("duanqiao", false, "market", false)]
    [InlineData("duanqiao", true, "market", true)]
    [InlineData("home", false, "market", true)]
    [InlineData("duanqiao", false, "yamen", true)]
    public void WhoeverTheLeaderIsOnHisWayToIsStillThere(string party, bool isReached, string region, bool goesAbout)
    {
        TestGame.Live(1);
        Map.MoveTo(party, Map.GetMapInfo(party)!.StartRegionID);
        TestGame.RunUntil(static () => !Map.IsMoving && !Map.IsTeleporting);
        var sought = Entities.GetMapEntities("linjiang").OfType<CharacterEntity>()
            .First(static one => one.Mind is { AIType: EntityAIType.Entity, Activity: null });
        sought.MoveTo(-1, "linjiang", region, executeMeetPlayer: false);
        var saved = SaveFiles.None;
        saved.Write("Aim", new AimUserData { Kind = "Rival", IsReached = isReached, Aim = new(sought.ID, sought.ID, [sought.GetName()]) });
        AimModel.Instance.LoadUserData(saved);
        string place = RegionKey.Of(sought.LocationID, sought.RegionID);
        bool hasGone = false;
        for (int turn = 0; turn < 1000; turn++)
        {
            Minds.ActNextGroup();
            hasGone |= place != RegionKey.Of(sought.LocationID, sought.RegionID);
        }
        Assert.Equal(goesAbout, hasGone);
    }

    static void EndFirstGoals()
    {
        Quests.GetQuestData("first-days")!.IsOver = true;
        Items.CreateItemInInventory("food-bun", 200, 0, showLog: false);
    }

    static void Wake(int day)
    {
        TestGame.SetTime(day * SecondsPerDay + Morning);
        EventDispatcher.Broadcast(Events.Time.UpdateQuarter);
    }
}
