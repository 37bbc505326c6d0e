using Songfeng.Game.Tests.Framework;
using Songfeng.Game.Tests.Script;
using static Songfeng.Game.Tests.Framework.WholeGame;

namespace Songfeng.Game.Tests.World;

/// <summary>Strangers who bar the way.</summary>
public sealed class RoadTests : IDisposable
{
    readonly WholeGame game = new();
    readonly Road road = new();

    public RoadTests()
    {
        WholeGame.Found();
        GlobalManager.Panels = road;
    }

    public void Dispose() => game.Dispose();

    /// <summary>Whoever has been paid lets the party pass, and tomorrow he is gone.</summary>
    [Fact]
    public void RobbersArePaidByHead()
    {
        Items.Money = 100;
        var robber = Meet("bully");
        int toll = Map.Toll;
        Assert.Equal(robber.Info!.Toll * Map.Battle!.Players.Count, toll);
        Items.Money = toll - 1;
        Assert.False(Map.PayToll());
        Items.Money = 100;
        Assert.True(Map.PayToll());
        Assert.Equal((100 - toll, true), (Items.Money, Map.IsWayFree));
        Attack(robber);
        Assert.Null(Map.Battle);
        robber.OnDayUpdated();
        Scene.Frame(0);
        Assert.Null(Entities.GetEntityData(robber.ID));
    }

    /// <summary>Else it would be a trade to wait for them there.</summary>
    [Theory]
    [InlineData("bandit", 120)]
    [InlineData("road-fighter", 80)]
    public void NobodyWhoLivesByTheRoadIsRich(string kind, int mostCoins)
    {
        for (int i = 0; i < 5; i++)
        {
            var stranger = Bring(kind);
            Assert.InRange(stranger.GetMoney(), 1, mostCoins);
            foreach (var worn in stranger.Character!.WornItems)
                Assert.InRange(worn.GetPracticalValue(), 1, worn.GetPracticalValue(ignoreDurability: true) / 2);
        }
    }

    /// <summary>Whoever only plays the strong man leaves four alone, however good he is. Who has been struck down lies there for half a day.</summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(4, false)]
    public void BulliesCountHeads(int party, bool attacks)
    {
        Map.DispatchedChrIDList.Clear();
        Map.DispatchedChrIDList.AddRange(People.GetPlayerChrIDList().Take(party));
        var bully = Bring("bully");
        bully.ActiveAttack = true;
        bully.Character!.Imitate(People.GenerateCharacter("zhifei-leader")!);
        Attack(bully);
        Assert.Equal(attacks, Map.Battle is not null);
        bully.Faint(byTrigger: false);
        Assert.Equal(Time.TotalQuarters + TimeModel.QuartersPerDay / 2, bully.TempValues[EntityTempValue.WakeUpTime]);
    }

    /// <summary>Who walks alone isn't spoken to as if he were several.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void RobbersSeeHowManyStandThere(int party, bool areSeveral)
    {
        Map.DispatchedChrIDList.Clear();
        Map.DispatchedChrIDList.AddRange(People.GetPlayerChrIDList().Take(party));
        var thief = Bring("river-thief");
        string said = string.Concat(thief.Info!.Words["AttackText"]!.Map.Select(_ => thief.GetAttackLine()));
        Assert.Equal(areSeveral, said.Contains("你们"));
    }

    /// <summary>One of a pack says so for all, and nobody thinks better of it on the same day. Their equals don't.</summary>
    [Theory]
    [InlineData("wolf", true)]
    [InlineData("fugitive-3", false)]
    public void RoadsAreFreeForMasters(string kind, bool isFree)
    {
        var leader = People.GetLeader()!;
        leader.Imitate(People.GenerateCharacter("zhifei-leader")!);
        Endow(leader, 80);
        leader.Recover(clearInjuryAndPoison: true, refreshEquipment: true);
        var friend = Bring(kind);
        friend.ActiveAttack = true;
        int told = 0;
        EventDispatcher.AddListener(Events.Map.AddMessage, (_, _) => told++);
        Meet(kind);
        Attack(friend);
        Assert.Equal(isFree, Map.Battle is null);
        if (isFree)
            Assert.Equal(1, told);
    }

    /// <summary>Whoever has come for the party's name has practised for it, however many and however good they are.</summary>
    [Theory]
    [InlineData("zhifei-1", 1)]
    [InlineData("zhifei-1", 3)]
    [InlineData("zhifei-5", 3)]
    public void RivalsAreAMatch(string skills, int count)
    {
        People.GetLeader()!.Imitate(People.GenerateCharacter(skills)!);
        People.GetLeader()!.Recover(clearInjuryAndPoison: true, refreshEquipment: false);
        for (int i = 1; i < count; i++)
            Bring("road-rival");
        Meet("road-rival");
        var battle = Map.Battle!;
        Assert.InRange(Rehearsal.Foresee(new(battle.Type, "", battle.Players, [.. battle.Enemies.Select(static id => Entities.GetEntityData(id)!.TargetID)])),
            Prospect.Sure, Prospect.Unlikely);
    }

    /// <summary>Whoever fetches two more people, as good as the first three, has better odds then.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void MoreCompanionsAreOfUse(int seed)
    {
        GameRandom.Seed(seed);
        int[] party = [.. People.GetPlayerChrIDList().Take(5)];
        foreach (int id in party)
        {
            People.GetChrByID(id)!.Imitate(People.GenerateCharacter("zhifei-3")!);
            People.GetChrByID(id)!.Recover(clearInjuryAndPoison: true, refreshEquipment: false);
        }
        CharacterEntity[] rivals = [.. Enumerable.Range(0, 4).Select(static _ => Bring("road-rival"))];
        Assert.InRange(Won(5), Math.Min(1, Won(3) + .1f), 1); // three may be sure of it already

        float Won(int count)
        {
            Rivals.Practise(rivals, [.. party.Take(count)], inEarnest: true);
            return new Rehearsal(new(BattleType.Kill, "", [.. party.Take(count)], [.. rivals.Select(static rival => rival.TargetID)])).Hold(16).Won;
        }
    }

    /// <summary>Masters and the worst of those who are wanted are beyond a beginner, and never become easy for whoever outgrows them.</summary>
    [Theory]
    [InlineData("zhifei-leader", BattleType.Compete, 30, -1, -.6f)]
    [InlineData("zhifei-leader", BattleType.Compete, 500, -.9f, .7f)]
    [InlineData("wanted-nobody", BattleType.Kill, 30, -1, -.6f)]
    [InlineData("wanted-soft-killer", BattleType.Kill, 450, -.9f, .8f)]
    public void GreatNamesStayGreat(string who, BattleType type, int level, float least, float most)
    {
        var leader = People.GetLeader()!;
        leader.Imitate(People.GenerateCharacter("zhifei-5")!);
        leader.TrainAll(level);
        leader.Recover(clearInjuryAndPoison: true, refreshEquipment: false);
        var foe = Entities.GetEntityData(who) as CharacterEntity ?? Bring(who);
        if (type == BattleType.Compete)
            foe.CompetePlayer(leader.ID);
        else
            foe.FightPlayer();
        Assert.InRange(new Rehearsal(new(type, "", [leader.ID], [foe.TargetID])).Hold(8).Lead, least, most);
    }

    /// <summary>The heads of the schools never leave their houses, so whoever wants a bout with one has it there.</summary>
    [Fact]
    public void HeadsFightAtHome()
    {
        var heads = Entities.GetAllEntityDataMap().Values.Where(static one => one.ID.EndsWith("-leader", StringComparison.Ordinal)).ToList();
        Assert.Equal(8, heads.Count);
        Assert.DoesNotContain(heads, static one => Map.GetRegionInfo(one.LocationID, one.RegionID)!.CheckAttributes(RegionAttributes.ForbidCompete));
    }

