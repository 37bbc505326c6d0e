namespace Songfeng.Panels;

/// <summary>How panels come into being, and how those that fail go.</summary>
public sealed partial class UIManager
{
    public void Destroy(PanelBase panelBase)
    {
        if (!panels.Remove(panelBase.PanelID))
            return;
        panelBase.Destroying();
        if (unique.GetValueOrDefault(panelBase.Kind) == panelBase)
            unique.Remove(panelBase.Kind);
        closed.Remove(panelBase);
        panelBase.Node.Destroy();
    }

    PanelBase? Create(PanelKeyBase kind, int? layer, object? what)
    {
        if (PanelTemplates.Create(kind, Root) is not { } panel)
            return null;
        Place(panel, layer);
        panels.Add(panel.PanelID, panel);
        if (!panel.Settings.Several)
            unique.Add(kind, panel);
        if (!Works(panel, () =>
            {
                panel.Create();
                panel.Hear(what);
                panel.SwitchStatus(UIStatus.Show);
            }))
            return null;
        if (panel.IsOpen && panel.Settings.Type == PanelType.PopUp)
            AddPopUp(panel);
        return panel;
    }

    /// <summary>It fills itself, or fills itself anew if it is open.</summary>
    PanelBase? ShowAgain(PanelBase panel, object? what) => Works(panel, () =>
    {
        panel.Hear(what);
        panel.SwitchStatus(panel.IsOpen ? UIStatus.Refresh : UIStatus.Show);
    }) ? panel : null;

    /// <summary>A panel that fails goes, with all that it held; whoever opened it carries on.</summary>
    bool Works(PanelBase panel, Action action)
    {
        if (Try(action))
            return true;
        Try(() => Close(panel));
        Try(() => Destroy(panel));
        return false;

        bool Try(Action step)
        {
            try
            {
                step();
                return true;
            }
            catch (Exception e)
            {
                Log.Error($"{panel.Node.Name} failed", e);
                return false;
            }
        }
    }

    static void Place(PanelBase panel, int? layer)
    {
        panel.RunTimeLayer = layer ?? panel.Settings.Layer;
        panel.Node.SetParent(panel.UILayer.Root);
    }
}
