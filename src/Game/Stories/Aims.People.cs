namespace Songfeng.Game.Stories;

/// <summary>Whom the leader would like to have beside him.</summary>
partial class Aims
{
    /// <summary>Who would come if he were asked, the best first.</summary>
    static IEnumerable<Aim> FindGuests() => SchoolModel.CountFreeHouses() == 0 ? [] :
        from guest in Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>()
        where guest.State == EntityState.Normal && guest.CanEnroll() && !Quests.IsNeeded(guest.ID) && OwnSchool.WhyNotJoin(guest.Character!) is null
        orderby guest.Character!.Rank descending
        select new Aim(guest.ID, guest.ID, [guest.GetName(), Map.GetMapInfo(guest.LocationID)?.GetName() ?? ""]);

    static IEnumerable<Aim> FindLove() => from lover in Ties.GetSocialData(People.LeaderChrID).LoverList.Select(People.GetChrByID).OfType<Character>()
        where Ties.CanMarry(lover, People.GetLeader()!)
        let there = Entities.GetEntityByChrID(lover.ID)
        where there is not null
        select new Aim($"{lover.ID}", there.ID, [lover.Name]);

    /// <summary>Papers come before it; those stand among what the player is after by themselves.</summary>
    static IEnumerable<Aim> FindBanquet() => from spouse in new[] { Ties.GetSocialData(People.LeaderChrID) }
        where spouse is { MateID: > 0, MateFlag: true } && !Ties.HadBanquet(spouse.MateID)
        from host in Ties.GameData.WeddingInfoMap.Keys.Select(Entities.GetEntityData).OfType<MapEntityData>()
        where !host.CheckState(EntityState.Dead)
        select new Aim($"{spouse.MateID}", host.ID, [People.GetChrByID(spouse.MateID)?.Name ?? "", Items.GetMoneyText(Wedding.Price)], Wedding.Price);
}
