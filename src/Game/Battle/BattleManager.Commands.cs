namespace Songfeng.Game.Battle;

/// <summary>Where somebody can go, and how he takes back what he has chosen.</summary>
public sealed partial class BattleManager
{
    /// <summary>One of his opponents; he goes towards this one if he can reach none.</summary>
    BattleEntity? chosenFoe;

    /// <summary>The cells that the one who acts can reach, his own first.</summary>
    public List<BattleGridCell> MoveScope { get; } = [];

    public void UpdateMoveScope(BattleEntity entity)
    {
        MoveScope.Clear();
        Grid.ClearHindrance();
        chosenFoe = null;
        int foes = 0;
        foreach (var other in entities)
            if (other.IsAlive && other.Team != entity.Team)
            {
                Grid.Hinder(other.GridPos, other.Character.GetCurrentValue(CharacterPropertyType.StopMoveLevel));
                if (GameRandom.Range(0, ++foes) == 0)
                    chosenFoe = other;
            }
        int points = entity.Character.HasState(ModifierState.CannotMove) ? 0 : entity.Character.GetCurrentValue(CharacterPropertyType.MovePoint);
        Grid.FetchReachable(entity.GridPos, points, entity.Character.GetCurrentValue(CharacterPropertyType.MoveLevel), MoveScope);
    }

    /// <summary>He stands again where he stood, and chooses anew.</summary>
    public void RevertMove()
    {
        if (CurrentEntity is not { } entity)
            return;
        var action = entity.CurrentAction;
        Grid.GetCell(action.ActionPoint)!.BattleEntityID = BattleGridCell.Free;
        Grid.GetCell(entity.GridPos)!.BattleEntityID = entity.ID;
        action.ActionPoint = entity.GridPos;
        action.InMove = false;
        action.InUse = false;
        entity.Moved = false;
        entity.ChangeState(BattleEntityState.CommandMove);
    }

    /// <summary>Whoever waits for a word of the player decides by himself, from where his turn began.</summary>
    void TakeOver()
    {
        if (CurrentEntity is not { IsAsked: true } entity)
            return;
        if (entity.Moved)
            RevertMove();
        AutoBattleCommand(entity);
        EventDispatcher.Broadcast(Events.Battle.TakeOver, entity);
    }

    /// <summary>The player leaves the game in the middle of a fight: nothing comes of it.</summary>
    public void ForceToExit()
    {
        StartedBattle = false;
        foreach (var entity in entities)
            entity.PickUpWeapon();
        Clear();
    }
}
