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

    /// <summary>However short the way is and however fast it goes by.</summary>
    [Fact]
    public void WhoHasWalkedStandsWhereHeActs()
    {
        WholeGame.Found();
        int[] members = [.. People.GetPlayerChrIDList()];
        Fight.EnterBattle(new(BattleType.Compete, "", members[..1], members[1..2]));
        var panel = UI.Open(Panel.Battle)!;
        panel.Container["SpeedBtn"].Button.Click.Raise();
        panel.Container["SpeedBtn"].Button.Click.Raise();
        var actor = Fight.Entities.First(static one => one.Team == 0);
        TestGame.RunUntil(() => actor.State == BattleEntityState.CommandMove);
        var goal = Fight.MoveScope.First(cell => (cell.Position - actor.GridPos).Length == 1);
        actor.CurrentAction.ActionPoint = goal.Position;
        actor.CurrentAction.InMove = true;
        TestGame.RunUntil(() => actor.State == BattleEntityState.CommandAction, 1 / 60f);
        Scene.Frame(1 / 60f);
        Assert.Equal(BattleField.PlaceOf(goal.Position), panel.Container["BattleView"].Node.Get<BattleField>()!.Find(actor.ID)!.Home);
    }

    [Fact]
    public void NobodyIsStruckWhileThePlayerReadsASheet()
    {
        WholeGame.Found();
        int[] members = [.. People.GetPlayerChrIDList()];
        Fight.EnterBattle(new(BattleType.Compete, "", members[..1], members[1..2]));
        var panel = UI.Open(Panel.Battle)!;
        Scene.Frame(.1f);
        Assert.False(Clock.Stops.Any);
        panel.Container["CharacterBtn"].Button.Click.Raise();
        Scene.Frame(.1f);
        Assert.True(Clock.Stops.Any);
        UI.Close(Panel.CharacterDetailWithList);
        Scene.Frame(.1f);
        Assert.False(Clock.Stops.Any);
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

    [Fact]
    public void PoisonIsHeardAsItGetsIntoSomebody()
    {
        WholeGame.Found();
        int[] members = [.. People.GetPlayerChrIDList()];
        Fight.EnterBattle(new(BattleType.Compete, "", members[..1], members[1..2]));
        UI.Open(Panel.Battle);
        Scene.Frame(.1f);
        Fight.Entities[1].AddModifier(Fight.Entities[0], IDs.SnakeInBlood, 3, 1);
        Scene.Frame(.1f);
        Assert.Contains(Sounds.Node.Components.ToArray().OfType<AudioSource>(), static source => source.Clip?.Name == "poison.ogg");
    }
}
