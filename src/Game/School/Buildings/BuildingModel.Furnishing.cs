namespace Songfeng.Game.School;

/// <summary>What stands in a building.</summary>
public sealed partial class BuildingModel
{
    public int GetMaxItemAmount(BuildingType type) => (int)TechnologyModel.Instance.GetValue(GetBuildingInfoByID(type)?.DecorationAmountTech);

    public bool HasDecoration(int buildingID, string itemInfoID)
    {
        foreach (int id in GetBuildingDataByID(buildingID)?.DecorationList ?? [])
            if (ItemModel.Instance.GetItemDataByID(id)?.InfoID == itemInfoID)
                return true;
        return false;
    }

    /// <summary>Puts one out of the storehouse into the building. Of some kinds one is enough: it takes the other's place.</summary>
    public bool AddDecorationItem(int buildingID, int itemID)
    {
        var items = ItemModel.Instance;
        if (GetBuildingDataByID(buildingID) is not { } building || items.GetItemDataByID(itemID) is not { Info: { } info } item)
            return false;
        var things = building.DecorationList;
        int at = GameData.DecorationUniqueMap.GetValueOrDefault(info.SubType) ? things.FindIndex(id => items.GetItemDataByID(id)?.Info?.SubType == info.SubType) : -1;
        if (at < 0 && things.Count >= GetMaxItemAmount(building.InfoID))
            return false;
        if (at >= 0)
            RemoveDecorationItem(buildingID, at);
        if (item.Amount > 1)
        {
            items.ConsumeInventoryItemByDataID(itemID, 1);
            item = items.CloneItemData(item);
            item.Amount = 1;
        }
        else
            items.TakeOut(items.GetInventoryList(info.Type), itemID);
        things.Insert(at < 0 ? things.Count : at, item.ID);
        EventDispatcher.Broadcast(Events.Inventory.OnInventoryChanged, (int)info.Type);
        EventDispatcher.Broadcast(Events.House.UpdateHouseInfo, buildingID);
        return true;
    }

    /// <summary>Back into the storehouse.</summary>
    public void RemoveDecorationItem(int buildingID, int index)
    {
        if (GetBuildingDataByID(buildingID)?.DecorationList is not { } things || index < 0 || index >= things.Count)
            return;
        var item = ItemModel.Instance.GetItemDataByID(things[index]);
        things.RemoveAt(index);
        if (item is not null)
            ItemModel.Instance.AddInventoryItem(item, item.Amount);
        EventDispatcher.Broadcast(Events.House.UpdateHouseInfo, buildingID);
    }
}
