namespace Songfeng.Game.Battle;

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
        (striking ?? []).Select(effect => effect.GetLine("Fight.WhenStriking", choke)).Concat((struck ?? []).Select(effect => effect.GetLine("Fight.WhenStruck", choke)));

    string GetLine(string format, int choke)
    {
        string desc = Texts.ReplaceParam(Desc, "MODIFIER", States.GetModifierInfoByID(ModifierID)?.GetColorName() ?? "");
        if (EffectValue is { Type: VariableValueType.Value } value)
            desc = Texts.ReplaceParam(desc, "DURATION", value.GetValue(null).ToString());
        string line = Texts.FormatTextID(format, Name, desc);
        return choke >= RequiredLevel ? line : $"<color={MartialSkillInfo.Locked}>{line}{Texts.FormatTextID("BehindBottleneck", RequiredLevel)}</color>";
    }

    protected string RandomLine => EffectMsgList?.GetRandomValue() ?? "";

    internal static Context ContextOf(BattleEntity owner, BattleEntity? caster, BattleEntity target, BattleActionResultData? result)
    {
        var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.TriggerBattleEntity, owner);
        context.SetObjectArg(ContextArgType.CasterBattleEntity, caster);
        context.SetObjectArg(ContextArgType.TargetBattleEntity, target);
        context.SetObjectArg(ContextArgType.BattleActionResult, result);
        return context;
    }

    protected bool HasResult(BattleActionResultData? result)
    {
        if (RequireResult is not { Count: > 0 })
            return true;
        foreach (var wanted in RequireResult)
            if (result?.Has(wanted) == true)
                return true;
        return false;
    }

    protected bool DrawCondition(Context context) => !string.IsNullOrEmpty(ConditionTrigger)
        ? Triggers.ExecuteIgnoreEvent(ConditionTrigger, showFailedMsg: false, context, ignoreCondition: false)
        : Probability <= 0 || GameRandom.Value < Probability;

    protected static float PartOf(BattleEntity entity, CharacterPropertyType pool, float part) => MathF.Ceiling(part * entity.Character.GetMaxValue(pool));
}
