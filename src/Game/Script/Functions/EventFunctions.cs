/*
 * Gives a FunctionTable the events that triggers can wait for. Add calls In to choose a catalogue
 * and then Event with a signature and a sentence for authors, so the place of a line decides the
 * catalogue it comes under. No delegate goes with an event: this code only declares names and
 * parameters, and neither raises events nor tests whether one fits. Battle events that share a
 * parameter list stand in four arrays of names and sentences, and loops at the end of Add join the
 * names with that list.
 */
namespace Songfeng.Game.Script.Functions;

/// <summary>What triggers can wait for, and the particulars that they may ask for.</summary>
static class EventFunctions
{
    /// <summary>
    /// Names only, without parentheses: Add puts "(MartialMove move)" behind them. An event with
    /// other parameters can't go here, as one signature serves the whole array.
    /// </summary>
    static readonly (string Name, string Tells)[] moves =
    [
        ("GenericEntitySpecificMovesCasted", "A fighter has made this move."),
        ("GenericEntitySpecificMovesDamage", "This move has hurt somebody."),
        ("GenericEntitySpecificMovesPerformed", "A fighter is done with this move."),
        ("GenericEntitySpecificMovesStart", "A fighter begins this move."),
        ("GenericEntitySpecificMovesCommand", "A fighter has chosen this move."),
    ];

    /// <summary>
    /// These share two parameters, the type of the skill and then the skill itself, which Add puts
    /// behind the name in that order.
    /// </summary>
    static readonly (string Name, string Tells)[] skills =
    [
        ("MartialBattleStart", "A fight begins for somebody who uses this skill."),
        ("MartialDeath", "A fighter who uses this skill falls."),
        ("MartialTurnEnd", "The turn of a fighter ends who uses this skill."),
        ("MartialTurnStart", "The turn of a fighter begins who uses this skill."),
    ];

    /// <summary>
    /// These take one parameter, the state that is meant. ModifierAdded and ModifierRefresh are
    /// separate events, so a trigger that is to hear of both must name both.
    /// </summary>
    static readonly (string Name, string Tells)[] states =
    [
        ("ModifierAdded", "Somebody has come into this state."),
        ("ModifierBattleStart", "A fight begins for somebody in this state."),
        ("ModifierCostMP", "A fighter in this state has spent force."),
        ("ModifierDeath", "A fighter in this state falls."),
        ("ModifierOver", "This state of somebody is over."),
        ("ModifierRefresh", "Somebody has come into this state once more."),
        ("ModifierTurnEnd", "The turn of a fighter in this state ends."),
        ("ModifierTurnStart", "The turn of a fighter in this state begins."),
    ];

    /// <summary>
    /// These have no parameters, so the event itself can't be narrowed to a fighter, a move or a
    /// state.
    /// </summary>
    static readonly (string Name, string Tells)[] blows =
    [
        ("GenericEntityDamaged", "A fighter was hurt."),
        ("GenericEntityFall", "A fighter falls."),
        ("GenericEntityStartBattle", "A fight begins for a fighter."),
    ];

    /// <summary>
    /// Changes nothing but the table that it is given. A new event belongs below the In call of its
    /// catalogue, and before the next one.
    /// </summary>
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Time);
        table.Event("TimeEvent(ComparisonOperator how, TimeNumber date)",
            "This date has come, or the next one that fits. Its year, season or day can be 0 for each one.");
        // The name is close to that of the next event, but the signatures differ: this one takes a
        // quarter alone, while ElapsedTimeEvent wants a comparison before it.
        table.Event("TimeElapsedEvent(TimeQuarter quarter)", "So many quarters of an hour have passed since the first day began.");
        table.Event("ElapsedTimeEvent(ComparisonOperator how, TimeQuarter quarter)",
            "So many quarters of an hour have passed since the first day began. Only for triggers that a script adds: it works out the quarter then.");

        table.In(FunctionCatalog.Map);
        table.Event("EnterMapEvent(Map location)", "The party has come to the place.");
        table.Event("LeaveMapEvent(Map location)", "The party has left the place.");
        table.Event("PlayerMoveEvent(MapRegion region)", "The party has come to the region.");
        table.Event("PlayerLeaveEvent(MapRegion region)", "The party has left the region.");
        table.Event("MapActionEvent(MapAction action)", "The party has done this, wherever it is.");
        table.Event("MapActionWithPositionEvent(MapRegion region, MapAction action)", "The party has done this in the region.");
        table.Event("AnyEntityEvent(EntityEvent what)", "This has happened to anybody or anything on the land.");
        table.Event("SpecificEntityEvent(MapEntityData entity, EntityEvent what)", "This has happened to this person or thing on the land.");

        table.In(FunctionCatalog.Common);
        table.Event("PlayerEvent(PlayerEvent what)", "The player or the school has done this.");
        table.Event("ItemReadEvent(ItemInfo item)", "Somebody has read a book of this kind.");
        table.Event("ItemUsedEvent(ItemInfo item)", "Somebody has used a thing of this kind.");
        table.Event("SpecificBuildingStart(BuildingInfoID building)", "The school has begun such a building.");
        table.Event("SpecificBuildingDone(BuildingInfoID building)", "Such a building is finished.");
        table.Event("DialogClickEvent(Dialog dialog)", "The player has answered the question; ClickedDialogButtonID gives the number of the answer.");
        table.Event("QueueMessageEnd(QueueMessage message)", "The story of this name was told to its end.");
        table.Event("QuestEvent(Quest quest, QuestStage stage)", "The stage of the quest was read.");
        table.Event("QuestEntityEvent(Quest quest, MapEntityData entity, QuestEntityEvent what)", "The quest has led to this with somebody.");

        // Holds for the fight below and for the four loops too, which call no In of their own.
        table.In(FunctionCatalog.Battle);
        table.Event("BattleEvent(BattleID battle, BattleResult result)", "The fight of this name has ended like this.");
        // The signature is put together from the name and the fixed list:
        // "GenericEntitySpecificMovesStart" becomes "GenericEntitySpecificMovesStart(MartialMove
        // move)".
        foreach (var (name, tells) in moves)
            table.Event($"{name}(MartialMove move)", tells);
        foreach (var (name, tells) in skills)
            table.Event($"{name}(MartialType type, MartialID skill)", tells);
        foreach (var (name, tells) in states)
            table.Event($"{name}(ModifierInfoID modifier)", tells);
        // The empty parentheses are still written, so that the text has the form of a signature:
        // "GenericEntityFall" becomes "GenericEntityFall()".
        foreach (var (name, tells) in blows)
            table.Event($"{name}()", tells);
    }
}
