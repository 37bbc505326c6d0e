namespace Songfeng.Game.Society;

/// <summary>A kind of merits that some shops take in place of money.</summary>
public sealed class AccumulatePointInfo
{
    [Names("Text")]
    public string Name = "";

    /// <summary>What they are counted in.</summary>
    [Names("Text")]
    public string Unit = "Points.Share";

    public string GetName() => Texts.GetText(Name);

    public string GetUnit() => Texts.GetText(Unit);
}

/// <summary>Something that one gets for merits.</summary>
/// <param name="Stock">So many are ever given out; without any, as many as anybody wants.</param>
/// <param name="TriggerID">Its conditions must hold, else the keeper says <paramref name="Msg"/>.</param>
public sealed record ExchangeGoods([property: Names("ItemInfo")] string ItemInfoID, int Point, int Stock = 0, int MinQuality = 0, int MaxQuality = 0,
    [property: Names("Trigger")] string? TriggerID = null, string? Msg = null);

public sealed record PointStoreInfo([property: Names("AccumulatePoint")] string AccumulatePointID, List<ExchangeGoods> ExchangeGoodsList);

public sealed class PointStoreGameData
{
    public OrderedDictionary<string, AccumulatePointInfo> AccumulatePointInfoMap = [];

    /// <summary>By who keeps it.</summary>
    [Names("MapEntityInfo")]
    public Dictionary<string, PointStoreInfo> StoreInfoMap = [];
}

public sealed class PointStoreUserData
{
    public Dictionary<string, int> AccumulatePointMap = [];

    /// <summary>How many of each thing every store has given out.</summary>
    public Dictionary<string, Dictionary<string, int>> ExchangedMap = [];
}

/// <summary>Shops that take merits in place of money, and the merits that the school has.</summary>
public sealed class PointStoreModel : Model<PointStoreModel, PointStoreGameData, PointStoreUserData>
{
    const int MostAtOnce = 999;

    public void SetAccumulatePoint(string pointID, int amount, ValueAlterMode mode, bool showMsg)
    {
        if (!GameData.AccumulatePointInfoMap.TryGetValue(pointID, out var kind))
            return;
        int change = Math.Max(0, mode.Apply(GetAccumulatePoint(pointID), amount)) - GetAccumulatePoint(pointID);
        UserData.AccumulatePointMap[pointID] = GetAccumulatePoint(pointID) + change;
        EventDispatcher.Broadcast(Events.Merits.UpdateMerits);
        if (showMsg && change != 0)
            RecordModel.Say(RecordType.System, change > 0 ? "Points.Gained" : "Points.Spent", kind.GetName(), Math.Abs(change), kind.GetUnit());
    }

    public int GetAccumulatePoint(string pointID) => UserData.AccumulatePointMap.GetValueOrDefault(pointID);

    /// <summary>The store of whoever has this definition; null if he keeps none.</summary>
    public PointStoreInfo? GetStoreInfo(string keeper) => GameData.StoreInfoMap.GetValueOrDefault(keeper);

    /// <summary>What there is today.</summary>
    public IEnumerable<ExchangeGoods> GetOffers(string keeper) => GetStoreInfo(keeper)?.ExchangeGoodsList.Where(goods => GetStock(keeper, goods) > 0) ?? [];

    /// <summary>How many one can take home at once.</summary>
    public int GetStock(string keeper, ExchangeGoods goods) => goods.Stock < 1 ? MostAtOnce : goods.Stock - CountExchanged(keeper, goods.ItemInfoID);

    /// <summary>False if the school has too few merits, or the store too few of it: then nothing changes hands.</summary>
    public bool Exchange(string keeper, ExchangeGoods goods, int amount)
    {
        if (GetStoreInfo(keeper) is not { AccumulatePointID: var kind }
            || amount < 1
            || amount > GetStock(keeper, goods)
            || (long)amount * goods.Point > GetAccumulatePoint(kind)
            || !Items.TryGetItemInfo(goods.ItemInfoID, out var info))
            return false;
        if (!UserData.ExchangedMap.TryGetValue(keeper, out var exchanged))
            UserData.ExchangedMap.Add(keeper, exchanged = []);
        exchanged[goods.ItemInfoID] = CountExchanged(keeper, goods.ItemInfoID) + amount;
        SetAccumulatePoint(kind, amount * goods.Point, ValueAlterMode.Decrease, showMsg: true);
        // Each weapon and each dress is as good as it happens to be.
        int together = info.Type == ItemType.Equipment ? 1 : amount;
        for (; amount > 0; amount -= together)
            Items.CreateItemInBackpack(info.ID, together, GameRandom.Range(goods.MinQuality, goods.MaxQuality + 1), showMsg: true);
        return true;
    }

    int CountExchanged(string keeper, string itemID) => UserData.ExchangedMap.GetValueOrDefault(keeper)?.GetValueOrDefault(itemID) ?? 0;
}
