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

    /// <summary>The first lines are being told.</summary>
    public Queue<QuestMessageData> Messages { get; } = [];

    /// <summary>The first question is on the screen.</summary>
    public Queue<DialogData> Dialogs { get; } = [];

    /// <summary>Takes the story up again where the game was saved.</summary>
    public void GoOn()
    {
        if (Messages.Count > 0)
            GlobalManager.Panels.OpenUnique(PanelEnum.QuestMessage);
        if (Dialogs.Count > 0)
            GlobalManager.Panels.OpenUnique(PanelEnum.Dialog);
    }

    public override void InitModel() => EventDispatcher.AddListener(Events.NewGameStepTwo, () => SetQuestStage(mGameData.StartQuestID, 0));

    public override void LoadGameData()
    {
        DataManager.Instance.LoadGame<QuestGameData>(mName, table => mGameData = table);
        DataManager.Instance.LoadEntries<QuestInfo>("QuestInfo/QuestInfo", LocalizationType.Quest, map => QuestInfos = map);
    }

    public QuestInfo? GetQuestInfo(string? questID) => string.IsNullOrEmpty(questID) ? null : QuestInfos.GetValueOrDefault(questID);

    /// <summary>The quest comes to this stage: its lines are told, and what it brings is there.</summary>
    public void SetQuestStage(string? questID, int stage)
    {
        if (GetQuestInfo(questID) is not { } quest || !quest.QuestStageMap.TryGetValue(stage, out var begun))
            return;
        Stages.Remove(quest.ID);
        if (!begun.EndStage)
            Stages.Add(quest.ID, stage);
        SchoolModel.Instance.ChangePrestige(begun.GainPrestige, true);
        CharacterModel.Instance.GetLeader()?.AddPotential(begun.GainPotential);
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
        if (begun.MessageList.Count == 0)
            return;
        var lines = new QuestMessageData { ID = quest.ID };
        foreach (var (text, speaker) in begun.MessageList)
            lines.Texts.Enqueue((speaker, ScriptTexts.Fill(quest.Texts[stage.ToString()]?.GetText(text) ?? "", null, null)));
        GlobalManager.Panels.OpenUnique(PanelEnum.QuestMessage);
        EventDispatcher.Broadcast(Events.QuestMessage.AddMessageData, lines);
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
