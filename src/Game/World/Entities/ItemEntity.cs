/*
 * Keeps a stack of things on the land as a map entity, linked by TargetID to the item record that
 * Items holds. Once PickedUp, PickedUpByNPC or JoinStack has emptied the place, BeTaken clears the
 * link and leaves it to CheckToReset whether the entity returns or is destroyed. Reset makes a new
 * stack from the template, while PackUp destroys the entity at once. The record has to be moved or
 * released before TargetID is cleared, since Item finds it through that.
 */
using System.Text.Json;

namespace Songfeng.Game.World;

/// <summary>A thing that lies on the land. Whoever takes it leaves the entity without a target until the thing returns.</summary>
public sealed class ItemEntity : MapEntityData
{
    const int Nothing = -1;

    /// <summary>What lies there again when it returns.</summary>
    public int InitialCount, InitialQuality;

    public override MapEntityType Type => MapEntityType.Item;

    public ItemData? Item => Items.GetItemDataByID(TargetID);

    public override string GetName() => Item?.GetName() ?? (Items.TryGetItemInfo(Info?.TargetID, out var kind) ? kind.GetName() : "");

    public override string GetFullName() => Item is not { } item ? "" : item.Amount == 1 ? item.GetName() : item.GetFullName();

    protected override string Describe() => Item?.GetDesc() ?? "";

    public override T? GetTarget<T>() where T : class => Item as T;

    public override void Reset(bool isDead)
    {
        // Clears the temporary values except DestructTime. A ResetTime that stayed would be due
        // again at the next Scan and replace the stack each quarter.
        base.Reset(isDead);
        Items.RemoveItem(TargetID);
        TargetID = Nothing;
        if (Info is not { } info || Items.Make(info.TargetID, InitialQuality) is not { } item)
        {
            Log.Error($"{InfoID} has nothing to lie there again");
            return;
        }
        item.Amount = InitialCount;
        TargetID = item.ID;
        ReturnHome();
        // Reset doesn't set State itself. This call may change it and ReturnHome may move the
        // entity, so the sight check has to follow both.
        info.UpdateAppearStatus(this);
        if (IsInSight)
            EventDispatcher.Broadcast(Events.Map.ShowEntity, ID, true);
    }

    public override void Release(bool isDead) => Item?.Release();

    protected override void TellLeaving()
    {
        if (Item is { } item)
            RecordModel.Say("Thing.Destroyed", item.GetName());
    }

    /// <summary>The key of why nobody may pick it up; null if one may.</summary>
    public string? WhyNotTaken => TempValues.ContainsKey(EntityTempValue.PlaceFlag) ? "Thing.NotToTake" : null;

