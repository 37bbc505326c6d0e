namespace Songfeng.Game.World;

/// <summary>How people and animals go about, and what the days do to them.</summary>
partial class CharacterEntity
{
    /// <summary>Every so many quarters somebody says or does something; each begins at another one.</summary>
    const int Beat = 5;

    const int MemberForgives = -2, TownsmanForgives = -25;

    int beat;

    /// <summary>Where he stands, and the steps from there that a story wants him to take.</summary>
    readonly List<NavigationStep> way = [];

    /// <summary>He was only passing by. For an errand he stays.</summary>
    bool MovesOn => Info?.HaveProperty(EntityProperty.MovesOn) == true && Errands.GetQuestDataByEntityID(ID) is null;

    /// <summary>
    /// One step, seen by the party where it stands. Without a direction he is just there or gone. Members come and go
    /// all day, which is no news.
    /// </summary>
    public void MoveTo(int direction, string mapID, string regionID, bool executeMeetPlayer)
    {
        if (mapID == LocationID && regionID == RegionID || Character is not { } character)
            return;
        bool leaves = IsBesideParty, arrives = Map.IsPlayerPosition(mapID, regionID);
        bool isNews = (leaves || arrives) && !character.IsJoinedSchool && !MindModel.IsHomeQuiet && ConcernsParty;
        if (isNews && leaves && Minds.Notices(ID, isPassing: true))
            TellGone(direction < 0 ? Texts.GetText("Go.Away")
                : Texts.ReplaceParam(Texts.Format(WayOf(character, "Go.How"), Map.GameData.DirectionSighMap.GetValueOrDefault(direction)),
                    "REGION", Map.GetMapInfo(mapID)?.GetRegionName(regionID) ?? ""));
        if (Map.MoveEntity(mapID, regionID, this) && arrives && isNews && Minds.NoticesArrival(ID))
            Tell(GetArrival(character));
        if (!executeMeetPlayer)
            Map.ForgetArrival(ID);
    }

    /// <summary>One step on the way to a region anywhere. Who has been led away from it finds a new one.</summary>
    public void Navigation(string mapID, string regionID)
    {
        if (way is not [var here, .., var end] || (here.MapID, here.RegionID) != (LocationID, RegionID) || (end.MapID, end.RegionID) != (mapID, regionID))
        {
            way.Clear();
            way.Add(new(LocationID, RegionID, -1));
            Map.Navigation(this, mapID, regionID, way);
        }
        if (way.Count == 1)
            return;
        way.RemoveAt(0);
        MoveTo(way[0].Direction, way[0].MapID, way[0].RegionID, executeMeetPlayer: true);
    }

    /// <summary>Strangers come and go; it is news of whoever the leader knows, hates or has an errand with.</summary>
    bool ConcernsParty => LikingForLeader > 0 || HatesLeader || Errands.GetQuestDataByEntityID(ID) is not null;

    /// <summary>Through one of the exits, without leaving the place.</summary>
    public void RandomMove()
    {
        if (Info?.HaveProperty(EntityProperty.Moveable) != true || !Errands.IsEntityMoveable(ID))
            return;
        var regions = Map.RegionsOf(LocationID);
        using var ways = ListPool<ExitInfo>.Lend();
        foreach (var exit in Region?.ExitInfoList ?? [])
            if (exit.LocationID == LocationID && !exit.ShowOnly && exit.IsActive(Map.MapFlags) && string.IsNullOrEmpty(exit.TriggerID)
                && regions.Find(exit.RegionID) is { IsShownOnMap: true })
                ways.Add(exit);
        if (ways.GetRandomValue() is { } way)
            MoveTo(way.Direction, way.LocationID, way.RegionID, executeMeetPlayer: true);
    }

    public override void ReturnHome()
    {
        if (Dynamic || IsWhereItBelongs || IsOneOfUs)
            return;
        bool isSeen = IsBesideParty;
        Map.MoveEntity(OriginLocationID, OriginRegionID, this);
        if (isSeen)
            TellLeaving();
    }

