namespace Songfeng.Game.Item;

public sealed class ItemQualityInfo
{
    public int ID, EnchaseHoleCount;
    [Names("Text")]
    public string NameID = "";
    public string Sprite = "", Color = "";
    public float GenerateChance;
    public Dictionary<QualityEffect, float> EffectValueMap = [];

    public string GetName() => Color == "" ? Texts.GetText(NameID) : $"<color={Color}>{Texts.GetText(NameID)}</color>";

    public float GetEffectFactor(QualityEffect effect) => EffectValueMap.GetValueOrDefault(effect, 1);
}

public sealed class ItemTypeInfo
{
    public int ID, SortID;
    public string NameID = "";

    public string GetName() => Texts.GetText(NameID);
}

public sealed class SubItemTypeInfo
{
    public ItemKind ID;
    public int ParentType;
    public string NameID = "";
    [Names("ModifierInfoID")]
    public string? AddModifierID;
    [Names("Text")]
    public string? DetailNameID;

    /// <summary>What is told when somebody uses one, if it has no words of its own.</summary>
    [Names("Text")]
    public string? UseTextID;

    public string GetName() => Texts.GetText(NameID);
}

public sealed record ItemUnitInfo(int ID, string NameID);

public sealed record EquipmentPositionInfo(int ID, string NameID);

public sealed class EquipmentTypeInfo
{
    public int EquipPos;
    public string NameID = "";

    [Names("Text")]
    public string? ShowFormatTextID, NPCEquipTextID;
    public bool CanEnchase;
}

/// <summary>So many of a thing make one of another.</summary>
public sealed record ComposeInfo(int MaterialAmount, [property: Names("ItemInfo")] string ProductID);

/// <summary>The table of things as such.</summary>
public sealed class ItemGameData
{
    public List<ItemTypeInfo> ItemTypeInfoList = [];
    public Dictionary<ItemKind, SubItemTypeInfo> SubItemTypeInfoMap = [];
    public List<EquipmentPositionInfo> EquipmentPositionInfos = [];
    public List<ItemQualityInfo> QualityInfos = [];
    public List<ItemUnitInfo> ItemUnitInfos = [];
    [Names("Text")]
    public Dictionary<ItemProperty, string> PropertyNameMap = [];
    public List<EquipmentTypeInfo> EquipmentTypeInfos = [];
    public List<string> GradeColor = [];
    [Names("ItemInfo")]
    public string MoneyID = "";
    [Names("ItemInfo")]
    public Dictionary<string, ComposeInfo> ComposeInfoMap = [];
    public Dictionary<SpecialRandomPropertyType, SpecialRandomPropertyInfo> SpecialRandomPropertyInfoMap = [];
    public OrderedDictionary<string, BaseRandomProperty> RandomPropertyMap = [];
    public List<BaseRandomProperty> SpecialRandomPropertyList = [];
    public Dictionary<int, int[]> GradeRandomPropertyCountMap = [];
}
