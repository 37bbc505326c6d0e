namespace Songfeng.Panels;

/// <summary>What one sees on a site at home.</summary>
public static class HomeSite
{
    /// <summary>How members have built, one after the other.</summary>
    static readonly string[] houses = ["house", "reedhouse", "loft", "walledhouse"];

    public const string UsualHall = "hall";
    const string Grown = "_grown";

    /// <summary>Its building, the scaffolding, what lies in the way or the free site: the second word of a picture's name, as in "front_house".</summary>
    public static string KindAt(string regionID)
    {
        string home = Map.GameData.HomeMapID;
        return Buildings.GetBuildingByRegionID(home, regionID) is { } building
            ? !building.IsFinished ? "construction" : IsInWestYard(building) ? "westyard"
                : building.InfoID == BuildingType.TrainingRoom && HasGrown(building) && !IsEnlarged(building) ? "postyard"
                : building.InfoID == BuildingType.House ? houses[building.ID % houses.Length]
                : building.Info.EnvObjID["building-".Length..]
            : Obstacles.GetObstacleByRegionID(home, regionID) is { } obstacle ? Entities.GetEntityData(obstacle.EntityID)!.InfoID["obstacle-".Length..]
            : "site";
    }

    /// <summary>A building from the inside, as it has become.</summary>
    public static string GetRoom(BuildingData building) => building.Info.GetPicture("room") + (HasGrown(building) ? Grown : "");

    /// <summary>Where the school meets, as it has become: the second word of a picture's name.</summary>
    public static string Hall => Research.HasFoundOut ? UsualHall + Grown : UsualHall;

    /// <summary>One sees from the inside what the years have brought: a dry roof, a third wok, straight posts.</summary>
    static bool HasGrown(BuildingData building) => building.InfoID switch
    {
        BuildingType.MainHall => Research.HasFoundOut,
        BuildingType.Kitchen => IsEnlarged(building),
        BuildingType.TrainingRoom => Research.IsCompleted(IDs.Posts),
        _ => false,
    };

    static bool IsEnlarged(BuildingData building) => BuildingModel.GetEntity(building) is EnvironmentEntity { IsOn: true };

    static bool IsInWestYard(BuildingData building) => building.InfoID == BuildingType.House && IsEnlarged(building);
}
