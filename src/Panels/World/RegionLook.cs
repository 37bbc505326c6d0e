using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>How regions look. The first word of a region's id names its picture; at home it's what stands there.</summary>
public static class RegionLook
{
    /// <summary>In each room of the tower; they are lit one by one.</summary>
    const int Lamps = 5;

    /// <summary>Of a <see cref="GetRow"/>, at each side.</summary>
    const int BesideInRow = 2;

    const string Inside = "street", Desert = "desert", OwnGround = "scene_", Indoors = OwnGround + "room-";
    const string AllYear = "_winter", InCave = "battle_bg_cave", OnBoards = "battle_bg_reef", Dark = "_dark", Blossom = "_blossom-", Dusk = "_dusk";

    /// <summary>The ground of a fight in a school, ours or another.</summary>
    public const string SchoolYard = "battle_bg_school0";

    static readonly Dictionary<(string Land, string Region), string> arrangements = [];

    /// <summary>What <see cref="Hour"/> is then.</summary>
    public const string Night = "_night";

    /// <summary>The light in a room where it is night outside.</summary>
    public const string Lamplit = "_lamplit";

    /// <summary>What falls on people, by the hour; and below clouds.</summary>
    static readonly SKColor moonlight = new(0xFFB4B4D2), duskLight = new(0xFFF0DCCB), greyLight = new(0xFFE2E4E6);

    /// <summary>The ground by that of fights: a town has streets.</summary>
    static readonly Dictionary<string, string> grounds = new()
    {
        ["town"] = Inside, ["village"] = "village", ["river"] = "river", ["reef"] = "river", ["forest"] = "forest", ["bamboo"] = "forest",
        ["mountain"] = "mountain", ["snow"] = "pass", ["sand"] = Desert, ["cave"] = "cave",
    };

    /// <summary>The ending for pictures in the light of this hour; by day there is none.</summary>
    public static string Hour => Time.PartOfDay switch { PartOfDay.Dawn => "_dawn", PartOfDay.Evening => Dusk, PartOfDay.Night => Night, _ => "" };

    /// <summary>What falls on people in it.</summary>
    public static SKColor Tint => TintOf(LightIn(Map.GetCurRegionInfo()));

    /// <summary>Earth on the ways between houses; snow is trodden into it.</summary>
    public static SKColor Trodden => (Time.Season, Hour) switch
    {
        (Season.Winter, Night) => new(0xB08388A4),
        (_, Night) => new(0xB0676A80),
        (_, Dusk) => new(0xB0D6B592),
        (Season.Winter, _) => new(0xB0B9B2A8),
        _ => new(0xD0E2D2A6),
    };

    public static SKColor TintOf(string light) => light.Split('_') switch
    {
        [.., "night"] => moonlight,
        [.., "dusk" or "lamplit"] => duskLight,
        [_, "rain" or "snowing", ..] => greyLight,
        _ => SKColors.White,
    };

    /// <summary>The ending for pictures in the open, by the hour and by what falls from the sky.</summary>
    public static string Light => Under(Time.Weather) + Hour;

    /// <summary>The ending for pictures of land, by the time of the year.</summary>
    public static string InSeason => $"_{Time.Season.ToString().ToLowerInvariant()}";

    /// <summary>Around the highest places the snow never melts.</summary>
    static bool IsWhiteAllYear(RegionInfo? region) => region?.BattleBG.EndsWith(AllYear, StringComparison.Ordinal) == true;

    static string InSeasonAt(RegionInfo? region) => IsWhiteAllYear(region) ? AllYear : InSeason;

    /// <summary>The ending for rooms, by what one sees through their windows.</summary>
    public static string Outside => InSeason + Light;

    /// <summary>The same for the ground of a story in a room: as it is in spring, unless it says otherwise.</summary>
    /// <param name="sky">Without any, that of now.</param>
    public static string BeforeWindows(Weather? sky = null) => (Time.Season, sky ?? Time.Weather) switch
    {
        (Season.Winter, Weather.Snow) => InSeason + "-snowing",
        (not Season.Winter, Weather.Rainy) => InSeason + "-rain",
        (Season.Summer or Season.Autumn, _) => InSeason,
        _ => SnowOn(),
    };

    /// <summary>Below the land there is lamplight at any hour, and under rock nobody sees the sky.</summary>
    /// <param name="sky">Without any, that of now; so is the hour.</param>
    public static string LightIn(RegionInfo? region, Weather? sky = null, string? hour = null) =>
        IsIndoors(region) ? hour ?? Hour : HasOwnGround(region) ? Dusk : Under(SkyOver(region, sky)) + (hour ?? Hour);

