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

    /// <summary>Where the pointer was when he last looked. As long as it rests there he aims on as he does.</summary>
    Vector2 resting;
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

    /// <summary>The pointer rests on this point of the canvas.</summary>
    public void PointAt(Vector2 point)
    {
        if (!aims || actor is null || point == resting)
            return;
        resting = point;
        AimAt(point);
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

    /// <summary>Whoever clicks on a body means him who has it, and where somebody stands means him, too. Others are in nobody's way.</summary>
    BattleEntity? FindAt(Vector2 point, Func<BattleEntity, bool> isMeant)
    {
        if (field.FighterAt(point, body => Fight.GetEntityByID(body.ID) is { } one && isMeant(one)) is { } there)
            return Fight.GetEntityByID(there.ID);
        var cell = field.CellAt(point);
        return Fight.Entities.FirstOrDefault(one => one.IsAlive && one.GridPos == cell && isMeant(one));
    }

    BattleEntity? OpponentAt(Vector2 point) => FindAt(point, IsOpponent);

    /// <summary>One whom the move can meet comes before one who is too far away.</summary>
    BattleEntity? MeantAt(Vector2 point) => FindAt(point, CanMeet) ?? FindAt(point, IsFor);

    static bool IsOpponent(BattleEntity other) => other.Team != 0;

    bool IsFor(BattleEntity other) =>
        BattleModel.CheckTeam(Action.AtkMoveInfo!.GetProperty(MartialMoveProperty.CastTeamFilter), actor!.Team, other.Team);

    /// <summary>If it is aimed at him it does.</summary>
    bool CanMeet(BattleEntity other)
    {
        if (!other.IsAlive || !IsFor(other))
            return false;
        var (cell, direction) = Reach(other.GridPos, Action.Direction);
        return Cover(cell, direction).Any(covered => covered.Position == other.GridPos);
    }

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
        resting = EventSystem.Point;
        if (FindFirst() is { } first)
            AimAt(Reach(first.GridPos, Action.Direction));
        else
            ShowAim();
        Changed?.Invoke();
    }

    /// <summary>At whom he aims before he has pointed at anybody: the same as last time, or whoever is nearest.</summary>
    BattleEntity? FindFirst() => Fight.Entities.Where(one => IsOpponent(one) && CanMeet(one))
        .MinBy(one => one.ID == field.Target?.ID ? 0 : (one.GridPos - Action.ActionPoint).Length);

    bool AimAt(Vector2 point)
    {
        var cell = MeantAt(point)?.GridPos ?? field.CellAt(point);
        return AimAt(Reach(cell, DirectionOf(field.FromMiddle(point, cell))));
    }

    /// <summary>As far as the move gets towards a cell.</summary>
    /// <param name="onTheSpot">Where to, if it is his own.</param>
    (HexPos Cell, BattleGridDirection Direction) Reach(HexPos cell, BattleGridDirection onTheSpot)
    {
        var move = Action.AtkMoveInfo!;
        var from = Action.ActionPoint;
        var direction = cell == from ? onTheSpot : (cell - from).Direction;
        int near = move.GetProperty(MartialMoveProperty.CastDistanceMin);
        int far = move.GetProperty(MartialMoveProperty.CastDistanceMax), distance = (cell - from).Length;
        return (distance < near || distance > far ? from + HexPos.Step(direction) * Math.Clamp(distance, near, far) : cell, direction);
    }

    /// <summary>What the move covers if it is aimed there.</summary>
    IEnumerable<BattleGridCell> Cover(HexPos cell, BattleGridDirection direction) =>
        BattleGrid.GetCastArea(Action.AtkMoveInfo!).Select(way => Fight.Grid.GetCell(cell + way.Turned(direction))).OfType<BattleGridCell>();

    /// <summary>False if it would meet nobody and may not go into the void: then he aims on at whom he can meet.</summary>
    bool AimAt((HexPos Cell, BattleGridDirection Direction) aim)
    {
        if (pointed == aim.Cell && Action.Direction == aim.Direction && area.Count > 0)
            return true;
        BattleGridCell[] covered = [.. Cover(aim.Cell, aim.Direction)];
        if (!CanMeetNobody && Met(area).Any() && !Met(covered).Any())
            return false;
        (pointed, Action.Direction) = aim;
        Action.CastPoint = pointed;
        area.Clear();
        area.AddRange(covered);
        ShowAim();
        return true;
    }

    bool CanMeetNobody => Action.AtkMoveInfo!.GetProperty(MartialMoveProperty.CanCastEmpty) != 0;

    void Confirm(Vector2 point)
    {
        bool isThere = AimAt(point);
        var meant = MeantAt(point);
        BattleEntity[] met = [.. Met(area)];
        if (meant is null ? isThere && (CanMeetNobody || met.Length > 0) : met.Contains(meant))
            Commit(met);
        // He aims on: there may be somebody else whom it can meet.
        else if ((meant ?? OpponentAt(point)) is { } missed)
            Say("Battle.TooFar.Aiming", missed);
        else
            Say("Battle.NobodyThere", actor!);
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

    IEnumerable<BattleEntity> Met(IEnumerable<BattleGridCell> covered) =>
        covered.Select(static cell => Fight.GetEntityByID(cell.BattleEntityID)).OfType<BattleEntity>().Where(entity => entity.IsAlive && IsFor(entity));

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
        BattleEntity[] met = [.. Met(area)];
        LookFor(met);
        if (met.Where(IsOpponent).MinBy(one => (one.GridPos - pointed).Length) is { } opponent)
            field.Target = field.Find(opponent.ID);
        if (!move.IsDamageMove)
            return;
        foreach (var target in met)
        {
            var (loss, chance) = Blow.Foretell(actor!, target, met.Length);
            boards.Foretell(target, (int)loss, chance);
        }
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

    /// <summary>Clockwise from straight up, a sixth of the circle each.</summary>
    static BattleGridDirection DirectionOf(Vector2 fromMiddle) =>
        (BattleGridDirection)((int)MathF.Floor((MathF.Atan2(fromMiddle.X, -fromMiddle.Y) / MathF.Tau + 1) % 1 * 6) % 6);
}
