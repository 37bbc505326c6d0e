namespace Songfeng.Game.Item;

public enum ItemType
{
    ProduceMaterial = 0,
    Other = 1,
    Equipment = 2,
    Medicine = 3,
    CookedFood = 4,
    Task = 5,
    Book = 6,
    Decoration = 7,
}

public enum ResourceType
{
    Money = 1,
    Wood = 2,
    Food = 3,
    Stone = 4,
    Herb = 5,
}

[Flags]
public enum ItemInfoAttributes
{
    IsWeapon = 1,
    NoDamaged = 2,
    Useable = 4,
    Salable = 8,
    Collectable = 16,
    AllianceDemand = 32,
    IsMoney = 64,
    Composable = 128,
    NonConsumable = 256,
    Enchase = 512,
    NoRandomProperty = 1024,
    OnlyLeaderUse = 2048,
    DestroyOnDrop = 4096,
    UnableToGive = 8192,
}

/// <summary>The numbers of a thing. Tables and saves name them as here.</summary>
public enum ItemProperty
{
    EquipType = 0, ItemUnit = 2, Value = 3, Weight = 4, Hardness = 6, Tenacity = 7, MaxDurability = 8, Durability = 9, WearerID = 10,
    Quality = 11, PaperMartialType = 13, PaperMinLevel = 14, PaperMaxLevel = 15, PaperExp = 16, ResourceType = 17, UseLimitCount = 20,
    Potential = 21, Zhenqi = 22, RestLevel = 23, AvailableTimes = 24,
}

/// <summary>What the quality of a thing makes better.</summary>
public enum QualityEffect
{
    Durability = 0,
    Value = 1,
    AdditionalProperty = 2,
}
