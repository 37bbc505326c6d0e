namespace Songfeng.Game.School;

/// <summary>The main hall: enrolment and research.</summary>
public sealed class MainHallModel : ModelBase<MainHallModel>, IBuildingModel
{
    public const int Researchers = 3;

    public override void InitModel() => Buildings.AddModel(BuildingType.MainHall, this);

    public int GetMaxWorkerCount(int buildingID) => Researchers;
}
