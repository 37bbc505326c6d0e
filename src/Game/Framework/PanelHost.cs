namespace Songfeng.Game.Framework;

/// <summary>What the frame of the game needs of the panel manager. This one shows nothing: tests play without panels.</summary>
public class PanelHost
{
    /// <summary>The player has something open that he reads or works at.</summary>
    public virtual bool IsPlayerBusy => false;

    /// <summary>A story can begin: the player has done something for it himself, has nothing open, or has let it rest for a while.</summary>
    public virtual bool CanInterrupt => true;

    /// <summary>False if the panel can't be shown.</summary>
    public bool Open(PanelKey panel) => Open(panel, null);

    public bool Open<T>(PanelKey<T> panel, T what) => Open((PanelKeyBase)panel, what);

    protected virtual bool Open(PanelKeyBase panel, object? what) => true;

    public virtual void Close(PanelKeyBase panel) { }

    public virtual void CloseAll() { }

    /// <summary>A question is before the player.</summary>
    public virtual bool IsAsking => true;

    /// <summary>Asks the player, who can only say yes if there is no other button. Without panels nobody answers.</summary>
    public virtual void Ask(string content, bool canRefuse, Action<bool> answer) { }

    /// <summary>The same for what happens only with a yes.</summary>
    public void Confirm(string content, Action agreed) => Ask(content, canRefuse: true, yes =>
    {
        if (yes)
            agreed();
    });

    /// <summary>The player reads it, and has nothing to answer.</summary>
    public void Tell(string content) => Ask(content, canRefuse: false, static _ => { });
}
