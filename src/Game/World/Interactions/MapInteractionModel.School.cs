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
        ["DoRecordMartial"] = In(static (study, leader) => Write(study, leader, MartialWriteType.Record)),
        ["DoSummaryMartial"] = In(static (study, leader) => Write(study, leader, MartialWriteType.Summary)),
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

    /// <summary>Why there is nothing of it to do, by the key of a text; not for all that can be done.</summary>
    static readonly Dictionary<string, Func<MapEntityData, Character, string?>> obstacles = new()
    {
        ["DoTrain"] = MayGo(DispatchType.Train),
        ["DoSeeDoctor"] = MayGo(DispatchType.Lying),
        ["DoMedicalCare"] = MayGo(DispatchType.MedicalCare),
        ["DoZazen"] = MayGo(DispatchType.Zazen),
        ["DoTechnology"] = MayGo(DispatchType.Technology),
        ["DoReading"] = MayGo(DispatchType.Reading),
        ["DoSleep"] = static (bed, leader) => FindBuilding(bed) is { } house ? Houses.WhyNotSleep(leader, house.ID) : null,
        ["DoRecordMartial"] = static (_, leader) => WhyNotWrite(MartialWriteType.Record, leader, "Write.NothingToRecord"),
        ["DoSummaryMartial"] = static (_, leader) => WhyNotWrite(MartialWriteType.Summary, leader, "Write.NothingToSummarize"),
        ["PutInWudaoStone"] = static (_, _) => Tower.HasKey ? null : "Tower.NoKey",
        ["ClimbWudaoStair"] = static (_, _) => Tower.CanClimb ? null : "Tower.NotYet",
    };

    public static bool CanDo(string function) => functions.ContainsKey(function);

    public static void Do(string function, MapEntityData entity, Character who) => functions[function](entity, who);

    public static string? WhyNot(string function, MapEntityData entity, Character who) => obstacles.GetValueOrDefault(function)?.Invoke(entity, who);

    static Func<MapEntityData, Character, string?> MayGo(DispatchType work) => (entity, leader) =>
        FindBuilding(entity) is { } building ? Timetable.WhyNotSend(leader, work, building.ID) : null;

    static BuildingData? FindBuilding(MapEntityData entity) =>
        Buildings.GetBuildingByRegionID(entity.LocationID, entity.RegionID) is { IsFinished: true } building ? building : null;

    static string? WhyNotWrite(MartialWriteType type, Character leader, string nothing) => !ClassRoomModel.IsLiterate(leader) ? "Write.NotLettered"
        : ClassRoomModel.GetWritable(type, leader).Count == 0 ? nothing
        : null;

    static Action<MapEntityData, Character> Go(DispatchType work) => In((building, leader) => Timetable.SendLeader(leader, work, building.ID));

    /// <summary>He goes there first.</summary>
    static Action<MapEntityData, Character> In(Action<BuildingData, Character> work) => (entity, leader) =>
    {
        if (FindBuilding(entity) is not { } building)
            return;
        if (!Map.IsPlayerPosition(building.MapID, building.RegionID))
            Map.MoveTo(building.MapID, building.RegionID);
        work(building, leader);
    };

    /// <summary>He chooses one of the arts that he has mastered, and begins at once.</summary>
    static void Write(BuildingData study, Character leader, MartialWriteType type) => GlobalManager.Panels.Open(Panel.MartialList, new()
    {
        MartialIDList = ClassRoomModel.GetWritable(type, leader),
        MaxCount = 1,
        Callback = chosen =>
        {
            Timetable.UnScheduleChr(leader.ID);
            ClassRooms.TakeUp(study.ID, chosen[0], type, leader);
            Timetable.SendLeader(leader, DispatchType.Writing, study.ID);
        },
    });
}
