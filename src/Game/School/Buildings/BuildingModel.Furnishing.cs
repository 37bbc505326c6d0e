/*
 * Keeps the furniture of each building as item ids in its DecorationList, and moves things between
 * that list and the storehouse. CanTake and AddDecorationItem both ask FindTwin whether a thing of
 * the same kind has to give way. AddDecorationItem then sends that one back through
 * RemoveDecorationItem before the new one takes its place. Both changes broadcast UpdateHouseInfo
 * once the list is right.
 */
namespace Songfeng.Game.School;

/// <summary>What stands in a building.</summary>
public sealed partial class BuildingModel
{
    /// <summary>Where a thing does any good with it; what isn't named here does so everywhere.</summary>
    static readonly Dictionary<BuildingProperty, BuildingType[]> rooms = new()
    {
        [BuildingProperty.Comfort] = [BuildingType.House], [BuildingProperty.InjuryRecover] = [BuildingType.Clinic, BuildingType.House],
        [BuildingProperty.FarmSpeed] = [BuildingType.Farm], [BuildingProperty.GrowSpeed] = [BuildingType.Farm],
        [BuildingProperty.CookSpeed] = [BuildingType.Kitchen], [BuildingProperty.AlchemySpeed] = [BuildingType.Dispensary],
        [BuildingProperty.ProcessSpeed] = [BuildingType.Workshop], [BuildingProperty.TailorSpeed] = [BuildingType.TailorRoom],
        [BuildingProperty.HandworkSpeed] = [BuildingType.HandworkRoom], [BuildingProperty.ZazenSpeed] = [BuildingType.QuietRoom],
        [BuildingProperty.FermentationSpeed] = [BuildingType.WineWorkshop],
    };

    /// <summary>
    /// Beauty has no entry, so it counts in any room; InjuryRecover counts only in a clinic or a
    /// house.
    /// </summary>
    public static bool Counts(BuildingProperty property, BuildingType room) => !rooms.TryGetValue(property, out var good) || good.Contains(room);

    /// <summary>
    /// The limit hangs on the kind of building and on research, not on the single building;
    /// fractions are cut off.
    /// </summary>
    public int GetMaxItemAmount(BuildingType type) => (int)Research.GetValue(GetBuildingInfoByID(type)?.DecorationAmountTech);

    public bool HasDecoration(int buildingID, string itemInfoID)
    {
        foreach (int id in GetBuildingDataByID(buildingID)?.DecorationList ?? [])
            if (Items.GetItemDataByID(id)?.InfoID == itemInfoID)
                return true;
        return false;
    }

    /// <summary>There is room for it, or it takes the place of another.</summary>
    public bool CanTake(BuildingData building, ItemInfo thing) =>
        FindTwin(building, thing) >= 0 || building.DecorationList.Count < GetMaxItemAmount(building.InfoID);

    /// <summary>Of some kinds one is enough. Where that stands; -1 for nowhere.</summary>
    int FindTwin(BuildingData building, ItemInfo thing) => GameData.DecorationUniqueMap.GetValueOrDefault(thing.SubType)
        ? building.DecorationList.FindIndex(id => Items.GetItemDataByID(id)?.Info?.SubType == thing.SubType)
        : -1;

    /// <summary>Puts one out of the storehouse into the building.</summary>
    public bool AddDecorationItem(int buildingID, int itemID)
    {
        // All checks come before the first change, so false means that nothing has moved.
        if (GetBuildingDataByID(buildingID) is not { } building || Items.GetItemDataByID(itemID) is not { Info: { } info } item
            || !CanTake(building, info))
            return false;
        var things = building.DecorationList;
        int at = FindTwin(building, info);
        if (at >= 0)
            RemoveDecorationItem(buildingID, at);
        if (item.Amount > 1)
        {
            // The list holds ids, so one piece leaves the stack and stands here as an item with an
            // amount of 1.
            Items.ConsumeStack(itemID, 1);
            item = Items.CloneItemData(item);
            item.Amount = 1;
        }
        else
            Items.TakeOut(item);
        // A twin's successor gets its old place: with 8 as the twin, [7, 8, 9] becomes [7, 9],
        // then [7, 12, 9].
        things.Insert(at < 0 ? things.Count : at, item.ID);
        EventDispatcher.Broadcast(Events.Inventory.OnInventoryChanged, (int)info.Type);
        EventDispatcher.Broadcast(Events.House.UpdateHouseInfo, buildingID);
        return true;
    }

    /// <summary>Back into the storehouse.</summary>
    public void RemoveDecorationItem(int buildingID, int index)
    {
        // The index is a place in the list, not an item id. After a removal all later things move
        // up by one.
        if (GetBuildingDataByID(buildingID)?.DecorationList is not { } things || index < 0 || index >= things.Count)
            return;
        var item = Items.GetItemDataByID(things[index]);
        things.RemoveAt(index);
        if (item is not null)
            Items.AddInventoryItem(item, item.Amount);
        EventDispatcher.Broadcast(Events.House.UpdateHouseInfo, buildingID);
    }
}
