namespace Songfeng.Desktop.Drive;

/// <summary>Goes where quests lead and does what people ask for on his way.</summary>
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
        var seen = new HashSet<(string, string)>();
        while (FindNext(seen) is var (mapID, regionID) && CharacterModel.Instance.GetLeader()?.NeedTreat(Serious) == false)
        {
            seen.Add((mapID, regionID));
            if (journey.GoTo(mapID, regionID))
                Meet();
        }
    }

    /// <summary>What is asked for here comes first, then where quests lead.</summary>
    static (string MapID, string RegionID)? FindNext(HashSet<(string, string)> seen)
    {
        foreach (var errand in RandomQuestModel.Instance.GetHeard().Where(static errand => !errand.Tracing && errand.EntityList.Any(static one => MapEntityModel.Instance.GetEntityData(one.ID)?.LocationID == World.CurMapID)).ToArray())
            RandomQuestModel.Instance.Trace(errand, true);
        var places = Trace.All.SelectMany(static trace => trace.Places.Select(place => (place.MapID, place.RegionID, IsQuest: QuestModel.Instance.GetQuestInfo(trace.ID) is not null)))
            .Where(place => !seen.Contains((place.MapID, place.RegionID)) && (place.IsQuest || place.MapID == World.CurMapID)).ToList();
        return places.Count == 0 ? null : places.OrderByDescending(static place => place.MapID == World.CurMapID).Select(static place => (place.MapID, place.RegionID)).First();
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
