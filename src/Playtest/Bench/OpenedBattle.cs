namespace Songfeng.Playtest.Bench;

/// <summary>From the word "fight" to the whole picture, five against five. It was painted while both sides looked at each other.</summary>
sealed class OpenedBattle() : Figure("battle.open", "ms", 60)
{
    const int Times = 5;

    public override double Measure() => Median(Enumerable.Range(0, Times).Select(_ => Open()));

    double Open()
    {
        using var game = new StartedGame();
        game.Begin();
        StartedGame.Found();
        int[] strangers = [.. Enumerable.Range(0, 5).Select(static _ => People.GenerateCharacter("bandit")!.ID)];
        var encounter = UI.Open(Panel.MapEnemyMessage, new BattleData(BattleType.Kill, "", People.GetPlayerChrIDList(), strangers))!;
        game.Paint();
        return Milliseconds(() =>
        {
            encounter.OnConfirm();
            do
                Scene.Frame(1 / 60f);
            while (Pictures.AreMissing);
        });
    }
}
