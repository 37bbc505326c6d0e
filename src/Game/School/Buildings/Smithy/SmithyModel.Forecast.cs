namespace Songfeng.Game.School;

/// <summary>What the next blow can do, by the same rules by which it falls: the player sees it before he strikes.</summary>
public sealed partial class SmithyModel
{
    const float LeastLuck = .9f, MostLuck = 1.1f;

    /// <summary>Before the fire burns this is told for the heat that the coal will give.</summary>
    public static int GetHeat(SmithyData smithy) => smithy.Fired ? smithy.CurrentTemperature : smithy.BaseTemperature;

    public (int Least, int Most) GetGain(SmithyData smithy, int part) => (GetGain(smithy, part, LeastLuck), GetGain(smithy, part, MostLuck));

    public (int Least, int Most) GetRandomGain(SmithyData smithy) => (GetRandomGain(smithy, LeastLuck), GetRandomGain(smithy, MostLuck));

    /// <summary>A good blow does three times as much, but never more than what is right.</summary>
    static int GetGain(SmithyData smithy, int part, float luck)
    {
        int gain = GetGain(GetHeat(smithy) * .5f, luck);
        return smithy.Critical ? Math.Min(gain * CriticalFactor, smithy.PerfectForgeValue - smithy.PartValues[part]) : gain;
    }

    static int GetRandomGain(SmithyData smithy, float luck) => GetGain(GetHeat(smithy), luck);

    static int GetGain(float force, float luck) => (int)MathF.Ceiling(luck * force + 2);

    /// <summary>Of the three pairs that blows at random may hit: how many could break the piece.</summary>
    public int CountBreakingPairs(SmithyData smithy)
    {
        int most = GetRandomGain(smithy, MostLuck), pairs = 0;
        for (int part = 0; part < SmithyData.PartCount; part++)
            if (Breaks(part) || Breaks((part + 1) % SmithyData.PartCount))
                pairs++;
        return pairs;

        bool Breaks(int part) => smithy.PartValues[part] + most > smithy.MaxForgeValue;
    }

    /// <summary>What it would be if it came out of the fire now; null for scrap.</summary>
    public int? GetQuality(SmithyData smithy)
    {
        int worst = 0;
        foreach (int value in smithy.PartValues)
        {
            if (value < smithy.LeastForgeValue)
                return null;
            worst = Math.Max(worst, Math.Abs(value - smithy.PerfectForgeValue) * 100 / smithy.PerfectForgeValue);
        }
        return BestQuality - GameData.QualityInterval.Count(most => most < worst);
    }

    /// <summary>That it comes out one better than it was forged.</summary>
    public float GetExtraQualityChance(Character smith) => ByLevel(GameData.ExtraQualityChance, smith);

    public bool HasStrength(SmithyOperationType type, Character smith) =>
        smith.GetCurrentValue(CharacterPropertyType.Stamina) > GameData.OperationMap[type].StaminaCost;

    /// <summary>Whoever knows the work does it with less.</summary>
    public int GetCost(SmithyOperationType type, Character? smith) =>
        (int)(ByLevel(GameData.StaminaCostRatioTable, smith) * GameData.OperationMap[type].StaminaCost);

    /// <summary>With so many well-aimed blows at this heat it is no scrap any more.</summary>
    public int CountWantedBlows(SmithyData smithy)
    {
        int blows = 0;
        for (int part = 0; part < SmithyData.PartCount; part++)
        {
            int most = Math.Max(1, GetGain(smithy, part).Most);
            blows += Math.Max(0, smithy.LeastForgeValue - smithy.PartValues[part] + most - 1) / most;
        }
        return blows;
    }

    /// <summary>So many more times he can lift the hammer.</summary>
    public int CountBlows(Character smith)
    {
        int spare = smith.GetCurrentValue(CharacterPropertyType.Stamina) - GameData.OperationMap[SmithyOperationType.ForgeTop].StaminaCost;
        int cost = Math.Max(1, GetCost(SmithyOperationType.ForgeTop, smith));
        return spare <= 0 ? 0 : (spare + cost - 1) / cost;
    }
}
