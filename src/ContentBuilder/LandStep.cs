using System.Buffers;
using Songfeng.Art;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Works out what the exits of the regions say: where everything lies, and the ways from place to place. Checks that one can
/// get everywhere, and that whoever lives somewhere finds what he needs.
/// </summary>
static class LandStep
{
    const string Table = "Map/MapInfo";

    /// <summary>Everybody needs these, where he lives or in the nearest city.</summary>
    static readonly RegionAttributes[] needs = [RegionAttributes.CanRest, RegionAttributes.CanWork, RegionAttributes.CanHeal];
    static readonly ShopType[] shops = [ShopType.Medicine, ShopType.Food, ShopType.Cloth, ShopType.Smith];

    public static void Run(Build build)
    {
        var places = Map.GetAllMapInfos();
        var land = Map.GameData;
        if (places.Count == 0)
            return;
        CheckExits(build, places);
        CheckStarts(build, places);
        CheckLooks(build, places);
        CheckRests(build, places);
        var keepers = FindShops();
        foreach (var place in places.Values)
        {
            foreach (var (id, region) in place.RegionDataDict)
                if (region.RegionShopType == ShopType.None)
                    region.RegionShopType = keepers.GetValueOrDefault((place.ID, id), ShopType.None);
            foreach (var spot in Lay(place, land).GroupBy(id => (place.RegionDataDict[id].CoordX, place.RegionDataDict[id].CoordY)))
                foreach (string hidden in spot.Skip(1))
                    build.AddProblem(Table, $"{place.ID}.RegionDataDict.{hidden}",
                        $"it would lie where '{spot.First()}' lies: the exit to it has to point elsewhere");
            Index(place);
            // In a maze many rooms are called the same.
            foreach (var alike in place.RegionDataDict.Keys.GroupBy(id => place.Words[id]?.GetText("Name")))
                if (alike.Key is { Length: > 0 } name && alike.ToArray() is [var first, var second]
                    && !build.IsMeant(Table, $"{place.ID}.Texts.{second}", name))
                    build.AddProblem(Table, $"{place.ID}.Texts.{second}", $"it is called {name}, as '{first}' is", canWait: true);
        }
        land.MinPathMap = places.Keys.ToDictionary(start => start, start => FindPaths(start, places));
        CheckWays(build, places, land);
        CheckReturns(build, places);
        CheckRides(build, places, land);
        CheckNeeds(build, places);
        CheckOwned(build, places);
        CheckWanted(build, places);
        Pack(build, Table, new BuildPackData<MapInfo> { DataMap = places, TextMap = places.ToDictionary(place => place.Key, place => place.Value.Words) });
        Pack(build, "Map", land);
    }

    static void Pack<T>(Build build, string stem, T table)
    {
        // Without what the running game has added to it.
        var text = new ArrayBufferWriter<byte>();
        Json.Write(text, table);
        build.PackTable(stem, Json.Read<T>(text.WrittenSpan)!);
    }

    static RegionInfo? Find(OrderedDictionary<string, MapInfo> places, string map, string region) =>
        places.GetValueOrDefault(map)?.RegionDataDict.GetValueOrDefault(region);

    /// <summary>An exit of which half is missing is told, and then it is none: all that follows goes through them.</summary>
    static void CheckExits(Build build, OrderedDictionary<string, MapInfo> places)
    {
        foreach (var place in places.Values)
            foreach (var (id, region) in place.RegionDataDict)
                for (int i = region.ExitInfoList.Count - 1; i >= 0; i--)
                    if (region.ExitInfoList[i] is { LocationID: null or "" } or { RegionID: null or "" })
                    {
                        build.AddProblem(Table, $"{place.ID}.RegionDataDict.{id}.ExitInfoList[{i}]", "it leads nowhere: it wants a LocationID and a RegionID");
                        region.ExitInfoList.RemoveAt(i);
                    }
    }

    static void CheckStarts(Build build, OrderedDictionary<string, MapInfo> places)
    {
        foreach (var place in places.Values)
            foreach (string region in (string[])[place.StartRegionID, place.MapCenterID])
                if (!place.RegionDataDict.ContainsKey(region))
                    build.AddProblem(Table, place.ID, Spelling.Correct("region", region, place.RegionDataDict.Keys));
    }

