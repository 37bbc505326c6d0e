namespace Songfeng.Game.World;

/// <summary>One move of a route: through which exit, and where it leads.</summary>
public readonly record struct NavigationStep(string MapID, string RegionID, int Direction);

/// <summary>How to get somewhere, within a location and from one to another.</summary>
partial class MapModel
{
    /// <summary>A way that somebody knows may be so much longer.</summary>
    const int Unseen = 100;

    readonly List<(RegionInfo Region, int From, int Direction, int Cost)> cells = [];

    /// <summary>By cost, and what costs the same in the order in which it was reached.</summary>
    readonly PriorityQueue<int, long> open = new();

    /// <summary>Each search has its number, which stays in the regions that it has reached.</summary>
    static int search;

    /// <summary>The party walks there already: whoever sends it there once more stops it.</summary>
    public bool IsHeadingFor(string mapID, string regionID) => Now.Goal == (mapID, regionID);

    /// <summary>The party only walks through here on its way elsewhere.</summary>
    public bool IsPassingThrough => Now.Goal is { } to && to.MapID != CurMapID;

    /// <summary>
    /// The party walks all the way by itself, also past whom it has beaten or paid, and waits while the time stands.
    /// Asked for the same once more, it stops.
    /// </summary>
    /// <param name="sought">Somebody whom it follows if he isn't there any more.</param>
    public void StartNavigation(string mapID, string regionID, string sought = "")
    {
        bool isSame = IsHeadingFor(mapID, regionID);
        StopNavigation();
        if (isSame)
            return;
        Now.Goal = (mapID, regionID);
        Now.Sought = sought;
    }

    /// <summary>To every other region here, if need be over the next location, and to every location to which a road leads.</summary>
    public bool CanWalkTo(string mapID, string regionID)
    {
        if (mapID == CurMapID)
            return regionID != CurRegionID && (AreJoined(CurMapID, CurRegionID, regionID) || FindWayRound(regionID) is not null);
        using var path = ListPool<string>.Lend();
        GetMapPath(CurMapID, mapID, path);
        return path.Count > 1;
    }

    /// <summary>Nobody gets there from where one arrives in that location: one has to fall, or to come from elsewhere.</summary>
    public bool IsApart(string mapID, string regionID) => GetMapInfo(mapID) is { } place && !AreJoined(mapID, place.StartRegionID, regionID);

    bool AreJoined(string mapID, string from, string to)
    {
        var steps = new List<NavigationStep>();
        AStarNavigation(mapID, from, to, steps);
        return from == to || steps.Count > 0;
    }

    /// <summary>Where one leaves this location to come back to the part of it in which the region lies; null if one needn't, or can't.</summary>
    public MapNeighborInfo? FindWayRound(string regionID) => AreJoined(CurMapID, CurRegionID, regionID) ? null
        : GetCurLocation()!.NeighborMap.Values.SelectMany(static links => links).FirstOrDefault(link =>
            AreJoined(CurMapID, CurRegionID, link.RegionID)
            && GetMapInfo(link.TargetMapID)!.NeighborMap.GetValueOrDefault(CurMapID, []).Exists(back => AreJoined(CurMapID, back.TargetRegionID, regionID)));

    public void StopNavigation()
    {
        Now.Route.Clear();
        Now.Goal = null;
        Now.Sought = "";
        Now.NextStep = 0;
        Now.IsHurried = false;
        if (Now.IsPassingHome)
            EndJourney();
    }

    /// <summary>Something is in the way, and the player is told what.</summary>
    void BreakOff(string why)
    {
        if (Now.Goal is null)
            return;
        StopNavigation();
        StopTimeAgain();
        RecordModel.Say(RecordType.Travel, why);
    }

