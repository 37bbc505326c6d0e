namespace Songfeng.Game.Battle;

/// <summary>How he takes what others do to him: he reels, evades or blocks, may strike back, or falls.</summary>
partial class BattleEntity
{
    const float Reaction = .4f, CounterPause = .1f;

    /// <summary>Others strike back at him; he goes on when they are done.</summary>
    readonly List<BattleEntity> counterers = [];

    bool IsCountered => counterers.Count > 0;

    public BattleActionResultData GetResultData(int targetID) => CurrentAction.GetResult(targetID);

    internal void React(BattleEntityState state, BattleEntity attacker)
    {
        TurnFaceTo(attacker.GridPos);
        if (State != BattleEntityState.Fall && next is null)
            ChangeState(state);
    }

    /// <summary>He may strike back: he stands, can reach the attacker, and isn't busy with another answer.</summary>
    public bool CanCounter(BattleEntity attacker)
    {
        if (!IsAlive || attacker.Team == Team || CurrentAction is { InUse: true, ActionType: BattleActionType.CounterAttack } || IsCountered
            || attacker.Character.HasState(ModifierState.AvoidCounter) || Character.HasState(ModifierState.CannotCounter))
            return false;
        if (Character.HasState(ModifierState.InfiniteCounterDistance))
            return true;
        int distance = (attacker.GridPos - GridPos).Length;
        return Character.GetAtkMartialMove().Move is { } move
            && distance >= move.GetProperty(MartialMoveProperty.CounterDistanceMin)
            && distance <= move.GetProperty(MartialMoveProperty.CounterDistanceMax);
    }

    /// <summary>Whether he strikes back this time; it is harder at somebody behind him.</summary>
    public bool DrawsCounter(BattleEntity attacker) =>
        CanCounter(attacker)
        && GameRandom.Value < Character.GetCurrentValue(CharacterPropertyType.CounterAttack) * .01f - .05f * attacker.GetResultData(ID).BackStabLevel;

    /// <summary>He strikes back whether or not he would by himself, unless he is at something else or was never meant.</summary>
    public void CounterAttack(BattleEntity attacker)
    {
        if (IsAlive && attacker.Team != Team && !IsCountered && !CurrentAction.InUse && this != Fight.CurrentEntity
            && (!attacker.CurrentAction.InUse || attacker.CurrentAction.Targets.Contains(this)))
            PrepareCounter(attacker, 1);
    }

    internal void PrepareCounter(BattleEntity attacker, float factor)
    {
        attacker.counterers.Add(this);
        var action = CurrentAction;
        action.Reset();
        action.ActionType = BattleActionType.CounterAttack;
        action.CounterDamage = factor;
        action.InUse = true;
        action.Targets.Add(attacker);
        action.ActionPoint = GridPos;
        action.CastPoint = attacker.GridPos;
        BattleManager.FetchEntityAttackMartial(this);
    }

    /// <summary>What comes when he has taken a blow, or evaded it.</summary>
    BattleEntityState Recover() => !IsAlive ? BattleEntityState.Fall
        : CurrentAction is { InUse: true, ActionType: BattleActionType.CounterAttack } ? BattleEntityState.PreCounter
        : IsCountered ? BattleEntityState.BeCounterAttack
        : BattleEntityState.Idle;

    BattleEntityState StrikeBack()
    {
        if (!CurrentAction.Targets[0].IsAlive)
            return BattleEntityState.Idle;
        EventDispatcher.Broadcast(Events.Battle.Shout, ID, Texts.GetText("Battle.ShowCounter"));
        return BattleEntityState.PreAct;
    }

    BattleEntityState? AwaitCounters()
    {
        foreach (var other in counterers)
            if (!other.IsResting)
                return null;
        counterers.Clear();
        if (!hasNextMove)
            return this == Fight.CurrentEntity ? BattleEntityState.TurnEnd : BattleEntityState.Idle;
        DropFallen(CurrentAction.Targets);
        return CurrentAction.Targets.Count > 0 ? BattleEntityState.PreAct : BattleEntityState.TurnEnd;
    }

    float Rest()
    {
        CurrentAction.Reset();
        return 0;
    }

    float Fall()
    {
        CurrentAction.Reset();
        counterers.Clear();
        if (Fight.Grid.GetCell(GridPos) is { } cell && cell.BattleEntityID == ID)
            cell.BattleEntityID = BattleGridCell.Free;
        TellStates(CustomFunctionType.ModifierDeath);
        TellSkills(CustomFunctionType.MartialDeath);
        BattleManager.Fire(CustomFunctionType.GenericEntityFall, this);
        foreach (var other in Fight.Entities)
            if (other != this && other.IsAlive)
                other.EndStatesOf(Character.ID);
        Fight.CloseRanks(Team);
        Fight.EndParagraph();
        return 0;
    }
}