    /// <summary>Whoever reads his odds, goes home for more practice and comes back finds the same people.</summary>
    [Theory]
    [InlineData("zhifei-leader")]
    [InlineData("wanted-soft-killer")]
    public void OddsHoldForWhoeverComesBack(string who)
    {
        var leader = People.GetLeader()!;
        leader.Imitate(People.GenerateCharacter("zhifei-5")!);
        leader.TrainAll(400);
        var foe = Entities.GetEntityData(who) as CharacterEntity ?? Bring(who);
        foe.CompetePlayer(leader.ID);
        string met = Tell();
        Map.TurnBack();
        Assert.Null(Map.Battle);
        leader.TrainAll(500);
        foe.CompetePlayer(leader.ID);
        Assert.Equal(met, Tell());

        string Tell() => string.Join(' ', foe.Character!.MartialSkills.Values.Select(static skill => $"{skill.ID} {skill.Lvl}"));
    }

    /// <summary>Two of the kind have been beaten. The third has heard of it and lets those pass who are clearly better, and nobody else.</summary>
    [Theory]
    [InlineData("bully", 1, .2f, true)]
    [InlineData("bully", .5f, 1, false)]
    [InlineData("wolf", 1, .2f, true)]
    public void WordGetsRoundAmongThoseWhoBarTheWay(string kind, float ourLife, float theirLife, bool isFeared)
    {
        Map.MoveTo("duanqiao", Map.GetMapInfo("duanqiao")!.StartRegionID);
        TestGame.RunUntil(static () => !Map.IsMoving);
        var leader = People.GetLeader()!;
        for (int beaten = 0; beaten < 3; beaten++)
        {
            TestGame.Live(1);
            var foe = Bring(kind);
            foe.ActiveAttack = true;
            leader.Imitate(foe.Character!);
            foreach (var (one, life) in ((Character, float)[])[(leader, ourLife), (foe.Character!, theirLife)])
            {
                Endow(one, 50);
                one.SetStatRawValue(CharacterPropertyType.HP, (int)(one.GetMaxValue(CharacterPropertyType.HP) * life));
            }
            Attack(foe);
            Assert.Equal(isFeared && beaten == 2, Map.Battle is null);
            if (Map.Battle is not null)
                EndFight(BattleResult.PlayerWin);
        }
    }

    /// <summary>Whoever is still there after a lost fight lets those pass who beat him, unless they are in a bad way themselves.</summary>
    [Theory]
    [InlineData(1, .2f, true)]
    [InlineData(.2f, 1, false)]
    public void WhoHasLostKnowsThePartyAgain(float ourLife, float theirLife, bool isFeared)
    {
        var leader = People.GetLeader()!;
        var robber = Meet("bandit-cook");
        EndFight(BattleResult.PlayerWin);
        robber.Awake(byTrigger: false);
        robber.RemoveTemporaryValue(EntityTempValue.LetsPass);
        leader.Imitate(robber.Character!);
        foreach (var (one, life) in ((Character, float)[])[(leader, ourLife), (robber.Character!, theirLife)])
        {
            Endow(one, 50);
            one.SetStatRawValue(CharacterPropertyType.HP, (int)(one.GetMaxValue(CharacterPropertyType.HP) * life));
        }
        Attack(robber);
        Assert.Equal(isFeared, Map.Battle is null);
    }

    /// <summary>Nobody from above gets down to whoever fell off the cliff.</summary>
    [Theory]
    [InlineData("woods-foot", 1)]
    [InlineData("road-steps", 3)]
    public void WhoCannotBeFollowedGoesAlone(string region, int party)
    {
        Map.MoveTo(Map.GameData.HomeMapID, region);
        TestGame.RunUntil(static () => !Map.IsMoving);
        Map.SetOutWith("yangtangpu", static () => Map.MoveTo("yangtangpu", "woods"));
        Assert.Equal(party, Map.DispatchedChrIDList.Count);
    }

    /// <summary>The way around costs neither blood nor money, but time, also for whoever has stopped the clock.</summary>
    [Fact]
    public void TheWayAroundTakesTime()
    {
        Items.Money = 100;
        var robber = Meet("bully");
        int before = Time.TotalMinutes;
        Map.GoAround();
        Attack(robber);
        Assert.Null(Map.Battle);
        Time.PlayerTimeScale = 0;
        TestGame.RunUntil(() => Time.TotalMinutes > before);
        Assert.InRange(Time.TotalMinutes, before + MapModel.DetourMinutes, before + MapModel.DetourMinutes + 5);
        Assert.Equal(100, Items.Money);
    }

    /// <summary>Two more go with the leader, and they are the weakest of the founders: whoever waits on the roads to the first towns can be beaten.</summary>
    [Theory]
    [InlineData("home")]
    [InlineData("duanqiao")]
    [InlineData("yangtangpu")]
    [InlineData("jiuyi")]
    [InlineData("sankeliu")]
    [InlineData("heishuiwan")]
    [InlineData("shaiguchang")]
    public void NobodyNearHomeIsBeyondThreeBeginners(string near)
    {
        const int firstDays = 10 * TimeModel.QuartersPerDay, draws = 12;
        int[] party = [People.LeaderChrID, .. People.Members.Where(static one => !one.IsLeader)
            .OrderBy(static one => one.GetMaxValue(CharacterPropertyType.HP)).Take(2).Select(static one => one.ID)];
        foreach (var place in Entities.GameData.SpawnInfoMap.Values.Where(static place => place.FirstAfter < firstDays)
            .SelectMany(static place => place.SpawnEntityInfos.Values).Where(place => place.LocationID == near))
        {
            float won = Enumerable.Range(0, draws).Average(_ => new Rehearsal(new(BattleType.Kill, "", party,
                [.. Enumerable.Range(0, place.SpawnCount).Select(_ => Bring(place.OptionalEntityInfoIDList[0]).TargetID)])).Hold(4).Won);
            Assert.True(won > .5f, $"{place.SpawnCount} {place.OptionalEntityInfoIDList[0]}: {won}");
        }
    }

    /// <summary>The founders' first way home has one robber, no more; two fighters who want to be tried come to the ford later.</summary>
    [Fact]
    public void FightersComeToTheFordAfterTheFirstDays()
    {
        Assert.Equal(0, Count("road-fighter"));
        Assert.Equal(1, Count("bully"));
        TestGame.Live(7);
        Assert.Equal(2, Count("road-fighter"));

        static int Count(string kind) => Entities.GetMapEntities("duanqiao").Count(entity => entity.InfoID == kind);
    }

    /// <summary>Others come to a place that was cleared, but no road is ever full of them.</summary>
    [Fact]
    public void RobbersReturnButNeverMoreThanThree()
    {
        Entities.DestructEntityImmediate(Entities.GetMapEntities("duanqiao").Single(static entity => entity.InfoID == "bully"), isDead: true);
        TestGame.Live(9);
        Assert.Contains(Entities.GetMapEntities("duanqiao"), static entity => entity.InfoID == "bully");
        Assert.Equal(3, Bounties.GameData.RovingBanditDistributionInfos.Max(static road =>
            Entities.GetMapEntities(road.LocationID).Count(static entity => Bounties.GameData.RovingBanditIDList.Contains(entity.InfoID))));
    }

    /// <summary>From a fight one runs through a door, if there is one.</summary>
    [Theory]
    [InlineData("xiemaji", true)]
    [InlineData("ship", false)]
    public void NobodyRunsWhereNoWayLeadsOut(string place, bool hasWayOut)
    {
        Map.MoveTo(place, Map.GetMapInfo(place)!.StartRegionID);
        TestGame.RunUntil(static () => !Map.IsMoving);
        Meet("bully");
        Assert.Equal(hasWayOut, road.Battle!.HasWayOut);
    }

