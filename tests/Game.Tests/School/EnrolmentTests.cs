using Songfeng.Game.Tests.Framework;
using Songfeng.Game.Tests.Script;

namespace Songfeng.Game.Tests.School;

public sealed class EnrolmentTests : IDisposable
{
    readonly WholeGame game = new();
    readonly SchoolModel school = OwnSchool;

    public EnrolmentTests()
    {
        GlobalManager.Panels = new();
        TestGame.Run(Archives.LoadOnStart());
        new Founding().Found("松风", newbieMode: false);
        Founding.BeginLife();
    }

    public void Dispose() => game.Dispose();

    /// <summary>A house, a name and his liking: whoever is invited wants all three, and no more than that. Only then he speaks of it.</summary>
    [Theory]
    [InlineData(1, 300, 100_000, true)]
    [InlineData(0, 300, 100_000, false)]
    [InlineData(1, 299, 100_000, false)]
    [InlineData(1, 300, 99_999, false)]
    public void WhoIsInvitedLooksTwice(int houses, int prestige, int favor, bool comes)
    {
        for (int i = SchoolModel.CountFreeHouses(); i < houses; i++)
            Build();
        var person = People.GenerateCharacter("disciple", school.GetPointSet(CharacterPointType.Martial, 0))!;
        var entity = Entities.CreateEntityDataWithTargetID(person.InfoID, person.ID)!;
        Map.MoveEntity("linjiang", Map.GetRandomSpawnRegionID("linjiang"), entity);
        person.Alliance = Alliances.GameData.IdleManAllianceID;
        person.SetStatRawValue(CharacterPropertyType.RequiredPrestige, 300);
        school.ChangePrestige(prestige, showMsg: false);
        Ties.GetSocialData(person.ID).SetImpression(People.LeaderChrID, favor);
        Assert.Equal(comes, Talks.Describe(Entities.GetEntityByChrID(person.ID)!, person).Contains("thinks=willing"));
        Assert.Equal(comes, school.EnrollChr(entity.ID, byTrigger: false));
        Assert.Equal(comes, person.IsJoinedSchool);
        Assert.Equal(comes ? Map.GameData.HomeMapID : "linjiang", entity.LocationID);
        Assert.Equal(!comes, school.EnrollChr(entity.ID, byTrigger: true)); // a story asks nobody, but takes nobody twice
    }

    /// <summary>Whoever has talent asks where everybody would like to be.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(5000, 4)]
    public void TheTalentedAskAKnownSchool(int prestige, int rank)
    {
        school.ChangePrestige(prestige, showMsg: false);
        TestGame.LiveUntil(() => school.GetEnrollList().Count > 0, days: 5);
        Assert.Equal(rank, People.GetChrByID(school.GetEnrollList()[0])!.Gen);
    }

    /// <summary>
    /// All who drift about the land are offered a place, also beside the leader; not so who stands at the gate for one already, and who is
    /// written as nobody's disciple.
    /// </summary>
    [Fact]
    public void WhoBelongsToNobodyCanBeInvited()
    {
        TestGame.Live(2);
        var drifters = Entities.GetAllEntityDataMap().Values.Where(static one =>
            one.InfoID == "disciple" && one.GetTarget<Character>()?.Alliance == Alliances.GameData.IdleManAllianceID).ToList();
        Assert.Equal(50, drifters.Count);
        Assert.All(drifters, one => Assert.True(IsInvited(one)));
        Entities.SetMate(drifters[0].ID);
        Assert.True(IsInvited(drifters[0]));
        Assert.False(IsInvited(Entities.GetEntityByChrID(school.GetEnrollList()[0])!));
        var master = People.GenerateCharacter("old-master")!;
        Assert.False(IsInvited(Entities.CreateEntityDataWithTargetID(master.InfoID, master.ID)!));

        static bool IsInvited(MapEntityData who)
        {
            var offered = new List<GeneralInteraction>();
            who.GetGeneralInteractions(offered);
            return offered.Exists(static deed => deed.Type == GeneralInteractionType.Invite);
        }
    }

    /// <summary>A guest who is taken in stays, whatever story marks him to go once more, and doesn't come to the gate a second time.</summary>
    [Fact]
    public void WhoeverIsTakenInStays()
    {
        Build();
        Items.Money = 100;
        Calls.Expect(
            ("ExecuteTrigger('guest-healer')", "nothing"),
            ("CompareValue(GetEntityTempValue('guest-healer', DestructTime), >, 0)", "true"),
            ("PauseCharacterEntityAI(false, 'guest-healer')", "nothing"),
            ("EnrollEntity('guest-healer', 0)", "nothing"),
            ("GetEntityTempValue('guest-healer', PauseAI)", "0"),
            ("ExecuteTrigger('guest-healer')", "nothing"),
            ("GetEntityTempValue('guest-healer', DestructTime)", "0"),
            ("SetEntityDestructTime('guest-healer', 48)", "nothing"));
        TestGame.Live(1);
        Assert.Equal(Founding.Count + 1, People.GetPlayerChrIDList().Count);
    }

