namespace Songfeng.Game.Society;

/// <summary>What a shop has at the moment. The goods are its own.</summary>
public sealed class ShopData
{
    public int CurrentMoney;
    public List<int> GoodsList = [];

    /// <summary>In quarters since the first day.</summary>
    public int NextRefreshTime;

    /// <summary>It fills up again as soon as somebody comes to buy.</summary>
    public bool RefreshGoods = true;
}

public sealed class ShopUserData
{
    /// <summary>Who has just told the player what he has come for, until they trade. No saved game knows of it.</summary>
    internal (string Keeper, Business? Offer) Business;

    /// <summary>By who keeps it, on the land.</summary>
    public OrderedDictionary<string, ShopData> ShopDataMap = [];

    /// <summary>The quarter in which the next pedlar comes.</summary>
    public int NextTravelShop;

    /// <summary>He has knocked and waits for an answer.</summary>
    public bool IsPedlarAtGate;

    /// <summary>What the party has bought on this journey, and how much of it.</summary>
    public Dictionary<string, int> Bought = [];
}

/// <summary>What somebody has come to the gate for.</summary>
/// <param name="IsSold">By the school; else he has brought it.</param>
public sealed record Business(ItemInfo Thing, int Amount, bool IsSold);

/// <summary>Shops and prices.</summary>
public sealed partial class ShopModel : Model<ShopModel, ShopGameData, ShopUserData>
{
    const float LeastRefresh = .9f, MostRefresh = 1.1f;
    const float Profit = 1.4f, LeastContact = .05f, ContactStep = .01875f;
    const int PlainSteps = 4;

    /// <summary>The shop of whoever has this definition; null if he keeps none.</summary>
    public ShopInfo? GetShopInfo(string? entityInfoID) => string.IsNullOrEmpty(entityInfoID) ? null : GameData.ShopInfoMap.GetValueOrDefault(entityInfoID);

    /// <summary>
    /// The shop that somebody on the land keeps, as a customer finds it; null if he keeps none. What he has others look for he hasn't got.
    /// </summary>
    public ShopData? GetShopData(string entityID)
    {
        if (GetShopInfo(Entities.GetEntityData(entityID)?.InfoID) is not { } info)
            return null;
        var shop = AddShopData(entityID, info);
        if (shop.RefreshGoods)
            RefreshGoodsList(shop, info);
        foreach (int id in shop.GoodsList.Where(id => Errands.IsShortOf(entityID, Items.GetItemDataByID(id)?.InfoID)).ToArray())
        {
            shop.GoodsList.Remove(id);
            Items.RemoveItem(id);
        }
        return shop;
    }

    /// <summary>What one of these costs the player, by how well his people talk.</summary>
    /// <remarks>Never nothing: else what a shop took for a coin would be handed back for free, and taken again.</remarks>
    public static int CalcBuyPrice(ItemData item, float contactFactor) => Math.Max(1, (int)((Profit - contactFactor) * item.GetPracticalValue()));

    /// <summary>Of its value a shop pays less for a thing than this, or whoever bargains well could sell it dearer than he has bought it.</summary>
    public static float HighestRatio => MathF.Round(Profit - 2 * CalcContactFactor(KnowledgeSkillData.MaxLevel), 2);

    /// <summary>What a shop pays the player for one of these.</summary>
    public int CalcSellPrice(ShopInfo info, ItemData item, float contactFactor) =>
        GetPurchaseRatio(info, item) is > 0 and var ratio ? Math.Max(1, (int)((ratio + contactFactor) * item.GetPracticalValue())) : 1;

    /// <summary>The share of its value that a shop pays for a thing; 0 for what it has no use for.</summary>
    public float GetPurchaseRatio(ShopInfo info, ItemData item) =>
        info.PurchasePriceRatioMap.TryGetValue(item.Info!.SubType, out float own)
            ? own
            : GetTemplate(info)?.PurchasePriceRatioMap.GetValueOrDefault(item.Info.SubType) ?? 0;

    /// <summary>The city below the school; on the way the one where the party is, or which is the nearest.</summary>
    public static MapInfo Market
    {
        get
        {
            var here = Map.IsTraveling ? Map.GetCurLocation() : null;
            return (here?.MapType == MapInfoType.City ? here : Map.GetMapInfo(here?.NearestCity)) ?? NearHome;
        }
    }

    static MapInfo NearHome => Map.GetMapInfo(Map.GameData.StartLocationID)!;

