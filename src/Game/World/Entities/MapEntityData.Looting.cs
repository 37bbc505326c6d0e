namespace Songfeng.Game.World;

/// <summary>What lies in a thing, or in somebody's bags, and how the party takes it.</summary>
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
            RecordModel.Instance.AddRecord(CustomColor.Normal, texts.ReplaceParam(texts.GetText("Things.NoRoomFor"), "ITEM", item.GetName()));
            return false;
        }
        RecordModel.Say("Chest.Took", GetName(), items.GetItemNameWithUnitByData(item, amount));
        if (amount == item.Amount)
            inside.Remove(item.ID);
        items.AddBackpackItem(item, amount, false);
        EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, ID);
        return true;
    }

    public void TakeOutAll()
    {
        foreach (int id in GetBackpackList(false)?.ToArray() ?? [])
            if (ItemModel.Instance.GetItemDataByID(id) is { } item)
                TakeOut(item);
    }

    public void AddMoney(int money)
    {
        if (money < 1 || GetBackpackList(false) is not { } backpack)
            return;
        if (Coins(backpack) is { } coins)
            coins.Amount += money;
        else
        {
            var made = ListPool<ItemData>.Get();
            ItemModel.Instance.GenerateItemDataFromInfo(ItemModel.Instance.GameData.MoneyID, made, money, 0);
            foreach (var item in made)
                backpack.Add(item.ID);
            ListPool<ItemData>.Recycle(made);
        }
    }

    protected static ItemData? Coins(List<int> backpack)
    {
        foreach (int id in backpack)
            if (ItemModel.Instance.GetItemDataByID(id) is { } item && item.InfoID == ItemModel.Instance.GameData.MoneyID)
                return item;
        return null;
    }
}
