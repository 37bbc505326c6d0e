namespace Songfeng.Game.School;

/// <summary>What all kinds of houses in town have in common: their shelves, and the books of today and yesterday.</summary>
public abstract class TownHouseModel<TModel, TTables, THouse>(BuildingType type) : Model<TModel, TTables, Dictionary<int, THouse>>, ITownHouse
    where TModel : TownHouseModel<TModel, TTables, THouse>, new()
    where TTables : class, new()
    where THouse : TownHouseData, new()
{
    public override void InitModel()
    {
        Buildings.AddModel(type, this);
        EventDispatcher.AddListener(Events.Time.OnDayChanged, () =>
        {
            foreach (var (id, house) in UserData)
            {
                CloseBooks(id, house);
                EventDispatcher.Broadcast(Events.TownHouse.UpdateHouse, id);
            }
        });
    }

    public override void AfterLoadUserData()
    {
        foreach (var house in UserData.Values)
        {
            house.GoodsList.RemoveAll(id => Items.GetItemDataByID(id) is null);
            foreach (string thing in house.SoldToday.Keys.Where(id => !Items.TryGetItemInfo(id, out _)).ToArray())
                house.SoldToday.Remove(thing);
        }
    }

    public void AddBuilding(int buildingID) => UserData.TryAdd(buildingID, new());

    public THouse? GetHouse(int buildingID) => UserData.GetValueOrDefault(buildingID);

    TownHouseData? ITownHouse.GetHouse(int buildingID) => GetHouse(buildingID);

    /// <summary>Nobody is there to open them in the morning.</summary>
    public IEnumerable<int> FindUnkept() => UserData.Keys.Where(static id => ITownHouse.GetHolder(id, DispatchType.KeepShop) is null);

    /// <summary>Somebody opens them, and has nothing to sell.</summary>
    public IEnumerable<int> FindEmpty() => from house in UserData
        where house.Value.GoodsList.Count == 0 && ITownHouse.GetHolder(house.Key, DispatchType.KeepShop) is not null
        select house.Key;

    public virtual string GetName(int buildingID) => Buildings.GetBuildingDataByID(buildingID)!.GetName();

    public abstract int GetMaxWorkerCount(int buildingID);

    public abstract bool Sells(int buildingID, ItemInfo thing);

    public abstract bool IsWanted(int buildingID, ItemData item);

    public abstract void Consume(EstateInfo region, int buildingID);

    /// <summary>Out of the storehouse. What somebody has taken meanwhile stays with him.</summary>
    public void AddGoodsItem(int buildingID, ItemData item, int amount)
    {
        if (GetHouse(buildingID) is not { } house
            || item.Info is not { } info
            || !Sells(buildingID, info)
            || !Items.GetInventoryList(info.Type).Contains(item.ID))
            return;
        Items.HandOver(item, amount, house.GoodsList, atHome: true);
        EventDispatcher.Broadcast(Events.TownHouse.UpdateHouse, buildingID);
    }

    public void RemoveGoodsItem(int buildingID, ItemData item, int amount)
    {
        if (GetHouse(buildingID) is not { } house || !house.GoodsList.Contains(item.ID))
            return;
        Items.Receive(item, amount, house.GoodsList, atHome: true);
        EventDispatcher.Broadcast(Events.TownHouse.UpdateHouse, buildingID);
    }

    public void RemoveAllGoods(int buildingID)
    {
        foreach (int id in GetHouse(buildingID)?.GoodsList.ToArray() ?? [])
            if (Items.GetItemDataByID(id) is { } item)
                RemoveGoodsItem(buildingID, item, item.Amount);
    }

    /// <summary>A day is over, and the next begins with empty pages.</summary>
    protected virtual void CloseBooks(int buildingID, THouse house)
    {
        house.IncomeYesterday = house.IncomeToday;
        house.IncomeToday = 0;
        house.SoldToday.Clear();
    }

    /// <summary>What can happen each evening is told once, before everybody sleeps, and then not for half a year.</summary>
    protected static bool IsNews(string textID, int buildingID) =>
        !Time.IsTimeToSleep && Talks.TryHear($"{textID} {buildingID}", 2 * TimeModel.DaysPerSeason);

    protected static void Earn(THouse house, int income)
    {
        Items.AddMoney(income, showMsg: false);
        house.IncomeToday += income;
    }

    /// <summary>One of them goes over the counter.</summary>
    protected static void Sell(THouse house, ItemData item)
    {
        house.SoldToday[item.InfoID] = house.SoldToday.GetValueOrDefault(item.InfoID) + 1;
        if (--item.Amount > 0)
            return;
        house.GoodsList.Remove(item.ID);
        Items.RemoveItem(item.ID);
    }
}
