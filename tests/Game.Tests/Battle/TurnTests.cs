/*
 * Drives the battle clock by hand with `Step` and checks who gets a turn, when, and what his
 * states cost him in it. The people come from `Fighter` with fixed speed and agility, so the order
 * of turns can be worked out beforehand. Without `AutoBattle` a long step goes no further than the
 * turn in which a fighter of team 0 waits for a command, so `Step(60)` can be followed by checks
 * of that one turn.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Battle;

public sealed class TurnTests : IDisposable
{
    readonly WholeGame game = new();
    readonly BattleManager battle = Fight;

    public TurnTests() => WholeGame.Begin();

    public void Dispose() => game.Dispose();

    /// <summary>Speeds 0, 3400 and 3400 fill a gauge in 1, ½ and ½ seconds; of equals the more agile comes first.</summary>
    [Theory]
    [InlineData(.01f)]
    [InlineData(.37f)]
    public void TheQuickestActsFirst(float frame)
    {
        // The turns fall at ½ s (2, 3), 1 s (1, 2, 3), 1½ s (2, 3) and 2 s (1): fighter 1 has
        // speed 0 and agility 90, fighter 2 has agility 30 and fighter 3 has 20.
        battle.EnterBattle(new(BattleType.Compete, "", [Fighter(3400, 20)], [Fighter(0, 90), Fighter(3400, 30)]));
        battle.AutoBattle = true;
        var turns = new List<int>();
        var foreseen = new List<BattleEntity>();
        BattleEntity? last = null;
        // `last` is taken after each frame, so a turn is counted when the current fighter changes;
        // the expected order has nobody twice running, who would count once.
        for (float time = 0; time < 60 && turns.Count < 8; time += frame, last = battle.CurrentEntity)
        {
            battle.Step(frame);
            if (battle.CurrentEntity is { } now && now != last)
                turns.Add(now.ID);
            // Asked once, during the first turn, so the forecast must equal the seven turns after
            // it.
            if (turns.Count == 1 && foreseen.Count == 0)
                battle.Foresee(foreseen, 7);
        }
        Assert.Equal([2, 3, 1, 2, 3, 2, 3, 1], turns);
        Assert.Equal(turns[1..], foreseen.Select(static one => one.ID));
    }

    [Fact]
    public void WhoeverIsStunnedLosesATurn()
    {
        battle.EnterBattle(new(BattleType.Compete, "", [Fighter(0, 20)], [Fighter(3400, 90)]));
        var quick = battle.Entities.Single(static one => one.Team == 0);
        quick.AddModifier(quick, "stunned", 1, 1);
        battle.Step(60);
        // The lost turn counts as his first, so he waits for a command in his second.
        Assert.Equal((0, 2), (battle.CurrentEntity!.Team, quick.CurrentTurn));
    }

    /// <summary>A script, a medicine or a skill brings a state without a fighter.</summary>
    [Fact]
    public void AWoundBleedsWhoeverHasBroughtIt()
    {
        battle.EnterBattle(new(BattleType.Compete, "", [Fighter(0, 20)], [Fighter(3400, 90)]));
        var quick = battle.Entities.Single(static one => one.Team == 0).Character;
        quick.AddModifier("bleeding", Modifier.Lasting, 1);
        int before = quick.GetCurrentValue(CharacterPropertyType.HP);
        battle.Step(60);
        // One turn costs 3% of maximum HP, rounded up: of 1,010 that is 30.3, so 31.
        Assert.Equal(before - (int)MathF.Ceiling(.03f * quick.GetMaxValue(CharacterPropertyType.HP)), quick.GetCurrentValue(CharacterPropertyType.HP));
    }

    /// <summary>What is spread over two turns has half left after the first, whatever else hurts in each of them.</summary>
    [Fact]
    public void WhatHurtsEachTurnTakesNothingFromWhatIsSpread()
    {
        battle.EnterBattle(new(BattleType.Compete, "", [Fighter(0, 20)], [Fighter(3400, 90)]));
        var quick = battle.Entities.Single(static one => one.Team == 0);
        // Each turn takes 30 outright, and the cumulated 60 is spread over two turns at 30 each:
        // after one turn 60 HP are gone and 30 are still to come.
        Modifiers.GetModifierInfoByID("bleeding")!.EffectOverTimes =
        [
            new() { Value = new(30), DamageType = BattleDamageType.Special },
            new() { Value = new(60), DamageType = BattleDamageType.Special, Cumulate = true },
        ];
        quick.AddModifier(quick, "bleeding", 2, 1);
        int before = quick.Character.GetCurrentValue(CharacterPropertyType.HP);
        battle.Step(60);
        Assert.Equal((60, 30), (before - quick.Character.GetCurrentValue(CharacterPropertyType.HP), quick.Character.FirstModifier("bleeding")!.TotalDamage));
    }

    /// <summary>A script may fell him while all rest.</summary>
    [Theory]
    [InlineData(3400, true)]
    [InlineData(1700, false)]
    public void NobodyWaitsForWhoFellBeforeHisTurn(int speed, bool goesOn)
    {
        battle.EnterBattle(new(BattleType.Compete, "", [Fighter(1700, 20)], [Fighter(3400, 90), Fighter(0, 10)]));
        // A tenth of a second fills nobody's gauge, as the quickest needs half a second, so the
        // death falls before any turn.
        battle.Step(.1f);
        battle.Entities.Single(one => one.Character.GetCurrentValue(CharacterPropertyType.AtkSpeed) == speed).Die(null, ignoreUndead: true);
        battle.Step(60);
        // If 3400 falls, his side still has the fighter with speed 0 and the fight goes on; if
        // 1700 falls, his side is empty and it ends with nobody on turn.
        Assert.Equal((goesOn, goesOn ? 0 : null), (battle.StartedBattle, battle.CurrentEntity?.Team));
    }

    /// <summary>Whoever waits for a word when the player lets go doesn't wait for ever, whether he has walked already or not.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverIsAskedFightsOnWhenThePlayerLetsGo(bool hasWalked)
    {
        battle.EnterBattle(new(BattleType.Compete, "", [Fighter(0, 20)], [Fighter(3400, 90)]));
        battle.Step(60);
        var asked = battle.CurrentEntity!;
        var start = asked.GridPos;
        if (hasWalked)
        {
            battle.UpdateMoveScope(asked);
            asked.CurrentAction.ActionPoint = battle.MoveScope[^1].Position;
            asked.CurrentAction.InMove = true;
            battle.Step(60);
        }
        Assert.Equal((0, 1, hasWalked), (asked.Team, asked.CurrentTurn, asked.Moved));
        battle.AutoBattle = true;
        // Switching to `AutoBattle` puts him back where his turn began at once, before any further
        // step.
        Assert.Equal(start, asked.GridPos);
        battle.Step(2000);
        Assert.False(battle.StartedBattle);
    }

    static int Fighter(int speed, int agility)
    {
        var person = People.GenerateCharacter("disciple")!;
        foreach (var (property, value) in ((CharacterPropertyType, int)[])[(CharacterPropertyType.Agility, agility), (CharacterPropertyType.AtkSpeed, speed)])
        {
            person.GetStat(property)!.ClearFactorAndConstant();
            // The raw value comes on top of the base: with a base of 15, an agility of 90 needs
            // 75. Factors and constants are cleared first, as they would alter the sum.
            person.GetStat(property)!.SetCurrentRawValue(value - person.GetStat(property)!.BaseValue);
        }
        return person.ID;
    }
}
