namespace Songfeng.Game.World;

/// <summary>The party goes from region to region. Each move takes a moment, in which one sees it; more moves wait for their turn.</summary>
partial class MapModel
{
    /// <summary>Seconds, whatever holds the time of the game.</summary>
    public const float StepSeconds = .2f;

    /// <summary>So long one sees the party on the road, from one place of the land to the next.</summary>
    public const float RoadSeconds = 2;

    /// <summary>What it walks meanwhile.</summary>
    public const int RoadMinutes = 60;

    /// <summary>From one corner of a town to the next.</summary>
    const int StepMinutes = 3;

    const int LedMinutes = 120;

    /// <summary>Days after which those at home have waited.</summary>
    const int LongAway = 5;

    /// <summary>Whoever leads the leader about at night wants to see something: his bed can wait for a while.</summary>
    public bool IsLedAbout => Time.TotalMinutes < Now.LedUntil;

    /// <summary>The party is on its way to where it is said to be: nobody meets it yet.</summary>
    public bool IsMoving => Now.Stepping > 0;

    /// <summary>It walks over land, and one looks on.</summary>
    public bool IsOnRoad => IsMoving && Now.IsOnRoad;

    /// <summary>It will find itself elsewhere in a moment, and can't do anything about it.</summary>
    public bool IsTeleporting => Now.TeleportIn > 0;

    /// <summary>It stands somewhere, and nobody there wants to fight it.</summary>
    public bool IsAtPeace => !IsMoving && !IsAttacked && Battle is null;

    /// <summary>It will stand elsewhere in a moment.</summary>
    public bool IsOnItsWay => IsMoving || IsTeleporting || Now.Queued.Count > 0;

    /// <summary>Puts the party into the world when a game begins or goes on.</summary>
    public void EnterMap()
    {
        if (GetCurLocation() is null)
            return;
        // Who was saved on a coach or a boat, or in the air, arrives.
        if (UserData.TeleportMapID == "" && (CurMapID == GameData.CartLocationID || CurMapID == GameData.ShipLocationID))
            SetTeleport(GameData.StartLocationID, GetMapInfo(GameData.StartLocationID)!.StartRegionID, 1);
        else if (UserData.TeleportMapID != "")
            Now.TeleportIn = 1;
        // Whoever was saved while he passed through home has stopped there.
        if (!IsTraveling && People.GetLeader() is { IsTraveling: true })
            EndJourney();
        Now.Stepping = StepSeconds;
        EventDispatcher.Broadcast(Events.Map.UpdateMapOnMove);
    }

    /// <summary>The player goes through an exit.</summary>
    public void MoveTo(int direction) => Go(direction, manual: true);

    /// <summary>
    /// False if that is not possible now. The player goes where he likes; a route stops before what nobody has seen, unless it is the
    /// way out for somebody who is cut off.
    /// </summary>
    bool Go(int direction, bool manual)
    {
        if (IsMoving
            || IsTeleporting
            || GetCurRegionInfo()?.GetPassableExitInfo(direction) is not { } exit
            || !exit.CanMoveTo(People.GetLeader(), isGoing: true))
            return false;
        if (!manual
            && !IsApart(CurMapID, CurRegionID)
            && (GetRegionInfo(exit.LocationID, exit.RegionID) is null || !IsRegionExplored(exit.LocationID, exit.RegionID)))
        {
            BreakOff("Map.Unknown");
            return true;
        }
        EventDispatcher.Broadcast(Events.Map.PlayerMoveAnim, direction);
        MoveTo(exit.LocationID, exit.RegionID, isTransfer: false, stopNavigation: manual);
        return true;
    }

    /// <summary>Puts the party there at once; where there is no such region, to where one arrives.</summary>
    /// <param name="isTransfer">It doesn't walk, but finds itself there.</param>
    public void MoveTo(string mapID, string regionID, bool isTransfer = true, bool stopNavigation = true)
    {
        if (stopNavigation)
            StopNavigation();
        if (IsMoving || IsTeleporting)
        {
            Now.Queued.Enqueue((mapID, regionID, isTransfer));
            return;
        }
        if (GetMapInfo(mapID) is not { } map)
            return;
        if (GetRegionInfo(mapID, regionID) is null)
            regionID = map.StartRegionID;
        // Whoever is carried off leaves those behind who bar his way.
        if (isTransfer && IsBarred && !Fight.StartedBattle)
        {
            Forget(Battle!);
            GlobalManager.Panels.Close(Panel.MapEnemyMessage);
        }
        Now.Walkers = [.. DispatchedChrIDList];
        if (mapID == GameData.HomeMapID)
            BeAtHome(regionID);
        else if (!IsTraveling && People.GetLeader() is { IsTraveling: false })
            SetOut([People.LeaderChrID]);
        Now.IsPassingHome &= mapID == GameData.HomeMapID;
        int road = isTransfer ? 0 : CountMinutesTo(mapID);
        // The way out of a place, and through one, is in the hours that the road takes.
        Time.Pass(isTransfer || IsPassingThrough || road > 0 ? road : StepMinutes);
        Now.IsOnRoad = road > 0 && !Now.IsHurried;
        UserData.EveningRegionID = "";
        UserData.LastMapID = CurMapID;
        UserData.LastRegionID = CurRegionID;
        UserData.CurMapID = mapID;
        UserData.CurRegionID = regionID;
        UserData.HasLeft = UserData.HasArrived = false;
        Now.Stepping = Now.IsOnRoad ? RoadSeconds : StepSeconds;
        if (isTransfer)
            EventDispatcher.Broadcast(Events.Map.UpdateExit, true);
        else
            EventDispatcher.Broadcast(Events.Map.UpdateMapOnMove);
        GlobalManager.Panels.Close(Panel.EntityDetail);
        GlobalManager.Panels.Close(Panel.SelectBackpack);
    }

