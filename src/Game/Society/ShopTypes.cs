namespace Songfeng.Game.Society;

public enum ShopType
{
    None = -1, Custom, Smith, Medicine, FoodMaterial, Sundry, Cloth, Pawn, Fan, Food, Tea, Weapon, Armor, Fruit, Flower, Book, Jewel,
}

/// <summary>Goods that a shop may have in a season, or always.</summary>
/// <param name="Season">-1 for all.</param>
public sealed record ShopItem([property: Names("ItemInfo")] string InfoID, int MinAmount, int MaxAmount, float Probability = 1,
    int Season = -1, bool Constant = false);

/// <summary>What all shops of a trade have.</summary>
public sealed class ShopTemplate
{
    public int MaxGoodCount;

    /// <summary>The share of its value that is paid for a thing, by its sub type.</summary>
    public Dictionary<ItemKind, float> PurchasePriceRatioMap = [];
    public List<ShopItem> GoodsList = [];
}

/// <summary>The shop that somebody keeps.</summary>
public sealed class ShopInfo
{
    public ShopType Type;
    public bool UseTemplate, PurchasePlayerItem;

    /// <summary>What is in the till when the shop has filled up again, for a school that few know.</summary>
    public int MaxMoney;

    /// <summary>Quarters between; below 1 never.</summary>
    public int RefreshInterval;
    public List<ShopItem> GoodsList = [];
    public Dictionary<ItemKind, float> PurchasePriceRatioMap = [];
}

public sealed class ShopGameData
{
    /// <summary>By the definition of who keeps it.</summary>
    [Names("MapEntityInfo")]
    public OrderedDictionary<string, ShopInfo> ShopInfoMap = [];

    /// <summary>By <see cref="ShopType"/>.</summary>
    public List<ShopTemplate> ShopTemplateList = [];

    /// <summary>The pedlar who climbs the hill, by the level of the school.</summary>
    [Names("MapEntityInfo")]
    public List<string> TravelShopIDs = [];

    /// <summary>What he brings for those whom the fields don't feed.</summary>
    [Names("ItemInfo")]
    public string PedlarsStaple = "";
    public int TravelShopIntervalMin, TravelShopIntervalMax;
}
