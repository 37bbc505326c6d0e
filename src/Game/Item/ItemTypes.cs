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

public sealed class ItemQualityInfo
{
    public int ID, EnchaseHoleCount;
    public string NameID = "", Sprite = "", Color = "";
    public float GenerateChance;
    public Dictionary<QualityEffect, float> EffectValueMap = [];

    public string GetName() => LocalizationManager.Instance.GetText(NameID) is var name && Color == "" ? name : $"<color={Color}>{name}</color>";

    public float GetEffectFactor(QualityEffect effect) => EffectValueMap.GetValueOrDefault(effect, 1);
}

public sealed class ItemTypeInfo
{
    public int ID, NameID, SortID;

    public string GetName() => LocalizationManager.Instance.GetText(NameID);
}

public sealed class SubItemTypeInfo
{
    public int ID, ParentType, NameID;
    public bool HasQuality;
    public string? AddModifierID, DetailNameID;

    public string GetName() => LocalizationManager.Instance.GetText(NameID);
}

public sealed record ItemUnitInfo(int ID, int NameID);

public sealed record EquipmentPositionInfo(int ID, string NameID);

public sealed class EquipmentTypeInfo
{
    public int nameID, equipPos, ShowFormatTextID, NPCEquipTextID;
    public bool CanEnchase;
}

/// <summary>So many of a thing make one of another.</summary>
public sealed record ComposeInfo(int MaterialAmount, string ProductID);

/// <summary>What a medicine does for a wound or illness, in thousandths.</summary>
public sealed record TreatableInjury(string InjuryID, int TreatValue);

public sealed class TreatableInjuryList
{
    public List<TreatableInjury> InjuryList = [];
    public int CriticalValue;
}

/// <summary>How many poisons a medicine drives out (-1: all) and how much of each, in thousandths.</summary>
public sealed record TreatablePoison(int MaxCount, int Value, int CriticalValue);

public sealed record PoisonEffectData(string EffectID, float Factor);

/// <summary>The table of things as such.</summary>
public sealed class ItemGameData
{
    public List<ItemTypeInfo> ItemTypeInfoList = [];
    public Dictionary<int, SubItemTypeInfo> SubItemTypeInfoMap = [];
    public List<EquipmentPositionInfo> equipmentPositionInfos = [];
    public List<ItemQualityInfo> QualityInfos = [];
    public List<ItemUnitInfo> ItemUnitInfos = [];
    public Dictionary<ItemProperty, int> PropertyNameMap = [];
    public List<EquipmentTypeInfo> equipmentTypeInfos = [];
    public List<string> GradeColor = [];
    public string MoneyID = "";
    public Dictionary<string, ComposeInfo> ComposeInfoMap = [];
    public Dictionary<SpecialRandomPropertyType, SpecialRandomPropertyInfo> SpecialRandomPropertyInfoMap = [];
    public OrderedDictionary<string, BaseRandomProperty> RandomPropertyMap = [];
    public List<BaseRandomProperty> SpecialRandomPropertyList = [];
    public Dictionary<int, int[]> GradeRandomPropertyCountMap = [];
    public Dictionary<int, string> DefaultWeaponMap = [];
}