    /// <summary>The first word of a region's id names its picture. Numbers, and what has a ground of its own, look otherwise.</summary>
    static void CheckLooks(Build build, OrderedDictionary<string, MapInfo> places)
    {
        const string family = "place_";
        var pictures = Painter.Names.Where(static name => name.StartsWith(family, StringComparison.Ordinal)).Select(static name => name[family.Length..])
            .Where(static word => !word.Contains('_')).ToHashSet();
        foreach (var place in places.Values)
            foreach (var (id, region) in place.RegionDataDict)
                if (region.IsShownOnMap
                    && id.Split('-')[0] is var word
                    && !pictures.Contains(word)
                    && !char.IsAsciiDigit(id[0])
                    && !region.BattleBG.StartsWith("scene_", StringComparison.Ordinal))
                    build.AddProblem(Table, $"{place.ID}.RegionDataDict.{id}",
                        $"the first word of its id names its picture, and {Spelling.Correct("picture", word, pictures)}. "
                            + $"There are {string.Join(", ", pictures.Order(StringComparer.Ordinal))}");
    }

    /// <summary>Whoever rests before a house is seen there, with his shoes on: what he reads of it is the place's own.</summary>
    static void CheckRests(Build build, OrderedDictionary<string, MapInfo> places)
    {
        foreach (var place in places.Values)
            foreach (var (id, region) in place.RegionDataDict)
                if (region.IsShownOnMap && region.CheckAttributes(RegionAttributes.RestRoom) && place.Words[id]?.GetText("Rest") is not { Length: > 0 })
                    build.AddProblem(Table, $"{place.ID}.Texts.{id}", "one rests there in the open, and there is no \"Rest\" that says so", canWait: true);
    }

    /// <summary>What the school can buy lies somewhere, opens something, and is for sale in a town.</summary>
    static void CheckOwned(Build build, OrderedDictionary<string, MapInfo> places)
    {
        const string table = "Estate";
        var owned = Estates.GameData;
        foreach (var (id, region) in owned.RegionInfoMap)
        {
            if (region.MineAreaID is { } mine && !Mines.GameData.AreaInfoMap.ContainsKey(mine))
                build.AddProblem(table, id, $"there is no mine '{mine}'");
            if (region.Type == EstateType.Stable && !Stables.GameData.AreaInfoMap.ContainsKey(region.StableAreaID ?? ""))
                build.AddProblem(table, $"RegionInfoMap.{id}",
                    $"nobody can ride there: its StableAreaID '{region.StableAreaID}' wants a row in the AreaInfoMap of Stable.json");
            if (!owned.InitRegionList.Contains(id) && !owned.ShopRegionListMap.Values.Any(list => list.Contains(id)))
                build.AddProblem(table, id, "nobody sells it");
        }
        foreach (var (town, list) in owned.ShopRegionListMap)
            if (!places.ContainsKey(town) || list.Exists(id => !owned.RegionInfoMap.ContainsKey(id)))
                build.AddProblem(table, $"ShopRegionListMap.{town}", "this town or something for sale there doesn't exist");
    }

    /// <summary>Whoever is wanted or robs people stands where one may fight him.</summary>
    static void CheckWanted(Build build, OrderedDictionary<string, MapInfo> places)
    {
        foreach (var wanted in Bounties.Infos.Values)
            Check("Bounty/BountyInfo", wanted.ID, wanted.Positions);
        foreach (var robbers in Bounties.GameData.RovingBanditDistributionInfos)
            Check("Bounty", $"RovingBanditDistributionInfos.{robbers.LocationID}", robbers.Positions);

        void Check(string table, string where, List<string> positions)
        {
            foreach (string position in positions)
                if (RegionKey.Split(position) is var (map, region) && Find(places, map, region)?.CheckAttributes(RegionAttributes.ForbidFight) == true)
                    build.AddProblem(table, $"{where}.Positions", $"nobody may fight in '{position}'");
        }
    }

