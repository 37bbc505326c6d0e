namespace Songfeng.Panels;

/// <summary>
/// A hint on a slip of paper that is in nobody's way: under an open window, else beside where people stand, or above the card of
/// whom one has clicked, and in a fight left of the moves. Once it can have been seen it goes with the next click or key, and keeps neither
/// from what it is meant for.
/// </summary>
public sealed class PanelHint : PanelBase<string>
{
    const float AboveTheTools = 182, AboveTheCard = 392, LeftOfTheMoves = -430;

    Label UnderWindow = null!, BesideYard = null!;
    double since;

    static float SlipHeight => UI.IsOpen(Panel.EntityDetail) ? AboveTheCard : AboveTheTools;

    static bool IsWindowOpen => UI.Find(Panel.Main) is { } main && UI.IsCovered(main, out _);

    protected override void Show(string hint)
    {
        Refresh(hint);
        LetPointerThrough();
        EventSystem.Pressed += CloseIfSeen;
        EventSystem.KeyDown += CloseByKey;
    }

    protected override void Refresh(string hint)
    {
        since = Clock.Now;
        UnderWindow.Text = BesideYard.Text = hint;
        Container["Strip"].Active = IsWindowOpen;
        Container["Slip"].Active = !IsWindowOpen;
        var strip = Container["Strip"].Rect;
        strip.Position = strip.Position with { X = UI.IsOpen(Panel.Battle) ? LeftOfTheMoves : 0 };
        var slip = Container["Slip"].Rect;
        slip.Position = slip.Position with { Y = SlipHeight };
    }

    /// <summary>What the player was just clicking has opened or closed a window, or somebody's card.</summary>
    protected override void OnUpdate()
    {
        if (IsOpen && Clock.Now - since < EventSystem.Patience
            && (Container["Strip"].Active != IsWindowOpen || Container["Slip"].Rect.Position.Y != SlipHeight))
            UI.Open(Panel.Hint, UnderWindow.Text);
    }

    protected override void Hide()
    {
        EventSystem.Pressed -= CloseIfSeen;
        EventSystem.KeyDown -= CloseByKey;
    }

    void CloseByKey(InputEvent key) => CloseIfSeen();

    void CloseIfSeen()
    {
        if (Clock.Now - since >= EventSystem.Interruption)
            Close();
    }
}
