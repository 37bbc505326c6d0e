namespace Songfeng.Panels;

/// <summary>
/// On a red button that is about one of several things. What the window shows of them first is there to be looked at, so Enter
/// presses the button only for what the player has chosen himself.
/// </summary>
/// <param name="text">Says so.</param>
sealed class OwnChoice(Func<bool> isMade, string text) : Component
{
    public string Text => text;

    public bool IsMade => isMade();
}
