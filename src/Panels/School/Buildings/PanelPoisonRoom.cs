namespace Songfeng.Panels;

/// <summary>The poison room.</summary>
public sealed class PanelPoisonRoom : PanelBuilding
{
    protected override void Init(object?[] args)
    {
        base.Init(args);
        Container["MakePoisonBtn"].SetButtonOnClick(() => Open(PanelEnum.MakePoison, "Poison.NobodyMixes"));
        Container["EmpoisonBtn"].SetButtonOnClick(() => Open(PanelEnum.Empoison, "Poison.NobodyCoats"));
    }

    protected override void OnTurned(Node page) => Container["Deeds"].Active = page.Name == "SummaryRoot";

    void Open(PanelEnum panel, string nobody)
    {
        if (PoisonerUI.Best is { } poisoner)
            UI.OpenUniqueInLayer(panel, RunTimeLayer, poisoner);
        else
            UI.ShowFloating(Texts.GetText(nobody));
    }
}
