namespace Songfeng.Game.Battle;

/// <summary>What a fighter is at.</summary>
public enum BattleEntityState
{
    Idle, TurnStart, CommandMove, Move, CommandAction, PreAct, Action, PostAct, BeCounterAttack, TurnEnd,
    Hurt, Dodge, Parry, PreCounter, Fall,
}

public sealed partial class BattleEntity
{
    BattleEntityState? next;

    public BattleEntityState State { get; private set; }

    /// <summary>When the state ends at the earliest, on the clock of the fight.</summary>
    public double StateEnds { get; private set; }

    public bool IsResting => next is null && State is BattleEntityState.Idle or BattleEntityState.Fall;

    /// <summary>As soon as the running step is done, and before any time passes.</summary>
    public void ChangeState(BattleEntityState state) => next = state;

    /// <summary>Goes on to the next state if it is time. False while he is at something, or waits.</summary>
    internal bool Advance(double now)
    {
        if (next is null && now >= StateEnds)
            next = Following();
        if (next is not { } state)
            return false;
        State = state;
        next = null;
        float seconds = Begin();
        StateEnds = now + seconds;
        EventDispatcher.Broadcast(Events.Battle.BeginState, this, seconds);
        return true;
    }

    /// <summary>What each state begins with; the answer is how many seconds it takes.</summary>
    float Begin() => State switch
    {
        BattleEntityState.TurnStart => BeginTurn(),
        BattleEntityState.Move => Walk(),
        BattleEntityState.PreAct => Prepare(),
        BattleEntityState.Action => Land(),
        BattleEntityState.PostAct =>
            CurrentAction.CommonAction is not { } common ? FollowThrough : common.Type == CommonBattleActionType.Rest && !Moved ? LongBreath : 0,
        BattleEntityState.Hurt or BattleEntityState.Dodge or BattleEntityState.Parry => Reaction,
        BattleEntityState.BeCounterAttack => CounterPause,
        BattleEntityState.Idle => Rest(),
        BattleEntityState.Fall => Fall(),
        BattleEntityState.TurnEnd => EndTurn(),
        _ => 0,
    };

    /// <summary>What comes after each state when its time is over; null while he has to wait.</summary>
    BattleEntityState? Following() => State switch
    {
        BattleEntityState.Idle when !IsAlive => BattleEntityState.Fall,
        BattleEntityState.Idle when CurrentAction is { InUse: true, ActionType: BattleActionType.CounterAttack } => BattleEntityState.PreCounter,
        BattleEntityState.TurnStart => Decide(),
        BattleEntityState.CommandMove when CurrentAction.InMove =>
            CurrentAction.ActionPoint == GridPos ? BattleEntityState.CommandAction : BattleEntityState.Move,
        BattleEntityState.Move => BattleEntityState.CommandAction,
        BattleEntityState.CommandAction when CurrentAction.InUse => Act(),
        BattleEntityState.PreAct => Strike(),
        BattleEntityState.Action => BattleEntityState.PostAct,
        BattleEntityState.PostAct => GoOn(),
        BattleEntityState.Hurt or BattleEntityState.Dodge or BattleEntityState.Parry => Recover(),
        BattleEntityState.PreCounter => StrikeBack(),
        BattleEntityState.BeCounterAttack => AwaitCounters(),
        BattleEntityState.TurnEnd => IsAlive ? BattleEntityState.Idle : BattleEntityState.Fall,
        _ => null,
    };
}
