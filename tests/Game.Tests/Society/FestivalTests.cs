using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Society;

public sealed class FestivalTests : IDisposable
{
    const int Luck = 5, DaysOfYear = 120;

    readonly WholeGame game = new();

    public FestivalTests() => WholeGame.Found();

    public void Dispose() => game.Dispose();

    static Character Leader => People.GetLeader()!;

    static Queue<QuestMessageData> Told => Quests.Messages;

    /// <summary>Each has its hour, and is seen once a year. Somebody lucky learns something for good, but only once; the story goes on.</summary>
    [Theory]
    [InlineData("duanqiao", "riverbank", 20, 19, CharacterPropertyType.Strength, 40)]
    [InlineData("yingzuiya", "cliff", 38, 5, CharacterPropertyType.Agility, 20)]
    [InlineData("oucheng", "ferry", 56, 23, CharacterPropertyType.Vigour, 40, 0)]
    [InlineData("wangchaoting", "pavilion", 78, 3, CharacterPropertyType.Vigour, 40)]
    [InlineData("shita", "snowpeak", 101, 18, CharacterPropertyType.Wit, 20)]
    public void AFestivalIsSeenOnceAYear(string map, string region, int day, int hour, CharacterPropertyType lesson, int perLuck, int learnt = 1)
    {
        Leader.Characteristics.Clear(); // some are born unlucky
        CharacterStatUtility.UpdateAllStat(Leader);
        Leader.ChangeAttribute(CharacterPropertyType.Lucky, Luck, ValueAlterMode.Set);
        int before = Leader.GetStat(lesson)!.RawValue;
        for (int year = 0; year < 2; year++)
        {
            Told.Clear();
            Wait(year * DaysOfYear + day, 12);
            Map.MoveTo(map, region);
            TestGame.RunUntil(static () => !Map.IsOnItsWay);
            Assert.Empty(Told);

            Wait(year * DaysOfYear + day, hour);
            TestGame.Run(Archives.SaveData(0));
            TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
            Leader.GetStat(CharacterPropertyType.MP)!.ChangeConstant(year * 6000); // the tide teaches nobody weak
            float potential = Leader.Potential;
            Told.Dequeue().End!.Happen();
            Assert.Equal((1 + Leader.GetCurrentValue(CharacterPropertyType.Lucky)) * perLuck, Leader.Potential - potential);
            Assert.Equal(year + 1, Assert.Single(Told).QuestStage);

            Told.Clear();
            Wait(year * DaysOfYear + day, hour);
            Assert.Empty(Told);
            Wait(year * DaysOfYear + day + 10, hour);
        }
        Assert.Equal(before + learnt, Leader.GetStat(lesson)!.RawValue);
    }

    /// <summary>At whatever hour they speak of it, people count the days to the one on which it begins; on the last day they count the hours.</summary>
    [Theory]
    [InlineData(15, 9, "五天后")]
    [InlineData(18, 21, "两天后")]
    [InlineData(20, 12, "三个时辰后")]
    public void TheListCountsTheDaysAsPeopleDo(int day, int hour, string expected)
    {
        Wait(day, hour);
        Assert.Equal(expected, Trace.All.Single(static trace => trace.ID == "festival 1").Time);
    }

    /// <summary>Whoever comes at another hour may sit down and wait for the next, be it tomorrow's. After the last there is none.</summary>
    [Theory]
    [InlineData("wangchaoting", "pavilion", 78, 9, 18)]
    [InlineData("yingzuiya", "cliff", 38, 12, 24 + 5)]
    [InlineData("yingzuiya", "cliff", 40, 12, null)]
    public void WhoeverComesEarlyMaySitDown(string map, string region, int day, int hour, int? seen)
    {
        var keeper = new SeatKeeper();
        GlobalManager.Panels = keeper;
        Wait(day, hour);
        Map.MoveTo(map, region);
        TestGame.RunUntil(static () => !Map.IsOnItsWay);
        Assert.Equal(seen != null, keeper.Offer != null);
        if (keeper.Offer == null)
            return;
        keeper.Offer.ContentMap[0].Action!();
        Time.StartTime();
        TestGame.RunUntil(static () => Told.Count > 0);
        Assert.Equal(day * 24 + seen, Time.TotalMinutes / 60);
    }

