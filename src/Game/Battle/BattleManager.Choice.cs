namespace Songfeng.Game.Battle;

/// <summary>
/// How somebody acts whom nobody commands: the first of his moves that can hit anybody, from where it hits most, the weakest,
/// from behind and from afar. If none can, he goes nearer to somebody; if he is out of breath, he rests.
/// </summary>
public sealed partial class BattleManager
{
    /// <summary>So many plain blows he wants to have in him.</summary>
    const int Reserve = 5;

    readonly List<(MartialSkillData Skill, MartialMoveInfo Move)> choices = [];
    List<BattleEntity> met = [], bestMet = [];
    Aim best;

    /// <summary>One way to use a move; the greater is the better one.</summary>
    readonly record struct Aim(int Targets, int Life, int BackStab, HexPos From, HexPos At, BattleGridDirection Direction)
    {
        public bool IsBetterThan(Aim other) =>
            (Targets - other.Targets, other.Life - Life, BackStab - other.BackStab, (At - From).Length - (other.At - other.From).Length).CompareTo(default) > 0;
    }

    /// <summary>He decides what he does in this turn.</summary>
    public void AutoBattleCommand(BattleEntity entity)
    {
        var action = entity.CurrentAction;
        UpdateMoveScope(entity);
        action.ActionPoint = entity.GridPos;
        var taunter = FindTaunter(entity.mChr);
        bool isSpent = taunter is null && entity.GetCommonActionCD(CommonBattleActionType.Rest) == 0 && entity.mChr.GetCurrentValue(CharacterPropertyType.MP) < Reserve * entity.BaseMPCost;
        if (isSpent || !ChooseMove(entity, taunter))
        {
            if (!isSpent)
                action.ActionPoint = Approach(entity);
            (action.ActionType, action.TargetType, action.CastPoint) = (BattleActionType.CommonAction, BattleActionTargetType.Self, action.ActionPoint);
            action.CommonAction = BattleModel.Instance.GetCommonAction(CommonBattleActionType.Rest);
        }
        action.InMove = action.InUse = true;
    }

    bool ChooseMove(BattleEntity entity, BattleEntity? only)
    {
        var action = entity.CurrentAction;
        choices.Clear();
        if (!entity.mChr.HasState(ModifierState.Silenced))
            entity.GetUsableMoves(choices);
        foreach (var (skill, move) in choices)
            if (TryAim(entity, move, only))
            {
                (action.ActionType, action.AtkMartialData, action.AtkMoveInfo) = (BattleActionType.Martial, skill, move);
                return true;
            }
        FetchEntityAttackMartial(entity);
        action.ActionType = BattleActionType.Attack;
        return action.AtkMoveInfo is { } plain && TryAim(entity, plain, only);
    }

    bool TryAim(BattleEntity entity, MartialMoveInfo move, BattleEntity? only)
    {
        var action = entity.CurrentAction;
        int filter = move.GetProperty(MartialMoveProperty.CastTeamFilter);
        var type = (BattleActionTargetType)move.GetProperty(MartialMoveProperty.TargetType);
        action.TargetType = type;
        if (type is BattleActionTargetType.Self or BattleActionTargetType.All)
        {
            foreach (var other in entities)
                if (other.IsAlive && (type == BattleActionTargetType.Self ? other == entity : BattleModel.CheckTeam(filter, entity.Team, other.Team)))
                    action.Targets.Add(other);
            action.CastPoint = entity.GridPos;
            return action.Targets.Count > 0;
        }
        best = default;
        var area = BattleGrid.GetCastArea(move);
        Span<HexPos> turned = stackalloc HexPos[area.Length];
        for (var direction = BattleGridDirection.RightUp; direction < BattleGridDirection.Count; direction++)
        {
            for (int i = 0; i < area.Length; i++)
                turned[i] = area[i].Turned(direction);
            foreach (var cell in mMoveScope)
                for (int distance = move.GetProperty(MartialMoveProperty.CastDistanceMin); distance <= move.GetProperty(MartialMoveProperty.CastDistanceMax); distance++)
                    Weigh(entity, move, cell.Position, cell.Position + HexPos.Step(direction) * distance, direction, turned, filter, only);
        }
        if (best.Targets == 0)
            return false;
        action.Targets.AddRange(bestMet);
        (action.ActionPoint, action.CastPoint, action.Direction) = (best.From, best.At, best.Direction);
        return true;
    }

    void Weigh(BattleEntity entity, MartialMoveInfo move, HexPos from, HexPos at, BattleGridDirection direction, ReadOnlySpan<HexPos> area, int filter, BattleEntity? only)
    {
        if (Grid.GetCell(at) is null)
            return;
        met.Clear();
        foreach (var way in area)
            if ((at + way == from ? entity : GetEntityByID(Grid.GetCell(at + way)?.BattleEntityID ?? 0)) is { IsAlive: true } other && (other != entity || at + way == from)
                && (only is null || other == only) && BattleModel.CheckTeam(filter, entity.Team, other.Team))
                met.Add(other);
        if (met.Count == 0 || met.Count < best.Targets)
            return;
        int life = 0, behind = 0;
        foreach (var other in met)
        {
            life += other.mChr.GetCurrentValue(CharacterPropertyType.HP);
            behind += move.CheckEffectType(MoveEffectType.Heal) ? 0 : GetBackStabLevel(from, other);
        }
        var aim = new Aim(met.Count, life / met.Count, behind, from, at, direction);
        if (!aim.IsBetterThan(best))
            return;
        best = aim;
        (met, bestMet) = (bestMet, met);
    }

    /// <summary>Where he comes nearest to one of his opponents.</summary>
    HexPos Approach(BattleEntity entity)
    {
        var (place, nearest) = (entity.GridPos, int.MaxValue);
        foreach (var cell in mMoveScope)
            if (chosenFoe is not null && cell.Position != entity.GridPos && (cell.Position - chosenFoe.GridPos).Length is var distance && distance < nearest)
                (place, nearest) = (cell.Position, distance);
        return place;
    }

    /// <summary>Whoever has enraged him so that he sees nobody else.</summary>
    BattleEntity? FindTaunter(Character character)
    {
        if (!character.HasState(ModifierState.Taunt))
            return null;
        BattleEntity? taunter = null;
        var states = ListPool<Modifier>.Get();
        character.GetModifiers(states);
        foreach (var state in states)
            if (state.Info?.HasState(ModifierState.Taunt) == true && GetEntityByChrID(state.CasterID) is { IsAlive: true } caster)
                taunter = caster;
        ListPool<Modifier>.Recycle(states);
        return taunter;
    }
}
