/*
 * Carries out what the leader does with things on the map, and lets story events have their say
 * through FireEvent. For looking, taking out, putting in and entering, an event that returns true
 * replaces the usual outcome. Gathering, beheading and switching fire theirs without heeding the
 * result. Goods and money left in a container both go through Leave, which checks the container
 * again before moving them.
 */
namespace Songfeng.Game.World;

/// <summary>What one does with chests, herbs, wells and doors.</summary>
partial class MapInteractionModel
{
    /// <summary>A look into what stands open, without taking anything. The rest one sees from outside.</summary>
    static void Investigate(MapEntityData thing, Character leader)
    {
        if (thing.FireEvent(EntityEvent.Investigate, leader.ID))
            return;
        if (thing.Info?.HaveProperty(EntityProperty.BountyBoard) == true)
        {
            GlobalManager.Panels.Open(Panel.BountyBoard);
            return;
        }
        // Contents that don't show become null and end like an empty chest, with the plain
        // description. Items whose data can't be found are dropped from the list.
        var inside = thing is EnvironmentEntity { ShowsContents: false } ? null : thing.GetBackpackList();
        Records.AddRecord(CustomColor.Normal, inside is not { Count: > 0 }
            ? thing.GetDesc()
            : string.Join('\n', inside.Select(Items.GetItemDataByID).OfType<ItemData>()
                .Select(static item => Items.GetItemNameWithUnitByData(item, item.Amount)).Prepend(Texts.FormatTextID("Chest.Holds", thing.GetName()))));
    }

    static void TakeOut(MapEntityData thing, Character leader)
    {
        // OpenContents fires no event itself, so calling it directly passes the story by.
        if (!thing.FireEvent(EntityEvent.TakeOut, leader.ID))
            OpenContents(thing);
    }

    /// <summary>The player takes what he likes.</summary>
    public static void OpenContents(MapEntityData thing)
    {
        if (thing.GetBackpackList() is { Count: > 0 })
            GlobalManager.Panels.Open(Panel.Container, thing);
        else
            RecordModel.Say(RecordType.System, "Chest.Empty");
    }

    /// <summary>
    /// Goods and money share one path: a null item tells Leave that the amount is money.
    /// </summary>
    static void PutIn(MapEntityData thing, Character leader) => GlobalManager.Panels.Open(Panel.SelectBackpack, new()
    {
        For = thing,
        ConfirmText = "PutIn.This",
        Callback = (item, amount) => Leave(thing, leader, item, amount),
        MoneyCallback = money => Leave(thing, leader, null, money),
    });

    static void Leave(MapEntityData thing, Character leader, ItemData? item, int amount)
    {
        // The choice is made in a panel, and the thing may be gone by then. One without a backpack
        // list is treated alike, and the party keeps its goods.
        if (!IsStillHere(thing) || thing.GetBackpackList() is not { } inside)
        {
            RecordModel.Say("PutIn.Gone");
            return;
        }
        // When the event takes the matter over, nothing is moved or announced here.
        if (FireGoods(thing, EntityEvent.PutIn, leader, item, amount))
            return;
        RecordModel.Say("PutIn.Done", NameGoods(item, amount), thing.GetName());
        if (item is not null)
            Items.HandOver(item, amount, inside);
        else
        {
            // What the party loses the container gains, so the sum of money stays the same.
            Items.AddMoney(-amount, showMsg: false);
            thing.AddMoney(amount);
        }
        EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, thing.ID);
    }

    /// <summary>Some of it asks for a tool, which whoever has it in his hands lends.</summary>
    static Character? FindToolBearer(string tool) => Map.Party.FirstOrDefault(member => member.GetEquipItem(EquipmentPosition.Tool)?.InfoID == tool);

    /// <summary>The name of what nobody has in his hands.</summary>
    static string? FindMissingTool(EnvironmentEntity plant) =>
        plant.Kind is { RequiredTool: { Length: > 0 } tool } && FindToolBearer(tool) is null ? Items.ItemInfoMap[tool].GetName() : null;

    static void Gather(EnvironmentEntity plant, Character leader)
    {
        // The first of the party with the right tool wears it down. If nobody has it, gathering
        // still goes on, for the refusal lies in WhyNot by way of FindMissingTool.
        if (plant.Kind is { RequiredTool: { Length: > 0 } toolID } kind && FindToolBearer(toolID) is { } able)
        {
            // The name is read before the wear, as the tool may no longer be in his hands once it
            // breaks.
            string name = able.GetEquipItem(EquipmentPosition.Tool)!.GetName();
            if (able.WearTool(kind.ReduceToolDurability))
                RecordModel.Say("Gather.ToolBroke", name);
        }
        plant.Gather();
        plant.FireEvent(EntityEvent.Gather, leader.ID);
    }

    static void Decapitate(CorpseEntity dead, Character leader)
    {
        // The event fires only if the deed succeeded.
        if (Corpses.Decapitate(dead))
            dead.FireEvent(EntityEvent.Decapitate, leader.ID);
    }

    static void SwitchOn(EnvironmentEntity thing, Character leader)
    {
        // Fired before the switch, so whoever listens still finds the old state. SwitchOff keeps
        // the same order.
        thing.FireEvent(EntityEvent.SwitchOn, leader.ID);
        thing.Switch(true);
    }

    static void SwitchOff(EnvironmentEntity thing, Character leader)
    {
        thing.FireEvent(EntityEvent.SwitchOff, leader.ID);
        thing.Switch(false);
    }

    /// <summary>Where no story leads on, there is no way in.</summary>
    static void Enter(MapEntityData door, Character leader)
    {
        if (!door.FireEvent(EntityEvent.Enter, leader.ID))
            RecordModel.Say("Door.NoWay");
    }
}
