namespace Songfeng.Panels;

/// <summary>What one sees on a site at home.</summary>
public static class HomeSite
{
    /// <summary>Its building, the scaffolding, what lies in the way or the free site: the second word of a picture's name, as in "front_house".</summary>
    public static string KindAt(string regionID)
    {
        string home = MapModel.Instance.GameData.HomeMapID;
        return BuildingModel.Instance.GetBuildingByRegionID(home, regionID) is { } building ? building.IsFinished ? building.Info.EnvObjID["building-".Length..] : "construction"
            : ObstacleModel.Instance.GetObstacleByRegionID(home, regionID) is { } obstacle ? MapEntityModel.Instance.GetEntityData(obstacle.EntityID)!.InfoID["obstacle-".Length..]
            : "site";
    }
}
