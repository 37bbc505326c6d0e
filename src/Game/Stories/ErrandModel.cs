namespace Songfeng.Game.Stories;

/// <summary>
/// Errands: small things that people ask for. They come up by chance, made from templates and from whoever is there, and
/// pass when their time is over. Everything about one lies in its <see cref="ErrandData"/>, so nothing of it remains.
/// </summary>
public sealed partial class ErrandModel : Model<ErrandModel, ErrandGameData, ErrandUserData>
{
    const int FirstPause = 48;

    OrderedDictionary<string, ErrandInfo> infos = [];

    /// <summary>Those that are on, the latest last.</summary>
    public IReadOnlyCollection<ErrandData> Running => UserData.QuestDataMap.Values;

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, OnQuarterChanged);
        EventDispatcher.AddListener(Events.MapEntity.Died, static entity => Instance.OnEntityLeft(entity.ID, enroll: false));
        EventDispatcher.AddListener(Events.MapEntity.Destructed, static entity => Instance.OnEntityLeft(entity.ID, enroll: false));
        EventDispatcher.AddListener(Events.Character.AddPlayerChr, static chrID => Instance.OnEntityLeft(Entities.GetEntityByChrID(chrID)?.ID, enroll: true));
        EventDispatcher.AddListener(Events.Character.OnNameChanged, static chrID => Instance.CallByName(Entities.GetEntityByChrID(chrID)));
        StoryEnd.Register(StageTold, StageOver);
        StoryEnd.Register(Answered, Answer);
    }

    public override void LoadGameData()
    {
        base.LoadGameData();
        Tables.LoadEntries<ErrandInfo>("Errand/ErrandInfo", map => infos = map);
    }

    public override void AfterLoadUserData()
    {
        if (UserData.NextGenInterval == 0)
            UserData.NextGenInterval = Time.TotalQuarters + FirstPause;
        foreach (var quest in Running.ToArray())
        {
            // Time that an older template had stopped goes on.
            quest.Hold &= quest.Info?.QuestStages.Exists(static stage => stage.OpenHold) == true;
            // The template is gone, or has no room for all of them any more.
            if (quest.Info is null || quest.Info.EntityInfoList.Count < quest.EntityList.Count)
                RemoveQuest(quest.ID);
            else if (quest.QuestQueue.Count == 0 && !CanEnd(quest))
                GiveUp(quest);
        }
    }

    public IReadOnlyDictionary<string, ErrandInfo> GetAllQuestInfoMap() => infos;

    public ErrandInfo? GetQuestInfo(string? infoID) => string.IsNullOrEmpty(infoID) ? null : infos.GetValueOrDefault(infoID);

    public ErrandData? GetQuestData(int questID) => UserData.QuestDataMap.GetValueOrDefault(questID);

    /// <summary>Asked for everybody on the land again and again.</summary>
    public ErrandData? GetQuestDataByEntityID(string? entityID) =>
        entityID is null ? null : (UserData.Concerned ??= FindConcerned()).GetValueOrDefault(entityID);

    Dictionary<string, ErrandData> FindConcerned()
    {
        var concerned = new Dictionary<string, ErrandData>();
        foreach (var quest in UserData.QuestDataMap.Values)
            foreach (var one in quest.EntityList)
                concerned.TryAdd(one.ID, quest);
        return concerned;
    }

    public ErrandData? GetQuestDataByTriggerID(int dynamicTriggerID) =>
        Running.FirstOrDefault(quest => dynamicTriggerID >= 0 && quest.TriggerList.Contains(dynamicTriggerID));

    /// <summary>False for whoever has to stay where he is until an errand is over.</summary>
    public bool IsEntityMoveable(string entityID) => GetQuestDataByEntityID(entityID) is not { Info: { } info } quest
        || !info.CheckAttributes(ErrandAttribute.ForbidMove) && !info.EntityInfoList[quest.IndexOf(entityID)].ForbidMove;

    void OnQuarterChanged()
    {
        // Nobody asks for anything at night.
        if (Time.TotalQuarters >= UserData.NextGenInterval && Time.AreDoorsOpen)
        {
            UserData.NextGenInterval += GameRandom.Range(GameData.QuestGenIntervalMin, GameData.QuestGenIntervalMax);
            if (Running.Count < GameData.MaxQuestAmount)
                GameRandom.Aside(() => GenerateQuestData());
        }
        // What has just happened is told first. Whoever takes back what was his comes by day.
        foreach (var quest in Running.Where(static quest => quest is { RemainTime: 0, QuestQueue.Count: 0 }
            && (Time.AreDoorsOpen || !FindEntrusted(quest).Any())).ToArray())
        {
            if (quest.Tracing)
                TellPassed(quest);
            Drop(quest);
        }
    }

    /// <summary>Whoever was in danger has come out of it without the player; else he reads where he needn't go any more.</summary>
    static void TellPassed(ErrandData quest)
    {
        string end = quest.Fill(quest.Info?.Words.GetText("PassedDesc") ?? "");
        if (end.Length > 0)
            RecordModel.Say(RecordType.System, "Errand.EndedWell", GetTraceTitle(quest), end);
        else
            RecordModel.Say(RecordType.System, "Errand.Passed", GetTraceTitle(quest), GetNextGoal(quest));
    }

    /// <summary>
    /// Without whom it was about there is no errand, nor without somebody whom it can't end without; and whoever joins the
    /// school has nothing to ask for any more. What has just happened is told first.
    /// </summary>
    void OnEntityLeft(string? entityID, bool enroll)
    {
        if (GetQuestDataByEntityID(entityID) is not { } quest)
            return;
        if (enroll)
        {
            if (quest.Tracing)
                RecordModel.Say(RecordType.System, "Errand.Joined", GetTraceTitle(quest), Entities.GetEntityData(entityID)?.GetName());
            Drop(quest);
        }
        else if (quest.QuestQueue.Count == 0 && (quest.IndexOf(entityID!) == 0 || !CanEnd(quest)))
            GiveUp(quest);
    }

    /// <summary>He has another name from now on, also in what is told of him here.</summary>
    void CallByName(MapEntityData? renamed)
    {
        if (GetQuestDataByEntityID(renamed?.ID) is not { } quest)
            return;
        int slot = quest.IndexOf(renamed!.ID);
        quest.EntityList[slot] = quest.EntityList[slot] with { Name = renamed.GetName() };
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
    }

    /// <summary>Somebody is missing for it. Who had it written down hears so.</summary>
    void GiveUp(ErrandData quest)
    {
        if (quest.Tracing)
        {
            string missing = quest.EntityList.Where((_, slot) => quest.IsGone(slot)).Select(static one => one.Name).FirstOrDefault("");
            RecordModel.Say(RecordType.System, "Errand.Missing", GetTraceTitle(quest), missing);
        }
        Drop(quest);
    }

    /// <summary>It won't come to its end. What the party was to carry to somebody is fetched by whoever it belongs to.</summary>
    void Drop(ErrandData quest)
    {
        var entrusted = new Goods();
        foreach (var (thing, amount) in FindEntrusted(quest))
        {
            int packed = Math.Min(amount, Items.GetBackpackItemAmount(thing));
            int stored = Math.Min(amount - packed, Items.GetInventoryItemAmount(thing));
            Items.ConsumeBackpackItemByInfoID(thing, packed, exceptPoisoned: false, showMsg: false);
            Items.ConsumeInventoryItemByInfoID(thing, stored, exceptPoisoned: false);
            entrusted.Add(thing, packed + stored);
        }
        if (!entrusted.IsEmpty)
            RecordModel.Say(RecordType.System, "Errand.Fetched", entrusted);
        RemoveQuest(quest.ID);
    }

    /// <summary>It is over: who came for it goes, who was led away for it goes back.</summary>
    public void RemoveQuest(int questID)
    {
        if (!UserData.QuestDataMap.Remove(questID, out var quest))
            return;
        UserData.Concerned = null;
        EndFire(quest, Map.BurnDown);
        LeaveNothing(quest);
        if (quest.Tracing)
            EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
    }

    /// <summary>Asked for everybody who sleeps on the land.</summary>
    public bool IsAblaze(string mapID, string regionID)
    {
        foreach (var quest in UserData.QuestDataMap.Values)
            for (int slot = 0; slot < quest.MapRegionList.Count; slot++)
                if (quest.MapRegionList[slot] is var place && place.MapID == mapID && place.RegionID == regionID && Burns(quest, slot))
                    return true;
        return false;
    }

    /// <summary>Until it has come to its end: what is told there shows what the fire has left.</summary>
    static bool Burns(ErrandData quest, int slot) => quest.Info is { } info && info.MapRegionList.ElementAtOrDefault(slot)?.Burns == true
        && !quest.FinishedStage.Exists(stage => info.GetStage(stage)?.EndStage == true);

    static void EndFire(ErrandData quest, Action<string, string> end)
    {
        for (int slot = 0; slot < quest.MapRegionList.Count; slot++)
            if (Burns(quest, slot))
                end(quest.MapRegionList[slot].MapID, quest.MapRegionList[slot].RegionID);
    }

    static void LeaveNothing(ErrandData quest)
    {
        foreach (int trigger in quest.TriggerList)
            Triggers.RemoveDynamicTrigger(trigger);
        foreach (var item in quest.QuestItemDataList)
        {
            foreach (string lying in item.EntityList ?? [])
                Entities.AddToDestructionList(lying, isDead: false);
            foreach (var one in quest.EntityList)
                if (item.ItemDataID != 0 && Entities.GetEntityData(one.ID)?.GetBackpackList()?.Remove(item.ItemDataID) == true)
                    Items.RemoveItem(item.ItemDataID);
        }
        for (int slot = 0; slot < quest.EntityList.Count; slot++)
        {
            if (quest.GetEntity(slot) is not { } entity || entity is CharacterEntity { Character.IsJoinedSchool: true })
                continue;
            var info = quest.Info?.EntityInfoList.ElementAtOrDefault(slot);
            var before = quest.EntityList[slot];
            // Who lived there before stays, also when nobody knows any more what he was to do.
            if (entity.Dynamic && info?.IsNew != false)
            {
                // Who lies there goes when he has come to.
                if (entity.CheckState(EntityState.Comatose))
                    entity.SetTemporaryValue(EntityTempValue.DestructTime, Time.TotalQuarters);
                else
                    entity.Leave();
            }
            else if (info?.ReturnOnEnd == true)
            {
                Entities.SetFollower(entity.ID, isFollow: false); // but for the companion, who stays
                if (!Entities.IsFollower(entity.ID) && entity is not CharacterEntity { Character.Betrayed: true })
                    Map.MoveEntity(before.SrcMapID, before.SrcRegionID, entity);
            }
        }
    }
}
