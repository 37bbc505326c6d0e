namespace Songfeng.Game.World;

/// <summary>What scripts put into chests, remains and people's bags and take out, and how they switch what can be switched.</summary>
static class ContentsFunctions
{
    static ItemModel Items => ItemModel.Instance;

    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.EnvironmentObj);
        table.Int("Value GetEnvObjSpecificItemAmount(MapEntityData thing, ItemInfo kind)", static (in c) =>
            Find(c, 0)?.GetBackpackList(readOnly: true) is { } inside && Items.TryGetItemInfo(c.Text(1), out var kind) ? Items.Count(kind, inside).All : 0);
        table.Action("Null CreateEntityBackpackItem(MapEntityData thing, ItemInfo kind, ItemQuality quality, Value amount)", static (in c) =>
        {
            if (Find(c, 0)?.GetBackpackList(readOnly: false) is { } inside && Items.TryGetItemInfo(c.Text(1), out var kind))
                Items.Create(kind, c.Int(3), c.Int(2), inside);
        });
        table.Action("Null RemoveEntityBackpackItem(MapEntityData thing, ItemInfo kind, Value amount)", static (in c) =>
        {
            if (Find(c, 0)?.GetBackpackList(readOnly: true) is { } inside && Items.TryGetItemInfo(c.Text(1), out var kind))
                Items.Consume(kind, c.Int(2), exceptPoisoned: false, inside);
        });
        table.Action("Null PickEntityBackpack(MapEntityData thing)", static (in c) => Find(c, 0)?.GiveAll());
        table.Action("Null MoveItemToPlayerBackpack(MapEntityData thing, Value amount, ItemData item)", static (in c) =>
        {
            if (Items.GetItemDataByID(c.Int(2)) is { } item)
                Find(c, 0)?.Give(item, c.Int(1));
        });
        table.Action("Null MoveItemToEntityBackpack(Value amount, ItemData item, MapEntityData thing)", static (in c) =>
        {
            if (Items.GetItemDataByID(c.Int(1)) is { } item)
                Find(c, 2)?.Receive(item, c.Int(0));
        });
        table.Action("Null ExecuteTakeOut(MapEntityData thing)", static (in c) =>
        {
            if (Find(c, 0) is not { } thing)
                return;
            MapModel.Instance.InteractingEntity = thing;
            GlobalManager.Panels.OpenUnique(PanelEnum.Container, thing);
        });

        table.Action("Null SetEnvObjState(MapEntityData thing)", static (in c) =>
        {
            if (Find(c, 0) is EnvironmentEntity thing)
                thing.Switch(!thing.IsOn);
        });
    }

    static MapEntityData? Find(in Call call, int argument) => MapEntityModel.Instance.GetEntityData(call.Text(argument) ?? "");
}
