using System.Text.Json.Serialization;

namespace Songfeng.Game.School;

public sealed class ProduceGameData
{
    /// <summary>How likely each quality is, by steps of 25 levels that a maker knows more than he must.</summary>
    public List<List<float>> QualityLevelRatios = [];

    /// <summary>What new rooms keep in store, until the player says otherwise.</summary>
    [Names("Recipe")]
    public Dictionary<BuildingType, OrderedDictionary<string, int>> FirstProductMap = [];
}

public enum ProducePlanType
{
    /// <summary>So many more.</summary>
    Once,

    /// <summary>As many as keep so many in the storehouse.</summary>
    Remain,

    /// <summary>Without end.</summary>
    Repeat,
}

/// <summary>Something that is to be made.</summary>
public sealed class PendingProduct
{
    RecipeInfo? recipe;

    public string RecipeID { get; init; } = "";
    public int PlannedAmount;
    public ProducePlanType PlanType;

    /// <summary>Everybody asks for it each minute, so it is looked up once.</summary>
    [JsonIgnore]
    public RecipeInfo Recipe => recipe ??= Recipes.GetRecipeInfo(RecipeID)!;
}

/// <summary>What somebody has begun; its materials are used.</summary>
public sealed class ProduceWorkData
{
    public string RecipeID = "";
    public float CurrentWorkAmount;
}

/// <summary>What is to be made in a room, the first before the others, and what is under way there.</summary>
public sealed class ProduceData
{
    public readonly List<PendingProduct> ProductList = [];

    /// <summary>By who makes it. It waits for him while he does something else.</summary>
    public readonly Dictionary<int, ProduceWorkData> DispatchedChrMap = [];
}

public sealed class ProduceUserData
{
    public Dictionary<int, ProduceData> ProduceDataMap = [];
}
