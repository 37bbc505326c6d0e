namespace Songfeng.Game.Stories;

/// <summary>How errands go on: somebody is spoken to, gets what he was waiting for, is beaten; it is told, and then it counts.</summary>
partial class ErrandModel
{
    const string StageTold = "ErrandTold", Answered = "ErrandAnswered", Asked = "rq_";

    /// <summary>Something happens to somebody of the land. True if an errand was waiting for just that.</summary>
    /// <param name="given">What he is handed, if it isn't money.</param>
    public bool TryInteraction(EntityEvent what, string entityID, ItemData? given = null, int money = 0)
    {
        if (FindStage(what, entityID, given, money) is not var (quest, stage))
            return false;
        if (what == EntityEvent.Given)
            Take(quest.QuestItemDataList[quest.Info!.QuestStages[stage].ItemIdx], given);
        SetQuestStage(quest, stage);
        return true;
    }

    /// <summary>
    /// How many of them an errand wants that somebody is waiting for, or without a thing how much money; null if none does, or the player
    /// has less.
    /// </summary>
    public int? GetWantedAmount(string entityID, ItemData? given) =>
        FindStage(EntityEvent.Given, entityID, given, Items.Money) is var (quest, stage)
            ? quest.QuestItemDataList[quest.Info!.QuestStages[stage].ItemIdx].Amount
            : null;

    /// <summary>So many of a thing the player means to bring to somebody.</summary>
    public int CountPromised(ItemInfo thing) => FindPromises().Where(promise => promise.ThingID == thing.ID).Sum(static promise => promise.Amount);

    /// <summary>All that he means to bring to somebody, also to those whose turn comes later if he carries it already.</summary>
    public IEnumerable<Promise> FindPromises()
    {
        foreach (var quest in Running)
            if (quest.Tracing)
            {
                var entrusted = FindEntrusted(quest).ToDictionary();
                foreach (var alike in FindPromises(quest, isNext: true).GroupBy(static promise => promise.ThingID))
                {
                    var next = alike.MaxBy(static promise => promise.Amount);
                    yield return next;
                    if (entrusted.ContainsKey(next.ThingID))
                        entrusted[next.ThingID] -= next.Amount;
                }
                foreach (var later in FindPromises(quest, isNext: false))
                    if (entrusted.GetValueOrDefault(later.ThingID) >= later.Amount)
                    {
                        yield return later;
                        entrusted[later.ThingID] -= later.Amount;
                    }
            }
    }

    /// <param name="isNext">It can happen now; else something has to happen before.</param>
    static IEnumerable<Promise> FindPromises(ErrandData quest, bool isNext) =>
        from stage in quest.Info?.QuestStages.Index() ?? []
        where stage.Item.InteractionType == EntityEvent.Given && CanFollow(quest, stage.Index) == isNext
            && (isNext || !quest.FinishedStage.Contains(stage.Index))
        let wanted = quest.QuestItemDataList.ElementAtOrDefault(stage.Item.ItemIdx)
        let who = quest.EntityList.ElementAtOrDefault(stage.Item.EntityIdx)
        where wanted is not null && who is not null
        select new Promise(wanted.ItemInfoID, wanted.Amount, who.ID, who.Name);

    /// <summary>What the party has got to bring it to somebody, and how much of it nobody has got yet.</summary>
    static IEnumerable<KeyValuePair<string, int>> FindEntrusted(ErrandData quest)
    {
        if (quest.Info is not { } info)
            return [];
        var left = new OrderedDictionary<string, int>();
        var awaited = new HashSet<string>();
        foreach (var (number, stage) in info.QuestStages.Index())
        {
            bool isDone = quest.FinishedStage.Contains(number);
            if (isDone && !stage.EndStage && quest.QuestItemDataList.ElementAtOrDefault(stage.RewardItemIdx) is { } got)
                left[got.ItemInfoID] = left.GetValueOrDefault(got.ItemInfoID) + got.Amount;
            if (stage.InteractionType is not (EntityEvent.Given or EntityEvent.PutIn)
                || quest.QuestItemDataList.ElementAtOrDefault(stage.ItemIdx) is not { } wanted)
                continue;
            if (isDone)
                left[wanted.ItemInfoID] = left.GetValueOrDefault(wanted.ItemInfoID) - wanted.Amount;
            else
                awaited.Add(wanted.ItemInfoID);
        }
        return left.Where(thing => thing.Value > 0 && awaited.Contains(thing.Key));
    }

