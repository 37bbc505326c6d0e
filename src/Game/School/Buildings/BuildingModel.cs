namespace Songfeng.Game.School;

public sealed class BuildingUserData
{
    /// <summary>In the order in which they were begun.</summary>
    public OrderedDictionary<int, BuildingData> BuildingDataMap = [];
    public int NextBuildingID;
}

/// <summary>
/// The buildings of the school: which there are, where they stand, what is in them. What is done in a kind of building
/// belongs to its <see cref="IBuildingModel"/>.
/// </summary>
public sealed partial class BuildingModel : Model<BuildingModel, BuildingGameData, BuildingUserData>
{
    const int MaxRecordCount = 20;

    readonly IBuildingModel?[] models = new IBuildingModel?[Enum.GetValues<BuildingType>().Length];

    /// <summary>Those that are finished, by type: asked for with every minute of every member.</summary>
    readonly List<BuildingData>[] finished = [.. Enum.GetValues<BuildingType>().Select(_ => new List<BuildingData>())];

    /// <summary>The others, in the order in which they were begun.</summary>
    readonly List<BuildingData> sites = [];
    readonly Dictionary<int, int> workerCounts = [];
    int countedState = -1;

    public override void InitModel()
    {
        Schedules.AddHandler(new(DispatchType.Build) { FindPlace = _ => GetCurrentSite()?.ID, Work = Construct });
        foreach (var what in (ReadOnlySpan<CustomFunctionType>)[CustomFunctionType.SpecificBuildingStart, CustomFunctionType.SpecificBuildingDone])
            TriggerModel.Facts[what] = static (in key, context) => key.Add((BuildingType)context.GetIntArg(ContextArgType.TriggerBuilding, 0));
        EventDispatcher.AddListener(Events.House.UpdateHouseInfo, buildingID =>
        {
            foreach (int id in People.GetPlayerChrIDList())
                if (OwnSchool.GetWorkData(id)?.DispatchBuildingID == buildingID)
                    Enjoy(id, GetBuildingDataByID(buildingID));
        });
        EventDispatcher.AddListener(Events.Character.RemovePlayerChr, chrID =>
        {
            OnScheduleChanged();
            foreach (var model in models)
                model?.OnDiscipleQuitSchool(chrID);
        });
    }

    protected override void Use(BuildingGameData table)
    {
        foreach (var (type, info) in table.BuildingInfoMap)
            info.ID = type;
    }

    protected override BuildingUserData Begin() => new() { NextBuildingID = GameData.NextBuildingID };

    public override void LoadUserData(SaveFiles saved)
    {
        base.LoadUserData(saved);
        foreach (var building in UserData.BuildingDataMap.Values.Where(building => !GameData.BuildingInfoMap.ContainsKey(building.InfoID)).ToArray())
            UserData.BuildingDataMap.Remove(building.ID);
        foreach (var list in finished)
            list.Clear();
        sites.Clear();
        foreach (var building in UserData.BuildingDataMap.Values)
            (building.IsFinished ? finished[(int)building.InfoID] : sites).Add(building);
    }

    /// <summary>Schools that were founded before there were buildings get theirs as new ones do.</summary>
    public override void AfterLoadUserData()
    {
        OnScheduleChanged();
        if (IsNew)
            foreach (var (id, first) in GameData.BuildingDataMap)
            {
                var building = new BuildingData { ID = id, InfoID = first.InfoID, MapID = first.MapID, RegionID = first.RegionID };
                UserData.BuildingDataMap.Add(id, building);
                sites.Add(building);
                if (first.IsFinished)
                    Open(building);
            }
        foreach (var building in UserData.BuildingDataMap.Values)
        {
            building.DecorationList.RemoveAll(id => Items.GetItemDataByID(id) is null);
            Stand(building);
        }
    }

    public void AddModel(BuildingType type, IBuildingModel model) => models[(int)type] = model;

    public IBuildingModel? GetModel(BuildingType type) => models[(int)type];

    public BuildingInfo? GetBuildingInfoByID(BuildingType type) => GameData.BuildingInfoMap.GetValueOrDefault(type);

    public BuildingData? GetBuildingDataByID(int buildingID) => UserData.BuildingDataMap.GetValueOrDefault(buildingID);

    /// <summary>Finished or not, in the order in which they were begun.</summary>
    public IReadOnlyList<BuildingData> GetAllBuildingData() => UserData.BuildingDataMap.Values;

    /// <summary>All of a kind in which one can work, the oldest first. Not to be changed.</summary>
    public List<BuildingData> GetFinished(BuildingType type) => (uint)type < finished.Length ? finished[(int)type] : [];

    /// <summary>Where people come to the school and leave it.</summary>
    public string GateRegionID => GetFinished(BuildingType.Gate) is [var gate, ..] ? gate.RegionID : Map.GameData.HomeExitRegionID;

    /// <summary>The first of a kind in which one can work.</summary>
    public int? GetAvailableBuilding(BuildingType type) => finished[(int)type] is [var first, ..] ? first.ID : null;

