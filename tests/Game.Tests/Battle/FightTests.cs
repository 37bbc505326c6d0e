/*
 * Lets whole fights run by themselves to see that they end and that equipment does what it
 * promises, and checks how a defeat is explained. The first kind enters a fight, steps it until
 * StartedBattle is false, exits and removes the people again. The second kind sets up life, damage
 * and blows by hand, calls Over with a loss and reads TellWhyLost. The battle and the random
 * numbers are shared by the whole game, so tests that depend on chance seed it first.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Battle;

public sealed class FightTests : IDisposable
{
    /// <summary>
    /// MostTurns is the limit for whichever fighter has had the most turns, not for the turns of
    /// all together.
    /// </summary>
    const int Fights = 150, MostTurns = 40;

    readonly WholeGame game = new();
    readonly BattleManager battle = Fight;

    public FightTests() => WholeGame.Begin();

    public void Dispose() => game.Dispose();

    /// <summary>Crowds and loners, people and beasts: somebody always wins, and in time.</summary>
    [Fact]
    public void EveryFightEnds()
    {
        // The same seed draws the same fighters each time, so a fight that fails can be found
        // again by its number.
        GameRandom.Seed(9);
        var kinds = People.GetAllChrInfoMap().Keys.ToList();
        // With nobody there to give orders, a fighter of ours would otherwise wait for a command
        // for ever.
        battle.AutoBattle = true;
        for (int i = 0; i < Fights; i++)
        {
            List<int> ours = Drawn(), theirs = Drawn();
            battle.EnterBattle(new(BattleType.Kill, "", ours, theirs));
            for (int second = 0; battle.StartedBattle; second++)
            {
                battle.Step(1);
                // Keeps a fight without end from hanging the test run, and tells who was still
                // left and in what state.
                Assert.True(second < 2000, $"Fight {i} of {ours.Count} against {theirs.Count} has no end: {string.Join(' ', battle.Entities.Select(Left))}");
            }
            // Read before the exit, while the fighters still belong to the battle.
            int turns = battle.Entities.Max(static entity => entity.CurrentTurn);
            Assert.True(turns <= MostTurns,
                $"Fight {i} of {ours.Count} against {theirs.Count} took {turns} turns: {string.Join(' ', battle.Entities.Select(Left))}");
            battle.Exit();
            // Each fight brings new people, who would otherwise pile up in the world over all the
            // rounds.
            foreach (int id in ours.Concat(theirs))
                People.RemoveChr(id, isDead: false);
        }

        static string Left(BattleEntity entity) =>
            $"{entity.Character.InfoID} {entity.State} {entity.CurrentTurn} {entity.Character.GetCurrentValue(CharacterPropertyType.HP)}";

        List<int> Drawn() => [.. Enumerable.Range(0, GameRandom.Range(1, 21)).Select(_ => People.GenerateCharacter(kinds.GetRandomValue()!)!.ID)];
    }

    /// <summary>What a thing is said to do by itself happens sooner or later to whoever fights with it, and is told.</summary>
    [Fact]
    public void EveryThingDoesInAFightWhatItsTagSays()
    {
        const string mark = "◆";
        GameRandom.Seed(8);
        battle.AutoBattle = true;
        string told = "";
        // The listener adds to the same string that is emptied for each effect below, so a mark
        // found there belongs to the effect being tried.
        EventDispatcher.AddListener(Events.Battle.AddRecord, text => told += text);
        var silent = new List<string>();
        foreach (var kind in Items.ItemInfoMap.Values.Where(static kind => kind.Type == ItemType.Equipment))
            foreach (var effect in (IEnumerable<CombatEffect>)[.. kind.AttackEffectList ?? [], .. kind.DefenceEffectList ?? []])
            {
                effect.Probability = 0; // whenever it can
                // The effect's own messages are replaced by the mark, so finding it in the record
                // shows that just this effect has acted.
                effect.EffectMsgList = [mark];
                told = "";
                // An effect may need a situation that a single fight does not bring, so it gets up
                // to ten and stops at the first in which it is told.
                for (int fight = 0; fight < 10 && !told.Contains(mark); fight++)
                    FightWith(kind.ID);
                // Collected instead of failing at once, so that one run names all that stay
                // silent.
                if (!told.Contains(mark))
                    silent.Add($"{kind.GetName()}: {effect.Name}");
            }
        Assert.Empty(silent);
    }

    [Theory]
    [InlineData(1, "气血还有十成。")]
    [InlineData(.7, "气血还有七成。")]
    [InlineData(.2, "气血还有两成。")]
    [InlineData(.04, "气血不到一成。")]
    public void WhoHasLostReadsByHowMuch(double left, string told)
    {
        GameRandom.Seed(8);
        var (ours, theirs) = (People.GenerateCharacter("disciple")!, People.GenerateCharacter("disciple")!);
        battle.EnterBattle(new(BattleType.Kill, "", [ours.ID], [theirs.ID]));
        // A change and not a new value: with .7 left of 1000 it is -300.
        theirs.ChangeStatRawValue(CharacterPropertyType.HP, (int)((left - 1) * theirs.GetMaxValue(CharacterPropertyType.HP)));
        battle.Over(BattleResult.PlayerLose);
        Assert.StartsWith(theirs.Name + told, battle.TellWhyLost());
    }

    /// <summary>
    /// Whoever could have won reads what he did wrong; whoever was told that he would lose reads how much better they are, and then where he stood.
    /// </summary>
    [Theory]
    [InlineData(Prospect.Open, 2, 8, 0, "绕过去再打。")]
    [InlineData(Prospect.Open, 5, 8, 0, "差的是运气。")]
    [InlineData(Prospect.Likely, 5, 5, .6, "先合力放倒一个。")]
    [InlineData(Prospect.Unlikely, 2, 8, .6, "才碰得过。十下有八下挨在背上。")]
    public void ADefeatIsExplainedByHowItWasFought(Prospect foreseen, int oursFromBehind, int theirsFromBehind, float wounds, string told)
    {
        GameRandom.Seed(8);
        int[] people = [.. Enumerable.Range(0, 4).Select(static _ => People.GenerateCharacter("disciple")!.ID)];
        battle.EnterBattle(new(BattleType.Kill, "", people[..2], people[2..]) { Foreseen = foreseen });
        // The numbers are places in people, where 0 and 1 are ours and 2 and 3 are theirs. Each of
        // the two strikes ten times, the first few from behind: with 8 the text says eight of ten.
        foreach (var (one, other, fromBehind) in ((int, int, int)[])[(0, 2, oursFromBehind), (2, 0, theirsFromBehind)])
            for (int i = 0; i < 10; i++)
                Strike(battle.GetEntityByChrID(people[one])!, battle.GetEntityByChrID(people[other])!, i < fromBehind);
        // The strikes above have left damage of their own, so it is overwritten: 80 for each
        // target of ours and 480 for each of theirs. The keys are copied first because the map is
        // written to while they are gone through.
        foreach (var one in battle.Entities)
            foreach (int other in one.DamageMap.Keys.ToArray())
                one.DamageMap[other] = one.Team == 0 ? 80 : 480;
        // Comes after the strikes, since each of them fills the target's life again. Wounds of .6
        // leave four tenths.
        foreach (var foe in people[2..].Select(static id => People.GetChrByID(id)!))
            foe.SetStatRawValue(CharacterPropertyType.HP, (int)((1 - wounds) * foe.GetMaxValue(CharacterPropertyType.HP)));
        battle.Over(BattleResult.PlayerLose);
        Assert.EndsWith(told, battle.TellWhyLost());
    }

    static void Strike(BattleEntity self, BattleEntity target, bool isFromBehind)
    {
        // To be struck from behind he looks at the cell on his far side: with the striker at 0,0
        // and the target at 2,0 he faces 4,0.
        target.TurnFaceTo(isFromBehind ? target.GridPos + (target.GridPos - self.GridPos) : self.GridPos);
        // Picks the skill and move that the blow is then struck with, so it has to come before
        // Land.
        BattleManager.FetchEntityAttackMartial(self);
        Blow.Land(self, target);
        // Filled up again so that he lives through all the blows that are to be counted.
        target.Character.SetStatRawValue(CharacterPropertyType.HP, target.Character.GetMaxValue(CharacterPropertyType.HP));
    }

    /// <summary>Of equal rank, and one strikes four times as hard: no manner of fighting helps against that, however many they are.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WhoHasLostToHarderBlowsReadsHowHard(int theirs)
    {
        GameRandom.Seed(8);
        int ours = People.GenerateCharacter("disciple")!.ID;
        battle.EnterBattle(new(BattleType.Invade, "", [ours], [.. Enumerable.Range(0, theirs).Select(static _ => People.GenerateCharacter("disciple")!.ID)]));
        var own = battle.GetEntityByChrID(ours)!;
        foreach (var fighter in battle.Entities)
        {
            fighter.Character.SetStatRawValue(CharacterPropertyType.Vigour, 15); // nor is anybody tougher
            // The raw value alone does not reach what is derived from it, such as life, so the
            // stats are worked out anew.
            CharacterStatUtility.UpdateAllStat(fighter.Character);
        }
        foreach (var foe in battle.Entities.Where(static one => one.Team != 0))
        {
            // Shared out so that the sums stay the same: two foes deal 240 each and take 40 each,
            // which is again 480 against 80.
            foe.DamageMap[own.ID] = 480 / theirs;
            own.DamageMap[foe.ID] = 80 / theirs;
        }
        battle.Over(BattleResult.PlayerLose);
        Assert.Contains("打掉480点气血，我们打掉80点", battle.TellWhyLost());
    }

    /// <summary>Of equal rank, and one is much tougher.</summary>
    [Fact]
    public void WhoHasLostForLackOfLifeReadsWhereItComesFrom()
    {
        GameRandom.Seed(8);
        var (ours, theirs) = (People.GenerateCharacter("disciple")!, People.GenerateCharacter("disciple")!);
        foreach (var (one, vigour) in ((Character, int)[])[(ours, 15), (theirs, 75)])
        {
            // Set before the fight begins, so that they enter it with the life that follows from
            // 15 and 75.
            one.SetStatRawValue(CharacterPropertyType.Vigour, vigour);
            CharacterStatUtility.UpdateAllStat(one);
        }
        battle.EnterBattle(new(BattleType.Kill, "", [ours.ID], [theirs.ID]));
        battle.Over(BattleResult.PlayerLose);
        Assert.EndsWith("内功练上去，气血跟着长。", battle.TellWhyLost());
    }

    /// <summary>The last two fell by one blow, ours first.</summary>
    [Fact]
    public void WhoHasLostToNobodyWhoStandsReadsThat()
    {
        battle.EnterBattle(new(BattleType.Kill, "", [People.GenerateCharacter("disciple")!.ID], [People.GenerateCharacter("disciple")!.ID]));
        foreach (var fighter in battle.Entities.Reverse())
            fighter.Die(null, ignoreUndead: true);
        // Over is not called here: the battle itself has to notice that nobody stands, and it
        // counts that as a loss.
        battle.Step(60);
        Assert.Equal(BattleResult.PlayerLose, battle.Result);
        Assert.StartsWith("对面也全倒了", battle.TellWhyLost());
    }

    void FightWith(string thing)
    {
        // Two against two, of whom only the first two carry the thing, so effects of attack and of
        // defence both get their chance.
        int[] people = [.. ((string[])["disciple", "disciple", "bandit", "bandit"]).Select(static kind => People.GenerateCharacter(kind)!.ID)];
        foreach (int id in people[..2])
            People.GetChrByID(id)!.EquipItem(Items.Make(thing, 0), equipFromList: false, reserveTakenDownItem: false);
        battle.EnterBattle(new(BattleType.Kill, "", people[..2], people[2..]));
        TestGame.Repeat(() => battle.Step(1), until: () => !battle.StartedBattle);
        battle.Exit();
        foreach (int id in people)
            People.RemoveChr(id, isDead: false);
    }
}
