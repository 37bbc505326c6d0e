using Songfeng.Game.Tests.Framework;
using Songfeng.Game.Tests.Script;

namespace Songfeng.Game.Tests.School;

/// <summary>The world knows who is at home.</summary>
public sealed class AwayTests : IDisposable
{
    readonly WholeGame game = new();

    public AwayTests() => WholeGame.Found();

    public void Dispose() => game.Dispose();

    /// <summary>Pedlars, neighbours who borrow and schools that invite come to the gate, and not into another town.</summary>
    [Fact]
    public void NobodyAtTheGateAsksALeaderWhoIsAway()
    {
        var gate = new Gate();
        GlobalManager.Panels = gate;
        foreach (var school in Alliances.GetSchools())
            OwnSchool.ChangeAllianceRelationValue(school.ID, 20, ValueAlterMode.Set, showMsg: false);
        (Alliances.GameData.CompeteIntervalMin, Alliances.GameData.CompeteIntervalMax) = (1, 2);
        OwnSchool.GameData.SchoolEvents = new() { ["only"] = [new("only", "", Weight: 1, Interval: 0, "AllianceDemand")] };
        OwnSchool.GameData.EventProbability = 1;
        OwnSchool.GameData.EventUpdateIntervalMin = OwnSchool.GameData.EventUpdateIntervalMax = 4;
        GoTo("linjiang", "inn");
        TestGame.Live(3);
        Assert.False(IsAsked());

        GoTo(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID);
        TestGame.Live(2);
        Assert.True(IsAsked());

        bool IsAsked() => gate.HasPedlar || Quests.Dialogs.Any(static dialog => dialog.DialogID is "AllianceDemandEvent" or "AllianceSkillCompete");
    }

    /// <summary>After days, and not after one, whoever sees the leader first has a word for him, and nobody else has the same again.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(6, 1)]
    public void OneOfThoseWhoHaveWaitedGreetsTheLeader(int days, int greetings)
    {
        var words = Talks.Lines.Where(static line => line.Say == "back").Select(static line => line.Text).ToHashSet();
        int heard = 0;
        EventDispatcher.AddListener(Events.Map.EntitySays, (_, said) => heard += words.Contains(said) ? 1 : 0);
        GoTo("linjiang", "inn");
        TestGame.Live(days);
        GoTo(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID);
        TestGame.LiveUntil(static () => Time.GameDateTime.Hours == TimeModel.Noon, 2);
        foreach (int id in People.GetPlayerChrIDList().Skip(1))
            GoTo(Map.GameData.HomeMapID, Entities.GetEntityByChrID(id)!.RegionID);
        Assert.Equal(greetings, heard);
    }

    /// <summary>Who has gone into the woods quarrels with nobody in the kitchen, and who lies ill climbs no cliff.</summary>
    [Fact]
    public void WhatHappensAtHomeHappensToWhoIsThere()
    {
        WholeGame.Build(BuildingType.Forest);
        GoTo("linjiang", "inn");
        var members = People.GetPlayerChrIDList();
        var hunter = Schedules.GetScheduleData(members[1])!;
        hunter.On.Clear();
        hunter.Set(DispatchType.Hunt, true);
        TestGame.RunUntil(() => Forests.IsOut(members[1]));
        OwnSchool.GetWorkData(members[2])!.Dispatch = DispatchType.Lying;
        Calls.Expect(("GetHomeCharacterList()", $"[{members[3]}, {members[4]}]"));
    }

    /// <summary>Who has gone, who is hurt and how much there is to eat; after a day in town nobody makes a speech.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(4, true)]
    public void WhoWasAwayForDaysReadsWhatMatters(int days, bool isTold)
    {
        var notices = new Notices();
        GlobalManager.Panels = notices;
        Character hurt = People.Members.ElementAt(1), gone = People.Members.ElementAt(2);
        GoTo("linjiang", "inn");
        TestGame.Live(days);
        hurt.AddInjury("bone", 80_000);
        People.Dismiss(gone);
        GoTo(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID);
        Assert.Equal(isTold, notices.Told.Exists(text => text.Contains($"离山{Texts.GetChineseAmount(days)}天") && text.Contains(gone.Name)
            && text.Contains($"{hurt.Name}带着伤") && text.Contains("吃食")));
    }