    void WalkOn()
    {
        if (Now.Goal is not { } to || Battle is not null || IsAttacked || OwnSchool.IsBesieged || !Time.Running && !OwnSchool.IsLastNight)
            return;
        if (IsPlayerPosition(to.MapID, to.RegionID))
        {
            if (FindSought() is not { } further)
            {
                StopNavigation();
                return;
            }
            Now.Goal = to = further;
        }
        if (Now.NextStep == Now.Route.Count)
        {
            Now.Route.Clear();
            Now.NextStep = 0;
            PlanLeg(to.MapID, to.RegionID, Now.Route);
        }
        if (Now.NextStep == Now.Route.Count || !Go(Now.Route[Now.NextStep++].Direction, manual: false))
            BreakOff("Walk.Closed");
    }

    /// <summary>Who was to be found here, and has gone a few streets on; who has left town is no longer followed.</summary>
    (string MapID, string RegionID)? FindSought()
    {
        if (Entities.GetEntityData(Now.Sought) is not { State: EntityState.Normal, IsBesideParty: false } who)
            return null;
        if (who.LocationID == CurMapID)
            return (who.LocationID, who.RegionID);
        if (GetMapInfo(who.LocationID) is { } town)
            RecordModel.Say(RecordType.Travel, "Walk.HasLeft", who.GetName(), town.GetName());
        return null;
    }

    /// <summary>As far as the next location on the way. Where there is no other way it leads to a closed door, which tells why it is.</summary>
    void PlanLeg(string mapID, string regionID, List<NavigationStep> steps)
    {
        PlanLeg(mapID, regionID, steps, People.GetLeader());
        if (steps.Count == 0)
            PlanLeg(mapID, regionID, steps, null);
    }

    void PlanLeg(string mapID, string regionID, List<NavigationStep> steps, Character? walker)
    {
        if (mapID == CurMapID)
        {
            var round = FindWayRound(regionID);
            AStarNavigation(CurMapID, CurRegionID, round?.RegionID ?? regionID, steps, walker);
            if (round is not null)
                steps.Add(new(round.TargetMapID, round.TargetRegionID, round.Direction));
            return;
        }
        if (DungeonDoor is { } door)
        {
            AStarNavigation(CurMapID, CurRegionID, GetCurLocation()!.StartRegionID, steps, walker);
            steps.Add(new(door.LocationID, door.RegionID, door.Direction));
            return;
        }
        using var path = ListPool<string>.Lend();
        GetMapPath(CurMapID, mapID, path);
        if (path.Count > 1)
            // The way that comes out where the party wants to go, if there is one; else the first that is open.
            foreach (var link in GetCurLocation()!.NeighborMap.GetValueOrDefault(path[1], [])
                .OrderBy(link => link.TargetMapID != mapID || link.TargetRegionID != regionID))
            {
                AStarNavigation(CurMapID, CurRegionID, link.RegionID, steps, walker);
                if (steps.Count == 0 && link.RegionID != CurRegionID)
                    continue;
                steps.Add(new(link.TargetMapID, link.TargetRegionID, link.Direction));
                break;
            }
    }

    /// <summary>
    /// Adds the moves that take somebody to a region of any location; none if there is no way. Of several ways into the
    /// next one he takes any.
    /// </summary>
    public void Navigation(MapEntityData who, string mapID, string regionID, List<NavigationStep> results)
    {
        int start = results.Count;
        using var path = ListPool<string>.Lend();
        if (who.LocationID == mapID)
            path.Add(mapID);
        else
            GetMapPath(who.LocationID, mapID, path);
        string at = who.RegionID;
        for (int i = 0; i < path.Count; i++)
        {
            if (i == path.Count - 1 ? GoTo(path[i], regionID) : Cross(path[i], path[i + 1]))
                continue;
            results.RemoveRange(start, results.Count - start);
            break;
        }

        bool GoTo(string map, string region)
        {
            int before = results.Count;
            AStarNavigation(map, at, region, results);
            return results.Count > before || at == region;
        }

        // One border may lie below a cliff.
        bool Cross(string map, string next)
        {
            if (GetMapInfo(map)!.NeighborMap.GetValueOrDefault(next) is not { } borders)
                return false;
            int any = GameRandom.Range(0, borders.Count);
            for (int tried = 0; tried < borders.Count; tried++)
                if (borders[(any + tried) % borders.Count] is var border && GoTo(map, border.RegionID))
                {
                    results.Add(new(border.TargetMapID, border.TargetRegionID, border.Direction));
                    at = border.TargetRegionID;
                    return true;
                }
            return false;
        }
    }

