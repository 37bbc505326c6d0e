namespace Songfeng.Game.World;

/// <summary>
/// What interactions name when the game itself does it: the leader's own work in the buildings of the school, and the
/// deeds that a town has for sale.
/// </summary>
partial class MapInteractionModel
{
    /// <param name="WhyNot">Why there is nothing of it to do, by the key of a text; not for all that can be done.</param>
    sealed record Function(Action<MapEntityData, Character> Do, Func<MapEntityData, Character, string?>? WhyNot = null);

    static readonly Dictionary<string, Function> functions = new()
    {
        ["DoTrain"] = Work(DispatchType.Train),
        ["DoSeeDoctor"] = Work(DispatchType.Lying),
        ["DoMedicalCare"] = Work(DispatchType.MedicalCare),
        ["DoZazen"] = Work(DispatchType.Zazen),
        ["DoTechnology"] = Work(DispatchType.Technology),
        ["DoReading"] = Work(DispatchType.Reading),
        ["DoSleep"] = new(In(static (house, leader) => Houses.GoToBed(leader, house.ID)),
            static (bed, leader) => FindBuilding(bed) is { } house ? Houses.WhyNotSleep(leader, house.ID) : null),
        ["DoRecordMartial"] = Writing(MartialWriteType.Record, "Write.NothingToRecord"),
        ["DoSummaryMartial"] = Writing(MartialWriteType.Summary, "Write.NothingToSummarize"),
        ["MarryWithWitness"] = new(Wedding.CallWitness),
        ["PerformMarriage"] = new(Wedding.OrderBanquet),
        ["StartLunwu"] = new(static (host, _) => Tournament.StartCompetition(host)),
        ["RegionShop"] = new(static (seller, _) => GlobalManager.Panels.Open(Panel.RegionShop, seller.LocationID)),
        ["PutInTowerStone"] = new(static (_, _) => Tower.EnterTower(), static (_, _) => Tower.WhyNot),
        ["TowerCushion"] = new(static (cushion, _) => Tower.StartBattle(cushion)),
        ["OpenTowerBox"] = new(static (box, _) => Tower.OpenBox((EnvironmentEntity)box)),
        ["TouchTotem"] = new(static (monk, _) => Tower.TouchTotem((EnvironmentEntity)monk)),
        ["ClimbTowerStair"] = new(static (_, _) => Tower.AskToClimb(), static (_, _) => Tower.CanClimb ? null : "Tower.NotYet"),
        ["LeaveTower"] = new(static (_, _) => Tower.AskToLeave()),
    };

    public static bool CanDo(string function) => functions.ContainsKey(function);

    public static void Do(string function, MapEntityData entity, Character who) => functions[function].Do(entity, who);

    public static string? WhyNot(string function, MapEntityData entity, Character who) =>
        functions.GetValueOrDefault(function)?.WhyNot?.Invoke(entity, who);

    static Function Work(DispatchType work) => new(In((building, leader) => Schedules.SendLeader(leader, work, building.ID)),
        (entity, leader) => FindBuilding(entity) is { } building ? Schedules.WhyNotSend(leader, work, building.ID) : null);

    static Function Writing(MartialWriteType type, string nothing) =>
        new(In((study, leader) => Write(study, leader, type)), (_, leader) => WhyNotWrite(type, leader, nothing));

    static BuildingData? FindBuilding(MapEntityData entity) =>
        Buildings.GetBuildingByRegionID(entity.LocationID, entity.RegionID) is { IsFinished: true } building ? building : null;

    static string? WhyNotWrite(MartialWriteType type, Character leader, string nothing) => !ClassRoomModel.IsLiterate(leader) ? "Write.NotLettered"
        : ClassRoomModel.GetWritable(type, leader).Count == 0 ? nothing
        : null;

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
            Schedules.UnScheduleChr(leader.ID);
            ClassRooms.TakeUp(study.ID, chosen[0], type, leader);
            Schedules.SendLeader(leader, DispatchType.Writing, study.ID);
        },
    });
}
