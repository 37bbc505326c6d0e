/*
 * Tests how far one lesson brings a pupil, whom a teacher may take as pupil, and how the price of
 * a level rises. xUnit builds a new instance for each test, so each starts with its own game and
 * two new disciples who know no medicine, and Dispose ends that game afterwards. The tests set
 * levels through Know and then ask Lesson, which finds its pupils among the members.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Martial;

public sealed class LessonTests : IDisposable
{
    const string Medicine = "medicine";

    readonly WholeGame game = new();
    readonly Character teacher, pupil;
    /// <summary>
    /// Initializers run in the order they are written, so the game stands before this looks up its
    /// data.
    /// </summary>
    readonly KnowledgeSkillInfo knowledge = Knowledge.GetKnowledgeInfoByID(Medicine)!;

    public LessonTests()
    {
        WholeGame.Begin();
        teacher = Join();
        pupil = Join();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void APupilComesAsFarAsHisTeacherCanTell()
    {
        pupil.AddPotential(100_000);
        (int Teacher, int Pupil, int After)[] lessons = [(200, 20, 30), (102, 98, 102), (400, 297, 300), (120, 120, 120), (400, 300, 300)];
        // The rows show three limits: ten levels a lesson (20 to 30), the teacher's own level (98
        // to 102, not 108) and 300 here (297 to 300). Where no limit leaves room, nobody is
        // offered as a pupil.
        foreach (var (teachers, before, after) in lessons)
        {
            Know(teacher, teachers);
            Know(pupil, before);
            var lesson = new Lesson(teacher, knowledge);

            Assert.Equal(before == after, lesson.GetPupils().Count == 0);
            lesson.Teach(lesson.GetPupils());
            Assert.Equal(after, pupil.GetKnowledgeLevel(Medicine));
        }
        Assert.True(Lesson.CanTeach(teacher, knowledge));
        Know(teacher, 99);
        Assert.False(Lesson.CanTeach(teacher, knowledge));
        Know(teacher, 400);
        knowledge.MaxTeachLevel = 0;
        Assert.False(Lesson.CanTeach(teacher, knowledge), "Some things nobody can be told.");
    }

    [Fact]
    public void WhoSleepsOrHasNothingToSpendIsLeftInPeace()
    {
        Know(teacher, 200);
        var lesson = new Lesson(teacher, knowledge);
        Assert.Empty(lesson.GetPupils());

        // The same lesson is asked again, so pupils have to be looked up on each call and not kept
        // from the first.
        pupil.AddPotential(100);
        Assert.Single(lesson.GetPupils());

        pupil.Work!.Dispatch = DispatchType.Sleeping;
        Assert.Empty(lesson.GetPupils());
    }

    [Fact]
    public void EachLevelIsDearerThanTheLast()
    {
        // Sorting and dropping doubles must change nothing, so two equal prices side by side fail
        // as well as a falling one.
        int[] prices = [.. Enumerable.Range(0, KnowledgeSkillData.MaxLevel).Select(static level => new KnowledgeSkillData(Medicine, level).GetRequireExp())];
        Assert.Equal(prices.Distinct().Order(), prices);
    }

    static void Know(Character who, int level) => who.ChangeKnowledgeSkillLevel(Medicine, level, ValueAlterMode.Set);

    static Character Join()
    {
        var member = People.GenerateCharacter("disciple")!;
        People.AddPlayerChr(member);
        Know(member, 0);
        return member;
    }
}
