namespace Songfeng.Game.Stories;

/// <summary>Who has a quest to offer, and where those lead that the player is after.</summary>
partial class QuestModel
{
    /// <summary>By whoever offers it.</summary>
    ILookup<string, (QuestInfo Quest, int Stage)> offers = Enumerable.Empty<(QuestInfo, int)>().ToLookup(static _ => "");

    void FindOffers() => offers = QuestInfos.Values
        .SelectMany(static quest => quest.QuestStageMap.Where(static stage => stage.Value.TriggerEntityID != "").Select(stage => (quest, stage.Key)))
        .ToLookup(static offer => offer.quest.QuestStageMap[offer.Key].TriggerEntityID);

    /// <summary>What comes on a day that is known, in a few words, and whether it comes to the school.</summary>
    public IEnumerable<(string Words, bool IsAtHome)> FindAnnounced() =>
        from taken in Accepted
        let words = GetQuestInfo(taken.ID)!.GetStageText(taken.Stage, "Notice")
        where words.Length > 0
        select (ScriptTexts.Fill(words, null, null), GetPlaces(taken).All(static lead => lead.Place.MapID == Map.GameData.HomeMapID));

    /// <summary>What somebody or something offers now: of each quest the stage that it has come to, if its time has come.</summary>
    public IEnumerable<(QuestInfo Quest, int Stage)> GetEntityQuestList(MapEntityData entity) => offers.Contains(entity.ID) ? FindOffered(entity) : [];

    IEnumerable<(QuestInfo Quest, int Stage)> FindOffered(MapEntityData entity) => offers[entity.ID]
        .Where(offer => offer.Quest.QuestStageMap[offer.Stage].PreStage == GetStage(offer.Quest.ID) && !IsQuestOver(offer.Quest.ID)
            && (string.IsNullOrEmpty(offer.Quest.PreQuest) || IsQuestOver(offer.Quest.PreQuest))
            && !Messages.Any(told => told.QuestStage is not null && told.ID == offer.Quest.ID))
        .DistinctBy(static offer => offer.Quest)
        .Where(offer => IsShown(offer.Quest.QuestStageMap[offer.Stage], entity));

    /// <summary>A quest that isn't over begins or goes on with him where he is.</summary>
    public bool IsNeeded(string entityID) => offers[entityID].Any(offer => !IsQuestOver(offer.Quest.ID))
        || Accepted.Any(quest => GetPlaces(quest).Any(lead => lead.Entity?.ID == entityID));

    /// <summary>The player has taken the offer up.</summary>
    public void TakeUp(MapEntityData entity, QuestInfo quest, int stage)
    {
        if (quest.QuestStageMap[stage].TriggerID is not { Length: > 0 } trigger)
        {
            SetQuestStage(quest.ID, stage);
            return;
        }
        using var context = entity.GetContext(People.LeaderChrID);
        Triggers.ExecuteIgnoreEvent(trigger, showFailedMsg: false, context, ignoreCondition: false);
    }

    /// <summary>Where a quest leads now. Whoever is meant there is named.</summary>
    public IEnumerable<(QuestPlace Place, MapEntityData? Entity)> GetPlaces(QuestData quest)
    {
        if (GetQuestInfo(quest.ID)?.QuestStageMap.GetValueOrDefault(quest.Stage) is not { } stage)
            return [];
        var own = new QuestPlace(stage.LocationID, stage.RegionID);
        bool isPlace = IsThere(own);
        return [
            .. isPlace ? [(own, null)] : Find(stage.EntityID),
            .. quest.ExtraTraceEntityIDList.SelectMany(Find),
            .. quest.ExtraTracePosList.Where(IsThere).Select(static place => (place, (MapEntityData?)null)),
        ];

        static bool IsThere(QuestPlace place) => Map.GetRegionInfo(place.MapID, place.RegionID) is not null;

        static IEnumerable<(QuestPlace, MapEntityData?)> Find(string id) =>
            Entities.GetEntityData(id) is { State: EntityState.Normal or EntityState.Comatose } entity && IsThere(new(entity.LocationID, entity.RegionID))
                ? [(new(entity.LocationID, entity.RegionID), entity)] : [];
    }

    /// <summary>Something that the player is after is there.</summary>
    public bool LeadsTo(string mapID) => Accepted.Any(quest => GetPlaces(quest).Any(lead => lead.Place.MapID == mapID));

    /// <summary>-1 before it has begun.</summary>
    public int GetStage(string questID) => GetQuestData(questID)?.Stage ?? -1;

    static bool IsShown(QuestStage stage, MapEntityData entity)
    {
        if (string.IsNullOrEmpty(stage.ShowTriggerID))
            return true;
        using var context = entity.GetContext(People.LeaderChrID);
        return Triggers.CheckCondition(stage.ShowTriggerID, showFailedMsg: false, context);
    }
}
