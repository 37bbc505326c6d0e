namespace Songfeng.Game.Item;

/// <summary>What scripts count in the storehouse and in the party's bags, put there and take out.</summary>
static class StockFunctions
{
    /// <summary>While they fight nobody reads what the party uses up.</summary>
    static bool IsTold => Map.Battle is null;

    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Item);
        AddKinds(table, "", exceptPoisoned: false);
        AddKinds(table, "WithoutPoisoned", exceptPoisoned: true);

        table.Int("Value GetOwnedItemAmountBySubType(ItemSubType type)", static (in c) => Items.GetAmountBySubType((ItemKind)c.Int(0), inBackpack: false));
        table.Int("Value GetBackpackItemAmountBySubType(ItemSubType type)", static (in c) => Items.GetAmountBySubType((ItemKind)c.Int(0), inBackpack: true));
        table.Action("Null ConsumItemBySubType(Value amount, ItemSubType type, BoolValue fromBackpack)",
            static (in c) => Items.ConsumeBySubType((ItemKind)c.Int(1), c.Int(0), c.Bool(2)));

        table.Bool("SingleCondition CheckBackpackItemData(ItemData item)", static (in c) =>
            c.Thing(0) is { Info: { } kind } item && Items.GetBackpackList(kind.Type).Contains(item.ID));
        table.Action("Null RemoveBackpackItemData(Value amount, ItemData item)",
            static (in c) => Items.ConsumeBackpackItemByDataID(c.Int(1), c.Int(0), IsTold));
        table.Action("Null RemoveInventoryItemData(Value amount, ItemData item)", static (in c) => Items.ConsumeInventoryItemByDataID(c.Int(1), c.Int(0)));

        table.Action("Null CreateInventoryItem(Value amount, ItemInfo kind, ItemQuality quality, BoolValue tell)",
            static (in c) => Items.CreateItemInInventory(c.Text(1) ?? "", c.Int(0), c.Int(2), c.Bool(3)));
        table.Action("Null CreateBackpackItem(Value amount, ItemInfo kind, ItemQuality quality)",
            static (in c) => Items.CreateItemInBackpack(c.Text(1) ?? "", c.Int(0), c.Int(2), showMsg: true));
        table.Action("Null TryCreateBackpackItem(Value amount, ItemInfo kind, ItemQuality quality)",
            static (in c) => Items.TryCreateItemInBackpack(c.Text(1) ?? "", c.Int(0), c.Int(2)));
    }

    static void AddKinds(FunctionTable table, string which, bool exceptPoisoned)
    {
        table.Int($"Value GetOwnedItemAmount{which}(ItemInfo kind)", (in c) => Items.GetInventoryItemAmount(c.Text(0) ?? "", exceptPoisoned));
        table.Int($"Value GetBackpackItemAmount{which}(ItemInfo kind)", (in c) => Items.GetBackpackItemAmount(c.Text(0) ?? "", exceptPoisoned));
        table.Bool($"SingleCondition CheckBackpackItem{which}(ItemInfo kind, ComparisonOperator how, Value amount)", (in c) =>
            Comparing.Compare(Items.GetBackpackItemAmount(c.Text(0) ?? "", exceptPoisoned), c.Int(2), (CompareType)c.Int(1)));
        table.Action($"Null RemoveInventoryItem{which}(Value amount, ItemInfo kind)",
            (in c) => Items.LoseFromInventory(c.Text(1) ?? "", c.Int(0), exceptPoisoned));
        table.Action($"Null RemoveBackpackItem{which}(Value amount, ItemInfo kind)",
            (in c) => Items.ConsumeBackpackItemByInfoID(c.Text(1) ?? "", c.Int(0), exceptPoisoned, IsTold));
    }
}
