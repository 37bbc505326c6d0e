using System.Text.Json;

namespace Songfeng.Game.Characters;

/// <summary>
/// One number of one person: what he was born with and has gained, and what things, states and skills add for a while.
/// Factors are percentages, constants come on top.
/// </summary>
public abstract class CharacterStat(CharacterProperty info)
{
    protected CharacterProperty Info { get; } = info;

    public CharacterPropertyType Property => Info.Property;

    /// <summary>From the person's template; not saved.</summary>
    public int BaseValue
    {
        get;
        set
        {
            field = value;
            UpdateMax();
        }
    }

    /// <summary>What is kept: a plain value beside the base, or how full a pool is.</summary>
    public int Value { get; protected set; }

    public abstract int CurrentValue { get; }

    public abstract int RawValue { get; }

    public abstract int MaxValue { get; }

    public abstract int EffectiveMaxValue { get; }

    /// <summary>How full it is, 0 to 1.</summary>
    public abstract float CurrentValueNormalized { get; }

    /// <summary>The part of its maximum that a pool can be filled to, in percent.</summary>
    public virtual int GetEffectivePercentage() => 100;

    public abstract void ChangeFactor(int change);

    public abstract void ChangeConstant(int change);

    public abstract void SetCurrentRawValue(int value);

    public void ChangeCurrentRawValue(int change) => SetCurrentRawValue(Value + change);

    public virtual void SetMaxValueRaw(int value) { }

    public virtual void ChangeEffectiveMaxFactor(int change) { }

    public abstract void ClearFactorAndConstant();

    /// <summary>Nothing is added to it any more; a pool remembers how full it is.</summary>
    public void BeginAnew()
    {
        if (Info.HasFlag(ChrPropertyFlags.ChangeWithMaxValue))
            CacheValueForComplexStat();
        ClearFactorAndConstant();
    }

    /// <summary>False for what is worked out anew or is as it is from the start.</summary>
    public virtual bool IsWorthSaving => !Info.HasFlag(ChrPropertyFlags.Dynamic);

    /// <summary>What would come out for another raw value.</summary>
    public abstract int GetValue(int value);

    /// <summary>Remembers how full a pool is until its maximum is set again.</summary>
    public virtual void CacheValueForComplexStat() { }

    internal CharacterStat Copy() => (CharacterStat)MemberwiseClone();

    /// <summary>As the player reads it.</summary>
    public abstract string GetStatText();

    public abstract void Export(Utf8JsonWriter writer);

    /// <summary>Something has changed that the maximum is made of.</summary>
    protected virtual void UpdateMax() { }

    protected virtual void Read(ReadOnlySpan<byte> key, int value)
    {
        if (key.SequenceEqual("v"u8))
            Value = value;
    }

    public static CharacterStat Create(CharacterProperty info, int baseValue)
    {
        bool random = info.HasFlag(ChrPropertyFlags.RandomStartValue);
        int start = random ? GameRandom.Range(info.LowerLimit, info.UpperLimit + 1) : info.StartValue;
        return info.HasFlag(ChrPropertyFlags.ComplexStat)
            ? new ComplexCharacterStat(info, start, random ? 0 : baseValue)
            : new SimpleCharacterStat(info, start, baseValue);
    }

    /// <summary>A saved stat: a number, or more of them by name. Its base value comes back with the template.</summary>
    public static CharacterStat Convert(ref Utf8JsonReader reader, CharacterProperty info)
    {
        CharacterStat stat = info.HasFlag(ChrPropertyFlags.ComplexStat) ? new ComplexCharacterStat(info, 0, 0) : new SimpleCharacterStat(info, 0, 0);
        if (reader.TokenType == JsonTokenType.Number)
        {
            stat.Value = reader.GetInt32();
            return stat;
        }
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var key = reader.ValueSpan;
            reader.Read();
            stat.Read(key, reader.GetInt32());
        }
        return stat;
    }

    protected static int Scaled(int value, int factor, int constant) => (int)MathF.Ceiling((float)(value * (factor + 100)) * .01f + constant);
}

/// <summary>Strength, wit, a chance: one value.</summary>
public sealed class SimpleCharacterStat : CharacterStat
{
    int currentFactor, currentConstant;

    internal SimpleCharacterStat(CharacterProperty info, int value, int baseValue) : base(info)
    {
        Value = value;
        BaseValue = baseValue;
    }

    public override int RawValue => BaseValue + Value;

    public override int CurrentValue => GetValue(Value);

    public override int MaxValue => Info.Shown(Info.MaxValue);

    public override int EffectiveMaxValue => int.MaxValue;

    public override float CurrentValueNormalized => (float)CurrentValue / Info.MaxValue;

    public override void ChangeFactor(int change) => currentFactor += change;

    public override void ChangeConstant(int change) => currentConstant += change;

