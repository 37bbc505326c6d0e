namespace Songfeng.Playtest.Drive;

/// <summary>
/// The leader's way through the land with whoever goes along: on foot, by coach and by boat, also where nobody has been
/// yet and where one has to climb.
/// </summary>
sealed class Journey(Player player, Action<PanelBase> asked)
{
    const int MostSteps = 300, MostTries = 3;

    /// <summary>So many steps he would rather walk than climb.</summary>
    const int Climb = 30;
    const double PanelOpens = .5;

    /// <summary>To the nearest city. False if something keeps them at home.</summary>
    public bool SetOut(List<int> companions)
    {
        var party = People.UserData;
        string city = Map.GameData.StartLocationID;
        party.TravelGroups[party.LastGroupID].ChrIDList = companions;
        Map.TravelTo(city);
        player.Wait(PanelOpens);
        player.Hit(Key.Enter);
        if (Map.CurMapID != city)
            return false;
        LiveUntil(static () => !Map.IsMoving);
        return true;
    }

    /// <summary>False if the way is too long, or barred.</summary>
    public bool GoTo(string mapID, string regionID)
    {
        for (int step = 0, tries = 0; step < MostSteps && tries < MostTries && FindStep(new(mapID, regionID)) is { } go; step++)
        {
            string map = Map.CurMapID;
            string region = Map.CurRegionID;
            go();
            LiveUntil(static () => !Map.IsOnItsWay && Map.Battle is null);
            tries = Map.IsPlayerPosition(map, region) ? tries + 1 : 0;
        }
        return Map.IsPlayerPosition(mapID, regionID);
    }

    public void GoHome() => GoTo(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID);

    /// <summary>On the way nobody hurries the time. What comes up is answered before he goes on.</summary>
    public void LiveUntil(Func<bool> isOver) => Days.LiveUntil(player, () => isOver() && !Days.IsAsked, asked, speed: 1);

    /// <summary>The first of the shortest way; null if he is there, or can't get there. From where no way leads home, he goes on to the end.</summary>
    static Action? FindStep(QuestPlace goal)
    {
        QuestPlace here = new(Map.CurMapID, Map.CurRegionID), last = here;
        var first = new Dictionary<QuestPlace, Action?>();
        var next = new PriorityQueue<(QuestPlace At, Action? Go), int>([((here, null), 0)]);
        while (!first.ContainsKey(goal) && next.TryDequeue(out var step, out int cost))
            if (first.TryAdd(step.At, step.Go))
            {
                last = step.At;
                foreach (var (to, fare, go) in FindWays(last))
                    if (Map.GetRegionInfo(to.MapID, to.RegionID) is not null)
                        next.Enqueue((to, step.Go ?? go), cost + 1 + fare);
            }
        return first.ContainsKey(goal) || first.ContainsKey(new(Map.GameData.HomeEntryMapID, Map.GameData.HomeEntryRegionID))
            ? first.GetValueOrDefault(goal)
            : first[last];
    }

    /// <summary>He walks a step to save a coin.</summary>
    static IEnumerable<(QuestPlace To, int Fare, Action Go)> FindWays(QuestPlace from)
    {
        foreach (var exit in Map.GetRegionInfo(from.MapID, from.RegionID)!.ExitInfoList)
            if (exit.IsActive(Map.MapFlags))
            {
                if (!exit.ShowOnly)
                    yield return (new(exit.LocationID, exit.RegionID), 0, () => Map.MoveTo(exit.Direction));
            }
            else
                yield return (new(exit.LocationID, exit.RegionID), Climb, static () => Map.DoMapAction(MapActionType.Climb));
        if (Map.GameData.FerryInfoMap.GetValueOrDefault(from.MapID)?.GetValueOrDefault(from.RegionID) is { } ferry)
            yield return (new(ferry.LocationID, ferry.RegionID), ferry.Cost, () =>
            {
                Items.AddMoney(-Math.Min(ferry.Cost, Items.Money), showMsg: true);
                Map.TakeFerry(ferry);
            });
        if (Map.GetStableInfo(from.MapID) is { } station && station.Region == from.RegionID)
            foreach (var (stop, fare) in station.CostMap)
                if (fare <= Items.Money && Map.GetStableInfo(stop) is { } there)
                    yield return (new(there.Location, there.Region), fare, () => Map.TakeCoach(stop));
    }
}
