namespace Songfeng.Game.World;

/// <summary>What there is to do wherever the party arrives: stories hear of it, and whoever is there meets it.</summary>
partial class MapModel
{
    /// <summary>The party has arrived: stories hear of it, unless it is a saved game that goes on here, and it meets who is there.</summary>
    void OnMoveComplete()
    {
        Now.Stepping = 0;
        bool isNew = !UserData.HasArrived, leaves = !UserData.HasLeft && isNew;
        UserData.HasLeft = UserData.HasArrived = true;
        if (leaves)
            LeaveRestroom();
        if (GetCurRegionInfo() is not { } here)
            return;
        using var there = ListPool<string>.Lend();
        there.AddRange(here.EntityIDList);
        Gather();
        bool isOtherMap = UserData.LastMapID != CurMapID;
        if (leaves && UserData.LastMapID != "")
        {
            if (isOtherMap)
                TellStories(CustomFunctionType.LeaveMapEvent);
            TellStories(CustomFunctionType.PlayerLeaveEvent);
        }
        if (!GetOff())
        {
            UserData.HasArrived = false;
            Now.Stepping = StepSeconds;
            return;
        }
        GetToKnow(here, isNew);
        if (isNew)
        {
            if (isOtherMap)
                TellStories(CustomFunctionType.EnterMapEvent);
            TellStories(CustomFunctionType.PlayerMoveEvent);
        }
        if (!IsLeftAlone)
            foreach (string id in there)
                if (!Entities.IsFollower(id))
                    Entities.GetEntityData(id)?.MeetPlayer();
        GoFurther();
        if (IsAtPeace && !OwnSchool.IsLastNight)
            GameRandom.Aside(BeGreeted);
        if (isNew && !IsMoving)
            Festivals.Arrive(CurMapID, CurRegionID);
        StopTimeAgain();
    }

    /// <summary>All who go with the leader stand where he does.</summary>
    void Gather()
    {
        foreach (int id in DispatchedChrIDList)
            MoveEntity(CurMapID, CurRegionID, Entities.GetEntityByChrID(id));
        foreach (string id in Entities.Followers)
            MoveEntity(CurMapID, CurRegionID, Entities.GetEntityData(id));
    }

    void GetToKnow(RegionInfo here, bool isNew)
    {
        UserData.KnownMaps.Add(CurMapID);
        if (here.CheckAttributes(RegionAttributes.NeedExplore))
            SetRegionExplored(CurMapID, CurRegionID);
        if (isNew)
            Tower.OnPartyMoved(UserData.LastMapID);
        // Who only passes through doesn't lie down, and whose night has gone by as he came in has long slept there.
        if (isNew && here.CheckAttributes(RegionAttributes.RestRoom) && UserData.LengthOfRest < EnoughRest
            && Now.Queued.Count == 0 && (Now.Goal ?? (CurMapID, CurRegionID)) == (CurMapID, CurRegionID))
            TellOfRest(CurMapID, here, isEntered: true);
    }

    /// <summary>What waited for the end of this move comes next: another one, a way that the player has chosen meanwhile, or the rest of his route.</summary>
    void GoFurther()
    {
        if (Now.Queued.TryDequeue(out var next))
        {
            // Who went to bed as he came in still knows where he gets up.
            string evening = UserData.EveningRegionID;
            MoveTo(next.MapID, next.RegionID, next.IsTransfer);
            UserData.EveningRegionID = evening;
            return;
        }
        var way = Now.NextWay;
        Now.NextWay = null;
        if (way is { } direction && IsAtPeace && !Quests.IsTelling)
            TakeWay(direction);
        if (!IsMoving)
            WalkOn();
    }

    /// <summary>The room or the tent behind the party is there only for it.</summary>
    void LeaveRestroom()
    {
        if (GetRegionInfo(UserData.LastMapID, UserData.LastRegionID) is not { } last || last == GetCurRegionInfo()
            || !last.CheckAttributes(RegionAttributes.RestRoom))
            return;
        TellOfRest(UserData.LastMapID, last, isEntered: false);
        RemoveDynamicRestroom(UserData.LastMapID, last);
    }

    /// <summary>Where one rests in the open there are other words for it, and no door to go out by.</summary>
    void TellOfRest(string mapID, RegionInfo place, bool isEntered)
    {
        if (GetMapInfo(mapID)?.Words[place.ID]?.GetText("Rest") is not { Length: > 0 } own)
            RecordModel.Say(RecordType.Travel, (place.IsTent, isEntered) switch
            {
                (true, true) => "Camp.Enter",
                (true, false) => "Camp.Leave",
                (false, true) => "Rest.Enter",
                (false, false) => "Rest.Leave",
            });
        else if (isEntered)
            Records.AddRecord(RecordType.Travel, ScriptTexts.Fill(own, null, null));
    }

    /// <summary>Where the party stays, one of those who stand there has a word for it: whoever hates the leader, else who likes him best.</summary>
    void BeGreeted()
    {
        if (GetCurRegionInfo()?.GetEntities()
            .OfType<CharacterEntity>()
            .Where(static who => who.WouldGreet)
            .MaxBy(static who => who.HatesLeader ? int.MaxValue : who.LikingForLeader)
            is { } nearest && Minds.Notices(nearest.ID, isPassing: true))
            nearest.GreetParty();
    }

    /// <summary>Wherever it goes, nobody comes up to it and no story begins: least of all at the leader's wedding.</summary>
    static bool IsLeftAlone => GameTempValue.ForbidTriggerMoveEvent || Ties.Banquet is not null;

    static void TellStories(CustomFunctionType move)
    {
        if (IsLeftAlone)
            return;
        using var context = Contexts.Lend();
        context.SetIntArg(ContextArgType.TriggerPlayer, People.LeaderChrID);
        Triggers.TriggerEvent(move, context);
    }

    public void SetRegionExplored(string mapID, string regionID)
    {
        if (!UserData.ExploredPositionMap.TryGetValue(mapID, out var regions))
            UserData.ExploredPositionMap.Add(mapID, regions = []);
        regions.Add(regionID);
    }
}
