namespace Songfeng.Game.Framework;

public static partial class Events
{
    public static partial class Inventory
    {
        public static readonly EventKey<int> OnBackpackChanged = new("Inventory.OnBackpackChanged"); // itemType
        public static readonly EventKey<int> OnInventoryChanged = new("Inventory.OnInventoryChanged"); // itemType
    }
}