    /// <summary>What it goes on with as soon as somebody gets it, and of what there is less in the storehouse and the bags.</summary>
    public IEnumerable<ItemInfo> FindLacking(ErrandData quest) =>
        from wanted in FindWanted(quest)
        where Items.GetInventoryItemAmount(wanted.Thing.ID) + Items.GetBackpackItemAmount(wanted.Thing.ID) < wanted.Amount
        select wanted.Thing;

    /// <summary>The things that somebody waits for now.</summary>
    public IEnumerable<(ItemInfo Thing, int Amount)> FindWanted(ErrandData quest) =>
        from stage in GetNextStages(quest)
        where stage.InteractionType == EntityEvent.Given
        let wanted = quest.QuestItemDataList.ElementAtOrDefault(stage.ItemIdx)
        where wanted is { ItemDataID: 0 } && wanted.ItemInfoID != Items.GameData.MoneyID
        select (Items.ItemInfoMap[wanted.ItemInfoID], wanted.Amount);

    /// <summary>He waits for somebody who brings him such a thing.</summary>
    public bool IsShortOf(string entityID, string? itemID) => GetQuestDataByEntityID(entityID) is { } quest
        && GetNextStages(quest).Any(stage => stage.InteractionType == EntityEvent.Given && stage.EntityIdx == quest.IndexOf(entityID)
            && quest.QuestItemDataList.ElementAtOrDefault(stage.ItemIdx)?.ItemInfoID == itemID);

    /// <summary>The later ones are tried first.</summary>
    (ErrandData Quest, int Stage)? FindStage(EntityEvent what, string entityID, ItemData? given, int money)
    {
        if (GetQuestDataByEntityID(entityID) is not { Info: { } info } quest)
            return null;
        for (int i = info.QuestStages.Count - 1; i >= 0; i--)
        {
            var stage = info.QuestStages[i];
            if (stage.InteractionType == what
                && CanFollow(quest, i)
                && (quest.EntityList.ElementAtOrDefault(stage.EntityIdx)?.ID ?? entityID) == entityID
                && (what != EntityEvent.Given || Pays(quest.QuestItemDataList.ElementAtOrDefault(stage.ItemIdx), given, money))
                && IsFulfilled(quest, info, stage.EventTriggerIdx))
                return (quest, i);
        }
        return null;
    }

    /// <summary>It happens: it is told as soon as the player has ears for it, and what it brings comes after that.</summary>
    public void SetQuestStage(ErrandData? quest, int stage)
    {
        if (quest?.Info?.GetStage(stage) is not { } next || GetQuestData(quest.ID) != quest)
            return;
        if (next.EndStage)
            EndFire(quest, next.PutsOut ? Map.PutOut : Map.BurnDown);
        Texts.Turns[Asked + quest.InfoID] = quest.Scene + 1;
        quest.FinishedStage.Add(stage);
        quest.QuestQueue.Add(stage);
        if (quest.QuestQueue.Count == 1)
            TellNext(quest);
    }

    /// <summary>An errand goes on with him, if the player wants.</summary>
    public bool IsLookedFor(string entityID) => GetAwaited(entityID).Any();

    /// <summary>What may happen to him for an errand to go on.</summary>
    public IEnumerable<EntityEvent> GetAwaited(string entityID) => GetQuestDataByEntityID(entityID) is { } quest
        ? GetNextStages(quest).Where(stage => stage.EntityIdx == quest.IndexOf(entityID)).Select(static stage => stage.InteractionType).OfType<EntityEvent>()
        : [];

    /// <summary>It was put there for an errand that has no use for it yet. Whoever used it now couldn't do so when he is asked to.</summary>
    public bool IsKeptForLater(string entityID) => GetQuestDataByEntityID(entityID) is { Info: { } info } quest
        && quest.IndexOf(entityID) is var slot
        && info.EntityInfoList[slot].IsNew
        && info.QuestStages.Index().Any(stage => stage.Item.InteractionType is not null && stage.Item.EntityIdx == slot
            && !quest.FinishedStage.Contains(stage.Index))
        && !IsLookedFor(entityID);

