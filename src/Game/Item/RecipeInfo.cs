using System.Text.Json.Serialization;

namespace Songfeng.Game.Item;

/// <summary>What is made the same way, in rooms of one kind.</summary>
public enum RecipeType
{
    Cooking,
    Dispensary,
    Armor,
    Sundry,
    Material,
    Weapon,
    Wine,
}

/// <summary>How something is made.</summary>
public sealed class RecipeInfo
{
    [JsonIgnore]
    public string ID = "";
    public RecipeType RecipeType;
    [Names("ItemInfo")]
    public string ItemInfoID = "";

    /// <summary>How many come out at a time, how much a maker must know, and how long it takes him.</summary>
    public int Amount = 1, RequiredSkillLevel, WorkToMake;

    /// <summary>Minutes that a wine lies.</summary>
    public int FermentationTime;
    [Names("ItemInfo")]
    public OrderedDictionary<string, int> Materials = [];

    /// <summary>What has to stand in the room.</summary>
    [Names("ItemInfo")]
    public List<string> RelyDecorations = [];

    /// <summary>What a maker must know, and how well; empty if anybody can make it.</summary>
    public string GetSkillText() => RequiredSkillLevel == 0 ? "" : Texts.FormatTextID("Recipe.Skill",
        Knowledge.GetKnowledgeInfoByID(Recipes.GetRecipeTypeInfo(RecipeType).RequiredKnowledge)?.GetName(), RequiredSkillLevel);
}

/// <summary>What all recipes of a type have in common.</summary>
public sealed class RecipeTypeInfo
{
    [Names("KnowledgeID")]
    public string RequiredKnowledge = "";
    public DispatchType Dispatch;

    /// <summary>What research can change: how many may work there, and how many more come out at a time.</summary>
    [Names("TechValue")]
    public string TechValueWorkerCount = "", TechValueProductCount = "";

    /// <summary>What is told of the makers and of their room.</summary>
    [Names("Text")]
    public string DispatchFreeText = "", DispatchWorkText = "", FinishText = "", FailedText = "";

    /// <summary>The kinds of things by which recipes are chosen.</summary>
    public List<ItemKind> SubItemTypeList = [];

    /// <summary>What comes out when nothing comes out, and how often, by 25 levels of knowledge.</summary>
    [Names("ItemInfo")]
    public string? FailProductID;
    public List<float> FailRate = [];
}

public sealed class RecipeGameData
{
    public OrderedDictionary<string, RecipeInfo> RecipeInfoMap = [];

    /// <summary>What each research teaches.</summary>
    public Dictionary<string, List<string>> TechUnlockMap = [];
    public Dictionary<RecipeType, RecipeTypeInfo> TypeInfoMap = [];
}

public sealed class RecipeUserData
{
    /// <summary>By type, in the order in which they came.</summary>
    public Dictionary<RecipeType, List<string>> CollectedRecipeMap = [];
}