    /// <summary>Adds the moves from one region of a location to another; none if there is no way.</summary>
    /// <param name="walker">He goes round what is closed to him now.</param>
    public void AStarNavigation(string mapID, string startRegionID, string targetRegionID, List<NavigationStep> results, Character? walker = null)
    {
        var regions = RegionsOf(mapID);
        if (startRegionID == targetRegionID || regions.Find(targetRegionID) is not { } target || regions.Find(startRegionID) is not { } from)
            return;
        cells.Clear();
        open.Clear();
        search++;
        Reach(from, -1, -1, 0);
        while (open.TryDequeue(out int at, out _))
        {
            var cell = cells[at];
            if (cell.Region == target)
            {
                int start = results.Count;
                for (; at > 0; at = cells[at].From)
                    results.Insert(start, new(mapID, cells[at].Region.ID, cells[at].Direction));
                return;
            }
            foreach (var exit in cell.Region.ExitInfoList)
                if (exit.LocationID == mapID
                    && !exit.ShowOnly
                    && exit.IsActive(MapFlags)
                    && (walker is null || exit.CanMoveTo(walker, isGoing: false))
                    && regions.Find(exit.RegionID) is { } next
                    && next.Reached != search)
                    Reach(next, at, exit.Direction, Math.Abs(next.CoordX - target.CoordX) + Math.Abs(next.CoordY - target.CoordY)
                        + cell.Cost + (IsRegionExplored(mapID, next) ? 1 : Unseen));
        }

        void Reach(RegionInfo region, int from, int direction, int cost)
        {
            region.Reached = search;
            open.Enqueue(cells.Count, ((long)cost << 32) + cells.Count);
            cells.Add((region, from, direction, cost));
        }
    }

    /// <summary>Every region to which a party can get as the land is now, on foot or by boat.</summary>
    public HashSet<(string MapID, string RegionID)> FindOpenRegions()
    {
        var found = new HashSet<(string, string)>();
        var next = new Queue<(string MapID, string RegionID)>();
        Reach(GameData.HomeEntryMapID, GameData.HomeEntryRegionID);
        while (next.TryDequeue(out var at))
        {
            foreach (var exit in GetRegionInfo(at.MapID, at.RegionID)!.ExitInfoList)
                if (!exit.ShowOnly && exit.IsActive(MapFlags))
                    Reach(exit.LocationID, exit.RegionID);
            if (GameData.FerryInfoMap.GetValueOrDefault(at.MapID)?.GetValueOrDefault(at.RegionID) is { } ferry)
                Reach(ferry.LocationID, ferry.RegionID);
        }
        return found;

        void Reach(string mapID, string regionID)
        {
            if (GetRegionInfo(mapID, regionID) is not null && found.Add((mapID, regionID)))
                next.Enqueue((mapID, regionID));
        }
    }

    /// <summary>One can walk there at any time: not to a reef, nor to what opens only to those who know of it.</summary>
    public bool HasRoad(string? from, string? to) => GameData.MinPathMap.GetValueOrDefault(from ?? "")?.ContainsKey(to ?? "") == true;

    /// <summary>Adds the locations from one to another, with both of them; none if there is no way.</summary>
    public void GetMapPath(string startMapID, string targetMapID, List<string> path)
    {
        int start = path.Count;
        // No table knows where a maze is left.
        if (startMapID == CurMapID && DungeonDoor is { } door)
        {
            GetMapPath(door.LocationID, targetMapID, path);
            if (path.Count > start)
                path.Insert(start, startMapID);
            return;
        }
        if (GameData.MinPathMap.GetValueOrDefault(startMapID) is not { } before || !before.ContainsKey(targetMapID))
            return;
        for (string at = targetMapID; at != startMapID; at = before[at])
            path.Insert(start, at);
        path.Insert(start, startMapID);
    }
}