    public override void SetCurrentRawValue(int value) => Value = Comparing.Clamp(value, Info.MinValue - BaseValue, Info.MaxValue - BaseValue);

    public override void ClearFactorAndConstant() => currentFactor = currentConstant = 0;

    public override int GetValue(int value) => Info.Clamp(Scaled(value + BaseValue, currentFactor, currentConstant));

    public override string GetStatText() =>
        Texts.Format(Info.ValueFormat, Info.Shown(CurrentValue), Info.Shown(Info.MaxValue));

    public override bool IsWorthSaving => base.IsWorthSaving && (Value != 0 || Info.StartValue != 0 || Info.HasFlag(ChrPropertyFlags.RandomStartValue));

    public override void Export(Utf8JsonWriter writer) => writer.WriteNumberValue(Value);
}

/// <summary>Life, inner force, stamina: a pool that fills and empties under a maximum.</summary>
public sealed class ComplexCharacterStat : CharacterStat
{
    int maxValueRaw, maxFactor, maxConstant, effectiveMaxFactor;

    /// <summary>Everybody's pools are held against these all the time, and they rarely change.</summary>
    int maxValue, effectiveMaxValue;
    Filling? cached;

    internal ComplexCharacterStat(CharacterProperty info, int max, int baseValue) : base(info)
    {
        maxValueRaw = max;
        BaseValue = baseValue;
        Value = info.HasFlag(ChrPropertyFlags.ChangeWithMaxValue) ? MaxValue : 0;
    }

    public override int CurrentValue => Value;

    public override int RawValue => maxValueRaw + BaseValue;

    public override int MaxValue => maxValue;

    public override int EffectiveMaxValue => effectiveMaxValue;

    public override float CurrentValueNormalized => maxValue == 0 ? 0 : (float)Value / maxValue;

    public override int GetEffectivePercentage() => Math.Clamp(effectiveMaxFactor + 100, 1, 100);

    public override void ChangeFactor(int change) => ChangeMax(ref maxFactor, change);

    public override void ChangeConstant(int change) => ChangeMax(ref maxConstant, change);

    public override void SetCurrentRawValue(int value) => Value = Comparing.Clamp(value, Info.MinValue, EffectiveMaxValue);

    public override void SetMaxValueRaw(int value)
    {
        maxValueRaw = Comparing.Clamp(value, Info.MinValue - BaseValue, Info.MaxValue - BaseValue);
        UpdateMax();
        if (cached is not { } filling)
            return;
        SetCurrentRawValue(filling.Of(MaxValue));
        cached = null;
    }

    public override void ChangeEffectiveMaxFactor(int change)
    {
        effectiveMaxFactor += change;
        UpdateMax();
        SetCurrentRawValue(Value);
    }

    public override void ClearFactorAndConstant()
    {
        maxFactor = maxConstant = effectiveMaxFactor = 0;
        UpdateMax();
    }

    public override int GetValue(int value) => Info.Clamp(Scaled(value + BaseValue, maxFactor, maxConstant));

    public override void CacheValueForComplexStat() => cached ??= new(Value, MaxValue);

    public override string GetStatText() =>
        Texts.Format(Info.ValueFormat, Info.Shown(Value), Info.Shown(MaxValue), GetEffectivePercentage());

    public override void Export(Utf8JsonWriter writer)
    {
        writer.WriteStartObject();
        writer.WriteNumber("v", Value);
        if (maxValueRaw != 0)
            writer.WriteNumber("mv", maxValueRaw);
        if (maxFactor != 0)
            writer.WriteNumber("mf", maxFactor);
        if (maxConstant != 0)
            writer.WriteNumber("mc", maxConstant);
        writer.WriteEndObject();
    }

    protected override void Read(ReadOnlySpan<byte> key, int value)
    {
        base.Read(key, value);
        if (key.SequenceEqual("mv"u8))
            maxValueRaw = value;
        else if (key.SequenceEqual("mf"u8))
            maxFactor = value;
        else if (key.SequenceEqual("mc"u8))
            maxConstant = value;
        UpdateMax();
    }

    protected override void UpdateMax()
    {
        maxValue = GetValue(maxValueRaw);
        effectiveMaxValue = (int)MathF.Ceiling((float)(maxValue * GetEffectivePercentage()) * .01f);
    }

    void ChangeMax(ref int part, int change)
    {
        var filling = new Filling(Value, MaxValue);
        part += change;
        UpdateMax();
        if (Info.HasFlag(ChrPropertyFlags.ChangeWithMaxValue))
            SetCurrentRawValue(filling.Of(MaxValue));
    }

    /// <summary>How full a pool is. In whole numbers, so that nothing seeps in while its size stays the same.</summary>
    readonly record struct Filling(int Value, int Max)
    {
        public int Of(int max) => Max == 0 ? max : (int)(((long)Value * max + Max - 1) / Max);
    }
}
