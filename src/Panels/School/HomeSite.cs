namespace Songfeng.Panels;

/// <summary>What one sees on a site at home.</summary>
public static class HomeSite
{
    /// <summary>How members have built, one after the other.</summary>
    static readonly string[] houses = ["house", "reedhouse", "loft", "walledhouse"];

    public const string Hall = "hall";
    const string Kitchen = "kitchen", Grown = "_grown", Long = "_long", Full = "_full", BareFarm = "barefarm";

    /// <summary>Its building, the scaffolding, what lies in the way or the free site: the second word of a picture's name, as in "front_house".</summary>
    public static string KindAt(string regionID)
    {
        string home = Map.GameData.HomeMapID;
        return Buildings.GetBuildingByRegionID(home, regionID) is { } building
            ? !building.IsFinished ? "construction" : IsInWestYard(building) ? "westyard"
                : building.InfoID == BuildingType.TrainingRoom && HasGrown(building) && !IsEnlarged(building) ? "postyard"
                : IsBare(building) ? BareFarm
                : building.InfoID == BuildingType.House ? houses[building.ID % houses.Length]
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
    public static string GetRoom(BuildingData building) => building.InfoID switch
    {
        BuildingType.MainHall or BuildingType.Kitchen => SetTable(building.Info.GetPicture("room"), building),
        BuildingType.Farm when IsBare(building) => "room_" + BareFarm,
        _ => building.Info.GetPicture("room") + (HasGrown(building) ? Grown : ""),
    };

    /// <summary>The same for any room by the second word of its picture's name.</summary>
    public static string AsItIs(string room) => room switch
    {
        Hall => SetTable(Hall, Buildings.GetFinished(BuildingType.MainHall).FirstOrDefault()),
        Kitchen => SetTable(Kitchen, Buildings.GetFinished(BuildingType.Kitchen).FirstOrDefault()),
        _ => room,
    };

    /// <summary>With a bowl for everybody who lives there.</summary>
    static string SetTable(string room, BuildingData? building) =>
        $"{room}{(building is null ? "" : StateOf(building))}-{People.GetPlayerChrIDList().Count}";

    static string StateOf(BuildingData building) =>
        building.InfoID == BuildingType.MainHall && Research.IsCompleted(IDs.FullTable) ? Full
        : HasLongTable(building) ? Long
        : HasGrown(building) ? Grown
        : "";

    /// <summary>Eight schools have eaten in the hall, and nobody has taken the table apart again.</summary>
    static bool HasLongTable(BuildingData building) => building.InfoID == BuildingType.MainHall && IsEnlarged(building);

    /// <summary>A story that happens before the hall, or null where that looks as ever.</summary>
    public static string? SeeLongTable(string scene) =>
        Buildings.GetFinished(BuildingType.MainHall) is [var hall, ..] && HasLongTable(hall) ? scene + Long : null;

    /// <summary>One sees from the inside what the years have brought: a dry roof, a third wok, straight posts.</summary>
    static bool HasGrown(BuildingData building) => building.InfoID switch
    {
        BuildingType.MainHall => Research.HasFoundOut,
        BuildingType.Kitchen => IsEnlarged(building),
        BuildingType.TrainingRoom => Research.IsCompleted(IDs.Posts),
        _ => false,
    };

    /// <summary>Nothing grows there.</summary>
    static bool IsBare(BuildingData building) =>
        building.InfoID == BuildingType.Farm && !Farms.GetFields(building.ID).Exists(static field => field.Crop is { Status: not CropState.WaitSeeding });

    static bool IsEnlarged(BuildingData building) => BuildingModel.GetEntity(building) is EnvironmentEntity { IsOn: true };

    static bool IsInWestYard(BuildingData building) => building.InfoID == BuildingType.House && IsEnlarged(building);
}
