using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

/// <summary>What the leader does himself in the buildings of the school.</summary>
public sealed class LeaderTests
{
    static Character Leader => People.GetLeader()!;

    /// <summary>He does it until nothing is left to do, and practises again. Where there is nothing from the first he stays at his practice.</summary>
    [Theory]
    [InlineData("school-lie", BuildingType.Clinic, true, DispatchType.Lying)]
    [InlineData("school-lie", BuildingType.Clinic, false, DispatchType.Train)]
    [InlineData("school-sit", BuildingType.QuietRoom, true, DispatchType.Zazen)]
    [InlineData("school-sit", BuildingType.QuietRoom, false, DispatchType.Train)]
    [InlineData("school-think", BuildingType.MainHall, false, DispatchType.Train)]
    [InlineData("school-read", BuildingType.ClassRoom, false, DispatchType.Train)]
    public void GoesWhereHeIsSent(string deed, BuildingType type, bool hasReason, DispatchType expected)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int building = Buildings.GetAvailableBuilding(type) ?? WholeGame.Build(type);
        TestGame.Live(1);
        if (hasReason)
            Leader.AddInjury("bruise", 3000);
        else
            Channels.AddZhenqi(Leader.ID, People.GameData.MaxZhenqi);
        Send(deed, building);
        Pass(minutes: 2);
        Assert.Equal(expected, Leader.Work!.Schedule);
        Channels.AddZhenqi(Leader.ID, People.GameData.MaxZhenqi);
        TestGame.Live(2);
        Assert.DoesNotContain("bruise", Leader.InjuryMap.Keys);
        Assert.Equal(DispatchType.Train, Leader.Work.Schedule);
    }

    /// <summary>The quiet room holds one.</summary>
    [Fact]
    public void IsGivenTheSeatOfAnother()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int room = WholeGame.Build(BuildingType.QuietRoom);
        int member = People.GetPlayerChrIDList()[1];
        Schedules.GetScheduleData(member)!.TrainTime = 0;
        Schedules.GetScheduleData(member)!.ZazenTime = 12;
        Schedules.GetScheduleData(member)!.Set(DispatchType.Zazen, true);
        Pass(minutes: 2);
        Assert.Equal(DispatchType.Zazen, OwnSchool.GetWorkData(member)!.Schedule);
        Send("school-sit", room);
        Pass(minutes: 2);
        Assert.Equal(room, Leader.Work!.ScheduleBuildingID);
        Assert.NotEqual(DispatchType.Zazen, OwnSchool.GetWorkData(member)!.Schedule);
    }

    /// <summary>Only in his own bed, and only if he is tired.</summary>
    [Theory]
    [InlineData(true, 50_000, true)]
    [InlineData(true, 0, false)]
    [InlineData(false, 50_000, false)]
    public void GoesToBed(bool isHisHouse, int tired, bool sleeps)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Leader.ChangeStatRawValue(CharacterPropertyType.Stamina, -tired);
        Send("school-sleep", Houses.GetHouseByChrID(isHisHouse ? Leader.ID : People.GetPlayerChrIDList()[1])!.Value);
        Pass(minutes: 30);
        Assert.Equal(sleeps ? DispatchType.Sleeping : DispatchType.Train, Leader.Work!.Dispatch);
        TestGame.Live(1);
        Assert.Equal(DispatchType.Train, Leader.Work.Schedule);
    }

    /// <summary>He begins with what he has chosen, though another book waits and somebody else has begun this one.</summary>
    [Fact]
    public void WritesWhatHeHasMastered()
    {
        const string first = "wander-duck", chosen = "zhifei-sword";
        using var game = new WholeGame();
        WholeGame.Found();
        GlobalManager.Panels = new ChoosingPanels(chosen);
        int room = WholeGame.Build(BuildingType.ClassRoom);
        foreach (string skill in (string[])[first, chosen])
            Leader.ChangeMartialSkillLevel(skill, MartialSkillData.MaxLevel, ValueAlterMode.Set);
        ClassRooms.AddWork(room, first, MartialWriteType.Record);
        Send("school-record", room);
        Assert.Single(ClassRooms.GetWorkList(room));
        Leader.ChangeKnowledgeSkillLevel("literacy", 60, ValueAlterMode.Set);
        Send("school-record", room);
        Pass(minutes: 2);
        Assert.Equal((DispatchType.Writing, chosen),
            (Leader.Work!.Schedule, ClassRooms.GetWorkList(room).Find(static work => work.WorkerChrID == Leader.ID)?.MartialID));
        TestGame.Live(6);
        Assert.True(Skills.HasCollectMartial(chosen));
    }

    static void Send(string deed, int building) =>
        Interactions.DoSpecialInteraction(Interactions.GetSpecialInteraction(deed)!, BuildingModel.GetEntity(Buildings.GetBuildingDataByID(building)!)!);

    static void Pass(int minutes)
    {
        int end = Time.TotalMinutes + minutes;
        TestGame.RunUntil(() => Time.TotalMinutes >= end);
    }

    /// <summary>Somebody who always wants the same book written.</summary>
    sealed class ChoosingPanels(string skill) : PanelHost
    {
        protected override bool Open(PanelKeyBase panel, object? what)
        {
            if (what is MartialListArgs list)
            {
                Assert.Contains(skill, list.MartialIDList);
                list.Callback!([skill]);
            }
            return true;
        }
    }
}
