namespace Songfeng.Game.Script;

/// <summary>What a state gives or takes at each turn of a fight.</summary>
partial class Modifier
{
    /// <summary>Effect by effect, for the stack that it had when the state came or was renewed.</summary>
    public List<float>? ValuesOverTime { get; set; }

    /// <summary>What is left of values that are spread over the whole time.</summary>
    public float TotalDamage { get; set; }

    public void UpdateValuesOverTime(BattleActionResultData? blow = null)
    {
        if (Info?.EffectOverTimes is not { } effects)
            return;
        using var context = Contexts.Lend();
        context.SetIntArg(ContextArgType.Modifier, ID);
        context.SetObjectArg(ContextArgType.TriggerBattleEntity, Fight.GetEntityByChrID(OwnerID));
        context.SetObjectArg(ContextArgType.BattleActionResult, blow);
        (ValuesOverTime ??= []).Clear();
        foreach (var effect in effects)
        {
            float value = effect.Value.GetValue(context) * (effect.IsStack ? Stack : 1);
            if (effect is { Cumulate: true, IsPercentage: false })
                value = (TotalDamage += value) / Math.Max(1, Duration);
            ValuesOverTime.Add(value);
        }
    }

    /// <summary>What each turn brings its owner, before he resists it.</summary>
    public IEnumerable<string> TellOverTime() => (Info?.EffectOverTimes ?? []).Zip(ValuesOverTime ?? [], (effect, value) =>
    {
        bool isLife = effect.EffectFlag == 0, isGood = Info!.HasFlag(ModifierFlags.IsBuff);
        if (effect.IsPercentage)
            value *= .01f * (People.GetChrByID(OwnerID)?.GetMaxValue(isLife ? CharacterPropertyType.HP : CharacterPropertyType.MP) ?? 0);
        string line = (isLife, isGood) switch
        {
            (true, true) => "State.LifeUp",
            (true, false) => "State.LifeDown",
            (false, true) => "State.ForceUp",
            (false, false) => "State.ForceDown",
        };
        return Texts.FormatTextID(line, (int)MathF.Ceiling(value));
    });

    /// <summary>Some of its stacks are gone.</summary>
    public void UpdateValuesOverTimeOnStackReduced(int lastStack)
    {
        for (int i = 0; i < ValuesOverTime?.Count; i++)
            if (Info!.EffectOverTimes![i].IsStack)
                ValuesOverTime[i] *= (float)Stack / lastStack;
    }
}
