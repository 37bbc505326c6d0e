namespace Songfeng.Panels;

/// <summary>The poison room.</summary>
public sealed class PanelPoisonRoom : PanelBuilding
{
    protected override void Init(object?[] args)
    {
        base.Init(args);
        Container["MakePoisonBtn"]!.SetButtonOnClick(() => Open(PanelEnum.MakePoison, "974"));
        Container["EmpoisonBtn"]!.SetButtonOnClick(() => Open(PanelEnum.Empoison, "975"));
    }

    protected override void OnTurned(Node page) => Container["Deeds"]!.Active = page.Name == "SummaryRoot";

    void Open(PanelEnum panel, string nobody)
    {
        if (PoisonerUI.Best is { } poisoner)
            UIManager.Instance.OpenUniqueInLayer(panel, RunTimeLayer, poisoner);
        else
            UIManager.Instance.ShowFloating(LocalizationManager.Instance.GetText(nobody));
    }
}
