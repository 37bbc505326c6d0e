/*
 * Tests what practice costs and yields: meridians, martial skills bought with potential or trained
 * by the hour, knowledge learnt at work, and the season's news. Each test starts its own WholeGame
 * and mostly takes the leader of a newly founded school. The game's state lies in static classes
 * such as People, Channels and Skills, so a test sets levels, stats or time there, calls one step
 * and reads the outcome back. The last test runs whole careers and prints how long they take.
 */
using System.Globalization;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Martial;

public sealed class PracticeTests
{
    /// <summary>
    /// Step is in minutes: the last test divides it by 60 and by HoursADay to get days, so one step
    /// is 1/160 of a day.
    /// </summary>
    const float Step = 3, HoursADay = 8;

    /// <summary>What was spent on a point that didn't open is not lost.</summary>
    [Fact]
    public void AMeridianCanBeOpenedInTwoGoes()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int leader = People.LeaderChrID;
        var (id, channel) = Channels.GameData.ChannelInfoMap.First();
        int point = channel.AcupointList[0], needed = Channels.GetAcupointInfo(point)!.TotalProgress;
        string before = Body();
        // Ten short of the price: all of it is spent and the point stays shut. The second go
        // brings 12, pays the missing 10 and leaves 2.
        Channels.SetZhenqi(leader, needed - 10);
        Channels.BreakAcupoint(leader, id, 1);
        var meridians = Channels.GetChannelRootData(leader)!;
        Assert.Equal((false, 0), (meridians.IsOn(point), meridians.Zhenqi));
        Channels.SetZhenqi(leader, 12);
        Channels.BreakAcupoint(leader, id, 1);
        Assert.Equal((true, 2), (meridians.IsOn(point), meridians.Zhenqi));
        Assert.NotEqual(before, Body());