    /// <summary>The party takes some of it or all.</summary>
    public void PickedUp(int amount)
    {
        if (WhyNotTaken is { } refusal)
        {
            RecordModel.Say(RecordType.System, refusal);
            return;
        }
        if (Item is not { Info: { } info } item)
            return;
        // Amount, name and text are read before the transfer, since that may change the stack and
        // the lines below still need them.
        int before = item.Amount;
        string name = item.GetName(), all = Items.GetItemNameWithUnitByData(item, amount);
        // Whoever works at home looks for tools in the storehouse. What somebody waits for stays with the party.
        bool isForAll = !Map.IsTraveling && LocationID == Map.GameData.HomeMapID && info.SubType == ItemKind.Tool && Errands.CountPromised(info) == 0;
        if (isForAll)
            Items.AddInventoryItem(item, amount);
        else if (!Items.TryAddBackpackItem(item, amount, showMsg: false))
        {
            ItemModel.SayNoRoomFor(name);
            return;
        }
        if (amount < before)
            EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, ID);
        else
            BeTaken();
        RecordModel.Say(isForAll ? "Thing.Stored" : "Thing.PickedUp", all);
        FireEvent(EntityEvent.Pick, People.LeaderChrID);
    }

    /// <summary>What the party has put up goes back into its bags, however heavy they are; what is worn out doesn't.</summary>
    public void PackUp()
    {
        if (Item is not { Info: { } info } item)
            return;
        // Packing costs one use: 3 left become 2 and the thing is packed, 1 left becomes 0 and it
        // is removed. NonConsumable things are packed with their count untouched.
        int left = item.GetBaseProperty(ItemProperty.AvailableTimes) - 1;
        bool isLeft = info.CheckAttributes(ItemInfoAttributes.NonConsumable) || left > 0;
        RecordModel.Say(isLeft ? "Thing.PutAway" : "Thing.WornOut", item.GetName());
        if (!isLeft)
            Items.RemoveItem(TargetID);
        else
        {
            if (!info.CheckAttributes(ItemInfoAttributes.NonConsumable))
                item.SetProperty(ItemProperty.AvailableTimes, left);
            Items.AddBackpackItem(item, item.Amount, showMsg: false);
        }
        // Without a target, Release finds no item, so the stack that now lies in the bags isn't
        // released with the entity.
        TargetID = Nothing;
        State = EntityState.Dead;
        Entities.DestructEntityImmediate(this, isDead: true);
    }

    public void PickedUpByNPC(CharacterEntity taker)
    {
        if (Item is not { } item || taker.GetBackpackList() is not { } backpack)
            return;
        Items.MoveItem(item, item.Amount, null, backpack);
        BeTaken();
    }

    /// <summary>True if all of it went into stacks of the same that lie there.</summary>
    internal bool JoinStack(RegionInfo region)
    {
        if (Item is not { Info: { MaxStack: > 1 } info } item)
            return false;
        foreach (var one in region.GetEntities())
        {
            if (one is not ItemEntity { Item: { } other } there || !ItemModel.CanMerge(item, other) || other.Amount >= info.MaxStack)
                continue;
            // With a MaxStack of 10, 5 here and 7 there, 3 move and 2 go on to the next stack; if
            // that holds 4, both move and the search ends.
            int moved = Math.Min(info.MaxStack - other.Amount, item.Amount);
            other.Amount += moved;
            if (there.IsInSight)
                EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, there.ID);
            if (moved == item.Amount)
            {
                item.Release();
                BeTaken();
                return true;
            }
            item.Amount -= moved;
        }
        // False can also mean that a part has moved; Amount is then what remains here.
        return false;
    }

    void BeTaken()
    {
        TargetID = Nothing;
        // Has to come before CheckToReset, which destroys only what is Dead and has neither
        // ResetOnDeath nor CycleReset. With ResetOnDeath and a ResetInterval of 4, a thing taken
        // in quarter 100 is due in quarter 105.
        State = EntityState.Dead;
        CheckToReset();
        EventDispatcher.Broadcast(Events.Map.ShowEntity, ID, false);
    }

    /// <summary>What the party has put up is used and packed, anything else picked up.</summary>
    public override void GetGeneralInteractions(List<GeneralInteraction> interactions)
    {
        bool isPlaced = TempValues.ContainsKey(EntityTempValue.PlaceFlag);
        // Pick is left out under the same flag that makes PickedUp refuse, so the list and the
        // refusal agree.
        foreach (var interaction in Interactions.GetOffered(Interactions.GameData.ItemInteractionList, this))
            if (interaction.Type switch { GeneralInteractionType.PackUp => isPlaced, GeneralInteractionType.Pick => !isPlaced, _ => true })
                interactions.Add(interaction);
        if (isPlaced)
            interactions.AddRange(Interactions.GetOfferedByFunctions(this));
    }

    protected override InteractionGlobalAttachType AttachType => InteractionGlobalAttachType.Item;

    internal override void WriteParts(Utf8JsonWriter writer)
    {
        writer.WriteNumber("2", InitialCount);
        writer.WriteNumber("3", InitialQuality);
    }

    /// <summary>
    /// True only once the value has been read; on false the converter skips the value itself.
    /// </summary>
    internal override bool ReadPart(int key, ref Utf8JsonReader reader)
    {
        switch (key)
        {
            case 2: InitialCount = reader.GetInt32(); return true;
            case 3: InitialQuality = reader.GetInt32(); return true;
            default: return false;
        }
    }
}
