namespace Songfeng.Game.World;

/// <summary>
/// Where somebody goes for what he wants. Of several places each has his own, so that one gets to know where he lives and
/// works. "WalkThere" then takes him to it.
/// </summary>
static class PlaceTasks
{
    public static void Add(BehaviourTasks<MapEntityAI> tasks)
    {
        tasks.Add<RegionAttributes>("FindHere", static (me, what) => Choose(me, me.AIEntity.LocationID, MapModel.Instance.GetMapRegionsByAttribute(me.AIEntity.LocationID, what)));
        tasks.Add<RegionAttributes>("Find", static (me, what) => FindNear(me, place => MapModel.Instance.GetMapRegionsByAttribute(place, what)));
        tasks.Add<ShopType>("FindShop", static (me, what) => FindNear(me, place => MapModel.Instance.GetMapRegionsByShopType(place, what)));
        tasks.Add("StayHere", static me => Choose(me, me.AIEntity.LocationID, [me.AIEntity.RegionID]));
        tasks.Add("IsAtHome", IsAtHome);
    }

    /// <summary>Among his own people, where nothing costs him anything.</summary>
    public static bool IsAtHome(MapEntityAI me) =>
        AllianceModel.Instance.GetAllianceInfo(me.AIChr.Alliance)?.FamilyMapID is { Length: > 0 } seat && seat == me.AIEntity.LocationID;

    /// <summary>In this place, else in the city that people here call theirs.</summary>
    static bool FindNear(MapEntityAI me, Func<string, List<string>?> regionsOf)
    {
        string here = me.AIEntity.LocationID;
        return Choose(me, here, regionsOf(here)) || MapModel.Instance.GetMapInfo(here)?.NearestCity is { Length: > 0 } city && Choose(me, city, regionsOf(city));
    }

    static bool Choose(MapEntityAI me, string mapID, List<string>? regions)
    {
        if (regions is not { Count: > 0 })
            return false;
        (me.TargetMapID, me.TargetRegionID) = (mapID, regions[me.AIChr.ID % regions.Count]);
        return true;
    }
}
