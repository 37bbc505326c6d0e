namespace Songfeng.Game.Stories;

/// <summary>How a quest goes from stage to stage, and what it brings.</summary>
partial class QuestModel
{
    /// <summary>The quest goes on with this stage as soon as its lines have been read.</summary>
    public void SetQuestStage(string? questID, int stage)
    {
        if (GetQuestInfo(questID) is not { } quest || !quest.QuestStageMap.TryGetValue(stage, out var begun))
            return;
        UserData.QuestDataMap.TryAdd(quest.ID, new() { ID = quest.ID });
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

    /// <summary>Others say theirs to the leader, and he says his to nobody.</summary>
    public static (string EntityID, string Text) GetLine(QuestInfo quest, int stage, QuestMessage line)
    {
        string text = quest.GetStageText(stage, line.TextID);
        return (line.EntityID, FindSpeaker(line.EntityID) is { IsLeader: true } leader ? ScriptTexts.Fill(text, leader, null)
            : ScriptTexts.FillAsSaid(text, Entities.GetEntityData(line.EntityID)));
    }

    /// <summary>The leader says it to whoever has spoken last.</summary>
    public static string GetAnswer(QuestInfo quest, int stage, QuestOption answer) => ScriptTexts.Fill(quest.GetStageText(stage, answer.TextID),
        People.GetLeader(),
        quest.QuestStageMap[stage].MessageList.Select(static line => FindSpeaker(line.EntityID)).LastOrDefault(static one => one?.IsLeader == false));

    /// <summary>Null for what nobody says.</summary>
    public static Character? FindSpeaker(string entityID) =>
        entityID == QuestMessageData.Leader ? People.GetLeader() : (Entities.GetEntityData(entityID) as CharacterEntity)?.Character;

    /// <summary>The line that is told now, as the quest has it; null for lines of no quest.</summary>
    public QuestMessage? GetMessage(QuestMessageData lines) =>
        lines.QuestStage is { } stage && GetQuestInfo(lines.ID)?.QuestStageMap.GetValueOrDefault(stage)?.MessageList is { } all
            ? all.ElementAtOrDefault(all.Count - lines.Texts.Count)
            : null;

    /// <summary>What is to be seen beside that line, or one that comes later; null for the place where the player stands.</summary>
    public string? GetSeen(QuestMessageData lines, int later = 0) => lines.QuestStage is { } stage && GetQuestInfo(lines.ID) is { } quest
        ? quest.GetSeen(stage, quest.QuestStageMap.TryGetValue(stage, out var told) ? told.MessageList.Count - lines.Texts.Count + later + 1 : 0)
        : lines.Texts.ElementAtOrDefault(later).Seen ?? Scenes.FindSeen(Triggers.GetTrigger(lines.Trigger));

    /// <summary>The story whose pictures this one has: its own, unless its author says otherwise.</summary>
    public string? GetLook(string? story) => GetQuestInfo(story)?.LooksLike ?? story;

    /// <summary>It has been shown for the first time: now happens what goes with it.</summary>
    public void OnLineTold(QuestMessageData lines)
    {
        if (lines.Texts.TryPeek(out var line) && Entities.GetEntityData(line.EntityID) is CharacterEntity speaker)
            Talks.Meet(speaker.TargetID);
        if (line is { EntityID: "" } && (lines.Title ?? GetQuestInfo(lines.ID)?.GetName()) is { Length: > 0 } story)
            Ties.LiveThrough(story, line.Text);
        if (GetMessage(lines)?.TriggerID is not { Length: > 0 } trigger)
            return;
        using var context = Contexts.Lend();
        Triggers.ExecuteIgnoreEvent(trigger, showFailedMsg: false, context, ignoreCondition: false);
    }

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
        if (lines.QuestStage is not { } stage
            || GetQuestData(lines.ID) is not { } quest
            || GetQuestInfo(quest.ID)?.QuestStageMap.GetValueOrDefault(stage) is not { } finished)
            return;
        quest.Stage = stage;
        quest.IsOver = finished.EndStage;
        if (quest.IsOver && Ties.Recall(GetQuestInfo(quest.ID)!.GetName()) is { } story)
            MainHallModel.WriteDown(story);
        UserData.AcceptedQuestList.Remove(quest.ID);
        if (!quest.IsOver)
            UserData.AcceptedQuestList.Add(quest.ID);
        // Places of which he hears are on his map from then on.
        foreach (var (place, _) in GetPlaces(quest))
            Map.HearOf(place.MapID);
        Reward(finished);
        using var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.TriggerQuest, quest.ID);
        context.SetIntArg(ContextArgType.TriggerQuestStage, stage);
        Triggers.TriggerEvent(CustomFunctionType.QuestEvent, context);
        SetQuestStage(quest.ID, finished.NextStage);
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
    }

    static void Reward(QuestStage stage)
    {
        OwnSchool.ChangePrestige(stage.GainPrestige, showMsg: true);
        if (stage.GainPotential > 0)
        {
            foreach (var member in Map.Party)
                member.AddPotential(stage.GainPotential);
            RecordModel.Gain("Quest.Potential", stage.GainPotential);
        }
        foreach (var (item, amount) in stage.RewardItemMap)
        {
            int quality = Items.ItemInfoMap.GetValueOrDefault(item)?.Type == ItemType.Equipment ? 1 : 0;
            // What the story goes on with stays in the bags.
            if (stage.EndStage && !Map.IsTraveling)
                Items.CreateItemInInventory(item, amount, quality, showLog: true);
            else
                Items.CreateItemInBackpack(item, amount, quality, showMsg: true);
        }
        foreach (var (person, change) in stage.FavorMap)
            (Entities.GetEntityData(person) as CharacterEntity)?.ChangeImpressionOfLeader(change, ignoreFactor: true);
        foreach (var (school, change) in stage.AllianceRelations)
            Alliances.Remember(school, change);
    }
}
