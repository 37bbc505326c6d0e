namespace Songfeng.Game.Battle;

/// <summary>
/// How somebody acts whom nobody commands: the first of his moves that can hit anybody, from where it hits most, the weakest,
/// from behind and from afar. If none can, he goes nearer to somebody; if he is out of breath, he rests.
/// </summary>
public sealed partial class BattleManager
{
    /// <summary>So many moves he wants to have in him.</summary>
    const int Reserve = 5;

    readonly List<(MartialSkillData Skill, MartialMoveInfo Move)> choices = [];
    readonly List<BattleEntity> met = [];

    /// <summary>One way to use a move.</summary>
    readonly record struct Aim(int Targets, int Life, int BackStab, HexPos From, HexPos At, BattleGridDirection Direction)
    {
        public bool IsBetterThan(Aim other) =>
            Targets != other.Targets ? Targets > other.Targets
            : Life != other.Life ? Life < other.Life
            : BackStab != other.BackStab ? BackStab > other.BackStab
            : (At - From).Length > (other.At - other.From).Length;
    }

    /// <summary>He decides what he does in this turn.</summary>
    public void AutoBattleCommand(BattleEntity entity)
    {
        var action = entity.CurrentAction;
        UpdateMoveScope(entity);
        action.ActionPoint = entity.GridPos;
        var taunter = FindTaunter(entity.Character);
        bool isSpent = taunter is null
            && entity.GetCommonActionCD(CommonBattleActionType.Rest) == 0
            && entity.Character.GetCurrentValue(CharacterPropertyType.MP) < Reserve * entity.BaseMPCost;
        if (isSpent || !ChooseMove(entity, taunter))
        {
            if (!isSpent)
                action.ActionPoint = Approach(entity);
            action.ActionType = BattleActionType.CommonAction;
            action.TargetType = BattleActionTargetType.Self;
            action.CastPoint = action.ActionPoint;
            action.CommonAction = Battles.GetCommonAction(CommonBattleActionType.Rest);
        }
        action.InMove = action.InUse = true;
    }

    bool ChooseMove(BattleEntity entity, BattleEntity? only)
    {
        var action = entity.CurrentAction;
        choices.Clear();
        if (!entity.Character.HasState(ModifierState.Silenced))
            entity.GetUsableMoves(choices);
        foreach (var (skill, move) in choices)
            if (TryAim(entity, move, only))
            {
                action.ActionType = BattleActionType.Martial;
                action.AtkMartialData = skill;
                action.AtkMoveInfo = move;
                return true;
            }
        FetchEntityAttackMartial(entity);
        action.ActionType = BattleActionType.Attack;
        return action.AtkMoveInfo is { } plain && TryAim(entity, plain, only);
    }

    /// <summary>Finds the best use of a move. False if it can hit nobody from any cell in reach.</summary>
    bool TryAim(BattleEntity entity, MartialMoveInfo move, BattleEntity? only)
    {
        var action = entity.CurrentAction;
        action.TargetType = (BattleActionTargetType)move.GetProperty(MartialMoveProperty.TargetType);
        if (action.TargetType == BattleActionTargetType.Self)
            action.Targets.Add(entity);
        else
        {
            int filter = move.GetProperty(MartialMoveProperty.CastTeamFilter);
            bool isForAll = only is null || action.TargetType == BattleActionTargetType.All;
            foreach (var other in entities)
                if (other.IsAlive && (isForAll || other == only) && BattleModel.CheckTeam(filter, entity.Team, other.Team))
                    action.Targets.Add(other);
        }
        if (action.TargetType != BattleActionTargetType.Specific)
        {
            action.CastPoint = entity.GridPos;
            return action.Targets.Count > 0;
        }

        // Now the targets are those whom it is meant for; the best aim leaves those whom it meets.
        foreach (var other in action.Targets)
            Grid.GetCell(other.GridPos)!.Target = other;
        var best = FindAim(entity, move);
        foreach (var other in action.Targets)
            Grid.GetCell(other.GridPos)!.Target = null;
        action.Targets.Clear();
        if (best.Targets == 0)
            return false;
        action.Targets.AddRange(met);
        action.ActionPoint = best.From;
        action.CastPoint = best.At;
        action.Direction = best.Direction;
        return true;
    }

    /// <summary>Leaves in <see cref="met"/> whom it hits.</summary>
    Aim FindAim(BattleEntity entity, MartialMoveInfo move)
    {
        var area = BattleGrid.GetCastArea(move);
        bool isHealing = move.CheckEffectType(MoveEffectType.Heal);
        var best = default(Aim);
        int near = move.GetProperty(MartialMoveProperty.CastDistanceMin), far = move.GetProperty(MartialMoveProperty.CastDistanceMax);
        var own = Grid.GetCell(entity.GridPos)!;
        bool meetsHimself = own.Target is not null;
        own.Target = null;
        Span<HexPos> turned = stackalloc HexPos[area.Length];
        for (var direction = BattleGridDirection.RightUp; direction < BattleGridDirection.Count; direction++)
        {
            for (int i = 0; i < area.Length; i++)
                turned[i] = area[i].Turned(direction);
            foreach (var cell in MoveScope)
            {
                // Where he goes, he is hit himself by what he means for his own.
                cell.Target = meetsHimself ? entity : null;
                for (int distance = near; distance <= far; distance++)
                    if (cell.Position + HexPos.Step(direction) * distance is var at && Grid.GetCell(at) is not null
                        && Weigh(cell.Position, at, direction, turned, isHealing) is var aim && aim.IsBetterThan(best))
                        best = aim;
                cell.Target = null;
            }
        }
        met.Clear();
        if (best.Targets > 0)
        {
            Grid.GetCell(best.From)!.Target = meetsHimself ? entity : null;
            foreach (var way in area)
                if (Grid.GetCell(best.At + way.Turned(best.Direction))?.Target is { } other)
                    met.Add(other);
            Grid.GetCell(best.From)!.Target = null;
        }
        return best;
    }

    Aim Weigh(HexPos from, HexPos at, BattleGridDirection direction, ReadOnlySpan<HexPos> area, bool isHealing)
    {
        int count = 0, life = 0, behind = 0;
        foreach (var way in area)
            if (Grid.GetCell(at + way)?.Target is { } other)
            {
                count++;
                life += other.Character.GetCurrentValue(CharacterPropertyType.HP);
                behind += isHealing ? 0 : GetBackStabLevel(from, other);
            }
        return count == 0 ? default : new(count, life / count, behind, from, at, direction);
    }

    /// <summary>Where he comes nearest to one of his opponents.</summary>
    HexPos Approach(BattleEntity entity)
    {
        var place = entity.GridPos;
        int nearest = int.MaxValue;
        foreach (var cell in MoveScope)
            if (chosenFoe is not null && cell.Position != entity.GridPos && (cell.Position - chosenFoe.GridPos).Length is var distance && distance < nearest)
            {
                place = cell.Position;
                nearest = distance;
            }
        return place;
    }

    /// <summary>Whoever has enraged him so that he sees nobody else.</summary>
    BattleEntity? FindTaunter(Character character)
    {
        if (!character.HasState(ModifierState.Taunt))
            return null;
        BattleEntity? taunter = null;
        using var states = ListPool<Modifier>.Lend();
        character.GetModifiers(states);
        foreach (var state in states)
            if (state.Info?.HasState(ModifierState.Taunt) == true && GetEntityByChrID(state.CasterID) is { IsAlive: true } caster)
                taunter = caster;
        return taunter;
    }
}
