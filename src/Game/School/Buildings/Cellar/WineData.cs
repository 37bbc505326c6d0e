using System.Text.Json.Serialization;

namespace Songfeng.Game.School;

public enum WineStatus
{
    WaitForProduction, Brewing, InTheFermentation, Complete, Idle,
}

public sealed class WineWorkshopGameData
{
    /// <summary>What each state is called.</summary>
    [Names("Text")]
    public List<string> StatusNameTable = [];

    /// <summary>These bring more jars.</summary>
    [Names("Research")]
    public List<string> FieldCountResearchIDList = [];

    /// <summary>The work of filling a ripe wine into bottles.</summary>
    public int BottlingWork;
}

/// <summary>The wine in a jar, how far it is, and who is at it.</summary>
public sealed class WineData
{
    public const int None = -1;

    public string RecipeID = "";
    public WineStatus Status;
    public int ChrID = None;

    /// <summary>Minutes that it has lain, and the work that has gone into what is done just now.</summary>
    public float FermentationTime, WorkProgress;

    [JsonIgnore]
    public RecipeInfo Recipe => Recipes.GetRecipeInfo(RecipeID)!;

    [JsonIgnore]
    public ItemInfo Product => Items.ItemInfoMap[Recipe.ItemInfoID];
}

/// <summary>A jar.</summary>
public sealed class WineFieldData
{
    public WineData? Wine;

    /// <summary>When it has been emptied, the same wine is begun again.</summary>
    public bool Cyclic;

    /// <summary>Somebody is to put grain into it.</summary>
    [JsonIgnore]
    public bool IsAwaited => Wine?.Status is WineStatus.WaitForProduction || Cyclic && Wine?.Status is WineStatus.Idle;
}

public sealed class WineWorkshopUserData
{
    public Dictionary<int, List<WineFieldData>> WorkshopDataMap = [];
}
