namespace Songfeng.Game.Item;

/// <summary>
/// Which thing shall it be, and how many? <see cref="Panel.SelectBackpack"/> asks the player. It takes nothing away:
/// that is for whoever asked.
/// </summary>
public sealed class SelectItemArgs
{
    /// <summary>Hears which stack it is, and how many of it. Whoever leaves without choosing calls nobody back.</summary>
    public required Action<ItemData, int> Callback;

    /// <summary>Hears how much money; without it money can't be given.</summary>
    public Action<int>? MoneyCallback;
    public string? Title, ConfirmText;

    /// <summary>Out of the storehouse instead of the party's bags.</summary>
    public bool FromInventory;

    /// <summary>Only these are offered.</summary>
    public Predicate<ItemData>? Filter;
}