    /// <summary>From one place of the land to another on foot; no time to speak of within a place, or into and out of what lies hidden in it.</summary>
    public int CountMinutesTo(string mapID) => CountMinutes(CurMapID, mapID) ?? 0;

    /// <summary>Null where no road leads.</summary>
    public int? CountMinutes(string from, string to)
    {
        using var path = ListPool<string>.Lend();
        GetMapPath(from, to, path);
        return path.Count == 0 ? null : Math.Max(0, path.Count(id => GetMapInfo(id)!.IsShow) - 1) * RoadMinutes;
    }

    /// <summary>The player has seen enough of the road, also of what a longer way has left of it.</summary>
    public void HurryOn()
    {
        if (!IsOnRoad)
            return;
        Now.IsHurried = Now.Goal is not null;
        Now.Stepping = float.Epsilon;
    }

    /// <summary>The party finds itself elsewhere after so many seconds. Until then it can't move.</summary>
    public void DelayedTeleport(string mapID, string regionID, float seconds)
    {
        StopNavigation();
        SetTeleport(mapID, regionID, seconds);
    }

    void SetTeleport(string mapID, string regionID, float seconds)
    {
        UserData.TeleportMapID = mapID;
        UserData.TeleportRegionID = regionID;
        Now.TeleportIn = seconds;
    }

    protected override void OnUpdate()
    {
        if (IsMoving && (Now.Stepping -= Clock.UnscaledDelta) <= 0)
            OnMoveComplete();
        else if (!IsMoving && IsTeleporting && (Now.TeleportIn -= Clock.UnscaledDelta) <= 0)
        {
            string mapID = UserData.TeleportMapID;
            string regionID = UserData.TeleportRegionID;
            UserData.TeleportMapID = "";
            UserData.TeleportRegionID = "";
            MoveTo(mapID, regionID);
        }
        else if (!IsMoving && !IsTeleporting)
            WalkOn();
    }

    /// <summary>Coming home ends the journey; walking about at home ends what the leader is doing, unless he walks there.</summary>
    void BeAtHome(string regionID)
    {
        if (!IsTraveling)
        {
            if (Buildings.GetBuildingDataByID(People.GetLeader()?.Work?.DispatchBuildingID ?? WorkData.Nowhere)?.RegionID != regionID)
            {
                Schedules.UnScheduleChr(People.LeaderChrID);
                Now.LedUntil = Time.TotalMinutes + LedMinutes;
            }
            return;
        }
        Now.IsPassingHome = Now.Goal is { } to && to.MapID != GameData.HomeMapID;
        if (Now.IsPassingHome)
            return;
        int[] party = [.. DispatchedChrIDList];
        EndJourney();
        foreach (int id in party)
            MoveEntity(GameData.HomeMapID, GameData.HomeExitRegionID, Entities.GetEntityByChrID(id));
    }

    /// <summary>The leader goes to his room at home. Whoever was still on his way somewhere gets there in the morning.</summary>
    public void TurnIn(string regionID)
    {
        if (IsTraveling || CurRegionID == regionID)
            return;
        string evening = Now.Goal is { } to && to.MapID == CurMapID ? to.RegionID : CurRegionID;
        MoveTo(CurMapID, regionID, isTransfer: false);
        UserData.EveningRegionID = evening;
    }

    /// <summary>And in the morning back to where he was, or was going.</summary>
    public void GetUp()
    {
        if (UserData.EveningRegionID is { Length: > 0 } evening && !IsTraveling)
            MoveTo(CurMapID, evening, isTransfer: false);
    }

    void EndJourney()
    {
        Now.IsPassingHome = false;
        if (Time.Today >= UserData.LeftOn + LongAway)
            UserData.HaveWaited = People.GetPlayerChrIDList().Except(DispatchedChrIDList).ToList();
        foreach (int id in DispatchedChrIDList)
            Schedules.UnScheduleChr(id);
        DispatchedChrIDList.Clear();
        DispatchedChrIDList.Add(People.LeaderChrID);
        if (Now.WasFast && !OwnSchool.IsThreatened && !Poisons.FindDying().Any(static one => one.Poison.IsToldOf))
        {
            EventDispatcher.Broadcast(Events.Main.SetTime, 2);
            Guides.GuideLater(GuideType.Pace);
        }
        Now.WasFast = false;
        if (GlobalUserSettingManager.Setting.AutoPutInStorage)
            Unpack();
        OwnSchool.MeetWhoWaits();
        TellWhatHasHappened();
    }

    /// <summary>The player has said on the way how fast time goes: so it stays at home.</summary>
    public void KeepPace() => Now.WasFast = false;

    /// <summary>They travel from now on.</summary>
    void SetOut(List<int> party)
    {
        DispatchedChrIDList.Clear();
        UserData.LeftOn = Time.Today;
        Shops.BeginJourney();
        UserData.HaveWaited.Clear();
        UserData.Stayed = People.Members.Where(member => !party.Contains(member.ID)).ToDictionary(static member => member.ID, static member => member.Name);
        foreach (int id in party)
        {
            DispatchedChrIDList.Add(id);
            Schedules.ScheduleChr(id, DispatchType.Travel, WorkData.Nowhere);
        }
        Now.WasFast = Time.SlowDown();
    }
}
