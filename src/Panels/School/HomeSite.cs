namespace Songfeng.Panels;

/// <summary>What one sees on a site at home. What may become of a building, its table tells.</summary>
public static class HomeSite
{
    public const string Hall = "hall";

    /// <summary>A school that grows beyond it goes on building so.</summary>
    const int Greatest = 3;

    /// <summary>Rooms with a bowl for everybody who lives there, as stories call them.</summary>
    static readonly Dictionary<string, BuildingType> tables = new() { [Hall] = BuildingType.MainHall, ["kitchen"] = BuildingType.Kitchen };

    /// <summary>How far the school has come: it builds as great as it is.</summary>
    public static int Step => Math.Min(OwnSchool.GetSchoolLevel(), Greatest);

    /// <summary>A building that may stand there one day, or is being built.</summary>
    public static string PlanOf(BuildingInfo building, string family) => RegionLook.BuiltAt(Map.GameData.HomeMapID, building.GetPicture(family));

    /// <summary>Its building, the scaffolding, what lies in the way or the free site: the second word of a picture's name, as in "front_house".</summary>
    public static string KindAt(string regionID)
    {
        string home = Map.GameData.HomeMapID;
        return Buildings.GetBuildingByRegionID(home, regionID) is { } building
            ? !building.IsFinished ? "construction"
                : Find(building, static look => look.Outside) is { } kinds ? kinds[building.ID % kinds.Count]
                : building.Info.EnvObjID["building-".Length..]
            : Obstacles.GetObstacleByRegionID(home, regionID) is { } obstacle ? Entities.GetEntityData(obstacle.EntityID)!.InfoID["obstacle-".Length..]
            : "site";
    }

    /// <summary>Where something is cooked or forged, no fire burns for nobody.</summary>
    public static string FireIn(BuildingData building) => building.InfoID switch
    {
        BuildingType.Smithy => Smithies.GetSmithyData(building.ID).Fired,
        BuildingType.Kitchen or BuildingType.Dispensary or BuildingType.Workshop or BuildingType.PoisonRoom or BuildingType.WineWorkshop =>
            People.Members.Any(member => member.Work is { } work && work.DispatchBuildingID == building.ID && work.Dispatch == building.Info.Work),
        _ => true,
    } ? "" : "_cold";

    /// <summary>A building from the inside, as it has become.</summary>
    public static string GetRoom(BuildingData building)
    {
        string room = Find(building, static look => look.Inside) is { } become ? "room_" + become : TownSign.GetRoom(building);
        return tables.ContainsValue(building.InfoID) ? SetTable(room) : room;
    }

    /// <summary>The same for any room by the second word of its picture's name.</summary>
    /// <param name="isLaid">Otherwise nothing stands on the table.</param>
    public static string AsItIs(string room, bool isLaid = true) => !tables.TryGetValue(room.Split('_')[0], out var type) ? room
        : SetTable(Buildings.GetFinished(type) is [var building, ..] && Find(building, static look => look.Inside) is { } become ? become : room, isLaid);

    static string SetTable(string room, bool isLaid = true) => $"{room}-{(isLaid ? People.GetPlayerChrIDList().Count : 0)}";

    /// <summary>A story that is told before the hall, or null where that looks as ever.</summary>
    public static string? SeeFromHall(string scene) =>
        Buildings.GetFinished(BuildingType.MainHall) is [var hall, ..] && Find(hall, static look => look.Before) is { } become ? $"{scene}_{become}" : null;

    /// <summary>The ending for what lies on a building of the school; null if only snow can.</summary>
    public static string? CoverAt(string mapID, string regionID) => mapID == Map.GameData.HomeMapID
        && Buildings.GetBuildingByRegionID(mapID, regionID) is { } building && Find(building, static look => look.Cover) is { } cover ? "_" + cover : null;

    static T? Find<T>(BuildingData building, Func<BuildingLook, T?> picture) where T : class
    {
        using var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.EnumMapEntity, BuildingModel.GetEntity(building)?.ID);
        return Find(building.Info.Looks) ?? Find(Buildings.GameData.Looks);

        T? Find(List<BuildingLook> looks)
        {
            foreach (var look in looks)
                if (picture(look) is { } found && look.If?.Execute(context).BoolValue != false)
                    return found;
            return null;
        }
    }
}
