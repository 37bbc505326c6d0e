namespace Songfeng.Game.World;

/// <summary>One move of a route: through which exit, and where it leads.</summary>
public readonly record struct NavigationStep(string MapID, string RegionID, int Direction);

/// <summary>How to get somewhere, within a location and from one to another.</summary>
partial class MapModel
{
    readonly List<(string RegionID, int From, int Direction, int Cost)> cells = [];
    readonly PriorityQueue<int, (int Cost, int Order)> open = new();
    readonly HashSet<string> reached = [];

    readonly List<NavigationStep> route = [];
    int nextStep;

    /// <summary>The party walks there by itself, to the next location on the way at most. Asked while it walks, it stops.</summary>
    public void StartNavigation(string mapID, string regionID)
    {
        if (IsMoving || IsTeleporting)
        {
            StopNavigation();
            return;
        }
        StopNavigation();
        PlanLeg(mapID, regionID, route);
        TakeNextStep();
    }

    /// <summary>To every region here, and to those of other locations where a way from here comes out.</summary>
    public bool CanWalkTo(string mapID, string regionID) => mapID == CurMapID ? regionID != CurRegionID
        : GetCurLocation()?.NeighborMap.GetValueOrDefault(mapID)?.Exists(link => link.TargetRegionID == regionID) == true;

    public void StopNavigation()
    {
        route.Clear();
        nextStep = 0;
    }

    void TakeNextStep()
    {
        if (nextStep < route.Count && (TimeModel.Instance.Running || GameTempValue.IsOverture))
            MoveTo(route[nextStep++].Direction, manual: false);
        else
            StopNavigation();
    }

    void PlanLeg(string mapID, string regionID, List<NavigationStep> steps)
    {
        if (mapID == CurMapID)
        {
            AStarNavigation(CurMapID, CurRegionID, regionID, steps);
            return;
        }
        var path = ListPool<string>.Get();
        GetMapPath(CurMapID, mapID, path);
        if (path.Count > 1 && GetCurLocation()!.NeighborMap.GetValueOrDefault(path[1]) is { Count: > 0 } links)
        {
            // The region that was asked for, if one comes out there; else the first way that leads from here.
            var link = links.Find(link => link.TargetMapID == mapID && link.TargetRegionID == regionID) ?? links[0];
            AStarNavigation(CurMapID, CurRegionID, link.RegionID, steps);
            if (steps.Count > 0 || link.RegionID == CurRegionID)
                steps.Add(new(link.TargetMapID, link.TargetRegionID, link.Direction));
        }
        ListPool<string>.Recycle(path);
    }

    /// <summary>Adds the moves that take somebody to a region of any location; none if there is no way. Of several ways into the next one he takes any.</summary>
    public void Navigation(MapEntityData who, string mapID, string regionID, List<NavigationStep> results)
    {
        int start = results.Count;
        var path = ListPool<string>.Get();
        if (who.LocationID == mapID)
            path.Add(mapID);
        else
            GetMapPath(who.LocationID, mapID, path);
        string at = who.RegionID;
        for (int i = 0; i < path.Count; i++)
        {
            bool isLast = i == path.Count - 1;
            var link = isLast ? null : GetMapInfo(path[i])!.NeighborMap.GetValueOrDefault(path[i + 1])?.GetRandomValue();
            string end = isLast ? regionID : link?.RegionID ?? "";
            int before = results.Count;
            AStarNavigation(path[i], at, end, results);
            if (results.Count == before && at != end)
            {
                results.RemoveRange(start, results.Count - start);
                break;
            }
            if (link is null)
                break;
            results.Add(new(link.TargetMapID, link.TargetRegionID, link.Direction));
            at = link.TargetRegionID;
        }
        ListPool<string>.Recycle(path);
    }

    /// <summary>Adds the moves from one region of a location to another; none if there is no way.</summary>
    public void AStarNavigation(string mapID, string startRegionID, string targetRegionID, List<NavigationStep> results)
    {
        if (startRegionID == targetRegionID || GetRegionInfo(mapID, targetRegionID) is not { } target)
            return;
        cells.Clear();
        open.Clear();
        reached.Clear();
        Reach(startRegionID, -1, -1, 0);
        while (open.TryDequeue(out int at, out _))
        {
            var cell = cells[at];
            if (cell.RegionID == targetRegionID)
            {
                int start = results.Count;
                for (; at > 0; at = cells[at].From)
                    results.Insert(start, new(mapID, cells[at].RegionID, cells[at].Direction));
                return;
            }
            foreach (var exit in GetRegionInfo(mapID, cell.RegionID)?.ExitInfoList ?? [])
                if (exit.LocationID == mapID && !exit.ShowOnly && !reached.Contains(exit.RegionID) && exit.IsAcitve(MapFlags) && GetRegionInfo(mapID, exit.RegionID) is { } next)
                    Reach(exit.RegionID, at, exit.Direction, Math.Abs(next.CoordX - target.CoordX) + Math.Abs(next.CoordY - target.CoordY) + cell.Cost + 1);
        }

        void Reach(string regionID, int from, int direction, int cost)
        {
            reached.Add(regionID);
            open.Enqueue(cells.Count, (cost, cells.Count));
            cells.Add((regionID, from, direction, cost));
        }
    }

    /// <summary>Adds the locations from one to another, with both of them; none if there is no way.</summary>
    public void GetMapPath(string startMapID, string targetMapID, List<string> path)
    {
        if (GameData.MinPathMap.GetValueOrDefault(startMapID) is not { } before || !before.ContainsKey(targetMapID))
            return;
        int start = path.Count;
        for (string at = targetMapID; at != startMapID; at = before[at])
            path.Insert(start, at);
        path.Insert(start, startMapID);
    }
}
