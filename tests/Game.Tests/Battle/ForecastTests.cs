using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Battle;

public sealed class ForecastTests : IDisposable
{
    readonly WholeGame game = new();
    readonly Character attacker, defender;

    public ForecastTests()
    {
        WholeGame.Begin();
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
        Assert.False(BattleManager.PredictBattle([attacker.ID], [defender.ID, Fighter(0).ID]));
    }

    /// <summary>What is said before fights is what comes of them, also where one stands against many.</summary>
    [Fact]
    public void FightsEndAsForeseen()
    {
        var won = Enum.GetValues<Prospect>().ToDictionary(static said => said, static _ => new List<int>());
        Fight.AutoBattle = true;
        foreach (var (foe, ours, theirs) in ((string, int, int)[])[("wolf", 1, 2), ("wolf", 3, 5), ("disciple", 1, 1), ("disciple", 2, 2), ("disciple", 3, 2)])
            for (int i = 0; i < 80; i++)
            {
                var fight = new BattleData(BattleType.Compete, "", Gather("disciple", ours), Gather(foe, theirs));
                var said = BattleManager.Foresee(fight);
                Fight.EnterBattle(fight);
                TestGame.Repeat(() => Fight.Step(1), until: () => !Fight.StartedBattle);
                won[said].Add(Fight.Result == BattleResult.PlayerWin ? 100 : 0);
                Fight.Exit();
            }
        TestContext.Current.TestOutputHelper!.WriteLine(string.Join(", ", won.Select(static said => $"{said.Key} {said.Value.Average():0}")));
        foreach (var (said, least, most) in ((Prospect, int, int)[])
            [(Prospect.Sure, 95, 100), (Prospect.Likely, 70, 97), (Prospect.Open, 35, 80), (Prospect.Unlikely, 5, 45), (Prospect.Hopeless, 0, 5)])
            Assert.InRange(won[said].Average(), least, most);

        static List<int> Gather(string kind, int count) => [.. Enumerable.Range(0, count).Select(_ =>
        {
            var one = People.GenerateCharacter(kind)!;
            if (one.IsHuman)
                one.TrainAll(GameRandom.Range(5, 90));
            return one.ID;
        })];
    }

    static Character Fighter(int attack)
    {
        var person = People.GenerateCharacter("disciple")!;
        person.UnEquipItem(person.GetWeapon());
        foreach (var stat in person.Stats)
        {
            stat?.ClearFactorAndConstant();
            stat?.SetCurrentRawValue(0);
        }
        person.GetStat(CharacterPropertyType.Atk)!.SetCurrentRawValue(attack);
        var life = person.GetStat(CharacterPropertyType.HP)!;
        life.SetMaxValueRaw(10_000);
        life.SetCurrentRawValue(10_000);
        return person;
    }
}
