namespace Songfeng.Game.Battle;

/// <summary>The moments at which something of a fighter's own can act: when he is struck, and when he strikes.</summary>
public enum CombatEffectTriggerType
{
    AfterPerform = 0,
    AfterDamaged = 1,
    BeforeDamaged = 2,
    BeforePerform = 3,

    /// <summary>No table names these two: whatever makes a blow a lucky one comes first, then everything else.</summary>
    Strike = 4,
    LuckyStrike = 5,
}

/// <summary>An effect in the moment in which it acts. Who suffers without being struck has no other, and no result.</summary>
/// <param name="Result">What the blow has come to for whoever is struck.</param>
/// <param name="StateID">The state of its owner that does it; -1 for none.</param>
public readonly record struct CombatMoment(CombatEffect Effect, BattleEntity Self, BattleEntity Other, BattleActionResultData Result,
    int StateID, float Value = 0, int Stack = 1)
{
    public int Number => (int)Value;
}

public delegate void CombatDeed(in CombatMoment moment);

public delegate bool CombatCondition(in CombatMoment moment);

/// <summary>
/// Something that a skill, a thing or a state does by itself when its owner strikes or is struck. Rows are written with
/// their owners; <see cref="CombatSources"/> goes through them.
/// </summary>
public abstract class CombatEffect
{
    /// <summary>Within its owner.</summary>
    public int ID;

    /// <summary>Shown when it acts. Of the rows of one name that a thing has, the highest <see cref="Flag"/> acts.</summary>
    public string Name = "";
    public string Desc = "";
    public int Flag;

    /// <summary>One of these must have come out.</summary>
    public List<BattleActionResult>? RequireResult;

    /// <summary>Decides instead of chance.</summary>
    [Names("Trigger")]
    public string? ConditionTrigger;
    public VariableValue? EffectValue, ModifierStack;
    [Names("ModifierInfoID")]
    public string? ModifierID;

    /// <summary>How many bottlenecks of its skill must lie behind.</summary>
    public int RequiredLevel;

    /// <summary>0 is always.</summary>
    public float Probability;

    /// <summary>How it is told; one of them each time.</summary>
    public List<string>? EffectMsgList;

    /// <summary>A line for each of them, those that strike first. Grey ones wait for a bottleneck of their skill.</summary>
    public static IEnumerable<string> Describe(List<AttackEffect>? striking, List<DefenceEffect>? struck, int choke = 0) =>
        (striking ?? []).Select(effect => effect.GetLine("Fight.WhenStriking", choke))
            .Concat((struck ?? []).Select(effect => effect.GetLine("Fight.WhenStruck", choke)));

    string GetLine(string format, int choke)
    {
        string desc = Texts.ReplaceParam(Desc, "MODIFIER", Modifiers.GetModifierInfoByID(ModifierID)?.GetColorName() ?? "");
        if (EffectValue is { Type: VariableValueType.Value } value)
            desc = Texts.ReplaceParam(desc, "DURATION", value.GetValue(null).ToString());
        string line = Texts.FormatTextID(format, Name, desc);
        return choke >= RequiredLevel ? line : $"<color={MartialSkillInfo.Locked}>{line}{Texts.FormatTextID("BehindBottleneck", RequiredLevel)}</color>";
    }

    protected string RandomLine => EffectMsgList?.GetRandomValue() ?? "";

    internal abstract CombatEffectTriggerType When { get; }

    /// <summary>How often in one fight; 0 is without end.</summary>
    internal virtual int MostTimes => 0;

    protected abstract CombatEffectKind Kind { get; }

    /// <summary>It is a moment for effects like this.</summary>
    protected abstract bool IsMeant(in CombatMoment moment);

    /// <summary>It does what it is there for, and the player hears of it.</summary>
    protected abstract void Act(in CombatMoment moment);

    /// <param name="choke">The bottlenecks of its skill that lie behind its owner.</param>
    public bool CheckCondition(BattleEntity self, BattleEntity? other, int choke, int stateID = -1)
    {
        var moment = MomentOf(self, other, stateID);
        if (choke < RequiredLevel || !HasResult(moment.Result) || !IsMeant(moment) || Kind.If?.Invoke(moment) == false)
            return false;
        using var context = ContextOf(moment);
        return DrawCondition(context);
    }

    public void ApplyEffect(BattleEntity self, BattleEntity? other, int stateID)
    {
        var moment = MomentOf(self, other, stateID);
        using var context = ContextOf(moment);
        float value = EffectValue?.GetFloatValue(context) ?? 0;
        Act(moment with { Value = value, Stack = ModifierStack?.GetValue(context) ?? 1 });
    }

    bool IsStrike => When >= CombatEffectTriggerType.Strike;

    CombatMoment MomentOf(BattleEntity self, BattleEntity? other, int stateID) =>
        new(this, self, other!, IsStrike ? self.GetResultData(other!.ID) : other?.GetResultData(self.ID)!, stateID);

    Context ContextOf(in CombatMoment moment)
    {
        var context = IsStrike
            ? ContextOf(moment.Self, moment.Self, moment.Other, moment.Result)
            : ContextOf(moment.Self, moment.Other, moment.Self, moment.Result);
        context.SetIntArg(ContextArgType.Modifier, moment.StateID);
        return context;
    }

    internal static Context ContextOf(BattleEntity owner, BattleEntity? caster, BattleEntity target, BattleActionResultData? result)
    {
        var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.TriggerBattleEntity, owner);
        context.SetObjectArg(ContextArgType.CasterBattleEntity, caster);
        context.SetObjectArg(ContextArgType.TargetBattleEntity, target);
        context.SetObjectArg(ContextArgType.BattleActionResult, result);
        return context;
    }

    bool HasResult(BattleActionResultData? result)
    {
        if (RequireResult is not { Count: > 0 })
            return true;
        foreach (var wanted in RequireResult)
            if (result?.Has(wanted) == true)
                return true;
        return false;
    }

    bool DrawCondition(Context context) => !string.IsNullOrEmpty(ConditionTrigger)
        ? Triggers.ExecuteIgnoreEvent(ConditionTrigger, showFailedMsg: false, context, ignoreCondition: false)
        : Probability <= 0 || GameRandom.Value < Probability;

    protected static float PartOf(BattleEntity entity, CharacterPropertyType pool, float part) => MathF.Ceiling(part * entity.Character.GetMaxValue(pool));
}
