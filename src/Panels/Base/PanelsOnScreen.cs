namespace Songfeng.Panels;

/// <summary>Lets the frame of the game open panels.</summary>
sealed class PanelsOnScreen : PanelHost
{
    /// <summary>Seconds without a movement of the hand, after which a window counts as left open.</summary>
    const double Rest = 4;

    string? asked;

    public override bool IsPlayerBusy => UI.GetTopPopUp() is not null;

    public override bool CanInterrupt => EventSystem.Doing is not null
        || UI.GetTopPopUp() is not { } open || open is not PanelQuestMessage && !open.Settings.Asks && EventSystem.Rested > Rest;

    public override bool OpenUnique(PanelEnum panel, params object?[] args) => UI.OpenUnique(panel, args) is not null;

    public override void Open(PanelEnum panel, params object?[] args) => UI.Open(panel, args);

    public override void CloseUnique(PanelEnum panel) => UI.CloseUnique(panel);

    public override void CloseAll() => UI.CloseAll();

    /// <summary>Who closes the window again and again is asked once.</summary>
    public override void Ask(string content, bool canRefuse, Action<bool> answer)
    {
        if (asked == content && UI.IsUniquePanelOpened(PanelEnum.Prompt))
            return;
        asked = content;
        UI.OpenUnique(PanelEnum.Prompt, new PromptData
        {
            Content = content,
            Buttons = canRefuse ? PromptButton.Yes | PromptButton.No : PromptButton.Yes,
            YesText = canRefuse ? null : Texts.GetText("Word.Confirm"),
            Callback = yes =>
            {
                asked = null;
                answer(yes);
            },
        });
    }
}
