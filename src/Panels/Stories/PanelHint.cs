namespace Songfeng.Panels;

/// <summary>A hint on a slip of paper that is in nobody's way: under an open window, else beside the log. It goes with the next click, wherever that is.</summary>
public sealed class PanelHint : PanelBase
{
    Label UnderWindow = null!, BesideLog = null!;

    protected override void Init(object?[] args) { }

    protected override void Show(object?[] args)
    {
        Refresh(args);
        EventSystem.Pressed += Close;
    }

    protected override void Refresh(object?[] args)
    {
        UnderWindow.Text = BesideLog.Text = (string)args[0]!;
        bool isWindowOpen = UI.GetUniquePanel(PanelEnum.Main) is { } main && UI.IsCovered(main, out _);
        (Container["Strip"].Active, Container["Slip"].Active) = (isWindowOpen, !isWindowOpen);
    }

    public override void OnConfirm() => Close();

    protected override void Hide() => EventSystem.Pressed -= Close;
}
