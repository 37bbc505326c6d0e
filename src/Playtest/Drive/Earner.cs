namespace Songfeng.Playtest.Drive;

/// <summary>Earns wherever something is to be earned: with other people's goods, and with whoever is wanted.</summary>
sealed class Earner(Journey journey)
{
    /// <summary>Carts go as long as there are hands, the best paid first, and half of the school stays at home. Who is after money hires more hands.</summary>
    public static void SendOut(bool hires)
    {
        foreach (var building in Buildings.GetFinished(BuildingType.EscortAgency))
        {
            var agency = Agencies.GetEscortAgencyData(building.ID);
            foreach (var (id, order) in agency.SelectableOrderMap.OrderByDescending(static order =>
                (float)Agencies.GetReward(order.Value) / order.Value.ObjectDistance).ToArray())
            {
                var fit = People.GetDispatchableChrList(leaderForbid: true)
                    .Where(chr => People.GetChrByID(chr)!.Rank >= Agencies.GetOrderInfo(order.Level).RequiredRank).ToList();
                int missing = order.ManPower - agency.FreeManPower;
                if (fit.Count == 0 || agency.StartedOrderMap.Count >= People.GetPlayerChrIDList().Count / 2)
                    continue;
                if (hires && missing > 0 && UsualPlayer.CanSpare(missing * Agencies.GameData.BaseManPowerPrice))
                    Agencies.PurchaseManPower(building.ID, missing);
                if (order.ManPower <= agency.FreeManPower)
                    Agencies.AddChrSchedule(building.ID, id, fit[^1]);
            }
        }
    }

    /// <summary>Everybody on the board who is no match for the party, then the reward.</summary>
    public void Hunt()
    {
        foreach (var bounty in Bounties.Posted.ToArray())
            if (CanCatch(bounty) && journey.GoTo(bounty.MapID, bounty.RegionID) && CanCatch(bounty))
            {
                Find(bounty)!.FireEvent(EntityEvent.Hit, People.LeaderChrID);
                journey.LiveUntil(static () => Map.Battle is null);
            }
        FetchReward(journey);
    }

    /// <summary>For everybody who has been caught.</summary>
    public static void FetchReward(Journey journey)
    {
        if (Bounties.HasReward
            && Entities.GetMapEntities(Map.GameData.StartLocationID).FirstOrDefault(Bounties.IsOwedBy) is CharacterEntity keeper
            && journey.GoTo(keeper.LocationID, keeper.RegionID))
            Bounties.Submit(keeper);
    }

    static CharacterEntity? Find(BountyData bounty) => Entities.GetEntityData(bounty.TargetEntityID) as CharacterEntity;

    static bool CanCatch(BountyData bounty) =>
        Map.IsTraveling && People.GetLeader() is { InjuryMap.Count: 0 } && Find(bounty) is { State: EntityState.Normal } wanted
        && BattleManager.CalcLead([.. Map.DispatchedChrIDList], [wanted.TargetID, .. FindMates(wanted)]) > Helper.Sure;

    static IEnumerable<int> FindMates(CharacterEntity wanted) => wanted.Team == 0 ? []
        : Entities.GetMapEntities(wanted.LocationID)
            .OfType<CharacterEntity>()
            .Where(mate => mate != wanted && mate.Team == wanted.Team)
            .Select(static mate => mate.TargetID);
}
