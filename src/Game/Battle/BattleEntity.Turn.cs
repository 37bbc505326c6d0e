namespace Songfeng.Game.Battle;

/// <summary>A turn: a breath, a way, a deed.</summary>
public sealed partial class BattleEntity
{
    public const float SecondsPerCell = .1f;
    const float Breath = .2f;

    /// <summary>The cells of the way that he walks in this turn, the first step first.</summary>
    public List<BattleGridCell> Path { get; } = [];

    float BeginTurn()
    {
        CurrentTurn++;
        Moved = false;
        CurrentAction.Reset();
        hasNextMove = false;
        chases = 0;
        if (CurrentTurn == Weary + 1)
            Fight.Tell(Texts.GetText("Battle.Weary"), null, this);
        SufferStates();
        TellStates(CustomFunctionType.ModifierTurnStart);
        TellSkills(CustomFunctionType.MartialTurnStart);
        SufferPoisons(PoisonTriggerType.OnTurnStart);
        Fight.EndParagraph();
        return Breath;
    }

    BattleEntityState Decide()
    {
        SpeedValue = 0;
        if (!IsAlive)
            return BattleEntityState.Fall;
        if (Character.HasState(ModifierState.Stop))
        {
            EventDispatcher.Broadcast(Events.Battle.Shout, ID, Texts.GetText("Battle.ShowSkipped"));
            return BattleEntityState.TurnEnd;
        }
        CurrentAction.ActionPoint = CurrentAction.CastPoint = GridPos;
        CurrentAction.Direction = Forward == EntityForward.Left ? BattleGridDirection.Left : BattleGridDirection.Right;
        if (IsSelfWilled)
            Fight.AutoBattleCommand(this);
        else if (Character.HasState(ModifierState.CannotMove))
            return BattleEntityState.CommandAction;
        return BattleEntityState.CommandMove;
    }

    /// <summary>Nobody asks the player what he does.</summary>
    bool IsSelfWilled => Team != 0 || Fight.AutoBattle || Character.HasState(ModifierState.Taunt);

    /// <summary>The player has yet to say what he does, also while he walks.</summary>
    public bool IsAsked => !CurrentAction.InUse && State is BattleEntityState.CommandMove or BattleEntityState.Move or BattleEntityState.CommandAction;

    float Walk()
    {
        var grid = Fight.Grid;
        var start = grid.GetCell(GridPos)!;
        var goal = grid.GetCell(CurrentAction.ActionPoint)!;
        Path.Clear();
        BattleGrid.AStarNavigation(start, goal, Path);
        start.BattleEntityID = BattleGridCell.Free;
        goal.BattleEntityID = ID;
        Moved = true;
        return Path.Count * SecondsPerCell;
    }

    /// <summary>Now the way is final, and what he does begins.</summary>
    BattleEntityState Act()
    {
        GridPos = CurrentAction.ActionPoint;
        CountDownMoves();
        // What reaches all around has any direction: he looks at one of those whom it meets.
        if (CurrentAction.Targets.Find(target => target != this) is { } met)
            TurnFaceTo(met.GridPos);
        else if (GridPos != CurrentAction.CastPoint
            || CurrentAction.AtkMoveInfo?.GetProperty(MartialMoveProperty.TargetType) == (int)BattleActionTargetType.Specific)
            TurnFaceTo(CurrentAction.Direction);
        if (CurrentAction.ActionType == BattleActionType.Martial)
            BattleManager.Fire(CustomFunctionType.GenericEntitySpecificMovesCommand, this, this);
        return BattleEntityState.PreAct;
    }

    float EndTurn()
    {
        if (IsAlive)
        {
            TellStates(CustomFunctionType.ModifierTurnEnd);
            TellSkills(CustomFunctionType.MartialTurnEnd);
        }
        CountDownStates();
        counterers.Clear();
        Fight.EndParagraph();
        return 0;
    }
}
