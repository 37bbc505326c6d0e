namespace Songfeng.Game.Script;

/// <summary>
/// The events that triggers can wait for. Their names stand in triggers and saved games, so they keep their spelling;
/// their numbers in nothing that is saved.
/// </summary>
public enum CustomFunctionType
{
    EnterMapEvent, LeaveMapEvent, PlayerEvent, PlayerLeaveEvent, PlayerMoveEvent, ItemReadEvent, ItemUsedEvent, MapActionEvent,
    MapActionWithPositionEvent, AnyEntityEvent, SpecificEntityEvent, DialogClickEvent, QueueMessageEnd, QuestEvent, BattleEvent,
    GenericEntityDamaged, GenericEntityFall, GenericEntitySpecificMovesCasted, GenericEntitySpecificMovesDamage,
    GenericEntitySpecificMovesPerformed, GenericEntitySpecificMovesStart, GenericEntityStartBattle, GenericEntitySpecificMovesCommand,
    MartialBattleStart, MartialDeath, MartialTurnEnd, MartialTurnStart, ModifierAdded, ModifierBattleStart, ModifierCostMP,
    ModifierDeath, ModifierOver, ModifierRefresh, ModifierTurnEnd, ModifierTurnStart, SpecificBuildingDone, SpecificBuildingStart,
    ElapsedTimeEvent, TimeEvent, QuestEntityEvent, TimeElapsedEvent,
}

/// <summary>Those of them that are about a state that somebody is in.</summary>
public enum StateEvent
{
    ModifierAdded, ModifierBattleStart, ModifierCostMP, ModifierDeath, ModifierOver, ModifierRefresh, ModifierTurnEnd, ModifierTurnStart,
}

public enum PlayerEvent
{
    WinDuel = 0,
    WinCompete = 1,
    LoseCompete = 2,
    StartDuel = 3,
    Sow = 4,
    Research = 5,
    Learn = 6,
    GiveUpCompete = 7,
}

public enum MapActionType
{
    Jump = 0,
    Climb = 1,
    Practice = 2,
}

public enum BattleResult
{
    PlayerWin = 0,
    PlayerLose = 1,
    PlayerSurrender = 2,
    PlayerEscape = 3,
}

public enum QuestEntityEvent
{
    Given = 0,
}

/// <summary>What can happen to somebody or something on the map.</summary>
public enum EntityEvent
{
    KilledByPlayer = 0, Talk = 1, Given = 2, WakenUp = 3, Defeated = 4, Compete = 5, Hit = 6, Trade = 7, Pick = 8, TakeOut = 9,
    Steal = 12, Investigate = 18, PutIn = 19, Gather = 21, Awake = 24, WinCompete = 25, WinDuel = 26, MeetPlayer = 27, Ship = 28,
    SwitchOn = 29, SwitchOff = 30, LoseDuel = 31, Decapitate = 32, Enter = 33, FightPlayer = 34, Faint = 35, Unlock = 36,
    SwitchToOn = 37, SwitchToOff = 38, Sell = 39,
}
