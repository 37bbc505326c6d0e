using System.Numerics;

namespace Songfeng.Panels;

/// <summary>
/// What the player does with one of his people whose turn it is: he walks, chooses a move and aims it, and may think again until
/// it is done. The fight waits for the two words that he leaves in the action: that he has moved, and what he does.
/// </summary>
public sealed partial class PlayerTurn(BattleField field, Billboards boards)
{
    BattleEntity? actor;
    bool aims;

    /// <summary>What his plain attack is in this turn: whoever thinks again draws no other.</summary>
    (BattleEntity? Who, int Turn, MartialSkillData? Skill, MartialMoveInfo? Move) drawn;

    BattleAction Action => actor!.CurrentAction;

    /// <summary>He can still choose what to do.</summary>
    public bool IsChoosing => actor is not null && !aims;

    /// <summary>Where he aims, or else stands.</summary>
    public HexPos Pointed => aims ? pointed : actor?.GridPos ?? default;

    /// <summary>He has chosen what to do, and not yet to whom.</summary>
    public bool IsAiming => actor is not null && aims;

    /// <summary>From here it meets somebody, or needn't.</summary>
    public bool HasTarget => CanMeetNobody || Fight.Entities.Any(CanMeet);

    /// <summary>There is something to take back.</summary>
    public bool CanCancel => actor is not null && (aims || actor.Moved);

    /// <summary>The choice is open again, or has changed.</summary>
    public event Action? Changed;

    /// <summary>He can choose, where he stands or where he has arrived. Who has begun to aim on his way goes on with it.</summary>
    public void Begin(BattleEntity entity)
    {
        aims &= actor == entity && entity.Moved;
        actor = entity;
        if (!entity.Moved)
            ShowReach();
        LookFor(aims ? [.. Met(area)] : []);
        Changed?.Invoke();
    }

    /// <summary>He decides by himself from here on, and begins where his turn began.</summary>
    public void LetGo(BattleEntity entity)
    {
        field.Find(entity.ID)?.StandAt(BattleField.PlaceOf(entity.GridPos));
        End();
    }

    /// <summary>Somebody else decides from here on.</summary>
    public void End()
    {
        actor = null;
        aims = false;
        Darken();
        Changed?.Invoke();
    }

    /// <summary>A move of a skill, or the plain attack if there is none.</summary>
    public void Choose(MartialSkillData? skill, MartialMoveInfo? move)
    {
        if (actor is null)
            return;
        if (skill is null || move is null)
        {
            // What will be struck is drawn first, so that he aims with the reach that it has.
            Action.ActionType = BattleActionType.Attack;
            if (drawn.Who != actor || drawn.Turn != actor.CurrentTurn)
            {
                BattleManager.FetchEntityAttackMartial(actor);
                drawn = (actor, actor.CurrentTurn, Action.AtkMartialData, Action.AtkMoveInfo);
            }
            (Action.AtkMartialData, Action.AtkMoveInfo) = (drawn.Skill, drawn.Move);
        }
        else
        {
            Action.ActionType = BattleActionType.Martial;
            Action.AtkMartialData = skill;
            Action.AtkMoveInfo = move;
            Action.TargetType = (BattleActionTargetType)move.GetProperty(MartialMoveProperty.TargetType);
        }
        switch (Action.TargetType)
        {
            case BattleActionTargetType.Self:
                Commit([actor]);
                break;
            case BattleActionTargetType.All:
                Commit([.. Fight.Entities.Where(entity => entity.IsAlive && IsFor(entity))]);
                break;
            default:
                Aim();
                break;
        }
    }

    /// <summary>He catches his breath, gives up or runs.</summary>
    public void Do(CommonBattleAction what)
    {
        if (actor is null)
            return;
        Action.ActionType = BattleActionType.CommonAction;
        Action.TargetType = BattleActionTargetType.Self;
        Action.CommonAction = what;
        Commit([]);
    }

    public void Click(Vector2 point)
    {
        if (aims && actor is not null)
            Confirm(point);
        else if (OpponentAt(point) is { } opponent)
        {
            field.Target = field.Find(opponent.ID);
            if (actor is not null)
                Threaten(opponent, point);
        }
        else if (actor is not null)
            TryWalk(field.CellAt(point));
    }

    void TryWalk(HexPos cell)
    {
        if (actor!.Moved || cell == actor.GridPos || !Fight.MoveScope.Exists(there => there.Position == cell))
            return;
        Action.ActionPoint = cell;
        Action.InMove = true;
        field.DarkenAll();
    }

    /// <summary>First the aim is taken back, then the way.</summary>
    public void Cancel()
    {
        if (actor is null)
            return;
        if (aims)
            aims = false;
        else if (actor.Moved)
            TakeBackWay();
        Darken();
        Begin(actor);
    }

    void TakeBackWay()
    {
        Fight.RevertMove();
        field.Find(actor!.ID)?.StandAt(BattleField.PlaceOf(actor.GridPos));
    }

    /// <summary>Whoever clicks on an opponent and has chosen nothing means a plain blow. What it comes to is seen before it falls.</summary>
    void Threaten(BattleEntity opponent, Vector2 point)
    {
        Choose(null, null);
        if (MeantAt(point) is { } meant && CanMeet(meant))
        {
            AimAt(point);
            return;
        }
        Cancel();
        field.Target = field.Find(opponent.ID);
        Say(TooFar, opponent);
    }

    /// <summary>Who hasn't walked yet can come nearer; the other can only wait.</summary>
    string TooFar => actor!.Moved ? "Battle.TooFar.Wait" : "Battle.TooFar";

    /// <summary>Beside whoever has been clicked on: the player looks there.</summary>
    static void Say(string text, BattleEntity beside) => EventDispatcher.Broadcast(Events.Battle.Shout, beside.ID, Texts.GetText(text));

    void Commit(BattleEntity[] targets)
    {
        Action.Targets.Clear();
        Action.Targets.AddRange(targets);
        if (!actor!.Moved)
        {
            Action.ActionPoint = actor.GridPos;
            Action.InMove = true;
        }
        var done = actor;
        End();
        done.CurrentAction.InUse = true;
    }

    void ShowReach()
    {
        Fight.UpdateMoveScope(actor!);
        foreach (var cell in Fight.MoveScope)
            if (cell.Position != actor!.GridPos)
                field.Light(cell.Position, CellLight.Reach);
    }

    /// <summary>As long as he chooses, nobody hides one whom he may strike or help.</summary>
    void LookFor(BattleEntity[] met) => field.LetChoose(body => Array.Exists(met, one => one.ID == body.ID) ? Meant.Yes
        : Fight.GetEntityByID(body.ID) is { IsAlive: true } other && IsOpponent(other) ? Meant.Perhaps : Meant.No);

    void Darken()
    {
        field.DarkenAll();
        field.HasChosen();
        boards.Foretell();
    }
}
