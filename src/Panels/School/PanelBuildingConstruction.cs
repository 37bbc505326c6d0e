namespace Songfeng.Panels;

/// <summary>A building on its way. When it stands, its own panel comes in place of this one.</summary>
public sealed class PanelBuildingConstruction : PanelSite
{
    BuildingData building = null!;

    protected override float Part => building.Finished;

    protected override float Done => building.Finished;

    protected override string State => Buildings.GetState(building);

    protected override void ShowPeople() => People.Show(building);

    protected override void Init(object?[] args)
    {
        base.Init(args);
        Container["CancelBtn"].SetButtonOnClick(() =>
        {
            Buildings.CancelConstruct(building.ID);
            Close();
        });
    }

    protected override void Refresh(object?[] args)
    {
        StopListening();
        Show(args);
    }

    /// <param name="args">The id of the building.</param>
    protected override void Show(object?[] args)
    {
        building = Buildings.GetBuildingDataByID((int)args[0]!)!;
        ShowSite(building.GetName(), building.Info.GetPicture("front"));
        Listen(Events.Building.FinishBuilding, id =>
        {
            if (id != building.ID)
                return;
            Close();
            Buildings.OpenBuildingUI(id);
        });
    }
}
