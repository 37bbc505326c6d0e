namespace Songfeng.Game.World;

/// <summary>
/// What interactions name when the game itself does it: the leader's own work in the buildings of the school, and the
/// deeds that a town has for sale.
/// </summary>
partial class MapInteractionModel
{
    static readonly Dictionary<string, Action<MapEntityData, Character>> functions = new()
    {
        ["DoTrain"] = Go(DispatchType.Train),
        ["DoSeeDoctor"] = Go(DispatchType.Lying),
        ["DoMedicalCare"] = Go(DispatchType.MedicalCare),
        ["DoZazen"] = Go(DispatchType.Zazen),
        ["DoTechnology"] = Go(DispatchType.Technology),
        ["DoReading"] = Go(DispatchType.Reading),
        ["DoSleep"] = In(static (house, leader) => Houses.GoToBed(leader, house.ID)),
        ["DoRecordMartial"] = In(static (study, leader) => Write(study, leader, MartialWriteType.Record, "Write.NothingToRecord")),
        ["DoSummaryMartial"] = In(static (study, leader) => Write(study, leader, MartialWriteType.Summary, "Write.NothingToSummarize")),
        ["MarryWithWitness"] = Wedding.CallWitness,
        ["PerformMarriage"] = Wedding.OrderBanquet,
        ["StartLunwu"] = static (host, _) => Tournament.StartCompetition(host),
        ["RegionShop"] = static (seller, _) => GlobalManager.Panels.Open(Panel.RegionShop, seller.LocationID),
        ["PutInWudaoStone"] = static (_, _) => Tower.EnterTower(),
        ["WudaoJingzuo"] = static (cushion, _) => Tower.StartBattle(cushion),
        ["OpenWudaoBox"] = static (box, _) => Tower.OpenBox((EnvironmentEntity)box),
        ["TouchTotem"] = static (monk, _) => Tower.TouchTotem((EnvironmentEntity)monk),
        ["ClimbWudaoStair"] = static (_, _) => Tower.AskToClimb(),
        ["LeaveWudaoTower"] = static (_, _) => Tower.AskToLeave(),
    };

    public static bool CanDo(string function) => functions.ContainsKey(function);

    public static void Do(string function, MapEntityData entity, Character who) => functions[function](entity, who);

    static Action<MapEntityData, Character> Go(DispatchType work) => In((building, leader) => Timetable.SendLeader(leader, work, building.ID));

    /// <summary>He goes there first.</summary>
    static Action<MapEntityData, Character> In(Action<BuildingData, Character> work) => (entity, leader) =>
    {
        if (Buildings.GetBuildingByRegionID(entity.LocationID, entity.RegionID) is not { IsFinished: true } building)
            return;
        if (!Map.IsPlayerPosition(building.MapID, building.RegionID))
            Map.MoveTo(building.MapID, building.RegionID);
        work(building, leader);
    };

    /// <summary>He chooses one of the arts that he has mastered, and begins at once.</summary>
    static void Write(BuildingData study, Character leader, MartialWriteType type, string nothing)
    {
        if (!ClassRoomModel.IsLiterate(leader))
            RecordModel.Say(RecordType.System, "Write.NotLettered");
        else if (ClassRoomModel.GetWritable(type, leader) is not { Count: > 0 } arts)
            RecordModel.Say(RecordType.System, nothing);
        else
            GlobalManager.Panels.Open(Panel.MartialList, new()
            {
                MartialIDList = arts,
                MaxCount = 1,
                Callback = chosen =>
                {
                    Timetable.UnScheduleChr(leader.ID);
                    ClassRooms.TakeUp(study.ID, chosen[0], type, leader);
                    Timetable.SendLeader(leader, DispatchType.Writing, study.ID);
                },
            });
    }
}
