namespace Songfeng.Game.Battle;

/// <summary>What the player needs to know, and what he may take back.</summary>
public sealed partial class BattleManager
{
    /// <summary>Adds the cells that he can walk to, his own first. Opponents hinder whoever passes next to them.</summary>
    public void FetchMoveScope(BattleEntity entity, List<BattleGridCell> result)
    {
        Grid.ClearHindrance();
        foreach (var other in entities)
            if (other.IsAlive && other.Team != entity.Team)
                Grid.Hinder(other.GridPos, other.mChr.GetCurrentValue(CharacterPropertyType.StopMoveLevel));
        int steps = entity.mChr.HasState(ModifierState.CannotMove) ? 0 : entity.mChr.GetCurrentValue(CharacterPropertyType.MovePoint);
        Grid.FetchReachable(entity.GridPos, steps, entity.mChr.GetCurrentValue(CharacterPropertyType.MoveLevel), result);
    }

    /// <summary>He stands again where his turn began, and chooses anew.</summary>
    public void RevertMove(BattleEntity entity)
    {
        var action = entity.CurrentAction;
        Grid.GetCell(action.ActionPoint)!.BattleEntityID = BattleGridCell.Free;
        Grid.GetCell(entity.GridPos)!.BattleEntityID = entity.ID;
        (action.ActionPoint, action.CastPoint, action.InMove, action.InUse, entity.Moved) = (entity.GridPos, entity.GridPos, false, false, false);
        entity.ChangeState(BattleEntityState.CommandMove);
    }

    /// <summary>The player leaves in the middle of it: nobody has won, and nobody keeps a wound.</summary>
    public void Abandon()
    {
        StartedBattle = false;
        mBattleData = mBattleData! with { Type = BattleType.Compete };
        Exit();
    }
}
