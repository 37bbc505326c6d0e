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

/// <summary>What a thing is among those of its type. Tables and saves have the number.</summary>
public enum ItemKind
{
    None = -1,
    Timber = 0, Stone = 1, Ore = 2, Herb = 3, Crop = 4, Cloth = 31, Fur = 32, RawMeat = 33, LiveFish = 34, Ingot = 35, Gem = 36, Venom = 45,
    Sundry = 5, Money = 37, Luggage = 38, Souvenir = 41,
    Clothes = 6, Trinket = 7, Gloves = 8, Sword = 9, Blade = 10, Staff = 11, Darts = 12, Armour = 39, Tool = 40,
    HealMedicine = 13, Antidote = 14, Tonic = 15, BattleMedicine = 16, Poison = 46,
    Staple = 17, Vegetable = 18, Meat = 19, Fish = 20, Wine = 21, Tea = 22,
    Token = 23,
    SkillBook = 24, LoreBook = 25, Recipe = 26, Page = 27,
    Furniture = 28, Ornament = 29, Plant = 30,
}

/// <summary>What somebody fights with, as <see cref="ItemProperty.EquipType"/> has it.</summary>
public enum WeaponKind
{
    Gloves = 2,
    Sword = 3,
    Blade = 4,
    Staff = 5,
    Darts = 6,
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
    UnableToGive = 8192,

    /// <summary>A weapon without an edge.</summary>
    IsBlunt = 16_384,
}

/// <summary>The numbers of a thing. Tables and saves name them as here.</summary>
public enum ItemProperty
{
    EquipType = 0, ItemUnit = 2, Value = 3, Weight = 4, Hardness = 6, Tenacity = 7, MaxDurability = 8, Durability = 9, WearerID = 10,
    Quality = 11, PaperMartialType = 13, PaperMinLevel = 14, PaperMaxLevel = 15, PaperExp = 16, ResourceType = 17, UseLimitCount = 20,
    Potential = 21, Zhenqi = 22, RestLevel = 23, AvailableTimes = 24,

    /// <summary>In whose hands it broke: he waits for it.</summary>
    BrokenBy = 25,
}

/// <summary>What the quality of a thing makes better.</summary>
public enum QualityEffect
{
    Durability = 0,
    Value = 1,
    AdditionalProperty = 2,
}