    static string Under(Weather sky) => sky switch { Weather.Rainy => "_rain", Weather.Snow => "_snowing", _ => "" };

    static bool IsIndoors(RegionInfo? region) => region?.BattleBG.StartsWith(Indoors, StringComparison.Ordinal) == true;

    /// <summary>Hidden places look like no other, and never change.</summary>
    static bool HasOwnGround(RegionInfo? region) => region?.BattleBG.StartsWith(OwnGround, StringComparison.Ordinal) == true;

    /// <summary>A small painting of what a town or an estate is known for.</summary>
    public static string GetPlace(MapInfo place) => "place_" + (place.Picture ?? place.MapCenterID.Split('-')[0]);

    /// <summary>What has a look of its own by its name, or that of its kind.</summary>
    /// <param name="family">"place" for a small painting on a map.</param>
    public static string GetPicture(string family, string mapID, string regionID)
    {
        var region = Map.GetRegionInfo(mapID, regionID);
        string kind = family + "_" + regionID.Split('-') switch
        {
            // Rooms that the party has for a night: one at an inn, or its own tent.
            ["d", _, _] => "inn",
            ["d", _] => "tent",
            _ when HasOwnGround(region) && !IsIndoors(region) => mapID,
            _ when !char.IsAsciiDigit(regionID[0]) => regionID.Split('-')[0],
            _ => mapID == Map.GameData.HomeMapID ? HomeSite.KindAt(regionID) : mapID,
        };
        string named = $"{kind}-{Map.GetMapInfo(mapID)?.GetRegionName(regionID)}";
        return IfPainted(named) ?? IfPainted(kind) ?? family + "_unknown";
    }

    /// <summary>Null if there is no such picture.</summary>
    public static string? IfPainted(string picture) => Pictures.Source?.Find(picture) is null ? null : picture;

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

    static bool IsAnybodyAt(string mapID, string regionID) => Map.GetRegionInfo(mapID, regionID)?.EntityIDList
        .Exists(static id => Entities.GetEntityData(id) is CharacterEntity { State: EntityState.Normal }) == true;

    /// <summary>Null where no lamp ever burns.</summary>
    public static string? InTheDark(string picture) => IfPainted(picture[..^Night.Length] + Dark);

    /// <summary>Lanterns stand before it, and they are lit.</summary>
    public static bool HasLamps(string front) => front.EndsWith(Night, StringComparison.Ordinal) && InTheDark(front) is not null;

    /// <summary>Where people come to the school and leave it.</summary>
    public static RegionInfo Gate => Map.GetRegionInfo(Map.GameData.HomeMapID,
        Buildings.GetFinished(BuildingType.Gate) is [{ RegionID: { } gate }, ..] ? gate : Map.GameData.HomeExitRegionID)!;

    /// <summary>The land of the school, wherever the party is.</summary>
    public static string HomeLand => GetGround(Map.GameData.HomeMapID, Gate);

    /// <summary>The gate as it has become.</summary>
    /// <param name="light">Without any, that of the hour.</param>
    public static string GetGate(string? light = null) => GetFront(Map.GameData.HomeMapID, Gate.ID, light);

    /// <summary>What stands before whoever is there. Where one stands on it, on a wall or a boat, the land shows all there is.</summary>
    /// <param name="light">Without any, that of the hour.</param>
    public static string GetFront(string mapID, string regionID, string? light = null) =>
        FindLand(LandOn(mapID, regionID)) is null ? GetFacade(mapID, regionID, light) : "";

    /// <summary>
    /// What one sees who comes there, with its name on it if there is room. Nothing stands before those who feast, or are inside.
    /// </summary>
    /// <param name="light">Without any, that of the hour.</param>
    public static string GetFacade(string mapID, string regionID, string? light = null)
    {
        if (GetFeast(mapID, regionID) is not null || IsInTower(mapID)
            || IsIndoors(Map.GetRegionInfo(mapID, regionID)))
            return "";
        if (Buildings.GetBuildingByRegionID(mapID, regionID) is { } house && Buildings.GetModel(house.InfoID) is ITownHouse)
            return Inhabited(mapID, regionID, TownSign.GetFront(house) + (light ?? Light));
        var region = Map.GetRegionInfo(mapID, regionID);
        string front = GetPicture("front", mapID, regionID);
        front = HomeSite.CoverAt(mapID, regionID) is { } cover ? front + cover : Outdoors(front, region);
        return Inhabited(mapID, regionID, front + (light ?? LightIn(region)));
    }

