namespace Songfeng.Game.World;

/// <summary>Setting out from home, on foot or with the school's horses, and other rides. Whoever rides arrives at once.</summary>
partial class MapModel
{
    public StableInfo? GetStableInfo(string mapID) => GameData.StableInfoMap.GetValueOrDefault(mapID);

    public bool IsMapConnected(string mapID) => UserData.ConnectedMap.Contains(mapID);

    /// <summary>From now on the school's horses know the way.</summary>
    public void ConnectMap(string mapID) => UserData.ConnectedMap.Add(mapID);

    /// <summary>Everybody has heard of cities and schools, and of where the roads from there lead.</summary>
    public bool IsMapKnown(MapInfo map) => IsFamous(map) || map.NeighborMap.Keys.Any(next => GetMapInfo(next) is { } other && IsFamous(other));

    /// <summary>Or somebody has told so much of it that it is as good as seen.</summary>
    public bool HasBeenTo(string mapID) => UserData.KnownMaps.Contains(mapID);

    /// <summary>Somebody has told of it.</summary>
    public void HearOf(string? mapID)
    {
        if (GetMapInfo(mapID) is { } place && !IsMapKnown(place) && UserData.KnownMaps.Add(place.ID))
            RecordModel.Say(RecordType.Rumor, "Map.HeardOf", place.GetName());
    }

    bool IsFamous(MapInfo map) =>
        map.MapType is MapInfoType.City or MapInfoType.Alliance || map.ID == GameData.HomeMapID || UserData.KnownMaps.Contains(map.ID);

    /// <summary>One sets out from home: on foot to the nearest city, with horses wherever a way is open.</summary>
    public bool CanTravelTo(string mapID) => CurMapID == GameData.HomeMapID && IsMapConnected(mapID)
        && (mapID == GameData.StartLocationID || HasHorses);

    public static bool HasHorses => Buildings.GetFinished(BuildingType.Stable).Count > 0;

    /// <summary>The school's own horses take the party there.</summary>
    public bool CanRideTo(string mapID) => HasHorses && CanTravelTo(mapID);

    public void TravelTo(string mapID) => SetOutWith(mapID, () => Depart(mapID));

    void Depart(string mapID) =>
        MoveTo(mapID, mapID == GameData.HomeEntryMapID ? GameData.HomeEntryRegionID : GetMapInfo(mapID)!.StartRegionID, isTransfer: HasHorses);

    /// <summary>The party gets ready to leave home: if there is a stable, even half of one, the player chooses where to, else to the nearest city.</summary>
    public void Travel()
    {
        if (IsTraveling || IsLeaderKept)
            RecordModel.Say(RecordType.System, "Travel.LeaderBusy");
        else if (Buildings.GetBuildingCount(BuildingType.Stable) > 0)
            GlobalManager.Panels.Open(Panel.Location, null);
        else
            TravelTo(GameData.StartLocationID);
    }

    /// <summary>The player says on a map where to go. If he has stopped the time it runs on, from home when it is settled who goes along.</summary>
    /// <param name="sought">Whom he wants to find there, if anybody.</param>
    public void GoTo(string mapID, string regionID, string sought = "")
    {
        if (Tower.IsStageOn && mapID != CurMapID)
        {
            Tower.AskToLeave(() => GoTo(mapID, regionID, sought));
            return;
        }
        if (IsTraveling || mapID == CurMapID)
            LetTimeRun();
        WalkTo(mapID, regionID, sought);
    }

    void LetTimeRun()
    {
        if (Time.PlayerTimeScale > 0)
            return;
        Now.WasStopped = true;
        EventDispatcher.Broadcast(Events.Main.SetTime, 1);
    }

    /// <summary>Unless the player has thought better of it on the way.</summary>
    void StopTimeAgain()
    {
        if (!Now.WasStopped || IsMoving || Now.Goal is not null)
            return;
        Now.WasStopped = false;
        if (Time.PlayerTimeScale == 1)
            EventDispatcher.Broadcast(Events.Main.SetTime, 0);
    }

    /// <summary>The party rides as far as its horses go, and walks the rest. Who walks from home gathers where the road leaves it.</summary>
    void WalkTo(string mapID, string regionID, string sought)
    {
        var way = new List<NavigationStep>();
        PlanLeg(mapID, regionID, way);
        // What has just come up holds the time, too: the party sets out when that is settled.
        if (IsTraveling || mapID == CurMapID || way.Count == 0)
            StartNavigation(mapID, regionID, sought);
        else
            SetOutWith(mapID, () =>
            {
                if (CanRideTo(mapID))
                    Depart(mapID);
                else
                    MoveTo(way[^1].MapID, way[^1].RegionID, isTransfer: false);
                StartNavigation(mapID, regionID, sought);
            });
    }

    /// <summary>
    /// Through an exit, also through one that leads away from home. Whoever has stopped the time lets it run with his first step; the next one
    /// waits for its end.
    /// </summary>
    public void TakeWay(int direction)
    {
        LetTimeRun();
        if (StandsStill())
            return;
        if (IsMoving)
        {
            Now.NextWay = direction;
            return;
        }
        var exit = GetCurRegionInfo()?.GetPassableExitInfo(direction);
        bool leadsOut = exit is not null && exit.LocationID != CurMapID;
        if (leadsOut && Tower.IsStageOn)
            Tower.AskToLeave();
        else if (IsTraveling || !leadsOut)
            MoveTo(direction);
        else if (exit!.CanMoveTo(People.GetLeader(), isGoing: true))
            SetOutWith(exit.LocationID, () => MoveTo(exit.LocationID, exit.RegionID, isTransfer: false));
    }

