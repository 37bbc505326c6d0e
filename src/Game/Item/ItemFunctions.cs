namespace Songfeng.Game.Item;

/// <summary>What scripts ask about things that change hands, and what they put into the party's bags and take out.</summary>
static class ItemFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Item);
        table.Bool("SingleCondition CheckGivenItem(ItemInfo kind, ComparisonOperator how, Value amount)", static (in c) =>
            ItemModel.Instance.GetItemDataByID(c.Context.GetIntArg(ContextArgType.ManipulatedItem, -1))?.InfoID == c.Text(0)
            && Comparing.Compare(c.Context.GetIntArg(ContextArgType.ManipulatedItemAmount, 0), c.Int(2), (CompareType)c.Int(1)));
        table.Action("Null CreateBackpackItem(Value amount, ItemInfo kind, ItemQuality quality)", static (in c) => ItemModel.Instance.CreateItemInBackpack(c.Text(1) ?? "", c.Int(0), c.Int(2), showMsg: true));
        table.Action("Null RemoveBackpackItem(Value amount, ItemInfo kind)", static (in c) => ItemModel.Instance.ConsumeBackpackItemByInfoID(c.Text(1) ?? "", c.Int(0), exceptPoisoned: false, showMsg: MapModel.Instance.Battle is null));
    }
}
