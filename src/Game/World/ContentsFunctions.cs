/*
 * Gives scripts their functions for the contents and switches of things on the map. Each entry
 * joins a declaration to a lambda that reads its arguments by position from 0, so the two must be
 * changed together. Creating and removing go through Change, which finds bag and kind and reports
 * the change; the other entries call the thing itself. A thing that isn't found leads to 0, false
 * or no action, without an error.
 */
namespace Songfeng.Game.World;

/// <summary>What scripts put into chests, remains and people's bags and take out, and how they switch what can be switched.</summary>
static class ContentsFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Fixture);
        table.Int("Amount GetEnvObjSpecificItemAmount(MapEntityData thing, ItemInfo kind)", "How many things of this kind lie in it.", static (in c) =>
            c.Entity(0)?.GetBackpackList() is { } inside && Items.TryGetItemInfo(c.Text(1), out var kind) ? Items.Count(kind, inside).All : 0);
        table.Action("Null CreateEntityBackpackItem(MapEntityData thing, ItemInfo kind, ItemQuality quality, Amount amount)",
            "Puts new things of this kind into it, or into somebody's bag.",
            static (in c) =>
            {
                // Read before the lambda below, because C# lets no lambda capture an "in"
                // parameter. The script gives quality before amount, while Items.Create takes the
                // amount first.
                int quality = c.Int(2);
                int amount = c.Int(3);
                Change(c, (inside, kind) => Items.Create(kind, amount, quality, inside));
            });
        table.Action("Null RemoveEntityBackpackItem(MapEntityData thing, ItemInfo kind, Amount amount)", "Takes so many things of this kind out of it.",
            static (in c) =>
            {
                int amount = c.Int(2);
                // Poisoned things count towards the amount and are taken as well.
                Change(c, (inside, kind) => Items.Consume(kind, amount, exceptPoisoned: false, inside));
            });
        table.Action("Null PickEntityBackpack(MapEntityData thing)", "The party takes everything that is in it.", static (in c) => c.Entity(0)?.GiveAll());
        table.Action("Null MoveItemToPlayerBackpack(MapEntityData thing, Amount amount, ItemData item)", "The party takes so many of this thing out of it.",
            static (in c) =>
            {
                if (c.Thing(2) is { } item)
                    c.Entity(0)?.Give(item, c.Int(1));
            });
        // The order differs from MoveItemToPlayerBackpack: here the amount comes first and the
        // thing that receives last.
        table.Action("Null MoveItemToEntityBackpack(Amount amount, ItemData item, MapEntityData thing)", "The party puts so many of this thing into it.",
            static (in c) =>
            {
                if (c.Thing(1) is { } item)
                    c.Entity(2)?.Receive(item, c.Int(0));
            });
        table.Action("Null ExecuteTakeOut(MapEntityData thing)", "Shows the player what is in it, to be taken out.", static (in c) =>
        {
            if (c.Entity(0) is not { } thing)
                return;
            // Set before the contents open, so that whoever reads it from then on finds this
            // thing.
            Map.InteractingEntity = thing;
            MapInteractionModel.OpenContents(thing);
        });

        // Compares the state with the wanted one: something that is off gives true for false. What
        // isn't an EnvironmentEntity gives false for both.
        table.Bool("SingleCondition CheckSwitchStatus(MapEntityData thing, BoolValue isOn)", "Whether it is switched on, or with false, off.",
            static (in c) => c.Entity(0) is EnvironmentEntity thing && thing.IsOn == c.Bool(1));
        table.Action("Null SetEnvEntityLocked(MapEntityData thing, BoolValue isLocked)", "Locks it or opens its lock.",
            static (in c) => (c.Entity(0) as EnvironmentEntity)?.SetLockState(c.Bool(1)));
        table.Action("Null SwitchEnvObjState(MapEntityData thing, new SwitchState isOn)", "Switches it on or off.",
            static (in c) => (c.Entity(0) as EnvironmentEntity)?.Switch(c.Bool(1)));
        table.Action("Null SetEnvObjState(MapEntityData thing)", "Switches it the other way round.", static (in c) =>
        {
            if (c.Entity(0) is EnvironmentEntity thing)
                thing.Switch(!thing.IsOn);
        });
    }

    /// <summary>
    /// The kind must be argument 1 of each function that comes through here. The news goes out
    /// after the change, so listeners find the new contents; it goes out even if the change moved
    /// nothing.
    /// </summary>
    static void Change(in Call call, Action<List<int>, ItemInfo> change)
    {
        if (call.Entity(0) is not { } thing || thing.GetBackpackList() is not { } inside || !Items.TryGetItemInfo(call.Text(1), out var kind))
            return;
        change(inside, kind);
        EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, thing.ID);
    }
}
