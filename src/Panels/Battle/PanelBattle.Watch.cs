namespace Songfeng.Panels;

/// <summary>Shows what everybody is at when it begins.</summary>
partial class PanelBattle
{
    /// <summary>So much later the end is told: whoever fell last lies there first, and the player has answered what he is asked.</summary>
    const float AfterLastBlow = 1.2f;

    /// <summary>And so much later whoever has won bows to the other.</summary>
    const float Bow = .55f;

    /// <summary>Somebody who fights, and how much life he had when he was last seen.</summary>
    sealed class Watched(BattleEntity entity, BattleEntityView view)
    {
        public readonly BattleEntity Entity = entity;
        public readonly BattleEntityView View = view;
        public int Life = LifeOf(entity);
    }

    readonly Dictionary<int, Watched> all = [];
    float sinceOver;

    static int LifeOf(BattleEntity entity) => entity.Character.GetCurrentValue(CharacterPropertyType.HP);

    void AwaitEnd()
    {
        if (Fight.StartedBattle || asked is not null || UI.IsOpen(Panel.BattleOver))
            return;
        bool hasBowed = sinceOver >= Bow;
        sinceOver += Clock.UnscaledDelta;
        if (!hasBowed && sinceOver >= Bow && Fight.Result is BattleResult.PlayerWin or BattleResult.PlayerLose)
        {
            Boards.Clear();
            foreach (var winner in all.Values)
                if (winner.Entity.IsAlive)
                    winner.View.Bow();
        }
        if (sinceOver < AfterLastBlow)
            return;
        turn.End();
        Field.Leave();
        Floating.Clear();
        UI.Open(Panel.BattleOver);
    }

    /// <summary>With him the fight ends. It isn't over as long as somebody is asked.</summary>
    bool IsLast(BattleEntity fallen) => !all.Values.Any(other => other.Entity.Team == fallen.Team && other.Entity.IsAlive || other.Entity.IsAsked);

    /// <summary>Nobody has to do with whoever has fallen.</summary>
    void Forget(Watched fallen)
    {
        if (Field.Target == fallen.View)
            Field.Target = null;
        if (acting == fallen.Entity)
            acting = null;
    }

    void Begin(BattleEntity entity, float seconds)
    {
        var watched = all[entity.ID];
        var view = watched.View;
        if (entity.State is not (BattleEntityState.Move or BattleEntityState.Fall))
            view.LooksRight = entity.Forward == EntityForward.Right;
        view.Who = PersonPictures.GetFighter(entity.Character); // he may hold something else, or nothing
        switch (entity.State)
        {
            case BattleEntityState.TurnStart:
                SetActing(entity.ID);
                ShowNext();
                break;
            case BattleEntityState.Move:
                view.Walk(entity.Path.Select(static cell => cell.Position), BattleEntity.SecondsPerCell);
                break;
            case BattleEntityState.CommandMove or BattleEntityState.CommandAction when entity.IsAsked:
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
                Forget(watched);
                ShowNext();
                show.Fall(view, IsLast(entity));
                break;
            case BattleEntityState.TurnEnd:
                SetActing(-1);
                break;
        }
        watched.Life = LifeOf(entity);
    }
}
