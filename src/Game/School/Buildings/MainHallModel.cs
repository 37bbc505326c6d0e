namespace Songfeng.Game.School;

/// <summary>The main hall: enrolment and research, and a log of what the school has lived through.</summary>
public sealed class MainHallModel : ModelBase<MainHallModel>, IBuildingModel
{
    public const int Researchers = 3;

    public override void InitModel() => Buildings.AddModel(BuildingType.MainHall, this);

    public int GetMaxWorkerCount(int buildingID) => Researchers;

    /// <summary>Whoever opens the log of the hall reads of it.</summary>
    public static void WriteDown(string news)
    {
        if (Buildings.GetFinished(BuildingType.MainHall) is [var hall, ..])
            Buildings.AddRecord(hall.ID, news);
    }
}
