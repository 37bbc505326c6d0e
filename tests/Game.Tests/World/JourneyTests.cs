using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class JourneyTests
{
    static string Here => $"{Map.CurMapID}/{Map.CurRegionID}";

    static void Arrive() => TestGame.RunUntil(() => !Map.IsMoving && !Map.IsTeleporting);

    /// <summary>A step in a direction leads from where the party stands; places that the game asks for wait for their turn.</summary>
    [Fact]
    public void OneMoveComesAfterTheOther()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        Arrive();
        Map.MoveTo(3);
        Map.MoveTo(4);
        Assert.Equal("home/1", Here);
        Map.MoveTo("linjiang", "market");
        Map.MoveTo("oucheng", "ferry");
        Assert.Equal("home/1", Here);
        Arrive();
        Assert.Equal("oucheng/ferry", Here);
    }

    /// <summary>Whoever comes by his own house with something to sell hears that it lies in the storehouse now, and nothing of his crumbs.</summary>
    [Theory]
    [InlineData("amber", "琥珀进了库房")]
    [InlineData("food-bun", null)]
    public void WhatIsPutAwayAtHomeIsNamed(string thing, string? told)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Map.MoveTo("linjiang", "market");
        Arrive();
        Items.CreateItemInBackpack(thing, 1, 0, showMsg: false);
        Map.MoveTo(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID);
        Arrive();
        Assert.Equal(0, Items.GetBackpackItemAmount(thing));
        Assert.Equal(told is not null, Records.Keeps(told ?? "进了库房"));
    }

    /// <summary>A pool in the open has no hard bed with clean sheets, and says nothing to who only passes by.</summary>
    [Theory]
    [InlineData("hotspring", true)]
    [InlineData("ferry", false)]
    public void APoolIsNoBedroom(string goal, bool isTold)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Map.MoveTo("retangquan", "road");
        Arrive();
        Map.StartNavigation("retangquan", goal);
        TestGame.RunUntil(() => Here == "retangquan/" + goal && !Map.IsMoving);
        Assert.Equal(isTold, Records.Keeps("池边坐下"));
        Assert.False(Records.Keeps("歇脚的屋子"));
    }

    /// <summary>Thirty on one stove bed is another night than a bed above the lake.</summary>
    [Fact]
    public void EveryInnkeeperLetsAnotherRoom()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var told = (
            from place in Map.GetAllMapInfos().Values.ToList()
            from keeper in Entities.GetMapEntities(place.ID, EntityFunctionType.InnWaiter).ToList()
            select place.GetRegionDesc(Map.OpenRoom(place.ID, Map.GetRegionInfo(place.ID, keeper.RegionID)!).ID)).ToList();
        Assert.True(told.Count > 8);
        Assert.Distinct(told);
    }

    /// <summary>
    /// While something holds the time nobody walks, neither by a signpost nor by the map; whoever is sent by the map sets out afterwards. If the
    /// player has stopped it, it runs with his first step.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NobodyWalksWhileTimeStands(bool bySignpost)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Arrive();
        Time.StartTime();
        EventDispatcher.AddListener(Events.Main.SetTime, static speed => Time.PlayerTimeScale = speed);
        string start = Here;
        var exit = Map.GetCurRegionInfo()!.ExitInfoList.First(static exit => exit.LocationID == Map.CurMapID && !exit.ShowOnly);
        using (Time.HoldTime())
            SetOff();
        Assert.Equal((start, !bySignpost), (Here, Map.IsHeadingFor(exit.LocationID, exit.RegionID)));
        Map.StopNavigation();
        Time.PlayerTimeScale = 0;
        SetOff();
        Assert.Equal($"{exit.LocationID}/{exit.RegionID}", Here);

        void SetOff()
        {
            if (bySignpost)
                Map.TakeWay(exit.Direction);
            else
                Map.GoTo(exit.LocationID, exit.RegionID);
            Scene.Frame(.1f);
            Arrive();
        }
    }

    /// <summary>What happens aboard is told and answered before one lands, and nobody on the quay has a word for whoever comes before that.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheQuaySpeaksToWhoHasLanded(bool isAskedAboard)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Arrive();
        if (isAskedAboard)
            Quests.Dialogs.Enqueue(new() { DialogID = "aboard", Content = "" });
        Map.TakeFerry(new("oucheng", "ferry", 0, MoveToBoat: true));
        if (isAskedAboard)
        {
            Scene.Frame(1);
            Scene.Frame(1);
            Assert.DoesNotContain(Records.Lines, static line => line.Text.Contains("藕城"));
            Quests.Dialogs.Clear();
        }
        Arrive();
        var told = Records.Lines.Select(static line => line.Text).ToList();
        int stamp = told.FindLastIndex(static line => line.Contains("红印"));
        int landing = told.FindLastIndex(static line => line.Contains("藕城") && !line.Contains("红印"));
        Assert.InRange(landing, 0, stamp - 1);
    }

    /// <summary>The stamp of a quay is its boatman's.</summary>
    [Theory]
    [InlineData(EntityState.Normal, 1)]
    [InlineData(EntityState.Hide, 0)]
    public void NobodyStampsForTheBoatman(EntityState boatman, int stamps)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Arrive();
        Entities.GetEntityData("dijiudu-far-boatman")!.State = boatman;
        Map.MoveTo("dijiudu", "ferry-25");
        Arrive();
        Assert.Equal(stamps, Records.Lines.Count(static line => line.Text.Contains("红印")));
    }

    /// <summary>
    /// On foot an hour passes from one place to the next, and one looks on unless he clicks; a step in town takes a moment, and whoever
    /// rides is there at once.
    /// </summary>
    [Theory]
    [InlineData("home", "linjiang", true, 120)]
    [InlineData("duanqiao", "linjiang", true, 60)]
    [InlineData("linjiang", "linjiang", true, 3)]
    [InlineData("linjiang", "oucheng", false, 0)]
    public void TheLandIsAsWideAsTheFeetSay(string from, string to, bool walks, int minutes)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Arrive();
        Time.StartTime();
        Map.MoveTo(from, Map.GetMapInfo(from)!.StartRegionID);
        Arrive();
        Time.PlayerTimeScale = 0; // a stopped clock makes nobody quicker
        int start = Time.TotalMinutes;
        Map.MoveTo(to, to == "linjiang" ? "market" : "ferry", isTransfer: !walks);
        Assert.Equal(minutes >= 60, Map.IsOnRoad);
        Map.HurryOn();
        Scene.Frame(MapModel.StepSeconds / 4);
        Scene.Frame(MapModel.StepSeconds / 4);
        Assert.Equal(minutes < 60, Map.IsMoving);
        Assert.Equal(minutes, Time.TotalMinutes - start);
    }

    /// <summary>However fast the time goes for whoever looks on, a way takes what he was told.</summary>
    [Fact]
    public void NobodyIsLateBecauseHeLookedOn()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Arrive();
        Time.StartTime();
        Time.PlayerTimeScale = 5;
        int start = Time.TotalMinutes, told = Map.CountMinutesTo("linjiang");
        Map.MoveTo("linjiang", "market", isTransfer: false);
        Arrive();
        Assert.InRange(Time.TotalMinutes - start, told, told + 5);
    }

    /// <summary>Whoever was about to be carried off, or attacked, is left in peace in his next game.</summary>
    [Fact]
    public void WhatHangsOverThePartyEndsWithItsGame()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        Arrive();
        Map.AddActiveAttackEntity("linjiang-smith", "");
        Map.DelayedTeleport("linjiang", "market", 60);
        GlobalManager.Instance.EndGameImmediate();
        WholeGame.Begin();
        Assert.False(Map.IsAttacked || Map.IsTeleporting);
    }

    /// <summary>The map names the boat that saves most of the way, also where no road leads, and none for the next town.</summary>
    [Theory]
    [InlineData("wenzizhou", "oucheng", "wenzizhou oucheng")]
    [InlineData("oucheng", "dengjiao", "dongmingkou dengjiao")]
    [InlineData("linjiang", "oucheng", "")]
    public void BoatsShortenTheWay(string from, string to, string boat)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Map.HearOf("dongmingkou");
        Map.HearOf("dengjiao");
        Map.HearOf("wenzizhou");
        Map.MoveTo(from, Map.GetMapInfo(from)!.StartRegionID);
        Arrive();
        Assert.Equal(boat, Map.FindShortcut(to) is var (quay, ferry) ? $"{quay.ID} {ferry.LocationID}" : "");
    }

    /// <summary>Before they set out, unless the leader is a match for them.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(MartialSkillData.MaxLevel, false)]
    public void WhoeverWalksPastRobbersIsWarned(int level, bool isWarned)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        WholeGame.Master(People.GetLeader()!, level);
        var robber = WholeGame.Bring("river-thief");
        WholeGame.Master(robber.Character!, 100);
        robber.ActiveAttack = true;
        Map.MoveEntity("wenzizhou", "marsh", robber);
        Map.MoveTo("taolin", "road-east");
        Arrive();
        Assert.Equal((isWarned, false), (RoadView.TellWay("chapeng").Contains("当心蚊子洲"), RoadView.TellWay("wenzizhou").Contains("当心")));
    }

    /// <summary>From the mountain over two cities, location by location, and nowhere where only boats go.</summary>
    [Theory]
    [InlineData("oucheng", "home duanqiao linjiang oucheng")]
    [InlineData("home", "home")]
    [InlineData("dengjiao", "")]
    public void RoadsLeadThere(string target, string path)
    {
        using var game = new WholeGame();
        var way = new List<string>();
        Map.GetMapPath("home", target, way);
        Assert.Equal(path, string.Join(' ', way));
    }

    /// <summary>From below the cliff one gets home round the soup house, and nobody is told that he could walk down there.</summary>
    [Theory]
    [InlineData("3", "woods-foot", false)]
    [InlineData("3", "0", true)]
    [InlineData("woods-foot", "0", true)]
    public void NobodyIsSentWhereNoWayLeads(string from, string to, bool canWalk)
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        Arrive();
        Map.MoveTo("home", from);
        Arrive();
        Assert.Equal(canWalk, Map.CanWalkTo("home", to));
        if (!canWalk)
            return;
        Map.GoTo("home", to);
        TestGame.RunUntil(() =>
        {
            Map.GoAround();
            return Map.IsPlayerPosition("home", to);
        });
    }

    /// <summary>Whoever was to be found in one street is met in the next; who has left town isn't run after.</summary>
    [Theory]
    [InlineData("linjiang", "inn", "linjiang/inn")]
    [InlineData("xiemaji", "market", "linjiang/market")]
    public void WhoIsSoughtIsFollowed(string map, string region, string end)
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        Arrive();
        Map.MoveTo("linjiang", Map.GetMapInfo("linjiang")!.StartRegionID);
        Arrive();
        foreach (var street in Map.GetRegions("linjiang"))
            Map.SetRegionExplored("linjiang", street.ID);
        var sought = WholeGame.Bring("town-0");
        sought.SetTemporaryValue(EntityTempValue.PauseAI, 1); // or else he goes on to a third street
        Map.GoTo("linjiang", "market", sought.ID);
        Map.MoveEntity(map, region, sought);
        TestGame.RunUntil(static () =>
        {
            Map.GoAround();
            return !Map.IsMoving && !Map.IsHeadingFor("linjiang", "market") && !Map.IsHeadingFor("linjiang", "inn");
        });
        Assert.Equal(end, Here);
    }

    /// <summary>Whoever walks by himself takes any border that he gets to: one of those to the west lies below a cliff.</summary>
    [Fact]
    public void ThereIsAlwaysAWayOnFootToTheNextPlaces()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var home = Map.GetMapInfo("home")!;
        var walker = Entities.GetEntityData("linjiang-smith")!;
        (walker.LocationID, walker.RegionID) = (home.ID, home.StartRegionID);
        foreach (string next in home.NeighborMap.Keys)
            for (int time = 0; time < 20; time++)
            {
                var steps = new List<NavigationStep>();
                Map.Navigation(walker, next, Map.GetMapInfo(next)!.StartRegionID, steps);
                Assert.True(steps.Count > 0, next);
            }
    }

    /// <summary>A flag opens the way behind the falls, and a route takes it from then on.</summary>
    [Fact]
    public void RoutesKnowWhichExitsAreOpen()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var (place, region, exit) = Map.GetAllMapInfos().Values
            .SelectMany(map => map.RegionDataDict.Values.SelectMany(from => from.ExitInfoList.Select(exit => (map, from, exit))))
            .First(way => way.exit.ShowFlag == "behind-falls");
        var steps = new List<NavigationStep>();
        Map.AStarNavigation(place.ID, region.ID, exit.RegionID, steps);
        Assert.Empty(steps);
        Map.AddFlag("behind-falls");
        Map.AStarNavigation(place.ID, region.ID, exit.RegionID, steps);
        Assert.Equal([new(place.ID, exit.RegionID, exit.Direction)], steps);
    }

    /// <summary>
    /// Whoever let the time fly at home looks around on the way, and finds it flying again when he is back, unless enemies are coming or
    /// somebody has a day to live.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void TimeFliesAtHomeOnly(bool isThreatened, bool isDying)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Arrive();
        var speeds = new List<int>();
        EventDispatcher.AddListener(Events.Main.SetTime, speeds.Add);
        Time.PlayerTimeScale = 5;
        Map.MoveTo("linjiang", "market");
        Arrive();
        Assert.Equal([1], speeds);
        OwnSchool.UserData.Invasion = isThreatened ? new() { AllianceID = "chizhen" } : null;
        if (isDying)
        {
            var victim = People.Members.Last();
            victim.AddPoison(-1, new PoisonEffectData("gut", 1));
            Poisons.GetPoison(victim.PoisonList[0])!.IsToldOf = true;
        }
        Map.MoveTo("home", "1");
        Arrive();
        Assert.Equal(isThreatened || isDying ? [1] : [1, 2], speeds);
    }

    /// <summary>On foot one only gets to the nearest town. Where the school's own horses come, its people ride for nothing.</summary>
    [Theory]
    [InlineData(false, 15)]
    [InlineData(true, 0)]
    public void WhoHasHorsesRidesForNothing(bool hasHorses, int fare)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        foreach (string town in (string[])["linjiang", "oucheng"])
            Map.ConnectMap(town);
        if (hasHorses)
            WholeGame.Build(BuildingType.Stable);
        Assert.Equal((true, hasHorses), (Map.CanTravelTo("linjiang"), Map.CanTravelTo("oucheng")));
        Map.MoveTo("linjiang", "carriage");
        Arrive();
        Assert.Equal(fare, Map.GetFare("oucheng"));
    }

    /// <summary>Whoever is sent to a street is in its town at once if horses go there, and walks on.</summary>
    [Theory]
    [InlineData(false, "duanqiao")]
    [InlineData(true, "linjiang")]
    public void HorsesShortenTheWayToAStreet(bool hasHorses, string firstPlace)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        GlobalManager.Panels = new Alone();
        Arrive();
        Map.ConnectMap("linjiang");
        if (hasHorses)
            WholeGame.Build(BuildingType.Stable);
        Map.GoTo("linjiang", "market");
        Assert.Equal(firstPlace, Map.CurMapID);
        TestGame.RunUntil(static () =>
        {
            Map.GoAround();
            return !Map.IsMoving && !Map.IsHeadingFor("linjiang", "market");
        });
        Assert.Equal("linjiang/market", Here);
    }

    /// <summary>Nobody goes along with the leader.</summary>
    sealed class Alone : PanelHost
    {
        protected override bool Open(PanelKeyBase panel, object? what)
        {
            (what as Journey)?.SetOut([People.LeaderChrID]);
            return true;
        }
    }

    [Fact]
    public void WhatHoldsOnTheWay()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Rulebook.Hold(
            ("what a story needs stays in the bags when the party comes home, and nothing else does", (1, 0), static () =>
            {
                string token = Items.ItemInfoMap.First(static thing => thing.Value.Type == ItemType.Task).Key;
                GlobalUserSettingManager.Setting.AutoPutInStorage = true;
                Go("linjiang", "carriage");
                foreach (string thing in (ReadOnlySpan<string>)[token, "mushroom"])
                    Items.CreateItemInBackpack(thing, 1, 0, showMsg: false);
                Go(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID);
                return (Items.GetBackpackItemAmount(token), Items.GetBackpackItemAmount("mushroom"));
            }),
            ("a coach takes nobody who can't pay", ("linjiang", 14), static () => Ride(14)),
            ("a coach is paid", ("oucheng", 5), static () => Ride(20)),
            ("nobody puts up a tent beside a bed", "Camp.HasBeds", static () =>
            {
                Map.TakeRoom();
                Arrive();
                return Map.WhyNoCamp();
            }),
            ("nobody puts up a tent while he walks", "Deed.NotNow", static () =>
            {
                Map.MoveTo("linjiang", "carriage");
                string? why = Map.WhyNoCamp();
                Arrive();
                return why;
            }),
            ("a route stops before what nobody has seen", true, static () => Explore(static exit => Map.StartNavigation(exit.LocationID, exit.RegionID))),
            ("the player himself goes there", false, static () => Explore(static exit => Map.MoveTo(exit.Direction))),
            ("nobody jumps in his sleep", false, static () => Jump(isAsleep: true)),
            ("who jumps off a cliff falls", true, static () => Jump(isAsleep: false)));

        static bool Jump(bool isAsleep)
        {
            Go("home", Map.GetRegions("home").First(static region => region.CheckAttributes(RegionAttributes.Cliff)).ID);
            if (isAsleep)
                People.DispatchChr(People.LeaderChrID, DispatchType.Sleeping, WorkData.Nowhere);
            Map.DoMapAction(MapActionType.Jump);
            return Map.CurMapID == IDs.Abyss;
        }

        static void Go(string place, string region)
        {
            Map.MoveTo(place, region);
            Arrive();
        }

        static (string Place, int Money) Ride(int money)
        {
            Go("linjiang", "carriage");
            Items.Money = money;
            Map.TakeCoach("oucheng");
            Arrive();
            return (Map.CurMapID, Items.Money);
        }

        // Whether the party is still at the gate of a new maze.
        static bool Explore(Action<ExitInfo> setOff)
        {
            Map.GenerateDungeon("shadi");
            Go("shadi", Map.GetMapInfo("shadi")!.StartRegionID);
            string gate = Map.CurRegionID;
            setOff(Map.GetCurRegionInfo()!.ExitInfoList.First(static exit => exit.LocationID == "shadi"));
            Scene.Frame(.1f);
            Arrive();
            return Map.CurRegionID == gate;
        }
    }

    /// <summary>Whoever has no room at night nods off where he stands, which is better than nothing.</summary>
    [Fact]
    public void ANapByTheWallHelps()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Map.MoveTo("linjiang", "market");
        Arrive();
        Scene.Frame(.25f);
        Assert.False(Map.IsNapping); // not by day
        TestGame.LiveUntil(static () => Time.IsTimeToSleep, days: 1);
        var leader = People.GetLeader()!;
        leader.SetStatRawValue(CharacterPropertyType.Stamina, 1000);
        TestGame.LiveUntil(static () => !Time.IsTimeToSleep, days: 1);
        Assert.True(leader.GetCurrentValue(CharacterPropertyType.Stamina) > 1000);
    }

    /// <summary>Whoever follows the leader has no bed of his own to go to.</summary>
    [Fact]
    public void TheCompanionRestsWithTheParty()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Map.MoveTo("linjiang", "inn");
        Arrive();
        var strangers = new List<MapEntityData>();
        Entities.CreateEntityData("disciple", 1, strangers);
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, strangers[0]);
        var companion = ((CharacterEntity)strangers[0]).Character!;
        Ties.GetSocialData(companion.ID).GetOrAddRelation(People.LeaderChrID).Impression = 100_000;
        Entities.SetMate(strangers[0].ID);
        companion.SetStatRawValue(CharacterPropertyType.Stamina, 1000);
        Map.TakeRoom();
        Arrive();
        for (int minute = 0; minute < 30; minute++)
            Scene.Frame(.25f);
        Assert.True(companion.GetCurrentValue(CharacterPropertyType.Stamina) > 4000);
    }

    /// <summary>A rest on the way is long enough to practise a little, as long as one has potential for it.</summary>
    [Theory]
    [InlineData(100, 40)]
    [InlineData(0, 0)]
    public void WhoPractisesOnTheWayGetsBetter(float potential, float left)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        GlobalManager.Panels = new Patient();
        Map.MoveTo("duanqiao", "bridge-west");
        Arrive();
        var leader = People.GetLeader()!;
        leader.Potential = potential;
        string before = Skills();
        Map.DoMapAction(MapActionType.Practice);
        Assert.Equal((left, potential > 0), (leader.Potential, Skills() != before));

        string Skills() => string.Join(' ', leader.MartialSkills.Values.Select(static skill => $"{skill.ID}:{skill.Lvl}:{skill.Exp}"));
    }

    /// <summary>The better the bed, the sooner one is fresh again.</summary>
    [Fact]
    public void AGoodBedIsWorthItsPrice()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Map.MoveTo("duanqiao", "bridge-west");
        Arrive();
        Assert.True(SleepIn("tent-felt") > SleepIn("tent") + 500);

        static int SleepIn(string kind)
        {
            var leader = People.GetLeader()!;
            var tent = Items.Make(kind, 0)!;
            Items.AddBackpackItem(tent, 1, showMsg: false);
            Map.MakeCamp(tent);
            Arrive();
            leader.SetStatRawValue(CharacterPropertyType.Stamina, 0);
            int until = Time.TotalMinutes + 30;
            TestGame.RunUntil(() => Time.TotalMinutes >= until);
            int rested = leader.GetCurrentValue(CharacterPropertyType.Stamina);
            Map.BreakCamp();
            Arrive();
            return rested;
        }
    }

    /// <summary>Two hours in a bed are enough to feel it for half a day.</summary>
    [Fact]
    public void WhoHasRestedFeelsIt()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Map.MoveTo("linjiang", "inn");
        Arrive();
        Map.TakeRoom();
        Arrive();
        int since = Time.TotalMinutes;
        TestGame.RunUntil(() => Time.TotalMinutes >= since + 110);
        Assert.False(IsFresh());
        TestGame.RunUntil(() => Time.TotalMinutes >= since + 130);
        Assert.True(IsFresh());

        static bool IsFresh() => People.GameData.RestModifierList.Exists(People.GetLeader()!.HaveModifier);
    }

    /// <summary>A tent stands where the party camps, and is in the bags again when it goes on, a little more worn.</summary>
    [Fact]
    public void ATentIsPutUpAndPacked()
    {
        using var game = new WholeGame();
        GlobalManager.Panels = new();
        TestGame.Run(Archives.LoadOnStart());
        new Founding().Found("松风", newbieMode: false);
        Founding.BeginLife();
        Arrive();
        var leader = People.GetLeader()!;
        var tent = Items.Make("tent", 0)!;
        Items.AddBackpackItem(tent, 1, showMsg: false);
        Assert.False(leader.UseItem(tent, triggerEvent: true, showMsg: false));
        Map.MoveTo("duanqiao", "bridge-west");
        Arrive();
        Assert.True(leader.UseItem(tent, triggerEvent: true, showMsg: false));
        Arrive();
        Assert.Equal("油布帐篷", Map.GetCurLocation()!.GetRegionName(Map.CurRegionID));
        Assert.DoesNotContain(tent.ID, Items.GetBackpackList(ItemType.Other));
        // Whoever takes up the game in his tent has been told that he crept in.
        int told = Records.Lines.Count;
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Arrive();
        Assert.Equal(told, Records.Lines.Count);
        tent = Items.GetItemDataByID(tent.ID)!;
        Map.MoveTo(6);
        Arrive();
        Assert.Equal("duanqiao/bridge-west", Here);
        Assert.Contains(tent.ID, Items.GetBackpackList(ItemType.Other));
        Assert.Equal(9, tent.GetBaseProperty(ItemProperty.AvailableTimes));
    }
}
