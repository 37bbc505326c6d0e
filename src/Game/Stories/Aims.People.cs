namespace Songfeng.Game.Stories;

/// <summary>Whom the leader would like to have beside him.</summary>
partial class Aims
{
    /// <summary>So much somebody likes the leader who might come to live with him some day.</summary>
    const int Liking = 20_000;

    /// <summary>Who would come if he were asked, the best first.</summary>
    static IEnumerable<Aim> FindGuests() => SchoolModel.CountFreeHouses() == 0 ? [] :
        from guest in FindSingles()
        where OwnSchool.WhyNotJoin(guest.Character!) is null
        select new Aim(guest.ID, guest.ID, [guest.GetName(), Map.GetMapInfo(guest.LocationID)?.GetName() ?? ""]);

    /// <summary>Who would come if he liked the leader better, and loves something that lies in store.</summary>
    static IEnumerable<Aim> FindFriends() => from friend in FindSingles()
        where friend.LikingForLeader >= Liking && OwnSchool.GetPrestige() >= friend.Character!.GetEnrollPrestige()
            && OwnSchool.WhyNotJoin(friend.Character) is not null && !Talks.HasGift(friend.TargetID)
        let present = Items.GetThings(inBackpack: false).FirstOrDefault(thing =>
            friend.Character!.GetItemPreferenceFlag(thing.Info!.SubType) == 2 && Keeping.CountSpare(thing, []) > 0)
        where present is not null
        select new Aim(friend.ID, friend.ID, [friend.GetName(), present.GetColorlessName()]);

    /// <summary>Those who belong to nobody, the best first.</summary>
    static IEnumerable<CharacterEntity> FindSingles() => from one in Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>()
        where one.State == EntityState.Normal && one.CanEnroll() && !Quests.IsNeeded(one.ID)
        orderby one.Character!.Rank descending
        select one;

    static IEnumerable<Aim> FindLove() => from lover in Ties.GetSocialData(People.LeaderChrID).LoverList.Select(People.GetChrByID).OfType<Character>()
        where Ties.CanMarry(lover, People.GetLeader()!)
        let there = Entities.GetEntityByChrID(lover.ID)
        where there is not null
        select new Aim($"{lover.ID}", there.ID, [lover.Name]);

    /// <summary>Papers come before it; those stand among what the player is after by themselves.</summary>
    static IEnumerable<Aim> FindBanquet() =>
        Ties.GetSocialData(People.LeaderChrID) is not { MateID: > 0 and var spouse, MateFlag: true } || Ties.HadBanquet(spouse) ? [] :
        from host in Ties.GameData.WeddingInfoMap.Keys.Select(Entities.GetEntityData).OfType<MapEntityData>()
        where !host.CheckState(EntityState.Dead)
        select new Aim($"{spouse}", host.ID, [People.GetChrByID(spouse)?.Name ?? "", Items.GetMoneyText(Wedding.Price)], Wedding.Price);
}