    /// <summary>
    /// Where in a city somebody has a use for it, by default in the one below the school, and what one of them brings there by
    /// somebody who can't bargain; the best price first. For more than his till holds nobody can buy.
    /// </summary>
    public IEnumerable<(string Place, int Price, int Till)> FindBuyers(ItemData item, MapInfo? city = null)
    {
        city ??= NearHome;
        return item.Info?.CheckAttributes(ItemInfoAttributes.Salable) != true ? [] : Entities.GetMapEntities(city.ID)
            .Select(keeper => (Keeper: keeper, Info: GetShopInfo(keeper.InfoID)))
            .Where(shop => shop.Info is { PurchasePlayerItem: true } info && GetPurchaseRatio(info, item) > 0)
            .Select(shop => (Place: city.GetRegionName(shop.Keeper.RegionID), Price: CalcSellPrice(shop.Info!, item, LeastContact),
                Till: CountTill(shop.Keeper.ID, shop.Info!), shop.Info))
            .Where(static shop => shop.Price <= shop.Info!.MaxMoney).Select(static shop => (shop.Place, shop.Price, shop.Till))
            .OrderByDescending(static shop => shop.Price).DistinctBy(static shop => shop.Place);
    }

    /// <summary>What a customer would find in the till if he came now.</summary>
    int CountTill(string keeper, ShopInfo info) =>
        UserData.ShopDataMap.GetValueOrDefault(keeper) is { RefreshGoods: false } shop ? shop.CurrentMoney : GetFullTill(info);

    /// <summary>So many of it has the party bought on this journey, and not sold again.</summary>
    public int CountBought(ItemInfo thing) => UserData.Bought.GetValueOrDefault(thing.ID);

    /// <param name="amount">Below 0 if it has been sold.</param>
    public void NoteBought(string thing, int amount) => UserData.Bought[thing] = Math.Max(0, UserData.Bought.GetValueOrDefault(thing) + amount);

    public void BeginJourney() => UserData.Bought.Clear();

    /// <summary>Who always has it, or may have it on a good day; by default in the city below the school.</summary>
    /// <param name="now">Not who has it at other times of the year only.</param>
    public IEnumerable<(MapEntityData Keeper, string Place, ItemInfo Thing, bool IsAlwaysThere)> FindSellers(
        Predicate<ItemInfo> isWanted, MapInfo? city = null, bool now = false)
    {
        city ??= NearHome;
        foreach (var keeper in Entities.GetMapEntities(city.ID))
            if (GetShopInfo(keeper.InfoID) is { } info)
                foreach (var goods in info.UseTemplate && GetTemplate(info) is { } template ? info.GoodsList.Concat(template.GoodsList) : info.GoodsList)
                    if (Items.TryGetItemInfo(goods.InfoID, out var thing) && isWanted(thing) && (!now || goods.Constant || IsOfNow(goods)))
                        yield return (keeper, city.GetRegionName(keeper.RegionID), thing, goods.Constant);
    }

    /// <summary>False for what shops have at other times of the year only. What nobody sells knows no season.</summary>
    public bool IsInSeason(string itemID)
    {
        var sold = GameData.ShopTemplateList.SelectMany(static shop => shop.GoodsList)
            .Concat(GameData.ShopInfoMap.Values.SelectMany(static shop => shop.GoodsList))
            .Where(goods => goods.InfoID == itemID).ToList();
        return sold.Count == 0 || sold.Exists(IsOfNow);
    }

    static bool IsOfNow(ShopItem goods) => goods.Season == (int)Season.All || goods.Season == (int)Time.Season;

