using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Battle;

/// <summary>What everybody can do in his turn, whatever he has learned.</summary>
public sealed class CommonActionTests : IDisposable
{
    readonly WholeGame game = new();
    readonly BattleManager battle = Fight;

    public CommonActionTests() => WholeGame.Begin();

    public void Dispose() => game.Dispose();

    /// <summary>Whoever waits gives his turn away and gains nothing by it, however often.</summary>
    [Fact]
    public void WaitingOnlyEndsTheTurn()
    {
        var entity = Begin(1);
        entity.ReduceHP(50, showFloatingText: false, showMsg: false);
        int life = entity.Character.GetCurrentValue(CharacterPropertyType.HP), turn = entity.CurrentTurn;
        Do(entity, CommonBattleActionType.Wait);
        battle.Step(.3f);
        Assert.NotEqual(BattleEntityState.CommandMove, entity.State);
        Assert.Equal((life, turn), (entity.Character.GetCurrentValue(CharacterPropertyType.HP), entity.CurrentTurn));
    }

    /// <summary>Those who have fallen bar nobody's way.</summary>
    [Fact]
    public void OnlyThoseWhoStandBarTheWayOut()
    {
        var entity = Begin(3);
        float before = entity.EscapeChance;
        foreach (var other in battle.Entities.Where(static other => other.Team != 0))
            other.Die(entity, ignoreUndead: true);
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
        dodge.SetCurrentRawValue(quickness - dodge.BaseValue);
        Do(entity, CommonBattleActionType.Escape);
        battle.Step(.3f);
        Assert.Equal(escapes, battle.Result == BattleResult.PlayerEscape);
    }

    static void Do(BattleEntity entity, CommonBattleActionType what)
    {
        var action = entity.CurrentAction;
        action.ActionType = BattleActionType.CommonAction;
        action.TargetType = BattleActionTargetType.Self;
        action.CommonAction = FightTables.GetCommonAction(what);
        action.ActionPoint = entity.GridPos;
        action.InMove = true;
        action.InUse = true;
    }

    /// <summary>Until the first of ours is asked what he does.</summary>
    BattleEntity Begin(int opponents, bool hasWayOut = true)
    {
        static int Someone() => People.GenerateCharacter("disciple")!.ID;
        battle.EnterBattle(new(BattleType.Kill, "", [Someone()], [.. Enumerable.Range(0, opponents).Select(static _ => Someone())]) { HasWayOut = hasWayOut });
        battle.AutoBattle = false;
        var ours = battle.Entities.First(static entity => entity.Team == 0);
        for (int i = 0; i < 200 && ours.State != BattleEntityState.CommandMove; i++)
            battle.Step(.1f);
        return ours;
    }
}
