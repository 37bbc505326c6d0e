namespace Songfeng.Panels;

/// <summary>The land on which people stand, walk and fight, and what is celebrated there.</summary>
partial class RegionLook
{
    /// <summary>In each room of the tower; they are lit one by one.</summary>
    const int Lamps = 5;

    /// <summary>Where one comes to a floor of it; all other rooms are made of templates.</summary>
    const string Gatehouse = "gate";

    /// <summary>The ground of a fight in a school, ours or another.</summary>
    public const string SchoolYard = "battle_bg_school0";

    static readonly Dictionary<(string Land, string Region), string> arrangements = [];

    /// <summary>The ground by that of fights: a town has streets.</summary>
    static readonly Dictionary<string, string> grounds = new()
    {
        ["town"] = Inside, ["village"] = "village", ["river"] = "river", ["reef"] = "river", ["forest"] = "forest", ["bamboo"] = "forest",
        ["mountain"] = "mountain", ["snow"] = "pass", ["sand"] = Desert, ["cave"] = "cave",
    };

    /// <summary>One can go there; other land is only seen in stories, and often all that counts is far away.</summary>
    public static bool IsWalkedOn(string land) => land == Map.GameData.HomeMapID || grounds.ContainsValue(land);

    /// <summary>Where one fights there.</summary>
    /// <param name="light">Without any, that of the hour.</param>
    /// <param name="mapID">Without any, where the player is.</param>
    public static string GetBattleground(string? name, string? light = null, string? mapID = null)
    {
        if (name?.StartsWith(OwnGround, StringComparison.Ordinal) == true)
            return IfPainted("battle_" + name[OwnGround.Length..]) ?? name;
        bool isAsPainted = Time.Season == Season.Spring || name?.EndsWith(RegionInfo.WhiteGround, StringComparison.Ordinal) == true;
        return BuiltAt(mapID ?? Map.CurMapID, name is { Length: > 0 } ? name : "battle_bg_town0", isAsPainted ? "" : InSeason)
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
        string room = Map.GetRegionInfo(Tower.GameData.MapID, regionID)?.TemplateID?.Split('-')[^1] ?? Gatehouse;
        return NameTower(family, Tower.CurrentStage + 1, Math.Min(Tower.FinishedCountInCurrentStage, Lamps), room);
    }

    /// <summary>Whoever can climb on doesn't wait for the painter.</summary>
    public static void PaintNextFloor()
    {
        if (Tower.IsStageOn && Tower.FinishedCountInCurrentStage >= Lamps && Tower.CurrentStage + 1 < Tower.GameData.TowerStageInfos.Count)
            Pictures.Get(NameTower("scene", Tower.CurrentStage + 2, 0, Gatehouse), Backdrop.Size.X, Backdrop.Size.Y);
    }

    static string NameTower(string family, int floor, int lit, string room) =>
        $"{family}_tower-{floor}-{lit}-{room}-{InSeason[1..]}{Hour}";

    static bool IsInTower(string mapID) => mapID == Tower.GameData.MapID && Tower.IsStageOn;

    /// <summary>People celebrate there now: it looks like nothing else. Some come early.</summary>
    static string? GetFeast(string mapID, string regionID)
    {
        if (Festivals.GetFestivalAt(mapID, regionID) is not { } festival)
            return null;
        string picture = festival.IsItsHour ? GetScene(festival.Story) + "-around" : $"scene_{Quests.GetLook(festival.Story)}_day-around";
        return IfPainted(picture) is null ? null : festival.IsItsHour ? picture : picture + Light;
    }

    /// <summary>Behind the name of a story's picture under a sky from which something falls.</summary>
    public const string Wet = "-wet";

    /// <summary>
    /// The picture of a story, if there is one. At festivals one may see how often the party has been there, elsewhere what a variable
    /// of the story's name says, or what has become of the hall behind it.
    /// </summary>
    public static string? GetScene(string? story)
    {
        string scene = OwnGround + Quests.GetLook(story);
        // The variable of a festival counts the evening that is being told as well.
        int? before = Festivals.IsStory(story ?? "") ? Festivals.GetYearsBefore(story) : Triggers.GetVariable(story)?.IntValue;
        string? found = new[] { HomeSite.SeeFromHall(scene), $"{scene}_{before}", scene }
            .OfType<string>().Select(IfPainted).FirstOrDefault(static picture => picture is not null);
        return found is null ? null : IfPainted(found + InSeason + (Time.Weather is Weather.Rainy or Weather.Snow ? Wet : "")) ?? found;
    }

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
        return middle is not null && LiesBelow(middle) ? GetGround(place.ID, middle) : BuiltAt(place.ID, OwnGround + land, InSeasonAt(middle)) + Light;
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

    /// <summary>What frames this ground, alone; null where nothing does.</summary>
    public static string? NearOn(string ground) =>
        ground.StartsWith(OwnGround, StringComparison.Ordinal) ? IfPainted("near_" + ground[OwnGround.Length..]) : null;

    /// <summary>The same land where nothing stands before people, if there is such a picture.</summary>
    public static string Clear(string ground)
    {
        if (ground.StartsWith(Indoors, StringComparison.Ordinal) || ground.Split('_') is not [var scene, var land, .. var rest])
            return ground;
        string[] where = land.Split(At);
        where[0] = where[0].TrimEnd([.. "-0123456789"]) + "-clear";
        return IfPainted(string.Join('_', [scene, string.Join(At, where), .. rest])) ?? ground;
    }

    /// <summary>The river at the same hour, for those who stand on a pier or in a boat.</summary>
    public static string OnWater(string ground) => string.Join('_', [OwnGround + "landing", .. ground.Split('_')[2..]]);

    static string LandOf(RegionInfo region) =>
        grounds.GetValueOrDefault(region.BattleBG.Split('_').ElementAtOrDefault(2)?.TrimEnd('0', '1', '2', '3') ?? "", "village");

    /// <summary>That of a region where one stands on what others stand before.</summary>
    static string LandOn(string mapID, string regionID) => $"{regionID}-{mapID}";

    static string? FindLand(string land) => IfPainted(OwnGround + land + InSeason) is null ? null : land;

    /// <summary>In its middle a town has what no other has.</summary>
    static string? FindSquare(string mapID, RegionInfo region) =>
        Map.GetMapInfo(mapID)?.MapCenterID == region.ID ? FindLand($"{LandOf(region)}-{mapID}") : null;

    /// <summary>The land around a region.</summary>
    /// <param name="light">Without any, that of the hour.</param>
    public static string GetGround(string mapID, RegionInfo region, string? light = null)
    {
        if (GetFeast(mapID, region.ID) is { } feast)
            return feast;
        if (IsInTower(mapID))
            return GetTower("scene", region.ID);
        if (HasOwnGround(region))
            return IsIndoors(region) ? BuiltAt(mapID, region.BattleBG, BeforeWindows()) + (light ?? LightIn(region)) : region.BattleBG;
        string land = (LiesBelow(region) ? null : FindLand(LandOn(mapID, region.ID)) ?? FindLand(mapID) ?? FindSquare(mapID, region)) ?? LandOf(region);
        string ground = OwnGround + land + GetArrangement(land, region), season = InSeasonAt(region);
        return (LiesBelow(region) ? ground + season : BuiltAt(mapID, ground, season)) + (light ?? LightIn(region));
    }
}