    /// <summary>And not past those from whom he runs, however many doors there are.</summary>
    [Fact]
    public void InAMazeOneRunsBackTheWayOneHasCome()
    {
        Map.GenerateDungeon("shadi");
        var room = Map.GetRegions("shadi").First(static one => one.ExitInfoList.Count(static way => way.LocationID == "shadi") > 1);
        string[] doors = [.. room.ExitInfoList.Where(static way => way.LocationID == "shadi").Select(static way => way.RegionID)];
        Assert.Equal(doors, doors.Select(door =>
        {
            Map.MoveTo("shadi", door);
            TestGame.RunUntil(static () => !Map.IsOnItsWay);
            Map.MoveTo("shadi", room.ID, isTransfer: false);
            TestGame.RunUntil(static () => !Map.IsOnItsWay);
            Meet("hired-killer");
            EndFight(BattleResult.PlayerEscape);
            TestGame.RunUntil(static () => !Map.IsOnItsWay);
            return Map.CurRegionID;
        }));
    }

    /// <summary>Whoever has just come home isn't driven out again by it, alone and without those who came with him.</summary>
    [Fact]
    public void AtHomeOneRunsNoFurther()
    {
        Map.MoveTo("duanqiao", "bridge-west");
        TestGame.RunUntil(static () => !Map.IsOnItsWay);
        Map.MoveTo(Map.GameData.HomeMapID, "road-fork", isTransfer: false);
        TestGame.RunUntil(static () => !Map.IsOnItsWay);
        Meet("hired-killer");
        EndFight(BattleResult.PlayerEscape);
        TestGame.RunUntil(static () => !Map.IsOnItsWay);
        Assert.Equal((false, Map.GameData.HomeMapID), (Map.IsTraveling, Map.CurMapID));
    }

    /// <summary>However a fight ends, they have had enough for today, and the party remembers where it was going.</summary>
    [Theory]
    [InlineData(BattleResult.PlayerWin)]
    [InlineData(BattleResult.PlayerLose)]
    [InlineData(BattleResult.PlayerEscape)]
    public void TheJourneyGoesOnAfterAFight(BattleResult result)
    {
        Map.MoveTo("duanqiao", Map.GetMapInfo("duanqiao")!.StartRegionID);
        TestGame.RunUntil(static () => !Map.IsMoving);
        Map.StartNavigation(Map.GameData.HomeMapID, Map.GetMapInfo(Map.GameData.HomeMapID)!.StartRegionID);
        var robber = Meet("bully");
        EndFight(result);
        Attack(robber);
        Assert.Null(Map.Battle);
        TestGame.Live(1);
        Assert.Equal(Map.GameData.HomeMapID, Map.CurMapID);
    }

    /// <summary>Who has been sent after the party doesn't wait where it has run from.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void HiredKnivesGoWhenThePartyHasRun(bool isHired)
    {
        var knife = Meet("hired-killer");
        if (isHired)
            knife.SetTemporaryValue(EntityTempValue.HiredBy, Bring("town-0").TargetID);
        EndFight(BattleResult.PlayerEscape);
        Scene.Frame(0);
        Assert.Equal(isHired, knife.IsGone);
    }

    /// <summary>Robbers take twice what they have asked for and leave the life, wolves only the life, and from others one doesn't wake up.</summary>
    [Theory]
    [InlineData("bully", true, 60)]
    [InlineData("wolf", true, 100)]
    [InlineData("hired-killer", false, 100)]
    public void WhatADefeatCosts(string kind, bool isSpared, int left)
    {
        Items.Money = 100;
        Meet(kind);
        Assert.Equal(isSpared, Map.Battle!.NoDeath);
        if (!isSpared)
            return;
        EndFight(BattleResult.PlayerLose);
        Assert.Equal((left, null), (Items.Money, Map.Battle));
    }

    /// <summary>
    /// A fight is about a day's earnings, a defeat about two, and nobody loses more than half of what he has. What is lent was never earned.
    /// </summary>
    [Theory]
    [InlineData("bandit", BattleResult.PlayerWin, 10_000, 1000)]
    [InlineData("bandit", BattleResult.PlayerLose, 10_000, -2000)]
    [InlineData("bandit", BattleResult.PlayerLose, 3000, -1500)]
    [InlineData("road-scholar", BattleResult.PlayerWin, 10_000, 1000)]
    [InlineData("road-scholar", BattleResult.PlayerLose, 10_000, -2000)]
    [InlineData("wolf", BattleResult.PlayerLose, 10_000, 0)]
    [InlineData("wolf", BattleResult.PlayerWin, 10_000, 0)]
    public void AFightIsAboutADay(string kind, BattleResult result, int purse, int gain)
    {
        Items.AddMoney(1000 * TimeModel.DaysPerYear, showMsg: false);
        Calls.Expect(("BorrowMoney(100000)", "nothing"));
        TestGame.SetTime((TimeModel.DaysPerSeason + .5) * 86_400);
        Items.Money = purse;
        Meet(kind);
        EndFight(result);
        Assert.Equal(purse + gain, Items.Money, 5f);
    }

    /// <summary>
    /// Who was beaten by the road stands there again after some weeks, the same as he was, and wants nothing but to fight. Beaten again he stays
    /// away.
    /// </summary>
    [Fact]
    public void TheBeatenComeBackOnce()
    {
        Map.MoveTo("duanqiao", "bridge");
        TestGame.RunUntil(static () => !Map.IsMoving);
        var robber = Meet("bandit");
        var (name, skills) = (robber.GetName(), robber.Character!.MartialSkills.Keys.ToArray());
        EndFight(BattleResult.PlayerWin);
        robber.Awake(byTrigger: false);
        Assert.Equal((EntityState.Hide, false), (robber.State, robber.IsGone));

        Map.MoveTo("linjiang", "inn");
        TestGame.RunUntil(static () => !Map.IsMoving);
        Assert.InRange(robber.TempValues[EntityTempValue.ReturnTime] - Time.TotalQuarters, 31 * TimeModel.QuartersPerDay, 35 * TimeModel.QuartersPerDay);
        robber.SetTemporaryValue(EntityTempValue.ReturnTime, Time.TotalQuarters);
        robber.RemoveTemporaryValue(EntityTempValue.LetsPass);
        TestGame.Live(1);
        Assert.Equal((EntityState.Normal, "duanqiao", "bridge", name), (robber.State, robber.LocationID, robber.RegionID, robber.GetName()));

        Map.MoveTo("duanqiao", "bridge");
        TestGame.RunUntil(static () => !Map.IsMoving);
        Attack(robber);
        Assert.Contains(robber.ID, Map.Battle!.Enemies);
        Assert.Equal(0, Map.Toll);
        Assert.Equal(skills, robber.Character.MartialSkills.Keys);
        EndFight(BattleResult.PlayerWin);
        robber.Awake(byTrigger: false);
        Scene.Frame(0);
        Assert.True(robber.IsGone);
    }

