using SkiaSharp;

namespace Songfeng.Engine;

public enum Cursor : byte
{
    Arrow,
    Hand,
    Text,
    Move,
    Forbidden,
}

/// <summary>
/// What the program around the scene does for it. This one serves when there is no window; a window puts its own in
/// <see cref="Current"/>.
/// </summary>
public class Host
{
    public static Host Current { get; set; } = new();

    public virtual string Clipboard { get; set; } = "";

    public virtual bool FullScreen { get; set; }

    /// <summary>The player has put the window away, and sees nothing.</summary>
    public virtual bool IsPutAway => false;

    public virtual Cursor Cursor { get; set; }

    /// <summary>
    /// The caret in canvas units, y downwards, while something takes text: the input method puts its list beside it.
    /// Null: no text is taken, keys are only keys.
    /// </summary>
    public virtual SKRect? Caret { get; set; }

    /// <summary>
    /// The player wants to close the program. Whoever answers true puts the question to the player and calls
    /// <see cref="Quit"/> if he means it; without an answer the program ends.
    /// </summary>
    public event Func<bool>? CloseAsked;

    public bool HasQuit { get; private set; }

    public void Quit() => HasQuit = true;

    /// <summary>Tells the player what the game itself can't show, and waits until he has read it.</summary>
    public virtual void Tell(string text) => Console.Error.WriteLine(text);

    public void AskToClose()
    {
        bool isAsked = false;
        Guard.Call(() => isAsked = CloseAsked?.Invoke() == true);
        if (!isAsked)
            Quit();
    }
}
