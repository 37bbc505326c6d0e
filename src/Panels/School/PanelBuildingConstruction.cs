namespace Songfeng.Panels;

/// <summary>A building on its way. When it stands, its own panel comes in place of this one.</summary>
public sealed class PanelBuildingConstruction : PanelSite<int>
{
    BuildingData building = null!;

    protected override float Coloured => building.Finished;

    protected override float Done => building.Finished;

    protected override string State => Buildings.GetState(building);

    protected override void ShowPeople() => Workers.Show(building);

    protected override void Init()
    {
        base.Init();
        Container["CancelBtn"].SetButtonOnClick(GiveUp);
    }

    void GiveUp()
    {
        var site = building;
        UI.Confirm(Texts.FormatTextID("Site.AskToGiveUp", site.GetName(), (int)(site.Finished * 100), BuildingModel.GetUnused(site)), () =>
        {
            Buildings.CancelConstruct(site.ID);
            Close();
        });
    }

    protected override void Show(int buildingID)
    {
        building = Buildings.GetBuildingDataByID(buildingID)!;
        ShowSite(building.GetName(), HomeSite.PlanOf(building.Info, "front"));
        Listen(Events.Building.FinishBuilding, id =>
        {
            if (id != building.ID)
                return;
            Close();
            Buildings.OpenBuildingUI(id);
        });
    }
}
