namespace Songfeng.Game.School;

/// <summary>What a shop deals in.</summary>
public enum SchoolShopType
{
    Food, Medicine, Equipment, Decoration,
}

public sealed class SchoolShopData : TownHouseData
{
    /// <summary>Null until the player has said what is sold.</summary>
    public SchoolShopType? Type;
}

public sealed class SchoolShopGameData
{
    [Names("Text")]
    public Dictionary<SchoolShopType, string> ShopTypeNameMap = [];
    public Dictionary<SchoolShopType, ItemType> ShopTypeGoodsTypeMap = [];

    /// <summary>The part of those who pass that come in, at least and at most.</summary>
    public Dictionary<SchoolShopType, float> ConsumeRateMinMap = [], ConsumeRateMaxMap = [];
}
