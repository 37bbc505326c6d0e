namespace Songfeng.Playtest.Drive;

/// <summary>Goes where quests lead, does what people ask for on his way, and now and then looks up somebody who has something on his mind.</summary>
sealed class Helper(Journey journey)
{
    /// <summary>So much better he wants to be before he picks a fight.</summary>
    internal const float Sure = 1.2f;

    /// <summary>With a hurt of this level he goes home.</summary>
    const int Serious = 2;

    /// <summary>What errands wait for, and how he goes about it.</summary>
    static readonly Dictionary<EntityEvent, Action<MapEntityData>> deeds = new()
    {
        [EntityEvent.Talk] = static who => Do(who, GeneralInteractionType.Talk),
        [EntityEvent.SwitchOn] = static thing => Do(thing, GeneralInteractionType.SwitchOn),
        [EntityEvent.Unlock] = static chest => Do(chest, GeneralInteractionType.UnLock),
        [EntityEvent.Given] = Give,
        [EntityEvent.LoseDuel] = Fight,
        [EntityEvent.KilledByPlayer] = Fight,
    };

    /// <summary>One place after the other, each once, and whatever else is asked for in those towns.</summary>
    public void GoRound()
    {
        var seen = new HashSet<QuestPlace>();
        bool hasRoamed = false;
        while (People.GetLeader()?.NeedTreat(Serious) == false)
        {
            var next = FindTask(seen);
            if (next is null && !hasRoamed)
            {
                next = FindWorried();
                hasRoamed = true;
            }
            if (next is null)
                return;
            seen.Add(next);
            if (journey.GoTo(next.MapID, next.RegionID))
                Meet();
        }
    }

    /// <summary>Whoever would tell him what quest he has.</summary>
    static QuestPlace? FindWorried() => Entities.GetAllEntityDataMap().Values.Where(static one =>
        one.State == EntityState.Normal && Map.GetRegionInfo(one.LocationID, one.RegionID) is not null && Quests.GetEntityQuestList(one).Any())
        .Select(static one => new QuestPlace(one.LocationID, one.RegionID)).ToArray().GetRandomValue();

    /// <summary>What is asked for here comes first, then where quests lead.</summary>
    static QuestPlace? FindTask(HashSet<QuestPlace> seen)
    {
        foreach (var errand in Errands.GetHeard().Where(static errand =>
            !errand.Tracing && errand.EntityList.Any(static one => Entities.GetEntityData(one.ID)?.LocationID == Map.CurMapID)).ToArray())
            Errands.Trace(errand, true);
        return Trace.All.SelectMany(static task =>
            task.Places.Select(place => (Place: new QuestPlace(place.MapID, place.RegionID), IsQuest: Notes.IsStory(task) && Notes.IsReady(task))))
            .Where(lead => !seen.Contains(lead.Place) && (lead.IsQuest || lead.Place.MapID == Map.CurMapID))
            .Select(static lead => lead.Place).OrderByDescending(static place => place.MapID == Map.CurMapID).FirstOrDefault();
    }

    /// <summary>Whoever waits for him here has his say; one thing may lead to the next.</summary>
    void Meet()
    {
        var done = new HashSet<(string, object)>();
        while (Map.GetCurRegionInfo()!.GetEntities().Any(one => Help(one, done)))
            journey.LiveUntil(static () => Map.Battle is null && Quests.Messages.Count + Quests.Dialogs.Count == 0);
    }

    static bool Help(MapEntityData one, HashSet<(string, object)> done)
    {
        foreach (var (quest, stage) in Quests.GetEntityQuestList(one))
            if (done.Add((one.ID, (quest.ID, stage))))
            {
                Quests.TakeUp(one, quest, stage);
                return true;
            }
        foreach (var awaited in Errands.GetAwaited(one.ID))
            if (deeds.TryGetValue(awaited, out var deed) && done.Add((one.ID, awaited)))
            {
                deed(one);
                return true;
            }
        return false;
    }

    static void Do(MapEntityData one, GeneralInteractionType deed)
    {
        Map.InteractingEntity = one;
        Interactions.GeneralInteraction(deed);
        Map.InteractingEntity = null;
    }

    /// <summary>What he waits for, if it is in the bags.</summary>
    static void Give(MapEntityData who)
    {
        int leader = People.LeaderChrID;
        var bags = Items.GetThings(inBackpack: true);
        foreach (var item in bags)
            if (Errands.GetWantedAmount(who.ID, item) is { } amount)
            {
                who.FireEvent(EntityEvent.Given, leader, (ContextArgType.ManipulatedItem, item.ID), (ContextArgType.ManipulatedItemAmount, amount));
                return;
            }
    }

    static void Fight(MapEntityData who)
    {
        if (who is CharacterEntity { State: EntityState.Normal } foe && BattleManager.CalcLead([.. Map.DispatchedChrIDList], [foe.TargetID]) > Sure)
            foe.FightPlayer();
    }
}
