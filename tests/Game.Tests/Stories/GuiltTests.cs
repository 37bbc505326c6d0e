/*
 * Puts a guilty mood on the second member of a founded school, lets a day pass, and checks in
 * Records or Quests.Dialogs what came of it; the panels are set first, so that dialogs meet
 * NobodyAnswers.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Stories;

/// <summary>What somebody has on his conscience comes out.</summary>
public sealed class GuiltTests : IDisposable
{
    readonly WholeGame game = new();
    readonly Character sinner;

    public GuiltTests()
    {
        WholeGame.Found();
        GlobalManager.Panels = new NobodyAnswers();
        sinner = People.GetChrByID(People.GetPlayerChrIDList()[1])!;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheNextDayAThiefGivesHimselfAway()
    {
        sinner.AddStaticModifier(IDs.StealSad, TimeModel.MinutesPerDay);
        // Each wording of the trigger is filled in with his name, since any may be told.
        // Afterwards exactly one must be recorded, so two wordings at once fail too.
        string[] told = [.. Triggers.GetTrigger("sticky-fingers")!.LanguageData!.Map.Values.Select(line => string.Format(line, sinner.Name))];
        Assert.DoesNotContain(told, Records.Keeps);
        TestGame.Live(1);
        Assert.Single(told, Records.Keeps);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void WhoeverHasPoisonedSomebodyAsksWhatToDo(bool wasNoticed, int questions)
    {
        sinner.AddStaticModifier(IDs.EmpoisonSad, TimeModel.MinutesPerDay);
        if (wasNoticed)
            Triggers.SetCountdownFlag("cup-noticed", 100);
        TestGame.Live(1);
        Assert.Equal(questions, Quests.Dialogs.Count(static dialog => dialog.DialogID == TriggerModel.Scoped("cup-after")));
    }
}
