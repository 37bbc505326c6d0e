namespace Songfeng.Game.Stories;

/// <summary>What can be begun without leaving the hill.</summary>
partial class Aims
{
    static string Home => Map.GameData.HomeMapID;

    static string Hall => PlaceOf(Buildings.GetFinished(BuildingType.MainHall)[0]);

    static string PlaceOf(BuildingData building) => RegionKey.Of(building.MapID, building.RegionID);

    /// <summary>What there is wood and room for. Where there is no room, something has to be cleared away before.</summary>
    static IEnumerable<Aim> FindBuildable(Func<BuildingInfo, bool> isWanted) => Buildings.FreeSite is not { } site ? [] :
        from house in Buildings.GetBuildable()
        where isWanted(house) && !Buildings.FindLacks(house, money: 0).Any()
        orderby house.Cost
        select new Aim($"{house.ID}", RegionKey.Of(Home, site), [house.GetName(), Texts.GetText(house.DescID)], house.Cost);

    static IEnumerable<Aim> FindRooms() => TipsModel.IsBedNext ? [] : FindBuildable(static room => Buildings.GetBuildingCount(room.ID) == 0);

    static IEnumerable<Aim> FindBeds() => SchoolModel.CountFreeHouses() > 0 || SchoolModel.IsBedComing ? []
        : FindBuildable(static house => house.ID == BuildingType.House);

    /// <summary>While a quest waits for one, nothing else is named: the hall opens on that.</summary>
    static IEnumerable<Aim> FindResearch()
    {
        var asked = Research.FindAsked();
        return from research in Research.GetAtHand()
            where asked is null || research == asked
            orderby research.Cost
            select new Aim(research.ID, Hall, [research.GetName(), research.GetDesc()], research.Cost);
    }

    /// <summary>What the leader could learn and hasn't: it stands on the shelf.</summary>
    static IEnumerable<Aim> FindSkills() => from skill in new NextSkill(People.GetLeader()!).FindOnShelf()
        select new Aim(skill, Hall, [Skills.GetSkillInfoByID(skill)!.GetName()]);

    /// <summary>What the next research lacks, if one of the rooms could make it of what there is, and hasn't been told to.</summary>
    static IEnumerable<Aim> FindMaterials() => from next in Research.GetWaiting()
        let lack = next.Missing[0]
        where lack.Thing is not null && !Produce.IsOrdered(lack.Thing.ID)
        let room = Recipes.FindRoom(lack.Thing)
        where room is not null
        select new Aim(lack.Thing.ID, PlaceOf(room),
            [next.Research.GetName(), Items.GetItemNameWithUnitByInfo(lack.Thing, lack.Amount), room.GetName(), next.Research.GetDesc()]);

    /// <summary>A school lacks what lies in store and isn't needed there.</summary>
    static IEnumerable<Aim> FindGifts() => from school in Alliances.GetSchools()
        let lack = Alliances.GetDemand(school.ID)
        where lack is not null && !Alliances.IsEnemy(school)
        let there = Items.GetThings(inBackpack: false, lack.Value.Item.Type).FirstOrDefault(item => item.InfoID == lack.Value.Item.ID && !item.IsPoisoned())
        where there is not null && Keeping.CountSpare(there, []) >= lack.Value.Amount
        select new Aim(school.ID, Hall, [school.GetName(), Items.GetItemNameWithUnitByInfo(lack.Value.Item, lack.Value.Amount)]);

    static bool HasCartsOut(int agency) => Agencies.GetEscortAgencyData(agency).StartedOrderMap.Count > 0;

    /// <summary>What pays best of what there are hands for, and somebody who can lead them.</summary>
    static IEnumerable<Aim> FindEscorts() => from building in Buildings.GetFinished(BuildingType.EscortAgency)
        let agency = Agencies.GetEscortAgencyData(building.ID)
        where agency.StartedOrderMap.Count == 0
        from order in agency.SelectableOrderMap.Values
        where order.ManPower <= agency.FreeManPower && People.GetDispatchableChrList(leaderForbid: true)
            .Exists(id => People.GetChrByID(id)!.Rank >= Agencies.GetOrderInfo(order.Level).RequiredRank)
        orderby Agencies.GetReward(order) descending
        select new Aim($"{building.ID}", PlaceOf(building),
            [Agencies.GetCargo(order).Name, Map.GetMapInfo(order.LocationID)!.GetName(), Items.GetMoneyText(Agencies.GetReward(order))]);

    static IEnumerable<Aim> FindRides() => from stable in Buildings.GetFinished(BuildingType.Stable)
        where Stables.FreeHorses > 0 && Stables.Trips.Count == 0 && People.GetDispatchableChrList(leaderForbid: true).Count > 0
        select new Aim($"{stable.ID}", PlaceOf(stable), []);
}
