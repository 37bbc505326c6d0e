/*
 * Checks the forecast that is calculated from the stats alone, without a fight being held. Two
 * people are stripped of weapon, bonuses and stats, so that only attack and life are left; each
 * case then raises one stat and compares the time needed to kill. The same two also serve to test
 * who is predicted to win.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Battle;

public sealed class ForecastTests : IDisposable
{
    readonly WholeGame game = new();
    readonly Character attacker, defender;

    public ForecastTests()
    {
        WholeGame.Begin();
        // People can be generated only after the game has begun. The two differ in nothing but
        // their attack.
        attacker = Fighter(1020);
        defender = Fighter(0);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Bare hands against a life of 10,000. An attack of 1020 makes (10.2 + 3) x 5 outer and 3 x 5 inner harm, and
    /// the least guard there is keeps off a thousandth.
    /// </summary>
    [Theory]
    [InlineData(CharacterPropertyType.None, 0, 0, 125)]
    [InlineData(CharacterPropertyType.ForceAttainment, 150, 0, 104)]
    [InlineData(CharacterPropertyType.ForceAttainment, 0, 150, 137)]
    [InlineData(CharacterPropertyType.FistAttainment, 50, 0, 113)]
    [InlineData(CharacterPropertyType.FistAttainment, 0, 50, 136)]
    [InlineData(CharacterPropertyType.Def, 0, 1000, 213)]
    [InlineData(CharacterPropertyType.DodgeChance, 0, 900, 625)]
    [InlineData(CharacterPropertyType.ParryChance, 0, 400, 186)]
    [InlineData(CharacterPropertyType.AtkSpeed, 3400, 0, 63)]
    public void TheTimeOfAFightFollowsFromBothSides(CharacterPropertyType property, int attackers, int defenders, float seconds)
    {
        // None stands for the plain case of 125 seconds by which the others can be judged: a dodge
        // of 900 takes five times as long, 625, and an attack speed of 3400 about half, 63.
        if (property != CharacterPropertyType.None)
        {
            attacker.GetStat(property)!.SetCurrentRawValue(attackers);
            defender.GetStat(property)!.SetCurrentRawValue(defenders);
        }
        Assert.Equal(seconds, BattleManager.CalcKillTime([attacker.ID], [defender.ID]));
    }

    [Fact]
    public void TheStrongerWinsUntilHeStandsAgainstTwo()
    {
        Assert.True(BattleManager.PredictBattle([attacker.ID], [defender.ID]));
        Assert.False(BattleManager.PredictBattle([defender.ID], [attacker.ID]));
        // One more defender is enough to turn the prediction round, though he has no attack of his
        // own either.
        Assert.False(BattleManager.PredictBattle([attacker.ID], [defender.ID, Fighter(0).ID]));
    }

    static Character Fighter(int attack)
    {
        var person = People.GenerateCharacter("disciple")!;
        // Taken off before the stats are cleared, so that nothing of the weapon is left in them.
        person.UnEquipItem(person.GetWeapon());
        foreach (var stat in person.Stats)
        {
            // Not each place in Stats is filled, so empty ones are passed over.
            stat?.ClearFactorAndConstant();
            stat?.SetCurrentRawValue(0);
        }
        person.GetStat(CharacterPropertyType.Atk)!.SetCurrentRawValue(attack);
        // The loop has set life to nothing as well, so it is given back here, the maximum before
        // the value that has to fit under it.
        var life = person.GetStat(CharacterPropertyType.HP)!;
        life.SetMaxValueRaw(10_000);
        life.SetCurrentRawValue(10_000);
        return person;
    }
}