    /// <summary>Nobody reads that all are well while somebody starves beside full rice, or has packed his things.</summary>
    [Theory]
    [InlineData("", "留下的都好好的")]
    [InlineData("hungry", "饿着肚子")]
    [InlineData("on strike", "要走")]
    public void WhoIsHungryOrAboutToLeaveIsNamedToo(string trouble, string told)
    {
        var notices = new Notices();
        GlobalManager.Panels = notices;
        Character one = People.Members.ElementAt(1);
        GoTo("linjiang", "inn");
        TestGame.Live(4);
        if (trouble == "hungry")
            one.ChangeStatRawValue(CharacterPropertyType.Hunger, -InjuryData.MostProgress);
        else if (trouble != "")
            Schedules.ScheduleChr(one.ID, DispatchType.Strike, WorkData.Nowhere);
        GoTo(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID);
        string summary = Assert.Single(notices.Told, static text => text.Contains("离山"));
        Assert.Contains(told, summary);
        Assert.Equal(trouble == "", summary.Contains(Texts.GetText("Return.AllWell")));
        Assert.Equal(trouble != "", summary.Contains(one.Name));
    }

    /// <summary>Where all have gone along nobody has stayed in good health.</summary>
    [Fact]
    public void NobodyIsWellAtHomeWhereNobodyHasStayed()
    {
        var notices = new Notices();
        GlobalManager.Panels = notices;
        foreach (var member in People.Members.Skip(1).ToArray())
            People.Dismiss(member);
        GoTo("linjiang", "inn");
        TestGame.Live(4);
        GoTo(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID);
        Assert.DoesNotContain(Texts.GetText("Return.AllWell"), Assert.Single(notices.Told, static text => text.Contains("离山")));
    }

    /// <summary>Whoever turns thirty on the way runs around no hill at home.</summary>
    [Theory]
    [InlineData(DispatchType.Train, true)]
    [InlineData(DispatchType.Travel, false)]
    public void RoundYearsAreKeptAtHome(DispatchType work, bool isTold)
    {
        var member = People.Members.ElementAt(1);
        Schedules.ScheduleChr(member.ID, work, WorkData.Nowhere);
        member.Age = 29;
        People.GrowOlder(member);
        TestGame.LiveUntil(static () => Time.GameDateTime.Hours == TimeModel.Noon, 1);
        Assert.Equal(isTold, Records.Lines.Any(line => line.Text.Contains(member.Name) && line.Text.Contains("三十")));
    }

    /// <summary>The player says it on the first evening, and the party keeps to it.</summary>
    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 0)]
    public void ThePartySleepsAtInnsIfThePlayerHasSaidSo(bool wants, int nights)
    {
        var notices = new Notices { Answer = wants };
        GlobalManager.Panels = notices;
        Items.Money = 10_000;
        int paid = 0;
        for (int day = 0; day < 2; day++)
        {
            GoTo("linjiang", "market");
            TestGame.LiveUntil(() => Time.IsTimeToSleep, 2);
            // Nobody is asked two things at once.
            Quests.Messages.Clear();
            Quests.Dialogs.Clear();
            int purse = Items.Money;
            TestGame.LiveUntil(() => !Time.IsTimeToSleep, 2);
            paid += purse - Items.Money >= 100 ? 1 : 0;
        }
        Assert.Equal(nights, paid);
        Assert.Single(notices.Told, static text => text.Contains("客房"));
    }

    sealed class Notices : NobodyAnswers
    {
        public bool Answer { get; init; }

        public List<string> Told { get; } = [];

        public override void Ask(string content, bool canRefuse, Action<bool> answer)
        {
            Told.Add(content);
            answer(Answer);
        }
    }

    static void GoTo(string map, string region)
    {
        Map.MoveTo(map, region);
        TestGame.RunUntil(() => Map.CurMapID == map && !Map.IsOnItsWay);
    }

    sealed class Gate : NobodyAnswers
    {
        public bool HasPedlar { get; private set; }

        public override void Ask(string content, bool canRefuse, Action<bool> answer) => HasPedlar |= content.Contains("货郎");
    }
}
