using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>What one sees of a fight besides the field.</summary>
public sealed class BattlePanelTests : IDisposable
{
    readonly WholeGame game = new();

    public void Dispose()
    {
        Fight.ForceToExit();
        game.Dispose();
    }

    [Fact]
    public void WhileAGreatMoveIsWrittenNoCardLiesOverIt()
    {
        WholeGame.Found();
        int[] members = [.. People.GetPlayerChrIDList()];
        Fight.EnterBattle(new(BattleType.Compete, "", members[..1], members[1..2]));
        var panel = UI.Open(Panel.Battle)!;
        var card = panel.Container["CurrentEntityRoot"].Node;
        TestGame.RunUntil(() => card.Active);

        var written = panel.Container["BattleView"].Node.Get<BattleField>()!.GreatMove;
        written.Write("关窗", new(900, 500), 1);
        Scene.Frame(.02f);
        Assert.False(card.Active);
        TestGame.RunUntil(() => !written.IsShowing);
        Scene.Frame(.02f);
        Assert.True(card.Active);
    }
}