        // The texts of all stats in one string, so that a change in any of them shows without the
        // test knowing which one the point improves.
        string Body() => string.Join(' ', People.GetLeader()!.Stats.ToArray().Select(static stat => stat?.GetStatText()));
    }

    /// <summary>Each step costs a point, and on the way nobody goes on for more than sixty.</summary>
    [Fact]
    public void PracticeCostsWhatWasLearntElsewhere()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        leader.LearnMartialSkill("basic-sword", showLog: false);
        leader.Potential = 100;
        // 100 less 60 steps at one point each leaves 40, though he could have paid for more.
        leader.PracticeInMap("basic-sword");
        Assert.Equal(40, leader.Potential);
    }

    /// <summary>He may master it, come to a bottleneck, reach the skill on which it rests, or have too little.</summary>
    [Theory]
    [InlineData("basic-sword", 100_000, 500)]
    [InlineData("kuye-force", 100_000, 100)]
    [InlineData("lu-staff-3", 100_000, 90)]
    [InlineData("basic-sword", 100, null)]
    public void PracticeCostsWhatWasForetold(string id, int potential, int? level)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        // This is the ground of lu-staff-3, which can't get past it: that is where the 90 in the
        // third row comes from.
        leader.LearnMartialSkill("lu-staff-2", showLog: false).Lvl = 90;
        var skill = leader.LearnMartialSkill(id, showLog: false);
        leader.Potential = potential;
        // The forecast has to come first and must spend nothing, for it is compared with the level
        // reached and the potential that really went.
        var foretold = leader.ForeseePractice(id, MartialSkillData.MaxLevel);
        leader.Practice(id, MartialSkillData.MaxLevel);
        Assert.Equal(foretold, (skill.Lvl, potential - (int)leader.Potential));
        // Without an expected level this compares the level with itself; that row is about the
        // potential, which has to be used up to the last point. In the others some must be left,
        // which shows that something else stopped him.
        Assert.Equal(level ?? skill.Lvl, skill.Lvl);
        Assert.Equal(level is null, leader.Potential == 0);
    }

    /// <summary>Else somebody who practises every day would be no better for it after a season.</summary>
    [Fact]
    public void WhoWorksHisWayThroughABottleneckGetsBetterAtTheRest()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        var stuck = leader.LearnMartialSkill("qinglan-force", showLog: false);
        leader.TrainAll(100);
        // He stands at a bottleneck at level 100, yet nothing bars him from working on it. IsStuck
        // is the stricter of the two.
        Assert.Equal((true, false), (stuck.ReachedChokePoint(), leader.IsStuck(stuck)));
        leader.SetTrainingMartialID("qinglan-force");
        // The shape is a snapshot to measure growth against, so it is taken before the practice,
        // as is the price.
        var shape = leader.GetShape();
        int price = leader.GetPriceOfLevel(stuck);
        // 10,000 steps of 3 minutes are 500 hours, or 62.5 days of 8 hours.
        for (int round = 0; round < 10_000; round++)
            leader.Practice(Step);
        Assert.Equal(100, stuck.Lvl);
        // The work goes into the price of the next level and not into the level itself. At least 1
        // remains to be paid, so hours alone don't carry him through.
        Assert.InRange(leader.GetPriceOfLevel(stuck), 1, price - 1);
        Assert.All(["basic-force", "basic-dodge", "basic-parry"], skill => Assert.InRange(leader.MartialSkills[skill].Lvl, 105, 200));
        Assert.NotEmpty(leader.FindGrowth(shape));
        // Exactly the price that is left, so one level uses it up but for a fraction.
        leader.Potential = leader.GetPriceOfLevel(stuck);
        leader.Practice("qinglan-force", 1);
        Assert.Equal((101, true), (stuck.Lvl, leader.Potential < 1));
    }

    /// <summary>The chronicle names the gains of two, and whoever is a master now. On the sheets it stands until the next season begins.</summary>
    [Fact]
    public void ASeasonOfPracticeIsTold()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var (leader, pupil) = (People.GetLeader()!, People.Members.ElementAt(1));
        // Growth is measured from the start of a season, so one has to begin before anybody gains
        // anything.
        Begin(day: 1);
        leader.ChangeMartialSkillLevel("basic-force", 90, ValueAlterMode.Increase);
        pupil.TrainAll(400);
        // The texts are kept now because the sheets are empty once the next season begins, while
        // the chronicle has yet to tell them.
        string[] told = [TellGrowth(leader), TellGrowth(pupil), $"“{Skills.GetSkillRankName(pupil.Rank)}”"];
        // On an array this looks for an empty element, not for an empty piece of text: each of the
        // three has to say something.
        Assert.DoesNotContain("", told);
        Begin(TimeModel.DaysPerSeason);
        Assert.Equal("", TellGrowth(leader));
        EventDispatcher.Broadcast(Events.Time.UpdateQuarter);
        Assert.All(told, news => Assert.True(Records.Keeps(news), news));

        static string TellGrowth(Character who) => Character.TellGrowth(who.FindGrowth().Take(3));

        static void Begin(int day)
        {
            // Half a day is added to land at noon, well away from the change of days: day 1 gives
            // 129,600 seconds.
            TestGame.SetTime((day + .5) * 86_400);
            EventDispatcher.Broadcast(Events.Time.OnDayChanged);
        }
    }

    /// <summary>Ten who are taught something at once don't all leave what they are at.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoIsTaughtGoesOnWithWhatHePractises(bool isChosen)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var member = People.Members.Last();
        member.SetTrainingMartialID("basic-force", isChosen);
        // Counted before the lesson, since all who learn together are to share a single line in
        // the records.
        int told = Records.Lines.Count;
        Character.LearnBeside([.. People.Members], Skills.GetSkillInfoByID("wander-beans")!);
        Assert.Equal(told + 1, Records.Lines.Count);
        Assert.Contains("wander-beans", member.MartialSkills.Keys);
        // Both the skill and whether it was chosen have to survive; the new skill must take the
        // place of neither.
        Assert.Equal(("basic-force", isChosen), (member.GetTrainingMartialID(), member.PlayerData!.IsTrainingChosen));
    }

    /// <summary>Notes in the training room double it; whoever is only half at it gets half.</summary>
    [Theory]
    [InlineData(true, 100, 2)]
    [InlineData(false, 50, .5f)]
    public void PracticeYieldsWhatIsPutIntoIt(bool hasNotes, int zeal, float expected)
    {
        const string skill = "kuye-hidden";
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        // The yardstick is taken before the notes are collected, else they would be in both
        // numbers and the ratio would be 1.
        float usual = Practise(100);
        if (hasNotes)
            TrainingRooms.CollectSummary(skill);
        Assert.Equal(expected, Practise(zeal) / usual, .01f);

        float Practise(int efficiency)
        {
            // Forgetting and learning it again sets the experience back, so the second run doesn't
            // add to the first.
            leader.RemoveMartialSkill(skill);
            var learnt = leader.LearnMartialSkill(skill, showLog: false);
            var stat = leader.GetStat(CharacterPropertyType.WorkEfficiency)!;
            // With factors and constants gone, the raw value can be moved by just the difference,
            // and the stat shows the efficiency asked for.
            stat.ClearFactorAndConstant();
            stat.ChangeCurrentRawValue(efficiency - stat.CurrentValue);
            // A level gained would take its price out of Exp, and the ratio would say nothing.
            leader.PractiseFor(skill, 20); // not enough for a level, however gifted he is
            return learnt.Exp;
        }
    }

    /// <summary>At work, too, everybody learns best what he likes; and who knows his craft gets on with it.</summary>
    [Theory]
    [InlineData("drinker", 150)]
    [InlineData("any-bed", 100)]
    public void WorkTeachesWhoLikesIt(string trait, int learnt)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var worker = People.GetLeader()!;
        // A trait he was given by chance could change the result, so the one under test has to be
        // his only one.
        worker.Characteristics.Clear();
        worker.Characteristics.Add(trait);
        worker.UpdateSchoolKnowledgeExp("brewing", 0, extraExp: 100);
        Assert.Equal(learnt, worker.GetKnowledgeData("brewing")!.Exp);
        // Any job that needs brewing will do; the speed is read before and after the same worker
        // gets better at it.
        var craft = People.GameData.DispatchInfoMap.First(static job => job.Value.RequiredKnowledge == "brewing").Key;
        float before = worker.GetWorkSpeed(craft);
        worker.ChangeKnowledgeSkillLevel("brewing", 300, ValueAlterMode.Set);
        Assert.True(worker.GetWorkSpeed(craft) > before);
    }

    /// <summary>Nobody understands the classics better than he reads, and books are read in their order.</summary>
    [Theory]
    [InlineData(21, true, true)]
    [InlineData(20, true, false)]
    [InlineData(21, false, false)]
    public void ReadingComesBeforeTheClassics(int literacy, bool hasBook, bool expected)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        // Taoism stands at 20, so literacy of 20 is not enough and 21 is: reading has to be ahead,
        // not level.
        leader.ChangeKnowledgeSkillLevel("literacy", literacy, ValueAlterMode.Set);
        leader.ChangeKnowledgeSkillLevel("taoism", 20, ValueAlterMode.Set);
        if (hasBook)
            Knowledge.CollectKnowledgeSkillBook("book-taoism");
        Assert.Equal(expected, leader.CanImproveKnowledgeSkill("taoism", needBook: true, showLog: false));
    }

    /// <summary>Somebody of usual wit, who trains as long every day as the timetable gives at most.</summary>
    [Fact]
    public void ALifeIsEnoughToMasterASkill()
    {
        using var game = new WholeGame();
        GlobalManager.Panels = new();
        TestGame.Run(Archives.LoadOnStart());
        Archives.BeginArchive("松风", "沈青", newbieMode: false);
        var member = People.GenerateCharacter("disciple")!;
        People.AddPlayerChr(member);
        // Talents are fixed so that the time doesn't hang on how gifted the generated disciple
        // happens to be.
        foreach (var talent in People.GameData.TalentPropertyList)
            member.GetStat(talent)!.SetCurrentRawValue(60);
        foreach (var (id, channel) in Channels.GameData.ChannelInfoMap)
        {
            // Filled up again for each channel, because opening the points of the one before has
            // spent from the same store.
            Channels.SetZhenqi(member.ID, People.GameData.MaxZhenqi);
            Channels.BreakAcupoint(member.ID, id, channel.AcupointList.Count);
        }
        var output = TestContext.Current.TestOutputHelper!;
        // The order matters: the same member learns both, and comes to the second with basic-sword
        // at its highest level.
        foreach (string id in (string[])["basic-sword", "qinglan-sword-2"])
        {
            var skill = member.LearnMartialSkill(id, showLog: false);
            float days = 0, before = 0;
            output.WriteLine(skill.Info!.GetName());
            for (int stage = 50; stage <= MartialSkillData.MaxLevel; stage += 50, before = days)
            {
                // Asked before each step, since a skill that can't improve would keep this loop
                // running for ever. The message names the level where it stopped.
                for (; skill.Lvl < stage; days += Step / 60 / HoursADay)
                    if (!member.CanImproveMartialSkill(id))
                        Assert.Fail($"{id} stays at {skill.Lvl}.");
                    else
                        member.PractiseFor(id, Step);
                output.WriteLine(string.Create(CultureInfo.InvariantCulture, $"  {stage,3}: {days - before,6:0} days, {days / 120,5:0.0} years in all"));
            }
            // A year has 120 days here, so this allows from one year to forty for each skill.
            Assert.InRange(days / 120, 1, 40);
        }
    }
}