    /// <summary>What one sees of the next region from here: nothing of another place, of what nobody has been to, or from below the land.</summary>
    public static string GetNeighbor(string mapID, RegionInfo region, ExitInfo exit) =>
        exit.LocationID == mapID && !LiesBelow(region) && FindLand(LandOn(mapID, region.ID)) is null && GetFeast(mapID, region.ID) is null
            && Map.IsRegionExplored(mapID, exit.RegionID)
            && Map.GetRegionInfo(mapID, exit.RegionID) is { IsShownOnMap: true } next && !LiesBelow(next) ? GetFacade(mapID, next.ID) : "";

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

    /// <summary>Where one fights there.</summary>
    /// <param name="light">Without any, that of the hour.</param>
    /// <param name="mapID">Without any, where the player is.</param>
    public static string GetBattleground(string? name, string? light = null, string? mapID = null)
    {
        if (name?.StartsWith(OwnGround, StringComparison.Ordinal) == true)
            return IfPainted("battle_" + name[OwnGround.Length..]) ?? name;
        bool isAsPainted = Time.Season == Season.Spring || name?.EndsWith(AllYear, StringComparison.Ordinal) == true;
        return (name is { Length: > 0 } ? name : "battle_bg_town0")
            + (isAsPainted ? "" : InSeason)
            + (name == SchoolYard ? NameFlags(mapID ?? Map.CurMapID) : "")
            + (light ?? (name?.StartsWith(InCave, StringComparison.Ordinal) == true ? Hour : Light));
    }

    /// <summary>There is room for the first two characters of a school's name.</summary>
    static string NameFlags(string mapID)
    {
        string? school = mapID == Map.GameData.HomeMapID ? OwnSchool.UserData.SchoolName : Map.GetMapInfo(mapID)?.GetName();
        return string.Concat((school ?? "").Where(char.IsLetter).Take(2)) is { Length: > 0 } name ? "-" + name : "";
    }

    /// <summary>A room of the tower, as high as it lies and as bright as it has become; or the floor on which one fights there.</summary>
    public static string GetTower(string family, string regionID)
    {
        string room = regionID == Map.GetMapInfo(Tower.GameData.MapID)!.StartRegionID ? "gate"
            : Map.GetMapData(Tower.GameData.MapID)?.RoomListMap.GetValueOrDefault(TileType.Room2)?.Contains(regionID) == true ? "stair" : "room";
        return NameTower(family, Tower.CurrentStage + 1, Math.Min(Tower.FinishedCountInCurrentStage, Lamps), room);
    }

    /// <summary>Whoever can climb on doesn't wait for the painter.</summary>
    public static void PaintNextFloor()
    {
        if (Tower.IsStageOn && Tower.FinishedCountInCurrentStage >= Lamps && Tower.CurrentStage + 1 < Tower.GameData.WudaoStageInfos.Count)
            Pictures.Get(NameTower("scene", Tower.CurrentStage + 2, 0, "gate"), Backdrop.Size.X, Backdrop.Size.Y);
    }

    static string NameTower(string family, int floor, int lit, string room) =>
        $"{family}_tower-{floor}-{lit}-{room}-{InSeason[1..]}{Hour}";

    static bool IsInTower(string mapID) => mapID == Tower.GameData.MapID && Tower.IsStageOn;

    /// <summary>The party stands under the sky.</summary>
    public static bool IsInTheOpen => !LiesBelow(Map.GetCurRegionInfo());

    /// <summary>What falls on the party where it stands; nothing does under a roof of rock.</summary>
    public static Weather Sky => SkyOver(Map.GetCurRegionInfo());

    public static Weather SkyOver(RegionInfo? region, Weather? sky = null) => LiesBelow(region) ? default : sky ?? Time.Weather;

    static bool LiesBelow(RegionInfo? region) => HasOwnGround(region) || region?.BattleBG.StartsWith(InCave, StringComparison.Ordinal) == true;

    /// <summary>In winter it lies on roofs and trees.</summary>
    /// <param name="region">Without any, under the open sky.</param>
    public static string SnowOn(RegionInfo? region = null) =>
        IsWhiteAllYear(region) || Time.Season == Season.Winter && !LiesBelow(region) ? "_snowed" : "";

    /// <summary>What stands in the open as it is in this season: white, in blossom if anything blossoms there, or with leaves that have turned.</summary>
    /// <param name="region">Without any, under the open sky.</param>
    public static string Outdoors(string picture, RegionInfo? region = null) =>
        SnowOn(region) is { Length: > 0 } snow ? picture + snow
        : IfPainted(picture + Blossom + InSeason[1..]) ?? (Time.Season == Season.Autumn && !LiesBelow(region) ? picture + "_turned" : picture);

