namespace Songfeng.Game.Stories;

/// <summary>Something to want that can be begun today.</summary>
/// <param name="What">The id of what it is about.</param>
/// <param name="Where">A region, "linjiang/market", or somebody: then it leads to wherever he is.</param>
/// <param name="Words">They fill the lines of its kind.</param>
/// <param name="Price">So many coins it takes.</param>
public sealed record Aim(string What, string Where, string[] Words, int Price = 0);

/// <summary>A kind of aims. The text "Aim.Bed" is its heading; "Aim.Bed.Lines" has several ways to say it, which take turns.</summary>
/// <param name="Rest">Days after one of them before the next of its kind.</param>
/// <param name="Find">All that there are today, the best first. Whether the school has the money is none of its business.</param>
/// <param name="IsReached">Asked with what the aim was about.</param>
/// <param name="CanWin">Where it leads to a fight. That has to be tried out, which takes time: asked only of what is about to be named.</param>
public sealed record AimKind(string Name, int Rest, Func<IEnumerable<Aim>> Find, Predicate<string> IsReached, Predicate<Aim>? CanWin = null);

/// <summary>What a school can want, from its first room to its last shop. <see cref="AimModel"/> chooses from it each morning.</summary>
public static partial class Aims
{
    /// <summary>Those that haven't come up yet do so in this order.</summary>
    public static readonly AimKind[] Kinds =
    [
        new("Room", 0, FindRooms, static room => Buildings.GetBuildingCount(Enum.Parse<BuildingType>(room)) > 0),
        new("Place", 4, FindPlaces, static place => Map.HasBeenTo(place)),
        new("Research", 0, FindResearch, static _ => Research.CurResearchID is not null),
        new("Wanted", 8, FindWanted, static notice => Bounties.IsLockedUp(notice), CanCatch),
        new("Bed", 6, FindBeds, static _ => SchoolModel.IsBedComing || SchoolModel.CountFreeHouses() > 0),
        new("Material", 12, FindMaterials, static thing => Produce.IsOrdered(thing) || Items.GetInventoryItemAmount(thing) >= Research.CountWanted(thing)),
        new("Guest", 12, FindGuests, static who => Entities.GetEntityData(who) is CharacterEntity { Character.IsJoinedSchool: true }),
        new("Friend", 20, FindFriends, static who => Entities.GetEntityData(who) is CharacterEntity friend && Talks.HasGift(friend.TargetID)),
        new("Skill", 16, FindSkills, static skill => People.GetLeader()?.MartialSkills.ContainsKey(skill) == true),
        new("Gift", 16, FindGifts, static school => Alliances.GetDemand(school) is null),
        new("Rival", 30, FindRivals, HasSparred, CanBeat),
        new("Challenger", 16, FindChallengers, HasSparred, CanBeat),
        new("Book", 30, FindBooks, HasBook),
        new("Favour", 16, FindFavours, HasBook),
        new("Tower", 30, FindTower, static _ => Tower.IsStageOn),
        new("Maze", 30, FindMazes, static maze => Triggers.CheckCountdownFlag(maze)),
        new("Escort", 20, FindEscorts, static agency => HasCartsOut(int.Parse(agency))),
        new("Ride", 20, FindRides, static _ => Stables.Trips.Count > 0),
        new("Love", 30, FindLove, static _ => Ties.GetSocialData(People.LeaderChrID).MateID > 0),
        new("Banquet", 30, FindBanquet, static spouse => Ties.HadBanquet(int.Parse(spouse))),
        new("Shop", 20, static () => FindEstates(EstateType.Shop), static shop => Estates.IsOwned(shop)),
        new("Theatre", 20, static () => FindEstates(EstateType.Theatre), static stage => Estates.IsOwned(stage)),
        new("Woods", 40, static () => FindEstates(EstateType.Forest), static woods => Estates.IsOwned(woods)),
        new("Mine", 40, static () => FindEstates(EstateType.Mine), static mine => Estates.IsOwned(mine)),
        new("Road", 40, static () => MapModel.HasHorses ? FindEstates(EstateType.Stable) : [], static road => Estates.IsOwned(road)),
        new("Master", 24, FindMasters, HasSparred),
    ];
}
