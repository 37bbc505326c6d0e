namespace Songfeng.Game.World;

/// <summary>What one can do to whoever and whatever stands on the land.</summary>
public enum GeneralInteractionType
{
    Talk = 0, Give = 1, Trade = 2, Ask = 3, Inquiry = 4, Compete = 5, Hit = 6, Steal = 7, Bet = 8, Treat = 9, Ride = 10, Ship = 11, Pick = 12,
    Investigate = 13, PutIn = 14, TakeOut = 15, Gather = 16, SwitchOn = 17, SwitchOff = 18, Repair = 19, WakeUp = 20, Decapitate = 21,
    Lodging = 22, PlasticSurgery = 23, Enter = 24, AllianceShop = 26, UnLock = 27, Consult = 29, PackUp = 30, ListenToMusic = 32,
    Chase = 33, Marry = 34, Poison = 35, Empoison = 36, MakePoison = 37, PointShop = 38, DrinkToMusic = 39, PlayChess = 40, Invite = 41,
    Breakup = 42, Divorce = 43, InviteMate = 44, RemoveMate = 45, SpendNight = 46, DissolveHatred = 47, MediateHatred = 48,
}

/// <summary>Who offers it, and when.</summary>
/// <param name="AvailableState">It is offered in these states.</param>
/// <param name="ExclusiveProperty">Who has all of these doesn't offer it; without any, everybody does.</param>
/// <param name="HideFromEnemy">Not by whoever hates the leader too much.</param>
/// <param name="Cost">The price of a service.</param>
public sealed record GeneralInteraction(GeneralInteractionType Type, string NameID, [property: Names("Text")] string? Tooltip = null, int StaminaCost = 0,
    EntityProperty RequiredProperty = 0, EntityState AvailableState = 0, EntityProperty ExclusiveProperty = 0, bool HideFromEnemy = false, int Cost = 0)
{
    /// <summary>Whether who has this definition may offer it in this state.</summary>
    public bool IsOffered(MapEntityInfo info, EntityState state) =>
        info.HaveProperty(RequiredProperty) && (state & ~AvailableState) == 0 && (ExclusiveProperty == 0 || !info.HaveProperty(ExclusiveProperty));

    public string GetName() => Texts.GetText(NameID);
}

public sealed class MapInteractionGameData
{
    /// <summary>What each kind may offer, in the order in which it is shown.</summary>
    public List<GeneralInteractionType> CharacterInteractionList = [], ItemInteractionList = [], EnvironmentInteractionList = [],
        CorpseInteractionList = [];

    /// <summary>Instead of the first list for who belongs to the school or goes with the party.</summary>
    public List<GeneralInteractionType> PlayerAndFollowerInteractionList = [];
    public Dictionary<GeneralInteractionType, GeneralInteraction> GeneralInteractionMap = [];
}
