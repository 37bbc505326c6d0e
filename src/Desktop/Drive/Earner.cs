namespace Songfeng.Desktop.Drive;

/// <summary>Earns wherever something is to be earned: with other people's goods, and with whoever is wanted.</summary>
sealed class Earner(Journey journey)
{
    /// <summary>So much better he wants to be before he picks a fight.</summary>
    const float Sure = 1.2f;

    static MapModel World => MapModel.Instance;

    static EscortAgencyModel Agencies => EscortAgencyModel.Instance;

    /// <summary>Carts go as long as there are hands, the best paid first, and half of the school stays at home. Who is after money hires more hands.</summary>
    public static void SendOut(bool hires)
    {
        var people = CharacterModel.Instance;
        foreach (var building in BuildingModel.Instance.GetFinished(BuildingType.EscortAgency))
        {
            var agency = Agencies.GetEscortAgencyData(building.ID);
            foreach (var (id, order) in agency.SelectableOrderMap.OrderByDescending(static order => (float)Agencies.GetReward(order.Value) / order.Value.ObjectDistance).ToArray())
            {
                var fit = people.GetDispatchableChrList(null, leaderForbid: true).Where(chr => people.GetChrByID(chr)!.rank >= Agencies.GetOrderInfo(order.Level).RequiredRank).ToList();
                int missing = order.ManPower - agency.FreeManPower;
                if (fit.Count == 0 || agency.StartedOrderMap.Count >= people.GetPlayerChrIDList().Count / 2)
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
        var board = BountyModel.Instance;
        foreach (var bounty in board.Posted.ToArray())
            if (CanCatch(bounty) && journey.GoTo(bounty.MapID, bounty.RegionID) && CanCatch(bounty))
            {
                Find(bounty)!.FireEvent(EntityEvent.Hit, CharacterModel.Instance.LeaderChrID);
                journey.LiveUntil(static () => World.Battle is null);
            }
        if (MapEntityModel.Instance.GetMapEntities(World.GameData.StartLocationID).OfType<CharacterEntity>().FirstOrDefault(who => who.InfoID == board.KeeperID) is { } keeper && journey.GoTo(keeper.LocationID, keeper.RegionID))
            board.Submit(keeper);
    }

    static CharacterEntity? Find(BountyData bounty) => MapEntityModel.Instance.GetEntityData(bounty.TargetEntityID) as CharacterEntity;

    static bool CanCatch(BountyData bounty) => World.IsTraveling && CharacterModel.Instance.GetLeader() is { InjuryMap.Count: 0 } && Find(bounty) is { State: EntityState.Normal } wanted
        && BattleManager.CalcLead([.. World.DispatchedChrIDList], [wanted.TargetID, .. FindMates(wanted)]) > Sure;

    static IEnumerable<int> FindMates(CharacterEntity wanted) => wanted.Team == 0 ? []
        : MapEntityModel.Instance.GetMapEntities(wanted.LocationID).OfType<CharacterEntity>().Where(mate => mate != wanted && mate.Team == wanted.Team).Select(static mate => mate.TargetID);
}