    /// <summary>Who fights for a name loses half of what he can win, and twice the toll that he hasn't paid.</summary>
    [Theory]
    [InlineData("road-scholar", BattleResult.PlayerWin, 0, 10, 1)]
    [InlineData("road-scholar", BattleResult.PlayerLose, 0, -5, 0)]
    [InlineData("road-boatman", BattleResult.PlayerWin, 50, 10, 1)]
    [InlineData("road-boatman", BattleResult.PlayerLose, -100, -5, 0)]
    public void WhatANameIsWorth(string kind, BattleResult result, int money, int renown, int gifts)
    {
        Items.Money = 1000;
        OwnSchool.ChangePrestige(100, showMsg: false);
        int known = OwnSchool.GetPrestige(), carried = CountPages();
        Meet(kind);
        int heads = result == BattleResult.PlayerLose ? Map.Battle!.Players.Count : 1;
        EndFight(result);
        Assert.Equal((1000 + heads * money, known + renown, carried + gifts), (Items.Money, OwnSchool.GetPrestige(), CountPages()));

        static int CountPages() => Items.GetThings(inBackpack: true).ToArray().Sum(static thing => thing.Info!.SubType == ItemKind.Page ? thing.Amount : 0);
    }

    /// <summary>All of them step forward against three, some against one, and the robber who sits by the same road waits until it is over.</summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(3, 5)]
    public void HowManyComeForAName(int party, int rivals)
    {
        Map.DispatchedChrIDList.Clear();
        Map.DispatchedChrIDList.AddRange(People.GetPlayerChrIDList().Take(party));
        var all = Enumerable.Range(0, 5).Select(static _ => Bring("road-boatman")).Append(Bring("bully")).ToList();
        all.ForEach(static one => one.ActiveAttack = true);
        all.ForEach(static one => one.MeetPlayer());
        Scene.Frame(0);
        Assert.Equal(Enumerable.Repeat("road-boatman", rivals), Map.Battle!.Enemies.Select(static id => Entities.GetEntityData(id)!.InfoID));
    }

    /// <summary>Constables lock up whoever loses to them, and who gets away from anybody stands elsewhere.</summary>
    [Theory]
    [InlineData("constable", BattleResult.PlayerLose, true)]
    [InlineData("bully", BattleResult.PlayerLose, false)]
    [InlineData("bully", BattleResult.PlayerEscape, false)]
    public void WhereAFightLeads(string kind, BattleResult result, bool isLockedUp)
    {
        Map.MoveTo("duanqiao", "bridge-west");
        TestGame.RunUntil(static () => !Map.IsMoving);
        Meet(kind);
        EndFight(result);
        TestGame.RunUntil(static () => !Map.IsOnItsWay);
        Assert.Equal((isLockedUp, result == BattleResult.PlayerLose && !isLockedUp), (Crimes.IsInPrison, Map.CurRegionID == "bridge-west"));
    }

    /// <summary>Beaten robbers pay together what they have asked of one, however much they have, and not a coin more.</summary>
    [Fact]
    public void TheBeatenPay()
    {
        Items.Money = 0;
        CharacterEntity[] robbers = [Meet("bully"), Bring("bully")];
        Map.Battle!.Enemies.Add(robbers[1].ID);
        foreach (var robber in robbers)
            robber.AddMoney(500);
        int had = robbers.Sum(static robber => robber.GetMoney());
        EndFight(BattleResult.PlayerWin);
        Assert.Equal((20, had - 20), (Items.Money, robbers.Sum(static robber => robber.GetMoney())));
    }

    /// <summary>Wanted people don't faint, and one bout a day is enough for anybody.</summary>
    [Fact]
    public void WhatAFightLeavesBehind() => Rulebook.Hold(
        ("who never faints dies", EntityState.Dead, () =>
        {
            var wanted = Meet("wanted-umbrella");
            EndFight(BattleResult.PlayerWin);
            return wanted.State;
        }),
        ("one bout a day is enough", 1, () =>
        {
            var other = Bring("town-2");
            other.CompetePlayer(People.LeaderChrID);
            Scene.Frame(0);
            EndFight(BattleResult.PlayerLose);
            return other.TempValues.GetValueOrDefault(EntityTempValue.CompeteFlag);
        }));

    /// <summary>Nobody is held who turns on his heel.</summary>
    [Fact]
    public void OneCanTurnBack()
    {
        Map.MoveTo("duanqiao", "bridge-west");
        TestGame.RunUntil(static () => !Map.IsMoving);
        var way = Map.GetCurRegionInfo()!.ExitInfoList.First(static exit => exit.LocationID == Map.CurMapID && exit.IsAlwaysOpen);
        Map.MoveTo(way.Direction);
        TestGame.RunUntil(static () => !Map.IsMoving);
        Meet("bully");
        Assert.True(Map.CanTurnBack);
        Map.TurnBack();
        Assert.Equal(("bridge-west", null), (Map.CurRegionID, Map.Battle));
    }

    /// <summary>Whoever has said yes to a guest and then reads his odds may think again, and the story hears that he has given up.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABoutCanBeGivenUpBeforeItBegins(bool isBinding)
    {
        var guest = Bring("disciple");
        Map.SetBattle(new() { Type = BattleType.Compete, BattleID = "guest", Players = [People.LeaderChrID], Enemies = [guest.ID], NoEscape = isBinding });
        Scene.Frame(0);
        Map.Yield();
        Scene.Frame(0);
        Assert.Equal(isBinding, Map.Battle is not null);
        if (!isBinding)
            Assert.Equal(BattleResult.PlayerSurrender, Fight.Result);
    }

    /// <summary>A story that takes the party away ends the fight that was before it.</summary>
    [Fact]
    public void NobodyFollowsWhoIsCarriedOff()
    {
        Meet("bully");
        Map.MoveTo("wushi", "mouth");
        TestGame.RunUntil(static () => Map.CurMapID == "wushi");
        Assert.Null(Map.Battle);
    }

    /// <summary>The leader comes home so tired that he goes to bed before he has stopped walking, or with half of the hill before him.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void InTheMorningHeIsWhereHeWasGoing(bool isBelowTheHill)
    {
        const string bed = "well";
        string home = Map.GameData.HomeMapID, door = Map.GameData.HomeExitRegionID;
        Map.MoveTo(home, isBelowTheHill ? "road-fork" : door, isTransfer: false);
        if (isBelowTheHill)
            Map.StartNavigation(home, door);
        Map.TurnIn(bed);
        TestGame.RunUntil(static () => !Map.IsOnItsWay);
        Assert.Equal(bed, Map.CurRegionID);
        Map.GetUp();
        TestGame.RunUntil(static () => !Map.IsOnItsWay);
        Assert.Equal(door, Map.CurRegionID);
    }

    /// <summary>Also those who would kill outside.</summary>
    [Fact]
    public void WhoLosesInAMazeWakesAtItsDoor()
    {
        Items.Money = 100;
        Map.GenerateDungeon("shadi");
        Map.MoveTo("shadi", Map.GetRandomDungeonRegion("shadi", TileType.Room2)!);
        TestGame.RunUntil(static () => !Map.IsMoving);
        Meet("hired-killer");
        EndFight(BattleResult.PlayerLose);
        Assert.Equal(("shajing", "inn", 50), (Map.CurMapID, Map.CurRegionID, Items.Money));
    }

    /// <summary>With an empty basket the party eats what a town or a school cooks, as far as its coins go. Porridge costs nothing.</summary>
    [Theory]
    [InlineData("linjiang", 100, 3)]
    [InlineData("linjiang", 5, 1)]
    [InlineData("linjiang", 0, 0)]
    [InlineData("chizhen", 100, 3)]
    [InlineData("zhoushan", 0, 3)]
    [InlineData("duanqiao", 100, 0)]
    public void KitchensFeedWhoCanPay(string place, int coins, int fed)
    {
        Map.SetOutWith(place, () => Map.MoveTo(place, Map.GetMapInfo(place)!.StartRegionID));
        Items.Money = coins;
        foreach (var member in Party())
            member.GetStat(CharacterPropertyType.Hunger)!.SetCurrentRawValue(20_000);
        int now = Time.TotalMinutes;
        TestGame.RunUntil(() => Time.TotalMinutes > now + 1);
        Assert.Equal(fed, Party().Count(static member => member.GetCurrentValue(CharacterPropertyType.Hunger) > 30_000));

        static IEnumerable<Character> Party() => Map.DispatchedChrIDList.Select(static id => People.GetChrByID(id)!);
    }

