namespace Songfeng.Game.Stories;

/// <summary>How scripts lead written quests on.</summary>
static class QuestFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Quest);
        table.Bool("SingleCondition CheckQuestOver(Quest quest)", "Whether the quest is over.", static (in c) => Quests.IsQuestOver(c.Text(0)));
        table.Bool("SingleCondition CheckQuestProcessing(Quest quest)", "Whether the quest has begun and isn't over.",
            static (in c) => Quests.IsQuestProcessing(c.Text(0)));
        table.Bool("SingleCondition CheckQuestStage(Quest quest, QuestStage stage)", "Whether the quest is at this stage.",
            static (in c) => Quests.GetStage(c.Text(0) ?? "") == c.Int(1));
        // With a stage below zero a script drops the quest.
        table.Action("Null SetQuestStage(Quest quest, new QuestStage stage)",
            "The quest goes on with this stage, and its lines are told; with -1 it is forgotten.",
            static (in c) =>
            {
                if (c.Int(1) is >= 0 and var stage)
                    Quests.SetQuestStage(c.Text(0), stage);
                else
                    Quests.RemoveQuest(c.Text(0));
            });
        table.Action("Null SetQuestTraceEntity(BoolValue add, MapEntityData entity, Quest quest)",
            "The player is led to this person for the quest, too, or with false, no longer.",
            static (in c) =>
            {
                if (Quests.GetQuestData(c.Text(2)) is { } quest && c.Text(1) is { Length: > 0 } entity)
                    Trace(quest.ExtraTraceEntityIDList, entity, c.Bool(0));
            });
        table.Action("Null SetQuestTracePos(BoolValue add, MapRegion region, Quest quest)",
            "The player is led to this region for the quest, too, or with false, no longer.",
            static (in c) =>
            {
                if (Quests.GetQuestData(c.Text(2)) is { } quest && RegionKey.Split(c.Text(1)) is var (map, region))
                    Trace(quest.ExtraTracePosList, new(map, region), c.Bool(0));
            });
        table.Action("Null ExecuteQuestEntityEvent(Quest quest, MapEntityData who, QuestEntityEvent what)",
            "The player chooses what to give somebody, and the quest hears of it.",
            static (in c) =>
            {
                if ((QuestEntityEvent)c.Int(2) == QuestEntityEvent.Given && c.Entity(1) is { } entity)
                    AskForGift(c.Text(0), entity);
            });
        table.Action("Null UpdateQuestTraceLog(Quest quest)", "Writes anew what the player is after.",
            static (in _) => EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace));
    }

    static void Trace<T>(List<T> traced, T what, bool add)
    {
        traced.Remove(what);
        if (add)
            traced.Add(what);
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
    }

    /// <summary>The player chooses what to hand over. The quest hears of it, and takes it or not.</summary>
    static void AskForGift(string? quest, MapEntityData entity)
    {
        GlobalManager.Panels.Open(Panel.SelectBackpack, new()
        {
            For = entity,
            Callback = (item, amount) => Items.HoldOut(item, amount, held => HandOver(held.ID, amount)),
            MoneyCallback = money => HandOver(-1, money),
            AlsoFromInventory = !Map.IsTraveling,
        });

        void HandOver(int item, int amount)
        {
            using var context = entity.GetContext(People.LeaderChrID, (ContextArgType.TriggerQuestEntityEvent, (int)QuestEntityEvent.Given),
                (ContextArgType.ManipulatedItem, item), (ContextArgType.ManipulatedItemAmount, amount));
            context.SetObjectArg(ContextArgType.TriggerQuest, quest);
            Triggers.TriggerEvent(CustomFunctionType.QuestEntityEvent, context);
        }
    }
}
