/*
 * Opens the panels for mixing and for coating on the bench at home, and refuses both buttons while
 * that bench has nobody as its Best.
 */
namespace Songfeng.Panels;

/// <summary>The poison room.</summary>
public sealed class PanelPoisonRoom : PanelBuilding
{
    protected override void Init()
    {
        base.Init();
        Container["MakePoisonBtn"].SetButtonOnClick(() => Open(Panel.MakePoison));
        Container["EmpoisonBtn"].SetButtonOnClick(() => Open(Panel.Empoison));
    }

    protected override void Fill()
    {
        Container["MakePoisonBtn"].Allow(PoisonBench.AtHome.Best is null ? "Poison.NobodyMixes" : null);
        Container["EmpoisonBtn"].Allow(PoisonBench.AtHome.Best is null ? "Poison.NobodyCoats" : null);
    }

    protected override void OnTurned(Node page) => Container["Deeds"].Active = page.Name == "SummaryRoot";

    void Open(PanelKey<PoisonBench> panel)
    {
        // Asked again at the click, since Best may have become null after Fill set the buttons;
        // then nothing opens.
        if (PoisonBench.AtHome.Best is not null)
            OpenAbove(panel, PoisonBench.AtHome);
    }
}
