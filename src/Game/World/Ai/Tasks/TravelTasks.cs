namespace Songfeng.Game.World;

/// <summary>Coaches, and visits to friends elsewhere. Rides arrive at once.</summary>
static class TravelTasks
{
    static HabitGameData Numbers => Habits.GameData;

    public static void Add(BehaviourTasks<Mind> tasks)
    {
        tasks.Add("IsTimeToTravel", IsTimeToTravel);
        tasks.Add("FindCoach", FindCoach);
        tasks.Add("Travel", Travel);
        tasks.Add("FindFriend", FindFriend);
        tasks.AddLasting("GoToFriend", GoToFriend);
        tasks.Add("Visit", Visit);
    }

    /// <summary>Every few days. Whoever has just come into the world stays for a while first.</summary>
    static bool IsTimeToTravel(Mind me)
    {
        int now = Time.TotalMinutes, next = me.Social.GetTime(SocialTimeEnum.NextTravel);
        if (next > 0 && now >= next)
            return true;
        if (next == 0)
            me.Social.SetTime(SocialTimeEnum.NextTravel, now + GameRandom.Range(0, Numbers.TravelInterval.Max));
        return false;
    }

    static bool FindCoach(Mind me)
    {
        if (Map.GetStableInfo(me.AIEntity.LocationID) is not { } station)
            return false;
        me.TargetMapID = station.Location;
        me.TargetRegionID = station.Region;
        return true;
    }

    /// <summary>Home when it is time for that, else wherever he likes.</summary>
    static bool Travel(Mind me)
    {
        var now = Time.TotalMinutes;
        string home = PlaceTasks.HomeOf(me);
        bool goesHome = home != me.AIEntity.LocationID && Map.GetMapInfo(home) is not null && now >= me.Social.GetTime(SocialTimeEnum.NextBackFamily);
        if (Map.GetMapInfo(goesHome ? home : ChoosePlace(me)) is not { } place)
            return false;
        LeaveAgain(me, goesHome ? Numbers.TravelInterval : Numbers.BackFamilyInterval);
        Ride(me, place);
        me.Remember(goesHome ? "Lives.Home" : "Lives.Travel", place.GetName());
        if (goesHome)
            BeWelcomed(me);
        return true;
    }

    /// <summary>After so long. Whoever is away then goes home.</summary>
    static void LeaveAgain(Mind me, RandomValueInt stays)
    {
        int leaves = Time.TotalMinutes + stays.GetValue();
        me.Social.SetTime(SocialTimeEnum.NextTravel, leaves);
        me.Social.SetTime(SocialTimeEnum.NextBackFamily, leaves);
    }

    /// <summary>Any place where one can buy something.</summary>
    static string? ChoosePlace(Mind me)
    {
        using var places = ListPool<string>.Lend();
        foreach (var (id, place) in Map.GetAllMapInfos())
            if (place.ShopRegionMap.Count > 0 && id != me.AIEntity.LocationID)
                places.Add(id);
        return places.GetRandomValue();
    }

    /// <summary>He had better not be seen here for a while.</summary>
    public static void Leave(Mind me)
    {
        if (Map.GetMapInfo(ChoosePlace(me)) is { } place)
            Ride(me, place);
    }

    /// <summary>By coach from where it stops, else on foot; to where no road leads by boat.</summary>
    static void Ride(Mind me, MapInfo place)
    {
        // Where only boats land nobody gets into a coach, nor out of one.
        if (Map.GetStableInfo(me.AIEntity.LocationID) is not { } stop || stop.Region != me.AIEntity.RegionID)
            me.Tell("Lives.LeavesOnFoot", me.AIChr.Name);
        else if (!stop.IsBoat)
            me.Tell("Lives.TakesCoach", me.AIChr.Name);
        var station = Map.GetStableInfo(place.ID);
        Map.MoveEntity(place.ID, station?.Region ?? place.StartRegionID, me.AIEntity);
        if (station is not { IsBoat: true })
            me.Tell(station is not null ? "Lives.ComesByCoach" : place.NeighborMap.Count > 0 ? "Lives.ComesOnFoot" : "Lives.Lands", me.AIChr.Name);
    }

