namespace Songfeng.Game.Stories;

/// <summary>What the leader has to go out for.</summary>
partial class Aims
{
    /// <summary>By so much three of the school are better than those to whom they are sent.</summary>
    const float Sure = 1.2f;

    /// <summary>A bout with somebody who is worse by more than this isn't worth the way.</summary>
    const float Even = 1.3f;

    /// <summary>Whoever is this much of a master wins every other bout with him; at two thirds he wins none.</summary>
    const float Daring = .9f;

    /// <summary>From then on three who have practised every day win on the first floors of the tower.</summary>
    const int FirstClimb = 30;

    /// <summary>Nobody sets out for somebody who is gone tomorrow, or for a small part of what he has.</summary>
    const int LongEnough = 2 * TimeModel.QuartersPerDay, SmallPart = 20;

    /// <summary>The leader and the best two who could go with him.</summary>
    static int[] Party => [People.LeaderChrID, .. People.Members.Where(static member => member is { IsLeader: false, IsInSchool: true })
        .OrderByDescending(static member => member.Rank).Take(CharacterEntity.UsualParty - 1).Select(static member => member.ID)];

    static bool AreMatch(IEnumerable<CharacterEntity> foes) =>
        foes.Select(static foe => foe.TargetID).ToArray() is var all && (all.Length == 0 || BattleManager.CalcLead(Party, all) > Sure);

    /// <summary>Somebody in iron is no match for three by all sums, and beats them.</summary>
    static bool CanCatch(Aim wanted) => Entities.GetEntityData(wanted.Where) is CharacterEntity foe
        && IsSafe(new(BattleType.Kill, "", Party, [.. foe.FindSide().Select(static one => one.TargetID)]));

    static bool CanBeat(Aim rival) => Entities.GetEntityData(rival.Where) is CharacterEntity other
        && IsSafe(new(BattleType.Compete, "", [People.LeaderChrID], [other.TargetID]));

    /// <summary>Of eight fights one may be lost, for somebody may get hurt on the way there. A second defeat ends the trying: a frame waits for it.</summary>
    static bool IsSafe(BattleData fight)
    {
        const int fights = 8, mostLost = 1;
        var tried = new Rehearsal(fight);
        for (int fought = 1; fought <= fights && tried.Lost <= mostLost; fought++)
            tried.Hold(fought);
        return tried.Lost <= mostLost;
    }

    /// <summary>The nearest first, and none where three would lose against those who fall upon everybody.</summary>
    static IEnumerable<Aim> FindPlaces() => from place in Map.GetAllMapInfos().Values
        where place.IsShow && Map.IsMapKnown(place) && !Map.HasBeenTo(place.ID)
        orderby Map.CountMinutes(Home, place.ID) ?? int.MaxValue
        where AreMatch(Entities.GetMapEntities(place.ID).OfType<CharacterEntity>()
            .Where(static one => one is { ActiveAttack: true, State: EntityState.Normal }))
        select new Aim(place.ID, RegionKey.Of(place.ID, place.StartRegionID), [place.GetName(), place.GetViewDesc()]);

    /// <summary>What lies below a place where he has been. Nobody is let in again for some weeks: so long a flag with the name of the maze is set.</summary>
    static IEnumerable<Aim> FindMazes() => from maze in Map.GetAllMapInfos().Values
        where maze.SafeFrom > 0 && Time.Today >= maze.SafeFrom && !Triggers.CheckCountdownFlag(maze.ID)
        let door = maze.RegionDataDict[maze.StartRegionID].ExitInfoList[0]
        where Map.HasBeenTo(door.LocationID)
        let entrance = Map.GetRegionInfo(door.LocationID, door.RegionID)!.GetEntities()
            .FirstOrDefault(static thing => thing.Info?.HaveFunctionValue(EntityFunctionType.Entrance) == true)
        select new Aim(maze.ID, entrance?.ID ?? RegionKey.Of(door.LocationID, door.RegionID), [maze.GetName(), maze.GetViewDesc()]);

    /// <summary>What pays best first. Those who practise as soon as somebody comes for them are beaten by nobody for sure.</summary>
    static IEnumerable<Aim> FindWanted() => from notice in Bounties.Posted
        where !notice.IsTrace && notice.RemainTime > LongEnough && Bounties.GetReward(notice).Money > Items.Money / SmallPart
        orderby Bounties.GetReward(notice).Money descending
        let wanted = Entities.GetEntityData(notice.TargetEntityID) as CharacterEntity
        where wanted is { State: EntityState.Normal } && wanted.Info?.HaveProperty(EntityProperty.Rival) != true && AreMatch(wanted.FindSide())
        select new Aim(notice.InfoID, wanted.ID, [wanted.GetName(), Bounties.GetDesc(notice)]);

    /// <summary>Who has come from abroad for a bout, and waits some days for somebody who isn't sure to lose.</summary>
    static IEnumerable<Aim> FindChallengers() => Challenges.Challenger is { } stranger && MaySpar(stranger) && IsDared(stranger)
        ? [new(stranger.ID, stranger.ID, [stranger.GetName()])] : [];

