/*
 * Plays single turns of a running fight to check waiting, escaping, surrendering, resting, the
 * price of great moves and when a fighter on his own takes a rest. Begin enters a fight and steps
 * it until one of ours is asked for a command, Do writes a common action into his CurrentAction,
 * and only the next step of the battle carries it out. The battle is the one that the whole game
 * holds, so the game is begun before each test and disposed of after it.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Battle;

/// <summary>What everybody can do in his turn, whatever he has learned.</summary>
public sealed class CommonActionTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the game is there before Fight is read below.
    /// </summary>
    readonly WholeGame game = new();
    readonly BattleManager battle = Fight;

    public CommonActionTests() => WholeGame.Begin();

    public void Dispose() => game.Dispose();

    /// <summary>Whoever waits gives his turn away and gains nothing by it, however often.</summary>
    [Fact]
    public void WaitingOnlyEndsTheTurn()
    {
        var entity = Begin(1);
        // At full life a gain would not show, so he loses some first.
        entity.ReduceHP(50);
        int life = entity.Character.GetCurrentValue(CharacterPropertyType.HP), turn = entity.CurrentTurn;
        Do(entity, CommonBattleActionType.Wait);
        battle.Step(.3f);
        // He must have left the state in which he is asked, or the turn would not have been given
        // away at all.
        Assert.NotEqual(BattleEntityState.CommandMove, entity.State);
        Assert.Equal((life, turn), (entity.Character.GetCurrentValue(CharacterPropertyType.HP), entity.CurrentTurn));
    }

    /// <summary>Whoever has forgotten how to fight hears no word on luck.</summary>
    [Fact]
    public void WhoHasOnlyWaitedReadsHowToStrike()
    {
        var entity = Begin(1);
        // Each round first steps until he is asked again, so exactly five turns pass in waiting,
        // the number that the text names.
        for (int turn = 0; turn < 5; turn++)
        {
            while (entity.State != BattleEntityState.CommandMove)
                battle.Step(.1f);
            Do(entity, CommonBattleActionType.Wait);
            battle.Step(.3f);
        }
        // The fight is ended by hand, because the explanation is about a lost fight and nobody has
        // fallen yet.
        battle.Over(BattleResult.PlayerLose);
        Assert.Contains("有五回轮到我们，都在等着", battle.TellWhyLost());
    }

    /// <summary>Those who have fallen bar nobody's way.</summary>
    [Fact]
    public void OnlyThoseWhoStandBarTheWayOut()
    {
        var entity = Begin(3);
        // Read before anybody falls, as the chance follows from who stands around him at that
        // moment.
        float before = entity.EscapeChance;
        foreach (var other in battle.Entities.Where(static other => other.Team != 0))
            other.Die(entity, ignoreUndead: true);
        // Three who stand leave at most nine chances in ten, and three who have fallen leave him
        // certain to get away.
        Assert.InRange(before, 0, .9f);
        Assert.Equal(1, entity.EscapeChance);
    }

    /// <summary>Whoever is quicker than those around him gets away, unless there is nowhere to go.</summary>
    [Theory]
    [InlineData(1_000_000, true, true)]
    [InlineData(1_000_000, false, false)]
    [InlineData(0, true, false)]
    public void WhoGetsAway(int quickness, bool hasWayOut, bool escapes)
    {
        var entity = Begin(1, hasWayOut);
        var dodge = entity.Character.GetStat(CharacterPropertyType.DodgeChance)!;
        dodge.ClearFactorAndConstant();
        // The raw value comes on top of the base value, so the base is taken off to make the sum
        // exactly the quickness asked for: with a base of 30 and a quickness of 0 the raw value is
        // -30. Factors and constants are cleared first, as they would shift the sum.
        dodge.SetCurrentRawValue(quickness - dodge.BaseValue);
        Do(entity, CommonBattleActionType.Escape);
        battle.Step(.3f);
        Assert.Equal(escapes, battle.Result == BattleResult.PlayerEscape);
    }

    [Fact]
    public void WhoSurrendersHasSurrendered()
    {
        Do(Begin(1), CommonBattleActionType.Surrender);
        battle.Step(.3f);
        Assert.Equal(BattleResult.PlayerSurrender, battle.Result);
    }

    [Fact]
    public void WhoHasWalkedRestsHalfAsWell()
    {
        var entity = Begin(1);
        foreach (var pool in (CharacterPropertyType[])[CharacterPropertyType.HP, CharacterPropertyType.MP])
        {
            // Both pools get much room and are nearly emptied, so that the gain is not cut short
            // by a full pool and the two values can be compared.
            entity.Character.GetStat(pool)!.SetMaxValueRaw(10_000);
            entity.Character.SetStatRawValue(pool, 1);
        }
        // Taken before he walks, since the walk is what halves it.
        var (life, force) = entity.RestGain;
        // The scope has to be worked out before its last cell can be chosen as the goal.
        battle.UpdateMoveScope(entity);
        entity.CurrentAction.ActionPoint = battle.MoveScope[^1].Position;
        // InUse stays unset, so he only walks and his turn is not spent on an action.
        entity.CurrentAction.InMove = true;
        battle.Step(5);
        // Half is rounded up: both 7 and 8 become 4.
        Assert.Equal(((life + 1) / 2, (force + 1) / 2), entity.RestGain);
    }

    /// <summary>Also when a wound leaves no room for more.</summary>
    [Theory]
    [InlineData(0, 30, 30)]
    [InlineData(-40, 30, 30)]
    [InlineData(-40, 0, 0)]
    public void ARestGivesWhatItPromises(int wound, int lost, int expected)
    {
        var entity = Begin(1);
        // The wound comes first, so that what he loses next is lost below the lowered limit. A
        // rest gives back no more than that: 30 after losing 30, and nothing when he is already at
        // the limit.
        entity.Character.GetStat(CharacterPropertyType.HP)!.ChangeEffectiveMaxFactor(wound);
        entity.ReduceHP(lost);
        // The promise is read before the rest, since afterwards there would be nothing left to
        // gain.
        int promised = entity.RestGain.Life, before = entity.Character.GetCurrentValue(CharacterPropertyType.HP);
        Do(entity, CommonBattleActionType.Rest);
        battle.Step(.3f);
        Assert.Equal((expected, expected), (promised, entity.Character.GetCurrentValue(CharacterPropertyType.HP) - before));
    }

    /// <summary>What keeps a great move from being used again at once.</summary>
    [Theory]
    [InlineData("takes nearly all his wrath", "Move.TooCalm")]
    [InlineData("has to wait", "Move.Waits")]
    [InlineData("works once in a fight", "Move.UsedUp")]
    [InlineData("costs nothing", null)]
    public void AGreatMoveHasItsPrice(string what, string? expected)
    {
        var entity = Begin(1);
        var opponent = battle.Entities.First(static other => other.Team != 0);
        // So much life that he outlasts the blow; if he fell, the fight would be over and no
        // further turn could be judged.
        opponent.Character.GetStat(CharacterPropertyType.HP)!.SetMaxValueRaw(1_000_000);
        opponent.Character.SetStatRawValue(CharacterPropertyType.HP, 1_000_000);
        // Reducing by a negative amount adds: he gets 100, of which the dearest move takes 90, too
        // little being left to use it twice.
        entity.ReduceSP(-100);
        var skill = entity.Character.GetAtkMartialMove().Skill!;
        // The description switches on one obstacle at most: a cost of 90, a waiting time of 3 or a
        // single use. "costs nothing" matches none of them and shows that the move can otherwise
        // be repeated.
        var move = new MartialMoveInfo
        {
            ID = 99, SkillType = MartialSkillType.Fist, BodyParts = [3], UseOnce = what.StartsWith("works"), PerformInfo = new(),
            Properties =
            {
                [MartialMoveProperty.AtkFactor] = 1, [MartialMoveProperty.CDTime] = what == "has to wait" ? 3 : 0,
                [MartialMoveProperty.SPCost] = what.StartsWith("takes") ? 90 : 0,
            },
        };
        // Nothing may forbid the move beforehand, or the reason found at the end would prove
        // nothing about having used it.
        Assert.Null(entity.WhyNot(skill, move));
        var action = entity.CurrentAction;
        action.ActionType = BattleActionType.Martial;
        action.TargetType = BattleActionTargetType.Specific;
        (action.AtkMartialData, action.AtkMoveInfo) = (skill, move);
        action.Targets.Add(opponent);
        // He strikes from where he stands; only the cast point lies with the opponent.
        action.ActionPoint = entity.GridPos;
        action.CastPoint = opponent.GridPos;
        action.InMove = action.InUse = true;
        // Asked only once his turn has passed to somebody else, when costs and waiting times have
        // been charged.
        TestGame.Repeat(() => battle.Step(.1f), until: () => entity != battle.CurrentEntity);
        Assert.Equal(expected, entity.WhyNot(skill, move));
    }

    /// <summary>Whoever fights by himself gets his breath back before he has none.</summary>
    [Theory]
    [InlineData(-1, true)]
    [InlineData(0, false)]
    public void WhoIsOutOfBreathRests(int more, bool rests)
    {
        var entity = Begin(1);
        entity.Character.TrainAll(300);
        entity.PrepareMoves();
        entity.Character.GetStat(CharacterPropertyType.MP)!.SetMaxValueRaw(1_000_000);
        // The limit is five times the base cost: with one less he rests, with exactly that much he
        // fights on. The maximum was raised above, so the value fits below it.
        entity.Character.SetStatRawValue(CharacterPropertyType.MP, 5 * entity.BaseMPCost + more);
        battle.AutoBattleCommand(entity);
        var action = entity.CurrentAction;
        // A common action counts as a rest only if he stays on his own cell.
        Assert.Equal(rests, action.ActionType == BattleActionType.CommonAction && action.ActionPoint == entity.GridPos);
    }

    /// <summary>
    /// Only gives the order, so the battle has to be stepped afterwards. He should be waiting for a
    /// command when this is called.
    /// </summary>
    static void Do(BattleEntity entity, CommonBattleActionType what)
    {
        var action = entity.CurrentAction;
        action.ActionType = BattleActionType.CommonAction;
        action.TargetType = BattleActionTargetType.Self;
        action.CommonAction = Battles.GetCommonAction(what);
        action.ActionPoint = entity.GridPos;
        action.InMove = true;
        action.InUse = true;
    }

    /// <summary>Until the first of ours is asked what he does.</summary>
    BattleEntity Begin(int opponents, bool hasWayOut = true)
    {
        static int Someone() => People.GenerateCharacter("disciple")!.ID;
        battle.EnterBattle(new(BattleType.Kill, "", [Someone()], [.. Enumerable.Range(0, opponents).Select(static _ => Someone())]) { HasWayOut = hasWayOut });
        // Switched off before the first step, so that he waits for orders instead of choosing for
        // himself.
        battle.AutoBattle = false;
        var ours = battle.Entities.First(static entity => entity.Team == 0);
        // At most 200 steps of 0.1, which is 20 of the battle's time. If he has not been asked by
        // then he is returned all the same, and the test fails on its own assertion.
        for (int i = 0; i < 200 && ours.State != BattleEntityState.CommandMove; i++)
            battle.Step(.1f);
        return ours;
    }
}
