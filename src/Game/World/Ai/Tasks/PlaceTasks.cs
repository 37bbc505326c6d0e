namespace Songfeng.Game.World;

/// <summary>
/// Where somebody goes for what he wants. Of several places each has his own, so that one gets to know where he lives and
/// works. "WalkThere" then takes him to it.
/// </summary>
static class PlaceTasks
{
    public static void Add(BehaviourTasks<Mind> tasks)
    {
        tasks.Add<RegionAttributes>("FindHere",
            static (me, what) => Choose(me, me.AIEntity.LocationID, Map.GetMapRegionsByAttribute(me.AIEntity.LocationID, what)));
        tasks.Add<RegionAttributes>("Find", static (me, what) => FindNear(me, what, static (place, what) => Map.GetMapRegionsByAttribute(place, what)));
        tasks.Add<ShopType>("FindShop", static (me, what) => FindNear(me, what, static (place, what) => Map.GetMapRegionsByShopType(place, what)));
        tasks.Add("StayHere", static me => Choose(me, me.AIEntity.LocationID, [me.AIEntity.RegionID]));
        tasks.Add("IsAtHome", IsAtHome);
        tasks.Add("LivesHere", static me => HomeOf(me) == me.AIEntity.LocationID);
        tasks.Add("FindHomeNearby", FindHomeNearby);
        tasks.Add<MapInfoType>("IsIn", static (me, type) => Map.GetMapInfo(me.AIEntity.LocationID)?.MapType == type);
    }

    /// <summary>Among his own people, where nothing costs him anything.</summary>
    public static bool IsAtHome(Mind me) => SeatOf(me.AIChr) == me.AIEntity.LocationID;

    /// <summary>The seat of his people; whoever has none belongs where he came into the world.</summary>
    public static string HomeOf(Mind me) => SeatOf(me.AIChr) ?? me.AIEntity.OriginLocationID;

    static string? SeatOf(Character who) =>
        !who.Betrayed && Alliances.GetAllianceInfo(who.Alliance)?.FamilyMapID is { Length: > 0 } seat ? seat : null;

    /// <summary>He is where people of the land go.</summary>
    public static bool CanBeVisited(CharacterEntity who) =>
        Map.GetRegionInfo(who.LocationID, who.RegionID)?.CheckAttributes(RegionAttributes.ForbidAIChase) == false;

    /// <summary>His own bed, if he lives here or this is the city of those who live around it.</summary>
    static bool FindHomeNearby(Mind me)
    {
        string home = HomeOf(me), here = me.AIEntity.LocationID;
        return Map.GetMapInfo(home) is { } place && (home == here || place.NearestCity == here)
            && (Choose(me, home, Map.GetMapRegionsByAttribute(home, RegionAttributes.CanRest)) || Choose(me, home, [me.AIEntity.OriginRegionID]));
    }

    /// <summary>In this place, else in the city that people here call theirs.</summary>
    static bool FindNear<T>(Mind me, T what, Func<string, T, List<string>?> regionsOf)
    {
        string here = me.AIEntity.LocationID;
        return Choose(me, here, regionsOf(here, what))
            || Map.GetMapInfo(here)?.NearestCity is { Length: > 0 } city && Choose(me, city, regionsOf(city, what));
    }

    static bool Choose(Mind me, string mapID, List<string>? regions)
    {
        if (regions is not { Count: > 0 })
            return false;
        me.TargetRegionID = regions[me.AIChr.ID % regions.Count];
        me.TargetMapID = mapID;
        return true;
    }
}
