using System.Numerics;

namespace Songfeng.Game.Script;

/// <summary>How the observed value, on the left, should stand to the other.</summary>
public enum CompareType
{
    Less = 0,
    LessEqual = 1,
    Larger = 2,
    LargerEqual = 3,
    Equal = 4,
    NotEqual = 5,
}

public static class Comparing
{
    static readonly string[] signs = ["＜", "≤", "＞", "≥", "＝", "≠"];

    /// <summary>False for a way to compare that there isn't.</summary>
    public static bool Compare<T>(T observed, T other, CompareType how) where T : IComparisonOperators<T, T, bool> => how switch
    {
        CompareType.Less => observed < other,
        CompareType.LessEqual => observed <= other,
        CompareType.Larger => observed > other,
        CompareType.LargerEqual => observed >= other,
        CompareType.Equal => observed == other,
        CompareType.NotEqual => observed != other,
        _ => false,
    };

    /// <summary>Not below the least nor above the most. Unlike <see cref="Math.Clamp(int, int, int)"/> it has an answer where these two cross.</summary>
    public static T Clamp<T>(T value, T least, T most) where T : IComparisonOperators<T, T, bool> => value < least ? least : value > most ? most : value;

    public static string GetString(this CompareType how) => (uint)how < signs.Length ? signs[(int)how] : "";
}
