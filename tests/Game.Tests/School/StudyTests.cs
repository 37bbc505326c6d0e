using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class StudyTests
{
    const string Skill = "wander-duck";

    static ClassRoomModel Study => ClassRoomModel.Instance;

    /// <summary>Only masters who can write do it: first the moves, and then what one has to mind, with which others practise twice as fast.</summary>
    [Theory]
    [InlineData(500, 50, true)]
    [InlineData(499, 50, false)]
    [InlineData(500, 49, false)]
    public void MastersWriteDownWhatTheyCanDo(int level, int literacy, bool isWritten)
    {
        using var game = new WholeGame();
        var (room, members) = Scribes(level, literacy);
        Study.AddWork(room, Skill, MartialWriteType.Record);
        Study.AddWork(room, Skill, MartialWriteType.Record);
        Assert.Single(Study.GetWorkList(room));
        TestGame.Live(3);
        Assert.Equal(isWritten, MartialSkillModel.Instance.HasCollectMartial(Skill));
        Assert.Equal(isWritten ? [Skill] : [], ClassRoomModel.GetWritable(MartialWriteType.Summary));
        if (!isWritten)
            return;
        Study.AddWork(room, Skill, MartialWriteType.Summary);
        TestGame.Live(3);
        Assert.Equal(2, TrainingRoomModel.Instance.GetSummaryFactor(Skill));
        Assert.Empty(ClassRoomModel.GetWritable(MartialWriteType.Summary));
        Assert.All(members, member => Assert.NotEqual(DispatchType.Writing, member.Work!.Schedule));
    }

    /// <summary>The pages wait on the desk, also in a loaded game, until another master sits down to them.</summary>
    [Fact]
    public void WhatOneLaysDownAnotherFinishes()
    {
        using var game = new WholeGame();
        var (room, members) = Scribes(500, 60);
        Study.AddWork(room, Skill, MartialWriteType.Record);
        TestGame.RunUntil(() => Study.GetWorkList(room)[0].Progress > 10);
        int first = Study.GetWorkList(room)[0].WorkerChrID!.Value;
        foreach (var member in members)
            ScheduleModel.Instance.GetScheduleData(member.ID)!.Set(DispatchType.Writing, false);
        TestGame.Live(1);
        TestGame.Run(ArchiveModel.Instance.SaveData(0));
        TestGame.Run(ArchiveModel.Instance.LoadSlot(ArchiveModel.Instance.mCurArchiveData!.ID, 0, auto: false));
        var work = Study.GetWorkList(room)[0];
        Assert.Null(work.WorkerChrID);
        Assert.InRange(work.Progress, 10, 20);

        ScheduleModel.Instance.GetScheduleData(members.First(member => member.ID != first).ID)!.Set(DispatchType.Writing, true);
        TestGame.Live(2);
        Assert.True(MartialSkillModel.Instance.HasCollectMartial(Skill));
    }

    /// <summary>At home one reads in the room for it, or not at all; on the road what one has chosen.</summary>
    [Theory]
    [InlineData(true, "literacy", true)]
    [InlineData(true, null, false)]
    [InlineData(false, "literacy", false)]
    public void ThePartyReadsOnTheWay(bool isOnTheWay, string? chosen, bool learns)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = CharacterModel.Instance.GetLeader()!;
        foreach (var book in KnowledgeModel.Instance.GetKnowledgeInfoByID("literacy")!.KnowledgeBooks)
            KnowledgeModel.Instance.CollectKnowledgeSkillBook(book.InfoID);
        leader.ChangeKnowledgeSkillLevel("literacy", 1, ValueAlterMode.Set);
        leader.SetLearningKnowledgeID(chosen);
        if (isOnTheWay)
            MapModel.Instance.MoveTo("linjiang", "inn");
        TestGame.Live(1);
        Assert.Equal(learns, leader.GetKnowledgeData("literacy") is { Lvl: > 1 } or { Exp: > 0 });
    }

    /// <summary>Everybody but the leader does nothing but write.</summary>
    static (int Room, Character[] Members) Scribes(int level, int literacy)
    {
        GameRandom.Seed(1);
        WholeGame.Found();
        int room = WholeGame.Build(BuildingType.ClassRoom);
        var members = CharacterModel.Instance.GetPlayerChrIDList().Select(id => CharacterModel.Instance.GetChrByID(id)!).Where(member => !member.IsLeader).ToArray();
        foreach (var member in members)
        {
            member.ChangeMartialSkillLevel(Skill, level, ValueAlterMode.Set);
            member.ChangeKnowledgeSkillLevel("literacy", literacy, ValueAlterMode.Set);
            var timetable = ScheduleModel.Instance.GetScheduleData(member.ID)!;
            timetable.TrainTime = 0;
            timetable.On.Clear();
            timetable.Set(DispatchType.Writing, true);
        }
        return (room, members);
    }
}