    /// <summary>Whoever walks on eats before he starves, whatever there is in the bags.</summary>
    [Theory]
    [InlineData("food-travel")]
    [InlineData("gift-cake")]
    public void NobodyStarvesBesideFood(string thing)
    {
        Map.SetOutWith("duanqiao", static () => Map.MoveTo("duanqiao", "riverbank"));
        TestGame.RunUntil(static () => !Map.IsMoving);
        Items.CreateItemInBackpack(thing, 20, 0, showMsg: false);
        int almost = People.GetConstantValue(PlayerConstantProperty.HungerUseUpThreshold) + 1000;
        foreach (var member in Map.Party)
            member.SetStatRawValue(CharacterPropertyType.Hunger, almost);
        Map.MoveTo("duanqiao", "bridge-west");
        int end = Time.TotalMinutes + 30;
        TestGame.RunUntil(() => Time.TotalMinutes > end || Map.Party.Any(static member => member.IsHungry));
        Assert.DoesNotContain(Map.Party, static member => member.IsHungry);
    }

    /// <summary>Supper lasts until morning: whoever sleeps outside doesn't get up to eat, and one line tells of all that was eaten.</summary>
    [Fact]
    public void NobodyEatsAtMidnight()
    {
        Map.SetOutWith("linjiang", static () => Map.MoveTo("linjiang", "inn"));
        Items.Money = 1000;
        WaitUntil(20);
        foreach (var member in Map.Party)
            member.SetStatRawValue(CharacterPropertyType.Hunger, 30_000);
        var paid = new List<string>();
        EventDispatcher.AddListener(Events.Record.AddRecord, (_, _, text) =>
        {
            if (text.EndsWith("文。", StringComparison.Ordinal))
                paid.Add(text);
        });
        WaitUntil(22);
        Assert.Single(paid);
        WaitUntil(4);
        Assert.Single(paid);
        Assert.DoesNotContain(Map.Party, static member => member.IsHungry);
    }

    /// <summary>Who has walked until late has his supper then, with all the others, and sleeps until morning.</summary>
    [Fact]
    public void ALateSupperIsOneForAll()
    {
        Items.CreateItemInBackpack("food-travel", 20, 0, showMsg: false);
        Map.SetOutWith("duanqiao", static () => Map.MoveTo("duanqiao", "riverbank"));
        WaitUntil(22);
        int hunger = People.GetConstantValue(PlayerConstantProperty.HungerUseUpThreshold);
        foreach (var member in Map.Party)
            member.SetStatRawValue(CharacterPropertyType.Hunger, hunger += 10_000);
        People.GetLeader()!.SetStatRawValue(CharacterPropertyType.Hunger, 5_000);
        string dish = Items.ItemInfoMap["food-travel"].GetName();
        int meals = 0;
        EventDispatcher.AddListener(Events.Record.AddRecord, (_, _, text) => meals += text.Contains(dish, StringComparison.Ordinal) ? 1 : 0);
        WaitUntil(4);
        Assert.Equal(1, meals);
        Assert.DoesNotContain(Map.Party, static member => member.IsHungry);
    }

    /// <summary>Whoever leaves hungry in the evening and is told that he has enough with him wakes up outside as one who has.</summary>
    [Fact]
    public void WhatIsPackedLastsForTheWay()
    {
        Items.CreateItemInInventory("food-travel", 200, 0, showLog: false);
        WaitUntil(20);
        foreach (int id in Road.Party)
            People.GetChrByID(id)!.SetStatRawValue(CharacterPropertyType.Hunger, 15_000);
        var provisions = new Provisions(Road.Party, "duanqiao");
        provisions.Pack();
        Assert.True(provisions.AreEnough);
        Map.SetOutWith("duanqiao", static () => Map.MoveTo("duanqiao", "riverbank"));
        WaitUntil(4);
        Assert.DoesNotContain(Map.Party, static member => member.IsHungry);
    }

    /// <summary>What was told of after a fight doesn't end in silence, and a whole party speaks of it once.</summary>
    [Fact]
    public void TheLastWoundToHealIsTold()
    {
        Map.SetOutWith("duanqiao", static () => Map.MoveTo("duanqiao", "riverbank"));
        foreach (var member in Map.Party)
            member.AddInjury("bruise", 1 + member.ID % 2 * 500);
        string[] words = Texts.GetText("Travel.Healed").Split('\n');
        int told = 0;
        EventDispatcher.AddListener(Events.Record.AddRecord, (_, _, text) => told += words.Any(text.Contains) ? 1 : 0);
        int end = Time.TotalMinutes + 120;
        TestGame.RunUntil(() => Time.TotalMinutes > end);
        Assert.Equal((1, 0), (told, Map.Party.Sum(static member => member.InjuryMap.Count)));
    }

    static void WaitUntil(int hour)
    {
        int pace = Time.PlayerTimeScale;
        TestGame.LiveUntil(() => Time.GameDateTime.Hours == hour, days: 1);
        Time.PlayerTimeScale = pace;
    }

    /// <summary>What is gone from the bags has been eaten by somebody: one line tells of a whole meal.</summary>
    [Fact]
    public void WhatIsEatenOnTheWayIsTold()
    {
        Items.CreateItemInBackpack("food-travel", 5, 0, showMsg: false);
        Map.SetOutWith("duanqiao", static () => Map.MoveTo("duanqiao", "riverbank"));
        foreach (var member in Map.Party)
            member.SetStatRawValue(CharacterPropertyType.Hunger, 20_000);
        string dish = Items.ItemInfoMap["food-travel"].GetName();
        var told = new List<string>();
        EventDispatcher.AddListener(Events.Record.AddRecord, (_, _, text) =>
        {
            if (text.Contains(dish, StringComparison.Ordinal))
                told.Add(text);
        });
        int now = Time.TotalMinutes;
        TestGame.RunUntil(() => Time.TotalMinutes > now + 120);
        Assert.Contains(Items.GetItemNameWithUnitByInfo(Items.ItemInfoMap["food-travel"], 5 - Items.GetBackpackItemAmount("food-travel")),
            Assert.Single(told));
    }

    /// <summary>What the party carries for somebody is eaten last, by whoever can't go on, and he says so.</summary>
    [Theory]
    [InlineData(20_000, 3, false)]
    [InlineData(0, 0, true)]
    public void WhatIsMeantForOthersIsEatenLast(int hunger, int left, bool isTold)
    {
        const string bun = "food-bun";
        Items.CreateItemInBackpack(bun, 5, 0, showMsg: false);
        var errand = Errands.GenerateQuestData("cold-hands")!;
        errand.QuestItemDataList[0] = new(bun, 3);
        Errands.Trace(errand, on: true);
        Map.SetOutWith("duanqiao", static () => Map.MoveTo("duanqiao", "riverbank"));
        var told = new List<string>();
        EventDispatcher.AddListener(Events.Record.AddRecord, (_, _, text) => told.Add(text));
        int end = Time.TotalMinutes + 120;
        TestGame.RunUntil(() =>
        {
            foreach (var member in Map.Party)
                member.SetStatRawValue(CharacterPropertyType.Hunger, hunger);
            return Time.TotalMinutes > end;
        });
        Assert.Equal(left, Items.GetBackpackItemAmount(bun));
        Assert.Equal(isTold, told.Exists(static text => text.Contains("说好带给人的", StringComparison.Ordinal)));
    }