    /// <summary>His people see to it that he isn't short of money, and the high ones have something in the hand.</summary>
    static void BeWelcomed(Mind me)
    {
        const int high = 5;
        if (!PlaceTasks.IsAtHome(me) || Numbers.AIMoneyList.Count == 0)
            return;
        int share = Numbers.AIMoneyList[Math.Clamp(me.AIChr.Gen, 0, Numbers.AIMoneyList.Count - 1)].GetValue();
        if (me.AIEntity.GetMoney() < share)
            me.AIEntity.AddMoney(share);
        if (me.AIChr.Gen <= high)
            return;
        foreach (var (position, choice) in (ReadOnlySpan<(EquipmentPosition, List<string>)>)[(EquipmentPosition.Weapon, Numbers.HighLevelWeaponList),
            (EquipmentPosition.Armor, Numbers.HighLevelArmorList)])
            if (me.AIChr.GetEquipItem(position) is null)
                me.AIChr.EquipItem(Items.Make(choice.GetRandomValue(), Items.RandomQuality()), equipFromList: false, reserveTakenDownItem: true);
    }

    /// <summary>Somebody whom he knows, who lives elsewhere and whom nothing stands between.</summary>
    static bool FindFriend(Mind me)
    {
        if (Time.TotalMinutes < me.Social.GetTime(SocialTimeEnum.NextVisit))
            return false;
        using var friends = ListPool<CharacterEntity>.Lend();
        foreach (var (id, relation) in me.Social.RelationMap)
            if (relation.Hatred == 0
                && Entities.GetEntityByChrID(id) is { State: EntityState.Normal, Character.IsJoinedSchool: false } friend
                && friend.LocationID != me.AIEntity.LocationID
                && friend.Mind?.Status == AIStatus.Normal
                && PlaceTasks.CanBeVisited(friend))
                friends.Add(friend);
        me.TargetEntityID = friends.GetRandomValue()?.ID ?? "";
        return me.TargetEntityID != "";
    }

    /// <summary>By coach to the place where the other is, then after him from region to region.</summary>
    static BehaviourResult GoToFriend(Mind me)
    {
        var entity = me.AIEntity;
        if (Entities.GetEntityData(me.TargetEntityID) is not { } friend || Map.GetMapInfo(friend.LocationID) is not { } place)
            return BehaviourResult.Failure;
        if (entity.LocationID != friend.LocationID)
            Ride(me, place);
        if (entity.RegionID == friend.RegionID)
            return BehaviourResult.Success;
        me.NavigationList.Clear();
        Map.AStarNavigation(entity.LocationID, entity.RegionID, friend.RegionID, me.NavigationList);
        if (me.NavigationList.Count == 0)
            return BehaviourResult.Failure;
        var step = me.NavigationList[0];
        entity.MoveTo(step.Direction, step.MapID, step.RegionID, executeMeetPlayer: true);
        return entity.RegionID == friend.RegionID ? BehaviourResult.Success : BehaviourResult.Running;
    }

    /// <summary>They eat together, and think of it for a long time. Then he goes home.</summary>
    static bool Visit(Mind me)
    {
        const int liking = 10_000, pause = 2 * TimeModel.MinutesPerDay;
        if (Entities.GetEntityData(me.TargetEntityID) is not CharacterEntity { Character: { } friend })
            return false;
        var hosts = Ties.GetSocialData(friend.ID);
        me.RememberHere(Memories.VisitedFriend, friend.Name);
        hosts.AddRecord(Memories.VisitedFriend, Map.GetMapInfo(me.AIEntity.LocationID)?.GetName() ?? "",
            Map.GetMapInfo(me.AIEntity.LocationID)?.GetRegionName(me.AIEntity.RegionID) ?? "", me.AIChr.Name);
        me.Social.ChangeImpression(friend.ID, liking);
        hosts.ChangeImpression(me.AIChr.ID, liking);
        me.RestFromOthers();
        me.Social.SetTime(SocialTimeEnum.NextVisit, Time.TotalMinutes + pause);
        LeaveAgain(me, Numbers.VisitTime);
        return true;
    }
}
