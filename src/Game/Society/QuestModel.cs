namespace Songfeng.Game.Society;

/// <summary>Written quests, and what the story has yet to tell and to ask.</summary>
public sealed partial class QuestModel : ModelBase<QuestModel>
{
    sealed record QuestGameData([property: Names("Quest")] string StartQuestID = "");

    sealed class QuestUserData
    {
        public OrderedDictionary<string, int> Stages = [];
        public List<QuestMessageData> Messages = [];
        public List<DialogData> Dialogs = [];
    }

    QuestGameData mGameData = new();

    public OrderedDictionary<string, QuestInfo> QuestInfos { get; private set; } = [];

    /// <summary>The quests that have been taken on and their stages, the latest last.</summary>
    public OrderedDictionary<string, int> Stages { get; private set; } = [];

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.NewGameStepTwo, () => SetQuestStage(mGameData.StartQuestID, 0));
        ListenToStories();
    }

    public override void LoadGameData()
    {
        DataManager.Instance.LoadGame<QuestGameData>(mName, table => mGameData = table);
        DataManager.Instance.LoadEntries<QuestInfo>("QuestInfo/QuestInfo", LocalizationType.Quest, map => QuestInfos = map);
    }

    public QuestInfo? GetQuestInfo(string? questID) => string.IsNullOrEmpty(questID) ? null : QuestInfos.GetValueOrDefault(questID);

    /// <summary>The quest goes on with this stage as soon as its lines have been read.</summary>
    public void SetQuestStage(string? questID, int stage)
    {
        if (GetQuestInfo(questID) is not { } quest || !quest.QuestStageMap.TryGetValue(stage, out var begun))
            return;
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

    /// <summary>The lines have been read: what the stage brings is there, and what follows by itself begins.</summary>
    public void FinishStage(QuestMessageData lines)
    {
        if (lines.QuestStage is not { } stage || GetQuestInfo(lines.ID) is not { } quest || !quest.QuestStageMap.TryGetValue(stage, out var finished))
            return;
        Stages.Remove(quest.ID);
        if (!finished.EndStage)
            Stages.Add(quest.ID, stage);
        SchoolModel.Instance.ChangePrestige(finished.GainPrestige, true);
        CharacterModel.Instance.GetLeader()?.AddPotential(finished.GainPotential);
        var context = ContextModel.Instance.GetContext();
        context.SetObjectArg(ContextArgType.TriggerQuest, quest.ID);
        context.SetIntArg(ContextArgType.TriggerQuestStage, stage);
        TriggerModel.Instance.TriggerEvent(CustomFunctionType.QuestEvent, context);
        ContextModel.Instance.Recycle(context);
        SetQuestStage(quest.ID, finished.NextStage);
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
    }

    public override void LoadUserData(SaveFiles saved)
    {
        if (saved.Read<QuestUserData>(mName) is not { } story)
            return;
        Stages = story.Stages;
        story.Messages.ForEach(Messages.Enqueue);
        story.Dialogs.ForEach(Dialogs.Enqueue);
    }

    public override void UnloadUserData()
    {
        Stages = [];
        Messages.Clear();
        Dialogs.Clear();
    }

    /// <summary>What ends in code and not in a trigger is asked anew by whoever asked.</summary>
    public override void SaveGame(SaveFiles save) => save.Write(mName, new QuestUserData
    {
        Stages = Stages,
        Messages = [.. Messages.Where(lines => lines.Callback is null)],
        Dialogs = [.. Dialogs.Where(dialog => dialog.ContentMap.Values.All(answer => answer.Action is null))],
    });
}
