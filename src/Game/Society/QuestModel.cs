namespace Songfeng.Game.Society;

/// <summary>Written quests, and what the story has yet to tell and to ask.</summary>
public sealed partial class QuestModel : ModelBase<QuestModel>
{
    sealed record QuestGameData([property: Names("Quest")] string StartQuestID = "");

    sealed class QuestUserData
    {
        public OrderedDictionary<string, QuestData> QuestDataMap = [];
        public List<string> AcceptedQuestList = [];
        public List<QuestMessageData> Messages = [];
        public List<DialogData> Dialogs = [];

        /// <summary>Older games know only this: what isn't over, and how far it has come.</summary>
        public OrderedDictionary<string, int>? Stages { get; init; }
    }

    QuestGameData mGameData = new();
    QuestUserData mUserData = new();

    public OrderedDictionary<string, QuestInfo> QuestInfos { get; private set; } = [];

    /// <summary>What the player is after. Whatever has gone on last stands last.</summary>
    public IEnumerable<QuestData> Accepted => mUserData.AcceptedQuestList.Select(id => mUserData.QuestDataMap[id]);

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.NewGameStepTwo, () => SetQuestStage(mGameData.StartQuestID, 0));
        ListenToStories();
    }

    public override void LoadGameData()
    {
        DataManager.Instance.LoadGame<QuestGameData>(mName, table => mGameData = table);
        DataManager.Instance.LoadEntries<QuestInfo>("QuestInfo/QuestInfo", LocalizationType.Quest, map =>
        {
            QuestInfos = map;
            FindOffers();
        });
    }

    public QuestInfo? GetQuestInfo(string? questID) => string.IsNullOrEmpty(questID) ? null : QuestInfos.GetValueOrDefault(questID);

    /// <summary>Null for a quest that has never begun.</summary>
    public QuestData? GetQuestData(string? questID) => questID is null ? null : mUserData.QuestDataMap.GetValueOrDefault(questID);

    public bool IsQuestProcessing(string? questID) => GetQuestData(questID) is { IsOver: false };

    public bool IsQuestOver(string? questID) => GetQuestData(questID) is { IsOver: true };

    /// <summary>The quest goes on with this stage as soon as its lines have been read.</summary>
    public void SetQuestStage(string? questID, int stage)
    {
        if (GetQuestInfo(questID) is not { } quest || !quest.QuestStageMap.TryGetValue(stage, out var begun))
            return;
        mUserData.QuestDataMap.TryAdd(quest.ID, new() { ID = quest.ID });
        var lines = new QuestMessageData { ID = quest.ID, QuestStage = stage };
        foreach (var line in begun.MessageList)
            lines.Texts.Enqueue(GetLine(quest, stage, line));
        if (lines.Texts.Count == 0 && Messages.Count == 0)
        {
            FinishStage(lines);
            return;
        }
        Tell(lines);
    }

    public static (string EntityID, string Text) GetLine(QuestInfo quest, int stage, QuestMessage line) =>
        (line.EntityID, ScriptTexts.Fill(quest.GetStageText(stage, line.TextID), null, null));

    /// <summary>What the player can answer when he has read the lines.</summary>
    public IReadOnlyList<QuestOption> GetOptions(QuestMessageData lines) =>
        lines.QuestStage is { } stage && GetQuestInfo(lines.ID)?.QuestStageMap.GetValueOrDefault(stage)?.Options is { } options ? options : [];

    /// <summary>The first lines get this answer: what it leads to is told next, whatever else waits.</summary>
    public void Choose(QuestOption option)
    {
        var answered = Messages.Peek();
        int others = Messages.Count - 1;
        SetQuestStage(answered.ID, option.LinkStage);
        Messages.Dequeue();
        for (; others > 0; others--)
            Messages.Enqueue(Messages.Dequeue());
        FinishStage(answered);
    }

    /// <summary>As if it had never begun.</summary>
    public void RemoveQuest(string? questID)
    {
        if (questID is null || !mUserData.QuestDataMap.Remove(questID))
            return;
        mUserData.AcceptedQuestList.Remove(questID);
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
    }

    /// <summary>The lines have been read: what the stage brings is there, and what follows by itself begins.</summary>
    public void FinishStage(QuestMessageData lines)
    {
        if (lines.QuestStage is not { } stage || GetQuestData(lines.ID) is not { } quest || GetQuestInfo(quest.ID)?.QuestStageMap.GetValueOrDefault(stage) is not { } finished)
            return;
        (quest.Stage, quest.IsOver) = (stage, finished.EndStage);
        mUserData.AcceptedQuestList.Remove(quest.ID);
        if (!quest.IsOver)
            mUserData.AcceptedQuestList.Add(quest.ID);
        // Places of which he hears are on his map from then on.
        foreach (var (place, _) in GetPlaces(quest))
            MapModel.Instance.HearOf(place.MapID);
        Reward(finished);
        var context = ContextModel.Instance.GetContext();
        context.SetObjectArg(ContextArgType.TriggerQuest, quest.ID);
        context.SetIntArg(ContextArgType.TriggerQuestStage, stage);
        TriggerModel.Instance.TriggerEvent(CustomFunctionType.QuestEvent, context);
        ContextModel.Instance.Recycle(context);
        SetQuestStage(quest.ID, finished.NextStage);
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
    }

    static void Reward(QuestStage stage)
    {
        SchoolModel.Instance.ChangePrestige(stage.GainPrestige, true);
        if (stage.GainPotential > 0)
        {
            foreach (int id in MapModel.Instance.DispatchedChrIDList)
                CharacterModel.Instance.GetChrByID(id)?.AddPotential(stage.GainPotential);
            RecordModel.Say("Quest.Potential", stage.GainPotential);
        }
        foreach (var (item, amount) in stage.RewardItemMap)
            ItemModel.Instance.CreateItemInBackpack(item, amount, ItemModel.Instance.ItemInfoMap.GetValueOrDefault(item)?.Type == ItemType.Equipment ? 1 : 0, showMsg: true);
        foreach (var (person, change) in stage.FavorMap)
            (MapEntityModel.Instance.GetEntityData(person) as CharacterEntity)?.ChangeImpressionOfLeader(change, ignoreFactor: true);
        foreach (var (school, change) in stage.AllianceRelations)
            SchoolModel.Instance.ChangeAllianceRelationValue(school, Math.Abs(change), change > 0 ? ValueAlterMode.Increase : ValueAlterMode.Decrease, showMsg: true);
    }

    public override void LoadUserData(SaveFiles saved)
    {
        if (saved.Read<QuestUserData>(mName) is not { } story)
            return;
        mUserData = story;
        foreach (var (id, stage) in story.Stages ?? [])
        {
            story.QuestDataMap[id] = new() { ID = id, Stage = stage };
            story.AcceptedQuestList.Add(id);
        }
        story.Messages.ForEach(Messages.Enqueue);
        story.Dialogs.ForEach(Dialogs.Enqueue);
    }

    /// <summary>What the tables no longer tell, or end by now, is over.</summary>
    public override void AfterLoadUserData() => mUserData.AcceptedQuestList.RemoveAll(id =>
    {
        var quest = mUserData.QuestDataMap[id];
        return quest.IsOver = GetQuestInfo(id)?.QuestStageMap.GetValueOrDefault(quest.Stage) is null or { EndStage: true };
    });

    public override void UnloadUserData()
    {
        mUserData = new();
        Messages.Clear();
        Dialogs.Clear();
    }

    /// <summary>What ends in code and not in a trigger is asked anew by whoever asked.</summary>
    public override void SaveGame(SaveFiles save) => save.Write(mName, new QuestUserData
    {
        QuestDataMap = mUserData.QuestDataMap,
        AcceptedQuestList = mUserData.AcceptedQuestList,
        Messages = [.. Messages.Where(lines => lines.Callback is null)],
        Dialogs = [.. Dialogs.Where(dialog => dialog.ContentMap.Values.All(answer => answer.Action is null))],
    });
}