    public BuildingData? GetBuildingByRegionID(string mapID, string regionID)
    {
        foreach (var building in UserData.BuildingDataMap.Values)
            if (building.RegionID == regionID && building.MapID == mapID)
                return building;
        return null;
    }

    /// <summary>Finished or not.</summary>
    public int GetBuildingCount(BuildingType type) => UserData.BuildingDataMap.Values.Count(building => building.InfoID == type);

    public int GetBuildingMaxCount(BuildingType type) =>
        GetBuildingInfoByID(type) is not { } info ? 0
        : info.MaxCountTech is { Length: > 0 } value ? (int)Research.GetValue(value)
        : info.MaxCount;

    /// <summary>Whose work is in this building, wherever they are just now.</summary>
    public void GetWorkers(int buildingID, List<int> workers)
    {
        foreach (int id in People.GetPlayerChrIDList())
            if (OwnSchool.GetWorkData(id) is { } work && work.ScheduleBuildingID == buildingID)
                workers.Add(id);
    }

    /// <summary>Another number whenever somebody's timetable has sent him elsewhere, even if he is still asleep.</summary>
    public int ScheduleState { get; private set; }

    public void OnScheduleChanged() => ScheduleState++;

    /// <summary>Asked for by every member with every minute, so they are counted only when somebody has changed his work.</summary>
    int GetWorkerCount(int buildingID)
    {
        if (countedState != ScheduleState)
        {
            countedState = ScheduleState;
            workerCounts.Clear();
            foreach (int id in People.GetPlayerChrIDList())
                if (OwnSchool.GetWorkData(id) is { } work)
                    workerCounts[work.ScheduleBuildingID] = workerCounts.GetValueOrDefault(work.ScheduleBuildingID) + 1;
        }
        return workerCounts.GetValueOrDefault(buildingID);
    }

    /// <summary>Whether he works there already, or there is room for him.</summary>
    public bool HasPlace(int buildingID, Character member) =>
        member.Work?.ScheduleBuildingID == buildingID || GetBuildingDataByID(buildingID) is { } building && HasRoom(building);

    bool HasRoom(BuildingData building) => GetWorkerCount(building.ID) < GetModel(building.InfoID)?.GetMaxWorkerCount(building.ID);

    /// <summary>
    /// The first of a kind with room for him, and with something for him to do if not everybody finds that there; null if there is none.
    /// Whoever still has something to do where he is stays, or he would run from one to the other all day.
    /// </summary>
    public int? FindPlace(BuildingType type, Character member, Func<int, Character, bool>? hasWork = null)
    {
        var places = GetFinished(type);
        int now = member.Work?.ScheduleBuildingID ?? WorkData.Nowhere;
        foreach (var building in places)
            if (building.ID == now && hasWork?.Invoke(now, member) != false)
                return now;
        foreach (var building in places)
            if (building.ID != now && hasWork?.Invoke(building.ID, member) != false && HasRoom(building))
                return building.ID;
        return null;
    }

    public void OpenBuildingUI(int buildingID) => EventDispatcher.Broadcast(Events.Main.OpenBuildingUI, buildingID);

    /// <summary>A line in the log of the building by the key of its text, with what fills it.</summary>
    public static void Say(int buildingID, string textID, params ReadOnlySpan<object?> args) =>
        Instance.AddRecord(buildingID, Texts.FormatNextLine(textID, args));

    /// <summary>A line in the log of the building, with the date. What comes again and again is counted.</summary>
    public void AddRecord(int buildingID, string record)
    {
        const string times = "　×";
        if (GetBuildingDataByID(buildingID)?.RecordList is not { } lines)
            return;
        string line = Time.GetShortChineseDate() + Texts.GetText("Word.Comma") + RecordModel.CallLeaderYou(record);
        if (lines is [.., var last] && last.Split(times) is var parts && parts[0] == line)
        {
            lines.RemoveAt(lines.Count - 1);
            line += times + (parts.Length > 1 ? int.Parse(parts[1]) + 1 : 2);
        }
        else if (lines.Count == MaxRecordCount)
            lines.RemoveAt(0);
        lines.Add(line);
        EventDispatcher.Broadcast(Events.Building.AddRecord, buildingID, line);
    }

    public static string GetPropertyName(BuildingProperty property) => Texts.GetText($"Building{property}");

    /// <summary>How much better a thing makes it: looks are valued, all else goes so much faster.</summary>
    public static string GetPropertyText(BuildingProperty property, int value) =>
        property == BuildingProperty.Beauty ? $"{value:+0;-0;0}" : $"{value:+0;-0;0}%";

    /// <summary>The same behind its name.</summary>
    public static string TellProperty(BuildingProperty property, int value) => $"{GetPropertyName(property)} {GetPropertyText(property, value)}";

    /// <summary>To whom or from when on it does any good; "" if it always does.</summary>
    public static string TellLimit(BuildingProperty property) => property switch
    {
        BuildingProperty.Comfort => Texts.GetText("BuildingComfort.Limit"),
        BuildingProperty.Beauty => Texts.FormatTextID("BuildingBeauty.Limit", LeastBeauty),
        _ => "",
    };
}
