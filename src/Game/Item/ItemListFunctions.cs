using Songfeng.Game.Script.Functions;

namespace Songfeng.Game.Item;

/// <summary>Lists of things and of their kinds, and the variables that remember kinds.</summary>
static class ItemListFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.ItemGroup);
        ListFunctions.AddNumbers(table, "ItemData", exists: static id => Items.GetItemDataByID(id) is not null);
        ListFunctions.AddTexts(table, "ItemInfo", "ItemInfo", none: "");
        table.Bool("SingleCondition ItemDataIsInItemDataList(ItemData item, ItemDataList items)", "Whether the thing is in the list.",
            static (in c) => c.Object<List<int>>(1)?.Contains(c.Int(0)) == true);
        table.Object("ItemDataList GetItemDataListInInventoryByType(ItemType type)", "All things of this type in the storehouse; with -1, of every type.",
            static (in c) => Listed(c, inBackpack: false));
        table.Object("ItemDataList GetItemDataListInBackpackByType(ItemType type)", "All things of this type in the party's bags; with -1, of every type.",
            static (in c) => Listed(c, inBackpack: true));
        table.Object("ItemDataList GetItemDataListInEntity(MapEntityData who)", "All things that somebody has on him or that lie in something.",
            static (in c) =>
            {
                var list = c.Context.GetIntList();
                list.AddRange(c.Entity(0)?.GetBackpackList() ?? []);
                return list;
            });
        table.Action("Null ForItemGroupDoAction(ItemDataList items, Null actions...)", "Does all of this with each thing of the list.",
            static (in c) => c.DoForEach(c.Object<List<int>>(0), 1), gives: ContextArgType.FilterItem);

        table.Text("ItemInfo ItemInfoVariableValue(ItemInfoVariable variable)", "The kind of thing that the variable keeps.",
            static (in c) => Triggers.GetVariable(c.Text(0))?.StringValue ?? "");
        table.Object("ItemInfoList ItemInfoListVariableValue(ItemInfoListVariable variable)", "The kinds of things that the variable keeps.",
            static (in c) => Triggers.GetVariable(c.Text(0))?.StringList);
        table.Action("Null SetItemInfoVariable(ItemInfoVariable variable, ItemInfo kind)", "The variable keeps this kind of thing from now on.",
            static (in c) => Triggers.AddVariable(c.Text(0)).StringValue = c.Text(1));
        table.Action("Null ClearItemInfoListVariable(ItemInfoListVariable variable)", "The variable keeps no kind of thing any more.",
            static (in c) => Triggers.GetVariable(c.Text(0))?.StringList?.Clear());
        table.Action("Null AddToItemInfoListVariable(BoolValue clears, ItemInfo kind, ItemInfoListVariable variable)",
            "The variable keeps this kind of thing, too, or with true, only this.",
            static (in c) =>
            {
                var list = Triggers.AddVariable(c.Text(2)).StringList ??= [];
                if (c.Bool(0))
                    list.Clear();
                if (Items.TryGetItemInfo(c.Text(1), out var kind))
                    list.AddOnce(kind.ID);
            });
    }

    static List<int> Listed(in Call call, bool inBackpack)
    {
        var ids = call.Context.GetIntList();
        foreach (var item in Items.GetThings(inBackpack, call.Int(0) is >= 0 and var type ? (ItemType)type : null))
            ids.Add(item.ID);
        return ids;
    }
}
