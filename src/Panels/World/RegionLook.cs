namespace Songfeng.Panels;

/// <summary>How regions look. The first word of a region's id names its picture; at home it's what stands there.</summary>
public static partial class RegionLook
{
    /// <summary>Of a <see cref="GetRow"/>, at each side.</summary>
    const int BesideInRow = 2;

    const string Inside = "street", Desert = "desert", OwnGround = "scene_", Indoors = OwnGround + "room-";
    const string InCave = "battle_bg_cave", OnBoards = "battle_bg_reef", Dark = "_dark", Blossom = "_blossom-", Dusk = "_dusk";

    /// <summary>Between the name of a picture and the place where it is.</summary>
    public const char At = '@';

    /// <summary>In the night of the great water it pours, whatever the weather is elsewhere.</summary>
    const string GreatWater = OwnGround + "dashui";

    static bool IsIndoors(RegionInfo? region) => region?.BattleBG.StartsWith(Indoors, StringComparison.Ordinal) == true;

    /// <summary>Hidden places look like no other, and never change.</summary>
    public static bool HasOwnGround(RegionInfo? region) => region?.BattleBG.StartsWith(OwnGround, StringComparison.Ordinal) == true;

    /// <summary>It reaches to where people stand.</summary>
    public static bool IsAtWater(RegionInfo region) => region.ID.Split('-')[0] is "ferry" or "ship";

    /// <summary>A small painting of what a town or an estate is known for.</summary>
    public static string GetPlace(MapInfo place) => BuiltAt(place.ID, "place_" + (place.Picture ?? place.MapCenterID.Split('-')[0]));

    /// <summary>What has a look of its own by its name, or that of its kind.</summary>
    /// <param name="family">"place" for a small painting on a map.</param>
    /// <param name="isAsEver">Whatever fire has done there.</param>
    public static string GetPicture(string family, string mapID, string regionID, bool isAsEver = false)
    {
        var region = Map.GetRegionInfo(mapID, regionID);
        string kind = family + "_" + regionID.Split('-') switch
        {
            // Rooms that the party has for a night: one at an inn, or its own tent.
            ["d", _, _] => "inn",
            ["d", _] => "tent",
            _ when !isAsEver && Map.StateOf(mapID, regionID) == PlaceState.BurntDown => "ashes",
            _ when !isAsEver && Map.StateOf(mapID, regionID) == PlaceState.Rebuilding => "construction",
            _ when HasOwnGround(region) && !IsIndoors(region) => mapID,
            _ when !char.IsAsciiDigit(regionID[0]) => regionID.Split('-')[0],
            _ => mapID == Map.GameData.HomeMapID ? HomeSite.KindAt(regionID) : mapID,
        };
        string named = $"{kind}-{Map.GetMapInfo(mapID)?.GetRegionName(regionID)}";
        return BuiltAt(mapID, IfPainted(named) ?? IfPainted(kind) ?? family + "_unknown");
    }

    /// <summary>The same as people build in that place, if they have a manner of their own. Weather and hour come behind it.</summary>
    /// <param name="season">Of pictures that have one in their names.</param>
    public static string BuiltAt(string mapID, string picture, string season = "") =>
        IfPainted($"{picture}{At}{mapID}{(mapID == Map.GameData.HomeMapID ? HomeSite.Step : "")}{season}") ?? picture + season;

    /// <summary>Null if there is no such picture.</summary>
    public static string? IfPainted(string picture) => Pictures.FindIfAny(picture) is null ? null : picture;

    /// <summary>A region on the map of its place, in this weather and at this hour.</summary>
    public static string GetSite(string mapID, string regionID) => Inhabited(mapID, regionID,
        Outdoors(GetPicture("place", mapID, regionID), Map.GetRegionInfo(mapID, regionID)) + LightIn(Map.GetRegionInfo(mapID, regionID)));

    /// <summary>A house of the school has dark windows where nobody lives or is. At the gate a lamp burns for whoever comes home late.</summary>
    static string Inhabited(string mapID, string regionID, string picture) =>
        picture.EndsWith(Night, StringComparison.Ordinal)
        && Buildings.GetBuildingByRegionID(mapID, regionID) is { } house
        && house.InfoID switch
        {
            BuildingType.House => Houses.GetOwner(house.ID) is null,
            BuildingType.Gate => false,
            _ => !IsAnybodyAt(mapID, regionID),
        }
        && InTheDark(picture) is { } dark ? dark : picture;

    static bool IsAnybodyAt(string mapID, string regionID) => Map.GetRegionInfo(mapID, regionID)?.GetEntities()
        .Any(static entity => entity is CharacterEntity { State: EntityState.Normal }) == true;

    /// <summary>Where people come to the school and leave it.</summary>
    public static RegionInfo Gate => Map.GetRegionInfo(Map.GameData.HomeMapID, Buildings.GateRegionID)!;

