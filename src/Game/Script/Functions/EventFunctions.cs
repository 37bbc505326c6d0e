namespace Songfeng.Game.Script.Functions;

/// <summary>What triggers can wait for, and the particulars that they may ask for.</summary>
static class EventFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Time);
        table.Event("TimeEvent(ComparisonOperator how, TimeNumber date)");
        table.Event("TimeElapsedEvent(TimeQuarter quarter)");
        table.Event("ElapsedTimeEvent(ComparisonOperator how, TimeQuarter quarter)");

        table.In(FunctionCatalog.Map);
        table.Event("EnterMapnEvent(Map location)");
        table.Event("LeaveMapnEvent(Map location)");
        table.Event("PlayerMoveEvent(MapRegion region)");
        table.Event("PlayerLeaveEvent(MapRegion region)");
        table.Event("MapActionEvent(MapAction action)");
        table.Event("MapActionWithPositionEvent(MapRegion region, MapAction action)");
        table.Event("AnyEntityEvent(EntityEvent what)");
        table.Event("SpecificEntityEvent(MapEntityData entity, EntityEvent what)");

        table.In(FunctionCatalog.Common);
        table.Event("PlayerEvent(PlayerEvent what)");
        table.Event("ItemReadEvent(ItemInfo item)");
        table.Event("ItemUsedEvent(ItemInfo item)");
        table.Event("SpecificBuildingStart(BuildingInfoID building)");
        table.Event("SpecificBuildingDone(BuildingInfoID building)");
        table.Event("DialogClickEvent(Dialog dialog)");
        table.Event("QueueMessageEnd(QueueMessage message)");
        table.Event("QuestEvent(Quest quest, QuestStage stage)");
        table.Event("QuestEntityEvent(Quest quest, MapEntityData entity, QuestEntityEvent what)");

        table.In(FunctionCatalog.Battle);
        table.Event("BattleEvent(BattleID battle, BattleResult result)");
        foreach (string name in (ReadOnlySpan<string>)["GenericEntitySpecificMovesCasted", "GenericEntitySpecificMovesDamage",
                     "GenericEntitySpecificMovesPerformed",
                     "GenericEntitySpecificMovesStart", "GenericEnttiySpecificMovesCommand"])
            table.Event($"{name}(MartialMove move)");
        foreach (string name in (ReadOnlySpan<string>)["MartialBattleStart", "MartialDeath", "MartialTurnEnd", "MartialTurnStart"])
            table.Event($"{name}(MartialType type, MartialID skill)");
        foreach (string name in (ReadOnlySpan<string>)
        [
            "ModifierAdded", "ModifierCostMP", "ModifierDeath", "ModifierOver", "ModifierRefresh", "ModifierTurnEnd", "ModifierTurnStart",
        ])
            table.Event($"{name}(ModifierInfoID modifier)");
        foreach (string name in (ReadOnlySpan<string>)["GenericEntityDamaged", "GenericEntityFall", "GenericEntityStartBattle", "ModifierBattleStart",
                     "GenericEntitySpecificMartialPoZhao", "GenericEntitySpecificMovesCrit", "GenericEntitySpecificMovesDodged",
                     "GenericEntitySpecificMovesForceResist", "GenericEntitySpecificMovesHit", "GenericEntitySpecificMovesParried",
                     "GenericEntitySpecificMovesPoQi", "GenericEntitySpecificMovesPoZhao"])
            table.Event($"{name}()");
    }
}
