namespace Songfeng.Game.Stories;

public sealed class QuestGameData
{
    [Names("Quest")]
    public string StartQuestID = "";

    /// <summary>What is seen beside lines that code tells, by the key of their text.</summary>
    public OrderedDictionary<string, string> Seen = [];

    /// <summary>How people take what they hear, by the words in it. The first in the table counts for more than the next.</summary>
    public OrderedDictionary<string, MoodInfo> Moods = [];

    /// <summary>Poses of whoever speaks, and of whoever looks on from the edge of a picture, with his back to us.</summary>
    public List<string> Speaking = [], LookingOn = [];

    /// <summary>What one of them does when it is night or when something falls from the sky.</summary>
    public Dictionary<string, string> Skies = [];

    /// <summary>The words by which a line tells of an hour.</summary>
    public Dictionary<string, List<string>> Hours = [];

    /// <summary>
    /// The words by which a line tells what somebody does, by his pose. Of several that he does, the first in the table is seen. After those of
    /// <see cref="QuestModel.Holds"/> comes what he has in his hands.
    /// </summary>
    public OrderedDictionary<string, List<string>> Deeds = [];

    /// <summary>What people can have in their hands, an icon, and the words for it.</summary>
    public OrderedDictionary<string, List<string>> Held = [];

    /// <summary>How lines call the leader, a guest who has come alone, and everybody there.</summary>
    public List<string> NamesOfLeader = [], NamesOfGuest = [], NamesOfAll = [];
}

public sealed class QuestUserData
{
    public OrderedDictionary<string, QuestData> QuestDataMap = [];
    public List<string> AcceptedQuestList = [];
    public List<QuestMessageData> Messages = [];
    public List<DialogData> Dialogs = [];

    /// <summary>Older games know only this: what isn't over, and how far it has come.</summary>
    public OrderedDictionary<string, int>? Stages { get; init; }
}

/// <summary>Written quests, and what the story has yet to tell and to ask.</summary>
public sealed partial class QuestModel : Model<QuestModel, QuestGameData, QuestUserData>
{
    public OrderedDictionary<string, QuestInfo> QuestInfos { get; private set; } = [];

    public StorySettingGameData Settings { get; private set; } = new();

    /// <summary>What the player is after. Whatever has gone on last stands last.</summary>
    public IEnumerable<QuestData> Accepted => UserData.AcceptedQuestList.Select(id => UserData.QuestDataMap[id]);

    /// <summary>One of the quests that the player is after says so of itself now.</summary>
    public bool IsWrittenDown(string words) =>
        Accepted.Any(quest => GetQuestInfo(quest.ID)?.GetStageDesc(quest.Stage).Contains(words, StringComparison.Ordinal) == true);

    /// <summary>One of the quests that the player is after asks for such a building now.</summary>
    public bool AsksFor(BuildingType building) =>
        Accepted.Any(quest => GetQuestInfo(quest.ID)?.QuestStageMap.GetValueOrDefault(quest.Stage)?.Builds.Contains(building) == true);

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.NewGameStepTwo, () => SetQuestStage(GameData.StartQuestID, 0));
        ListenToStories();
    }

    public override void LoadGameData()
    {
        base.LoadGameData();
        Tables.LoadEntries<QuestInfo>("QuestInfo/QuestInfo", map =>
        {
            QuestInfos = map;
            FindOffers();
        });
        Tables.LoadGame<StorySettingGameData>("StorySetting", settings => Settings = settings);
    }

    public QuestInfo? GetQuestInfo(string? questID) => string.IsNullOrEmpty(questID) ? null : QuestInfos.GetValueOrDefault(questID);

    /// <summary>Null for a quest that has never begun.</summary>
    public QuestData? GetQuestData(string? questID) => questID is null ? null : UserData.QuestDataMap.GetValueOrDefault(questID);

    public bool IsQuestProcessing(string? questID) => GetQuestData(questID) is { IsOver: false };

    public bool IsQuestOver(string? questID) => GetQuestData(questID) is { IsOver: true };

    /// <summary>As if it had never begun.</summary>
    public void RemoveQuest(string? questID)
    {
        if (questID is null || !UserData.QuestDataMap.Remove(questID))
            return;
        UserData.AcceptedQuestList.Remove(questID);
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
    }

    public override void LoadUserData(SaveFiles saved)
    {
        base.LoadUserData(saved);
        foreach (var (id, stage) in UserData.Stages ?? [])
        {
            UserData.QuestDataMap[id] = new() { ID = id, Stage = stage };
            UserData.AcceptedQuestList.Add(id);
        }
        foreach (var (id, quest) in UserData.QuestDataMap)
            quest.ID = id;
        UserData.Messages.ForEach(Messages.Enqueue);
        IsResumed = Messages.Count > 0;
        UserData.Dialogs.ForEach(Dialogs.Enqueue);
    }

    /// <summary>What the tables no longer tell, or end by now, is over.</summary>
    public override void AfterLoadUserData() => UserData.AcceptedQuestList.RemoveAll(id =>
    {
        var quest = UserData.QuestDataMap[id];
        return quest.IsOver = GetQuestInfo(id)?.QuestStageMap.GetValueOrDefault(quest.Stage) is null or { EndStage: true };
    });

    public override void UnloadUserData()
    {
        base.UnloadUserData();
        Messages.Clear();
        Dialogs.Clear();
        waiting = null;
    }

    /// <summary>What ends in code and not in a trigger is asked anew by whoever asked.</summary>
    public override void SaveGame(SaveFiles save) => save.Write(FileStem, new QuestUserData
    {
        QuestDataMap = UserData.QuestDataMap,
        AcceptedQuestList = UserData.AcceptedQuestList,
        Messages = [.. Messages.Where(lines => lines.Callback is null)],
        Dialogs = [.. Dialogs.Where(dialog => dialog.ContentMap.Values.All(answer => answer.Action is null))],
    });
}
