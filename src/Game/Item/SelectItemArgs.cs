namespace Songfeng.Game.Item;

/// <summary>
/// Which thing shall it be, and how many? <see cref="Panel.SelectBackpack"/> asks the player. It takes nothing away:
/// that is for whoever asked.
/// </summary>
public sealed class SelectItemArgs
{
    /// <summary>Who gets it, or where it is left.</summary>
    public required MapEntityData For;

    /// <summary>Hears which stack it is, and how many of it. Whoever leaves without choosing calls nobody back.</summary>
    public required Action<ItemData, int> Callback;

    /// <summary>Hears how much money, if it is that.</summary>
    public required Action<int> MoneyCallback;
    public string? ConfirmText;

    /// <summary>Out of the party's bags, and out of the storehouse too.</summary>
    public bool AlsoFromInventory;

    /// <summary>
    /// How many of a thing somebody waits for, or without one how much money; null if he doesn't. It lies first, and is given with one click.
    /// </summary>
    public Func<ItemData?, int?>? Wanted;
}
