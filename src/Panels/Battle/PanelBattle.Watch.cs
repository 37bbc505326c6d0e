namespace Songfeng.Panels;

/// <summary>Looks what everybody is at, and shows it when it begins.</summary>
partial class PanelBattle
{
    /// <summary>So much later the end is told: whoever fell last lies there first.</summary>
    const float AfterLastBlow = 1.5f;

    /// <summary>Somebody who fights, and what has been shown of him so far.</summary>
    sealed class Watched(BattleEntity entity, BattleEntityView view)
    {
        public readonly BattleEntity Entity = entity;
        public readonly BattleEntityView View = view;
        public BattleEntityState State;
        public double Since = -1;
        public int Walks;
        public int Life = entity.Character.GetCurrentValue(CharacterPropertyType.HP);
    }

    readonly Dictionary<int, Watched> all = [];
    float sinceOver;

    void Watch()
    {
        turn.LetGo();
        foreach (var watched in all.Values)
        {
            var entity = watched.Entity;
            // A short way may begin and end between two looks.
            if (watched.Walks != entity.Walks)
            {
                watched.Walks = entity.Walks;
                watched.View.Walk(entity.Path.Select(static cell => cell.Position), BattleEntity.SecondsPerCell);
            }
            if (watched.State == entity.State && watched.Since == entity.StateBegan)
                continue;
            watched.State = entity.State;
            watched.Since = entity.StateBegan;
            Begin(watched, (float)(entity.StateEnds - entity.StateBegan));
        }
        if (Fight.StartedBattle || (sinceOver += Clock.UnscaledDelta) < AfterLastBlow || UI.IsOpen(Panel.BattleOver))
            return;
        turn.End();
        UI.Open(Panel.BattleOver);
    }

    void Begin(Watched watched, float seconds)
    {
        var entity = watched.Entity;
        var view = watched.View;
        if (watched.State is not (BattleEntityState.Move or BattleEntityState.Fall))
            view.LooksRight = entity.Forward == EntityForward.Right;
        view.Who = CharacterImageItem.GetFighter(entity.Character); // he may hold something else, or nothing
        switch (watched.State)
        {
            case BattleEntityState.TurnStart:
                SetActing(entity.ID);
                break;
            case BattleEntityState.CommandMove or BattleEntityState.CommandAction
                when !entity.CurrentAction.InMove || watched.State == BattleEntityState.CommandAction && !entity.CurrentAction.InUse:
                ShowCommand(entity);
                break;
            case BattleEntityState.PreAct:
                Strike(watched, seconds);
                break;
            case BattleEntityState.PostAct:
                Soothe(watched);
                break;
            case BattleEntityState.Hurt or BattleEntityState.Dodge or BattleEntityState.Parry:
                Meet(watched);
                break;
            case BattleEntityState.Fall:
                Boards.Remove(entity.ID);
                show.Fall(view, !Fight.StartedBattle || !all.Values.Any(other => other.Entity.Team == entity.Team && other.Entity.IsAlive));
                break;
            case BattleEntityState.TurnEnd:
                SetActing(-1);
                break;
        }
    }
}
