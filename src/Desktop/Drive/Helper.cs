namespace Songfeng.Desktop.Drive;

/// <summary>Goes where quests lead, does what people ask for on his way, and now and then looks up somebody who has something on his mind.</summary>
sealed class Helper(Journey journey)
{
    /// <summary>So much better he wants to be before he picks a fight.</summary>
    const float Sure = 1.2f;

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

    static MapModel World => MapModel.Instance;

    /// <summary>One place after the other, each once, and whatever else is asked for in those towns.</summary>
    public void GoRound()
    {
        var seen = new HashSet<QuestPlace>();
        bool hasRoamed = false;
        while (CharacterModel.Instance.GetLeader()?.NeedTreat(Serious) == false)
        {
            var next = FindTask(seen);
            if (next is null && !hasRoamed)
                (next, hasRoamed) = (FindWorried(), true);
            if (next is null)
                return;
            seen.Add(next);
            if (journey.GoTo(next.MapID, next.RegionID))
                Meet();
        }
    }

    /// <summary>Whoever would tell him what quest he has.</summary>
    static QuestPlace? FindWorried() => MapEntityModel.Instance.GetAllEntityDataMap().Values.Where(static one => one.State == EntityState.Normal && World.GetRegionInfo(one.LocationID, one.RegionID) is not null && QuestModel.Instance.GetEntityQuestList(one).Any())
        .Select(static one => new QuestPlace(one.LocationID, one.RegionID)).ToArray().GetRandomValue();

    /// <summary>What is asked for here comes first, then where quests lead.</summary>
    static QuestPlace? FindTask(HashSet<QuestPlace> seen)
    {
        foreach (var errand in RandomQuestModel.Instance.GetHeard().Where(static errand => !errand.Tracing && errand.EntityList.Any(static one => MapEntityModel.Instance.GetEntityData(one.ID)?.LocationID == World.CurMapID)).ToArray())
            RandomQuestModel.Instance.Trace(errand, true);
        return Trace.All.SelectMany(static task => task.Places.Select(place => (Place: new QuestPlace(place.MapID, place.RegionID), IsQuest: Notes.IsStory(task) && Notes.IsReady(task))))
            .Where(lead => !seen.Contains(lead.Place) && (lead.IsQuest || lead.Place.MapID == World.CurMapID))
            .Select(static lead => lead.Place).OrderByDescending(static place => place.MapID == World.CurMapID).FirstOrDefault();
    }

    /// <summary>Whoever waits for him here has his say; one thing may lead to the next.</summary>
    void Meet()
    {
        var done = new HashSet<(string, object)>();
        while (World.GetCurRegionInfo()!.EntityIDList.Select(MapEntityModel.Instance.GetEntityData).OfType<MapEntityData>().Any(one => Help(one, done)))
            journey.LiveUntil(static () => World.Battle is null && QuestModel.Instance.Messages.Count + QuestModel.Instance.Dialogs.Count == 0);
    }

    static bool Help(MapEntityData one, HashSet<(string, object)> done)
    {
        foreach (var (quest, stage) in QuestModel.Instance.GetEntityQuestList(one))
            if (done.Add((one.ID, (quest.ID, stage))))
            {
                QuestModel.Instance.TakeUp(one, quest, stage);
                return true;
            }
        foreach (var awaited in RandomQuestModel.Instance.GetAwaited(one.ID))
            if (deeds.TryGetValue(awaited, out var deed) && done.Add((one.ID, awaited)))
            {
                deed(one);
                return true;
            }
        return false;
    }

    static void Do(MapEntityData one, GeneralInteractionType deed)
    {
        World.InteractingEntity = one;
        MapInteractionModel.Instance.GeneralInteraction(deed);
        World.InteractingEntity = null;
    }

    /// <summary>What he waits for, if it is in the bags.</summary>
    static void Give(MapEntityData who)
    {
        int leader = CharacterModel.Instance.LeaderChrID;
        var bags = new List<ItemData>();
        ItemModel.Instance.GetBackpackItemDataListByType(null, bags);
        foreach (var item in bags)
            if (RandomQuestModel.Instance.GetWantedAmount(who.ID, item) is { } amount)
            {
                who.FireEvent(EntityEvent.Given, leader, (ContextArgType.ManipulatedItem, item.ID), (ContextArgType.ManipulatedItemAmount, amount));
                return;
            }
    }

    static void Fight(MapEntityData who)
    {
        if (who is CharacterEntity { State: EntityState.Normal } foe && BattleManager.CalcLead([.. World.DispatchedChrIDList], [foe.TargetID]) > Sure)
            foe.FightPlayer(playerProvoke: true);
    }
}
