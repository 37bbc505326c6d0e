/*
 * Checks how members write martial skills down in a class room, first as a record and then as a
 * summary, and how knowledge is read at home or on the road. Each test opens its own WholeGame
 * before it touches the static models and disposes of it at the end. The writing tests start from
 * Scribes, which founds the school, builds the room and returns it with its writers; they then put
 * work on the room's list and let days pass. The reading tests collect a book and look for
 * progress in literacy.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class StudyTests
{
    /// <summary>
    /// Scribes sets this skill for its members; a test that needs a second one has to teach it
    /// itself.
    /// </summary>
    const string Skill = "wander-duck";

    /// <summary>
    /// Only masters who can write do it: first the moves, and then what one has to mind, with which others practise twice as fast. If
    /// nobody does, the book says why.
    /// </summary>
    [Theory]
    [InlineData(500, 50, null)]
    [InlineData(499, 50, "会的人走了")]
    [InlineData(500, 49, "识字不到50")]
    public void MastersWriteDownWhatTheyCanDo(int level, int literacy, string? trouble)
    {
        // The first case stands exactly on both limits, level 500 and literacy 50; each of the
        // others misses one of them by a single point and expects the reason for that one.
        bool isWritten = trouble is null;
        using var game = new WholeGame();
        var (room, members) = Scribes(level, literacy);
        ClassRooms.AddWork(room, Skill, MartialWriteType.Record);
        // Asked for twice on purpose: the list keeps one entry for the same skill and type.
        ClassRooms.AddWork(room, Skill, MartialWriteType.Record);
        Assert.Single(ClassRooms.GetWorkList(room));
        TestGame.Live(3);
        Assert.Equal(isWritten, Skills.HasCollectMartial(Skill));
        // The summary can be written only once the record is there, so this list stays empty where
        // the record has failed.
        Assert.Equal(isWritten ? [Skill] : [], ClassRoomModel.GetWritable(MartialWriteType.Summary));
        if (!isWritten)
        {
            Assert.EndsWith(trouble!, ClassRoomModel.WhyNobodyWrites(ClassRooms.GetWorkList(room)[0]));
            return;
        }
        ClassRooms.AddWork(room, Skill, MartialWriteType.Summary);
        TestGame.Live(3);
        Assert.Equal(2, TrainingRooms.GetSummaryFactor(Skill));
        Assert.Empty(ClassRoomModel.GetWritable(MartialWriteType.Summary));
        // Writing is all they are set to do, yet with no work left nobody may stay at it.
        Assert.All(members, member => Assert.NotEqual(DispatchType.Writing, member.Work!.Schedule));
    }

    /// <summary>And whoever writes another book lays that down for it. What everybody learns first needs none.</summary>
    [Fact]
    public void WhatIsPutFirstIsWrittenFirst()
    {
        const string other = "zhifei-sword";
        using var game = new WholeGame();
        var (room, members) = Scribes(500, 60);
        foreach (string skill in (string[])[other, "basic-sword"])
            members[0].ChangeMartialSkillLevel(skill, 500, ValueAlterMode.Set);
        // The first member has it at 500, as high as the other skills, so a lack of mastery can't
        // be why it is missing.
        Assert.DoesNotContain("basic-sword", ClassRoomModel.GetWritable(MartialWriteType.Record));
        ClassRooms.AddWork(room, Skill, MartialWriteType.Record);
        // The first member is put to work directly, so that there is a writer to be called off
        // when the order changes.
        ClassRooms.TakeUp(room, Skill, MartialWriteType.Record, members[0]);
        ClassRooms.AddWork(room, other, MartialWriteType.Record);
        // Index 1 is the book added last. Moving it to the top must also free the writer of the
        // first one, which is why both workers are null below.
        ClassRooms.WorkTop(room, ClassRooms.GetWorkList(room)[1]);
        Assert.Equal([(other, null), (Skill, null)], ClassRooms.GetWorkList(room).Select(static work => (work.MartialID, work.WorkerChrID)));
    }

    /// <summary>The pages wait on the desk, also in a loaded game, until another master sits down to them.</summary>
    [Fact]
    public void WhatOneLaysDownAnotherFinishes()
    {
        using var game = new WholeGame();
        var (room, members) = Scribes(500, 60);
        ClassRooms.AddWork(room, Skill, MartialWriteType.Record);
        TestGame.RunUntil(() => ClassRooms.GetWorkList(room)[0].Progress > 10);
        int first = ClassRooms.GetWorkList(room)[0].WorkerChrID!.Value;
        // Nobody may write during the next day, otherwise the pages would be finished before
        // anyone could take them over.
        foreach (var member in members)
            Schedules.GetScheduleData(member.ID)!.Set(DispatchType.Writing, false);
        TestGame.Live(1);
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        var work = ClassRooms.GetWorkList(room)[0];
        Assert.Null(work.WorkerChrID);
        // The run stopped just after 10, and the room up to 20 is for the step that went past it.
        // More would mean that somebody wrote on, less that pages were lost in saving.
        Assert.InRange(work.Progress, 10, 20);

        // Only one member other than the first writer is set to write again, so the finished book
        // must be his work.
        Schedules.GetScheduleData(members.First(member => member.ID != first).ID)!.Set(DispatchType.Writing, true);
        TestGame.Live(2);
        Assert.True(Skills.HasCollectMartial(Skill));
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
        var leader = People.GetLeader()!;
        foreach (var book in Knowledge.GetKnowledgeInfoByID("literacy")!.KnowledgeBooks)
            Knowledge.CollectKnowledgeSkillBook(book.InfoID);
        leader.ChangeKnowledgeSkillLevel("literacy", 1, ValueAlterMode.Set);
        leader.SetLearningKnowledgeID(chosen);
        if (isOnTheWay)
            Map.MoveTo("linjiang", "inn");
        TestGame.Live(1);
        // Starting from level 1, either a higher level or some experience counts as learning.
        // Without any data neither pattern matches, and the result is false.
        Assert.Equal(learns, leader.GetKnowledgeData("literacy") is { Lvl: > 1 } or { Exp: > 0 });
    }

    /// <summary>Whoever has time for it sits down to the next thing of which there is a book.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ReadersNeedABook(bool hasBook)
    {
        using var game = new WholeGame();
        // No work is put on the room's list, so writing, which Scribes sets, can't keep the reader
        // busy.
        var reader = Scribes(1, 1).Members[0];
        if (hasBook)
            Knowledge.CollectKnowledgeSkillBook(Knowledge.GetKnowledgeInfoByID("literacy")!.KnowledgeBooks[0].InfoID);
        Schedules.GetScheduleData(reader.ID)!.Set(DispatchType.Reading, true);
        TestGame.Live(1);
        Assert.Equal(hasBook, reader.GetKnowledgeData("literacy") is { Lvl: > 1 } or { Exp: > 0 });
    }

    /// <summary>A book has a few lines to read out, and the road is long.</summary>
    [Fact]
    public void NobodyRecitesALineTwiceInAWeek()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var literacy = Knowledge.GetKnowledgeInfoByID("literacy")!;
        var book = literacy.KnowledgeBooks[0];
        Knowledge.CollectKnowledgeSkillBook(book.InfoID);
        People.GetLeader()!.SetLearningKnowledgeID("literacy");
        Map.MoveTo("linjiang", "inn");
        var heard = new List<string>();
        // The listener must be there before the days pass, as it hears only what is broadcast from
        // then on.
        EventDispatcher.AddListener(Events.Map.AddMessage, (_, text) => heard.Add(text));
        TestGame.Live(5);
        // Each line is turned into the text that is read out, and the messages containing it are
        // counted, so told has one number for each line of the book.
        var told = book.ContentTexts!.Select(line => literacy.GetBookContent(book.InfoID, line))
            .Select(line => heard.Count(text => text.Contains(line, StringComparison.Ordinal))).ToList();
        // At least three lines must be heard exactly once, or silence would pass the check below.
        // The upper bound is just the number of lines.
        Assert.InRange(told.Count(static times => times == 1), 3, told.Count);
        Assert.DoesNotContain(told, static times => times > 1);
    }

    /// <summary>Everybody but the leader does nothing but write.</summary>
    static (int Room, Character[] Members) Scribes(int level, int literacy)
    {
        // Seeded before the school is founded, so that whatever chance decides there comes out the
        // same in each run.
        GameRandom.Seed(1);
        WholeGame.Found();
        int room = WholeGame.Build(BuildingType.ClassRoom);
        var members = People.Members.Where(member => !member.IsLeader).ToArray();
        foreach (var member in members)
        {
            member.ChangeMartialSkillLevel(Skill, level, ValueAlterMode.Set);
            member.ChangeKnowledgeSkillLevel("literacy", literacy, ValueAlterMode.Set);
            var timetable = Schedules.GetScheduleData(member.ID)!;
            timetable.TrainTime = 0;
            // Whatever else they were set to do is cleared before Writing is set; the other way
            // round Writing would be lost too. With no time for training either, nothing in the
            // timetable competes with it.
            timetable.On.Clear();
            timetable.Set(DispatchType.Writing, true);
        }
        return (room, members);
    }
}
