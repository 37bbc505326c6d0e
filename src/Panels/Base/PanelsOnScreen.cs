namespace Songfeng.Panels;

/// <summary>Lets the frame of the game open panels.</summary>
sealed class PanelsOnScreen : PanelHost
{
    /// <summary>
    /// Seconds without a movement of the hand, after which a window counts as left open. Before one that covers the land somebody may
    /// sit and read for long.
    /// </summary>
    const double Rest = 4, LongRest = 60;

    /// <summary>What the player uses, or else a hint that he reads.</summary>
    static PanelBase? Used => UI.GetTopPopUp() ?? (UI.IsOpen(Panel.Hint) ? UI.Find(Panel.Hint) : null);

    public override bool IsPlayerBusy => Used is not null;

    public override bool CanInterrupt => EventSystem.Doing is not null || PanelPrompt.IsAnswering
        || Used is not { } open || open is not PanelQuestMessage && !open.Settings.Asks && EventSystem.Rested > (open.Settings.BlockUI ? LongRest : Rest);

    protected override bool Open(PanelKeyBase panel, object? what) => UI.Open(panel, null, what) is not null;

    public override void Close(PanelKeyBase panel) => UI.Close(panel);

    public override void CloseAll() => UI.CloseAll();

    public override bool IsAsking => UI.IsOpen(Panel.Prompt);

    /// <summary>Who closes the window again and again is asked once.</summary>
    public override void Ask(string content, bool canRefuse, Action<bool> answer)
    {
        if (UI.Find(Panel.Prompt) is PanelPrompt { IsOpen: true } open && open.IsToAsk(content))
            return;
        UI.Open(Panel.Prompt, new()
        {
            Content = content,
            Buttons = canRefuse ? PromptButton.Yes | PromptButton.No : PromptButton.Yes,
            YesText = canRefuse ? null : Texts.GetText("Word.Confirm"),
            Callback = answer,
        });
    }
}
