namespace Songfeng.Panels;

/// <summary>
/// A hint on a slip of paper that is in nobody's way: under an open window, else beside where people stand, or above the card of
/// whom one has clicked, and in a fight left of the moves. It goes with the next click or key, and keeps neither from what it is meant for.
/// </summary>
public sealed class PanelHint : PanelBase<string>
{
    const float AboveTheTools = 182, AboveTheCard = 392, LeftOfTheMoves = -430;

    Label UnderWindow = null!, BesideYard = null!;

    protected override void Show(string hint)
    {
        Refresh(hint);
        LetPointerThrough();
        EventSystem.Pressed += Close;
        EventSystem.KeyDown += CloseByKey;
    }

    protected override void Refresh(string hint)
    {
        UnderWindow.Text = BesideYard.Text = hint;
        bool isWindowOpen = UI.Find(Panel.Main) is { } main && UI.IsCovered(main, out _);
        Container["Strip"].Active = isWindowOpen;
        Container["Slip"].Active = !isWindowOpen;
        var strip = Container["Strip"].Rect;
        strip.Position = strip.Position with { X = UI.IsOpen(Panel.Battle) ? LeftOfTheMoves : 0 };
        var slip = Container["Slip"].Rect;
        slip.Position = slip.Position with { Y = UI.IsOpen(Panel.EntityDetail) ? AboveTheCard : AboveTheTools };
    }

    protected override void Hide()
    {
        EventSystem.Pressed -= Close;
        EventSystem.KeyDown -= CloseByKey;
    }

    void CloseByKey(InputEvent key) => Close();
}
