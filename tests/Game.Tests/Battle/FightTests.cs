using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Battle;

public sealed class FightTests : IDisposable
{
    const int Fights = 150, MostTurns = 40;

    readonly WholeGame game = new();
    readonly BattleManager battle = Fight;

    public FightTests() => WholeGame.Begin();

    public void Dispose() => game.Dispose();

    /// <summary>Crowds and loners, people and beasts: somebody always wins, and in time.</summary>
    [Fact]
    public void EveryFightEnds()
    {
        GameRandom.Seed(8);
        var kinds = People.GetAllChrInfoMap().Keys.ToList();
        battle.AutoBattle = true;
        for (int i = 0; i < Fights; i++)
        {
            List<int> ours = Drawn(), theirs = Drawn();
            battle.EnterBattle(new(BattleType.Kill, "", ours, theirs));
            for (int second = 0; battle.StartedBattle; second++)
            {
                battle.Step(1);
                Assert.True(second < 2000, $"Fight {i} of {ours.Count} against {theirs.Count} has no end: {string.Join(' ', battle.Entities.Select(Left))}");
            }
            int turns = battle.Entities.Max(static entity => entity.CurrentTurn);
            Assert.True(turns <= MostTurns,
                $"Fight {i} of {ours.Count} against {theirs.Count} took {turns} turns: {string.Join(' ', battle.Entities.Select(Left))}");
            battle.Exit();
            foreach (int id in ours.Concat(theirs))
                People.RemoveChr(id, isDead: false);
        }

        static string Left(BattleEntity entity) =>
            $"{entity.Character.InfoID} {entity.State} {entity.CurrentTurn} {entity.Character.GetCurrentValue(CharacterPropertyType.HP)}";

        List<int> Drawn() => [.. Enumerable.Range(0, GameRandom.Range(1, 21)).Select(_ => People.GenerateCharacter(kinds.GetRandomValue()!)!.ID)];
    }
}
