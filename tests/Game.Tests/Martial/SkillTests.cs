/*
 * Tests the rules of martial skills: level, rank and price, bottlenecks, what somebody may learn
 * or improve, which skill he uses, and how knowledge and talents change its effect. The first two
 * tests run on a small table of their own, so their numbers don't depend on the game's data. The
 * others start a WholeGame, set the leader or a disciple to values just at or beside a limit, and
 * ask the character or the skill. State is shared through static classes, so each test makes and
 * disposes its own game.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Martial;

public sealed class SkillTests
{
    /// <summary>
    /// "plain" has no bottlenecks, "deep" has them at 100, 200 and 300. Moves 11 and 12 ask for
    /// different numbers of passed bottlenecks, and "calmer" and "late" for the same number, so
    /// that it shows which of two equals wins.
    /// </summary>
    const string SkillTable = """
        { "DataMap": {
          "plain": { "TypeList": ["Sword"] },
          "deep": { "TypeList": ["Sword"], "ChokepointInfos": [{ "MaxLevel": 100 }, { "MaxLevel": 200 }, { "MaxLevel": 300 }],
                    "ImpactKnowledge": { "KnowledgeID": "reading", "MinLvl": 50, "MaxLvl": 150, "Factor": 0.004 },
                    "NormalMovesListMap": { "Sword": [10, 11, 12] },
                    "MovesInfoMap": {
                      "10": { "ID": 10 }, "11": { "ID": 11, "RequiredChoke": 2 }, "12": { "ID": 12, "RequiredChoke": 1 },
                      "20": { "MovesType": "Passive", "PerformInfo": { "PerformModifiers": [
                        { "ModifierID": "calm" }, { "ModifierID": "calmer", "ChokeRequirement": 2 }, { "ModifierID": "late", "ChokeRequirement": 2 }] } } } } } }
        """;

    static TestGame Game() => new(("data/Martial/MartialInfo.json", SkillTable), ("data/MartialSkill.json", """{ "SkillTypeInfoMap": {} }"""));

    /// <summary>Behind the level: the one it comes to, its rank, the bottlenecks that lie behind, and what the next one costs.</summary>
    [Theory]
    [InlineData("plain", 0, 1, 1, 2, 10_004, false)]
    [InlineData("plain", 49, 49, 1, 2, 12_500, false)]
    [InlineData("plain", 100, 100, 3, 2, 20_201, false)]
    [InlineData("deep", 100, 100, 3, 0, 3_020_201, true)]
    [InlineData("deep", 101, 101, 3, 1, 20_404, false)]
    [InlineData("deep", 300, 300, 7, 2, 9_100_601, true)]
    [InlineData("deep", 600, 500, 11, 3, 261_001, false)]
    [InlineData("unknown", 100, 100, 3, 0, 20_201, false)]
    public void LevelsHaveTheirRankAndTheirPrice(string id, int set, int level, int rank, int passed, int price, bool stays)
    {
        using var game = Game();
        // The price is 10,000 and the square of the next level: at 49 that is 10,000 + 2,500.
        // Standing at a bottleneck adds 3,000,000 at 100 and 9,000,000 at 300. Rank goes up every
        // 50 levels. Level 0 becomes 1 and 600 becomes 500. A bottleneck counts as passed only
        // above its level, so "deep" has 0 at 100 and 1 at 101; a skill without any counts as 2,
        // an unknown one as 0.
        var skill = new MartialSkillData(id, set);
        Assert.Equal((level, rank, passed, price, stays), (skill.Lvl, skill.Rank, skill.Chokepoint, skill.GetRequireExp(), skill.ReachedChokePoint()));
    }

    [Fact]
    public void BottlenecksOpenMovesAndDeepenStates()
    {
        using var game = Game();
        var skill = Skills.GetSkillInfoByID("deep")!;
        // For 0 to 3 passed bottlenecks. From 2 on both "calmer" and "late" are allowed, and the
        // one listed first is taken.
        Assert.Equal(["calm", "calm", "calmer", "calmer"], Enumerable.Range(0, 4).Select(skill.GetMoveInfo(20)!.GetPassiveModifierID));
        // Level 101 has passed one bottleneck, which opens move 12 but not 11; 201 has passed two
        // and opens both.
        Assert.Equal([10, 12], Drawn(101));
        Assert.Equal([10, 11, 12], Drawn(201));
        // With nobody given, knowledge counts as 0: that is 50 below the least level, and 50 times
        // 0.004 takes 0.2 from 1.
        Assert.Equal(.8f, skill.GetKnowledgeFactor(null));

        // Moves are drawn by chance, so 200 draws are gathered: a forbidden one would show up, and
        // an allowed one is hardly missed.
        static IEnumerable<int> Drawn(int level) =>
            Enumerable.Range(0, 200).Select(_ => new MartialSkillData("deep", level).GetRandomNormalMove(MartialSkillType.Sword)!.ID).Distinct().Order();
    }

    [Fact]
    public void ExperienceRaisesAsFarAsItLasts()
    {
        using var game = new WholeGame();
        GlobalManager.Panels = new();
        TestGame.Run(Archives.LoadOnStart());
        Archives.BeginArchive("松风", "沈青", newbieMode: false);
        var member = People.GenerateCharacter("disciple")!;
        var skill = member.LearnMartialSkill("wander-door", showLog: false);

        // The result says whether he could use more. Level 2 costs 10,004, so 10,000 only pile up.
        Assert.True(skill.GainExp(member, 10_000));
        Assert.Equal((1, 10_000), (skill.Lvl, skill.Exp));
        // 40,000 less 10,004 leaves 29,996. That would do for more levels, but the limit of one
        // stops it, hence false.
        Assert.False(skill.GainExp(member, 30_000, maxIncreaseLvl: 1));
        Assert.Equal((2, 29_996), (skill.Lvl, skill.Exp));
        // Gaining nothing still spends what was left over: 10,009 and 10,016 go for levels 3 and
        // 4, and 9,971 remain.
        Assert.True(skill.GainExp(member, 0));
        Assert.Equal((4, 9_971), (skill.Lvl, skill.Exp));
        skill.Lvl = 499;
        // At the highest level there is nothing more to buy, and the rest of the experience is
        // dropped.
        Assert.False(skill.GainExp(member, 1_000_000));
        Assert.Equal((500, 0), (skill.Lvl, skill.Exp));
        int parry = member.GetCurrentValue(CharacterPropertyType.ParryChance);
        // He can only take it off if learning it has put it on; the chance to parry falls by more
        // than 100 without it.
        Assert.True(member.UnEquipMartialSkill(MartialSkillType.Parry), "What he learns he uses.");
        Assert.True(parry > member.GetCurrentValue(CharacterPropertyType.ParryChance) + 100);
    }

    /// <summary>
    /// As soon as somebody of the school has come as far in a finer skill he uses it, but for ways to parry; a plain one he leaves sooner.
    /// </summary>
    [Theory]
    [InlineData("zhifei-sword", "zhifei-sword-2", 49, false)]
    [InlineData("zhifei-sword", "zhifei-sword-2", 50, true)]
    [InlineData("qinglan-sword", "zhifei-sword", 19, false)]
    [InlineData("qinglan-sword", "zhifei-sword", 20, true)]
    [InlineData("zhifei-sword-2", "qinglan-sword-2", 90, false)]
    [InlineData("wander-door", "zhoushan-parry", 90, false)]
    public void AFinerSkillIsTakenUp(string used, string learnt, int level, bool isUsed)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var type = Skills.GetSkillInfoByID(used)!.TypeList[0];
        // The leader belongs to the school, the generated disciple has not joined. The second must
        // keep his old skill in each row.
        foreach (var one in (Character[])[People.GetLeader()!, People.GenerateCharacter("disciple")!])
        {
            one.LearnMartialSkill(used, showLog: false).Lvl = 50;
            one.EquipMartialSkill(type, used);
            one.LearnMartialSkill(learnt, showLog: false);
            // Raised one level at a time, as in play, because the choice is made when a level
            // changes. Against a skill at 50, a finer one is taken up at 50, but a plain one is
            // already left at 20.
            for (int now = 1; now <= level; now++)
                one.ChangeMartialSkillLevel(learnt, now, ValueAlterMode.Set);
            Assert.Equal(isUsed && one.IsJoinedSchool ? learnt : used, one.EquipMartials[(int)type]);
        }
    }

    /// <summary>He goes on with what the player has put back, and has nothing in both hands.</summary>
    [Fact]
    public void WhatThePlayerHasChosenStays()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        const MartialSkillType sword = MartialSkillType.Sword;
        const string plain = "zhifei-sword", finer = "zhifei-sword-2";
        leader.ChangeMartialSkillLevel(plain, 50, ValueAlterMode.Set);
        leader.EquipMartialSkill(sword, plain);
        leader.ChangeMartialSkillLevel(finer, 51, ValueAlterMode.Set);
        // The player takes the plain skill again after the finer one has passed it, so the next
        // level must not undo his choice.
        leader.EquipMartialSkill(sword, plain);
        leader.ChangeMartialSkillLevel(finer, 52, ValueAlterMode.Set);
        Assert.Equal(plain, leader.EquipMartials[(int)sword]);
        leader.EquipSecondMartialSkill(sword, finer);
        // Falling to 40 and rising to 60 carries it past the plain skill's 50 once more. It is in
        // the second hand already and must not go into the first as well.
        leader.ChangeMartialSkillLevel(finer, 40, ValueAlterMode.Set);
        leader.ChangeMartialSkillLevel(finer, 60, ValueAlterMode.Set);
        Assert.Equal((plain, finer), (leader.EquipMartials[(int)sword], leader.SecondEquipMartials[(int)sword]));
    }

    /// <summary>Other skills, knowledge and talents open the door to a skill; half a step before it stays shut.</summary>
    [Theory]
    [InlineData("kuye-force", 50, 20, 10, true)]
    [InlineData("kuye-force", 49, 20, 10, false)]
    [InlineData("kuye-force", 50, 19, 10, false)]
    [InlineData("trade-needle", 100, 0, 25, true)]
    [InlineData("trade-needle", 100, 0, 24, false)]
    public void ASkillWantsItsGround(string id, int basic, int medicine, int agility, bool canLearn)
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Female);
        var leader = People.GetLeader()!;
        // Both are set, since the two skills in the rows rest on different basics. Each false row
        // is one short in a single value, so only that one can be the reason.
        foreach (string skill in (string[])["basic-force", "basic-hidden"])
            leader.ChangeMartialSkillLevel(skill, basic, ValueAlterMode.Set);
        leader.ChangeKnowledgeSkillLevel("medicine", medicine, ValueAlterMode.Set);
        var talent = leader.GetStat(CharacterPropertyType.Agility)!;
        talent.ClearFactorAndConstant();
        // The raw value comes on top of the base, so the base is taken off to make the talent
        // exactly what the row says.
        talent.SetCurrentRawValue(agility - talent.BaseValue);
        Assert.Equal(canLearn, leader.CanLearnMartial(id));
    }

    /// <summary>Nobody gets further in the last part of an art than in the one before.</summary>
    [Theory]
    [InlineData(151, true)]
    [InlineData(150, false)]
    public void ASkillNeverOvertakesItsGround(int ground, bool canImprove)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        // The later part stands at 150 in both rows. A ground of 150 is no help, 151 is: it has to
        // be ahead.
        leader.ChangeMartialSkillLevel("lu-staff-2", ground, ValueAlterMode.Set);
        leader.ChangeMartialSkillLevel("lu-staff-3", 150, ValueAlterMode.Set);
        Assert.Equal(canImprove, leader.CanImproveMartialSkill("lu-staff-3"));
    }

    /// <summary>At some levels practice is no use before the body is ready.</summary>
    [Theory]
    [InlineData(30, true, false)]
    [InlineData(29, true, true)]
    [InlineData(30, false, true)]
    public void ABreakthroughWantsABodyThatBearsIt(int vigour, bool isOpen, bool isStuck)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        // Level 200 is one of those that ask something of the body: here vigour of 30 and an open
        // first channel, and lacking either he is stuck.
        leader.ChangeMartialSkillLevel("kuye-force", 200, ValueAlterMode.Set);
        if (isOpen)
        {
            Channels.SetZhenqi(leader.ID, People.GameData.MaxZhenqi);
            // The count is far above the number of points, so it opens as many as the store of
            // zhenqi pays for.
            Channels.BreakAcupoint(leader.ID, 1, int.MaxValue);
        }
        var talent = leader.GetStat(CharacterPropertyType.Vigour)!;
        talent.ClearFactorAndConstant();
        talent.SetCurrentRawValue(vigour - talent.BaseValue);
        Assert.Equal(isStuck, leader.IsStuck(leader.MartialSkills["kuye-force"]));
    }

    /// <summary>Whoever has trained his feet gets further, and past him it is harder to get.</summary>
    [Fact]
    public void FootworkTellsOnTheBoard()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        // Select does nothing until ToList runs it, once and in order: he is measured at level 1
        // before he is trained to 300.
        var steps = ((int[])[1, 300]).Select(level =>
        {
            leader.TrainAll(level);
            return (Far: leader.GetCurrentValue(CharacterPropertyType.MovePoint), Bars: leader.GetCurrentValue(CharacterPropertyType.StopMoveLevel));
        }).ToList();
        Assert.True(steps[1].Far > steps[0].Far);
        Assert.Equal((0, 1), (steps[0].Bars, steps[1].Bars));
    }

    /// <summary>Nobody has to look up what he is told that he lacks.</summary>
    [Fact]
    public void WhatASkillAsksForSaysHowFarSomebodyIs()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        var wanted = Skills.GetSkillInfoByID("qinglan-sword")!;
        leader.LearnMartialSkill("basic-sword", showLog: false).Lvl = 12;
        // What he lacks is told with the level he has now.
        Assert.Contains("起手剑≥20，眼下12", wanted.GetRequirementsText(leader));
        leader.MartialSkills["basic-sword"].Lvl = 20;
        // Once nothing is missing, the text is the same as the one made for nobody in particular.
        Assert.Equal(wanted.GetRequirementsText(), wanted.GetRequirementsText(leader));

        // Frank is none of the three natures to which this art is passed on, so his own is named
        // beside them.
        leader.Nature = ChrNature.Frank;
        Assert.Contains("只传阴沉、机灵、狠厉，眼下直爽", Skills.GetSkillInfoByID("trade-borrow")!.GetRequirementsText(leader));
    }

    /// <summary>What somebody knows and what he is like tell in his skills.</summary>
    [Fact]
    public void KnowledgeAndNatureDeepenASkill()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        // MinLvl has to be above 0, or there would be no level below it to try.
        var skill = Skills.GetAllMartialSkillInfos().Values.First(static skill => skill.ImpactKnowledge is { MinLvl: > 0 });
        var needed = skill.ImpactKnowledge!;
        // Below the least level the skill suffers, exactly at it the factor is 1, and at the
        // highest it gains.
        float[] factors = [.. ((int[])[needed.MinLvl - 1, needed.MinLvl, needed.MaxLvl]).Select(level =>
        {
            leader.ChangeKnowledgeSkillLevel(needed.KnowledgeID, level, ValueAlterMode.Set);
            return skill.GetKnowledgeFactor(leader);
        })];
        Assert.True(factors[0] < 1 && factors[1] == 1 && factors[2] > 1, $"{skill.ID} with {needed.KnowledgeID}: {string.Join(' ', factors)}");

        var move = new MartialMoveInfo
        {
            PerformInfo = new(), ImpactProperty = CharacterPropertyType.Strength, Properties = { [MartialMoveProperty.ForceFactor] = 100_000 },
        };
        var talent = leader.GetStat(CharacterPropertyType.Strength)!;
        talent.ClearFactorAndConstant();
        // Strength of 20 gives the full 100 and half of it 50, but 90 gives only 140: above the
        // full value it grows far more slowly. Each talent is set just before its factor is read.
        Assert.Equal([50, 100, 140], ((int[])[10, 20, 90]).Select(strength =>
        {
            talent.SetCurrentRawValue(strength - talent.BaseValue);
            return move.GetExertionFactor(0, leader).Now;
        }));
        leader.TrainAll(300);
        // Strength stays at 90 from above for both, so only medicine can make the difference.
        int[] healed = [.. ((int[])[0, 500]).Select(level =>
        {
            leader.ChangeKnowledgeSkillLevel(IDs.Medicine, level, ValueAlterMode.Set);
            return move.CalcHealValue(0, leader, null);
        })];
        Assert.True(healed[1] > healed[0], "Whoever knows medicine heals better.");
    }

    /// <summary>Everything else that it asks for is there.</summary>
    [Theory]
    [InlineData(NatureRequirement.All, GenderRequirement.All, true)]
    [InlineData(NatureRequirement.All & ~(NatureRequirement)(1 << (int)ChrNature.Frank), GenderRequirement.All, false)]
    [InlineData(NatureRequirement.All, GenderRequirement.All & ~(GenderRequirement)(1 << (int)GenderType.Male), false)]
    public void SomeArtsArePassedOnOnlyToSome(NatureRequirement nature, GenderRequirement gender, bool canLearn)
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Male);
        var leader = People.GetLeader()!;
        leader.Nature = ChrNature.Frank;
        var skill = Skills.GetSkillInfoByID("basic-sword")!;
        (skill.NatureFlag, skill.GenderFlag) = (nature, gender);
        Assert.Equal(canLearn, leader.CanLearnMartial(skill.ID));
    }
}