    /// <summary>Any of these can happen now.</summary>
    static IEnumerable<ErrandStage> GetNextStages(ErrandData quest) => quest.Info?.QuestStages.Where((_, number) => CanFollow(quest, number)) ?? [];

    /// <summary>What has to happen before has happened.</summary>
    static bool CanFollow(ErrandData quest, int number)
    {
        var stage = quest.Info!.QuestStages[number];
        return (stage.PreStage < 0 || quest.FinishedStage.Contains(stage.PreStage)) && (stage.Repeat || !quest.FinishedStage.Contains(number));
    }

    /// <summary>Whether those who are left can still bring it to an end.</summary>
    static bool CanEnd(ErrandData quest)
    {
        var stages = quest.Info!.QuestStages;
        var origins = stages.Index().SelectMany(static from => from.Item.DialogOptionList.Append(from.Item.NextStage).Select(next => (Next: next, from.Index)))
            .ToLookup(static link => link.Next, static link => link.Index);
        var possible = quest.FinishedStage.ToHashSet();
        for (int before = -1; before != possible.Count;)
        {
            before = possible.Count;
            foreach (var (number, stage) in stages.Index())
            {
                // What nothing leads to comes about with somebody.
                if ((stage.InteractionType is null && origins.Contains(number) ? origins[number].Any(possible.Contains) : !quest.IsGone(stage.EntityIdx))
                    && (stage.PreStage < 0 || possible.Contains(stage.PreStage)))
                    possible.Add(number);
            }
        }
        return stages.Index().Any(stage => stage.Item.EndStage && possible.Contains(stage.Index));
    }

    /// <summary>It is that, and there is enough of it. Of things that don't pile up it must be the very one.</summary>
    static bool Pays(ErrandItemData? wanted, ItemData? given, int money) => wanted is not null && (given is null
        ? wanted.ItemInfoID == Items.GameData.MoneyID && money >= wanted.Amount
        : given.InfoID == wanted.ItemInfoID
            && given.Amount >= wanted.Amount
            && (given.Info?.MaxStack > 1 || wanted.ItemDataID == 0 || given.ID == wanted.ItemDataID));

    /// <summary>Just so much as was asked for.</summary>
    static void Take(ErrandItemData wanted, ItemData? given)
    {
        if (given is null)
            Items.AddMoney(-wanted.Amount, showMsg: true);
        else
            Items.ConsumeStack(given.ID, wanted.Amount);
    }

    /// <summary>An errand only asks whoever has come to hear of it.</summary>
    public static bool IsFromErrand(DialogData dialog) => dialog.DialogID.StartsWith(Asked, StringComparison.Ordinal);

    void TellNext(ErrandData quest)
    {
        int number = quest.QuestQueue[0];
        var info = quest.Info!;
        string id = $"{Asked}{quest.ID}_{number}";
        var stage = info.QuestStages[number];
        if (stage.DialogOptionList.Count > 0)
        {
            var asker = quest.GetEntity(stage.EntityIdx);
            var dialog = new DialogData
            {
                DialogID = id, ChrID = (asker as CharacterEntity)?.TargetID ?? 0,
                Content = quest.Fill(info.GetStageText(number, "DialogTitle"), asker),
            };
            for (int i = 0; i < stage.DialogOptionList.Count; i++)
                dialog.ContentMap[i] = new()
                {
                    Text = quest.FillAnswer(info.GetStageText(number, $"option{i}"), asker), End = new(Answered, quest.ID, stage.DialogOptionList[i]),
                };
            Quests.Ask(dialog);
            return;
        }
        // Whoever climbs down is told of it on the ladder.
        string? next = info.TriggerList.ElementAtOrDefault(stage.FinishTriggerIdx)?.TriggerID;
        // Whoever goes with the leader stands beside him anyhow.
        var seen = quest.GetEntity(stage.SeenIdx) is CharacterEntity { IsInSight: true, IsOneOfUs: false } meant ? meant : quest.GetEntity(stage.EntityIdx);
        var lines = new QuestMessageData
        {
            ID = id, Title = GetTraceTitle(quest), Trigger = next, End = new(StageTold, quest.ID),
            Others = seen is CharacterEntity { IsInSight: true } ? [seen.ID] : [],
        };
        foreach (var line in stage.MessageList)
        {
            var speaking = quest.GetEntity(line.EntityIdx);
            quest.Said = quest.Fill(info.GetStageText(number, Chance.GetRandomByWeight(line.TextWeightMap) ?? ""), speaking);
            string speaker = speaking?.ID ?? "";
            lines.Texts.Enqueue(new(speaker, quest.Said, speaker == "" ? Quests.FindHour(quest.Said) : null));
        }
        if (lines.Texts.Count > 0)
            EventDispatcher.Broadcast(Events.QuestMessage.AddMessageData, lines);
        else
            StageOver(quest.ID);
    }

