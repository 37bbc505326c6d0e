namespace Songfeng.Panels;

[Flags]
public enum PromptButton
{
    Yes = 1,
    No = 2,
    Cancel = 4,
}

/// <summary>A question to the player. Several wait for each other.</summary>
public sealed class PromptData
{
    public required string Content;
    public string? YesText, NoText, CancelText;

    /// <summary>True for yes, false for no; cancelling calls nobody.</summary>
    public Action<bool>? Callback;
    public PromptButton Buttons = PromptButton.Yes | PromptButton.No;
}
