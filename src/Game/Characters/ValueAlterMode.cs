using System.Numerics;

namespace Songfeng.Game.Characters;

/// <summary>What an amount does to a number that there is.</summary>
public enum ValueAlterMode
{
    Increase = 0,
    Decrease = 1,
    Set = 2,
}

public static class ValueAltering
{
    /// <summary>What is too much stays at the bound of what a number can be.</summary>
    public static int Apply(this ValueAlterMode mode, int old, int amount) => int.CreateSaturating(mode.Apply((long)old, amount));

    /// <summary>Nothing changes in a way that there isn't.</summary>
    public static T Apply<T>(this ValueAlterMode mode, T old, T amount) where T : INumber<T> => mode switch
    {
        ValueAlterMode.Increase => old + amount,
        ValueAlterMode.Decrease => old - amount,
        ValueAlterMode.Set => amount,
        _ => old,
    };
}