    /// <summary>What this answer takes, if it is one to an errand.</summary>
    public Price GetPrice(StoryEnd answer)
    {
        var price = new Price();
        if (answer.Name == Answered && GetQuestData(answer.ID) is { Info: { } info } quest)
            With(quest, context =>
            {
                string? next = info.TriggerList.ElementAtOrDefault(info.QuestStages[answer.Choice].FinishTriggerIdx)?.TriggerID;
                price.Add(Triggers.GetTrigger(next), context);
                return price;
            });
        return price;
    }

    void Answer(int questID, int next)
    {
        var quest = GetQuestData(questID);
        StageOver(questID);
        SetQuestStage(quest, next);
    }

    /// <summary>It has been told to its end.</summary>
    void StageOver(int questID)
    {
        if (GetQuestData(questID) is not { Info: { } info, QuestQueue: [var number, ..] } quest)
            return;
        if (info.GetStage(number) is { } stage)
        {
            Reward(quest, stage);
            Run(quest, info, stage.FinishTriggerIdx);
            foreach (int trigger in stage.DynamicTriggerList)
                AddDynamicTrigger(quest, info, trigger);
            quest.Hold = stage.OpenHold || quest.Hold && !stage.CloseHold;
            if (stage.ResetDuration)
                ResetDuration(quest, info);
            if (stage.OpenTrace || stage.CloseTrace)
            {
                quest.TraceStage = number;
                Trace(quest, stage.OpenTrace);
            }
            SetQuestStage(quest, stage.NextStage);
            if (stage.EndStage || info.EntityInfoList.Count > 0 && quest.GetEntity(0) is null)
                RemoveQuest(questID);
            else if (quest.QuestQueue.Count == 1 && !CanEnd(quest))
                GiveUp(quest);
        }
        quest.QuestQueue.RemoveAt(0);
        if (quest.QuestQueue.Count > 0 && GetQuestData(questID) is not null)
            TellNext(quest);
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
    }

    static void Reward(ErrandData quest, ErrandStage stage)
    {
        // What somebody shall carry on goes into the bags, what is his own stays at home.
        if (quest.QuestItemDataList.ElementAtOrDefault(stage.RewardItemIdx) is { } reward)
        {
            if (stage.EndStage && !Map.IsTraveling)
                Items.CreateItemInInventory(reward.ItemInfoID, reward.Amount, 0, showLog: true);
            else
                Items.CreateItemInBackpack(reward.ItemInfoID, reward.Amount, 0, showMsg: true);
        }
        OwnSchool.ChangePrestige(stage.Prestige, showMsg: true);
        if (stage.Potential != 0)
        {
            foreach (var member in Map.Party)
                member.AddPotential(stage.Potential);
            RecordModel.Say(RecordType.System, "Errand.Potential", stage.Potential);
        }
        var about = quest.GetEntity(stage.EntityIdx) as CharacterEntity;
        about?.ChangeImpressionOfLeader(stage.Favor, ignoreFactor: true);
        if (stage.AllianceRelation != 0 && (quest.AllianceIDList.FirstOrDefault() ?? about?.Character?.Alliance) is { } alliance)
            Alliances.Remember(alliance, stage.AllianceRelation);
    }
}
