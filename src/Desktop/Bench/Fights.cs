using Songfeng.Game.Battle;
using Songfeng.Game.Characters;

namespace Songfeng.Desktop.Bench;

/// <summary>Five against five whom nobody watches.</summary>
sealed class ForecastFight() : Figure("battle.forecast", "µs", 20)
{
    public override double Measure()
    {
        const int times = 2000;
        using var game = new StartedGame(hasWindow: false);
        Crowd.Make(10);
        int[] people = [.. CharacterModel.Instance.UserData.ChrMap.Keys];
        double time = MedianTime(20, () =>
        {
            for (int i = 0; i < times; i++)
                BattleManager.PredictBattle(people.AsSpan(..5), people.AsSpan(5, 5));
        });
        Allocated /= times;
        return time * 1000 / times;
    }
}