    /// <summary>Each region lies one step from the one through which it is first reached. Those that can be reached are the answer.</summary>
    static IEnumerable<string> Lay(MapInfo place, MapGameData land)
    {
        var known = new HashSet<string> { place.MapCenterID };
        var next = new Queue<string>(known);
        while (next.TryDequeue(out string? id))
        {
            if (!place.RegionDataDict.TryGetValue(id, out var region))
                continue;
            foreach (var exit in region.ExitInfoList)
            {
                if ((uint)exit.Direction >= land.DirectionArray.Count)
                    continue;
                var step = land.DirectionArray[exit.Direction];
                int x = region.CoordX + step.X, y = region.CoordY + step.Y;
                place.MinCoordX = Math.Min(place.MinCoordX, x);
                place.MaxCoordX = Math.Max(place.MaxCoordX, x);
                place.MinCoordY = Math.Min(place.MinCoordY, y);
                place.MaxCoordY = Math.Max(place.MaxCoordY, y);
                if (exit.LocationID != place.ID || !place.RegionDataDict.TryGetValue(exit.RegionID, out var target) || !known.Add(exit.RegionID))
                    continue;
                (target.CoordX, target.CoordY) = (x, y);
                next.Enqueue(exit.RegionID);
            }
        }
        return known.Where(place.RegionDataDict.ContainsKey);
    }

    /// <summary>What the first shopkeeper sells who stands in a region.</summary>
    static Dictionary<(string Map, string Region), ShopType> FindShops() => Entities.Places.Values
        .Select(static somebody => (Where: (somebody.LocationID, somebody.RegionID), Shop: Shops.GetShopInfo(somebody.InfoID)?.Type ?? ShopType.None))
        .Where(static keeper => keeper.Shop > ShopType.Custom)
        .DistinctBy(static keeper => keeper.Where)
        .ToDictionary(static keeper => keeper.Where, static keeper => keeper.Shop);

    static void Index(MapInfo place)
    {
        foreach (var (id, region) in place.RegionDataDict)
        {
            foreach (var what in Enum.GetValues<RegionAttributes>())
                if (region.CheckAttributes(what))
                    Add(place.AttributeRegionMap, what);
            if (region.RegionShopType > ShopType.None)
                Add(place.ShopRegionMap, region.RegionShopType);
            // Ways that are only open at times are no ways for a route.
            foreach (var exit in region.ExitInfoList)
                if (exit.LocationID != place.ID && exit is { ShowOnly: false, ShowFlag: null or "", HiddenFlag: null or "", TriggerID: null or "" })
                {
                    if (!place.NeighborMap.TryGetValue(exit.LocationID, out var links))
                        place.NeighborMap.Add(exit.LocationID, links = []);
                    links.Add(new(id, exit.LocationID, exit.RegionID, exit.Direction));
                }

            void Add<T>(Dictionary<T, List<string>> lists, T key) where T : notnull
            {
                if (!lists.TryGetValue(key, out var list))
                    lists.Add(key, list = []);
                list.Add(id);
            }
        }
    }

    /// <summary>By target, the place before it on the shortest way.</summary>
    static Dictionary<string, string> FindPaths(string start, OrderedDictionary<string, MapInfo> places)
    {
        var before = new Dictionary<string, string> { [start] = start };
        var next = new Queue<string>(before.Keys);
        while (next.TryDequeue(out string? at))
            foreach (string neighbor in places[at].NeighborMap.Keys)
                if (places.ContainsKey(neighbor) && before.TryAdd(neighbor, at))
                    next.Enqueue(neighbor);
        return before;
    }