    /// <summary>Somebody in town who is barely worse than the leader.</summary>
    static IEnumerable<Aim> FindRivals() => from other in Entities.GetMapEntities(Map.GameData.StartLocationID).OfType<CharacterEntity>()
        where MaySpar(other) && other.Character!.Rank >= People.GetLeader()!.Rank
        let lead = BattleManager.CalcLead([People.LeaderChrID], [other.TargetID])
        where lead is > 1 and < Even
        orderby lead
        select new Aim(other.ID, other.ID, [other.GetName()]);

    /// <summary>The heads of the great schools, as soon as one of them would have to look out.</summary>
    static IEnumerable<Aim> FindMasters() => from school in Alliances.GetSchools()
        where !Alliances.IsEnemy(school)
        let head = Alliances.FindLeader(school)
        where head is not null && MaySpar(head) && IsDared(head)
        orderby OwnSchool.GetAllianceRelation(school.ID) descending
        select new Aim(head.ID, head.ID, [school.GetName(), head.GetName()]);

    static bool IsDared(CharacterEntity master) => BattleManager.CalcLead([People.LeaderChrID], [master.TargetID]) > Daring;

    static bool MaySpar(CharacterEntity other) => !HasSparred(other.ID)
        && other is { State: EntityState.Normal, HatesLeader: false, Character: { IsHuman: true, IsJoinedSchool: false, Rank: > 0, PoisonList.Count: 0 } };

    static bool HasSparred(string who) => Entities.GetEntityData(who)?.TempValues.ContainsKey(EntityTempValue.CompeteFlag) == true;

    /// <summary>For a leader who can't get any better at what he knows.</summary>
    static IEnumerable<Aim> FindBooks() => People.GetLeader() is not { } leader || !NextSkill.IsWantedBy(leader) ? [] :
        from book in new NextSkill(leader).FindForSale()
        select new Aim(book.Thing.ID, book.Keeper.ID, [book.Thing.GetName(), book.Place], book.Thing.GetProperty(ItemProperty.Value));

    /// <summary>Books of the great schools that owe this one enough, and from which somebody can learn now, the dearest first.</summary>
    static IEnumerable<Aim> FindFavours() => from school in Alliances.GetSchools()
        from goods in school.GoodsInfoList
        where Alliances.IsOwed(school, goods) && !HasBook(goods.ItemInfoID)
            && People.Members.Any(member => new NextSkill(member).Teaches(Items.ItemInfoMap[goods.ItemInfoID]))
        orderby goods.Price descending
        let keeper = AllianceModel.FindKeeper(school)
        where keeper is not null
        select new Aim(goods.ItemInfoID, keeper.ID, [school.GetName(), Items.ItemInfoMap[goods.ItemInfoID].GetName()]);

    /// <summary>On the shelf, or on its way there.</summary>
    static bool HasBook(string book) => Skills.HasCollectMartial(Items.ItemInfoMap[book].ContainMartial)
        || Items.GetInventoryItemAmount(book) + Items.GetBackpackItemAmount(book) > 0;

    /// <summary>The first key sticks in its door; another one costs a present. Where the party has been beaten it hears when that is over.</summary>
    static IEnumerable<Aim> FindTower()
    {
        string tower = Tower.GameData.EntranceMapID;
        if (Time.Today < FirstClimb || !Tower.HasMore || Map.GetMapInfo(tower) is not { } place || !Map.IsMapKnown(place))
            return [];
        string? key = Tower.HasKey ? "Aim.Tower.KeyInBags"
            : Items.GetInventoryItemAmount(Tower.GameData.KeyID) > 0 ? "Aim.Tower.KeyInStore"
            : !Map.HasBeenTo(tower) ? "Aim.Tower.FirstKey"
            : Items.GetInventoryItemAmount(IDs.PresentForKey) > 0 ? "Aim.Tower.PresentInStore"
            : null;
        if (key is null)
            return [];
        string news = Tower.IsBeatenAhead && Tower.CalcLead(Party) > Sure ? Texts.GetText("Aim.Tower.WithinReach") : "";
        return [new(tower, RegionKey.Of(Tower.GameData.EntranceMapID, Tower.GameData.EntranceRegionID),
            [Texts.GetChineseNumber(Tower.NextFloor), news + Texts.GetText(key)])];
    }

    /// <summary>The cheapest first, at whoever has its deed.</summary>
    static IEnumerable<Aim> FindEstates(EstateType type) => from town in Estates.GameData.ShopRegionListMap.Keys
        let seller = Entities.GetMapEntities(town).FirstOrDefault(static one => one.SellsLand)
        where seller is not null
        from estate in Estates.GetShopRegionList(town)
        where estate.Type == type && !Estates.IsOwned(estate.ID)
        orderby estate.Price
        let place = Map.GetMapInfo(estate.MapID)
        select new Aim(estate.ID, seller.ID, [place.GetName() + place.GetRegionName(estate.RegionID), Items.GetMoneyText(estate.Price)], estate.Price);
}
