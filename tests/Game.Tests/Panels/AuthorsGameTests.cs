using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

public sealed class AuthorsGameTests
{
    /// <summary>Whoever closes the window at a line, changes it and begins again reads the new one at once.</summary>
    [Fact]
    public void OldWordsDontComeBeforeTheNewOnes()
    {
        Known.Watch();
        using var game = new WholeGame();
        WholeGame.Found();
        Quests.Tell("black-water", "", "昨天写的。", null);
        Quests.Ask(new() { DialogID = "yesterday", Content = "昨天问的。" });
        TestGame.Run(Archives.SaveAutoData());
        var told = new List<string>();
        AuthorsGame.Begin("shadows", told.Add);
        TestGame.RunUntil(static () => Quests.Messages.Any(static lines => lines.ID == "shadows"));
        Assert.Equal("shadows", Quests.Messages.Peek().ID);
        Assert.Empty(Quests.Dialogs);

        AuthorsGame.Begin("shadow", told.Add);
        TestGame.RunUntil(() => told.Count > 0);
        Assert.Equal(["there is no entry 'shadow'; 'shadows' is the nearest"], told);
    }
}
