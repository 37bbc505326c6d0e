namespace Songfeng.Game.Stories;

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

    QuestGameData gameData = new();
    QuestUserData userData = new();

    public OrderedDictionary<string, QuestInfo> QuestInfos { get; private set; } = [];

    /// <summary>What the player is after. Whatever has gone on last stands last.</summary>
    public IEnumerable<QuestData> Accepted => userData.AcceptedQuestList.Select(id => userData.QuestDataMap[id]);

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.NewGameStepTwo, () => SetQuestStage(gameData.StartQuestID, 0));
        ListenToStories();
    }

    public override void LoadGameData()
    {
        Tables.LoadGame<QuestGameData>(FileStem, table => gameData = table);
        Tables.LoadEntries<QuestInfo>("QuestInfo/QuestInfo", map =>
        {
            QuestInfos = map;
            FindOffers();
        });
    }

    public QuestInfo? GetQuestInfo(string? questID) => string.IsNullOrEmpty(questID) ? null : QuestInfos.GetValueOrDefault(questID);

    /// <summary>Null for a quest that has never begun.</summary>
    public QuestData? GetQuestData(string? questID) => questID is null ? null : userData.QuestDataMap.GetValueOrDefault(questID);

    public bool IsQuestProcessing(string? questID) => GetQuestData(questID) is { IsOver: false };

    public bool IsQuestOver(string? questID) => GetQuestData(questID) is { IsOver: true };

    /// <summary>As if it had never begun.</summary>
    public void RemoveQuest(string? questID)
    {
        if (questID is null || !userData.QuestDataMap.Remove(questID))
            return;
        userData.AcceptedQuestList.Remove(questID);
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
    }

    public override void LoadUserData(SaveFiles saved)
    {
        if (saved.Read<QuestUserData>(FileStem) is not { } story)
            return;
        userData = story;
        foreach (var (id, stage) in story.Stages ?? [])
        {
            story.QuestDataMap[id] = new() { ID = id, Stage = stage };
            story.AcceptedQuestList.Add(id);
        }
        story.Messages.ForEach(Messages.Enqueue);
        story.Dialogs.ForEach(Dialogs.Enqueue);
    }

    /// <summary>What the tables no longer tell, or end by now, is over.</summary>
    public override void AfterLoadUserData() => userData.AcceptedQuestList.RemoveAll(id =>
    {
        var quest = userData.QuestDataMap[id];
        return quest.IsOver = GetQuestInfo(id)?.QuestStageMap.GetValueOrDefault(quest.Stage) is null or { EndStage: true };
    });

    public override void UnloadUserData()
    {
        userData = new();
        Messages.Clear();
        Dialogs.Clear();
    }

    /// <summary>What ends in code and not in a trigger is asked anew by whoever asked.</summary>
    public override void SaveGame(SaveFiles save) => save.Write(FileStem, new QuestUserData
    {
        QuestDataMap = userData.QuestDataMap,
        AcceptedQuestList = userData.AcceptedQuestList,
        Messages = [.. Messages.Where(lines => lines.Callback is null)],
        Dialogs = [.. Dialogs.Where(dialog => dialog.ContentMap.Values.All(answer => answer.Action is null))],
    });
}
