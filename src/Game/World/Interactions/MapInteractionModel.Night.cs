/*
 * Leads two adults through a night, from the question to the morning. SpendNight settles whether
 * the other agrees, has GoToBedroom find a house if they are at home, and queues the story. Wake
 * is the callback of that story, so time, stamina and feelings move only after it. The house found
 * at the start is handed on to Wake, and null stands for a night without one. WhyNotTonight gives
 * the reasons of place and hour that speak against it beforehand.
 */
namespace Songfeng.Game.World;

/// <summary>Evenings of two who belong together.</summary>
partial class MapInteractionModel
{
    /// <summary>
    /// RestedMinutes is twelve hours of the good night's effect. Intimate is also the bound for
    /// chess until dawn, and Nearer is what each gains in liking for the other.
    /// </summary>
    const int RestedMinutes = 720, Intimate = 50_000, Nearer = 8000;

    /// <summary>A no needs no reason. Of the rest one sees a closed door.</summary>
    static void SpendNight(CharacterEntity who, Character leader)
    {
        if (who.Character is not { Age: >= Character.AdultAge } dear || leader.Age < Character.AdultAge)
            return;
        int strength = Instance.GetGeneralInteraction(GeneralInteractionType.SpendNight)!.StaminaCost;
        bool isHome = who.LocationID == Map.GameData.HomeMapID, isWoman = dear.Gender == GenderType.Female;
        RecordModel.Say(dear.IsSleeping ? "Night.Knock" : "Night.Ask", dear.Name);
        // Too little liking goes before tiredness. Only the other's stamina is looked at here; the
        // leader's is checked in WhyNot.
        string? no = Ties.GetSocialData(dear.ID).GetImpression(leader.ID) < Intimate ? "Night.Declines"
            : dear.GetCurrentValue(CharacterPropertyType.Stamina) < strength ? isWoman ? "Night.SheSleeps" : "Night.HeSleeps"
            : null;
        if (no is not null)
        {
            RecordModel.Say(no, dear.Name);
            return;
        }
        GlobalManager.Panels.Close(Panel.EntityDetail);
        // Done before the texts are chosen, because they depend on it. At home without a house the
        // story is the same as away from home.
        int? house = isHome ? GoToBedroom(who, dear, leader) : null;
        bool goesHome = house is not null;
        var told = new QuestMessageData { ID = Wedding.Night, Callback = () => Wake(who, dear, leader, strength, house) };
        told.Texts.Enqueue(("", Texts.GetText((goesHome, isWoman) switch
        {
            (true, true) => "Night.SheLeads",
            (true, _) => "Night.HeLeads",
            (_, true) => "Night.SheBolts",
            _ => "Night.HeBolts",
        })));
        told.Texts.Enqueue(("", Texts.FormatTextID("Night.Falls", Texts.GetText("Word.You"), dear.Name)));
        told.Texts.Enqueue(Quests.GetLine(goesHome ? "Night.MorningAtHome" : "Night.MorningAway"));
        Quests.Messages.Enqueue(told);
        Quests.GoOnIfHeard();
    }

    static void Wake(CharacterEntity who, Character dear, Character leader, int strength, int? house)
    {
        Time.PassUntil(TimeModel.Dawn);
        var place = Map.GetMapInfo(who.LocationID);
        // Both go through the same steps with the roles swapped, so each pays the stamina, keeps a
        // memory and grows fonder of the other.
        foreach (var (one, other) in (ReadOnlySpan<(Character, Character)>)[(leader, dear), (dear, leader)])
        {
            // Only with a house are they sent to bed in it.
            if (house is { } bedroom)
                People.DispatchChr(one.ID, DispatchType.Sleeping, bedroom);
            one.AddStaticModifier(IDs.GoodNight, RestedMinutes);
            one.ChangeStatRawValue(CharacterPropertyType.NightTalks, 1);
            one.ChangeStatRawValue(CharacterPropertyType.Stamina, -strength);
            Ties.AddRecord(one.ID, Memories.TalkedAllNight, place?.GetName() ?? "", place?.GetRegionName(who.RegionID) ?? "", other.Name);
            Ties.ChangeImpression(one.ID, other.ID, Nearer);
        }
        Wedding.LeadBack(who);
    }

    /// <summary>The leader's own, else the other's, else any. Null if there is no house yet.</summary>
    static int? GoToBedroom(CharacterEntity who, Character dear, Character leader)
    {
        // Happens before the search, so the other is taken off the schedule even if no house is
        // found.
        if (dear.IsJoinedSchool)
            Schedules.UnScheduleChr(dear.ID);
        if ((Houses.GetHouseByChrID(leader.ID) ?? Houses.GetHouseByChrID(dear.ID)
            ?? Buildings.GetFinished(BuildingType.House).FirstOrDefault()?.ID) is not { } house
            || Buildings.GetBuildingDataByID(house) is not { } building)
            return null;
        // The party and the other go to the same map and region; who has to be moved separately.
        Map.MoveTo(building.MapID, building.RegionID);
        Map.MoveEntity(building.MapID, building.RegionID, who);
        return house;
    }

    /// <summary>
    /// Whatever is neither evening nor night counts as day. Chess is refused by the same rule.
    /// </summary>
    static bool IsDay => Time.PartOfDay is not (PartOfDay.Evening or PartOfDay.Night);

    /// <summary>
    /// The first reason wins: place, then hour, then a meal. Away from the home map only a region
    /// with a rest room will do, and having no current region counts as none.
    /// </summary>
    static string? WhyNotTonight(MapEntityData who) =>
        who.LocationID != Map.GameData.HomeMapID && Map.GetCurRegionInfo()?.CheckAttributes(RegionAttributes.RestRoom) != true ? "Night.NotHere"
        : IsDay ? "Night.StillDay"
        : who is CharacterEntity { Character.IsEating: true } ? "Night.Eating"
        : null;
}
