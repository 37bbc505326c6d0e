namespace Songfeng.Game.World;

/// <summary>What lies in a thing, or in somebody's bags, and how the party takes it.</summary>
partial class MapEntityData
{
    /// <summary>As many of them as fit; coins always do. False if that is none.</summary>
    public bool TakeOut(ItemData item)
    {
        if (GetBackpackList() is not { } inside || !inside.Contains(item.ID) || item.Info is null)
            return false;
        int amount = CountPortable(item);
        if (amount < 1)
        {
            ItemModel.SayNoRoomFor(item.GetName());
            return false;
        }
        RecordModel.Say(Type == MapEntityType.Character ? "Chest.TookFromPerson" : "Chest.Took", GetName(), Items.GetItemNameWithUnitByData(item, amount));
        Give(item, amount);
        return true;
    }

    /// <summary>So many of it the party can still carry.</summary>
    public static int CountPortable(ItemData item)
    {
        int weight = item.Info?.CheckAttributes(ItemInfoAttributes.IsMoney) == true ? 0 : item.GetPracticalWeight();
        return weight < 1 ? item.Amount : Math.Min(item.Amount, Items.GetSpareLoad() / weight);
    }

    /// <summary>So many of a thing that is in it go to the party, however heavy.</summary>
    public void Give(ItemData item, int amount)
    {
        if (amount < 1 || GetBackpackList() is not { } inside || !inside.Contains(item.ID))
            return;
        if (amount >= item.Amount)
            inside.Remove(item.ID);
        Items.AddBackpackItem(item, amount, showMsg: false);
        EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, ID);
    }

    /// <summary>The party reads what it gets.</summary>
    public void GiveAll()
    {
        if (GetBackpackList() is not { } inside)
            return;
        foreach (int id in inside)
            if (Items.GetItemDataByID(id) is { Info: not null } item)
                Items.AddBackpackItem(item, item.Amount, showMsg: true);
        inside.Clear();
        EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, ID);
    }

    /// <summary>So many of a thing out of the party's bags, or so much of its money.</summary>
    public void Receive(ItemData item, int amount)
    {
        amount = Math.Min(amount, item.Amount);
        if (amount < 1 || GetBackpackList() is not { } inside || item.Info is not { } info)
            return;
        if (info.CheckAttributes(ItemInfoAttributes.IsMoney))
        {
            amount = Math.Min(amount, Items.Money);
            Items.AddMoney(-amount, showMsg: true);
            AddMoney(amount);
        }
        else if (Items.GetBackpackList(info.Type).Contains(item.ID))
            Items.HandOver(item, amount, inside);
        EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, ID);
    }

    /// <summary>For what has to stay, one line is enough.</summary>
    public void TakeOutAll()
    {
        var left = new List<string>();
        foreach (int id in GetBackpackList()?.ToArray() ?? [])
            if (Items.GetItemDataByID(id) is not { Info: not null } item)
                continue;
            else if (CountPortable(item) < 1)
                left.Add(item.GetName());
            else
                TakeOut(item);
        if (left.Count > 0)
            ItemModel.SayNoRoomFor(string.Join('、', left));
    }

    public void AddMoney(int money)
    {
        if (money < 1 || GetBackpackList() is not { } backpack)
            return;
        if (Coins(backpack) is { } coins)
            coins.Amount += money;
        else
        {
            using var made = ListPool<ItemData>.Lend();
            Items.GenerateItemDataFromInfo(Items.GameData.MoneyID, made, money, 0);
            foreach (var item in made)
                backpack.Add(item.ID);
        }
    }

    protected static ItemData? Coins(List<int> backpack)
    {
        foreach (int id in backpack)
            if (Items.GetItemDataByID(id) is { } item && item.InfoID == Items.GameData.MoneyID)
                return item;
        return null;
    }
}
