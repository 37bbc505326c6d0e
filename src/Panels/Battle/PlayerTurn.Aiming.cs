using System.Numerics;

namespace Songfeng.Panels;

/// <summary>To whom he does it: the move follows the pointer, as far as it gets, and shows whom it would meet.</summary>
partial class PlayerTurn
{
    readonly List<BattleGridCell> scope = [], area = [];
    HexPos pointed;

    /// <summary>Where the pointer was when he last looked. As long as it rests there he aims on as he does.</summary>
    Vector2 resting;

    /// <summary>The pointer rests on this point of the canvas.</summary>
    public void PointAt(Vector2 point)
    {
        if (!aims || actor is null || point == resting)
            return;
        resting = point;
        AimAt(point);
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

    IEnumerable<BattleEntity> Met(IEnumerable<BattleGridCell> covered) =>
        covered.Select(static cell => Fight.GetEntityByID(cell.BattleEntityID)).OfType<BattleEntity>().Where(entity => entity.IsAlive && IsFor(entity));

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

    /// <summary>Clockwise from straight up, a sixth of the circle each.</summary>
    static BattleGridDirection DirectionOf(Vector2 fromMiddle) =>
        (BattleGridDirection)((int)MathF.Floor((MathF.Atan2(fromMiddle.X, -fromMiddle.Y) / MathF.Tau + 1) % 1 * 6) % 6);
}