    /// <summary>People celebrate there now: it looks like nothing else. Some come early.</summary>
    static string? GetFeast(string mapID, string regionID)
    {
        if (Festivals.GetFestivalAt(mapID, regionID) is not { } festival)
            return null;
        string picture = festival.IsItsHour ? GetScene(festival.Story) + "-around" : $"scene_{festival.Story}_day-around";
        return IfPainted(picture) is null ? null : festival.IsItsHour ? picture : picture + Light;
    }

    /// <summary>
    /// The picture of a story, if there is one. At festivals one may see how often the party has been there, elsewhere what a variable
    /// of the story's name says, or what has become of the hall behind it.
    /// </summary>
    public static string? GetScene(string? story) =>
        new[]
            {
                HomeSite.SeeFromHall("scene_" + story), $"scene_{story}_{Festivals.GetYearsBefore(story)}",
                $"scene_{story}_{Triggers.GetVariable(story)?.IntValue}", "scene_" + story,
            }
            .OfType<string>().Select(IfPainted).FirstOrDefault(static picture => picture is not null);

    /// <summary>Between two places there are no streets: what one sees on the way is the land of one of them.</summary>
    public static string GetRoad((string MapID, string RegionID) from, (string MapID, string RegionID) to) =>
        new[] { from, to }.Select(static end => Map.GetRegionInfo(end.MapID, end.RegionID) is { } region ? GetGround(end.MapID, region) : "")
            .FirstOrDefault(static land => land != "" && !land.StartsWith(OwnGround + Inside, StringComparison.Ordinal))
            ?? $"{OwnGround}village{InSeason}{Light}";

    /// <summary>A place from above, under the houses on its map.</summary>
    /// <param name="isWide">The school has sites up to the edges of its valley.</param>
    public static string GetCountry(MapInfo place, bool isWide)
    {
        var middle = Map.GetRegionInfo(place.ID, place.MapCenterID);
        string land = place.ID == Map.GameData.HomeMapID ? isWide ? "wide-estate" : "estate"
            : middle is not null && LandOf(middle) == Desert ? "sands" : "country";
        return middle is not null && LiesBelow(middle) ? GetGround(place.ID, middle) : $"{OwnGround}{land}{InSeasonAt(middle)}{Light}";
    }

    /// <summary>What stands in its corners differs from region to region: "", "-2" and so on, as many as are painted. It is asked for often.</summary>
    static string GetArrangement(string land, RegionInfo region)
    {
        if (arrangements.TryGetValue((land, region.ID), out string? known) || Pictures.Source is not { } painter)
            return known ?? "";
        int count = 1;
        while (painter.Find($"{OwnGround}{land}-{count + 1}{InSeason}") is not null)
            count++;
        int drawn = region.ID.Sum(static letter => letter) % count;
        return arrangements[(land, region.ID)] = drawn == 0 ? "" : $"-{drawn + 1}";
    }

    /// <summary>The same land where nothing stands before people, if there is such a picture.</summary>
    public static string Clear(string ground) => ground.Split('_') is [var scene, var land, .. var rest]
        ? IfPainted(string.Join('_', [scene, land.TrimEnd('-', '2', '3') + "-clear", .. rest])) ?? ground
        : ground;

    static string LandOf(RegionInfo region) =>
        grounds.GetValueOrDefault(region.BattleBG.Split('_').ElementAtOrDefault(2)?.TrimEnd('0', '1', '2', '3') ?? "", "village");

    /// <summary>That of a region where one stands on what others stand before.</summary>
    static string LandOn(string mapID, string regionID) => $"{regionID}-{mapID}";

    static string? FindLand(string land) => IfPainted(OwnGround + land + InSeason) is null ? null : land;

    /// <summary>The land around a region.</summary>
    /// <param name="light">Without any, that of the hour.</param>
    public static string GetGround(string mapID, RegionInfo region, string? light = null)
    {
        if (GetFeast(mapID, region.ID) is { } feast)
            return feast;
        if (IsInTower(mapID))
            return GetTower("scene", region.ID);
        if (HasOwnGround(region))
            return region.BattleBG + (IsIndoors(region) ? light ?? LightIn(region) : "");
        string land = (LiesBelow(region) ? null : FindLand(LandOn(mapID, region.ID)) ?? FindLand(mapID)) ?? LandOf(region);
        return OwnGround + land + GetArrangement(land, region) + InSeasonAt(region) + (light ?? LightIn(region));
    }
}
