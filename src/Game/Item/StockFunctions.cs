namespace Songfeng.Game.Item;

/// <summary>What scripts count in the storehouse and in the party's bags, put there and take out.</summary>
static class StockFunctions
{
    /// <summary>While they fight nobody reads what the party uses up.</summary>
    static bool IsTold => Map.Battle is null;

    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Item);
        AddKinds(table, "", "", exceptPoisoned: false);
        AddKinds(table, "WithoutPoisoned", "; what is poisoned doesn't count", exceptPoisoned: true);

        table.Action("Null LoseInventoryItem(Amount amount, ItemInfo kind)",
            "So many things of this kind are eaten, spoilt or carried off in the storehouse, or all that there are. Nobody is asked whether he has them.",
            static (in c) => Items.LoseFromInventory(c.Text(1) ?? "", c.Int(0), exceptPoisoned: false));
        table.Int("Amount GetOwnedItemAmountBySubType(ItemSubType type)", "How many things of this subtype lie in the storehouse.",
            static (in c) => Items.GetAmountBySubType((ItemKind)c.Int(0), inBackpack: false));
        table.Int("Amount GetSpareBackpackItemAmount(ItemInfo kind)",
            "How many things of this kind are in the party's bags besides those that it means to bring to somebody.",
            static (in c) => Items.TryGetItemInfo(c.Text(0), out var kind)
                ? Math.Max(0, Items.GetBackpackItemAmount(kind.ID) - Errands.CountPromised(kind))
                : 0);
        table.Int("Amount GetBackpackItemAmountBySubType(ItemSubType type)", "How many things of this subtype are in the party's bags.",
            static (in c) => Items.GetAmountBySubType((ItemKind)c.Int(0), inBackpack: true));
        table.Action("Null ConsumItemBySubType(Amount amount, ItemSubType type, BoolValue fromBackpack)",
            "So many things of this subtype are used up, the best first, from the bags or with false, from the storehouse.",
            static (in c) => Items.ConsumeBySubType((ItemKind)c.Int(1), c.Int(0), c.Bool(2)),
            costs: Price.Untold);

        table.Bool("SingleCondition CheckBackpackItemData(ItemData item)", "Whether the thing is in the party's bags.", static (in c) =>
            c.Thing(0) is { Info: { } kind } item && Items.GetBackpackList(kind.Type).Contains(item.ID));
        table.Int("ItemData GetCheapestBackpackItemData(ItemSubType type)",
            "Of all things of this subtype in the party's bags that nobody waits for the one that is worth least.",
            static (in c) => Items.GetCheapestBySubType((ItemKind)c.Int(0))?.ID ?? 0);
        table.Action("Null RemoveBackpackItemData(Amount amount, ItemData item)", "So many of this thing are gone from the party's bags.",
            static (in c) => Items.ConsumeStack(c.Int(1), c.Int(0), IsTold),
            costs: Price.Untold);
        table.Action("Null RemoveInventoryItemData(Amount amount, ItemData item)", "So many of this thing are gone from the storehouse.",
            static (in c) => Items.ConsumeStack(c.Int(1), c.Int(0)),
            costs: Price.Untold);

        table.Action("Null CreateInventoryItem(Amount amount, ItemInfo kind, ItemQuality quality, BoolValue tell)",
            "So many new things of this kind lie in the storehouse, and the player is told or not.",
            static (in c) =>
            {
                if (c.Context.GetObjectArg<LaterLine>(ContextArgType.ComesLater) is { } line)
                    line.Brings.Add(new(c.Text(1) ?? "", c.Int(0), c.Int(2), c.Bool(3)));
                else
                    Items.CreateItemInInventory(c.Text(1) ?? "", c.Int(0), c.Int(2), c.Bool(3));
            });
        table.Action("Null CreateBackpackItem(Amount amount, ItemInfo kind, ItemQuality quality)", "So many new things of this kind are in the party's bags.",
            static (in c) => Items.CreateItemInBackpack(c.Text(1) ?? "", c.Int(0), c.Int(2), showMsg: true));
        table.Action("Null TryCreateBackpackItem(Amount amount, ItemInfo kind, ItemQuality quality)",
            "So many new things of this kind are in the party's bags, if all of them can be carried.",
            static (in c) => Items.TryCreateItemInBackpack(c.Text(1) ?? "", c.Int(0), c.Int(2)));
    }

    static void AddKinds(FunctionTable table, string which, string but, bool exceptPoisoned)
    {
        table.Int($"Value GetOwnedItemAmount{which}(ItemInfo kind)", $"How many things of this kind lie in the storehouse{but}.",
            (in c) => Items.GetInventoryItemAmount(c.Text(0) ?? "", exceptPoisoned));
        table.Int($"Value GetBackpackItemAmount{which}(ItemInfo kind)", $"How many things of this kind are in the party's bags{but}.",
            (in c) => Items.GetBackpackItemAmount(c.Text(0) ?? "", exceptPoisoned));
        table.Bool($"SingleCondition CheckBackpackItem{which}(ItemInfo kind, ComparisonOperator how, Value amount)",
            $"Whether more, fewer or so many things of this kind are in the party's bags{but}.", (in c) =>
            Comparing.Compare(Items.GetBackpackItemAmount(c.Text(0) ?? "", exceptPoisoned), c.Int(2), (CompareType)c.Int(1)));
        table.Action($"Null RemoveInventoryItem{which}(Value amount, ItemInfo kind)",
            $"So many things of this kind are gone from the storehouse{but}."
                + (exceptPoisoned ? "" : " Behind an answer they are its price: who has fewer can't give it."),
            (in c) => Items.LoseFromInventory(c.Text(1) ?? "", c.Int(0), exceptPoisoned),
            costs: exceptPoisoned ? Price.Untold : static (price, in c) => price.AddStored(c.Text(1), c.Int(0)));
        table.Action($"Null RemoveBackpackItem{which}(Value amount, ItemInfo kind)", $"So many things of this kind are gone from the party's bags{but}.",
            (in c) => Items.ConsumeBackpackItemByInfoID(c.Text(1) ?? "", c.Int(0), exceptPoisoned, IsTold),
            costs: exceptPoisoned ? Price.Untold : static (price, in c) => price.AddPacked(c.Text(1), c.Int(0)));
    }
}