    /// <summary>Whoever has joined at a feast, for which he was there at any hour, keeps his old hours again when he has left.</summary>
    [Fact]
    public void WhoeverHasLeftSleepsAtNight()
    {
        var hunter = (CharacterEntity)Entities.GetEntityData("yingzuiya-hunter")!;
        hunter.ForceShow(true);
        Assert.True(school.EnrollChr(hunter.ID, byTrigger: true));
        People.Dismiss(hunter.Character!);
        TestGame.SetTime(2 * 3600);
        hunter.UpdateAppearStatus();
        Assert.Equal(EntityState.Hide, hunter.State);
    }

    /// <summary>Whoever has knocked and is struck for it, or dies, doesn't ask any more, and is gone.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NobodyJoinsWhoWasStruck(bool isAlive)
    {
        GlobalManager.Panels = new Player();
        TestGame.Live(2);
        int asker = school.GetEnrollList()[0];
        if (isAlive)
            Entities.GetEntityByChrID(asker)!.FightPlayer();
        else
            Entities.GetEntityByChrID(asker)!.Die(killByPlayer: false);
        Scene.Frame(0);
        Assert.False(school.IsEnrollChr(asker));
        TestGame.RunUntil(() => Entities.GetEntityByChrID(asker) is null);
    }

    /// <summary>Whoever thinks better of it has sent nobody away, and doesn't read that he did.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NobodyIsTurnedAwayInHaste(bool isSure)
    {
        var player = new Doubter();
        GlobalManager.Panels = player;
        TestGame.Live(2);
        int asker = school.GetEnrollList()[0];
        Entities.GetEntityByChrID(asker)!.AskForBed();
        var question = Quests.Dialogs.Dequeue();
        var (refusal, answer) = question.ContentMap.Single(static one => one.Value.Text == Texts.GetText("Join.Decline"));
        Quests.Answer(question, refusal, answer.Action!);
        player.Answer(isSure);
        Assert.Equal(isSure, Records.Keeps(Texts.FormatTextID("Quest.Chosen", answer.Text)));
        Assert.Equal(!isSure, school.IsEnrollChr(asker));
    }

    /// <summary>He is asked whether he means it.</summary>
    sealed class Doubter : NobodyAnswers
    {
        public Action<bool> Answer { get; private set; } = static _ => { };

        public override void Ask(string content, bool canRefuse, Action<bool> answer) => Answer = answer;
    }

    /// <summary>A hint that comes when the player is free again sends him to nobody who has gone.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheHallIsOnlyShownWhileSomebodyWaitsThere(bool stays)
    {
        var player = new Player { Works = true };
        GlobalManager.Panels = player;
        TestGame.Live(2);
        if (!stays)
            while (school.GetEnrollList() is [var asker, ..])
                school.RejectChr(asker);
        player.Works = false;
        using var held = Time.HoldTime();
        for (int hint = 0; hint < 4; hint++)
        {
            Scene.Frame(130);
            EventDispatcher.Broadcast(Events.Main.UpdateTime);
        }
        Assert.Equal(stays, Records.Keeps(Texts.GetText("Guide.HaveEnrollChr")));
    }

    sealed class Player : PanelHost
    {
        public bool Works;

        public override bool IsPlayerBusy => Works;

        /// <summary>He wins every fight.</summary>
        protected override bool Open(PanelKeyBase panel, object? what)
        {
            (what as BattleData)?.Ended!(BattleResult.PlayerWin);
            return true;
        }
    }

    /// <summary>Whoever is taken in says something, somebody who is at home and awake makes room for him, and it is kept. Who went away says why.</summary>
    [Fact]
    public void NobodyComesOrGoesWithoutAWord()
    {
        Welcome? moment = null;
        Action<Welcome> hear = told => moment = told;
        EventDispatcher.AddListener(Events.MainHall.Welcomed, hear);
        TestGame.Live(2);
        Build();
        var newcomer = People.GetChrByID(school.GetEnrollList()[0])!;
        Assert.True(school.EnrollChr(newcomer.ID));
        EventDispatcher.RemoveListener(Events.MainHall.Welcomed, hear);
        Assert.Equal(newcomer, moment?.Newcomer);
        Assert.True(moment!.Host is { IsJoinedSchool: true, IsLeader: false } host && host != newcomer);
        Assert.All([moment.Words, moment.Answer, moment.Settled],
            words => Assert.True(words != "" && (Records.Keeps(words) || Records.Keeps(Quoted(words)))));

        // What somebody cites while he speaks.
        static string Quoted(string words) => words.Replace('“', '‘').Replace('”', '’');

        TestGame.LiveUntil(() => school.GetEnrollList().Count > 0, days: 40);
        var waiting = People.GetChrByID(school.GetEnrollList()[0])!;
        int told = Mentions();
        TestGame.LiveUntil(() => !school.IsEnrollChr(waiting.ID), days: 40);
        Assert.Equal(told + 1, Mentions());

        int Mentions() => Records.Lines.Count(line => line.Text.Contains(waiting.Name));
    }

