namespace Songfeng.Game.Battle;

/// <summary>From where to where the value of an effect goes.</summary>
/// <param name="TakesNone">Something comes of it without a value, too.</param>
public sealed record EffectRange(float Least, float Most, bool IsWhole = false, bool TakesNone = false)
{
    public static readonly EffectRange Part = new(.01f, 1), More = new(.01f, 5), Points = new(1, 9999, IsWhole: true), Count = new(1, 9, IsWhole: true),
        AllOrCount = new(-1, 99, IsWhole: true), Rounds = new(-1, 99, IsWhole: true, TakesNone: true), Times = new(.01f, 5, TakesNone: true);

    public override string ToString() => $"{Least} to {Most}";

    public bool Holds(float value) => value == 0 ? TakesNone : value >= Least && value <= Most && (!IsWhole || value == MathF.Truncate(value));
}

/// <summary>What a type of effect does in a fight, told to those who write one, and what they can say wrong about it.</summary>
/// <param name="Value">Null: nothing depends on one.</param>
/// <param name="Moments">At which something can come of it; none of them: at any.</param>
public record EffectKind(string Tells, EffectRange? Value, params Enum[] Moments)
{
    /// <param name="chosen">The moments at which it is to act.</param>
    public string? WhyNot(VariableValue? value, params IEnumerable<Enum> chosen) =>
        Moments.Length > 0 && !chosen.Intersect(Moments).Any() ? $"nothing comes of it then; this is the moment for it: {string.Join(", ", Moments)}"
        : Value is null ? value is null ? null : "nobody asks for its value"
        : value is { Type: VariableValueType.Formula } || Value.Holds(value?.GetFloatValue(null) ?? 0) ? null
        : $"its value goes from {Value}, and here it is {value?.Value ?? "missing"}";
}

/// <summary>What a skill, a thing or a state does by itself.</summary>
/// <param name="Do">Null: only its ConditionTrigger does something.</param>
public sealed record CombatEffectKind(string Tells, EffectRange? Value, CombatDeed? Do, params Enum[] Moments) : EffectKind(Tells, Value, Moments)
{
    /// <summary>What it needs to do anything, beside the result that it waits for; null if nothing.</summary>
    public CombatCondition? If { get; init; }
}

/// <summary>What a move does.</summary>
public sealed record MoveEffectKind(string Tells, EffectRange? Value, Action<BattleEntity, BattleEntity, BattleActionResultData, float> Do)
    : EffectKind(Tells, Value);
