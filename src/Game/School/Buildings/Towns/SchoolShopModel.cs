namespace Songfeng.Game.School;

/// <summary>Shops in town sell what the school makes, of one kind each, as long as somebody stands behind the counter.</summary>
public sealed class SchoolShopModel() : TownHouseModel<SchoolShopModel, SchoolShopGameData, SchoolShopData>(BuildingType.SchoolShop)
{
    /// <summary>What a keeper without skill gets of the value, what each step of his skill adds, and the levels of a step.</summary>
    const float PlainPrice = .8f, PriceOfStep = .01f;

    public override int GetMaxWorkerCount(int buildingID) => 1;

    /// <summary>A shop goes by what it sells.</summary>
    public override string GetName(int buildingID) => GetHouse(buildingID)?.Type is { } type ? GetShopTypeName(type) : Texts.GetText("Shop.Idle");

    public string GetShopTypeName(SchoolShopType type) => Texts.GetText(GameData.ShopTypeNameMap[type]);

    public override bool Sells(int buildingID, ItemInfo thing) => GetHouse(buildingID)?.Type is { } type && GameData.ShopTypeGoodsTypeMap[type] == thing.Type;

    public override bool IsWanted(int buildingID, ItemData item) =>
        Estates.TryGetRegionOf(buildingID, out var region) && item.GetPracticalValue() <= PursesIn(region).Keys.Max();

    /// <summary>What lies there goes home before other things come.</summary>
    public void SetShopType(int buildingID, SchoolShopType type)
    {
        if (GetHouse(buildingID) is not { } shop || shop.Type == type)
            return;
        RemoveAllGoods(buildingID);
        shop.Type = type;
        EventDispatcher.Broadcast(Events.TownHouse.UpdateHouse, buildingID);
    }

    public override void Consume(EstateInfo region, int buildingID)
    {
        if (GetHouse(buildingID) is not { Type: { } type } shop || ITownHouse.GetHolder(buildingID, DispatchType.KeepShop) is not { } keeper)
            return;
        int skill = keeper.GetKnowledgeLevel(People.GetDispatchInfo(DispatchType.KeepShop).RequiredKnowledge) / KnowledgeSkillData.LevelsPerStep;
        float rate = GameRandom.Range(GameData.ConsumeRateMinMap[type], GameData.ConsumeRateMaxMap[type]);
        int customers = GameRandom.Range(1, Math.Max(1, (int)(rate * region.PedestrianVolume)) + 1);
        var sold = new OrderedDictionary<string, (int Amount, int Income)>();
        while (customers-- > 0)
        {
            var item = Choose(shop, Chance.GetRandomByWeight(PursesIn(region)));
            int income = item is null ? 0 : (int)((skill * PriceOfStep + PlainPrice) * item.GetPracticalValue());
            EventDispatcher.Broadcast(Events.TownHouse.Visit, buildingID, item?.InfoID ?? "", income);
            if (item is null)
                continue;
            var (amount, before) = sold.GetValueOrDefault(item.InfoID);
            sold[item.InfoID] = (amount + 1, before + income);
            Sell(shop, item);
            Earn(shop, income);
            keeper.LearnFromWork(DispatchType.KeepShop);
        }
        foreach (var (thing, (amount, income)) in sold)
            BuildingModel.Say(buildingID, "Shop.Sells", Items.GetItemNameWithUnitByInfo(Items.ItemInfoMap[thing], amount), income);
        if (sold.Count == 0)
            return;
        if (shop.GoodsList.Count == 0 && IsNews("Shop.SoldOut", buildingID))
            Tell("Shop.SoldOut", buildingID);
        EventDispatcher.Broadcast(Events.TownHouse.UpdateHouse, buildingID);
    }

    /// <summary>When the keeper has been called away, the school hears of it after the first day without him.</summary>
    protected override void CloseBooks(int buildingID, SchoolShopData shop)
    {
        if (shop is { GoodsList.Count: > 0, IncomeToday: 0, IncomeYesterday: > 0 } && ITownHouse.GetHolder(buildingID, DispatchType.KeepShop) is null)
            Tell("Shop.Closed", buildingID);
        base.CloseBooks(buildingID, shop);
    }

    void Tell(string textID, int buildingID) =>
        RecordModel.Say(RecordType.School, textID, Map.GetMapInfo(Buildings.GetBuildingDataByID(buildingID)!.MapID)?.GetName(), GetName(buildingID));

    static Dictionary<int, int> PursesIn(EstateInfo region) => Estates.GameData.ConsumptionWalletWeightMap[region.ConsumptionLevel];

    /// <summary>Half of them want the best that they can pay, and of equals what came last; the others just something.</summary>
    static ItemData? Choose(SchoolShopData shop, int purse)
    {
        var affordable = shop.GoodsList.Select(Items.GetItemDataByID).OfType<ItemData>().Where(item => item.GetPracticalValue() <= purse).Reverse().ToList();
        return affordable.Count == 0 ? null
            : GameRandom.Value < .5f ? affordable.MaxBy(static item => item.GetPracticalValue())
            : affordable[GameRandom.Range(0, affordable.Count)];
    }
}
