namespace Songfeng.Panels;

/// <summary>What one sees on a site at home.</summary>
public static class HomeSite
{
    /// <summary>How members have built, one after the other.</summary>
    static readonly string[] houses = ["house", "reedhouse", "loft", "walledhouse"];

    /// <summary>Its building, the scaffolding, what lies in the way or the free site: the second word of a picture's name, as in "front_house".</summary>
    public static string KindAt(string regionID)
    {
        string home = Map.GameData.HomeMapID;
        return Buildings.GetBuildingByRegionID(home, regionID) is { } building
            ? !building.IsFinished ? "construction" : IsInWestYard(building) ? "westyard"
                : building.InfoID == BuildingType.House ? houses[building.ID % houses.Length]
                : building.Info.EnvObjID["building-".Length..]
            : Obstacles.GetObstacleByRegionID(home, regionID) is { } obstacle ? Entities.GetEntityData(obstacle.EntityID)!.InfoID["obstacle-".Length..]
            : "site";
    }

    static bool IsInWestYard(BuildingData building) =>
        building.InfoID == BuildingType.House && BuildingModel.GetEntity(building) is EnvironmentEntity { IsOn: true };
}
