using System.Numerics;

namespace Songfeng.Panels;

/// <summary>
/// What the player does with one of his people whose turn it is: he walks, chooses a move and aims it, and may think again until
/// it is done. The fight waits for the two words that he leaves in the action: that he has moved, and what he does.
/// </summary>
public sealed class PlayerTurn(BattleField field, Billboards boards)
{
    readonly List<BattleGridCell> scope = [], area = [];
    BattleEntity? actor;
    HexPos pointed;
    bool aims;
    BattleAction Action => actor!.CurrentAction;

    /// <summary>He can still choose what to do.</summary>
    public bool IsChoosing => actor is not null && !aims;

    /// <summary>He has chosen what to do, and not yet to whom.</summary>
    public bool IsAiming => actor is not null && aims;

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
        LookFor([]);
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
            BattleManager.FetchEntityAttackMartial(actor);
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
                Action.Targets.Add(actor);
                Commit();
                break;
            case BattleActionTargetType.All:
                foreach (var entity in Fight.Entities)
                    if (entity.IsAlive && BattleModel.CheckTeam(Action.AtkMoveInfo!.GetProperty(MartialMoveProperty.CastTeamFilter), actor.Team, entity.Team))
                        Action.Targets.Add(entity);
                Commit();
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
        Commit();
    }

    /// <summary>The pointer rests on this point of the canvas.</summary>
    public void PointAt(Vector2 point)
    {
        if (!aims || actor is null)
            return;
        var cell = AimAt(point);
        var move = Action.AtkMoveInfo!;
        var from = Action.ActionPoint;
        // On his own cell the side of it tells where to.
        var direction = cell == from ? DirectionOf(field.FromMiddle(point, cell)) : (cell - from).Direction;
        int near = move.GetProperty(MartialMoveProperty.CastDistanceMin);
        int far = move.GetProperty(MartialMoveProperty.CastDistanceMax), distance = (cell - from).Length;
        if (distance < near || distance > far)
            cell = from + HexPos.Step(direction) * Math.Clamp(distance, near, far);
        if (pointed == cell && Action.Direction == direction && area.Count > 0)
            return;
        pointed = cell;
        Action.CastPoint = cell;
        Action.Direction = direction;
        area.Clear();
        foreach (var way in BattleGrid.GetCastArea(move))
            if (Fight.Grid.GetCell(cell + way.Turned(direction)) is { } covered)
                area.Add(covered);
        ShowAim();
    }

    public void Click(Vector2 point)
    {
        if (actor is null)
            return;
        PointAt(point);
        if (aims)
            Confirm(point);
        else if (OpponentAt(point) is { } opponent)
            Threaten(opponent, point);
        else
            TryWalk(field.CellAt(point));
    }

    bool TryWalk(HexPos cell)
    {
        if (actor!.Moved || cell == actor.GridPos || !Fight.MoveScope.Exists(there => there.Position == cell))
            return false;
        Action.ActionPoint = cell;
        Action.InMove = true;
        Darken();
        return true;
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
        if (IsInReach(opponent))
            PointAt(point);
        else
        {
            Cancel();
            // In a crowd he covers the place behind him. Whoever can't strike him means that.
            if (!TryWalk(field.CellAt(point)))
                Say(TooFar, opponent);
        }
    }

    BattleEntity? FighterAt(Vector2 point) => field.FighterAt(point) is { } body ? Fight.GetEntityByID(body.ID) : null;

    /// <summary>Where somebody stands means him, too.</summary>
    BattleEntity? OpponentAt(Vector2 point) =>
        (FighterAt(point) ?? Fight.Entities.FirstOrDefault(one => one.IsAlive && one.GridPos == field.CellAt(point))) is { } there && there.Team != actor!.Team
            ? there : null;

    bool IsInReach(BattleEntity other) => scope.Exists(cell => cell.Position == other.GridPos);

    /// <summary>Whoever clicks on a body means him who has it, if the move can meet him; a comrade in front of an opponent is in nobody's way.</summary>
    HexPos AimAt(Vector2 point) => field.FighterAt(point, CanMeet) is { } there ? Fight.GetEntityByID(there.ID)!.GridPos : field.CellAt(point);

    bool CanMeet(BattleEntityView body) => Fight.GetEntityByID(body.ID) is { } other && IsInReach(other)
        && BattleModel.CheckTeam(Action.AtkMoveInfo!.GetProperty(MartialMoveProperty.CastTeamFilter), actor!.Team, other.Team);

    void Aim()
    {
        aims = true;
        Darken();
        scope.Clear();
        area.Clear();
        var move = Action.AtkMoveInfo!;
        int near = move.GetProperty(MartialMoveProperty.CastDistanceMin), far = move.GetProperty(MartialMoveProperty.CastDistanceMax);
        foreach (var cell in Fight.Grid.Cells)
        {
            int distance = (cell.Position - Action.ActionPoint).Length;
            if (distance >= near && distance <= far)
                scope.Add(cell);
        }
        ShowAim();
        Changed?.Invoke();
    }

    void Confirm(Vector2 point)
    {
        var move = Action.AtkMoveInfo!;
        Action.Targets.Clear();
        Action.Targets.AddRange(Met(move));
        if (Action.Targets.Count == 0 && move.GetProperty(MartialMoveProperty.CanCastEmpty) == 0)
        {
            // He aims on: there may be somebody else whom it can meet.
            if (OpponentAt(point) is { } opponent)
                Say("Battle.TooFar.Aiming", opponent);
            else
                Say("Battle.NobodyThere", actor!);
            return;
        }
        Commit();
    }

    /// <summary>Who hasn't walked yet can come nearer; the other can only wait.</summary>
    string TooFar => actor!.Moved ? "Battle.TooFar.Wait" : "Battle.TooFar";

    /// <summary>Beside whoever has been clicked on: the player looks there.</summary>
    static void Say(string text, BattleEntity beside) => EventDispatcher.Broadcast(Events.Battle.Shout, beside.ID, Texts.GetText(text));

    void Commit()
    {
        if (!actor!.Moved)
        {
            Action.ActionPoint = actor.GridPos;
            Action.InMove = true;
        }
        var done = actor;
        End();
        done.CurrentAction.InUse = true;
    }

    IEnumerable<BattleEntity> Met(MartialMoveInfo move) => area.Select(cell => Fight.GetEntityByID(cell.BattleEntityID)).OfType<BattleEntity>()
        .Where(entity => entity.IsAlive && BattleModel.CheckTeam(move.GetProperty(MartialMoveProperty.CastTeamFilter), actor!.Team, entity.Team));

    void ShowReach()
    {
        Fight.UpdateMoveScope(actor!);
        foreach (var cell in Fight.MoveScope)
            if (cell.Position != actor!.GridPos)
                field.Light(cell.Position, CellLight.Reach);
    }

    void ShowAim()
    {
        field.DarkenAll();
        boards.Foretell();
        var move = Action.AtkMoveInfo!;
        foreach (var cell in scope)
            field.Light(cell.Position, CellLight.Aim);
        foreach (var cell in area)
            field.Light(cell.Position, move.IsDamageMove ? CellLight.Strike : CellLight.Help);
        BattleEntity[] met = [.. Met(move)];
        LookFor(met);
        if (!move.IsDamageMove)
            return;
        foreach (var target in met)
        {
            var (loss, chance) = Blow.Foretell(actor!, target, met.Length);
            boards.Foretell(target, (int)loss, chance);
        }
    }

    /// <summary>As long as he chooses, nobody hides one whom he may strike or help.</summary>
    void LookFor(BattleEntity[] met) =>
        field.AimAt([.. Fight.Entities.Where(one => one.IsAlive && one.Team != actor!.Team).Union(met).Select(static one => one.ID)]);

    void Darken()
    {
        field.DarkenAll();
        field.AimAt([]);
        boards.Foretell();
    }

    /// <summary>Clockwise from straight up, a sixth of the circle each.</summary>
    static BattleGridDirection DirectionOf(Vector2 fromMiddle) =>
        (BattleGridDirection)((int)MathF.Floor((MathF.Atan2(fromMiddle.X, -fromMiddle.Y) / MathF.Tau + 1) % 1 * 6) % 6);
}