    /// <summary>Whoever is worn out nods off and wakes, and is as tired as before: he says so once, until he has slept.</summary>
    [Fact]
    public void TheTiredComplainOnce()
    {
        Map.SetOutWith("duanqiao", static () => Map.MoveTo("duanqiao", "riverbank"));
        TestGame.RunUntil(static () => !Map.IsMoving);
        var leader = People.GetLeader()!;
        int told = 0;
        EventDispatcher.AddListener(Events.Record.AddRecord, (_, _, text) => told += text.StartsWith('你') ? 1 : 0);
        foreach (int stamina in (ReadOnlySpan<int>)[10_000, -100, 200, -200, 30_000, -39_000])
            leader.ChangeStatRawValue(CharacterPropertyType.Stamina, stamina == 10_000
                ? stamina - leader.GetCurrentValue(CharacterPropertyType.Stamina) : stamina);
        Assert.Equal(2, told);
    }

    /// <summary>Who comes along has to know the leader and to think him no worse than himself; whoever declines says which it is.</summary>
    [Theory]
    [InlineData(49_999, "town-1", "Companion.Stranger")]
    [InlineData(50_000, "zhifei-leader", "Companion.IsStronger")]
    [InlineData(50_000, "town-1", "Companion.Agrees")]
    public void WhoDeclinesSaysWhy(int liking, string skills, string answer)
    {
        Map.MoveTo("linjiang", "inn");
        TestGame.RunUntil(static () => !Map.IsMoving);
        var asked = Bring("town-1");
        var leader = People.GetLeader()!;
        asked.Character!.Imitate(People.GenerateCharacter(skills)!);
        Ties.GetSocialData(asked.TargetID).GetOrAddRelation(leader.ID).Impression = liking;
        Map.InteractingEntity = asked;
        Interactions.GeneralInteraction(GeneralInteractionType.InviteMate);
        string you = ScriptTexts.GetRespect(asked.Character, leader);
        Assert.Contains(Texts.GetLines(answer), line =>
            Records.Keeps(Texts.Format(line, asked.GetName(), you, Texts.GetSelfPoliteAppellation(asked.Character.Addressed))));
        Assert.Equal(answer == "Companion.Agrees", Entities.IsMate(asked.TargetID));
    }

    /// <summary>Robbers who have come for the fish say so, and nobody fights; on other days they do.</summary>
    [Theory]
    [InlineData(20, false)]
    [InlineData(26, true)]
    public void RobbersCelebrateToo(int day, bool fights)
    {
        TestGame.SetTime((day * 24L + 20) * 3600);
        Map.MoveTo("duanqiao", "riverbank");
        TestGame.RunUntil(static () => !Map.IsMoving);
        string name = Meet("bully").GetName();
        Assert.Equal(fights, Map.Battle is not null);
        // The leader walks alone.
        Assert.NotEqual(fights, Texts.GetLines("Robber.Celebrates").Any(line => Records.Keeps(Texts.Format(line, name).Replace("你们", "你"))));
    }

    /// <summary>
    /// Where the road leads through home and on, nobody goes to bed, and nobody there asks for the leader; whoever stops there has come
    /// home.
    /// </summary>
    [Fact]
    public void APartyPassesThroughHomeTogether()
    {
        Go("xiemaji", isOnTheWay: false);
        Assert.Equal(Road.Party, Map.DispatchedChrIDList);
        Map.StartNavigation("linjiang", Map.GetMapInfo("linjiang")!.StartRegionID);
        Go(Map.GameData.HomeMapID, isOnTheWay: true);
        Assert.Equal(Road.Party, Map.DispatchedChrIDList);
        Assert.True(Map.IsTraveling);
        Map.StopNavigation();
        Assert.False(Map.IsTraveling);
        Assert.Equal([People.LeaderChrID], Map.DispatchedChrIDList);
        Assert.DoesNotContain(Road.Party, static id => People.GetChrByID(id)!.Work!.Dispatch == DispatchType.Travel);

        void Go(string place, bool isOnTheWay)
        {
            Map.SetOutWith(place, () => Map.MoveTo(place, Map.GetMapInfo(place)!.StartRegionID, stopNavigation: !isOnTheWay));
            if (!isOnTheWay)
                TestGame.RunUntil(() => !Map.IsMoving);
        }
    }

    /// <summary>Schools have rules for guests, not for whoever only walks through.</summary>
    [Theory]
    [InlineData("lujia", -2)]
    [InlineData("manshan", 0)]
    public void SchoolsExpectManners(string goal, int change)
    {
        Map.MoveTo("sankeliu", Map.GetMapInfo("sankeliu")!.StartRegionID);
        TestGame.RunUntil(() => !Map.IsMoving);
        int before = OwnSchool.GetAllianceRelation("lu");
        Map.StartNavigation(goal, Map.GetMapInfo(goal)!.StartRegionID);
        TestGame.RunUntil(() => Map.CurMapID == goal && !Map.IsMoving);
        Assert.Equal(before + change, OwnSchool.GetAllianceRelation("lu"));
    }

    /// <summary>A school stops at its own gate whom it takes for an enemy, and nowhere else; there is no way around.</summary>
    [Theory]
    [InlineData("zhifei", -50, true)]
    [InlineData("zhifei", -49, false)]
    [InlineData("linjiang", -50, false)]
    public void ASchoolKeepsItsEnemiesOut(string place, int relation, bool isStopped)
    {
        OwnSchool.ChangeAllianceRelationValue("zhifei", relation, ValueAlterMode.Set, showMsg: false);
        Map.MoveTo(place, Map.GetMapInfo(place)!.StartRegionID);
        TestGame.RunUntil(static () => !Map.IsMoving);
        Attack(Bring("zhifei-2"));
        Assert.Equal(isStopped, Map.Battle is not null);
        Assert.False(Map.CanGoAround);
    }

    /// <summary>Thieves help themselves out of the party's bags, but nobody goes home because the key has been stolen.</summary>
    [Theory]
    [InlineData("mushroom", true)]
    [InlineData("tower-key", false)]
    public void ThievesDontReachTheBottomOfTheBags(string thing, bool isInReach)
    {
        var thief = MeetThief(thing, 1);
        for (int i = 0; i < 20 && !HasReachedIn(); i++)
            Thinkers.Plan(thief, "Stole").Tick();
        Assert.Equal(isInReach, HasReachedIn());

        static bool HasReachedIn() => Map.Party.Any(static member =>
            Ties.GetSocialData(member.ID).Records.Exists(static memory => memory.Text is Memories.WasStolenFrom or Memories.CaughtThief));
    }

    /// <summary>Whom the party catches at its own bags the player hears of at once. Who has caught him remembers it, and not twice.</summary>
    [Fact]
    public void ACaughtThiefIsHeardOf()
    {
        var thief = MeetThief("mushroom", 100);
        var told = new List<string>();
        EventDispatcher.AddListener(Events.Record.AddFloatText, told.Add);
        TestGame.Repeat(() => Thinkers.Plan(thief, "Stole").Tick(), static () => FindCatcher() is not null);
        Assert.Contains(Texts.FormatTextID("Lives.CatchesThief", FindCatcher()!.Name, thief.AIChr.Name), told);
        string caught = Texts.FormatTextID("Lives.CatchesThief", "", thief.AIChr.Name);
        Assert.DoesNotContain(Ties.TellLife(FindCatcher()!), memory => memory.Text.Contains(caught, StringComparison.Ordinal));

        static Character? FindCatcher() => Map.Party.FirstOrDefault(static member =>
            Ties.GetSocialData(member.ID).Records.Exists(static memory => memory.Text == Memories.CaughtThief));
    }

