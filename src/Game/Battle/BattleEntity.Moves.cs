namespace Songfeng.Game.Battle;

/// <summary>The moves that a fighter has, what they cost, and when he can use them again.</summary>
partial class BattleEntity
{
    const float ForcePart = .2f;
    const int MostAttainment = 300;

    /// <summary>As a price: all his wrath, however much it is.</summary>
    const int AllOfIt = -1;

    readonly Dictionary<MartialMoveInfo, int> coolDowns = [], extraMPCosts = [];
    readonly Dictionary<CommonBattleActionType, int> commonCoolDowns = [];

    /// <summary>Moves that he can't use in this fight, or not again.</summary>
    readonly HashSet<MartialMoveInfo> inactive = [];

    /// <summary>Moves that he can choose, with the skill of each.</summary>
    public List<(MartialSkillData Skill, MartialMoveInfo Move)> ActiveMoves { get; } = [];

    /// <summary>How strong his inner force is against another's, and what each part of a move's price comes to.</summary>
    public int EffectiveForceLevel { get; private set; }
    public int BaseMPCost { get; private set; }

    /// <summary>What he holds and what he has learned, as the fight begins and when he takes another weapon.</summary>
    public void PrepareMoves()
    {
        EffectiveForceLevel = Character.GetMartialSkillEffectiveLevel(MartialSkillType.Force);
        BaseMPCost = (int)MathF.Ceiling(EffectiveForceLevel * ForcePart);
        ActiveMoves.Clear();
        var attack = Character.GetAtkMartialSkillType();
        Add(MartialSkillType.Force, Character.GetEquippedMartialSkillByType(MartialSkillType.Force));
        Add(MartialSkillType.Dodge, Character.GetEquippedMartialSkillByType(MartialSkillType.Dodge));
        if (Character.GetUsingParrySkill(getBasicSkill: true) is { Info.IsBasic: false } parry)
            Add(MartialSkillType.Parry, parry);
        Add(attack, Character.GetMartialSkillByType(attack, getDefault: false));
        Add(attack, Character.GetEquippedSecondMartialSkillByType(attack));

        void Add(MartialSkillType type, MartialSkillData? skill)
        {
            if (skill?.Info is not { } info)
                return;
            using var ids = ListPool<int>.Lend();
            skill.GetSpecialMoves(type, ids);
            foreach (int id in ids)
                ActiveMoves.Add((skill, info.GetMoveInfo(id)!));
        }
    }

    public int GetFinalMPCost(MartialSkillData skill, MartialMoveInfo move)
    {
        float ease = 1 - Math.Min(Character.GetCurrentValue(CharacterPropertyType.ForceAttainment), MostAttainment) * .0006f;
        float grade = Skills.GameData.MPCostFactorTable[skill.Info?.Grade ?? 0];
        return (int)(grade * ease
            * ((1 + Character.GetCurrentValue(CharacterPropertyType.MPCostFactor) * .01f) * move.GetProperty(MartialMoveProperty.MPCost) * BaseMPCost))
            + extraMPCosts.GetValueOrDefault(move);
    }

    public void SetExtraMPCost(MartialMoveInfo move, int cost) => extraMPCosts[move] = cost;

    public int GetMartialMoveCD(MartialMoveInfo move) => coolDowns.GetValueOrDefault(move);

    public int GetCommonActionCD(CommonBattleActionType type) => commonCoolDowns.GetValueOrDefault(type);

    public void ResetMoveCD(MartialMoveInfo move) => coolDowns.Remove(move);

    public void ResetAllMoveCD() => coolDowns.Clear();

    /// <summary>Shortened to nothing it is over, but none can be set to nothing.</summary>
    public void SetMoveCD(MartialMoveInfo move, ValueAlterMode how, int turns)
    {
        int left = how.Apply(GetMartialMoveCD(move), turns);
        if (left > 0)
            coolDowns[move] = left;
        else if (how != ValueAlterMode.Set)
            coolDowns.Remove(move);
    }

    public void SetMoveActive(MartialMoveInfo move, bool isActive) => _ = isActive ? inactive.Remove(move) : inactive.Add(move);

