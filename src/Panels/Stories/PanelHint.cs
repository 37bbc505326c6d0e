namespace Songfeng.Panels;

/// <summary>
/// A hint on a slip of paper that is in nobody's way: under an open window, else beside where people stand, or above the card of
/// whom one has clicked. It goes with the next click, wherever that is.
/// </summary>
public sealed class PanelHint : PanelBase<string>
{
    const float AboveTheTools = 182, AboveTheCard = 392;

    Label UnderWindow = null!, BesideYard = null!;

    protected override void Show(string hint)
    {
        Refresh(hint);
        EventSystem.Pressed += Close;
    }

    protected override void Refresh(string hint)
    {
        UnderWindow.Text = BesideYard.Text = hint;
        bool isWindowOpen = UI.Find(Panel.Main) is { } main && UI.IsCovered(main, out _);
        Container["Strip"].Active = isWindowOpen;
        Container["Slip"].Active = !isWindowOpen;
        var slip = Container["Slip"].Rect;
        slip.Position = slip.Position with { Y = UI.IsOpen(Panel.EntityDetail) ? AboveTheCard : AboveTheTools };
    }

    public override void OnConfirm() => Close();

    /// <summary>Whoever presses Escape means the window above which it lies.</summary>
    public override void OnCancel()
    {
        Close();
        if (UI.GetTopPopUp() is { BlocksRaycasts: true } below && below != this)
            below.OnCancel();
    }

    protected override void Hide() => EventSystem.Pressed -= Close;
}
