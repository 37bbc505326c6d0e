namespace Songfeng.Panels;

/// <summary>What is done to many panels at once.</summary>
public sealed partial class UIManager
{
    const double Moment = .5;

    double keptUp;
    long heard;

    /// <summary>All but the notice that a game is being saved.</summary>
    public void CloseAll()
    {
        foreach (var panel in Snapshot())
            if (panel.Kind != Panel.AutoSave)
                Close(panel);
    }

    /// <summary>Questions and notices stay: somebody waits for the answer.</summary>
    public void CloseAllPopUp(PanelKeyBase exceptPanel)
    {
        foreach (var panel in popUps.ToArray())
            if (panel.Kind != exceptPanel && !panel.Settings.Asks)
                Close(panel);
    }

    /// <summary>What only lies beside the land goes, windows that cover it stay.</summary>
    public void CloseSlips()
    {
        foreach (var panel in popUps.ToArray())
            if (!panel.Settings.BlockUI && !panel.Settings.Asks)
                Close(panel);
    }

    public bool IsCovered(PanelBase panelBase, out PanelBase? coverPanel)
    {
        coverPanel = null;
        foreach (var panel in panels.Values)
            if (panel.IsCover(panelBase))
            {
                coverPanel = panel;
                return true;
            }
        return false;
    }

    void CloseAutoHidePanel()
    {
        foreach (var panel in Snapshot())
            if (panel.IsOpen && panel.Settings.AutoHide)
                Close(panel);
    }

    /// <summary>However much happens in a moment, open panels write it once.</summary>
    protected override void OnUpdate()
    {
        if (Clock.Now - keptUp < Moment || heard == EventDispatcher.Told)
            return;
        keptUp = Clock.Now;
        heard = EventDispatcher.Told;
        foreach (var panel in Snapshot())
            if (panel.IsOpen)
                Works(panel, panel.KeepUp);
    }

    PanelBase[] Snapshot() => [.. panels.Values];
}