    /// <summary>He does something else than he had in mind, to the same people; what he had in mind counts as done.</summary>
    public void ReplaceMove(MartialMoveInfo move)
    {
        var action = CurrentAction;
        if (Character.GetMartialSkillDataByID(move.SkillID) is not { } skill
            || action.Targets.Count == 0
            || move.GetProperty(MartialMoveProperty.TargetType) != (int)action.TargetType)
            return;
        if (action.AtkMoveInfo is { } meant)
            SetMoveCD(meant, ValueAlterMode.Set, meant.GetProperty(MartialMoveProperty.CDTime));
        action.AtkMartialData = skill;
        action.AtkMoveInfo = move;
        action.MultiMove = false;
    }

    public bool CanPerformMove(MartialSkillData skill, MartialMoveInfo move)
    {
        if (WhyTooSoon(skill, move) is not null)
            return false;
        if (string.IsNullOrEmpty(move.PerformInfo?.TriggerID))
            return true;
        using var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.TriggerBattleEntity, this);
        return Triggers.CheckCondition(move.PerformInfo.TriggerID, showFailedMsg: false, context);
    }

    /// <summary>The key of what speaks against it when the player chooses; null if nothing does.</summary>
    public string? WhyNot(MartialSkillData skill, MartialMoveInfo move) => Character.HasState(ModifierState.Silenced) ? "Move.Sealed"
        : WhyTooSoon(skill, move) ?? (CanPerformMove(skill, move) ? null : "Move.NotLikeThis");

    string? WhyTooSoon(MartialSkillData skill, MartialMoveInfo move) => inactive.Contains(move) ? "Move.UsedUp"
        : GetMartialMoveCD(move) > 0 ? "Move.Waits"
        : SP < move.GetProperty(MartialMoveProperty.SPCost) ? "Move.TooCalm"
        : Character.GetCurrentValue(CharacterPropertyType.MP) < GetFinalMPCost(skill, move) ? "Move.TooWeak"
        : null;

    /// <summary>What he would do by himself, the most urgent first. Nobody heals those who are well.</summary>
    public void GetUsableMoves(List<(MartialSkillData Skill, MartialMoveInfo Move)> result)
    {
        bool? isAnybodyHurt = null;
        foreach (var (skill, move) in ActiveMoves)
            if (move.Priority >= 0 && (!move.CheckEffectType(MoveEffectType.Heal) || (isAnybodyHurt ??= IsAnybodyHurt())) && CanPerformMove(skill, move))
            {
                // Of equals each is as likely to be the first.
                int place = result.Count, equals = 0;
                while (place > 0 && result[place - 1].Move.Priority < move.Priority)
                    place--;
                while (place - equals > 0 && result[place - equals - 1].Move.Priority == move.Priority)
                    equals++;
                result.Insert(place - GameRandom.Range(0, equals + 1), (skill, move));
            }
    }

    /// <summary>In a way that a move can heal: neither the fallen nor old wounds count.</summary>
    bool IsAnybodyHurt()
    {
        foreach (var other in Fight.Entities)
            if (other.Team == Team && other.IsAlive && other.Lacks(CharacterPropertyType.HP) > 0)
                return true;
        return false;
    }

    /// <summary>He has chosen what he does: whatever he did before is one action longer ago.</summary>
    void CountDownMoves()
    {
        CountDown(coolDowns);
        CountDown(commonCoolDowns);

        static void CountDown<T>(Dictionary<T, int> left) where T : notnull
        {
            using var keys = ListPool<T>.Lend();
            keys.AddRange(left.Keys);
            foreach (var key in keys)
                if (--left[key] < 1)
                    left.Remove(key);
        }
    }

    void StartCoolDown(MartialMoveInfo move)
    {
        SetMoveCD(move, ValueAlterMode.Set, move.GetProperty(MartialMoveProperty.CDTime));
        if (move.UseOnce)
            SetMoveActive(move, false);
    }

    void StartCoolDown(CommonBattleAction action)
    {
        if (action.Cooldown > 0)
            commonCoolDowns[action.Type] = action.Cooldown;
    }

    /// <summary>Puts on or takes off something in the middle of a fight; another weapon brings other moves.</summary>
    public void Equip(ItemData? item, bool equipFromList, bool reserveTakenDownItem)
    {
        Character.EquipItem(item, equipFromList, reserveTakenDownItem);
        PrepareMoves();
    }

    public void Unequip(ItemData? item)
    {
        Character.UnEquipItem(item);
        PrepareMoves();
    }
}
