using Songfeng.Panels;

namespace Songfeng.Desktop.Drive;

/// <summary>The leader's way through the land with whoever goes along: by coach where one helps, else on foot, also where nobody has been yet.</summary>
sealed class Journey(Player player, Action<PanelBase> asked)
{
    const int MostSteps = 300;
    const double PanelOpens = .5;

    static MapModel World => MapModel.Instance;

    /// <summary>To the nearest city. False if something keeps them at home.</summary>
    public bool SetOut(List<int> companions)
    {
        var (party, city) = (CharacterModel.Instance.UserData, World.GameData.StartLocationID);
        party.TravelGroups[party.LastGroupID].ChrIDList = companions;
        World.TravelTo(city);
        player.Wait(PanelOpens);
        player.Hit(Key.Enter);
        if (World.CurMapID != city)
            return false;
        LiveUntil(static () => !World.IsMoving);
        return true;
    }

    /// <summary>False if the way is too long, or barred.</summary>
    public bool GoTo(string mapID, string regionID)
    {
        for (int step = 0; step < MostSteps && !World.IsPlayerPosition(mapID, regionID); step++)
        {
            if (FindStop(mapID) is not { } stop)
            {
                if (!StepTo(mapID, regionID))
                    break;
            }
            else if (World.IsAtCoach)
            {
                World.TakeCoach(stop);
                LiveUntil(static () => !World.IsMoving && World.Battle is null);
            }
            else if (!StepTo(World.CurMapID, World.GetStableInfo(World.CurMapID)!.Region))
                break;
        }
        return World.IsPlayerPosition(mapID, regionID);
    }

    public void GoHome() => GoTo(World.GameData.HomeMapID, World.GameData.HomeExitRegionID);

    public void LiveUntil(Func<bool> isOver) => Days.LiveUntil(player, isOver, asked);

    bool StepTo(string mapID, string regionID)
    {
        if (FindExit(mapID, regionID) is not { } exit)
            return false;
        World.MoveTo(exit);
        LiveUntil(static () => !World.IsMoving && World.Battle is null);
        return true;
    }

    /// <summary>Where a coach from here would bring him nearer than he is, if he can pay for it.</summary>
    static string? FindStop(string mapID)
    {
        if (World.GetStableInfo(World.CurMapID) is not { } here)
            return null;
        string best = here.CostMap.Where(static ride => ride.Value <= ItemModel.Instance.Money).Select(static ride => ride.Key).Append(World.CurMapID).MinBy(stop => CountWays(stop, mapID))!;
        return CountWays(best, mapID) < CountWays(World.CurMapID, mapID) ? best : null;
    }

    static int CountWays(string from, string to) => from == to ? 0 : GetPath(from, to) is { Count: > 0 } path ? path.Count : int.MaxValue;

    static List<string> GetPath(string from, string to)
    {
        var path = new List<string>();
        World.GetMapPath(from, to, path);
        return path;
    }

    static int? FindExit(string mapID, string regionID)
    {
        var steps = new List<NavigationStep>();
        if (mapID == World.CurMapID)
            World.AStarNavigation(mapID, World.CurRegionID, regionID, steps);
        else if (GetPath(World.CurMapID, mapID) is [_, var next, ..])
            // Of several ways the first that is open.
            foreach (var way in World.GetCurLocation()!.NeighborMap[next])
            {
                if (way.RegionID == World.CurRegionID)
                    return way.Direction;
                World.AStarNavigation(World.CurMapID, World.CurRegionID, way.RegionID, steps);
                if (steps.Count > 0)
                    break;
            }
        return steps.Count > 0 ? steps[0].Direction : null;
    }
}
