using System.Text.RegularExpressions;

namespace Songfeng.Panels;

[Flags]
public enum PromptButton
{
    Yes = 1,
    No = 2,
    Cancel = 4,
}

/// <summary>A question to the player. Several wait for each other.</summary>
public sealed partial class PromptData
{
    public required string Content;
    public string? YesText, NoText, CancelText;

    /// <summary>True for yes, false for no; cancelling calls nobody.</summary>
    public Action<bool>? Callback;
    public PromptButton Buttons = PromptButton.Yes | PromptButton.No;

    /// <summary>The question without the answers that may be written behind it, and these: 真铲了？〔铲了/留着〕</summary>
    public (string Question, string? Yes, string? No) Read() => Answers().Match(Content) is { Success: true } written
        ? (Content.Remove(written.Index, written.Length), written.Groups[1].Value, written.Groups[2].Value)
        : (Content, YesText, NoText);

    [GeneratedRegex("〔([^/〕]+)/([^〕]+)〕")]
    private static partial Regex Answers();
}
