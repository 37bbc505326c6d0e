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
        GlobalManager.Panels = new NobodyAnswers();
        var told = new List<string>();
        Quests.Tell("black-water", "", "昨天写的。", null);
        for (int day = 0; day < 2; day++)
        {
            Quests.Ask(new() { DialogID = "yesterday", Content = "昨天问的。" });
            TestGame.Run(Archives.SaveAutoData());
            Quests.Dialogs.Clear(); // the window is closed
            GlobalManager.Instance.StartRoutine(AuthorsGame.TakeUp("guest-chimney", told.Add));
            TestGame.RunUntil(static () => Quests is { Messages.Count: 0, Dialogs.Count: 1 });
            Assert.Equal(TriggerModel.Scoped("guest-chimney"), Quests.Dialogs.Peek().DialogID);
        }

        GlobalManager.Instance.StartRoutine(AuthorsGame.TakeUp("guest-chimne", told.Add));
        TestGame.RunUntil(() => told.Count > 0);
        Assert.Equal(["there is no entry 'guest-chimne'; 'guest-chimney' is the nearest"], told);
    }

    /// <summary>On its first day nobody of the school has asked anything yet.</summary>
    [Fact]
    public void AQuestionHasSomebodyWhoAsksIt()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        GlobalManager.Panels = new NobodyAnswers();
        Assert.True(AuthorsGame.Show("ask-pear"));
        Assert.Equal(People.Members.Last().ID, Quests.Dialogs.Peek().ChrID);
    }

    /// <summary>There is one cook with one cellar, and the party may be down there.</summary>
    [Fact]
    public void AnErrandCanBeLookedAtAgain()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        for (int i = 0; i < 3; i++)
        {
            Assert.True(AuthorsGame.Show("lamps-below"));
            var errand = Assert.Single(Errands.Running);
            Assert.True(errand.Tracing);
            TestGame.RunUntil(static () => !Map.IsOnItsWay);
            Map.MoveTo(errand.MapRegionList[i].MapID, errand.MapRegionList[i].RegionID);
            TestGame.RunUntil(static () => !Map.IsOnItsWay);
        }
    }
}
