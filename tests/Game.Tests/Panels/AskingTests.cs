using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>What the player is asked reaches whoever asked.</summary>
public sealed class AskingTests : IDisposable
{
    readonly WholeGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AQuestionOutlivesWhatClosesOtherPanels()
    {
        int answers = 0;
        UI.Open(Panel.Setting);
        UI.Confirm("可好？", () => answers++);
        UI.Confirm("当真？", () => answers++);

        UI.CloseAllPopUp(Panel.QuestMessage);
        Assert.False(UI.IsOpen(Panel.Setting));

        for (int i = 0; i < 20; i++)
        {
            Scene.Frame(.1f);
            UI.Find(Panel.Prompt)!.OnConfirm();
        }
        Assert.Equal(2, answers);
    }

    [Fact]
    public void WhoClosesTheWindowAgainAndAgainIsAskedOnce()
    {
        for (int time = 0; time < 2; time++)
        {
            for (int i = 0; i < 3; i++)
                Host.Current.AskToClose();
            var question = UI.Find(Panel.Prompt)!;
            Assert.True(question.IsOpen);
            for (int i = 0; i < 3; i++)
                Scene.Frame(.1f);
            question.OnCancel();
            for (int i = 0; i < 5; i++)
                Scene.Frame(.1f);
            Assert.False(question.IsOpen);
        }
        Assert.False(Host.Current.HasQuit);
    }

    [Fact]
    public void AnAmountGoesToWhoAskedForIt()
    {
        var heard = new List<string>();
        var panel = UI.Open(Panel.EditAmount, new(2, 1, 5, 10, "草药", amount => heard.Add($"herbs {amount}")))!;
        // Another question while this one stands there doesn't change it.
        UI.Open(Panel.EditAmount, new(1, 1, 99, 1, "铁矿", amount => heard.Add($"ore {amount}")));
        panel.Container["AddBtn"].Button.Click.Raise();
        panel.Container["ConfirmBtn"].Button.Click.Raise();

        UI.Open(Panel.EditAmount, new(1, 1, 99, 1, "铁矿", amount => heard.Add($"ore {amount}")));
        panel.Container["CancelBtn"].Button.Click.Raise();
        // Nothing to choose from.
        UI.Open(Panel.EditAmount, new(3, 0, 0, 1, "木材", amount => heard.Add($"wood {amount}")));
        Assert.False(panel.Container["AddBtn"].Active || panel.Container["MinusBtn"].Active);
        panel.Container["ConfirmBtn"].Button.Click.Raise();
        Assert.Equal("herbs 30, wood 0", string.Join(", ", heard));
    }
}
