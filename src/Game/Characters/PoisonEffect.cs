namespace Songfeng.Game.Characters;

public enum PoisonEffectType
{
    /// <summary>Changes a property.</summary>
    None = 0,
    Damage = 1,
    ReduceMP = 2,
    ReduceSP = 3,
}

/// <summary>The moment of a fight in which a poison acts.</summary>
public enum PoisonTriggerType
{
    None = 0,
    OnTurnStart = 1,
    OnCostMP = 2,
    OnRecoverMP = 3,
    OnRecoverHP = 4,
}

/// <summary>What a poison does.</summary>
public sealed class PoisonEffect : TableEntry
{
    public string TextureName = "";
    public PoisonEffectType Type;
    public PoisonTriggerType TriggerType;

    /// <summary>How strong it is as an ingredient.</summary>
    public int Value;
    public bool Deadly;

    /// <summary>Stronger with the poisoner's skill, with its own progress.</summary>
    public bool SkillEffectValue, ProgressEffectValue;
    public int AddProgress;
    public AdditionalProperty EffectProperty = new();
    public float BaseEffectValue;

    /// <summary>What so much of it does when somebody of this skill mixed it.</summary>
    public string GetEffectValueDetail(int skillLevel, float factor)
    {
        factor *= CalcEnhanceFactor(skillLevel, progress: 0);
        if (Type == PoisonEffectType.None)
            return EffectProperty.GetDetail(CalcChange(factor));
        var table = Poisons.GameData;
        string what = Texts.FormatTextID(table.PoisonEffectTypeTextMap[Type], (int)MathF.Ceiling(factor * BaseEffectValue));
        return $"<color=#C83296>{Texts.GetText(table.PoisonTriggerTypeTextMap.GetValueOrDefault(TriggerType))}{Texts.GetText("Word.Comma")}{what}</color>";
    }

    /// <summary>By so much it changes its property. What is left over counts as a whole one.</summary>
    /// <param name="suffered">The part of it that reaches whoever has it in the blood.</param>
    internal int CalcChange(float strength, float suffered = 1)
    {
        int plain = EffectProperty.Value.GetValue(null);
        float exact = plain * strength * suffered;
        return (int)(plain < 1 ? MathF.Floor(exact) : MathF.Ceiling(exact));
    }

    public float CalcEnhanceFactor(int skillLevel, int progress) =>
        (SkillEffectValue ? 1 + .003f * skillLevel : 1) + (ProgressEffectValue ? .000015f * progress : 0);

    /// <summary>What somebody dies of it like.</summary>
    public string GetDeathDesc(Character target)
    {
        return Words.GetText("DeadDesc") is { Length: > 0 } desc
            ? Texts.ReplaceParam(Texts.ReplaceParam(desc, "NAME", target.Name), "IT", target.GetPersonalPronoun())
            : Texts.FormatTextID("Poison.Died", target.Name);
    }
}