    /// <summary>The leader has fallen or climbed to where nobody gets from home.</summary>
    public bool IsCutOff
    {
        get
        {
            var way = new List<NavigationStep>();
            AStarNavigation(GameData.HomeMapID, GameData.HomeExitRegionID, CurRegionID, way);
            return way.Count == 0 && CurRegionID != GameData.HomeExitRegionID;
        }
    }

    static bool IsLeaderKept => People.GetLeader()?.Work is { Dispatchable: false };

    /// <summary>The key of why nobody can walk there now, though a way leads there; null if one can.</summary>
    public string? WhyNotWalk(string mapID) => !IsTraveling && mapID != CurMapID && IsLeaderKept ? "Travel.LeaderBusy" : null;

    /// <summary>Nobody takes a step while time stands, whichever way he is asked to, and the player is told so.</summary>
    static bool StandsStill()
    {
        if (Time.Running || OwnSchool.IsLastNight)
            return false;
        RecordModel.Say(RecordType.System, "Walk.TimeStands");
        return true;
    }

    /// <summary>From home, the player says first who goes along. A party that is on its way just goes, and so does who can't be followed.</summary>
    public void SetOutWith(string mapID, Action go)
    {
        if (IsTraveling || IsCutOff)
            go();
        else if (IsLeaderKept)
            RecordModel.Say(RecordType.System, "Travel.LeaderBusy");
        else
            GlobalManager.Panels.Open(Panel.TravelPrepare, new(mapID, party =>
            {
                LetTimeRun();
                SetOut(party);
                go();
            }));
    }

    /// <summary>Where the boat goes that lies where he stands; null if there is none.</summary>
    public FerryInfo? GetFerry(MapEntityData boatman) => GetFerry(boatman.LocationID, boatman.RegionID);

    /// <summary>The boat that leaves from there.</summary>
    public FerryInfo? GetFerry(string mapID, string regionID) => GameData.FerryInfoMap.GetValueOrDefault(mapID)?.GetValueOrDefault(regionID);

    /// <summary>The boat that takes most off the way to a place, and where it lies; null if walking is as quick.</summary>
    public (MapInfo From, FerryInfo Ferry)? FindShortcut(string mapID)
    {
        int least = CountMinutes(CurMapID, mapID) ?? int.MaxValue;
        (MapInfo, FerryInfo)? best = null;
        foreach (var (quay, ferries) in GameData.FerryInfoMap)
            foreach (var ferry in ferries.Values)
                if (GetMapInfo(quay) is { } from && IsMapKnown(from) && IsMapKnown(GetMapInfo(ferry.LocationID)!)
                    && CountMinutes(CurMapID, quay) + CountMinutes(ferry.LocationID, mapID) is { } minutes && minutes < least)
                {
                    least = minutes;
                    best = (from, ferry);
                }
        return best;
    }

    public void TakeFerry(FerryInfo ferry)
    {
        MoveTo(ferry.LocationID, ferry.RegionID);
        Now.Landing = Texts.FormatNextLine("Boat.Arrived", GetMapInfo(ferry.LocationID)!.GetName());
    }

    /// <summary>Coaches stop where the party stands.</summary>
    public bool IsAtCoach => GetStableInfo(CurMapID) is { } station && IsPlayerPosition(station.Location, station.Region);

    /// <summary>What stops here has no wheels.</summary>
    public bool IsCoachBoat => GetStableInfo(CurMapID)?.IsBoat == true;

    /// <summary>
    /// What a coach from here asks for the ride; null if none goes there. Where the school's own horses come and go it is taken along.
    /// </summary>
    public int? GetFare(string mapID)
    {
        if (!IsAtCoach || !GetStableInfo(CurMapID)!.CostMap.TryGetValue(mapID, out int cost))
            return null;
        return HasHorses && IsMapConnected(CurMapID) ? 0 : cost;
    }

    /// <summary>False, with a word about why, if the purse is too thin.</summary>
    public bool TakeCoach(string mapID)
    {
        if (GetFare(mapID) is not { } fare || GetStableInfo(mapID) is not { } stop)
            return false;
        if (Items.Money < fare)
        {
            GlobalManager.Panels.Tell(Texts.GetText("Money.NotEnough"));
            return false;
        }
        bool isBoat = IsCoachBoat;
        if (fare > 0)
        {
            Items.AddMoney(-fare, showMsg: true);
            string driver = Entities.GetMapEntities(CurMapID, EntityFunctionType.CartDriver).FirstOrDefault()?.GetName() ?? "";
            Records.AddRecord(CustomColor.Normal, Texts.ReplaceParam(Texts.GetText(isBoat ? "Boat.Paid" : "Coach.Paid"), "ENTITY", driver));
        }
        if (!isBoat)
            Sounds.PlayAudio("horse_steps.ogg");
        MoveTo(stop.Location, stop.Region);
        Now.Landing = Texts.FormatNextLine(isBoat ? "Coach.FromBoat" : stop.IsBoat ? "Coach.OntoBoat" : "Coach.Arrived",
            GetMapInfo(stop.Location)!.GetName(), GetMapInfo(stop.Location)!.GetRegionName(stop.Region));
        return true;
    }

    /// <summary>
    /// What has happened on a ride is told to its end before one gets off, and that before what there is to see. False while the party
    /// is still on board.
    /// </summary>
    bool GetOff()
    {
        if (Now.Landing is not { } line)
            return true;
        if (Quests.IsTelling)
            return false;
        Now.Landing = null;
        Records.AddRecord(CustomColor.Normal, line);
        return true;
    }
}
