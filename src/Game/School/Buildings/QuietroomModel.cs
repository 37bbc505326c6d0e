namespace Songfeng.Game.School;

/// <summary>One sits in each and gathers true qi. What stands there helps him.</summary>
public sealed class QuietroomModel : ModelBase<QuietroomModel>, IBuildingModel
{
    public override void InitModel()
    {
        Buildings.AddModel(BuildingType.QuietRoom, this);
        Schedules.AddHandler(new(DispatchType.Zazen) { FindPlace = FindRoom, Work = Sit });
    }

    public int GetMaxWorkerCount(int buildingID) => 1;

    public bool KeepsLog => false;

    public string GetDispatchName(int buildingID, int chrID) => OwnSchool.GetWorkData(chrID)?.Dispatch == DispatchType.Zazen
        ? Texts.FormatTextID("Quiet.Qi", (int)GetZhenqi(chrID)) : People.GetDispatchingNameByChrID(chrID);

    /// <summary>How much more comes to whoever sits in a good room.</summary>
    public static float GetZazenFactor(WorkData work) =>
        work.Dispatch == DispatchType.Zazen && Buildings.GetBuildingDataByID(work.DispatchBuildingID) is { } room
            ? 1 + room.GetProperty(BuildingProperty.ZazenSpeed) * .01f
            : 1;

    static float GetZhenqi(int chrID) => Channels.GetChannelRootData(chrID)?.Zhenqi ?? 0;

    /// <summary>The bar tells how much he can still hold. It gathers in him as in everybody, only faster.</summary>
    static float Sit(Character member, float speed) => GetZhenqi(member.ID) / People.GameData.MaxZhenqi;

    static int? FindRoom(Character member) => GetZhenqi(member.ID) < People.GameData.MaxZhenqi ? Buildings.FindPlace(BuildingType.QuietRoom, member) : null;
}