    /// <summary>Whoever is married looks at nobody else, also when alone; of several the best liked ties the lanterns together.</summary>
    [Theory]
    [InlineData(false, false, 2)]
    [InlineData(true, true, 1)]
    [InlineData(true, false, 0)]
    public void LanternsAreForTwo(bool isMarried, bool isSpouseHere, int partner)
    {
        var people = People.GetPlayerChrIDList().Where(id => id != Leader.ID).Take(2).ToList();
        var own = Ties.GetSocialData(Leader.ID);
        own.GetOrAddRelation(people[0]).Impression = 30_000;
        own.GetOrAddRelation(people[1]).Impression = 50_000;
        own.LoverList.AddRange(people);
        own.MateID = isMarried ? people[0] : 0;
        Map.MoveTo("oucheng", "ferry");
        TestGame.RunUntil(static () => !Map.IsOnItsWay);
        foreach (int id in isMarried && !isSpouseHere ? people[1..] : people)
            Map.MoveEntity("oucheng", "ferry", Entities.GetEntityByChrID(id));

        Wait(56, 20);
        string? speaker = Told.Peek().Texts.Select(static line => line.EntityID).FirstOrDefault(static id => id != "");
        Assert.Equal(partner == 0 ? null : Entities.GetEntityByChrID(people[partner - 1])!.ID, speaker);

        // It means more to whoever isn't alone.
        Leader.ChangeAttribute(CharacterPropertyType.Lucky, Luck, ValueAlterMode.Set);
        float potential = Leader.Potential;
        int liked = people.Sum(LikingForLeader);
        Told.Dequeue().End!.Happen();
        int learnt = (1 + Leader.GetCurrentValue(CharacterPropertyType.Lucky)) * (partner == 0 ? 40 : 80);
        Assert.Equal((learnt, partner != 0), (Leader.Potential - potential, people.Sum(LikingForLeader) > liked));

        static int LikingForLeader(int id) => Ties.GetSocialData(id).GetImpression(Leader.ID);
    }

    /// <summary>
    /// Whoever speaks there is still seen when the story has been told, and is at home again the next day. Members stay where they are, and
    /// companions with the party, at whatever hour it ends.
    /// </summary>
    [Fact]
    public void WhoeverSpeaksAtAFeastStandsThereUntilItIsOver()
    {
        Wait(38, 5);
        Map.MoveTo("yingzuiya", "cliff");
        TestGame.RunUntil(static () => !Map.IsOnItsWay);
        ScriptTrial.Run("EnrollEntity('yingzuiya-hunter', 0)");
        Entities.SetMate("fengkou-hats");
        ScriptTrial.Run("SetEntityFlag('fengkou-hats', 'at-feast')");
        ScriptTrial.Run("ExecuteTrigger('shadows-evening')");
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.Equal(("home", "cliff", true), (Find("yingzuiya-hunter").LocationID, Find("manshan-sweeper").RegionID, Find("manshan-sweeper").IsInSight));
        Wait(38, 22);
        Assert.Equal(("home", EntityState.Normal), (Find("yingzuiya-hunter").LocationID, Find("yingzuiya-hunter").State));
        Assert.Equal(("snowpeak", EntityState.Hide), (Find("manshan-sweeper").RegionID, Find("manshan-sweeper").State));
        Assert.True(Find("fengkou-hats").IsInSight);
    }

    /// <summary>Whoever has joined the school speaks there only if he has come along.</summary>
    [Theory]
    [InlineData("shadows", 1, "yingzuiya-hunter")]
    [InlineData("stars", 2, "bailian-innkeeper")]
    public void NobodySpeaksThereWhoHasStayedAtHome(string feast, int year, string speaker)
    {
        ScriptTrial.Run($"EnrollEntity('{speaker}', 0)");
        Map.MoveTo("yingzuiya", "cliff");
        TestGame.RunUntil(static () => !Map.IsOnItsWay);
        Begin();
        Assert.Empty(Told);
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, Find(speaker));
        Begin();
        Assert.Equal((feast, year), (Assert.Single(Told).ID, Told.Peek().QuestStage));

        void Begin()
        {
            ScriptTrial.Run($"SetVariable('{feast}', {year - 1})");
            ScriptTrial.Run($"ExecuteTrigger('{feast}-evening')");
        }
    }

    /// <summary>Games have been saved in which a feast had hidden members and companions. Whom a story hides stays hidden.</summary>
    [Fact]
    public void WhomAFeastHasHiddenIsSeenAgain()
    {
        Wait(38, 22);
        string[] hidden = ["yingzuiya-hunter", "fengkou-hats", "manshan-sweeper"];
        ScriptTrial.Run("EnrollEntity('yingzuiya-hunter', 0)");
        Entities.SetMate("fengkou-hats");
        ScriptTrial.Run("EnrollEntity('manshan-sweeper', 0)");
        ScriptTrial.Run("ForceShowEntity(false, 'manshan-sweeper')");
        foreach (string id in hidden)
            Find(id).State = EntityState.Hide;
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.Equal([EntityState.Normal, EntityState.Normal, EntityState.Hide], hidden.Select(static id => Find(id).State));
    }

    static MapEntityData Find(string id) => Entities.GetEntityData(id)!;

    static void Wait(int day, int hour)
    {
        TestGame.SetTime((day * 24 + hour) * 3600);
        EventDispatcher.Broadcast(Events.Time.UpdateQuarter);
    }

    sealed class SeatKeeper : PanelHost
    {
        public DialogData? Offer { get; private set; }

        protected override bool Open(PanelKeyBase panel, object? what)
        {
            Offer ??= what as DialogData;
            return true;
        }
    }
}