    /// <summary>From the school on foot, by coach and by boat; a flag opens an exit if any script or research sets it.</summary>
    static void CheckWays(Build build, OrderedDictionary<string, MapInfo> places, MapGameData land)
    {
        var known = new HashSet<(string, string)> { (land.HomeMapID, land.HomeExitRegionID) };
        var next = new Queue<(string Map, string Region)>(known);
        while (next.TryDequeue(out var at))
        {
            foreach (var exit in Find(places, at.Map, at.Region)?.ExitInfoList ?? [])
                if (!exit.ShowOnly
                    && (string.IsNullOrEmpty(exit.ShowFlag)
                        || build.Found.Made("MapFlag").Contains(exit.ShowFlag)
                        || land.HomeRegionAmountTechMap.ContainsKey(exit.ShowFlag)))
                    Reach(exit.LocationID, exit.RegionID);
            if (land.FerryInfoMap.GetValueOrDefault(at.Map)?.GetValueOrDefault(at.Region) is { } ferry)
                Reach(ferry.LocationID, ferry.RegionID);
            foreach (string target in land.StableInfoMap.GetValueOrDefault(at.Map) is { } coach && coach.Region == at.Region
                ? coach.CostMap.Keys
                : Enumerable.Empty<string>())
                if (land.StableInfoMap.GetValueOrDefault(target) is { } stop)
                    Reach(stop.Location, stop.Region);
        }
        // A place that is on no map and that no way leads to is a stage for stories.
        foreach (var place in places.Values.Where(place => place.IsShow || known.Any(region => region.Item1 == place.ID)))
            foreach (var (id, region) in place.RegionDataDict)
                if (region.IsShownOnMap && !known.Contains((place.ID, id)))
                    build.AddProblem(Table, $"{place.ID}.RegionDataDict.{id}", "nobody can get there");

        void Reach(string map, string region)
        {
            if (known.Add((map, region)))
                next.Enqueue((map, region));
        }
    }

    /// <summary>Whoever walks somewhere on the map finds the way back, and on the side from which he has come.</summary>
    static void CheckReturns(Build build, OrderedDictionary<string, MapInfo> places)
    {
        foreach (var place in places.Values.Where(static place => place.IsShow))
            foreach (var (id, region) in place.RegionDataDict)
                foreach (var exit in region.ExitInfoList)
                    if (exit.Direction is >= 0 and <= 7
                        && Find(places, exit.LocationID, exit.RegionID) is { } other
                        && !other.ExitInfoList.Exists(back => back.LocationID == place.ID && back.RegionID == id && back.Direction == 7 - exit.Direction))
                        build.AddProblem(Table, $"{exit.LocationID}.RegionDataDict.{exit.RegionID}",
                            $"there is no way back to '{place.ID}/{id}': it wants an exit there with \"Direction\": {7 - exit.Direction}");
    }

    /// <summary>Coaches and boats are kept by the place from which they leave.</summary>
    static void CheckRides(Build build, OrderedDictionary<string, MapInfo> places, MapGameData land)
    {
        foreach (var (place, coach) in land.StableInfoMap)
        {
            if (coach.Location != place)
                build.AddProblem("Map", $"{nameof(land.StableInfoMap)}.{place}", $"the coach of '{place}' can't stand in '{coach.Location}'");
            foreach (string target in coach.CostMap.Keys)
                if (!land.StableInfoMap.ContainsKey(target))
                    build.AddProblem("Map", $"{nameof(land.StableInfoMap)}.{place}.{nameof(coach.CostMap)}.{target}", $"no coach stops in '{target}'");
        }
        foreach (var (place, boats) in land.FerryInfoMap)
            foreach (string region in boats.Keys)
                if (Find(places, place, region) is null)
                    build.AddProblem("Map", $"{nameof(land.FerryInfoMap)}.{place}.{region}", $"a boat can't leave from '{place}/{region}', which there isn't");
    }

    static void CheckNeeds(Build build, OrderedDictionary<string, MapInfo> places)
    {
        foreach (var place in places.Values.Where(place => place.IsShow))
        {
            var city = places.GetValueOrDefault(place.NearestCity ?? "") ?? place;
            foreach (var need in needs)
                if (!place.AttributeRegionMap.ContainsKey(need) && !city.AttributeRegionMap.ContainsKey(need))
                    build.AddProblem(Table, place.ID, $"neither here nor in {city.ID} is a region with {need}");
            foreach (var shop in shops)
                if (!place.ShopRegionMap.ContainsKey(shop) && !city.ShopRegionMap.ContainsKey(shop))
                    build.AddProblem(Table, place.ID, $"neither here nor in {city.ID} is a shop of type {shop}");
        }
    }
}
