namespace Songfeng.Panels;

/// <summary>The poison room.</summary>
public sealed class PanelPoisonRoom : PanelBuilding
{
    protected override void Init()
    {
        base.Init();
        Container["MakePoisonBtn"].SetButtonOnClick(() => Open(Panel.MakePoison, "Poison.NobodyMixes"));
        Container["EmpoisonBtn"].SetButtonOnClick(() => Open(Panel.Empoison, "Poison.NobodyCoats"));
    }

    protected override void OnTurned(Node page) => Container["Deeds"].Active = page.Name == "SummaryRoot";

    void Open(PanelKey<PoisonBench> panel, string nobody)
    {
        if (PoisonBench.AtHome.Best is null)
            UI.ShowFloating(Texts.GetText(nobody));
        else
            OpenAbove(panel, PoisonBench.AtHome);
    }
}
