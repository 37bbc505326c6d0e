using Songfeng.Game.Item;
using Songfeng.Game.Society;

namespace Songfeng.Game.World;

/// <summary>What lies in it goes to the party, as far as that can carry it.</summary>
partial class MapEntityData
{
    /// <summary>As many of them as fit; coins always do. False if that is none.</summary>
    public bool TakeOut(ItemData item)
    {
        if (GetBackpackList(false) is not { } inside || !inside.Contains(item.ID) || item.Info is not { } info)
            return false;
        var (items, texts) = (ItemModel.Instance, LocalizationManager.Instance);
        int weight = info.CheckAttributes(ItemInfoAttributes.IsMoney) ? 0 : item.GetPracticalWeight();
        int amount = weight < 1 ? item.Amount : Math.Min(item.Amount, items.GetSpareLoad() / weight);
        if (amount < 1)
        {
            RecordModel.Instance.AddRecord(CustomColor.Normal, texts.ReplaceParam(texts.GetText(ConstText.FailedPickingForOverload), "ITEM", item.GetName()));
            return false;
        }
        RecordModel.Instance.AddRecord(CustomColor.Normal, texts.FormatTextID(ConstText.TakeOutItemDesc, GetName(), items.GetItemNameWithUnitByData(item, amount)));
        if (amount == item.Amount)
            inside.Remove(item.ID);
        items.AddBackpackItem(item, amount, false);
        return true;
    }

    public void TakeOutAll()
    {
        foreach (int id in GetBackpackList(false)?.ToArray() ?? [])
            if (ItemModel.Instance.GetItemDataByID(id) is { } item)
                TakeOut(item);
    }
}