    /// <summary>The land of the school, wherever the party is.</summary>
    public static string HomeLand => GetGround(Map.GameData.HomeMapID, Gate);

    /// <summary>The gate as it has become.</summary>
    /// <param name="light">Without any, that of the hour.</param>
    public static string GetGate(string? light = null) => GetFront(Map.GameData.HomeMapID, Gate.ID, light);

    /// <summary>What stands before whoever is there. Where one stands on it, on a wall or a boat, the land shows all there is.</summary>
    /// <param name="light">Without any, that of the hour.</param>
    /// <param name="isAsEver">Whatever the school has bought there since, and whatever has burnt.</param>
    public static string GetFront(string mapID, string regionID, string? light = null, bool isAsEver = false) =>
        FindLand(LandOn(mapID, regionID)) is null ? GetFacade(mapID, regionID, light, isAsEver) : "";

    /// <summary>
    /// What one sees who comes there, with its name on it if there is room. Nothing stands before those who feast, or are inside.
    /// </summary>
    /// <param name="light">Without any, that of the hour.</param>
    /// <param name="isAsEver">Whatever the school has bought there since, and whatever has burnt.</param>
    public static string GetFacade(string mapID, string regionID, string? light = null, bool isAsEver = false)
    {
        if (GetFeast(mapID, regionID) is not null || IsInTower(mapID)
            || IsIndoors(Map.GetRegionInfo(mapID, regionID)))
            return "";
        if (!isAsEver
            && Map.StateOf(mapID, regionID) is PlaceState.Whole or PlaceState.Ablaze or PlaceState.Sooty
            && Buildings.GetBuildingByRegionID(mapID, regionID) is { } house
            && Buildings.GetModel(house.InfoID) is ITownHouse)
            return Inhabited(mapID, regionID, TownSign.GetFront(house) + (light ?? Light));
        var region = Map.GetRegionInfo(mapID, regionID);
        string front = GetPicture("front", mapID, regionID, isAsEver);
        string? cover = HomeSite.CoverAt(mapID, regionID) ?? (!isAsEver && Map.StateOf(mapID, regionID) == PlaceState.Sooty ? "_sooty" : null);
        front = cover is null ? Outdoors(front, region) : front + cover;
        return Inhabited(mapID, regionID, front + (light ?? LightIn(region)));
    }

    /// <summary>What one sees of the next region from here: nothing of another place, of what nobody has been to, or from below the land.</summary>
    public static string GetNeighbor(string mapID, RegionInfo region, ExitInfo exit) =>
        exit.LocationID == mapID && !LiesBelow(region) && FindLand(LandOn(mapID, region.ID)) is null && GetFeast(mapID, region.ID) is null
            && Map.IsRegionExplored(mapID, exit.RegionID)
            && Map.GetRegionInfo(mapID, exit.RegionID) is { IsShownOnMap: true } next && !LiesBelow(next)
            && GetFacade(mapID, next.ID) is { Length: > 0 } front ? "far_" + front : "";

    /// <summary>
    /// What stands there side by side: the place itself in the middle, beside it what lies to the west and to the east, and at the
    /// edge of a place whatever else belongs to it.
    /// </summary>
    /// <param name="light">Without any, that of the hour.</param>
    public static IReadOnlyList<string> GetRow(string mapID, string regionID, string? light = null)
    {
        if (Map.GetRegionInfo(mapID, regionID) is not { } middle || LiesBelow(middle) || middle.BattleBG.StartsWith(OnBoards, StringComparison.Ordinal))
            return [];
        List<string> west = [], east = [], others = [];
        var known = new List<(RegionInfo Region, float X)> { (middle, 0) };
        for (int i = 0; i < known.Count && west.Count + east.Count < 2 * BesideInRow; i++)
            foreach (var exit in known[i].Region.ExitInfoList.OrderBy(static exit => StepOf(exit) == 0))
                if (exit.LocationID == mapID
                    && exit.IsActive(Map.MapFlags)
                    && Map.GetRegionInfo(mapID, exit.RegionID) is { IsShownOnMap: true } next
                    && !LiesBelow(next)
                    && !known.Exists(one => one.Region.ID == next.ID))
                {
                    float x = known[i].X + StepOf(exit);
                    known.Add((next, x));
                    var side = x < 0 || x == 0 && west.Count <= east.Count ? west : east;
                    (side.Count < BesideInRow ? side : others).Add(next.ID);
                }
        foreach (string other in others)
            if ((west.Count < BesideInRow ? west : east) is { Count: < BesideInRow } side)
                side.Add(other);
        return [.. SeenFrom(west).Reverse(), GetFacade(mapID, regionID, light), .. SeenFrom(east)];

        static float StepOf(ExitInfo exit) => Map.GameData.DirectionArray[exit.Direction].X;

        IEnumerable<string> SeenFrom(List<string> side) =>
            Enumerable.Range(0, BesideInRow).Select(i => i < side.Count ? GetFacade(mapID, side[i], light) : "");
    }
}