    /// <summary>In a town, where the party has nothing else in its bags.</summary>
    static Mind MeetThief(string thing, int amount)
    {
        Map.SetOutWith("xiemaji", static () => Map.MoveTo("xiemaji", Map.GetMapInfo("xiemaji")!.StartRegionID));
        TestGame.RunUntil(static () => !Map.IsMoving);
        var bags = Items.GetThings(inBackpack: true);
        foreach (var item in bags)
            Items.ConsumeStack(item.ID, item.Amount);
        Items.CreateItemInBackpack(thing, amount, 0, showMsg: false);
        var thief = Thinkers.Settle("town-0");
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, thief.AIEntity);
        return thief;
    }

    /// <summary>Whoever was beaten comes to and moves on. Only who is still there hears of it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheBeatenLeaveUnheard(bool isThere)
    {
        var robber = Meet("bully");
        EndFight(BattleResult.PlayerWin);
        if (!isThere)
        {
            Map.MoveTo("linjiang", Map.GetMapInfo("linjiang")!.StartRegionID);
            TestGame.RunUntil(static () => !Map.IsMoving);
        }
        robber.Awake(byTrigger: false);
        Assert.Equal(isThere, Records.Lines.Any(line => line.Text == robber.GetName() + "走了。"));
    }

    /// <summary>Whoever comes and goes on in the same moment has met nobody.</summary>
    [Fact]
    public void NobodyAttacksInPassing()
    {
        var robber = Bring("bully");
        robber.ActiveAttack = true;
        Map.MoveEntity("linjiang", "market", robber);
        Scene.Frame(0);
        Assert.Null(Map.Battle);
    }

    /// <summary>Who was beaten yesterday and leaves when he comes to doesn't fall upon the party on his way.</summary>
    [Fact]
    public void NobodyAttacksWhileHeLeaves()
    {
        var robber = Meet("bully");
        EndFight(BattleResult.PlayerWin);
        road.Battle = null;
        robber.OnDayUpdated();
        TestGame.Live(1);
        Assert.Null(Entities.GetEntityData(robber.ID));
        Assert.Null(road.Battle);
    }

    /// <summary>Whoever has just won may have the next before him at once, but not as long as he fights.</summary>
    [Fact]
    public void AStoryAnswersAFightWithAnother()
    {
        var robber = Meet("bully");
        bool Again() => Map.SetBattle(new() { BattleID = "again", Players = [People.LeaderChrID], Enemies = [robber.ID] });
        Assert.False(Again());
        road.Battle = road.Battle! with { Ended = _ => Assert.True(Again()) };
        EndFight(BattleResult.PlayerWin);
    }

    /// <summary>A beaten robber who comes to and goes his way is seen by a party that is still there, not by one that has gone on.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyWhoIsThereSeesSomebodyGo(bool isThere)
    {
        var robber = Meet("bully");
        EndFight(BattleResult.PlayerWin);
        if (!isThere)
            Map.MoveEntity("linjiang", Map.GetMapInfo("linjiang")!.StartRegionID, robber);
        int told = 0;
        EventDispatcher.AddListener(Events.Map.AddMessage, (_, _) => told++);
        robber.Awake(byTrigger: false);
        Assert.Equal(isThere, told > 0);
    }

    /// <summary>Whoever is back a moment after he was seen off is told to be: else he would stand there and be thought gone.</summary>
    [Fact]
    public void WhoeverWasSeenOffIsSeenComingBack()
    {
        Map.MoveTo("linjiang", "inn");
        TestGame.RunUntil(static () => Map.IsPlayerPosition("linjiang", "inn") && !Map.IsTeleporting);
        var friend = Bring("town-0");
        friend.ChangeImpressionOfLeader(10_000, ignoreFactor: true);
        Pass(minutes: 70);
        int told = 0;
        EventDispatcher.AddListener(Events.Map.AddMessage, (_, _) => told++);
        friend.MoveTo(-1, "linjiang", "market", executeMeetPlayer: false);
        Assert.Equal(1, told);
        Pass(minutes: 10);
        friend.MoveTo(-1, "linjiang", "inn", executeMeetPlayer: false);
        Assert.Equal(2, told);

        static void Pass(int minutes) => TestGame.SetTime((Time.TotalMinutes + minutes) * 60.0);
    }

    /// <summary>Only the ambitious take a friendly bout to heart, on both sides.</summary>
    [Theory]
    [InlineData("competitive", BattleResult.PlayerWin, "compete-win", "compete-lose")]
    [InlineData("competitive", BattleResult.PlayerLose, "compete-lose", "compete-win")]
    [InlineData("jealous", BattleResult.PlayerWin, null, null)]
    public void WhatABoutLeaves(string trait, BattleResult result, string? ours, string? theirs)
    {
        var leader = People.GetLeader()!;
        var stranger = Bring("town-0");
        foreach (var person in (Character[])[leader, stranger.Character!])
        {
            person.Characteristics.Clear();
            person.Characteristics.Add(trait);
        }
        stranger.CompetePlayer(leader.ID);
        Scene.Frame(0);
        EndFight(result);
        Assert.Equal((ours, theirs), (Left(leader), Left(stranger.Character!)));

        static string? Left(Character person) => new[] { "compete-win", "compete-lose" }.FirstOrDefault(person.HaveModifier);
    }

    /// <summary>A bout brings people together if it isn't given up, but the jealous don't like who has beaten them any better.</summary>
    [Theory]
    [InlineData("competitive", BattleResult.PlayerSurrender, false)]
    [InlineData("jealous", BattleResult.PlayerWin, false)]
    [InlineData("jealous", BattleResult.PlayerLose, true)]
    [InlineData("competitive", BattleResult.PlayerWin, true)]
    public void TheJealousBegrudgeAVictory(string trait, BattleResult result, bool likesIt)
    {
        var stranger = Bring("town-0");
        stranger.Character!.Characteristics.Clear();
        stranger.Character.Characteristics.Add(trait);
        int before = stranger.LikingForLeader;
        stranger.CompetePlayer(People.LeaderChrID);
        Scene.Frame(0);
        EndFight(result);
        Assert.Equal(likesIt, stranger.LikingForLeader > before);
    }

    /// <summary>Whoever has beaten the leader before, and is beaten now, says so.</summary>
    [Fact]
    public void TheBeatenRemembersHowItWasLastTime()
    {
        var stranger = Bring("town-0");
        Spar(BattleResult.PlayerWin);
        Assert.False(Records.Keeps("上回"));
        Spar(BattleResult.PlayerLose);
        Assert.False(Records.Keeps("上回"));
        TestGame.SetTime(Time.NowGame + 86_400);
        Spar(BattleResult.PlayerWin);
        Assert.True(Records.Keeps("上回"));

        void Spar(BattleResult result)
        {
            stranger.CompetePlayer(People.LeaderChrID);
            Scene.Frame(0);
            EndFight(result);
        }
    }

    /// <summary>The same bout is more fun to some than to others.</summary>
    [Fact]
    public void SomeLikeABoutMoreThanOthers()
    {
        int[] liking = [Spar("peaceful"), Spar("carefree"), Spar("itchy-fists")];
        Assert.True(0 < liking[0] && liking[0] < liking[1] && liking[1] < liking[2], string.Join(' ', liking));

        int Spar(string trait)
        {
            var stranger = Bring("town-0");
            stranger.Character!.Characteristics.Clear();
            stranger.Character.Characteristics.Add(trait);
            stranger.CompetePlayer(People.LeaderChrID);
            Scene.Frame(0);
            EndFight(BattleResult.PlayerWin);
            return stranger.LikingForLeader;
        }
    }

    /// <summary>A townsman who was wronged thinks better of it day by day, unless he writes down such things.</summary>
    [Theory]
    [InlineData("grudge-bearer", 50)]
    [InlineData("competitive", 25)]
    public void SomeNeverForgive(string trait, int left)
    {
        var stranger = Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>()
            .First(static who => who is { HaveAI: false, Character.IsHuman: true } && who.Character.Alliance == Alliances.GameData.CivilianID);
        stranger.Character!.Characteristics.Clear();
        stranger.Character.Characteristics.Add(trait);
        Ties.ChangeHatred(stranger.TargetID, People.LeaderChrID, 50);
        stranger.OnDayUpdated();
        Assert.Equal(left, Ties.GetSocialData(stranger.TargetID).GetHatred(People.LeaderChrID));
    }

    /// <summary>
    /// Who closes the game while he reads how a fight ended has it behind him, with all that came of it. Only a lost game stands before it
    /// again, and nothing has come of that.
    /// </summary>
    [Theory]
    [InlineData(BattleResult.PlayerWin, true)]
    [InlineData(BattleResult.PlayerLose, false)]
    public void AFightThatWasToldIsNotFoughtAgain(BattleResult result, bool isOver)
    {
        string killer = Meet("hired-killer").ID;
        People.GetLeader()!.Potential = 0;
        Fight.EnterBattle(road.Battle!);
        People.GetLeader()!.AddPoison(-1, new PoisonEffectData("soft", 1));
        Fight.GetEntityByChrID(People.LeaderChrID)!.KeepModifier("wall", 3);
        Fight.Over(result);
        Fight.GiveRewards();
        TestGame.Run(Archives.SaveData(0));
        road.Battle = null;
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Scene.Frame(.1f);
        Scene.Frame(.1f);
        Assert.Null(Fight.BattleData);
        Assert.Equal((isOver, isOver), (Map.Battle is null, road.Battle is null));
        Assert.Equal(isOver, Entities.GetEntityData(killer) is not { State: EntityState.Normal });
        var leader = People.GetLeader()!;
        Assert.Equal((isOver, isOver, false), (leader.Potential > 0, leader.PoisonList.Count > 0, leader.HaveModifier("wall")));
    }

    /// <summary>
    /// What each end brings and costs. A bout that has begun counts, also for whoever gives it up; one that the game was left in stands
    /// before him again, and nothing has come of it.
    /// </summary>
    [Theory]
    [InlineData("wooden-man", "won", "learns, enough for today")]
    [InlineData("wooden-man", "lost", "learns, enough for today")]
    [InlineData("wooden-man", "given up", "learns, enough for today")]
    [InlineData("wooden-man", "called off", "")]
    [InlineData("wooden-man", "left", "")]
    [InlineData("challenger", "won", "learns, renown 12, enough for today")]
    [InlineData("challenger", "lost", "learns, renown -6, enough for today")]
    [InlineData("challenger", "given up", "learns, renown -6, enough for today")]
    [InlineData("challenger", "called off", "")]
    [InlineData("challenger", "left", "")]
    [InlineData("zhifei-2", "won", "learns, remarks 1, enough for today")]
    [InlineData("zhifei-2", "lost", "learns, remarks 2, enough for today")]
    [InlineData("zhifei-2", "given up", "learns, enough for today")]
    [InlineData("bully", "won", "learns, coins 20, enough for today")]
    [InlineData("bully", "lost", "learns, coins -40, enough for today")]
    [InlineData("bully", "fled", "enough for today")]
    [InlineData("bully", "left", "")]
    [InlineData("road-rival", "won", "learns, renown 10, enough for today")]
    [InlineData("road-rival", "lost", "learns, renown -5, enough for today")]
    [InlineData("road-rival", "fled", "enough for today")]
    public void WhatEachEndBrings(string kind, string end, string brings)
    {
        Map.MoveTo("duanqiao", "bridge-west");
        TestGame.RunUntil(static () => !Map.IsMoving);
        OwnSchool.ChangePrestige(200, showMsg: false);
        if (kind == "challenger")
            Challenges.CreateChallenger(Challenges.Kinds[0]);
        bool isBout = kind is "challenger" or "wooden-man" or "zhifei-2";
        var other = kind == "challenger" ? Challenges.Challenger! : isBout ? Bring(kind) : Meet(kind);
        if (isBout)
            other.CompetePlayer(People.LeaderChrID);
        Scene.Frame(0);
        var leader = People.GetLeader()!;
        leader.Potential = 0;
        Items.Money = 1000;
        int renown = OwnSchool.GetPrestige();

        if (end == "called off")
            Map.TurnBack();
        else
        {
            Fight.EnterBattle(road.Battle!);
            leader.SetStatRawValue(CharacterPropertyType.HP, leader.GetMaxValue(CharacterPropertyType.HP) / 2);
            if (end == "left")
            {
                TestGame.Run(Archives.SaveData(0));
                TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
                Scene.Frame(0);
                Assert.NotNull(Map.Battle);
            }
            else
            {
                Fight.Over(end switch
                {
                    "won" => BattleResult.PlayerWin, "lost" => BattleResult.PlayerLose, "fled" => BattleResult.PlayerEscape, _ => BattleResult.PlayerSurrender,
                });
                Fight.GiveRewards();
                Fight.Exit();
            }
        }

        var left = Entities.GetEntityData(other.ID)!.TempValues;
        string[] changes =
        [
            People.GetLeader()!.Potential > 0 ? "learns" : "", Tell("renown", OwnSchool.GetPrestige() - renown), Tell("coins", Items.Money - 1000),
            Tell("remarks", PointStores.GetAccumulatePoint("remarks")),
            left.ContainsKey(EntityTempValue.CompeteFlag) || left.ContainsKey(EntityTempValue.LetsPass) ? "enough for today" : "",
        ];
        Assert.Equal(brings, string.Join(", ", changes.Where(static change => change != "")));

        static string Tell(string what, int change) => change == 0 ? "" : $"{what} {change}";
    }

    /// <summary>Whoever is about to go doesn't do so in the moment in which he is struck.</summary>
    [Fact]
    public void NobodyIsLeftToFightNobody()
    {
        var guest = Bring("disciple");
        guest.SetTemporaryValue(EntityTempValue.DestructTime, Time.TotalQuarters + 1);
        guest.FightPlayer();
        Time.Pass(TimeModel.MinutesPerQuarter);
        Scene.Frame(0);
        Scene.Frame(0);
        Assert.NotNull(People.GetChrByID(Assert.Single(road.Battle!.Enemies)));
    }

    /// <summary>Keeps the fight that the player has before him.</summary>
    sealed class Road : PanelHost
    {
        public BattleData? Battle { get; set; }

        /// <summary>Who goes along.</summary>
        public static List<int> Party => [.. People.GetPlayerChrIDList().Take(3)];

        protected override bool Open(PanelKeyBase panel, object? what)
        {
            if (panel == Panel.MapEnemyMessage)
                Battle = (BattleData)what!;
            if (panel == Panel.TravelPrepare)
                ((Journey)what!).SetOut(Party);
            return true;
        }
    }

    /// <summary>Neither gifts nor habits are left to chance.</summary>
    static void Endow(Character who, int gift)
    {
        who.Characteristics.Clear();
        foreach (var property in (CharacterPropertyType[])[CharacterPropertyType.Strength, CharacterPropertyType.Agility, CharacterPropertyType.Vigour])
            who.SetStatRawValue(property, gift);
    }

    static CharacterEntity Meet(string kind)
    {
        var stranger = Bring(kind);
        stranger.ActiveAttack = true;
        Attack(stranger);
        return stranger;
    }

    static void Attack(CharacterEntity stranger)
    {
        stranger.MeetPlayer();
        Scene.Frame(0);
    }

    void EndFight(BattleResult result)
    {
        Fight.EnterBattle(road.Battle!);
        Fight.Over(result);
        Fight.Exit();
    }
}