    /// <summary>When one is called, only one comes.</summary>
    [Fact]
    public void NobodyIsCalledLikeAMember()
    {
        string[] known = [.. People.Members.Select(PersonalName)];
        Assert.Distinct(known);
        for (int i = 0; i < 1000; i++)
            Assert.DoesNotContain(PersonalName(People.GenerateCharacter("disciple", school.GetPointSet(CharacterPointType.Martial, 0))!), known);

        static string PersonalName(Character who) => who.Name[Texts.GetSurname(who.Name).Length..];
    }

    /// <summary>Whoever has built the first bed for somebody else finds him every morning, until he takes one in.</summary>
    [Fact]
    public void TheSixthBedDoesNotStayEmpty()
    {
        TestGame.Live(1);
        Build();
        for (int day = 0; day < 6; day++)
        {
            TestGame.Live(1);
            Assert.NotEmpty(school.GetEnrollList());
        }
    }

    /// <summary>Else a player waits for days, and thinks that nobody ever comes.</summary>
    [Fact]
    public void ANewSchoolIsSurelyAskedOnce()
    {
        var chances = Alliances.GetPrestigeInfo(school.GetPrestige()).DiscipleCountProbability;
        chances.Clear();
        chances.Add(1); // for nobody
        TestGame.Live(2);
        Assert.Single(school.GetEnrollList());
    }

    /// <summary>
    /// Nobody goes on the next morning who could have a bed; for one that he has seen begun he waits until it is done. The first of all waits
    /// longer in any case: the player didn't know that he would come. In the last night he says that it is the last.
    /// </summary>
    [Theory]
    [InlineData(true, false, false, 5, "今明两天就走")]
    [InlineData(false, false, false, 1, "今明两天就走")]
    [InlineData(false, true, false, 5, "肯等到盖好")]
    [InlineData(false, true, true, 5, "天亮就走")]
    public void WhoeverAsksWaitsForHisBed(bool isFirst, bool isBegun, bool isDone, int days, string lastNight)
    {
        if (!isFirst)
            school.UserData.FirstAsker = 0;
        var chances = Alliances.GetPrestigeInfo(school.GetPrestige()).DiscipleCountProbability;
        chances.Clear();
        chances.AddRange([0, 1]); // for one
        foreach (int id in People.GetPlayerChrIDList())
            Schedules.GetScheduleData(id)?.Set(DispatchType.Build, false);
        TestGame.Live(2);
        int asker = school.GetEnrollList()[0];
        if (isBegun && Begin() is var house && isDone)
            Buildings.FinishBuilding(house);
        Assert.Equal(days, school.DaysOfPatience);
        TestGame.Live(days);
        Assert.True(school.IsEnrollChr(asker));
        Assert.Equal(lastNight, school.TellPatience());
        TestGame.Live(1);
        Assert.Equal(isBegun && !isDone, school.IsEnrollChr(asker));
        if (school.IsEnrollChr(asker))
            Assert.NotEqual(Texts.GetText("Hall.LeavesSoon"), school.TellPatience());
    }

    /// <summary>
    /// It is done on the evening before he would have gone: he says so, as soon as the leader is at home, and is still there in the morning.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverHasWaitedForHisBedAsksForIt(bool isAway)
    {
        GlobalManager.Panels = new Reader();
        foreach (int id in People.GetPlayerChrIDList())
            Schedules.GetScheduleData(id)?.Set(DispatchType.Build, false);
        TestGame.Live(2);
        var house = Begin();
        int asker = school.GetEnrollList()[0];
        TestGame.LiveUntil(() => school.DaysOfPatience == 1, days: 6);
        if (isAway)
            Go("linjiang");
        Buildings.FinishBuilding(house);
        if (isAway)
        {
            Assert.DoesNotContain(Quests.Dialogs, asked => asked.ChrID == asker);
            Go(Map.GameData.HomeMapID);
        }
        var question = Assert.Single(Quests.Dialogs, asked => asked.ChrID == asker);
        TestGame.Live(1);
        Assert.True(school.IsEnrollChr(asker));
        question.ContentMap.Values.First().Action!();
        Assert.Contains(asker, People.GetPlayerChrIDList());

        static void Go(string mapID)
        {
            Map.MoveTo(mapID, "");
            TestGame.RunUntil(static () => !Map.IsMoving);
        }
    }

    /// <summary>What is asked waits until he has time.</summary>
    sealed class Reader : PanelHost
    {
        public override bool CanInterrupt => false;
    }

    static void Build() => Buildings.FinishBuilding(Begin());

    static BuildingData Begin()
    {
        var home = Map.GameData.HomeMapID;
        return Buildings.AddBuilding(BuildingType.House, home, Buildings.FreeSite!)!;
    }
}