    public static float CalcContactFactor(int contactLevel) =>
        LeastContact + Math.Max(0, contactLevel / KnowledgeSkillData.LevelsPerStep - PlainSteps) * ContactStep;

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, UpdateQuarter);
        EventDispatcher.AddListener(Events.Time.LateUpdateQuarter, LateUpdateQuarter);
        EventDispatcher.AddListener(Events.MapEntity.Destructed, entity => RemoveShopData(entity.ID));
    }

    /// <summary>Everybody who keeps a shop has one, and nobody else.</summary>
    public override void AfterLoadUserData()
    {
        if (UserData.NextTravelShop == 0)
            UserData.NextTravelShop = Time.TotalQuarters + FirstVisit;
        if (UserData.IsPedlarAtGate)
            UserData.NextTravelShop = Time.TotalQuarters;
        foreach (string id in UserData.ShopDataMap.Keys.Where(id => GetShopInfo(Entities.GetEntityData(id)?.InfoID) is null).ToArray())
            RemoveShopData(id);
        foreach (var (id, entity) in Entities.GetAllEntityDataMap())
            if (GetShopInfo(entity.InfoID) is { } info)
                AddShopData(id, info).GoodsList.RemoveAll(static item => Items.GetItemDataByID(item) is null);
    }

    /// <summary>In so many quarters there is as much money in the till as it can hold; null if there is already, or never will be.</summary>
    public int? GetTimeToFullTill(CharacterEntity keeper) =>
        GetShopInfo(keeper.InfoID) is { RefreshInterval: > 0 } info && GetShopData(keeper.ID) is { } shop && shop.CurrentMoney < GetFullTill(info)
            ? Math.Max(1, shop.NextRefreshTime - Time.TotalQuarters)
            : null;

    ShopTemplate? GetTemplate(ShopInfo info) => GameData.ShopTemplateList.ElementAtOrDefault((int)info.Type);

    ShopData AddShopData(string entityID, ShopInfo info)
    {
        if (!UserData.ShopDataMap.TryGetValue(entityID, out var shop))
            UserData.ShopDataMap.Add(entityID, shop = new() { NextRefreshTime = GetNextRefreshTime(info) });
        return shop;
    }

    void RemoveShopData(string entityID)
    {
        if (UserData.ShopDataMap.Remove(entityID, out var shop))
            Clear(shop);
    }

    static void Clear(ShopData shop)
    {
        foreach (int id in shop.GoodsList)
            Items.RemoveItem(id);
        shop.GoodsList.Clear();
    }

    static int GetNextRefreshTime(ShopInfo info) =>
        Time.TotalQuarters + (int)MathF.Ceiling(GameRandom.Range(LeastRefresh, MostRefresh) * info.RefreshInterval);

    /// <summary>The till is full, and what lay there has made room for new goods.</summary>
    void RefreshGoodsList(ShopData shop, ShopInfo info)
    {
        Clear(shop);
        shop.CurrentMoney = GetFullTill(info);
        shop.RefreshGoods = false;
        if (info.UseTemplate && GetTemplate(info) is { } template)
        {
            var drawn = template.GoodsList.Where(static goods => !goods.Constant && IsThere(goods)).ToList();
            drawn.RandomSort();
            Stock(shop, template.GoodsList.Where(static goods => goods.Constant).Concat(drawn.Take(template.MaxGoodCount)));
        }
        Stock(shop, info.GoodsList.Where(IsThere));
    }

    /// <summary>Merchants keep more money ready for a school that everybody knows.</summary>
    static int GetFullTill(ShopInfo info) => (int)(info.MaxMoney * Alliances.GetPrestigeInfo(OwnSchool.GetPrestige()).PurseFactor);

    static bool IsThere(ShopItem goods) =>
        goods.Constant || IsOfNow(goods) && GameRandom.Value < goods.Probability;

    static void Stock(ShopData shop, IEnumerable<ShopItem> goods)
    {
        var made = new List<ItemData>();
        foreach (var (id, least, most, _, _, _) in goods)
        {
            int amount = GameRandom.Range(least, most + 1);
            if (Items.TryGetItemInfo(id, out var info) && info.Type == ItemType.Equipment)
                for (; amount > 0; amount--)
                    Items.GenerateItemDataFromInfo(id, made, 1, Items.RandomQuality());
            else
                Items.GenerateItemDataFromInfo(id, made, amount, 0);
        }
        foreach (var item in made)
            Items.Insert(shop.GoodsList, item);
    }

    void UpdateQuarter()
    {
        int now = Time.TotalQuarters;
        foreach (var (id, shop) in UserData.ShopDataMap)
        {
            if (now < shop.NextRefreshTime || GetShopInfo(Entities.GetEntityData(id)?.InfoID) is not { RefreshInterval: > 0 } info)
                continue;
            shop.NextRefreshTime = GetNextRefreshTime(info);
            shop.RefreshGoods = true;
            // Whoever deals in rare things lets everybody know when some have come. Only who has been to his town cares.
            if (id == IDs.RareMedicineShop && Map.IsMapConnected(Entities.GetEntityData(id)!.LocationID))
                Records.AddRecord(RecordType.Rumor, Texts.FormatLine("Shop.RareMedicine", (int)(now / (LeastRefresh * info.RefreshInterval))));
        }
    }
}
