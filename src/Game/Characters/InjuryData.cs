using System.Text.Json.Serialization;

namespace Songfeng.Game.Characters;

public enum InjuryStatus
{
    Untreated = 0,
    Treating = 1,
    Treated = 2,
}

/// <summary>A wound or illness that somebody has.</summary>
public sealed class InjuryData
{
    public const int MostProgress = 100_000;

    InjuryInfo? info;
    Dictionary<CharacterPropertyType, int>? taken;

    [JsonPropertyName("0")]
    public string ID { get; init; } = "";

    [JsonPropertyName("1")]
    public InjuryStatus Status { get; set; }

    /// <summary>How bad it is.</summary>
    [JsonPropertyName("2")]
    public int Progress { get; set; }

    /// <summary>How well it was treated, in percent.</summary>
    [JsonPropertyName("3")]
    public int TreatEffect { get; set; }

    [JsonIgnore]
    public InjuryInfo? Info => info ??= Injuries.GetInjuryInfoByID(ID);

    /// <summary>Up to where each level goes.</summary>
    static readonly int[] bounds = [10_000, 60_000, 85_000];

    /// <summary>From a scratch, 0, to danger, 3. Poisons go by the same bounds.</summary>
    public static int LevelOf(int progress)
    {
        int level = 0;
        while (level < bounds.Length && progress > bounds[level])
            level++;
        return level;
    }

    public int GetLevel() => LevelOf(Progress);

    /// <summary>Its name, and how bad it is.</summary>
    public string GetBrief() => Describe(Info?.GetName(), Progress);

    /// <summary>What can still be felt isn't nothing.</summary>
    public static string Describe(string? name, int progress) => $"{name} {MathF.Ceiling(100f * progress / MostProgress)}%";

    public string GetLevelText() => Texts.GetText(Clinics.GameData.InjuryLevelTextList[GetLevel()]);

    public string GetStatusText() => Texts.GetText(Clinics.GameData.InjuryStatusTextList[(int)Status]);

    /// <summary>What heals in a minute.</summary>
    public int GetRecoverSpeed(int vigour, float bonusFactor) => GetRecoverSpeed(vigour, bonusFactor, GetLevel());

    /// <summary>How long it takes to heal if nothing happens; null if it doesn't by itself.</summary>
    public int? GetMinutesToHeal(int vigour, float bonusFactor)
    {
        float minutes = 0;
        for (int level = GetLevel(), left = Progress; level >= 0; level--)
        {
            if (GetRecoverSpeed(vigour, bonusFactor, level) is not (> 0 and var speed))
                return null;
            int next = level == 0 ? 0 : bounds[level - 1];
            minutes += (float)(left - next) / speed;
            left = next;
        }
        return (int)MathF.Ceiling(minutes);
    }

    int GetRecoverSpeed(int vigour, float bonusFactor, int level)
    {
        float speed = vigour * (Info?.RecoverFactor ?? 0) * .01f * Clinics.GameData.RecoverFactor[level] * bonusFactor;
        return (int)MathF.Ceiling(TreatEffect >= 1 ? speed * (TreatEffect * .01f + 2) : speed);
    }

    /// <summary>What it takes from a property now, 0 or less.</summary>
    public int GetEffectValue(CharacterPropertyType property) => taken?.GetValueOrDefault(property) ?? 0;

    /// <summary>Takes as much as the hurt is bad now. What was taken before counts.</summary>
    public void UpdateEffect(Character character)
    {
        foreach (var (factor, strength) in Info?.FactorMap ?? [])
        {
            var row = Injuries.GameData.InjuryFactorInfoList[(int)factor];
            if (strength <= 0 || character.GetStat(row.EffectProperty) is not { } stat)
                continue;
            int old = taken?.GetValueOrDefault(row.EffectProperty) ?? 0, now = -Math.Max(1, (int)(strength * Progress));
            (taken ??= [])[row.EffectProperty] = now;
            Change(stat, row, now - old);
        }
    }

    public void RemoveEffect(Character character)
    {
        foreach (var factor in Info?.FactorMap.Keys ?? Enumerable.Empty<InjuryFactor>())
        {
            var row = Injuries.GameData.InjuryFactorInfoList[(int)factor];
            if (taken?.Remove(row.EffectProperty, out int value) == true && character.GetStat(row.EffectProperty) is { } stat)
                Change(stat, row, -value);
        }
    }

    internal void ClearEffectValues() => taken?.Clear();

    static void Change(CharacterStat stat, InjuryFactorInfo row, int change)
    {
        if (row.EffectType == PropertyEffectType.AddEffective)
            stat.ChangeEffectiveMaxFactor(change);
        else if (row.IsPercent)
            stat.ChangeFactor(change);
        else
            stat.ChangeConstant(change);
    }
}
