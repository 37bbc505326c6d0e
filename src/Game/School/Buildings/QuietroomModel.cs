namespace Songfeng.Game.School;

/// <summary>One sits in each and gathers true qi. What stands there helps him.</summary>
public sealed partial class QuietroomModel : ModelBase<QuietroomModel>, IBuildingModel
{
    public override void InitModel()
    {
        BuildingModel.Instance.AddModel(BuildingType.QuietRoom, this);
        ScheduleModel.Instance.AddHandler(new(DispatchType.Zazen) { FindPlace = FindRoom });
    }

    public int GetMaxWorkerCount(int buildingID) => 1;

    /// <summary>How much more comes to whoever sits in a good room.</summary>
    public static float GetZazenFactor(WorkData work) =>
        work.Dispatch == DispatchType.Zazen && BuildingModel.Instance.GetBuildingDataByID(work.DispatchBuildingID) is { } room ? 1 + room.GetProperty(BuildingProperty.ZazenSpeed) * .01f : 1;

    static int? FindRoom(Character member)
    {
        if (ChannelModel.Instance.GetChannelRootData(member.ID)?.Zhenqi >= CharacterModel.Instance.GameData.MaxZhenqi)
            return null;
        foreach (var room in BuildingModel.Instance.GetFinished(BuildingType.QuietRoom))
            if (BuildingModel.Instance.HasPlace(room.ID, member))
                return room.ID;
        return null;
    }
}