    public override void Scan()
    {
        // Whoever goes where he likes isn't moved.
        if (IsAtRest && Mind is not null && Info!.HaveProperty(EntityProperty.HaveAI))
            return;
        if (Character is not { } character)
        {
            Entities.AddToDestructionList(ID, isDead: false);
            Log.Error($"Scan:找不到{InfoID},{ID},{TargetID}");
            return;
        }
        CheckTimes();
        int now = Time.TotalQuarters;
        if (TryGetTempValue(EntityTempValue.WakeUpTime, out int wakes) && now >= wakes)
            Awake(byTrigger: false);
        if (TryGetTempValue(EntityTempValue.ReturnTime, out int back) && now >= back && !IsBesideParty)
            ComeBack();
        if (TryGetTempValue(EntityTempValue.BeHitTime, out int forgotten) && now >= forgotten)
        {
            RemoveTemporaryValue(EntityTempValue.BeHitTime);
            RemoveTemporaryValue(EntityTempValue.BeHitCount);
        }
        if (IsOneOfUs)
            return;
        UpdateAppearStatus();
        if (State != EntityState.Normal)
            return;
        if (++beat >= Beat)
        {
            beat = 0;
            if (!HaveAI)
                RandomMove();
        }
        // Nobody watches the others heal.
        if (!HaveAI && character.InjuryMap.Count > 0)
            character.ClearInjuries();
    }

    public override void OnDayUpdated()
    {
        // Nobody sits by the same road two days running for the same people.
        if (State == EntityState.Normal && TempValues.ContainsKey(EntityTempValue.LetsPass) && MovesOn)
            Leave();
        RemoveTemporaryValue(EntityTempValue.TalkTimes);
        RemoveTemporaryValue(EntityTempValue.StolenTimes);
        RemoveTemporaryValue(EntityTempValue.CompeteFlag);
        RemoveTemporaryValue(EntityTempValue.LetsPass);
        RemoveTemporaryValue(EntityTempValue.HasGreeted);
        if (Character is not { IsHuman: true } character)
            return;
        int leader = People.LeaderChrID;
        bool forgives = !character.ContainCharacteristicFlag(CharacteristicFlags.Unforgiving);
        if (character.IsJoinedSchool)
        {
            if (State != EntityState.Normal && forgives)
                Ties.ChangeHatred(character.ID, leader, MemberForgives);
            return;
        }
        // Whoever has a will of his own goes to a shop.
        if (HaveAI)
            return;
        if (State == EntityState.Normal && !OwnSchool.IsEnrollChr(character.ID))
            character.RefreshEquipment(showMsg: IsBesideParty);
        if (Ties.FindSocialData(character.ID) is not { } social || social.GetRelation(leader) is not { } relation)
            return;
        if (character.Alliance == Alliances.GameData.CivilianID && forgives)
            relation.Hatred += TownsmanForgives;
        if (relation is { Hatred: 0, Impression: 0, IsRelative: false })
            social.RelationMap.Remove(leader);
    }

    /// <summary>With every spring who lives by his own will is a year older, unless he hasn't come yet.</summary>
    public override void OnSeasonChanged()
    {
        if (Time.Season == Season.Spring && HaveAI && State != EntityState.Hide)
            People.GrowOlder(Character!);
    }

    /// <summary>The leader loves him, or takes him along.</summary>
    public bool BelongsToLeader => Entities.IsMate(TargetID) || Ties.FindSocialData(People.LeaderChrID)?.Loves(TargetID) == true;

    /// <summary>Whatever he came for, then he stays; and nobody leaves the school because his time as a guest is over.</summary>
    public override void Leave()
    {
        if (!BelongsToLeader && Character is not { IsJoinedSchool: true })
            base.Leave();
    }

    /// <summary>No guest of the school is let go while all sleep.</summary>
    protected override bool StaysTheNight => LocationID == Map.GameData.HomeMapID && Time.IsTimeToSleep && Character?.IsHuman == true;

    protected override void TellLeaving() => TellGone(Texts.GetText("Go.Away"));

    void TellGone(string line)
    {
        Tell(line);
        Minds.SeeOff(ID);
    }

    /// <summary>A line that the party sees.</summary>
    void Tell(string line) => Records.AddRecord(CustomColor.Normal, ScriptTexts.Fill(line, Character, People.GetLeader()));

    void Refresh()
    {
        if (IsBesideParty)
            EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, ID);
    }

    /// <summary>Who comes, in what, and with what in his hand.</summary>
    static string GetArrival(Character character)
    {
        string dress = character.GetCloth() is { } cloth ? Texts.ReplaceParam(Texts.GetText("Come.Wearing"), "Armor", cloth.GetName()) : "";
        string carry = character.GetWeapon() is { } weapon && weapon.IsSeenInHand
            ? Texts.ReplaceParam(Texts.GetText("Come.Carrying"), "Weapon", weapon.GetName()) : "";
        return Texts.ReplaceParam(Texts.ReplaceParam(WayOf(character, "Come.How"), "Dress", dress), "Carry", carry);
    }

    /// <summary>People come and go in many ways, animals in the first.</summary>
    static string WayOf(Character character, string key)
    {
        string[] ways = Texts.GetLines(key);
        return character.IsHuman ? ways.GetRandomValue()! : ways[0];
    }
}
